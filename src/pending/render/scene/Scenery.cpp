/*
 * Scene drawing hooks for dropped items, dust, gore, rain and particles. They take their input
 * from shared state, apart from a sprite batch in one case, and none draws directly.
 */
#include "render/particles/DrawParticles.h"
#include "render/particles/ParticleRenderer.h"
#include "render/scene/DroppedItems.h"
#include "render/scene/UndergroundBackground.h"
#include "render/sky/SkyBodies.h"
#include "render/sky/SkyManager.h"
#include "render/sky/SurfaceBackground.h"

namespace sod {

void Main::DrawItems() {
    Pending();
}

void Main::DrawDust() {
    Pending();
}

void Main::DrawGore() {
    Pending();
}

// Kept apart from DrawGore(), so the two can be called at different points of a frame.
void Main::DrawBackGore() {
    Pending();
}

void Main::DrawRain() {
    Pending();
}

void ParticleRenderer::Draw(SpriteBatch&) {
    Pending();
}

} // namespace sod
