// Slimes, and the other things that get about by hopping.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddSlimes(Catalogue& catalogue) {
    // Slimes of the open air.
    catalogue.Add(Style::Slime, NoTraits, {
        {NPCID::BlueSlime, {24, 18}, kSlimeStats, kFlesh, {.alpha = 175, .color = {0, 80, 255, 100}, .frames = 2}},
        {NPCID::SlimeMasked, {24, 18}, kSlimeStats.Tough(), kFlesh, {.frames = 2}},
        {NPCID::SlimeRibbonWhite, {24, 18}, kSlimeStats.Tough(), kFlesh, {.frames = 2}},
        {NPCID::SlimeRibbonYellow, {24, 18}, kSlimeStats.Tough(), kFlesh, {.scale = 0.9f, .frames = 2}},
        {NPCID::SlimeRibbonGreen, {24, 18}, kSlimeStats.Tough(), kFlesh, {.scale = 1.05f, .frames = 2}},
        {NPCID::SlimeRibbonRed, {24, 18}, kSlimeStats.Tough(), kFlesh, {.scale = 0.85f, .frames = 2}},
        {NPCID::IceSlime, {24, 18}, Foe(kMeadow, kPlain).Tough().Knockback(1), kFlesh,
         {.traits = Cold, .alpha = 50, .frames = 2}},
        {NPCID::UmbrellaSlime, {26, 22}, Foe(kNight, kLight), kFlesh, {.frames = 2}},
        {NPCID::SlimeSpiked, {24, 18}, Foe(kNight, kPlain).Knockback(0.9f).Worth(0), kFlesh,
         {.scale = 1.1f, .frames = 2}},
        {NPCID::SandSlime, {30, 22}, Foe(kCaves, kPlain).Knockback(0.7f), kFlesh,
         {.slots = 2, .alpha = 50, .color = {51, 50, 0, 0}, .frames = 3}},
        {NPCID::GoldenSlime, {24, 18}, Foe(kMeadow, kElite).Worth(120000).Knockback(0.9f), kFlesh,
         {.rarity = 2, .frames = 2}},
        {NPCID::ShimmerSlime, {24, 18}, Foe(kCaves, kPlain).Knockback(0.8f), kFlesh, {.frames = 2}},
    });

    // Slimes of the depths.
    catalogue.Add(Style::Slime, NoTraits, {
        {NPCID::MotherSlime, {36, 24}, {20, 7, 90, 75, 0.6f}, kFlesh,
         {.scale = 1.25f, .slots = 2, .alpha = 120, .color = {0, 0, 0, 50}, .frames = 2}},
        {NPCID::SpikedIceSlime, {24, 18}, Foe(kCaves, kPlain).Knockback(0.9f), kFlesh,
         {.traits = Cold, .scale = 1.1f, .alpha = 50, .frames = 2}},
        {NPCID::SpikedJungleSlime, {24, 18}, Foe(kWilds, kPlain).Knockback(0.9f), kFlesh,
         {.scale = 1.15f, .alpha = 50, .frames = 2}},
        {NPCID::LavaSlime, {24, 18}, {15, 10, 50, 120, 1}, kFlesh,
         {.traits = LavaImmune, .scale = 1.1f, .alpha = 50, .frames = 2}},
        {NPCID::DungeonSlime, {36, 24}, Foe(kDungeon, kHeavy).Knockback(0.6f), kFlesh,
         {.scale = 1.25f, .slots = 2, .alpha = 60, .rarity = 1, .frames = 2}},
    });

    // Slimes of hard mode.
    catalogue.Add(Style::Slime, NoTraits, {
        {NPCID::CorruptSlime, {38, 28}, Foe(kAwakened, kPlain).Knockback(0.9f), kFlesh,
         {.scale = 1.1f, .alpha = 55, .frames = 2}},
        {NPCID::Crimslime, {38, 28}, Foe(kAwakened, kPlain).Tough().Knockback(0.9f), kFlesh,
         {.scale = 1.1f, .alpha = 55, .frames = 2}},
        {NPCID::IlluminantSlime, {24, 18}, Foe(kAwakened, kPlain).Fierce().Knockback(0.85f), kFlesh,
         {.scale = 1.05f, .alpha = 100, .frames = 2}},
        {NPCID::ToxicSludge, {34, 26}, Foe(kAwakened, kPlain).Weak().Knockback(0.8f), kFlesh,
         {.scale = 1.1f, .alpha = 55, .frames = 3}},
        {NPCID::RainbowSlime, {56, 40}, Foe(kAwakened, kElite).Knockback(0.3f), kFlesh,
         {.alpha = 175, .rarity = 1, .frames = 4}},
        {NPCID::HoppinJack, {36, 30}, Foe(kAwakened, kPlain).Fierce(), kWood,
         {.scale = 1.1f, .slots = 0.3f, .frames = 2}},
        {NPCID::QueenSlimeMinionBlue, {24, 18}, Foe(kAwakened, kLight).Worth(0), kFlesh, {.frames = 2}},
        {NPCID::QueenSlimeMinionPink, {24, 18}, Foe(kAwakened, kLight).Worth(0), kFlesh, {.frames = 2}},
    });

    // Hoppers.
    catalogue.Add(Style::Hopper, NoTraits, {
        {NPCID::Herpling, {50, 34}, Foe(kAwakened, kHeavy).Knockback(0.5f), kChitin, {.frames = 5, .overhang = 6}},
        {NPCID::Derpling, {54, 42}, Foe(kDeeps, kPlain).Fierce(), kChitin, {.frames = 3}},
        {NPCID::ChatteringTeethBomb, {16, 18}, Foe(kAwakened, kPlain).Vicious().Worth(0).Knockback(0.8f), kMachine,
         {.frames = 4}},
    });
    catalogue.Add(Style::Snowman, Cold, {
        {NPCID::SnowmanGangsta, {26, 40}, Foe(kAwakened, kPlain), kSnow, {.frames = 4}},
        {NPCID::MisterStabby, {26, 40}, Foe(kAwakened, kPlain).Fierce(), kSnow, {.frames = 5}},
        {NPCID::SnowBalla, {26, 40}, Foe(kAwakened, kPlain).Tough(), kSnow, {.frames = 7}},
    });

    // Mimics.
    catalogue.Add(Style::Mimic, NoTraits, {
        {NPCID::Mimic, {24, 24}, {80, 30, 500, 100000, 0.3f}, kHaunted, {.rarity = 4, .frames = 18}},
        {NPCID::IceMimic, {24, 24}, {80, 30, 500, 100000, 0.3f}, kHaunted, {.traits = Cold, .rarity = 4, .frames = 6}},
        {NPCID::PresentMimic, {24, 24}, Foe(kMoons, kHeavy).Worth(9000), kHaunted, {.frames = 6}},
    });
    catalogue.Add(Style::BigMimic, NoTraits, {
        {NPCID::BigMimicCorruption, {28, 44}, {90, 34, 3500, 30000, 0.1f}, kHaunted, {.rarity = 5, .frames = 14}},
        {NPCID::BigMimicCrimson, {28, 44}, {90, 34, 3500, 30000, 0.1f}, kHaunted, {.rarity = 5, .frames = 14}},
        {NPCID::BigMimicHallow, {28, 44}, {90, 34, 3500, 30000, 0.1f}, kHaunted, {.rarity = 5, .frames = 14}},
        {NPCID::BigMimicJungle, {28, 44}, {90, 34, 3500, 30000, 0.1f}, kHaunted, {.rarity = 5, .frames = 14}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
