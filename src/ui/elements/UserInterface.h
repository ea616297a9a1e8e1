/*
 * Keeps a shared hold on the current UI state, with separate instances for the menu and the game.
 */
#pragma once

namespace sod {

class UIState;

class UserInterface {
public:
    void SetState(std::shared_ptr<UIState> state);
    void Recalculate();
    // Borrowed, and null while no state is set.
    UIState* CurrentState() const { return _currentState.get(); }
    bool IsVisible = false;
    std::shared_ptr<UIState> _currentState;
};

namespace Main {

inline UserInterface MenuUI;
inline UserInterface InGameUI;

} // namespace Main

} // namespace sod
