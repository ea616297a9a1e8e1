// The worship at the dungeon's entrance: a tablet, two devotees and two archers. When all four are dead, their master
// comes and the tablet crumbles.
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Bosses.h"
#include "game/events/CultistRitual.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Runs the tablet and its devotees, which work through links kept in each other's float slots. In
// its first tick on the logic host the tablet summons four worshippers, stores a link to each and
// gives each a link back in ai[3]. A devotee that is hit raises the tablet's alarm, and the tablet
// passes it on to the others in its own tick. Once no link holds any more, the master is summoned,
// ai[0] turns from an archer's link into the broken mark, and a count runs until the tablet
// vanishes.
constexpr float kBroken = -1;
constexpr float kCrumblingTicks = 300;

// Moves forward only, so the archers are set free once. Calm has to stay 0, because Worship
// compares the stored float with 0.
enum class Alarm { Calm, Raised, Handled };

/// The slots of its worshippers are kept as slot + 1.
struct Tablet : CultistTabletView<NPC> {
    float& firstArcher() const { return npc.ai[0]; }
    float& secondArcher() const { return npc.ai[1]; }
    float& firstDevotee() const { return npc.localAI[1]; }
    float& secondDevotee() const { return npc.localAI[2]; }
    // A plain slot, without the added one of the worshippers' links.
    float& bossSlot() const { return npc.ai[2]; }
    float& crumblingTicks() const { return npc.ai[3]; }
    float& isSetUp() const { return npc.localAI[3]; }

    // Shares ai[0] with the first archer's link. The two cannot be confused, as a link is 0 for
    // nobody and 1 or more otherwise.
    bool IsBroken() const { return npc.ai[0] == kBroken; }
};

/// A worshipper that is still there and still of its kind.
NPC* Linked(float slotPlusOne, int type) {
    // Link 6 means slot 5. An empty link of 0 gives slot -1, which the range test turns down
    // before the array is read. The type is compared because the slot of a dead worshipper can be
    // taken by another NPC.
    const int slot = ToInt(slotPlusOne) - 1;
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active && Main::npc[slot].type == type;
    return isThere ? &Main::npc[slot] : nullptr;
}

void GatherWorshippers(Tablet tablet) {
    // The mark is set before the floor is checked, so a failed check is not tried again.
    if (std::exchange(tablet.isSetUp(), 1.0f) != 0) {
        return;
    }
    NPC& npc = tablet.npc;
    npc.netUpdate = true;
    List<Point> places;
    if (!CultistRitual::CheckFloor(npc.Center(), places)) {
        Vanish(npc);
        return;
    }
    // Reads places 0 to 3, so CheckFloor has to deliver at least four when it succeeds. A failed
    // summon returns 0, and that worshipper then counts as dead.
    const auto place = [&](int index, int type) {
        NPC* worshipper = Summon(npc, {places[index].X * kTileSize + 8, places[index].Y * kTileSize - 48}, type);
        if (worshipper == nullptr) {
            return 0;
        }
        // The link back is negative: tablet slot 5 gives -6, and Worship gets 5 again from -1 -
        // (-6). Slot 0 gives -1, which leaves 0 free to mean that there is no tablet.
        worshipper->ai[3] = -(npc.whoAmI + 1);
        worshipper->netUpdate = true;
        return worshipper->whoAmI + 1;
    };
    tablet.firstArcher() = place(0, NPCID::CultistArcherBlue);
    tablet.firstDevotee() = place(1, NPCID::CultistDevote);
    tablet.secondDevotee() = place(2, NPCID::CultistDevote);
    tablet.secondArcher() = place(3, NPCID::CultistArcherBlue);
}

/// Sets the archers free to fight.
void SpreadAlarm(Tablet tablet) {
    if (tablet.alarm() != static_cast<float>(Alarm::Raised)) {
        return;
    }
    tablet.alarm() = static_cast<float>(Alarm::Handled);
    for (const float devotee : {tablet.firstDevotee(), tablet.secondDevotee()}) {
        if (NPC* npc = Linked(devotee, NPCID::CultistDevote)) {
            npc->ai[1] = 1;
            npc->netUpdate = true;
        }
    }
    for (const float archer : {tablet.firstArcher(), tablet.secondArcher()}) {
        if (NPC* npc = Linked(archer, NPCID::CultistArcherBlue)) {
            // Clears the archer's link back to the tablet. The tablet keeps its own link, so a
            // fighting archer still holds off the master.
            npc->ai[3] = 0;
            npc->TargetClosest();
            npc->netUpdate = true;
        }
    }
}

bool HasWorshippers(Tablet tablet) {
    return Linked(tablet.firstDevotee(), NPCID::CultistDevote) ||
           Linked(tablet.secondDevotee(), NPCID::CultistDevote) ||
           Linked(tablet.firstArcher(), NPCID::CultistArcherBlue) ||
           Linked(tablet.secondArcher(), NPCID::CultistArcherBlue);
}

/// The floor in a column beside the tablet, with headroom above it.
int FindFloorRow(int x, int tabletRow) {
    // Takes the first fitting row from the top down. For a tablet in row 100 it tries 95 to 111,
    // and 111 is also the answer when none of them fits, whether there is floor or not.
    for (int row = tabletRow - 5; row <= tabletRow + 11; ++row) {
        if (WorldGen::SolidTile(x, row) && !Collision::SolidTiles(x - 1, x + 1, row - 3, row - 1)) {
            return row;
        }
    }
    return tabletRow + 11;
}

