/*
 * Draws button panels, either stretched to an area or at their own size around a centre, and turns
 * a hover state reported repeatedly into single ticks.
 */
#include "interface/elements/ButtonPanels.h"

#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "render/effects/DrawPanels.h"

namespace sod {

void DrawButtonPanel(SpriteBatch& batch, const Asset<Texture2D>& texture, Rectangle area, Color color) {
    constexpr int kCorner = 10;
    Utils::DrawSplicedPanel(batch, texture.Value(), area.X, area.Y, area.Width, area.Height, kCorner, kCorner, kCorner,
                            kCorner, color);
}

void DrawCentredPanel(SpriteBatch& batch, const Asset<Texture2D>& texture, Vector2 centre, Color color) {
    batch.Draw(texture.Value(), centre, color, 0, Utils::Size(texture) / 2, 1);
}

void HoverSound::Update(bool isHovered) {
    if (isHovered && !_wasHovered) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    // Stored on every call, so leaving makes the next entry tick again: false, true, true, false,
    // true ticks twice.
    _wasHovered = isHovered;
}

} // namespace sod
