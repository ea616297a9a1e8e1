#pragma once

namespace sod {

/// What decides whether the smart cursor, or aim-and-use, is on: a switch for each kind of item, one for all, or none.
enum class CursorInputMode { Item, Global, Disabled, AlwaysOn };

constexpr bool CanBeToggled(CursorInputMode mode) {
    return mode == CursorInputMode::Item || mode == CursorInputMode::Global;
}

} // namespace sod
