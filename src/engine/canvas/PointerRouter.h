#pragma once

#include <string_view>
#include <vector>

#include "engine/canvas/PointerHandlers.h"
#include "engine/input/Input.h"
#include "engine/object/Ref.h"
#include "engine/scene/Node.h"

namespace engine {

// Brings pointers to the components on canvases.
class PointerRouter {
 public:
  // What a tap there would click; null if nothing.
  Node* FindClickable(Vec2 position) const;

 private:
  friend PointerRouter& GamePointers();
  PointerRouter();

  struct Press {
    int pointer = 0;
    double time = -1;  // real
    Vec2 pressed;
    Vec2 last;
    Ref<Node> pressNode;
    Ref<Node> clickNode;
    Ref<Node> dragNode;
    bool isDragging = false;
    bool wasFollowed = false;  // by another one that was still meant for its node
  };

  void Receive(const WindowEvent& event);
  void Down(const WindowEvent& event);
  void Move(Press& press, Vec2 position);
  void Up(Press press, Vec2 position);
  bool IsMeantForAnother(const Press& press) const;
  Press* Find(int pointer);

  std::vector<Press> m_Presses;
  Press m_LastTap;
  float m_DragThreshold = 14;  // pixels that a pointer may slip before a press becomes a drag
};

PointerRouter& GamePointers();

}  // namespace engine
