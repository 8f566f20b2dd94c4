#include "debug/CurrencyDebugService.h"

#include "framework/services/Locator.h"
#include "framework/settings/SettingsManager.h"

namespace velmora {
namespace {

constexpr const char* kDebugGroup = "Currencies";

}  // namespace

void CurrencyDebugService::Initialize(engine::Ref<IContext> context) {
  m_Balances = context->Services().Get<CurrencyInventoryService>();
  m_Currencies = context->Settings().Get<CurrencySettingsCollection>();
}

void CurrencyDebugService::RegisterDebugCommands(IDebugService& debugService) {
  for (CurrencySettings* currency : m_Currencies->GetAll()) {
    for (const std::int64_t amount : {0L, 100L, 10'000L, 1'000'000L, 1'000'000'000L}) {
      const std::string text = currency->FormatValue(amount, CurrencyFormatType::Short, {});
      debugService.RegisterGenericKey(kDebugGroup, currency->GetName() + "\n" + text,
                                      [this, currency, amount] {
                                        const SettingsID<CurrencySettings> id(*currency);
                                        m_Balances->Add({id, amount - m_Balances->GetValue(id)});
                                      });
    }
  }
}

void CurrencyDebugService::UnregisterDebugCommands(IDebugService& debugService) {
  debugService.RemoveGroup(kDebugGroup);
}

}  // namespace velmora
