/*
 * Places and draws interface elements. A record's position is first resolved against the region of
 * its anchor control, then text is shifted by its alignment, and the resulting corner is either
 * returned or turned into a whole-pixel rectangle for the sprite batch. The anchored overloads do
 * only that first step and pass on to the plain ones, so a change to the plain form reaches both.
 * The picking-region helpers share two textures that LoadContent must have loaded, and sizes in
 * interface pixels come from the current camera settings.
 */
#include "interface/core/LayoutCalculator.h"

#include "framework/content/ContentManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "game/chat/ChatManager.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInputRegionManager.h"

namespace sod::LayoutCalculator {
namespace {

constexpr Color _pickingRegionColour{100, 0, 0, 100};
constexpr Color kPickPointColour{0, 100, 0, 100};
constexpr float kRadiansPerDegree = 0.017453292f;

// Both are null until LoadContent has run, so the picking and safe region helpers must not draw
// before it.
std::shared_ptr<Texture2D> _pickingRegion;
std::shared_ptr<Texture2D> _pickingRegionCircle;

// Looked up afresh on each call, so a changed camera size takes effect at once. Both the runner
// and its settings must exist.
const XNAUICameraSettings& Camera() {
    return Deref(Deref(XNAEmberRunner::_instance).UICameraSettings);
}

Vector2 SizeOf(const Texture2D* texture) {
    return Deref(texture).Bounds().Size();
}

// Truncates first and then moves by whole halves, so the box keeps its size. A width of 33 at
// position 100 starts at 84, with the odd pixel on the right.
Rectangle CentredOn(Vector2 position, Vector2 size) {
    Rectangle box = TruncatedRectangle(position, size);
    box.Offset(-(box.Width / 2), -(box.Height / 2));
    return box;
}

// From the far end the offset counts inward, otherwise it counts toward higher coordinates. With
// start 0, length 1920 and offset 20, this gives 1900 from the end, 980 from the centre and 20
// from the start. The end wins if both flags are set.
float AlongAxis(float offset, int start, int length, bool fromEnd, bool fromCentre) {
    if (fromEnd) {
        return ToFloat(start + length) - offset;
    }
    return offset + (fromCentre ? length * 0.5f + start : ToFloat(start));
}

} // namespace

void LoadContent(ContentManager& content) {
    _pickingRegion = content.Load<Texture2D>("Images/UI/VirtualControls/PickingRegion");
    _pickingRegionCircle = content.Load<Texture2D>("Images/UI/VirtualControls/CircularPickingRegion");
}

Point ScreenSize() {
    return {Camera()._cameraWidth, Camera()._cameraHeight};
}

float FingerMargin() {
    return Camera()._cameraHeight / Camera().PhysicalHeight * 0.1f;
}

// Each axis is resolved on its own, so an anchor may combine, say, the right edge with the
// vertical centre. The result keeps its fractions; truncation waits until a rectangle is made.
Vector2 GetAnchoredPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position) {
    const Rectangle region = ControlAnchor::GetControlRegion(anchorControl);
    return {AlongAxis(position.X, region.X, region.Width, HasFlag(anchorType, AnchorFlags::Right),
                      HasFlag(anchorType, AnchorFlags::CentreHorizontal)),
            AlongAxis(position.Y, region.Y, region.Height, HasFlag(anchorType, AnchorFlags::Bottom),
                      HasFlag(anchorType, AnchorFlags::CentreVertical))};
}

Rectangle GetLayoutRect(ControlId anchorControl, AnchorType anchorType, Vector2 position, Vector2 size,
                        const Texture2D* texture) {
    // Each component falls back separately: a size of (-1, 40) with a 64 by 32 texture gives 64 by
    // 40. The texture is looked at only here, so it may be null when neither component is
    // negative. Zero is kept as a real size.
    if (size.X < 0) {
        size.X = SizeOf(texture).X;
    }
    if (size.Y < 0) {
        size.Y = SizeOf(texture).Y;
    }
    return TruncatedRectangle(GetAnchoredPosition(anchorControl, anchorType, position), size);
}

bool IsOverIcon(Vector2 position, ControlId anchorControl, AnchorType anchorType, Vector2 anchorPosition,
                const Texture2D* texture, float textureScale, Vector2 pickingBorder) {
    const Vector2 offset = position - GetAnchoredPosition(anchorControl, anchorType, anchorPosition);
    // Half the drawn size plus the border, measured from the centre. A texture 40 wide at scale
    // 0.5 with a border of 6 reaches 16 pixels each way, so an offset of exactly 16 still hits.
    const Vector2 reach = SizeOf(texture) * textureScale / 2 + pickingBorder;
    return reach.X >= Abs(offset.X) && reach.Y >= Abs(offset.Y);
}

