#pragma once

// The look that the texts beside the cursor share.

namespace sod {
class SpriteFont;
}

namespace sod::TooltipStyle {

const SpriteFont& Font();
float Scale();

/// The margin between a panel and its text; none when the user has switched the panels off.
Vector2 Inset();
/// `textSize` is without the margin.
void DrawPanel(Vector2 topLeft, Vector2 textSize, float opacity);

void DrawOutlined(std::string_view text, Vector2 position, Color color, Color outline, float scale,
                  bool rightAligned = false);

/// The colour at the brightness of the interface's text, and opaque.
Color Dimmed(Color color);

/// 1 until the cursor has rested for `seconds`, then falling to 0.
float Opacity(int seconds);

/// The colour of a character's difficulty, for the two that have one.
std::optional<Color> DifficultyColor(int difficulty);

} // namespace sod::TooltipStyle
