#pragma once

#include "content/assets/Asset.h"

namespace sod {

class Texture2D;

/// The game's textures by role.
namespace TextureAssets {

inline Asset<Texture2D> BlackTile;
inline Asset<Texture2D> InventoryBack13;
inline Asset<Texture2D> SettingsPanel;
inline Array<Asset<Texture2D>, 20> Cursors;

} // namespace TextureAssets

} // namespace sod
