#pragma once

#include "content/assets/Asset.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// A row with a caption in its middle.
class UIKeybindingSimpleListItem : public UIElement {
public:
    UIKeybindingSimpleListItem(std::function<std::string()> getText, Color color)
        : _GetTextFunction(std::move(getText)), _color(color) {}

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    std::function<std::string()> _GetTextFunction;
    Color _color;
};

/// A row with a caption on the left and a switch on the right, which its owner works.
class UIKeybindingToggleListItem : public UIElement {
public:
    UIKeybindingToggleListItem(std::function<std::string()> getText, std::function<bool()> getStatus, Color color);

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    std::function<std::string()> _TextDisplayFunction;
    std::function<bool()> _IsOnFunction;
    Color _color;
    Asset<Texture2D> _toggleTexture;
};

} // namespace sod
