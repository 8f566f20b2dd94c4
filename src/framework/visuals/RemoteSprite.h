#pragma once

#include <filesystem>
#include <string>

#include "engine/draw/Sprite.h"
#include "engine/task/Task.h"

namespace velmora {

// A picture from the web, PNG or JPEG. A copy stays on the disk for later runs: another picture
// needs another address.
class RemoteSprite final : public engine::Object {
 public:
  RemoteSprite(std::string url, int maxRetry, double baseDelaySeconds);

  const std::string& Url() const { return m_Url; }
  // Null until it was fetched.
  const std::shared_ptr<engine::Sprite>& Sprite() const { return m_Sprite; }

  // Ends when it is there, or with an error when all attempts have failed, each after a longer
  // pause. All who call it meanwhile wait for the same download; the next call begins another.
  engine::Task<> FetchAsync();
  void Unload() { m_Sprite = nullptr; }

 private:
  engine::Task<> Load();
  engine::Task<std::shared_ptr<engine::Sprite>> Download(int attempt);  // null when that failed

  std::string m_Url;
  int m_MaxRetry;
  double m_BaseDelaySeconds;
  std::filesystem::path m_CachePath;
  std::shared_ptr<engine::Sprite> m_Sprite;
  engine::Task<> m_Loading;
};

}  // namespace velmora
