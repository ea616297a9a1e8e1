#pragma once

#include "base/core/GameEvent.h"
#include "render/effects/EffectManager.h"
#include "render/effects/ScreenShaderData.h"

namespace sod {

class RenderTarget2D;

/// A screen shader that reworks the finished picture of the world.
class Filter : public GameEffect {
public:
    explicit Filter(std::unique_ptr<ScreenShaderData> shader, EffectPriority priority = EffectPriority::VeryLow)
        : GameEffect(priority), _shader(std::move(shader)) {}

    bool IsVisible() override { return _shader->CombinedOpacity() > 0 && !IsHidden; }
    void Activate(Vector2 position, const EffectArguments& args = {}) override;
    /// Leaves it to fade out.
    void Deactivate(const EffectArguments& = {}) override { Active = false; }
    void Update(const GameTime& gameTime);
    void Apply() { _shader->Apply(); }

    ScreenShaderData& GetShader() const { return *_shader; }
    bool IsInUse() const { return Active || Opacity > 0; }
    bool IsActive() const { return Active; }

    bool Active = false;
    /// It keeps fading but is not drawn.
    bool IsHidden = false;

private:
    std::unique_ptr<ScreenShaderData> _shader;
};

/// One user's filters. Each takes a second to fade in or out, and only the last 16 of those in use take part.
class FilterManager final : public EffectManager<Filter> {
public:
    FilterManager() : EffectManager("sod::Filter") {}

    void Update(const GameTime& gameTime);
    /// Ends all filters at once.
    void Reset();
    /// Hands this frame's visible filters to the screen post-processor.
    void UpdateFilters();

    /// Applies the filters through two render targets instead: the scene is drawn between these two calls.
    void BeginCapture(RenderTarget2D* screenTarget1, Color clearColor);
    void EndCapture(RenderTarget2D* finalTexture, RenderTarget2D* screenTarget1, RenderTarget2D* screenTarget2,
                    Color clearColor);
    bool CanCapture() const { return HasActiveFilter() || !OnPostDraw.IsEmpty(); }
    bool HasActiveFilter() const { return !_activeFilters.empty(); }

    /// Raised at the end of a capture.
    GameEvent<> OnPostDraw;

private:
    void OnActivate(Filter& effect, Vector2 position) override;
    /// The filters that take part.
    std::span<Filter* const> WithinLimit() const;

    /// Those that are active or still fading out.
    std::vector<Filter*> _activeFilters;
    bool _captureThisFrame = false;
};

namespace Filters {

inline FilterManager InitialScene;
/// The current user's.
inline FilterManager* Scene = &InitialScene;

} // namespace Filters
} // namespace sod
