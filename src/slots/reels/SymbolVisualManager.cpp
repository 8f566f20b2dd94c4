/*
 * Keeps a list of sprites by type and puts the one asked for on a single image, or on a whole list
 * of images. Showing a type only looks it up, so its sprite has to be entered first, one by one,
 * from a map or from the icon child. Entering a sprite doesn't change what is on screen.
 */
#include "slots/reels/SymbolVisualManager.h"

#include <algorithm>

#include "engine/scene/EventList.h"
#include "engine/scene/Node.h"

namespace velmora {

using engine::Image;
using engine::Sprite;

void SymbolVisual::DescribeTo(engine::Fields& fields) {
  fields.Add("Type", Type);
  fields.Add("Sprite", Sprite);
}

ENGINE_DESCRIBE(SymbolVisualManager) {
  fields.Add("UseListOfSymbols", m_UseListOfSymbols);
  fields.Add("SymbolImage", m_SymbolImage);
  fields.Add("SymbolImages", m_SymbolImages);
  fields.Add("SymbolVisual", m_SymbolVisual);
}
ENGINE_OPERATION(SymbolVisualManager, SetBaseVisual);
ENGINE_OPERATION(SymbolVisualManager, SetRadialBlurredVisual);
ENGINE_OPERATION(SymbolVisualManager, SetVerticalBlurredVisual);

void SymbolVisualManager::SetSymbolVisual(SymbolVisual visual) {
  // A type that is already listed gets the new sprite in its old entry. A second entry would never
  // show, since the lookup stops at the first match.
  const auto found = std::ranges::find(m_SymbolVisual, visual.Type, &SymbolVisual::Type);
  if (found == m_SymbolVisual.end()) {
    m_SymbolVisual.push_back(std::move(visual));
  } else {
    found->Sprite = std::move(visual.Sprite);
  }
}

void SymbolVisualManager::SetVisuals(const std::map<VisualType, std::shared_ptr<Sprite>>& visuals) {
  m_SymbolVisual.clear();
  for (const auto& [type, sprite] : visuals) m_SymbolVisual.push_back({type, sprite});
}

void SymbolVisualManager::SetFromSymbol() {
  const engine::Node* icon = GetNode().FindChild("Symbol - Simple Icon");
  const Image* image = icon ? icon->Find<Image>() : nullptr;
  if (!image) return;
  // Cleared only after an image was found, so a symbol without that child keeps its list.
  m_SymbolVisual.clear();
  for (const VisualType type :
       {VisualType::Base, VisualType::SpinBlurred, VisualType::SpinStandard}) {
    m_SymbolVisual.push_back({type, image->GetSprite()});
  }
}

void SymbolVisualManager::SetSymbolVisual(VisualType type) {
  const auto found = std::ranges::find(m_SymbolVisual, type, &SymbolVisual::Type);
  if (found == m_SymbolVisual.end()) return;
  // With the list in use, m_SymbolImage is left untouched.
  if (!m_UseListOfSymbols) return SetSpriteToImage(found->Sprite);
  for (const auto& image : m_SymbolImages) {
    if (image) image->SetSprite(found->Sprite);
  }
}

void SymbolVisualManager::SetSpriteToImage(std::shared_ptr<Sprite> sprite) {
  if (m_SymbolImage) m_SymbolImage->SetSprite(std::move(sprite));
}

}  // namespace velmora
