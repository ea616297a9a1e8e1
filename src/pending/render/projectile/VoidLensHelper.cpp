/*
 * Holds a lens's position, opacity and frame number, all set at construction.
 */
#include "render/projectile/VoidLensHelper.h"

namespace sod {

// The fields are set before the body runs, so Pending() sees a complete object; the frame starts
// at 0.
VoidLensHelper::VoidLensHelper(Vector2 worldPosition, float lensOpacity)
    : position(worldPosition), opacity(lensOpacity), frameNumber(0) {
    Pending();
}

// Does not advance frameNumber, which stays 0.
void VoidLensHelper::Update() {
    Pending();
}

// Adds no entry, so the list keeps its length.
void VoidLensHelper::DrawToDrawData(List<DrawData>&, int) const {
    Pending();
}

} // namespace sod
