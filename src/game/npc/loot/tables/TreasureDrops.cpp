// The prizes of the late dungeon and of the mimics.
#include "game/npc/loot/tables/DropTables.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/npc/loot/tables/CreatureGroups.h"

namespace sod::DropTables {
namespace {

// The sled is tried first at 1 in 20, and the other sets are chained to its failure, so a mimic
// never gives a sled and a weapon together.
DropRule IceMimicPrize() {
    const DropRule sled = Common(ItemID::ToySled, 20);
    // On an ordinary seed the weapons share the remaining 19 in 20, so a given one averages 19 /
    // 60, about 32%.
    Chains::OnFailedRoll(
        sled, When(NotRemixSeed(), {OneFromOptions(1, {ItemID::Frostbrand, ItemID::IceBow, ItemID::FlowerofFrost})}));
    // The same pick as on an ordinary seed, but with the snowball cannon in place of the ice bow,
    // which moves to the easy mode set below.
    Chains::OnFailedRoll(sled, When(RemixSeedHardmode(), {OneFromOptions(1, {ItemID::Frostbrand, ItemID::SnowballCannon,
                                                                             ItemID::FlowerofFrost})}));
    Chains::OnFailedRoll(sled,
                         When(RemixSeedEasymode(),
                              {OneFromOptions(1, {ItemID::IceBoomerang, ItemID::IceBlade, ItemID::IceSkates,
                                                  ItemID::IceBow, ItemID::BlizzardinaBottle, ItemID::FlurryBoots})}));
    // The sled stands for the whole chain: the three sets hang on it, so registering this one rule
    // registers them too.
    return sled;
}

} // namespace

// Much of this loot is rolled item by item with one reroll in expert. For the paladin's hammer, 1
// in 15 becomes 1 - (14/15)^2, about 12.9%.
void RegisterHardmodeDungeonDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::Paladin) += {
        ExpertGetsRerolls(ItemID::PaladinsHammer, 15, 1),
        ExpertGetsRerolls(ItemID::PaladinsShield, 10, 1),
    };
    drops.From(NPCID::BoneLee) += {
        ExpertGetsRerolls(ItemID::Tabi, 12, 1),
        ExpertGetsRerolls(ItemID::BlackBelt, 12, 1),
    };
    drops.From(NPCID::SkeletonSniper) += {
        ExpertGetsRerolls(ItemID::RifleScope, 12, 1),
        ExpertGetsRerolls(ItemID::SniperRifle, 12, 1),
    };
    drops.From(NPCID::TacticalSkeleton) += {
        ExpertGetsRerolls(ItemID::SWATHelmet, 12, 1),
        ExpertGetsRerolls(ItemID::TacticalShotgun, 12, 1),
    };
    drops.From(NPCID::SkeletonCommando) += {ExpertGetsRerolls(ItemID::RocketLauncher, 18, 1)};
    drops.From(NPCID::GiantCursedSkull) += {ExpertGetsRerolls(ItemID::ShadowJoustingLance, 25, 1)};
    drops.From({NPCID::RaggedCaster, NPCID::RaggedCasterOpenCoat}) += {
        ExpertGetsRerolls(ItemID::SpectreStaff, 20, 1),
    };
    drops.From({NPCID::Necromancer, NPCID::NecromancerArmored}) += {
        ExpertGetsRerolls(ItemID::ShadowbeamStaff, 20, 1),
    };
    drops.From({NPCID::DiabolistRed, NPCID::DiabolistWhite}) += {ExpertGetsRerolls(ItemID::InfernoFork, 20, 1)};
    drops.From(ArmoredBones()) += {
        ExpertGetsRerolls(ItemID::WispinaBottle, 400, 1),
        ExpertGetsRerolls(ItemID::MagnetSphere, 300, 1),
    };
    // The seed decides between two swords at equal odds of 1 in 200, so the armored bones offer
    // one or the other. The whip after them has no such condition and comes on both kinds of seed.
    drops.RegisterToMultipleNPCsNotRemixSeed(ExpertGetsRerolls(ItemID::Keybrand, 200, 1), ArmoredBones());
    drops.RegisterToMultipleNPCsRemixSeed(ExpertGetsRerolls(ItemID::Katana, 200, 1), ArmoredBones());
    drops.From(ArmoredBones()) += {ExpertGetsRerolls(ItemID::MaceWhip, 200, 1)};
    drops.From(NPCID::DungeonSpirit) += {Common(ItemID::Ectoplasm, 1, 1, 2)};
}

// The three picks stand side by side and are certain once their condition holds. Nothing chains
// them, so it is the conditions that keep a mimic to one prize; a new one must not overlap the
// others. The hardmode remix set differs from the ordinary one in a single item, the wand in place
// of the dagger.
void RegisterMimic(ItemDropDatabase& drops) {
    drops.From(NPCID::Mimic) += {
        When(NotRemixSeed(), {OneFromOptions(1, {ItemID::DualHook, ItemID::MagicDagger, ItemID::PhilosophersStone,
                                                 ItemID::TitanGlove, ItemID::StarCloak, ItemID::CrossNecklace})}),
        When(RemixSeedHardmode(),
             {OneFromOptions(1, {ItemID::DualHook, ItemID::WandofSparking, ItemID::PhilosophersStone,
                                 ItemID::TitanGlove, ItemID::StarCloak, ItemID::CrossNecklace})}),
        When(RemixSeedEasymode(),
             {OneFromOptions(1, {ItemID::BandofRegeneration, ItemID::MagicMirror, ItemID::CloudinaBottle,
                                 ItemID::HermesBoots, ItemID::Mace, ItemID::ShoeSpikes})}),
    };
    drops.From(NPCID::IceMimic) += {IceMimicPrize()};
}

} // namespace sod::DropTables
