/*
 * Draws two horizontal bars by stretching one texel of a texture over rectangles. The first eases
 * towards its target each time it is drawn, while the second shows its public fraction as it
 * stands, inside a frame.
 */
#include "interface/elements/UIProgressBar.h"

#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Palette.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

void Fill(SpriteBatch& batch, Rectangle area, Color color) {
    batch.Draw(TextureAssets::MagicPixel.Value(), area, Rectangle(0, 0, 1, 1), color);
}

} // namespace

void UIProgressBar::SetProgress(float value) {
    _targetProgress = value;
    // A lower value pulls the shown one down at once, while a higher one is left for drawing to
    // catch up with.
    _visualProgress = Min(_visualProgress, value);
}

void UIProgressBar::DrawSelf(SpriteBatch& spriteBatch) {
    // Each draw closes 5% of the gap: from 0 towards 1 it shows 0.05, then 0.0975.
    _visualProgress = _visualProgress * 0.95f + _targetProgress * 0.05f;
    Rectangle area = GetInnerDimensions().ToRectangle();
    area.Width = ToInt(ToFloat(area.Width) * _visualProgress);
    Fill(spriteBatch, area, Color::Blue);
}

UIColoredSliderSimple::UIColoredSliderSimple() : FilledColor(Main::OurFavoriteColor) {}

void UIColoredSliderSimple::DrawSelf(SpriteBatch& spriteBatch) {
    const Rectangle area = GetDimensions().ToRectangle();
    Utils::DrawSplicedPanel(spriteBatch, TextureAssets::ColorBar.Value(), area.X, area.Y, area.Width, area.Height, 5, 4,
                            4, 4, Color::White);
    // Leaves out the frame's edges: 5 + 4 pixels across and 4 + 4 down.
    Rectangle inside(area.X + 5, area.Y + 4, area.Width - 9, area.Height - 8);
    Fill(spriteBatch, inside, EmptyColor);
    inside.Width = ToInt(FillPercent * ToFloat(inside.Width));
    Fill(spriteBatch, inside, FilledColor);
}

} // namespace sod
