#pragma once

#include "base/math/Vector2.h"

namespace sod {

class Player;
class Projectile;

/// Where the container is that items move to, so that they can be shown flying into it.
class ContainerTransferContext {
public:
    ContainerTransferContext() = default;
    explicit ContainerTransferContext(Vector2 position) : CanVisualizeTransfers(true), _position(position) {}

    static ContainerTransferContext FromProjectile(const Projectile& projectile);
    /// The middle of the two-by-two container whose top left cell is (x, y).
    static ContainerTransferContext FromBlockPosition(int x, int y) {
        return ContainerTransferContext(Point(x, y).ToWorldCoordinates(16, 16));
    }
    static ContainerTransferContext FromUnknown(const Player&) { return {}; }

    Vector2 GetContainerWorldPosition() const { return _position; }

    bool CanVisualizeTransfers = false;

private:
    Vector2 _position;
};

} // namespace sod
