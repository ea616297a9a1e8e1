// Burrowers, segment by segment. The head bites hardest and the tail is the best armoured.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddWorms(Catalogue& catalogue) {
    // Before hard mode.
    catalogue.Add(Style::Worm, Drifts | BehindTiles, {
        {NPCID::GiantWormHead, {14, 14}, Foe(kMeadow, kBurrower), kFlesh, {.traits = NetAlways, .overhang = 8}},
        {NPCID::GiantWormBody, {14, 14}, Foe(kMeadow, kBurrower).Body(), kFlesh,
         {.traits = NetAlways | Uncounted, .overhang = 8}},
        {NPCID::GiantWormTail, {14, 14}, Foe(kMeadow, kBurrower).Tail(), kFlesh,
         {.traits = NetAlways | Uncounted, .overhang = 8}},
        {NPCID::DevourerHead, {22, 22}, {31, 2, 100, 140, 0}, kFlesh,
         {.traits = NetAlways, .slots = 3.5f, .overhang = 13}},
        {NPCID::DevourerBody, {22, 22}, {16, 6, 100, 140, 0}, kFlesh,
         {.traits = NetAlways | Uncounted, .overhang = 13}},
        {NPCID::DevourerTail, {22, 22}, {13, 10, 100, 140, 0}, kFlesh,
         {.traits = NetAlways | Uncounted, .overhang = 13}},
        {NPCID::TombCrawlerHead, {22, 22}, Foe(kCaves, kBurrower), kChitin, {.slots = 4}},
        {NPCID::TombCrawlerBody, {22, 22}, Foe(kCaves, kBurrower).Body(), kChitin,
         {.traits = NetAlways | Uncounted, .slots = 0}},
        {NPCID::TombCrawlerTail, {22, 22}, Foe(kCaves, kBurrower).Body().Armored(), kChitin,
         {.traits = NetAlways | Uncounted, .slots = 0}},
        {NPCID::BoneSerpentHead, {22, 22}, Foe(kUnderworld, kBurrower).Hardy(), kBone,
         {.traits = NetAlways, .slots = 6, .overhang = 26}},
        {NPCID::BoneSerpentBody, {22, 22}, Foe(kUnderworld, kBurrower).Hardy().Body().Vicious(), kBone,
         {.traits = NetAlways | Uncounted, .overhang = 26}},
        {NPCID::BoneSerpentTail, {22, 22}, Foe(kUnderworld, kBurrower).Hardy().Body(), kBone,
         {.traits = NetAlways | Uncounted, .overhang = 26}},
        {NPCID::LeechHead, {14, 14}, {27, 2, 60, 0, 0}, kFlesh, {.traits = NetAlways}},
        {NPCID::LeechBody, {14, 14}, {22, 6, 60, 0, 0}, kFlesh, {.traits = NetAlways}},
        {NPCID::LeechTail, {14, 14}, {17, 9, 60, 0, 0}, kFlesh, {.traits = NetAlways}},
    });

    // Hard mode.
    catalogue.Add(Style::Worm, Drifts, {
        {NPCID::DiggerHead, {22, 22}, Foe(kAwakened, kBurrower).Weak(), kFlesh,
         {.traits = BehindTiles | NetAlways, .scale = 0.9f, .overhang = 13}},
        {NPCID::DiggerBody, {22, 22}, Foe(kAwakened, kBurrower).Weak().Body(), kFlesh,
         {.traits = BehindTiles | NetAlways | Uncounted, .scale = 0.9f, .overhang = 13}},
        {NPCID::DiggerTail, {22, 22}, Foe(kAwakened, kBurrower).Weak().Tail(), kFlesh,
         {.traits = BehindTiles | NetAlways | Uncounted, .scale = 0.9f, .overhang = 13}},
        {NPCID::SeekerHead, {22, 22}, Foe(kDeeps, kBurrower), kFlesh,
         {.traits = BehindTiles | NetAlways, .slots = 3.5f, .overhang = 13}},
        {NPCID::SeekerBody, {22, 22}, Foe(kDeeps, kBurrower).Body(), kFlesh,
         {.traits = BehindTiles | NetAlways | Uncounted, .overhang = 13}},
        {NPCID::SeekerTail, {22, 22}, Foe(kDeeps, kBurrower).Tail(), kFlesh,
         {.traits = BehindTiles | NetAlways | Uncounted, .overhang = 13}},
        {NPCID::DuneSplicerHead, {32, 32}, Foe(kDeeps, kBurrower).Hardy(), kChitin,
         {.traits = BehindTiles, .slots = 5}},
        {NPCID::DuneSplicerBody, {32, 32}, Foe(kDeeps, kBurrower).Hardy().Body(), kChitin,
         {.traits = BehindTiles | NetAlways | Uncounted, .slots = 0}},
        {NPCID::DuneSplicerTail, {32, 32}, Foe(kDeeps, kBurrower).Hardy().Tail(), kChitin,
         {.traits = BehindTiles | NetAlways | Uncounted, .slots = 0}},
        {NPCID::WyvernHead, {32, 32}, {76, 12, 4000, 10000, 0}, kWyvern,
         {.traits = NetAlways, .slots = 5, .overhang = 56}},
        {NPCID::WyvernLegs, {32, 32}, {40, 20, 4000, 10000, 0}, kWyvern,
         {.traits = NetAlways | Uncounted, .overhang = 56}},
        {NPCID::WyvernBody, {32, 32}, {40, 20, 4000, 10000, 0}, kWyvern,
         {.traits = NetAlways | Uncounted, .overhang = 56}},
        {NPCID::WyvernBody2, {32, 32}, {40, 20, 4000, 10000, 0}, kWyvern,
         {.traits = NetAlways | Uncounted, .overhang = 56}},
        {NPCID::WyvernBody3, {32, 32}, {40, 20, 4000, 10000, 0}, kWyvern,
         {.traits = NetAlways | Uncounted, .overhang = 56}},
        {NPCID::WyvernTail, {32, 32}, {40, 20, 4000, 10000, 0}, kWyvern,
         {.traits = NetAlways | Uncounted, .overhang = 56}},
        {NPCID::BloodEelHead, {28, 28}, Foe(kDeeps, kChampion).Hardy(), kFlesh,
         {.traits = BehindTiles, .slots = 5, .alpha = 255, .rarity = 1}},
        {NPCID::BloodEelBody, {28, 28}, Foe(kDeeps, kChampion).Hardy().Body(), kFlesh,
         {.traits = BehindTiles | NetAlways | Uncounted, .slots = 0, .alpha = 255}},
        {NPCID::BloodEelTail, {28, 28}, Foe(kDeeps, kChampion).Hardy().Tail(), kFlesh,
         {.traits = BehindTiles | NetAlways | Uncounted, .slots = 0, .alpha = 255}},
    });

    // The end of the game.
    catalogue.Add(Style::Worm, Drifts | NetAlways, {
        {NPCID::CultistDragonHead, {32, 32}, {96, 16, 10000, 0, 0}, kDragon, {.slots = 5, .alpha = 255, .frames = 3}},
        {NPCID::CultistDragonBody1, {32, 32}, {50, 30, 10000, 0, 0}, kDragon, {.traits = Uncounted, .alpha = 255}},
        {NPCID::CultistDragonBody2, {32, 32}, {50, 30, 10000, 0, 0}, kDragon, {.traits = Uncounted, .alpha = 255}},
        {NPCID::CultistDragonBody3, {32, 32}, {50, 30, 10000, 0, 0}, kDragon, {.traits = Uncounted, .alpha = 255}},
        {NPCID::CultistDragonBody4, {32, 32}, {50, 30, 10000, 0, 0}, kDragon, {.traits = Uncounted, .alpha = 255}},
        {NPCID::CultistDragonTail, {32, 32}, {50, 30, 10000, 0, 0}, kDragon, {.traits = Uncounted, .alpha = 255}},
        {NPCID::StardustWormHead, {32, 32}, Foe(kCelestial, kBurrower).Worth(0), kStardust},
        {NPCID::SolarCrawltipedeHead, {20, 20}, {130, 900, 9000, 0, 0}, kSolar,
         {.traits = Invulnerable, .slots = 2, .overhang = 18}},
        {NPCID::SolarCrawltipedeBody, {20, 20}, {96, 900, 9000, 0, 0}, kSolar,
         {.traits = Uncounted | Invulnerable, .slots = 0, .overhang = 18}},
        {NPCID::SolarCrawltipedeTail, {20, 20}, {48, 0, 9000, 0, 0}, kSolar,
         {.traits = Uncounted | WeakSpot, .slots = 0, .overhang = 18}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
