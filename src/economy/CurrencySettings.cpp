#include "economy/CurrencySettings.h"

#include "engine/text/Format.h"
#include "framework/core/LargeNumberText.h"

namespace velmora {

ENGINE_DESCRIBE(CurrencySettings) {
  SettingObject::DescribeTo(fields);
  fields.Add("Icon", Icon);
  fields.Add("CustomFormat", CustomFormat);
  fields.Add("StartValue", StartValue);
}

ENGINE_DESCRIBE(CurrencySettingsCollection) {
  BaseSettingsCollection::DescribeTo(fields);
  fields.Add("CoinID", CoinID);
  fields.Add("PuzzlePieceID", PuzzlePieceID);
}

std::string CurrencySettings::FormatValue(std::int64_t value, CurrencyFormatType format,
                                          CurrencyIconSize iconSize) const {
  const auto amount = [&]() -> std::string {
    const auto number = static_cast<double>(value);
    switch (format) {
      case CurrencyFormatType::Long:
        break;
      case CurrencyFormatType::Short:
        return ToLargeNumberString(number);
      case CurrencyFormatType::SemiShort:
        return ToLargeNumberString(number, {.maxVisibleThousands = 2});
      case CurrencyFormatType::ShortDecimal:
        return ToLargeNumberString(number, {.roundToDecimals = 1, .showZeroDecimalNumber = false});
      case CurrencyFormatType::Custom:
        return engine::FormatText(CustomFormat, value);
    }
    return engine::FormatNumber(value, "N0");
  };
  switch (iconSize) {
    case CurrencyIconSize::None:
      break;
    case CurrencyIconSize::Small:
      return fmt::format("<sprite={}> {}", Icon, amount());
    case CurrencyIconSize::Large:
      return fmt::format("<size=150%><sprite={}></size> {}", Icon, amount());
    case CurrencyIconSize::SeventyPercent:
      return fmt::format("<size=70%><sprite={}></size> {}", Icon, amount());
  }
  return amount();
}

}  // namespace velmora
