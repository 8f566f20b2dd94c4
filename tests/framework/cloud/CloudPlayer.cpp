#include "framework/cloud/CloudPlayer.h"

#include "engine/task/Waits.h"
#include "engine/text/Encoding.h"
#include "framework/cloud/CoreInitializeFirebaseDatabaseJob.h"
#include "framework/core/IdService.h"
#include "framework/core/StartupConfiguration.h"

namespace velmora {

using engine::Make;
using engine::Ref;
using engine::Task;
using engine::Variant;
using Call = LocalDatabase::Call;

namespace {

std::string Record(int amount) { return fmt::format("1@{{\"Amount\":{}}}@0", amount); }

}  // namespace

ENGINE_DESCRIBE(Purse) { fields.Add("Amount", amount); }
ENGINE_DESCRIBE(Origin) { fields.Add("Amount", amount); }

void TwoModules::OnInitialize() {
  AddLoader("Coins", Make<VersionedLoader<Purse>>());
  AddLoader("Origin", Make<VersionedLoader<Origin>>());
}

Task<std::optional<AuthUser>> TestAuthentication::SignInAnonymously() {
  if (isBroken) throw std::runtime_error("no connection");
  co_return AuthUser();
}

Task<std::optional<AuthUser>> TestAuthentication::SignInWithCredential(AuthCredential) {
  if (isBroken) throw std::runtime_error("no connection");
  if (isSlow) co_await engine::Delay(12);
  co_return AuthUser{.displayName = "Ada", .isAnonymous = false};
}

// The device's id belongs to the whole test program: asked for before the folder changes.
CloudPlayer::CloudPlayer()
    : m_NodeKey(
          FirebaseProfile::Of(IdService().QeltId(), nullptr, Startup().profileSalt).profileDataId) {
  m_OldDatabase = RealtimeDatabase().Replace(m_Database);
  m_OldAuthentication = Authentication().Replace(m_Authentication);
  engine::SetDataFolder(m_Folder / "device");
}

CloudPlayer::~CloudPlayer() {
  m_Services = nullptr;
  m_Never.SetError(std::make_exception_ptr(engine::Cancelled()));
  engine::EndAllWaits();
  engine::SetDataFolder(m_OldDataFolder);
  Authentication().Replace(m_OldAuthentication);
  RealtimeDatabase().Replace(m_OldDatabase);
}

int CloudPlayer::Start(Fault fault) {
  engine::EndAllWaits();  // the run before
  m_Authentication->isBroken = fault == Fault::SignIn;
  m_Authentication->isSlow = fault == Fault::Slow;
  m_Database->onCall = [this, fault](Call call, const std::string& path) -> Task<> {
    const bool isCounter = path.find('/') != std::string::npos;
    if (call == Call::Update && fault == Fault::Writing) throw std::runtime_error("full");
    if (call != Call::Read) return {};
    if (fault == Fault::Slow) return engine::Delay(7);
    if (!isCounter && fault == Fault::Node) return m_Never.GetTask();
    if (isCounter && (fault == Fault::Counter || fault == Fault::CounterAtFirst)) {
      return m_Never.GetTask();
    }
    return {};
  };
  m_Context = Make<AppContext>();
  m_Channel = Make<RuntimeDataChannel>();
  m_Services = Make<DependencyManager>(ContextInitializers::For<AppContext>(m_Context), nullptr);
  m_Context->SetServiceLocator(m_Services);
  m_Services->Register(Make<IdService>());
  if (!m_Account.empty()) {
    m_Channel->Write(
        SignInResult{.type = SignInServiceType::GooglePlayServices, .userId = m_Account});
  }
  auto cloud = std::make_shared<FirebaseContext>(
      FirebaseContext{Ref<IContext>(m_Context), Ref(*m_Channel), true});
  Finish(Make<CoreInitializeFirebaseDatabaseJob>(Ref<IDependencyManager>(m_Services), cloud, 1)
             ->Execute());
  m_Profile = Make<TwoModules>();
  Finish(Storage().Load(Ref<IUserDataSave>(m_Profile)));
  if (fault == Fault::CounterAtFirst) m_Database->onCall = nullptr;
  return m_Profile->Get<Purse>()->amount;
}

void CloudPlayer::WinACoin(bool force) {
  ++m_Profile->Get<Purse>()->amount;
  m_Profile->Get<Purse>()->MarkAsDirty();
  Storage().Save(*m_Profile, force);
}

void CloudPlayer::PutOnDevice(int counter, int coins) {
  engine::WriteFile(File("dm_Coins.dat"), Record(coins));
  engine::WriteFile(File("dm_Origin.dat"), Record(coins));
  engine::WriteFile(File("firebaseDataCounter_gvMygD.dat"), std::to_string(counter));
}

void CloudPlayer::PutInCloud(int version, int counter, int coins) {
  Variant node = MakeProfileUpdate({.profileDataId = m_NodeKey}, counter,
                                   {{"Coins", Record(coins)}, {"Origin", Record(coins)}});
  if (version == 2) {
    const std::string text = fmt::format("Coins#{0}\nOrigin#{0}\n", Record(coins));
    node = Variant::Map{{"c", counter}, {"d", engine::ToBase64(text)}};
  }
  node["v"] = version;
  Finish(m_Database->Replace(m_NodeKey, node));
}

}  // namespace velmora
