#pragma once

#include "game/state/GameEvent.h"

namespace sod {

/// The game's idea of its window. The real one belongs to the engine, so a title is only kept.
class EmberGameWindow {
public:
    bool AllowUserResizing() const { return false; }
    void SetAllowUserResizing(bool) {}

    void OnClientSizeChanged() const { ClientSizeChanged.Raise(); }
    void OnScreenDeviceNameChanged() const { ScreenDeviceNameChanged.Raise(); }

    std::string Title;
    GameEvent<> ClientSizeChanged;
    GameEvent<> ScreenDeviceNameChanged;
};

} // namespace sod
