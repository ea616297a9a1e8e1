/*
 * Keeps a list of live particles and hands pooled ones back when they are done. A particle that
 * flags itself during Update is no longer drawn, and leaves the list at the start of the next
 * Update.
 */
#include "game/particles/ParticleRenderer.h"

#include "game/particles/ParticlePool.h"

namespace sod {
namespace {

void ReturnToPool(IParticle& particle) {
    if (auto* pooled = dynamic_cast<IPooledParticle*>(&particle)) {
        pooled->RestInPool();
    }
}

} // namespace

void ParticleRenderer::Add(IParticle& particle) {
    // A pointer without an owner.
    Particles.emplace_back(std::shared_ptr<void>(), &particle);
}

void ParticleRenderer::Clear() {
    for (const auto& particle : Particles) {
        ReturnToPool(*particle);
    }
    Particles.clear();
}

void ParticleRenderer::Update() {
    std::erase_if(Particles, [](const auto& particle) {
        if (particle->ShouldBeRemovedFromRenderer) {
            // It has to leave the list in this same pass, since the pool may now hand it out again
            // and Add would list it twice.
            ReturnToPool(*particle);
        }
        return particle->ShouldBeRemovedFromRenderer;
    });
    for (const auto& particle : Particles) {
        particle->Update(Settings);
    }
}

void ParticleRenderer::Draw(SpriteBatch& spriteBatch) {
    for (const auto& particle : Particles) {
        if (!particle->ShouldBeRemovedFromRenderer) {
            particle->Draw(Settings, spriteBatch);
        }
    }
}

} // namespace sod
