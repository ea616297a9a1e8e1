/*
 * Draws small pixel pictures onto the open surface of sand and snow blocks. The block's type gives
 * a palette, and a hash of the cell's position picks a picture or none, so a cell looks the same
 * in every frame without anything being stored. DrawGroundDetails then lays the picture down
 * letter by letter, tinted by the tile's light and shifted to follow a slope.
 */
#include "render/tiles/GroundDetails.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/TileID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "render/tiles/TileDrawInfo.h"

#include <span>
#include <string_view>

namespace sod {
namespace {

// A letter covers two by two texels, so a row of eight letters spans 16.
constexpr int kArtPixel = 2;

/// Each letter is an art pixel of the ground's palette.
struct Detail {
    /// Rows above the surface.
    int rise;
    /// Whether it lies flat and so bends with a slope, or stands upright.
    bool isFlat;
    // Listed from the top down; a dot leaves its pixel empty. The row whose index equals rise is
    // the first one inside the block.
    std::span<const std::string_view> rows;
    /// Of every 32 cells.
    int share;
};

// The parts are factors for the light and may exceed 1, as in kSnowy; the sum is clipped only when
// drawn.
struct Palette {
    Vector3 light;
    Vector3 shadow;
    Vector3 grass;
    Vector3 deepGrass;
    Vector3 stone;
    Vector3 deepStone;

