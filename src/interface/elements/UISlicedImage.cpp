/*
 * Draws simple textured elements: a stretched image with fixed edges, two kinds of separator, and
 * a switch. The first three take their starting size from their texture, and the owner may then
 * resize them. The switch gets its size from its caller, since its texture holds both pictures.
 */
#include "interface/elements/UISlicedImage.h"

#include "content/assets/SpriteSheets.h"
#include "framework/graphics/SpriteBatch.h"
#include "interface/elements/UIPanel.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

void SizeTo(UIElement& element, const Asset<Texture2D>& texture) {
    const Vector2 size = Utils::Size(texture);
    element.Width = StyleDimension::FromPixels(size.X);
    element.Height = StyleDimension::FromPixels(size.Y);
}

} // namespace

// The size is taken only here; SetImage later swaps the texture and leaves the element's size
// alone.
UISlicedImage::UISlicedImage(Asset<Texture2D> texture) : _texture(std::move(texture)) {
    SizeTo(*this, _texture);
}

void UISlicedImage::DrawSelf(SpriteBatch& spriteBatch) {
    const Rectangle area = GetDimensions().ToRectangle();
    // The depths go in as left, right, top, bottom, while SetSliceDepths takes top and bottom
    // first.
    Utils::DrawSplicedPanel(spriteBatch, _texture.Value(), area.X, area.Y, area.Width, area.Height, _depths.left,
                            _depths.right, _depths.top, _depths.bottom, Color);
}

UIHorizontalSeparator::UIHorizontalSeparator(bool highlightSideUp)
    : _texture(RequestInterfaceTexture(highlightSideUp ? "UI/CharCreation/Separator1" : "UI/CharCreation/Separator2")) {
    SizeTo(*this, _texture);
}

void UIHorizontalSeparator::DrawSelf(SpriteBatch& spriteBatch) {
    constexpr int kEdgeWidth = 2;
    const CalculatedStyle area = GetDimensions();
    // Only the width is passed on, so the element's height has no effect on the line drawn.
    Utils::DrawPanel(_texture.Value(), kEdgeWidth, 0, spriteBatch, area.Position(), area.Width, Color);
}

UIVerticalSeparator::UIVerticalSeparator() : _texture(RequestInterfaceTexture("UI/OnePixel")) {
    // Starts at the texture's own size; the owner sets the real width and height, and drawing
    // stretches the texture over them.
    SizeTo(*this, _texture);
}

void UIVerticalSeparator::DrawSelf(SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), GetDimensions().ToRectangle(), Color);
}

UIToggleImage::UIToggleImage(Asset<Texture2D> texture, Point size, Point onTextureOffset, Point offTextureOffset)
    : _texture(std::move(texture)), _size(size), _onTextureOffset(onTextureOffset),
      _offTextureOffset(offTextureOffset) {
    Width = StyleDimension::FromPixels(ToFloat(size.X));
    Height = StyleDimension::FromPixels(ToFloat(size.Y));
}

void UIToggleImage::LeftClick(const UIMouseEvent& evt) {
    // Flipped before the base call, so that click handlers run from there read the new state.
    IsOn = !IsOn;
    UIElement::LeftClick(evt);
}

void UIToggleImage::DrawSelf(SpriteBatch& spriteBatch) {
    const Rectangle area = GetDimensions().ToRectangle();
    const Point offset = IsOn ? _onTextureOffset : _offTextureOffset;
    // Source and target have the same size, so the picture is never scaled. With a size of 30 by
    // 30 and an offset of (32, 0), the part from x 32 to 62 is drawn.
    spriteBatch.Draw(_texture.Value(), Rectangle(area.X, area.Y, _size.X, _size.Y),
                     Rectangle(offset.X, offset.Y, _size.X, _size.Y), IsMouseHovering ? Color::White : Color::Silver);
}

} // namespace sod
