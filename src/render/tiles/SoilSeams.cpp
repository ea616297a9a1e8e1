// The ragged seam of two soils that have no blended pictures for each other.
#include "content/ids/SetFactory.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/framing/Framing.h"
#include "game/world/tiles/Soil.h"
#include "render/tiles/RockFace.h"
#include "render/tiles/SeamLobes.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileLight.h"
#include "render/tiles/Veins.h"

namespace sod {
namespace {

/// Each soil has a rank of its own. Two of the same would meet in their outlines, whose corners are open.
constexpr auto kLooseness = [] {
    using namespace TileID;
    // Types that are not soil keep 0, which means no rank.
    Array<std::uint8_t, Room> looseness{};
    std::uint8_t rank = 0;
    // Any soil spills over the roots of giant trees.
    for (const int soil : {LivingWood,
                           LivingMahogany,
                           Granite,
                           Marble,
                           Stone,
                           Ebonstone,
                           Crimstone,
                           Pearlstone,
                           Sandstone,
                           CorruptSandstone,
                           CrimsonSandstone,
                           HallowSandstone,
                           IceBlock,
                           CorruptIce,
                           FleshIce,
                           HallowedIce,
                           HardenedSand,
                           CorruptHardenedSand,
                           CrimsonHardenedSand,
                           HallowHardenedSand,
                           ClayBlock,
                           Mud,
                           Dirt,
                           Ash,
                           Silt,
                           Slush,
                           SnowBlock,
                           Sand,
                           Ebonsand,
                           Crimsand,
                           Pearlsand,
                           Hive,
                           HoneyBlock,
                           CrispyHoneyBlock}) {
        // Ranks start at 1 and follow the list, so a type further down spills over those above it:
        // Stone gets 5 and Dirt 23, and dirt lies over stone. Moving an entry changes which way
        // its seams bulge.
        looseness[soil] = ++rank;
    }
    for (const int moss : {GreenMoss, BrownMoss, RedMoss, BlueMoss, PurpleMoss, LavaMoss, KryptonMoss, XenonMoss,
                           ArgonMoss, VioletMoss, RainbowMoss}) {
        // Moss shares the rank of stone, so neither spills over the other.
        looseness[moss] = looseness[Stone];
    }
    for (int type = 0; type < Room; ++type) {
        // Has to run after the list, since it copies ranks from there. Grass on a soil without a
        // rank stays at 0.
        if (const std::optional<int> soil = WorldGen::SoilOfGrass(type)) {
            looseness[type] = looseness[*soil];
        }
    }
    return looseness;
}();

constexpr int kAllSides = Framing::kAbove | Framing::kBelow | Framing::kLeftOf | Framing::kRightOf;

/// What a cell shows around its seams.
struct Sides {
    // Within the ground, grass shows its soil.
    explicit Sides(Tile tile)
        : seamless(IsVein(tile.type()) || WorldGen::SoilOfGrass(tile.type()) ? kAllSides
                                                                             : Framing::SeamlessSides(tile)),
          open(IsVein(tile.type()) ? 0 : Framing::OpenSides(tile)) {}

