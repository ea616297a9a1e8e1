// What the crates hold. A crate rolls its main contents again and again until something comes up.

#include "content/ids/ItemSets.h"
#include "game/player/inventory/Loot.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

enum class Biome { Corrupt, Crimson, Dungeon, Sky, Hallowed, Jungle, Frozen, Oasis, Lava, Ocean };

struct BiomeCrate {
    int type;
    int hardType;
    Biome biome;
};

constexpr BiomeCrate kBiomeCrates[] = {
    {ItemID::CorruptFishingCrate, ItemID::CorruptFishingCrateHard, Biome::Corrupt},
    {ItemID::CrimsonFishingCrate, ItemID::CrimsonFishingCrateHard, Biome::Crimson},
    {ItemID::DungeonFishingCrate, ItemID::DungeonFishingCrateHard, Biome::Dungeon},
    {ItemID::FloatingIslandFishingCrate, ItemID::FloatingIslandFishingCrateHard, Biome::Sky},
    {ItemID::HallowedFishingCrate, ItemID::HallowedFishingCrateHard, Biome::Hallowed},
    {ItemID::JungleFishingCrate, ItemID::JungleFishingCrateHard, Biome::Jungle},
    {ItemID::FrozenCrate, ItemID::FrozenCrateHard, Biome::Frozen},
    {ItemID::OasisCrate, ItemID::OasisCrateHard, Biome::Oasis},
    {ItemID::LavaCrate, ItemID::LavaCrateHard, Biome::Lava},
    {ItemID::OceanCrate, ItemID::OceanCrateHard, Biome::Ocean},
};

using Types = std::initializer_list<int>;

/// Half of a hard-mode crate's ore is hard-mode ore.
int RollOre(bool hard, Types ores, Types hardOres) {
    const int ore = OneOf(ores);
    return OneIn(2) && hard ? OneOf(hardOres) : ore;
}

/// Two thirds of a hard-mode crate's bars are hard-mode bars, of which there may be one fewer.
void GiveBars(Loot& loot, bool hard, Types bars, Types hardBars, int lowest, int highest) {
    int bar = OneOf(bars);
    int stack = Between(lowest, highest);
    if (!OneIn(3) && hard) {
        bar = OneOf(hardBars);
        stack -= Between(0, 1);
    }
    loot.Give(bar, stack);
}

/// Gives the first of the entries whose chance comes up.
struct Prize {
    int oneIn;
    int type;
    bool prefixed = false;
    bool offered = true;
};

void RollPrizes(Loot& loot, std::initializer_list<Prize> prizes) {
    for (const Prize& prize : prizes) {
        if (prize.offered &&
            (prize.prefixed ? loot.ChancePrefixed(prize.oneIn, prize.type) : loot.Chance(prize.oneIn, prize.type))) {
            return;
        }
    }
}

void RollWoodenMetal(Loot& loot, bool hard) {
    if (OneIn(7)) {
        loot.GiveBetween(RollOre(hard, {ItemID::CopperOre, ItemID::TinOre, ItemID::IronOre, ItemID::LeadOre},
                                 {ItemID::CobaltOre, ItemID::PalladiumOre}),
                         4, 15);
    } else if (OneIn(8)) {
        int bar = OneOf({ItemID::CopperBar, ItemID::TinBar, ItemID::IronBar, ItemID::LeadBar});
        int stack = Between(2, 5);
        if (OneIn(2) && hard) {
            bar = OneOf({ItemID::CobaltBar, ItemID::PalladiumBar});
            stack = Between(2, 3);
        }
        loot.Give(bar, stack);
    }
}

