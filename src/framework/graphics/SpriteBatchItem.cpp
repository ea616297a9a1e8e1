/*
 * Computes the four vertices of a queued quad. Each Set overload splits the quad into a horizontal
 * and a vertical extent, has both mapped from texture fractions to coordinates on the page that
 * holds the image, and only then builds the corners, since mapping may shorten or move the quad.
 * Finish adds colours and coordinates and clips if that is on. The item's texture must be assigned
 * beforehand, and per-thread settings affect colours, trimming and clipping.
 */
#include "framework/graphics/SpriteBatchItem.h"

#include "framework/graphics/AtlasTile.h"

namespace sod {
namespace {

/// The part of a texel by which coordinates stay inside their source, so that neighbours do not bleed in.
constexpr float uvFixupOffset = 0.031f;
constexpr float kFarOffScreen = -100000;

/// One axis of a quad: where it starts, how long it is, and the texture coordinate at each end.
struct Extent {
    // Start and length are in destination pixels. The coordinates change unit as the mapping goes
    // on, from fractions to image pixels to page fractions, and a flip shows as `from` being
    // greater than `to`.
    float start;
    float length;
    float from;
    float to;

    // Both ends move towards the middle whichever way the extent runs: 10 to 2, inset by 0.5,
    // becomes 9.5 to 2.5. Equal ends stay put.
    void Inset(float amount) {
        if (from > to) {
            from -= amount;
            to += amount;
        } else if (from < to) {
            from += amount;
            to -= amount;
        }
    }

    void Map(float scale, float offset) {
        from = from * scale + offset;
        to = to * scale + offset;
    }

    /// Shortens the quad to the coordinates between `low` and `high`.
    void Trim(float low, float high) {
        // Equal coordinates would make the division below divide by zero.
        if (from == to) {
            return;
        }
        const float trimmedFrom = Clamp(from, low, high);
        const float trimmedTo = Clamp(to, low, high);
        if (trimmedFrom == from && trimmedTo == to) {
            return;
        }
        // Take start 100, length 32 and coordinates 0 to 16, trimmed to 4 to 12: at 2 pixels per
        // texel the quad starts at 108 and is 16 long. Flipped, from 16 to 0, the ratio is -2 and
        // the result is again 108 and 16. Coordinates wholly outside the limits collapse to length
        // 0.
        const float pixelsPerTexel = length / (to - from);
        start += (trimmedFrom - from) * pixelsPerTexel;
        length = (trimmedTo - trimmedFrom) * pixelsPerTexel;
        from = trimmedFrom;
        to = trimmedTo;
    }
};

/// Takes a point of a packed image, in its own pixels, to page coordinates.
struct PageMapping {
    Vector2 scale;
    Vector2 offset;

    PageMapping(const Texture2D& texture, const TextureAtlasEntry& entry) {
        const Vector2 texel(1.0f / static_cast<float>(texture.EmberWidth),
                            1.0f / static_cast<float>(texture.EmberHeight));
        // On a page 1000 wide, with a scale of 2 and an offset of 100, image pixel 50 lands on
        // page pixel 100 + 50 / 2 = 125, which is 0.125.
        scale = texel / static_cast<float>(entry.TextureScale);
        offset = Vector2(entry.TextureOffsetX, entry.TextureOffsetY) * texel;
    }

