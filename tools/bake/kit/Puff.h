#pragma once

#include "bake/kit/Canvas.h"
#include "bake/kit/Chance.h"

namespace sod::bake {

struct Box {
    int left = 0;
    int top = 0;
    int width = 0;
    int height = 0;
};

/// An oval in one colour whose edge is a row of round lobes about `lobe` pixels across.
void DrawScallopedOval(Canvas& canvas, Box box, int lobe, Rgba color, Dice& dice);

/// A billowing mass lit from the upper left: a clump of leaves, a bush, a cloud.
void DrawPuff(Canvas& canvas, Box box, int lobe, const Ramp& ramp, Dice& dice);

} // namespace sod::bake
