/*
 * Provides the single cinematic manager and its per-frame update, which ignores the game time.
 */
#include "render/sky/CinematicManager.h"

namespace sod {

CinematicManager& CinematicManager::Instance() {
    Pending();
    // Built on the first call and reused afterwards; callers hold a reference and do not own it.
    static CinematicManager only;
    return only;
}

void CinematicManager::Update(const GameTime&) {
    Pending();
}

} // namespace sod