void OpenWoodenCrate(Loot& loot, bool hard) {
    while (loot.GaveNothing()) {
        RollPrizes(loot, {{200, ItemID::Sundial, false, hard},
                          {40, ItemID::SailfishBoots, true},
                          {40, ItemID::TsunamiInABottle, true},
                          {25, ItemID::Anchor, true, hard}});
        if (OneIn(20)) {
            loot.GivePrefixed(OneOf(
                {ItemID::Aglet, ItemID::ClimbingClaws, ItemID::PortableStool, ItemID::CordageGuide, ItemID::Radar}));
        } else if (!hard && loot.GaveNothing()) {
            loot.Chance(50, ItemID::Extractinator);
        }
        if (OneIn(7) && !loot.Chance(3, ItemID::GoldCoin, 1, 5)) {
            loot.GiveBetween(ItemID::SilverCoin, 20, 90);
        }
        RollWoodenMetal(loot, hard);
        loot.ChanceOfOne(7,
                         {ItemID::ObsidianSkinPotion, ItemID::SwiftnessPotion, ItemID::IronskinPotion,
                          ItemID::NightOwlPotion, ItemID::ShinePotion, ItemID::HunterPotion, ItemID::GillsPotion,
                          ItemID::MiningPotion, ItemID::HeartreachPotion, ItemID::TrapsightPotion},
                         1, 3);
    }
    loot.ChanceOfOne(3, {ItemID::LesserHealingPotion, ItemID::LesserManaPotion}, 5, 15);
    loot.ChanceOfOne(3, {ItemID::JourneymanBait, ItemID::ApprenticeBait, ItemID::ApprenticeBait}, 1, 4);
}

void OpenIronCrate(Loot& loot, bool hard) {
    while (loot.GaveNothing()) {
        RollPrizes(loot, {{60, ItemID::Sundial, false, hard},
                          {25, ItemID::GingerBeard},
                          {20, ItemID::TartarSauce},
                          {15, ItemID::FalconBlade, true},
                          {20, ItemID::SailfishBoots, true},
                          {20, ItemID::TsunamiInABottle, true}});
        loot.Chance(4, ItemID::GoldCoin, 5, 10);
        if (OneIn(6)) {
            const int ore =
                RollOre(hard,
                        {ItemID::CopperOre, ItemID::TinOre, ItemID::IronOre, ItemID::LeadOre, ItemID::SilverOre,
                         ItemID::TungstenOre},
                        {ItemID::CobaltOre, ItemID::PalladiumOre, ItemID::MythrilOre, ItemID::OrichalcumOre});
            loot.GiveBetween(ore, 12, 21);
        } else if (OneIn(4)) {
            GiveBars(loot, hard,
                     {ItemID::CopperBar, ItemID::TinBar, ItemID::IronBar, ItemID::LeadBar, ItemID::SilverBar,
                      ItemID::TungstenBar},
                     {ItemID::CobaltBar, ItemID::PalladiumBar, ItemID::MythrilBar, ItemID::OrichalcumBar}, 4, 7);
        }
        loot.ChanceOfOne(4,
                         {ItemID::ObsidianSkinPotion, ItemID::SpelunkerPotion, ItemID::HunterPotion,
                          ItemID::GravitationPotion, ItemID::MiningPotion, ItemID::HeartreachPotion,
                          ItemID::CalmingPotion, ItemID::FlipperPotion},
                         2, 4);
    }
    loot.ChanceOfOne(2, {ItemID::HealingPotion, ItemID::ManaPotion}, 5, 15);
    loot.ChanceOfOne(2, {ItemID::MasterBait, ItemID::JourneymanBait, ItemID::JourneymanBait}, 2, 4);
}

void OpenGoldenCrate(Loot& loot, bool hard) {
    while (loot.GaveNothing()) {
        RollPrizes(loot, {{20, ItemID::Sundial, false, hard}, {8, ItemID::LifeCrystal}, {10, ItemID::HardySaddle}});
        loot.Chance(3, ItemID::GoldCoin, 8, 20);
        if (OneIn(5)) {
            const int ore =
                RollOre(hard, {ItemID::SilverOre, ItemID::TungstenOre, ItemID::GoldOre, ItemID::PlatinumOre},
                        {ItemID::MythrilOre, ItemID::OrichalcumOre, ItemID::AdamantiteOre, ItemID::TitaniumOre});
            loot.GiveBetween(ore, 25, 34);
        } else if (OneIn(3)) {
            int bar = OneOf({ItemID::SilverBar, ItemID::GoldBar, ItemID::TungstenBar, ItemID::PlatinumBar});
            if (!OneIn(3) && hard) {
                bar = OneOf({ItemID::MythrilBar, ItemID::AdamantiteBar, ItemID::OrichalcumBar, ItemID::TitaniumBar});
            }
            loot.GiveBetween(bar, 8, 11);
        }
    }
    loot.ChanceOfOne(3,
                     {ItemID::ObsidianSkinPotion, ItemID::SpelunkerPotion, ItemID::GravitationPotion,
                      ItemID::MiningPotion, ItemID::HeartreachPotion},
                     2, 5);
    loot.ChanceOfOne(2, {ItemID::HealingPotion, ItemID::ManaPotion}, 5, 20);
    if (!OneIn(3)) {
        loot.GiveBetween(ItemID::MasterBait, 3, 7);
    }
    if (OneIn(30) && !hard) {
        loot.Give(ItemID::EnchantedSword);
    }
    if (OneIn(15) && hard) {
        loot.Give(ItemID::EnchantedSword);
    }
}

