#pragma once

namespace velmora {

// A part of something that is used again and again, such as a symbol of the reels: becomes as it
// was before its first use.
class IResettable {
 public:
  virtual ~IResettable() = default;
  virtual void ResetComponent() = 0;
};

}  // namespace velmora
