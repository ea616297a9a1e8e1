// The seven herbs. The tile type is a herb's stage, and the frame its kind.
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/state/Dice.h"
#include "game/state/TileProperties.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// The values are stored in the world: a tile's frameX is its herb times kFrameStep. Reordering
// these names, or adding one in the middle, would turn planted herbs into others.
enum Herb { Daybloom, Moonglow, Blinkroot, Deathweed, Waterleaf, Fireblossom, Shiverthorn, kHerbCount };

int HerbOf(Tile tile) {
    return tile.frameX() / kFrameStep;
}

/// The herb that comes up wild on a ground, or -1.
int WildHerbOn(int ground) {
    // GrowsOn reads this table too, so a ground added here both sprouts the herb in the wild and
    // keeps it alive. Pots and planter boxes give -1, which is why nothing comes up in them
    // unsown.
    switch (ground) {
    case TileID::Grass:
    case TileID::HallowedGrass:
        return Daybloom;
    case TileID::JungleGrass:
        return Moonglow;
    case TileID::Dirt:
    case TileID::Mud:
        return Blinkroot;
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
    case TileID::Ebonstone:
    case TileID::Crimstone:
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return Deathweed;
    case TileID::Sand:
    case TileID::Pearlsand:
        return Waterleaf;
    case TileID::Ash:
    case TileID::AshGrass:
        return Fireblossom;
    case TileID::SnowBlock:
    case TileID::IceBlock:
    case TileID::CorruptIce:
    case TileID::HallowedIce:
    case TileID::FleshIce:
        return Shiverthorn;
    default:
        return -1;
    }
}

bool GrowsOn(int herb, int ground) {
    // Pots and planter boxes take any herb, while golf grass takes Daybloom alone. Neither is in
    // the wild table, so PlantAlch does not sow there.
    return WildHerbOn(ground) == herb || IsAnyOf(ground, {TileID::ClayPot, TileID::PlanterBox}) ||
           (herb == Daybloom && IsAnyOf(ground, {TileID::GolfGrass, TileID::GolfGrassHallowed}));
}

bool CanBeSownInLiquid(int herb, Tile tile) {
    // PlaceAlch asks this only when the cell holds liquid. Fireblossom then needs lava, Waterleaf
    // and Shiverthorn take anything but lava, and the other herbs take none.
    return herb == Fireblossom ? tile.lava() : (herb == Waterleaf || herb == Shiverthorn) && !tile.lava();
}

bool SurvivesLiquid(int herb, Tile tile) {
    // Not the same rule as for sowing: Moonglow cannot be sown in water but survives it, and
    // Shiverthorn can be sown in water but does not last there once GrowAlch runs.
    return herb == Fireblossom ? tile.lava()
                               : IsAnyOf(herb, {Moonglow, Waterleaf}) && tile.liquidType() == Tile::Liquid_Water;
}

bool IsInItsElement(int herb, int y) {
    return (herb == Daybloom && Main::dayTime) || (herb == Moonglow && !Main::dayTime) ||
           (herb == Waterleaf && Main::raining) || (herb == Blinkroot && y > Main::worldSurface) ||
           (herb == Fireblossom && y > Main::maxTilesY - 200);
}

// A herb in its element gets a second roll when the first one fails, so its chance is 1/50 + 49/50
// * 1/50, nearly 4% instead of 2%. Shiverthorn has no element and must also win a coin toss, which
// leaves it 1%.
bool Ripens(int herb, int y) {
    if (GenDice::OneIn(50)) {
        return herb != Shiverthorn || GenDice::OneIn(2);
    }
    return IsInItsElement(herb, y) && GenDice::OneIn(50);
}

void SetStage(int x, int y, int stage) {
    // Cells that already have the stage are skipped, so repeated checks of the same herb cause no
    // network traffic.
    if (Main::tile(x, y).type() != stage) {
        Main::tile(x, y).type(stage);
        Growth::Send(x, y);
    }
}

/// Most searches for a herb's place start below the surface.
int HighestSowingRow() {
    if (Main::remixWorld) {
        return 20;
    }
    // One search in forty starts halfway between the rock layer and the bottom: with a rock layer
    // at 600 and 1800 rows, at 1200 or deeper. Of the rest, one in ten may start as high as row
    // 20.
    if (GenDice::OneIn(40)) {
        return ToInt(Main::rockLayer + Main::maxTilesY) / 2;
    }
    return GenDice::OneIn(10) ? 20 : ToInt(Main::worldSurface);
}

bool IsCrowdedWithHerbs(int x, int y) {
    // The radius grows with the world's width, 15 cells at a scale of 1, so herbs thin out in
    // proportion. The clamps keep the box inside the world near its edges.
    const int radius = ToInt(Cells::WidthScale() * 15);
    int herbs = 0;
    Cells::ForEach(Max(x - radius, 4), Max(y - radius, 4), Min(x + radius, Main::maxTilesX - 4),
                   Min(y + radius, Main::maxTilesY - 4),
                   [&](int i, int j) { herbs += ToInt(Main::tileAlch[Main::tile(i, j).type()]); });
    return herbs > 4;
}

} // namespace

bool PlaceAlch(int x, int y, int style) {
    const Tile tile = Main::tile(x, y);
    const Tile ground = Main::tile(x, y + 1);
    if (tile.active() || !IsFullBlockHeader(ground.sTileHeader())) {
        return false;
    }
    // A style outside the seven herbs skips the ground and liquid tests and is stamped as given.
    if (style >= 0 && style < kHerbCount &&
        (!GrowsOn(style, ground.type()) || (tile.liquid() > 0 && !CanBeSownInLiquid(style, tile)))) {
        return false;
    }
    // Nothing is sent from here. A caller that changes the world on a host must send the cell
    // itself, as PlantAlch does.
    Cells::Stamp({x, y}, {1, 1}, TileID::ImmatureHerbs, {style * kFrameStep, 0});
    return true;
}

