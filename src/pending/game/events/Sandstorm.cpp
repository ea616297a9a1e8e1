/*
 * Starting and stopping a storm, its dust and its sky effect only call Pending(), and dust is told
 * not to persist.
 */
#include "game/events/Sandstorm.h"

#include "base/core/Pending.h"

namespace sod {

void Sandstorm::UpdateTime() {
    Pending();
}

void Sandstorm::StartSandstorm() {
    Pending();
}

void Sandstorm::StopSandstorm() {
    Pending();
}

void Sandstorm::HandleEffectAndSky(bool) {
    Pending();
}

void Sandstorm::EmitDust() {
    Pending();
}

bool Sandstorm::ShouldSandstormDustPersist() {
    Pending();
    return false;
}

void Sandstorm::WorldClear() {
    Pending();
}

} // namespace sod
