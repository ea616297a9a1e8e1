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
    {TypeSet({NPCID::Goldfish,         NPCID::GoldGoldfish,    NPCID::GoldfishWalker,    NPCID::GoldGoldfishWalker,
              NPCID::CorruptGoldfish,  NPCID::CrimsonGoldfish, NPCID::Pupfish,           NPCID::Seahorse,
              NPCID::GoldSeahorse,     NPCID::FlyingFish,      NPCID::EyeballFlyingFish, NPCID::Piranha,
              NPCID::AnglerFish,       NPCID::BloodFeeder,     NPCID::Arapaima,          NPCID::Shark,
              NPCID::Sharkron,         NPCID::Sharkron2,       NPCID::SandShark,         NPCID::SandsharkCorrupt,
              NPCID::SandsharkCrimson, NPCID::SandsharkHallow}),
     &SoundID::NPCHit38, &SoundID::NPCDeath35},
    {TypeSet({NPCID::GoblinPeon, NPCID::GoblinThief, NPCID::GoblinArcher, NPCID::GoblinScout, NPCID::GoblinWarrior,
              NPCID::GoblinSummoner, NPCID::GoblinSorcerer, NPCID::GoblinTinkerer, NPCID::BoundGoblin}),
     &SoundID::NPCHit39, &SoundID::NPCDeath36},
    {TypeSet({NPCID::Bird,           NPCID::BirdBlue,      NPCID::BirdRed,   NPCID::GoldBird,   NPCID::YellowCockatiel,
              NPCID::GrayCockatiel,  NPCID::ScarletMacaw,  NPCID::BlueMacaw, NPCID::Toucan,     NPCID::Owl,
              NPCID::Duck,           NPCID::Duck2,         NPCID::DuckWhite, NPCID::DuckWhite2, NPCID::Grebe,
              NPCID::Grebe2,         NPCID::Seagull,       NPCID::Seagull2,  NPCID::Penguin,    NPCID::PenguinBlack,
              NPCID::CorruptPenguin, NPCID::CrimsonPenguin}),
     &SoundID::NPCHit40, &SoundID::NPCDeath21},
    {TypeSet({NPCID::DemonEye, NPCID::DemonEyeOwl, NPCID::DemonEyeSpaceship, NPCID::CataractEye, NPCID::SleepyEye,
              NPCID::DialatedEye, NPCID::GreenEye, NPCID::PurpleEye, NPCID::WanderingEye, NPCID::VazarUdivora,
              NPCID::ServantofVivivur}),
     &SoundID::NPCHit42, &SoundID::NPCDeath37},
    {TypeSet({NPCID::GiantWormHead, NPCID::GiantWormBody, NPCID::GiantWormTail, NPCID::DevourerHead,
              NPCID::DevourerBody, NPCID::DevourerTail, NPCID::DiggerHead, NPCID::DiggerBody, NPCID::DiggerTail,
              NPCID::SeekerHead, NPCID::SeekerBody, NPCID::SeekerTail, NPCID::EaterofWorldsHead,
              NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail}),
     &SoundID::NPCHit43, &SoundID::NPCDeath38},
    {TypeSet({NPCID::Bunny,
              NPCID::BunnySlimed,
              NPCID::BunnyXmas,
              NPCID::GoldBunny,
              NPCID::PartyBunny,
              NPCID::GemBunnyAmethyst,
              NPCID::GemBunnyTopaz,
              NPCID::GemBunnySapphire,
              NPCID::GemBunnyEmerald,
              NPCID::GemBunnyRuby,
              NPCID::GemBunnyDiamond,
              NPCID::GemBunnyAmber,
              NPCID::ExplosiveBunny,
              NPCID::CorruptBunny,
              NPCID::CrimsonBunny,
              NPCID::Squirrel,
              NPCID::SquirrelRed,
              NPCID::SquirrelGold,
              NPCID::GemSquirrelAmethyst,
              NPCID::GemSquirrelTopaz,
              NPCID::GemSquirrelSapphire,
              NPCID::GemSquirrelEmerald,
              NPCID::GemSquirrelRuby,
              NPCID::GemSquirrelDiamond,
              NPCID::GemSquirrelAmber,
              NPCID::Mouse,
              NPCID::GoldMouse,
              NPCID::Rat}),
     &SoundID::NPCHit44, &SoundID::NPCDeath40},
    {TypeSet({NPCID::Merchant,
              NPCID::ArmsDealer,
              NPCID::Guide,
              NPCID::OldMan,
              NPCID::Demolitionist,
              NPCID::Clothier,
              NPCID::Wizard,
              NPCID::SantaClaus,
              NPCID::DyeTrader,
              NPCID::Cyborg,
              NPCID::Painter,
              NPCID::WitchDoctor,
              NPCID::Pirate,
              NPCID::TravellingMerchant,
              NPCID::Angler,
              NPCID::TaxCollector,
              NPCID::SiegeBartender,
              NPCID::Golfer,
              NPCID::BoundWizard,
              NPCID::SleepingAngler,
              NPCID::BartenderUnconscious,
              NPCID::GolferRescue,
              NPCID::PirateDeckhand,
              NPCID::PirateCorsair,
              NPCID::PirateCrossbower,
              NPCID::PirateCaptain,
              NPCID::CultistDevote,
              NPCID::CultistArcherBlue,
              NPCID::CultistArcherWhite,
              NPCID::Psycho}),
     &SoundID::NPCHit45, &SoundID::NPCDeath41},
    {TypeSet({NPCID::Nurse, NPCID::Dryad, NPCID::Mechanic, NPCID::Steampunker, NPCID::PartyGirl, NPCID::Stylist,
              NPCID::BestiaryGirl, NPCID::Princess, NPCID::BoundMechanic, NPCID::WebbedStylist, NPCID::LostGirl,
              NPCID::Nymph}),
     &SoundID::NPCHit46, &SoundID::NPCDeath42},
    {TypeSet({NPCID::EaterofSouls, NPCID::Corruptor, NPCID::Crimera, NPCID::FaceMonster, NPCID::Clinger, NPCID::Creeper,
              NPCID::TheHungry, NPCID::TheHungryII}),
     &SoundID::NPCHit47, &SoundID::NPCDeath54},
    {TypeSet({NPCID::Frog, NPCID::GoldFrog}), &SoundID::NPCHit50, &SoundID::NPCDeath53},
    {TypeSet({NPCID::Squid}), &SoundID::NPCHit14, &SoundID::NPCDeath19},
    {TypeSet({NPCID::Butterfly,      NPCID::GoldButterfly,    NPCID::HellButterfly,  NPCID::EmpressButterfly,
              NPCID::Firefly,        NPCID::LightningBug,     NPCID::Lavafly,        NPCID::Shimmerfly,
              NPCID::BlackDragonfly, NPCID::BlueDragonfly,    NPCID::GreenDragonfly, NPCID::OrangeDragonfly,
              NPCID::RedDragonfly,   NPCID::YellowDragonfly,  NPCID::GoldDragonfly,  NPCID::LadyBug,
              NPCID::GoldLadyBug,    NPCID::Stinkbug,         NPCID::Grasshopper,    NPCID::GoldGrasshopper,
              NPCID::WaterStrider,   NPCID::GoldWaterStrider, NPCID::Buggy}),
     &SoundID::NPCHit48, &SoundID::NPCDeath55},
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
