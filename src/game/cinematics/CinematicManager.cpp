/*
 * Plays the queued films in turn, a frame an update; a film begins even while the game is paused
 * or unfocused, but its frames wait.
 */
#include "game/cinematics/CinematicManager.h"

#include "game/state/FrameState.h"

namespace sod {

CinematicManager& CinematicManager::Instance() {
    static CinematicManager only;
    return only;
}

void CinematicManager::Update(const GameTime&) {
    if (_films.empty()) {
        return;
    }
    Film& film = *_films.front();
    if (!film.IsActive()) {
        film.OnBegin();
    }
    if (Main::hasFocus && !Main::gamePaused && !film.OnUpdate()) {
        film.OnEnd();
        _films.pop_front();
    }
}

} // namespace sod
