// One integer names any shader that a player's sprite can have: a thousand times its kind, plus its index.
#pragma once

#include "framework/graphics/DrawData.h"

namespace sod {

class EffectPass;
class Player;

namespace PlayerDrawHelper {

enum class ShaderConfiguration { ArmorShader, HairShader, TileShader, TilePaintID, Misc };

inline constexpr Color DISPLAY_DOLL_DEFAULT_SKIN_COLOR(163, 121, 92);

constexpr int PackShader(int localShaderIndex, ShaderConfiguration kind) {
    return localShaderIndex + static_cast<int>(kind) * 1000;
}

constexpr void UnpackShader(int packed, int& localShaderIndex, ShaderConfiguration& kind) {
    localShaderIndex = packed % 1000;
    kind = static_cast<ShaderConfiguration>(packed / 1000);
}

/// The packed shader of a player's hair.
int HairShaderOf(const Player& player);

/// Binds the entry's shader now. True when that is the plain pass.
bool SetShaderForData(const Player& player, int cHead, const DrawData& entry);
/// True when the entry may go into a deferred batch, with the pass that it needs, if any, put in `overloadedPass`.
/// Otherwise its shader has been bound.
bool SetShaderForData(const Player& player, int cHead, const DrawData& entry, EffectPass*& overloadedPass);

/// Goes back to drawing sprites without a shader.
void BindPlainPass();

} // namespace PlayerDrawHelper
} // namespace sod
