/*
 * Takes the place of the global asset pack store for as long as it lives and records what is asked
 * of it. Download keeps the caller's listener under the pack's name, and Report hands a state to
 * that listener.
 */
#pragma once

#include <map>
#include <set>
#include <vector>

#include "platform/IAssetPacks.h"

namespace velmora {

// A store whose reports a test sends itself.
class FakeAssetPacks final : public IAssetPacks {
 public:
  // The deleter does nothing because the test owns this object, not the shared pointer.
  FakeAssetPacks()
      : m_Before(AssetPacks().Replace(std::shared_ptr<IAssetPacks>(this, [](auto*) {}))) {}
  ~FakeAssetPacks() override { AssetPacks().Replace(m_Before); }

  // Throws if the named pack was never asked for, so Download has to come first.
  void Report(AssetPackState state) { m_Listeners.at(state.name)(state); }

  std::string GetPath(const std::string& name) const override {
    // An empty path means that the pack is not installed.
    return installed.contains(name) ? "/packs/" + name : "";
  }
  void Download(const std::string& name,
                std::function<void(const AssetPackState&)> onState) override {
    downloads.push_back(name);
    m_Listeners[name] = std::move(onState);
  }
  void AskForMobileData(std::function<void(bool)> onAnswer) override {
    questions.push_back(std::move(onAnswer));
  }

  std::set<std::string> installed;
  std::vector<std::string> downloads;
  std::vector<std::function<void(bool)>> questions;

 private:
  std::map<std::string, std::function<void(const AssetPackState&)>> m_Listeners;
  std::shared_ptr<IAssetPacks> m_Before;
};

}  // namespace velmora
