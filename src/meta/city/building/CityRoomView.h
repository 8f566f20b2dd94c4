#pragma once

#include <string>
#include <vector>

#include "engine/canvas/Image.h"
#include "engine/task/Task.h"
#include "meta/city/CityBlueprintSettings.h"

namespace velmora {

// A room of a house from inside: empty, and over that the furniture of each level that it has. What
// the next one brings shows as white lines. Its pictures are as large as the whole house.
class CityRoomView final : public engine::Component {
  ENGINE_TYPE(CityRoomView)
 public:
  void Show(const CityBlueprintsBuildingSettings& building, const std::string& room, int level,
            int maxLevel);
  // The next level's furniture falls into its lines.
  engine::Task<> Furnish();
  void Clear();

 private:
  engine::Image& AddPicture(const std::string& name);
  void AddPlan();

  const CityBlueprintsBuildingSettings* m_Building = nullptr;
  std::string m_Room;
  int m_Level = 0;
  int m_MaxLevel = 0;
  engine::Ref<engine::Image> m_Plan;  // missing when the room is complete
};

}  // namespace velmora
