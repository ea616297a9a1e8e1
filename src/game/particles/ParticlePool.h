#pragma once

#include <functional>
#include <vector>

namespace sod {

/// A particle that puts itself to rest when it is done, so that its pool can hand it out again.
class IPooledParticle {
public:
    virtual ~IPooledParticle() = default;

    virtual bool IsRestingInPool() const = 0;
    virtual void RestInPool() = 0;
    virtual void FetchFromPool() = 0;
};

/// Owns every particle it ever made, and only grows.
template <class T>
class ParticlePool {
public:
    using ParticleInstantiator = std::function<std::unique_ptr<T>()>;

    ParticlePool(int initialPoolSize, ParticleInstantiator instantiator) : _instantiator(std::move(instantiator)) {
        _particles.reserve(initialPoolSize);
    }

    /// The first resting particle, or a new one.
    T& RequestParticle() {
        const auto resting =
            std::ranges::find_if(_particles, [](const auto& particle) { return particle->IsRestingInPool(); });
        T& particle = resting != _particles.end() ? **resting : *_particles.emplace_back(_instantiator());
        particle.FetchFromPool();
        return particle;
    }

    /// The pool keeps no such count.
    int CountParticlesInUse() const { return 0; }

private:
    ParticleInstantiator _instantiator;
    std::vector<std::unique_ptr<T>> _particles;
};

} // namespace sod
