#pragma once

#include "engine/canvas/Button.h"
#include "engine/canvas/Label.h"
#include "engine/motion/Ease.h"
#include "framework/screens/ScreenWidget.h"

namespace velmora {

enum class ShopCategory {
  HotOffers = 0,
  Coins = 1,
  JigsawPuzzlePacks = 2,
  CityBlueprintPacks = 3,
  Wheel = 4,
  Dice = 5,
};

// Whether a category of the shop can be opened yet.
struct ShopCategoryLock {
  ShopCategory category = ShopCategory::HotOffers;
  bool isEnabled = true;  // or there is no tab at all
  bool isLocked = false;
  int requiredLevel = 0;  // 0: reached, and the next spin opens it
};

// A service whose game sells things of its own in the shop.
class IShopCategoryLocker {
 public:
  virtual ~IShopCategoryLocker() = default;
  virtual ShopCategoryLock GetShopCategoryLock() const = 0;
};

// The tab of a category. The chosen one slides out.
class ShopCategoryHandle final : public engine::Component {
  ENGINE_TYPE(ShopCategoryHandle)
 public:
  ShopCategory Category() const { return m_Category; }
  engine::EventList& OnClick() { return GetNode().Find<engine::Button>()->clicked; }

  void Enlarge();
  void Shrink();
  void SetLockActive(bool locked, int level, bool enabled);

 private:
  void Slide(float offset, float seconds, engine::Ease ease);

  ShopCategory m_Category = ShopCategory::HotOffers;
  float m_ShrinkedHandleOffset = 40;
  float m_ShrinkAnimationDuration = 0.2f;
  float m_EnlargementAnimationDuration = 0.4f;
  engine::Ref<engine::Node> m_UnlockedRect;  // the part that slides
  engine::Ref<engine::Node> m_ChosenLook;    // over it, on the chosen tab
  engine::Ref<engine::Node> m_LockParent;
  engine::Ref<engine::Label> m_LevelText;  // with a place for the level
  std::string m_LevelPattern;
};

// What a category shows.
class ShopCategoryPageWidget final : public ScreenWidget {
  ENGINE_TYPE(ShopCategoryPageWidget)
 public:
  ShopCategory Category() const { return m_Category; }
  // Shows what one pays with there. Pages may share it.
  engine::Node& Balance() const { return *m_Balance; }

 private:
  ShopCategory m_Category = ShopCategory::HotOffers;
  engine::Ref<engine::Node> m_Balance;
};

}  // namespace velmora
