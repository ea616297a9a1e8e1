#pragma once

#include "content/assets/Asset.h"
#include "render/scene/RenderTargetContent.h"

namespace sod {

class Texture2D;

class NPCHeadRenderer : public INeedRenderTargetContent {
public:
    explicit NPCHeadRenderer(std::span<const Asset<Texture2D>> heads);
};

class MapHeadRenderer : public INeedRenderTargetContent {};

namespace Main {

inline std::shared_ptr<NPCHeadRenderer> TownNPCHeadRenderer;
inline std::shared_ptr<NPCHeadRenderer> BossNPCHeadRenderer;
inline const std::shared_ptr<MapHeadRenderer> MapPlayerRenderer = std::make_shared<MapHeadRenderer>();

} // namespace Main

} // namespace sod
