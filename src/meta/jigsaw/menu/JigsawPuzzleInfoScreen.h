#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "framework/core/LocalizedTermId.h"
#include "framework/screens/ScreenWidget.h"
#include "meta/packs/PackSettings.h"

namespace velmora {

// Explains packs, doubles and stars.
class JigsawPuzzleInfoScreen final : public AnimatedScreenView<JigsawPuzzleInfoScreen> {
  ENGINE_TYPE(JigsawPuzzleInfoScreen)
};

// Tells how many pieces packs have.
class JigsawPuzzleInfoScreenPackWidget final : public ScreenWidget {
  ENGINE_TYPE(JigsawPuzzleInfoScreenPackWidget)

  engine::Task<> OnSetupBeforeShow() override;

  struct PackText {
    PackSettingsId PackId;
    engine::Ref<engine::Label> UpToPiecesText;
    void DescribeTo(engine::Fields& fields);
  };
  std::vector<PackText> m_Widgets;
  LocalizedTermId m_TermId;  // with the parameter COUNT
};

}  // namespace velmora
