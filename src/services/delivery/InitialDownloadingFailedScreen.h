#pragma once

#include "engine/canvas/Label.h"
#include "framework/animation/AnimatedScreenView.h"
#include "services/delivery/AssetPackInfo.h"

namespace velmora {

// Tells why the game could not be downloaded and what the player can do. The texts are the terms
// "Downloads/NetworkError" and "Downloads/NetworkError/Help"; "Downloads/Error" stands for errors
// without a text. Once it is closed the download begins again.
class InitialDownloadingFailedScreen final
    : public AnimatedScreenView<InitialDownloadingFailedScreen, AssetDeliveryErrorCode> {
  ENGINE_TYPE(InitialDownloadingFailedScreen)
 private:
  engine::Task<> OnSetupBeforeShow(AssetDeliveryErrorCode error) override;

  engine::Ref<engine::Label> m_ErrorText;
  engine::Ref<engine::Label> m_SuggestText;
};

}  // namespace velmora
