/*
 * Writes each analytics call as one line of text to the log instead of sending it anywhere. All
 * calls pass through Write, which adds a common prefix to search for. Initialize also logs the
 * user id, through SetUserId.
 */
#include "services/analytics/ConsoleLogAnalyticsBackend.h"

#include "engine/log/Log.h"

namespace velmora {
namespace {

void Write(const std::string& call) { engine::LogInfo("### ConsoleLogAnalytics: {}", call); }

// Braces are doubled, as whoever reads such lines takes them for patterns.
std::string Describe(const AnalyticsParameters& parameters) {
  std::string text;
  for (const auto& [name, value] : parameters) {
    // The separator is left out before the first entry, giving for example "a=1, b=True".
    text += fmt::format("{}{}={}", text.empty() ? "" : ", ", name, ToAnalyticsText(value));
  }
  std::string escaped;
  // A brace is appended twice and other letters once: "{x}" becomes "{{x}}".
  for (const char letter : text) escaped.append(letter == '{' || letter == '}' ? 2 : 1, letter);
  return escaped;
}

}  // namespace

void ConsoleLogAnalyticsBackend::Initialize(const std::string& userId, ISettingsDataProvider&) {
  Write("Initialize");
  SetUserId(userId);
}

void ConsoleLogAnalyticsBackend::OnStart() { Write("OnStart"); }

void ConsoleLogAnalyticsBackend::DeInitialize() { Write("DeInitialize"); }

void ConsoleLogAnalyticsBackend::SetUserId(const std::string& userId) {
  Write("SetUserId : " + userId);
}

void ConsoleLogAnalyticsBackend::SendInApp(const AnalyticsProduct& product,
                                           const AnalyticsParameters& parameters) {
  // This is the full price, before fees and with no padding: 4.99 in USD shows as "4.99USD".
  Write(fmt::format("SendInApp : {} : {}{} :{}", product.ProductId, product.LocalizedPrice.ToText(),
                    product.IsoCurrencyCode, Describe(parameters)));
}

void ConsoleLogAnalyticsBackend::SendEvent(const std::string& eventName,
                                           const AnalyticsParameters& parameters) {
  Write(eventName + " : " + Describe(parameters));
}

void ConsoleLogAnalyticsBackend::SetUserProperties(const std::string& name,
                                                   const std::string& value) {
  Write(name + " -> " + value);
}

}  // namespace velmora
