// Panels, and the other widgets that stretch a texture: bars and animated sheets.
#include "interface/widgets/GUIPanel.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/state/Drawing.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/widgets/GUIAnimatedTexture.h"
#include "interface/widgets/GUIProgressBar.h"
#include "interface/widgets/GUIStretched.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

struct Box {
    Vector2 corner;
    Vector2 size;
};

// With AnchorForSize the layout's two anchored points are opposite corners: (10, 10) and (110, 60)
// give a size of (100, 50). Otherwise the one point is the centre: (400, 300) with a size of (200,
// 100) gives the corner (300, 250).
template <class Layout>
Box BoxOf(const Layout& layout) {
    const Vector2 position = LayoutCalculator::GetAnchoredPosition(layout);
    if (layout.AnchorForSize) {
        return {position, LayoutCalculator::GetAnchoredPosition(layout.SizeAnchorControl, layout.SizeAnchor,
                                                                layout.SizeLocation) -
                              position};
    }
    return {position - layout.Size / 2, layout.Size};
}

/// How one axis of a texture is laid over one axis of a rectangle.
struct Cuts {
    struct Piece {
        int start = 0;
        int length = 0;
        int sourceStart = 0;
        int sourceLength = 0;
    };

    static Cuts Whole(float start, float length, int sourceStart, int sourceLength) {
        return {{{{ToInt(start), ToInt(length), sourceStart, sourceLength}}}, 1};
    }

    /// Two caps, and between them the texture's middle line, which a source of no length stretches.
    static Cuts Capped(float start, float length, float cap, int sourceStart, int sourceLength) {
        const int half = sourceLength / 2;
        // The edges are made whole first and the lengths taken between them, so neighbouring
        // pieces meet without a gap or an overlap. A start of 10, a length of 100 and a cap of 16
        // give edges 10, 26, 94 and 110, and lengths 16, 68 and 16.
        const int edges[] = {ToInt(start), ToInt(start + cap), ToInt(start + length - cap), ToInt(start + length)};
        return {{{{edges[0], edges[1] - edges[0], sourceStart, half},
                  {edges[1], edges[2] - edges[1], sourceStart + half, 0},
                  {edges[2], edges[3] - edges[2], sourceStart + half, sourceLength - half}}},
                3};
    }

    // Only the first `count` pieces are in use; the rest stay zero.
    std::array<Piece, 3> pieces;
    std::size_t count = 0;
};

// Crosses the rows with the columns, so a texture takes one, three or nine draws, depending on
// which axes are capped.
void DrawPieces(Texture2D& texture, const Cuts& across, const Cuts& down, Color color) {
    for (const Cuts::Piece& row : std::span(down.pieces).first(down.count)) {
        for (const Cuts::Piece& column : std::span(across.pieces).first(across.count)) {
            Main::spriteBatch->Draw(
                texture, Rectangle(column.start, row.start, column.length, row.length),
                Rectangle(column.sourceStart, row.sourceStart, column.sourceLength, row.sourceLength), color);
        }
    }
}

// The order is that of the layers: each later one covers those before it. A layer without a
// texture is skipped by DrawBacking.
void DrawLayers(const Panel_Layout& layout, Box box, bool cursorOver, Color backing, Color border, Color highlight) {
    GUIPanel::DrawBacking(box.corner, box.size, layout.Backing.Texture(), backing);
    GUIPanel::DrawBacking(box.corner, box.size, layout.Border.Texture(), border);
    if (cursorOver) {
        GUIPanel::DrawBacking(box.corner, box.size, layout.CursorHighlight.Texture(), highlight);
    }
}

} // namespace

Rectangle GUIPanel::Region(const Panel_Layout& layout) {
    const Box box = BoxOf(layout);
    return TruncatedRectangle(box.corner, box.size);
}

// Tests the box before it is cut to whole pixels, so at a fractional edge the answer can differ
// from that of Region.
bool GUIPanel::IsCursorOver(Vector2 cursorUIPosition, const Panel_Layout& layout) {
    const Box box = BoxOf(layout);
    const Vector2 inside = cursorUIPosition - box.corner;
    return inside.X >= 0 && inside.Y >= 0 && inside.X <= box.size.X && inside.Y <= box.size.Y;
}

bool GUIPanel::RegisterPickingRegion(const Panel_Layout& layout) {
    return GUIInputRegionManager::Instance->RegisterInputRegion(Region(layout));
}

