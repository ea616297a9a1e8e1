/*
 * Update, clear and draw hooks of the particle renderer, which touch no particle directly.
 */
#include "render/particles/ParticleRenderer.h"

namespace sod {

void ParticleRenderer::Update() {
    Pending();
}

void ParticleRenderer::Clear() {
    Pending();
}

} // namespace sod

void sod::ParticleRenderer::Draw(SpriteBatch&) {
    Pending();
}
