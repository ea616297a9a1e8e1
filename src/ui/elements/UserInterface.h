#pragma once

namespace sod {

class UIState;

class UserInterface {
public:
    void SetState(std::shared_ptr<UIState> state);
    void Recalculate();
    bool IsVisible = false;
};

namespace Main {

inline UserInterface MenuUI;
inline UserInterface InGameUI;

} // namespace Main

} // namespace sod
