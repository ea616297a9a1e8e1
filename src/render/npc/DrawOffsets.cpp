#include "render/npc/DrawOffsets.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "game/entities/NPC.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/NPCTypeSet.h"

namespace sod {
namespace {

/// How far each sheet reaches below its creature's box.
constexpr auto kOverhang = NPCID::Sets::Factory.CreateGroupedSet<int>(
    0,
    {
        {56,
         {NPCID::WyvernHead, NPCID::WyvernLegs, NPCID::WyvernBody, NPCID::WyvernBody2, NPCID::WyvernBody3,
          NPCID::WyvernTail}},
        {32, {NPCID::Harpy}},
        {30,
         {NPCID::Zazirurad, NPCID::Doderevudi, NPCID::TheDestroyer, NPCID::TheDestroyerBody, NPCID::TheDestroyerTail}},
        {26,
         {NPCID::EaterofSouls, NPCID::EaterofWorldsHead, NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail,
          NPCID::BoneSerpentHead, NPCID::BoneSerpentBody, NPCID::BoneSerpentTail, NPCID::Crimera}},
        {24, {NPCID::FloatyGross}},
        {20, {NPCID::CursedHammer, NPCID::EnchantedSword}},
        {18, {NPCID::SolarCrawltipedeHead, NPCID::SolarCrawltipedeBody, NPCID::SolarCrawltipedeTail}},
        {14, {NPCID::Demon, NPCID::VoodooDemon, NPCID::Corruptor, NPCID::RedDevil}},
        {13,
         {NPCID::DevourerHead, NPCID::DevourerBody, NPCID::DevourerTail, NPCID::DiggerHead, NPCID::DiggerBody,
          NPCID::DiggerTail, NPCID::SeekerHead, NPCID::SeekerBody, NPCID::SeekerTail}},
        {10,
         {NPCID::Hellbat, NPCID::IceBat, NPCID::Lavabat, NPCID::VampireBat, NPCID::WallCreeperWall,
          NPCID::JungleCreeperWall, NPCID::BlackRecluseWall, NPCID::BloodCrawlerWall, NPCID::DesertScorpionWall,
          NPCID::ScarletMacaw, NPCID::BlueMacaw, NPCID::Toucan, NPCID::YellowCockatiel, NPCID::GrayCockatiel}},
        {8, {NPCID::GiantWormHead, NPCID::GiantWormBody, NPCID::GiantWormTail, NPCID::IceElemental, NPCID::Moth}},
        {6, {NPCID::GiantFlyingFox, NPCID::Herpling, NPCID::SleepingAngler}},
        {5, {NPCID::Shark}},
        {4,
         {NPCID::CaveBat, NPCID::JungleBat, NPCID::BlueJellyfish, NPCID::PinkJellyfish, NPCID::Antlion,
          NPCID::GreenJellyfish, NPCID::AngryTrapper}},
        {2,
         {NPCID::Clothier, NPCID::GiantTortoise, NPCID::IceTortoise, NPCID::Steampunker, NPCID::Angler,
          NPCID::MartianWalker, NPCID::WaterStrider, NPCID::GoldWaterStrider}},
        {-2,
         {NPCID::BlazingWheel, NPCID::BartenderUnconscious, NPCID::RustyArmoredBonesAxe, NPCID::RustyArmoredBonesFlail,
          NPCID::RustyArmoredBonesSword, NPCID::BlueArmoredBonesMace, NPCID::HellArmoredBones}},
        {-4, {NPCID::SpikeBall}},
    });

} // namespace

float Main::NPCAddHeight(const NPC& npc) {
    int offset = kOverhang[npc.type];
    if (npc.townNPC && ActivityOf(npc) == TownActivity::Sitting) {
        const bool sitsOnTheSeat =
            IsAnyOf(npc.type, {NPCID::TownCat, NPCID::TownBunny}) || NPCID::Sets::IsTownSlime[npc.type];
        offset -= sitsOnTheSeat ? 14 : 4;
    }
    return offset * npc.scale;
}

} // namespace sod
