#pragma once

#include <algorithm>

#include "framework/userdata/DataModuleLoader.h"
#include "meta/packs/Pack.h"

namespace velmora {

// What the player's data holds of a game whose packs drop while one spins. Each game derives a
// module, which describes these fields under names of its own.
class PackGameUserData : public DataModule {
 public:
  void Initialize(IDataModuleProvider& dataModuleProvider,
                  engine::Ref<IDataChangeListener> changeListener) override;

  const std::vector<Pack>& GetPacks() const { return m_Packs; }
  int GetPackCount(const PackSettingsId& packId) const;
  void AddPack(const PackSettingsId& packId, int count);
  void ConsumePacks(const PackSettingsId& packId, int count) { AddPack(packId, -count); }

  // Of today's ladder; -1 when there is none yet.
  int LastClaimedAdSagaPack() const { return m_AdSaga.LastClaimedPackIndex; }
  void ClaimAdSagaPack(int index);

  // The first pack was given: from now on others drop.
  bool HasPackDropped() const { return m_PackDropped; }
  void UnlockFeature();
  void LockFeature();
  bool IsTutorialCompleted() const { return m_TutorialCompleted; }
  void MarkTutorialAsCompleted();

 protected:
  // A damaged file may tell of fewer than none, which would swallow all that comes, or of so many
  // that no more can be counted.
  static int ToPossible(int count) { return std::clamp(count, 0, 100'000'000); }

  struct AdSaga {
    std::int32_t LastClaimedPackIndex = -1;
    void DescribeTo(engine::Fields& fields) {
      fields.Add("LastClaimedPackIndex", LastClaimedPackIndex);
    }
  };

  std::vector<Pack> m_Packs;
  AdSaga m_AdSaga;
  bool m_PackDropped = false;
  bool m_TutorialCompleted = false;
};

}  // namespace velmora
