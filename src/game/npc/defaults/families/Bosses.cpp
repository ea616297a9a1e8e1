// Bosses with their limbs and servants.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddBosses(Catalogue& catalogue) {
    // The eye and the slime king.
    catalogue.Add(Style::EyeBoss, Boss | Drifts, {
        {NPCID::VazarUdivora, {100, 110}, {15, 12, 2800, 30000, 0}, kFlesh, {.slots = 5, .patience = 30, .frames = 6}},
    });
    catalogue.Add(Style::FlyingEater, Drifts, {
        {NPCID::ServantofVivivur, {20, 20}, Foe(kNight, kSwarm).Worth(0), kFlesh, {.frames = 2}},
    });
    catalogue.Add(Style::KingSlime, Boss, {
        {NPCID::KingSlime, {98, 92}, {40, 10, 2000, 10000, 0}, kFlesh,
         {.scale = 1.25f, .slots = 5, .alpha = 30, .patience = 30, .frames = 6}},
    });

    // The bosses of the two evils. Each of the worm's segments has a life of its own.
    constexpr Stats kWormSegment = Foe(kWilds, kBurrower).Scaled(100, 250, 75).Worth(600);
    catalogue.Add(Style::Worm, Burrows, {
        {NPCID::EaterofWorldsHead, {38, 38}, kWormSegment, kFlesh, {.slots = 5, .alpha = 255, .overhang = 26}},
        {NPCID::EaterofWorldsBody, {38, 38}, kWormSegment.Body(), kFlesh,
         {.traits = Uncounted, .alpha = 255, .overhang = 26}},
        {NPCID::EaterofWorldsTail, {38, 38}, kWormSegment.Tail(), kFlesh,
         {.traits = Uncounted, .alpha = 255, .overhang = 26}},
    });
    catalogue.Add(Style::BrainBoss, Boss | Drifts | Invulnerable, {
        {NPCID::ZezavorEzavovi, {152, 108}, BossOf(kWilds, 72).Scaled(155, 100, 100).Knockback(0.15f), kFlesh,
         {.slots = 6, .patience = 30, .frames = 8}},
    });
    catalogue.Add(Style::Creeper, Drifts, {
        {NPCID::Creeper, {24, 24}, Foe(kWilds, kPlain).Scaled(155, 100, 100).Worth(0).Knockback(0.4f), kFlesh},
    });

    // The bee queen, the winter beast and the dungeon's keepers.
    catalogue.Add(Style::QueenBee, Boss | Drifts, {
        {NPCID::QueenBee, {68, 64}, BossOf(kDungeon, 46).Scaled(150, 100, 100), kFlesh,
         {.slots = 7, .patience = 30, .frames = 12}},
    });
    catalogue.Add(Style::Ruruzediv, Boss | Drifts | Cold, {
        {NPCID::Ruruzediv, {60, 150}, BossOf(kDungeon, 78).Weak().Worth(50000), kRuruzediv, {.slots = 10, .frames = 8}},
    });
    catalogue.Add(Style::SkullBossHead, Drifts, {
        {NPCID::SkeletronHead, {80, 100}, BossOf(kDungeon, 62).Scaled(175, 100, 100), kBone,
         {.traits = Boss, .slots = 6}},
        {NPCID::DungeonGuardian, {80, 100}, {950, 9000, 9000, 0, 0}, kBone},
    });
    catalogue.Add(Style::SkullBossHand, Drifts, {
        {NPCID::SkeletronHand, {52, 52}, Limb(kDungeon, 7).Scaled(155, 80, 85), kBone},
    });

    // The wall.
    catalogue.Add(Style::FleshWall, Boss | Drifts | BehindTiles, {
        {NPCID::WallofFlesh, {100, 100}, {50, 12, 8000, 80000, 0}, kWall, {.scale = 1.2f, .slots = 10, .frames = 2}},
    });
    catalogue.Add(Style::FleshWallEye, Drifts | BehindTiles, {
        {NPCID::WallofFleshEye, {100, 100}, {50, 2, 8000, 80000, 0}, kWall, {.scale = 1.2f, .frames = 2}},
    });
    catalogue.Add(Style::Hungry, Drifts | BehindTiles, {
        {NPCID::TheHungry, {30, 30}, Foe(kUnderworld, kHeavy).Weak().Worth(0).Knockback(1.1f), kFlesh, {.frames = 3}},
    });
    catalogue.Add(Style::FloatingEye, NoTraits, {
        {NPCID::TheHungryII, {30, 32}, Foe(kUnderworld, kLight).Worth(0), kFlesh, {.frames = 6}},
    });

    // The slime queen.
    catalogue.Add(Style::QueenSlime, Boss | LavaImmune, {
        {NPCID::QueenSlimeBoss, {112, 96}, BossOf(kAwakened, 150), kQueenSlime, {.slots = 5, .frames = 16}},
    });

    // The mechanical bosses.
    catalogue.Add(Style::LaserTwin, Boss | Drifts, {
        {NPCID::Zazirurad, {100, 110}, BossOf(kAwakened, 85).Scaled(80, 100, 100), kMachine,
         {.slots = 5, .patience = 30, .frames = 6, .overhang = 30}},
    });
    catalogue.Add(Style::FlameTwin, Boss | Drifts, {
        {NPCID::Doderevudi, {100, 110}, BossOf(kAwakened, 75).Scaled(90, 100, 100), kMachine,
         {.slots = 5, .patience = 30, .frames = 6, .overhang = 30}},
    });
    catalogue.Add(Style::MechSkullHead, Boss | Drifts, {
        {NPCID::ZirarozodUdore, {80, 100}, BossOf(kAwakened, 200).Vicious(), kMachine, {.slots = 6, .frames = 6}},
    });
    catalogue.Add(Style::MechSkullCannon, Drifts | NetAlways, {
        {NPCID::PrimeCannon, {52, 52}, Limb(kAwakened, 45).Weak(), kMachine},
    });
    catalogue.Add(Style::MechSkullSaw, Drifts | NetAlways, {
        {NPCID::PrimeSaw, {52, 52}, Limb(kAwakened, 55).Fierce(), kMachine, {.frames = 2}},
    });
    catalogue.Add(Style::MechSkullVice, Drifts | NetAlways, {
        {NPCID::PrimeVice, {52, 52}, Limb(kAwakened, 55).Tough(), kMachine, {.frames = 2}},
    });
    catalogue.Add(Style::MechSkullLaser, Drifts | NetAlways, {
        {NPCID::PrimeLaser, {52, 52}, Limb(kAwakened, 40).Weak(), kMachine},
    });
    catalogue.Add(Style::Destroyer, Burrows, {
        {NPCID::TheDestroyer, {38, 38}, BossOf(kAwakened, 310).Scaled(80, 100, 100), kMachine,
         {.traits = Boss, .scale = 1.25f, .slots = 5, .alpha = 255, .overhang = 30}},
        {NPCID::TheDestroyerBody, {38, 38}, BossOf(kAwakened, 310).Scaled(80, 100, 100).Body(), kMachine,
         {.traits = Uncounted, .scale = 1.25f, .slots = 5, .alpha = 255, .frames = 2, .overhang = 30}},
        {NPCID::TheDestroyerTail, {38, 38}, BossOf(kAwakened, 310).Scaled(80, 100, 100).Tail(), kMachine,
         {.traits = Uncounted, .scale = 1.25f, .slots = 5, .alpha = 255, .overhang = 30}},
    });
    catalogue.Add(Style::FlyingEater, Drifts, {
        {NPCID::Probe, {30, 30}, Foe(kAwakened, kPlain).Weak().Worth(0).Knockback(0.8f), kMachine},
    });

    // The jungle's plant and the temple's golem.
    catalogue.Add(Style::PlantBoss, Boss | Drifts, {
        {NPCID::Dezazudi, {88, 88}, BossOf(kDeeps, 200).Worth(150000), kPlant, {.slots = 16, .frames = 8}},
    });
    catalogue.Add(Style::PlantBossHook, Drifts | Invulnerable, {
        {NPCID::DezazudisHook, {40, 40}, Limb(kDeeps, 18), kPlant, {.frames = 4}},
    });
    catalogue.Add(Style::PlantBossTentacle, Drifts, {
        {NPCID::DezazudisTentacle, {24, 24}, Limb(kDeeps, 7).Scaled(195, 100, 100), kPlant, {.frames = 4}},
    });
    catalogue.Add(Style::Golem, Boss, {
        {NPCID::Golem, {136, 136}, BossOf(kTemple, 100).Scaled(115, 100, 100).Worth(150000), kStone,
         {.slots = 5, .alpha = 255, .frames = 7}},
    });
    catalogue.Add(Style::GolemHead, Flies, {
        {NPCID::GolemHead, {68, 68}, Limb(kTemple, 115).Weak(), kStone.DyingQuietly(), {.alpha = 255, .frames = 6}},
    });
    catalogue.Add(Style::GolemFist, Flies, {
        {NPCID::GolemFistLeft, {40, 40}, Limb(kTemple, 32), kStone, {.alpha = 255}},
        {NPCID::GolemFistRight, {40, 40}, Limb(kTemple, 32), kStone, {.alpha = 255}},
    });
    catalogue.Add(Style::GolemFreeHead, Flies | Invulnerable, {
        {NPCID::GolemHeadFree, {68, 68}, Limb(kTemple, 55), kStone, {.frames = 2}},
    });

    // The sea's duke and the empress.
    catalogue.Add(Style::DukeFishron, Boss | Drifts | NetAlways, {
        {NPCID::DukeFishron, {148, 100}, BossOf(kMoons, 145).Scaled(48, 100, 100), kFishron,
         {.slots = 10, .patience = 30, .frames = 8}},
    });
    catalogue.Add(Style::DetonatingBubble, Drifts, {
        {NPCID::DetonatingBubble, {36, 36}, Shot(kAwakened), kBubble, {.alpha = 255, .frames = 2}},
    });
    catalogue.Add(Style::Sharkron, Flies, {
        {NPCID::Sharkron, {112, 24}, Foe(kMoons, kSwarm).Worth(0).Knockback(0), kFlesh, {.alpha = 255, .frames = 4}},
        {NPCID::Sharkron2, {96, 24}, Foe(kMoons, kSwarm).Worth(0).Knockback(0), kFlesh, {.alpha = 255, .frames = 4}},
    });
    catalogue.Add(Style::HallowBoss, Boss | Drifts | Invulnerable, {
        {NPCID::HallowBoss, {96, 100}, BossOf(kMoons, 170).Scaled(60, 100, 100), kLadyOfLight,
         {.slots = 16, .alpha = 255, .frames = 2}},
    });

    // The cultist and what he calls up.
    catalogue.Add(Style::CultistRitual, NetAlways | Unchaseable, {
        {NPCID::CultistTablet, {22, 40}, {0, 0, 420, 0, 0}, kStone,
         {.traits = Drifts | Invulnerable, .slots = 0, .frames = 4}},
        {NPCID::CultistDevote, kPerson, {0, 0, 420, 0, 0}, kFlesh, {.traits = LavaImmune, .slots = 0, .frames = 4}},
    });
    catalogue.Add(Style::Cultist, Drifts | NetAlways, {
        {NPCID::CultistBoss, {24, 48}, BossOf(kMoons, 178).Scaled(140, 70, 100), kSpirit,
         {.traits = Boss, .slots = 10, .patience = 30, .frames = 16}},
        {NPCID::CultistBossClone, {24, 48}, {0, 32, 9500, 0, 0}, kSpirit,
         {.traits = Unchaseable, .slots = 0, .patience = 30, .frames = 16}},
    });
    catalogue.Add(Style::Apparition, NoTraits, {
        {NPCID::AncientCultistSquidhead, {56, 56}, Foe(kCelestial, kElite).Weak().Worth(0).Knockback(0.2f), kSpirit,
         {.frames = 4}},
    });
    catalogue.Add(Style::AncientLight, Drifts, {
        {NPCID::AncientLight, {26, 26}, Foe(kCelestial, kLight).Vicious().Vicious().Worth(0).Knockback(0), kSilent},
    });
    catalogue.Add(Style::AncientDoom, Drifts | Unchaseable | NoGhostHeal, {
        {NPCID::AncientDoom, {42, 42}, Foe(kMoons, kPlain).Vicious().Worth(0).Knockback(0), kSpirit,
         {.alpha = 255, .frames = 5}},
    });

    // The last boss.
    catalogue.Add(Style::MoonBossHead, Boss | Drifts | NetAlways | Hidden, {
        {NPCID::MoonLordHead, {40, 56}, {0, 50, 45000, 0, 0}, kMoonBoss, {.slots = 6}},
    });
    catalogue.Add(Style::MoonBossHand, Boss | Drifts | NetAlways | Hidden, {
        {NPCID::MoonLordHand, {46, 66}, {0, 40, 25000, 0, 0}, kMoonBoss, {.slots = 6, .frames = 4}},
    });
    catalogue.Add(Style::MoonBossCore, Boss | Burrows | Invulnerable | Hidden, {
        {NPCID::MoonLordCore, {46, 66}, {0, 70, 50000, 1000000, 0}, kMoonBoss.DyingQuietly(),
         {.slots = 6, .frames = 5}},
    });
    catalogue.Add(Style::MoonBossFreeEye, Drifts | NetAlways | Invulnerable, {
        {NPCID::MoonLordFreeEye, {60, 60}, {72, 0, 100, 0, 0}, kMoonBoss, {.slots = 0, .frames = 4}},
    });
    catalogue.Add(Style::MoonBossLeech, Drifts | Hidden, {
        {NPCID::MoonLordLeechBlob, {36, 36}, {0, 0, 420, 0, 0}, kFlesh, {.slots = 0}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
