/*
 * Draws a horizontal colour bar with a knob and turns mouse movement along it into a value from 0
 * to 1. The slider stores no value of its own: each frame it asks one callback where the knob
 * belongs and, while dragged, reports the new position to another.
 */
#include "unwired/interface/elements/UIColoredSlider.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/audio/SoundEngine.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

// Without a colour function the bar runs from black to white.
UIColoredSlider::UIColoredSlider(std::function<float()> getValue, std::function<void(float)> setValue,
                                 std::function<Color(float)> colorAt)
    : _getStatusTextAct(std::move(getValue)), _slideKeyboardAction(std::move(setValue)), _blipFunc(std::move(colorAt)) {
    if (!_blipFunc) {
        _blipFunc = [](float position) { return Color::Lerp(Color::Black, Color::White, position); };
    }
}

void UIColoredSlider::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kSteps = 167;
    BeginFrame();
    const CalculatedStyle area = GetDimensions();
    const int width = TextureAssets::ColorBar.Value()->Width;
    const int height = TextureAssets::ColorBar.Value()->Height;
    // Ends 10 pixels before the element's right edge and is centred 18 below its top. With an area
    // from 100 to 400 and a bar 170 wide, X is 220.
    const Rectangle bar(ToInt(area.X + area.Width) - 10 - width, ToInt(area.Y) + 18 - height / 2, width, height);
    spriteBatch.Draw(TextureAssets::ColorBar.Value(), bar, Color::White);
    const Vector2 start(bar.X + 5, bar.Y + 4);
    for (int step = 0; step < kSteps; step++) {
        // The position runs from 0 to 166/167, so the colour for exactly 1 is not drawn.
        spriteBatch.Draw(TextureAssets::ColorBlip.Value(), start + Vector2(step, 0), _blipFunc(ToFloat(step) / kSteps));
    }

    const Rectangle track(bar.X + 3, bar.Y + 4, bar.Width - 4, bar.Height - 8);
    const Point mouse(Main::mouseX(), Main::mouseY());
    // A locked slider stays active when the mouse leaves the track, and one locked elsewhere keeps
    // this one from reacting.
    const bool active = IsLocked() || (!IgnoresMouseInteraction && !OtherElementIsLocked() && track.Contains(mouse));
    if (active) {
        spriteBatch.Draw(TextureAssets::ColorHighlight.Value(), bar, Main::OurFavoriteColor);
        // Ticks on the first active frame only.
        if (!_alreadyHovered) {
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
    }
    _alreadyHovered = active;
    if (!IgnoresMouseInteraction) {
        const Texture2D& knob = *TextureAssets::ColorSlider.Value();
        // The knob is drawn before the mouse is followed, so a new value shows from the next
        // frame.
        spriteBatch.Draw(TextureAssets::ColorSlider.Value(), start + Vector2(kSteps * _getStatusTextAct(), 4.0f),
                         Color::White, 0, Vector2(knob.Width, knob.Height) / 2, 1);
    }
    if (FollowMouse(active)) {
        // 50 pixels into a track 200 wide gives 0.25. The clamp matters while dragging beyond
        // either end.
        _slideKeyboardAction(Clamp(ToFloat(mouse.X - track.X) / ToFloat(track.Width), 0.0f, 1.0f));
    }
}

} // namespace sod
