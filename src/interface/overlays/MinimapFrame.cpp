/*
 * Draws the chosen border around the minimap and turns presses on its three buttons into changes
 * of the shared Main::mapMinimapScale. Each template builds one frame, and the manager keeps them
 * under their names. In a frame of the game, DrawTo places the border, handles the pointer and
 * paints the backdrop, and DrawForeground then lays the border and any lit button over the map.
 * The position has to be set before Update, because the buttons are hit-tested relative to it.
 */
#include "interface/overlays/MinimapFrame.h"

#include "content/assets/AssetRepository.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"

namespace sod {

Vector2 MinimapFrame::Button::Size() const {
    const Texture2D* texture = hoverTexture.Value();
    // Without a texture the size is zero, and the hit area becomes the least size centred on the
    // button's position.
    return texture != nullptr ? Vector2(texture->Width, texture->Height) : Vector2::Zero;
}

/// A small picture still gives the pointer 22 by 22 pixels.
bool MinimapFrame::Button::IsTouchingPoint(Vector2 testPoint, Vector2 parentPosition) const {
    constexpr float kLeastSize = 22;
    // Measured from the picture's centre, so a picture 16 pixels wide reacts up to 11 pixels to
    // either side.
    const Vector2 away = testPoint - (position + parentPosition + Size() / 2);
    return Abs(away.X) < Max(Size().X, kLeastSize) / 2 && Abs(away.Y) < Max(Size().Y, kLeastSize) / 2;
}

void MinimapFrame::Button::Draw(SpriteBatch& spriteBatch, Vector2 parentPosition) const {
    if (IsHighlighted) {
        spriteBatch.Draw(hoverTexture.Value(), position + parentPosition, Color::White);
    }
}

MinimapFrame::MinimapFrame(Asset<Texture2D> frameTexture, Vector2 frameOffset)
    : _frameTexture(std::move(frameTexture)), _frameOffset(frameOffset) {}

void MinimapFrame::SetResetButton(Asset<Texture2D> hoverTexture, Vector2 position) {
    _resetButton = {position, std::move(hoverTexture), [] { Main::mapMinimapScale() = DEFAULT_ZOOM; }};
}

void MinimapFrame::SetZoomInButton(Asset<Texture2D> hoverTexture, Vector2 position) {
    // Applied on each update while the button is held, so the zoom grows by compounding: ten
    // updates give about 1.28 times the scale.
    _zoomInButton = {position, std::move(hoverTexture), [] { Main::mapMinimapScale() *= ZOOM_IN_MULTIPLIER; }};
}

void MinimapFrame::SetZoomOutButton(Asset<Texture2D> hoverTexture, Vector2 position) {
    // Not the exact inverse of zooming in: one step each way leaves 0.999375 of the scale.
    _zoomOutButton = {position, std::move(hoverTexture), [] { Main::mapMinimapScale() *= ZOOM_OUT_MULTIPLIER; }};
}

MinimapFrame::Button* MinimapFrame::GetButtonUnderMouse() {
    const Vector2 pointer(Main::mouseX(), Main::mouseY());
    // Where enlarged hit areas overlap, the earlier button in this list wins.
    for (Button* button : {&_zoomInButton, &_zoomOutButton, &_resetButton}) {
        if (button->IsTouchingPoint(pointer, FramePosition())) {
            return button;
        }
    }
    return nullptr;
}

void MinimapFrame::Update() {
    Button* hovered = GetButtonUnderMouse();
    Player& user = Main::LocalPlayer();
    // Cleared before the early returns, so a button goes dark as soon as the pointer leaves it.
    _zoomInButton.IsHighlighted = _zoomOutButton.IsHighlighted = _resetButton.IsHighlighted = false;
    if (hovered == nullptr || user.lastMouseInterface) {
        return;
    }
    hovered->IsHighlighted = true;
    if (PlayerInput::IgnoreMouseInterface()) {
        return;
    }
    // Claims the pointer on hovering, even before a press.
    user.mouseInterface = true;
    if (Main::mouseLeft()) {
        hovered->onMouseDown();
        // The action repeats while the button is held, but the tick also needs mouseLeftRelease.
        if (Main::mouseLeftRelease()) {
            SoundEngine::PlaySound(SoundID::MenuTick);
        }
    }
}

void MinimapFrame::DrawBackground(SpriteBatch& spriteBatch) const {
    // Measured from the map's corner, without the frame's offset: a map at 100, 100 gets a square
    // from 94 to 338.
    const Point corner = MinimapPosition.ToPoint();
    spriteBatch.Draw(TextureAssets::MagicPixel.Value(), Rectangle(corner.X - 6, corner.Y - 6, 244, 244),
                     Color::Black * Main::mapMinimapAlpha());
}

void MinimapFrame::DrawForeground(SpriteBatch& spriteBatch) const {
    spriteBatch.Draw(_frameTexture.Value(), FramePosition(), Color::White);
    for (const Button* button : {&_zoomInButton, &_zoomOutButton, &_resetButton}) {
        button->Draw(spriteBatch, FramePosition());
    }
}

// The template's name is at once the image folder, the frame's key in the options and the value
// saved in the settings, so renaming one affects all three.
std::shared_ptr<MinimapFrame> MinimapFrameTemplate::CreateInstance(AssetRequestMode mode) const {
    const auto image = [&](std::string_view part) {
        return Deref(Main::Assets).Request<Texture2D>(fmt::format("Images/UI/Minimap/{}/{}", name, part), mode);
    };
    auto frame = std::make_shared<MinimapFrame>(image("MinimapFrame"), frameOffset);
    frame->SetName(name);
    frame->SetResetButton(image("MinimapButton_Reset"), resetPosition);
    frame->SetZoomOutButton(image("MinimapButton_ZoomOut"), zoomOutPosition);
    frame->SetZoomInButton(image("MinimapButton_ZoomIn"), zoomInPosition);
    return frame;
}

void MinimapFrameManager::Configuration_OnLoad(Preferences& preferences) {
    ActiveSelectionConfigKey = preferences.Get("MinimapFrame", "Default");
}

void MinimapFrameManager::Configuration_Save(Preferences& preferences) {
    preferences.Put("MinimapFrame", ActiveSelectionConfigKey);
}

void MinimapFrameManager::PopulateOptionsAndLoadContent(AssetRequestMode mode) {
    // Every style is requested here, not just the chosen one.
    for (const MinimapFrameTemplate& frame : kMinimapFrames) {
        Options.Set(frame.name, frame.CreateInstance(mode));
    }
}

void MinimapFrameManager::DrawTo(SpriteBatch& spriteBatch, Vector2 position) const {
    // The method is const, yet it moves and updates the shared frame, so it should run once per
    // frame, before DrawForeground.
    MinimapFrame& frame = Deref(ActiveSelection);
    frame.MinimapPosition = position;
    frame.Update();
    frame.DrawBackground(spriteBatch);
}

void MinimapFrameManager::DrawForeground(SpriteBatch& spriteBatch) const {
    Deref(ActiveSelection).DrawForeground(spriteBatch);
}

} // namespace sod
