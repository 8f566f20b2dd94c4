#include "platform/LocalWeb.h"

#include <atomic>

#include "engine/net/LocalServer.h"

namespace velmora {
namespace {

std::atomic<bool> g_IsSilent = false;

engine::LocalServer::Answer AnswerAll(const std::string&) {
  if (g_IsSilent) return {.status = -1};
  return {.body = "<!doctype html><title>Velmora Slots</title>"};
}

}  // namespace

std::string WebAddress(const std::string& configured) {
  if (!configured.starts_with('/')) return configured;
  static const engine::LocalServer server(&AnswerAll);
  return server.Url(configured);
}

void SetLocalWebSilent(bool isSilent) { g_IsSilent = isSilent; }

}  // namespace velmora
