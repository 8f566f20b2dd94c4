/*
 * Fills both labels from the error code before the screen is shown. Each text is looked up by
 * itself, so one can be the error's own and the other the general one.
 */
#include "services/delivery/InitialDownloadingFailedScreen.h"

#include "engine/scene/EventList.h"
#include "engine/text/Localisation.h"

namespace velmora {
namespace {

std::string TextFor(AssetDeliveryErrorCode error, const char* ending) {
  const engine::Localisation& texts = engine::GameTexts();
  const auto text = texts.Translate(fmt::format("Downloads/{}{}", engine::EnumName(error), ending));
  // AccessDenied without a help term takes "Downloads/Error/Help". If that is missing too, the
  // label stays empty.
  return text ? *text : texts.Translate(fmt::format("Downloads/Error{}", ending)).value_or("");
}

}  // namespace

ENGINE_DESCRIBE(InitialDownloadingFailedScreen) {
  ScreenView::DescribeTo(fields);
  fields.Add("m_ErrorText", m_ErrorText);
  fields.Add("m_SuggestText", m_SuggestText);
}

ENGINE_OPERATION(InitialDownloadingFailedScreen, CloseScreen);

engine::Task<> InitialDownloadingFailedScreen::OnSetupBeforeShow(AssetDeliveryErrorCode error) {
  m_ErrorText->SetText(TextFor(error, ""));
  m_SuggestText->SetText(TextFor(error, "/Help"));
  return {};
}

}  // namespace velmora
