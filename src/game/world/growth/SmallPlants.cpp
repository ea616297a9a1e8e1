// Which one-cell plants belong on which ground.
#include "game/world/growth/Plants.h"

#include "content/ids/TileID.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// Serves both for a ground that bears no plant and for a tile that is no small plant, so
// PlantCheck has to rule out the second case before it compares the two.
constexpr int kNone = -1;

// Columns of the plants' sheets. The special one is the mushroom, which has a column of its own among crimson plants.
constexpr int kSpecialFrame = 144;
constexpr int kCrimsonSpecialFrame = 270;
constexpr int kFirstRareFrame = 162;
constexpr int kLastCommonFrame = 126;
constexpr int kLastMushroomFrame = 72;

/// The short plant that grows on a ground.
int PlantOf(int ground) {
    switch (ground) {
    case TileID::Grass:
    case TileID::GolfGrass:
    case TileID::ClayPot:
    case TileID::PlanterBox:
    case TileID::RockGolemHead:
        return TileID::Plants;
    case TileID::CorruptGrass:
    case TileID::CorruptJungleGrass:
        return TileID::CorruptPlants;
    case TileID::JungleGrass:
        return TileID::JunglePlants;
    case TileID::MushroomGrass:
        return TileID::MushroomPlants;
    case TileID::HallowedGrass:
    case TileID::GolfGrassHallowed:
        return TileID::HallowedPlants;
    case TileID::CrimsonGrass:
    case TileID::CrimsonJungleGrass:
        return TileID::CrimsonPlants;
    case TileID::AshGrass:
        return TileID::AshPlants;
    default:
        return kNone;
    }
}

/// The short form of a plant; `kNone` for a tile that is no small plant.
int ShortFormOf(int type) {
    switch (type) {
    case TileID::Plants2:
        return TileID::Plants;
    case TileID::JunglePlants2:
        return TileID::JunglePlants;
    case TileID::HallowedPlants2:
        return TileID::HallowedPlants;
    case TileID::Plants:
    case TileID::CorruptPlants:
    case TileID::JunglePlants:
    case TileID::MushroomPlants:
    case TileID::HallowedPlants:
    case TileID::CrimsonPlants:
    case TileID::AshPlants:
        return type;
    default:
        return kNone;
    }
}

/// What a plant turns into on a ground that is not its own. Containers and ash convert nothing.
int ConvertedPlant(int type, int ground) {
    // Getting the same type back tells PlantCheck that the plant can't live here and must be
    // killed. Tall forms survive only between plain and hallowed ground: Plants2 on HallowedGrass
    // becomes HallowedPlants2, while JunglePlants2 on CorruptGrass becomes the short
    // CorruptPlants.
    const int native = PlantOf(ground);
    if (native == TileID::Plants) {
        if (ground != TileID::Grass && ground != TileID::GolfGrass) {
            return type;
        }
        return type == TileID::HallowedPlants2 ? TileID::Plants2 : native;
    }
    if (native == TileID::HallowedPlants && type == TileID::Plants2) {
        return TileID::HallowedPlants2;
    }
    return native == kNone || native == TileID::AshPlants ? type : native;
}

/// Brings a frame within the sheet of the plant's new type.
int ConvertedFrame(int frame, int type, int newType) {
    const bool losesRareFrames = type == TileID::Plants || type == TileID::Plants2 || type == TileID::JunglePlants2 ||
                                 (newType == TileID::CorruptPlants && newType != type);
    // A frame of 180 on Plants that turn into CorruptPlants becomes 126.
    if (losesRareFrames && frame >= kFirstRareFrame) {
        frame = kLastCommonFrame;
    }
    if (newType != type && (newType == TileID::JunglePlants || newType == TileID::MushroomPlants)) {
        const int last = newType == TileID::JunglePlants ? kLastCommonFrame : kLastMushroomFrame;
        // Subtracting stops at the last frame rather than wrapping to 0: for mushroom plants a
        // frame of 144 ends at 72, and for jungle plants it ends at 18.
        while (frame > last) {
            frame -= last;
        }
    }
    return frame;
}

int SpecialFrameOf(int type) {
    return type == TileID::CrimsonPlants ? kCrimsonSpecialFrame : kSpecialFrame;
}

// Must be asked before SpecialFrameOf is trusted for an old plant, because that one answers 144
// for types without such a column too.
bool HasSpecialFrame(int type) {
    return type == TileID::Plants || type == TileID::CorruptPlants || type == TileID::HallowedPlants ||
           type == TileID::CrimsonPlants;
}

bool IsNeighbourhoodLoaded(int x, int y) {
    for (int i = x - 1; i <= x + 1; i++) {
        for (int j = y - 1; j <= y + 1; j++) {
            if (!Main::tile(i, j).IsLoaded()) {
                return false;
            }
        }
    }
    return true;
}

} // namespace

bool IsFitToPlaceFlowerIn(int x, int y, int typeAttemptedToPlace) {
    if (y < 1 || y >= Main::maxTilesY - 1) {
        return false;
    }
    const Tile ground = Main::tile(x, y + 1);
    const int native = PlantOf(ground.type());
    // PlantOf yields short forms only, so a tall type is refused on any ground. Jungle and
    // mushroom ground are refused even when the plant matches.
    return ground.active() && ground.slope() == 0 && !ground.halfBrick() && native == typeAttemptedToPlace &&
           native != TileID::JunglePlants && native != TileID::MushroomPlants;
}

void PlantCheck(int x, int y) {
    // Keeps the cell one step away from the world's edges, so the three by three block read next
    // lies inside.
    x = Clamp(x, 1, Main::maxTilesX - 2);
    y = Clamp(y, 1, Main::maxTilesY - 2);
    if (!IsNeighbourhoodLoaded(x, y)) {
        return;
    }

    Tile plant = Main::tile(x, y);
    const Tile below = Main::tile(x, y + 1);
    const int type = plant.type();
    // Sloped, halved or inactive ground counts as no ground at all; ConvertedPlant then leaves the
    // type as it is, and the plant is killed.
    const int ground = below.nactive() && !below.halfBrick() && below.slope() == 0 ? below.type() : kNone;
    // The short forms are compared, so a tall plant is at home wherever its short form is.
    if (ShortFormOf(type) == kNone || ShortFormOf(type) == PlantOf(ground)) {
        return;
    }

    // Has to be read before the frame is rewritten. A crimson plant at 270 on corrupt ground is
    // first cut to 126, and only this flag brings it to 144 at the end.
    const bool special = HasSpecialFrame(type) && plant.frameX() == SpecialFrameOf(type);
    const int newType = ConvertedPlant(type, ground);
    plant.frameX(ConvertedFrame(plant.frameX(), type, newType));
    if (newType == type) {
        KillTile(x, y);
        return;
    }
    plant.type(newType);
    if (special) {
        plant.frameX(SpecialFrameOf(newType));
    }
}

} // namespace sod::WorldGen
