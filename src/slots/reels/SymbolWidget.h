#pragma once

#include "engine/scene/EventList.h"
#include "framework/core/IResettable.h"
#include "slots/outcome/SlotSymbolSettings.h"
#include "slots/reels/ISlotModuleSymbolWidget.h"
#include "slots/reels/SlotAnimator.h"

namespace engine {
class Canvas;
}

namespace velmora {

// A part of a symbol that shows what the result says of its cell, such as a multiplier.
class SymbolDataProcessor : public engine::Component {
 public:
  // Empty whenever the symbol comes from the pool; then what its cell has, if anything. Data of
  // another kind is no concern of it.
  virtual void TryProcessData(const std::any& data) = 0;
};

// A symbol with all its life, as it stands on a reel at rest. While a reel runs, it shows plain
// pictures instead, as large as the template's own node.
//
//   {"Name": "Cherry", "Size": 190, "SymbolWidget": {"SymbolID": "GO-Symbol-Cherry-----A",
//    "Picture": "golden-orchard/cherry"}, "Children": [...]}
class SymbolWidget final : public SlotAnimatorController {
  ENGINE_TYPE(SymbolWidget)
 public:
  const SlotSymbolSettingId& GetSymbolID() const { return SymbolID; }
  int GetSymbolVariant() const { return SymbolVariant; }
  // There is one with "-blurred" behind its name too.
  const std::string& GetPicture() const { return Picture; }

  // Once, by the pool that made it.
  void Initialize();
  // As it was before it played anything: back in the pool, or for the next win.
  void Reset();
  // What the result says of its cell, such as a multiplier.
  void SetSymbolData(const std::any& data);
  // What the game within the slot animates on it whose moment this is; never null.
  std::shared_ptr<AnimationCommand> GetModuleAnimationCommand(
      const SlotAnimationContext& context) const;
  // Higher ones are drawn above lower ones. Needs a canvas on the template's own node.
  void SetSymbolSoringOrder(int order);

 private:
  SlotSymbolSettingId SymbolID;
  std::int32_t SymbolVariant = 0;
  std::string Picture;
  engine::EventList OnInitializeEvent;
  engine::EventList OnResetEvent;

  std::vector<engine::Ref<IResettable>> m_ResettableComponents;
  std::vector<engine::Ref<SymbolDataProcessor>> m_SymbolDataProcessors;
  std::vector<engine::Ref<ISlotModuleSymbolWidget>> m_ModuleSymbolWidgets;
  engine::Ref<engine::Canvas> m_Canvas;
};

}  // namespace velmora
