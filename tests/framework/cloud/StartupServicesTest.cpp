#include <gmock/gmock.h>

#include "engine/data/Files.h"
#include "engine/data/Preferences.h"
#include "engine/task/Waits.h"
#include "engine/text/Guid.h"
#include "engine/time/FrameLoop.h"
#include "framework/cloud/FirebaseCloudFunctionsService.h"
#include "framework/cloud/FirebaseInstallationService.h"
#include "framework/cloud/FirebaseProfile.h"
#include "framework/cloud/FirebaseRemoteConfigDebugService.h"
#include "framework/cloud/GooglePlayGamesSingInService.h"
#include "framework/cloud/InitialiseFirebaseRemoteConfigJob.h"
#include "framework/cloud/TimeLimit.h"
#include "framework/core/IdService.h"
#include "framework/core/StartupConfiguration.h"
#include "framework/settings/SettingOverrides.h"
#include "LogCapture.h"
#include "platform/IDevice.h"
#include "platform/IGamesService.h"

namespace velmora {
namespace {

namespace fs = std::filesystem;
using engine::Make;
using engine::Ref;
using engine::Task;
using testing::ElementsAre;
using testing::HasSubstr;

template <typename T>
T Finish(const Task<T>& task) {
  while (!task.IsFinished()) engine::Frames().Step(0.3);
  return task.Result();
}

// A file of the local stand-ins.
class StandInFile {
 public:
  StandInFile(const char* name, std::string_view text)
      : m_File(engine::DataFolder() / "Platform" / name) {
    engine::WriteFile(m_File, text);
  }
  ~StandInFile() { fs::remove(m_File); }

 private:
  fs::path m_File;
};

TEST(FirebaseProfileTest, TheKeyOfAProfileNeverChanges) {
  // Players find their progress by it.
  const std::string& salt = Startup().profileSalt;
  EXPECT_EQ(FirebaseProfile::Of("player-1", nullptr, salt).profileDataId,
            "04d8172212b01cbcd32a9d6116605a44");
  const SignInResult account{.type = SignInServiceType::GooglePlayServices, .userId = "Zoë"};
  const FirebaseProfile profile = FirebaseProfile::Of("player-1", &account, salt);
  EXPECT_EQ(profile.profileDataId, "c286507c5fa98f68ac836814cf39801d");
  EXPECT_EQ(profile.qeltId, "player-1");
}

class NamelessDevice final : public IDevice {
 public:
  std::string Id() override { return ""; }
  std::string AppVersion() const override { return "1"; }
  int BuildNumber() const override { return 1; }
  void CopyToClipboard(std::string_view) override {}
  std::string ReadClipboard() override { return ""; }
  bool OpenUrl(std::string_view) override { return false; }
  void Quit() override {}
};

TEST(IdServiceTest, DevicesWithoutAnIdShareNone) {
  engine::Preferences& preferences = engine::PlayerPreferences();
  const std::string before = preferences.GetText("an_qod_gvMygD");
  const auto device = Device().Replace(std::make_shared<NamelessDevice>());
  std::string ids[2];
  for (std::string& id : ids) {
    preferences.Delete("an_qod_gvMygD");
    id = IdService().QeltId();
    EXPECT_EQ(IdService().QeltId(), id) << "the next run knows it";
  }
  EXPECT_FALSE(ids[0].empty());
  EXPECT_NE(ids[0], ids[1]);
  Device().Replace(device);
  preferences.SetText("an_qod_gvMygD", before);
}

struct RemoteValues {
  std::string group;
  size_t patches;
};

class TestRemoteConfigJob final : public InitialiseFirebaseRemoteConfigJob {
 public:
  using InitialiseFirebaseRemoteConfigJob::InitialiseFirebaseRemoteConfigJob;
  static inline int failures = 0;

 private:
  void OnInitializationFailed(const std::exception&) override { ++failures; }
};

RemoteValues Fetch(std::string_view answer) {
  const StandInFile file("RemoteConfiguration.json", answer);
  const auto context = Make<AppContext>();
  const auto channel = Make<RuntimeDataChannel>();
  const auto services =
      Make<DependencyManager>(ContextInitializers::For<AppContext>(context), nullptr);
  auto cloud = std::make_shared<FirebaseContext>(
      FirebaseContext{Ref<IContext>(context), Ref(*channel), true});
  Finish(Make<TestRemoteConfigJob>(Ref<IDependencyManager>(services), cloud, 1)->Execute());
  const auto* group = channel->TryRead<std::shared_ptr<SettingsGroupData>>();
  const auto* overrides = channel->TryRead<SettingOverrides>();
  return {group ? (*group)->settingsGroup : "-", overrides ? overrides->valuesOverrides.size() : 0};
}

TEST(RemoteConfigTest, NoAnswerStopsTheStart) {
  const LogCapture log;
  TestRemoteConfigJob::failures = 0;
  EXPECT_EQ(Fetch("{}").group, "-");
  EXPECT_EQ(Fetch(R"({"VariantSettingGroup": "B"})").group, "B");
  const std::map<std::string, std::string> patch = {{"SettingIdOverrides", R"([{
      "SettingsType": "SettingObject", "OverrideJSON": "{}",
      "SettingGuid": "6f9619ff-8b86-d011-b42d-00c04fc964ff"}])"}};
  EXPECT_EQ(Fetch(engine::ToJson(patch)).patches, 1u);
  EXPECT_TRUE(log.Lines().empty());