// An overload of Color() hides its layer, since DrawBacking draws nothing in that colour.
void GUIPanel::Draw(const Panel_Layout& layout, bool cursorOver, std::optional<Color> overloadBacking,
                    std::optional<Color> overloadBorder, std::optional<Color> overloadHighlight) {
    DrawLayers(layout, BoxOf(layout), cursorOver, overloadBacking.value_or(layout.BackingColor),
               overloadBorder.value_or(layout.BorderColor), overloadHighlight.value_or(layout.HighlightColor));
}

// `position` is the top-left corner; the anchors and the size in the layout are not used.
void GUIPanel::DrawAtPosition(const Panel_Layout& layout, Vector2 position, Vector2 size, bool cursorOver) {
    DrawLayers(layout, {position, size}, cursorOver, layout.BackingColor, layout.BorderColor, layout.HighlightColor);
}

void GUIPanel::DrawHorizontalFill(const Panel_Layout& layout, Rectangle backgroundFillRegion, float fillScale) {
    // One without a border of its own leaves that of the trough to be seen.
    constexpr int kRim = 2;
    Rectangle whole = backgroundFillRegion;
    if (layout.Border.Texture() == nullptr) {
        whole.Inflate(-kRim, -kRim);
    }
    if (Texture2D* backing = layout.Backing.Texture()) {
        // The panel is laid out at its full width and only clipped, so its left cap keeps its
        // shape while the fill grows. A region 200 wide without a border becomes 196, and a fill
        // of 0.25 shows 49 of it.
        const Rectangle filled{whole.X, whole.Y, ToInt(whole.Width * fillScale), whole.Height};
        SpriteBatchItem::EnableClipping(filled, filled, *Main::spriteBatch, false);
        // Clipping has to end with this block, or the border below would be cut off as well.
        const ScopeGuard unclip(SpriteBatchItem::DisabledClipping);
        DrawBacking(whole.TopLeft(), whole.Size(), backing, layout.BackingColor);
    }
    DrawBacking(whole.TopLeft(), whole.Size(), layout.Border.Texture(), layout.BorderColor);
}

void GUIPanel::DrawBacking(Vector2 position, Vector2 size, Texture2D* texture, Color color,
                           std::optional<Rectangle> sourceFrame) {
    if (texture == nullptr || color == Color()) {
        return;
    }
    const Rectangle frame = sourceFrame.value_or(texture->Bounds());
    const Vector2 half(frame.Width / 2, frame.Height / 2);
    const Vector2 ratio = size / frame.Size();
    const auto columns = [&](float cap) { return Cuts::Capped(position.X, size.X, cap, frame.X, frame.Width); };
    const auto rows = [&](float cap) { return Cuts::Capped(position.Y, size.Y, cap, frame.Y, frame.Height); };

    Cuts across = Cuts::Whole(position.X, size.X, frame.X, frame.Width);
    Cuts down = Cuts::Whole(position.Y, size.Y, frame.Y, frame.Height);
    // Too small on both axes, or forced: the whole frame is scaled in one piece unless scaleEdges
    // asks for caps. A 52 by 52 texture drawn at 26 by 26 then gets caps of 13. Frames cut from a
    // sheet are left in one piece.
    if ((ratio.X < 1 && ratio.Y < 1) || forceRescale) {
        if (scaleEdges && !sourceFrame) {
            const Vector2 corner = half * Max(ratio.X, ratio.Y);
            across = columns(std::trunc(corner.X));
            down = rows(std::trunc(corner.Y));
        }
    } else if (ratio.X < 1) {
        // Narrow but tall: the width is squeezed whole and the caps shrink by the same ratio, so
        // the corners keep their proportions. A 52 by 52 frame drawn 26 wide and 200 high gets
        // caps 13 high.
        down = rows(ratio.X * half.Y);
    } else if (ratio.Y < 1) {
        // The same with the axes exchanged, for a wide but low panel.
        across = columns(ratio.Y * half.X);
    } else if (size != frame.Size()) {
        // Large enough on both axes, so the corners are drawn at their own size and only the
        // middle stretches. A panel of exactly the frame's size skips this and takes a single
        // draw.
        across = columns(half.X);
        down = rows(half.Y);
    }
    DrawPieces(*texture, across, down, color);
}

