#pragma once

#include <map>
#include <queue>

#include "engine/draw/Sprite.h"
#include "slots/reels/SymbolWidget.h"
#include "slots/reels/VisualType.h"

namespace velmora {

class SlotSettings;

// What a running reel shows of a symbol.
struct SymbolImage {
  const engine::Sprite& GetSprite(VisualType type) const {
    return IsBlurred(type) ? *blurred : *standard;
  }

  std::shared_ptr<engine::Sprite> standard;
  std::shared_ptr<engine::Sprite> blurred;
  engine::Vec2 size;          // as the widget has it
  bool isWidgetOnly = false;  // shows as a widget instead
};

// The symbols of a slot: their pictures, and widgets that are made up front, since a reel needs
// some whenever it stops. Symbols go by their index in the slot's collection.
class SymbolWidgetsPool {
 public:
  // The children of `home`, which should not be active, are the originals; their copies wait beside
  // them. Throws std::runtime_error, naming what is missing, unless all symbols are there.
  SymbolWidgetsPool(engine::Node& home, const SlotSettings& slotSettings);
  // Makes a few more widgets; false once so many of each symbol have been made.
  bool GrowTo(int count);

  // Variant -1 is the active one. Null where there is no such symbol.
  const SymbolImage* GetSymbolSprite(int symbol, int variant = -1) const;
  std::vector<std::shared_ptr<engine::Sprite>> GetSprites() const;
  engine::Ref<SymbolWidget> GetSymbolVisual(int symbol, int variant = -1);
  // Takes it back as it was when it came.
  void ReturnSymbolVisual(SymbolWidget& widget);
  // Stays as it is where the symbol has no such variant.
  void SetSymbolVariant(int symbol, int variant);
  // From now on it never shows as a picture.
  void SetWidgetOnly(int symbol);

 private:
  struct Variant {
    engine::Ref<SymbolWidget> original;
    SymbolImage image;
    std::queue<engine::Ref<SymbolWidget>> idle;
    int count = 0;  // with those in use
  };
  struct SymbolInstances {
    int activeVariant = 0;
    std::map<int, Variant> variants;
  };

  void Grow(Variant& variant);
  const Variant* Find(int symbol, int variant) const;

  engine::Node& m_Home;
  const SlotSettings& m_SlotSettings;
  std::vector<SymbolInstances> m_Symbols;
};

}  // namespace velmora
