// The martians' scout. Once it has seen somebody it tries to get away, and if it does, the invasion comes.
#include "content/ids/GameStateIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Events.h"
#include "game/events/Invasions.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Senses.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kSightRange = 352;

// The states follow each other in this order and none leads back. They are stored as numbers in
// ai[0], so a slot of 0 means patrolling.
enum class State { Patrolling, Alarmed, Fleeing };

struct Probe : MartianProbeView<NPC> {
    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    /// Away from the nearest player, -1 or 1.
    float& wayOut() const { return npc.ai[3]; }

    // Each state counts its ticks from 0. Without the reset, Flee would begin with the 60 that
    // Hesitate has counted.
    void Enter(State next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
        npc.netUpdate = true;
    }
};

/// The player whom it would notice first, or null.
const Player* NearestPlayer(const NPC& npc, float& distance) {
    const int slot = npc.FindClosestPlayer(distance);
    return slot < 0 ? nullptr : &Main::player[slot];
}

/// Keeps fifteen to twenty cells above the ground.
void KeepHeight(NPC& npc) {
    constexpr int kDepth = 30;
    const Point cell = npc.Center().ToTileCoordinates();
    // Too near the edge of the world, 30 cells can't be searched inside the map, so the ground is
    // taken to be far below and the probe sinks.
    int gap = kDepth;
    if (WorldGen::InWorld(cell.X, cell.Y, kDepth)) {
        gap = 0;
        while (gap < kDepth && !WorldGen::SolidTile(cell.X, cell.Y + gap)) {
            ++gap;
        }
    }
    // Down is positive. A gap of 12 speeds it upwards, 17 lets its vertical motion fade, and 20 or
    // more lets it sink, more slowly than it may climb.
    if (gap < 15) {
        npc.velocity.Y = Max(npc.velocity.Y - 0.05f, -3.5f);
    } else if (gap < 20) {
        npc.velocity.Y *= 0.95f;
    } else {
        npc.velocity.Y = Min(npc.velocity.Y + 0.05f, 1.5f);
    }
}

/// Tells whether there is anybody to look out for.
bool Patrol(Probe probe) {
    NPC& npc = probe.npc;
    if (npc.direction == 0) {
        npc.TargetClosest();
        npc.netUpdate = true;
    }
    if (npc.collideX) {
        npc.direction = -npc.direction;
        npc.netUpdate = true;
    }
    npc.velocity.X = npc.direction * 3;
    KeepHeight(npc);

    float distance = 0;
    const Player* player = NearestPlayer(npc, distance);
    if (player == nullptr || player->dead) {
        return false;
    }
    // It looks only downwards: a player level with it or higher goes unnoticed, however near.
    if (distance < kSightRange && player->Center().Y > npc.Center().Y) {
        probe.Enter(State::Alarmed);
    }
    return true;
}

// Slows down for 60 ticks and only then chooses the way out, so it flees from whoever is nearest
// at that moment.
void Hesitate(Probe probe) {
    NPC& npc = probe.npc;
    npc.velocity *= 0.95f;
    if (++probe.ticks() < 60) {
        return;
    }
    float distance = 0;
    const Player* player = NearestPlayer(npc, distance);
    probe.wayOut() = player != nullptr && player->Center().X > npc.Center().X ? -1 : 1;
    probe.Enter(State::Fleeing);
}

void Flee(Probe probe) {
    constexpr float kEscapeTicks = 180;
    NPC& npc = probe.npc;
    npc.noTileCollide = true;
    npc.velocity.Y = Max(npc.velocity.Y - 0.1f, -10);
    npc.velocity.X = Min(npc.velocity.X + probe.wayOut() * 0.05f, 4);
    // It is away after 180 ticks, or sooner if its whole body is above the top of the world.
    const bool hasEscaped = ++probe.ticks() >= kEscapeTicks || npc.position.Y < -npc.height;
    // Elsewhere the probe just flies on; the host alone starts the invasion and removes it.
    if (hasEscaped && Main::LogicHost()) {
        Main::StartInvasion(InvasionID::MartianMadness);
        npc.active = false;
        npc.netUpdate = true;
    }
}

} // namespace

void AI_080_MartianProbe(NPC& npc) {
    const Probe probe{npc};
    switch (probe.state()) {
    case State::Patrolling:
        if (!Patrol(probe)) {
            return;
        }
        break;
    case State::Alarmed:
        Hesitate(probe);
        break;
    case State::Fleeing:
        Flee(probe);
        break;
    }
    // Reads the state again after the step above, so the light is red from the very tick on which
    // it decides to flee.
    const Color light = probe.state() == State::Fleeing ? Color::Red : Color::SkyBlue;
    Lighting::AddLight(npc.Center(), light.ToVector3() * 0.65f);
}

} // namespace sod
