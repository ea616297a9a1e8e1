#pragma once

// One local user's frame: the sky, then the menus, the full-screen map, or the world with its interface.

namespace sod {

class BasicDebugDrawer;
class RenderTarget2D;
struct GameTime;

namespace Main {

/// Draws the frame, unless an update or another draw is under way.
void Draw(const GameTime& gameTime);

/// Follows a change of display mode.
void InitTargets();
void InitTargets(int width, int height);

/// Keeps the lighting in a mode that draws straight to the screen; the layers have no render targets.
void EnsureRenderTargetContent();

void ReleaseTargets();

/// Sizes the logical screen after the world camera.
void UpdateDisplaySettings();

/// Whether the world is drawn larger than pixel for pixel.
bool RenderTargetsRequired();

constexpr bool IsGraphicsDeviceAvailable = true;

/// Whether the pointer was found over a widget in this frame.
inline bool emberMouseOver = false;

inline std::shared_ptr<RenderTarget2D> mapSectionTexture;
inline std::shared_ptr<BasicDebugDrawer> DebugDrawer;

} // namespace Main
} // namespace sod
