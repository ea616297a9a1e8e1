#pragma once

namespace sod {

class Projectile;

/// The condition of a projectile's drone, which must end when the projectile dies or its slot is taken.
class ProjectileAudioTracker {
public:
    explicit ProjectileAudioTracker(const Projectile& projectile);

    bool IsActiveAndInGame() const;

private:
    int _expectedIndex;
    int _expectedType;
};

} // namespace sod
