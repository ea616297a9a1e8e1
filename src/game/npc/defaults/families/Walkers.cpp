// Living enemies that walk, charge, roll or climb.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddWalkers(Catalogue& catalogue) {
    // Critters gone bad.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::CorruptBunny, {18, 20}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh},
        {NPCID::CrimsonBunny, {18, 20}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh},
        {NPCID::CorruptPenguin, {16, 32}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh},
        {NPCID::CrimsonPenguin, {16, 32}, Foe(kCaves, kPlain).Knockback(0.9f).Worth(400), kFlesh},
    });

    // Small beasts.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Crab, {28, 20}, Foe(kNight, kPlain).Armored().Knockback(0.9f), kChitin},
        {NPCID::CochinealBeetle, {28, 20}, {20, 10, 40, 60, 1}, kBeetle, {.rarity = 1}},
        {NPCID::CyanBeetle, {28, 20}, {20, 10, 40, 60, 1}, kBeetle, {.rarity = 1}},
        {NPCID::LacBeetle, {28, 20}, {20, 10, 40, 60, 1}, kBeetle, {.rarity = 1}},
        {NPCID::SeaSnail, {28, 20}, Foe(kNight, kPlain).Armored().Knockback(0.9f), kBeetle, {.rarity = 2}},
        {NPCID::SnowFlinx, {28, 28}, Foe(kCaves, kPlain).Knockback(1.1f), kBeast, {.traits = Cold}},
        {NPCID::Crawdad, {30, 22}, Foe(kCaves, kPlain).Fierce().Knockback(0.8f), kChitin},
        {NPCID::Crawdad2, {30, 22}, Foe(kCaves, kPlain).Fierce().Knockback(0.8f), kChitin},
        {NPCID::Salamander, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander2, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander3, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander4, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander5, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander6, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander7, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander8, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::Salamander9, {24, 44}, {18, 10, 65, 120, 0.45f}, kSalamander},
        {NPCID::LarvaeAntlion, {24, 16}, Foe(kNight, kLight), kChitin, {.slots = 0.4f}},
        {NPCID::WalkingAntlion, {36, 22}, Foe(kCaves, kPlain), kChitin, {.slots = 0.8f}},
        {NPCID::GiantWalkingAntlion, {50, 30}, Foe(kWilds, kHeavy), kChitin},
        {NPCID::AnomuraFungus, {42, 32}, Foe(kDungeon, kPlain), kChitin, {.slots = 0.3f}},
        {NPCID::MushiLadybug, {30, 28}, Foe(kDungeon, kHeavy), kChitin, {.slots = 0.3f}},
        {NPCID::Gnome, {14, 28}, Foe(kNight, kLight), kFairy, {.rarity = 1}},
    });

    // Spiders and scorpions, on the ground and on walls.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::WallCreeper, {48, 20}, Foe(kWilds, kPlain).Knockback(0.3f), kChitin, {.slots = 0.5f, .patience = 2}},
        {NPCID::BloodCrawler, {48, 20}, Foe(kWilds, kPlain).Fierce().Knockback(0.3f), kChitin, {.patience = 2}},
        {NPCID::BlackRecluse, {48, 20}, Foe(kDeeps, kPlain).Fierce().Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2}},
        {NPCID::JungleCreeper, {48, 20}, Foe(kDeeps, kPlain).Knockback(0.3f), kChitin, {.slots = 0.75f, .patience = 2}},
        {NPCID::DesertScorpionWalk, {48, 20}, Foe(kDeeps, kPlain).Tough().Knockback(0.3f), kChitin, {.patience = 2}},
    });
    catalogue.Add(Style::WallCrawler, Flies, {
        {NPCID::WallCreeperWall, {34, 34}, Foe(kWilds, kPlain).Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2}},
        {NPCID::BloodCrawlerWall, {34, 34}, Foe(kWilds, kPlain).Fierce().Knockback(0.3f), kChitin, {.patience = 2}},
        {NPCID::BlackRecluseWall, {34, 34}, Foe(kDeeps, kPlain).Fierce().Knockback(0.3f), kChitin,
         {.slots = 0.5f, .patience = 2}},
        {NPCID::JungleCreeperWall, {34, 34}, Foe(kDeeps, kPlain).Knockback(0.3f), kChitin,
         {.slots = 0.75f, .patience = 2}},
        {NPCID::DesertScorpionWall, {34, 34}, Foe(kDeeps, kPlain).Tough().Knockback(0.3f), kChitin, {.patience = 2}},
    });

    // Dwellers of the caverns and the wilds.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::FaceMonster, kPerson, {25, 10, 70, 200, 0.4f}, kFlesh},
        {NPCID::Nymph, kPerson, Foe(kWilds, kElite).Worth(15000), kFlesh, {.rarity = 2}},
        {NPCID::GraniteGolem, {28, 46}, Foe(kWilds, kHeavy), kStone},
        {NPCID::DemonTaxCollector, kPerson, Foe(kAwakened, kPlain).Worth(0), kDemon,
         {.traits = LavaImmune | NetAlways, .rarity = 2}},
        {NPCID::Werewolf, kPerson, Foe(kAwakened, kHeavy).Fierce(), kBeast},
        {NPCID::Clown, {32, 76}, Foe(kAwakened, kElite), kFlesh, {.rarity = 1}},
        {NPCID::ChaosElemental, kPerson, Foe(kAwakened, kHeavy).Knockback(0.4f), kSpirit},
        {NPCID::PossessedArmor, kPerson, Foe(kAwakened, kPlain).Armored(), kHaunted},
        {NPCID::IcyMerman, kPerson, Foe(kAwakened, kCaster).Tough(), kReptile, {.traits = Cold}},
        {NPCID::Medusa, {24, 44}, Foe(kAwakened, kHeavy).Worth(1800), kReptile, {.rarity = 1}},
        {NPCID::DesertLamiaLight, {24, 44}, Foe(kDeeps, kPlain), kReptile},
        {NPCID::DesertLamiaDark, {24, 44}, Foe(kDeeps, kPlain), kReptile},
        {NPCID::DesertBeast, {32, 32}, Foe(kDeeps, kHeavy), kReptile, {.slots = 0.75f}},
        {NPCID::RockGolem, {34, 46}, Foe(kDeeps, kElite), kStone, {.scale = 1.1f}},
        {NPCID::IceGolem, {32, 112}, Foe(kAwakened, kChampion), kIce, {.traits = Cold, .rarity = 2}},
        {NPCID::Lihzahrd, kPerson, Foe(kTemple, kPlain), kReptile},
        {NPCID::LihzahrdCrawler, {24, 20}, Foe(kTemple, kPlain).Fierce().Knockback(0), kReptile},
        {NPCID::CultistArcherBlue, kPerson, Foe(kTemple, kCaster), kFlesh,
         {.traits = LavaImmune | NetAlways | Unchaseable, .slots = 0}},
        {NPCID::CultistArcherWhite, kPerson, Foe(kTemple, kCaster), kFlesh,
         {.traits = LavaImmune | NetAlways | Unchaseable, .slots = 0}},
    });
    catalogue.Add(Style::LostGirl, NoTraits, {
        {NPCID::LostGirl, kPerson, Foe(kWilds, kElite).Worth(15000).Knockback(1), kFlesh, {.rarity = 2}},
    });

    // Casters.
    catalogue.Add(Style::Caster, NoTraits, {
        {NPCID::GoblinSorcerer, kPerson, Foe(kNight, kCaster), kFlesh},
        {NPCID::Tim, kPerson, Foe(kCaves, kElite).Knockback(0.6f), kBone, {.rarity = 4}},
        {NPCID::DarkCaster, kPerson, Foe(kDungeon, kCaster).Weak(), kBone, {.slots = 2}},
        {NPCID::FireImp, kPerson, Foe(kUnderworld, kCaster).Weak(), kDemon, {.traits = LavaImmune, .slots = 3}},
        {NPCID::RuneWizard, kPerson, Foe(kDeeps, kElite).Knockback(0.3f), kBone, {.rarity = 4}},
        {NPCID::DesertDjinn, {26, 54}, Foe(kDeeps, kCaster), kSpirit, {.slots = 2}},
        {NPCID::RaggedCaster, kPerson, Foe(kTemple, kCaster), kBone, {.slots = 2}},
        {NPCID::RaggedCasterOpenCoat, kPerson, Foe(kTemple, kCaster).Armored(), kBone, {.slots = 2}},
        {NPCID::Necromancer, kPerson, Foe(kTemple, kCaster).Hardy(), kBone, {.slots = 2}},
        {NPCID::NecromancerArmored, kPerson, Foe(kTemple, kCaster).Hardy().Armored(), kBone, {.slots = 2}},
        {NPCID::DiabolistRed, kPerson, Foe(kTemple, kCaster).Fierce(), kBone, {.slots = 2}},
        {NPCID::DiabolistWhite, kPerson, Foe(kTemple, kCaster).Tough(), kBone, {.slots = 2}},
    });

    // Chargers.
    catalogue.Add(Style::Charger, NoTraits, {
        {NPCID::Tumbleweed, {30, 30}, Foe(kCaves, kLight), kWood},
        {NPCID::Wolf, {44, 30}, Foe(kAwakened, kPlain).Tough().Knockback(0.3f), kBeast},
        {NPCID::Unicorn, {46, 42}, Foe(kAwakened, kHeavy), kBeast},
    });

    // Shelled rollers.
    catalogue.Add(Style::ShellRoller, NoTraits, {
        {NPCID::GiantShelly, {28, 22}, Foe(kCaves, kPlain).Armored().Knockback(0.75f), kChitin},
        {NPCID::GiantShelly2, {28, 22}, Foe(kCaves, kPlain).Armored().Knockback(0.75f), kChitin},
        {NPCID::IceTortoise, {46, 32}, Foe(kAwakened, kHeavy), kReptile, {.traits = Cold, .slots = 1.5f}},
        {NPCID::GiantTortoise, {46, 32}, Foe(kDeeps, kHeavy), kReptile, {.slots = 2}},
    });

    // Plants and other things that stay where they are.
    catalogue.Add(Style::Dandelion, NoTraits, {
        {NPCID::Dandelion, {22, 32}, Foe(kNight, kRooted).Weak(), kPlant},
    });
    catalogue.Add(Style::Antlion, BehindTiles, {
        {NPCID::Antlion, {24, 24}, Foe(kNight, kRooted).Weak(), kChitin},
    });
    catalogue.Add(Style::VinePlant, Drifts, {
        {NPCID::Snatcher, {30, 30}, Foe(kCaves, kRooted), kPlant},
        {NPCID::ManEater, {30, 30}, Foe(kWilds, kRooted), kPlant},
        {NPCID::FungiBulb, {22, 22}, Foe(kWilds, kRooted), kPlant, {.slots = 0.3f}},
        {NPCID::Clinger, {30, 30}, Foe(kAwakened, kRooted), kFlesh, {.traits = BehindTiles}},
        {NPCID::GiantFungiBulb, {36, 36}, Foe(kDeeps, kRooted).Weak(), kPlant, {.slots = 0.3f}},
        {NPCID::AngryTrapper, {36, 36}, Foe(kDeeps, kRooted), kPlant},
    });

    // Dungeon traps.
    catalogue.Add(Style::SpikeBall, Drifts | Invulnerable, {
        {NPCID::SpikeBall, {34, 34}, Foe(kDungeon, kRooted).Worth(0), kHaunted, {.scale = 1.5f, .slots = 0.3f}},
    });
    catalogue.Add(Style::BlazingWheel, Flies | BehindTiles | Invulnerable, {
        {NPCID::BlazingWheel, {34, 34}, Foe(kDungeon, kRooted).Vicious().Worth(0), kHaunted,
         {.scale = 1.2f, .slots = 0.3f, .alpha = 100}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
