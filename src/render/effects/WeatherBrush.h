// One look for all that the weather drives along, be it water, snow or sand: a head, and a tail that fades out behind
// it.
#pragma once

#include "base/math/Color.h"
#include "base/math/Vector2.h"

namespace sod {

class SpriteBatch;
class Texture2D;

class WeatherBrush {
public:
    explicit WeatherBrush(SpriteBatch& batch);

    /// `way` leads from the end of the tail to the head. Both it and the width are in texels.
    void Streak(Vector2 head, Vector2 way, float width, Color color);
    /// As a streak, but of whole art pixels: a bright head, and a paler tail behind it. `thickness` is in art pixels.
    void Dash(Vector2 head, Vector2 way, int thickness, Color color);
    /// A dot of one or two art pixels; a flake of size 3 is a small crystal, and `shape` says which.
    void Flake(Vector2 centre, int size, Color color, int shape);
    /// A long cloud of powder without edges. `extent` is half its size.
    void Drift(Vector2 centre, Vector2 extent, Color color);

private:
    SpriteBatch& _batch;
    Texture2D* _plain;
};

} // namespace sod
