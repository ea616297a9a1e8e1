/*
 * Declares a manager that is reached through Instance and advanced with the game time.
 */
#pragma once

namespace sod {

struct GameTime;

class CinematicManager {
public:
    static CinematicManager& Instance();
    void Update(const GameTime& gameTime);
};

} // namespace sod
