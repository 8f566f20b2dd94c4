/*
 * Takes the services of a scope from registration to teardown. Initialize walks them once, and in
 * that walk sorts them into lists by the interfaces they implement; Start, Activate, DeActivate
 * and DeInitialize then work from those lists. The lists hold bare pointers, while m_Dependencies
 * and the locator own the objects. Start needs a completed Initialize, and DeInitialize refuses to
 * run during one.
 */
#include "framework/services/DependencyManager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/log/LogFailure.h"
#include "engine/task/Waits.h"
#include "framework/app/VeylEventsHandler.h"

namespace velmora {

using engine::Object;
using engine::Task;

namespace {

template <typename T>
void AddIf(Object& dependency, std::vector<T*>& list) {
  if (auto* service = dynamic_cast<T*>(&dependency)) list.push_back(service);
}

// Others behind it still have to end, such as the one that saves the player's data.
template <typename Call>
void Guard(const auto& service, Call end) {
  engine::LogFailure(end, "{} can't be ended", engine::ClassName(service));
}

}  // namespace

DependencyManager::DependencyManager(ContextInitializers context, engine::Ref<ILocator> parent)
    : DependencyLocator(std::move(parent)), m_Context(std::move(context)) {}

void DependencyManager::Register(std::shared_ptr<Object> dependency, std::string name) {
  // Throws on null before anything is added to m_Dependencies, so the walk in InitializeAll can
  // dereference every entry. The pointer is copied here and moved only afterwards.
  RegisterObject(dependency, std::move(name));
  m_Dependencies.push_back(std::move(dependency));
}

void DependencyManager::Register(std::vector<std::shared_ptr<Object>> dependencies) {
  for (auto& dependency : dependencies) Register(std::move(dependency));
}

Task<> DependencyManager::Initialize() {
  // The task is kept so that DeInitialize can tell whether it is still running.
  m_Initialization = InitializeAll();
  return m_Initialization;
}

Task<> DependencyManager::InitializeAll() {
  std::vector<Task<>> pending;
  const size_t count = m_Dependencies.size();
  for (size_t i = 0; i < count; ++i) {
    Object& dependency = *m_Dependencies[i];
    InitializeDependency(dependency, pending);
    ProcessActionsHandling(dependency);
    // The loop ends at the old count, so a late arrival would be findable but not initialised. If
    // the third of five services registers another, the size is 6 instead of 5 and the error names
    // that third one.
    if (m_Dependencies.size() != count) {
      throw std::logic_error(
          engine::ClassName(dependency) +
          " registered a service while the services are initialised: register it "
          "through the locator, or before");
    }
  }
  co_await engine::WhenAll(std::move(pending));
  // Reached only when every awaited initialiser has succeeded; after a failure Start keeps
  // throwing.
  m_Initialized = true;
}

// Unlike the free InitializeAll, this doesn't stop at the first match: a service with several
// initialisers gets each of them, the synchronous ones first. The asynchronous ones are only
// started here and join `pending`.
void DependencyManager::InitializeDependency(Object& dependency, std::vector<Task<>>& pending) {
  bool isInitializable = false;
  if (auto* plain = dynamic_cast<IInitialize*>(&dependency)) {
    plain->Initialize();
    isInitializable = true;
  }
  if (m_Context.TryInit(dependency)) isInitializable = true;
  if (auto* async = dynamic_cast<IInitializeAsync*>(&dependency)) {
    pending.push_back(async->InitializeAsync());
    isInitializable = true;
  }
  if (m_Context.CanInitAsync(dependency)) {
    pending.push_back(m_Context.InitAsync(dependency));
    isInitializable = true;
  }
  // A service that has DeInitialize but was not initialised by any of these ways isn't
  // de-initialised either.
  if (!isInitializable) return;
  auto* service = dynamic_cast<IDeInitialize*>(&dependency);
  // An object registered twice is initialised twice but listed once, so its DeInitialize runs
  // once.
  if (std::find(m_DeInitializable.begin(), m_DeInitializable.end(), service) ==
      m_DeInitializable.end()) {
    m_DeInitializable.push_back(service);
  }
}

void DependencyManager::ProcessActionsHandling(Object& dependency) {
  AddIf(dependency, m_Updateable);
  AddIf(dependency, m_Starteable);
  AddIf(dependency, m_StarteableAsync);
  AddIf(dependency, m_ApplicationState);
  AddIf(dependency, m_Activate);
}

Task<> DependencyManager::Start(engine::Ref<IVeylEvents> eventsHandler) {
  m_VeylEventsHandler = std::move(eventsHandler);
  if (!m_Initialized) {
    throw std::logic_error("Start is called too early!!! Wait for init to finish!!!");
  }
  // Every OnStart has returned before the first OnStartAsync begins. Those then run together, and
  // frame updates and pause or focus events are hooked up only when all have ended, so OnUpdate
  // doesn't meet a half-started service.
  for (IStarteable* service : m_Starteable) service->OnStart();
  std::vector<Task<>> starting;
  for (IStarteableAsync* service : m_StarteableAsync) starting.push_back(service->OnStartAsync());
  co_await engine::WhenAll(std::move(starting));
  for (IUpdateable* service : m_Updateable) m_VeylEventsHandler->AddUpdateable(service);
  for (IApplicationState* service : m_ApplicationState) {
    m_VeylEventsHandler->AddStateListener(service);
  }
}

Task<> DependencyManager::Activate(engine::Ref<ITypeLocator> dataDelivery) {
  // A copy, because DeInitialize clears m_Activate and could do so while this loop is suspended.
  // The services are activated one after the other, each awaited before the next.
  const auto services = m_Activate;
  for (IActivate* service : services) co_await service->Activate(dataDelivery);
}

void DependencyManager::DeActivate() {
  for (IActivate* service : m_Activate) Guard(*service, [&] { service->DeActivate(); });
}

void DependencyManager::DeInitialize() {
  if (!m_Initialization.IsFinished()) {
    throw std::logic_error("Was not fully Initialized!!! Wait for init to finish!!!");
  }
  m_Initialized = false;
  for (IDeInitialize* service : m_DeInitializable) {
    Guard(*service, [&] { service->DeInitialize(); });
  }
  // Empty when Start was never called; then there is nothing to unhook.
  if (m_VeylEventsHandler) {
    for (IUpdateable* service : m_Updateable) m_VeylEventsHandler->RemoveUpdateable(service);
    for (IApplicationState* service : m_ApplicationState) {
      m_VeylEventsHandler->RemoveStateListener(service);
    }
  }
  // The bare pointers go before the objects they point to.
  m_DeInitializable.clear();
  m_Starteable.clear();
  m_StarteableAsync.clear();
  m_Updateable.clear();
  m_ApplicationState.clear();
  m_Activate.clear();
  ClearLocator();
  // The locator held a second share of each object, so those registered here outlive ClearLocator
  // and are released at this point at the earliest, when lookups already find nothing.
  m_Dependencies.clear();
}

}  // namespace velmora
