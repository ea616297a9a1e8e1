#include "content/ids/NPCSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/WorldModes.h"
#include "support/EnglishTexts.h"
#include "support/House.h"
#include "support/HuntingGround.h"

namespace sod {
namespace {

class ResidentsTest : public HuntingGround {
protected:
    const House house{kHeroColumn + 10, kFloorRow};

    ResidentsTest() {
        LoadEnglish();
        Main::dayTime = true;
        // Which way somebody looks follows the frames, and those need no pictures here.
        Main::dedServ = true;
    }

    NPC& Housed(int type, int right) const {
        NPC& npc = Spawn(type, right);
        npc.homeless = false;
        npc.homeTileX = house.left + 5;
        npc.homeTileY = kFloorRow;
        return npc;
    }
};

TEST_F(ResidentsTest, WalksHomeAtNightThroughTheDoorAndSitsDown) {
    house.Build();
    NPC& merchant = Housed(NPCID::Merchant, 2);
    Main::dayTime = false;
    ASSERT_TRUE(RunUntil(3000, [&] { return ActivityOf(merchant) == TownActivity::Sitting; }));
    EXPECT_NEAR(merchant.Center().X, house.chair().X * 16 + 8, 12);
    EXPECT_EQ(Main::tile(house.door().X, house.door().Y).type(), TileID::ClosedDoor) << "closed behind him";
    Main::tile(house.chair().X, house.chair().Y).active(false);
    Run(2);
    EXPECT_NE(ActivityOf(merchant), TownActivity::Sitting);
}

TEST_F(ResidentsTest, IsBackHomeAtOnceWhenNobodyLooks) {
    house.Build();
    NPC& merchant = Housed(NPCID::Merchant, -100);
    hero.SetCenter(Feet(-100, 2));
    Main::dayTime = false;
    Run(30);
    EXPECT_LT(merchant.Center().X, house.left * 16);
    hero.SetCenter(Vector2(30 * 16, 2000));
    Run(30);
    EXPECT_GT(merchant.Center().X, house.left * 16) << "neither place was watched";

    house.Remove(TileID::Chairs);
    // Somebody has walled up the place where he would stand.
    SmallWorld::Fill(house.left + 1, kFloorRow - 3, House::kWidth - 2, 1, TileID::Stone);
    NPC& guide = Housed(NPCID::Guide, -100);
    Run(60);
    EXPECT_LT(guide.Center().X, house.left * 16);
    EXPECT_TRUE(guide.homeless);
}

TEST_F(ResidentsTest, TheGuideShootsAZombie) {
    NPC& guide = Spawn(NPCID::Guide, 10);
    Spawn(NPCID::Zombie, 28);
    ASSERT_TRUE(RunUntil(1200, [&] { return Shots(ProjectileID::WoodenArrowFriendly) > 0; }));
    for (const Projectile& arrow : Main::projectile) {
        if (arrow.active) {
            EXPECT_TRUE(arrow.npcProj && arrow.noDropItem);
            EXPECT_EQ(arrow.damage, 8);
            EXPECT_EQ(SignOf(arrow.velocity.X), guide.direction);
        }
    }
}

TEST_F(ResidentsTest, TheStylistDefendsHerselfWithScissors) {
    NPC& stylist = Spawn(NPCID::Stylist, 10);
    NPC& zombie = Spawn(NPCID::Zombie, 12);
    zombie.life = zombie.lifeMax = 1000;
    EXPECT_TRUE(RunUntil(1200, [&] { return zombie.life < 1000; }));
    EXPECT_TRUE(stylist.active);
}

TEST_F(ResidentsTest, TwoWhoMeetTalkToEachOther) {
    NPC& guide = Spawn(NPCID::Guide, 10);
    NPC& nurse = Spawn(NPCID::Nurse, 13);
    ASSERT_TRUE(RunUntil(20000, [&] {
        guide.SetBottom(Feet(10, 0));
        nurse.SetBottom(Feet(13, 0));
        const TownActivity activity = ActivityOf(guide);
        return activity == TownActivity::LeadingTalk || activity == TownActivity::AnsweringTalk;
    }));
    EXPECT_EQ(ToInt(guide.ai[2]), nurse.whoAmI);
    EXPECT_EQ(guide.direction, -nurse.direction);
}

TEST_F(ResidentsTest, EveryTypeLivesThroughADayAndANight) {
    Main::hardMode = true;
    int right = -90;
    for (int type = 0; type < NPCID::Count; type++) {
        if (NPCID::Sets::TownNPCBestiaryPriority.Length() > 0 && NPCID::Sets::AttackTime[type] != -1) {
            Spawn(type, right += 5).lifeMax = 10000;
        }
    }
    for (NPC& npc : ActiveNPCs()) {
        npc.life = npc.lifeMax;
    }
    Spawn(NPCID::Zombie, 0).life = 30000;
    for (int hour = 0; hour < 6; hour++) {
        Main::dayTime = hour % 2 == 0;
        Run(300);
    }
    for (const NPC& npc : ActiveNPCs()) {
        EXPECT_FALSE(std::isnan(npc.position.X + npc.position.Y + npc.velocity.X)) << npc.type;
    }
}

TEST_F(ResidentsTest, EveryNamePoolHasNames) {
    for (int type = 0; type < NPCID::Count; type++) {
        const ITownNPCProfile* profile = TownNPCProfiles::GetProfile(type);
        if (profile == nullptr || type == NPCID::OldMan || type == NPCID::SantaClaus) {
            continue;
        }
        NPC npc;
        npc.type = type;
        for (int look = 0; look < (NPCID::Sets::IsTownPet[type] && !NPCID::Sets::IsTownSlime[type] ? 6 : 1); look++) {
            npc.townNpcVariationIndex = look;
            EXPECT_FALSE(profile->GetNameForVariant(npc).empty()) << type << " " << look;
        }
    }
}

TEST_F(ResidentsTest, ALicenceBringsACatAndThenAnotherBreed) {
    NPC::boughtCat = false;
    NPC::UnlockOrExchangePet(NPC::boughtCat, NPCID::TownCat, "Misc.LicenseCatUsed", 0);
    EXPECT_TRUE(NPC::boughtCat);
    NPC& cat = Spawn(NPCID::TownCat, 3);
    const int breed = cat.townNpcVariationIndex;
    NPC::UnlockOrExchangePet(NPC::boughtCat, NPCID::TownCat, "Misc.LicenseCatUsed", 0);
    EXPECT_NE(cat.townNpcVariationIndex, breed);
}

TEST_F(ResidentsTest, ShimmerChangesAResidentAndChangesItBack) {
    NPC& guide = Spawn(NPCID::Guide, 5);
    for (const int look : {1, 0}) {
        guide.GetShimmered();
        ASSERT_TRUE(RunUntil(300, [&] { return ActivityOf(guide) != TownActivity::Shimmering; }));
        EXPECT_EQ(guide.townNpcVariationIndex, look);
    }
}

TEST_F(ResidentsTest, APlayersNewBubbleClosesTheOldOne) {
    const int first = EmoteBubble::NewBubble(1, WorldUIAnchor(hero), 360);
    const int guides = EmoteBubble::NewBubble(3, WorldUIAnchor(Spawn(NPCID::Guide, 5)), 360);
    EmoteBubble::MakeLocalPlayerEmote(2);
    EmoteBubble::UpdateAll();
    EXPECT_EQ(EmoteBubble::All().At(first).lifeTime, 5);
    EXPECT_EQ(EmoteBubble::All().At(guides).lifeTime, 359);
    for (int tick = 0; tick < 6; tick++) {
        EmoteBubble::MakeLocalPlayerEmote(2);
        EmoteBubble::UpdateAll();
    }
    EXPECT_FALSE(EmoteBubble::All().ContainsKey(first)) << "however soon they show the next";
    EXPECT_TRUE(EmoteBubble::All().ContainsKey(guides));
    EmoteBubble::Clear();
}

} // namespace
} // namespace sod
