/*
 * Draws a vertical slider and turns a mouse drag on it into values for its owner. Each draw reads
 * the value through one callback, paints panel, fill and handle from it, and passes a new value to
 * the other callback if the slider holds the mouse. The lock and the aim are static, so all
 * sliders share them: BeginFrame clears them and FollowMouse sets them, which is why DrawSelf
 * calls the one first and the other near its end.
 */
#include "interface/elements/UIVerticalSlider.h"

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "render/effects/DrawPanels.h"

namespace sod {

void UISliderBase::BeginFrame() {
    CurrentAimedSlider = nullptr;
    if (!Main::mouseLeft()) {
        CurrentLockedSlider = nullptr;
    }
}

bool UISliderBase::FollowMouse(bool isOver) {
    bool moves = false;
    if (isOver || IsLocked()) {
        CurrentAimedSlider = this;
        // The lock is read here before it is taken below, so a slider starts to move in the draw
        // after the one that gave it the lock.
        moves = Main::mouseLeft() && IsLocked();
        if (moves && !_soundedUsage) {
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
        _soundedUsage = moves;
    }
    if (CurrentAimedSlider != nullptr && CurrentLockedSlider == nullptr) {
        CurrentLockedSlider = CurrentAimedSlider;
    }
    return moves;
}

void UIVerticalSlider::DrawSelf(SpriteBatch& spriteBatch) {
    BeginFrame();
    const float value = _getSliderValue();
    const auto fill = [&spriteBatch](Rectangle area, Color color) {
        spriteBatch.Draw(TextureAssets::MagicPixel.Value(), area, Rectangle(0, 0, 1, 1), color);
    };
    const Rectangle area = GetDimensions().ToRectangle();
    Utils::DrawSplicedPanel(spriteBatch, TextureAssets::ColorBar.Value(), area.X, area.Y, area.Width, area.Height, 5, 4,
                            4, 4, Color::White);
    const Rectangle inside(area.X + 5, area.Y + 4, area.Width - 9, area.Height - 8);
    // With an inside height of 100 and a value of 0.25, 25 pixels are filled, and level lies 25
    // above the bottom.
    const int filledHeight = ToInt(ToFloat(inside.Height) * Clamp(value, 0.0f, 1.0f));
    const int level = inside.Bottom() - filledHeight;
    fill(inside, EmptyColor);
    fill({inside.X, level, inside.Width, filledHeight}, FilledColor);
    const Rectangle handle(inside.X - 7, level - 2, inside.Width + 16, 4);
    fill({handle.X - 2, handle.Y - 2, handle.Width + 4, handle.Height + 4}, Color::Black);
    fill(handle, Color::White);

    const Vector2 mouse = Main::MouseScreen();
    const bool hovered = !IgnoresMouseInteraction && !OtherElementIsLocked() &&
                         Rectangle(inside.X - 4, inside.Y, inside.Width + 8, inside.Height)
                             .Contains(Point(ToInt(mouse.X), ToInt(mouse.Y)));
    // A locked slider stays active when the pointer leaves it, so a drag may wander sideways.
    const bool active = hovered || IsLocked();
    if (active && !_alreadyHovered) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    _alreadyHovered = active;
    if (FollowMouse(active)) {
        // The bottom is given as the start and the top as the end, because screen Y grows
        // downwards while the value grows upwards.
        _slideKeyboardAction(Utils::GetLerpValue(ToFloat(inside.Bottom()), ToFloat(inside.Y), mouse.Y, true));
    }
}

} // namespace sod
