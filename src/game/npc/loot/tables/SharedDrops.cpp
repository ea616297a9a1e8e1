// Drops that cut across the creatures: those of any kill, food, wing parts and charms, and the townsfolk's keepsakes.
#include "game/npc/loot/tables/DropTables.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/npc/loot/rules/ItemRules.h"
#include "game/npc/loot/tables/CreatureGroups.h"

namespace sod::DropTables {

// These rules belong to no creature, so what narrows them is the condition they carry. A rule
// added here without one is open to any kill, as the bladed glove is.
void RegisterGlobalRules(ItemDropDatabase& drops) {
    drops.RegisterToGlobal(std::make_shared<MechBossSpawnersDropRule>());
    drops.RegisterToGlobal(std::make_shared<SlimeBodyItemDropRule>());
    // The glove is tried when the machete has not dropped, so one kill never gives both. When the
    // Halloween condition holds, the glove's chance is 1999/2000 of 1 in 2000, hardly less than on
    // other days.
    drops.RegisterToGlobal(
        FirstOf({ByCondition(HalloweenWeapons(), ItemID::BloodyMachete, 2000), Common(ItemID::BladedGlove, 2000)}));
    // Six keys share the odds of 1 in 2500 and differ just in their condition. Long luckless runs
    // are normal: after 2500 fitting kills the chance of having seen a key is about 63%.
    drops.RegisterToGlobal(ByCondition(JungleKeyCondition(), ItemID::JungleKey, 2500));
    drops.RegisterToGlobal(ByCondition(CorruptKeyCondition(), ItemID::CorruptionKey, 2500));
    drops.RegisterToGlobal(ByCondition(CrimsonKeyCondition(), ItemID::CrimsonKey, 2500));
    drops.RegisterToGlobal(ByCondition(HallowKeyCondition(), ItemID::HallowedKey, 2500));
    drops.RegisterToGlobal(ByCondition(FrozenKeyCondition(), ItemID::FrozenKey, 2500));
    drops.RegisterToGlobal(ByCondition(DesertKeyCondition(), ItemID::DungeonDesertKey, 2500));
    drops.RegisterToGlobal(ByCondition(HalloweenGoodieBagDrop(), ItemID::GoodieBag, 80));
    drops.RegisterToGlobal(ByCondition(XmasPresentDrop(), ItemID::Present, 13));
    // The last two numbers are the stack, 20 to 50. At 1 in 50 that averages 35 / 50, or 0.7
    // blocks for a kill that meets the condition.
    drops.RegisterToGlobal(ByCondition(LivingFlames(), ItemID::LivingFireBlock, 50, 20, 50));
    drops.RegisterToGlobal(ByCondition(SoulOfLight(), ItemID::SoulofLight, 5));
    drops.RegisterToGlobal(ByCondition(SoulOfNight(), ItemID::SoulofNight, 5));
    drops.RegisterToGlobal(ByCondition(PirateMap(), ItemID::PirateMap, 100));
}

// Five global rules with a condition and a roll apiece. Nothing chains them, so where two
// conditions held at once, both yoyos could drop from the same kill.
void RegisterYoyos(ItemDropDatabase& drops) {
    drops.RegisterToGlobal(ByCondition(YoyoCascade(), ItemID::Cascade, 400));
    drops.RegisterToGlobal(ByCondition(YoyosAmarok(), ItemID::Amarok, 300));
    drops.RegisterToGlobal(ByCondition(YoyosYelets(), ItemID::Yelets, 200));
    drops.RegisterToGlobal(ByCondition(YoyosKraken(), ItemID::Kraken, 400));
    drops.RegisterToGlobal(ByCondition(YoyosHelFire(), ItemID::HelFire, 400));
}

// Food is added beside a creature's other loot and takes nothing from it. The number is again the
// odds, from 1 in 7 for the paladin to 1 in 150 for creatures such as the ice bat. A creature may
// have its main loot in another table, as ThePossessed has in that of the eclipse.
void RegisterFoodDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::Harpy) += {Food(ItemID::ChickenNugget, 50)};
    drops.From(NPCID::FlyingFish) += {Food(ItemID::Fries, 50)};
    drops.From(NPCID::UndeadMiner) += {Food(ItemID::Steak, 10)};
    drops.From(NPCID::ThePossessed) += {Food(ItemID::Steak, 100)};
    // The forms that walk and those that cling to a wall have separate ids. Both are listed, so
    // the odds do not depend on where the creature stood when it was killed.
    drops.From({NPCID::BlackRecluse, NPCID::BlackRecluseWall, NPCID::WallCreeper, NPCID::WallCreeperWall,
                NPCID::DesertScorpionWalk, NPCID::DesertScorpionWall}) += {
        Food(ItemID::FriedEgg, 30),
    };
    drops.From({NPCID::Medusa, NPCID::GreekSkeleton}) += {Food(ItemID::Pizza, 50)};
    // The group comes from a function and not from a list on the spot, so a change to
    // CavernCrawlers reaches this rule and any other that uses the group.
    drops.From(CavernCrawlers()) += {Food(ItemID::PotatoChips, 75)};
    drops.From({NPCID::GraniteGolem, NPCID::GraniteFlyer}) += {Food(ItemID::Spaghetti, 50)};
    drops.From({NPCID::EaterofSouls, NPCID::Crimera}) += {Food(ItemID::Burger, 100)};
    drops.From({NPCID::IceBat, NPCID::IceSlime, NPCID::SpikedIceSlime}) += {Food(ItemID::IceCream, 150)};
    drops.From({NPCID::IceTortoise, NPCID::IcyMerman}) += {Food(ItemID::Milkshake, 75)};
    drops.From({NPCID::PigronCorruption, NPCID::PigronCrimson, NPCID::PigronHallow}) += {Food(ItemID::Bacon, 15)};
    // The giant form gives the soda twice as often as the plain one below, 35 against 70.
    drops.From(NPCID::GiantCursedSkull) += {Food(ItemID::CreamSoda, 35)};
    drops.From(NPCID::CursedSkull) += {Food(ItemID::CreamSoda, 70)};
    // The three gunmen have 1 in 21, a third of the paladin's 1 in 7 for the same dish.
    drops.From({NPCID::SkeletonCommando, NPCID::SkeletonSniper, NPCID::TacticalSkeleton}) += {
        Food(ItemID::BBQRibs, 21),
    };
    drops.From({NPCID::ManEater, NPCID::AngryTrapper, NPCID::Snatcher}) += {Food(ItemID::CoffeeCup, 30)};
    drops.From(NPCID::BoneLee) += {Food(ItemID::CoffeeCup, 10)};
    drops.From(CaveSkeletons()) += {Food(ItemID::MilkCarton, 150)};
    drops.From(NPCID::Paladin) += {Food(ItemID::BBQRibs, 7)};
    // Of the serpent the head alone is named, so its other parts bring no food from this rule.
    drops.From({NPCID::BoneSerpentHead, NPCID::RedDevil}) += {Food(ItemID::Hotdog, 30)};
    drops.From({NPCID::Derpling, NPCID::GiantFlyingFox}) += {Food(ItemID::Grapes, 40)};
    drops.From({NPCID::FlyingAntlion, NPCID::GiantFlyingAntlion, NPCID::WalkingAntlion, NPCID::GiantWalkingAntlion,
                NPCID::Antlion}) += {
        Food(ItemID::BananaSplit, 50),
    };
    drops.From({NPCID::Tumbleweed, NPCID::SandShark, NPCID::SandsharkCrimson, NPCID::SandsharkCorrupt,
                NPCID::SandsharkHallow}) += {
        Food(ItemID::Nachos, 30),
    };
    drops.From({NPCID::Crab, NPCID::Shark}) += {Food(ItemID::ShrimpPoBoy, 50)};
    drops.From({NPCID::ChaosElemental, NPCID::IlluminantBat, NPCID::IlluminantSlime}) += {
        Food(ItemID::ApplePie, 150),
    };
    drops.From(NPCID::Gastropod) += {Food(ItemID::ChocolateChipCookie, 75)};
}

