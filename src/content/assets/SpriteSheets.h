#pragma once

#include "content/assets/Asset.h"
#include "framework/graphics/SpriteEffects.h"
#include "framework/graphics/Texture2D.h"

namespace sod::Utils {

inline Vector2 Size(const Texture2D& texture) {
    return {texture.Width, texture.Height};
}

/// One cell of a sheet of equal frames, its size adjusted by the offsets.
inline Rectangle Frame(const Texture2D& texture, int horizontalFrames = 1, int verticalFrames = 1, int frameX = 0,
                       int frameY = 0, int sizeOffsetX = 0, int sizeOffsetY = 0) {
    const int width = Div(texture.Width, horizontalFrames);
    const int height = Div(texture.Height, verticalFrames);
    return {width * frameX, height * frameY, width + sizeOffsetX, height + sizeOffsetY};
}

// An asset that is not loaded yet measures zero.
inline int Width(const Asset<Texture2D>& asset) {
    return asset.IsLoaded() ? asset.Value()->Width : 0;
}

inline int Height(const Asset<Texture2D>& asset) {
    return asset.IsLoaded() ? asset.Value()->Height : 0;
}

inline Vector2 Size(const Asset<Texture2D>& asset) {
    return {Width(asset), Height(asset)};
}

inline Rectangle Frame(const Asset<Texture2D>& asset, int horizontalFrames = 1, int verticalFrames = 1, int frameX = 0,
                       int frameY = 0, int sizeOffsetX = 0, int sizeOffsetY = 0) {
    if (!asset.IsLoaded()) {
        return Rectangle::Empty;
    }
    return Frame(*asset.Value(), horizontalFrames, verticalFrames, frameX, frameY, sizeOffsetX, sizeOffsetY);
}

/// The same point of the picture after it has been mirrored.
constexpr Vector2 OriginFlip(Rectangle rect, Vector2 origin, SpriteEffects effects) {
    return {HasFlag(effects, SpriteEffects::FlipHorizontally) ? rect.Width - origin.X : origin.X,
            HasFlag(effects, SpriteEffects::FlipVertically) ? rect.Height - origin.Y : origin.Y};
}

} // namespace sod::Utils
