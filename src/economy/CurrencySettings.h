#pragma once

#include "framework/settings/SettingsCollection.h"
#include "framework/settings/SettingsID.h"

namespace velmora {

// How an amount is written.
enum class CurrencyFormatType {
  Long = 0,          // 12,345,678
  Short = 1,         // 12M
  SemiShort = 2,     // 12,345,678 and 1,234,568K: in full up to nine digits
  ShortDecimal = 3,  // 12.3M
  Custom = 4,        // by the currency's own pattern
};

// How large the currency's icon stands before the amount.
enum class CurrencyIconSize { None = 0, Small = 1, Large = 2, SeventyPercent = 3 };

// One currency, such as coins or stars.
class CurrencySettings final : public SettingObject {
  ENGINE_TYPE(CurrencySettings)
 public:
  std::string FormatValue(std::int64_t value, CurrencyFormatType format,
                          CurrencyIconSize iconSize) const;

  std::string Icon;                     // the name of a picture
  std::string CustomFormat = "{0:N0}";  // {0}: the amount
  std::int64_t StartValue = 0;          // what a new player has
};

class CurrencySettingsCollection final : public SettingsCollectionOf<CurrencySettings> {
  ENGINE_TYPE(CurrencySettingsCollection)
 public:
  SettingsID<CurrencySettings> CoinID;
  SettingsID<CurrencySettings> PuzzlePieceID;  // the stars
};

}  // namespace velmora