// The odds are written per mode: 1 in 40, or 2.5%, in normal mode and 1 in 30, about 3.3%, in
// expert.
void RegisterWeirdRules(ItemDropDatabase& drops) {
    drops.From(NPCID::Unicorn) += {NormalvsExpert(ItemID::BlessedApple, 40, 30)};
}

// Three keepsakes hang on the name of the individual, and the rest on the kind of townsperson
// alone. The names are plain text here, so renaming someone in the pool of names means changing
// the text here as well.
void RegisterTownNPCDrops(ItemDropDatabase& drops) {
    drops.From(NPCID::Guide) += {ByCondition(NamedNPC("Tobrin"), ItemID::GreenCap)};
    drops.From(NPCID::Steampunker) += {ByCondition(NamedNPC("Odessa"), ItemID::IvyGuitar)};
    // The cap depends on the name, while the paintball gun below is open to any painter. The two
    // entries add up, so a painter of that name can drop both.
    drops.From(NPCID::Painter) += {ByCondition(NamedNPC("Vaskel"), ItemID::VaskelsCap)};
    drops.From(NPCID::Stylist) += {Common(ItemID::StylistSnipsnarkScissorsIWish, 8)};
    drops.From(NPCID::TaxCollector) += {Common(ItemID::TaxCollectorsStickOfDoom, 8)};
    drops.From(NPCID::Painter) += {Common(ItemID::PainterPaintballGun, 10)};
    drops.From(NPCID::SiegeBartender) += {Common(ItemID::AleThrowingGlove, 6)};
    // Three times in four nothing comes; otherwise it is a stack of 30 to 60.
    drops.From(NPCID::PartyGirl) += {Common(ItemID::PartyGirlGrenade, 4, 30, 60)};
    drops.From(NPCID::DyeTrader) += {Common(ItemID::DyeTradersScimitar, 8)};
    drops.From(NPCID::Mechanic) += {Common(ItemID::CombatWrench, 8)};
    // Both must hold: the world is in hardmode, and the roll of 1 in 8 succeeds.
    drops.From(NPCID::Princess) += {ByCondition(IsHardmode(), ItemID::PrincessWeapon, 8)};
    drops.From(NPCID::Clothier) += {Common(ItemID::RedHat)};
    drops.From(NPCID::TravellingMerchant) += {Common(ItemID::PeddlersHat)};
}