    Vector2 ToEngine(int x, int y) const { return {x * scale.X + offset.X, 1 - (y * scale.Y + offset.Y)}; }
};

struct Extents {
    Extent x;
    Extent y;
};

Extents MapTile(const TextureAtlasEntry& entry, const PageMapping& page, Extent x, Extent y) {
    // The middle of the region picks the tile, which gives the same tile for flipped quads; a
    // region is thus treated as lying within one tile.
    const AtlasTile tile = AtlasTile::At(entry, Vector2(x.from + x.to, y.from + y.to) * 0.5f);
    if (tile.empty) {
        // The item is already in the queue, so it is given a quad of no size far away instead of
        // being dropped.
        return {{kFarOffScreen, 0, 0, 0}, {kFarOffScreen, 0, 0, 0}};
    }
    // The shift comes before trimming because the tile's edges are compared with shifted
    // coordinates.
    x.Map(1, tile.shift.X);
    y.Map(1, tile.shift.Y);
    if (entry.TileTrimming && SpriteBatchItem::EnableMaterialTrimming) {
        // The bottom edge goes into the minimum because v grows upwards on the engine texture. The
        // limits leave one image pixel of margin, and each tile mapped this way overwrites those
        // of the one before.
        SpriteBatchItem::MaterialTrimmingMin = page.ToEngine(tile.left - 1, tile.bottom + 1);
        SpriteBatchItem::MaterialTrimmingMax = page.ToEngine(tile.right + 1, tile.top - 1);
    } else if (entry.TileTrimming) {
        x.Trim(tile.left, tile.right);
        y.Trim(tile.top, tile.bottom);
    }
    x.Inset(uvFixupOffset);
    y.Inset(uvFixupOffset);
    return {x, y};
}

/// Turns coordinates on the texture into coordinates on what really holds it; a trimmed frame also shrinks the quad.
/// Inlined, and as long as nothing else refers to them, the extents stay in registers. Otherwise every sprite would
/// wait for them to reach memory and come back.
[[gnu::always_inline]] inline void MapToPage(const Texture2D* texture, Extent& x, Extent& y) {
    if (!texture) {
        return;
    }
    const TextureAtlasEntry* entry = texture->PackedEntry;
    if (!entry) {
        // These coordinates are still fractions of the texture, so the inset is turned from texels
        // into fractions too.
        x.Inset(uvFixupOffset * texture->TexelWidth);
        y.Inset(uvFixupOffset * texture->TexelHeight);
        return;
    }
    const PageMapping page(*texture, *entry);
    // From here on the coordinates are in image pixels: 0.25 of an image 64 wide becomes 16.
    x.Map(entry->TextureWidth, 0);
    y.Map(entry->TextureHeight, 0);
    if (entry->TileDataOffset < 0) {
        x.Inset(uvFixupOffset / entry->TextureScale);
        y.Inset(uvFixupOffset / entry->TextureScale);
    } else {
        const Extents mapped = MapTile(*entry, page, x, y);
        x = mapped.x;
        y = mapped.y;
    }
    x.Map(page.scale.X, page.offset.X);
    y.Map(page.scale.Y, page.offset.Y);
}

VertexColors Scaled(Color color) {
    return SpriteBatchItem::ColourScale == 1 ? color : color * SpriteBatchItem::ColourScale;
}

} // namespace

void SpriteBatchItem::Set(float x, float y, float w, float h, Color color, Vector2 tl, Vector2 br) {
    // Scaled returns corner colours, which selects the other overload instead of calling this one
    // again.
    Set(x, y, w, h, Scaled(color), tl, br);
}

void SpriteBatchItem::Set(float x, float y, float dx, float dy, float w, float h, float sin, float cos, Color color,
                          Vector2 tl, Vector2 br) {
    Set(x, y, dx, dy, w, h, sin, cos, Scaled(color), tl, br);
}

void SpriteBatchItem::Set(float x, float y, float w, float h, const VertexColors& colors, Vector2 tl, Vector2 br) {
    Extent across{x, w, tl.X, br.X};
    Extent down{y, h, tl.Y, br.Y};
    MapToPage(Texture, across, down);
    const float right = across.start + across.length;
    const float bottom = down.start + down.length;
    vertexTL.Position = {across.start, down.start};
    vertexTR.Position = {right, down.start};
    vertexBL.Position = {across.start, bottom};
    vertexBR.Position = {right, bottom};
    Finish(colors, {across.from, down.from}, {across.to, down.to});
}

void SpriteBatchItem::Set(float x, float y, float dx, float dy, float w, float h, float sin, float cos,
                          const VertexColors& colors, Vector2 tl, Vector2 br) {
    Extent across{dx, w, tl.X, br.X};
    Extent down{dy, h, tl.Y, br.Y};
    MapToPage(Texture, across, down);
    // The turn is applied after trimming, to offsets from the anchor, so a shortened quad still
    // turns about the same point. With sin 1 and cos 0, the offset (10, 0) goes to (x, y + 10).
    const auto corner = [=](float a, float b) { return Vector2(x + a * cos - b * sin, y + a * sin + b * cos); };
    const float right = across.start + across.length;
    const float bottom = down.start + down.length;
    vertexTL.Position = corner(across.start, down.start);
    vertexTR.Position = corner(right, down.start);
    vertexBL.Position = corner(across.start, bottom);
    vertexBR.Position = corner(right, bottom);
    Finish(colors, {across.from, down.from}, {across.to, down.to});
}

void SpriteBatchItem::Finish(const VertexColors& colors, Vector2 tl, Vector2 br) {
    vertexTL.Color = colors.TopLeftColor;
    vertexTR.Color = colors.TopRightColor;
    vertexBL.Color = colors.BottomLeftColor;
    vertexBR.Color = colors.BottomRightColor;
    vertexTL.TextureCoordinate = {tl.X, 1 - tl.Y};
    vertexTR.TextureCoordinate = {br.X, 1 - tl.Y};
    vertexBL.TextureCoordinate = {tl.X, 1 - br.Y};
    vertexBR.TextureCoordinate = {br.X, 1 - br.Y};
    // Clipping comes last, once positions, colours and coordinates are all in place.
    if (clippingEnabled) {
        Clip();
    }
}

} // namespace sod
