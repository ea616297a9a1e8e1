// Adding light to the world and asking how lit a tile is. Integer coordinates are tiles, vectors are pixels.
#pragma once

#include "base/math/Color.h"
#include "base/math/Point.h"
#include "base/math/Rectangle.h"
#include "base/math/Vector2.h"
#include "base/math/Vector3.h"
#include "game/state/LightMode.h"

namespace sod {

class LightMap;
struct VertexColors;

namespace Lighting {

inline constexpr float DEFAULT_GLOBAL_BRIGHTNESS = 1.2f;
inline constexpr float BLIND_GLOBAL_BRIGHTNESS = 1.0f;

inline float GlobalBrightness = DEFAULT_GLOBAL_BRIGHTNESS;
/// The margin along the world's edges that is kept out of reach, in tiles.
inline int OffScreenTiles = 20;

LightMode Mode();
/// Switches the current user's engine and restarts its cycle.
void SetMode(LightMode mode);
void NextLightMode();
bool NotRetro();
bool UsingNewLighting();
bool UpdateEveryFrame();

void Initialize(bool resized = false);
/// Advances the lighting of an area by one step.
void LightTiles(int firstX, int lastX, int firstY, int lastY);
/// Dims everything while the current user's player is blind.
void UpdateGlobalBrightness();
void ResetLighting();
/// Forgets all light, as after a jump of the camera.
void Clear();
/// The active light map; `region` receives the tiles it covers.
LightMap* GetLightMap(Rectangle& region);
Rectangle GetScanRegion();

// Adds a light to the next scan of every local user.
void AddLight(int i, int j, float r, float g, float b);
void AddLight(Vector2 position, float r, float g, float b);
void AddLight(Vector2 position, Vector3 rgb);
void AddLight(Vector2 position, int torchID);
void AddLight(int i, int j, int torchID, float lightAmount);

/// The light on a tile; white in the menus.
Color GetColor(int x, int y);
Color GetColor(Point tile);
/// A colour as it looks under a tile's light.
Color GetColor(int x, int y, Color color);
Color GetColor(Point tile, Color color);
/// The same, but never brighter than the colour itself.
Color GetColorClamped(int x, int y, Color color);
Vector3 GetColorVector3(int x, int y);
/// The same as rules count it, without what suits it to the eye.
Vector3 GetCountedLight(Point tile);
float Brightness(int x, int y);
/// The light at a point, blended between tiles.
Vector3 GetSubLight(Vector2 position);

// The light on the parts of a tile, for smooth drawing.
void GetColor9Slice(int centerX, int centerY, std::span<Color> slices);
void GetColor9Slice(int centerX, int centerY, std::span<Vector3> slices);
void GetColor4Slice(int centerX, int centerY, std::span<Color> slices);
void GetColor4Slice(int centerX, int centerY, std::span<Vector3> slices);
void GetCornerColors(int centerX, int centerY, VertexColors& vertices, float scale = 1);

} // namespace Lighting

} // namespace sod
