#pragma once

#include "interface/elements/ButtonPanels.h"
#include "interface/elements/UITextPanel.h"

namespace sod {

class ResourcePack;

/// A picture on a panel, which shows whether it is hovered and whether it is chosen.
class UIColoredImageButton : public UIElement {
public:
    explicit UIColoredImageButton(Asset<Texture2D> texture, bool isSmall = false);
    /// Takes on the picture's size.
    void SetImage(Asset<Texture2D> texture);
    void SetImageWithoutSettingSize(Asset<Texture2D> texture) { _texture = std::move(texture); }
    /// Between the panel and the picture.
    void SetMiddleTexture(Asset<Texture2D> texture) { _middleTexture = std::move(texture); }
    void SetVisibility(float whenActive, float whenInactive);
    void MouseOver(const UIMouseEvent& evt) override;

    sod::Color Color = sod::Color::White;
    bool Selected = false;

protected:
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    Asset<Texture2D> _texture, _middleTexture, _backPanelTexture, _backPanelHighlightTexture, _backPanelBorderTexture;
    float _visibilityActive = 1;
    float _visibilityInactive = 0.4f;
};

/// Stands for a resource pack in a list of them.
class UIResourcePackInfoButton : public UISelectableTextPanel {
public:
    using UISelectableTextPanel::UISelectableTextPanel;

    std::shared_ptr<sod::ResourcePack> ResourcePack;
};

} // namespace sod
