/*
 * Sitting down, getting up and updating only call Pending(), and both lookups answer false.
 */
#include "player/PlayerPoses.h"

namespace sod {

void PlayerSittingHelper::SitDown(Player&, int, int) {
    Pending();
}

void PlayerSittingHelper::SitUp(Player&, bool) {
    Pending();
}

void PlayerSittingHelper::UpdateSitting(Player&) {
    Pending();
}

// With a false result the target outputs are left unassigned; read them on true alone.
bool PlayerSittingHelper::GetSittingTargetInfo(const Player&, int, int, int&, Vector2&, Vector2&, ExtraSeatInfo&) {
    Pending();
    return false;
}

// Returns no status and assigns neither offset, so the caller's starting values stay in effect.
void PlayerSittingHelper::GetSittingOffsetInfo(const Player&, Vector2&, float&) const {
    Pending();
}

bool PlayerSittingHelper::TryGetSittingBlock(const Player&, Tile&) const {
    Pending();
    return false;
}

} // namespace sod
