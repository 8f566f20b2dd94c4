#include "framework/visuals/RemoteSprite.h"

#include <gmock/gmock.h>

#include <thread>

#include "engine/data/Files.h"
#include "engine/draw/Texture.h"
#include "engine/net/LocalServer.h"
#include "engine/text/Encoding.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace velmora {
namespace {

using engine::LocalServer;

// A web site with a picture of 3 x 2, unless it is to answer something else first.
class RemoteSpriteTest : public testing::Test {
 protected:
  RemoteSpriteTest() { std::filesystem::remove_all(cache); }
  ~RemoteSpriteTest() override { std::filesystem::remove_all(cache); }

  std::shared_ptr<RemoteSprite> Make(std::string_view path = "/a.png") const {
    return engine::Make<RemoteSprite>(server.Url(path), 2, 4);
  }
  static void Finish(const engine::Task<>& task) {
    while (!task.IsFinished()) {
      engine::Frames().Step(0.05);
      std::this_thread::yield();
    }
  }

  const std::filesystem::path cache = engine::DataFolder() / "Cache";
  std::vector<LocalServer::Answer> answers;
  std::atomic<size_t> questions = 0;
  const LocalServer server{[this](const std::string&) {
    static const std::string picture =
        engine::Bitmap{3, 2, std::vector<uint8_t>(3 * 2 * 4, 255)}.EncodePng();
    const size_t question = questions++;
    return question < answers.size() ? answers[question] : LocalServer::Answer{.body = picture};
  }};
};

TEST_F(RemoteSpriteTest, ComesOnceForAllAndStaysOnTheDisk) {
  const std::string path = "/" + std::string(500, 'a') + ".png?size=2";
  const auto picture = Make(path);
  const engine::Task<> first = picture->FetchAsync(), second = picture->FetchAsync();
  Finish(first);
  Finish(second);
  ASSERT_TRUE(picture->Sprite());
  EXPECT_EQ(picture->Sprite()->size, engine::Vec2(3, 2));
  const auto inNextRun = Make(path);
  Finish(inNextRun->FetchAsync());
  EXPECT_TRUE(inNextRun->Sprite());
  EXPECT_EQ(questions, 1u);

  engine::WriteFile(engine::ListFiles(cache).at(0), "<!doctype html>");
  const LogCapture log;
  const auto damaged = Make(path);
  Finish(damaged->FetchAsync());
  EXPECT_TRUE(damaged->Sprite());
  EXPECT_EQ(questions, 2u);
  EXPECT_EQ(log.Lines().size(), 1u);
}

// Whatever the port was at which the game answered itself then.
TEST_F(RemoteSpriteTest, FindsThePictureThatAnEarlierRunTookFromTheGameItself) {
  engine::WriteFile(cache / engine::ToHex(engine::Sha256("/promo/a.png")),
                    engine::Bitmap{1, 1, std::vector<uint8_t>(4, 255)}.EncodePng());
  const auto picture = engine::Make<RemoteSprite>("/promo/a.png", 0, 0);
  Finish(picture->FetchAsync());
  EXPECT_TRUE(picture->Sprite());
}

TEST_F(RemoteSpriteTest, TriesAgainAndFailsInTheEnd) {
  answers = {{.status = 404}, {.status = -1}, {.body = "<!doctype html>"}, {}};
  const LogCapture log;
  const auto picture = Make();
  const engine::Task<> failing = picture->FetchAsync();
  Finish(failing);
  EXPECT_THROW(failing.Result(), std::runtime_error);
  EXPECT_EQ(questions, 3u);
  EXPECT_FALSE(picture->Sprite());
  Finish(picture->FetchAsync());
  EXPECT_TRUE(picture->Sprite());
  EXPECT_EQ(log.Lines().size(), 4u) << "each failure is told";
}

TEST_F(RemoteSpriteTest, ShowsWhatCanNotBeKept) {
  engine::WriteFile(cache, "in the way");
  const LogCapture log;
  const auto picture = Make();
  Finish(picture->FetchAsync());
  EXPECT_TRUE(picture->Sprite());
  EXPECT_EQ(questions, 1u);
}

}  // namespace
}  // namespace velmora
