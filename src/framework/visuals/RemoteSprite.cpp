#include "framework/visuals/RemoteSprite.h"

#include <optional>

#include "engine/data/Files.h"
#include "engine/draw/Texture.h"
#include "engine/log/Log.h"
#include "engine/net/Http.h"
#include "engine/task/Waits.h"
#include "engine/text/Encoding.h"
#include "platform/LocalWeb.h"

namespace velmora {

namespace fs = std::filesystem;
using engine::Bitmap;
using engine::Task;

namespace {

// Addresses may be longer than names of files. One of the game's own counts as it is configured:
// its server has another port in each run.
fs::path GetCachePath(const std::string& url) {
  return engine::DataFolder() / "Cache" / engine::ToHex(engine::Sha256(url));
}

std::shared_ptr<engine::Sprite> ToSprite(Bitmap bitmap) {
  return engine::Make<engine::Sprite>(engine::Make<engine::Texture>(std::move(bitmap)));
}

// These run on a thread of the pool.

std::optional<Bitmap> TryLoadFromCache(const fs::path& file) {
  std::error_code ignored;
  if (!fs::exists(file, ignored)) return std::nullopt;
  try {
    return Bitmap::Decode(engine::ReadFile(file));
  } catch (const std::exception& error) {
    engine::LogError("RemoteSprite [{}] TryLoadFromCacheAsync failed: {}", file.string(),
                     error.what());
    fs::remove(file, ignored);
    return std::nullopt;
  }
}

Bitmap DecodeAndKeep(const std::string& body, const fs::path& file) {
  Bitmap bitmap = Bitmap::Decode(body);
  try {
    engine::WriteFile(file, body, engine::Survives::EndOfProgram);
  } catch (const engine::FileError& error) {
    engine::LogError("A picture comes from the web again at the next start: {}", error.what());
  }
  return bitmap;
}

}  // namespace

RemoteSprite::RemoteSprite(std::string url, int maxRetry, double baseDelaySeconds)
    : m_Url(std::move(url)),
      m_MaxRetry(maxRetry),
      m_BaseDelaySeconds(baseDelaySeconds),
      m_CachePath(GetCachePath(m_Url)) {}

Task<> RemoteSprite::FetchAsync() {
  if (!m_Sprite && m_Loading.IsFinished()) m_Loading = Load();
  return m_Loading;
}

Task<> RemoteSprite::Load() {
  auto kept = co_await engine::RunOnPool([file = m_CachePath] { return TryLoadFromCache(file); });
  if (kept) {
    m_Sprite = ToSprite(std::move(*kept));
    co_return;
  }
  for (int attempt = 1; attempt <= m_MaxRetry + 1; ++attempt) {
    if (attempt > 1) co_await engine::Delay(m_BaseDelaySeconds * (attempt - 1));
    if ((m_Sprite = co_await Download(attempt))) co_return;
  }
  throw std::runtime_error(
      fmt::format("RemoteSprite [{}] failed after {} attempts.", m_Url, m_MaxRetry + 1));
}

Task<std::shared_ptr<engine::Sprite>> RemoteSprite::Download(int attempt) {
  try {
    const engine::HttpResponse response = co_await engine::HttpGet({.url = WebAddress(m_Url)});
    if (!response.IsSuccess()) throw std::runtime_error(response.error);
    co_return ToSprite(co_await engine::RunOnPool(
        [body = response.body, file = m_CachePath] { return DecodeAndKeep(body, file); }));
  } catch (const std::exception& error) {
    engine::LogError("RemoteSprite [{}] attempt {} failed: {}", m_Url, attempt, error.what());
  }
  co_return nullptr;
}

}  // namespace velmora
