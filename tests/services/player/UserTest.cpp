#include "services/player/User.h"

#include <gtest/gtest.h>

#include "engine/time/FrameLoop.h"
#include "LogCapture.h"
#include "services/player/CommonUserData.h"

namespace velmora {
namespace {

using engine::Make;

class TestModules final : public DataManager {
 private:
  void OnInitialize() override { AddLoader("CommonData", Make<CommonUserDataLoader>()); }
};

class TestStorage final : public engine::Object, public IUserDataStorage {
 public:
  engine::Task<> Load(engine::Ref<IUserDataSave> userData) override {
    userData->Load({});
    return {};
  }
  void Save(IUserDataSave& userData, bool force) override {
    calls += force ? "F" : "s";
    if (isFull) throw std::runtime_error("disk full");
  }
  std::string TakeLastCopy(const std::string&) override { return ""; }
  engine::Task<> Clear() override { return {}; }

  std::string calls;
  bool isFull = false;
};

TEST(UserTest, SavesChangesOnceAFrameAndTriesAgainLater) {
  auto modules = Make<TestModules>();
  auto storage = Make<TestStorage>();
  auto user = Make<User>(modules, engine::Ref<IUserDataStorage>(storage));
  user->Load().Result();
  const auto common = modules->Get<CommonUserData>();
  EXPECT_EQ(common->Level, 1);

  user->OnUpdate();
  common->SetLevelData(2, 50);
  common->MarkAsDirty();
  user->OnUpdate();
  user->OnUpdate();
  EXPECT_EQ(storage->calls, "s");

  const LogCapture log;
  storage->isFull = true;
  user->ForceSave();
  user->OnUpdate();
  EXPECT_EQ(storage->calls, "sF");
  storage->isFull = false;
  engine::Frames().Run(5.1);
  user->OnUpdate();
  user->OnUpdate();
  EXPECT_EQ(storage->calls, "sFs");
  EXPECT_EQ(log.Lines().size(), 1u);

  // What changed in the last frame; but after a wipe nothing may come back.
  common->MarkAsDirty();
  user->DeInitialize();
  EXPECT_EQ(storage->calls, "sFss");
  user->ClearAllData().Result();
  common->MarkAsDirty();
  user->OnUpdate();
  user->DeInitialize();
  EXPECT_EQ(storage->calls, "sFss");
}

}  // namespace
}  // namespace velmora
