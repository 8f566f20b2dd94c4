#pragma once

#include <algorithm>
#include <deque>
#include <map>

#include "engine/scene/Template.h"

namespace velmora {

// Copies of templates that are used again and again, by key. It keeps the idle ones below a node,
// which owns them all.
//
//   ObjectCache<int, CoinWidget> coins(holder);
//   coins.Allocate(0, *m_CoinTemplate, 10);
//   CoinWidget& coin = coins.Get(0);
//   coins.Return(0, coin);
template <typename Key, typename T>
class ObjectCache {
 public:
  explicit ObjectCache(engine::Node& parent) : m_Parent(parent) {}
  virtual ~ObjectCache() = default;

  // So many idle ones are there then. The first template of a key stays.
  void Allocate(const Key& key, const engine::Template& original, int count) {
    Shelf& shelf = m_Shelves.try_emplace(key, Shelf{original.GetOriginal(), {}}).first->second;
    while (int(shelf.idle.size()) < count) shelf.idle.push_back(&Create(key, shelf));
  }
  // A new one if none is idle. The key must have been allocated.
  T& Get(const Key& key) {
    T* idle = TryGet(key);
    return idle ? *idle : Create(key, m_Shelves.at(key));
  }
  T* TryGet(const Key& key) {
    const auto shelf = m_Shelves.find(key);
    if (shelf == m_Shelves.end() || shelf->second.idle.empty()) return nullptr;
    T* object = shelf->second.idle.front();
    shelf->second.idle.pop_front();
    return object;
  }
  void Return(const Key& key, T& object) {
    object.GetNode().SetParent(m_Parent);
    object.GetNode().SetActive(false);
    m_Shelves.at(key).idle.push_back(&object);
  }

 protected:
  virtual void OnNewInstance(const Key&, T&) {}

 private:
  struct Shelf {
    const engine::Node& original;
    std::deque<T*> idle;
  };

  T& Create(const Key& key, const Shelf& shelf) {
    engine::Node& node = Instantiate(shelf.original, m_Parent);
    node.SetActive(false);
    T& object = *node.Find<T>();
    OnNewInstance(key, object);
    return object;
  }

  engine::Node& m_Parent;
  std::map<Key, Shelf> m_Shelves;
};

}  // namespace velmora
