/*
 * Denies flight, hovering and aiming for any mount, and leaves timers and charge untouched. The
 * recovery and charge methods only call Pending().
 */
#include "game/mounts/Mount.h"

namespace sod {

bool Mount::CanFly() const {
    Pending();
    return false;
}

bool Mount::CanHover() const {
    Pending();
    return false;
}

// Independent of CanHover: both answers are fixed, and neither method consults the other.
bool Mount::DoesHoverIgnoresFatigue() const {
    Pending();
    return false;
}

bool Mount::Flight() {
    Pending();
    return false;
}

bool Mount::Hover(Player&) {
    Pending();
    return false;
}

void Mount::ResetFlightTime(float) {
    Pending();
}

void Mount::FatigueRecovery() {
    Pending();
}

void Mount::AbilityRecovery() {
    Pending();
}

void Mount::StartAbilityCharge(Player&) {
    Pending();
}

void Mount::StopAbilityCharge() {
    Pending();
}

void Mount::UseAbility(Player&, Vector2, bool) {
    Pending();
}

bool Mount::AimAbility(Player&, Vector2) {
    Pending();
    return false;
}

void Mount::ResetHeadPosition() {
    Pending();
}

} // namespace sod
