// What the ordinary enemies drop, by family and by place.
#include "game/npc/loot/tables/DropTables.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/npc/loot/tables/CreatureGroups.h"

namespace sod::DropTables {
namespace {

// Fills the drop database for ordinary enemies, one function per place or family, all called from
// RegisterMiscDrops at the end. Each statement picks one or more creatures with From and appends
// rules to them with +=, so a creature named in several statements, or in several tables, gathers
// the rules of all of them. The database passed in by reference is the only state the tables
// share. Rules are only ever added, except among the slimes, where a shared set is added first and
// then taken back from some variants, so the order of steps matters there.
void RegisterSnowDrops(ItemDropDatabase& drops) {
    // The numbers after an item are a one-in-N chance, then the smallest and largest stack; left
    // out, each counts as 1. SnowballLauncher is thus 1 in 150, while FlinxFur is certain, 1 to 2
    // of it in the first mode of ByMode and 1 to 3 in the second.
    drops.From(NPCID::SnowFlinx) += {
        Common(ItemID::SnowballLauncher, 150),
        ByMode(Common(ItemID::FlinxFur, 1, 1, 2), Common(ItemID::FlinxFur, 1, 1, 3)),
    };
    drops.From({NPCID::ArmoredViking, NPCID::IcyMerman, NPCID::IceElemental, NPCID::IceTortoise}) += {
        Common(ItemID::IceSickle, 100),
    };
    // The two HamBat rules hang on opposite conditions, so a given kill can meet just one of them:
    // 1 in 10 while Hungerwild is up, 1 in 25 otherwise. Change them as a pair, or one state loses
    // the item.
    drops.From({NPCID::PigronCorruption, NPCID::PigronCrimson, NPCID::PigronHallow}) += {
        Common(ItemID::PigronMinecart, 100),
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KitePigron, 25),
        ByCondition(HungerwildIsUp(), ItemID::HamBat, 10),
        ByCondition(HungerwildIsNotUp(), ItemID::HamBat, 25),
    };
    drops.From(NPCID::IceTortoise) += {Common(ItemID::FrozenTurtleShell, 50)};
    drops.From({NPCID::IceElemental, NPCID::IcyMerman}) += {Common(ItemID::FrostStaff, 50)};
    drops.From(NPCID::IceGolem) += {Common(ItemID::FrostCore)};
    // NormalvsExpert takes the normal one-in-N first and the expert one second, so here 1 in 30
    // becomes 1 in 25.
    drops.From(NPCID::Wolf) += {NormalvsExpert(ItemID::WolfMountItem, 30, 25)};
    drops.From({NPCID::ZombieEskimo, NPCID::ArmedZombieEskimo}) += {
        OneFromOptions(10, {ItemID::EskimoHood, ItemID::EskimoCoat, ItemID::EskimoPants}),
    };
    drops.From(NPCID::UndeadViking) += {Common(ItemID::VikingHelmet, 50)};
    drops.From({NPCID::SnowmanGangsta, NPCID::MisterStabby, NPCID::SnowBalla}) += {
        Common(ItemID::SnowBlock, 1, 5, 10),
    };
    // A second helping for creatures that already have rules elsewhere: SnowFlinx above,
    // MotherSlime in the slime table. The Compass roll is separate from those and does not replace
    // them.
    drops.From({NPCID::MotherSlime, NPCID::SnowFlinx, NPCID::UndeadViking, NPCID::ArmoredViking}) += {
        Common(ItemID::Compass, 50),
    };
}

// Adds the shared gel and staff rules to the common slimes, then takes them back from the blue
// slime variants that carry better ones. The removal has to follow the addition, as there would be
// nothing to take away before it.
void RegisterGelAndSlimeStaff(ItemDropDatabase& drops) {
    // BlueSlime stands here for its variants too: the ids in bigSlimes and Pinky are not listed,
    // yet they receive the rules through it. Slimes with their own gel amounts, such as SandSlime
    // or LavaSlime, are absent, and adding them here would give them a second gel roll.
    const List<int> slimes{NPCID::BlueSlime,
                           NPCID::MotherSlime,
                           NPCID::IlluminantSlime,
                           NPCID::ToxicSludge,
                           NPCID::IceSlime,
                           NPCID::SpikedIceSlime,
                           NPCID::SlimedZombie,
                           NPCID::ArmedZombieSlimed,
                           NPCID::SpikedJungleSlime,
                           NPCID::SlimeMasked,
                           NPCID::SlimeRibbonWhite,
                           NPCID::SlimeRibbonYellow,
                           NPCID::SlimeRibbonGreen,
                           NPCID::SlimeRibbonRed,
                           NPCID::SlimeSpiked,
                           NPCID::QueenSlimeMinionBlue,
                           NPCID::QueenSlimeMinionPink,
                           NPCID::QueenSlimeMinionPurple};
    const List<int> bigSlimes{NPCID::BlackSlime, NPCID::PurpleSlime, NPCID::RedSlime, NPCID::YellowSlime};
    // Kept in a named list because the same rules are needed twice, once to add and once to say
    // what to remove. Building them afresh for the removal would make it depend on how the
    // database compares rules.
    const List<DropRule> usual{Common(ItemID::Gel, 1, 1, 2), NormalvsExpert(ItemID::SlimeStaff, 10000, 7000)};
    drops.From(slimes) += usual;

    // These variants of the blue slime have drops of their own in place of the usual ones.
    for (const DropRule& rule : usual) {
        drops.RemoveFromMultipleNPCs(rule, bigSlimes);
        // Pinky got its PinkGel and its 1 in 100 staff before this function was called. Only the
        // rules in `usual` are named for removal, so those two stay.
        drops.RemoveFromNPC(NPCID::Pinky, rule);
    }
    // Gel rises from 1 to 2 up to 2 to 5, while the staff keeps the usual odds. That staff rule
    // has the same numbers as the one just removed, so it is added after the loop, where the
    // removal can no longer catch it.
    drops.From(bigSlimes) += {Common(ItemID::Gel, 1, 2, 5), NormalvsExpert(ItemID::SlimeStaff, 10000, 7000)};
}

void RegisterSlimeDrops(ItemDropDatabase& drops) {
    // Both rules sit behind the remix seed, so in other worlds this table gives LavaSlime nothing.
    // The expert staff odds are 70% of the normal number, as for the other slimes: 8000 to 5600,
    // 10000 to 7000, 100 to 70.
    drops.From(NPCID::LavaSlime) += {
        When(RemixSeed(), {Common(ItemID::Gel, 1, 1, 2)}),
        When(RemixSeed(), {NormalvsExpert(ItemID::SlimeStaff, 8000, 5600)}),
    };
    drops.From(NPCID::RainbowSlime) += {Common(ItemID::Gel, 1, 1, 20), Common(ItemID::RainbowBrick, 1, 30, 60)};
    // FirstOf tries its rules in order and stops at the first that drops. The hat comes 1 time in
    // 45 and takes the place of the gel, which is certain in the other 44. Gel must stay last: put
    // first, it would always win and the hat could never drop.
    drops.From(NPCID::UmbrellaSlime) += {FirstOf({Common(ItemID::UmbrellaHat, 45), Common(ItemID::Gel, 1, 2, 6)})};
    drops.From(NPCID::SandSlime) += {Common(ItemID::Gel, 1, 2, 3), NormalvsExpert(ItemID::SlimeStaff, 8000, 5600)};
    drops.From({NPCID::SlimeRibbonGreen, NPCID::SlimeRibbonRed, NPCID::SlimeRibbonWhite, NPCID::SlimeRibbonYellow}) += {
        Common(ItemID::GiantBow, 20),
    };
    drops.From(NPCID::Pinky) += {Common(ItemID::PinkGel, 1, 25, 50), NormalvsExpert(ItemID::SlimeStaff, 100, 70)};
    drops.From(NPCID::DungeonSlime) += {Common(ItemID::GoldenKey)};
    RegisterGelAndSlimeStaff(drops);
}

void RegisterNightDrops(ItemDropDatabase& drops) {
    // KOCannon and ChainKnife trade places with the CaveBat table: the Clown gives the cannon in
    // ordinary worlds and the knife on the remix seed, and the bat the reverse. Altering one side
    // alone could leave a world with both sources giving the same item.
    drops.From(NPCID::Clown) += {
        When(NotRemixSeed(), {Common(ItemID::KOCannon, 5)}),
        When(RemixSeed(), {Common(ItemID::ChainKnife, 5)}),
        Common(ItemID::Bananarang, 10),
        Common(ItemID::BloodMoonStarter, 10),
    };
    drops.From({NPCID::PincushionZombie, NPCID::ArmedZombiePincussion}) += {Common(ItemID::WoodenArrow, 1, 1, 9)};
    // The rare lens is tried first. Lens gets its 1 in 3 only when that fails, so its real chance
    // is 99/100 x 1/3, or 33%, and one eye never yields both.
    drops.From({NPCID::DemonEye, NPCID::DemonEyeOwl, NPCID::DemonEyeSpaceship, NPCID::CataractEye, NPCID::SleepyEye,
                NPCID::DialatedEye, NPCID::GreenEye, NPCID::PurpleEye, NPCID::WanderingEye}) += {
        FirstOf({Common(ItemID::BlackLens, 100), Common(ItemID::Lens, 3)}),
    };
    drops.From(NPCID::WanderingEye) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteWanderingEye, 25)};
    drops.From(NPCID::Werewolf) += {Common(ItemID::MoonCharm, 60)};
    // Three separate rolls, so one zombie can drop more than one of these. Several kinds here also
    // stand in other statements, such as SlimedZombie among the slimes and ZombieEskimo in the
    // snow, and keep those drops as well.
    drops.From(
        {NPCID::Zombie,           NPCID::ArmedTorchZombie,  NPCID::TorchZombie,           NPCID::ZombieXmas,
         NPCID::ZombieSweater,    NPCID::BaldZombie,        NPCID::ZombieEskimo,          NPCID::PincushionZombie,
         NPCID::SlimedZombie,     NPCID::SwampZombie,       NPCID::TwiggyZombie,          NPCID::FemaleZombie,
         NPCID::ZombieRaincoat,   NPCID::ZombieDoctor,      NPCID::ZombieSkyvaunt,        NPCID::ZombiePixie,
         NPCID::ArmedZombie,      NPCID::ArmedZombieEskimo, NPCID::ArmedZombiePincussion, NPCID::ArmedZombieSlimed,
         NPCID::ArmedZombieSwamp, NPCID::ArmedZombieTwiggy, NPCID::ArmedZombiePellam}) += {
        Common(ItemID::Shackle, 50),
        Common(ItemID::ZombieArm, 250),
        Common(ItemID::BunbrelPlush, 1500),
    };
    drops.From({NPCID::TorchZombie, NPCID::ArmedTorchZombie}) += {Common(ItemID::Torch, 1, 5, 20)};
    drops.From({NPCID::BloodZombie, NPCID::Drippler}) += {
        NormalvsExpert(ItemID::SharkToothNecklace, 150, 75),
        NormalvsExpert(ItemID::MoneyTrough, 200, 100),
    };
    // OneFromOptions rolls once for the whole set and then picks one piece. At 1 in 20 for two
    // pieces, each has a chance of 1 in 40, and both never come from the same roll.
    drops.From(NPCID::ZombieRaincoat) += {
        OneFromOptions(20, {ItemID::RainHat, ItemID::RainCoat}),
        Common(ItemID::Glowstick, 1, 1, 4),
    };
    drops.From(NPCID::TheGroom) += {Common(ItemID::TopHat)};
    drops.From(NPCID::TheBride) += {Common(ItemID::TheBrideHat), Common(ItemID::TheBrideDress)};
}

