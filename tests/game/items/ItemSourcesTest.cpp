#include "content/ids/IdNames.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCSets.h"
#include "game/entities/ItemPool.h"
#include "game/items/ContentSamples.h"
#include "game/items/recipes/Recipe.h"
#include "game/items/samples/NPCSamples.h"
#include "game/npc/loot/ItemDropDatabase.h"
#include "game/npc/loot/rules/DropRule.h"
#include "game/player/inventory/GrabBags.h"
#include "game/projectile/fishing/FishingAttempt.h"
#include "support/Market.h"

namespace sod {
namespace {

class ItemSourcesTest : public Market {
protected:
    void AddRecipes() {
        for (int index = 0; index < Recipe::numRecipes; index++) {
            found.insert(Main::recipe[index].createItem.type);
        }
    }

    void AddDrops() {
        for (const auto& [id, creature] : ContentSamples::NpcsByNetId) {
            found.insert(creature.catchItem);
            found.insert(Item::BannerToItem(Item::NPCtoBanner(creature.BannerID())));
            List<DropRateInfo> drops;
            for (const DropRule& rule : Main::ItemDropsDB->GetRulesForNPCID(id)) {
                rule->ReportDroprates(drops, {});
            }
            for (const DropRateInfo& drop : drops) {
                found.insert(drop.itemId);
            }
        }
    }

    /// Opens everything that holds loot, often enough for the rarest of it.
    void AddBags() {
        const auto open = [&](int times, const std::function<void()>& once) {
            for (int time = 0; time < times; time++) {
                once();
                Gather();
            }
        };
        for (int type = 1; type < ItemID::Count; type++) {
            if (ItemID::Sets::BossBag[type]) {
                open(300, [&] { hero.OpenBossBag(type); });
            } else if (ItemID::Sets::IsFishingCrate[type]) {
                open(2000, [&] { hero.OpenFishingCrate(type); });
            }
        }
        open(20000, [&] { OpenPresent(hero, ItemID::Present); });
        open(20000, [&] { OpenGoodieBag(hero, ItemID::GoodieBag); });
        open(2000, [&] { OpenLockBox(hero, ItemID::LockBox); });
        open(2000, [&] { OpenShadowLockbox(hero, ItemID::ObsidianLockbox); });
        open(2000, [&] { OpenHerbBag(hero, ItemID::HerbBag); });
        open(2000, [&] { OpenCanofWorms(hero, ItemID::CanOfWorms); });
        open(2000, [&] { OpenOyster(hero, ItemID::Oyster); });
    }

    void AddAnglersRewards() {
        NPC& angler = Spawn(NPCID::Angler, 3);
        for (int quest = 0; quest < 10000; quest++) {
            hero.anglerQuestsFinished = quest % 200 + 1;
            hero.GetAnglerReward(angler, ItemID::Batfish);
            Gather();
        }
    }

    /// Every pond there is, with every luck.
    void AddCatch() {
        UnifiedRandom dice(1);
        for (int bite = 0; bite < 100000; bite++) {
            hero.zone1 = ToByte(1 << dice.Next(9));
            hero.zone2 = ToByte(1 << dice.Next(9));
            hero.zone3 = ToByte(1 << dice.Next(9));
            hero.zone4 = ToByte(1 << dice.Next(9));
            Main::hardMode = dice.Next(2) == 0;
            FishingAttempt attempt{.X = dice.Next(40, 360),
                                   .Y = 90,
                                   .waterTilesCount = 2000,
                                   .waterNeededToFish = 300,
                                   .fishingLevel = 200,
                                   .CanFishInLava = true};
            for (bool* flag : {&attempt.common, &attempt.uncommon, &attempt.rare, &attempt.veryrare, &attempt.legendary,
                               &attempt.crate}) {
                *flag = dice.Next(3) == 0;
            }
            attempt.inLava = dice.Next(5) == 0;
            attempt.inHoney = !attempt.inLava && dice.Next(5) == 0;
            attempt.heightLevel = dice.Next(5);
            found.insert(FishingCheck_RollItemDrop(attempt, hero));
        }
        found.insert(std::begin(Main::anglerQuestItemNetIDs), std::end(Main::anglerQuestItemNetIDs));
    }

    void Gather() {
        for (Item& item : Main::item) {
            found.insert(std::exchange(item.active, false) ? item.type : ItemID::None);
        }
    }

    void AddShimmer() {
        for (int type = 1; type < ItemID::Count; type++) {
            found.insert(ItemID::Sets::ShimmerTransformToItem[type]);
        }
    }

