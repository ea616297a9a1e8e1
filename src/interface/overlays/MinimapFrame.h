#pragma once

#include "content/assets/Asset.h"

namespace sod {

class Texture2D;

class MinimapFrame {
public:
    MinimapFrame(const Asset<Texture2D>& frameTexture, Vector2 frameOffset);
    void SetResetButton(const Asset<Texture2D>& hoverTexture, Vector2 position);
    void SetZoomInButton(const Asset<Texture2D>& hoverTexture, Vector2 position);
    void SetZoomOutButton(const Asset<Texture2D>& hoverTexture, Vector2 position);
};

namespace Main {

inline OrderedMap<std::string, std::shared_ptr<MinimapFrame>> MinimapFrames;

} // namespace Main

} // namespace sod
