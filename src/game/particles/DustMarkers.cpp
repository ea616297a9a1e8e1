/*
 * Marks points, lines and boxes in the world with still, coloured dust. The `QuickDust` overloads
 * all end in the one that takes a pixel position, and the larger shapes call it point by point and
 * adjust the dust it returns. Markers are ordinary spawns, so `NewDust` can refuse some of them
 * and leave gaps.
 */
#include "game/entities/Dust.h"

#include "content/ids/DustID.h"
#include "game/state/TileSize.h"

namespace sod {

Dust& Dust::QuickDust(int tileX, int tileY, Color tint) {
    return QuickDust(Vector2(tileX * kTileSize + 8, tileY * kTileSize + 8), tint);
}

Dust& Dust::QuickDust(Point tileCoords, Color tint) {
    return QuickDust(tileCoords.X, tileCoords.Y, tint);
}

Dust& Dust::QuickDust(Vector2 pos, Color tint) {
    Dust& dust = NewDustPerfect(pos, DustID::RainbowMk2, Vector2::Zero, 0, tint);
    dust.fadeIn = 1;
    dust.noLight = true;
    dust.noGravity = true;
    return dust;
}

Dust& Dust::QuickDustSmall(Vector2 pos, Color tint, bool floorPositionValues) {
    Dust& dust = QuickDust(pos, tint);
    dust.fadeIn = 0;
    dust.scale = 0.35f;
    if (floorPositionValues) {
        // Drops the fractions, so that the marker sits on whole pixels.
        dust.position = {ToInt(pos.X), ToInt(pos.Y)};
    }
    return dust;
}

void Dust::QuickDustLine(Vector2 start, Vector2 end, float splits, Color tint) {
    constexpr float kScale = 0.3f;
    QuickDust(start, tint).scale = kScale;
    QuickDust(end, tint).scale = kScale;
    // With 4 splits the marks lie at 0, 0.25, 0.5 and 0.75. A count of 0 makes the step infinite
    // and a negative one leads below 0; the two conditions end the loop in either case.
    for (float along = 0; along >= 0 && along < 1; along += 1 / splits) {
        QuickDust(Vector2::Lerp(start, end, along), tint).scale = kScale;
    }
}

void Dust::QuickBox(Vector2 topLeft, Vector2 bottomRight, int divisions, Color tint,
                    const std::function<void(Dust&)>& manipulator) {
    // Two divisions give 4 steps and so 5 marks along each side, corners included.
    const int steps = divisions + 2;
    for (int step = 0; step <= steps; ++step) {
        const Vector2 along = Vector2::Lerp(topLeft, bottomRight, ToFloat(step) / steps);
        for (const Vector2 point : {Vector2(along.X, topLeft.Y), Vector2(along.X, bottomRight.Y),
                                    Vector2(topLeft.X, along.Y), Vector2(bottomRight.X, along.Y)}) {
            Dust& dust = QuickDust(point, tint);
            if (manipulator) {
                manipulator(dust);
            }
        }
    }
}

void Dust::DrawDebugBox(Rectangle box) {
    for (int i = 0; i <= box.Width; ++i) {
        for (int j = 0; j <= box.Height; ++j) {
            if (i == 0 || j == 0 || i == box.Width - 1 || j == box.Height - 1) {
                QuickDust(Vector2(box.X + i, box.Y + j), Color::White).scale = 1;
            }
        }
    }
}

} // namespace sod
