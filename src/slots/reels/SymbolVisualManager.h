#pragma once

#include <map>

#include "engine/canvas/Image.h"
#include "framework/core/IResettable.h"
#include "slots/reels/VisualType.h"

namespace velmora {

struct SymbolVisual {
  VisualType Type = VisualType::Base;
  std::shared_ptr<engine::Sprite> Sprite;

  void DescribeTo(engine::Fields& fields);
};

// Lets the widget of a symbol show another of its pictures, such as the blurred one. The pool adds
// those of the running reel to the ones that the template lists.
class SymbolVisualManager final : public engine::Component, public IResettable {
  ENGINE_TYPE(SymbolVisualManager)
 public:
  const std::vector<SymbolVisual>& SymbolVisuals() const { return m_SymbolVisual; }
  // In place of the one of its type, if there is one.
  void SetSymbolVisual(SymbolVisual visual);
  void SetVisuals(const std::map<VisualType, std::shared_ptr<engine::Sprite>>& visuals);
  // Takes the picture of the child "Symbol - Simple Icon" for all that a symbol at least needs.
  void SetFromSymbol();

  // Shows it; without a picture of that type the last one stays.
  void SetSymbolVisual(VisualType type);
  void SetBaseVisual() { SetSymbolVisual(VisualType::Base); }
  void SetRadialBlurredVisual() { SetSymbolVisual(VisualType::RadialBlurred); }
  void SetVerticalBlurredVisual() { SetSymbolVisual(VisualType::VerticalBlurred); }
  void SetSpriteToImage(std::shared_ptr<engine::Sprite> sprite);

  void ResetComponent() override { SetBaseVisual(); }

 private:
  bool m_UseListOfSymbols = false;  // m_SymbolImages show it, not m_SymbolImage
  engine::Ref<engine::Image> m_SymbolImage;
  std::vector<engine::Ref<engine::Image>> m_SymbolImages;
  std::vector<SymbolVisual> m_SymbolVisual;
};

}  // namespace velmora
