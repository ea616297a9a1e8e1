/*
 * Gore creation, measuring and updating. Creation gives back the Refused slot for any request, by
 * index or by reference, and the measuring methods return fixed sizes.
 */
#include "render/particles/Gore.h"
#include "render/particles/GorePool.h"

namespace sod {

void Gore::SetNumFrames(uint8_t) {
    Pending();
}

float Gore::Width() const {
    Pending();
    // Width and height are both 1 for any gore type, so neither is zero if used as a divisor.
    return 1;
}

float Gore::Height() const {
    Pending();
    return 1;
}

Rectangle Gore::AABBRectangle() const {
    Pending();
    // A value-initialised rectangle, not one built from Width() and Height().
    return {};
}

int Gore::NewGore(Vector2, Vector2, int, float) {
    Pending();
    // Callers should compare the index with Refused before treating the gore as newly made.
    return Refused;
}

Gore& Gore::NewGoreDirect(Vector2, Vector2, int, float) {
    Pending();
    // A reference cannot be null, so the Refused element is returned instead. The gore array must
    // therefore have an element at that index. Callers that write to the result share that one
    // element.
    return Main::gore[Refused];
}

Gore& Gore::NewGorePerfect(Vector2, Vector2, int, float) {
    Pending();
    return Main::gore[Refused];
}

void Gore::Update() {
    Pending();
}

Color Gore::GetAlpha(Color newColor) const {
    Pending();
    return newColor;
}

bool Gore::DeactivateIfOutsideOfWorld() {
    Pending();
    // False for any position, and the gore is left as it is.
    return false;
}

} // namespace sod
