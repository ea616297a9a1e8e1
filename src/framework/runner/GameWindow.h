#pragma once

#include "base/core/GameEvent.h"
#include "engine/Screen.h"

namespace sod {

/// The game's idea of its window. The real one belongs to the engine, so a title is only kept.
class EmberGameWindow {
public:
    bool AllowUserResizing() const { return false; }
    void SetAllowUserResizing(bool) {}
    void BeginScreenDeviceChange(bool) {}

    // The engine does not let the game ask these.
    Rectangle ClientBounds() const { Refuse(); }
    std::intptr_t Handle() const { Refuse(); }
    std::string ScreenDeviceName() const { Refuse(); }
    void EndScreenDeviceChange(std::string_view, int = 0, int = 0) { Refuse(); }

    void OnClientSizeChanged() const { ClientSizeChanged.Raise(); }
    void OnScreenDeviceNameChanged() const { ScreenDeviceNameChanged.Raise(); }

    std::string Title;
    DeviceOrientation CurrentOrientation = DeviceOrientation::Unknown;
    GameEvent<> ClientSizeChanged;
    GameEvent<> ScreenDeviceNameChanged;

private:
    [[noreturn]] static void Refuse() { throw NotImplementedException("The window belongs to the engine."); }
};

} // namespace sod
