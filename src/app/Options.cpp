#include "app/Options.h"

#include <cstdio>
#include <stdexcept>

namespace velmora {

const char* const Options::kHelp =
    R"(Velmora Slots

  ./play [options]

  --data DIR          where the player's data lives; a new folder is a new player
  --size WxH          of the window, 1920x1080 if not given
  --fullscreen
  --offline           the game finds no network
  --steps FILE        plays the steps of the file offscreen and ends: until NAME, see NAME,
                      tap NAME, hold NAME SECONDS, drag X1 Y1 X2 Y2, key NAME, wait SECONDS,
                      save FILE.png, film SECONDS FILE.png, quit
  --sound FILE.wav    writes there what would be heard
  --scene NAME        begins with another scene of content/scenes, such as gallery
  --stats             shows frame rate, memory, draw calls and objects
  --help
)";

Options Options::Parse(const std::vector<std::string>& arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string& name = arguments[i];
    const auto value = [&]() -> const std::string& {
      if (i + 1 == arguments.size()) throw std::invalid_argument(name + " needs a value");
      return arguments[++i];
    };
    if (name == "--help" || name == "-h") {
      options.wantsHelp = true;
    } else if (name == "--data") {
      options.dataFolder = std::filesystem::absolute(value());
    } else if (name == "--steps") {
      options.stepsFile = value();
    } else if (name == "--sound") {
      options.soundFile = value();
    } else if (name == "--scene") {
      options.scene = value();
    } else if (name == "--stats") {
      options.showsStatistics = true;
    } else if (name == "--fullscreen") {
      options.fullScreen = true;
    } else if (name == "--offline") {
      options.isOffline = true;
    } else if (name == "--size") {
      const std::string& size = value();
      char rest = 0;
      if (std::sscanf(size.c_str(), "%dx%d%c", &options.width, &options.height, &rest) != 2 ||
          options.width < 320 || options.height < 240 || options.width > 16384 ||
          options.height > 16384) {
        throw std::invalid_argument("--size is a width and a height such as 1920x1080, not " +
                                    size);
      }
    } else {
      throw std::invalid_argument("There is no option " + name + ". --help lists them.");
    }
  }
  return options;
}

}  // namespace velmora
