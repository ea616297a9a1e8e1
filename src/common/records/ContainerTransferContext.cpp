/*
 * Builds a transfer context from a projectile, of which only the centre is used.
 */
#include "common/records/ContainerTransferContext.h"

#include "projectile/Projectile.h"

namespace sod {

ContainerTransferContext ContainerTransferContext::FromProjectile(const Projectile& projectile) {
    return ContainerTransferContext(projectile.Center());
}

} // namespace sod
