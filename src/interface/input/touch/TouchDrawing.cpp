// Draws the touch controls and the notices of their toggles.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/localization/LegacyTexts.h"
#include "framework/content/ContentManager.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/DrawAnimation.h"
#include "game/state/Drawing.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "interface/core/ControlAnchor.h"
#include "interface/hud/GUIMagnify.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIAxis.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/layouts/VirtualInputController_Layout.h"
#include "interface/menus/GUIProfileSwitch.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIFadeString.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

using Control = GUIVirtualInputController::ControlType;

/// The sheet of empty equipment slots, which has a hook's outline.
constexpr int kEquipmentIconsExtra = 54;

// A texture with the part of it to draw. By default there is no texture and the frame is empty.
struct Icon {
    Texture2D* texture = nullptr;
    Rectangle frame;
};

// A missing texture gives an empty frame rather than a null access, so callers can pass on
// whatever they looked up.
Icon Whole(Texture2D* texture) {
    return {texture, texture != nullptr ? texture->Bounds() : Rectangle()};
}

// The item's texture is requested before it is read from the table. An animated item keeps its
// frames in one texture, so the whole bounds are replaced by the current frame.
Icon ItemIcon(int type) {
    Main::LoadItem(type);
    Icon icon = Whole(TextureAssets::Item[type].Value());
    if (icon.texture != nullptr && Main::itemAnimations[type]) {
        icon.frame = Main::itemAnimations[type]->GetFrame(*icon.texture);
    }
    return icon;
}

/// The held item, or the head of the resident who is being housed.
Icon AimIcon() {
    // A negative mouseNPCType means that no resident is being housed.
    return Main::mouseNPCType() < 0 ? ItemIcon(Main::LocalPlayer().HeldItem().type)
                                    : Whole(GUIQuickActionButton::HousingHead());
}

// Shows the hook that a quick grapple would use, or an outline when the player has none.
void DrawGrappleStick(GUIVirtualInputController& controls, const Axis_Layout& stick) {
    const Item* hook = Main::LocalPlayer().QuickGrapple_GetItemToUse();
    Icon icon = hook != nullptr ? ItemIcon(hook->type) : Whole(TextureAssets::Extra[kEquipmentIconsExtra].Value());
    if (hook == nullptr && icon.texture != nullptr) {
        // Whole gave the full sheet of slot outlines, so it is narrowed to the single cell with
        // the hook.
        icon.frame = Utils::Frame(*icon.texture, 3, 6, 1, 1, -2, -2);
    }
    GUIAxis::Draw(stick, icon.texture, icon.frame, controls.grappleAxisScreenOffset, controls.grappleAxisCentre,
                  controls.grappleAxisActive, hook == nullptr);
}

// Shows what the stick acts with while aiming also uses the item, and a crosshair when it only
// aims.
void DrawAimStick(GUIVirtualInputController& controls, Axis_Layout& stick) {
    const bool uses = GUIInstance::Active->VirtualControllerInputState->AimAndUseEnabled();
    const bool rainbow = uses && Main::LocalPlayer().HeldItem().type == ItemID::RainbowBrick;
    // The layout outlives this call and may be shared with other slots, so the colour is changed
    // only until the end of the scope. For items other than the rainbow brick it is set to the
    // value it already has.
    const ScopedValue tint(stick.IconColor,
                           rainbow ? Color(Main::DiscoR, Main::DiscoG, Main::DiscoB) : stick.IconColor);
    const Icon icon = uses ? AimIcon() : Whole(GUIVirtualInputController::_autoFireOff);
    GUIAxis::Draw(stick, icon.texture, icon.frame, controls.fireAxisScreenOffset, controls.fireAxisCentre,
                  controls.fireAxisActive, uses);
}

