// The walkers of the siege, and how each type of them differs from the rest.
#pragma once

#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Events.h"
#include "game/state/NPCAimedTarget.h"

namespace sod {

/// How a walker moves and fights this tick. Times are in ticks, distances in pixels.
struct WalkerStyle {
    float topSpeed = 1;
    float acceleration = 0.07f;
    /// Slows it while it is faster than that.
    float friction = 0.8f;
    /// From its middle to the column where it looks for obstacles.
    float lookAhead = 0;

    /// A blow that it can only strike from nearby, and that may come with a shot or a leap.
    bool strikes = false;
    float strikeRange = 40;
    float strikeTicks = 30;
    float strikeFriction = 0.9f;
    float strikeRest = 0;
    bool shootsInStrike = false;
    bool leapsInStrike = false;
    /// The ticks left at which it leaps, and at which it waits in the air for the ground.
    float leapTick = 32;
    float landingTick = 15;
    float leapSpeed = 9;

    /// A shot that it stops for.
    bool throws = false;
    float throwRange = 700;
    float throwTicks = 70;
    float throwRest = 0;
    /// How long a hit keeps it from throwing.
    float recoil = 30;
    bool facesThrow = false;

    /// The ticks left at which the projectile flies.
    float releaseTick = 35;
    int projectile = ProjectileID::WoodenArrowHostile;
    int damage = 1;
    float shotSpeed = 11;
    float spread = 0.5f;
    /// Aims higher by this share of the distance.
    float aimLift = 0.1f;
    Vector2 muzzle{};
    /// How many ticks of its flight the projectile skips.
    float muzzlePush = 1;
    bool retargets = true;

    bool seeks = false;
    const LegacySoundStyle* cry = nullptr;
    int cryOdds = 0;
    /// Slips through whatever it is stuck at.
    bool phases = true;
    bool walks = true;
    bool minds = true;
    bool leavesByDay = false;
    bool swims = false;
};

struct Walker : BesiegerView<NPC> {
    float& stillTicks() const { return npc.ai[2]; }
    float& stuckTicks() const { return npc.ai[3]; }
};

/// Does what only this type does, and tells how it moves on; nothing when it does not move at all this tick.
std::optional<WalkerStyle> PrepareWalker(Walker walker, const NPCAimedTarget& target);

} // namespace sod
