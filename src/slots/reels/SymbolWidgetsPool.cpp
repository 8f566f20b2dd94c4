/*
 * Stocks copies of each symbol variant, lends them out and takes them back. The constructor checks
 * the templates and records their pictures, then GrowTo adds copies in small steps.
 * GetSymbolVisual takes a widget from the idle queue of its variant, and ReturnSymbolVisual resets
 * it and puts it back there. Lookups by index go through Find, which also settles what the active
 * variant is.
 */
#include "slots/reels/SymbolWidgetsPool.h"

#include "engine/scene/Template.h"
#include "slots/outcome/SlotSettings.h"
#include "slots/reels/SymbolVisualManager.h"

namespace velmora {

using engine::Node;
using engine::Ref;
using engine::Sprite;

namespace {

constexpr int kNewWidgets = 5;  // at once

std::runtime_error Missing(const SlotSettings& slot, int symbol, std::string_view what) {
  return std::runtime_error(fmt::format("{}: the reels have no {} for the symbol {}", slot.Path(),
                                        what, (*slot.Symbols)[symbol].Name));
}

}  // namespace

SymbolWidgetsPool::SymbolWidgetsPool(Node& home, const SlotSettings& slotSettings)
    : m_Home(home), m_SlotSettings(slotSettings), m_Symbols(slotSettings.Symbols->Count()) {
  const auto originals = home.GetChildren();
  for (const auto& node : originals) {
    SymbolWidget* original = node->Find<SymbolWidget>();
    // A child without a SymbolWidget gets -1 as well, so it is refused like one with an unknown
    // id.
    const int symbol = original ? slotSettings.GetSymbolIndex(original->GetSymbolID()) : -1;
    if (symbol < 0) {
      throw std::runtime_error(
          fmt::format("{}: {} is no symbol of this slot", slotSettings.Path(), node->GetName()));
    }
    const std::string& picture = original->GetPicture();
    if (picture.empty()) throw Missing(slotSettings, symbol, "picture");
    // The size includes the node's scale: a node 190 wide at scale 0.5 is recorded as 95.
    Variant variant = {original,
                       {Sprite::FindByName(picture), Sprite::FindByName(picture + "-blurred"),
                        node->GetSize() * node->GetScale().XY(), false},
                       {}};
    // Entered on the original before Grow copies it, so that the copies start out with the spin
    // pictures.
    if (auto* visuals = node->Find<SymbolVisualManager>()) {
      visuals->SetSymbolVisual({VisualType::SpinStandard, variant.image.standard});
      visuals->SetSymbolVisual({VisualType::SpinBlurred, variant.image.blurred});
    }
    auto& variants = m_Symbols[symbol].variants;
    // The first widget with a variant number wins. Another with the same number is logged and left
    // out, but loading goes on.
    if (!variants.emplace(original->GetSymbolVariant(), std::move(variant)).second) {
      engine::LogError(
          "Symbol Widget Pool already contains symbol with name: {} variant {}. Check widget pool "
          "in scene and symbol settings Id in symbol prefabs.",
          node->GetName(), original->GetSymbolVariant());
    }
  }
  // Each symbol needs variant 0, since activeVariant starts there and a lookup with -1 relies on
  // it.
  for (int symbol = 0; symbol < std::ssize(m_Symbols); ++symbol) {
    if (!m_Symbols[symbol].variants.contains(0)) throw Missing(slotSettings, symbol, "widget");
  }
}

bool SymbolWidgetsPool::GrowTo(int count) {
  for (SymbolInstances& symbol : m_Symbols) {
    for (auto& [number, variant] : symbol.variants) {
      // One variant grows per call, so the caller can spread the work. For a count of 8, the first
      // variant goes from 0 to 5, then to 10 in the next call, and only then is it the turn of the
      // next variant.
      if (variant.count < count) return Grow(variant), true;
    }
  }
  return false;
}

void SymbolWidgetsPool::Grow(Variant& variant) {
  variant.count += kNewWidgets;
  for (int i = 0; i < kNewWidgets; ++i) {
    SymbolWidget& widget = Instantiate(*variant.original, m_Home);
    widget.Initialize();
    variant.idle.push(widget);
  }
}

const SymbolWidgetsPool::Variant* SymbolWidgetsPool::Find(int symbol, int variant) const {
  if (symbol < 0 || symbol >= std::ssize(m_Symbols)) return nullptr;
  const SymbolInstances& instances = m_Symbols[symbol];
  // A negative number stands for the active variant. An unknown one gives null; there is no
  // fallback to variant 0.
  const auto found = instances.variants.find(variant < 0 ? instances.activeVariant : variant);
  return found == instances.variants.end() ? nullptr : &found->second;
}

const SymbolImage* SymbolWidgetsPool::GetSymbolSprite(int symbol, int variant) const {
  const Variant* found = Find(symbol, variant);
  return found ? &found->image : nullptr;
}

std::vector<std::shared_ptr<Sprite>> SymbolWidgetsPool::GetSprites() const {
  std::vector<std::shared_ptr<Sprite>> sprites;
  for (const SymbolInstances& symbol : m_Symbols) {
    for (const auto& [number, variant] : symbol.variants) {
      sprites.insert(sprites.end(), {variant.image.standard, variant.image.blurred});
    }
  }
  return sprites;
}

Ref<SymbolWidget> SymbolWidgetsPool::GetSymbolVisual(int symbol, int variant) {
  // This only takes off the const that Find puts on; the method itself may change m_Symbols.
  auto* found = const_cast<Variant*>(Find(symbol, variant));
  if (!found) {
    engine::LogError(
        "Symbol Widget Pool does not contain symbol with name: {}. Check widget pool in scene and "
        "symbol settings Id in symbol prefabs.",
        symbol >= 0 && symbol < std::ssize(m_Symbols) ? (*m_SlotSettings.Symbols)[symbol].Name
                                                      : std::to_string(symbol));
    return nullptr;
  }
  // A variant that has run out makes new widgets on the spot, so the caller waits for them here.
  if (found->idle.empty()) Grow(*found);
  Ref<SymbolWidget> widget = std::move(found->idle.front());
  found->idle.pop();
  widget->SetSymbolData({});  // it still has that of its last cell
  return widget;
}

void SymbolWidgetsPool::ReturnSymbolVisual(SymbolWidget& widget) {
  widget.GetNode().SetParent(m_Home);
  widget.Reset();
  const int symbol = m_SlotSettings.GetSymbolIndex(widget.GetSymbolID());
  // The widget's own variant picks the queue, because the active one may have changed while it was
  // out.
  m_Symbols[symbol].variants.at(widget.GetSymbolVariant()).idle.push(widget);
}

void SymbolWidgetsPool::SetSymbolVariant(int symbol, int variant) {
  // Negative numbers are refused before Find sees them: it would take -1 for the active variant,
  // and -1 would then be stored as such.
  if (variant >= 0 && Find(symbol, variant)) m_Symbols[symbol].activeVariant = variant;
}

void SymbolWidgetsPool::SetWidgetOnly(int symbol) {
  if (symbol < 0) return;
  for (auto& [number, variant] : m_Symbols[symbol].variants) variant.image.isWidgetOnly = true;
}

}  // namespace velmora
