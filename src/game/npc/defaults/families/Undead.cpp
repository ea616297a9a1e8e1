// The walking dead.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddUndead(Catalogue& catalogue) {
    // Zombies.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Zombie, kPerson, kZombieStats, kZombie},
        {NPCID::ArmedZombie, kPerson, kZombieStats, kZombie},
        {NPCID::TorchZombie, kPerson, kZombieStats, kZombie},
        {NPCID::ArmedTorchZombie, kPerson, kZombieStats, kZombie},
        {NPCID::MaggotZombie, kPerson, kZombieStats, kZombie},
        {NPCID::BaldZombie, kPerson, kZombieStats.Fierce(), kZombie},
        {NPCID::ZombieDoctor, kPerson, kZombieStats.Fierce(), kZombie, {.scale = 0.9f}},
        {NPCID::ZombieXmas, kPerson, kZombieStats.Fierce(), kZombie},
        {NPCID::ZombieSweater, kPerson, kZombieStats.Fierce(), kZombie},
        {NPCID::ZombieEskimo, kPerson, kZombieStats.Vicious().Hardy(), kZombie},
        {NPCID::ArmedZombieEskimo, kPerson, kZombieStats.Vicious().Hardy(), kZombie},
        {NPCID::SwampZombie, kPerson, kZombieStats.Vicious(), kZombie},
        {NPCID::ArmedZombieSwamp, kPerson, kZombieStats.Vicious(), kZombie},
        {NPCID::PincushionZombie, kPerson, kZombieStats.Tough(), kZombie},
        {NPCID::ArmedZombiePincussion, kPerson, kZombieStats.Tough(), kZombie},
        {NPCID::ZombieRaincoat, kPerson, kZombieStats.Tough(), kZombie},
        {NPCID::ZombieSkyvaunt, kPerson, kZombieStats.Tough(), kZombie, {.scale = 1.05f}},
        {NPCID::SlimedZombie, kPerson, kZombieStats.Weak(), kZombie},
        {NPCID::ArmedZombieSlimed, kPerson, kZombieStats.Weak(), kZombie},
        {NPCID::ZombiePixie, kPerson, kZombieStats.Weak(), kZombie, {.scale = 1.1f}},
        {NPCID::TwiggyZombie, kPerson, kZombieStats.Fierce().Weak(), kZombie},
        {NPCID::ArmedZombieTwiggy, kPerson, kZombieStats.Fierce().Weak(), kZombie},
        {NPCID::FemaleZombie, kPerson, kZombieStats.Weak().Hardy(), kZombie},
        {NPCID::ArmedZombiePellam, kPerson, kZombieStats.Weak().Hardy(), kZombie},
        {NPCID::DoctorBones, kPerson, Foe(kCaves, kElite), kZombie, {.rarity = 2}},
        {NPCID::TheGroom, kPerson, Foe(kCaves, kElite).Weak(), kZombie, {.rarity = 2}},
        {NPCID::TheBride, kPerson, Foe(kCaves, kElite).Weak(), kZombie, {.rarity = 2}},
        {NPCID::BloodZombie, kPerson, Foe(kCaves, kPlain), kZombie},
        {NPCID::ZombieMerman, kPerson, Foe(kWilds, kElite), kZombie, {.alpha = 255, .rarity = 1}},
        {NPCID::ZombieMushroom, kPerson, Foe(kDungeon, kPlain), kZombie},
        {NPCID::ZombieMushroomHat, kPerson, Foe(kDungeon, kPlain).Tough(), kZombie},
        {NPCID::ZombieElf, kPerson, Foe(kMoons, kPlain).Worth(600), kZombie, {.slots = 0.5f}},
        {NPCID::ZombieElfBeard, kPerson, Foe(kMoons, kPlain).Tough().Worth(600).Knockback(0.4f), kZombie,
         {.scale = 1.05f, .slots = 0.5f}},
        {NPCID::ZombieElfGirl, kPerson, Foe(kMoons, kPlain).Fierce().Worth(600).Knockback(0.6f), kZombie,
         {.scale = 0.9f, .slots = 0.5f}},
    });

    // Skeletons of the caverns.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Skeleton, kPerson, Foe(kCaves, kPlain), kBone},
        {NPCID::SkeletonTopHat, kPerson, Foe(kCaves, kPlain), kBone},
        {NPCID::BoneThrowingSkeleton, kPerson, Foe(kCaves, kPlain), kBone},
        {NPCID::HeadacheSkeleton, kPerson, Foe(kCaves, kPlain).Tough(), kBone},
        {NPCID::SkeletonAstonaut, kPerson, Foe(kCaves, kPlain).Tough(), kBone},
        {NPCID::BoneThrowingSkeleton2, kPerson, Foe(kCaves, kPlain).Tough(), kBone},
        {NPCID::MisassembledSkeleton, kPerson, Foe(kCaves, kPlain).Fierce(), kBone},
        {NPCID::SkeletonAlien, kPerson, Foe(kCaves, kPlain).Fierce(), kBone, {.scale = 1.05f}},
        {NPCID::BoneThrowingSkeleton3, kPerson, Foe(kCaves, kPlain).Fierce(), kBone},
        {NPCID::PantlessSkeleton, kPerson, Foe(kCaves, kPlain).Weak(), kBone},
        {NPCID::BoneThrowingSkeleton4, kPerson, Foe(kCaves, kPlain).Weak(), kBone},
        {NPCID::UndeadMiner, kPerson, Foe(kCaves, kPlain).Tough().Worth(260), kBone, {.rarity = 1}},
        {NPCID::UndeadViking, kPerson, Foe(kWilds, kPlain), kBone},
        {NPCID::GreekSkeleton, kPerson, Foe(kWilds, kPlain), kBone},
        {NPCID::SporeSkeleton, kPerson, Foe(kWilds, kPlain), kBone},
        {NPCID::ArmoredSkeleton, kPerson, Foe(kAwakened, kPlain).Armored().Knockback(0.4f), kBone},
        {NPCID::SkeletonArcher, kPerson, Foe(kAwakened, kCaster), kBone},
        {NPCID::ArmoredViking, kPerson, Foe(kAwakened, kPlain).Tough().Knockback(0.4f), kBone},
    });

    // Skeletons of the dungeon.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::AngryBones, kPerson, Foe(kDungeon, kPlain).Weak().Knockback(0.7f), kBone},
        {NPCID::AngryBonesBig, kPerson, Foe(kDungeon, kPlain), kBone},
        {NPCID::AngryBonesBigMuscle, kPerson, Foe(kDungeon, kPlain).Fierce(), kBone},
        {NPCID::AngryBonesBigHelmet, kPerson, Foe(kDungeon, kPlain).Tough(), kBone},
        {NPCID::RustyArmoredBonesAxe, kPerson, Foe(kTemple, kPlain).Knockback(0.3f), kBone},
        {NPCID::HellArmoredBonesSpikeShield, kPerson, Foe(kTemple, kPlain).Tough().Knockback(0.3f), kBone},
        {NPCID::RustyArmoredBonesFlail, kPerson, Foe(kTemple, kPlain).Fierce(), kBone},
        {NPCID::BlueArmoredBonesSword, kPerson, Foe(kTemple, kPlain).Tough(), kBone},
        {NPCID::HellArmoredBonesMace, kPerson, Foe(kTemple, kPlain).Vicious(), kBone},
        {NPCID::RustyArmoredBonesSword, kPerson, Foe(kTemple, kPlain).Armored(), kBone},
        {NPCID::RustyArmoredBonesSwordNoArmor, kPerson, Foe(kTemple, kPlain).Fierce().Weak().Knockback(0.7f), kBone},
        {NPCID::BlueArmoredBones, kPerson, Foe(kTemple, kHeavy), kBone},
        {NPCID::BlueArmoredBonesNoPants, kPerson, Foe(kTemple, kHeavy).Hardy(), kBone},
        {NPCID::BlueArmoredBonesMace, kPerson, Foe(kTemple, kPlain).Armored().Knockback(0.4f), kBone},
        {NPCID::HellArmoredBones, kPerson, Foe(kTemple, kPlain).Hardy().Knockback(0.4f), kBone},
        {NPCID::HellArmoredBonesSword, kPerson, Foe(kTemple, kPlain).Fierce().Knockback(0.4f), kBone},
        {NPCID::BoneLee, kPerson, Foe(kTemple, kHeavy).Vicious(), kBone, {.rarity = 1}},
        {NPCID::Paladin, {34, 62}, Foe(kTemple, kChampion).Worth(40000), kHaunted, {.rarity = 2}},
        {NPCID::SkeletonSniper, kPerson, {60, 28, 400, 1000, 0.4f}, kBone, {.rarity = 1}},
        {NPCID::TacticalSkeleton, kPerson, {60, 28, 400, 1000, 0.4f}, kBone, {.rarity = 1}},
        {NPCID::SkeletonCommando, kPerson, {60, 28, 400, 1000, 0.4f}, kBone, {.rarity = 1}},
    });

    // Mummies and ghouls.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Mummy, kPerson, Foe(kAwakened, kPlain).Weak(), kCloth},
        {NPCID::DarkMummy, kPerson, Foe(kAwakened, kPlain), kCloth},
        {NPCID::BloodMummy, kPerson, Foe(kAwakened, kPlain), kCloth},
        {NPCID::LightMummy, kPerson, Foe(kAwakened, kPlain).Fierce(), kCloth},
        {NPCID::DesertGhoul, {22, 44}, Foe(kAwakened, kPlain), kZombie, {.slots = 0.5f}},
        {NPCID::DesertGhoulCorruption, {22, 44}, Foe(kDeeps, kPlain), kZombie, {.slots = 0.5f}},
        {NPCID::DesertGhoulCrimson, {22, 44}, Foe(kDeeps, kPlain).Fierce(), kZombie, {.slots = 0.5f}},
        {NPCID::DesertGhoulHallow, {22, 44}, Foe(kDeeps, kPlain).Tough(), kZombie, {.slots = 0.5f}},
    });

    // The eclipse.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Vampire, kPerson, Foe(kTemple, kHeavy), kDemon, {.slots = 2}},
        {NPCID::Frankenstein, kPerson, Foe(kDeeps, kHeavy), kZombie},
        {NPCID::SwampThing, kPerson, Foe(kDeeps, kPlain).Tough(), kReptile},
        {NPCID::Eyezor, kPerson, Foe(kDeeps, kElite), kZombie, {.rarity = 2}},
        {NPCID::Butcher, kPerson, Foe(kTemple, kHeavy).Vicious(), kZombie},
        {NPCID::CreatureFromTheDeep, kPerson, Foe(kDeeps, kPlain).Fierce(), kReptile},
        {NPCID::Fritz, {18, 28}, Foe(kDeeps, kLight), kZombie, {.slots = 0.5f}},
        {NPCID::Nailhead, kPerson, Foe(kTemple, kElite).Hardy(), kZombie},
        {NPCID::Psycho, kPerson, Foe(kTemple, kPlain).Fierce(), kFlesh},
        {NPCID::VaDuzAzi, kPerson, Foe(kTemple, kCaster), kFlesh},
        {NPCID::ThePossessed, kPerson, Foe(kTemple, kPlain).Tough(), kDemon},
    });

    // Scarecrows.
    catalogue.Add(Style::Fighter, NoTraits, {
        {NPCID::Scarecrow1, kPerson, Foe(kTemple, kPlain).Worth(500), kWood, {.slots = 0.5f}},
        {NPCID::Scarecrow6, kPerson, Foe(kTemple, kPlain).Worth(500), kWood, {.slots = 0.5f}},
        {NPCID::Scarecrow2, kPerson, Foe(kTemple, kPlain).Tough().Worth(500).Knockback(0.4f), kWood,
         {.scale = 1.05f, .slots = 0.5f}},
        {NPCID::Scarecrow7, kPerson, Foe(kTemple, kPlain).Tough().Worth(500).Knockback(0.4f), kWood,
         {.scale = 1.05f, .slots = 0.5f}},
        {NPCID::Scarecrow3, kPerson, Foe(kTemple, kPlain).Fierce().Worth(500).Knockback(0.6f), kWood,
         {.scale = 0.9f, .slots = 0.5f}},
        {NPCID::Scarecrow8, kPerson, Foe(kTemple, kPlain).Fierce().Worth(500).Knockback(0.6f), kWood,
         {.scale = 0.9f, .slots = 0.5f}},
        {NPCID::Scarecrow4, kPerson, Foe(kTemple, kPlain).Weak().Worth(500).Knockback(0.55f), kWood,
         {.scale = 0.95f, .slots = 0.5f}},
        {NPCID::Scarecrow9, kPerson, Foe(kTemple, kPlain).Weak().Worth(500).Knockback(0.55f), kWood,
         {.scale = 0.95f, .slots = 0.5f}},
        {NPCID::Scarecrow5, kPerson, Foe(kTemple, kPlain).Hardy().Worth(500).Knockback(0.35f), kWood,
         {.scale = 1.1f, .slots = 0.5f}},
        {NPCID::Scarecrow10, kPerson, Foe(kTemple, kPlain).Hardy().Worth(500).Knockback(0.35f), kWood,
         {.scale = 1.1f, .slots = 0.5f}},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
