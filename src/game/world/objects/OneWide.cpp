#include "game/world/objects/OneWide.h"

#include "content/ids/TileSets.h"
#include "game/state/GenRandom.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"

namespace sod::WorldGen {
namespace {

constexpr int kChairStyleHeight = 40;
/// Each kind of sapling has three variations.
constexpr int kSaplingGroupWidth = 54;
constexpr int kGnomeLowerFrameY = 20;

/// The grounds of each group of the saplings' sheet.
constexpr std::pair<int, int> kSaplingGroups[] = {
    {TileID::Grass, 0},         {TileID::GolfGrass, 0},
    {TileID::SnowBlock, 1},     {TileID::JungleGrass, 2},
    {TileID::CorruptGrass, 3},  {TileID::CorruptJungleGrass, 3},
    {TileID::CrimsonGrass, 4},  {TileID::CrimsonJungleGrass, 4},
    {TileID::HallowedGrass, 5}, {TileID::GolfGrassHallowed, 5},
    {TileID::Sand, 6},          {TileID::Pearlsand, 7},
    {TileID::Crimsand, 8},      {TileID::Ebonsand, 9},
    {TileID::AshGrass, 10},
};

bool IsGroundOrPlatform(int x, int y) {
    return SolidTileAllowBottomSlope(x, y) || TileID::Sets::Platforms[Main::tile(x, y).type()];
}

/// Gives a sapling the look that goes with its ground; false when nothing grows there.
bool MatchSaplingToGround(const Footprint& sapling) {
    const int ground = Main::tile(sapling.left, sapling.Floor()).type();
    const auto* found = std::ranges::find(kSaplingGroups, ground, &std::pair<int, int>::first);
    if (found == std::end(kSaplingGroups)) {
        return false;
    }
    if (Main::tile(sapling.left, sapling.top).frameX() / kSaplingGroupWidth != found->second) {
        const int frameX = found->second * kSaplingGroupWidth + genRand().Next(3) * kFrameStep;
        sapling.ForEach([frameX](Tile tile, int, int) { tile.frameX(frameX); });
    }
    return true;
}

int ColumnHeight(int type) {
    return type == TileID::Lampposts ? 6 : 3;
}

void BreakNarrow(const Footprint& object, int dropRow, int style) {
    const bool slim = object.type == TileID::LavaLamp || object.type == TileID::SillyBalloonTile ||
                      object.type == TileID::GardenGnome;
    const Demolition demolition;
    if (object.Kill()) {
        DropAt({object.left, dropRow}, GetObjectItemDrop(object.type, style), 1, {slim ? 16 : 32, 32});
    }
}

} // namespace

void Place1x2(int x, int y, int type, int style) {
    const int frameX = type == TileID::Saplings ? genRand().Next(3) * kFrameStep : 0;
    if (InWorld(x, y) && SolidTile2(x, y + 1) && Footprint{.left = x, .top = y - 1}.IsVacant()) {
        Footprint{type, x, y - 1, 1, 2, {frameX, style * kChairStyleHeight}}.Write();
    }
}

void Check1x2(int x, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Tile cell = Main::tile(x, j);
    const int style = cell.frameY() / kChairStyleHeight;
    const Footprint object{type, x, cell.frameY() % kChairStyleHeight == kFrameStep ? j - 1 : j, 1, 2};
    const bool whole = object.All([&](Tile tile, int, int row) {
        return tile.type() == type && tile.frameY() == style * kChairStyleHeight + row * kFrameStep;
    });
    if (whole && object.StandsOn(IsGroundOrPlatform) && (type != TileID::Saplings || MatchSaplingToGround(object))) {
        return;
    }
    BreakNarrow(object, object.top, type == TileID::GolfCupFlag ? cell.frameX() / kFrameStep : style);
}

void Place1xX(int x, int y, int type, int style) {
    const int height = ColumnHeight(type);
    const Footprint column{type, x, y - height + 1, 1, height, {0, style * height * kFrameStep}};
    if (type != TileID::Lamps || column.IsDry()) {
        column.TryStand();
    }
}

void Check1xX(int x, int j, int type) {
    const Footprint column = Footprint::Around(x, j, type, 1, ColumnHeight(type));
    if (!destroyObject && !column.IsStanding()) {
        BreakNarrow(column, j, type == TileID::SillyBalloonTile ? column.StyleColumn() : column.StyleRow());
    }
}

void CheckGnome(int x, int j) {
    if (destroyObject) {
        return;
    }
    const Footprint gnome{TileID::GardenGnome, x, Main::tile(x, j).frameY() > 0 ? j - 1 : j, 1, 2};
    const bool whole = gnome.All(
        [&](Tile tile, int, int row) { return tile.type() == gnome.type && tile.frameY() == row * kGnomeLowerFrameY; });
    if (!whole || !gnome.StandsOn(IsGroundOrPlatform)) {
        BreakNarrow(gnome, gnome.top, 0);
    }
}

} // namespace sod::WorldGen