void RegisterBatDrops(ItemDropDatabase& drops) {
    // The other half of the swap with the Clown, at 1 in 250 instead of 1 in 5.
    drops.From(NPCID::CaveBat) += {
        When(NotRemixSeed(), {Common(ItemID::ChainKnife, 250)}),
        When(RemixSeed(), {Common(ItemID::KOCannon, 250)}),
    };
    drops.From(NPCID::SporeBat) += {Common(ItemID::Shroomerang, 40)};
    drops.From(NPCID::Hellbat) += {Common(ItemID::MagmaStone, 150)};
    drops.From(NPCID::Lavabat) += {Common(ItemID::MagmaStone, 50)};
    drops.From({NPCID::CaveBat, NPCID::JungleBat, NPCID::IceBat, NPCID::GiantBat, NPCID::SporeBat}) += {
        Common(ItemID::DepthMeter, 100),
    };
    // All the DepthMeter bats again, plus four kinds that do not carry the meter. The two BatBat
    // rules are opposites, so one applies per kill: 1 in 250, or 1 in 100 while Hungerwild is up.
    drops.From({NPCID::CaveBat, NPCID::JungleBat, NPCID::IceBat, NPCID::GiantBat, NPCID::SporeBat, NPCID::Lavabat,
                NPCID::Hellbat, NPCID::IlluminantBat, NPCID::GiantFlyingFox}) += {
        ByCondition(HungerwildIsNotUp(), ItemID::BatBat, 250),
        ByCondition(HungerwildIsUp(), ItemID::BatBat, 100),
    };
}

