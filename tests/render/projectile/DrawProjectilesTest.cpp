/*
 * Places projectiles around a player's hand, draws them, and compares the middles of the resulting
 * sprites with hand-worked positions. The fixture fills pool slots from 0 upwards, so a test can
 * name a projectile by the order of its placing. World, stage and owner are shared by the steps of
 * a test, and a picture is read back from the stage after the drawing call. Colours and the
 * sorting into draw lists are checked without drawing.
 */
#include "render/projectile/DrawProjectiles.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/RenderState.h"
#include "game/state/TypeProperties.h"
#include "support/DrawingStage.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

Asset<Texture2D> Sheet(int width, int height) {
    return Asset<Texture2D>(DrawingStage::Solid(width, height));
}

class DrawProjectilesTest : public testing::Test {
protected:
    static constexpr Vector2 kHand{1600, 1600};

    // The view starts 100 pixels left of and above the hand, so the hand is at (100, 100) on the
    // stage. Draw subtracts the same amount, and the two must change together.
    DrawProjectilesTest() {
        // The menus light everything fully.
        Main::gameMenu() = true;
        Main::screenPosition() = kHand - Vector2(100, 100);
        owner.SetCenter(kHand);
        owner.bodyFrame = {0, 0, 40, 56};
        // Links 10 pixels high give the spacing that the chain positions below are worked out
        // from.
        TextureAssets::Chain = TextureAssets::Chain2 = TextureAssets::FishingLine = Sheet(4, 10);
    }

    /// A 10 by 10 projectile with frames of that size, `offset` from its owner's hand.
    Projectile& Place(int type, Vector2 offset = {}, int style = ProjectileStyle::None) {
        // The sheet grows with the frame count, so that one frame stays 10 by 10: a type with 4
        // frames gets a sheet 40 high.
        TextureAssets::Projectile[type] = Sheet(10, 10 * Main::projFrames[type]);
        Projectile& shot = Main::projectile[_slots];
        shot = {};
        // The identity under owner 0 equals the slot, so both numbers agree when one projectile
        // refers to another. It has to be written before the slot counter moves on.
        Main::projectileIdentity(0, _slots) = _slots;
        shot.whoAmI = _slots++;
        shot.active = true;
        shot.type = type;
        shot.aiStyle = style;
        shot.owner = 0;
        shot.glowMask = GlowMaskID::None;
        shot.width = shot.height = 10;
        shot.SetCenter(kHand + offset);
        return shot;
    }

    /// The middles of the sprites drawn, from the owner's hand.
    std::vector<Vector2> Draw(Projectile& shot) {
        // Main::DrawProjDirect needs an open sprite batch, which the stage supplies. The quads are
        // read after this call has returned.
        stage.Sprites([&](SpriteBatch&) { Main::DrawProjDirect(shot); });
        std::vector<Vector2> middles;
        for (const DrawnQuad& quad : DrawingStage::Quads()) {
            // A sprite from (95, 95) to (105, 105) has its middle at (100, 100), which becomes (0,
            // 0), the hand itself. The list keeps the drawing order, so later entries lie on top.
            const Vector2 middle = (quad.TopLeft() + quad.BottomRight()) / 2 - Vector2(100, 100);
            // Rounding to whole pixels lets the tests compare positions exactly in spite of float
            // arithmetic.
            middles.emplace_back(Round(middle.X), Round(middle.Y));
        }
        return middles;
    }

    SmallWorld world;
    DrawingStage stage{400, 400};
    Player& owner = Main::player[0];

private:
    int _slots = 0;
};

using Places = std::vector<Vector2>;

TEST_F(DrawProjectilesTest, TheColourFollowsTheLightUnlessTheTypeHasItsOwn) {
    struct Case {
        int type;
        int alpha;
        Color expected;
    };
    constexpr Color kLight{100, 100, 100, 255};
    // The plain arrow shows the ordinary rule: at alpha 100, 155 parts of 255 remain, so light of
    // 100 becomes 100 * 155 / 255 = 60 and the opacity 155. The laser ignores the light and shows
    // 255 - 199 = 56, then vanishes entirely at 200. Meteor2 comes out brighter than the light
    // that falls on it.
    constexpr Case kCases[] = {
        {ProjectileID::WoodenArrowFriendly, 0, kLight},
        {ProjectileID::WoodenArrowFriendly, 100, {60, 60, 60, 155}},
        {ProjectileID::BallofFire, 255, {200, 200, 200, 25}},
        {ProjectileID::EyeLaser, 199, {56, 56, 56, 0}},
        {ProjectileID::EyeLaser, 200, {}},
        {ProjectileID::Daybreak, 100, {155, 155, 155, 39}},
        {ProjectileID::Meteor2, 0, {150, 150, 150, 255}},
        {ProjectileID::SiegeLightningBugZap, 0, {224, 224, 224, 127}},
        {ProjectileID::SiegePhoenixBowShot, 255, {}},
        {ProjectileID::ZoologistStrikeRed, 0, {100, 100, 100, 127}},
    };
    for (const Case& shade : kCases) {
        Projectile& shot = Place(shade.type);
        shot.alpha = shade.alpha;
        EXPECT_EQ(shot.GetAlpha(kLight), shade.expected) << shade.type << ": " << shot.GetAlpha(kLight).ToString();
    }
}

