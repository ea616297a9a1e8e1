#pragma once

// The pets and minions that walk beside their owner: what the steps of one update share.

#include "content/ids/ProjectileID.h"
#include "game/entities/Projectile.h"
#include "game/projectile/ai/companions/Companions.h"

namespace sod::ProjectileAI {

struct Walker {
    enum class Mode { StandsForScript = -2, WalksForScript = -1, Walks = 0, Flies = 1 };

    Projectile& pet;
    Player& owner;
    /// Set by what spawned it for a scene, in which it leaves its owner alone.
    const bool isScripted = pet.ai[0] < 0;
    bool goLeft = false;
    bool goRight = false;
    // A minion in front of a creature.
    bool hasTarget = false;
    bool isPouncing = false;
    Vector2 toTarget{};

    Mode mode() const { return static_cast<Mode>(ToInt(pet.ai[0])); }
    void Enter(Mode next) const { pet.ai[0] = static_cast<float>(next); }

    /// Steps until a minion may act again.
    float& cooldown() const { return pet.ai[1]; }
    /// Above 0 while a minion fights.
    float& attackTimer() const { return pet.localAI[0]; }
    /// Steps for which a spider that has just bitten does no harm.
    float& biteCooldown() const { return pet.localAI[1]; }

    bool IsPygmy() const { return pet.type >= ProjectileID::Pygmy && pet.type <= ProjectileID::Pygmy4; }
    bool IsSpiderMinion() const {
        return pet.type >= ProjectileID::VenomSpider && pet.type <= ProjectileID::DangerousSpider;
    }
    bool IsMinion() const { return IsPygmy() || IsSpiderMinion() || pet.type == ProjectileID::BabySlime; }
    /// A bank that players open.
    bool IsStorage() const { return pet.type == ProjectileID::LugboxPet; }

    bool WantsToMove() const { return goLeft || goRight; }
    void GoTowards(float x, float deadZone) {
        goLeft = pet.Center().X > x + deadZone;
        goRight = pet.Center().X < x - deadZone;
    }
    void StandStill() { goLeft = goRight = false; }

    bool HasWallBehind() const;
    /// The walls behind its middle and the cells above and below.
    int CountWallsBehind() const;
    /// Changes its box, keeping its feet in place.
    void Resize(int size) const;
    void Fall(float gravity = 0.4f, float terminalSpeed = 10) const;
    /// Rises in water towards an owner above. False when it is not in such water.
    bool Swim() const;
};

/// Counts up, shows the next frame past `pace`, and keeps within a run of frames.
void Cycle(Projectile& pet, int first, int last, int step, int pace);
/// The same, going on with frame `again` after the last.
void Cycle(Projectile& pet, int first, int last, int step, int pace, int again);
/// The frames in which a spider clings to a wall. It starts with the last.
void Climb(Projectile& spider, int first, int last, int pace);
void Show(Projectile& pet, int frame);
/// How much faster the legs of a walker go at its speed.
int StrideOf(const Projectile& pet, float share = 1);

/// Whether the type never walks, and so has a step of its own.
bool IsHoverer(int type);
void Hover(Walker& walker);

void ChooseTarget(Walker& minion);
/// Poses a walking minion and lets it fall, or climb the walls behind it.
void PoseWalkingMinion(Walker& minion);
void PoseFlyingMinion(const Walker& minion);

void PoseWalkingPet(Walker& walker);
void PoseFlyingPet(Walker& walker);
void ShedFlightTrail(const Walker& walker);

} // namespace sod::ProjectileAI
