// Turns the positions of layout records into interface pixels, Y downward.
#pragma once

#include "interface/core/ElementAnchors.h"

namespace sod {

class ContentManager;
class SpriteBatch;
class SpriteFont;
class TextSnippet;
class Texture2D;

namespace LayoutCalculator {

using Snippets = std::span<const std::shared_ptr<TextSnippet>>;

inline bool DrawSafeRegions = false;
/// A debugging aid: widgets show where they can be picked.
inline bool DrawPickingRegions = false;

void LoadContent(ContentManager& content);

/// The size of the current user's interface.
Point ScreenSize();
/// A tenth of an inch of the glass, in interface pixels.
float FingerMargin();

Vector2 GetAnchoredPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position);
/// Of any record with an `AnchorControl`, an `Anchor` and a `Location`.
template <class Layout>
Vector2 GetAnchoredPosition(const Layout& layout) {
    return GetAnchoredPosition(layout.AnchorControl, layout.Anchor, layout.Location);
}
/// The anchored point is its top-left corner. A negative component of `size` takes the texture's.
Rectangle GetLayoutRect(ControlId anchorControl, AnchorType anchorType, Vector2 position, Vector2 size,
                        const Texture2D* texture = nullptr);
/// The icon is centred on its anchored position; its edges count.
bool IsOverIcon(Vector2 position, ControlId anchorControl, AnchorType anchorType, Vector2 anchorPosition,
                const Texture2D* texture, float textureScale, Vector2 pickingBorder);

/// From a box's aligned point to its top-left corner.
Vector2 GetAlignmentOffset(Vector2 size, AnchorType alignment);
Vector2 GetAlignmentOffset(const SpriteFont& font, std::string_view text, float scale, AnchorType stringAlignment);
Vector2 GetAlignmentOffset(const SpriteFont& font, std::string_view text, float scale, AnchorType stringAlignment,
                           Vector2& stringDimensions);
/// The same for text with chat tags.
Vector2 GetChatManagerAlignmentOffset(const SpriteFont& font, std::string_view text, float scale,
                                      AnchorType stringAlignment);
Vector2 GetChatManagerAlignmentOffset(const SpriteFont& font, Snippets text, float scale, AnchorType stringAlignment,
                                      float maxWidth);

/// Each gives the top-left corner of the aligned text.
Vector2 GetAnchoredStringPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                  const SpriteFont& font, std::string_view text, float scale,
                                  AnchorType stringAlignment);
Vector2 GetAnchoredStringPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                  const SpriteFont& font, Snippets text, float scale, AnchorType stringAlignment,
                                  float maxWidth);
Vector2 GetAnchoredChatManagerStringPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                             const SpriteFont& font, std::string_view text, float scale,
                                             AnchorType stringAlignment);
/// Also registers the text's box as an input region.
Vector2 GetAnchoredStringButtonPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                        const SpriteFont& font, std::string_view text, float scale,
                                        AnchorType stringAlignment, bool& over, Vector2& dimensions);

// These draw on whole pixels, and throw without a texture. `rotation` is in degrees.
/// Draws a slot's plate. A small one lacks some of its plain middle, for pixels of art have one size everywhere.
void DrawPlate(SpriteBatch& batch, Vector2 position, float scale, Texture2D* plate, Color colour = Color::White);
void Draw(SpriteBatch& batch, Vector2 position, float scale, Texture2D* texture, Color colour = Color::White);
void Draw(SpriteBatch& batch, Vector2 position, float rotation, float scale, Texture2D* texture,
          Color colour = Color::White);
void Draw(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position, float scale,
          Texture2D* texture, Color colour = Color::White);
void Draw(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position, Vector2 size,
          Texture2D* texture, Color colour = Color::White);
void DrawCentred(SpriteBatch& batch, Vector2 position, float scale, Texture2D* texture, Color colour = Color::White);
void DrawCentred(SpriteBatch& batch, Vector2 position, Rectangle srcRect, float scale, Texture2D* texture,
                 Color colour = Color::White);
void DrawCentred(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position, float scale,
                 Texture2D* texture, Color colour = Color::White);
void DrawCentred(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position,
                 Rectangle srcRect, float scale, Texture2D* texture, Color colour = Color::White);

// For `DrawPickingRegions`. The centred forms take half the size.
void DrawPickingRegion(SpriteBatch& batch, Vector2 position, Vector2 size);
void DrawCentredPickingRegion(SpriteBatch& batch, Vector2 position, Vector2 size);
void DrawCentredCirclePickingRegion(SpriteBatch& batch, Vector2 position, Vector2 size);
void DrawPickingRegion(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position,
                       Vector2 size);
void DrawCentredPickingRegion(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position,
                              Vector2 size);
void DrawCentredCirclePickingRegion(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType,
                                    Vector2 position, Vector2 size);
/// Marks a touch, given in screen pixels.
void DrawPickPoint(SpriteBatch& batch, Vector2 position);
void DrawSafeRegion(SpriteBatch& batch, Vector2 position, Vector2 size, Color color);

} // namespace LayoutCalculator
} // namespace sod
