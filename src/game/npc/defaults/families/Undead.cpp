// The walking dead.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddUndead(Catalogue& catalogue) {
    // Zombies.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Zombie, kPerson, kZombieStats, kZombie, {.frames = 3}},
        {NPCID::ArmedZombie, kPerson, kZombieStats, kZombie, {.frames = 7}},
        {NPCID::TorchZombie, kPerson, kZombieStats, kZombie, {.frames = 3}},
        {NPCID::ArmedTorchZombie, kPerson, kZombieStats, kZombie, {.frames = 7}},
        {NPCID::MaggotZombie, kPerson, kZombieStats, kZombie, {.frames = 16}},
        {NPCID::BaldZombie, kPerson, kZombieStats.Fierce(), kZombie, {.frames = 3}},
        {NPCID::ZombieDoctor, kPerson, kZombieStats.Fierce(), kZombie, {.scale = 0.9f, .frames = 3}},
        {NPCID::ZombieXmas, kPerson, kZombieStats.Fierce(), kZombie, {.frames = 3}},
        {NPCID::ZombieSweater, kPerson, kZombieStats.Fierce(), kZombie, {.frames = 3}},
        {NPCID::ZombieEskimo, kPerson, kZombieStats.Hardy(), kZombie, {.frames = 3}},
        {NPCID::ArmedZombieEskimo, kPerson, kZombieStats.Hardy(), kZombie, {.frames = 7}},
        {NPCID::SwampZombie, kPerson, kZombieStats.Vicious(), kZombie, {.frames = 3}},
        {NPCID::ArmedZombieSwamp, kPerson, kZombieStats.Vicious(), kZombie, {.frames = 7}},
        {NPCID::PincushionZombie, kPerson, kZombieStats.Tough(), kZombie, {.frames = 3}},
        {NPCID::ArmedZombiePincussion, kPerson, kZombieStats.Tough(), kZombie, {.frames = 7}},
        {NPCID::ZombieRaincoat, kPerson, kZombieStats.Tough(), kZombie, {.frames = 3}},
        {NPCID::ZombieSkyvaunt, kPerson, kZombieStats.Tough(), kZombie, {.scale = 1.05f, .frames = 3}},
        {NPCID::SlimedZombie, kPerson, kZombieStats.Weak(), kZombie, {.frames = 3}},
        {NPCID::ArmedZombieSlimed, kPerson, kZombieStats.Weak(), kZombie, {.frames = 7}},
        {NPCID::ZombiePixie, kPerson, kZombieStats.Weak(), kZombie, {.scale = 1.1f, .frames = 3}},
        {NPCID::TwiggyZombie, kPerson, kZombieStats.Fierce().Weak(), kZombie, {.frames = 3}},
        {NPCID::ArmedZombieTwiggy, kPerson, kZombieStats.Fierce().Weak(), kZombie, {.frames = 7}},
        {NPCID::FemaleZombie, kPerson, kZombieStats.Weak().Hardy(), kZombie, {.frames = 3}},
        {NPCID::ArmedZombiePellam, kPerson, kZombieStats.Weak().Hardy(), kZombie, {.frames = 7}},
        {NPCID::DoctorBones, kPerson, Foe(kCaves, kElite), kZombie, {.rarity = 2, .frames = 3}},
        {NPCID::TheGroom, kPerson, Foe(kCaves, kElite).Weak(), kZombie, {.rarity = 2, .frames = 3}},
        {NPCID::TheBride, kPerson, Foe(kCaves, kElite).Weak(), kZombie, {.rarity = 2, .frames = 3}},
        {NPCID::BloodZombie, kPerson, Foe(kCaves, kPlain), kZombie, {.frames = 9}},
        {NPCID::ZombieMerman, kPerson, Foe(kWilds, kElite), kZombie, {.alpha = 255, .rarity = 1, .frames = 14}},
        {NPCID::ZombieElf, kPerson, Foe(kMoons, kPlain).Worth(600), kZombie, {.slots = 0.5f, .frames = 15}},
        {NPCID::ZombieElfBeard, kPerson, Foe(kMoons, kPlain).Tough().Worth(600).Knockback(0.4f), kZombie,
         {.scale = 1.05f, .slots = 0.5f, .frames = 15}},
        {NPCID::ZombieElfGirl, kPerson, Foe(kMoons, kPlain).Fierce().Worth(600).Knockback(0.6f), kZombie,
         {.scale = 0.9f, .slots = 0.5f, .frames = 15}},
    });
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::ZombieMushroom, kPerson, Foe(kDungeon, kPlain), kZombie, {.frames = 3}},
        {NPCID::ZombieMushroomHat, kPerson, Foe(kDungeon, kPlain).Tough(), kZombie, {.frames = 3}},
    });

    // Skeletons of the caverns.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Skeleton, kPerson, Foe(kCaves, kPlain), kBone, {.frames = 15}},
        {NPCID::SkeletonTopHat, kPerson, Foe(kCaves, kPlain), kBone, {.frames = 16}},
        {NPCID::BoneThrowingSkeleton, kPerson, Foe(kCaves, kPlain), kBone, {.frames = 19}},
        {NPCID::HeadacheSkeleton, kPerson, Foe(kCaves, kPlain).Tough(), kBone, {.frames = 15}},
        {NPCID::SkeletonAstonaut, kPerson, Foe(kCaves, kPlain).Tough(), kBone, {.frames = 15}},
        {NPCID::BoneThrowingSkeleton2, kPerson, Foe(kCaves, kPlain).Tough(), kBone, {.frames = 19}},
        {NPCID::MisassembledSkeleton, kPerson, Foe(kCaves, kPlain).Fierce(), kBone, {.frames = 15}},
        {NPCID::SkeletonAlien, kPerson, Foe(kCaves, kPlain).Fierce(), kBone, {.scale = 1.05f, .frames = 16}},
        {NPCID::BoneThrowingSkeleton3, kPerson, Foe(kCaves, kPlain).Fierce(), kBone, {.frames = 19}},
        {NPCID::PantlessSkeleton, kPerson, Foe(kCaves, kPlain).Weak(), kBone, {.frames = 16}},
        {NPCID::BoneThrowingSkeleton4, kPerson, Foe(kCaves, kPlain).Weak(), kBone, {.frames = 20}},
        {NPCID::UndeadMiner, kPerson, Foe(kCaves, kPlain).Tough().Worth(260), kBone, {.rarity = 1, .frames = 15}},
        {NPCID::UndeadViking, kPerson, Foe(kWilds, kPlain), kBone, {.frames = 15}},
        {NPCID::GreekSkeleton, kPerson, Foe(kWilds, kPlain), kBone, {.frames = 19}},
        {NPCID::SporeSkeleton, kPerson, Foe(kWilds, kPlain), kBone, {.frames = 16}},
        {NPCID::ArmoredViking, kPerson, Foe(kAwakened, kPlain).Tough().Knockback(0.4f), kBone, {.frames = 15}},
    });
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::ArmoredSkeleton, kPerson, Foe(kAwakened, kPlain).Armored().Knockback(0.4f), kBone, {.frames = 15}},
        {NPCID::SkeletonArcher, kPerson, Foe(kAwakened, kCaster), kBone, {.frames = 20}},
    });

    // Skeletons of the dungeon.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::RustyArmoredBonesAxe, kPerson, Foe(kTemple, kPlain).Knockback(0.3f), kBone,
         {.frames = 15, .overhang = -2}},
        {NPCID::HellArmoredBonesSpikeShield, kPerson, Foe(kTemple, kPlain).Tough().Knockback(0.3f), kBone,
         {.frames = 15}},
        {NPCID::RustyArmoredBonesFlail, kPerson, Foe(kTemple, kPlain).Fierce(), kBone, {.frames = 15, .overhang = -2}},
        {NPCID::BlueArmoredBonesSword, kPerson, Foe(kTemple, kPlain).Tough(), kBone, {.frames = 15}},
        {NPCID::HellArmoredBonesMace, kPerson, Foe(kTemple, kPlain).Vicious(), kBone, {.frames = 15}},
        {NPCID::RustyArmoredBonesSword, kPerson, Foe(kTemple, kPlain).Armored(), kBone, {.frames = 15, .overhang = -2}},
        {NPCID::RustyArmoredBonesSwordNoArmor, kPerson, Foe(kTemple, kPlain).Fierce().Weak().Knockback(0.7f), kBone,
         {.frames = 15}},
        {NPCID::BlueArmoredBones, kPerson, Foe(kTemple, kHeavy), kBone, {.frames = 15}},
        {NPCID::BlueArmoredBonesNoPants, kPerson, Foe(kTemple, kHeavy).Hardy(), kBone, {.frames = 16}},
        {NPCID::BlueArmoredBonesMace, kPerson, Foe(kTemple, kPlain).Armored().Knockback(0.4f), kBone,
         {.frames = 15, .overhang = -2}},
        {NPCID::HellArmoredBones, kPerson, Foe(kTemple, kPlain).Hardy().Knockback(0.4f), kBone,
         {.frames = 15, .overhang = -2}},
        {NPCID::HellArmoredBonesSword, kPerson, Foe(kTemple, kPlain).Fierce().Knockback(0.4f), kBone, {.frames = 15}},
        {NPCID::BoneLee, kPerson, Foe(kTemple, kHeavy).Vicious(), kBone, {.rarity = 1, .frames = 16}},
        {NPCID::Paladin, {34, 62}, Foe(kTemple, kChampion).Worth(40000), kHaunted, {.rarity = 2, .frames = 12}},
    });
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::AngryBones, kPerson, Foe(kDungeon, kPlain).Weak().Knockback(0.7f), kBone, {.frames = 15}},
        {NPCID::AngryBonesBig, kPerson, Foe(kDungeon, kPlain), kBone, {.frames = 16}},
        {NPCID::AngryBonesBigMuscle, kPerson, Foe(kDungeon, kPlain).Fierce(), kBone, {.frames = 15}},
        {NPCID::AngryBonesBigHelmet, kPerson, Foe(kDungeon, kPlain).Tough(), kBone, {.frames = 15}},
        {NPCID::SkeletonSniper, kPerson, {60, 28, 400, 1000, 0.4f}, kBoneSoldier, {.rarity = 1, .frames = 21}},
        {NPCID::TacticalSkeleton, kPerson, {60, 28, 400, 1000, 0.4f}, kBoneSoldier, {.rarity = 1, .frames = 21}},
        {NPCID::SkeletonCommando, kPerson, {60, 28, 400, 1000, 0.4f}, kBoneSoldier, {.rarity = 1, .frames = 20}},
    });

    // Mummies and ghouls.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Mummy, kPerson, Foe(kAwakened, kPlain).Weak(), kCloth, {.frames = 16}},
        {NPCID::DarkMummy, kPerson, Foe(kAwakened, kPlain), kCloth, {.frames = 16}},
        {NPCID::BloodMummy, kPerson, Foe(kAwakened, kPlain), kCloth, {.frames = 16}},
        {NPCID::LightMummy, kPerson, Foe(kAwakened, kPlain).Fierce(), kCloth, {.frames = 16}},
        {NPCID::DesertGhoul, {22, 44}, Foe(kAwakened, kPlain), kZombie, {.slots = 0.5f, .frames = 8}},
        {NPCID::DesertGhoulCorruption, {22, 44}, Foe(kDeeps, kPlain), kZombie, {.slots = 0.5f, .frames = 8}},
        {NPCID::DesertGhoulCrimson, {22, 44}, Foe(kDeeps, kPlain).Fierce(), kZombie, {.slots = 0.5f, .frames = 8}},
        {NPCID::DesertGhoulHallow, {22, 44}, Foe(kDeeps, kPlain).Tough().Knockback(0.4f), kZombie,
         {.slots = 0.5f, .frames = 8}},
    });

    // The eclipse.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Vampire, kPerson, Foe(kTemple, kHeavy), kDemon, {.slots = 2, .frames = 15}},
        {NPCID::Frankenstein, kPerson, Foe(kDeeps, kHeavy), kZombie, {.frames = 15}},
        {NPCID::SwampThing, kPerson, Foe(kDeeps, kPlain).Tough(), kReptile, {.frames = 13}},
        {NPCID::Eyezor, kPerson, Foe(kDeeps, kElite), kZombie, {.rarity = 2, .frames = 3}},
        {NPCID::Butcher, kPerson, Foe(kTemple, kHeavy).Vicious(), kZombie, {.frames = 16}},
        {NPCID::CreatureFromTheDeep, kPerson, Foe(kDeeps, kPlain).Fierce(), kReptile, {.frames = 21}},
        {NPCID::Fritz, {18, 28}, Foe(kDeeps, kLight), kZombie, {.slots = 0.5f, .frames = 9}},
        {NPCID::Nailhead, kPerson, Foe(kTemple, kElite).Hardy(), kZombie, {.frames = 16}},
        {NPCID::Psycho, kPerson, Foe(kTemple, kPlain).Fierce(), kFlesh, {.frames = 18}},
        {NPCID::VaDuzAzi, kPerson, Foe(kTemple, kCaster), kFlesh, {.frames = 20}},
        {NPCID::ThePossessed, kPerson, Foe(kTemple, kPlain).Tough(), kDemon, {.frames = 12}},
    });

    // Scarecrows.
    catalogue.Add(Style::Fighter, ShunsDay, {
        {NPCID::Scarecrow1, kPerson, Foe(kTemple, kPlain).Worth(500), kWood, {.slots = 0.5f, .frames = 6}},
        {NPCID::Scarecrow6, kPerson, Foe(kTemple, kPlain).Worth(500), kWood, {.slots = 0.5f, .frames = 15}},
        {NPCID::Scarecrow2, kPerson, Foe(kTemple, kPlain).Tough().Worth(500).Knockback(0.4f), kWood,
         {.scale = 1.05f, .slots = 0.5f, .frames = 6}},
        {NPCID::Scarecrow7, kPerson, Foe(kTemple, kPlain).Tough().Worth(500).Knockback(0.4f), kWood,
         {.scale = 1.05f, .slots = 0.5f, .frames = 15}},
        {NPCID::Scarecrow3, kPerson, Foe(kTemple, kPlain).Fierce().Worth(500).Knockback(0.6f), kWood,
         {.scale = 0.9f, .slots = 0.5f, .frames = 6}},
        {NPCID::Scarecrow8, kPerson, Foe(kTemple, kPlain).Fierce().Worth(500).Knockback(0.6f), kWood,
         {.scale = 0.9f, .slots = 0.5f, .frames = 15}},
        {NPCID::Scarecrow4, kPerson, Foe(kTemple, kPlain).Weak().Worth(500).Knockback(0.55f), kWood,
         {.scale = 0.95f, .slots = 0.5f, .frames = 6}},
        {NPCID::Scarecrow9, kPerson, Foe(kTemple, kPlain).Weak().Worth(500).Knockback(0.55f), kWood,
         {.scale = 0.95f, .slots = 0.5f, .frames = 15}},
        {NPCID::Scarecrow5, kPerson, Foe(kTemple, kPlain).Hardy().Worth(500).Knockback(0.35f), kWood,
         {.scale = 1.1f, .slots = 0.5f, .frames = 6}},
        {NPCID::Scarecrow10, kPerson, Foe(kTemple, kPlain).Hardy().Worth(500).Knockback(0.35f), kWood,
         {.scale = 1.1f, .slots = 0.5f, .frames = 15}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
