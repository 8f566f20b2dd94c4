#include "economy/PrefsSettings.h"

#include <gmock/gmock.h>

#include "engine/data/Json.h"
#include "LogCapture.h"

namespace velmora {
namespace {

TEST(PrefsSettingsTest, AnswersWithEnabledEntriesOfTheRightType) {
  const auto settings = engine::Make<PrefsSettings>();
  engine::PopulateFromJson(*settings, R"({"m_Settings": [
      {"$type": "BoolTypePrefsSetting", "Key": "Off", "Value": true, "Enabled": false},
      {"$type": "BoolTypePrefsSetting", "Key": "Flag", "Value": true},
      {"$type": "CurrencyFormatTypePrefsSetting", "Key": "Format", "Value": "Short"},
      {"$type": "BoolTypePrefsSetting", "Key": "Format", "Value": true}]})",
                           "Prefs");
  const LogCapture log;
  static_cast<SettingObject&>(*settings).OnLoaded();
  EXPECT_THAT(log.Lines(), testing::ElementsAre(testing::HasSubstr("Duplicate key: Format")));

  EXPECT_FALSE(settings->Get("Off", false));
  EXPECT_TRUE(settings->Get("Flag", false));
  EXPECT_EQ(settings->Get("Flag", CurrencyFormatType::Long), CurrencyFormatType::Long);
  EXPECT_EQ(settings->Get("Format", CurrencyFormatType::Long), CurrencyFormatType::Short);
  EXPECT_FALSE(settings->Get("Missing", false));
}

}  // namespace
}  // namespace velmora