TEST_F(DrawProjectilesTest, TheMainPassSkipsWhatIsHiddenOrFarAndRemovesWhatFails) {
    const Log::Capture log;
    Projectile& broken = Place(ProjectileID::Shuriken);
    // This glow mask is what makes the drawing fail. The pass must switch the projectile off and
    // go on with the ones behind it in the pool.
    broken.glowMask = 30000;
    Place(ProjectileID::Shuriken);
    Place(ProjectileID::Shuriken, {-560, 0});
    Place(ProjectileID::Shuriken, {-600, 0});
    Place(ProjectileID::Shuriken).hide = true;
    Place(ProjectileID::Shuriken, {50, 0});

    stage.Frame(Main::DrawProjectiles);
    EXPECT_FALSE(broken.active);
    // The three are the ones at the hand, at -560 and at +50. The one at -600 is too far left of
    // the view, and the hidden one is passed over.
    EXPECT_EQ(DrawingStage::Quads().size(), 3u);
    // The last one has its middle at 100 + 50 = 150, and half its width of 10 puts the left edge
    // at 145. It shows that the pass reached the end of the pool after the failure.
    EXPECT_EQ(DrawingStage::Quads().back().TopLeft(), Vector2(145, 95));
}

// In each list the links come first and the hook's own sprite last, because it has to cover the
// end of its chain.
TEST_F(DrawProjectilesTest, ChainsRunFromTheHeadToTheHandUnderTheSprite) {
    EXPECT_EQ(Draw(Place(ProjectileID::Hook, {24, 0}, ProjectileStyle::Hook)), Places({{24, 0}}));
    // Links follow every 12 pixels from the head: 37 - 12 = 25, then 13. The next would be at 1,
    // too near the hand to be drawn, just as a hook at 24 gets no link at 12.
    EXPECT_EQ(Draw(Place(ProjectileID::Hook, {37, 0}, ProjectileStyle::Hook)), Places({{25, 0}, {13, 0}, {37, 0}}));

    TextureAssets::Chain5 = TextureAssets::Extra[ExtrasID::QueenSlimeHookRope] = Sheet(4, 10);
    EXPECT_EQ(Draw(Place(ProjectileID::IvyWhip, {50, 0}, ProjectileStyle::Hook)), Places({{30, 0}, {2, 0}, {50, 0}}));
    EXPECT_EQ(Draw(Place(ProjectileID::QueenSlimeHook, {30, 0}, ProjectileStyle::Hook)),
              Places({{10, 0}, {0, 0}, {30, 0}}));

    // The spacing of this rope depends on the height of its texture: at 20 pixels one link is
    // enough where two were drawn at 10.
    TextureAssets::Extra[ExtrasID::QueenSlimeHookRope] = Sheet(4, 20);
    EXPECT_EQ(Draw(Place(ProjectileID::QueenSlimeHook, {30, 0}, ProjectileStyle::Hook)), Places({{-10, 0}, {30, 0}}));

    const Places flail = Draw(Place(ProjectileID::BallOHurt, {90, 0}, ProjectileStyle::Flail));
    ASSERT_GE(flail.size(), 9u);
    EXPECT_EQ(flail.front(), Vector2(90, 0));
    // The last entry is the flail's own sprite, so the one before it is the link nearest the hand.
    EXPECT_LT(flail[flail.size() - 2].Length(), 25);
}

// Y grows downwards, so a sagging string has larger Y values than a straight one. Both drawings
// use the same yoyo in the same place, and just the speed differs.
TEST_F(DrawProjectilesTest, AStringSagsAtRestAndIsStraightAtSpeed) {
    const auto lowest = [](const Places& links) { return std::ranges::max(links, {}, &Vector2::Y).Y; };
    Projectile& yoyo = Place(ProjectileID::WoodYoyo, {200, 60}, ProjectileStyle::Yoyo);
    const Places slack = Draw(yoyo);
    yoyo.velocity = {16, 0};
    const Places taut = Draw(yoyo);
    // Stops the test before link 8 is read if the straight string has too few links.
    ASSERT_GT(taut.size(), 15u);
    EXPECT_GT(slack[8].Y, taut[8].Y + 4);
    EXPECT_LT(lowest(slack), 70);
    // Drawing the string also turns the owner's item towards the yoyo, here by atan2(60, 200),
    // about 0.29 radians.
    EXPECT_FLOAT_EQ(owner.itemRotation, Vector2(200, 60).ToRotation());
}

