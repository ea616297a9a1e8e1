/*
 * Pins the whole-pixel geometry of Entity and the lifetime rules of the slot pools. Replacing an
 * entry parks the old one, so references taken earlier hold until ReleaseParked is called.
 */
#include "game/entities/Entity.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestPool.h"

namespace sod {
namespace {

TEST(Entity, HalvesAreWholePixelsAndSettersInvertGetters) {
    Entity entity;
    // The size is cut to 21 by 43, so the halves are 10 and 21.
    entity.SetSize({21.9f, 43.2f});
    EXPECT_EQ(entity.Center(), Vector2(10, 21));
    EXPECT_EQ(entity.Right(), Vector2(21, 21));
    entity.SetBottom({100, 200});
    EXPECT_EQ(entity.position, Vector2(90, 157));
    entity.position = {-0.5f, 3.9f};
    // Casts cut toward zero, which turns -0.5 into 0 and not -1.
    EXPECT_EQ(entity.Hitbox(), Rectangle(0, 3, 21, 43));
    // The offset (3, 4) is exactly 5 long, so the limit itself is in range.
    EXPECT_TRUE(entity.WithinRange(entity.Center() + Vector2(3, 4), 5));
}

TEST(SlotPool, AReplacedCreatureStaysUsableUntilTheFrameEnds) {
    NPC& running = Main::npc[3];
    // Too long for a string's inline buffer, so reading it after a release would touch freed
    // memory.
    running.GivenName = std::string(100, 'x');
    const std::weak_ptr<NPC> watch = Main::npc.Share(3);
    Main::npc.Replace(3);
    Main::npc.Replace(3);
    EXPECT_EQ(running.GivenName.size(), 100u);
    EXPECT_TRUE(Main::npc[3].GivenName.empty());
    Main::npc.ReleaseParked();
    EXPECT_TRUE(watch.expired());
}

TEST(SlotPool, APlayerMayBeSharedWithItsSaveFile) {
    const auto saved = std::make_shared<Player>();
    Player& displaced = Main::player[1];
    Main::player.Replace(1, saved);
    // Writes to the parked player, not to the shared one.
    displaced.statLife = 7;
    EXPECT_EQ(&Main::player[1], saved.get());
    Main::player.Replace(1);
    Main::player.ReleaseParked();
    EXPECT_EQ(saved->statLife, 100);
}

TEST(SlotPool, BadIndicesAndEmptySlotsThrow) {
    EXPECT_ANY_THROW(Main::npc[201]);
    EXPECT_ANY_THROW(Main::player[-1]);
    EXPECT_ANY_THROW(Main::chest[7999]->x = 1);
}

} // namespace
} // namespace sod
