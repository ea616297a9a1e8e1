#pragma once

#include "content/assets/Asset.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;

/// An emote that the local player shows when it is clicked.
class EmoteButton : public UIElement {
public:
    explicit EmoteButton(int emoteIndex);
    void Update(const GameTime& gameTime) override;
    void LeftClick(const UIMouseEvent& evt) override;
    void MouseOver(const UIMouseEvent& evt) override;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Rectangle Cell(int column, int row) const;

    Asset<Texture2D> _texture, _textureBorder;
    int _emoteIndex;
    int _frameCounter = 0;
};

/// A title above rows of emotes. Lists sort these by their index.
class EmotesGroupListItem : public UIElement {
public:
    EmotesGroupListItem(const std::string& groupTitle, int groupIndex, std::span<const int> emotes);
    int CompareTo(const UIElement& other) const override;

private:
    int _groupIndex;
};

} // namespace sod
