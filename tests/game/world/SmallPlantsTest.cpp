/*
 * Surrounds a plant with one kind of ground in a fresh small world, runs WorldGen::PlantCheck on
 * it and checks whether the plant stays, turns into the kind that suits the ground or breaks.
 */
#include <gtest/gtest.h>

#include "content/ids/TileID.h"
#include "game/world/growth/Plants.h"
#include "game/world/tiles/Tile.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

void Put(int x, int y, int type) {
    Main::tile(x, y).active(true);
    Main::tile(x, y).type(type);
}

TEST(SmallPlants, FollowTheirGroundOrBreak) {
    struct Case {
        int plant, frame, ground;
        // Empty when the plant breaks; newFrame is then not checked.
        std::optional<int> newPlant;
        int newFrame;
    };
    const Case cases[] = {
        {TileID::Plants2, 180, TileID::ClayPot, TileID::Plants2, 180},
        {TileID::Plants2, 180, TileID::HallowedGrass, TileID::HallowedPlants2, 126},
        {TileID::Plants, 144, TileID::CrimsonGrass, TileID::CrimsonPlants, 270},
        {TileID::JunglePlants, 162, TileID::MushroomGrass, TileID::MushroomPlants, 18},
        {TileID::Plants, 0, TileID::Dirt, std::nullopt, 0},
    };
    for (const Case& c : cases) {
        const SmallWorld world;
        for (int cell = 0; cell < 9; cell++) {
            Put(49 + cell % 3, 49 + cell / 3, c.ground);
        }
        Put(50, 50, c.plant);
        // Tile refers to the cell in the world rather than holding a copy: PlantCheck sees the
        // frame set through it, and its result is read back the same way.
        const Tile plant = Main::tile(50, 50);
        plant.frameX(c.frame);

        WorldGen::PlantCheck(50, 50);

        ASSERT_EQ(plant.active(), c.newPlant.has_value());
        if (c.newPlant) {
            EXPECT_EQ(plant.type(), *c.newPlant);
            EXPECT_EQ(plant.frameX(), c.newFrame);
        }
    }
}

} // namespace
} // namespace sod
