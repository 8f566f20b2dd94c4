#include "meta/packs/PackGameUserData.h"

namespace velmora {
namespace {

// Of a kind: a damaged file may tell of millions, which would take minutes to open.
constexpr int kMostAtOnce = 1000;

}  // namespace

void PackGameUserData::Initialize(IDataModuleProvider& dataModuleProvider,
                                  engine::Ref<IDataChangeListener> changeListener) {
  DataModule::Initialize(dataModuleProvider, std::move(changeListener));
  for (Pack& pack : m_Packs) pack.Count = ToPossible(pack.Count);
}

int PackGameUserData::GetPackCount(const PackSettingsId& packId) const {
  const auto found = std::ranges::find(m_Packs, packId, &Pack::SettingsId);
  return found == m_Packs.end() ? 0 : std::min(found->Count, kMostAtOnce);
}

void PackGameUserData::AddPack(const PackSettingsId& packId, int count) {
  const auto found = std::ranges::find(m_Packs, packId, &Pack::SettingsId);
  if (found == m_Packs.end()) {
    m_Packs.push_back({packId, count});
  } else {
    found->Count += count;
  }
  MarkAsDirty();
}

void PackGameUserData::ClaimAdSagaPack(int index) {
  m_AdSaga.LastClaimedPackIndex = index;
  MarkAsDirty();
}

void PackGameUserData::UnlockFeature() {
  m_PackDropped = true;
  MarkAsDirty();
}

void PackGameUserData::LockFeature() {
  m_PackDropped = false;
  MarkAsDirty();
}

void PackGameUserData::MarkTutorialAsCompleted() {
  m_TutorialCompleted = true;
  MarkAsDirty();
}

}  // namespace velmora
