#include "content/ids/AmmoSets.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/BuffSets.h"
#include "content/ids/ItemSets.h"
#include "content/ids/MountSets.h"
#include "content/ids/NPCBestiaryDrawModifiers.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerSets.h"
#include "content/ids/ProjectileID.h"
#include "game/npc/buffs/NPCDebuffImmunities.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(Sets, ItemSetsAgreeWithEachOther) {
    namespace Sets = ItemID::Sets;
    for (int type = 0; type < ItemID::Count; ++type) {
        SCOPED_TRACE(type);
        EXPECT_LT(Sets::TextureCopyLoad[type], type) << "pictures are loaded in type order";
        EXPECT_TRUE(Sets::OpenableBag[type] || !(Sets::BossBag[type] || Sets::IsFishingCrate[type]));
        EXPECT_TRUE(Sets::IsFishingCrate[type] || !Sets::IsFishingCrateHardmode[type]);
    }
}

TEST(Sets, BannersScaleWithTheirStrength) {
    EXPECT_EQ(ItemID::Sets::BannerStrength[ItemID::ZombieBanner], ItemID::BannerEffect(1.5f, 2, 0.75f, 0.5f));
    const ItemID::BannerEffect& reduced = ItemID::Sets::BannerStrength[ItemID::SiegeGoblinBanner];
    EXPECT_EQ(reduced.NormalDamageReceived, 11 / 12.0f);
    EXPECT_FLOAT_EQ(reduced.ExpertDamageReceived, 5 / 6.0f);
    EXPECT_FALSE(ItemID::BannerEffect::None.Enabled);
}

TEST(Sets, EveryCartHasABuffForEachFacing) {
    for (int mount = 0; mount < MountID::Count; ++mount) {
        for (const bool left : {false, true}) {
            const auto buffs = std::ranges::count_if(BuffID::Sets::BasicMountData, [&](const auto& data) {
                return data && data->mountID == mount && data->faceLeft == left;
            });
            EXPECT_EQ(buffs, MountID::Sets::Cart[mount] ? 1 : 0) << mount;
        }
    }
}

TEST(Sets, ChangingGenderTwiceKeepsTheClothes) {
    namespace Sets = PlayerVariantID::Sets;
    for (int variant = 0; variant < PlayerVariantID::Count; ++variant) {
        const int other = Sets::AltGenderReference[variant];
        EXPECT_NE(Sets::Male[other], Sets::Male[variant]);
        EXPECT_EQ(Sets::AltGenderReference[other], variant);
    }
}

TEST(Sets, RangesEndWhereTheyShould) {
    for (int slot = 0; slot < PlayerItemSlotID::Count; ++slot) {
        EXPECT_EQ(PlayerItemSlotID::CanRelay[slot], slot < 99 || slot >= 220) << slot;
    }
    for (int body = 0; body < ArmorIDs::Body::Count; ++body) {
        EXPECT_EQ(ArmorIDs::Body::Sets::UsesNewFramingCode[body], (body >= 1 && body <= 106) || body >= 165) << body;
    }
}

TEST(Sets, EachLauncherTurnsARocketIntoItsOwnProjectile) {
    const auto& matches = AmmoID::Sets::SpecificLauncherAmmoProjectileMatches;
    EXPECT_EQ(matches.at(ItemID::GrenadeLauncher).at(ItemID::LavaRocket), ProjectileID::LavaGrenade);
    EXPECT_EQ(matches.at(ItemID::SnowmanCannon).at(ItemID::DryRocket), ProjectileID::DrySnowmanRocket);
    EXPECT_FALSE(matches.at(ItemID::RocketLauncher).contains(ItemID::WoodenArrow));
}

TEST(Sets, BestiaryPoses) {
    const auto& poses = NPCID::Sets::NPCBestiaryDrawOffset;
    EXPECT_TRUE(poses.at(NPCID::EaterofWorldsTail).Hide);
    const auto& devourer = poses.at(NPCID::DevourerHead);
    EXPECT_EQ(devourer.CustomTexturePath, "Images/UI/Bestiary/NPCs/NPC_7");
    EXPECT_FALSE(poses.contains(NPCID::BlueSlime));
}

TEST(Sets, DebuffImmunities) {
    const auto& immunities = NPCID::Sets::DebuffImmunitySets;
    EXPECT_EQ(immunities.at(NPCID::BlueSlime).SpecificallyImmuneTo, List<int>{BuffID::Poisoned});
    EXPECT_TRUE(immunities.at(NPCID::DungeonGuardian).ImmuneToWhips);
    EXPECT_FALSE(immunities.at(NPCID::TheDestroyer).ImmuneToWhips);
    EXPECT_TRUE(immunities.at(NPCID::TheDestroyer).ImmuneToAllBuffsThatAreNotWhips);
    EXPECT_FALSE(immunities.contains(NPCID::Zombie));
}

} // namespace
} // namespace sod
