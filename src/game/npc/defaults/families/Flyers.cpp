// Enemies that fly, float or swim.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddFlyers(Catalogue& catalogue) {
    // Floating eyes.
    catalogue.Add(Style::FloatingEye, NoTraits, {
        {NPCID::DemonEye, {30, 32}, kEyeStats, kFlesh},
        {NPCID::DemonEyeOwl, {30, 32}, kEyeStats, kFlesh},
        {NPCID::DemonEyeSpaceship, {30, 32}, kEyeStats, kFlesh},
        {NPCID::CataractEye, {30, 32}, kEyeStats.Tough(), kFlesh},
        {NPCID::SleepyEye, {30, 32}, kEyeStats.Weak().Hardy(), kFlesh},
        {NPCID::DialatedEye, {30, 32}, kEyeStats.Weak(), kFlesh},
        {NPCID::GreenEye, {30, 32}, kEyeStats.Fierce(), kFlesh},
        {NPCID::PurpleEye, {30, 32}, kEyeStats.Armored(), kFlesh},
        {NPCID::WanderingEye, {30, 32}, Foe(kAwakened, kPlain).Weak().Knockback(0.8f), kFlesh},
        {NPCID::PigronCorruption, {44, 36}, {70, 16, 210, 2000, 0.5f}, kPigron},
        {NPCID::PigronHallow, {44, 36}, {70, 16, 210, 2000, 0.5f}, kPigron},
        {NPCID::PigronCrimson, {44, 36}, {70, 16, 210, 2000, 0.5f}, kPigron},
    });

    // Eaters and stinging insects.
    catalogue.Add(Style::FlyingEater, Flies, {
        {NPCID::EaterofSouls, {30, 30}, Foe(kWilds, kLight).Knockback(0.5f), kFlesh},
        {NPCID::Crimera, {30, 30}, Foe(kWilds, kLight).Tough().Knockback(0.5f), kFlesh},
        {NPCID::MeteorHead, {22, 22}, Foe(kDungeon, kSwarm).Vicious().Armored().Knockback(0.4f), kStone,
         {.traits = PassesTiles}},
        {NPCID::Bee, {12, 12}, Foe(kWilds, kSwarm).Worth(0), kFlesh},
        {NPCID::BeeSmall, {8, 8}, Foe(kWilds, kSwarm).Weak().Worth(0), kFlesh},
        {NPCID::Hornet, {32, 32}, Foe(kWilds, kLight).Armored(), kFlesh},
        {NPCID::HornetFatty, {32, 32}, Foe(kWilds, kLight).Armored().Hardy(), kFlesh},
        {NPCID::HornetHoney, {32, 32}, Foe(kWilds, kLight).Tough(), kFlesh},
        {NPCID::HornetStingy, {32, 32}, Foe(kWilds, kLight).Fierce(), kFlesh},
        {NPCID::HornetLeafy, {32, 32}, Foe(kWilds, kLight).Armored().Weak(), kFlesh},
        {NPCID::HornetSpikey, {32, 32}, Foe(kWilds, kLight).Armored().Vicious(), kFlesh},
        {NPCID::Corruptor, {44, 44}, Foe(kAwakened, kPlain).Tough(), kFlesh},
        {NPCID::MossHornet, {34, 34}, Foe(kDeeps, kPlain).Weak(), kFlesh, {.slots = 1.5f}},
        {NPCID::Moth, {40, 40}, Foe(kDeeps, kElite), kChitin, {.rarity = 2}},
        {NPCID::BloodSquid, {42, 42}, Foe(kDeeps, kHeavy), kJelly, {.alpha = 255}},
    });

    // Bats.
    catalogue.Add(Style::Bat, NoTraits, {
        {NPCID::CaveBat, {22, 18}, Foe(kNight, kLight).Weak(), kBat, {.slots = 0.5f}},
        {NPCID::SporeBat, {22, 18}, Foe(kCaves, kLight).Weak(), kBat, {.slots = 0.5f}},
        {NPCID::JungleBat, {22, 18}, Foe(kCaves, kLight), kBat, {.slots = 0.5f}},
        {NPCID::IceBat, {22, 18}, Foe(kCaves, kLight).Tough(), kBat, {.traits = Cold, .slots = 0.5f}},
        {NPCID::Hellbat, {22, 18}, Foe(kUnderworld, kLight).Weak(), kBat,
         {.traits = LavaImmune, .scale = 1.1f, .slots = 0.5f}},
        {NPCID::GiantBat, {26, 20}, Foe(kAwakened, kLight), kBat, {.slots = 0.5f}},
        {NPCID::IlluminantBat, {26, 20}, Foe(kAwakened, kLight).Fierce(), kBat},
        {NPCID::Lavabat, {22, 20}, Foe(kDeeps, kLight), kBat, {.traits = LavaImmune, .scale = 1.15f, .slots = 0.5f}},
        {NPCID::GiantFlyingFox, {36, 32}, Foe(kDeeps, kPlain).Weak().Knockback(0.7f), kBat, {.slots = 0.5f}},
        {NPCID::VampireBat, {22, 22}, Foe(kTemple, kHeavy).Knockback(0.7f), kBat, {.slots = 2}},
    });

    // Winged fiends.
    catalogue.Add(Style::Bat, NoTraits, {
        {NPCID::Harpy, {24, 34}, Foe(kWilds, kPlain).Tough().Knockback(0.6f), kBird},
        {NPCID::Demon, {28, 46}, Foe(kUnderworld, kPlain).Knockback(0.8f), kDemon, {.traits = LavaImmune, .slots = 2}},
        {NPCID::VoodooDemon, {28, 46}, Foe(kUnderworld, kPlain).Tough().Knockback(0.8f), kDemon,
         {.traits = LavaImmune, .slots = 2, .rarity = 1}},
        {NPCID::RedDevil, {28, 46}, Foe(kDeeps, kHeavy).Knockback(0.5f), kDemon, {.traits = LavaImmune, .slots = 2}},
        {NPCID::Slimer, {40, 30}, Foe(kAwakened, kLight).Weak(), kFlesh.DyingQuietly(), {.scale = 1.1f, .alpha = 55}},
        {NPCID::QueenSlimeMinionPurple, {24, 20}, Foe(kAwakened, kLight).Worth(0), kFlesh},
        {NPCID::FlyingSnake, {34, 48}, Foe(kTemple, kPlain).Weak().Knockback(0.65f), kReptile, {.slots = 0.5f}},
    });

    // Birds of prey and flying vermin.
    catalogue.Add(Style::Vulture, NoTraits, {
        {NPCID::Vulture, {34, 34}, Foe(kNight, kPlain).Knockback(0.8f), kBird},
        {NPCID::Raven, {32, 26}, Foe(kNight, kLight), kBird},
    });
    catalogue.Add(Style::FlyingFish, NoTraits, {
        {NPCID::FlyingFish, {32, 22}, Foe(kMeadow, kPlain).Knockback(0.8f), kFlesh},
        {NPCID::EyeballFlyingFish, {32, 22}, Foe(kWilds, kElite).Knockback(0.6f), kFlesh, {.alpha = 255, .rarity = 1}},
        {NPCID::FlyingAntlion, {34, 22}, Foe(kCaves, kPlain).Weak().Knockback(0.6f), kChitin, {.slots = 0.8f}},
        {NPCID::GiantFlyingAntlion, {48, 30}, Foe(kWilds, kPlain).Tough(), kChitin},
    });

    // Spirits and other hoverers.
    catalogue.Add(Style::Hoverer, Flies, {
        {NPCID::Ghost, {24, 44}, Foe(kNight, kPlain), kSpirit, {.traits = PassesTiles, .alpha = 100}},
        {NPCID::Drippler, {28, 30}, Foe(kCaves, kPlain).Weak().Knockback(0.6f), kFlesh},
        {NPCID::Pixie, {20, 20}, Foe(kAwakened, kLight).Armored(), kFairy},
        {NPCID::Wraith, {24, 44}, Foe(kAwakened, kPlain).Fierce().Knockback(0.7f), kSpirit,
         {.traits = PassesTiles, .alpha = 100}},
        {NPCID::Gastropod, {20, 20}, Foe(kAwakened, kCaster).Tough(), kFlesh},
        {NPCID::IceElemental, {24, 32}, Foe(kAwakened, kCaster), kIce, {.traits = Cold}},
        {NPCID::FloatyGross, {24, 44}, Foe(kDeeps, kPlain).Knockback(0.7f), kSpirit,
         {.traits = PassesTiles, .alpha = 100}},
        {NPCID::IchorSticker, {28, 52}, Foe(kDeeps, kCaster).Tough(), kFlesh},
        {NPCID::Reaper, {24, 44}, Foe(kTemple, kPlain).Tough(), kSpirit, {.traits = PassesTiles, .alpha = 100}},
    });
    catalogue.Add(Style::CursedSkull, Drifts, {
        {NPCID::CursedSkull, {26, 28}, Foe(kDungeon, kLight).Knockback(0.2f), kBone, {.slots = 0.75f}},
        {NPCID::GiantCursedSkull, {44, 44}, Foe(kTemple, kPlain).Knockback(0.2f), kBone, {.slots = 0.75f}},
    });
    catalogue.Add(Style::DungeonSpirit, Drifts, {
        {NPCID::DungeonSpirit, {20, 20}, Foe(kTemple, kLight).Knockback(0.2f), kSpirit},
    });
    catalogue.Add(Style::RainCloud, NoTraits, {
        {NPCID::AngryNimbus, {48, 28}, Foe(kAwakened, kPlain).Tough().Knockback(0.3f), kSpirit},
    });
    catalogue.Add(Style::GraniteFlyer, NoTraits, {
        {NPCID::GraniteFlyer, {20, 30}, Foe(kWilds, kLight).Armored().Knockback(0.4f), kStone, {.slots = 0.5f}},
    });
    catalogue.Add(Style::SandElemental, NoTraits, {
        {NPCID::SandElemental, {30, 76}, Foe(kDeeps, kChampion), kSpirit, {.rarity = 2}},
    });
    catalogue.Add(Style::FloatingCell, Flies, {
        {NPCID::DeadlySphere, {32, 32}, Foe(kTemple, kPlain).Armored().Knockback(0.3f), kMachine},
    });
    catalogue.Add(Style::FlyingWeapon, NoTraits, {
        {NPCID::CursedHammer, {40, 40}, {80, 18, 200, 1000, 0.4f}, kHaunted},
        {NPCID::EnchantedSword, {40, 40}, {80, 18, 200, 1000, 0.4f}, kHaunted},
        {NPCID::CrimsonAxe, {40, 40}, {80, 18, 200, 1000, 0.4f}, kHaunted},
    });

    // The great moth and her brood.
    catalogue.Add(Style::Vuvazaz, Flies | NetAlways, {
        {NPCID::Vuvazaz, {80, 50}, Foe(kTemple, kChampion).Knockback(0.2f), kChitin, {.rarity = 1}},
    });
    catalogue.Add(Style::VuvazazEgg, NoTraits, {
        {NPCID::VuvazazEgg, {34, 34}, {0, 28, 220, 0, 0.7f}, kChitin, {.slots = 0}},
    });
    catalogue.Add(Style::VuvazazSpawn, NoTraits, {
        {NPCID::VuvazazSpawn, {44, 30}, Foe(kTemple, kPlain).Worth(0), kChitin, {.slots = 0.1f}},
    });

    // Fish.
    catalogue.Add(Style::Fish, Flies, {
        {NPCID::CorruptGoldfish, {18, 20}, Foe(kWilds, kPlain).Knockback(0.9f).Worth(400), kFlesh},
        {NPCID::CrimsonGoldfish, {18, 20}, Foe(kWilds, kPlain).Knockback(0.9f).Worth(400), kFlesh},
        {NPCID::Piranha, {18, 20}, Foe(kWilds, kLight).Weak(), kFlesh, {.slots = 0.5f}},
        {NPCID::Shark, {96, 24}, Foe(kDungeon, kHeavy).Hardy().Knockback(0.7f), kFlesh},
        {NPCID::AnglerFish, {20, 20}, Foe(kAwakened, kLight).Vicious(), kFlesh, {.slots = 0.5f}},
        {NPCID::BloodFeeder, {20, 20}, Foe(kAwakened, kLight).Tough(), kFlesh, {.slots = 0.5f}},
        {NPCID::Arapaima, {72, 20}, Foe(kDeeps, kPlain).Knockback(0.9f), kFlesh, {.slots = 0.5f}},
    });
    catalogue.Add(Style::SandShark, Flies | BehindTiles, {
        {NPCID::SandShark, {100, 24}, Foe(kAwakened, kHeavy).Knockback(0.8f), kFlesh},
        {NPCID::SandsharkCorrupt, {100, 24}, Foe(kDeeps, kPlain).Tough().Knockback(0.8f), kFlesh},
        {NPCID::SandsharkCrimson, {100, 24}, Foe(kDeeps, kPlain).Fierce().Knockback(0.8f), kFlesh},
        {NPCID::SandsharkHallow, {100, 24}, Foe(kDeeps, kPlain).Hardy().Knockback(0.8f), kFlesh},
    });

    // Jellyfish.
    catalogue.Add(Style::Jellyfish, Flies, {
        {NPCID::BlueJellyfish, {26, 26}, Foe(kWilds, kLight).Knockback(1), kJelly, {.alpha = 20}},
        {NPCID::PinkJellyfish, {26, 26}, Foe(kWilds, kLight).Tough().Vicious().Knockback(1), kJelly, {.alpha = 20}},
        {NPCID::Squid, {26, 26}, Foe(kCaves, kLight).Knockback(1), kFlesh, {.alpha = 20, .rarity = 1}},
        {NPCID::GreenJellyfish, {26, 26}, Foe(kAwakened, kLight).Vicious().Knockback(1), kJelly, {.alpha = 20}},
        {NPCID::BloodJelly, {26, 26}, Foe(kAwakened, kLight).Tough().Knockback(1), kJelly, {.alpha = 20}},
        {NPCID::FungoFish, {26, 26}, Foe(kDeeps, kLight).Tough().Knockback(1), kJelly, {.slots = 0.3f, .alpha = 20}},
    });
    catalogue.Add(Style::BloodNautilus, Drifts, {
        {NPCID::BloodNautilus, {88, 88}, Foe(kDeeps, kChampion).Hardy(), kJelly, {.rarity = 1}},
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
