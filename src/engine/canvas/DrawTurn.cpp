/*
 * Makes the shared view queue parts once a group is drawn, and play them back after everything
 * below it.
 */
#include "engine/canvas/DrawTurn.h"

#include "engine/canvas/CanvasView.h"

namespace engine {

ENGINE_DESCRIBE(DrawGroup) {}
ENGINE_DESCRIBE(DrawTurn) { fields.Add("Turn", m_Turn); }

void DrawGroup::Draw(DrawList&, const CanvasState&) { Canvases().BeginTurns(); }

void DrawGroup::EndDraw(DrawList& list) { Canvases().EndTurns(list); }

}  // namespace engine
