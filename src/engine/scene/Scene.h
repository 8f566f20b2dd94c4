#pragma once

#include <string>

#include "engine/scene/Node.h"

namespace engine {

// A loaded scene: a name and the root of its nodes. Switching the root off puts the whole scene to
// sleep.
class Scene final : public Object {
 public:
  explicit Scene(std::string name);
  ~Scene() override;

  const std::string& GetName() const { return m_Name; }
  Node& GetRoot() const { return *m_Root; }
  // Scenes are counted in the order in which they were made.
  int GetNumber() const { return m_Number; }

 private:
  void OnDestroyed() override;

  std::string m_Name;
  int m_Number;
  std::shared_ptr<Node> m_Root;
};

}  // namespace engine
