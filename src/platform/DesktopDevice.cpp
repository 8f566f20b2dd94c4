#include <SDL2/SDL.h>

#include "engine/data/Files.h"
#include "engine/log/Log.h"
#include "engine/text/Guid.h"
#include "platform/IDevice.h"

namespace velmora {
namespace {

// A desktop has no id that programs may ask for: a random one is kept in a file of its own.
std::string ReadOrMakeId() {
  const auto file = engine::DataFolder() / "Platform/DeviceId.txt";
  if (std::filesystem::exists(file)) {
    const auto id = engine::Guid::Parse(engine::ReadText(file));
    if (id) return id->ToText();
    engine::LogWarning("{} holds no id: this device gets a new one", file.string());
  }
  const std::string id = engine::Guid::Random().ToText();
  engine::WriteFile(file, id);
  return id;
}

class DesktopDevice final : public IDevice {
 public:
  std::string Id() override {
    if (!m_Id.empty()) return m_Id;
    try {
      m_Id = ReadOrMakeId();
    } catch (const engine::FileError& error) {
      m_Id = engine::Guid::Random().ToText();
      engine::LogError("This device has another id in the next run. {}", error.what());
    }
    return m_Id;
  }

  std::string AppVersion() const override { return VELMORA_VERSION; }
  int BuildNumber() const override { return VELMORA_BUILD; }

  void CopyToClipboard(std::string_view text) override {
    if (SDL_SetClipboardText(std::string(text).c_str()) != 0) {
      engine::LogWarning("Can't copy to the clipboard: {}", SDL_GetError());
    }
  }

  std::string ReadClipboard() override {
    const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
    return text ? text.get() : "";
  }

  bool OpenUrl(std::string_view url) override {
    if (!url.starts_with("https://")) {
      engine::LogWarning("Not opened, as it is no https address: {}", url);
      return false;
    }
    if (SDL_OpenURL(std::string(url).c_str()) == 0) return true;
    engine::LogWarning("Can't open {}: {}", url, SDL_GetError());
    return false;
  }

  void Quit() override {
    SDL_Event event{.type = SDL_QUIT};
    SDL_PushEvent(&event);
  }

 private:
  std::string m_Id;
};

}  // namespace

PlatformService<IDevice>& Device() {
  static PlatformService<IDevice> service(std::make_shared<DesktopDevice>());
  return service;
}

}  // namespace velmora
