#include "AlbumPastime.h"
#include "CityPastime.h"
#include "FairPastime.h"

namespace velmora {

std::vector<std::unique_ptr<Pastime>> MakePastimes(HeadlessGame& game) {
  std::vector<std::unique_ptr<Pastime>> pastimes;
  pastimes.push_back(std::make_unique<AlbumPastime>(game));
  pastimes.push_back(std::make_unique<CityPastime>(game));
  pastimes.push_back(std::make_unique<FairPastime>(game));
  return pastimes;
}

}  // namespace velmora