int RollBiomePrize(Biome biome) {
    switch (biome) {
    case Biome::Ocean: {
        const int common = OneOf({ItemID::BreathingReed, ItemID::FloatingTube, ItemID::Trident, ItemID::Flipper});
        return OneIn(10) ? ItemID::WaterWalkingBoots : common;
    }
    case Biome::Corrupt:
        return OneOf(
            {ItemID::BallOHurt, ItemID::BandofStarpower, ItemID::Musket, ItemID::ShadowOrb, ItemID::Vilethorn});
    case Biome::Crimson:
        return OneOf({ItemID::TheUndertaker, ItemID::TheRottedFork, ItemID::CrimsonRod, ItemID::PanicNecklace,
                      ItemID::CrimsonHeart});
    case Biome::Dungeon:
        return ItemID::LockBox;
    case Biome::Sky:
        return OneOf({ItemID::LuckyHorseshoe, ItemID::Starfury, ItemID::ShinyRedBalloon, ItemID::CelestialMagnet});
    case Biome::Jungle:
        return OneIn(20) ? ItemID::FlowerBoots
                         : OneOf({ItemID::AnkletoftheWind, ItemID::Boomstick, ItemID::FeralClaws,
                                  ItemID::StaffofRegrowth, ItemID::FiberglassFishingPole});
    case Biome::Frozen:
        return OneOf({ItemID::IceBoomerang, ItemID::IceBlade, ItemID::IceSkates,
                      Main::remixWorld ? ItemID::IceBow : ItemID::SnowballCannon, ItemID::BlizzardinaBottle,
                      ItemID::FlurryBoots});
    case Biome::Oasis:
        return OneOf({ItemID::AncientChisel, ItemID::ScarabFishingRod, ItemID::SandBoots, ItemID::ThunderSpear,
                      ItemID::ThunderStaff, ItemID::CatBast, ItemID::MysticCoilSnake, ItemID::MagicConch});
    case Biome::Lava:
        return OneIn(20) ? ItemID::LavaCharm
                         : OneOf({ItemID::FlameWakerBoots, ItemID::SuperheatedBlood, ItemID::LavaFishbowl,
                                  ItemID::LavaFishingHook, ItemID::VolcanoSmall});
    case Biome::Hallowed:
        break;
    }
    return ItemID::None;
}

void GiveBiomePrize(Loot& loot, Biome biome) {
    // The prize is certain, but its roll still takes a number from the stream.
    if (biome == Biome::Hallowed || !OneIn(1)) {
        return;
    }
    loot.GivePrefixed(RollBiomePrize(biome));
    if (biome == Biome::Dungeon && OneIn(2)) {
        loot.GivePrefixed(ItemID::Book, Between(5, 15));
    } else if (biome == Biome::Oasis) {
        loot.Chance(4, ItemID::ScarabBomb, 4, 6);
        loot.Chance(2, ItemID::FossilOre, 10, 16);
        loot.Chance(35, ItemID::SandstorminaBottle);
    } else if (biome == Biome::Lava) {
        if (OneIn(4)) {
            loot.Give(ItemID::PotSuspended, 2);
        }
        loot.GivePrefixed(ItemID::ObsidianLockbox);
        loot.Chance(3, ItemID::WetBomb, 7, 10);
        if (OneIn(2)) {
            loot.GivePrefixed(
                OneOf({ItemID::PottedLavaPlantPalm, ItemID::PottedLavaPlantBush, ItemID::PottedLavaPlantBramble,
                       ItemID::PottedLavaPlantBulb, ItemID::PottedLavaPlantTendrils}));
        }
    }
}

