#pragma once

// The minions that run at enemies and pounce, and three pets that move like them.

#include "content/ids/ProjectileID.h"
#include "game/projectile/ai/companions/Companions.h"

namespace sod::ProjectileAI {

struct Pouncer {
    static constexpr float kWalking = 0;
    static constexpr float kFlying = 1;
    static constexpr float kLunging = 2;
    /// A tiger that is away on its leaps.
    static constexpr float kLeaping = 4;
    /// A tiger over a target in the air.
    static constexpr float kHovering = 5;

    static constexpr int kAttackRange = 800;

    Projectile& body;
    Player& owner;
    /// What it attacks this step.
    NPC* prey = nullptr;
    /// Where it walks.
    Vector2 goal{};

    float& mode() const { return body.ai[0]; }
    /// Steps left of a lunge or of the leaps.
    float& timer() const { return body.ai[1]; }

    bool IsPirate() const {
        return body.type >= ProjectileID::OneEyedPirate && body.type <= ProjectileID::PirateCaptain;
    }
    bool IsTiger() const {
        return body.type >= ProjectileID::StormTigerTier1 && body.type <= ProjectileID::StormTigerTier3;
    }
    bool IsSmallTiger() const { return body.type == ProjectileID::StormTigerTier1; }
    bool IsFrog() const { return body.type == ProjectileID::VampireFrog; }
    bool IsFlinx() const { return body.type == ProjectileID::FlinxMinion; }
    /// Those that only roll.
    bool IsBlock() const {
        return body.type == ProjectileID::CompanionCube || body.type == ProjectileID::DirtiestBlock;
    }
    bool IsPet() const { return IsBlock() || body.type == ProjectileID::CrimsonHeart; }

    /// The steps of a lunge.
    int lungeLength() const { return IsFrog() ? 20 : 15; }

    void Enter(float next, float time = 0) const {
        mode() = next;
        timer() = time;
        body.netUpdate = true;
    }
    /// Whether the target is within reach of the minion or its owner.
    bool IsPreyInRange() const {
        float mine = 0;
        float owners = 0;
        bool closerIsMe = false;
        return prey != nullptr && body.IsInRangeOfMeOrMyOwner(*prey, kAttackRange, mine, owners, closerIsMe);
    }
};

// The tigers.

/// Sheds storm dust, and now and then leaps through several enemies.
void Prowl(const Pouncer& tiger);
/// Rises to a target that no ground is near, or bounces off one that it touches.
[[nodiscard]] Step MeetPrey(const Pouncer& tiger);
void HoverOverPrey(const Pouncer& tiger);

// The pets.

void RollAsPet(const Pouncer& pet);
/// The dirt that a block loses in the air and where it lands.
void ShedDirtInFlight(const Pouncer& pet);
void ShedDirtOnLanding(const Pouncer& pet, bool stands);

void PoseInFlight(const Pouncer& pouncer);
void PoseInLunge(const Pouncer& pouncer);
void PoseOnFoot(const Pouncer& pouncer);

} // namespace sod::ProjectileAI
