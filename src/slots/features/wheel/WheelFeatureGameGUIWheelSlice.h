#pragma once

#include "engine/canvas/Label.h"
#include "engine/scene/Node.h"

namespace velmora {

// Shows one slice of a wheel: what it pays, or how many turns it adds.
class WheelFeatureGameGUIWheelSlice final : public engine::Component {
  ENGINE_TYPE(WheelFeatureGameGUIWheelSlice)
 public:
  struct TextValueSetup {
    std::string Prefix;
    engine::Ref<engine::Label> Text;
    std::string Suffix;

    void SetValue(const std::string& value) const;
    void DescribeTo(engine::Fields& fields);
  };

  void Setup(bool extraSpins, const std::string& value);
  void SetActive(bool active);  // lit, while it is under the pointer
  void SetShaded(bool shaded);  // when another one has won
  const std::string& GetText() const;

 private:
  engine::Ref<engine::Node> m_BasicWinGO;    // shown when it pays; may be missing
  engine::Ref<engine::Node> m_ExtraSpinsGO;  // shown when it adds turns; may be missing
  TextValueSetup m_BasicMultiplier;
  TextValueSetup m_ExtraSpins;
  std::vector<engine::Ref<engine::Node>> m_ActiveObjects;
  engine::Ref<engine::Node> m_Shade;  // may be missing
  bool m_AddsSpins = false;
};

}  // namespace velmora
