#pragma once

#include "engine/net/Http.h"

// Whether the web can be reached. A failure is an answer, not an error.
namespace velmora {

struct PingResult {
  bool isReachable = false;
  engine::HttpHeaders headers;
};
// An address that answers with an error counts as not reachable.
engine::Task<PingResult> PingWebsite(std::string url, int timeoutSeconds,
                                     engine::CancellationToken token = {});

// The first characters of a page, filled up with zeros; empty when it can't be had.
engine::Task<std::string> GetHtmlFromUriAsync(std::string resource, size_t length);

// Whether the page that the start-up configuration names is really that page, and not one that a
// network puts in its place.
engine::Task<bool> CheckInternetReachabilityAsync();

}  // namespace velmora
