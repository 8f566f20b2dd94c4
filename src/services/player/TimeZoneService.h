#pragma once

#include "engine/time/DateTime.h"
#include "framework/app/Context.h"
#include "services/player/CommonUserData.h"

namespace velmora {

// Knows in which time zone the player lives: the one that the player's data names, or the device's.
class TimeZoneService final : public engine::Object, public IInitializeWithContext<IContext> {
 public:
  void Initialize(engine::Ref<IContext> context) override {
    m_CommonUserData = context->UserData().Get<CommonUserData>();
  }
  void DeInitialize() override {}

  engine::DateTime ConvertUtcToTimeZone(engine::DateTime utc) const;

 private:
  engine::Ref<CommonUserData> m_CommonUserData;
};

}  // namespace velmora
