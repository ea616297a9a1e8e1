/*
 * Builds two strips of controls: a row of filter tabs and a column of buttons on a panel. A click
 * on a tab changes the filterer and then calls `OnClickingOption`. The tabs keep no selected state
 * of their own: on each update they take their look from the filterer, so changes made elsewhere
 * show too.
 */
#include "interface/creative/CreativeStrips.h"

#include "content/assets/SpriteSheets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "game/audio/SoundEngine.h"
#include "interface/elements/UIImages.h"
#include "interface/elements/UIPanel.h"
#include "interface/overlays/MouseText.h"

namespace sod {
namespace {

constexpr int kTabSize = 40;
constexpr int kTabColumns = 2;
constexpr int kTabRows = 4;
constexpr int kIconFrames = 11;

} // namespace

UICreativeItemsInfiniteFilteringOptions::UICreativeItemsInfiniteFilteringOptions(ItemFilterer& filterer,
                                                                                 const std::string& snapPointName)
    : _filterer(filterer) {
    Width = StyleDimension::FromPixels(ToFloat(kTabSize * filterer.AvailableFilters.Count()));
    Height = StyleDimension::FromPixels(kTabSize);
    Top = StyleDimension::FromPixels(4);
    const Asset<Texture2D> tabs = RequestInterfaceTexture("UI/Creative/Infinite_Tabs_B");
    const Asset<Texture2D> icons = RequestInterfaceTexture("UI/Creative/Infinite_Icons");
    // One index serves as the filter's number, the tab's place and its snap point. Tabs are made
    // only here, so a filter added later gets none.
    for (int i = 0; i < filterer.AvailableFilters.Count(); i++) {
        const ItemEntryFilter& filter = *filterer.AvailableFilters[i];
        const auto tab = std::make_shared<UIImageFramed>(tabs, Utils::Frame(tabs, kTabColumns, kTabRows, 0, 0, -2, -2));
        const auto icon =
            std::make_shared<UIImageFramed>(icons, Utils::Frame(icons, kIconFrames, 1, filter.IconFrame, 0, -2));
        tab->Left = StyleDimension::FromPixels(ToFloat(kTabSize * i));
        tab->SetSnapPoint(snapPointName, i);
        tab->OnLeftClick.Add([this, i](const UIMouseEvent&, UIElement&) { ChooseFilter(i); });
        tab->OnMouseOver.Add([](const UIMouseEvent&, UIElement&) { SoundEngine::PlaySound(SoundID::MenuTick); });
        // The key is copied because the callback outlives this loop. The icon is a raw pointer, so
        // it relies on the tab it is appended to for its lifetime.
        tab->OnUpdate.Add([this, i, key = filter.GetDisplayNameKey(), icon = icon.get()](UIElement& self) {
            if (self.IsMouseHovering) {
                Main::MouseTextNoOverride(Language::GetTextValue(key));
            }
            UpdateVisuals(static_cast<UIImageFramed&>(self), *icon, i);
        });
        // The icon lies over the tab; without this it could take the hover and clicks meant for
        // the tab.
        icon->IgnoresMouseInteraction = true;
        icon->Left = StyleDimension::FromPixels(6);
        icon->VAlign = 0.5f;
        tab->Append(icon);
        UpdateVisuals(*tab, *icon, i);
        Append(tab);
    }
}

// At most one filter stays chosen by clicking. With 2 active, a click on 5 clears 2 and turns 5
// on; a second click on 5 skips the clearing and turns it off, leaving none.
void UICreativeItemsInfiniteFilteringOptions::ChooseFilter(int index) {
    if (!_filterer.IsFilterActive(index)) {
        _filterer.ActiveFilters.Clear();
    }
    _filterer.ToggleFilter(index);
    if (OnClickingOption) {
        OnClickingOption();
    }
}

void UICreativeItemsInfiniteFilteringOptions::UpdateVisuals(UIImageFramed& tab, UIImageFramed& icon, int index) const {
    const int active = ToInt(_filterer.IsFilterActive(index));
    // The column is 0 or 1 for inactive or active, and the row adds the hover: inactive uses rows
    // 0 and 1, active rows 2 and 3. An active, hovered tab is column 1, row 3.
    tab.SetFrame(kTabColumns, kTabRows, active, ToInt(tab.IsMouseHovering) + 2 * active, -2, -2);
    icon.Color = Color::White * (active != 0 ? 1.0f : 0.5f);
}

PowerStripUIElement::PowerStripUIElement(const std::string& gamepadGroupName,
                                         const List<std::shared_ptr<UIElement>>& buttons) {
    constexpr float kPitch = 44;
    constexpr float kGap = 4;
    const auto panel = std::make_shared<UIPanel>();
    Width = panel->Width = StyleDimension::FromPixels(48);
    // Three buttons give 3 * 44 + 4 = 136, with tops at 4, 48 and 92.
    Height = panel->Height = StyleDimension::FromPixels(ToFloat(buttons.Count()) * kPitch + kGap);
    panel->BorderColor = Color(89, 116, 213, 255) * 0.9f;
    panel->BackgroundColor = Color(73, 94, 171, 255) * 0.9f;
    // Without padding the tops count from the panel's edge, as the height assumes.
    panel->SetPadding(0);
    Append(panel);
    for (int i = 0; i < buttons.Count(); i++) {
        buttons[i]->HAlign = 0.5f;
        buttons[i]->Top = StyleDimension::FromPixels(ToFloat(i) * kPitch + kGap);
        buttons[i]->SetSnapPoint(gamepadGroupName, i);
        panel->Append(buttons[i]);
    }
}

} // namespace sod
