#pragma once

#include "content/ids/Limits.h"
#include "framework/graphics/SpriteEffects.h"

namespace sod {

/// A drifting cloud. Clouds live in screen pixels, and the larger one is, the nearer and faster.
class Cloud {
public:
    /// Refills the sky at once.
    static void resetClouds();

    /// Tries once to add a cloud; one that would overlap another is dropped.
    static void addCloud();

    /// A picture-shaped cloud that the world's progress allows.
    static int RollRareCloud();

    /// Moves every cloud, and brings their number one nearer to `Main::numClouds`.
    static void UpdateClouds();

    void Update();

    Color cloudColor(Color bgColor) const { return bgColor * Min(scale * Alpha, 1); }

    Vector2 position;
    float scale = 0;
    float rotation = 0;
    float rSpeed = 0;
    bool active = false;
    SpriteEffects spriteDir = SpriteEffects::None;
    int type = 0;
    int width = 0;
    int height = 0;
    float Alpha = 0;
    /// Fading out.
    bool kill = false;

private:
    void Measure();
    Rectangle Bounds() const { return {ToInt(position.X), ToInt(position.Y), width, height}; }
};

namespace Main {
inline Array<Cloud, maxClouds> cloud{};
} // namespace Main

} // namespace sod
