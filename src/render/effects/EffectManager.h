#pragma once

#include <any>
#include <map>
#include <string>
#include <vector>

namespace sod {

enum class EffectPriority { VeryLow, Low, Medium, High, VeryHigh };

/// Whatever an effect wants to be told when it is switched.
using EffectArguments = std::vector<std::any>;

/// A full-screen effect that is switched on and off by name: a filter, an overlay or a sky.
class GameEffect {
public:
    explicit GameEffect(EffectPriority priority = EffectPriority::VeryLow) : _priority(priority) {}
    virtual ~GameEffect() = default;

    bool IsLoaded() const { return _isLoaded; }
    EffectPriority Priority() const { return _priority; }
    /// Calls `OnLoad` the first time.
    void Load() {
        if (!std::exchange(_isLoaded, true)) {
            OnLoad();
        }
    }

    virtual void OnLoad() {}
    virtual bool IsVisible() = 0;
    virtual void Activate(Vector2 position, const EffectArguments& args = {}) = 0;
    virtual void Deactivate(const EffectArguments& args = {}) = 0;

    /// From 0 to 1; its manager fades it.
    float Opacity = 0;

private:
    bool _isLoaded = false;
    EffectPriority _priority;
};

struct MissingEffectException : Exception {
    using Exception::Exception;
};

/// Owns the effects of one kind, by name. Main thread only.
template <class T>
class EffectManager {
public:
    /// `typeName` is how errors name the kind.
    explicit EffectManager(std::string_view typeName) : _typeName(typeName) {}
    virtual ~EffectManager() = default;

    bool IsLoaded() const { return _isLoaded; }
    /// Null for a name that is not registered.
    T* Find(std::string_view name) const {
        const auto found = _effects.find(name);
        return found == _effects.end() ? nullptr : found->second;
    }
    T* operator[](std::string_view name) const { return Find(name); }

    /// Registers the effect, and loads it if the manager is loaded. One that it replaces lives on, as it may still
    /// be fading out.
    T& Bind(std::string name, std::unique_ptr<T> effect) {
        T& bound = Deref(effect);
        _owned.push_back(std::move(effect));
        _effects[std::move(name)] = &bound;
        if (_isLoaded) {
            bound.Load();
        }
        return bound;
    }

    void Load() {
        if (std::exchange(_isLoaded, true)) {
            return;
        }
        for (const auto& [name, effect] : _effects) {
            effect->Load();
        }
    }

    /// Both throw `MissingEffectException` for a name that is not registered.
    T& Activate(std::string_view name, Vector2 position = Vector2::Zero, const EffectArguments& args = {}) {
        T& effect = Require(name);
        OnActivate(effect, position);
        effect.Activate(position, args);
        return effect;
    }

    void Deactivate(std::string_view name, const EffectArguments& args = {}) {
        T& effect = Require(name);
        OnDeactivate(effect);
        effect.Deactivate(args);
    }

protected:
    /// These run before the effect itself is told.
    virtual void OnActivate(T&, Vector2) {}
    virtual void OnDeactivate(T&) {}

    std::map<std::string, T*, std::less<>> _effects;

private:
    T& Require(std::string_view name) const {
        if (T* effect = Find(name)) {
            return *effect;
        }
        throw MissingEffectException(fmt::format("Unable to find effect named: {}. Type: {}.", name, _typeName));
    }

    std::string_view _typeName;
    bool _isLoaded = false;
    std::vector<std::unique_ptr<T>> _owned;
};

} // namespace sod