// The odds differ widely with the creature, from 1 in 2 for the moth to 1 in 300 for the armored
// bones. The last two rules also wait for a mechanical boss, and any one of them is enough, unlike
// the eclipse drops that ask for all.
void RegisterHardmodeFeathers(ItemDropDatabase& drops) {
    drops.From(NPCID::RedDevil) += {Common(ItemID::FireFeather, 50)};
    drops.From(NPCID::IceGolem) += {Common(ItemID::IceFeather, 3)};
    // The group covers many ids, and the 300 applies to a kill of whichever member it was.
    drops.From(ArmoredBones()) += {Common(ItemID::BoneFeather, 300)};
    drops.From({NPCID::Vampire, NPCID::VampireBat}) += {Common(ItemID::BrokenBatWing, 40)};
    drops.From(NPCID::Harpy) += {Common(ItemID::GiantHarpyFeather, 150)};
    drops.From(NPCID::MossHornet) += {ByCondition(BeatAnyMechBoss(), ItemID::TatteredBeeWing, 100)};
    drops.From(NPCID::Moth) += {ByCondition(BeatAnyMechBoss(), ItemID::ButterflyDust, 2)};
}

// All rules here use 100, and what differs is who carries which item. Pixie, DarkMummy and
// BloodMummy stand in two lists and so have two rolls for two different items.
void RegisterStatusImmunityItems(ItemDropDatabase& drops) {
    // Four forms of the rusty armored bones are named one by one, since the whole group from
    // ArmoredBones would also bring in the blue ones, which carry the polish below.
    drops.From({NPCID::Werewolf, NPCID::AnglerFish, NPCID::RustyArmoredBonesAxe, NPCID::RustyArmoredBonesFlail,
                NPCID::RustyArmoredBonesSword, NPCID::RustyArmoredBonesSwordNoArmor}) += {
        StatusImmunityItem(ItemID::AdhesiveBandage, 100),
    };
    drops.From({NPCID::ArmoredSkeleton, NPCID::BlueArmoredBones, NPCID::BlueArmoredBonesMace,
                NPCID::BlueArmoredBonesNoPants, NPCID::BlueArmoredBonesSword}) += {
        StatusImmunityItem(ItemID::ArmorPolish, 100),
    };
    drops.From({NPCID::ToxicSludge, NPCID::MossHornet, NPCID::Hornet, NPCID::HornetFatty, NPCID::HornetHoney,
                NPCID::HornetLeafy, NPCID::HornetSpikey, NPCID::HornetStingy}) += {
        StatusImmunityItem(ItemID::Bezoar, 100),
    };
    drops.From({NPCID::CorruptSlime, NPCID::DarkMummy, NPCID::Crimslime, NPCID::BloodMummy}) += {
        StatusImmunityItem(ItemID::Blindfold, 100),
    };
    drops.From({NPCID::Mummy, NPCID::Wraith, NPCID::Pixie}) += {StatusImmunityItem(ItemID::FastClock, 100)};
    // Pixie already has the clock from the rule above, and the two mummies the blindfold. This
    // adds a second item for them and does not replace the first.
    drops.From({NPCID::GreenJellyfish, NPCID::Pixie, NPCID::DarkMummy, NPCID::BloodMummy}) += {
        StatusImmunityItem(ItemID::Megaphone, 100),
    };
    drops.From({NPCID::CursedSkull, NPCID::CursedHammer, NPCID::EnchantedSword, NPCID::CrimsonAxe,
                NPCID::GiantCursedSkull}) += {
        StatusImmunityItem(ItemID::Nazar, 100),
    };
    drops.From({NPCID::Corruptor, NPCID::FloatyGross}) += {StatusImmunityItem(ItemID::Vitamins, 100)};
    drops.From({NPCID::GiantBat, NPCID::Clown, NPCID::LightMummy}) += {
        StatusImmunityItem(ItemID::TrifoldMap, 100),
    };
}

} // namespace sod::DropTables
