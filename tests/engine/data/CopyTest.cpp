#include "engine/data/Copy.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

struct ILamp {
  virtual ~ILamp() = default;
};

struct Picture {
  static std::shared_ptr<Picture> FindByName(const std::string&) {
    return std::make_shared<Picture>();
  }
};

struct Wire {
  Ref<ILamp> lamp;
  std::string color;
  void DescribeTo(Fields& fields) {
    fields.Add("Lamp", lamp);
    fields.Add("Color", color);
  }
};

class Room final : public Object, public ILamp {
  ENGINE_TYPE(Room)
 public:
  std::string name;
  std::vector<std::shared_ptr<Room>> rooms;
  std::map<int, std::shared_ptr<Room>> doors;
  std::set<std::string> tags;
  std::vector<Wire> wires;
  Ref<Room> next;
  std::shared_ptr<Picture> picture;
  int guests = 0;  // not described
  int timesRead = 0;

 private:
  void OnRead() { ++timesRead; }
};
ENGINE_DESCRIBE(Room) {
  fields.Add("Name", name);
  fields.Add("Rooms", rooms);
  fields.Add("Doors", doors);
  fields.Add("Tags", tags);
  fields.Add("Wires", wires);
  fields.Add("Next", next);
  fields.Add("Picture", picture);
}

TEST(CopyTest, ReferencesInsideLeadToTheCopiesAndOthersStay) {
  const auto outside = Make<Room>();
  const auto house = Make<Room>();
  house->name = "house";
  house->guests = 3;
  house->tags = {"old", "red"};
  house->picture = std::make_shared<Picture>();
  for (int i = 0; i < 2; ++i) house->rooms.push_back(Make<Room>());
  house->doors[7] = Make<Room>();
  house->next = outside;
  house->rooms[0]->next = house->doors[7];
  house->wires = {{house->rooms[1], "blue"}, {outside, "green"}, {{}, "grey"}};

  const auto copy = CopyOf(*house);
  EXPECT_EQ(copy->name, "house");
  EXPECT_EQ(copy->guests, 0);
  EXPECT_EQ(copy->timesRead, 1);
  EXPECT_EQ(copy->tags, house->tags);
  EXPECT_EQ(copy->picture, house->picture);
  ASSERT_EQ(copy->rooms.size(), 2u);
  EXPECT_NE(copy->rooms[0], house->rooms[0]);
  EXPECT_EQ(copy->next.Get(), outside.get());
  EXPECT_EQ(copy->rooms[0]->next.Get(), copy->doors[7].get());
  ASSERT_EQ(copy->wires.size(), 3u);
  EXPECT_EQ(copy->wires[0].lamp.Get(), copy->rooms[1].get());
  EXPECT_EQ(copy->wires[1].lamp.Get(), outside.get());
  EXPECT_EQ(copy->wires[2].color, "grey");
}

}  // namespace
}  // namespace engine
