#pragma once

#include "content/assets/Asset.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// A texture whose edges keep their width while the rest is stretched.
class UISlicedImage : public UIElement {
public:
    explicit UISlicedImage(Asset<Texture2D> texture);
    void SetImage(Asset<Texture2D> texture) { _texture = std::move(texture); }
    void SetSliceDepths(int top, int bottom, int left, int right) { _depths = {left, right, top, bottom}; }
    void SetSliceDepths(int depth) { SetSliceDepths(depth, depth, depth, depth); }

    /// Nothing shows until it is set.
    sod::Color Color = sod::Color::Transparent;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    struct Depths {
        int left = 0, right = 0, top = 0, bottom = 0;
    };

    Asset<Texture2D> _texture;
    Depths _depths;
};

/// A line that leaves the mouse alone.
class UIHorizontalSeparator : public UIElement {
public:
    explicit UIHorizontalSeparator(bool highlightSideUp = true);
    bool ContainsPoint(Vector2) const override { return false; }

    sod::Color Color = sod::Color::White;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture;
};

/// As wide as its owner makes it.
class UIVerticalSeparator : public UIElement {
public:
    UIVerticalSeparator();
    bool ContainsPoint(Vector2) const override { return false; }

    sod::Color Color = sod::Color::White;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture;
};

/// A switch with a picture for each state, both cut from one texture.
class UIToggleImage : public UIElement {
public:
    UIToggleImage(Asset<Texture2D> texture, Point size, Point onTextureOffset, Point offTextureOffset);
    void LeftClick(const UIMouseEvent& evt) override;

    bool IsOn = false;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture;
    Point _size, _onTextureOffset, _offTextureOffset;
};

} // namespace sod
