/*
 * Picks an entry by weight, and inside a group goes on picking until a plain item is reached. The
 * constructor makes a descriptor for each entry and a nested selector for each group, all joined
 * by one shared tree state. A pick then weighs the descriptors for the context, builds a
 * short-lived selector from them with a seed drawn from m_Random, logs the drawn entry and, for a
 * group, asks its nested selector with the same context. An attempt that yields nothing is
 * repeated with a new seed and, later on, with reset weights.
 */
#pragma once

#include <fmt/format.h>

#include <optional>

#include "engine/data/EnumNames.h"
#include "engine/object/Object.h"
#include "framework/random/DynamicRandomSelector.h"
#include "framework/random/IWeightedSelectorItem.h"
#include "framework/random/SelectorState.h"

namespace velmora {

// Picks from the entries of a WeightedSelectorSetup, which makes it. Equal seeds, setups and
// contexts give equal picks. When nothing can be picked the answer is the default of T.
template <typename T, typename TContext>
class WeightedContextRandomSelector final : public IRandomContextSelector<T, TContext> {
 public:
  using Entries = std::vector<std::shared_ptr<IWeightedSelectorItem<T, TContext>>>;

  WeightedContextRandomSelector(const Entries& entries, bool withoutReplacement, std::int32_t seed,
                                std::shared_ptr<ILogger> logger)
      : m_State(seed, kHistoryLength, std::move(logger)), m_NoReplacement(withoutReplacement) {
    CreateDescriptors(entries);
    SetSeed(seed);
  }
  // The selector of a group. The groups inside it draw their seeds first.
  WeightedContextRandomSelector(const Entries& entries, bool withoutReplacement,
                                SelectorState& parent)
      : m_State(parent), m_NoReplacement(withoutReplacement) {
    CreateDescriptors(entries);
    SetSeed(m_State.SeedRng().Next());
  }
  // Nested states keep the address of m_State, so a selector must be neither copied nor moved.
  WeightedContextRandomSelector(const WeightedContextRandomSelector&) = delete;

  std::shared_ptr<UniqueSelectionBatch> RequestUniqueSelectionBatch() override {
    return m_State.RequestUniqueSelectionBatch();
  }

  T SelectRandomItem(const TContext& context) override {
    // Attempts 0 to 15 try to pick, from 12 on with the weights reset first. Attempt 16 only
    // resets them once more and gives up.
    for (int attempt = 0;; ++attempt) {
      if (attempt >= kAttemptsBeforeReset) {
        Log(LogType::Info, "Resetting weights after {0}", attempt);
        ResetWeights();
      }
      if (attempt >= kAttempts) {
        if (m_State.Logger()) {
          Log(LogType::Error, "SELECTOR ERROR ({0}):Not able to select item after 15 retires",
              Text(m_Items));
        }
        return {};
      }
      // One draw for each attempt, so failed attempts also shift the picks that follow.
      const std::int32_t pickSeed = m_Random.Next();
      auto selector = BuildSelector(pickSeed, context);
      if (m_State.Logger()) {
        Log(LogType::Info, "Build Dynamic Selector {0}", Text(selector.GetAll()));
      }
      if (!selector.HasItems()) continue;
      Descriptor& entry = *selector.SelectRandomItem();
      // A group that came up empty keeps its weight and can be drawn again.
      if (!OnItemSelected(entry, context)) continue;
      // The weight counts the copies left: 3 becomes 2, and at 0 an entry without a condition is
      // out until a reset.
      if (m_NoReplacement) entry.weight -= 1;
      if (m_State.Logger()) {
        Log(LogType::Info, "Selected item with context {0} : {1}", TextOf(context), Text(entry));
      }
      // A group's item was already picked in OnItemSelected; asking the group again would make
      // another pick.
      return entry.subSelector ? entry.pickedItem : entry.item->GetItem();
    }
  }

 private:
  static constexpr std::size_t kHistoryLength = 40;
  static constexpr int kAttemptsBeforeReset = 12;
  static constexpr int kAttempts = 16;

  struct Descriptor {
    int id = 0;
    float weight = 0;
    std::shared_ptr<const IWeightedSelectorItem<T, TContext>> item;
    const ISelectorCondition<TContext>* condition = nullptr;
    std::unique_ptr<WeightedContextRandomSelector> subSelector;  // of a group
    T pickedItem{};
  };

  void SetSeed(std::int32_t seed) {
    m_Random = SubtractiveGenerator(seed);
    // The two dropped draws belong to the replay: without them a seed gives other picks.
    for (int i = 0; i < 2; ++i) m_Random.Next();
  }

