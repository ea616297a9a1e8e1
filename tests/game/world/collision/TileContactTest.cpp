/*
 * Places a 16 by 16 body at offsets from a sketched tile and checks what Collision answers about
 * hurting, holding, switching and carrying it. The tests draw a picture with TileSketch, retype
 * its cells, and turn offsets into world positions through At. Most cases sit right at the border
 * between touching and overlapping, so a change of half a unit can flip the result.
 */
#include "content/ids/TileID.h"
#include "game/entities/Player.h"
#include "game/world/collision/Collision.h"
#include "support/TileSketch.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(TileContactTest, HazardsHurtOnTouch) {
    // The corner is the body's upper left. At -16 its right edge just meets the tile, which is
    // enough for spikes, while -16.5 leaves a gap. Sand has to be overlapped by two units: -15
    // passes and -14 hurts.
    const struct {
        const char* picture;
        int type;
        Vector2 corner;
        bool hurts;
    } cases[] = {
        {"#", TileID::Spikes, {-16, 0}, true},    {"#", TileID::Spikes, {-16.5f, 0}, false},
        {"x", TileID::Spikes, {0, 0}, false},     {"1", TileID::Spikes, {8, -8}, false},
        {"1", TileID::Spikes, {-16, 0}, true},    {"#", TileID::Sand, {-15, 0}, false},
        {"#", TileID::Sand, {-14, 0}, true},      {"#", TileID::Cactus, {0, 0}, false},
        {"#", TileID::Hellstone, {0, -16}, true},
    };
    for (const auto& c : cases) {
        const TileSketch sketch(c.picture);
        sketch.Cell(0, 0).type(c.type);
        EXPECT_EQ(Collision::HurtTiles(sketch.At(c.corner), 16, 16, nullptr).type, c.hurts ? c.type : -1) << c.type;
    }
    const auto walker = std::make_unique<Player>();
    walker->fireWalk = true;
    // The table shows hellstone hurting when no player is given; fireWalk is what lifts that here.
    EXPECT_FALSE(Collision::CanTileHurt(TileID::Hellstone, 0, 0, walker.get()));
}

TEST(TileContactTest, HoneyHoldsFromBesideButWebsOnlyFromInside) {
    const TileSketch sketch("#");
    // At 16.5 the body is half a unit clear of the tile's right edge, and honey still holds it. A
    // web needs overlap, which 15 gives by one unit.
    for (const auto& [type, x, sticks] :
         {std::tuple(TileID::HoneyBlock, 16.5f, true), {TileID::Cobweb, 16.5f, false}, {TileID::Cobweb, 15, true}}) {
        sketch.Cell(0, 0).type(type);
        EXPECT_EQ(Collision::StickyTiles(sketch.At(x, 0), {}, 16, 16).X, sticks ? sketch.kOrigin : -1);
    }
}

TEST(TileContactTest, HoneyHoldsNobodyWhoWalksOnIt) {
    const TileSketch sketch("#");
    sketch.Cell(0, 0).type(TileID::HoneyBlock);
    for (const float gravity : {1.0f, -1.0f}) {
        // Y grows downward, so -16 * gravity puts the body where its feet meet the block under
        // either gravity. The opposite side must still hold it.
        EXPECT_EQ(Collision::StickyTiles(sketch.At(0, -16 * gravity), {}, 16, 16, gravity).X, -1) << gravity;
        EXPECT_EQ(Collision::StickyTiles(sketch.At(0, 16 * gravity), {}, 16, 16, gravity).X, sketch.kOrigin) << gravity;
    }
}

TEST(TileContactTest, PlatesFireOnceAndOnlyForTheirUsers) {
    const TileSketch sketch("t");
    const Tile plate = sketch.Cell(0, 0);
    // Whether it fires for a player, an NPC, a projectile and a moving projectile.
    for (const auto& [type, frameY, fires] : {std::tuple(TileID::PressurePlates, 0, "1111"),
                                              {TileID::PressurePlates, 36, "1000"},
                                              {TileID::PressurePlates, 90, "0110"},
                                              {TileID::PressurePlates, 108, "1000"},
                                              {TileID::ProjectilePressurePad, 0, "0001"}}) {
        plate.type(type);
        plate.frameY(frameY);
        for (int user = 1; user <= 4; ++user) {
            // The earlier position, 20 to the left, ends at -4 and is off the plate. One unit to
            // the right was already on it, so staying there must not fire again.
            EXPECT_EQ(Collision::SwitchTiles(sketch.At(0, 0), 16, 16, sketch.At(-20, 0), user), fires[user - 1] == '1');
            EXPECT_FALSE(Collision::SwitchTiles(sketch.At(0, 0), 16, 16, sketch.At(1, 0), user));
        }
    }
}

TEST(TileContactTest, ABeltCarriesWhatStandsOnItAndDragsTheOtherWayBeneath) {
    const TileSketch sketch("###");
    SmallWorld::Fill(sketch.kOrigin, sketch.kOrigin, 3, 1, TileID::ConveyorBeltLeft);
    Entity box;
    box.width = box.height = 16;
    box.position = sketch.At(16, -16);
    Collision::StepConveyorBelt(box, 1);
    const float carried = box.position.X - sketch.At(16, 0).X;
    // The direction is left open here; the signed distance is kept so that the underside can be
    // compared with it.
    EXPECT_EQ(Abs(carried), 2.5f);
    EXPECT_EQ(box.position.Y, sketch.At(0, -16).Y);

    // The box's top now meets the belt's underside.
    box.position = sketch.At(16, 16);
    Collision::StepConveyorBelt(box, 1);
    EXPECT_EQ(box.position.X, sketch.At(16 - carried, 0).X);
}

} // namespace
} // namespace sod
