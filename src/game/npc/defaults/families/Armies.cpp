// The troops of invasions, moon events, the siege and the celestial towers.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddArmies(Catalogue& catalogue) {
    // Goblins.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::GoblinPeon, kPerson, Foe(kNight, kPlain).Knockback(0.8f), kFlesh, {.scale = 0.9f, .frames = 16}},
        {NPCID::GoblinThief, kPerson, Foe(kCaves, kPlain).Knockback(0.7f), kFlesh, {.scale = 0.95f, .frames = 16}},
        {NPCID::GoblinArcher, kPerson, Foe(kCaves, kPlain).Knockback(0.7f), kFlesh, {.scale = 0.95f, .frames = 21}},
        {NPCID::GoblinWarrior, kPerson, Foe(kCaves, kHeavy).Knockback(0.5f), kFlesh, {.scale = 1.1f, .frames = 16}},
        {NPCID::GoblinSummoner, kPerson, Foe(kDeeps, kElite).Hardy(), kFlesh, {.rarity = 1, .frames = 20}},
    });
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::GoblinScout, kPerson, Foe(kCaves, kPlain).Knockback(0.7f), kFlesh,
         {.scale = 0.95f, .rarity = 1, .frames = 16}},
    });
    catalogue.Add(Style::Apparition, NoTraits, {
        {NPCID::ShadowFlameApparition, {40, 24}, Foe(kAwakened, kLight).Worth(0).Knockback(0), kSpirit,
         {.slots = 0.1f, .frames = 6}},
    });

    // Pirates.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::PirateDeckhand, kPerson, Foe(kAwakened, kPlain).Weak(), kFlesh, {.frames = 16}},
        {NPCID::PirateCorsair, kPerson, Foe(kAwakened, kHeavy), kFlesh, {.frames = 16}},
        {NPCID::PirateDeadeye, kPerson, Foe(kAwakened, kPlain).Weak().Knockback(0.3f), kBeast, {.frames = 20}},
        {NPCID::PirateCrossbower, kPerson, Foe(kAwakened, kCaster).Tough(), kFlesh, {.frames = 20}},
        {NPCID::PirateCaptain, kPerson, Foe(kDeeps, kElite).Hardy().Worth(30000), kFlesh, {.rarity = 1, .frames = 20}},
    });
    catalogue.Add(Style::FlyingEater, Flies, {
        {NPCID::Parrot, {32, 32}, Foe(kAwakened, kLight).Worth(0), kFlesh, {.slots = 0.5f, .frames = 5}},
    });
    catalogue.Add(Style::PirateGhost, Drifts | LavaImmune | TrapImmune, {
        {NPCID::PirateGhost, kPerson, Foe(kDeeps, kHeavy).Worth(0), kSpirit, {.frames = 4}},
    });
    catalogue.Add(Style::PirateShip, Flies | NetAlways | Invulnerable, {
        {NPCID::PirateShip, {350, 120}, {0, 90, 60, 0, 0}, kWood},
    });
    catalogue.Add(Style::Rider, Drifts | NetAlways | Hidden, {
        {NPCID::PirateShipCannon, {30, 30}, {0, 20, 1800, 0, 0}, kMachine, {.frames = 9}},
    });

    // The pumpkin moon.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Splinterling, {26, 44}, Foe(kMoons, kPlain).Tough().Worth(900), kWood, {.frames = 14}},
    });
    catalogue.Add(Style::Charger, NoTraits, {
        {NPCID::Hellhound, {46, 30}, Foe(kMoons, kHeavy).Worth(1400), kBeast, {.frames = 10}},
        {NPCID::HeadlessHorseman, {60, 72}, Foe(kMoons, kChampion).Weak().Worth(9000), kBeast, {.frames = 11}},
    });
    catalogue.Add(Style::Hoverer, Drifts, {
        {NPCID::Poltergeist, {24, 44}, Foe(kMoons, kHeavy).Knockback(0.4f), kSpirit, {.alpha = 100, .frames = 8}},
    });
    catalogue.Add(Style::TreeBoss, NoTraits, {
        {NPCID::MourningWood, {120, 150}, Foe(kMoons, kChampion).Hardy().Hardy().Worth(10000), kWood,
         {.slots = 3, .frames = 10}},
    });
    catalogue.Add(Style::PumpkinKing, Drifts, {
        {NPCID::Durezozu, {100, 100}, BossOf(kMoons, 65).Worth(45000), kWood, {.slots = 5, .frames = 12}},
    });
    catalogue.Add(Style::PumpkinKingBlade, Drifts | Uncounted | Invulnerable, {
        {NPCID::DurezozuBlade, {76, 76}, Limb(kMoons, 15), kWood, {.slots = 0}},
    });

    // The frost moon.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::GingerbreadMan, kPerson, Foe(kMoons, kPlain).Weak().Worth(700), kWood, {.frames = 3}},
        {NPCID::Yeti, {36, 76}, Foe(kMoons, kElite).Worth(3000), kGiant, {.traits = Cold, .slots = 2, .frames = 10}},
        {NPCID::Nutcracker, {18, 88}, Foe(kMoons, kHeavy).Hardy(), kWood, {.slots = 1.5f, .frames = 9}},
        {NPCID::NutcrackerSpinning, {18, 88}, Foe(kMoons, kHeavy).Hardy(), kWood, {.slots = 1.5f, .frames = 8}},
        {NPCID::ElfArcher, kPerson, Foe(kMoons, kCaster).Worth(900), kFlesh, {.frames = 20}},
        {NPCID::Krampus, {26, 84}, Foe(kMoons, kElite).Weak().Worth(2600), kDemon, {.slots = 1.75f, .frames = 10}},
    });
    catalogue.Add(Style::ElfCopter, Drifts, {
        {NPCID::ElfCopter, {48, 48}, Foe(kMoons, kHeavy).Knockback(0.4f), kMachine, {.slots = 1.5f, .frames = 8}},
    });
    catalogue.Add(Style::Flocko, Drifts | Cold, {
        {NPCID::Flocko, {48, 48}, Foe(kMoons, kLight).Knockback(0.4f).Worth(0), kIce, {.slots = 2, .frames = 6}},
    });
    catalogue.Add(Style::TreeBoss, NoTraits, {
        {NPCID::Everscream, {160, 130}, Foe(kMoons, kChampion).Hardy().Hardy().Worth(10000), kWood,
         {.slots = 3, .frames = 10}},
    });
    catalogue.Add(Style::SantaTank, NoTraits, {
        {NPCID::SantaNK1, {112, 136}, BossOf(kMoons, 50).Armored().Worth(20000), kMachine, {.slots = 4, .frames = 9}},
    });
    catalogue.Add(Style::IceQueen, Drifts | Cold, {
        {NPCID::IceQueen, {124, 136}, BossOf(kMoons, 85).Worth(45000), kIce, {.slots = 5, .frames = 6}},
    });

    // Martians.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::BrainScrambler, kPerson, Foe(kTemple, kCaster), kAlien, {.frames = 9}},
        {NPCID::RayGunner, kPerson, Foe(kTemple, kCaster), kAlien, {.frames = 9}},
        {NPCID::MartianOfficer, kPerson, Foe(kTemple, kPlain).Armored(), kAlien, {.frames = 9}},
        {NPCID::GrayGrunt, kPerson, Foe(kTemple, kHeavy).Knockback(0.4f), kAlien, {.slots = 0.75f, .frames = 9}},
        {NPCID::MartianEngineer, kPerson, Foe(kTemple, kPlain).Weak(), kAlien, {.frames = 11}},
        {NPCID::GigaZapper, kPerson, Foe(kTemple, kPlain).Tough(), kAlien, {.slots = 0.5f, .frames = 9}},
        {NPCID::Zorirar, {60, 36}, Foe(kTemple, kHeavy).Tough(), kAlien, {.slots = 0.5f, .frames = 6}},
        {NPCID::MartianWalker, {22, 96}, Foe(kTemple, kElite).Worth(1500), kMachine, {.frames = 8, .overhang = 2}},
    });
    catalogue.Add(Style::Rider, NoTraits, {
        {NPCID::ZorirarRider, kPerson, Foe(kTemple, kCaster).Weak(), kAlien, {.slots = 0.5f, .frames = 5}},
        {NPCID::MartianSaucer, {150, 50}, {0, 90, 100, 0, 0}, kMachine,
         {.traits = Drifts | NetAlways | Invulnerable, .slots = 0, .frames = 4}},
        {NPCID::MartianSaucerTurret, {40, 18}, Limb(kTemple, 16), kMachine,
         {.traits = Drifts | NetAlways, .frames = 18}},
        {NPCID::MartianSaucerCannon, {46, 36}, Limb(kTemple, 12), kMachine,
         {.traits = Drifts | NetAlways, .frames = 8}},
    });
    catalogue.Add(Style::ForceBubble, PassesTiles | NoGhostHeal, {
        {NPCID::ForceBubble, {40, 40}, {kUnchanged, 20, 120, 0, 0}, kBubble, {.slots = 0}},
    });
    catalogue.Add(Style::MartianTurret, NoGhostHeal, {
        {NPCID::MartianTurret, {18, 48}, Foe(kTemple, kRooted).Weak().Weak().Worth(0), kMachine, {.frames = 2}},
    });
    catalogue.Add(Style::Drone, Drifts | NoGhostHeal, {
        {NPCID::MartianDrone, {40, 26}, Foe(kTemple, kLight).Worth(0), kMachine, {.slots = 1.5f, .frames = 2}},
    });
    catalogue.Add(Style::MartianProbe, Flies | NetAlways | Unchaseable, {
        {NPCID::MartianProbe, {40, 26}, {0, 6, 500, 0, 0}, kMachine,
         {.slots = 0, .rarity = 1, .patience = 30, .frames = 8}},
    });
    catalogue.Add(Style::SaucerCore, Boss | Drifts | NetAlways | Invulnerable, {
        {NPCID::MartianSaucerCore, {46, 36}, {80, 28, 10000, 40000, 0}, kMachine, {.slots = 6, .frames = 11}},
    });

    // The siege: its crystal and its gates.
    catalogue.Add(Style::SiegeAttackerTest, Drifts, {
        {NPCID::SiegeAttackerTest, kPerson, {kUnchanged, 14, 30, 0, 0.2f}, kFlesh},
    });
    catalogue.Add(Style::SiegeCrystal, Friendly | Besieger | Hidden, {
        {NPCID::SiegeDerudadCrystal, {40, 40}, {kUnchanged, 14, 1000, 0, 0}, kCrystal, {.slots = 0}},
    });
    catalogue.Add(Style::SiegePortal, Burrows | LavaImmune | Invulnerable | Unslowed, {
        {NPCID::SiegeLanePortal, {78, 130}, {0, 20, 5, 0, 0}, kFlesh, {.slots = 0, .frames = 8}},
    });

    // The siege's troops, in up to three strengths.
    catalogue.Add(Style::ImprovedWalker, Besieger, {
        {NPCID::SiegeGoblinT1, kPerson, {18, 14, 30, 0, 0.2f}, kSiegeGoblin, {.slots = 0, .frames = 14}},
        {NPCID::SiegeGoblinT2, kPerson, Foe(kDeeps, kPlain).Scaled(80, 80, 70).Worth(0).Knockback(0.2f), kSiegeGoblin,
         {.slots = 0, .frames = 14}},
        {NPCID::SiegeGoblinT3, kPerson, Foe(kMoons, kPlain).Worth(0).Knockback(0.15f), kSiegeGoblin,
         {.slots = 0, .frames = 14}},
        {NPCID::SiegeGoblinBomberT1, kPerson, Foe(kCaves, kPlain).Worth(0).Knockback(0.2f), kSiegeBomber,
         {.slots = 0, .frames = 17}},
        {NPCID::SiegeGoblinBomberT2, kPerson, Foe(kDeeps, kPlain).Weak().Worth(0).Knockback(0.2f), kSiegeBomber,
         {.slots = 0, .frames = 17}},
        {NPCID::SiegeGoblinBomberT3, kPerson, Foe(kMoons, kPlain).Fierce().Worth(0).Knockback(0.15f), kSiegeBomber,
         {.slots = 0, .frames = 17}},
        {NPCID::SiegeJavelinstT1, kPerson, Foe(kWilds, kPlain).Worth(0).Knockback(0.2f), kSiegeJavelinist,
         {.slots = 0, .frames = 14}},
        {NPCID::SiegeJavelinstT2, kPerson, Foe(kDeeps, kPlain).Worth(0).Knockback(0.2f), kSiegeJavelinist,
         {.slots = 0, .frames = 14}},
        {NPCID::SiegeJavelinstT3, kPerson, Foe(kMoons, kPlain).Tough().Worth(0).Knockback(0.15f), kSiegeJavelinist,
         {.slots = 0, .frames = 14}},
        {NPCID::SiegeSkeletonT1, kPerson, Foe(kNight, kLight).Worth(0).Knockback(0.3f), kSiegeSkeleton,
         {.slots = 0, .frames = 9}},
        {NPCID::SiegeSkeletonT3, kPerson, Foe(kMoons, kLight).Worth(0).Knockback(0.3f), kSiegeSkeleton,
         {.slots = 0, .frames = 9}},
        {NPCID::SiegeWitherBeastT2, {24, 40}, Foe(kDeeps, kHeavy).Worth(0), kSiegeWitherBeast,
         {.slots = 0, .frames = 17}},
        {NPCID::SiegeWitherBeastT3, {24, 40}, Foe(kMoons, kHeavy).Worth(0), kSiegeWitherBeast,
         {.slots = 0, .frames = 17}},
        {NPCID::SiegeDrakinT2, {44, 44}, Foe(kDeeps, kElite).Weak().Worth(0), kSiegeDrakin, {.slots = 0, .frames = 16}},
        {NPCID::SiegeDrakinT3, {44, 44}, Foe(kMoons, kElite).Worth(0), kSiegeDrakin, {.slots = 0, .frames = 16}},
        {NPCID::SiegeKoboldWalkerT2, kPerson, Foe(kDeeps, kPlain).Fierce().Worth(0).Knockback(0.2f), kSiegeKobold,
         {.slots = 0, .frames = 18}},
        {NPCID::SiegeKoboldWalkerT3, kPerson, Foe(kMoons, kPlain).Fierce().Worth(0).Knockback(0.15f), kSiegeKobold,
         {.slots = 0, .frames = 18}},
        {NPCID::SiegeOgreT2, {96, 124}, Foe(kDeeps, kChampion).Hardy().Worth(0), kSiegeOgre,
         {.slots = 0, .frames = 10}},
        {NPCID::SiegeOgreT3, {96, 124}, Foe(kMoons, kChampion).Hardy().Worth(0), kSiegeOgre,
         {.slots = 0, .frames = 10}},
    });
    catalogue.Add(Style::DivingFlyer, Drifts | Besieger, {
        {NPCID::SiegeWyvernT1, {38, 38}, Foe(kWilds, kLight).Worth(0).Knockback(0.4f), kSiegeWyvern,
         {.slots = 0, .frames = 5}},
        {NPCID::SiegeWyvernT2, {38, 38}, Foe(kDeeps, kLight).Worth(0).Knockback(0.4f), kSiegeWyvern,
         {.slots = 0, .frames = 5}},
        {NPCID::SiegeWyvernT3, {38, 38}, Foe(kMoons, kPlain).Weak().Worth(0).Knockback(0.2f), kSiegeWyvern,
         {.slots = 0, .frames = 5}},
        {NPCID::SiegeKoboldFlyerT2, {34, 34}, Foe(kDeeps, kLight).Vicious().Worth(0).Knockback(0.4f), kSiegeKoboldFlyer,
         {.slots = 0, .frames = 10}},
        {NPCID::SiegeKoboldFlyerT3, {34, 34}, Foe(kMoons, kLight).Vicious().Worth(0).Knockback(0.3f), kSiegeKoboldFlyer,
         {.slots = 0, .frames = 10}},
    });
    catalogue.Add(Style::SiegeLightningBug, Drifts | Besieger, {
        {NPCID::SiegeLightningBugT3, {36, 36}, Foe(kMoons, kCaster).Worth(0).Knockback(0.4f), kSiegeLightningBug,
         {.slots = 0, .frames = 4}},
    });
    catalogue.Add(Style::DarkMage, Flies | Besieger, {
        {NPCID::SiegeDarkMageT1, {34, 62}, Foe(kWilds, kChampion).Worth(0), kSiegeDarkMage, {.slots = 0, .frames = 9}},
        {NPCID::SiegeDarkMageT3, {34, 62}, Foe(kTemple, kChampion).Worth(0), kSiegeDarkMage, {.slots = 0, .frames = 9}},
    });
    catalogue.Add(Style::Zedid, Drifts | Besieger, {
        {NPCID::SiegeZedid, {184, 88}, BossOf(kMoons, 140).Worth(0), kSiegeZedid, {.slots = 0, .frames = 11}},
    });

    // The blood moon's catch.
    catalogue.Add(Style::ImprovedWalker, Besieger, {
        {NPCID::GoblinShark, {38, 96}, Foe(kDeeps, kChampion), kFlesh,
         {.slots = 0, .alpha = 255, .rarity = 1, .frames = 21}},
    });

    // The celestial towers.
    catalogue.Add(Style::CelestialTower, Drifts, {
        {NPCID::LunarTowerVortex, {130, 270}, {0, 20, 20000, 0, 0}, kFlesh, {.slots = 0}},
        {NPCID::LunarTowerStardust, {130, 270}, {0, 20, 20000, 0, 0}, kFlesh, {.slots = 0}},
        {NPCID::LunarTowerNebula, {130, 270}, {0, 20, 20000, 0, 0}, kFlesh, {.slots = 0}},
        {NPCID::LunarTowerSolar, {130, 270}, {0, 20, 20000, 0, 0}, kFlesh, {.slots = 0}},
    });

    // Stardust.
    catalogue.Add(Style::FloatingCell, Flies, {
        {NPCID::StardustCellBig, {44, 44}, Foe(kCelestial, kLight).Worth(0).Knockback(0.3f), kStardust,
         {.slots = 2, .frames = 4}},
    });
    catalogue.Add(Style::SmallStardustCell, Flies, {
        {NPCID::StardustCellSmall, {22, 22}, Foe(kCelestial, kSwarm).Hardy().Worth(0).Knockback(0.5f), kStardust,
         {.frames = 2}},
    });
    catalogue.Add(Style::StardustJellyfish, Flies, {
        {NPCID::StardustJellyfishBig, {58, 58}, Foe(kCelestial, kHeavy).Worth(0), kStardust, {.slots = 3, .frames = 5}},
    });
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::StardustSpiderBig, {54, 38}, Foe(kCelestial, kPlain).Worth(0), kStardust, {.slots = 3, .frames = 11}},
        {NPCID::StardustSoldier, kPerson, Foe(kCelestial, kCaster).Worth(0), kStardust,
         {.traits = ShunsDay, .frames = 11}},
    });
    catalogue.Add(Style::Charger, NoTraits, {
        {NPCID::StardustSpiderSmall, {22, 22}, Foe(kCelestial, kSwarm).Worth(0).Knockback(0.4f), kStardust,
         {.slots = 0.5f, .frames = 5}},
    });

    // Solar.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::SolarDrakomire, {60, 36}, Foe(kCelestial, kPlain).Tough().Worth(0).Knockback(0.2f), kSolar,
         {.frames = 10}},
        {NPCID::SolarSolenian, {22, 44}, Foe(kCelestial, kPlain).Fierce().Worth(0).Knockback(0.4f), kSolar,
         {.frames = 17}},
        {NPCID::SolarSpearman, {22, 44}, Foe(kCelestial, kPlain).Tough().Worth(0).Knockback(0.4f), kSolar,
         {.traits = ShunsDay, .frames = 10}},
    });
    catalogue.Add(Style::Rider, NoTraits, {
        {NPCID::SolarDrakomireRider, kPerson, Foe(kCelestial, kPlain).Worth(0), kSolar, {.frames = 10}},
    });
    catalogue.Add(Style::ShellRoller, NoTraits, {
        {NPCID::SolarSroller, {40, 52}, Foe(kCelestial, kPlain).Armored().Worth(0).Knockback(0.6f), kSolar,
         {.slots = 2, .frames = 15}},
    });
    catalogue.Add(Style::Drone, Drifts, {
        {NPCID::SolarCorite, {34, 34}, Foe(kCelestial, kLight).Vicious().Worth(0).Knockback(0.2f), kSolar,
         {.frames = 8}},
    });
    catalogue.Add(Style::SpellSphere, Flies, {
        {NPCID::SolarFlare, {26, 26}, Shot(kCelestial).Vicious(), kSilent, {.frames = 4}},
    });
    catalogue.Add(Style::SolarGoop, Flies, {
        {NPCID::SolarGoop, {26, 26}, Shot(kCelestial), kSilent},
    });

    // Nebula.
    catalogue.Add(Style::NebulaBrain, Drifts, {
        {NPCID::NebulaBrain, {48, 48}, Foe(kCelestial, kHeavy).Worth(0), kCosmic, {.slots = 3, .frames = 6}},
    });
    catalogue.Add(Style::FloatingCell, Flies, {
        {NPCID::NebulaHeadcrab, {32, 32}, Foe(kCelestial, kLight).Weak().Worth(0).Knockback(1), kCosmic, {.frames = 6}},
    });
    catalogue.Add(Style::Charger, NoTraits, {
        {NPCID::NebulaBeast, {48, 34}, Foe(kCelestial, kPlain).Tough().Worth(0), kCosmic, {.frames = 12}},
    });
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::NebulaSoldier, {22, 52}, Foe(kCelestial, kPlain).Worth(0).Knockback(0.6f), kCosmic,
         {.slots = 2, .frames = 12}},
    });

    // Vortex.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::VortexRifleman, {28, 54}, Foe(kCelestial, kCaster).Tough().Worth(0), kCosmic, {.frames = 13}},
        {NPCID::VortexHornetQueen, {40, 48}, Foe(kCelestial, kPlain).Tough().Worth(0).Knockback(0.3f), kCosmic,
         {.traits = ShunsDay, .frames = 15}},
        {NPCID::VortexHornet, {28, 30}, Foe(kCelestial, kLight).Worth(0).Knockback(0.6f), kCosmic,
         {.slots = 0.5f, .frames = 9}},
        {NPCID::VortexLarva, {22, 20}, Foe(kCelestial, kSwarm).Worth(0), kCosmic, {.frames = 5}},
        {NPCID::VortexSoldier, {22, 52}, Foe(kCelestial, kPlain).Vicious().Armored().Worth(0).Knockback(0.6f), kCosmic,
         {.slots = 2, .frames = 10}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
