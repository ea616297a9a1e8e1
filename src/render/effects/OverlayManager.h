#pragma once

#include "render/effects/EffectManager.h"
#include "render/effects/ScreenShaderData.h"

namespace sod {

class SpriteBatch;

enum class OverlayMode { FadeIn, Active, FadeOut, Inactive };

/// The scene's layers in the order they are drawn. `All` is a layer like any other, the last.
enum class RenderLayers {
    Sky,
    Landscape,
    Background,
    InWorldUI,
    BackgroundWater,
    Walls,
    TilesAndNPCs,
    Entities,
    ForegroundWater,
    All
};

/// A full-screen picture between two layers of the scene. Its `Activate` must set `Mode` to `FadeIn`.
class Overlay : public GameEffect {
public:
    Overlay(EffectPriority priority, RenderLayers layer) : GameEffect(priority), _layer(layer) {}

    RenderLayers Layer() const { return _layer; }
    virtual void Draw(SpriteBatch& spriteBatch) = 0;
    /// Draws the plain sprites that lie over it, in a batch of their own.
    virtual void DrawSprites(SpriteBatch& /*spriteBatch*/) {}
    virtual void Update(const GameTime& gameTime) = 0;

    OverlayMode Mode = OverlayMode::Inactive;

private:
    RenderLayers _layer;
};

/// One texture stretched over the screen through a screen shader.
class SimpleOverlay : public Overlay {
public:
    SimpleOverlay(std::string_view textureName, std::unique_ptr<ScreenShaderData> shader,
                  EffectPriority priority = EffectPriority::VeryLow, RenderLayers layer = RenderLayers::All);
    SimpleOverlay(std::string_view textureName, std::string shaderName,
                  EffectPriority priority = EffectPriority::VeryLow, RenderLayers layer = RenderLayers::All);

    ScreenShaderData& GetShader() const { return *_shader; }
    bool IsVisible() override { return _shader->CombinedOpacity() > 0; }
    void Activate(Vector2 position, const EffectArguments& args = {}) override;
    void Deactivate(const EffectArguments& args = {}) override;
    void Draw(SpriteBatch& spriteBatch) override;
    void Update(const GameTime& gameTime) override;

    Vector2 TargetPosition;

protected:
    virtual Color Tint() const;

private:
    Asset<Texture2D> _texture;
    std::unique_ptr<ScreenShaderData> _shader;
};

/// One user's overlays. Activating one fades out the others of its priority.
class OverlayManager final : public EffectManager<Overlay> {
public:
    OverlayManager() : EffectManager("sod::Overlay") {}

    void Update(const GameTime& gameTime);
    /// Ends all overlays at once.
    void Reset();
    /// Draws the layer's visible overlays, lower priorities first. The batch must not be begun.
    void Draw(SpriteBatch& spriteBatch, RenderLayers layer);

private:
    void OnActivate(Overlay& overlay, Vector2 position) override;

    /// By priority.
    Array<std::vector<Overlay*>, static_cast<int>(EffectPriority::VeryHigh) + 1> _activeOverlays;
};

namespace Overlays {

inline OverlayManager InitialScene;
/// The current user's.
inline OverlayManager* Scene = &InitialScene;

} // namespace Overlays
} // namespace sod