void PlantAlch() {
    const int x = GenDice::Next(20, Main::maxTilesX - 20);
    const int highest = HighestSowingRow();
    const int y = Cells::Ground(x, GenDice::Next(highest, Main::maxTilesY - 20), Main::maxTilesY - 20);
    const Tile above = Main::tile(x, y - 1);
    // Here y is the row of the ground and the herb goes one row above it, so that upper cell must
    // be empty and dry.
    if (!Main::tile(x, y).nactive() || above.active() || above.liquid() > 0 || IsCrowdedWithHerbs(x, y)) {
        return;
    }
    const int herb = WildHerbOn(Main::tile(x, y).type());
    // Only wild Waterleaf is kept off the beaches. The limit stands here and not in PlaceAlch, so
    // sowing through PlaceAlch directly is free of it.
    if (herb >= 0 && (herb != Waterleaf || Growth::IsInland(x)) && PlaceAlch(x, y - 1, herb)) {
        Growth::Send(x, y - 1);
    }
}

// Takes one random step for one herb. Drowning is settled first, so a herb in the wrong liquid
// dies before it can ripen.
void GrowAlch(int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (!tile.active()) {
        return;
    }
    const int herb = HerbOf(tile);
    if (tile.liquid() > 0 && !SurvivesLiquid(herb, tile)) {
        KillTile(x, y);
        Growth::Refresh(x, y);
    } else if (tile.type() == TileID::ImmatureHerbs) {
        if (Ripens(herb, y)) {
            Growth::Retype(x, y, TileID::MatureHerbs);
        }
    } else if (herb == Blinkroot) {
        // Blinkroot opens and closes at random. A mature one blooms with a chance of 2/3 * 1/2 =
        // 1/3, and a blooming one closes with a chance of 2/3, so about a third of them are in
        // bloom at a time.
        if (!GenDice::OneIn(3)) {
            const bool blooms = tile.type() == TileID::MatureHerbs && GenDice::OneIn(2);
            SetStage(x, y, blooms ? TileID::BloomingHerbs : TileID::MatureHerbs);
        }
    } else if (herb == Shiverthorn && tile.type() == TileID::MatureHerbs && GenDice::OneIn(30)) {
        Growth::Retype(x, y, TileID::BloomingHerbs);
    }
}

void CheckAlch(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const Tile ground = Main::tile(x, y + 1);
    tile.frameY(0);
    if (!ground.nactive() || ground.halfBrick()) {
        KillTile(x, y);
        return;
    }
    const int herb = HerbOf(tile);
    // Frames past the last herb are left standing, since no ground rule exists for them.
    if (herb >= kHerbCount) {
        return;
    }
    // Lava depth sets a Fireblossom's stage: above 16 it blooms, below that it falls back to
    // mature. An immature one is left to GrowAlch, and only the machine that runs the logic
    // decides.
    if (herb == Fireblossom && Main::LogicHost() && tile.lava() && tile.type() != TileID::ImmatureHerbs) {
        SetStage(x, y, tile.liquid() > 16 ? TileID::BloomingHerbs : TileID::MatureHerbs);
    }
    // Of the liquids only lava kills here. Herbs standing in the wrong water are left to GrowAlch.
    if (!GrowsOn(herb, ground.type()) || (herb != Fireblossom && tile.liquid() > 0 && tile.lava())) {
        KillTile(x, y);
    }
}

bool IsHarvestableHerbWithSeed(int type, int style) {
    if (type != TileID::MatureHerbs) {
        return type == TileID::BloomingHerbs;
    }
    // Only mature herbs get this far. Blinkroot and Shiverthorn fall to the default because they
    // have to reach the blooming stage itself, which GrowAlch gives them.
    switch (style) {
    case Daybloom:
        return Main::dayTime;
    case Moonglow:
        return !Main::dayTime;
    case Deathweed:
        return !Main::dayTime && (Main::bloodMoon || Main::moonPhase == 0);
    case Waterleaf:
        return Main::raining || Main::cloudAlpha > 0;
    case Fireblossom:
        return Main::dayTime && !Main::raining && Main::time > 40500;
    default:
        return false;
    }
}

void MatureTheHerbPlants() {
    Cells::ForWorld(10, [](int x, int y) {
        const Tile tile = Main::tile(x, y);
        if (y > Main::rockLayer && !tile.active() && tile.liquid() == 0 &&
            Cells::Holds(x, y + 1, TileID::Mud, TileID::Dirt) && SolidTile(x, y + 1) && GenDice::OneIn(25)) {
            Cells::Stamp({x, y}, {1, 1}, TileID::ImmatureHerbs, {Blinkroot * kFrameStep, 0});
        }
        // A Blinkroot sown just above is seen by this test as well, so it may ripen in the same
        // visit.
        if (tile.type() == TileID::ImmatureHerbs && GenDice::OneIn(3)) {
            const int herb = HerbOf(tile);
            // With the one-in-three roll above, an immature Blinkroot ends up blooming one time in
            // six and a Shiverthorn one time in nine. Other kinds can only become mature.
            const bool blooms = (herb == Blinkroot && GenDice::OneIn(2)) || (herb == Shiverthorn && GenDice::OneIn(3));
            tile.type(blooms ? TileID::BloomingHerbs : TileID::MatureHerbs);
        }
    });
}

} // namespace sod::WorldGen
