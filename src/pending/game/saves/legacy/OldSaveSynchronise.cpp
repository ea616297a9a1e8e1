/*
 * Runs the copying of old saves as one Pending() call, touching no files itself.
 */
#include "game/saves/legacy/OldSaveSynchronise.h"

namespace sod {

void OldSaveSynchronise::CopyOldSaves() {
    Pending();
}

} // namespace sod
