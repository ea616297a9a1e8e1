/*
 * Answers minecart track queries with neutral results: no collision flags, no rotation, not on a
 * track. The reference parameters are unnamed, so positions and velocities passed in come back
 * exactly as the caller set them.
 */
#include "game/mounts/MinecartPhysics.h"

namespace sod::Minecart {

BitsByte TrackCollision(Player&, Vector2&, Vector2&, Vector2&, int, int, bool, bool, int, bool,
                        const MountDelegatesData&) {
    Pending();
    return {};
}

float TrackRotation(Player&, float&, Vector2, int, int, bool, bool, const MountDelegatesData&) {
    Pending();
    return 0;
}

bool OnTrack(Vector2, int, int) {
    Pending();
    return false;
}

bool GetOnTrack(int, int, Vector2&, int, int) {
    Pending();
    return false;
}

void HitTrackSwitch(Vector2, int, int) {
    Pending();
}

void WheelSparks(void (*)(Vector2), Vector2, int, int, int) {
    Pending();
}

} // namespace sod::Minecart
