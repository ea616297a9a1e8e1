/*
 * Paints pictures and particles as interface elements. Setting an image or frame also sets the
 * element's Width and Height in pixels, and the DrawSelf overrides later read the laid-out
 * position, so a new size takes effect only after a Recalculate. The particle layer instead
 * derives its particles' anchor from the layout and steps them on each update.
 */
#include "interface/elements/UIImages.h"

#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"

namespace sod {
namespace {

// Replaces the whole dimension, so a fraction of the container set earlier is lost.
void SizeTo(UIElement& element, Vector2 size) {
    element.Width = StyleDimension::FromPixels(size.X);
    element.Height = StyleDimension::FromPixels(size.Y);
}

} // namespace

void UIImage::SetImage(Asset<Texture2D> texture) {
    _texture = std::move(texture);
    SizeTo(*this, Utils::Size(_texture));
}

void UIImage::DrawSelf(SpriteBatch& spriteBatch) {
    const CalculatedStyle area = GetDimensions();
    // The stretched path ignores ImageScale, Rotation and NormalizedOrigin.
    if (ScaleToFit) {
        spriteBatch.Draw(_texture.Value(), area.ToRectangle(), Color);
        return;
    }
    const Vector2 size = Utils::Size(_texture);
    // With a zero origin the scaled image stays centred: 100 pixels at scale 0.5 start 25 in and
    // end at 75. At scale 1 the added origin cancels the one passed to Draw, so it only moves the
    // pivot.
    Vector2 position = area.Position() + size * (1 - ImageScale) / 2 + size * NormalizedOrigin;
    if (RemoveFloatingPointsFromDrawPosition) {
        position = Vector2(ToInt(position.X), ToInt(position.Y));
    }
    spriteBatch.Draw(_texture.Value(), position, std::nullopt, Color, Rotation, size * NormalizedOrigin, ImageScale);
}

void UIImageFramed::SetImage(Asset<Texture2D> texture, Rectangle frame) {
    _texture = std::move(texture);
    SetFrame(frame);
}

void UIImageFramed::SetFrame(Rectangle frame) {
    _frame = frame;
    SizeTo(*this, frame.Size());
}

void UIImageFramed::SetFrame(int frameCountHorizontal, int frameCountVertical, int frameX, int frameY, int sizeOffsetX,
                             int sizeOffsetY) {
    SetFrame(
        Utils::Frame(_texture, frameCountHorizontal, frameCountVertical, frameX, frameY, sizeOffsetX, sizeOffsetY));
}

void UIImageFramed::DrawSelf(SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), GetDimensions().Position(), _frame, Color);
}

void UIImageButton::SetImage(Asset<Texture2D> texture) {
    _texture = std::move(texture);
    SizeTo(*this, Utils::Size(_texture));
}

void UIImageButton::SetVisibility(float whenActive, float whenInactive) {
    _visibilityActive = Clamp(whenActive, 0.0f, 1.0f);
    _visibilityInactive = Clamp(whenInactive, 0.0f, 1.0f);
}

void UIImageButton::MouseOver(const UIMouseEvent& evt) {
    UIElement::MouseOver(evt);
    SoundEngine::PlaySound(SoundID::MenuTick);
}

void UIImageButton::DrawSelf(SpriteBatch& spriteBatch) {
    const Vector2 position = GetDimensions().Position();
    spriteBatch.Draw(_texture.Value(), position,
                     Color::White * (IsMouseHovering ? _visibilityActive : _visibilityInactive));
    // The border is painted over the image at full strength, whatever SetVisibility chose.
    if (IsMouseHovering && _borderTexture.IsLoaded()) {
        spriteBatch.Draw(_borderTexture.Value(), position, Color::White);
    }
}

UIParticleLayer::UIParticleLayer() {
    IgnoresMouseInteraction = true;
    // Capturing this is sound because the handler lives in the element's own list and elements
    // cannot be copied.
    OnUpdate.Add([this](UIElement&) { ParticleSystem.Update(); });
}

void UIParticleLayer::Recalculate() {
    // The base call must come first, as the anchor is computed from the dimensions it updates.
    UIElement::Recalculate();
    const Rectangle area = GetDimensions().ToRectangle();
    // An area at (100, 50) of 200 by 80, with fractions (0.5, 0.5) and pixels (0, 10), gives (200,
    // 100).
    ParticleSystem.Settings.AnchorPosition =
        area.TopLeft() + AnchorPositionOffsetByPercents * area.Size() + AnchorPositionOffsetByPixels;
}

void UIParticleLayer::DrawSelf(SpriteBatch& spriteBatch) {
    ParticleSystem.Draw(spriteBatch);
}

} // namespace sod
