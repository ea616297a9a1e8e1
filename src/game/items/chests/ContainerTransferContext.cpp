#include "game/items/chests/ContainerTransferContext.h"

#include "game/projectile/Projectile.h"

namespace sod {

ContainerTransferContext ContainerTransferContext::FromProjectile(const Projectile& projectile) {
    return ContainerTransferContext(projectile.Center());
}

} // namespace sod
