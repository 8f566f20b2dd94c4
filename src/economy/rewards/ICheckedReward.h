#pragma once

namespace velmora {

// An ISerializedReward that wrong settings can spoil.
class ICheckedReward {
 public:
  virtual ~ICheckedReward() = default;
  // Whether it can be given.
  virtual bool IsSound() const = 0;
};

}  // namespace velmora
