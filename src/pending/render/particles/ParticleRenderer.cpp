#include "render/particles/ParticleRenderer.h"

namespace sod {

void ParticleRenderer::Update() {
    Pending();
}

} // namespace sod
