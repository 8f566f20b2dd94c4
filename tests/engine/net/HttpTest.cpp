#include "engine/net/Http.h"

#include <gmock/gmock.h>

#include "engine/net/LocalServer.h"
#include "engine/time/FrameLoop.h"
#include "LogCapture.h"

namespace engine {
namespace {

using Outcome = HttpResponse::Outcome;

void RunUntilFinished(const Task<HttpResponse>& task) {
  while (!task.IsFinished()) {
    Frames().Step(0.001);
    std::this_thread::yield();
  }
}

HttpResponse Get(HttpRequest request) {
  const Task<HttpResponse> task = HttpGet(std::move(request));
  RunUntilFinished(task);
  return task.Result();
}

LocalServer::Answer Answer(const std::string& path) {
  if (path == "/news") return {.body = std::string("a\0b", 3), .headers = {{"X-Kind", "news"}}};
  if (path == "/moved") return {.status = 302, .headers = {{"Location", "/news"}, {"X-Old", "1"}}};
  if (path == "/file") return {.status = 302, .headers = {{"Location", "file:///etc/hostname"}}};
  if (path == "/long") return {.body = std::string(300'000, 'x')};
  if (path == "/silent") return {.status = 0};
  if (path == "/broken") throw std::runtime_error("No such picture");
  return {.status = 404, .body = "nothing here"};
}

TEST(HttpTest, TellsAnswersErrorsAndNoAnswersApart) {
  const LocalServer server(&Answer);
  const HttpResponse news = Get({.url = server.Url("/moved")});
  EXPECT_EQ(news.outcome, Outcome::Success);
  EXPECT_EQ(news.status, 200);
  EXPECT_EQ(news.body, std::string("a\0b", 3));
  EXPECT_EQ(news.headers.find("x-KIND")->second, "news");
  EXPECT_TRUE(news.headers.contains("date"));
  EXPECT_FALSE(news.headers.contains("X-Old"));

  const HttpResponse missing = Get({.url = server.Url("/no")});
  EXPECT_EQ(missing.outcome, Outcome::HttpError);
  EXPECT_EQ(missing.error, "HTTP status 404");
  EXPECT_EQ(missing.body, "nothing here");
  const LogCapture log;
  EXPECT_EQ(Get({.url = server.Url("/broken")}).status, 500);
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("No such picture")));

  for (const HttpRequest& request :
       {HttpRequest{.url = server.Url("/silent"), .timeoutSeconds = 1},
        HttpRequest{.url = server.Url("/long"), .bodyLimit = 299'999},
        HttpRequest{.url = server.Url("/file")}, HttpRequest{.url = "file:///etc/hostname"},
        HttpRequest{.url = "http://127.0.0.1:1/"}, HttpRequest{}}) {
    const HttpResponse response = Get(request);
    EXPECT_EQ(response.outcome, Outcome::ConnectionError) << request.url;
    EXPECT_FALSE(response.error.empty()) << request.url;
  }
  EXPECT_TRUE(Get({.url = server.Url("/long"), .bodyLimit = 300'000}).IsSuccess());
}

TEST(HttpTest, ACancellationEndsTheWait) {
  const LocalServer server(&Answer);
  const CancellationSource cancel;
  const Task<HttpResponse> silent = HttpGet({.url = server.Url("/silent")}, cancel.Token());
  const Task<HttpResponse> news = HttpGet({.url = server.Url("/news")});
  RunUntilFinished(news);
  EXPECT_TRUE(news.Result().IsSuccess());
  EXPECT_FALSE(silent.IsFinished());
  CancellationSource(cancel).Cancel();
  Frames().Step(0.01);
  EXPECT_THROW(silent.Result(), Cancelled);
  EXPECT_THROW(HttpGet({.url = server.Url("/news")}, cancel.Token()).Result(), Cancelled);
}

}  // namespace
}  // namespace engine
