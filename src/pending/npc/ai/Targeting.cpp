/*
 * Targeting methods that consistently report no target: the queries answer false or -1, and the
 * selecting methods assign no target field.
 */
#include "common/records/NPCAimedTarget.h"
#include "npc/NPC.h"
#include "player/Player.h"

namespace sod {

bool NPC::SupportsNPCTargets() const {
    Pending();
    return false;
}

bool NPC::HasValidTarget() const {
    Pending();
    return false;
}

// Hands out Player::EmptyPlayer() because a reference cannot be null; call HasValidTarget() to
// learn whether there is a target.
Player& NPC::TargetPlayer() const {
    Pending();
    return Player::EmptyPlayer();
}

NPCAimedTarget NPC::GetTargetData(bool) const {
    Pending();
    return {};
}

void NPC::TargetClosest(bool) {
    Pending();
}

void NPC::TargetClosest_WOF(bool) {
    Pending();
}

void NPC::TargetClosestUpgraded(bool, std::optional<Vector2>) {
    Pending();
}

int NPC::FindClosestPlayer() const {
    Pending();
    return -1;
}

// The float reference is not written when -1 is returned.
int NPC::FindClosestPlayer(float&) const {
    Pending();
    return -1;
}

void NPC::FaceTarget() {
    Pending();
}

} // namespace sod
