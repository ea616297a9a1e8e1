/*
 * Compares the slots named by CreaturesNear with a plain scan over the active NPCs. Extra names
 * are allowed as long as they are few, but a creature that touches the area may not be left out.
 * The second test moves and adds creatures while a query is already open.
 */
#include "game/entities/CreaturesNear.h"

#include "game/entities/ActiveNPCs.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

class CreaturesNearTest : public ShootingRange {
protected:
    static std::set<int> SlotsIn(Vector2 topLeft, Vector2 bottomRight) {
        std::set<int> slots;
        CreaturesNear near(topLeft, bottomRight);
        // From gives the next slot at or after its argument, and Main::maxNPCs when there is none
        // left.
        for (int slot = near.From(0); slot < Main::maxNPCs; slot = near.From(slot + 1)) {
            slots.insert(slot);
        }
        return slots;
    }
};

TEST_F(CreaturesNearTest, NamesAllThatTouchTheAreaAndFewOthers) {
    // A fixed seed keeps the layout the same on each run.
    UnifiedRandom place(5);
    for (int i = 0; i < 150; i++) {
        Dummy(At(place.Next(-900, 900), place.Next(-900, 900)));
    }
    const CreaturesNear::StandingStill still;
    int named = 0;
    for (const int reach : {1, 40, 700, 5000}) {
        for (int i = 0; i < 20; i++) {
            const Vector2 corner = At(place.Next(-900, 900), place.Next(-900, 900));
            const std::set<int> slots = SlotsIn(corner, corner + Vector2(reach));
            named += reach == 1 ? ToInt(slots.size()) : 0;
            for (const NPC& npc : ActiveNPCs()) {
                if (npc.Hitbox().Intersects(Rectangle(ToInt(corner.X), ToInt(corner.Y), reach, reach))) {
                    EXPECT_TRUE(slots.contains(npc.whoAmI)) << reach;
                }
            }
        }
    }
    // For the 20 areas of one pixel, fewer than 15 of the 150 creatures may be named on average.
    EXPECT_LT(named, 20 * 15);
}

TEST_F(CreaturesNearTest, FindsWhatComesInTheMiddleOfATick) {
    NPC& guest = Dummy(At(900, 0));
    const CreaturesNear::StandingStill still;
    CreaturesNear near(At(-20, -20), At(20, 20));
    EXPECT_EQ(near.From(0), Main::maxNPCs);
    // The query was made before this move, so it must not work from a fixed list of slots.
    guest.Teleport(At(0, 0));
    EXPECT_EQ(near.From(0), guest.whoAmI);
    const NPC& child = Dummy(At(0, 0));
    EXPECT_EQ(near.From(guest.whoAmI + 1), child.whoAmI);
}

} // namespace
} // namespace sod
