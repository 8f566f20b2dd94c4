#pragma once

namespace velmora {

class IBecomePayingUserListener {
 public:
  virtual ~IBecomePayingUserListener() = default;
  // The player pays, or has just begun to. May be told more than once.
  virtual void OnBecamePayer() = 0;
};

}  // namespace velmora
