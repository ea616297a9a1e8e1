#pragma once

namespace sod {

class Texture2D;

/// The pictures that stand for teams, and for peace and fights between players.
struct TeamSign {
    /// Crossed swords for those who fight other players, a shield for the rest, in the team's colour.
    static TeamSign Stance(bool fights, int team);
    static TeamSign Flag(int team);
    static std::string Name(int team);

    void Draw(Vector2 position, float scale) const;

    Texture2D* sheet = nullptr;
    Rectangle frame;
    /// For while it is pointed at.
    Rectangle highlight;
};

} // namespace sod
