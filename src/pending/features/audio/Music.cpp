/*
 * The audio update of Main, which only calls Pending.
 */
#include "features/audio/Music.h"

namespace sod {

void Main::UpdateAudio() {
    Pending();
}

} // namespace sod
