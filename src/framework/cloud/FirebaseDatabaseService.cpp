/*
 * Gathers module records in m_WriteCache and sends them to the player's node as one update, after
 * a look at the node's counter to see whether another device has written it. Sign-in sets
 * m_Initialized, DeInitialize and Clear take it away, and loads, new writes and the waiting loop
 * all stop without it. WriteDataToProfileAsync fills the cache and starts WriteAll unless one is
 * running, and WriteAll calls Update until the cache is empty. Loads and successful updates both
 * set m_CloudCounter, against which the next update is checked.
 */
#include "framework/cloud/FirebaseDatabaseService.h"

#include "engine/log/Log.h"
#include "framework/cloud/TimeLimit.h"
#include "platform/IRealtimeDatabase.h"

namespace velmora {

using engine::Task;
using engine::Variant;

namespace {

constexpr double kSecondsBetweenWrites = 120;
constexpr double kClearSeconds = 15;

// Small children in place of the whole node.
Task<FirebaseProfileMetadata> ReadMetadata(std::string profileDataId) {
  // All three reads are requested before the first is awaited, so that none waits for another's
  // answer.
  const Task<Variant> version = RealtimeDatabase()->Read(profileDataId + "/v");
  const Task<Variant> counter = RealtimeDatabase()->Read(profileDataId + "/c");
  const Task<Variant> writer = RealtimeDatabase()->Read(profileDataId + "/qod");
  // Put together under the same keys as in the whole node, so that one Read serves both.
  Variant node;
  node["v"] = co_await version;
  node["c"] = co_await counter;
  node["qod"] = co_await writer;
  co_return FirebaseProfileMetadata::Read(node);
}

}  // namespace

Task<bool> FirebaseDatabaseService::SignInAnonymouslyAsync() {
  // Closed until the answer is there: if the sign-in fails or throws, loads give nothing and new
  // modules are not taken in.
  m_Initialized = false;
  const auto user = co_await Within(kAnswerSeconds, Authentication()->SignInAnonymously());
  if (user) SignedIn();
  engine::LogInfo("FirebaseDatabase: {}",
                  user ? "Signed in Anonymously" : "Sign in Anonymously unsuccessful");
  co_return user.has_value();
}

Task<bool> FirebaseDatabaseService::SignInWithCredentialAsync(AuthCredential credential) {
  m_Initialized = false;
  // Behind it lies a profile: it is worth the wait, however long the start has waited before.
  const auto user =
      co_await WithinOwn(kAnswerSeconds, Authentication()->SignInWithCredential(credential));
  // An anonymous user does not count as an answer to a credential: no profile of an account would
  // lie behind it.
  const bool isKnown = user && !user->isAnonymous;
  if (isKnown) SignedIn();
  engine::LogInfo("FirebaseDatabase: Sign in with credential {} {}", credential.provider,
                  isKnown ? "successful" : "unsuccessful");
  co_return isKnown;
}

void FirebaseDatabaseService::SignedIn() {
  // Before m_Initialized is set, so that nothing queued earlier goes out under the new sign-in.
  RealtimeDatabase()->PurgeOutstandingWrites();
  m_Initialized = true;
}

void FirebaseDatabaseService::DeInitialize() {
  Authentication()->SignOut();
  m_Initialized = false;
}

Task<std::optional<FirebaseProfileMetadata>> FirebaseDatabaseService::LoadProfileMetaDataAsync(
    FirebaseProfile profile) {
  // Empty means not signed in or not readable; a node that doesn't exist gives metadata instead.
  if (!m_Initialized) co_return std::nullopt;
  try {
    const FirebaseProfileMetadata metadata =
        co_await WithinOwn(kAnswerSeconds, ReadMetadata(profile.profileDataId));
    m_CloudCounter = metadata.counter;
    co_return metadata;
  } catch (const std::exception& error) {
    engine::LogError("FirebaseDatabase: ServerDataCounter Load exception: {}", error.what());
  }
  co_return std::nullopt;
}

Task<std::optional<FirebaseProfileData>> FirebaseDatabaseService::LoadProfileAsync(
    FirebaseProfile profile) {
  if (!m_Initialized) co_return std::nullopt;
  try {
    const Variant node =
        co_await WithinOwn(kAnswerSeconds, RealtimeDatabase()->Read(profile.profileDataId));
    // Taken before the content is looked at, so the counter is known even if the node is missing
    // or its modules can't be decoded.
    m_CloudCounter = FirebaseProfileMetadata::Read(node).counter;
    if (!node.IsNull()) co_return FirebaseProfileData::Read(node);
    engine::LogInfo("FirebaseDatabase: ServerData Load not existing");
  } catch (const std::exception& error) {
    engine::LogError("FirebaseDatabase: ServerData Load exception: {}", error.what());
  }
  co_return std::nullopt;
}

bool FirebaseDatabaseService::IsTimeToSaveToServer() const {
  // The first update of a run needs no wait. After one at second 1000, the next unforced one may
  // go at 1120.
  return m_IsForced || !m_LastWriteTime ||
         engine::GameClock().RealNow() - *m_LastWriteTime >= kSecondsBetweenWrites;
}

void FirebaseDatabaseService::SetMetaFlag(std::string key, Variant value) {
  m_ExternalMetaFlags[key] = std::move(value);
}

Task<bool> FirebaseDatabaseService::WriteDataToProfileAsync(bool force, FirebaseProfile profile,
                                                            int64_t counter,
                                                            StoredModules modules) {
  if (!m_Initialized || modules.empty()) co_return true;
  // A later record of a module replaces the one that waits, so only the latest is sent.
  for (StoredModule& module : modules) m_WriteCache[module.id] = std::move(module.record);
  m_Counter = counter;
  // Added to what is set already: an unforced save must not take back the force of one that still
  // waits.
  m_IsForced |= force;
  // Who writes already goes on until nothing waits.
  if (!m_Writing.IsFinished()) co_return true;
  const Task<bool> writing = WriteAll(profile);
  m_Writing = writing;
  co_return co_await writing;
}

Task<bool> FirebaseDatabaseService::WriteAll(FirebaseProfile profile) {
  // Update leaves the modules in the cache when it could not send them, so the loop is also what
  // tries again.
  while (!m_WriteCache.empty()) {
    // Losing the sign-in ends the wait too, otherwise the loop would sit here with nothing it may
    // send.
    co_await engine::Until([this] { return !m_Initialized || IsTimeToSaveToServer(); });
    if (!m_Initialized) break;
    if (!co_await Update(profile)) co_return false;
  }
  co_return true;
}

// False when the profile is another device's by now.
Task<bool> FirebaseDatabaseService::Update(FirebaseProfile profile) {
  // Reset before the first wait, so that a force which arrives during this update holds for the
  // next. The time is that of the attempt: after a failure, too, an unforced one waits the full
  // 120 seconds.
  m_IsForced = false;
  m_LastWriteTime = engine::GameClock().RealNow();
  // Copied first, because LoadProfileMetaDataAsync overwrites m_CloudCounter with what it finds.
  const int64_t lastSeen = m_CloudCounter;
  const auto metadata = co_await LoadProfileMetaDataAsync(profile);
  if (!metadata || !m_Initialized) co_return true;  // a wipe may have come in between
  // An update can arrive though its answer is lost.
  const bool isOwnUpdate = metadata->writer == profile.qeltId && metadata->counter <= m_SentCounter;
  // Say 7 was last seen and update 8 was sent, but its answer got lost. The node then has 8 from
  // this install id, and 8 <= m_SentCounter lets the update go on. An 8 from another install id
  // ends it.
  if (metadata->counter != lastSeen && !isOwnUpdate) co_return false;
  // Copied after the wait, so modules that came during the metadata load go along. The copy stays
  // fixed while m_WriteCache may change during the send.
  const auto sent = m_WriteCache;
  const int64_t counter = m_Counter;
  engine::LogInfo("FirebaseDatabase: ServerData Write partial data, parts: {}", sent.size());
  Variant::Map update = MakeProfileUpdate(profile, counter, sent);
  const auto& flags = *m_ExternalMetaFlags.If<Variant::Map>();
  update.insert(update.end(), flags.begin(), flags.end());
  // An update that has not gone out yet gives way to this one, which has its modules too.
  RealtimeDatabase()->PurgeOutstandingWrites();
  // Noted before the send, since the update may arrive even if the call below throws.
  m_SentCounter = counter;
  try {
    co_await Within(kAnswerSeconds, RealtimeDatabase()->Update(profile.profileDataId, update));
  } catch (const std::exception& error) {
    engine::LogError("FirebaseDatabase: ServerData Write exception: {}", error.what());
    // True keeps WriteAll going, and the cache still has everything for the next turn.
    co_return true;
  }
  m_CloudCounter = counter;
  // What has come or changed meanwhile still waits.
  std::erase_if(m_WriteCache, [&](const auto& waiting) {
    // If "A" was sent for a module and "B" has come meanwhile, the entry stays and goes with the
    // next update; if it is still "A", it is removed.
    const auto found = sent.find(waiting.first);
    return found != sent.end() && found->second == waiting.second;
  });
  co_return true;
}

Task<> FirebaseDatabaseService::Clear(std::string profileDataId) {
  // Whatever comes of it, nothing may write the profile again.
  m_Initialized = false;
  // An update still in the queue could otherwise follow the replacement and bring modules back.
  RealtimeDatabase()->PurgeOutstandingWrites();
  // Exceptions pass to the caller on purpose: the storage's Clear deletes the device's files only
  // after this has succeeded.
  co_await Within(kClearSeconds,
                  RealtimeDatabase()->Replace(profileDataId, MakeClearedProfile(profileDataId)));
  engine::LogInfo("FirebaseDatabase: data deleted");
}

}  // namespace velmora
