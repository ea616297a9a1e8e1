#pragma once

#include "framework/graphics/SpriteBatch.h"

namespace sod::Utils {

/// Text with a one-pixel outline.
void DrawBorderStringFourWay(SpriteBatch& sb, FontRef font, std::string_view text, float x, float y, Color textColor,
                             Color borderColor, Vector2 origin, float scale = 1);

// These two use the mouse-text font and return the size drawn. The anchors are fractions of that size.

/// Tagged text with a shadow.
Vector2 DrawBorderString(SpriteBatch& sb, std::string_view text, Vector2 pos, Color color, float scale = 1,
                         float anchorx = 0, float anchory = 0, int maxCharactersDisplayed = -1);
/// Plain text with a heavy black outline.
Vector2 DrawBorderStringBig(SpriteBatch& sb, std::string_view text, Vector2 pos, Color color, float scale = 1,
                            float anchorx = 0, float anchory = 0, int maxCharactersDisplayed = -1);

} // namespace sod::Utils