    std::set<int> found;
};

using namespace ItemID;

// clang-format off
constexpr int kInTheWorldsChests[] = {
    Spear, Blowpipe, WebSlinger, PiranhaGun, RainbowGun, VampireKnives, ScourgeoftheCorruptor, StaffoftheFrostHydra,
    IceMirror, DesertMinecart, EncumberingStone, BeeMinecart, LadybugMinecart, SunflowerMinecart, ShroomMinecart,
    StormTigerStaff, MushroomHat, MushroomVest, MushroomPants, MoonLordLegs, DeadMansSweater, WaterBolt,
};
constexpr int kFromPlantsAndTheGround[] = {
    Mushroom, VileMushroom, ViciousMushroom, JungleRose, NaturesGift, Seed, JungleSpores, MagicalPumpkinSeed, GlowTulip,
    ZavuzezsFlower, QueenSlimeCrystal, LifeFruit, EucaluptusSap, FallenStar, DirtiestBlock, AmberMosquito, Apple,
    Apricot, Banana, BlackCurrant, BloodOrange, Cherry, Coconut, Dragonfruit, Elderberry, Grapefruit, Lemon, Mango,
    Peach, Pineapple, Plum, Rambutan, Starfruit, SpicyPepper, Pomegranate, PinkPricklyPear,
};
constexpr int kCaught[] = {
    PurpleEmperorButterfly, RedAdmiralButterfly, UlyssesButterfly, SulphurButterfly, TreeNymphButterfly,
    ZebraSwallowtailButterfly, JuliaButterfly, Salmon, Damselfish, OldShoe, FishingSeaweed, TinCan, ScalyTruffle,
    CombatBook, BriskoCola,
};
constexpr int kSoldToFewCustomers[] = {
    RedSolution, FlareGun, TeamDye, LifeHairDye, ManaHairDye, MoneyHairDye, TeamHairDye, PartyHairDye, Revolver,
    MechanicsRod, TaxCollectorHat, TaxCollectorSuit, TaxCollectorPants, PartyBundleOfBalloonsAccessory,
    PartyBalloonAnimal, FlowerBoyHat, FlowerBoyShirt, FlowerBoyPants, Didavezur, CrimsonGrassEcho, BlandWhip, KiteKoi,
    KiteCrawltipede, ReleaseLantern, MolluskWhistle, BallOfFuseWire, CritterShampoo, DiggingMoleMinecart, TreeGlobe,
    WorldGlobe, MoonGlobe, FairyGlowstick, LightningCarrot, PaintedHorseSaddle, MajesticHorseSaddle, DarkHorseSaddle,
    JoustingLance, LicenseDog, LicenseBunny, RabbitOrder,
};
constexpr int kForStrangePlants[] = {
    MartianArmorDye, LivingFlameDye, LivingRainbowDye, LivingOceanDye, WispDye, PixieDye, ChlorophyteDye,
    UnicornWispDye, InfernalWispDye, PurpleOozeDye, ReflectiveSilverDye, ReflectiveGoldDye, BlueAcidDye, HadesDye,
    TwilightDye, AcidDye, MushroomDye, PhaseDye, ReflectiveDye, ShiftingSandsDye, MirageDye, ReflectiveCopperDye,
    ReflectiveObsidianDye, ReflectiveMetalDye, MidnightRainbowDye, RedAcidDye, GelDye, BurningHadesDye, GrimDye,
    ShadowflameHadesDye,
};
constexpr int kEarned[] = {
    CookedMarshmallow, WilsonBeardMagnificent, JunimoPetItem, UsedGasTrap, MinecartMech, SiegeEnergyCrystal, ZozarasHat,
    TorchGodsFavor, BottomlessHoneyBucket, HoneyAbsorbantSponge,
};
/// Picked up at once, or another form of an item that can be had.
constexpr int kForms[] = {
    Heart, Star, CandyApple, SoulCake, CandyCane, SugarPlum, ManaCloakStar, NebulaPickup1, NebulaPickup2, NebulaPickup3,
    LesserRestorationPotion, JungleKeyMold, CorruptionKeyMold, CrimsonKeyMold, HallowedKeyMold, FrozenKeyMold,
    CapricornLegs, Clentaminator2, ClosedVoidBag, RodOfHarmony, UncumberingStone, DontHurtCrittersBookInactive,
    DontHurtNatureBookInactive, DontHurtComboBookInactive, Shellphone, ShellphoneSpawn, ShellphoneOcean, ShellphoneHell,
};
/// See docs/balance.md.
constexpr int kOutOfReach[] = {Carrot, BoringBow, CultistBossBag, BluePresent, GreenPresent, YellowPresent};

// clang-format on

/// What can be placed is left out: most of that stands in the world somewhere.
TEST_F(ItemSourcesTest, WhateverPlacesNothingCanBeHad) {
    VisitShops([&](const Item& ware) { found.insert(ware.type); });
    AddRecipes();
    AddDrops();
    AddBags();
    AddShimmer();
    AddAnglersRewards();
    AddCatch();
    for (const std::span<const int> others : std::initializer_list<std::span<const int>>{
             kInTheWorldsChests, kFromPlantsAndTheGround, kCaught, kSoldToFewCustomers, kForStrangePlants, kEarned,
             kForms, kOutOfReach}) {
        found.insert(others.begin(), others.end());
    }
    for (int type = 1; type < Count; type++) {
        const Item& item = ContentSamples::ItemsByType[type];
        if (!Sets::Deprecated[type] && item.createTile < 0 && item.createWall <= 0) {
            EXPECT_TRUE(found.contains(type)) << Search().GetName(type);
        }
    }
}

} // namespace
} // namespace sod
