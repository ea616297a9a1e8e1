#pragma once

#include <type_traits>
#include <utility>

namespace sod {

/// Runs an action when the scope ends, however it ends: `const ScopeGuard reset([] { busy = false; });`
template <class Action>
class [[nodiscard]] ScopeGuard {
public:
    explicit ScopeGuard(Action action) : _action(std::move(action)) {}
    ScopeGuard(const ScopeGuard&) = delete;
    ScopeGuard& operator=(const ScopeGuard&) = delete;
    ~ScopeGuard() {
        if (_armed) {
            _action();
        }
    }

    /// The action will not run.
    void Dismiss() { _armed = false; }

private:
    Action _action;
    bool _armed = true;
};

/// Gives a variable a value for the length of a scope, then puts the old one back.
template <class T>
class [[nodiscard]] ScopedValue {
public:
    ScopedValue(T& variable, std::type_identity_t<T> value)
        : _variable(variable), _saved(std::exchange(variable, std::move(value))) {}
    ScopedValue(const ScopedValue&) = delete;
    ScopedValue& operator=(const ScopedValue&) = delete;
    ~ScopedValue() { _variable = std::move(_saved); }

private:
    T& _variable;
    T _saved;
};

} // namespace sod
