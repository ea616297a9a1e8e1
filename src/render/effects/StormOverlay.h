// What the weather shows between the backdrop and the world: the rain, snow or sand that it drives along, and a storm's
// banks of haze.
#pragma once

#include "render/effects/OverlayManager.h"

namespace sod {

class WeatherBrush;

class StormOverlay final : public SimpleOverlay {
public:
    enum class Load { Rain, Snow, Sand };

    StormOverlay(Load load, std::unique_ptr<ScreenShaderData> shader);

    /// Not underground.
    bool IsVisible() override;
    void Draw(SpriteBatch& spriteBatch) override;
    void DrawSprites(SpriteBatch& spriteBatch) override;
    void Update(const GameTime& gameTime) override;

    /// How much of what it drives along shows, from 0 to 1, whatever the opacity of the haze.
    float Drive = 0;

private:
    struct Piece;
    struct Depth;
    struct Look;

    static const Look& LookOf(Load load);
    static const std::vector<Piece>& Pieces();

    Color Tint() const override;
    /// From 0 in a lull to 1: a snowstorm blows in gusts.
    float Gust() const;
    /// In pixels a tick, for what is nearest.
    Vector2 Speed() const;
    /// On the screen, and up to a margin beyond it.
    Vector2 PlaceOf(const Piece& piece, const Depth& depth, Vector2 span) const;

    /// Powder that the wind drives along the ground.
    void DrawDrifts(WeatherBrush& brush, Color light) const;

    Load _load;
    double _ticks = 0;
    double _travelX = 0;
    double _travelY = 0;
};

} // namespace sod