    // Both fields hold Framing's side bits. A vein counts as seamless all round and as open
    // nowhere, while grass is seamless all round but keeps its open sides.
    int seamless;
    int open;
};

// Veins pass without a rank, because the soil around them stands in for theirs. Slopes pass too
// and are handled piece by piece in Seam::Lay.
bool IsPlain(Tile tile) {
    return tile.active() && (kLooseness[tile.type()] > 0 || IsVein(tile.type())) && !tile.halfBrick() &&
           tile.color() == 0 && !tile.inActive() && !tile.invisibleBlock();
}

/// Whether a slope leaves that side of the cell open.
bool IsCut(Tile tile, int side) {
    return (side == Framing::kAbove && tile.topSlope()) || (side == Framing::kBelow && tile.bottomSlope()) ||
           (side == Framing::kLeftOf && tile.leftSlope()) || (side == Framing::kRightOf && tile.rightSlope());
}

bool IsSolid(int x, int y) {
    const Tile tile = TileData::Safe(x, y);
    return tile.active() && Main::tileSolid[tile.type()] && !Main::tileSolidTop[tile.type()];
}

/// Where a soil's ground lies that ends where the cell does, but not at the seam.
Point GroundFrame(int soil, Point cell, int seam) {
    // The seam's side counts as joined whatever lies there, so the frame has no outline along it.
    // Another side without a solid neighbour stays open: with a seam on the left and air on the
    // right, the ground still ends in its right outline.
    const int joined = seam | (IsSolid(cell.X, cell.Y - 1) ? Framing::kAbove : 0) |
                       (IsSolid(cell.X, cell.Y + 1) ? Framing::kBelow : 0) |
                       (IsSolid(cell.X - 1, cell.Y) ? Framing::kLeftOf : 0) |
                       (IsSolid(cell.X + 1, cell.Y) ? Framing::kRightOf : 0);
    return joined == kAllSides && IsRock(soil) ? FaceFrame(cell.X, cell.Y) : Framing::FrameJoinedOn(joined, 1);
}

/// Whether a point of the cell, in texels, lies on its ground and clear of the outline of a slope.
bool IsOnGround(Tile tile, int x, int y) {
    constexpr int kOutline = 2;
    // Height is measured from the whole horizontal edge, and width from the cut upright one. In a
    // 16-texel cell cut at top and left, (12, 8) gives 8 + 2 <= 12 and is ground, while (8, 8)
    // gives 10 > 8 and is not.
    const int height = tile.topSlope() ? kTileSize - y : y;
    return tile.slope() == 0 || height + kOutline <= (tile.rightSlope() ? kTileSize - x : x);
}

/// The upper or the left edge of a cell, where its soil meets another.
class Seam {
public:
    // `before` is the cell above or to the left, and `other` is its tile. The looser soil is the
    // one laid: over the earlier cell if it belongs to the drawn tile, otherwise over the drawn
    // tile.
    Seam(const TileDrawInfo& draw, Tile other, int otherSoil, Point before, bool isUpright, bool hasOutlines,
         bool isOneSoil)
        : _draw(draw), _before(other), _isUpright(isUpright),
          _spillsBack(kLooseness[draw.typeCache] > kLooseness[otherSoil]),
          _spilled(_spillsBack ? draw.typeCache : otherSoil), _sheet(TileSheet(_spilled)),
          _isFullBright(draw.tileCache.fullbrightBlock() || other.fullbrightBlock()), _hasOutlines(hasOutlines),
          _isWhole(draw.tileCache.slope() == 0), _isWholeBefore(other.slope() == 0), _isOneSoil(isOneSoil) {
        // Light and ground are fetched only for cells that Draw lays something on. Outline strips
        // fall on both sides of the edge, lobes on one.
        if (hasOutlines || !_spillsBack) {
            _lights = draw.light.Corners(draw.x, draw.y);
            _ground = GroundFrame(_spilled, {draw.x, draw.y}, isUpright ? Framing::kLeftOf : Framing::kAbove);
        }
        if (hasOutlines || _spillsBack) {
            _lightsBefore = draw.light.Corners(before.X, before.Y);
            _groundBefore = GroundFrame(_spilled, before, isUpright ? Framing::kRightOf : Framing::kBelow);
        }
    }

    /// Lays lobes of the looser soil over the other. Where they end in outlines, it covers those as well.
    void Draw() const {
        if (!_sheet) {
            return;
        }
        constexpr int kOutline = 4;
        if (_hasOutlines) {
            // Two strips, each 4 texels deep, cover the outlines before and after the edge along
            // its full length.
            Lay(0, kTileSize, -kOutline, kOutline);
            Lay(0, kTileSize, 0, kOutline);
        }
        if (_isOneSoil) {
            return;
        }
        // Lobes begin where the strips end. With outlines, a lobe of depth 6 runs from -10 to -4
        // when it spills back, and from 4 to 10 when it spills forward.
        const int start = _hasOutlines ? kOutline : 0;
        ForEachSeamLobe(_draw.x, _draw.y, _isUpright, [&](int along, int length, int depth) {
            Lay(along, length, _spillsBack ? -start - depth : start, depth);
        });
    }

private:
    /// `across` is measured from the edge into the cell.
    void Lay(int along, int length, int across, int depth) const {
        // Swaps the axes for an upright seam, so that one set of along and across values serves
        // both directions.
        const auto at = [this](int x, int y) { return _isUpright ? Point(y, x) : Point(x, y); };
        const Point offset = at(along, across);
        const Point size = at(length, depth);
        const Tile under = across < 0 ? _before : _draw.tileCache;
        if (!(across < 0 ? _isWholeBefore : _isWhole)) {
            // On a sloped block a long piece is split into parts 2 texels long, so those on its
            // ground are drawn even where others miss it. A part of length 2 is not split again,
            // which ends the recursion.
            if (length > 2) {
                for (int part = 0; part < length; part += 2) {
                    Lay(along + part, 2, across, depth);
                }
                return;
            }
            // Turns an offset before the edge into that cell's own coordinates: in a 16-texel
            // cell, -4 becomes 12.
            const Point corner((offset.X + kTileSize) % kTileSize, (offset.Y + kTileSize) % kTileSize);
            // The ground of a slope has a straight edge, so a rectangle with all four corners on
            // it lies on it entirely.
            if (!IsOnGround(under, corner.X, corner.Y) || !IsOnGround(under, corner.X + size.X, corner.Y) ||
                !IsOnGround(under, corner.X, corner.Y + size.Y) ||
                !IsOnGround(under, corner.X + size.X, corner.Y + size.Y)) {
                return;
            }
        }
        // From the middle of the sheet's ground, as if it went on here.
        const Point ground = across < 0 ? _groundBefore : _ground;
        const Rectangle source(ground.X + (offset.X + 16) % 16, ground.Y + (offset.Y + 16) % 16, size.X, size.Y);
        const auto light = [&](int x, int y) { return LightAt(offset.X + x, offset.Y + y); };
        const bool isSmall = length < kTileSize;
        // A short piece takes one light from its middle. A strip along the whole edge is shaded
        // between its four corners, clockwise from the upper left.
        const VertexColors colors =
            isSmall ? VertexColors(light(size.X / 2, size.Y / 2))
                    : VertexColors(light(0, 0), light(size.X, 0), light(size.X, size.Y), light(0, size.Y));
        _draw.spriteBatch2.Draw(_sheet, _draw.CellCorner() + Vector2(offset.X, offset.Y), source, colors);
    }

