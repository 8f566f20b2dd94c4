#pragma once

#include <functional>
#include <string>
#include <thread>

#include "engine/net/Http.h"

namespace engine {

// A small HTTP server that only this machine can reach: it answers in place of real ones in tests
// and where the game has none.
//
//   LocalServer server([](const std::string& path) {
//     return LocalServer::Answer{.body = "You asked for " + path};
//   });
//   co_await HttpGet({.url = server.Url("/news")});
class LocalServer {
 public:
  struct Answer {
    int status = 200;  // 0: never answers; -1: hangs up
    std::string body;
    HttpHeaders headers;  // besides length and date
  };
  // Runs on the server's thread, one request after the other.
  using Handler = std::function<Answer(const std::string& path)>;

  explicit LocalServer(Handler handler);  // takes a free port
  ~LocalServer();

  std::string Url(std::string_view path = "/") const;

 private:
  void Run();
  bool Serve(int connection);  // false: keep it open, unanswered

  Handler m_Handler;
  int m_Socket = -1;
  int m_Port = 0;
  int m_StopPipe[2];
  std::thread m_Thread;
};

}  // namespace engine