void SummonMaster(Tablet tablet) {
    NPC& npc = tablet.npc;
    // Set even if the summon below fails, so Glimmer cannot get here a second time.
    tablet.firstArcher() = kBroken;
    tablet.secondArcher() = 0;
    tablet.crumblingTicks() = 0;
    const int x = ToInt(npc.Center().X) / kTileSize + (OneIn(2) ? 11 : -11);
    const int row = FindFloorRow(x, ToInt(npc.Center().Y) / kTileSize);
    const Vector2 feet{x * kTileSize + 10, row * kTileSize - 2};
    if (NPC* boss = Summon(npc, feet, NPCID::CultistBoss)) {
        boss->direction = boss->spriteDirection = SignOf(npc.Center().X - feet.X);
        tablet.bossSlot() = boss->whoAmI;
    }
    npc.netUpdate = true;
    CultistRitual::TabletDestroyed();
}

Vector2 RandomHeading() {
    return Utils::RotatedByRandom(Vector2(0, 1), 2 * std::numbers::pi);
}

void ReleaseParticle(const NPC& tablet, Vector2 offset, Vector2 velocity, Vector2 goal) {
    Projectile::NewProjectile(tablet.GetSpawnSource_ForProjectile(), tablet.Center() + offset, velocity,
                              ProjectileID::CultistBossParticle, 0, 0, Main::myPlayer(), goal.X, goal.Y);
}

float RandomSpeed() {
    return 3 + 6 * Main::rand().NextFloat();
}

/// What holds the tablet together flies to the master, and some of it up into the air.
void BurstIntoParticles(const NPC& tablet, Vector2 master) {
    for (int left = 6; left > 0; --left) {
        const Vector2 heading = RandomHeading();
        ReleaseParticle(tablet, heading * 30, heading * RandomSpeed(), master);
    }
    for (int left = 20; left > 0; --left) {
        // Each of the twenty has an even chance. Those that pass start upwards at 20 and get a
        // goal 45 to 90 pixels from the tablet's centre, shifted 20 down.
        if (!OneIn(2)) {
            continue;
        }
        const Vector2 heading = RandomHeading();
        const float speed = RandomSpeed();
        const Vector2 goal = tablet.Center() + heading * (45 + 45 * Main::rand().NextFloat()) + Vector2(0, 20);
        ReleaseParticle(tablet, heading * 30, {speed * heading.X, -20}, goal);
    }
}

void Crumble(Tablet tablet) {
    NPC& npc = tablet.npc;
    const int slot = ToInt(tablet.bossSlot());
    const Vector2 master = slot >= 0 && slot < Main::maxNPCs ? Main::npc[slot].Center() : npc.Center();
    if (++tablet.crumblingTicks() > kCrumblingTicks) {
        Vanish(npc, 9999);
        if (Main::LogicHost()) {
            BurstIntoParticles(npc, master);
        }
    } else if (tablet.crumblingTicks() > 120 && Mod(tablet.crumblingTicks(), 10.0f) == 1 && Main::LogicHost()) {
        // Runs in ticks 121, 131 and so on up to 291, which makes 18 single particles before the
        // burst in tick 301.
        const Vector2 heading = RandomHeading();
        ReleaseParticle(npc, heading * 25, heading * RandomSpeed(), master);
    }
}

void Worship(NPC& npc) {
    float& chantTicks = npc.ai[0];
    Brake(npc.velocity.X, 0.93f);
    const int tabletSlot = ToInt(-1 - npc.ai[3]);
    if (tabletSlot < 0 || tabletSlot >= Main::maxNPCs) {
        Vanish(npc);
        return;
    }

    const NPC& tablet = Main::npc[tabletSlot];
    if (const int side = SignOf(tablet.Center().X - npc.Center().X); side != npc.direction) {
        npc.velocity.X = 0;
        npc.direction = npc.spriteDirection = side;
        npc.netUpdate = true;
    }
    if (const Tablet altar{Main::npc[tabletSlot]}; npc.justHit && Main::LogicHost() && altar.alarm() == 0) {
        altar.alarm() = static_cast<float>(Alarm::Raised);
    }
    if (++chantTicks >= 300) {
        chantTicks = 0;
        npc.netUpdate = true;
    }
}

void Glimmer(Tablet tablet) {
    NPC& npc = tablet.npc;
    if (Main::LogicHost()) {
        GatherWorshippers(tablet);
        SpreadAlarm(tablet);
        // Has to come after GatherWorshippers, or the first tick would find only empty links and
        // call the master at once.
        if (npc.active && !tablet.IsBroken() && !HasWorshippers(tablet)) {
            SummonMaster(tablet);
        }
    }
    if (tablet.IsBroken()) {
        Crumble(tablet);
    }
    Lighting::AddLight(npc.Center(), 0.8f, 0.75f, 0.55f);
}

} // namespace

void AI_083_CultistRitual(NPC& npc) {
    if (npc.type == NPCID::CultistTablet) {
        Glimmer(Tablet{npc});
    } else if (npc.type == NPCID::CultistDevote) {
        Worship(npc);
    }
}

} // namespace sod
