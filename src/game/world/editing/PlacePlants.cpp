// Sowing: each plant checks its ground and draws its look.

#include "game/world/editing/PlacementRules.h"

#include "content/ids/AllWalls.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallSets.h"
#include "game/state/GenRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/OneWide.h"

namespace sod::WorldGen {
namespace {

// Columns of the plants' sheets.
constexpr int kPlainStyles = 6;
// Columns count from 0 and mean something else for each kind of plant: 8 is a mushroom here and a
// spore in the jungle.
constexpr int kMushroomStyle = 8;
constexpr int kCrimsonMushroomStyle = 15;
constexpr int kJungleSporeStyle = 8;
constexpr int kNaturesGiftStyle = 9;
/// From here on the potted flowers come in threes.
constexpr int kFirstFlowerFamily = 21;

// From 21 on only the first column of each family is listed, and PlaceGrassPlant adds 0 to 2: 21
// stands for 21 to 23, and 42 for 42 to 44.
constexpr Array kPotStyles{6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20, 21, 24, 27, 30, 33, 36, 39, 42};
// Column 8 is left out because it is the mushroom, which DrawWildStyle draws by itself. The
// crimson list leaves out 15 for the same reason.
constexpr Array kFlowerStyles{6, 7, 9, 10, 11, 12, 13, 14, 15, 16, 17, 18, 19, 20};
constexpr Array kCrimsonFlowerStyles{6, 7, 8, 9, 10, 11, 12, 13, 14, 16, 17, 18, 19, 20, 21, 22};
constexpr Array kAshFlowerStyles{6, 7, 8, 9, 10};

// Sets the column only; frameY keeps its value, and framing the neighbours is left to the caller.
void Sow(const Placement& plant, int style) {
    plant.Put(plant.type);
    plant.tile.frameX(style * kFramePitch);
}

// Thorns get no drawn column. Their look is left to the framing, which is why it is called here
// and not in Sow.
void SowThorns(const Placement& plant, int thorns) {
    plant.Put(thorns);
    SquareTileFrame(plant.x, plant.y);
}

bool AllowsPlants(Tile tile) {
    // The range test must stay in front, since the wall is used as an index.
    return tile.wall() < WallID::Count && WallID::Sets::AllowsPlantsToGrow[tile.wall()];
}

// The ground has to be a whole block: a slope or a half brick of the right grass is refused.
bool GrowsOn(const Placement& plant, int grass) {
    const Tile ground = Main::tile(plant.x, plant.y + 1);
    return ground.active() && ground.blockType() == Tile::Type_Solid && ground.type() == grass;
}

int DrawWildStyle(const Placement& plant, bool evil) {
    UnifiedRandom& random = genRand();
    // Evil plants get a second chance at a mushroom: 1/50 + 49/50 * 1/40, about 4.5 percent
    // instead of 2.
    if (random.Next(50) == 0 || (evil && random.Next(40) == 0)) {
        return plant.type == TileID::CrimsonPlants ? kCrimsonMushroomStyle : kMushroomStyle;
    }
    // Any wall id between the two ends counts, so the test depends on the order of the ids. Before
    // such a wall a plant is always a flower or a mushroom, never plain.
    const bool beforeGreenery =
        plant.tile.wall() >= WallID::GrassUnsafe && plant.tile.wall() <= WallID::HallowedGrassUnsafe;
    if (random.Next(35) != 0 && !beforeGreenery) {
        return random.Next(kPlainStyles);
    }
    // Drawn before the type is looked at, so crimson and ash plants use up two numbers. Moving
    // this line would change what the shared generator gives afterwards.
    const int flower = random.NextFromList(kFlowerStyles);
    if (plant.type == TileID::CrimsonPlants) {
        return random.NextFromList(kCrimsonFlowerStyles);
    }
    return plant.type == TileID::AshPlants ? random.NextFromList(kAshFlowerStyles) : flower;
}

void PlaceGrassPlant(const Placement& plant) {
    if (!IsFitToPlaceFlowerIn(plant.x, plant.y, plant.type)) {
        return;
    }
    UnifiedRandom& random = genRand();
    const Tile ground = Main::tile(plant.x, plant.y + 1);
    const bool evil = plant.type == TileID::CorruptPlants || plant.type == TileID::CrimsonPlants;
    if (evil && random.Next(13) == 0) {
        SowThorns(plant, plant.type == TileID::CorruptPlants ? TileID::CorruptThorns : TileID::CrimsonThorns);
    } else if (Array{TileID::ClayPot, TileID::PlanterBox, TileID::RockGolemHead}.Contains(ground.type())) {
        const int style = random.NextFromList(kPotStyles);
        Sow(plant, style >= kFirstFlowerFamily ? style + random.Next(3) : style);
    } else if (AllowsPlants(plant.tile) && AllowsPlants(ground)) {
        Sow(plant, DrawWildStyle(plant, evil));
    }
}

void PlaceSmallJunglePlant(const Placement& plant) {
    if (!GrowsOn(plant, TileID::JungleGrass)) {
        return;
    }
    UnifiedRandom& random = genRand();
    const bool deep = plant.y > Main::rockLayer || Main::remixWorld || remixWorldGen;
    // Each roll is made only if the ones above came to nothing, so the order is part of the odds.
    // The roll also stands before its depth test, so a number is used up at any depth. A larger y
    // is deeper.
    if (random.Next(16) == 0 && plant.y > Main::worldSurface) {
        SowThorns(plant, TileID::JungleThorns);
    } else if (random.Next(60) == 0 && deep) {
        Sow(plant, kJungleSporeStyle);
    } else if (random.Next(230) == 0 && deep) {
        Sow(plant, kNaturesGiftStyle);
    } else if (random.Next(15) != 0) {
        Sow(plant, random.Next(kPlainStyles));
    } else if (random.Next(3) != 0) {
        Sow(plant, kPlainStyles + random.Next(2));
    } else {
        Sow(plant, kNaturesGiftStyle + 1 + random.Next(13));
    }
}

/// In the pools of a mushroom cave a cattail grows instead.
void PlaceMushroomPlant(const Placement& plant) {
    if (!GrowsOn(plant, TileID::MushroomGrass)) {
        return;
    }
    // A point outside the world means that there is no cattail, and (-1, -1) gives the same answer
    // near the surface without trying.
    const Point shoot = plant.y > Main::worldSurface ? PlaceCatTail(plant.x, plant.y) : Point(-1, -1);
    if (!InWorld(shoot.X, shoot.Y)) {
        Sow(plant, genRand().Next(5));
    } else if (gen) {
        for (int growth = genRand().Next(14); growth > 0; --growth) {
            GrowCatTail(shoot.X, shoot.Y);
        }
        SquareTileFrame(shoot.X, shoot.Y);
    }
}

void PlaceSapling(const Placement& sapling) {
    static constexpr Array kGrounds{TileID::Grass,       TileID::CorruptGrass,       TileID::Sand,
                                    TileID::JungleGrass, TileID::HallowedGrass,      TileID::Ebonsand,
                                    TileID::Pearlsand,   TileID::SnowBlock,          TileID::CrimsonGrass,
                                    TileID::Crimsand,    TileID::CorruptJungleGrass, TileID::CrimsonJungleGrass};
    const Tile ground = Main::tile(sapling.x, sapling.y + 1);
    // Only the type of the ground is tested here, not its shape as in GrowsOn.
    if (ground.active() && kGrounds.Contains(ground.type())) {
        Place1x2(sapling.x, sapling.y, sapling.type, sapling.style);
    }
}

} // namespace

PlacementResult PlaceRareFlower(const Placement& flower) {
    const Tile tile = flower.tile;
    // All refusals come before the first write, so a refused flower leaves the cell untouched. A
    // tile in the way is accepted if it can be cut or broken by placing.
    if (tile.active() && !Main::tileCut[tile.type()] && !TileID::Sets::BreakableWhenPlacing[tile.type()]) {
        return PlacementResult::Refused;
    }
    const auto hasValidGround = flower.type == TileID::GlowTulip ? HasValidGroundForGlowTulipBelowSpot
                                                                 : HasValidGroundForZavuzezsFlowerBelowSpot;
    if (!hasValidGround(flower.x, flower.y)) {
        return PlacementResult::Refused;
    }
    flower.Put(flower.type);
    // Put changes only the type and the active flag, so the shape and frame of the former tile
    // have to be reset by hand.
    tile.halfBrick(false);
    tile.slope(0);
    tile.SetFrameXY(0, 0);
    return PlacementResult::Attempted;
}

// True says only that the type has a rule here. Whether something grew must be read from the cell,
// because most of these rules can give up silently.
bool PlacePlant(const Placement& placement) {
    const int x = placement.x;
    const int y = placement.y;
    const int type = placement.type;
    switch (type) {
    case TileID::Plants:
    case TileID::CorruptPlants:
    case TileID::HallowedPlants:
    case TileID::CrimsonPlants:
    case TileID::AshPlants:
        PlaceGrassPlant(placement);
        break;
    case TileID::JunglePlants:
        PlaceSmallJunglePlant(placement);
        break;
    case TileID::MushroomPlants:
        PlaceMushroomPlant(placement);
        break;
    case TileID::Saplings:
        PlaceSapling(placement);
        break;
    case TileID::ImmatureHerbs:
    case TileID::MatureHerbs:
    case TileID::BloomingHerbs:
        PlaceAlch(x, y, placement.style);
        break;
    case TileID::Sunflower:
        PlaceSunflower(x, y, type);
        break;
    case TileID::DyePlants:
        PlaceDye(x, y, placement.style);
        break;
    case TileID::LifeFruit:
        PlaceJunglePlant(x, y, type, genRand().Next(3), 0);
        break;
    case TileID::DezazudiBulb:
        PlaceJunglePlant(x, y, type, 0, 0);
        break;
    case TileID::LilyPad:
        PlaceLilyPad(x, y);
        break;
    case TileID::Cattail:
        PlaceCatTail(x, y);
        break;
    case TileID::SeaOats:
        PlantSeaOat(x, y);
        break;
    case TileID::Seaweed:
        PlaceUnderwaterPlant(type, x, y);
        break;
    case TileID::Bamboo:
        PlaceBamboo(x, y);
        break;
    default:
        return false;
    }
    return true;
}

} // namespace sod::WorldGen
