#include "platform/StoreSheet.h"

#include "engine/input/Input.h"
#include "engine/scene/EventList.h"
#include "engine/scene/SceneManager.h"
#include "engine/scene/Template.h"

namespace velmora {

ENGINE_DESCRIBE(StoreSheet) {
  fields.Add("Product", m_Product);
  fields.Add("Price", m_Price);
}
ENGINE_OPERATION(StoreSheet, Buy);
ENGINE_OPERATION(StoreSheet, Cancel);

void StoreSheet::Show(const std::string& product, const std::string& price, AnswerAction onAnswer) {
  const auto sheet = engine::Template::FindByName("platform/store");
  if (!sheet) return onAnswer(false);
  auto* const shown =
      engine::Instantiate(*sheet, engine::Scenes().GetKept().GetRoot()).Find<StoreSheet>();
  shown->m_Product->SetText(product);
  shown->m_Price->SetText(price);
  shown->m_OnAnswer = std::move(onAnswer);
  engine::GameInput().received.Connect(*shown, &StoreSheet::OnKey);
}

bool StoreSheet::IsOpen() { return engine::Scenes().FindComponent<StoreSheet>() != nullptr; }

void StoreSheet::OnKey(const engine::WindowEvent& event) {
  if (event.type != engine::WindowEvent::Type::KeyDown || event.text != "Escape") return;
  engine::GameInput().Keep(event.text);
  Cancel();
}

void StoreSheet::Answer(bool isBought) {
  const AnswerAction onAnswer = std::exchange(m_OnAnswer, nullptr);
  GetNode().Destroy();
  if (onAnswer) onAnswer(isBought);
}

}  // namespace velmora
