/*
 * Answers questions about the web through single HTTP GET requests, turning an unsuccessful
 * response into an empty result.
 */
#include "framework/core/WebHelper.h"

#include "framework/core/StartupConfiguration.h"

namespace velmora {

using engine::HttpResponse;
using engine::Task;

Task<PingResult> PingWebsite(std::string url, int timeoutSeconds, engine::CancellationToken token) {
  HttpResponse response =
      co_await engine::HttpGet({.url = url, .timeoutSeconds = timeoutSeconds}, token);
  if (!response.IsSuccess()) co_return PingResult();
  co_return PingResult{.isReachable = true, .headers = std::move(response.headers)};
}

Task<std::string> GetHtmlFromUriAsync(std::string resource, size_t length) {
  HttpResponse response = co_await engine::HttpGet({.url = resource});
  if (!response.IsSuccess()) co_return "";
  response.body.resize(length);
  co_return std::move(response.body);
}

Task<bool> CheckInternetReachabilityAsync() {
  constexpr size_t kBeginning = 80;
  const std::string page = co_await GetHtmlFromUriAsync(Startup().connectivityAddress, kBeginning);
  // Emptiness stands for a failed request here, since even a successful page of 0 bytes comes back
  // as 80 zeros. The marker must lie wholly within those first 80 bytes to be found.
  co_return !page.empty() && page.find(Startup().connectivityMarker) != page.npos;
}

}  // namespace velmora
