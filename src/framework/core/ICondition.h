#pragma once

namespace velmora {

// A yes-or-no question that the game asks at a moment of its choosing.
class ICondition {
 public:
  virtual ~ICondition() = default;
  virtual bool IsTrue() const = 0;
};

// A question about something that the caller hands in.
template <typename TContext>
class IContextCondition {
 public:
  virtual ~IContextCondition() = default;
  virtual bool IsTrue(const TContext& context) const = 0;
};

// Has to refresh what it measures just before it is asked.
class IPrepearable {
 public:
  virtual ~IPrepearable() = default;
  virtual void Prepare() = 0;
};

}  // namespace velmora