void RegisterCavernDrops(ItemDropDatabase& drops) {
    drops.From({NPCID::GraniteFlyer, NPCID::GraniteGolem}) += {
        Common(ItemID::Granite, 1, 5, 10),
        Common(ItemID::NightVisionHelmet, 30),
        Common(ItemID::Geode, 20),
    };
    drops.From(NPCID::ArmoredSkeleton) += {Common(ItemID::BeamSword, 150)};
    // An expert number of 1 makes the drop certain; in normal mode it is 1 in 2.
    drops.From({NPCID::LostGirl, NPCID::Nymph}) += {NormalvsExpert(ItemID::MetalDetector, 2, 1)};
    // The pickaxe and helmet roll on their own, while the rest share one outcome. Hook takes 4%, a
    // shirt or pants 24/25 x 1/4 = 24%, or 12% each, and bombs the remaining 72%. Since the bombs
    // are certain once reached, one of the three always drops.
    drops.From(NPCID::UndeadMiner) += {
        Common(ItemID::BonePickaxe, 20),
        Common(ItemID::MiningHelmet, 20),
        FirstOf({
            Common(ItemID::Hook, 25),
            OneFromOptions(4, {ItemID::MiningShirt, ItemID::MiningPants}),
            Common(ItemID::Bomb, 1, 1, 3),
        }),
    };
    // CommonWithNumerator reads its two numbers as a fraction, so the fangs go from 1 in 2 to 9 in
    // 10 with the same stack of 1 to 3.
    drops.From({NPCID::BlackRecluse, NPCID::BlackRecluseWall}) += {
        Common(ItemID::PoisonStaff, 40),
        ByMode(Common(ItemID::SpiderFang, 2, 1, 3), CommonWithNumerator(ItemID::SpiderFang, 9, 10, 1, 3)),
    };
    drops.From(NPCID::RuneWizard) += {Common(ItemID::RuneHat), Common(ItemID::RuneRobe)};
    drops.From(NPCID::SkeletonArcher) += {Common(ItemID::Marrow, 200), Common(ItemID::MagicQuiver, 40)};
    drops.From(NPCID::Medusa) += {Common(ItemID::MedusaHead, 25), NormalvsExpert(ItemID::PocketMirror, 40, 20)};
    drops.From(NPCID::CochinealBeetle) += {Common(ItemID::RedHusk)};
    drops.From(NPCID::CyanBeetle) += {Common(ItemID::CyanHusk)};
    // At most one of the three drops. Each later entry loses a little to those before it: Rally
    // has 79/80 x 79/80 x 1/25, about 3.9% instead of 4%.
    drops.From(CavernCrawlers()) += {
        FirstOf({
            Common(ItemID::DepthMeter, 80),
            Common(ItemID::Compass, 80),
            Common(ItemID::Rally, 25),
        }),
    };
    drops.From(CaveSkeletons()) += {
        FirstOf({
            Common(ItemID::AncientIronHelmet, 100),
            Common(ItemID::AncientGoldHelmet, 200),
            Common(ItemID::BoneSword, 200),
            Common(ItemID::Skull, 500),
        }),
    };
    // The harder mode rolls the same 1 in 50 once more if the first roll fails: 1 - (49/50 x
    // 49/50) = 3.96%, nearly double. Head, body and tail are separate ids, so each has to be named
    // for the rule to reach it.
    drops.From({NPCID::GiantWormHead, NPCID::GiantWormBody, NPCID::GiantWormTail, NPCID::DiggerHead, NPCID::DiggerBody,
                NPCID::DiggerTail}) += {
        ByMode(Common(ItemID::WhoopieCushion, 50), WithRerolls(ItemID::WhoopieCushion, 1, 50)),
    };
    // Javelins come half the time, in stacks of 40 to 80. The armour is 1 in 7 for the set, so 1
    // in 21 for a given piece.
    drops.From(NPCID::GreekSkeleton) += {
        Common(ItemID::Javelin, 2, 40, 80),
        OneFromOptions(7, {ItemID::GladiatorHelmet, ItemID::GladiatorBreastplate, ItemID::GladiatorLeggings}),
        Common(ItemID::Gladius, 20),
    };
    // CaveSkeletons cannot stand in for this list, as the members differ. Those found in both
    // lists roll Hook apart from the FirstOf above, so it may come along with a helmet, sword or
    // skull.
    drops.From({NPCID::Skeleton, NPCID::UndeadViking, NPCID::HeadacheSkeleton, NPCID::MisassembledSkeleton,
                NPCID::GreekSkeleton, NPCID::PantlessSkeleton, NPCID::SkeletonTopHat, NPCID::SkeletonAstonaut,
                NPCID::SkeletonAlien, NPCID::BoneThrowingSkeleton, NPCID::BoneThrowingSkeleton2,
                NPCID::BoneThrowingSkeleton3, NPCID::BoneThrowingSkeleton4}) += {
        Common(ItemID::Hook, 25),
    };
    drops.From(NPCID::Tim) += {Common(ItemID::WizardHat)};
    drops.From(NPCID::RockGolem) += {Common(ItemID::StoneBlock, 1, 10, 20), Common(ItemID::RockGolemHead, 10)};
}

void RegisterDungeonDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::DungeonGuardian) += {Common(ItemID::BoneKey)};
    // CursedSkull is missing here but present in the next list, so it shares the bones and keys
    // without the helmet or the doll.
    drops.From({NPCID::AngryBones, NPCID::DarkCaster, NPCID::AngryBonesBig, NPCID::AngryBonesBigMuscle,
                NPCID::AngryBonesBigHelmet}) += {
        Common(ItemID::AncientNecroHelmet, 450),
        Common(ItemID::ClothierVoodooDoll, 300),
    };
    // In normal mode bones are the last resort of the chain and drop only when the wand, counter
    // and key have all failed: 249/250 x 99/100 x 64/65, about 97%. In expert mode that last entry
    // cannot succeed, and the rule outside the chain gives 2 to 6 bones every time, even next to a
    // key. Moving it inside would tie it to the failed rolls again.
    drops.From({NPCID::AngryBones, NPCID::DarkCaster, NPCID::CursedSkull, NPCID::AngryBonesBig,
                NPCID::AngryBonesBigMuscle, NPCID::AngryBonesBigHelmet}) += {
        FirstOf({
            Common(ItemID::BoneWand, 250),
            Common(ItemID::TallyCounter, 100),
            Common(ItemID::GoldenKey, 65),
            ByCondition(NotExpert(), ItemID::Bone, 1, 1, 3),
        }),
        ByCondition(IsExpert(), ItemID::Bone, 1, 2, 6),
    };
}

void RegisterJungleDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::GiantTortoise) += {Common(ItemID::TurtleShell, 12)};
    drops.From({NPCID::Lihzahrd, NPCID::LihzahrdCrawler, NPCID::FlyingSnake}) += {
        Common(ItemID::LizardEgg, 1000),
        Common(ItemID::LihzahrdPowerCell, 50),
        Common(ItemID::LunarTabletFragment, 7, 1, 2),
    };
    drops.From(NPCID::LacBeetle) += {Common(ItemID::VioletHusk)};
    // 1 in 100 for the set, so 1 in 300 for a given piece. ManEater belongs to this list but not
    // to the Stinger one below, so the two cannot be merged.
    drops.From({NPCID::Hornet, NPCID::ManEater, NPCID::HornetFatty, NPCID::HornetHoney, NPCID::HornetLeafy,
                NPCID::HornetSpikey, NPCID::HornetStingy}) += {
        OneFromOptions(100,
                       {ItemID::AncientCobaltHelmet, ItemID::AncientCobaltBreastplate, ItemID::AncientCobaltLeggings}),
    };
    drops.From(NPCID::DoctorBones) += {Common(ItemID::ArchaeologistsHat)};
    drops.From(NPCID::AngryTrapper) += {
        Common(ItemID::Uzi, 100),
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteAngryTrapper, 25),
    };
    // Stinger drops 2 times in 3 in the first mode and always in the second, where Common is left
    // with its default chance.
    drops.From({NPCID::Hornet, NPCID::HornetFatty, NPCID::HornetHoney, NPCID::HornetLeafy, NPCID::HornetSpikey,
                NPCID::HornetStingy}) += {
        ByMode(CommonWithNumerator(ItemID::Stinger, 2, 3), Common(ItemID::Stinger)),
    };
    drops.From(NPCID::MossHornet) += {Common(ItemID::Stinger, 6)};
    drops.From(NPCID::Derpling) += {
        ByCondition(HungerwildIsNotUp(), ItemID::VaviruzEdoReri, 100),
        ByCondition(HungerwildIsUp(), ItemID::VaviruzEdoReri, 40),
    };
    // Comes on top of the gel and staff this slime gets from the shared slime rules.
    drops.From(NPCID::SpikedJungleSlime) += {NormalvsExpert(ItemID::Stinger, 2, 1)};
    drops.From(NPCID::ManEater) += {
        NormalvsExpert(ItemID::Vine, 2, 1),
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteManEater, 25),
    };
}

void RegisterDesertDrops(ItemDropDatabase& drops) {
    // Unlike the armour sets given through OneFromOptions, each piece has its own 1 in 75 roll, so
    // one mummy can drop two or all three.
    drops.From({NPCID::Mummy, NPCID::DarkMummy, NPCID::LightMummy, NPCID::BloodMummy}) += {
        Common(ItemID::MummyMask, 75),
        Common(ItemID::MummyShirt, 75),
        Common(ItemID::MummyPants, 75),
    };
    drops.From({NPCID::DarkMummy, NPCID::BloodMummy}) += {Common(ItemID::DarkShard, 10)};
    drops.From(NPCID::LightMummy) += {Common(ItemID::LightShard, 10)};
    // The plain ghoul can give up to 3 cloth, while its three variants below give a single one at
    // the same 1 in 10 and add a shard at 1 in 15.
    drops.From(NPCID::DesertGhoul) += {Common(ItemID::AncientCloth, 10, 1, 3)};
    drops.From(NPCID::DesertGhoulCorruption) += {
        Common(ItemID::AncientCloth, 10),
        Common(ItemID::CursedFlame, 3, 1, 3),
        Common(ItemID::DarkShard, 15),
    };
    drops.From(NPCID::DesertGhoulCrimson) += {
        Common(ItemID::AncientCloth, 10),
        Common(ItemID::Ichor, 3, 1, 3),
        Common(ItemID::DarkShard, 15),
    };
    drops.From(NPCID::DesertGhoulHallow) += {Common(ItemID::AncientCloth, 10), Common(ItemID::LightShard, 15)};
    drops.From(NPCID::TombCrawlerHead) += {Common(ItemID::FossilOre, 2, 1, 2)};
    drops.From(NPCID::DesertBeast) += {Common(ItemID::FossilOre, 1, 1, 3), Common(ItemID::AncientHorn, 50)};
    // A given lamia piece is 1 in 60 x 3 = 180 here and 1 in 40 x 3 = 120 from the dark kind
    // below. The mask rolls separately at 1 in 25 for both.
    drops.From(NPCID::DesertLamiaLight) += {
        Common(ItemID::SunMask, 25),
        OneFromOptions(60, {ItemID::LamiaHat, ItemID::LamiaShirt, ItemID::LamiaPants}),
    };
    drops.From(NPCID::DesertLamiaDark) += {
        Common(ItemID::MoonMask, 25),
        OneFromOptions(40, {ItemID::LamiaHat, ItemID::LamiaShirt, ItemID::LamiaPants}),
    };
    drops.From({NPCID::Antlion, NPCID::FlyingAntlion, NPCID::WalkingAntlion, NPCID::GiantWalkingAntlion,
                NPCID::GiantFlyingAntlion}) += {
        Common(ItemID::AntlionMandible, 3, 1, 2),
    };
    drops.From(NPCID::LarvaeAntlion) += {Common(ItemID::AntlionMandible, 6)};
    // The Mandible list without the plain Antlion, which therefore never gives a claw from this
    // table.
    drops.From({NPCID::FlyingAntlion, NPCID::WalkingAntlion, NPCID::GiantWalkingAntlion, NPCID::GiantFlyingAntlion}) +=
        {
            Common(ItemID::AntlionClaw, 50),
        };
    // The curse is tried only after the lamp has failed, so it comes at 39/40 x 1/30 = 3.25%, and
    // never together with the lamp.
    drops.From(NPCID::DesertDjinn) += {FirstOf({Common(ItemID::DjinnLamp, 40), Common(ItemID::DjinnsCurse, 30)})};
    drops.From(NPCID::SandElemental) += {Common(ItemID::AncientBattleArmorMaterial)};
    drops.From({NPCID::SandShark, NPCID::SandsharkCorrupt, NPCID::SandsharkCrimson, NPCID::SandsharkHallow}) += {
        Common(ItemID::SharkFin, 8),
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteSandShark, 25),
    };
    drops.From(NPCID::SandsharkCorrupt) += {Common(ItemID::DarkShard, 25)};
    drops.From(NPCID::SandsharkCrimson) += {Common(ItemID::DarkShard, 25)};
    drops.From(NPCID::SandsharkHallow) += {Common(ItemID::LightShard, 25)};
}

void RegisterEvilDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::EaterofSouls) += {
        OneFromOptions(175,
                       {ItemID::AncientShadowHelmet, ItemID::AncientShadowScalemail, ItemID::AncientShadowGreaves}),
    };
    drops.From({NPCID::Herpling, NPCID::CrimsonAxe, NPCID::FloatyGross, NPCID::Crimslime, NPCID::SeekerHead,
                NPCID::CursedHammer, NPCID::Corruptor, NPCID::CorruptSlime, NPCID::Clinger}) += {
        Common(ItemID::MeatGrinder, 200),
    };
    drops.From({NPCID::Clinger, NPCID::SeekerHead}) += {Common(ItemID::CursedFlame, 1, 2, 5)};
    // Tied to the head alone, whereas the ZorUvoDeze list below names head, body and tail of the
    // same creature.
    drops.From(NPCID::SeekerHead) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteWorldFeeder, 25)};
    drops.From({NPCID::CorruptSlime, NPCID::Crimslime}) += {Common(ItemID::Gel, 1, 2, 4)};
    drops.From({NPCID::EaterofSouls, NPCID::Corruptor}) += {Common(ItemID::RottenChunk, 3)};
    drops.From(
        {NPCID::FaceMonster, NPCID::Crimera, NPCID::BloodCrawler, NPCID::FloatyGross, NPCID::BloodCrawlerWall}) += {
        Common(ItemID::Vertebrae, 3),
    };
    // WormTooth is certain, 3 to 8 at a time, while RottenChunk has its own 1 in 3 roll.
    drops.From({NPCID::DevourerHead, NPCID::DevourerBody, NPCID::DevourerTail}) += {
        Common(ItemID::RottenChunk, 3, 1, 2),
        Common(ItemID::WormTooth, 1, 3, 8),
    };
    // Every creature here also stands in the longer list that follows, so it rolls for both items.
    // In each list the Hungerwild pair are opposites: 1 in 100 against 1 in 525 here, 1 in 500
    // against 1 in 1500 there.
    drops.From({NPCID::EaterofSouls, NPCID::DevourerHead, NPCID::DevourerBody, NPCID::DevourerTail, NPCID::Crimera,
                NPCID::FaceMonster, NPCID::BloodCrawler, NPCID::BloodCrawlerWall}) += {
        ByCondition(HungerwildIsUp(), ItemID::TentacleSpike, 100),
        ByCondition(HungerwildIsNotUp(), ItemID::TentacleSpike, 525),
    };
    drops.From({NPCID::EaterofSouls, NPCID::DevourerHead, NPCID::DevourerBody,     NPCID::DevourerTail,
                NPCID::Corruptor,    NPCID::CorruptSlime, NPCID::Clinger,          NPCID::Crimera,
                NPCID::FaceMonster,  NPCID::BloodCrawler, NPCID::BloodCrawlerWall, NPCID::Herpling,
                NPCID::Crimslime,    NPCID::BloodJelly,   NPCID::BloodFeeder,      NPCID::IchorSticker,
                NPCID::FloatyGross,  NPCID::SeekerHead,   NPCID::SeekerBody,       NPCID::SeekerTail}) += {
        ByCondition(HungerwildIsUp(), ItemID::ZorUvoDeze, 500),
        ByCondition(HungerwildIsNotUp(), ItemID::ZorUvoDeze, 1500),
    };
    drops.From({NPCID::CorruptBunny, NPCID::CrimsonBunny}) += {Common(ItemID::BunnyHood, 75)};
    drops.From({NPCID::CorruptPenguin, NPCID::CrimsonPenguin}) += {
        OneFromOptions(50, {ItemID::MardockHat, ItemID::MardockShirt, ItemID::MardockPants}),
    };
    drops.From(NPCID::CorruptBunny) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteBunnyCorrupt, 25)};
    drops.From(NPCID::CrimsonBunny) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteBunnyCrimson, 25)};
    drops.From(NPCID::IchorSticker) += {Common(ItemID::Ichor, 1, 2, 5)};
}