// Moves back by the whole size for right or bottom, by half for centred and not at all otherwise.
// A box of 200 by 40 aligned bottom right gives (-200, -40), and centred on both axes (-100, -20).
// Adding the result to the aligned point gives the top-left corner.
Vector2 GetAlignmentOffset(Vector2 size, AnchorType alignment) {
    const auto share = [alignment](AnchorFlags end, AnchorFlags centre) {
        return HasFlag(alignment, end) ? 1.0f : HasFlag(alignment, centre) ? 0.5f : 0.0f;
    };
    return {-size.X * share(AnchorFlags::Right, AnchorFlags::CentreHorizontal),
            -size.Y * share(AnchorFlags::Bottom, AnchorFlags::CentreVertical)};
}

Vector2 GetAlignmentOffset(const SpriteFont& font, std::string_view text, float scale, AnchorType stringAlignment) {
    return GetAlignmentOffset(font.MeasureString(text, scale), stringAlignment);
}

// Hands the measured size back as well, so a caller that needs the text's box does not measure
// twice.
Vector2 GetAlignmentOffset(const SpriteFont& font, std::string_view text, float scale, AnchorType stringAlignment,
                           Vector2& stringDimensions) {
    stringDimensions = font.MeasureString(text, scale);
    return GetAlignmentOffset(stringDimensions, stringAlignment);
}

// Measures through ChatManager, because the plain font measurement would count the characters of
// the tags as text.
Vector2 GetChatManagerAlignmentOffset(const SpriteFont& font, std::string_view text, float scale,
                                      AnchorType stringAlignment) {
    return GetAlignmentOffset(ChatManager::GetStringSize(font, text, Vector2(scale)), stringAlignment);
}

// The width limit must be the one the text is drawn with, or the measured size, and with it the
// alignment, will not match.
Vector2 GetChatManagerAlignmentOffset(const SpriteFont& font, Snippets text, float scale, AnchorType stringAlignment,
                                      float maxWidth) {
    return GetAlignmentOffset(ChatManager::GetStringSize(font, text, Vector2(scale), maxWidth), stringAlignment);
}

// The anchor picks the point on the control and stringAlignment picks which point of the text
// lands on it; the two are independent.
Vector2 GetAnchoredStringPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                  const SpriteFont& font, std::string_view text, float scale,
                                  AnchorType stringAlignment) {
    return GetAnchoredPosition(anchorControl, anchorType, position) +
           GetAlignmentOffset(font, text, scale, stringAlignment);
}

Vector2 GetAnchoredStringPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                  const SpriteFont& font, Snippets text, float scale, AnchorType stringAlignment,
                                  float maxWidth) {
    return GetAnchoredPosition(anchorControl, anchorType, position) +
           GetChatManagerAlignmentOffset(font, text, scale, stringAlignment, maxWidth);
}

Vector2 GetAnchoredChatManagerStringPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                             const SpriteFont& font, std::string_view text, float scale,
                                             AnchorType stringAlignment) {
    return GetAnchoredPosition(anchorControl, anchorType, position) +
           GetChatManagerAlignmentOffset(font, text, scale, stringAlignment);
}

Vector2 GetAnchoredStringButtonPosition(ControlId anchorControl, AnchorType anchorType, Vector2 position,
                                        const SpriteFont& font, std::string_view text, float scale,
                                        AnchorType stringAlignment, bool& over, Vector2& dimensions) {
    const Vector2 corner = GetAnchoredPosition(anchorControl, anchorType, position) +
                           GetAlignmentOffset(font, text, scale, stringAlignment, dimensions);
    // The registered box is truncated to whole pixels, while the returned corner keeps its
    // fractions. Every call registers a region, so this is for text that acts as a button, not for
    // measuring alone.
    over = GUIInputRegionManager::Instance->RegisterInputRegion(TruncatedRectangle(corner, dimensions));
    return corner;
}

void DrawPlate(SpriteBatch& batch, Vector2 position, float scale, Texture2D* plate, Color colour) {
    // At full size or above nothing has to be left out, so the plate is simply drawn whole and
    // stretched.
    if (scale >= 1) {
        Draw(batch, position, scale, plate, colour);
        return;
    }
    // Below full size the four corners are drawn unscaled and meet in the middle. A plate 52 wide
    // at scale 0.75 fills 39 pixels: the left part takes source columns 0 to 18, the right part 32
    // to 51, and the 13 between them are skipped.
    const Vector2 whole = SizeOf(plate);
    const Rectangle box = TruncatedRectangle(position, whole * scale);
    const int left = box.Width / 2;
    const int top = box.Height / 2;
    const auto drawQuarter = [&](Rectangle part) {
        // Only the right and lower parts skip source pixels, which lines their outer edges up with
        // the edges of the texture.
        const Point skipped(part.X > 0 ? ToInt(whole.X) - box.Width : 0, part.Y > 0 ? ToInt(whole.Y) - box.Height : 0);
        batch.Draw(plate, Rectangle(box.X + part.X, box.Y + part.Y, part.Width, part.Height),
                   Rectangle(part.X + skipped.X, part.Y + skipped.Y, part.Width, part.Height), colour);
    };
    drawQuarter({0, 0, left, top});
    // The right and lower parts take the remainder, so an odd size leaves no gap: 39 splits into
    // 19 and 20.
    drawQuarter({left, 0, box.Width - left, top});
    drawQuarter({0, top, left, box.Height - top});
    drawQuarter({left, top, box.Width - left, box.Height - top});
}

