#include "engine/data/Json.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/data/Copy.h"
#include "engine/data/Variant.h"
#include "engine/math/Math.h"
#include "LogCapture.h"

namespace engine {
namespace {

using testing::ElementsAre;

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
  Color color;
  Variant extra;
  int timesRead = 0;

 private:
  void OnRead() {
    if (name.empty()) throw std::runtime_error("a chest needs a name");
    ++timesRead;
  }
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
  fields.Add("Color", color, FieldFlag::NotInJson);
  fields.Add("Extra", extra);
}

TEST(JsonTest, EveryKindOfFieldComesBackAsWritten) {
  const std::string text =
      R"({"Name":"iron \"é\"\n","Locks":[7],"Prizes":[{"$type":"CoinPrize","m_Coins":9000000000},)"
      R"({"$type":"MedalPrize","m_Metal":2}],"Ranges":{"Silver":{"From":2,"To":3}},)"
      R"("Size":{"From":-4,"To":5},"Inner":{"Name":"tiny","Locks":[],"Prizes":[],"Ranges":{},)"
      R"("Size":{"From":1,"To":9},"Inner":null,"Weight":null,"Position":[0.0,0.0],"Level":255,)"
      R"("Extra":null},"Weight":0.1,"Position":[6.620272457252632e+242,"Infinity"],"Level":3,)"
      R"("Extra":{"b":[1,1.0,true,null],"a":"x"}})";
  const auto chest = Make<Chest>();
  PopulateFromJson(*chest, text, "chest.json");
  EXPECT_EQ(ToJson(*chest), text);
  ASSERT_EQ(chest->prizes.size(), 2u);
  EXPECT_EQ(chest->prizes[0]->Text(), "9000000000 coins");
  EXPECT_EQ(chest->prizes[1]->Text(), "Gold medal");
  EXPECT_EQ(ToJson(*CopyOf(*chest)), text);
}

TEST(JsonTest, PopulatingFollowsTheRulesForEachKind) {
  const auto chest = Make<Chest>();
  chest->inner = Make<Chest>();
  chest->inner->level = 8;
  chest->ranges = {{Metal::Gold, {4, 4}}};
  chest->size = {5, 6};
  const Chest* const inner = chest->inner.get();

  PopulateFromJson(*chest,
                   R"({"Unknown": [1], "Locks": [3], "Size": {"From": 2}, "Inner": {"Name": "box"},
                       "Ranges": {"Bronze": {"To": 0}}, "Weight": 2, "ID": "changed"})",
                   "patch");
  EXPECT_EQ(chest->name, "wood");             // not named: stays
  EXPECT_THAT(chest->locks, ElementsAre(3));  // a list is emptied first
  EXPECT_EQ(chest->size.to, 9);               // a struct is built anew
  EXPECT_EQ(chest->inner.get(), inner);       // a class is filled in place
  EXPECT_EQ(chest->inner->level, 8);
  EXPECT_EQ(chest->ranges.size(), 2u);  // a map keeps other keys
  EXPECT_EQ(chest->weight, 2);
  EXPECT_EQ(chest->id, "fixed");  // not for JSON
  EXPECT_EQ(chest->timesRead, 1);

  const LogCapture log;
  PopulateFromJson(*chest, R"({"Locks": null, "Inner": null, "Weight": null, "Name": null,
                               "Size": null})",
                   "patch", JsonUse::Content);
  EXPECT_TRUE(chest->locks.empty());
  EXPECT_FALSE(chest->inner);
  EXPECT_FALSE(chest->weight);
  EXPECT_EQ(chest->size.from, 1);
  EXPECT_THAT(log.Lines(), ElementsAre("patch: a chest needs a name"));
}

