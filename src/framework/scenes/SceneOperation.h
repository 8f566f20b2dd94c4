#pragma once

#include "engine/object/Ref.h"
#include "engine/task/Task.h"

namespace velmora {

class IScene;

// A scene on its way.
class ISceneOperation {
 public:
  virtual ~ISceneOperation() = default;
  // Ends when the scene is active, or with the error that kept it from that.
  virtual engine::Task<engine::Ref<IScene>> WaitForSceneActivate() = 0;
  // Ends when the scene has started too and its loading scene is gone.
  virtual engine::Task<> WaitForFinish() = 0;
};

// What the scene service hands out for one request, also while that still waits for its turn.
class SceneOperation final : public engine::Object, public ISceneOperation {
 public:
  engine::Task<engine::Ref<IScene>> WaitForSceneActivate() override;
  engine::Task<> WaitForFinish() override;

  // These run who waits.
  void SetActive(engine::Ref<IScene> scene);
  void Finish(std::exception_ptr error);

 private:
  engine::Ref<IScene> m_Scene;
  std::exception_ptr m_Error;
  engine::TaskSource<> m_Activated;
  engine::TaskSource<> m_Finished;
};

}  // namespace velmora
