#pragma once

#include "engine/canvas/AlphaGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/motion/Tween.h"
#include "framework/animation/AnimatedScreenView.h"
#include "meta/city/CityBlueprintPacksService.h"
#include "meta/city/screens/BlueprintPiecesWidget.h"

namespace velmora {

// Packs of blueprints are torn open on a drawing table, one kind after another. What was in them
// shows over it, on CityBlueprintsPackOpenScreen.
class CityBlueprintsPackOpenAnimationScreen final
    : public AnimatedScreenView<CityBlueprintsPackOpenAnimationScreen,
                                CityBlueprintPackOpenContext> {
  ENGINE_TYPE(CityBlueprintsPackOpenAnimationScreen)
 public:
  void Hurry();  // for the tap of who has seen enough of it

 private:
  engine::Task<> OnSetupBeforeShow(CityBlueprintPackOpenContext opened) override;
  void OnShow(bool isOnTop) override;
  engine::Task<> Play();
  engine::Task<> OpenAll();
  engine::Task<> Open(Pack pack, bool isFirst, bool isLast);
  engine::Tween Shake(float degrees);
  // What the pack has brought, before the next one comes.
  engine::Task<> ShowPieces(BlueprintPieces pieces);
  engine::Task<> AtPace(engine::Tween motion);

  engine::Ref<engine::Image> m_Pack;
  engine::Ref<engine::Label> m_Count;
  engine::Ref<engine::Node> m_Badge;        // for more than one
  engine::Ref<engine::AlphaGroup> m_Light;  // out of the torn pack
  engine::Ref<engine::Node> m_Shreds;       // shown when it tears
  engine::Ref<BlueprintPiecesWidget> m_Pieces;

  CityBlueprintPackOpenContext m_Opened;
  bool m_HasBegun = false;
  engine::Tween m_Motion;
  float m_Pace = 1;
};

}  // namespace velmora
