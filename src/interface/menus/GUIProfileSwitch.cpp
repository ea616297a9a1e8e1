/*
 * Switches between four touch control profiles, either by stepping to the next usable one or
 * through a small list. Show keeps a copy of the button that opened the list, and that copy
 * decides where the list appears and which of two mirrored layouts it uses. IsOver and Draw both
 * work out the button's region anew before using the panel, and choosing a profile hides the list.
 */
#include "interface/menus/GUIProfileSwitch.h"

#include "content/ids/SoundKinds.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/saves/Preferences.h"
#include "game/state/Drawing.h"
#include "interface/core/ControlAnchor.h"
#include "interface/layouts/ProfileSwitch_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/widgets/GUIButton.h"

namespace sod {
namespace {

using Layout = ProfileSwitch_Layout;

constexpr const char* kProfiles[] = {"Profile1", "Profile2", "Profile3", "Profile4"};
constexpr int kProfileCount = 4;

// Pointers to layout members, so that one drawing loop serves both sides. Index i must mean the
// same profile in both arrays and in kProfiles.
struct Side {
    Panel_Layout Layout::* backing;
    TransactionButton_Layout Layout::* buttons[kProfileCount];
    String_Layout Layout::* numbers[kProfileCount];
};

constexpr Side kLeft{&Layout::LeftBacking,
                     {&Layout::LeftProfile1, &Layout::LeftProfile2, &Layout::LeftProfile3, &Layout::LeftProfile4},
                     {&Layout::LeftProfile1Number, &Layout::LeftProfile2Number, &Layout::LeftProfile3Number,
                      &Layout::LeftProfile4Number}};
constexpr Side kRight{&Layout::RightBacking,
                      {&Layout::RightProfile1, &Layout::RightProfile2, &Layout::RightProfile3, &Layout::RightProfile4},
                      {&Layout::RightProfile1Number, &Layout::RightProfile2Number, &Layout::RightProfile3Number,
                       &Layout::RightProfile4Number}};

// Any anchor other than the left stick falls to the right side.
const Side& SideOf(const VirtualControlsHardwareConfigurationMapping_Layout& slot) {
    return slot.AnchorControl == ControlId::LeftStick ? kLeft : kRight;
}

VirtualControlsStyles_Layout& Styles() {
    return Deref(VirtualControlsStyles_Layout::Instance);
}

} // namespace

void GUIProfileSwitch::CycleNextProfile() {
    const VirtualControlsProfile_Layout* active = Styles().ActiveProfile();
    // Stays -1 if the active profile is not one of the four, and the search below then starts at
    // index 0.
    int index = -1;
    for (int i = 0; i < kProfileCount; i++) {
        index = Styles().GetProfile(kProfiles[i]) == active ? i : index;
    }
    // With index 2 active the order tried is 3, 0, 1, 2, so the active profile itself comes last.
    // If none has a mapping, the active profile is left as it is.
    for (int step = 1; step <= kProfileCount; step++) {
        VirtualControlsProfile_Layout* next = Styles().GetProfile(kProfiles[(index + step) % kProfileCount]);
        if (next != nullptr && next->HasProfileMapping()) {
            Styles().SetActiveProfile(next);
            break;
        }
    }
    Main::SaveSettings();
}

void GUIProfileSwitch::Show(const VirtualControlsHardwareConfigurationMapping_Layout& origin) {
    Visible = true;
    buttonOrigin = origin;
}

void GUIProfileSwitch::LoadOriginRegion() const {
    if (auto* style = buttonOrigin.Style.ButtonConfiguration()) {
        // This is the style's own layout, not a copy: its placement is overwritten with that of
        // the button that opened the list, so that the region is computed for that button.
        QuickActionButton_Layout& button = style->TealLayout;
        button.AnchorControl = buttonOrigin.AnchorControl;
        button.Anchor = buttonOrigin.Anchor;
        button.Location = buttonOrigin.Location;
        ControlAnchor::SetGridItemRegion(GUIButton::GetRegion(button, button.BackingNormal.Texture()));
    }
}

bool GUIProfileSwitch::IsOver(Vector2 position) {
    if (!Visible) {
        return false;
    }
    LoadOriginRegion();
    return GUIPanel::Region(Deref(Layout::Instance).*SideOf(buttonOrigin).backing).Contains(position.ToPoint());
}

void GUIProfileSwitch::Draw() {
    if (!Visible) {
        return;
    }
    Main::spriteBatch->Begin();
    LoadOriginRegion();
    const Layout& layout = Deref(Layout::Instance);
    const Side& side = SideOf(buttonOrigin);
    GUIPanel::Draw(layout.*side.backing);
    for (int i = 0; i < kProfileCount; i++) {
        VirtualControlsProfile_Layout& profile = Deref(Styles().GetProfile(kProfiles[i]));
        const TransactionButton_Layout& button = layout.*side.buttons[i];
        if (Menus::DrawButton(button, profile.GetDisplayName(800), ProfileScales[i])) {
            SoundEngine::PlaySound(SoundID::MenuTick);
            Styles().SetActiveProfile(&profile);
            // The loop still runs to its end, so the list is drawn whole in this frame and
            // disappears in the next.
            Visible = false;
        }
        GUIString::Draw(layout.*side.numbers[i], std::to_string(i + 1));
    }
    Main::spriteBatch->End();
}

} // namespace sod
