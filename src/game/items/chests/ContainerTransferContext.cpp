#include "game/items/chests/ContainerTransferContext.h"

#include "game/entities/Projectile.h"

namespace sod {

ContainerTransferContext ContainerTransferContext::FromProjectile(const Projectile& projectile) {
    return ContainerTransferContext(projectile.Center());
}

} // namespace sod
