#include "platform/LocalWeb.h"

#include <atomic>

#include "engine/data/Files.h"
#include "engine/net/LocalServer.h"

namespace velmora {
namespace {

std::atomic<bool> g_IsSilent = false;

// Of our other games. What isn't right in that folder is nobody's to read.
engine::LocalServer::Answer AnswerPicture(const std::string& path) {
  for (const auto& file : engine::ListFiles(engine::GameFolder() / "build/content/promo")) {
    if ("/promo/" + file.filename().string() == path) return {.body = engine::ReadFile(file)};
  }
  return {.status = 404};
}

engine::LocalServer::Answer AnswerAll(const std::string& path) {
  if (g_IsSilent) return {.status = -1};
  if (path.starts_with("/promo/")) return AnswerPicture(path);
  return {.body = "<!doctype html><title>Velmora Slots</title>"};
}

}  // namespace

std::string WebAddress(const std::string& configured) {
  if (!configured.starts_with('/')) return configured;
  static const engine::LocalServer server(&AnswerAll);
  return server.Url(configured);
}

void SetLocalWebSilent(bool isSilent) { g_IsSilent = isSilent; }

}  // namespace velmora
