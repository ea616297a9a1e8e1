/*
 * World start, nightfall, log destruction and time updates each call Pending(), with no fairy
 * state kept between them here.
 */
#include "game/events/MysticLogFairiesEvent.h"

#include "base/core/Pending.h"

namespace sod {

void MysticLogFairiesEvent::WorldClear() {
    Pending();
}

void MysticLogFairiesEvent::StartWorld() {
    Pending();
}

void MysticLogFairiesEvent::StartNight() {
    Pending();
}

void MysticLogFairiesEvent::FallenLogDestroyed() {
    Pending();
}

void MysticLogFairiesEvent::UpdateTime() {
    Pending();
}

} // namespace sod
