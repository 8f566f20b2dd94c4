#include "engine/object/Object.h"

#include <gtest/gtest.h>

#include "engine/object/Ref.h"

namespace engine {
namespace {

struct ISpeaks {
  virtual ~ISpeaks() = default;
  virtual int Speak() const = 0;
};

class Parrot final : public Object, public ISpeaks {
 public:
  int Speak() const override { return 7; }
};

template <typename T>
struct Cage {};

TEST(ObjectTest, RefEndsWithItsObjectAndNamesItsClass) {
  auto parrot = Make<Parrot>();
  Ref<ISpeaks> speaker = parrot;
  EXPECT_EQ(speaker->Speak(), 7);

  parrot->Destroy();  // still held by us, yet gone for everybody else
  EXPECT_FALSE(speaker);
  EXPECT_EQ(speaker.Get(), nullptr);
  EXPECT_THROW(speaker->Speak(), DestroyedError);
  EXPECT_FALSE(Ref<Parrot>(parrot));

  Ref<Parrot> released = Make<Parrot>();
  EXPECT_FALSE(released);
}

TEST(ObjectTest, ClassNamesAreShortAndLivingObjectsAreCounted) {
  EXPECT_EQ(ClassName<Parrot>(), "Parrot");
  EXPECT_EQ(ClassName<Cage<Parrot>>(), "Cage<Parrot>");
  auto parrot = Make<Parrot>();
  EXPECT_EQ(LivingObjects()["Parrot"], 1);
  parrot.reset();
  EXPECT_EQ(LivingObjects().count("Parrot"), 0u);
}

}  // namespace
}  // namespace engine
