#pragma once

#include "content/assets/Asset.h"
#include "game/state/Colors.h"
#include "interface/elements/ButtonPanels.h"
#include "interface/elements/UIElement.h"

namespace sod {

class Texture2D;
class UIText;

/// A button of a group, whatever the options are. It shows whether its own is the chosen one.
class IGroupOptionButton : public UIElement {
public:
    virtual bool IsSelected() const = 0;
    /// Replaces the caption.
    void SetText(const std::string& text, float textSize, Color color);
    void SetColor(Color color, float opacity);
    /// From now on, in place of `SetColor`.
    void SetColorsBasedOnSelectionState(Color pickedColor, Color unpickedColor, float opacityPicked,
                                        float opacityNotPicked);
    void SetBorderColor(Color color) { _borderColor = color; }
    void LeftMouseDown(const UIMouseEvent& evt) override;

    bool ShowHighlightWhenSelected = true;
    float FadeFromBlack = 1;
    /// The text of the tooltip, for the button's owner.
    std::string Description;

protected:
    /// Without a path there is no icon.
    explicit IGroupOptionButton(const std::string& iconTexturePath);
    void DrawSelf(SpriteBatch& spriteBatch) override;

private:
    struct Look {
        Color color;
        float opacity = 0;
    };

    Look CurrentLook() const;

    Asset<Texture2D> _basePanelTexture, _selectedBorderTexture, _hoveredBorderTexture, _iconTexture;
    Look _plain{Colors::InventoryDefaultColor, 0.7f};
    std::optional<Look> _picked, _unpicked;
    Color _borderColor = Color::White;
    HoverSound _hoverSound;
    std::shared_ptr<UIText> _title;
};

template <class Option>
class GroupOptionButton final : public IGroupOptionButton {
public:
    explicit GroupOptionButton(Option option, const std::string& iconTexturePath = "")
        : IGroupOptionButton(iconTexturePath), OptionValue(option), _currentOption(option) {}

    /// The group's owner tells every button of each new choice.
    void SetCurrentOption(Option option) { _currentOption = option; }
    bool IsSelected() const override { return _currentOption == OptionValue; }

    const Option OptionValue;

private:
    Option _currentOption;
};

} // namespace sod
