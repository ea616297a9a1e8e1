#pragma once

#include "content/assets/SpriteSheets.h"

namespace sod::ProjectileDrawing {

/// One sprite, ready to draw. Trails, glows and rings are copies of it with something changed:
/// `sprite.Moved(-velocity).Tinted(color * 0.5f).Draw()`.
struct Sprite {
    Texture2D* texture = nullptr;
    /// On the screen.
    Vector2 position{};
    Rectangle source{};
    Color color{};
    float rotation = 0;
    Vector2 origin{};
    Vector2 scale = Vector2::One;
    SpriteEffects effects{};

    [[nodiscard]] Sprite At(Vector2 screenPosition) const { return With(&Sprite::position, screenPosition); }
    [[nodiscard]] Sprite Moved(Vector2 offset) const { return At(position + offset); }
    [[nodiscard]] Sprite Tinted(Color tint) const { return With(&Sprite::color, tint); }
    [[nodiscard]] Sprite Faded(float strength) const { return Tinted(color * strength); }
    [[nodiscard]] Sprite TurnedTo(float angle) const { return With(&Sprite::rotation, angle); }
    [[nodiscard]] Sprite Pivoted(Vector2 point) const { return With(&Sprite::origin, point); }
    [[nodiscard]] Sprite AtScale(Vector2 size) const { return With(&Sprite::scale, size); }
    [[nodiscard]] Sprite AtScale(float size) const { return AtScale(Vector2(size)); }
    [[nodiscard]] Sprite Scaled(float factor) const { return AtScale(scale * factor); }
    [[nodiscard]] Sprite Mirrored() const { return With(&Sprite::effects, effects ^ SpriteEffects::FlipHorizontally); }
    [[nodiscard]] Sprite Showing(Rectangle part) const { return With(&Sprite::source, part); }
    /// Shows a part and pivots on its middle.
    [[nodiscard]] Sprite CentredOn(Rectangle part) const { return Showing(part).Pivoted(part.Size() / 2); }
    /// The same part of another texture, such as a glow mask.
    [[nodiscard]] Sprite From(const Asset<Texture2D>& sheet) const { return With(&Sprite::texture, sheet.Value()); }
    /// The whole of another texture, pivoting on its middle.
    [[nodiscard]] Sprite WholeOf(const Asset<Texture2D>& sheet) const {
        return From(sheet).CentredOn(Utils::Frame(sheet));
    }

    /// Draws in the dye of the current entity. A sprite without any colour is skipped.
    void Draw() const;
    void DrawUndyed() const;
    /// Draws copies evenly spaced around the position, the first at the end of `spoke`.
    void DrawRing(int copies, Vector2 spoke) const;

private:
    template <class T>
    Sprite With(T Sprite::* field, T value) const {
        Sprite copy = *this;
        copy.*field = value;
        return copy;
    }
};

/// The spoke of a ring that starts at an angle.
Vector2 Spoke(float angle, float radius);

Vector2 ToScreen(Vector2 worldPosition);
Color LightAt(Vector2 worldPosition);

/// Halves how much a colour covers what lies behind it, which makes it glow.
constexpr Color HalfAlpha(Color color) {
    return {color, color.A / 2};
}

/// A grey that pulses between dim and white over a period in ticks.
Color PulsingGrey(int period);

} // namespace sod::ProjectileDrawing
