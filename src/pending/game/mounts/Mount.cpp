/*
 * Presents a mount that changes nothing about its rider. The actions (mounting, dismounting,
 * resetting, buff checks) run Pending() without touching the player, and the numeric queries give
 * zero, so adding an offset, boost or speed from here has no effect. The yes/no queries answer
 * false, apart from the two about facing direction. No method reads a field, so an answer does not
 * depend on an earlier SetMount() or Reset().
 */
#include "game/mounts/Mount.h"

namespace sod {

void Mount::Reset() {
    Pending();
}

void Mount::SetMount(int, Player&, bool) {
    Pending();
}

void Mount::Dismount(Player&) {
    Pending();
}

bool Mount::CanMount(int, Player&) const {
    Pending();
    return false;
}

void Mount::CheckMountBuff(Player&) {
    Pending();
}

bool Mount::CheckBuff(int) const {
    Pending();
    return false;
}

IEntitySource Mount::GetProjectileSpawnSource(const Player&) const {
    Pending();
    return {};
}

int Mount::BuffType() const {
    Pending();
    return 0;
}

int Mount::BodyFrame() const {
    Pending();
    return 0;
}

int Mount::XOffset() const {
    Pending();
    return 0;
}

int Mount::YOffset() const {
    Pending();
    return 0;
}

int Mount::PlayerXOFfset() const {
    Pending();
    return 0;
}

int Mount::PlayerOffset() const {
    Pending();
    return 0;
}

int Mount::PlayerOffsetHitbox() const {
    Pending();
    return 0;
}

int Mount::PlayerHeadOffset() const {
    Pending();
    return 0;
}

int Mount::HeightBoost() const {
    Pending();
    return 0;
}

float Mount::RunSpeed() const {
    Pending();
    return 0;
}

float Mount::DashSpeed() const {
    Pending();
    return 0;
}

float Mount::Acceleration() const {
    Pending();
    return 0;
}

float Mount::FallDamage() const {
    Pending();
    return 0;
}

int Mount::JumpHeight(float) const {
    Pending();
    return 0;
}

float Mount::JumpSpeed(float) const {
    Pending();
    return 0;
}

bool Mount::AutoJump() const {
    Pending();
    return false;
}

bool Mount::BlockExtraJumps() const {
    Pending();
    return false;
}

bool Mount::IsConsideredASlimeMount() const {
    Pending();
    return false;
}

bool Mount::Cart() const {
    Pending();
    return false;
}

bool Mount::Directional() const {
    Pending();
    // True, unlike most flags here; AllowDirectionChange() agrees with it, so both facing queries
    // give the same answer.
    return true;
}

const MountDelegatesData& Mount::Delegations() const {
    Pending();
    // The result is returned by reference, so it needs an object that outlives the call; a
    // temporary would dangle. The static is built on the first call and shared by every Mount.
    static const MountDelegatesData none;
    return none;
}

Vector2 Mount::Origin() const {
    Pending();
    return {};
}

bool Mount::AllowDirectionChange() const {
    Pending();
    return true;
}

float Mount::AbilityCharge() const {
    Pending();
    return 0;
}

} // namespace sod
