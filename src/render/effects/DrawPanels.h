#pragma once

#include "framework/graphics/SpriteBatch.h"

namespace sod::Utils {

/// The panel behind inventory widgets, at least 20 pixels each way; the default colour is its usual blue.
void DrawInvBG(SpriteBatch& sb, Rectangle area, Color color = {});

void DrawInvBG(SpriteBatch& sb, Number auto x, Number auto y, Number auto width, Number auto height, Color color = {}) {
    DrawInvBG(sb, Rectangle(ToInt(x), ToInt(y), ToInt(width), ToInt(height)), color);
}

/// A nine-slice: the corners as they are, the edges and the middle stretched. Never smaller than its corners.
void DrawSplicedPanel(SpriteBatch& sb, TextureRef texture, int x, int y, int width, int height, int leftEnd,
                      int rightEnd, int topEnd, int bottomEnd, Color color);

/// A horizontal three-slice. `edgeShove` is a gap in the texture between each cap and the middle.
void DrawPanel(TextureRef texture, int edgeWidth, int edgeShove, SpriteBatch& sb, Vector2 position, float width,
               Color color);
void DrawSettingsPanel(SpriteBatch& sb, Vector2 position, float width, Color color);
void DrawSettings2Panel(SpriteBatch& sb, Vector2 position, float width, Color color);

} // namespace sod::Utils