  const RemoteValues broken = Fetch(R"({"VariantSettingGroup": "B", "SettingIdOverrides": "[{"})");
  EXPECT_EQ(broken.group, "B");
  EXPECT_EQ(broken.patches, 0u);
  EXPECT_EQ(Fetch("<html>").group, "-");
  EXPECT_EQ(TestRemoteConfigJob::failures, 1);
  EXPECT_THAT(log.Lines(),
              ElementsAre(HasSubstr("patches of the settings"), HasSubstr("errCode:1 message:")));

  engine::PlayerPreferences().SetText("DBG_SETTINGS_VARIANT", "[Base]");
  EXPECT_EQ(Fetch(R"({"VariantSettingGroup": "B"})").group, "[Base]") << "a tester's choice";
  engine::PlayerPreferences().Delete("DBG_SETTINGS_VARIANT");
}

class TestGamesService final : public IGamesService {
 public:
  Task<GamesSignInStatus> Authenticate() override { return status; }
  Task<std::string> RequestServerSideAccess() override { co_return ""; }
  std::string UserId() const override { return "ada"; }
  std::string DisplayName() const override { return "Ada"; }
  Task<GamesSignInStatus> status;
};

TEST(GamesSignInTest, OnlyAnAccountWithACodeCounts) {
  const auto signIn = [] { return Finish(Make<GooglePlayGamesSingInService>()->SingInAsync()); };
  EXPECT_EQ(signIn().error, "Canceled");
  {
    const StandInFile account("GamesAccount.json", R"({"UserId": "ada", "DisplayName": "Ada"})");
    const SignInResult result = signIn();
    EXPECT_TRUE(result.successful);
    EXPECT_EQ(result.userId, "ada");
    EXPECT_FALSE(result.authToken.empty());
  }
  const auto silent = std::make_shared<TestGamesService>();
  const auto before = GamesService().Replace(silent);
  engine::TaskSource<GamesSignInStatus> answer;
  silent->status = answer.GetTask();
  EXPECT_EQ(signIn().error, "No answer came in time");
  answer.SetResult(GamesSignInStatus::Success);
  EXPECT_EQ(signIn().error, "No server auth code");
  GamesService().Replace(before);
}

TEST(TimeLimitTest, AStartWaitsForAllServicesTogether) {
  const double begin = engine::GameClock().Now();
  {
    const CommonTimeLimit limit(kAnswerSeconds);
    const engine::TaskSource<> silent;
    for (int i = 0; i < 4; ++i) {
      EXPECT_THROW(Finish(Within(kAnswerSeconds, silent.GetTask())), TimeLimitError);
    }
    EXPECT_NO_THROW(Finish(Within(kAnswerSeconds, engine::Delay(0.5))));
  }
  EXPECT_LT(engine::GameClock().Now() - begin, kAnswerSeconds + 1);
}

struct Tester {
  bool isTester = false;
  void DescribeTo(engine::Fields& fields) { fields.Add("isTester", isTester); }
};

class TestFunctions final : public ICloudFunctions {
 public:
  Task<engine::Variant> Call(std::string, engine::Variant::Map) override {
    co_return engine::Variant::Map{
        {"status", 0}, {"errorMessage", nullptr}, {"data", R"({"isTester": true})"}};
  }
};

TEST(CloudFunctionsTest, RepliesAreReadAsTheirType) {
  const auto functions = Make<FirebaseCloudFunctionsService>();
  const auto isTester = [&] {
    return Finish(functions->GetData<Tester>("validateTester", {{"UserId", "x"}})).data.isTester;
  };
  EXPECT_FALSE(isTester());
  const StandInFile replies("CloudFunctions.json", R"({"validateTester": {"isTester": true}})");
  EXPECT_TRUE(isTester());
  EXPECT_THROW(Finish(functions->GetData<Tester>("noSuchFunction", {})), std::runtime_error);

  const auto standIn = CloudFunctions().Replace(std::make_shared<TestFunctions>());
  EXPECT_TRUE(isTester()) << "without an error there is no message";
  CloudFunctions().Replace(standIn);
}

TEST(FirebaseInstallationServiceTest, TheIdStaysAndTheTokenIsRenewedOnlyOnRequest) {
  const auto service = Make<FirebaseInstallationService>();
  const std::string id = Finish(service->GetInstallationId());
  const std::string token = Finish(service->GetCachedInstallationToken());
  EXPECT_EQ(id.size(), 36u);
  EXPECT_EQ(Finish(service->GetCachedInstallationToken()), token);
  const std::string renewed = Finish(service->GenerateNewInstallationToken());
  EXPECT_NE(renewed, token);
  EXPECT_EQ(Finish(service->GetCachedInstallationToken()), renewed);
  EXPECT_EQ(Finish(service->GetInstallationId()), id);
}

}  // namespace
}  // namespace velmora