void Draw(SpriteBatch& batch, Vector2 position, float scale, Texture2D* texture, Color colour) {
    batch.Draw(texture, TruncatedRectangle(position, SizeOf(texture) * scale), colour);
}

// The zero origin makes the texture turn about its top-left corner, so position stays fixed while
// the rest swings round it.
void Draw(SpriteBatch& batch, Vector2 position, float rotation, float scale, Texture2D* texture, Color colour) {
    batch.Draw(texture, TruncatedRectangle(position, SizeOf(texture) * scale), std::nullopt, colour,
               rotation * kRadiansPerDegree, Vector2::Zero);
}

void Draw(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position, float scale,
          Texture2D* texture, Color colour) {
    Draw(batch, anchorControl, anchorType, position, SizeOf(texture) * scale, texture, colour);
}

void Draw(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position, Vector2 size,
          Texture2D* texture, Color colour) {
    batch.Draw(texture, GetLayoutRect(anchorControl, anchorType, position, size, texture), colour);
}

void DrawCentred(SpriteBatch& batch, Vector2 position, float scale, Texture2D* texture, Color colour) {
    batch.Draw(texture, CentredOn(position, SizeOf(texture) * scale), colour);
}

void DrawCentred(SpriteBatch& batch, Vector2 position, Rectangle srcRect, float scale, Texture2D* texture,
                 Color colour) {
    // The box is sized from the source rectangle and not from the texture, so one frame of a
    // larger sheet is centred by its own size.
    batch.Draw(texture, CentredOn(position, srcRect.Size() * scale), srcRect, colour);
}

void DrawCentred(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position, float scale,
                 Texture2D* texture, Color colour) {
    DrawCentred(batch, GetAnchoredPosition(anchorControl, anchorType, position), scale, texture, colour);
}

void DrawCentred(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position,
                 Rectangle srcRect, float scale, Texture2D* texture, Color colour) {
    DrawCentred(batch, GetAnchoredPosition(anchorControl, anchorType, position), srcRect, scale, texture, colour);
}

void DrawPickingRegion(SpriteBatch& batch, Vector2 position, Vector2 size) {
    DrawSafeRegion(batch, position, size, _pickingRegionColour);
}

// Here size is the reach from the centre to each edge, as in IsOverIcon. At (100, 100) with (10,
// 20) the box starts at (90, 80) and measures 20 by 40.
void DrawCentredPickingRegion(SpriteBatch& batch, Vector2 position, Vector2 size) {
    DrawPickingRegion(batch, position - size, size * 2);
}

void DrawCentredCirclePickingRegion(SpriteBatch& batch, Vector2 position, Vector2 size) {
    batch.Draw(_pickingRegionCircle, TruncatedRectangle(position - size, size * 2), _pickingRegionColour);
}

void DrawPickingRegion(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position,
                       Vector2 size) {
    DrawPickingRegion(batch, GetAnchoredPosition(anchorControl, anchorType, position), size);
}

void DrawCentredPickingRegion(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType, Vector2 position,
                              Vector2 size) {
    DrawCentredPickingRegion(batch, GetAnchoredPosition(anchorControl, anchorType, position), size);
}

void DrawCentredCirclePickingRegion(SpriteBatch& batch, ControlId anchorControl, AnchorType anchorType,
                                    Vector2 position, Vector2 size) {
    DrawCentredCirclePickingRegion(batch, GetAnchoredPosition(anchorControl, anchorType, position), size);
}

// The touch is converted to interface pixels before the radius is taken off, because FingerMargin
// is already in those pixels.
void DrawPickPoint(SpriteBatch& batch, Vector2 position) {
    const Vector2 radius(FingerMargin());
    const Vector2 corner = XNAEmberRunner::AdjustRealScreenForUI(position) - radius;
    batch.Draw(_pickingRegionCircle, TruncatedRectangle(corner, radius * 2), kPickPointColour);
}

// DrawPickingRegion comes through here too, so the two differ only in colour.
void DrawSafeRegion(SpriteBatch& batch, Vector2 position, Vector2 size, Color color) {
    batch.Draw(_pickingRegion, TruncatedRectangle(position, size), color);
}

} // namespace sod::LayoutCalculator
