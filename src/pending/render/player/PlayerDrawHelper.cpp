/*
 * Leaves the draw data as the caller passed it, without choosing a shader from the int.
 */
#include "render/player/PlayerDrawHelper.h"

namespace sod {

void PlayerDrawHelper::SetShaderForData(Player&, int, DrawData&) {
    Pending();
}

} // namespace sod