void DrawZoomFactor(float age) {
    // The scale is inverted, so a smaller ZoomScale shows a larger factor: 0.5 gives 200 and
    // "2.00x", and 2 gives 50 and "0.50x". The two-digit padding keeps 105 from reading as "1.5x".
    const int percent = ToInt(100 / XNAEmberRunner::_instance->WorldCameraSettings->ZoomScale);
    GUIFadeString::Draw(VirtualInputController_Layout::Instance->ZoomValue,
                        fmt::format("{}.{:02}x", percent / 100, percent % 100), age);
}

} // namespace

// Writes the number of the active profile on its button. It needs an active profile and a sprite
// batch that has been begun, and leaves the batch begun for the caller.
void DrawProfileNumber(const QuickActionButton_Layout& button) {
    // The ids are "Profile1" and so on.
    constexpr std::size_t kStemLength = 7;
    const std::string& id = VirtualControlsStyles_Layout::Instance->ActiveProfile()->Id;
    // Makes the button's region the one that the number's layout can be anchored to, so it must be
    // set before the string is drawn.
    ControlAnchor::SetButtonRegion(GUIButton::GetRegion(button, button.BackingNormal.Texture()));
    // Ending the batch draws the button queued so far, so the number that follows lies on top of
    // it.
    Main::spriteBatch->End();
    Main::spriteBatch->Begin();
    // A copy, because the scaling below would otherwise build up in the shared layout with every
    // frame.
    String_Layout number = VirtualInputController_Layout::Instance->ProfileSwitchString;
    number.Location *= button.Scale;
    number.Scale *= button.Scale;
    // Cuts off the stem: "Profile12" leaves "12". An id shorter than seven characters gives an
    // empty text, where an unclamped start would make substr throw.
    GUIString::Draw(number, id.substr(std::min(kStemLength, id.size())));
}

// The raw pointers kept here do not own the textures, so something else has to hold them for as
// long as the controls are drawn.
void GUIVirtualInputController::LoadContent(ContentManager& content) {
    _directionArrow = content.Load<Texture2D>("Images/UI/VirtualControls/Nav_NoBacking").get();
    _movement = content.Load<Texture2D>("Images/UI/VirtualControls/Icon_Movement").get();
    _autoFireOff = content.Load<Texture2D>("Images/UI/VirtualControls/Crosshair").get();
}

// Chooses what to draw by the state of the game. The magnifier and the zoom come before every
// early return, so they are drawn in the menu, on the map and for a dead player as well.
void GUIVirtualInputController::Draw() {
    GUIInstance& gui = *GUIInstance::Active;
    gui.GUIMagnify->Draw();
    gui.GUIZoom->Draw();
    if (Main::gameMenu()) {
        return;
    }
    if (Main::mapFullscreen()) {
        DrawMapControls();
        return;
    }
    // A ghost still moves about, so it keeps its controls although it counts as dead.
    if (Main::LocalPlayer().dead && !Main::LocalPlayer().ghost) {
        return;
    }

    // Both batches stay open down to the matching End calls, so a return added between them would
    // leave them begun.
    Main::spriteBatch->Begin();
    Main::spriteBatch2->Begin();
    if (!InGameUIOpen()) {
        const bool byTouch =
            !ControllerActionManager::AnyControllerConnected() && !gui.GUIKeyboardMappings->KeyboardEnabled();
        if (byTouch) {
            DrawZoomFactor(TimeSinceModifyZoom);
            DrawControls();
        }
        // The notices are outside the touch test because a controller can change the same toggles;
        // they have their own layouts for that case.
        DrawControlStringNotifications();
        if (byTouch) {
            // Drawn on its own with the layout's own button, after the notices and so over them,
            // whatever slots the profile has.
            GUIQuickActionButton::Draw(QuickActionButton_Layout::QuickActionControl::Inventory,
                                       VirtualInputController_Layout::Instance->Inventory,
                                       Pressed[Control::InventoryToggle], Scale[Control::InventoryToggle]);
        }
    }
    Main::spriteBatch->End();
    Main::spriteBatch2->End();
    // The profile switch is drawn after both batches have ended, so it comes over the controls.
    gui.GUIProfileSwitch->Draw();
}

