/*
 * Puts one tile or object into the world and reports whether the cell holds one afterwards.
 * PlaceTile first runs the tests that all types share (range, room or soil, support, liquid),
 * adjusting grass and moss to their ground on the way. It then packs the request into a Placement
 * for PlaceByRule, and PlaceSingleTile writes the types that have no rule. Framing, sound and dust
 * follow only once the cell is known to be filled.
 */
#include "game/world/editing/PlaceTile.h"

#include "content/ids/AllTiles.h"
#include "content/ids/DustID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "content/ids/TorchID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/PlacementRules.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Grass.h"
#include "game/world/tiles/Soil.h"
#include "game/world/tracks/MinecartTracks.h"

namespace sod::WorldGen {
namespace {

constexpr int kCoralPitch = 26;

/// The block that a grass is sown on. Golf grass is mown, never sown.
std::optional<int> SoilFor(int type) {
    // Having no soil, the two golf grasses pass by the soil test in HasRoom and are judged by the
    // tests after it.
    return type == TileID::GolfGrass || type == TileID::GolfGrassHallowed ? std::nullopt : SoilOfGrass(type);
}

/// Grass and moss need their own ground in the cell; any other block needs the cell to itself.
bool HasRoom(int i, int j, Tile tile, int type, bool forced) {
    // Grass and moss return before forced is read, so forcing cannot put them on wrong ground. For
    // blocks that are not solid this test is always passed.
    if (const auto soil = SoilFor(type)) {
        return tile.active() && tile.type() == *soil;
    }
    if (Main::tileMoss[type]) {
        return tile.active() && (tile.type() == TileID::Stone || tile.type() == TileID::GrayBrick);
    }
    return forced || !Main::tileSolid[type] || Collision::EmptyTile(i, j);
}

// Types that are not named here pass. Plants, for example, test their ground in their own rules.
bool HasSupport(int i, int j, int type) {
    const Tile above = Main::tile(i, j - 1);
    const Tile below = Main::tile(i, j + 1);
    switch (type) {
    case TileID::Coral:
        return !above.active() && below.active() && Main::tileSolid[below.type()] &&
               below.blockType() == Tile::Type_Solid;
    case TileID::WaterDrip:
    case TileID::LavaDrip:
    case TileID::HoneyDrip:
    case TileID::SandDrip:
        return above.IsLoaded() && !above.bottomSlope();
    default:
        return true;
    }
}

bool NeedsDryCell(int type, int style) {
    if (type == TileID::Torches) {
        // For torches the style decides: these three may stand in liquid, all others need a dry
        // cell.
        return style != TorchID::Cursed && style != TorchID::Ichor && style != TorchID::Coral;
    }
    static constexpr Array kDryPlants{
        TileID::Plants,  TileID::Saplings,       TileID::CorruptPlants, TileID::Sunflower,     TileID::CorruptThorns,
        TileID::Cobweb,  TileID::JungleThorns,   TileID::MushroomTrees, TileID::CrimsonPlants, TileID::CrimsonThorns,
        TileID::SeaOats, TileID::ZavuzezsFlower, TileID::AshPlants,     TileID::GlowTulip};
    return kDryPlants.Contains(type);
}

void PlaceSingleTile(Tile tile, int type, int style) {
    if (type == TileID::MinecartTrack) {
        Minecart::PlaceTrack(tile, style);
        return;
    }
    if (type == TileID::Coral) {
        // One of six looks, at 0, 26, 52, 78, 104 or 130.
        tile.frameX(genRand().Next(6) * kCoralPitch);
    } else if (type == TileID::PlanterBox || type == TileID::Platforms) {
        tile.frameY(style * kFramePitch);
    }
    tile.active(true);
    tile.type(type);
    // Has to follow the write of the type, since the paint is chosen by what the cell now holds.
    PaintFestiveSand(tile);
}

void PlayPlacingEffects(int i, int j, int type) {
    switch (type) {
    case TileID::MinecartTrack:
        SoundEngine::PlaySound(SoundID::Item52, i * kTileSize, j * kTileSize);
        break;
    case TileID::MagicalIceBlock:
        SoundEngine::PlaySound(SoundID::Item30, i * kTileSize, j * kTileSize);
        break;
    case TileID::CopperCoinPile:
    case TileID::SilverCoinPile:
    case TileID::GoldCoinPile:
    case TileID::PlatinumCoinPile:
        SoundEngine::PlaySound(SoundID::Coins, i * kTileSize, j * kTileSize);
        break;
    default:
        SoundEngine::PlaySound(SoundID::Dig, i * kTileSize, j * kTileSize);
        break;
    }
    if (type == TileID::Demonite || type == TileID::DemoniteBrick) {
        for (int count = 0; count < 3; ++count) {
            Dust::NewDust(Vector2(i * kTileSize, j * kTileSize), 16, 16, DustID::Corruption);
        }
    }
}

} // namespace

void PaintFestiveSand(Tile tile) {
    if (Main::tenthAnniversaryWorld && !Main::remixWorld &&
        Array{TileID::Sand, TileID::Sandstone, TileID::HardenedSand}.Contains(tile.type())) {
        tile.color(PaintID::CyanPaint);
    }
}

bool MakesRoomFor(int present, int placed) {
    static constexpr Array kDrips{TileID::WaterDrip, TileID::LavaDrip, TileID::HoneyDrip, TileID::SandDrip};
    // Both types are used as indices, so an empty cell must not be passed as -1. For moss and sown
    // grass the answer is yes whatever is present; it is HasRoom that insists on the right ground.
    return (Main::tileCut[present] && present != TileID::RollingCactus) || kDrips.Contains(present) ||
           TileID::Sets::BreakableWhenPlacing[present] || Main::tileMoss[placed] || SoilFor(placed).has_value();
}

bool PlaceTile(int i, int j, int type, bool mute, bool forced, int plr, int style) {
    // The range of the type is tested first because it is an index into many tables further down.
    if (!InWorld(i, j) || type < 0 || type >= TileID::Count) {
        return false;
    }
    const Tile tile = Main::tile(i, j);
    const int oldType = tile.active() ? tile.type() : -1;
    if (gen && oldType == TileID::FallenLog) {
        return false;
    }
    // Must come before HasRoom, which compares the cell with the soil of the type: on mud, only
    // the jungle kind of the grass can find its soil.
    if (oldType == TileID::Mud && type == TileID::CrimsonGrass) {
        type = TileID::CrimsonJungleGrass;
    } else if (oldType == TileID::Mud && type == TileID::CorruptGrass) {
        type = TileID::CorruptJungleGrass;
    }
    if (!HasRoom(i, j, tile, type, forced) || !HasSupport(i, j, type)) {
        return false;
    }
    // HasRoom has accepted the moss on GrayBrick by now; from here on the kind that MossConversion
    // gives for the brick is placed.
    if (Main::tileMoss[type] && oldType == TileID::GrayBrick) {
        type = MossConversion(type, oldType);
    }
    if ((tile.liquid() > 0 || tile.checkingLiquid()) && NeedsDryCell(type, style)) {
        return false;
    }

    // An empty cell has oldType -1, and the test of the active flag keeps that from being used as
    // an index. The reset comes before PlaceByRule so that it cannot wipe a frame written there.
    if (TileID::Sets::ResetsHalfBrickPlacementAttempt[type] && (!tile.active() || !Main::tileFrameImportant[oldType])) {
        tile.halfBrick(false);
        tile.SetFrameXY(0, 0);
    }
    const Placement placement{.x = i, .y = j, .tile = tile, .type = type, .style = style, .player = plr, .mute = mute};
    switch (PlaceByRule(placement)) {
    case PlacementResult::Refused:
        return false;
    case PlacementResult::NoRule:
        PlaceSingleTile(tile, type, style);
        break;
    case PlacementResult::Attempted:
        break;
    }
    // A rule that was only attempted reports no failure, as when PlaceGrassPlant finds no fit
    // place. An empty cell is the sign of it.
    if (!tile.active()) {
        return false;
    }

    // Asks for the type in the cell, not the one requested, as a rule may have put down another:
    // thorns in place of a plant, for instance.
    if (TileID::Sets::BlocksWaterDrawingBehindSelf[tile.type()]) {
        SquareWallFrame(i, j);
    }
    SquareTileFrame(i, j);
    if (!mute) {
        PlayPlacingEffects(i, j, type);
    }
    return true;
}

} // namespace sod::WorldGen
