#include "content/ids/ProjectileID.h"
#include "game/state/View.h"
#include "support/BehaviourBench.h"

namespace sod {
namespace {

class YoyosAndChainsTest : public BehaviourBench {
protected:
    static constexpr float kReturning = -1;

    void PointAt(Vector2 offset) {
        Main::screenPosition() = player.Center() + offset;
        Main::mouseX() = Main::mouseY() = 0;
    }

    Projectile& ThrowYoyo(int type, Vector2 cursor) {
        player.channel = true;
        player.meleeSpeed = 1;
        PointAt(cursor);
        return Launch(type, ProjectileStyle::Yoyo, {8, 0});
    }
};

TEST_F(YoyosAndChainsTest, AYoyoHoversAtTheCursorAsFarAsItsStringReaches) {
    Projectile& yoyo = ThrowYoyo(ProjectileID::Code2, {100, -50});
    Fly(yoyo, 60);
    EXPECT_LT(yoyo.Distance(player.Center() + Vector2(100, -50)), 15);
    EXPECT_EQ(player.heldProj, yoyo.whoAmI);

    PointAt({0, -2000});
    Fly(yoyo, 60);
    EXPECT_NEAR(player.Center().Y - yoyo.Center().Y, 279, 15);

    player.channel = false;
    EXPECT_GT(FlyUntilGone(yoyo), 0);
    EXPECT_LT(yoyo.Distance(player.Center()), 40);
}

TEST_F(YoyosAndChainsTest, AWoodenYoyoComesBackAfterThreeSecondsAndSoonerForAQuickHand) {
    const auto stepsOut = [&](float meleeSpeed) {
        Projectile& yoyo = ThrowYoyo(ProjectileID::WoodYoyo, {60, 0});
        player.meleeSpeed = meleeSpeed;
        const int steps = FlyUntil(yoyo, [&] { return yoyo.ai[0] == kReturning; });
        yoyo.active = false;
        return steps;
    };
    EXPECT_EQ(stepsOut(1), 181);
    EXPECT_NEAR(stepsOut(0.8f), 163, 1);
}

TEST_F(YoyosAndChainsTest, ASecondYoyoCirclesInsteadOfResting) {
    Projectile& first = ThrowYoyo(ProjectileID::Code2, {120, -40});
    Projectile& second = ThrowYoyo(ProjectileID::Code2, {120, -40});
    for (int step = 0; step < 80; step++) {
        Fly(first);
        Fly(second);
    }
    EXPECT_LT(first.velocity.Length(), 1);
    EXPECT_GE(second.velocity.Length(), 17 * 0.6f - 0.01f);
    EXPECT_EQ(player.heldProj, first.whoAmI);
}

TEST_F(YoyosAndChainsTest, ACounterweightSwingsOnItsStringWhileThereIsAYoyo) {
    Projectile& yoyo = ThrowYoyo(ProjectileID::Code2, {100, 0});
    Projectile& weight = Launch(ProjectileID::RedCounterweight, ProjectileStyle::Yoyo, {10, 2}, {100, 0});
    for (int step = 0; step < 100; step++) {
        Fly(weight);
        EXPECT_LT(weight.Distance(player.Center()), 125 + 13);
        EXPECT_NEAR(weight.velocity.Length(), 10.5, 1.51);
    }
    yoyo.active = false;
    EXPECT_GT(FlyUntilGone(weight), 0);
}

TEST_F(YoyosAndChainsTest, ChainedHeadsTurnBackAtTheirReachAndComeHome) {
    constexpr std::pair<int, float> kHeads[] = {{ProjectileID::BoxingGlove, 200.0f},
                                                {ProjectileID::ChainKnife, 150.0f},
                                                {ProjectileID::ChainGuillotine, 525.0f},
                                                {ProjectileID::GolemFist, 500.0f}};
    for (const auto& [type, reach] : kHeads) {
        Projectile& head = Launch(type, ProjectileStyle::Harpoon, {10, 0});
        FlyUntil(head, [&] { return head.ai[0] == 1; });
        EXPECT_NEAR(head.Distance(player.Center()), reach, 21) << type;
        EXPECT_GT(FlyUntilGone(head), 0);
        EXPECT_LT(head.Distance(player.Center()), 50) << type;
    }
}

TEST_F(YoyosAndChainsTest, AFlaironShedsBubblesAndReturns) {
    Projectile& ball = Launch(ProjectileID::Flairon, ProjectileStyle::Flairon, {16, 0});
    ball.alpha = 255;
    Fly(ball, 20);
    EXPECT_EQ(ball.alpha, 0);
    EXPECT_EQ(CountOf(ProjectileID::FlaironBubble), 5);
    EXPECT_GT(FlyUntilGone(ball), 0);

    // Without prey in sight a bubble looks again every 15 steps.
    Projectile& bubble = Launch(ProjectileID::FlaironBubble, ProjectileStyle::FlaironBubble, {1, 0}, {}, -10);
    Fly(bubble, 10 + 15);
    EXPECT_EQ(bubble.ai[0], -15);
}

TEST_F(YoyosAndChainsTest, APiranhaHoldsOnGoesToTheNextAndIsReeledIn) {
    player.channel = true;
    NPC& first = PlacePrey(3, {200, 0});
    NPC& second = PlacePrey(4, {200, -200});
    Projectile& fish = Launch(ProjectileID::MechanicalPiranha, ProjectileStyle::Piranha, {16, 0}, {180, 0}, 0, 4);
    fish.alpha = 0;
    for (int step = 0; step < 30; step++) {
        first.position.X += 2;
        first.velocity.X = 2;
        Fly(fish);
    }
    EXPECT_LT(fish.Distance(first.Center()), 16);

    first.active = false;
    Fly(fish, 40);
    EXPECT_LT(fish.Distance(second.Center()), 16);

    player.channel = false;
    EXPECT_GT(FlyUntilGone(fish), 0);
}

} // namespace
} // namespace sod