void RegisterHallowDrops(ItemDropDatabase& drops) {
    // While the tenth anniversary is up the rod is 1 in 100 whatever the mode; otherwise it is 1
    // in 500, or 1 in 400 in expert. The opposite conditions keep both rules from rolling on one
    // kill.
    drops.From(NPCID::ChaosElemental) += {
        When(TenthAnniversaryIsUp(), {Common(ItemID::RodofDiscord, 100)}),
        When(TenthAnniversaryIsNotUp(), {NormalvsExpert(ItemID::RodofDiscord, 500, 400)}),
    };
    drops.From(NPCID::Unicorn) += {
        Common(ItemID::UnicornHorn),
        Common(ItemID::UnicornonaStick, 100),
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteUnicorn, 25),
    };
    drops.From(NPCID::Pixie) += {Common(ItemID::PixieDust, 1, 1, 3)};
    drops.From(NPCID::Gastropod) += {Common(ItemID::Gel, 1, 5, 10)};
}

void RegisterBigMimicDrops(ItemDropDatabase& drops) {
    // A chance of 1 in 1 makes one item of the set certain. With five options each has 20%; the
    // hallow kind below has four, so 25% each. Lengthening a list thins out the rest.
    drops.From(NPCID::BigMimicCorruption) += {
        OneFromOptions(1, {ItemID::DartRifle, ItemID::ClingerStaff, ItemID::ChainGuillotines, ItemID::PutridScent,
                           ItemID::WormHook}),
    };
    drops.From(NPCID::BigMimicCrimson) += {
        OneFromOptions(1, {ItemID::SoulDrain, ItemID::DartPistol, ItemID::FetidBaghnakhs, ItemID::FleshKnuckles,
                           ItemID::TendonHook}),
    };
    drops.From(NPCID::BigMimicHallow) += {
        OneFromOptions(
            1, {ItemID::DaedalusStormbow, ItemID::FlyingKnife, ItemID::CrystalVileShard, ItemID::IlluminantHook}),
    };
    // Ten separate rolls at 1 in 3, so about three kinds drop on average, and none at all in
    // (2/3)^10, about 1.7% of kills. GelBalloon has equal bounds and so always comes as exactly
    // 69. This mimic is also left out of the potion list below.
    drops.From(NPCID::BigMimicJungle) += {
        Common(ItemID::AngelStatue, 3),        Common(ItemID::FartinaJar, 3),
        Common(ItemID::StinkPotion, 3, 5, 10), Common(ItemID::Coal, 3),
        Common(ItemID::RedPotion, 3, 3, 5),    Common(ItemID::GoldenShower, 3),
        Common(ItemID::MasterBait, 3, 2, 4),   Common(ItemID::WaterGun, 3),
        Common(ItemID::PoopBlock, 3),          Common(ItemID::GelBalloon, 3, 69, 69),
    };
    drops.From({NPCID::BigMimicCorruption, NPCID::BigMimicCrimson, NPCID::BigMimicHallow}) += {
        Common(ItemID::GreaterHealingPotion, 1, 5, 10),
        Common(ItemID::GreaterManaPotion, 1, 5, 15),
    };
}

void RegisterWaterDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::SeaSnail) += {Common(ItemID::PurpleMucos)};
    drops.From(NPCID::Squid) += {Common(ItemID::BlackInk)};
    // Compass rolls apart from the pair, so it can join either. Hook is tried only after the hat
    // has failed.
    drops.From(NPCID::Piranha) += {
        Common(ItemID::Compass, 75),
        FirstOf({Common(ItemID::RobotHat, 250), Common(ItemID::Hook, 30)}),
    };
    drops.From(NPCID::AnglerFish) += {Common(ItemID::RobotHat, 250)};
    drops.From({NPCID::BlueJellyfish, NPCID::GreenJellyfish, NPCID::PinkJellyfish}) += {
        Common(ItemID::JellyfishNecklace, 100),
        Common(ItemID::Glowstick, 1, 1, 4),
    };
    drops.From(NPCID::BlueJellyfish) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteJellyfishBlue, 50)};
    drops.From(NPCID::PinkJellyfish) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteJellyfishPink, 50)};
    // SharkFin is certain once reached, so every shark gives a helmet (1 in 20) or a fin (19 in
    // 20), never both.
    drops.From(NPCID::Shark) += {
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteShark, 25),
        FirstOf({Common(ItemID::DivingHelmet, 20), Common(ItemID::SharkFin)}),
    };
}

