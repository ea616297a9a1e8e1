// What the armies of the invasions, the two moons, the eclipse and the blood moon drop.
#include "game/npc/loot/tables/DropTables.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"

namespace sod::DropTables {

// Two tiers of the siege share the same prizes at different odds. Where a rule takes two numbers,
// the first is for normal mode and the second for expert, and a smaller number means a more
// frequent drop. A creature without a call to From here gets nothing from this function.
void RegisterSiegeEventDrops(ItemDropDatabase& drops) {
    // One weapon from five comes on 1 kill in 2 in normal mode and on each kill in expert, so a
    // given weapon averages 1 in 10, or 1 in 5 in expert. The accessory pair has a roll of its
    // own, 1 in 3 or 1 in 2, so one ogre can leave both an accessory and a weapon.
    drops.From(NPCID::SiegeOgreT2) += {
        NotScalingWithLuck(ItemID::BossMaskOgre, 7),
        NormalvsExpertOneFromOptionsNotScalingWithLuck(3, 2, {ItemID::HuntressBuckler, ItemID::MonkBelt}),
        NormalvsExpertOneFromOptionsNotScalingWithLuck(2, 1,
                                                       {ItemID::BookStaff, ItemID::SiegePhoenixBow,
                                                        ItemID::SiegeSquireDemonSword, ItemID::MonkStaffT1,
                                                        ItemID::MonkStaffT2}),
        NormalvsExpertNotScalingWithLuck(ItemID::SiegePetGhost, 5, 4),
    };
    // The later ogre is stingier with the shared prizes: the mask goes from 1 in 7 to 1 in 14, and
    // the weapon set from 1 in 2 to 1 in 4, which makes 1 in 20 for a given weapon. These odds are
    // the same in normal and expert mode, unlike those of SiegeOgreT2, but the master mode rules
    // exist just here.
    drops.From(NPCID::SiegeOgreT3) += {
        NotScalingWithLuck(ItemID::BossMaskOgre, 14),
        MasterModeCommonDrop(ItemID::OgreMasterTrophy),
        MasterModeCompanion(ItemID::SiegeOgrePetItem),
        OneFromOptionsNotScalingWithLuck(6, {ItemID::HuntressBuckler, ItemID::MonkBelt}),
        OneFromOptionsNotScalingWithLuck(4, {ItemID::BookStaff, ItemID::SiegePhoenixBow, ItemID::SiegeSquireDemonSword,
                                             ItemID::MonkStaffT1, ItemID::MonkStaffT2}),
        Common(ItemID::SiegePetGhost, 10),
    };
    // ByMode picks a whole rule for the mode. The table drops on 1 kill in 2 in normal mode and on
    // each kill in expert; the banners keep their stack of exactly 4 (least and most are equal) in
    // both modes, and just their odds change.
    drops.From(NPCID::SiegeDarkMageT1) += {
        Common(ItemID::BossMaskDarkMage, 7),
        MasterModeCompanion(ItemID::DarkMageBookMountItem),
        NormalvsExpertOneFromOptionsNotScalingWithLuck(2, 1, {ItemID::SquireShield, ItemID::ApprenticeScarf}),
        ByMode(NotScalingWithLuck(ItemID::WarTable, 2), NotScalingWithLuck(ItemID::WarTable)),
        ByMode(NotScalingWithLuck(ItemID::WarTableBanner, 2, 4, 4),
               NotScalingWithLuck(ItemID::WarTableBanner, 1, 4, 4)),
        NormalvsExpertOneFromOptionsNotScalingWithLuck(3, 2, {ItemID::SiegePetDragon, ItemID::SiegePetGato}),
    };
    // The table and the banners are four times rarer than for SiegeDarkMageT1 in both modes: 1 in
    // 8 against 1 in 2, and 1 in 4 against certain. The two picks by 6 no longer depend on the
    // mode, and the trophy is added for this tier alone.
    drops.From(NPCID::SiegeDarkMageT3) += {
        Common(ItemID::BossMaskDarkMage, 14),
        MasterModeCommonDrop(ItemID::DarkMageMasterTrophy),
        MasterModeCompanion(ItemID::DarkMageBookMountItem),
        OneFromOptionsNotScalingWithLuck(6, {ItemID::SquireShield, ItemID::ApprenticeScarf}),
        ByMode(NotScalingWithLuck(ItemID::WarTable, 8), NotScalingWithLuck(ItemID::WarTable, 4)),
        ByMode(NotScalingWithLuck(ItemID::WarTableBanner, 8, 4, 4),
               NotScalingWithLuck(ItemID::WarTableBanner, 4, 4, 4)),
        OneFromOptionsNotScalingWithLuck(6, {ItemID::SiegePetDragon, ItemID::SiegePetGato}),
    };
}

// The raid has three levels: crew, captain and ship. The captain and the ship repeat the crew's
// main prizes with better odds, so a change to one of those items usually has to be weighed in
// three lists.
void RegisterPirateDrops(ItemDropDatabase& drops) {
    // The odds are per item and the rules stand side by side, so one pirate may drop several
    // things. The 19 pieces of furniture at 300 add up to about 19 in 300, or one piece in some 16
    // kills. Platforms are the one kind of furniture with a stack, 80 to 130, and with odds of
    // 150.
    drops.From({NPCID::PirateDeckhand, NPCID::PirateCorsair, NPCID::PirateDeadeye, NPCID::PirateCrossbower}) += {
        Common(ItemID::CoinGun, 4000),         Common(ItemID::LuckyCoin, 2000),
        Common(ItemID::DiscountCard, 1000),    Common(ItemID::PirateStaff, 1000),
        Common(ItemID::GoldRing, 500),         Common(ItemID::Cutlass, 200),
        Common(ItemID::SailorHat, 500),        Common(ItemID::EyePatch, 500),
        Common(ItemID::SailorShirt, 500),      Common(ItemID::SailorPants, 500),
        Common(ItemID::GoldenChair, 300),      Common(ItemID::GoldenToilet, 300),
        Common(ItemID::GoldenDoor, 300),       Common(ItemID::GoldenTable, 300),
        Common(ItemID::GoldenBed, 300),        Common(ItemID::GoldenPiano, 300),
        Common(ItemID::GoldenDresser, 300),    Common(ItemID::GoldenSofa, 300),
        Common(ItemID::GoldenSink, 300),       Common(ItemID::GoldenChest, 300),
        Common(ItemID::GoldenBathtub, 300),    Common(ItemID::GoldenPlatform, 150, 80, 130),
        Common(ItemID::GoldenWorkbench, 300),  Common(ItemID::GoldenClock, 300),
        Common(ItemID::GoldenLamp, 300),       Common(ItemID::GoldenBookcase, 300),
        Common(ItemID::GoldenChandelier, 300), Common(ItemID::GoldenLantern, 300),
        Common(ItemID::GoldenCandelabra, 300), Common(ItemID::GoldenCandle, 300),
        Common(ItemID::BuccaneerBandana, 500), Common(ItemID::BuccaneerShirt, 500),
        Common(ItemID::BuccaneerPants, 500),
    };
    // Six of the crew's prizes at exactly four times the chance: 4000 becomes 1000, 200 becomes
    // 50. Keep that ratio in mind when the crew's numbers change, since nothing in the code ties
    // the two lists together. Clothes and furniture are left to the crew.
    drops.From(NPCID::PirateCaptain) += {
        Common(ItemID::CoinGun, 1000),    Common(ItemID::LuckyCoin, 500), Common(ItemID::DiscountCard, 250),
        Common(ItemID::PirateStaff, 250), Common(ItemID::GoldRing, 125),  Common(ItemID::Cutlass, 50),
    };
    // The first argument of 1 makes the furniture pick certain, so a ship leaves one piece from
    // the same 19 that the crew drops singly. The golden platform is not among them. A new piece
    // of furniture has to be added both here and in the crew's list.
    drops.From(NPCID::PirateShip) += {
        Common(ItemID::CoinGun, 50),
        Common(ItemID::LuckyCoin, 15),
        Common(ItemID::DiscountCard, 15),
        Common(ItemID::PirateStaff, 15),
        Common(ItemID::GoldRing, 15),
        Common(ItemID::PirateMinecart, 20),
        Common(ItemID::Cutlass, 10),
        MasterModeCommonDrop(ItemID::FlyingDutchmanMasterTrophy),
        MasterModeCompanion(ItemID::PirateShipMountItem),
        OneFromOptions(1, {ItemID::GoldenChair, ItemID::GoldenToilet, ItemID::GoldenDoor, ItemID::GoldenTable,
                           ItemID::GoldenBed, ItemID::GoldenPiano, ItemID::GoldenDresser, ItemID::GoldenSofa,
                           ItemID::GoldenSink, ItemID::GoldenChest, ItemID::GoldenBathtub, ItemID::GoldenWorkbench,
                           ItemID::GoldenClock, ItemID::GoldenLamp, ItemID::GoldenBookcase, ItemID::GoldenChandelier,
                           ItemID::GoldenLantern, ItemID::GoldenCandelabra, ItemID::GoldenCandle}),
    };
}

// The lists overlap on purpose of sharing: a creature named in several calls to From collects the
// rules of all of them. ZorirarRider, for one, gets the common loot, the costume and its own
// BrainScrambler item.
void RegisterMartianDrops(ItemDropDatabase& drops) {
    // Loot common to the eight ground troops. Plating comes on 1 kill in 8, in stacks of 8 to 20,
    // which averages 14 / 8, or 1.75 pieces a kill; the three devices at 800 are rolled apart from
    // each other.
    drops.From({NPCID::MartianWalker, NPCID::MartianOfficer, NPCID::GigaZapper, NPCID::GrayGrunt, NPCID::RayGunner,
                NPCID::BrainScrambler, NPCID::ZorirarRider, NPCID::MartianEngineer}) += {
        Common(ItemID::MartianConduitPlating, 8, 8, 20),
        Common(ItemID::LaserDrill, 800),
        Common(ItemID::AntiGravityHook, 800),
        Common(ItemID::ChargedBlasterCannon, 800),
    };
    // The uniform and the costume below split the troops between them: three creatures here, four
    // there, and none in both. MartianWalker is the one trooper with neither. A set has three
    // rolls of 1 in 200, so its pieces come one by one.
    drops.From({NPCID::MartianOfficer, NPCID::GigaZapper, NPCID::MartianEngineer}) += {
        Common(ItemID::MartianUniformHelmet, 200),
        Common(ItemID::MartianUniformTorso, 200),
        Common(ItemID::MartianUniformPants, 200),
    };
    drops.From({NPCID::GrayGrunt, NPCID::RayGunner, NPCID::BrainScrambler, NPCID::ZorirarRider}) += {
        Common(ItemID::MartianCostumeMask, 200),
        Common(ItemID::MartianCostumeShirt, 200),
        Common(ItemID::MartianCostumePants, 200),
    };
    // The first argument is 1, so the core gives one of the six prizes on each kill, or 1 in 6 for
    // a given one on average.
    drops.From(NPCID::MartianSaucerCore) += {
        OneFromOptionsNotScalingWithLuck(1, {ItemID::Xenopopper, ItemID::XenoStaff, ItemID::LaserMachinegun,
                                             ItemID::ElectrosphereLauncher, ItemID::InfluxWaver, ItemID::CosmicCarKey}),
        MasterModeCommonDrop(ItemID::UFOMasterTrophy),
        MasterModeCompanion(ItemID::MartianPetItem),
    };
    drops.From(NPCID::ZorirarRider) += {Common(ItemID::BrainScrambler, 30)};
}

// The three bosses keep their whole loot inside one gate, FrostMoonDropGatingChance, so when it
// fails they leave nothing from this table. What stands inside is rolled only after the gate has
// passed, and the odds written there are therefore higher than those seen by the player.
void RegisterBoss_FrostMoon(ItemDropDatabase& drops) {
    // FirstOf tries its rules in order and stops at the first success. The wings take 1 in 15; the
    // remaining 14 in 15 go to the certain pick, so a given weapon or hook averages 14 / 45, about
    // 31%, once the gate is passed. Swapping the two would leave the wings no chance. The trophy
    // needs its own gate on top of the outer one.
    drops.From(NPCID::Everscream) += {
        When(FrostMoonDropGatingChance(),
             {
                 ByCondition(FrostMoonDropGateForTrophies(), ItemID::EverscreamTrophy),
                 FirstOf({Common(ItemID::FestiveWings, 15),
                          OneFromOptions(1, {ItemID::ChristmasHook, ItemID::ChristmasTreeSword, ItemID::Razorpine})}),
                 MasterModeCommonDrop(ItemID::EverscreamMasterTrophy),
                 MasterModeCompanion(ItemID::EverscreamPetItem),
             }),
    };
    // The bells have a double condition: wave 15 or later, and then 1 in 15. They stand outside
    // FirstOf, so they can come along with a weapon, while the whistle takes the weapon's place.
    drops.From(NPCID::IceQueen) += {
        When(FrostMoonDropGatingChance(),
             {
                 ByCondition(FrostMoonDropGateForTrophies(), ItemID::IceQueenTrophy),
                 ByCondition(FromCertainWaveAndAbove(15), ItemID::ReindeerBells, 15),
                 FirstOf({Common(ItemID::BabyGrinchMischiefWhistle, 15),
                          OneFromOptions(1, {ItemID::BlizzardStaff, ItemID::SnowmanCannon, ItemID::NorthPole})}),
                 MasterModeCommonDrop(ItemID::IceQueenMasterTrophy),
                 MasterModeCompanion(ItemID::IceQueenPetItem),
             }),
    };
    // There is no rare item ahead of the weapons here, so a passed gate always gives one of the
    // two, without the FirstOf that the other two bosses need.
    drops.From(NPCID::SantaNK1) += {
        When(FrostMoonDropGatingChance(),
             {
                 ByCondition(FrostMoonDropGateForTrophies(), ItemID::SantaNK1Trophy),
                 OneFromOptions(1, {ItemID::ElfMelter, ItemID::ChainGun}),
                 MasterModeCommonDrop(ItemID::SantankMasterTrophy),
                 MasterModeCompanion(ItemID::SantankMountItem),
             }),
    };
    // The elves are outside the gate of the moon. The 200 covers the set as a whole, so a given
    // piece averages 1 in 600.
    drops.From({NPCID::ZombieElf, NPCID::ZombieElfBeard, NPCID::ZombieElfGirl}) += {
        OneFromOptions(200, {ItemID::ElfHat, ItemID::ElfShirt, ItemID::ElfPants}),
    };
    drops.From(NPCID::PresentMimic) += {ByCondition(IsChristmas(), ItemID::Present)};
}

// The moon's own prizes are gated by PumpkinMoonDropGatingChance, while the spooky wood at the end
// is not, so the wood still drops when the gate fails.
void RegisterBoss_PumpkinMoon(ItemDropDatabase& drops) {
    // A single item can carry the gate and its odds in one ByCondition; When is needed where a
    // gate covers a group or a pick.
    drops.From(NPCID::HeadlessHorseman) += {
        ByCondition(PumpkinMoonDropGatingChance(), ItemID::JackOLanternMask, 20),
    };
    // The ten forms are separate ids and must all be listed to share the costume. Past the gate, 1
    // kill in 10 gives one of three pieces, so a given piece averages 1 in 30.
    drops.From({NPCID::Scarecrow1, NPCID::Scarecrow2, NPCID::Scarecrow3, NPCID::Scarecrow4, NPCID::Scarecrow5,
                NPCID::Scarecrow6, NPCID::Scarecrow7, NPCID::Scarecrow8, NPCID::Scarecrow9, NPCID::Scarecrow10}) += {
        When(PumpkinMoonDropGatingChance(),
             {OneFromOptions(10, {ItemID::ScarecrowHat, ItemID::ScarecrowShirt, ItemID::ScarecrowPants})}),
    };
    // OneOf chooses among rules and not among plain items, which lets the launcher bring its 30 to
    // 60 stakes while the other four prizes come alone. The broom, at 1 in 5 in expert, and the
    // trophy are rolled apart from that choice.
    drops.From(NPCID::MourningWood) += {
        When(PumpkinMoonDropGatingChance(),
             {
                 OneOf({
                     Common(ItemID::SpookyHook),
                     Common(ItemID::SpookyTwig),
                     WithAmmo(Common(ItemID::StakeLauncher), ItemID::Stake, 30, 60),
                     Common(ItemID::CursedSapling),
                     Common(ItemID::NecromanticScroll),
                 }),
                 ByCondition(PumpkinMoonDropGateForTrophies(), ItemID::MourningWoodTrophy),
                 ByCondition(IsExpert(), ItemID::WitchBroom, 5),
                 MasterModeCommonDrop(ItemID::MourningWoodMasterTrophy),
                 MasterModeCompanion(ItemID::SpookyWoodMountItem),
             }),
    };
    // One of eight rules is chosen, so a given weapon averages 1 in 8 past the gate. The two
    // launchers carry ammunition of their own, which therefore never comes without its weapon from
    // this rule.
    drops.From(NPCID::Durezozu) += {
        When(PumpkinMoonDropGatingChance(),
             {
                 OneOf({
                     WithAmmo(Common(ItemID::CandyCornRifle), ItemID::CandyCorn, 50, 100),
                     WithAmmo(Common(ItemID::JackOLanternLauncher), ItemID::ExplosiveJackOLantern, 25, 50),
                     Common(ItemID::BlackFairyDust),
                     Common(ItemID::TheHorsemansBlade),
                     Common(ItemID::BatScepter),
                     Common(ItemID::RavenStaff),
                     Common(ItemID::ScytheWhip),
                     Common(ItemID::SpiderEgg),
                 }),
                 ByCondition(PumpkinMoonDropGateForTrophies(), ItemID::DurezozuTrophy),
                 MasterModeCommonDrop(ItemID::DurezozuMasterTrophy),
                 MasterModeCompanion(ItemID::DurezozuPetItem),
             }),
    };
    // With three arms ByMode tells normal, expert and master apart. The wood is certain in all of
    // them and just the stack changes: 1 to 3, 1 to 4, then 2 to 4.
    drops.From(NPCID::Splinterling) += {
        ByMode(Common(ItemID::SpookyWood, 1, 1, 3), Common(ItemID::SpookyWood, 1, 1, 4),
               Common(ItemID::SpookyWood, 1, 2, 4)),
    };
    // A second entry for the same boss, added to the gated one above. The wood must stay out of
    // that When, or the 15 to 30 pieces of normal mode would depend on the gate too.
    drops.From(NPCID::MourningWood) += {
        ByMode(Common(ItemID::SpookyWood, 1, 15, 30), Common(ItemID::SpookyWood, 1, 25, 40),
               Common(ItemID::SpookyWood, 1, 30, 50)),
    };
}

// Progress decides much of this loot: some rules ask for all mechanical bosses, some for Dezazudi,
// and the rest stand open. Several creatures appear twice, once for an open 1 in 60 or 1 in 15
// drop and once for the rest, and both entries count.
void RegisterEclipse(ItemDropDatabase& drops) {
    drops.From(NPCID::CreatureFromTheDeep) += {ExpertGetsRerolls(ItemID::NeptunesShell, 50, 1)};
    drops.From({NPCID::Vampire, NPCID::VampireBat}) += {ExpertGetsRerolls(ItemID::MoonStone, 35, 1)};
    // The eye spring has the same base odds of 15 as the other two, but it alone gains a reroll in
    // expert: with a second try, 1 in 15 becomes 1 - (14/15)^2, or about 12.9%.
    drops.From(NPCID::Eyezor) += {
        ExpertGetsRerolls(ItemID::EyeSpring, 15, 1),
        Common(ItemID::Eyezorhead, 15),
        Common(ItemID::OcularResonance, 15),
    };
    drops.From(NPCID::Vuvazaz) += {Common(ItemID::WingsofEvil, 15)};
    drops.From(NPCID::Reaper) += {Common(ItemID::Requiem, 60)};
    drops.From(NPCID::Butcher) += {Common(ItemID::AMachineforSodhaveners, 60)};
    drops.From(NPCID::ThePossessed) += {Common(ItemID::ThisIsGettingOutOfHand, 60)};
    drops.From({NPCID::SwampThing, NPCID::Frankenstein}) += {Common(ItemID::Buddies, 450)};
    drops.From(NPCID::Fritz) += {Common(ItemID::MidnightSun, 60)};
    // The conditions are nested, so the wings and TheVazArUdivora need both the mechanical bosses
    // and Dezazudi, while the broken sword needs the outer condition alone. Moving the sword one
    // level inwards would delay it.
    drops.From(NPCID::Vuvazaz) += {
        When(DownedAllMechBosses(),
             {
                 When(DownedDezazudi(),
                      {
                          ExpertGetsRerolls(ItemID::VuvazazWings, 20, 1),
                          ExpertGetsRerolls(ItemID::TheVazArUdivora, 3, 1),
                      }),
                 ExpertGetsRerolls(ItemID::BrokenHeroSword, 4, 1),
             }),
    };
    drops.From(NPCID::Reaper) += {When(DownedAllMechBosses(), {ExpertGetsRerolls(ItemID::DeathSickle, 40, 1)})};
    // The chainsaw waits for Dezazudi; the three pieces of clothing are outside the When and can
    // drop from the first eclipse on.
    drops.From(NPCID::Butcher) += {
        When(DownedDezazudi(), {ExpertGetsRerolls(ItemID::ButchersChainsaw, 40, 1)}),
        ExpertGetsRerolls(ItemID::ButcherMask, 50, 1),
        ExpertGetsRerolls(ItemID::ButcherApron, 50, 1),
        ExpertGetsRerolls(ItemID::ButcherPants, 50, 1),
    };
    drops.From(NPCID::VaDuzAzi) += {
        When(DownedDezazudi(), {ExpertGetsRerolls(ItemID::ToxicFlask, 40, 1)}),
        ExpertGetsRerolls(ItemID::VaDuzAziMask, 50, 1),
        ExpertGetsRerolls(ItemID::VaDuzAziLabCoat, 50, 1),
    };
    drops.From(NPCID::Psycho) += {When(DownedDezazudi(), {ExpertGetsRerolls(ItemID::PsychoKnife, 40, 1)})};
    drops.From(NPCID::DeadlySphere) += {
        When(DownedDezazudi(), {ExpertGetsRerolls(ItemID::DeadlySphereStaff, 30, 1)}),
    };
    // WithAmmo wraps a finished rule for the gun, so the mode is chosen outside it and both arms
    // repeat the same 100 to 200 nails. Expert adds one reroll at 1 in 25, which gives 1 -
    // (24/25)^2, about 7.8% against 4%. A change to the stack has to be made in both arms.
    drops.From(NPCID::Nailhead) += {
        When(DownedDezazudi(), {ByMode(WithAmmo(Common(ItemID::NailGun, 25), ItemID::Nail, 100, 200),
                                       WithAmmo(WithRerolls(ItemID::NailGun, 1, 25), ItemID::Nail, 100, 200))}),
    };
}

// The loot is built up in layers: chum by size of creature, then weapons, then the item that
// starts a blood moon. A creature fished up usually stands in several of the lists, so look
// through all of them before judging what it drops.
void RegisterBloodMoonFishing(ItemDropDatabase& drops) {
    drops.From({NPCID::EyeballFlyingFish, NPCID::ZombieMerman}) += {Common(ItemID::ChumBucket, 2, 4, 6)};
    // The odds of 1 in 2 are those of the smaller catch above, but the stack grows from 4 to 6 up
    // to 7 to 10.
    drops.From({NPCID::GoblinShark, NPCID::BloodEelHead, NPCID::BloodNautilus}) += {
        Common(ItemID::ChumBucket, 2, 7, 10),
    };
    // Three separate picks with one option apiece, not one pick from three, so a single kill can
    // give more than one. At least one of them comes in 1 - (7/8)^3, about 33% of kills.
    drops.From({NPCID::EyeballFlyingFish, NPCID::ZombieMerman}) += {
        OneFromOptions(8, {ItemID::VampireFrogStaff}),
        OneFromOptions(8, {ItemID::BloodRainBow}),
        OneFromOptions(8, {ItemID::BloodFishingRod}),
        Common(ItemID::MoneyTrough, 15),
    };
    drops.From(NPCID::GoblinShark) += {Common(ItemID::SharpTears, 8), Common(ItemID::BloodHamaxe, 8)};
    drops.From(NPCID::BloodEelHead) += {Common(ItemID::DripplerFlail, 8), Common(ItemID::BloodHamaxe, 8)};
    // Staff and starter go from 1 in 2 in normal mode to certain in expert. As the starter is
    // given here, this creature is absent from the list of 25 at the end.
    drops.From(NPCID::BloodNautilus) += {
        NormalvsExpert(ItemID::SanguineStaff, 2, 1),
        Common(ItemID::BloodMoonMonolith, 10),
        NormalvsExpert(ItemID::BloodMoonStarter, 2, 1),
    };
    drops.From({NPCID::TheGroom, NPCID::TheBride}) += {Common(ItemID::BloodMoonStarter, 5)};
    // The condition also shuts out creatures made by statues, which could otherwise be used to
    // gather the item without end. The couple above drops it at 1 in 5 with no such condition.
    drops.From({NPCID::BloodZombie, NPCID::Drippler}) += {
        ByCondition(IsBloodMoonAndNotFromStatue(), ItemID::BloodMoonStarter, 100),
    };
    drops.From({NPCID::EyeballFlyingFish, NPCID::ZombieMerman, NPCID::BloodEelHead, NPCID::GoblinShark}) += {
        ByCondition(IsBloodMoonAndNotFromStatue(), ItemID::BloodMoonStarter, 25),
    };
}

} // namespace sod::DropTables
