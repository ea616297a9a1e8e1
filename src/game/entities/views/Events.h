// What others read of the behaviours that invasions, moons and the siege bring along.
#pragma once

#include "game/entities/NPC.h"

namespace sod {

template <class Creature>
struct PumpkinKingView {
    Creature& npc;

    /// Which of his three faces shows.
    auto& mode() const { return npc.ai[3]; }
    auto& cloakFrame() const { return npc.localAI[1]; }
};

template <class Creature>
struct IceQueenView {
    Creature& npc;

    /// 2 while she spins.
    auto& attack() const { return npc.ai[0]; }
    /// Below 0 while she throws.
    auto& shotTicks() const { return npc.ai[3]; }
};

template <class Creature>
struct SantaTankView {
    Creature& npc;

    auto& isFiring() const { return npc.ai[0]; }
};

template <class Creature>
struct SnowmanView {
    Creature& npc;

    /// Counts toward the next bullet, or through a rest.
    auto& ticks() const { return npc.ai[2]; }
    auto& stabTimer() const { return npc.localAI[3]; }
};

template <class Creature>
struct BloodNautilusView {
    Creature& npc;

    /// 3 while it calls its squids.
    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
};

template <class Creature>
struct PirateShipView {
    Creature& npc;

    /// The slots of its cannons.
    auto& cannonSlot(int place) const { return npc.ai[place]; }
    auto& riggingTicks() const { return npc.localAI[3]; }
};

template <class Creature>
struct ShipCannonView {
    Creature& npc;

    /// The frame that shows where it aims, or 0 without a target in sight.
    auto& aim() const { return npc.ai[2]; }
};

/// Drones, corites, gliders and wyverns, which hover, wind up, dive and explode.
template <class Creature>
struct DivingFlyerView {
    Creature& npc;

    /// 2 in the dive.
    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
};

template <class Creature>
struct MartianProbeView {
    Creature& npc;

    /// 1 once it has seen a player, and 2 as it flees.
    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
};

template <class Creature>
struct MartianTurretView {
    Creature& npc;

    auto& shotTicks() const { return npc.ai[0]; }
};

template <class Creature>
struct MartianOfficerView {
    Creature& npc;

    /// The slot of its bubble plus one, or 0.
    auto& bubbleMark() const { return npc.ai[2]; }
};

/// The flying saucer and its guns, which share its clock.
template <class Creature>
struct SaucerView {
    Creature& npc;

    /// The clock of its manoeuvres, by which the guns fire.
    auto& clock() const { return npc.ai[3]; }
};

template <class Creature>
struct SaucerGunView {
    Creature& npc;

    /// The saucer's core, or the ship of a pirate cannon.
    auto& vehicleSlot() const { return npc.ai[0]; }
    auto& aim() const { return npc.ai[2]; }
};

/// Whoever sits on another creature.
template <class Creature>
struct RiderView {
    Creature& npc;

    auto& mountSlot() const { return npc.ai[0]; }
    /// For a picture that shows rider and mount as one.
    auto& mountFrame() const { return npc.localAI[3]; }
};

template <class Creature>
struct PillarView {
    Creature& npc;

    /// Ticks until its next attack, or since it began to crumble.
    auto& ticks() const { return npc.ai[1]; }
    auto& isCrumbling() const { return npc.ai[2]; }
    /// Runs while the shield shows that it was struck.
    auto& pulseTicks() const { return npc.ai[3]; }
};

template <class Creature>
struct NebulaBrainView {
    Creature& npc;

    /// Set from outside when it is startled.
    auto& isStartled() const { return npc.localAI[1]; }
};

template <class Creature>
struct StardustWormView {
    Creature& npc;

    auto& callTicks() const { return npc.ai[2]; }
};

template <class Creature>
struct WormTailView {
    Creature& npc;

    /// How hurt it looks.
    auto& flush() const { return npc.localAI[2]; }
};

/// Whoever walks in the siege.
template <class Creature>
struct BesiegerView {
    Creature& npc;

    /// Counts a strike down, and its rest up to 0. During a throw it is the pose instead.
    auto& strike() const { return npc.ai[0]; }
    /// Counts a throw down. Some types that do not throw keep their mood here.
    auto& throwing() const { return npc.ai[1]; }
    auto& auraTicks() const { return npc.localAI[0]; }
    /// Ticks since it came out of its portal.
    auto& arrival() const { return npc.localAI[3]; }
};

/// The handles of the sounds that a kobold takes along, on foot or in the air.
template <class Creature>
struct KoboldView {
    Creature& npc;

    auto& fuse() const { return npc.localAI[0]; }
    auto& scream() const { return npc.localAI[1]; }
    auto& gliderFuse() const { return npc.localAI[2]; }
};

template <class Creature>
struct DarkMageView {
    Creature& npc;

    auto& spell() const { return npc.ai[1]; }
};

template <class Creature>
struct SiegeCrystalView {
    Creature& npc;

    /// Counts down to the next refresh while it is guarded, and up during the last scenes.
    auto& timer() const { return npc.ai[0]; }
    /// 1 once it is lost, and 2 once it is saved.
    auto& scene() const { return npc.ai[1]; }
};

template <class Creature>
struct SiegeGateView {
    Creature& npc;

    /// Runs through three enemies' time while it is open, and up while it closes.
    auto& clock() const { return npc.ai[0]; }
    auto& sinceOpened() const { return npc.localAI[0]; }
};

template <class Creature>
struct SiegeDragonView {
    Creature& npc;

    auto& state() const { return npc.ai[0]; }
    auto& ticks() const { return npc.ai[1]; }
    auto& wingBeat() const { return npc.localAI[0]; }
};

} // namespace sod
