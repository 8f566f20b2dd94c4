#pragma once

#include "framework/animation/AnimatedScreenView.h"
#include "meta/jigsaw/JigsawPuzzleService.h"
#include "meta/jigsaw/opening/JigsawPuzzlePackWidget.h"

namespace velmora {

// The player's unopened packs. A tap opens all of that kind, or leads to the shop for some.
class JigsawPuzzlePackInventoryScreen final
    : public AnimatedScreenView<JigsawPuzzlePackInventoryScreen>,
      public IInitializeWithContext<IContext> {
  ENGINE_TYPE(JigsawPuzzlePackInventoryScreen)
 public:
  void Initialize(engine::Ref<IContext> context) override;
  void DeInitialize() override {}
  void OpenAll();

  // Tutorials point at a pack while all others rest.
  engine::Node* GetPackButton(const PackSettingsId& pack) const;
  void SetClaimAllButtonInteractable(bool isInteractable);

 private:
  void OnInitialized() override;
  engine::Task<> OnSetupBeforeShow() override;
  void OnUpdate(float time, bool isTopScreen) override;
  void SetupData();
  void OnPackButtonClicked(const PackSettingsId& pack);
  void Open(const std::vector<PackSettingsId>& packs);

  std::vector<engine::Ref<JigsawPuzzlePackWidget>> m_PackWidgets;
  engine::Ref<engine::Button> m_OpenPacksButton;
  engine::Ref<engine::Label> m_Hint;  // how one gets packs, as long as there are none

  engine::Ref<JigsawPuzzleService> m_PuzzleService;
  JigsawPuzzleAlbumSettingsId m_Album;
  bool m_WasOnTop = false;
};

}  // namespace velmora
