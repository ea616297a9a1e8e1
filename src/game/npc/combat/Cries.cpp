#include "game/npc/combat/Cries.h"

#include "content/ids/SoundID.h"
#include "game/npc/NPCTypeSet.h"

namespace sod {
namespace {

struct Family {
    Array<bool, NPCID::Count> members;
    const LegacySoundStyle* hit;
    const LegacySoundStyle* death;
};

constexpr Family kFamilies[] = {
    {TypeSet({NPCID::BlueSlime,
              NPCID::SlimeMasked,
              NPCID::SlimeRibbonWhite,
              NPCID::SlimeRibbonYellow,
              NPCID::SlimeRibbonGreen,
              NPCID::SlimeRibbonRed,
              NPCID::IceSlime,
              NPCID::UmbrellaSlime,
              NPCID::SlimeSpiked,
              NPCID::SandSlime,
              NPCID::GoldenSlime,
              NPCID::ShimmerSlime,
              NPCID::MotherSlime,
              NPCID::SpikedIceSlime,
              NPCID::SpikedJungleSlime,
              NPCID::LavaSlime,
              NPCID::DungeonSlime,
              NPCID::CorruptSlime,
              NPCID::Crimslime,
              NPCID::IlluminantSlime,
              NPCID::ToxicSludge,
              NPCID::RainbowSlime,
              NPCID::Slimer,
              NPCID::KingSlime,
              NPCID::QueenSlimeBoss,
              NPCID::QueenSlimeMinionBlue,
              NPCID::QueenSlimeMinionPink,
              NPCID::QueenSlimeMinionPurple,
              NPCID::BoundTownSlimeOld,
              NPCID::BoundTownSlimeYellow}),
     &SoundID::NPCHit33, &SoundID::NPCDeath33},
    {TypeSet({NPCID::CaveBat, NPCID::JungleBat, NPCID::Hellbat, NPCID::GiantBat, NPCID::IlluminantBat, NPCID::IceBat,
              NPCID::Lavabat, NPCID::GiantFlyingFox, NPCID::SporeBat, NPCID::VampireBat}),
     &SoundID::NPCHit36, &SoundID::NPCDeath3},
    {TypeSet({NPCID::Bee, NPCID::BeeSmall, NPCID::Hornet, NPCID::HornetFatty, NPCID::HornetHoney, NPCID::HornetStingy,
              NPCID::HornetLeafy, NPCID::HornetSpikey, NPCID::MossHornet, NPCID::QueenBee}),
     &SoundID::NPCHit37, &SoundID::NPCDeath34},
    {TypeSet({NPCID::Goldfish, NPCID::GoldGoldfish, NPCID::GoldfishWalker, NPCID::GoldGoldfishWalker,
              NPCID::CorruptGoldfish, NPCID::CrimsonGoldfish, NPCID::Pupfish, NPCID::Seahorse, NPCID::GoldSeahorse,
              NPCID::FlyingFish, NPCID::EyeballFlyingFish, NPCID::Piranha, NPCID::AnglerFish, NPCID::BloodFeeder,
              NPCID::Arapaima, NPCID::Shark, NPCID::Sharkron, NPCID::Sharkron2}),
     &SoundID::NPCHit38, &SoundID::NPCDeath35},
    {TypeSet({NPCID::GoblinPeon, NPCID::GoblinThief, NPCID::GoblinArcher, NPCID::GoblinScout, NPCID::GoblinWarrior,
              NPCID::GoblinSummoner, NPCID::GoblinSorcerer}),
     &SoundID::NPCHit39, &SoundID::NPCDeath36},
    {TypeSet({NPCID::Bird,           NPCID::BirdBlue,      NPCID::BirdRed,   NPCID::GoldBird,   NPCID::YellowCockatiel,
              NPCID::GrayCockatiel,  NPCID::ScarletMacaw,  NPCID::BlueMacaw, NPCID::Toucan,     NPCID::Owl,
              NPCID::Duck,           NPCID::Duck2,         NPCID::DuckWhite, NPCID::DuckWhite2, NPCID::Grebe,
              NPCID::Grebe2,         NPCID::Seagull,       NPCID::Seagull2,  NPCID::Penguin,    NPCID::PenguinBlack,
              NPCID::CorruptPenguin, NPCID::CrimsonPenguin}),
     &SoundID::NPCHit40, &SoundID::NPCDeath21},
};

const Family* FamilyOf(const NPC& npc) {
    const auto family = std::ranges::find_if(kFamilies, [&](const Family& row) { return row.members[npc.type]; });
    return family == std::end(kFamilies) ? nullptr : family;
}

} // namespace

const LegacySoundStyle* CryWhenHit(const NPC& npc) {
    const Family* family = npc.HitSound == &SoundID::NPCHit1 ? FamilyOf(npc) : nullptr;
    return family != nullptr ? family->hit : npc.HitSound;
}

const LegacySoundStyle* CryOfDeath(const NPC& npc) {
    if (npc.HitSound == &SoundID::NPCHit2 && npc.DeathSound == &SoundID::NPCDeath2) {
        // Bones fall apart; only the dead who have flesh groan.
        return &SoundID::NPCDeath32;
    }
    const Family* family = npc.DeathSound == &SoundID::NPCDeath1 ? FamilyOf(npc) : nullptr;
    return family != nullptr ? family->death : npc.DeathSound;
}

} // namespace sod
