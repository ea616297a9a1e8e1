/*
 * Content loading and per-frame update for liquids, both without a visible result to the caller.
 */
#include "render/tiles/LiquidRenderer.h"

namespace sod {

void LiquidRenderer::LoadContent() {
    Pending();
}

void LiquidRenderer::Update(const GameTime&) {
    Pending();
}

} // namespace sod