void GiveBiomeExtras(Loot& loot, Biome biome, bool hard) {
    if (biome == Biome::Sky) {
        loot.Chance(2, ItemID::Cloud, 50, 100);
        if (OneIn(2)) {
            loot.Give(OneOf({ItemID::HighPitch, ItemID::BlessingfromTheHeavens, ItemID::Constellation,
                             ItemID::SeeTheWorldForWhatItIs, ItemID::LoveisintheTrashSlot, ItemID::SunOrnament}));
        }
        loot.Chance(40, ItemID::CreativeWings);
    } else if (biome == Biome::Jungle) {
        loot.Chance(3, ItemID::BambooBlock, 20, 50);
        loot.Chance(20, ItemID::Seaweed);
    } else if (biome == Biome::Frozen) {
        loot.Chance(20, ItemID::Fish);
    } else if (biome == Biome::Lava) {
        loot.Chance(20, ItemID::HellMinecart);
        loot.Chance(20, ItemID::OrnateShadowKey);
        loot.Chance(20, ItemID::HellCake);
    } else if (biome == Biome::Ocean) {
        loot.Chance(3, ItemID::ShellPileBlock, 20, 50);
        loot.Chance(10, ItemID::SandcastleBucket);
        loot.Chance(10, ItemID::SharkBait);
    } else if (hard && (biome == Biome::Corrupt || biome == Biome::Crimson || biome == Biome::Hallowed)) {
        loot.Chance(2, biome == Biome::Hallowed ? ItemID::SoulofLight : ItemID::SoulofNight, 2, 5);
        if (OneIn(2)) {
            const int stack = Between(2, 5);
            if (biome == Biome::Hallowed) {
                loot.GiveBetween(ItemID::CrystalShard, 4, 10);
            } else {
                loot.Give(biome == Biome::Corrupt ? ItemID::CursedFlame : ItemID::Ichor, stack);
            }
        }
    }
}

void OpenBiomeCrate(Loot& loot, Biome biome, bool hard) {
    while (loot.GaveNothing()) {
        GiveBiomePrize(loot, biome);
        loot.Chance(4, ItemID::GoldCoin, 5, 12);
        if (OneIn(7)) {
            const int ore = RollOre(hard,
                                    {ItemID::CopperOre, ItemID::TinOre, ItemID::IronOre, ItemID::LeadOre,
                                     ItemID::SilverOre, ItemID::TungstenOre, ItemID::GoldOre, ItemID::PlatinumOre},
                                    {ItemID::CobaltOre, ItemID::PalladiumOre, ItemID::MythrilOre, ItemID::OrichalcumOre,
                                     ItemID::AdamantiteOre, ItemID::TitaniumOre});
            loot.GiveBetween(ore, 20, 35);
        }
        if (OneIn(4)) {
            GiveBars(loot, hard,
                     {ItemID::IronBar, ItemID::SilverBar, ItemID::GoldBar, ItemID::LeadBar, ItemID::TungstenBar,
                      ItemID::PlatinumBar},
                     {ItemID::CobaltBar, ItemID::MythrilBar, ItemID::AdamantiteBar, ItemID::PalladiumBar,
                      ItemID::OrichalcumBar, ItemID::TitaniumBar},
                     6, 16);
        }
    }
    loot.ChanceOfOne(4,
                     {ItemID::ObsidianSkinPotion, ItemID::SpelunkerPotion, ItemID::HunterPotion,
                      ItemID::GravitationPotion, ItemID::MiningPotion, ItemID::HeartreachPotion},
                     2, 4);
    loot.ChanceOfOne(2, {ItemID::HealingPotion, ItemID::ManaPotion}, 5, 17);
    loot.ChanceOfOne(2, {ItemID::MasterBait, ItemID::JourneymanBait}, 2, 6);
    GiveBiomeExtras(loot, biome, hard);
}

} // namespace

void Player::OpenFishingCrate(int crateItemID) {
    Loot loot(*this, crateItemID, Loot::Prefixes::None);
    const bool hard = ItemID::Sets::IsFishingCrateHardmode[crateItemID];
    if (crateItemID == ItemID::WoodenCrate || crateItemID == ItemID::WoodenCrateHard) {
        OpenWoodenCrate(loot, hard);
    } else if (crateItemID == ItemID::IronCrate || crateItemID == ItemID::IronCrateHard) {
        OpenIronCrate(loot, hard);
    } else if (crateItemID == ItemID::GoldenCrate || crateItemID == ItemID::GoldenCrateHard) {
        OpenGoldenCrate(loot, hard);
    }
    for (const BiomeCrate& crate : kBiomeCrates) {
        if (crateItemID == crate.type || crateItemID == crate.hardType) {
            OpenBiomeCrate(loot, crate.biome, hard);
        }
    }
}

} // namespace sod
