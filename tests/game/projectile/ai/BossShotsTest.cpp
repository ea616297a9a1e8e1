// What the late bosses fire.
#include "content/ids/BuffID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/ActiveNPCs.h"
#include "support/ShootingRange.h"

namespace sod {
namespace {

class BossShotsTest : public ShootingRange {
protected:
    static int CountOf(int type) {
        return ToInt(std::ranges::count_if(
            Main::projectile, [type](const Projectile& shot) { return shot.active && shot.type == type; }));
    }

    static NPC& Place(int type, Vector2 center) {
        NPC& npc = Main::npc[NPC::NewNPC({}, 0, 0, type, 1)];
        npc.SetCenter(center);
        return npc;
    }
};

TEST_F(BossShotsTest, AWhirlwindGrowsUpwardsAndLetsSharksOut) {
    Projectile& bolt = Fire(ProjectileID::SharknadoBolt, At(0, 300));
    bolt.Kill();
    Tick(16 + 9 * 15);
    EXPECT_EQ(CountOf(ProjectileID::Sharknado), 16);
    // Every fourth segment has one, but the topmost.
    EXPECT_EQ(NPC::CountNPCS(NPCID::Sharkron), 3);
}

TEST_F(BossShotsTest, ARitualThatIsLeftAloneCallsADragon) {
    const NPC& cultist = Place(NPCID::CultistBoss, At(0, 0));
    Projectile& circle = Fire(ProjectileID::CultistRitual, At(0, 0));
    circle.ai[1] = cultist.whoAmI;
    Tick(299);
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::CultistDragonHead));
    Tick(2);
    EXPECT_TRUE(NPC::AnyNPCs(NPCID::CultistDragonHead));
}

TEST_F(BossShotsTest, ABrokenRitualFadesAway) {
    const NPC& cultist = Place(NPCID::CultistBoss, At(0, 0));
    Projectile& circle = Fire(ProjectileID::CultistRitual, At(0, 0));
    circle.ai[1] = cultist.whoAmI;
    Tick(120);
    circle.ai[1] = -1;
    Tick(30);
    EXPECT_FALSE(circle.active);
    EXPECT_FALSE(NPC::AnyNPCs(NPCID::CultistDragonHead));
}

TEST_F(BossShotsTest, LightningTakesTheSamePathFromTheSameSeed) {
    const auto strike = [&] {
        Projectile& arc = Fire(ProjectileID::CultistBossLightningOrbArc, At(-300, 0), {7, 0});
        arc.ai[1] = 42;
        Tick(20);
        const Vector2 end = arc.position;
        arc.active = false;
        return end;
    };
    const Vector2 first = strike();
    EXPECT_GT(first.X, At(-200, 0).X);
    EXPECT_EQ(strike(), first);
}

TEST_F(BossShotsTest, TheTongueBitesOnceAndDiesWithItsHead) {
    NPC& head = Place(NPCID::MoonLordHead, At(0, -300));
    owner.SetCenter(At(0, 200));
    Projectile& leech = Fire(ProjectileID::MoonLeech, head.Center());
    leech.ai[0] = head.whoAmI + 1;
    leech.ai[1] = owner.whoAmI;
    Tick(60);
    EXPECT_NE(owner.FindBuffIndex(BuffID::MoonLeech), -1);
    head.active = false;
    Tick(1);
    EXPECT_FALSE(leech.active);
}

TEST_F(BossShotsTest, ADeathrayReachesTheNextWallAndEndsWithItsEye) {
    NPC& head = Place(NPCID::MoonLordHead, At(0, 0));
    Fill(0, 20, 1, 1);
    Fill(-5, 20, 11, 2);
    owner.SetCenter(At(100, 0));
    head.target = owner.whoAmI;
    Projectile& ray = Fire(ProjectileID::PhantasmalDeathray, At(0, 0), {0, 1});
    ray.ai[1] = head.whoAmI;
    Tick(20);
    EXPECT_NEAR(ray.localAI[1], 320, 24);
    head.ai[0] = -2;
    Tick(1);
    EXPECT_FALSE(ray.active);
}

TEST_F(BossShotsTest, ASaucersRayEndsInTheGroundUnderItsTarget) {
    NPC& saucer = Place(NPCID::MartianSaucerCore, At(0, 0));
    saucer.ai[0] = 2;
    saucer.ai[3] = 60;
    saucer.target = owner.whoAmI;
    Fill(-5, 20, 11, 1, TileID::Platforms);
    Fill(-5, 30, 11, 1);
    owner.SetCenter(At(0, 450));
    Projectile& ray = Fire(ProjectileID::SaucerDeathray, At(0, 0));
    ray.ai[0] = saucer.whoAmI + 1;
    Tick(1);
    EXPECT_NEAR(ray.Bottom().Y, At(0, 480).Y, 4);
    saucer.ai[3] = 0;
    Tick(1);
    EXPECT_FALSE(ray.active);
}

} // namespace
} // namespace sod
