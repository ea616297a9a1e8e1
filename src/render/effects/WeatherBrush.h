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
    /// A round flake, one to four art pixels wide. The larger ones are soft around a bright heart.
    void Flake(Vector2 centre, int size, Color color);

private:
    void Fill(Vector2 corner, Vector2 size, Color color);

    SpriteBatch& _batch;
    Texture2D* _plain;
};

} // namespace sod