  void CreateDescriptors(const Entries& entries) {
    m_Items.reserve(entries.size());
    for (const auto& item : entries) {
      Descriptor& entry = m_Items.emplace_back();
      entry.item = item;
      entry.weight = item->Weight();
      using Conditional = IConditionalWeightedSelectorItem<T, TContext>;
      if (const auto* conditional = dynamic_cast<const Conditional*>(item.get())) {
        entry.condition = conditional->Condition();
      }
      const auto* group = dynamic_cast<const IGroupSelectorItem<T, TContext>*>(item.get());
      if (!group) {
        const T plainItem = item->GetItem();
        if (IsNothing(plainItem)) throw std::runtime_error("an entry of a selector has no item");
        // Equal items share an id across the whole tree, so a batch that holds one shuts out its
        // equals too.
        entry.id = m_State.IdProvider().GetId(plainItem);
        continue;
      }
      const auto* setup = group->GetSetup();
      if (!setup) throw std::runtime_error("a group of a selector has no setup");
      entry.id = m_State.IdProvider().NewId();
      // The nested constructor does the same for the groups inside it, so a setup must not contain
      // itself.
      entry.subSelector = std::make_unique<WeightedContextRandomSelector>(
          setup->Items, setup->WithoutReplacement, m_State);
    }
  }

  float GetWeight(const Descriptor& entry, const TContext& context) const {
    // An open batch outranks the condition, which isn't even asked.
    if (m_State.IsItemExcluded(entry.id)) return 0;
    if (!entry.condition) return entry.weight;
    return entry.condition->GetWeight(context, m_State, entry.id, entry.weight);
  }

  DynamicRandomSelector<Descriptor*> BuildSelector(std::int32_t seed, const TContext& context) {
    std::vector<float> weights(m_Items.size());
    const auto weigh = [&] {
      float sum = 0;
      for (std::size_t i = 0; i < m_Items.size(); ++i) {
        sum += weights[i] = GetWeight(m_Items[i], context);
      }
      return sum;
    };
    // Without replacement this refills the bag: two entries of weight 1 are at 0 after two picks,
    // and the third pick starts again from 1 and 1. If a batch or the conditions still hold
    // everything at 0, this attempt finds nothing.
    if (weigh() == 0) {
      ResetWeights();
      weigh();
    }
    DynamicRandomSelector<Descriptor*> selector(seed, m_Items.size());
    // The pointers stay valid because m_Items doesn't grow after the constructor.
    for (std::size_t i = 0; i < m_Items.size(); ++i) selector.Add(&m_Items[i], weights[i]);
    selector.Build();
    return selector;
  }

  void ResetWeights() {
    // Resets this level only: nested selectors keep what is left of their weights.
    for (Descriptor& entry : m_Items) entry.weight = entry.item->Weight();
  }

  // False: the group had nothing to give.
  bool OnItemSelected(Descriptor& entry, const TContext& context) {
    // Logged before the group picks, so that its id stands ahead of the item's in the record.
    m_State.LogItemSelection(entry.id, entry.subSelector != nullptr);
    if (!entry.subSelector) return true;
    entry.pickedItem = entry.subSelector->SelectRandomItem(context);
    return !IsNothing(entry.pickedItem);
  }

  // Numbers, enums and wins can't say "nothing": their default is a pick.
  static bool IsNothing(const T& item) {
    if constexpr (std::is_constructible_v<T, std::nullptr_t>) {
      return item == nullptr;
    } else if constexpr (requires { item.IsValid(); }) {
      return !item.IsValid();
    } else {
      return false;
    }
  }

  // The arguments are made before the logger is checked here, so callers with costly texts check
  // it themselves first.
  template <typename... Args>
  void Log(LogType type, fmt::format_string<Args...> pattern, Args&&... args) const {
    if (ILogger* logger = m_State.Logger()) {
      logger->Log(fmt::format(pattern, std::forward<Args>(args)...), type);
    }
  }

  template <typename Value>
  static std::string TextOf(const Value& value) {
    if constexpr (requires { value.ToText(); }) {
      return value.ToText();
    } else if constexpr (std::is_enum_v<Value>) {
      return engine::EnumName(value);
    } else if constexpr (fmt::is_formattable<Value>::value) {
      return fmt::format("{}", value);
    } else {
      return engine::ClassName(value);
    }
  }

  static std::string Text(const Descriptor& entry) {
    if (!entry.subSelector)
      return fmt::format("{}:{}", TextOf(entry.item->GetItem()), entry.weight);
    std::string items;
    // This cast can't fail: subSelector is set only for entries that have passed it before.
    const auto& group = dynamic_cast<const IGroupSelectorItem<T, TContext>&>(*entry.item);
    for (const T& item : group.GetItems()) items += (items.empty() ? "" : ",") + TextOf(item);
    return fmt::format("[{}]:{}", items, entry.weight);
  }
  static std::string Text(const Descriptor* entry) { return Text(*entry); }
  template <typename Entry>
  static std::string Text(const std::vector<Entry>& entries) {
    std::string text;
    for (const auto& entry : entries) text += (text.empty() ? "" : ", ") + Text(entry);
    return text;
  }

  // Declared before m_Items and so destroyed after it: the nested states in there point to it.
  SelectorState m_State;
  std::vector<Descriptor> m_Items;
  bool m_NoReplacement;
  SubtractiveGenerator m_Random{0};
};

}  // namespace velmora
