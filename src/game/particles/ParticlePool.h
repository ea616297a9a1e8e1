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

    /// The next resting particle, or a new one. The search goes on from the last one found, since those before it are
    /// the newest.
    T& RequestParticle() {
        const auto isResting = [](const auto& particle) { return particle->IsRestingInPool(); };
        const auto start = _particles.begin() + _next;
        auto resting = std::find_if(start, _particles.end(), isResting);
        if (resting == _particles.end()) {
            resting = std::find_if(_particles.begin(), start, isResting);
            if (resting == start) {
                resting = _particles.insert(_particles.end(), _instantiator());
            }
        }
        _next = resting - _particles.begin() + 1;
        (*resting)->FetchFromPool();
        return **resting;
    }

    /// The pool keeps no such count.
    int CountParticlesInUse() const { return 0; }

private:
    ParticleInstantiator _instantiator;
    std::vector<std::unique_ptr<T>> _particles;
    std::ptrdiff_t _next = 0;
};

} // namespace sod
