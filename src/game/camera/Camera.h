#pragma once

#include "game/state/Drawing.h"
#include "game/state/View.h"

namespace sod {

class Player;

/// One place from which drawing code reads the current user's view. The engine's camera does the zooming, so the
/// scaled and unscaled values are the same.
class Camera {
public:
    Vector2 UnscaledPosition() const { return Main::screenPosition(); }
    Vector2 UnscaledSize() const { return {Main::screenWidth(), Main::screenHeight()}; }
    Vector2 ScaledPosition() const { return UnscaledPosition(); }
    Vector2 ScaledSize() const { return UnscaledSize(); }
    Vector2 Center() const { return UnscaledPosition() + UnscaledSize() * 0.5f; }

    RasterizerState* Rasterizer() const { return Main::Rasterizer; }
    SamplerState* Sampler() const { return Main::DefaultSamplerState(); }
    SpriteViewMatrix& GameViewMatrix() const { return Main::GameViewMatrix; }
    sod::SpriteBatch& SpriteBatch() const { return Deref(Main::spriteBatch); }
};

/// The view that a player would have on the largest screen.
struct VirtualCamera {
    explicit VirtualCamera(const sod::Player& player) : Player(player) {}

    Vector2 Size() const;
    Vector2 Center() const;
    Vector2 Position() const { return Center() - Size() * 0.5f; }

    const sod::Player& Player;
};

} // namespace sod
