#pragma once

#include <cstddef>
#include <map>
#include <string>

#include "engine/task/Cancellation.h"
#include "engine/task/Task.h"

namespace engine {

// The names of headers mean the same in upper and lower case.
struct HeaderLess {
  using is_transparent = void;
  bool operator()(std::string_view a, std::string_view b) const;
};
using HttpHeaders = std::map<std::string, std::string, HeaderLess>;

struct HttpRequest {
  std::string url;         // http or https
  int timeoutSeconds = 0;  // for all of it; 0: it ends only once nothing came for half a minute
  size_t bodyLimit = 32 << 20;
};

struct HttpResponse {
  enum class Outcome {
    ConnectionError,  // no whole answer; `error` tells why
    HttpError,        // the answer is an error, such as 404
    Success,
  };

  Outcome outcome = Outcome::ConnectionError;
  int status = 0;
  std::string error;
  HttpHeaders headers;
  std::string body;

  bool IsSuccess() const { return outcome == Outcome::Success; }
};

// Gets what is at an address, after redirections. Runs on a thread of its own; the answer arrives
// on the main thread. A failure is an answer too, not an exception; a cancellation ends the
// transfer.
//
//   HttpResponse response = co_await HttpGet({.url = address, .timeoutSeconds = 3}, token);
Task<HttpResponse> HttpGet(HttpRequest request, CancellationToken token = {});

// Waits until all transfers have ended, so that a run whose clock is stepped by hand gets each
// answer in the same frame every time.
void FinishTransfers();

}  // namespace engine
