#pragma once

// The in-game interface is a fixed stack of layers, each drawn in a sprite batch of its own.

namespace sod {

class GameTime;

enum class InterfaceScaleType { Game, UI, None };

/// Returns whether the layers after it are drawn too.
using GameInterfaceDrawMethod = bool (*)();

struct GameInterfaceLayer {
    std::string_view Name;
    InterfaceScaleType ScaleType;
    GameInterfaceDrawMethod DrawSelf;

    /// A failure is logged, and ends the pass for this frame.
    bool Draw() const;
};

namespace Main {

/// In drawing order.
std::span<const GameInterfaceLayer> gameInterfaceLayers();
void DrawInterface(const GameTime& gameTime);

/// The chat's notifications and the emote window.
void DrawPlayerChat();
/// The status of a connection is shown by the menus, so there is nothing to draw over the world.
inline void DrawNetplayStatusText() {}

/// Hearts, mana, buffs and breath.
void GUIBarsDraw();

} // namespace Main
} // namespace sod
