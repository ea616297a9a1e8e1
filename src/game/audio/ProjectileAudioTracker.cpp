#include "game/audio/ProjectileAudioTracker.h"

#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

ProjectileAudioTracker::ProjectileAudioTracker(const Projectile& projectile)
    : _expectedIndex(projectile.whoAmI), _expectedType(projectile.type) {}

bool ProjectileAudioTracker::IsActiveAndInGame() const {
    const Projectile& projectile = Main::projectile[_expectedIndex];
    return !Main::gameMenu() && projectile.active && projectile.type == _expectedType;
}

} // namespace sod
