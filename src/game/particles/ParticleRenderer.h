#pragma once

namespace sod {

class SpriteBatch;

struct ParticleRendererSettings {
    /// Added to every particle's position when it is drawn.
    Vector2 AnchorPosition;
};

class IParticle {
public:
    virtual ~IParticle() = default;

    virtual void Update(const ParticleRendererSettings& settings) = 0;

    /// Draws into an open batch.
    virtual void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) = 0;

    bool ShouldBeRemovedFromRenderer = false;

protected:
    /// From 0 at `from` to 1 at `to`. A ramp of no length is already over.
    static float Ramp(float from, float to, float value);
};

/// Updates and draws particles in the order they were added.
class ParticleRenderer {
public:
    /// For a particle that belongs to a pool, to which it returns when it is finished.
    void Add(IParticle& particle);
    void Add(std::shared_ptr<IParticle> particle) { Particles.push_back(std::move(particle)); }

    void Clear();
    void Update();
    void Draw(SpriteBatch& spriteBatch);

    ParticleRendererSettings Settings;
    std::vector<std::shared_ptr<IParticle>> Particles;
};

namespace Main {
inline ParticleRenderer ParticleSystem_World_OverPlayers;
inline ParticleRenderer ParticleSystem_World_BehindPlayers;
} // namespace Main

} // namespace sod