    Color LightAt(int x, int y) const {
        // A point before the edge is lit from the earlier cell: with 16-texel cells, x = -4 reads
        // it at 12 / 16 = 0.75. The outline strip before the edge ends at 0 and there uses the
        // drawn cell's light, as the strip after it does, so the two meet without a step. This is
        // why outlines need both sets of lights.
        const bool isBefore = x < 0 || y < 0;
        const VertexColors& lights = isBefore ? _lightsBefore : _lights;
        const float across = ToFloat(x < 0 ? x + kTileSize : x) / kTileSize;
        const float down = ToFloat(y < 0 ? y + kTileSize : y) / kTileSize;
        Color light = _isFullBright ? Color::White : LightWithin(lights, across, down);
        if (Main::tileShine2[_spilled]) {
            Main::shine(light, _spilled);
        }
        return light;
    }

    const TileDrawInfo& _draw;
    const Tile _before;
    const bool _isUpright;
    const bool _spillsBack;
    // Members are initialised in the order they are declared, so this has to stay after
    // _spillsBack, which it reads, and before _sheet, which reads it.
    const int _spilled;
    Texture2D* const _sheet;
    const bool _isFullBright;
    const bool _hasOutlines;
    const bool _isWhole;
    const bool _isWholeBefore;
    const bool _isOneSoil;
    /// Of the cell and of the one beyond the edge, where needed.
    VertexColors _lights;
    VertexColors _lightsBefore;
    Point _ground;
    Point _groundBefore;
};

} // namespace

// Gives 0 for a type without a rank. `type` indexes the table directly and has to be below
// TileID::Room.
int LoosenessOf(int type) {
    return kLooseness[type];
}

// Each tile looks only at its upper and left edges, so the seam between two cells is drawn once,
// from the lower or the right one. Ranks go by typeCache, while shape and paint are read from the
// tile itself.
void DrawSoilSeams(const TileDrawInfo& draw) {
    const Tile own = draw.tileCache;
    if (kLooseness[draw.typeCache] == 0 || !IsPlain(own)) {
        return;
    }
    for (const bool isUpright : {false, true}) {
        const Point before(draw.x - (isUpright ? 1 : 0), draw.y - (isUpright ? 0 : 1));
        const Tile other = TileData::Safe(before.X, before.Y);
        // Two veins of one type are not skipped, as the soils around them can differ.
        const bool isSameBlock = other.type() == own.type() && !IsVein(other.type());
        if (isSameBlock || !IsPlain(other)) {
            continue;
        }
        const int ownSide = isUpright ? Framing::kLeftOf : Framing::kAbove;
        const int othersSide = isUpright ? Framing::kRightOf : Framing::kBelow;
        // Where a slope cuts either side, the two soils do not meet along the edge.
        if (IsCut(own, ownSide) || IsCut(other, othersSide)) {
            continue;
        }
        const int othersSoil = IsVein(other.type()) ? SoilAround(before.X, before.Y) : other.type();
        const bool isOneSoil = othersSoil == draw.typeCache;
        // With equal ranks, as between a soil and its grass, neither is the looser one.
        if (!isOneSoil && kLooseness[othersSoil] == kLooseness[draw.typeCache]) {
            continue;
        }
        const Sides sides(own);
        const Sides othersSides(other);
        const bool hasOutline = (sides.open & ownSide) != 0;
        const bool hasOthersOutline = (othersSides.open & othersSide) != 0;
        // Round a vein a soil can end in an outline before its own kind.
        if (isOneSoil && !hasOutline && !hasOthersOutline) {
            continue;
        }
        const bool isSeamless = (sides.seamless & ownSide) != 0;
        const bool isOthersSeamless = (othersSides.seamless & othersSide) != 0;
        // Both sides have to be open or seamless; if one is neither, nothing is laid. An outline
        // on one side alone is enough for strips on both.
        if ((hasOutline || isSeamless) && (hasOthersOutline || isOthersSeamless)) {
            Seam(draw, other, othersSoil, before, isUpright, hasOutline || hasOthersOutline, isOneSoil).Draw();
        }
    }
}

} // namespace sod
