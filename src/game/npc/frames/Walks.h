// Walks that several families share.
#pragma once

#include "game/npc/frames/Animator.h"

namespace sod::Frames {

/// A walk with one frame for standing and one for each half of a jump.
struct Walk {
    int rising = 0;
    int falling = 0;
    int standing = 0;
    int first = 0;
    /// Negative for the last frame of the sheet.
    int last = -1;
    double step = 6;
    // The counter gains `perPixel` for each pixel and `perTick` for each tick.
    float perPixel = 1;
    float perTick = 1;
};

/// Walks, jumps and stands by the record.
void Stride(Animator sheet, const Walk& walk);

/// One frame serves for both jumping and turning.
void Shamble(Animator sheet, int offBalance, std::initializer_list<Band> walk);

/// Points a swimmer along its way, and turns its picture over when it turns back.
void LeanIntoSwim(NPC& npc);

/// Brings a swimmer upright again on land.
void StandUp(NPC& npc);

} // namespace sod::Frames
