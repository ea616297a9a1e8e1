/*
 * Finds the corners that enclose a set of draw entries and outlines them. The screen position is
 * added to both corners, because the entries are placed on the screen while DrawRect is handed
 * world positions.
 */
#include "unwired/render/player/SelectionRect.h"

#include "game/state/Drawing.h"
#include "game/state/View.h"
#include "render/effects/DrawLines.h"
#include "render/effects/SpriteRenderTargetHelper.h"

namespace sod::PlayerDrawLayers {

void DrawPlayer_DrawSelectionRect(std::span<const DrawData> entries) {
    Vector2 lowest;
    Vector2 highest;
    SpriteRenderTargetHelper::GetDrawBoundary(ToInt(entries.size()), entries, lowest, highest);
    Utils::DrawRect(*Main::spriteBatch, lowest + Main::screenPosition(), highest + Main::screenPosition(),
                    Color::White);
}

} // namespace sod::PlayerDrawLayers
