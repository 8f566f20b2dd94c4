#pragma once

#include <curl/curl.h>

#include <atomic>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/net/Http.h"

// What stands behind HttpGet; callers need only Http.h.
namespace engine {

// One request on its way. The thread writes the response until it lets the main thread know that it
// is done.
struct HttpTransfer {
  HttpRequest request;
  HttpResponse response;
  bool isDone = false;
  std::atomic<bool> isCancelled = false;
};

// Runs all transfers side by side. Open connections are used again.
class HttpThread {
 public:
  HttpThread();
  ~HttpThread();

  void Start(std::shared_ptr<HttpTransfer> transfer);
  void Cancel(HttpTransfer& transfer);
  void Finish();  // waits for all of them

 private:
  struct Running {
    std::shared_ptr<HttpTransfer> transfer;
    CURL* handle;
  };

  void Run();
  void Begin(std::shared_ptr<HttpTransfer> transfer);
  void End(const Running& running);

  CURLM* m_Multi;
  std::vector<Running> m_Running;
  std::mutex m_Mutex;
  std::vector<std::shared_ptr<HttpTransfer>> m_Started;  // waiting for the thread
  std::atomic<int> m_Unfinished = 0;
  std::atomic<bool> m_IsStopping = false;
  std::thread m_Thread;
};

}  // namespace engine
