#include "engine/net/Http.h"

#include <strings.h>

#include <algorithm>

#include "engine/net/HttpThread.h"
#include "engine/task/Waits.h"

namespace engine {
namespace {

HttpThread& Network() {
  static HttpThread thread;
  return thread;
}

// Ends the transfer when its task ends, for whatever reason.
struct TransferEnd {
  HttpTransfer& transfer;
  ~TransferEnd() {
    if (!transfer.isDone) Network().Cancel(transfer);
  }
};

}  // namespace

bool HeaderLess::operator()(std::string_view a, std::string_view b) const {
  const int order = strncasecmp(a.data(), b.data(), std::min(a.size(), b.size()));
  return order < 0 || (order == 0 && a.size() < b.size());
}

Task<HttpResponse> HttpGet(HttpRequest request, CancellationToken token) {
  token.ThrowIfCancelled();
  const auto transfer = std::make_shared<HttpTransfer>();
  transfer->request = std::move(request);
  Network().Start(transfer);
  const TransferEnd end{*transfer};
  co_await Until([&] { return transfer->isDone; }, token);
  co_return std::move(transfer->response);
}

void FinishTransfers() { Network().Finish(); }

}  // namespace engine
