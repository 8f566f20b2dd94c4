#pragma once

#include <functional>

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/draw/Window.h"
#include "engine/object/Ref.h"
#include "engine/scene/Component.h"

namespace velmora {

// On which the stand-ins of stores ask the player. It lies over everything and takes all taps and
// the back key.
class StoreSheet final : public engine::Component {
  ENGINE_TYPE(StoreSheet)
 public:
  using AnswerAction = std::function<void(bool isAccepted)>;
  // Whether to buy something within the game.
  static void ShowProduct(const std::string& product, const std::string& price,
                          AnswerAction onAnswer);
  // Whether to go on as if another app were installed now.
  static void ShowApp(const std::string& picture, AnswerAction onAnswer);
  static bool IsOpen();

  void Accept() { Answer(true); }
  void Cancel() { Answer(false); }

 private:
  // Null when its template is damaged; the answer is no then.
  static StoreSheet* Open(const std::string& templateName, AnswerAction onAnswer);
  void OnKey(const engine::WindowEvent& event);
  void Answer(bool isAccepted);

  engine::Ref<engine::Label> m_Product;
  engine::Ref<engine::Label> m_Price;
  engine::Ref<engine::Image> m_Picture;
  AnswerAction m_OnAnswer;
};

}  // namespace velmora
