// A raindrop. Main::rain() holds the current user's.
#pragma once

#include "base/math/Vector2.h"
#include "content/ids/Limits.h"

namespace sod {

class Rain {
public:
    /// Spawns this tick's drops.
    static void MakeRain();
    // Each returns the slot used, or Main::maxRain.
    static int NewRain(Vector2 position, Vector2 velocity);
    static int NewRainForced(Vector2 position, Vector2 velocity);
    static Vector2 GetRainFallVelocity();
    static void ClearRain();

    /// What a drop leaves for a moment where it lands.
    struct Splash {
        static constexpr int kTicks = 12;

        Vector2 position;
        int ticksLeft = 0;
        bool onLiquid = false;
        /// By how much the ground falls away for each pixel to the right: -1, 0 or 1.
        int slope = 0;
    };
    /// The current user's.
    static std::span<const Splash> Splashes();

    /// Moves the current user's drops by a tick.
    static void UpdateRain();
    void Update();

    Vector2 position;
    Vector2 velocity;
    float scale = 0;
    float rotation = 0;
    int alpha = 0;
    bool active = false;
    std::uint8_t type = 0;
};

} // namespace sod
