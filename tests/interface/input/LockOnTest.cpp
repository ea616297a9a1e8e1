#include "content/ids/NPCID.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/NPC.h"
#include "game/state/View.h"
#include "support/GuiStage.h"
#include "support/HuntingGround.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class LockOnTest : public HuntingGround {
protected:
    LockOnTest() {
        hero.detectCreature = true;
        Main::screenPosition() = hero.Center() - Main::ViewSize() / 2;
        AimAt(Feet(-5, -3));
    }

    static void AimAt(Vector2 place) {
        const Vector2 pointer = place - Main::screenPosition();
        Main::mouseX() = ToInt(pointer.X);
        Main::mouseY() = ToInt(pointer.Y);
    }

    static NPC* Press() {
        LockOnHelper::Toggle();
        return LockOnHelper::AimedTarget();
    }

    GuiStage stage;
};

TEST_F(LockOnTest, TakesWhoIsOnTheScreenAndWhoeverBitesFirst) {
    Spawn(NPCID::Zombie, -45);
    NPC& right = Spawn(NPCID::Zombie, 20);
    EXPECT_EQ(Press(), &right);
    EXPECT_EQ(Press(), nullptr) << "let go";

    NPC& left = Spawn(NPCID::Zombie, -20);
    NPC& biting = Spawn(NPCID::Zombie, 3);
    EXPECT_EQ(Press(), &biting);
    EXPECT_EQ(Press(), &left) << "the aim moves it on";
}

TEST_F(LockOnTest, AimsAtTheTargetBehindWallsUntilItLeavesTheScreen) {
    NPC& zombie = Spawn(NPCID::Zombie, 20);
    Pillar(10, 40);
    ASSERT_EQ(Press(), &zombie);
    LockOnHelper::Update();
    LockOnHelper::SetUP();
    EXPECT_LT(Main::MouseWorld().Distance(zombie.Center()), 2);

    zombie.position.X += 400;
    LockOnHelper::Update();
    EXPECT_FALSE(LockOnHelper::Enabled());
}

TEST_F(LockOnTest, GoesOnToTheNextFoeUntilNoneIsLeft) {
    NPC& first = Spawn(NPCID::Zombie, -20);
    NPC& next = Spawn(NPCID::Zombie, 20);
    ASSERT_EQ(Press(), &first);
    first.active = false;
    LockOnHelper::Update();
    EXPECT_EQ(LockOnHelper::AimedTarget(), &next);
    next.active = false;
    LockOnHelper::Update();
    EXPECT_FALSE(LockOnHelper::Enabled());
}

} // namespace
} // namespace sod
