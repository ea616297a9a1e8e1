/*
 * Checks that the drone camera tells the projectile it was given from another one that later
 * occupies the same slot.
 */
#include "game/camera/DroneCameraTracker.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

TEST(DroneCameraTracker, LetsGoWhenTheSlotIsReused) {
    const SmallWorld world;
    Projectile& drone = Main::projectile[7];
    drone.whoAmI = 7;
    drone.active = true;
    drone.owner = 0;
    Main::player[0].remoteVisionForDrone = true;
    DroneCameraTracker tracker;
    tracker.Track(drone);
    Vector2 camera;
    EXPECT_TRUE(tracker.TryTracking(camera));
    // The slot stays active with the same owner; only the type differs, and that alone must end
    // the tracking.
    drone.type++;
    EXPECT_FALSE(tracker.TryTracking(camera));
}

} // namespace
} // namespace sod
