/*
 * Draws an ore or gem cell in two layers: the soil it lies in, then lumps cut from the ore's own
 * sheet. DrawVein lends the draw record to the soil and gives the ore's type and texture back
 * before DrawLumps, which reads both. The soil is searched for in the cells around, with a
 * fallback by vein type. Lumps holds the light of a three by three block of cells, so that the
 * quarters it lays blend toward the neighbours.
 */
#include "render/tiles/Veins.h"

#include "content/ids/TileSets.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/framing/Framing.h"
#include "game/world/tiles/Soil.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileLight.h"
#include "render/tiles/TilePaintSystemV2.h"

namespace sod {
namespace {

constexpr auto kVeins = TileID::Sets::Factory.CreateBoolSet(
    {TileID::Copper,         TileID::Tin,         TileID::Iron,       TileID::Lead,      TileID::Silver,
     TileID::Tungsten,       TileID::Gold,        TileID::Platinum,   TileID::Cobalt,    TileID::Palladium,
     TileID::Mythril,        TileID::Orichalcum,  TileID::Adamantite, TileID::Titanium,  TileID::Demonite,
     TileID::Crimtane,       TileID::Chlorophyte, TileID::LunarOre,   TileID::Hellstone, TileID::Amethyst,
     TileID::Topaz,          TileID::Sapphire,    TileID::Emerald,    TileID::Ruby,      TileID::Diamond,
     TileID::AmberStoneBlock});

// The sheet of a vein: a field of cells, each with half a cell around it, and below it the lumps of a cell that lies
// alone, of each slope and of half a cell.
constexpr int kFieldCells = 6;
constexpr int kAlone = 0;
constexpr int kFirstSlope = 1;
constexpr int kHalf = 5;
constexpr int kMargin = kTileSize / 2;
// A picture with its margins and a gap of 2, which is 34 for a cell of 16. The reach of 4 stays
// within the margin of 8, so the next picture never shows.
constexpr int kLumpPitch = 2 * kTileSize + 2;
/// How far lumps reach out of their cell.
constexpr int kReach = 4;

/// Where no soil is near.
int OwnSoil(int vein) {
    switch (vein) {
    case TileID::Demonite:
        return TileID::Ebonstone;
    case TileID::Crimtane:
        return TileID::Crimstone;
    case TileID::Chlorophyte:
        return TileID::Mud;
    case TileID::Hellstone:
        return TileID::Ash;
    default:
        return TileID::Stone;
    }
}

/// The sides on which the cell's soil runs on into its neighbour.
int JoinedSides(const TileDrawInfo& draw) {
    const Tile tile = draw.tileCache;
    const auto holds = [&](int x, int y) {
        const Tile other = TileData::Safe(draw.x + x, draw.y + y);
        return other.active() && (IsVein(other.type()) || SoilOf(other.type()));
    };
    const auto at = [&](int x, int y) { return TileData::Safe(draw.x + x, draw.y + y); };
    int sides = 0;
    // An edge joins only where both cells are whole along it. A half block is open at its top, so
    // it fails as this cell looking up and as the other looking down, but still joins sideways.
    sides |= !tile.topSlope() && !tile.halfBrick() && holds(0, -1) && !at(0, -1).bottomSlope() ? Framing::kAbove : 0;
    sides |= !tile.bottomSlope() && holds(0, 1) && !at(0, 1).topSlope() && !at(0, 1).halfBrick() ? Framing::kBelow : 0;
    sides |= !tile.leftSlope() && holds(-1, 0) && !at(-1, 0).rightSlope() ? Framing::kLeftOf : 0;
    sides |= !tile.rightSlope() && holds(1, 0) && !at(1, 0).leftSlope() ? Framing::kRightOf : 0;
    return sides;
}

bool IsAlone(const TileDrawInfo& draw) {
    // Corners do not count. typeCache must hold the ore here, not the soil.
    constexpr Point kSides[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};
    return std::ranges::none_of(kSides, [&](Point side) {
        const Tile other = TileData::Safe(draw.x + side.X, draw.y + side.Y);
        return other.active() && other.type() == draw.typeCache;
    });
}

Point SourceOf(const TileDrawInfo& draw) {
    const Tile tile = draw.tileCache;
    // Shape goes first, so a sloped cell takes its own lump even amid a vein: slope 2 reads from 2
    // * 34 + 8 = 76 across and 6 * 34 + 8 = 212 down. In the field, neighbouring cells take
    // neighbouring pictures, and the pattern repeats after 6.
    const Point place = tile.slope() != 0  ? Point(kFirstSlope + tile.slope() - 1, kFieldCells)
                        : tile.halfBrick() ? Point(kHalf, kFieldCells)
                        : IsAlone(draw)    ? Point(kAlone, kFieldCells)
                                           : Point(draw.x % kFieldCells, draw.y % kFieldCells);
    return {place.X * kLumpPitch + kMargin, place.Y * kLumpPitch + kMargin};
}

/// Lays parts of the cell's lumps, measured from its corner.
class Lumps {
public:
    explicit Lumps(const TileDrawInfo& draw) : _draw(draw), _source(SourceOf(draw)) {
        const Color own = GetFinalLight(draw);
        // Even light gives all nine entries the cell's own colour. It is also used where tileLight
        // no longer equals the light map, as the neighbours' plain light would not match it.
        const bool isEven = !draw.smoothLighting || draw.tileCache.inActive() || draw.tileCache.fullbrightBlock() ||
                            draw.tileLight != draw.light.ColorAt(draw.x, draw.y);
        for (int column = 0; column < 3; column++) {
            for (int row = 0; row < 3; row++) {
                Color& light = _lights[column][row] = own;
                if (!isEven && (column != 1 || row != 1)) {
                    light = draw.light.ColorAt(draw.x + column - 1, draw.y + row - 1);
                    Main::shine(light, draw.typeCache);
                }
            }
        }
    }

