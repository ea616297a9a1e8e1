#pragma once

#include "content/assets/Asset.h"

namespace sod {

class SpriteFont;

/// The game's fonts by role.
namespace FontAssets {

inline Asset<SpriteFont> ItemStack;
/// The same on a shared screen, whose slots have fewer pixels. Nobody asks for it.
inline Asset<SpriteFont> SmallerItemStack;
inline Asset<SpriteFont> MouseText;
/// Nobody asks for these. Most of what one reads is of the first one's size, and the others are half as large again,
/// for screens with as many more pixels.
inline Asset<SpriteFont> BodyText;
inline Asset<SpriteFont> LargerBodyText;
inline Asset<SpriteFont> LargerMouseText;
inline Asset<SpriteFont> DeathText;
/// For ordinary hits, then for critical ones.
inline Array<Asset<SpriteFont>, 2> CombatText;

/// Once they are loaded: each text gets the letters of the font that was drawn for its size.
void ShareLetters();

} // namespace FontAssets

} // namespace sod
