/*
 * Offers the ready-made profiles, and after them the player's own arrangement, as a list that
 * opens from a button. Draw loads the templates on its first call, shows the name of the current
 * entry and draws the list while it is open. A template chosen there is copied into the active
 * profile. Which entry is current is not stored but found by comparing the active profile with the
 * templates; only the choice of the own arrangement is remembered, in selectedCustom.
 */
#include "interface/menus/groups/InterfaceTemplates.h"

#include "content/ids/SoundKinds.h"
#include "framework/platform/QelPlatform.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/layouts/InterfaceEdit_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"

namespace sod {
namespace {

using namespace Menus;
using Styles = InterfaceStyles_Layout;

constexpr bool kMobile = QelPlatform::IsCurrentPlatform(QelPlatformType::Mobile);
constexpr bool kThirdTemplate = kMobile || QelPlatform::IsCurrentPlatform(QelPlatformType::Switch);
/// On a phone the third one offered is the last of all.
constexpr int kThirdPlace = kMobile ? 3 : 2;
constexpr float kTextMargins = 16;

const InterfaceEdit_Layout& Layout() {
    return Deref(InterfaceEdit_Layout::Instance);
}

float RowHeight() {
    // The distance between the first two buttons of the layout serves for all the rows.
    return Layout().TemplateProfile2.Location.Y - Layout().TemplateProfile1.Location.Y;
}

} // namespace

std::string InterfaceTemplates::NameOf(int entry) const {
    // Any index outside the templates stands for the player's own arrangement.
    return Language::GetTextValue("InterfaceProfiles." + (_templates.IndexInRange(entry)
                                                              ? _templates[entry]->ProfileName
                                                              : std::string("Custom")));
}

std::string InterfaceTemplates::FittedName(const TransactionButton_Layout& button, int entry) const {
    // The room is divided by the scale of the text to get its unscaled width: a button 216 wide
    // with a scale of 0.5 leaves (216 - 16) / 0.5 = 400.
    return ShortenEnd(button.Label, NameOf(entry), (button.overloadedSize.X - kTextMargins) / button.Label.Scale);
}

int InterfaceTemplates::CurrentEntry() const {
    const InterfaceProfile_Layout& active = Deref(Styles::Active());
    // Differences by fixups are let pass only on a phone, and only for the profile in the touch
    // slot.
    const bool allowFixups = kMobile && &active == Styles::CustomProfiles[Styles::TouchSlot].get();
    if (!selectedCustom) {
        // A template matches as it is or in its cleaned form. The search runs backwards, so the
        // later of two equal ones wins; without a match the result is the entry behind the last
        // template.
        for (int i = _templates.Count() - 1; i >= 0; i--) {
            if (active.IsSame(*_templates[i], allowFixups) || active.IsSame(*_cleaned[i], false)) {
                return i;
            }
        }
    }
    return _templates.Count();
}

void InterfaceTemplates::LoadTemplates() {
    const auto& all = Deref(Styles::Instance).Profiles;
    // The first two profiles are taken unchecked, so there have to be at least two.
    _templates = {all[0].get(), all[1].get()};
    if (kThirdTemplate) {
        // With fewer profiles than the wanted place needs, the last one is taken instead.
        _templates.Add(all[Min(kThirdPlace, all.Count() - 1)].get());
    }
    for (const InterfaceProfile_Layout* offered : _templates) {
        InterfaceProfile_Layout& cleaned = *_cleaned.Emplace(std::make_shared<InterfaceProfile_Layout>());
        // The same steps as in DrawList when a template is chosen, so that CurrentEntry recognises
        // the result. _cleaned has to keep the order of _templates, as both are read with one
        // index.
        cleaned.Copy(*offered, false);
        cleaned.Clean(false);
    }
}

void InterfaceTemplates::Draw() {
    if (_templates.empty()) {
        LoadTemplates();
    }
    const TransactionButton_Layout& value = Layout().TemplateProfileValue;
    GUIString::Draw(Layout().TemplateProfileTitle, Language::GetTextValue("Mobile.ProfileTemplate"));
    const std::string name = FittedName(value, CurrentEntry());
    // The list is first drawn in the frame after the one that opens it. DrawList closes on a
    // release of the pointer, so the opening click must not reach it.
    if (GUITransactionButton::Draw(value, nullptr, name, false, TemplateScale, displayTemplateOptions, PadActive()) ==
            InputState::Clicked &&
        !displayTemplateOptions) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        OpenTemplateOptions();
    } else if (displayTemplateOptions) {
        DrawList();
    }
}

