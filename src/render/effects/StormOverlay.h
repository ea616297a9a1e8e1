// What a storm shows between the backdrop and the world: banks of haze, and the snow or sand that it drives along.
#pragma once

#include "render/effects/OverlayManager.h"

namespace sod {

class StormOverlay final : public SimpleOverlay {
public:
    enum class Load { Snow, Sand };

    StormOverlay(Load load, std::unique_ptr<ScreenShaderData> shader);

    bool IsVisible() override { return Max(GetShader().CombinedOpacity(), Drive * Opacity) > 0; }
    void Draw(SpriteBatch& spriteBatch) override;
    void DrawSprites(SpriteBatch& spriteBatch) override;
    void Update(const GameTime& gameTime) override;

    /// How much of what it drives along shows, from 0 to 1, whatever the opacity of the haze.
    float Drive = 0;

private:
    Color Tint() const override;
    /// In pixels a tick, for what is nearest.
    Vector2 Speed() const;

    Load _load;
    double _travelX = 0;
    double _travelY = 0;
};

} // namespace sod
