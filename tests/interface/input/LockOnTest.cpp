/*
 * Checks which enemy the lock-on takes, when it lets go and when it moves the pointer. The fixture
 * centres the view on the hero, aims to the left and lights the surroundings, because nobody is
 * taken while the aim lies in the dark. The cases spawn zombies to either side, press the toggle
 * and read the aimed target, and one follows the lock through Update, SetUP and SetDOWN.
 */
#include "content/ids/NPCID.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/NPC.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"
#include "support/GuiStage.h"
#include "support/HuntingGround.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

class LockOnTest : public HuntingGround {
protected:
    LockOnTest() {
        Lighting::Initialize();
        Main::screenPosition() = hero.Center() - Main::ViewSize() / 2;
        AimAt(Feet(-5, 2));
        const Point eyes = hero.Center().ToTileCoordinates();
        // Light is added anew before each of the eight passes over the area around the hero.
        for (int step = 0; step < 8; step++) {
            Lighting::AddLight(eyes.X, eyes.Y, 1, 1, 1);
            Lighting::LightTiles(eyes.X - 60, eyes.X + 60, eyes.Y - 34, eyes.Y + 34);
        }
    }

    // The mouse is kept in screen coordinates, so the view must be in place before this is called.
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
    const ScopedValue<bool> playing{Main::gameMenu(), false};
};

TEST_F(LockOnTest, TakesWhoeverIsMostInLineWithTheAimAndMovesOnWithIt) {
    Spawn(NPCID::Zombie, -65);
    NPC& right = Spawn(NPCID::Zombie, 20);
    // The zombie at -65 is passed over although the aim points its way. Pressing again with the
    // same best target lets go; with a better one, as below, the lock moves on.
    EXPECT_EQ(Press(), &right);
    EXPECT_EQ(Press(), nullptr) << "let go";

    NPC& left = Spawn(NPCID::Zombie, -20);
    EXPECT_EQ(Press(), &left);
    AimAt(Feet(5, 2));
    EXPECT_EQ(Press(), &right);
}

TEST_F(LockOnTest, TakesNobodyWhileTheAimLiesInTheDark) {
    Spawn(NPCID::Zombie, 20);
    // Takes away the light that the fixture laid.
    Lighting::Clear();
    EXPECT_EQ(Press(), nullptr);
    EXPECT_FALSE(LockOnHelper::LockOnAvailable());
}

TEST_F(LockOnTest, AimsAtTheTargetUnlessItIsBehindAWall) {
    NPC& zombie = Spawn(NPCID::Zombie, 20);
    ASSERT_EQ(Press(), &zombie);
    LockOnHelper::Update();
    LockOnHelper::SetUP();
    EXPECT_LT(Main::MouseWorld().Distance(zombie.Center()), 2);
    LockOnHelper::SetDOWN();

    AimAt(Feet(-5, 2));
    const Vector2 pointer = Main::MouseWorld();
    // The pillar stands between the hero and the zombie at 20. The target is kept, but SetUP
    // leaves the pointer where the player put it.
    Pillar(10, 40);
    LockOnHelper::Update();
    LockOnHelper::SetUP();
    EXPECT_EQ(LockOnHelper::AimedTarget(), &zombie);
    EXPECT_EQ(Main::MouseWorld(), pointer);

    // A target that is no longer active ends the lock at the next Update.
    zombie.active = false;
    LockOnHelper::Update();
    EXPECT_FALSE(LockOnHelper::Enabled());
}

} // namespace
} // namespace sod