void InterfaceTemplates::OpenTemplateOptions() {
    displayTemplateOptions = true;
    // Claims every position while the list is open, wherever it lies, and closes the list once the
    // editor is off.
    _optionsBlocker.Register([this](Vector2) {
        if (!Gui().GUIInterfaceEdit->Enabled) {
            CloseTemplateOptions();
        }
        return displayTemplateOptions;
    });
}

void InterfaceTemplates::CloseTemplateOptions() {
    displayTemplateOptions = false;
    _optionsBlocker.Unregister();
}

TransactionButton_Layout InterfaceTemplates::EntryButton(int entry) const {
    TransactionButton_Layout button = Layout().TemplateProfile1;
    const float top = ToFloat(GUITransactionButton::GetRegion(button).Y) - Layout().TemplateProfileExtraPadding;
    // Moves the list up until the current entry lies where the first would, but no further than
    // the screen's top allows with the padding. With rows of 40 and entry 2 current, the shift is
    // 80 and that entry stands at 0. If there is room for only 50, entry 0 stands at -50 and entry
    // 2 at 30.
    const float shift = Min(RowHeight() * ToFloat(CurrentEntry()), top);
    button.Location.Y += RowHeight() * ToFloat(entry) - shift;
    return button;
}

Rectangle InterfaceTemplates::EntryRegion(int entry) const {
    return GUITransactionButton::GetRegion(EntryButton(entry));
}

void InterfaceTemplates::DrawList() {
    RestartBatch();
    // Off while the list handles its own buttons, and on again after the loop.
    _optionsBlocker.SetActive(false);
    ClaimWholeScreen();
    AddBackHint();
    GUIPanel::Draw(Layout().OptionsGreyout);
    const Vector2 margin(Layout().TemplateProfileExtraPadding);
    const Rectangle list = Rectangle::Union(EntryRegion(0), EntryRegion(EntryCount() - 1));
    GUIPanel::DrawAtPosition(Layout().TemplateProfileOptionsBacking, list.TopLeft() - margin, list.Size() + margin * 2);

    const int current = CurrentEntry();
    int chosen = -1;
    for (int i = 0; i < EntryCount(); i++) {
        const TransactionButton_Layout button = EntryButton(i);
        const std::string name = FittedName(button, i);
        if (GUITransactionButton::Draw(button, nullptr, name, false, _entryScales[i], i == current, PadActive()) ==
            InputState::Clicked) {
            // Only noted here. Applying it at once could change CurrentEntry, and with it the
            // places of the buttons still to be drawn.
            chosen = i;
        }
    }
    _optionsBlocker.SetActive(true);

    if (chosen != -1) {
        // Choosing the own arrangement sets this flag and leaves the profile as it is; choosing a
        // template clears it.
        selectedCustom = !_templates.IndexInRange(chosen);
    }
    if (_templates.IndexInRange(chosen)) {
        InterfaceProfile_Layout& active = Deref(Styles::Active());
        active.Copy(*_templates[chosen], false);
        active.Clean(false);
        // The groups have moved, so the least resolution has to be worked out anew before the
        // resolution is loaded.
        active.InvalidateMinResolution();
        Styles::LoadUIResolution();
    }
    // A release beside the entries closes the list without a change.
    if (chosen != -1 || PointerReleased()) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseTemplateOptions();
    }
}

} // namespace sod