TEST_F(DrawProjectilesTest, ABobberShowsItselfItsCatchOrNothing) {
    Projectile& bobber = Place(ProjectileID::BobberWooden, {80, 0});
    bobber.bobber = true;
    EXPECT_EQ(Draw(bobber), Places({{80, -8}}));

    TextureAssets::Item[ItemID::Bass] = Sheet(20, 20);
    // With 1 in the first value, the second is the id of the item to draw in place of the bobber.
    // The catch sits on the projectile's middle, whereas the bobber itself is drawn 8 pixels
    // higher.
    bobber.ai = {1, ItemID::Bass};
    EXPECT_EQ(Draw(bobber), Places({{80, 0}}));
    bobber.ai = {2, 0};
    EXPECT_EQ(Draw(bobber), Places());
}

TEST_F(DrawProjectilesTest, AfterimagesStandOnTheOldPositionsThatThereAre) {
    Projectile& bullet = Place(ProjectileID::MoonlordBullet, {60, 0});
    // Entries that are not set here stay at their reset value and must give no picture. Entries 1
    // and 3 give 60 - 10 = 50 and 60 - 30 = 30. Entry 7 would give -10, but it lies outside the
    // trail that is drawn.
    bullet.oldPos[1] = bullet.position - Vector2(10, 0);
    bullet.oldPos[3] = bullet.position - Vector2(30, 0);
    bullet.oldPos[7] = bullet.position - Vector2(70, 0);
    EXPECT_EQ(Draw(bullet), Places({{50, 3}, {30, 3}, {60, 3}}));
}

TEST_F(DrawProjectilesTest, DrawingALanceDoesNotMoveIt) {
    owner.gfxOffY = 6;
    Projectile& lance = Place(ProjectileID::JoustingLance, {}, ProjectileStyle::Spear);
    // The owner's vertical offset of 6 may shift the picture but must not stay in the projectile,
    // or the second drawing would land somewhere else.
    EXPECT_EQ(Draw(lance), Draw(lance));
    EXPECT_EQ(lance.Center(), kHand);
}

TEST_F(DrawProjectilesTest, JavelinsLieBehindWhatTheyStickIn) {
    // Host 1 is an ordinary NPC and host 2 one behind the tiles. Host 3 is not activated here, and
    // 200 must be treated in the same way instead of being followed.
    Main::npc[1].active = Main::npc[2].active = Main::npc[2].behindTiles = true;
    for (const float host : {1.0f, 2.0f, 3.0f, 200.0f}) {
        // Slots follow the order of the hosts, so hosts 1, 2, 3 and 200 carry the javelins 0, 1, 2
        // and 3 that the lists below name.
        Place(ProjectileID::BoneJavelin).ai = {1, host};
    }
    Main::CacheProjDraws();
    EXPECT_EQ(Main::DrawCacheProjsBehindNPCs, List<int>({0}));
    EXPECT_EQ(Main::DrawCacheProjsBehindNPCsAndTiles, List<int>({1}));
    EXPECT_EQ(Main::DrawCacheProjsBehindProjectiles, List<int>({2, 3}));
}

TEST_F(DrawProjectilesTest, ADragonIsDrawnFromItsNeckBackWithItsHeadOnTopAndItsGapsClosed) {
    Place(ProjectileID::FlyingPiggyBank);
    Place(ProjectileID::StardustDragon1);
    // The first ai value names the slot of the segment ahead: 2 follows 1, 3 follows 2, and 4
    // follows 3. Slot 0 holds a stranger that must not get in between the segments.
    Place(ProjectileID::StardustDragon2, {30, 0}).ai[0] = 1;
    Place(ProjectileID::StardustDragon3, {60, 0}).ai[0] = 2;
    Projectile& tail = Place(ProjectileID::StardustDragon4, {90, 0});
    tail.ai[0] = 3;

    Main::CacheProjDraws();
    Main::SortStardustDragonProjectiles(Main::DrawCacheProjsBehindProjectiles);
    EXPECT_EQ(Main::DrawCacheProjsBehindProjectiles, List<int>({2, 3, 4, 1, 0}));
    // The segments were placed 30 apart and are pulled together to 16, so the tail ends 3 * 16 =
    // 48 from the head, which stays at the hand.
    EXPECT_NEAR(tail.Distance(kHand), 48, 0.01);
}

} // namespace
} // namespace sod
