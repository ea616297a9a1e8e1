// The armies: the guards of the celestial pillars, and the four invasions.
#include "game/npc/spawning/natural/SpawnChoice.h"

#include "content/ids/GameStateIDs.h"
#include "content/ids/NPCID.h"
#include "game/events/SiegeEvent.h"
#include "game/world/collision/SolidQueries.h"

namespace sod::Spawning {
namespace {

// Draws until a kind with room comes up. Repeating an entry sets its weight, so the soldier has 3
// chances in 11 and the brain 2.
int PickNebulaGuard() {
    using namespace NPCID;
    while (true) {
        const int type = PickFrom({NebulaSoldier, NebulaSoldier, NebulaSoldier, NebulaBeast, NebulaBeast, NebulaBeast,
                                   NebulaHeadcrab, NebulaHeadcrab, NebulaHeadcrab, NebulaBrain, NebulaBrain});
        // The headcrab has no limit, which is what lets the loop end when the other three kinds
        // are full. Giving it a limit too could make the loop run forever.
        if (type == NebulaHeadcrab || NPC::CountNPCS(type) < 3) {
            return type;
        }
    }
}

int PickVortexGuard() {
    using namespace NPCID;
    while (true) {
        const int type = PickFrom({VortexSoldier, VortexSoldier, VortexSoldier, VortexSoldier, VortexHornet,
                                   VortexHornet, VortexRifleman, VortexRifleman, VortexHornetQueen});
        // The soldier may number four and the others three. The hornet is the one without a limit,
        // so some draw is sure to be accepted.
        if (type == VortexHornet || NPC::CountNPCS(type) < (type == VortexSoldier ? 4 : 3)) {
            return type;
        }
    }
}

// Nothing is limited here, so a single draw is enough: 3/8 for the soldier, 2/8 for the big spider
// and 1/8 for each of the rest.
int PickStardustGuard() {
    using namespace NPCID;
    return PickFrom({StardustSoldier, StardustSoldier, StardustSoldier, StardustSpiderBig, StardustSpiderBig,
                     StardustJellyfishBig, StardustWormHead, StardustCellBig});
}

int PickSolarGuard() {
    using namespace NPCID;
    while (true) {
        const int type = PickFrom({SolarSpearman, SolarSolenian, SolarCorite, SolarCrawltipedeHead, SolarSroller,
                                   SolarDrakomireRider, SolarDrakomire});
        // Half of the corites are traded for another kind. The result may skip the test below
        // because none of these four has a limit, and a limited kind added to this list would
        // escape its limit.
        if (type == SolarCorite && OneIn(2)) {
            return PickFrom({SolarDrakomire, SolarDrakomireRider, SolarSolenian, SolarSroller});
        }
        // One crawltipede and two spearmen are the most that can be added to. The other kinds are
        // accepted at once, so the loop ends.
        const bool tooMany =
            (type == SolarCrawltipedeHead && NPC::AnyNPCs(type)) || (type == SolarSpearman && NPC::CountNPCS(type) > 1);
        if (!tooMany) {
            return type;
        }
    }
}

// Going by the rolls alone and without the summoner, the sorcerer has 1/9, the peon 18%, the
// archer 24%, the thief 16% and the warrior the remaining 32%.
int PickGoblin() {
    return FirstWinner({{If(Main::hardMode && !NPC::AnyNPCs(NPCID::GoblinSummoner), 30), NPCID::GoblinSummoner},
                        {9, NPCID::GoblinSorcerer},
                        {5, NPCID::GoblinPeon},
                        {3, NPCID::GoblinArcher},
                        {3, NPCID::GoblinThief}},
                       NPCID::GoblinWarrior);
}

// The second roll is made only after the first has failed, so the shares are 1/7, 2/7 and 4/7.
int PickSnowman() {
    return FirstWinner({{7, NPCID::SnowBalla}, {3, NPCID::SnowmanGangsta}}, NPCID::MisterStabby);
}

bool SpawnPirate(SpawnAttempt& attempt) {
    const int x = attempt.spawnTileX;
    const int y = attempt.spawnTileY;
    // The ship waits until less than half of the army is left, and needs open air from 10 to 40
    // rows above the spawn tile and 20 columns to each side.
    if (Main::invasionSize < Main::invasionSizeStart / 2 && OneIn(20) && !NPC::AnyNPCs(NPCID::PirateShip) &&
        !Collision::SolidTiles(x - 20, x + 20, y - 40, y - 10)) {
        // The offset lifts the ship to the bottom row of the space just tested.
        return attempt.Release(NPCID::PirateShip, attempt.ToRow(y - 10));
    }
    return attempt.Release(FirstWinner({{30, NPCID::PirateCaptain, 1},
                                        {11, NPCID::PirateCrossbower},
                                        {9, NPCID::Parrot},
                                        {7, NPCID::PirateDeadeye},
                                        {3, NPCID::PirateCorsair}},
                                       NPCID::PirateDeckhand));
}

int PickMartianInfantry() {
    const auto soldier = {NPCID::GrayGrunt, NPCID::GigaZapper, NPCID::MartianOfficer};
    const int pick = Main::rand().Next(4);
    if (pick < 3) {
        return soldier.begin()[pick];
    }
    // The fourth pick belongs to the walker. While one is alive the pick goes back to the
    // soldiers, which then have a third each instead of a quarter.
    return NPC::AnyNPCs(NPCID::MartianWalker) ? PickFrom(soldier) : NPCID::MartianWalker;
}

int PickMartian() {
    const int rank = Main::rand().Next(7);
    // The share of the army already beaten. With 100 at the start and 70 left it is 0.3, just
    // enough for the saucer.
    const float beaten = ToFloat(Main::invasionSizeStart - Main::invasionSize) / ToFloat(Main::invasionSizeStart);
    const bool saucerReady = beaten >= 0.3f && !NPC::AnyNPCs(NPCID::MartianSaucerCore);
    // The saucer has two ways in: this roll for every rank, and one in twenty within the top rank.
    // Both need saucerReady, so a second saucer does not join a living one.
    if (OneIn(45) && saucerReady) {
        return NPCID::MartianSaucerCore;
    }
    if (rank == 6) {
        return OneIn(20) && saucerReady ? NPCID::MartianSaucerCore
                                        : PickFrom({NPCID::ZorirarRider, NPCID::MartianEngineer});
    }
    // Of the seven ranks, 4 and 5 lead here, 6 was dealt with above, and 0 to 3 are left for the
    // infantry.
    if (rank >= 4) {
        return PickFrom(
            {NPCID::RayGunner, NPCID::RayGunner, NPCID::BrainScrambler, NPCID::BrainScrambler, NPCID::MartianDrone});
    }
    return PickMartianInfantry();
}

int PickPillarGuard(const Player& player) {
    if (player.ZoneTowerNebula()) {
        return PickNebulaGuard();
    }
    if (player.ZoneTowerVortex()) {
        return PickVortexGuard();
    }
    // The solar pillar is not tested but assumed, so this may be called only for a player who is
    // in one of the four tower zones.
    return player.ZoneTowerStardust() ? PickStardustGuard() : PickSolarGuard();
}

} // namespace

bool TryPillarGuards(SpawnAttempt& attempt) {
    // The guard is picked only after inTowerZone has passed, which PickPillarGuard relies on.
    return attempt.inTowerZone && attempt.SpawnPastFirstSlot(PickPillarGuard(attempt.player));
}

bool TryInvaders(SpawnAttempt& attempt) {
    if (!attempt.invasionNearby) {
        return false;
    }
    switch (Main::invasionType) {
    case InvasionID::GoblinArmy:
        return attempt.Release(PickGoblin());
    case InvasionID::SnowLegion:
        return attempt.Release(PickSnowman());
    case InvasionID::PirateInvasion:
        return SpawnPirate(attempt);
    case InvasionID::MartianMadness:
        return attempt.SpawnPastFirstSlot(PickMartian());
    default:
        // An invasion of another kind still claims the attempt: nothing is created, and true keeps
        // the ordinary spawns away.
        return true;
    }
}

/// The siege's enemies come only through its gates, and nothing else joins them.
bool TrySiegeGround(SpawnAttempt& attempt) {
    // Nothing is created here either. Returning true is enough to end the attempt.
    return SiegeEvent::Ongoing && attempt.player.ZoneOldOneArmy();
}

} // namespace sod::Spawning
