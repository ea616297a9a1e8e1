#pragma once

namespace sod {

struct GameTime;

namespace Main {
void DrawInterface(const GameTime& gameTime);
void DrawPlayerChat();
void DrawNetplayStatusText();
} // namespace Main

} // namespace sod
