#pragma once

#include "game/entities/Projectile.h"

#include <functional>

namespace sod {

/// A ribbon of triangles along the places where a projectile has been, drawn with the bound shader. Progress along it
/// is 0 at the newest place and 1 at the oldest; places that were never filled end it. One strip serves any number of
/// projectiles in turn and keeps its memory.
class VertexStrip {
public:
    using StripColorFunction = std::function<Color(float progressOnStrip)>;
    /// In pixels.
    using StripHalfWidthFunction = std::function<float(float progressOnStrip)>;

    struct Look {
        StripColorFunction color;
        StripHalfWidthFunction halfWidth;
    };

    /// One pair of corners for each place.
    void PrepareStrip(const Projectile& projectile, const Look& look);
    /// Also rounds off sharp turns.
    void PrepareStripWithProceduralPadding(const Projectile& projectile, const Look& look);
    /// Into the main sprite batch, with the texture in the device's first slot.
    void DrawTrail(bool includeBacksides) const;

private:
    struct CustomVertexInfo {
        Vector2 Position;
        sod::Color Color;
        /// Along and across the strip, from 0 to 1.
        Vector2 TexCoord;
    };

    void AddVertex(const Look& look, Vector2 pos, float rot, float progressOnStrip);

    std::vector<CustomVertexInfo> _vertices;
    int _pairCount = 0;
    std::vector<Vector2> _temporaryPositionsCache;
    std::vector<float> _temporaryRotationsCache;
};

} // namespace sod
