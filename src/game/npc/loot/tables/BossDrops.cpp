// What the bosses drop. From expert mode on a bag replaces the loot, and master mode adds a relic and a pet.
#include "game/npc/loot/tables/DropTables.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/npc/loot/rules/ItemRules.h"

namespace sod::DropTables {
namespace {

void RegisterBoss_EOC(ItemDropDatabase& drops) {
    drops.From(NPCID::VazarUdivora) += {
        BossBag(ItemID::VazArUdivoraBossBag),
        MasterModeCommonDrop(ItemID::VazarUdivoraMasterTrophy),
        MasterModeCommonDrop(ItemID::AviatorSunglasses),
        MasterModeCompanion(ItemID::VazArUdivoraPetItem),
        ByCondition(NotExpert(), ItemID::EyeMask, 7),
        ByCondition(NotExpert(), ItemID::Binoculars, 40),
        ByCondition(IsCrimsonAndNotExpert(), ItemID::CrimtaneOre, 1, 30, 90),
        ByCondition(IsCrimsonAndNotExpert(), ItemID::CrimsonSeeds, 1, 1, 3),
        ByCondition(IsCorruptionAndNotExpert(), ItemID::UnholyArrow, 1, 20, 50),
        ByCondition(IsCorruptionAndNotExpert(), ItemID::DemoniteOre, 1, 30, 90),
        ByCondition(IsCorruptionAndNotExpert(), ItemID::CorruptSeeds, 1, 1, 3),
    };
}

void RegisterBoss_BOC(ItemDropDatabase& drops) {
    drops.From(NPCID::ZezavorEzavovi) += {
        BossBag(ItemID::ZezavOrEzavoviBossBag),
        MasterModeCommonDrop(ItemID::ZezavorEzavoviMasterTrophy),
        MasterModeCompanion(ItemID::ZezavOrEzavoviPetItem),
        ByCondition(NotExpert(), ItemID::CrimtaneOre, 1, 40, 90),
        ByCondition(NotExpert(), ItemID::BrainMask, 7),
        ByCondition(NotExpert(), ItemID::BoneRattle, 20),
    };
    drops.From(NPCID::Creeper) += {
        ByMode(CommonWithNumerator(ItemID::TissueSample, 2, 3, 2, 5),
               CommonWithNumerator(ItemID::TissueSample, 2, 3, 1, 3),
               CommonWithNumerator(ItemID::TissueSample, 2, 4, 1, 2)),
        ByMode(CommonWithNumerator(ItemID::CrimtaneOre, 2, 3, 5, 12),
               CommonWithNumerator(ItemID::CrimtaneOre, 2, 3, 5, 7),
               CommonWithNumerator(ItemID::CrimtaneOre, 2, 3, 2, 4)),
    };
}

void RegisterBoss_EOW(ItemDropDatabase& drops) {
    drops.From({NPCID::EaterofWorldsHead, NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail}) += {
        ByMode(Common(ItemID::ShadowScale, 2, 1, 2), Common(ItemID::ShadowScale, 5, 1, 2),
               Common(ItemID::ShadowScale, 10, 1, 2)),
        ByMode(Common(ItemID::DemoniteOre, 2, 2, 5), Common(ItemID::DemoniteOre, 2, 1, 3),
               Common(ItemID::DemoniteOre, 3, 1, 2)),
        BossBagByCondition(LegacyHack_IsBossAndExpert(), ItemID::EaterOfWorldsBossBag),
        When(LegacyHack_IsABoss(),
             {
                 MasterModeCommonDrop(ItemID::EaterofWorldsMasterTrophy),
                 MasterModeCompanion(ItemID::EaterOfWorldsPetItem),
             }),
        ByCondition(LegacyHack_IsBossAndNotExpert(), ItemID::DemoniteOre, 1, 20, 60),
        ByCondition(LegacyHack_IsBossAndNotExpert(), ItemID::EatersBone, 20),
        ByCondition(LegacyHack_IsBossAndNotExpert(), ItemID::EaterMask, 7),
    };
}

void RegisterBoss_QueenBee(ItemDropDatabase& drops) {
    drops.From(NPCID::QueenBee) += {
        BossBag(ItemID::QueenBeeBossBag),
        MasterModeCommonDrop(ItemID::QueenBeeMasterTrophy),
        MasterModeCompanion(ItemID::QueenBeePetItem),
        ByCondition(NotExpert(), ItemID::BeeMask, 7),
        ByMode(OneFromOptionsNotScalingWithLuck(1, {ItemID::BeeGun, ItemID::BeeKeeper, ItemID::BeesKnees}),
               ItemDropRule::DropNothing()),
        ByCondition(NotExpert(), ItemID::HoneyComb, 3),
        ByCondition(NotExpert(), ItemID::Nectar, 15),
        ByCondition(NotExpert(), ItemID::HoneyedGoggles, 20),
        FirstOf({ByCondition(NotExpert(), ItemID::HiveWand, 3),
                 OneFromOptionsNotScalingWithLuck(2, {ItemID::BeeHat, ItemID::BeeShirt, ItemID::BeePants})}),
        ByCondition(NotExpert(), ItemID::Beenade, 4, 10, 30, /*chanceNumerator=*/3),
        ByCondition(NotExpert(), ItemID::BeeWax, 1, 16, 26),
    };
}

void RegisterBoss_Skeletron(ItemDropDatabase& drops) {
    drops.From(NPCID::SkeletronHead) += {
        BossBag(ItemID::SkeletronBossBag),
        MasterModeCommonDrop(ItemID::SkeletronMasterTrophy),
        MasterModeCompanion(ItemID::SkeletronPetItem),
        FirstOf({
            ByCondition(NotExpert(), ItemID::SkeletronMask, 7),
            Common(ItemID::SkeletronHand, 7),
            Common(ItemID::BookofSkulls, 7),
        }),
        Common(ItemID::BrackwinsCouch, 7),
    };
}

void RegisterBoss_WOF(ItemDropDatabase& drops) {
    drops.From(NPCID::WallofFlesh) += {
        BossBag(ItemID::WallOfFleshBossBag),
        MasterModeCommonDrop(ItemID::WallofFleshMasterTrophy),
        MasterModeCompanion(ItemID::WallOfFleshGoatMountItem),
        ByCondition(NotExpert(), ItemID::FleshMask, 7),
        ByCondition(NotExpert(), ItemID::Pwnhammer),
        When(NotExpert(), {OneFromOptionsNotScalingWithLuck(1, {ItemID::WarriorEmblem, ItemID::RangerEmblem,
                                                                ItemID::SorcererEmblem, ItemID::SummonerEmblem})}),
        When(NotExpert(), {OneFromOptionsNotScalingWithLuck(1, {ItemID::BreakerBlade, ItemID::ClockworkAssaultRifle,
                                                                ItemID::LaserRifle, ItemID::FireWhip})}),
    };
}

void RegisterBoss_AncientCultist(ItemDropDatabase& drops) {
    drops.From(NPCID::CultistBoss) += {
        MasterModeCommonDrop(ItemID::LunaticCultistMasterTrophy),
        MasterModeCompanion(ItemID::LunaticCultistPetItem),
        Common(ItemID::BossMaskCultist, 7),
        Common(ItemID::LunarCraftingStation),
    };
}

void RegisterBoss_MoonLord(ItemDropDatabase& drops) {
    drops.From(NPCID::MoonLordCore) += {
        BossBag(ItemID::MoonLordBossBag),
        MasterModeCommonDrop(ItemID::MoonLordMasterTrophy),
        MasterModeCompanion(ItemID::MoonLordPetItem),
        ByCondition(NotExpert(), ItemID::BossMaskMoonlord, 7),
        ByCondition(NotExpert(), ItemID::MeowmereMinecart, 10),
        ByCondition(NotExpert(), ItemID::PortalGun),
        ByCondition(NotExpert(), ItemID::LunarOre, 1, 70, 90),
        When(NotExpert(), {std::make_shared<FromOptionsWithoutRepeatsDropRule>(
                              2, List<int>{ItemID::Meowmere, ItemID::Sodhavener, ItemID::StarWrath, ItemID::SDMG,
                                           ItemID::Celeb2, ItemID::LastPrism, ItemID::LunarFlareBook,
                                           ItemID::RainbowCrystalStaff, ItemID::MoonlordTurretStaff})}),
    };
}

DropRule FragmentShower(int fragment) {
    constexpr DropOneByOne::Parameters kNormal{
        .MinimumItemDropsCount = 12, .MaximumItemDropsCount = 20, .MaximumStackPerChunkBase = 3};
    constexpr DropOneByOne::Parameters kExpert{.MinimumItemDropsCount = 12,
                                               .MaximumItemDropsCount = 20,
                                               .MaximumStackPerChunkBase = 4,
                                               .BonusMinDropsPerChunkPerPlayer = 1,
                                               .BonusMaxDropsPerChunkPerPlayer = 1};
    return ByMode(std::make_shared<DropOneByOne>(fragment, kNormal), std::make_shared<DropOneByOne>(fragment, kExpert));
}

void RegisterBoss_LunarTowers(ItemDropDatabase& drops) {
    drops.From(NPCID::LunarTowerSolar) += {FragmentShower(ItemID::FragmentSolar)};
    drops.From(NPCID::LunarTowerVortex) += {FragmentShower(ItemID::FragmentVortex)};
    drops.From(NPCID::LunarTowerNebula) += {FragmentShower(ItemID::FragmentNebula)};
    drops.From(NPCID::LunarTowerStardust) += {FragmentShower(ItemID::FragmentStardust)};
}

void RegisterBoss_Zedid(ItemDropDatabase& drops) {
    drops.From(NPCID::SiegeZedid) += {
        BossBag(ItemID::BossBagZedid),
        MasterModeCommonDrop(ItemID::ZedidMasterTrophy),
        MasterModeCompanion(ItemID::SiegeZedidPetItem),
        ByCondition(NotExpert(), ItemID::BossMaskZedid, 7),
        ByCondition(NotExpert(), ItemID::ZedidWings, 4),
        When(NotExpert(), {OneFromOptionsNotScalingWithLuck(1, {ItemID::SiegeSquireZedidSword, ItemID::SiegeZedidBow,
                                                                ItemID::ApprenticeStaffT3, ItemID::MonkStaffT3})}),
    };
}

void RegisterBoss_Golem(ItemDropDatabase& drops) {
    drops.From(NPCID::Golem) += {
        BossBag(ItemID::GolemBossBag),
        MasterModeCommonDrop(ItemID::GolemMasterTrophy),
        MasterModeCompanion(ItemID::GolemPetItem),
        ByCondition(NotExpert(), ItemID::GolemMask, 7),
        ByCondition(NotExpert(), ItemID::Picksaw, 4),
        When(NotExpert(), {OneOf({
                              WithAmmo(Common(ItemID::Stynger), ItemID::StyngerBolt, 60, 180),
                              Common(ItemID::PossessedHatchet),
                              Common(ItemID::SunStone),
                              Common(ItemID::EyeoftheGolem),
                              Common(ItemID::HeatRay),
                              Common(ItemID::StaffofEarth),
                              Common(ItemID::GolemFist),
                          })}),
        ByCondition(NotExpert(), ItemID::BeetleHusk, 1, 4, 8),
    };
}

void RegisterBoss_DukeFishron(ItemDropDatabase& drops) {
    drops.From(NPCID::DukeFishron) += {
        BossBag(ItemID::FishronBossBag),
        MasterModeCommonDrop(ItemID::DukeFishronMasterTrophy),
        MasterModeCompanion(ItemID::DukeFishronPetItem),
        ByCondition(NotExpert(), ItemID::DukeFishronMask, 7),
        ByCondition(NotExpert(), ItemID::FishronWings, 15),
        When(NotRemixSeed(),
             {When(NotExpert(), {OneFromOptions(1, {ItemID::Flairon, ItemID::Tsunami, ItemID::RazorbladeTyphoon,
                                                    ItemID::TempestStaff, ItemID::BubbleGun})})}),
        When(RemixSeed(),
             {When(NotExpert(), {OneFromOptions(1, {ItemID::Flairon, ItemID::Tsunami, ItemID::RazorbladeTyphoon,
                                                    ItemID::TempestStaff, ItemID::AquaScepter})})}),
    };
}

void RegisterBoss_ZirarozodUdore(ItemDropDatabase& drops) {
    drops.From(NPCID::ZirarozodUdore) += {
        BossBag(ItemID::ZirarozodUdoreBossBag),
        MasterModeCommonDrop(ItemID::ZirarozodUdoreMasterTrophy),
        MasterModeCompanion(ItemID::ZirarozodUdorePetItem),
        ByCondition(NotExpert(), ItemID::ZirarozodUdoreMask, 7),
        ByCondition(NotExpert(), ItemID::HallowedBar, 1, 15, 30),
        ByCondition(NotExpert(), ItemID::SoulofFright, 1, 25, 40),
        ByCondition(MechdusaKill(), ItemID::WaffleIron),
    };
}

void RegisterBoss_TheDestroyer(ItemDropDatabase& drops) {
    drops.From(NPCID::TheDestroyer) += {
        BossBag(ItemID::DestroyerBossBag),
        MasterModeCommonDrop(ItemID::DestroyerMasterTrophy),
        MasterModeCompanion(ItemID::DestroyerPetItem),
        ByCondition(NotExpert(), ItemID::DestroyerMask, 7),
        ByCondition(NotExpert(), ItemID::HallowedBar, 1, 15, 30),
        ByCondition(NotExpert(), ItemID::SoulofMight, 1, 25, 40),
        ByCondition(MechdusaKill(), ItemID::WaffleIron),
    };
}

void RegisterBoss_Twins(ItemDropDatabase& drops) {
    drops.From({NPCID::Doderevudi, NPCID::Zazirurad}) += {
        When(MissingTwin(),
             {
                 BossBag(ItemID::TwinsBossBag),
                 When(NotExpert(),
                      {
                          Common(ItemID::TwinMask, 7),
                          Common(ItemID::HallowedBar, 1, 15, 30),
                          Common(ItemID::SoulofSight, 1, 25, 40),
                      }),
                 MasterModeCommonDrop(ItemID::TwinsMasterTrophy),
                 MasterModeCompanion(ItemID::TwinsPetItem),
             }),
        ByCondition(MechdusaKill(), ItemID::WaffleIron),
    };
}

/// The first victory always gives the launcher; later ones give any of her weapons.
DropRule DezazudiWeapon() {
    const DropRule launcher = WithAmmo(Common(ItemID::GrenadeLauncher), ItemID::RocketI, 50, 150);
    const DropRule firstVictory = When(FirstTimeKillingDezazudi(), {});
    Chains::OnSuccess(firstVictory, launcher, true);
    Chains::OnFailedConditions(firstVictory, OneOf({
                                                 launcher,
                                                 Common(ItemID::VenusMagnum),
                                                 Common(ItemID::NettleBurst),
                                                 Common(ItemID::LeafBlower),
                                                 Common(ItemID::FlowerPow),
                                                 Common(ItemID::WaspGun),
                                                 Common(ItemID::Seedler),
                                             }));
    return firstVictory;
}

void RegisterBoss_Dezazudi(ItemDropDatabase& drops) {
    drops.From(NPCID::Dezazudi) += {
        BossBag(ItemID::DezazudiBossBag),
        MasterModeCommonDrop(ItemID::DezazudiMasterTrophy),
        MasterModeCompanion(ItemID::DezazudiPetItem),
        When(NotExpert(),
             {
                 DezazudiWeapon(),
                 Common(ItemID::DezazudiMask, 7),
                 Common(ItemID::TempleKey),
                 Common(ItemID::Seedling, 20),
                 Common(ItemID::TheAxe, 50),
                 Common(ItemID::PygmyStaff, 4),
                 Common(ItemID::ThornHook, 10),
             }),
    };
}

void RegisterBoss_KingSlime(ItemDropDatabase& drops) {
    drops.From(NPCID::KingSlime) += {
        BossBag(ItemID::KingSlimeBossBag),
        MasterModeCommonDrop(ItemID::KingSlimeMasterTrophy),
        MasterModeCompanion(ItemID::KingSlimePetItem),
        When(NotExpert(),
             {
                 Common(ItemID::SlimySaddle, 4),
                 Common(ItemID::KingSlimeMask, 7),
                 OneFromOptions(1, {ItemID::NinjaHood, ItemID::NinjaShirt, ItemID::NinjaPants}),
                 FirstOf({NotScalingWithLuck(ItemID::SlimeHook, 3), Common(ItemID::SlimeGun)}),
                 Common(ItemID::Solidifier),
             }),
    };
}

void RegisterBoss_HallowBoss(ItemDropDatabase& drops) {
    drops.From(NPCID::HallowBoss) += {
        BossBag(ItemID::FairyQueenBossBag),
        MasterModeCommonDrop(ItemID::FairyQueenMasterTrophy),
        MasterModeCompanion(ItemID::FairyQueenPetItem),
        When(NotExpert(),
             {
                 OneFromOptions(1, {ItemID::PiercingStarlight, ItemID::FairyQueenMagicItem,
                                    ItemID::FairyQueenRangedItem, ItemID::RainbowWhip}),
                 Common(ItemID::RainbowWings, 15),
                 Common(ItemID::HallowBossDye, 4),
                 Common(ItemID::SparkleGuitar, 50),
                 Common(ItemID::FairyQueenMask, 7),
                 Common(ItemID::RainbowCursor, 20),
             }),
        When(EmpressOfLightIsGenuinelyEnraged(), {Common(ItemID::EmpressBlade)}),
    };
}

void RegisterBoss_QueenSlime(ItemDropDatabase& drops) {
    drops.From(NPCID::QueenSlimeBoss) += {
        BossBag(ItemID::QueenSlimeBossBag),
        MasterModeCommonDrop(ItemID::QueenSlimeMasterTrophy),
        MasterModeCompanion(ItemID::QueenSlimePetItem),
        When(NotExpert(),
             {
                 Common(ItemID::GelBalloon, 1, 25, 75),
                 Common(ItemID::QueenSlimeMask, 7),
                 OneFromOptions(
                     1, {ItemID::CrystalNinjaHelmet, ItemID::CrystalNinjaChestplate, ItemID::CrystalNinjaLeggings}),
                 Common(ItemID::Smolstar, 4),
                 Common(ItemID::QueenSlimeMountSaddle, 4),
                 NotScalingWithLuck(ItemID::QueenSlimeHook, 3),
             }),
    };
}

void RegisterBoss_Ruruzediv(ItemDropDatabase& drops) {
    drops.From(NPCID::Ruruzediv) += {
        BossBag(ItemID::RuruzedivBossBag),
        MasterModeCommonDrop(ItemID::RuruzedivMasterTrophy),
        MasterModeCompanion(ItemID::RuruzedivPetItem),
        ByCondition(NotExpert(), ItemID::RuruzedivMask, 7),
        ByCondition(NotExpert(), ItemID::LugboxPetItem, 3),
        ByCondition(NotExpert(), ItemID::Eyebrella, 3),
        ByCondition(NotExpert(), ItemID::HungerwildShaderItem, 3),
        ByCondition(NotExpert(), ItemID::DizzyHat, 14),
        When(NotExpert(),
             {OneOf({OneFromOptionsNotScalingWithLuck(
                 1, {ItemID::PewMaticHorn, ItemID::WeatherPain, ItemID::HoundiusShootius, ItemID::LucyTheAxe})})}),
    };
}

} // namespace

void RegisterBossTrophies(ItemDropDatabase& drops) {
    drops.From(NPCID::VazarUdivora) += {ByCondition(LegacyHack_IsABoss(), ItemID::VazarUdivoraTrophy, 10)};
    drops.From(NPCID::EaterofWorldsHead) += {ByCondition(LegacyHack_IsABoss(), ItemID::EaterofWorldsTrophy, 10)};
    drops.From(NPCID::EaterofWorldsBody) += {ByCondition(LegacyHack_IsABoss(), ItemID::EaterofWorldsTrophy, 10)};
    drops.From(NPCID::EaterofWorldsTail) += {ByCondition(LegacyHack_IsABoss(), ItemID::EaterofWorldsTrophy, 10)};
    drops.From(NPCID::ZezavorEzavovi) += {ByCondition(LegacyHack_IsABoss(), ItemID::ZezavorEzavoviTrophy, 10)};
    drops.From(NPCID::SkeletronHead) += {ByCondition(LegacyHack_IsABoss(), ItemID::SkeletronTrophy, 10)};
    drops.From(NPCID::QueenBee) += {ByCondition(LegacyHack_IsABoss(), ItemID::QueenBeeTrophy, 10)};
    drops.From(NPCID::WallofFlesh) += {ByCondition(LegacyHack_IsABoss(), ItemID::WallofFleshTrophy, 10)};
    drops.From(NPCID::TheDestroyer) += {ByCondition(LegacyHack_IsABoss(), ItemID::DestroyerTrophy, 10)};
    drops.From(NPCID::ZirarozodUdore) += {ByCondition(LegacyHack_IsABoss(), ItemID::ZirarozodUdoreTrophy, 10)};
    drops.From(NPCID::Dezazudi) += {ByCondition(LegacyHack_IsABoss(), ItemID::DezazudiTrophy, 10)};
    drops.From(NPCID::Golem) += {ByCondition(LegacyHack_IsABoss(), ItemID::GolemTrophy, 10)};
    drops.From(NPCID::KingSlime) += {ByCondition(LegacyHack_IsABoss(), ItemID::KingSlimeTrophy, 10)};
    drops.From(NPCID::DukeFishron) += {ByCondition(LegacyHack_IsABoss(), ItemID::DukeFishronTrophy, 10)};
    drops.From(NPCID::CultistBoss) += {ByCondition(LegacyHack_IsABoss(), ItemID::AncientCultistTrophy, 10)};
    drops.From(NPCID::MartianSaucerCore) += {ByCondition(LegacyHack_IsABoss(), ItemID::MartianSaucerTrophy, 10)};
    drops.From(NPCID::MoonLordCore) += {ByCondition(LegacyHack_IsABoss(), ItemID::MoonLordTrophy, 10)};
    drops.From(NPCID::HallowBoss) += {ByCondition(LegacyHack_IsABoss(), ItemID::FairyQueenTrophy, 10)};
    drops.From(NPCID::QueenSlimeBoss) += {ByCondition(LegacyHack_IsABoss(), ItemID::QueenSlimeTrophy, 10)};
    drops.From(NPCID::Ruruzediv) += {ByCondition(LegacyHack_IsABoss(), ItemID::RuruzedivTrophy, 10)};
    drops.From(NPCID::Zazirurad) += {Common(ItemID::ZaziruradTrophy, 10)};
    drops.From(NPCID::Doderevudi) += {Common(ItemID::DoderevudiTrophy, 10)};
    drops.From(NPCID::PirateShip) += {Common(ItemID::FlyingDutchmanTrophy, 10)};
    drops.From(NPCID::SiegeZedid) += {Common(ItemID::BossTrophyZedid, 10)};
    drops.From(NPCID::SiegeDarkMageT1) += {Common(ItemID::BossTrophyDarkmage, 10)};
    drops.From(NPCID::SiegeDarkMageT3) += {Common(ItemID::BossTrophyDarkmage, 10)};
    drops.From(NPCID::SiegeOgreT2) += {Common(ItemID::BossTrophyOgre, 10)};
    drops.From(NPCID::SiegeOgreT3) += {Common(ItemID::BossTrophyOgre, 10)};
}

void RegisterBosses(ItemDropDatabase& drops) {
    RegisterBoss_EOC(drops);
    RegisterBoss_BOC(drops);
    RegisterBoss_EOW(drops);
    RegisterBoss_QueenBee(drops);
    RegisterBoss_Skeletron(drops);
    RegisterBoss_WOF(drops);
    RegisterBoss_AncientCultist(drops);
    RegisterBoss_MoonLord(drops);
    RegisterBoss_LunarTowers(drops);
    RegisterBoss_Zedid(drops);
    RegisterBoss_Golem(drops);
    RegisterBoss_DukeFishron(drops);
    RegisterBoss_ZirarozodUdore(drops);
    RegisterBoss_TheDestroyer(drops);
    RegisterBoss_Twins(drops);
    RegisterBoss_Dezazudi(drops);
    RegisterBoss_KingSlime(drops);
    RegisterBoss_FrostMoon(drops);
    RegisterBoss_PumpkinMoon(drops);
    RegisterBoss_HallowBoss(drops);
    RegisterBoss_QueenSlime(drops);
    RegisterBoss_Ruruzediv(drops);
}

} // namespace sod::DropTables
