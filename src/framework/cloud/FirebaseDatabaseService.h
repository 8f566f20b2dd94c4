#pragma once

#include <map>
#include <optional>

#include "framework/cloud/FirebaseProfileData.h"
#include "framework/services/Lifecycle.h"
#include "platform/IAuthentication.h"

namespace velmora {

// The player's profile in the cloud's database. Sign in first: until then, and after Clear, nothing
// is read or written.
//
// Reading and writing never fail: what goes wrong is logged, a read gives nothing, and what could
// not be written goes with the next update.
class FirebaseDatabaseService final : public engine::Object, public IInitialize {
 public:
  // Whether the player was taken; fail when the service can't be reached.
  engine::Task<bool> SignInAnonymouslyAsync();
  engine::Task<bool> SignInWithCredentialAsync(AuthCredential credential);

  void Initialize() override {}
  void DeInitialize() override;

  // Of a node that doesn't exist all is 0.
  engine::Task<std::optional<FirebaseProfileMetadata>> LoadProfileMetaDataAsync(
      FirebaseProfile profile);
  engine::Task<std::optional<FirebaseProfileData>> LoadProfileAsync(FirebaseProfile profile);

  // The modules wait until one is forced out or two minutes have passed since the last update, and
  // then go together, also if nothing else changes any more. False when another device has written
  // the profile since this one last looked: nothing is sent then, as the two would mix.
  engine::Task<bool> WriteDataToProfileAsync(bool force, FirebaseProfile profile, int64_t counter,
                                             StoredModules modules);
  // Of the profile in the cloud, as this run last saw or wrote it.
  int64_t CloudCounter() const { return m_CloudCounter; }
  // Goes with every update from now on.
  void SetMetaFlag(std::string key, engine::Variant value);

  // Replaces the profile by a mark that it was wiped. Fails when it may still be there.
  engine::Task<> Clear(std::string profileDataId);

 private:
  void SignedIn();
  bool IsTimeToSaveToServer() const;
  engine::Task<bool> WriteAll(FirebaseProfile profile);
  engine::Task<bool> Update(FirebaseProfile profile);

  bool m_Initialized = false;
  std::optional<double> m_LastWriteTime;  // real time, which nobody can set back
  engine::Variant m_ExternalMetaFlags = engine::Variant::Map();
  std::map<std::string, std::string> m_WriteCache;  // records by module
  int64_t m_Counter = 0;                            // of the last save in it
  bool m_IsForced = false;
  engine::Task<bool> m_Writing;
  int64_t m_CloudCounter = 0;
  int64_t m_SentCounter = 0;  // which may have arrived
};

}  // namespace velmora