void GUIStretched::Draw(const Stretched_Layout& layout, std::optional<Rectangle> region,
                        std::optional<Color> overloadedColour) {
    Texture2D& texture = Deref(layout.Backing.Texture());
    const Vector2 size = layout.Backing.Size() * layout.Scale;
    // Without a region, the anchored point lies at the start of the strip and in the middle of its
    // thickness. A region's own top-left corner is used as it is.
    const Vector2 centring = layout.Vertical ? Vector2(size.X / 2, 0.0f) : Vector2(0.0f, size.Y / 2);
    const Vector2 corner = region ? region->TopLeft() : LayoutCalculator::GetAnchoredPosition(layout) - centring;
    // Only the part along the strip counts. The thickness stays that of the scaled texture: a
    // horizontal strip 20 high in a region of 300 by 40 is drawn 300 by 20.
    const Vector2 length = region ? region->Size() : Vector2(layout.Size);
    const Cuts across = layout.Vertical ? Cuts::Whole(corner.X, size.X, 0, texture.Width)
                                        : Cuts::Capped(corner.X, length.X, size.X / 2, 0, texture.Width);
    const Cuts down = layout.Vertical ? Cuts::Capped(corner.Y, length.Y, size.Y / 2, 0, texture.Height)
                                      : Cuts::Whole(corner.Y, size.Y, 0, texture.Height);
    DrawPieces(texture, across, down, overloadedColour.value_or(layout.Color));
}

void GUIProgressBar::Draw(const ProgressBar_Layout& layout, float value) {
    const Vector2 corner =
        LayoutCalculator::GetAnchoredPosition(layout) - layout.Backing.Size() * layout.BackingScale / 2;
    const Vector2 fill = layout.FillingSize * layout.BackingScale;
    // The window's place and size are in the texture's own pixels, so both take the backing's
    // scale: a filling 100 wide at scale 2 and value 0.25 is 50 filled out of 200. The separator
    // is halfway between the two colours.
    DrawFilling2(*Main::spriteBatch, corner + layout.FillingLocation * layout.BackingScale, ToInt(fill.Y),
                 ToInt(fill.X * value), ToInt(fill.X), layout.FillingColor,
                 Color::Lerp(layout.FillingColor, layout.FillingColorEmpty, 0.5f), layout.FillingColorEmpty);
    // Drawn after the fill, so that the frame covers its edges.
    if (Texture2D* frame = layout.Backing.Texture()) {
        Main::spriteBatch->Draw(frame, corner, Color::White, 0, Vector2::Zero, layout.BackingScale);
    }
}

void GUIProgressBar::DrawColourBar(SpriteBatch& spriteBatch, Vector2 corner, int width, float value, Color back,
                                   Color filled) {
    // Of the 9 extra pixels, 5 lie to the left of the fill and 4 to the right, which is why the
    // fill starts at 5.
    Utils::DrawSplicedPanel(spriteBatch, TextureAssets::ColorBar.Value(), ToInt(corner.X), ToInt(corner.Y), width + 9,
                            Utils::Height(TextureAssets::ColorBar), 5, 4, 4, 4, back);
    // The separator takes the last 2 pixels before the end of the fill, so it is left transparent
    // when the bar is empty, and also when it is full.
    DrawFilling2(spriteBatch, corner + Vector2(5, 4), 8, ToInt(ToFloat(width) * value), width, filled,
                 value > 0 && value < 1 ? Color(filled, 128) : Color::Transparent, Color::Black);
}

void GUIProgressBar::DrawFilling2(SpriteBatch& spriteBatch, Vector2 topLeft, int height, int completedWidth,
                                  int totalWidth, Color filled, Color separator, Color empty) {
    const auto fill = [&](int from, int width, Color color) {
        spriteBatch.Draw(TextureAssets::MagicPixel.Value(),
                         Rectangle(ToInt(topLeft.X) + from, ToInt(topLeft.Y), width, height), Rectangle(0, 0, 1, 1),
                         color);
    };
    // The fill grows by whole art pixels.
    const int done = completedWidth & ~1;
    // A completed width of 7 fills 0 to 6, leaves the rest empty, and puts the separator over 4 to
    // 6. The separator must come last, as it lies on top of the fill.
    fill(0, done, filled);
    fill(done, totalWidth - done, empty);
    fill(done - 2, 2, separator);
}

void GUIAnimatedTexture::Draw(const AnimatedTexture_Layout& layout, float animationScale) {
    if (Texture2D* sheet = layout.Texture.Texture()) {
        // Frames run across and then down: with 4 by 5 frames, 0.35 gives frame 7, which is column
        // 3 of row 1. The scale should stay below 1, since 1 gives frame 20 and row 5, one past
        // the last.
        const int frame = ToInt(layout.NumXFrames * layout.NumYFrames * animationScale);
        const Box box = BoxOf(layout);
        GUIPanel::DrawBacking(box.corner, box.size, sheet, layout.Color,
                              Utils::Frame(*sheet, layout.NumXFrames, layout.NumYFrames, Mod(frame, layout.NumXFrames),
                                           Div(frame, layout.NumXFrames)));
    }
}

} // namespace sod
