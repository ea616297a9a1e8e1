#pragma once

#include "render/scene/RenderTargetContent.h"

namespace sod {

class PlayerRainbowWingsTextureContent : public INeedRenderTargetContent {};

class PlayerTitaniumStormBuffTextureContent : public INeedRenderTargetContent {};

class PlayerQueenSlimeMountTextureContent : public INeedRenderTargetContent {};

namespace TextureAssets::RenderTargets {

inline std::shared_ptr<PlayerRainbowWingsTextureContent> PlayerRainbowWings;
inline std::shared_ptr<PlayerTitaniumStormBuffTextureContent> PlayerTitaniumStormBuff;
inline std::shared_ptr<PlayerQueenSlimeMountTextureContent> QueenSlimeMount;

} // namespace TextureAssets::RenderTargets

} // namespace sod
