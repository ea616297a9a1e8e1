/*
 * Takes an Animator by value and calls Pending() without selecting a frame.
 */
#include "game/npc/frames/Animator.h"

namespace sod::Frames {

void AnimateOther(Animator) {
    Pending();
}

} // namespace sod::Frames
