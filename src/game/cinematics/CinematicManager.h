#pragma once

#include "game/cinematics/Film.h"

namespace sod {

class GameTime;

/// Plays films one after another.
class CinematicManager {
public:
    static CinematicManager& Instance();

    void PlayFilm(std::unique_ptr<Film> film) { _films.push_back(std::move(film)); }
    /// Once for every update of the game.
    void Update(const GameTime& gameTime);

private:
    std::deque<std::unique_ptr<Film>> _films;
};

} // namespace sod
