// Enemies that fly, float or swim.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddFlyers(Catalogue& catalogue) {
    // Floating eyes.
    catalogue.Add(Style::FloatingEye, NoTraits, {
        {NPCID::DemonEye, {30, 32}, kEyeStats, kFlesh, {.frames = 2}},
        {NPCID::DemonEyeOwl, {30, 32}, kEyeStats, kFlesh, {.frames = 2}},
        {NPCID::DemonEyeSpaceship, {30, 32}, kEyeStats, kFlesh, {.frames = 2}},
        {NPCID::CataractEye, {30, 32}, kEyeStats.Tough(), kFlesh, {.frames = 2}},
        {NPCID::SleepyEye, {30, 32}, kEyeStats.Weak().Hardy(), kFlesh, {.frames = 2}},
        {NPCID::DialatedEye, {30, 32}, kEyeStats.Weak(), kFlesh, {.frames = 2}},
        {NPCID::GreenEye, {30, 32}, kEyeStats.Fierce(), kFlesh, {.frames = 2}},
        {NPCID::PurpleEye, {30, 32}, kEyeStats.Armored(), kFlesh, {.frames = 2}},
        {NPCID::WanderingEye, {30, 32}, Foe(kAwakened, kPlain).Weak().Knockback(0.8f), kFlesh, {.frames = 4}},
        {NPCID::PigronCorruption, {44, 36}, {70, 16, 210, 2000, 0.5f}, kPigron, {.frames = 14}},
        {NPCID::PigronHallow, {44, 36}, {70, 16, 210, 2000, 0.5f}, kPigron, {.frames = 14}},
        {NPCID::PigronCrimson, {44, 36}, {70, 16, 210, 2000, 0.5f}, kPigron, {.frames = 14}},
    });

    // Eaters and stinging insects.
    catalogue.Add(Style::FlyingEater, Flies, {
        {NPCID::EaterofSouls, {30, 30}, Foe(kWilds, kLight).Knockback(0.5f), kFlesh, {.frames = 2, .overhang = 26}},
        {NPCID::Crimera, {30, 30}, Foe(kWilds, kLight).Tough().Knockback(0.5f), kFlesh, {.frames = 2, .overhang = 26}},
        {NPCID::MeteorHead, {22, 22}, Foe(kDungeon, kSwarm).Vicious().Armored().Knockback(0.4f), kStone,
         {.traits = PassesTiles, .frames = 2}},
        {NPCID::Bee, {12, 12}, Foe(kWilds, kSwarm).Worth(0), kFlesh, {.frames = 4}},
        {NPCID::BeeSmall, {8, 8}, Foe(kWilds, kSwarm).Weak().Worth(0), kFlesh, {.frames = 4}},
        {NPCID::Hornet, {32, 32}, Foe(kWilds, kLight).Armored(), kFlesh, {.frames = 3}},
        {NPCID::HornetFatty, {32, 32}, Foe(kWilds, kLight).Armored().Hardy(), kFlesh, {.frames = 3}},
        {NPCID::HornetHoney, {32, 32}, Foe(kWilds, kLight).Tough(), kFlesh, {.frames = 3}},
        {NPCID::HornetStingy, {32, 32}, Foe(kWilds, kLight).Fierce(), kFlesh, {.frames = 3}},
        {NPCID::HornetLeafy, {32, 32}, Foe(kWilds, kLight).Armored().Weak(), kFlesh, {.frames = 3}},
        {NPCID::HornetSpikey, {32, 32}, Foe(kWilds, kLight).Armored().Vicious(), kFlesh, {.frames = 3}},
        {NPCID::Corruptor, {44, 44}, Foe(kAwakened, kPlain).Tough(), kFlesh, {.frames = 3, .overhang = 14}},
        {NPCID::MossHornet, {34, 34}, Foe(kDeeps, kPlain).Weak(), kFlesh, {.slots = 1.5f, .frames = 2}},
        {NPCID::Moth, {40, 40}, Foe(kDeeps, kElite), kChitin, {.rarity = 2, .frames = 3, .overhang = 8}},
        {NPCID::BloodSquid, {42, 42}, Foe(kDeeps, kHeavy), kJelly, {.alpha = 255, .frames = 6}},
    });

    // Bats.
    catalogue.Add(Style::Bat, NoTraits, {
        {NPCID::CaveBat, {22, 18}, Foe(kNight, kLight).Weak(), kBat, {.slots = 0.5f, .frames = 5, .overhang = 4}},
        {NPCID::SporeBat, {22, 18}, Foe(kCaves, kLight).Weak(), kBat, {.slots = 0.5f, .frames = 5}},
        {NPCID::JungleBat, {22, 18}, Foe(kCaves, kLight), kBat, {.slots = 0.5f, .frames = 5, .overhang = 4}},
        {NPCID::IceBat, {22, 18}, Foe(kCaves, kLight).Tough(), kBat,
         {.traits = Cold, .slots = 0.5f, .frames = 4, .overhang = 10}},
        {NPCID::Hellbat, {22, 18}, Foe(kUnderworld, kLight).Weak(), kBat,
         {.traits = LavaImmune, .scale = 1.1f, .slots = 0.5f, .frames = 5, .overhang = 10}},
        {NPCID::GiantBat, {26, 20}, Foe(kAwakened, kLight), kBat, {.slots = 0.5f, .frames = 4}},
        {NPCID::IlluminantBat, {26, 20}, Foe(kAwakened, kLight).Fierce(), kBat, {.frames = 4}},
        {NPCID::Lavabat, {22, 20}, Foe(kDeeps, kLight), kBat,
         {.traits = LavaImmune, .scale = 1.15f, .slots = 0.5f, .frames = 4, .overhang = 10}},
        {NPCID::GiantFlyingFox, {36, 32}, Foe(kDeeps, kPlain).Weak().Knockback(0.7f), kBat,
         {.slots = 0.5f, .frames = 4, .overhang = 6}},
        {NPCID::VampireBat, {22, 22}, Foe(kTemple, kHeavy).Knockback(0.7f), kBat,
         {.slots = 2, .frames = 4, .overhang = 10}},
    });

    // Winged fiends.
    catalogue.Add(Style::Bat, NoTraits, {
        {NPCID::Harpy, {24, 34}, Foe(kWilds, kPlain).Tough().Knockback(0.6f), kFlesh, {.frames = 6, .overhang = 32}},
        {NPCID::Demon, {28, 46}, Foe(kUnderworld, kPlain).Knockback(0.8f), kDemon,
         {.traits = LavaImmune, .slots = 2, .frames = 5, .overhang = 14}},
        {NPCID::VoodooDemon, {28, 46}, Foe(kUnderworld, kPlain).Tough().Knockback(0.8f), kDemon,
         {.traits = LavaImmune, .slots = 2, .rarity = 1, .frames = 5, .overhang = 14}},
        {NPCID::RedDevil, {28, 46}, Foe(kDeeps, kHeavy).Knockback(0.5f), kDemon,
         {.traits = LavaImmune, .slots = 2, .frames = 5, .overhang = 14}},
        {NPCID::Slimer, {40, 30}, Foe(kAwakened, kLight).Weak(), kFlesh.DyingQuietly(),
         {.scale = 1.1f, .alpha = 55, .frames = 4}},
        {NPCID::QueenSlimeMinionPurple, {24, 20}, Foe(kAwakened, kLight).Worth(0), kFlesh, {.frames = 4}},
        {NPCID::FlyingSnake, {34, 48}, Foe(kTemple, kPlain).Weak().Knockback(0.65f), kReptile,
         {.slots = 0.5f, .frames = 4}},
    });

    // Birds of prey and flying vermin.
    catalogue.Add(Style::Vulture, NoTraits, {
        {NPCID::Vulture, {34, 34}, Foe(kNight, kPlain).Knockback(0.8f), kFlesh, {.frames = 6}},
        {NPCID::Raven, {32, 26}, Foe(kNight, kLight), kFlesh, {.frames = 5}},
    });
    catalogue.Add(Style::FlyingFish, NoTraits, {
        {NPCID::FlyingFish, {32, 22}, Foe(kMeadow, kPlain).Knockback(0.8f), kFlesh, {.frames = 4}},
        {NPCID::EyeballFlyingFish, {32, 22}, Foe(kWilds, kElite).Knockback(0.6f), kFlesh,
         {.alpha = 255, .rarity = 1, .frames = 4}},
        {NPCID::FlyingAntlion, {34, 22}, Foe(kCaves, kPlain).Weak().Knockback(0.6f), kChitin,
         {.slots = 0.8f, .frames = 9}},
        {NPCID::GiantFlyingAntlion, {48, 30}, Foe(kWilds, kPlain).Tough(), kChitin, {.frames = 9}},
    });

    // Spirits and other hoverers.
    catalogue.Add(Style::Hoverer, Flies, {
        {NPCID::Ghost, {24, 44}, Foe(kNight, kPlain), kSpirit, {.traits = PassesTiles, .alpha = 100, .frames = 4}},
        {NPCID::Drippler, {28, 30}, Foe(kCaves, kPlain).Weak().Knockback(0.6f), kFlesh, {.frames = 8}},
        {NPCID::Pixie, {20, 20}, Foe(kAwakened, kLight).Armored(), kFairy, {.frames = 4}},
        {NPCID::Wraith, {24, 44}, Foe(kAwakened, kPlain).Fierce().Knockback(0.7f), kSpirit,
         {.traits = PassesTiles, .alpha = 100, .frames = 4}},
        {NPCID::Gastropod, {20, 20}, Foe(kAwakened, kCaster).Tough(), kFlesh, {.frames = 11}},
        {NPCID::IceElemental, {24, 32}, Foe(kAwakened, kCaster), kIce, {.traits = Cold, .frames = 4, .overhang = 8}},
        {NPCID::FloatyGross, {24, 44}, Foe(kDeeps, kPlain).Knockback(0.7f), kSpirit,
         {.traits = PassesTiles, .alpha = 100, .frames = 5, .overhang = 24}},
        {NPCID::IchorSticker, {28, 52}, Foe(kDeeps, kCaster).Tough(), kFlesh, {.frames = 4}},
        {NPCID::Reaper, {24, 44}, Foe(kTemple, kPlain).Tough(), kSpirit,
         {.traits = PassesTiles, .alpha = 100, .frames = 3}},
    });
    catalogue.Add(Style::CursedSkull, Drifts, {
        {NPCID::CursedSkull, {26, 28}, Foe(kDungeon, kLight).Knockback(0.2f), kBone, {.slots = 0.75f, .frames = 3}},
        {NPCID::GiantCursedSkull, {44, 44}, Foe(kTemple, kPlain).Knockback(0.2f), kBone, {.slots = 0.75f, .frames = 6}},
    });
    catalogue.Add(Style::DungeonSpirit, Drifts, {
        {NPCID::DungeonSpirit, {20, 20}, Foe(kTemple, kLight).Knockback(0.2f), kSpirit, {.frames = 3}},
    });
    catalogue.Add(Style::RainCloud, NoTraits, {
        {NPCID::AngryNimbus, {48, 28}, Foe(kAwakened, kPlain).Tough().Knockback(0.3f), kSpirit, {.frames = 4}},
    });
    catalogue.Add(Style::GraniteFlyer, NoTraits, {
        {NPCID::GraniteFlyer, {20, 30}, Foe(kWilds, kLight).Armored().Knockback(0.4f), kStone,
         {.slots = 0.5f, .frames = 22}},
    });
    catalogue.Add(Style::SandElemental, NoTraits, {
        {NPCID::SandElemental, {30, 76}, Foe(kDeeps, kChampion), kSpirit, {.rarity = 2, .frames = 13}},
    });
    catalogue.Add(Style::FloatingCell, Flies, {
        {NPCID::DeadlySphere, {32, 32}, Foe(kTemple, kPlain).Armored().Knockback(0.3f), kMachine, {.frames = 13}},
    });
    catalogue.Add(Style::FlyingWeapon, NoTraits, {
        {NPCID::CursedHammer, {40, 40}, {80, 18, 200, 1000, 0.4f}, kHaunted, {.frames = 6, .overhang = 20}},
        {NPCID::EnchantedSword, {40, 40}, {80, 18, 200, 1000, 0.4f}, kHaunted, {.frames = 6, .overhang = 20}},
        {NPCID::CrimsonAxe, {40, 40}, {80, 18, 200, 1000, 0.4f}, kHaunted, {.frames = 5}},
    });

    // The great moth and her brood.
    catalogue.Add(Style::Vuvazaz, Flies | NetAlways, {
        {NPCID::Vuvazaz, {80, 50}, Foe(kTemple, kChampion).Knockback(0.2f), kChitin, {.rarity = 1, .frames = 6}},
    });
    catalogue.Add(Style::VuvazazEgg, NoTraits, {
        {NPCID::VuvazazEgg, {34, 34}, {0, 28, 220, 0, 0.7f}, kChitin, {.slots = 0}},
    });
    catalogue.Add(Style::VuvazazSpawn, NoTraits, {
        {NPCID::VuvazazSpawn, {44, 30}, Foe(kTemple, kPlain).Worth(0), kChitin, {.slots = 0.1f, .frames = 3}},
    });

    // Fish.
    catalogue.Add(Style::Fish, Flies, {
        {NPCID::CorruptGoldfish, {18, 20}, Foe(kWilds, kPlain).Knockback(0.9f).Worth(400), kFlesh, {.frames = 6}},
        {NPCID::CrimsonGoldfish, {18, 20}, Foe(kWilds, kPlain).Knockback(0.9f).Worth(400), kFlesh, {.frames = 6}},
        {NPCID::Piranha, {18, 20}, Foe(kWilds, kLight).Weak(), kFlesh, {.slots = 0.5f, .frames = 6}},
        {NPCID::Shark, {96, 24}, Foe(kDungeon, kHeavy).Hardy().Knockback(0.7f), kFlesh, {.frames = 4, .overhang = 5}},
        {NPCID::AnglerFish, {20, 20}, Foe(kAwakened, kLight).Vicious(), kFlesh, {.slots = 0.5f, .frames = 6}},
        {NPCID::BloodFeeder, {20, 20}, Foe(kAwakened, kLight).Tough(), kFlesh, {.slots = 0.5f, .frames = 6}},
        {NPCID::Arapaima, {72, 20}, Foe(kDeeps, kPlain).Knockback(0.9f), kFlesh, {.slots = 0.5f, .frames = 6}},
    });
    catalogue.Add(Style::SandShark, Flies | BehindTiles, {
        {NPCID::SandShark, {100, 24}, Foe(kAwakened, kHeavy).Knockback(0.8f), kFlesh, {.frames = 4}},
        {NPCID::SandsharkCorrupt, {100, 24}, Foe(kDeeps, kPlain).Tough().Knockback(0.8f), kFlesh, {.frames = 4}},
        {NPCID::SandsharkCrimson, {100, 24}, Foe(kDeeps, kPlain).Fierce().Knockback(0.8f), kFlesh, {.frames = 4}},
        {NPCID::SandsharkHallow, {100, 24}, Foe(kDeeps, kPlain).Hardy().Knockback(0.8f), kFlesh, {.frames = 4}},
    });

    // Jellyfish.
    catalogue.Add(Style::Jellyfish, Flies, {
        {NPCID::BlueJellyfish, {26, 26}, Foe(kWilds, kLight).Knockback(1), kJelly,
         {.alpha = 20, .frames = 7, .overhang = 4}},
        {NPCID::PinkJellyfish, {26, 26}, Foe(kWilds, kLight).Tough().Vicious().Knockback(1), kJelly,
         {.alpha = 20, .frames = 7, .overhang = 4}},
        {NPCID::Squid, {26, 26}, Foe(kCaves, kLight).Knockback(1), kJelly, {.alpha = 20, .rarity = 1, .frames = 8}},
        {NPCID::GreenJellyfish, {26, 26}, Foe(kAwakened, kLight).Vicious().Knockback(1), kJelly,
         {.alpha = 20, .frames = 7, .overhang = 4}},
        {NPCID::BloodJelly, {26, 26}, Foe(kAwakened, kLight).Tough().Knockback(1), kJelly, {.alpha = 20, .frames = 7}},
        {NPCID::FungoFish, {26, 26}, Foe(kDeeps, kLight).Tough().Knockback(1), kJelly,
         {.slots = 0.3f, .alpha = 20, .frames = 4}},
    });
    catalogue.Add(Style::BloodNautilus, Drifts, {
        {NPCID::BloodNautilus, {88, 88}, Foe(kDeeps, kChampion).Hardy(), kJelly, {.rarity = 1, .frames = 4}},
    });

    // Spells and spores that can be swatted.
    catalogue.Add(Style::SpellSphere, Drifts, {
        {NPCID::BurningSphere, {16, 16}, Shot(kUnderworld), kSpell, {.alpha = 100}},
        {NPCID::ChaosBall, {16, 16}, Shot(kCaves), kSpell, {.alpha = 100}},
        {NPCID::ChaosBallTim, {16, 16}, Shot(kCaves), kSpell, {.alpha = 100}},
        {NPCID::WaterSphere, {16, 16}, Shot(kDungeon), kSpell, {.alpha = 255}},
        {NPCID::VileSpit, {16, 16}, {65, 0, 1, 0, 0}, kSpit, {.scale = 0.9f, .alpha = 80}},
        {NPCID::VileSpitEaterOfWorlds, {16, 16}, {65, 0, 1, 0, 0}, kSpit, {.scale = 0.9f, .alpha = 80}},
    });
    catalogue.Add(Style::Spore, Drifts, {
        {NPCID::FungiSpore, {16, 16}, Shot(kDeeps), kSpell, {.slots = 0}},
        {NPCID::Spore, {18, 18}, Shot(kTemple), kSpell, {.slots = 0}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