// Each slot is placed and drawn before the next is placed, which matters because slots can share a
// layout that Place overwrites.
void GUIVirtualInputController::DrawControls() {
    for (int i = 0; i < TouchSlot::Count(); i++) {
        const TouchSlot slot = TouchSlot::Place(i);
        if (slot.button != nullptr) {
            GUIQuickActionButton::Draw(slot.icon, *slot.button, Pressed[slot.flag], Scale[slot.flag]);
            if (slot.action == TouchAction::ProfileSwitch) {
                DrawProfileNumber(*slot.button);
            } else if (slot.action >= TouchAction::Loadout1) {
                // Moves the shared button region to this loadout button, so that content anchored
                // to the region follows it. The test above relies on the loadout actions coming
                // last in TouchAction.
                ControlAnchor::SetButtonRegion(
                    GUIButton::GetRegion(*slot.button, slot.button->BackingNormal.Texture()));
            }
        } else if (slot.stick == nullptr) {
            // Covers empty slots and those whose style has no matching configuration.
            continue;
        } else if (slot.action == TouchAction::Move) {
            GUIAxis::Draw(*slot.stick, _movement, movementAxisScreenOffset, movementAxisCentre, movementAxisActive);
        } else if (slot.action == TouchAction::Aim) {
            DrawAimStick(*this, *slot.stick);
        } else {
            DrawGrappleStick(*this, *slot.stick);
        }
    }
}

// Draws a notice for each toggle and for the profile. Each gets the time since its own change, so
// they fade independently, and the text always shows the present state.
void GUIVirtualInputController::DrawControlStringNotifications() {
    const VirtualInputController_Layout& layout = *VirtualInputController_Layout::Instance;
    const VirtualControllerInputState& switches = *GUIInstance::Active->VirtualControllerInputState;
    const bool pad = ControllerActionManager::AnyControllerConnected();
    // Having no target available takes precedence over the switch, so the "on" text appears only
    // when there is something to lock on to.
    const int targeting = !LockOnHelper::LockOnAvailable() ? MobileLangID::CombatTargetingNoTargets
                          : LockOnHelper::Enabled()        ? MobileLangID::CombatTargetingOn
                                                           : MobileLangID::CombatTargetingOff;

    GUIFadeString::Draw(
        pad ? layout.NotifyAutoFireController : layout.NotifyAutoFire,
        Lang::mobile[switches.AimAndUseEnabled() ? MobileLangID::AimAndUse : MobileLangID::AimOnly].Value(),
        TimeSinceToggleAutoFire);
    GUIFadeString::Draw(
        pad ? layout.NotifySmartCursorController : layout.NotifySmartCursor,
        Lang::mobile[switches.SmartDigEnabled() ? MobileLangID::SmartCursorOn : MobileLangID::SmartCursorOff].Value(),
        TimeSinceToggleSmartCursor);
    GUIFadeString::Draw(pad ? layout.NotifyCombatTargetingController : layout.NotifyCombatTargeting,
                        Lang::mobile[targeting].Value(), TimeSinceCombatTargeting);
    // The profile can be missing, and then only its notice is left out.
    if (const auto* profile = VirtualControlsStyles_Layout::Instance->ActiveProfile()) {
        GUIFadeString::Draw(pad ? layout.NotifyProfileController : layout.NotifyProfile, profile->GetDisplayName(),
                            TimeSinceProfileChanged);
    }
}

// Draws just the two zoom buttons, the same ones that ClaimCursor accepts on the fullscreen map.
void GUIVirtualInputController::DrawMapControls() {
    if (GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
        return;
    }
    for (int i = 0; i < TouchSlot::Count(); i++) {
        const TouchSlot slot = TouchSlot::Place(i);
        if (slot.button != nullptr && (slot.action == TouchAction::ZoomIn || slot.action == TouchAction::ZoomOut)) {
            GUIQuickActionButton::Draw(slot.icon, *slot.button, Pressed[slot.flag], Scale[slot.flag]);
        }
    }
}

} // namespace sod
