/*
 * Choosing a sound from a style calls Pending and yields null.
 */
#include "features/audio/SoundStyle.h"

#include "common/core/Pending.h"

namespace sod {

SoundEffect* LegacySoundStyle::GetRandomSound() const {
    Pending();
    return nullptr;
}

} // namespace sod
