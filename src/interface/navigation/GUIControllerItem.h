#pragma once

namespace sod {

/// The directions in which a step would leave the focused block. A held stick stops there; a fresh push goes on.
namespace GUIControllerNavigationDirections {

inline constexpr int Up = 1;
inline constexpr int Down = 2;
inline constexpr int Left = 4;
inline constexpr int Right = 8;
// A stick held on that diagonal goes on as well.
inline constexpr int AllowDownLeft = 16;
inline constexpr int AllowDownRight = 32;
inline constexpr int AllowUpRight = 64;
inline constexpr int AllowUpLeft = 128;

} // namespace GUIControllerNavigationDirections

/// Something that can hold the gamepad's focus. An emulated cursor sits on its selected part, so widgets need not
/// know what presses them.
class GUIControllerItem {
public:
    virtual ~GUIControllerItem() = default;

    /// It has just been given the focus.
    virtual void Activate() = 0;
    /// One step; only the signs count, and Y grows downward. Gives what has the focus afterwards, which may be nothing.
    virtual GUIControllerItem* Navigate(Vector2 navigationVector) = 0;
    virtual Rectangle GetSelectedItemRegion() = 0;
    /// Flags of `GUIControllerNavigationDirections`.
    virtual int GetNavigationOutDirs() = 0;
};

} // namespace sod