    void Lay(int left, int top, int right, int bottom) const {
        const VertexColors colors(LightAt(left, top), LightAt(right, top), LightAt(right, bottom),
                                  LightAt(left, bottom));
        _draw.spriteBatch2.Draw(_draw.drawTexture, _draw.CellCorner() + Vector2(left, top),
                                Rectangle(_source.X + left, _source.Y + top, right - left, bottom - top), colors);
    }

private:
    /// Blended between the middles of the cells.
    Color LightAt(int x, int y) const {
        // At x = -4 the point is (-4 + 8) / 16 = 0.25 of the way from the left cell's middle to
        // this one's; x = 20 is 0.75 of the way to the right one's. Both x and y must stay within
        // -8 to 24.
        const int column = x < kMargin ? 0 : 1;
        const int row = y < kMargin ? 0 : 1;
        const float across = ToFloat(x + kMargin - column * kTileSize) / kTileSize;
        const float down = ToFloat(y + kMargin - row * kTileSize) / kTileSize;
        return LightWithin(
            {_lights[column][row], _lights[column + 1][row], _lights[column + 1][row + 1], _lights[column][row + 1]},
            across, down);
    }

    const TileDrawInfo& _draw;
    const Point _source;
    Color _lights[3][3];
};

/// Lumps end whole, and stand out of the rock where it borders on air. Only what was built beside it hides a part.
void DrawLumps(const TileDrawInfo& draw) {
    const Lumps lumps(draw);
    const PaintScope painted(draw.spriteBatch2, draw.drawEffect);
    const auto reach = [&draw](int x, int y) {
        const Tile beside = TileData::Safe(draw.x + x, draw.y + y);
        const bool isBuilt =
            beside.active() && Main::tileSolid[beside.type()] && !IsVein(beside.type()) && !SoilOf(beside.type());
        return isBuilt ? 0 : kReach;
    };
    const int left = -reach(-1, 0);
    const int top = -reach(0, -1);
    const int right = kTileSize + reach(1, 0);
    const int bottom = kTileSize + reach(0, 1);
    const int middle = kTileSize / 2;
    // The quarters meet where the cell's own light lies; a single quad would blend its corners
    // only. With brick on the left and air elsewhere, they span 0 to 20 across and -4 to 20 down.
    lumps.Lay(left, top, middle, middle);
    lumps.Lay(middle, top, right, middle);
    lumps.Lay(left, middle, middle, bottom);
    lumps.Lay(middle, middle, right, bottom);
}

} // namespace

bool IsVein(int type) {
    return kVeins[type];
}

std::optional<int> SoilOf(int type) {
    // Grass is answered before its own looseness is asked, and moss counts as stone. The two
    // living woods are no soil, whatever their looseness.
    if (const std::optional<int> soil = WorldGen::SoilOfGrass(type)) {
        return soil;
    }
    const bool isRoot = type == TileID::LivingWood || type == TileID::LivingMahogany;
    return Main::tileMoss[type]               ? std::optional<int>(TileID::Stone)
           : LoosenessOf(type) > 0 && !isRoot ? std::optional(type)
                                              : std::nullopt;
}

int SoilAround(int x, int y) {
    constexpr int kFurthest = 6;
    constexpr Point kWays[] = {{0, 1}, {-1, 0}, {1, 0}, {0, -1}};
    // Searches outward in a cross. Soil one cell above beats soil two below; at equal distance the
    // order of kWays decides. If all 24 cells fail, the vein's type does.
    for (int distance = 1; distance <= kFurthest; distance++) {
        for (const Point way : kWays) {
            const Tile tile = TileData::Safe(x + way.X * distance, y + way.Y * distance);
            if (const std::optional<int> soil = tile.active() ? SoilOf(tile.type()) : std::nullopt) {
                return *soil;
            }
        }
    }
    return OwnSoil(TileData::Safe(x, y).type());
}

void DrawVein(TileDrawInfo& draw) {
    const int vein = draw.typeCache;
    Texture2D* const lumps = draw.drawTexture;
    const int joined = JoinedSides(draw);
    // The last argument is 0 to 2 and changes with a step to any side, by 1 across and 2 down, so
    // cells that share a side differ.
    const Point frame = Framing::FrameJoinedOn(joined, (draw.x * 7 + draw.y * 5) % 3);

    draw.typeCache = SoilAround(draw.x, draw.y);
    draw.drawTexture = TileSheet(draw.typeCache);
    draw.tileFrameX = frame.X;
    draw.tileFrameY = frame.Y;
    if (draw.drawTexture) {
        DrawTileSprite(draw);
        // Holds to the end of this block, so the seams go in ahead of what the batch already has,
        // and the lumps after it go on top.
        const ScopedValue beneath(draw.spriteBatch2.BatchDefferedHeadInsert, true);
        DrawSoilSeams(draw);
    }
    // IsAlone and the shine need the ore's type, and Lay its sheet. The frame in the record stays
    // the soil's on return.
    draw.typeCache = vein;
    draw.drawTexture = lumps;
    DrawLumps(draw);
}

} // namespace sod
