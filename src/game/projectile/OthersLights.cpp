#include "game/projectile/OthersLights.h"

#include "base/core/Clock.h"
#include "base/utils/AnyOf.h"
#include "content/ids/AllProjectiles.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"

namespace sod::OthersLights {
namespace {

constexpr int kGone = -1;

struct Light {
    int slot;
    Vector2 place;
    bool isSphere;
    TimeSpan begun;
    /// Once it has gone.
    TimeSpan darkUntil;
};
std::vector<Light> lights;

bool IsLight(const Projectile& shot) {
    return shot.active &&
           IsAnyOf(shot.type, {ProjectileID::SiegeExplosiveTrapT1Explosion, ProjectileID::SiegeExplosiveTrapT2Explosion,
                               ProjectileID::SiegeExplosiveTrapT3Explosion, ProjectileID::Electrosphere});
}

/// Notes which have gone, or lose their slot to another.
void NoteGone(int takenSlot) {
    const TimeSpan now = Clock::Now();
    for (Light& light : lights) {
        if (light.slot != kGone && (light.slot == takenSlot || !IsLight(Main::projectile[light.slot]))) {
            light.slot = kGone;
            // A sphere fades only once its weapon has made the next.
            const bool isEarly = now - light.begun < TimeSpan::FromSeconds(light.isSphere ? 0.31 : 0.2);
            light.darkUntil = isEarly ? light.begun + TimeSpan::FromSeconds(0.45) : now;
        }
    }
    std::erase_if(lights, [=](const Light& light) { return light.slot == kGone && light.darkUntil <= now; });
}

} // namespace

void NoteBegun(int slot) {
    constexpr float kReach = 144;
    Projectile& shot = Main::projectile[slot];
    if (!IsLight(shot)) {
        return;
    }
    NoteGone(slot);
    shot.active = std::ranges::none_of(
        lights, [&](const Light& light) { return light.slot == kGone && shot.Distance(light.place) < kReach; });
    if (shot.active) {
        lights.push_back({.slot = slot,
                          .place = shot.Center(),
                          .isSphere = shot.type == ProjectileID::Electrosphere,
                          .begun = Clock::Now()});
    }
}

void NoteEnded() {
    NoteGone(kGone);
}

} // namespace sod::OthersLights
