#pragma once

#include <concepts>
#include <memory>
#include <type_traits>

namespace sod {

/// What a walk does at each cell: `bool(int x, int y)`, true to go on from there. It borrows the function or lambda it
/// is made from and never allocates, so it is only ever a parameter.
class TileActionAttempt {
public:
    TileActionAttempt(bool (*function)(int x, int y))
        : _target(reinterpret_cast<void*>(function)),
          _call([](void* target, int x, int y) { return reinterpret_cast<bool (*)(int, int)>(target)(x, y); }) {}

    template <std::predicate<int, int> Action>
        requires(std::is_class_v<std::remove_cvref_t<Action>> &&
                 !std::same_as<std::remove_cvref_t<Action>, TileActionAttempt>)
    TileActionAttempt(Action&& action)
        : _target(const_cast<std::remove_cvref_t<Action>*>(std::addressof(action))),
          _call([](void* target, int x, int y) -> bool {
              return (*static_cast<std::remove_reference_t<Action>*>(target))(x, y);
          }) {}

    bool operator()(int x, int y) const { return _call(_target, x, y); }

private:
    void* _target;
    bool (*_call)(void* target, int x, int y);
};

} // namespace sod
