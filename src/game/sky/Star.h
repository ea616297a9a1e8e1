// The stars of the night sky. The first Main::numStars of Main::star are in use.
#pragma once

#include "base/core/Array.h"
#include "base/math/Vector2.h"
#include "content/ids/Limits.h"

namespace sod {

class Star {
public:
    static inline bool dayCheck = false;
    /// Scales how often stars fall tonight.
    static inline float starfallBoost = 1;
    static inline int starFallCount = 0;

    /// Makes a new sky, or replaces one star.
    static void SpawnStars(int index = -1);
    static void UpdateStars();
    static void NightSetup();
    /// Drops the visible star nearest to a place in the world.
    static void StarFall(float positionX);

    void Fall();
    void Update();

    Vector2 position;
    float scale = 0;
    float rotation = 0;
    int type = 0;
    float twinkle = 0;
    float twinkleSpeed = 0;
    float rotationSpeed = 0;
    bool falling = false;
    /// It has left the sky and waits to be replaced.
    bool hidden = false;
    Vector2 fallSpeed;
    int fallTime = 0;
    float fadeIn = 0;
};

namespace Main {

inline Array<Star, maxStars> star{};

} // namespace Main

} // namespace sod
