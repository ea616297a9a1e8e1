#include "game/audio/music/BossMusic.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "game/audio/music/MusicID.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/views/Bosses.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace MusicID;

constexpr int kBattleRange = 5000;
constexpr int kRitualRange = 1600;

bool IsDevoteeInRitual(const NPC& npc) {
    return npc.type == NPCID::CultistDevote && WorshipperView{npc}.isDisturbed() == 1;
}

BattleTheme ThemeOfKind(const NPC& npc) {
    switch (npc.type) {
    case NPCID::EaterofWorldsHead:
    case NPCID::EaterofWorldsBody:
    case NPCID::EaterofWorldsTail:
        return {Boss1, VelmoraBoss1};
    case NPCID::ZirarozodUdore:
        return {Boss1, VelmoraBoss2};
    case NPCID::PrimeCannon:
    case NPCID::PrimeSaw:
    case NPCID::PrimeVice:
    case NPCID::PrimeLaser:
        return {Boss1, None};
    case NPCID::Zazirurad:
    case NPCID::Doderevudi:
        return {Boss2, VelmoraBoss2};
    case NPCID::WallofFlesh:
    case NPCID::WallofFleshEye:
        return {Boss2, VelmoraWallOfFlesh};
    case NPCID::TheDestroyer:
        return {Boss3, VelmoraBoss2};
    case NPCID::TheDestroyerBody:
    case NPCID::TheDestroyerTail:
        return {Boss3, None};
    case NPCID::SnowmanGangsta:
    case NPCID::MisterStabby:
    case NPCID::SnowBalla:
        return {Boss3, VelmoraInvasion};
    case NPCID::ZezavorEzavovi:
        return {Boss3, VelmoraBoss1};
    case NPCID::GoblinPeon:
    case NPCID::GoblinThief:
    case NPCID::GoblinWarrior:
    case NPCID::GoblinSorcerer:
    case NPCID::GoblinArcher:
    case NPCID::GoblinSummoner:
        return {Goblins, VelmoraInvasion};
    case NPCID::PirateDeckhand:
    case NPCID::PirateCorsair:
    case NPCID::PirateDeadeye:
    case NPCID::PirateCrossbower:
    case NPCID::PirateCaptain:
    case NPCID::PirateShip:
        return {Pirates, VelmoraInvasion};
    case NPCID::QueenBee:
        return {Boss5, VelmoraBoss1};
    case NPCID::Golem:
    case NPCID::CultistBoss:
        return {Boss4, VelmoraBoss2};
    case NPCID::CultistDevote:
        return IsDevoteeInRitual(npc) ? BattleTheme{Boss4, VelmoraBoss2} : BattleTheme{None, None};
    case NPCID::Dezazudi:
    case NPCID::DezazudisHook:
    case NPCID::DezazudisTentacle:
        return {Dezazudi, VelmoraDezazudi};
    case NPCID::DukeFishron:
        return {DukeFishron, VelmoraBoss2};
    case NPCID::BrainScrambler:
    case NPCID::RayGunner:
    case NPCID::MartianOfficer:
    case NPCID::GrayGrunt:
    case NPCID::MartianEngineer:
    case NPCID::MartianDrone:
    case NPCID::GigaZapper:
    case NPCID::ZorirarRider:
    case NPCID::Zorirar:
    case NPCID::MartianSaucerCore:
    case NPCID::MartianWalker:
        return {Martians, VelmoraInvasion};
    case NPCID::MoonLordCore:
        return {LunarBoss, VelmoraLunarBoss};
    case NPCID::LunarTowerVortex:
    case NPCID::LunarTowerStardust:
    case NPCID::LunarTowerNebula:
    case NPCID::LunarTowerSolar:
        return {Towers, VelmoraTowers};
    case NPCID::HallowBoss:
        return {HallowBoss, VelmoraBoss2};
    case NPCID::QueenSlimeBoss:
        return {QueenSlime, VelmoraBoss2};
    case NPCID::Ruruzediv:
        return {Ruruzediv, VelmoraBoss2};
    default:
        return {None, None};
    }
}

int TrackOf(const NPC& npc, int BattleTheme::* soundtrack) {
    if (Main::remixWorld && Main::getGoodWorld &&
        IsAnyOf(npc.type, {NPCID::Zazirurad, NPCID::Doderevudi, NPCID::ZirarozodUdore, NPCID::TheDestroyer})) {
        return VelmoraBoss1;
    }
    if (NPCID::Sets::BelongsToInvasionOldOnesArmy[npc.type]) {
        return BattleTheme{Siege, VelmoraInvasion}.*soundtrack;
    }
    const int track = ThemeOfKind(npc).*soundtrack;
    return track == None && npc.boss ? BattleTheme{Boss1, VelmoraBoss1}.*soundtrack : track;
}

bool IsNearScreen(const NPC& npc) {
    const int range = IsDevoteeInRitual(npc) ? kRitualRange : kBattleRange;
    const Rectangle screen(ToInt(Main::screenPosition().X), ToInt(Main::screenPosition().Y), Main::screenWidth(),
                           Main::screenHeight());
    return screen.Intersects(
        Rectangle(ToInt(npc.Center().X) - range, ToInt(npc.Center().Y) - range, 2 * range, 2 * range));
}

} // namespace

int NearbyBattleTrack(int BattleTheme::* soundtrack) {
    if (Main::showSplash) {
        return None;
    }
    for (const NPC& npc : ActiveNPCs()) {
        if (const int track = TrackOf(npc, soundtrack); track != None && IsNearScreen(npc)) {
            return track;
        }
    }
    return None;
}

} // namespace sod
