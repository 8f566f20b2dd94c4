#include "framework/scenes/SceneOperation.h"

namespace velmora {

using engine::Ref;
using engine::Task;

Task<Ref<IScene>> SceneOperation::WaitForSceneActivate() {
  co_await m_Activated.GetTask();
  if (m_Error) std::rethrow_exception(m_Error);
  co_return m_Scene;
}

Task<> SceneOperation::WaitForFinish() {
  co_await m_Finished.GetTask();
  if (m_Error) std::rethrow_exception(m_Error);
}

void SceneOperation::SetActive(Ref<IScene> scene) {
  m_Scene = std::move(scene);
  m_Activated.SetResult();
}

void SceneOperation::Finish(std::exception_ptr error) {
  m_Error = std::move(error);
  m_Activated.SetResult();
  m_Finished.SetResult();
}

}  // namespace velmora