TEST(JsonTest, FaultsNameSourceAndMember) {
  const std::pair<const char*, const char*> cases[] = {
      {R"({"Name": "x", "Locks": [1, "two"]})",
       "s: Locks[1]: expected a whole number, found a text"},
      {R"({"Inner": {"Level": 256}})", "s: Inner.Level: 256 doesn't fit into 8 bits"},
      {R"({"Level": -1})", "s: Level: -1 doesn't fit into 8 bits"},
      {R"({"Level": 1.5})", "s: Level: expected a whole number, found a number"},
      {R"({"Level": null})", "s: Level: expected a whole number, found null"},
      {R"({"Ranges": {"Tin": {}}})", "s: Ranges.Tin: this key is malformed"},
      {R"({"Position": [1, 2, 3]})", "s: Position: 3 entries, only 2 have room"},
      {R"({"Name": ""})", "s: a chest needs a name"},
      {R"([])", "s: expected an object, found a list"},
      {"{\n\"Name\": \n}", "s: line 3: syntax error"},
      {"{} {}", "s: line 1: extra data"},
  };
  for (const auto& [text, message] : cases) {
    const auto chest = Make<Chest>();
    chest->inner = Make<Chest>();
    try {
      PopulateFromJson(*chest, text, "s");
      ADD_FAILURE() << text;
    } catch (const JsonError& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }

  const std::string whole = R"({"a": [1.5e3, "\u00e9\n", true], "b": null})";
  for (size_t length = 0; length < whole.size(); ++length) {
    EXPECT_THROW(FromJson<Variant>(whole.substr(0, length), "s"), JsonError) << length;
  }
  EXPECT_THROW(FromJson<Variant>("/ is no comment yet", "s", JsonUse::Content), JsonError);

  const LogCapture log;
  EXPECT_EQ(FromJson<Range>(R"({"To": 1, "From": 2, "To": 3})", "s").to, 3);
  EXPECT_THAT(log.Lines(),
              ElementsAre(R"(s: "To" stands twice in one object; the last one counts)"));

  // Content goes on with what fits.
  const auto chest = Make<Chest>();
  PopulateFromJson(*chest, R"({"Level": "high", "Locks": [1, "two", 3], "Color": "#FF000080",
                               "ID": "new", "Sice": 1, /* a note */ })",
                   "s", JsonUse::Content);
  EXPECT_EQ(chest->level, 3);
  EXPECT_THAT(chest->locks, ElementsAre(1, 3));
  EXPECT_EQ(chest->color, Color::Hex(0xFF0000, 128 / 255.0f));
  EXPECT_EQ(chest->id, "new");
  EXPECT_EQ(log.Lines().size(), 4u);
  EXPECT_EQ(log.Lines().back(), "s: there is no field Sice");
}

TEST(JsonTest, DataNamesOnlyRegisteredClassesThatFit) {
  const LogCapture log;
  const auto chest = Make<Chest>();
  PopulateFromJson(*chest,
                   R"({"Prizes": [{"$type": "Nothing"}, {"$type": "Chest"}, {"$type": "CoinPrize"},
                                  null]})",
                   "s");
  ASSERT_EQ(chest->prizes.size(), 2u);
  EXPECT_EQ(chest->prizes[0]->Text(), "5 coins");
  EXPECT_EQ(chest->prizes[1], nullptr);
  EXPECT_THAT(log.Lines(),
              ElementsAre("s: Prizes[0 Nothing]: there is no class Nothing; the entry is left out",
                          "s: Prizes[1 Chest]: Chest is no IPrize; the entry is left out"));
}

TEST(JsonTest, StylesSuitPeopleAndRecords) {
  EXPECT_EQ(ToJson(std::map<std::string, std::vector<int>>{{"a", {1, 2}}, {"b", {}}},
                   JsonStyle::Indented),
            "{\n  \"a\": [\n    1,\n    2\n  ],\n  \"b\": []\n}");
  const std::string text = "a@é€😀\x01";
  const std::string ascii = ToJson(text, JsonStyle::Ascii);
  EXPECT_EQ(ascii, R"("a\u0040\u00e9\u20ac\ud83d\ude00\u0001")");
  EXPECT_EQ(FromJson<std::string>(ascii, "s"), text);
  // A name cut off within a character must not make a record unreadable.
  const std::string cut = std::string("😀").substr(0, 3);
  EXPECT_EQ(FromJson<std::string>(ToJson(cut, JsonStyle::Ascii), "s").substr(0, 3), "\uFFFD");
  EXPECT_EQ(FromJson<std::string>(ToJson(cut), "s"), cut);
}

}  // namespace
}  // namespace engine
