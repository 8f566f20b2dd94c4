#include "platform/StoreSheet.h"

#include "engine/input/Input.h"
#include "engine/scene/EventList.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"

namespace velmora {

ENGINE_DESCRIBE(StoreSheet) {
  fields.Add("Product", m_Product);
  fields.Add("Price", m_Price);
  fields.Add("Picture", m_Picture);
}
ENGINE_OPERATION(StoreSheet, Accept);
ENGINE_OPERATION(StoreSheet, Cancel);

StoreSheet* StoreSheet::Open(const std::string& templateName, AnswerAction onAnswer) {
  const auto sheet = engine::Template::FindByName(templateName);
  if (!sheet) return onAnswer(false), nullptr;
  auto* const shown =
      engine::Instantiate(*sheet, engine::Scenes().GetKept().GetRoot()).Find<StoreSheet>();
  shown->m_OnAnswer = std::move(onAnswer);
  engine::GameInput().received.Connect(*shown, &StoreSheet::OnKey);
  return shown;
}

void StoreSheet::ShowProduct(const std::string& product, const std::string& price,
                             AnswerAction onAnswer) {
  StoreSheet* const sheet = Open("platform/store", std::move(onAnswer));
  if (!sheet) return;
  sheet->m_Product->SetText(product);
  sheet->m_Price->SetText(price);
}

void StoreSheet::ShowApp(const std::string& picture, AnswerAction onAnswer) {
  StoreSheet* const sheet = Open("platform/app-store", std::move(onAnswer));
  if (sheet) sheet->m_Picture->SetSprite(picture);
}

bool StoreSheet::IsOpen() { return engine::Scenes().FindComponent<StoreSheet>() != nullptr; }

void StoreSheet::OnKey(const engine::WindowEvent& event) {
  if (event.type != engine::WindowEvent::Type::KeyDown || event.text != "Escape") return;
  engine::GameInput().Keep(event.text);
  Cancel();
}

void StoreSheet::Answer(bool isAccepted) {
  const AnswerAction onAnswer = std::exchange(m_OnAnswer, nullptr);
  GetNode().Destroy();
  if (onAnswer) onAnswer(isAccepted);
}

}  // namespace velmora
