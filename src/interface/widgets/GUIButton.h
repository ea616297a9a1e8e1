// A texture centred on an anchored point. It is picked in its rectangle, or ellipse, grown by the layout's border.
#pragma once

#include "interface/widgets/Button_Layout.h"

namespace sod {

class SpriteBatch;

namespace GUIButton {

/// Multiplies the scale of every layout.
inline float GlobalScale = 1;
/// While set, drawn to in place of the game's batch.
inline SpriteBatch* overloadedSpriteBatch = nullptr;

// All of these throw without a texture.
void Draw(const Button_Layout& layout, Texture2D* texture, std::optional<Color> overrideColor = std::nullopt,
          std::optional<float> overrideScale = std::nullopt);
void Draw(const Button_Layout& layout, Rectangle srcRect, Texture2D* texture,
          std::optional<Color> overrideColor = std::nullopt, std::optional<float> overrideScale = std::nullopt);
void DrawAtPosition(const Button_Layout& layout, Vector2 position, Texture2D* texture,
                    std::optional<Color> overrideColor = std::nullopt,
                    std::optional<float> overrideScale = std::nullopt);

/// The pick rectangle, without `PickOffset`.
Rectangle GetRegion(const Button_Layout& layout, const Texture2D* texture);
/// True while the pointer is in the pick area.
bool RegisterPickingRegion(const Button_Layout& layout, const Texture2D* texture);

// Tests that register nothing.
bool IsCursorOver(Vector2 position, const Button_Layout& layout, const Texture2D* texture);
bool IsCursorOverAtPosition(Vector2 position, const Button_Layout& layout, Vector2 controlPosition,
                            const Texture2D* texture);
/// Accepts a point up to `expanded` outside, and lowers `expanded` to how far out it now is.
bool IsCursorOverExpanded(Vector2 position, const Button_Layout& layout, const Texture2D* texture, float& expanded);

} // namespace GUIButton
} // namespace sod
