#pragma once

#include "framework/app/Context.h"
#include "framework/random/DynamicRandomSelector.h"
#include "meta/packs/IPackGame.h"
#include "meta/packs/PackGameSettings.h"
#include "meta/packs/PackInventoryService.h"
#include "meta/packs/PackRarities.h"

namespace velmora {

class LevelProgressService;

// Lets a game's packs drop while one spins, in any slot. Each game derives its service from it, and
// calls Setup in Initialize.
//
// Nothing drops before the first pack was given: see GiveFirstPack.
class PackGameService : public engine::Object,
                        public IPackGame,
                        public IInitializeWithContext<IContext> {
 public:
  void DeInitialize() override;

  bool IsEnabled() const override { return m_Settings->Enabled; }
  bool HasPackDropped() const override { return m_UserData->HasPackDropped(); }
  int GetRequiredLevel() const { return m_Settings->TutorialPackRequiredLevel; }
  int GetLevel() const;
  bool IsRequiredLevelReached() const { return GetLevel() >= GetRequiredLevel(); }
  PackInventoryService& Inventory() const { return *m_Inventory; }

  float GetPackDropChance(float betDelta) const;
  PackChances GetPerPackDropChances(float betDelta, int betIndex) override;

  // From now on others drop. Returns which it was, for those who show how it comes. No tutorial
  // explains the game any more, unless the pack is part of one.
  PackSettingsId GiveFirstPack(bool endsTutorials = true);
  bool IsTutorialCompleted() const { return m_UserData->IsTutorialCompleted(); }
  void MarkTutorialAsCompleted() { m_UserData->MarkTutorialAsCompleted(); }

  engine::Signal<const PackSettingsId&> OnPackDroppedDuringSpin;

 protected:
  struct Parts {
    const PackGameSettings* settings;
    const PackRarities* rarities;
    engine::Ref<PackGameUserData> userData;
    engine::Ref<PackInventoryService> inventory;
  };
  void Setup(IContext& context, Parts parts);

  virtual bool IsJigsawPuzzle() const = 0;

 private:
  void OnPaidSpin(float betDelta, int betIndex);
  void ReportDrop(const PackSettingsId& pack) const;

  const PackGameSettings* m_Settings = nullptr;
  const PackRarities* m_Rarities = nullptr;
  engine::Ref<PackGameUserData> m_UserData;
  engine::Ref<PackInventoryService> m_Inventory;
  engine::Ref<LevelProgressService> m_LevelProgressService;
  SeedRandom m_Random;
};

}  // namespace velmora
