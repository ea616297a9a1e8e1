#pragma once

#include "content/assets/Asset.h"

namespace sod {

class SpriteFont;

/// The game's fonts by role.
namespace FontAssets {

inline Asset<SpriteFont> ItemStack;
inline Asset<SpriteFont> MouseText;
inline Asset<SpriteFont> DeathText;
/// For ordinary hits, then for critical ones.
inline Array<Asset<SpriteFont>, 2> CombatText;

} // namespace FontAssets

} // namespace sod
