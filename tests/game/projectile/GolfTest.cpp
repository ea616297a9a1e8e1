#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/GolfState.h"
#include "game/projectile/golf/BallCollision.h"
#include "game/projectile/golf/GolfHelper.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

/// A golfer on a fairway of stone, its surface at row 1.
class GolfTest : public ShootingRange {
protected:
    GolfTest() {
        Fill(-50, 1, 100, 5, TileID::Stone);
        owner.SetBottom(At(0, 16));
        owner.inventory[0].SetDefaults(ItemID::GolfClubPutter);
        Main::LocalGolfState().WorldClear();
        Main::LocalGolfState().SetScoreTime();
    }

    static Projectile& Tee(float x = 16) {
        Projectile& ball = Fire(ProjectileID::DirtGolfBall, At(x, 12));
        Tick(30);
        return ball;
    }
};

TEST_F(GolfTest, APuttSinksScoresAndTripsTheCup) {
    Cell(10, 1).type(TileID::GolfHole);
    // The cup is wired to a block that an actuator will take away.
    for (int x = 10; x <= 12; x++) {
        Cell(x, 1).wire(true);
    }
    Cell(12, 1).actuator(true);
    Projectile& ball = Tee();
    const int score = owner.golferScoreAccumulated;
    for (int strokes = 0; strokes < 30 && ball.active; strokes++) {
        GolfHelper::HitGolfBall(ball, {Clamp((At(168, 0).X - ball.Center().X) / 20, -6, 6), 0}, 0);
        EXPECT_EQ(ToInt(ball.ai[1]), strokes + 1);
        Tick(200);
    }
    EXPECT_FALSE(ball.active);
    EXPECT_GT(owner.golferScoreAccumulated, score);
    EXPECT_TRUE(Cell(12, 1).inActive());
}

TEST_F(GolfTest, ABallBouncesOffWallsAndComesToRest) {
    Fill(20, -20, 2, 21, TileID::Stone);
    Projectile& ball = Tee();
    GolfHelper::HitGolfBall(ball, {12, -4}, 0);
    float farthest = 0;
    for (int i = 0; i < 1500; i++) {
        Tick();
        farthest = Max(farthest, ball.Center().X);
        ASSERT_FALSE(ball.position.HasNaNs());
    }
    EXPECT_LT(farthest, At(20 * 16, 0).X);
    EXPECT_GT(farthest, At(19 * 16, 0).X);
    EXPECT_TRUE(GolfHelper::IsGolfBallResting(ball));
    EXPECT_NEAR(ball.Bottom().Y, At(0, 16).Y, 1);
}

TEST_F(GolfTest, ASlopeSendsTheBallUpAndAPlatformIsPassedFromBelow) {
    Cell(6, 0).ClearTile();
    ShootingRange::Fill(6, 0, 1, 1);
    Cell(6, 0).slope(2);
    Fill(0, -4, 40, 1, TileID::Platforms);
    Projectile& ball = Tee();
    GolfHelper::HitGolfBall(ball, {30, 0}, 0);
    float highest = ball.position.Y;
    for (int i = 0; i < 60; i++) {
        Tick();
        highest = Min(highest, ball.position.Y);
    }
    EXPECT_LT(highest, At(0, -4 * 16).Y);
}

TEST_F(GolfTest, ClubsLimitTheShotAndOneWithoutADragHasNoStrength) {
    Projectile& ball = Tee();
    Projectile& swing = Fire(ProjectileID::GolfClubHelper, ball.Center());
    swing.SetCenter(ball.Center());
    const ShotStrength none = GolfHelper::CalculateShotStrength(swing, ball);
    EXPECT_EQ(none.AbsoluteStrength, 0);
    EXPECT_FALSE(std::isnan(none.RelativeStrength));

    swing.SetCenter(ball.Center() + Vector2(900, 0));
    EXPECT_NEAR(GolfHelper::CalculateShotStrength(swing, ball).AbsoluteStrength, 8, 0.01f);
    owner.inventory[0].SetDefaults(ItemID::GolfClubDriver);
    EXPECT_NEAR(GolfHelper::CalculateShotStrength(swing, ball).AbsoluteStrength, 48, 0.01f);
    EXPECT_NEAR(GolfHelper::CalculateShotStrength(swing, ball).RelativeStrength, 1, 0.01f);
}

TEST_F(GolfTest, OnlyABallAtTheFeetIsStruckAndNeverDownOrBackwards) {
    Projectile& ball = Tee();
    Vector2 down{3, 4};
    EXPECT_TRUE(GolfHelper::ValidateShot(ball, owner, down));
    EXPECT_EQ(down, Vector2(5, 0));
    Vector2 back{-1, -5};
    EXPECT_TRUE(GolfHelper::ValidateShot(ball, owner, back));
    EXPECT_GT(back.X, 0);
    ball.SetCenter(owner.Bottom() + Vector2(33, -4));
    EXPECT_FALSE(GolfHelper::IsGolfShotValid(ball, owner));
    ball.SetCenter(owner.Bottom() + Vector2(-17, -4));
    EXPECT_FALSE(GolfHelper::IsGolfShotValid(ball, owner));
}

TEST_F(GolfTest, BringingTheBallBackCostsAStroke) {
    Projectile& ball = Tee();
    const Vector2 start = ball.position;
    GolfHelper::HitGolfBall(ball, {5, 0}, 0);
    Tick(60);
    GolfState& golf = Main::LocalGolfState();
    golf.ResetGolfBall();
    EXPECT_EQ(ball.position, start);
    EXPECT_EQ(ball.ai[1], 2);
    golf.ResetGolfBall();
    EXPECT_EQ(ball.ai[1], 2) << "it still lies there";
}

} // namespace
} // namespace sod