    // The letter q ends up in the default case, and so would a dot, which the caller has to skip
    // beforehand.
    Vector3 At(char letter) const {
        switch (letter) {
        case 'l':
            return light;
        case 's':
            return shadow;
        case 'g':
            return grass;
        case 'd':
            return deepGrass;
        case 'p':
            return stone;
        default:
            return deepStone;
        }
    }
};

constexpr std::string_view kLongRipple[] = {"........", "..llll..", "ss....ss"};
constexpr std::string_view kShortRipple[] = {"........", ".lll....", "s...sss."};
constexpr std::string_view kGrass[] = {"d....g..", ".g..d..g", ".gd.g.d.", "..dggd.."};
constexpr std::string_view kSprouts[] = {"..g...", "d.g..d", ".dgd.g"};
constexpr std::string_view kPebbles[] = {".pp.....", "pqqq..pq"};
constexpr std::string_view kHeap[] = {"..ssss..", "ssllllss", "llllllll"};
constexpr std::string_view kLowDrift[] = {"..llll..", "llllllll", ".ssss..."};
constexpr std::string_view kHighDrift[] = {"...lll..", ".llllll.", "llllllll", "...sssss"};
constexpr std::string_view kSnowyStone[] = {"..lll...", ".lllpl..", ".pqqqq.."};
constexpr std::string_view kTracks[] = {"........", "s.s..s.s", ".s....s."};

// The shares add up to 19 of 32, which leaves 13 of 32 sand cells bare. On snow they add up to 15.
// A sum above 32 would cut off the last entries.
constexpr Detail kOnSand[] = {{0, true, kLongRipple, 3}, {0, true, kShortRipple, 3}, {2, true, kHeap, 4},
                              {4, false, kGrass, 3},     {3, false, kSprouts, 3},    {1, true, kPebbles, 3}};
constexpr Detail kOnSnow[] = {{2, true, kLowDrift, 5},
                              {3, true, kHighDrift, 3},
                              {3, false, kSprouts, 2},
                              {2, true, kSnowyStone, 1},
                              {0, true, kTracks, 4}};

/// On a slope, where a whole tuft would hang in the air.
constexpr std::string_view kStalks[] = {"...g....", ".d.g.d..", "..dgd...", "...g...."};
// The share is 0 because this one is never picked by luck; it only takes the place of an upright
// detail.
constexpr Detail kOnSlopes{3, false, kStalks, 0};

constexpr Palette kSandy{{0.95f, 0.84f, 0.52f}, {0.59f, 0.48f, 0.24f}, {0.74f, 0.64f, 0.3f},
                         {0.5f, 0.4f, 0.18f},   {0.78f, 0.64f, 0.48f}, {0.5f, 0.38f, 0.28f}};
constexpr Palette kSnowy{{1.12f, 1.13f, 1.15f}, {0.8f, 0.88f, 1},      {0.62f, 0.58f, 0.5f},
                         {0.42f, 0.38f, 0.36f}, {0.56f, 0.62f, 0.74f}, {0.38f, 0.43f, 0.56f}};

constexpr Palette kBlighted{{0.61f, 0.57f, 0.74f}, {0.36f, 0.31f, 0.48f}, {0.5f, 0.44f, 0.6f},
                            {0.3f, 0.25f, 0.4f},   {0.5f, 0.46f, 0.6f},   {0.3f, 0.27f, 0.4f}};
constexpr Palette kGory{{0.64f, 0.43f, 0.35f}, {0.36f, 0.2f, 0.18f}, {0.55f, 0.3f, 0.26f},
                        {0.35f, 0.15f, 0.15f}, {0.5f, 0.36f, 0.33f}, {0.3f, 0.2f, 0.2f}};
constexpr Palette kPearly{{0.97f, 0.91f, 0.89f}, {0.62f, 0.52f, 0.6f}, {0.8f, 0.62f, 0.76f},
                          {0.56f, 0.42f, 0.6f},  {0.78f, 0.7f, 0.78f}, {0.54f, 0.46f, 0.56f}};

// Null means that the block gets no details, so this is also the filter for block types. The snow
// palette's address later decides which list of details is used.
const Palette* PaletteOf(int type) {
    switch (type) {
    case TileID::SnowBlock:
        return &kSnowy;
    case TileID::Sand:
        return &kSandy;
    case TileID::Ebonsand:
        return &kBlighted;
    case TileID::Crimsand:
        return &kGory;
    case TileID::Pearlsand:
        return &kPearly;
    default:
        return nullptr;
    }
}

// Depends on nothing but the position. Unsigned arithmetic is used because its overflow simply
// wraps.
unsigned Scattered(int x, int y) {
    unsigned bits = static_cast<unsigned>(x) * 0x9e3779b1u ^ static_cast<unsigned>(y) * 0x85ebca6bu;
    // The high bits are folded down because the caller uses only the lowest six.
    bits = (bits ^ (bits >> 15)) * 0x2c1b3c6du;
    return bits ^ (bits >> 13);
}

// Uses up luck share by share. On sand, luck 7 becomes 4, then 1, then -3, which picks the heap;
// 19 and above outlast the list and give null.
const Detail* Pick(std::span<const Detail> details, int luck) {
    for (const Detail& detail : details) {
        luck -= detail.share;
        if (luck < 0) {
            return &detail;
        }
    }
    return nullptr;
}

/// Of the ground below the upper edge of its cell, in texels.
int DepthAt(Tile ground, int x) {
    // On a left slope the ground is deepest at x = 0 and reaches the top at the last art pixel; on
    // the other slope the depth equals x.
    return !ground.topSlope() ? 0 : ground.leftSlope() ? kTileSize - kArtPixel - x : x;
}

} // namespace

void DrawGroundDetails(const TileDrawInfo& draw) {
    const Tile ground = draw.tileCache;
    const Palette* palette = PaletteOf(draw.typeCache);
    // Painted ground is left out since the palettes are fixed colours that take no account of
    // paint.
    if (!palette || ToDouble(draw.y) > Main::worldSurface || ground.halfBrick() || ground.bottomSlope() ||
        ground.inActive() || ground.color() != 0) {
        return;
    }
    const Tile above = TileData::Safe(draw.x, draw.y - 1);
    if (above.active() || above.liquid() > 0 || above.wall() != 0) {
        return;
    }
    const unsigned luck = Scattered(draw.x, draw.y);
    const Detail* detail =
        Pick(palette == &kSnowy ? std::span<const Detail>(kOnSnow) : kOnSand, static_cast<int>(luck % 32));
    if (!detail) {
        return;
    }
    if (!detail->isFlat && ground.topSlope()) {
        detail = &kOnSlopes;
    }

    const Vector3 light = draw.tileLight.ToVector3();
    // The pick used the lowest five bits and this takes the sixth, so both directions occur for
    // each detail.
    const bool isMirrored = luck / 32 % 2 == 0;
    // An upright detail gets one depth for all its columns, measured near the middle, so that it
    // isn't sheared by the slope.
    const int standing = DepthAt(ground, kTileSize / 2 - kArtPixel);
    for (int row = 0; row < static_cast<int>(detail->rows.size()); row++) {
        const std::string_view letters = detail->rows[static_cast<std::size_t>(row)];
        const int width = static_cast<int>(letters.size());
        for (int column = 0; column < width; column++) {
            // Mirroring reverses only the letters. The column still gives the true place, which
            // DepthAt needs to follow the slope.
            const char letter = letters[static_cast<std::size_t>(isMirrored ? width - 1 - column : column)];
            if (letter == '.') {
                continue;
            }
            const int x = column * kArtPixel;
            // On level ground the heap, with a rise of 2, has its first row at -4 and its last at
            // 0, just inside the block.
            const int y = (row - detail->rise) * kArtPixel + (detail->isFlat ? DepthAt(ground, x) : standing);
            // A single white texel is stretched to an art pixel. The clip to one is needed because
            // snow's light parts exceed 1.
            draw.spriteBatch2.Draw(
                TextureAssets::MagicPixel.Value(), draw.CellCorner() + Vector2(x, y), Rectangle(0, 0, 1, 1),
                Color(Vector3::Min(palette->At(letter) * light, Vector3::One)), 0, Vector2::Zero, Vector2(kArtPixel));
        }
    }
}

} // namespace sod