/// What a balloon's slime may carry. The slime drops it, so this is only for the bestiary to list.
DropRule BalloonCargo() {
    // This outer rule lists no item itself and only carries the chain that follows. Seven kites
    // and two paper planes make nine chained rules at 1 in 9, behind an outer 1 in 8, so each is
    // shown at 1 in 72. Adding a tenth means changing every 9 to keep the shares even.
    const DropRule carried = OneFromOptions(8, {});
    for (const int kite : {ItemID::KiteBlue, ItemID::KiteBlueAndYellow, ItemID::KiteRed, ItemID::KiteRedAndYellow,
                           ItemID::KiteYellow, ItemID::KiteBunny, ItemID::KiteGoldfish}) {
        Chains::OnSuccess(carried, Common(kite, 9));
    }
    Chains::OnSuccess(carried, Common(ItemID::PaperAirplaneA, 9, 2, 5));
    Chains::OnSuccess(carried, Common(ItemID::PaperAirplaneB, 9, 2, 5));
    return carried;
}

void RegisterSkyDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::AngryNimbus) += {Common(ItemID::NimbusRod, 15)};
    drops.From(NPCID::WyvernHead) += {
        ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteWyvern, 25),
        ByMode(Common(ItemID::SoulofFlight, 1, 5, 10), Common(ItemID::SoulofFlight, 1, 10, 20)),
    };
    drops.From(NPCID::Dandelion) += {Common(ItemID::Daybloom, 2, 1, 2)};
    drops.From(NPCID::FlyingFish) += {Common(ItemID::CarbonGuitar, 100), Common(ItemID::Glowstick, 1, 1, 4)};
    drops.From(NPCID::MeteorHead) += {Common(ItemID::Meteorite, 50)};
    // The 1 in 2 for the feather stays the same whatever the player's luck.
    drops.From(NPCID::Harpy) += {NotScalingWithLuck(ItemID::Feather, 2)};
    // NeverTrue keeps the whole chain from ever dropping on a kill. Without it the cargo would
    // come from this table as well as from the slime.
    drops.From(NPCID::WindyBalloon) += {When(NeverTrue(), {BalloonCargo()})};
}

void RegisterUnderworldDrops(ItemDropDatabase& drops) {
    // Another swap by world seed: exactly one of the two weapons is on offer, at 1 in 30 either
    // way.
    drops.From(NPCID::RedDevil) += {
        When(NotRemixSeed(), {Common(ItemID::UnholyTrident, 30)}),
        When(RemixSeed(), {Common(ItemID::FlowerofFire, 30)}),
    };
    drops.From(NPCID::FireImp) += {Common(ItemID::ObsidianRose, 20), Common(ItemID::PlumbersHat, 250)};
    drops.From(NPCID::VoodooDemon) += {Common(ItemID::GuideVoodooDoll)};
    // VoodooDemon shares this roll and keeps its certain doll from the line above.
    drops.From({NPCID::Demon, NPCID::VoodooDemon}) += {Common(ItemID::DemonScythe, 35)};
    drops.From(NPCID::BoneSerpentHead) += {ByCondition(WindyEnoughForKiteDrops(), ItemID::KiteBoneSerpent, 15)};
}

void RegisterGoblinDrops(ItemDropDatabase& drops) {
    // The two numbers are the normal and expert chance for the whole set: 1 in 2, so 1 in 6 for
    // each weapon, and then certain, so 1 in 3 for each.
    drops.From(NPCID::GoblinSummoner) += {
        NormalvsExpertOneFromOptions(2, 1,
                                     {ItemID::ShadowFlameBow, ItemID::ShadowFlameHexDoll, ItemID::ShadowFlameKnife}),
    };
    drops.From(NPCID::GoblinScout) += {Common(ItemID::TatteredCloth, 1, 1, 2)};
    drops.From(
        {NPCID::GoblinPeon, NPCID::GoblinThief, NPCID::GoblinWarrior, NPCID::GoblinSorcerer, NPCID::GoblinArcher}) += {
        FirstOf({Common(ItemID::Harpoon, 200), Common(ItemID::SpikyBall, 2, 1, 5)}),
    };
}

} // namespace

// The helpers above are local to this source, so a new one has no effect until it is called here.
// Call each once, since += appends and a second call would add the same rules again. The removal
// inside RegisterSlimeDrops names only rules made there, so it does not depend on which tables ran
// before it.
void RegisterMiscDrops(ItemDropDatabase& drops) {
    RegisterSnowDrops(drops);
    RegisterSlimeDrops(drops);
    RegisterNightDrops(drops);
    RegisterBatDrops(drops);
    RegisterCavernDrops(drops);
    RegisterDungeonDrops(drops);
    RegisterJungleDrops(drops);
    RegisterDesertDrops(drops);
    RegisterEvilDrops(drops);
    RegisterHallowDrops(drops);
    RegisterBigMimicDrops(drops);
    RegisterWaterDrops(drops);
    RegisterSkyDrops(drops);
    RegisterUnderworldDrops(drops);
    RegisterGoblinDrops(drops);
}

} // namespace sod::DropTables
