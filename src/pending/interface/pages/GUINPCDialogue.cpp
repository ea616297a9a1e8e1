/*
 * Close calls Pending(), and IsOver answers false for every position.
 */
#include "interface/pages/GUINPCDialogue.h"

namespace sod {

void GUINPCDialogue::Close() {
    Pending();
}

bool GUINPCDialogue::IsOver(Vector2) {
    Pending();
    return {};
}

} // namespace sod
