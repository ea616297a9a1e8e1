/*
 * Handles closing the NPC dialogue by calling Pending().
 */
#include "gui/pages/GUINPCDialogue.h"

namespace sod {

void GUINPCDialogue::Close() {
    Pending();
}

} // namespace sod
