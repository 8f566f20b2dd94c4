#pragma once

#include <functional>

#include "engine/canvas/Label.h"
#include "engine/draw/Window.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"

namespace velmora {

// On which the store's stand-in asks whether to buy. It lies over everything and takes all taps and
// the back key.
class StoreSheet final : public engine::Component {
  ENGINE_TYPE(StoreSheet)
 public:
  using AnswerAction = std::function<void(bool isBought)>;
  static void Show(const std::string& product, const std::string& price, AnswerAction onAnswer);
  static bool IsOpen();

  void Buy() { Answer(true); }
  void Cancel() { Answer(false); }

 private:
  void OnKey(const engine::WindowEvent& event);
  void Answer(bool isBought);

  engine::Ref<engine::Label> m_Product;
  engine::Ref<engine::Label> m_Price;
  AnswerAction m_OnAnswer;
};

}  // namespace velmora
