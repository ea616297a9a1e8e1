#pragma once

namespace sod {

class RenderTarget2D;
class BasicDebugDrawer;
struct GameTime;

namespace Main {

void Draw(const GameTime& gameTime);
void InitTargets();
inline std::shared_ptr<RenderTarget2D> mapSectionTexture;
inline std::shared_ptr<BasicDebugDrawer> DebugDrawer;

} // namespace Main

} // namespace sod
