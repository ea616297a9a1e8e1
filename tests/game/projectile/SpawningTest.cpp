#include "content/ids/ProjectileID.h"
#include "game/entities/ProjectilePool.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class ProjectileSpawning : public testing::Test {
protected:
    static Projectile& Spawn(int type, int owner = -1, const IEntitySource& source = {}) {
        return Main::projectile[Projectile::NewProjectile(source, {800, 800}, {1, 0}, type, 0, 0, owner, 4, 5, 6)];
    }

    SmallWorld world;
};

TEST_F(ProjectileSpawning, OnlyTheOwnerSetsRegistersAndFuses) {
    const Projectile& own = Spawn(ProjectileID::Bomb);
    EXPECT_EQ(own.owner, Main::myPlayer());
    EXPECT_EQ(own.ai[2], 6);
    EXPECT_EQ(own.timeLeft, 180);
    const Projectile& remote = Spawn(ProjectileID::Bomb, 3);
    EXPECT_EQ(remote.ai[2], 0);
    EXPECT_NE(remote.timeLeft, 180);
    EXPECT_EQ(Projectile::GetByUUID(3, 1), 1);
    EXPECT_EQ(Projectile::GetByUUID(255, 1), -1);

    const Projectile& water = Spawn(ProjectileID::WaterGun);
    EXPECT_EQ(water.ai[0], 0);
    EXPECT_NEAR(water.ai[1], 2, 1.001);
}

TEST_F(ProjectileSpawning, AFullPoolGivesUpItsOldestUnimportantProjectile) {
    for (Projectile& projectile : Main::projectile) {
        projectile.active = true;
        projectile.netImportant = true;
        projectile.timeLeft = 50;
    }
    EXPECT_EQ(Projectile::FindOldestProjectile(), 1000);
    for (const int slot : {10, 20, 30}) {
        Main::projectile[slot].netImportant = false;
    }
    Main::projectile[10].timeLeft = 51;
    EXPECT_EQ(Spawn(ProjectileID::Bomb).identity, 20);
}

TEST_F(ProjectileSpawning, WhoeverHasTheMostMakesRoomForTheOthers) {
    const ScopedValue inCompany(Main::netMode, Main::kHostOnly);
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& projectile = Main::projectile[slot];
        projectile.active = projectile.netImportant = true;
        projectile.owner = slot < 400 ? 3 : 4;
        projectile.timeLeft = slot < 400 ? 10 : 1000 - slot;
    }
    EXPECT_EQ(Spawn(ProjectileID::Bomb, 5).identity, 999);
    EXPECT_EQ(Spawn(ProjectileID::Bomb, 4).identity, 998);
}

TEST_F(ProjectileSpawning, TheEleventhGolfBallRemovesTheOldest) {
    for (int ball = 0; ball < 10; ++ball) {
        Spawn(ProjectileID::DirtGolfBall).timeLeft = ball == 4 ? 5 : 100;
    }
    EXPECT_TRUE(Main::projectile[4].active);
    Spawn(ProjectileID::DirtGolfBall);
    EXPECT_FALSE(Main::projectile[4].active);
}

TEST_F(ProjectileSpawning, ChildrenInheritTheirParentsBanner) {
    Projectile& parent = Spawn(ProjectileID::Bomb);
    parent.bannerIdToRespondTo = 87;
    EXPECT_EQ(Spawn(ProjectileID::Bomb, -1, Projectile::InheritSource(&parent)).bannerIdToRespondTo, 87);
    EXPECT_EQ(Spawn(ProjectileID::Bomb, -1, parent.GetItemSource_DropAsItem()).bannerIdToRespondTo, 0);
}

} // namespace
} // namespace sod
