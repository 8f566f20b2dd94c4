#include "engine/data/Json.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace engine {
namespace {

enum class Metal { None = -1, Bronze, Silver, Gold };

struct Range {
  int from = 1;
  int to = 9;
  void DescribeTo(Fields& fields) {
    fields.Add("From", from);
    fields.Add("To", to);
  }
};

struct IPrize {
  virtual ~IPrize() = default;
  virtual std::string Text() const = 0;
};

class CoinPrize final : public Object, public IPrize {
  ENGINE_TYPE(CoinPrize)
 public:
  std::string Text() const override { return fmt::format("{} coins", m_Coins); }

 private:
  int64_t m_Coins = 5;
};
ENGINE_DESCRIBE(CoinPrize) { fields.Add("m_Coins", m_Coins); }

class MedalPrize final : public Object, public IPrize {
  ENGINE_TYPE(MedalPrize)
 public:
  std::string Text() const override { return EnumName(m_Metal) + " medal"; }

 private:
  Metal m_Metal = Metal::Bronze;
};
ENGINE_DESCRIBE(MedalPrize) { fields.Add("m_Metal", m_Metal); }

class Chest : public Object {
  ENGINE_TYPE(Chest)
 public:
  std::string name = "wood";
  std::vector<int> locks = {1, 2};
  std::vector<std::shared_ptr<IPrize>> prizes;
  std::map<Metal, Range> ranges;
  Range size;
  std::shared_ptr<Chest> inner;
  std::optional<float> weight;
  std::array<double, 2> position = {};
  uint8_t level = 3;
  std::string id = "fixed";
};
ENGINE_DESCRIBE(Chest) {
  fields.Add("Name", name);
  fields.Add("Locks", locks);
  fields.Add("Prizes", prizes);
  fields.Add("Ranges", ranges);
  fields.Add("Size", size);
  fields.Add("Inner", inner);
  fields.Add("Weight", weight);
  fields.Add("Position", position);
  fields.Add("Level", level);
  fields.Add("ID", id, FieldFlag::NotInJson);
}

constexpr std::string_view kChest =
    R"({"Name":"iron \"é\"","Locks":[7],"Prizes":[{"$type":"CoinPrize","m_Coins":9000000000},)"
    R"({"$type":"MedalPrize","m_Metal":2}],"Ranges":{"Silver":{"From":2,"To":3}},)"
    R"("Size":{"From":-4,"To":5},"Inner":{"Name":"tiny","Locks":[],"Prizes":[],"Ranges":{},)"
    R"("Size":{"From":1,"To":9},"Inner":null,"Weight":null,"Position":[0.0,0.0],"Level":255},)"
    R"("Weight":0.1,"Position":[1.0,0.30000000000000004],"Level":3})";

TEST(JsonTest, EveryKindOfFieldComesBackAsWritten) {
  const auto chest = Make<Chest>();
  PopulateFromJson(*chest, kChest, "chest.json");
  EXPECT_EQ(ToJson(*chest), kChest);
  ASSERT_EQ(chest->prizes.size(), 2u);
  EXPECT_EQ(chest->prizes[0]->Text(), "9000000000 coins");
  EXPECT_EQ(chest->prizes[1]->Text(), "Gold medal");
}

}  // namespace
}  // namespace engine
