// Fills the controller's flags from the pad's or the keyboard's actions, and lists them in the controls banner.
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/platform/users/PerUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/GUIZoom.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/Interaction.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/VirtualInputController_Layout.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

using Control = GUIVirtualInputController::ControlType;

// Compared with the length of the tilt, so both directions count together; exactly 0.02 is still
// at rest.
constexpr float kStickAtRest = 0.02f;
// Applied to each direction on its own, so that a slightly slanted push does not also step
// sideways.
constexpr float kGridSnapTilt = 0.256f;

std::string MobileText(int id) {
    return Lang::mobile[id].Value();
}

// Half the scaled backing is the way from its centre to its edge: a full tilt of 1 on a backing
// 200 wide at scale 2 moves the knob by 200.
Vector2 KnobOffset(Vector2 tilt, const Axis_Layout& stick) {
    return tilt * stick.Backing.Size() * stick.Scale * 0.5f;
}

/// 1 or -1 in the frame in which an axis is first tilted that way.
int FreshTilt(float now, float before) {
    // From 0 to 0.5 gives 1, and staying at 0.5 gives 0 from then on. Swinging straight from 0.5
    // to -0.5 gives -1 without a stop at rest.
    return now > 0 && before <= 0 ? 1 : now < 0 && before >= 0 ? -1 : 0;
}

// Carries the state of the mapped actions over into the controller's flags. One is built for each
// update and runs one of two entry points: ReadForPlay for pad or keyboard play, ReadBesideTouch
// to add keys to what fingers have already set. Since the object is gone afterwards, whatever must
// last is held by the controller, the actions or a static.
class MappedControls {
public:
    /// With `touchMode` the keyboard is read although the touch controls are in charge.
    MappedControls(GUIVirtualInputController& controls, bool touchMode)
        : _controls(controls), _touchMode(touchMode),
          _device(touchMode ? nullptr : ControllerActionManager::Instance->ActiveController()) {}

    // The order matters where one button serves several actions. Grapple is read first, then fire,
    // then interact, and whoever takes the press sets DisableUnitlClear on the others, which the
    // later readers respect.
    void ReadForPlay() {
        ReadMovement();
        ReadAim();
        ReadGridSnap();
        ReadGrappleStick();
        // Counts frames on each call, so it must be asked once per update and no more.
        if (KnowsSurroundings()) {
            AddGrapplePrompts(ReadGrappleButton());
            ReadFire();
            ReadInteract();
        }
        AddPrompts();
        ReadButtons();
        ReadAutoSelect();
        ReadZoom();
        ReadToggles(_gui.GUIKeyboardMappings->KeyboardEnabled() ? _switches.MouseSmartCursor
                                                                : _switches.ControllerSmartCursor);
        ReadInventory();
    }

    void ReadBesideTouch() {
        // A finger on the movement stick wins; the keys steer only while it is off.
        if (!_controls.movementAxisActive) {
            ReadMovement();
        }
        ReadZoom();
        ReadGrappleButton();
        ReadButtons();
        // Read has to succeed first, so a press made by a finger does not flip the value a second
        // time, and JustPressed lets a key that stays down flip it once.
        if (Read(_actions.AutoSelect, Control::AutoSelect) && _controls.AutoSelectToggleTouch &&
            JustPressed(_actions.AutoSelect)) {
            _controls.AutoSelectToggleTouchValue = !_controls.AutoSelectToggleTouchValue;
        }
        ReadToggles(_switches.ControllerSmartCursor);
    }

private:
    // In touch mode the keyboard mappings are switched on just for the query and off again at
    // once, so the rest of the update sees them disabled. They are set to off and not to their
    // former state, so calls must not be nested: the inner one would switch the keyboard off under
    // the outer one.
    template <class Query>
    auto Ask(Query query) const {
        if (!_touchMode) {
            return query();
        }
        _gui.GUIKeyboardMappings->SetKeyboardEnabled(true);
        const auto answer = query();
        _gui.GUIKeyboardMappings->SetKeyboardEnabled(false);
        return answer;
    }

    bool Held(ControllerActionButton* action) const {
        return Ask([&] { return action->GetButtonState(_device); });
    }

    bool JustPressed(ControllerActionButton* action) const {
        return Ask([&] { return action->GetButtonDown(_device); });
    }

    /// Nothing while the stick rests.
    std::optional<Vector2> Tilt(ControllerActionVector* action) const {
        const Vector2 tilt = Ask([&] { return action->GetValue(_device); });
        return tilt.Length() > kStickAtRest ? std::optional(tilt) : std::nullopt;
    }

    /// Presses the control if the action is held and no finger has done so already.
    bool Read(ControllerActionButton* action, Control control) {
        // False also means that a finger came first, so callers that act on the result do not
        // handle the same press twice.
        if (_controls.Pressed[control] || !Held(action)) {
            return false;
        }
        _controls.Press(control);
        return true;
    }

    /// What a pad can interact with is only looked for once it has been taken up. Until that is known, its button must
    /// not go to the item in hand, for the press that takes up the pad may be meant for a chest.
    bool KnowsSurroundings() const {
        constexpr int kFramesToLook = 2;
        static PerUser<int> framesOnPad;
        int& frames = framesOnPad.Mine();
        // On the pad the count runs 1, 2, 3 and stays there, so the answer is no for two frames
        // and yes from the third. Leaving the pad resets it to 0, and without a pad the answer is
        // yes at once. Each local user has a separate count.
        frames = _controls.ControllerActive ? Min(frames + 1, kFramesToLook + 1) : 0;
        return !_controls.ControllerActive || frames > kFramesToLook;
    }

    // With the keyboard enabled nothing counts as shared, so firing, grappling and interacting are
    // read independently there.
    bool SharesInteract(const ControllerActionButton* action) const {
        return !_gui.GUIKeyboardMappings->KeyboardEnabled() && _actions.Interact->Conflicts(action);
    }

    bool CanInteractWith(const Item& item) const { return GUIVirtualInputController::CanInteract(_player, item); }

    // Asks what is there whatever tool is in hand: a held pickaxe rules out creatures, signs and
    // cursor icons, an empty item does not.
    bool CanInteractEmptyHanded() const {
        static const Item emptyItem{};
        return CanInteractWith(emptyItem);
    }

    // A page may be open without having the focus, and then the world still has it.
    bool WorldHasFocus() const { return !_gui.GUIPageIcons->AnyPageSelected() || _gui.GUIPageIcons->excludeFocus; }

    void ReadMovement() {
        // At rest nothing is written, so whatever the controller already holds for the stick stays
        // as it is. The other sticks are read the same way.
        if (const std::optional<Vector2> tilt = Tilt(_actions.MovementAxis)) {
            _controls.movementAxisActive = true;
            _controls.movementAxisScreenOffset = KnobOffset(*tilt, _layout.Movement);
            _controls.UpdateMovementAxis(*tilt);
        }
    }

    void ReadAim() {
        if (std::optional<Vector2> tilt = Tilt(_actions.FireAxis)) {
            // Changes the length of the tilt and keeps its direction: if the curve gives 0.2 for a
            // length of 0.5, both parts are multiplied by 0.4. The division is sound because Tilt
            // returns nothing for a length near 0.
            if (_switches.SmartDigEnabled()) {
                *tilt *= XNAEmberRunner::_instance->FireAxisRemap.Evaluate(tilt->Length()) / tilt->Length();
            }
            _controls.fireAxisActive = true;
            _controls.fireAxisScreenOffset = KnobOffset(*tilt, _layout.FireAxis);
            _controls.UpdateFireAxis(*tilt);
        }
    }

    void ReadGridSnap() {
        if (const std::optional<Vector2> tilt = Tilt(_actions.GridSnapAxis)) {
            // A tilt of (0.3, 0.1) becomes (0.3, 0). Since weak parts turn into a true 0,
            // FreshTilt sees a new push once the stick has come back below the limit and is tilted
            // again.
            const Vector2 now(Abs(tilt->X) < kGridSnapTilt ? 0 : tilt->X, Abs(tilt->Y) < kGridSnapTilt ? 0 : tilt->Y);
            const Vector2 before = _controls.previousGridSnapAxis;
            _controls.gridSnapAxis = now;
            _controls.gridSnapStep = {FreshTilt(now.X, before.X), FreshTilt(now.Y, before.Y)};
        }
    }

    void ReadGrappleStick() {
        if (const std::optional<Vector2> tilt = Tilt(_actions.GrappleAxis)) {
            _controls.grappleAxisActive = true;
            // In its first frame the stick is still on its way.
            _controls.grappleAxis = _controls.wasGrappleAxisActive ? *tilt : Vector2::Zero;
            // Uses the axis as set above, so the knob stays in the centre during that first frame.
            // It is measured by the layout of the fire stick.
            _controls.grappleAxisScreenOffset = KnobOffset(_controls.grappleAxis, _layout.FireAxis);
        }
    }

    /// False when the button is left to the interaction that shares it.
    bool ReadGrappleButton() {
        const bool shared = SharesInteract(_actions.GrappleFire);
        // A grapple press that began earlier keeps the button, even if something to interact with
        // comes under the cursor while it is held.
        if (shared && !_controls.WasPressed[Control::Grapple] && CanInteractEmptyHanded()) {
            return false;
        }
        // The press now belongs to the hook, so Interact ignores the button until it is released;
        // otherwise the same hold could open whatever the player arrives at.
        if (Read(_actions.GrappleFire, Control::Grapple) && shared) {
            _actions.Interact->DisableUnitlClear = true;
        }
        return true;
    }

    void AddGrapplePrompts(bool buttonToo) {
        const std::string label = Language::GetTextValue(MiscText::Grapple);
        const bool disabled = !GUIVirtualInputController::HasGrapple();
        // The stick's prompt is listed in any case, as only the button can be left to the
        // interaction.
        if (buttonToo) {
            AddWorldPrompt(_actions.GrappleFire, label, disabled);
        }
        _gui.GUIControlsBanner->AddAction(ActionSource::World, _actions.GrappleAxis, label, nullptr, nullptr, disabled);
    }

    // If Interact is disabled, the press was already taken by fire or grapple, so firing goes on
    // even when a target slides under the cursor. Otherwise a shared button fires only when there
    // is nothing to interact with.
    bool MayFire(const ControllerActionButton* action) const {
        return _actions.Interact->DisableUnitlClear || !SharesInteract(action) || !CanInteractWith(_player.HeldItem());
    }

    void ReadFire() {
        const Item& item = _player.HeldItem();
        // -1 means that no housing is being handled. In the other case AddInteractBanner labels
        // the fire button.
        if (Main::mouseNPCType() == -1 && MayFire(_actions.Fire)) {
            AddFireBanner(item, item.type == ItemID::None || _switches.CurrentlyBoundCategory ==
                                                                 VirtualControllerInputState::Category::NonFireItems);
        }

        // While a page has the focus, its own button can confirm a housing choice in place of
        // fire.
        bool firing = !WorldHasFocus() && Main::mouseNPCType() != -1 && Held(_actions.HousingQuery);
        for (ControllerActionButton* action : {_actions.Fire, _actions.FireAlt}) {
            if (MayFire(action) && Held(action)) {
                firing = true;
                // Takes the shared button away from Interact until it is released. With |= a claim
                // made earlier, by the grapple for instance, is not undone.
                _actions.Interact->DisableUnitlClear |= SharesInteract(action);
            }
        }
        // The flags are only ever set here, not cleared, so firing begun by other means is left
        // alone.
        if (firing) {
            _controls.anyActive = _controls.fireButtonFiring = _controls.fireFromHousing = true;
        }
    }

    void ReadInteract() {
        // The counterpart of MayFire and ReadGrappleButton: with no target, a shared button
        // belongs to the item or the hook, and Interact gets neither a prompt nor a press.
        const bool leftToItem =
            (SharesInteract(_actions.Fire) || SharesInteract(_actions.FireAlt)) && !CanInteractWith(_player.HeldItem());
        if (leftToItem || (SharesInteract(_actions.GrappleFire) && !CanInteractEmptyHanded())) {
            // Nothing else asks about the action now, and only asking lets it notice that its button is up again.
            Held(_actions.Interact);
            return;
        }
        AddInteractBanner(_player, _player.HeldItem());
        if (Read(_actions.Interact, Control::Interact)) {
            // The press was spent on the interaction, so actions on the same button wait for its
            // release. Without this, holding it a moment longer would use the item or throw the
            // hook as soon as the target is gone.
            for (ControllerActionButton* action : {_actions.Fire, _actions.FireAlt, _actions.GrappleFire}) {
                action->DisableUnitlClear |= SharesInteract(action);
            }
        }
    }

    // Only lists the actions. A prompt shown as disabled does not keep ReadButtons from passing
    // the press on.
    void AddPrompts() {
        namespace Quick = GUIQuickActionButton;
        AddWorldPrompt(_actions.Jump, Language::GetTextValue(MiscText::Jump));
        AddWorldPrompt(_actions.TargetLockOn, MobileText(MobileLangID::ControlsCT));
        AddWorldPrompt(_actions.AutoSelect, MobileText(MobileLangID::ControlsAutoSelect));
        AddWorldPrompt(_actions.QuickHeal, MobileText(MobileLangID::ControlsHeal),
                       _player.noItems || !Quick::CanHeal(_player, _player.QuickHeal_GetItemToUse()));
        AddWorldPrompt(_actions.QuickMana, MobileText(MobileLangID::ControlsMana),
                       _player.noItems || !Quick::CanMana(_player, _player.QuickMana_GetItemToUse()));
        // One action both mounts and dismounts, so the label follows the player's present state.
        AddWorldPrompt(
            _actions.QuickMount,
            MobileText(Quick::IsMounted(_player) ? MobileLangID::ControlsDismount : MobileLangID::ControlsMount),
            !Quick::CanMount(_player, _player.QuickMount_GetItemToUse()));
        AddWorldPrompt(_actions.QuickBuff, MobileText(MobileLangID::ControlsBuff),
                       _player.noItems || !Quick::CanBuff(_player));
        AddWorldPrompt(_actions.Loadout1, Language::GetTextValue("ControllerMappings.Loadout1"));
        AddWorldPrompt(_actions.Loadout2, Language::GetTextValue("ControllerMappings.Loadout2"));
        AddWorldPrompt(_actions.Loadout3, Language::GetTextValue("ControllerMappings.Loadout3"));
        AddWorldPrompt(_actions.LoadoutCycle, Language::GetTextValue("ControllerMappings.LoadoutCycle"));
        AddWorldPrompt(_actions.ZoomIn, MobileText(MobileLangID::ControlsZoomIn));
        AddWorldPrompt(_actions.ZoomOut, MobileText(MobileLangID::ControlsZoomOut));
    }

    void ReadButtons() {
        Read(_actions.Jump, Control::Jump);
        // Needs to know a new press from a held one, unlike the plain buttons around it, for which
        // the pressed flag is enough.
        if (Read(_actions.TargetLockOn, Control::TargetLockOn)) {
            _controls.PressTargetLockOn(JustPressed(_actions.TargetLockOn));
        }
        Read(_actions.QuickHeal, Control::QuickHeal);
        Read(_actions.QuickMana, Control::QuickMana);
        Read(_actions.QuickMount, Control::QuickMount);
        Read(_actions.QuickBuff, Control::QuickBuff);
        Read(_actions.Loadout1, Control::Loadout1);
        Read(_actions.Loadout2, Control::Loadout2);
        Read(_actions.Loadout3, Control::Loadout3);
        Read(_actions.LoadoutCycle, Control::LoadoutCycle);
    }

    void ReadAutoSelect() {
        const bool onPad = XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Controller;
        const bool held = Read(_actions.AutoSelect, Control::AutoSelect);
        // Pad and keyboard each have a setting for toggling and a remembered value of their own,
        // so changing devices does not carry the state over.
        if (onPad ? _controls.AutoSelectToggleController : _controls.AutoSelectToggleKeyboard) {
            bool& on = onPad ? _controls.AutoSelectToggleControllerValue : _controls.AutoSelectToggleKeyboardValue;
            // Flips only in the frame of the press: the first press turns it on, holding and
            // letting go change nothing, and the next press turns it off. The flag is then
            // overwritten, so it can be off while the button is down.
            on ^= held && JustPressed(_actions.AutoSelect);
            _controls.Pressed[Control::AutoSelect] = on;
        }
    }

    void ReadZoom() {
        const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
        // The factor is raised to the ticks in the frame, so the speed does not depend on the
        // frame rate: two ticks give 0.975 squared, about 0.951. Zooming in lowers the scale,
        // hence the lower limit.
        if (Read(_actions.ZoomIn, Control::ZoomIn)) {
            _gui.GUIZoom->ZoomWorld(
                Max(camera.ZoomScale * std::pow(0.975f, ToFloat(Main::ticksInFrame)), camera.MinPixelScale()));
        }
        // The mirror image, with growth and an upper limit. The steps do not cancel exactly, as
        // 0.975 times 1.025 is about 0.9994.
        if (Read(_actions.ZoomOut, Control::ZoomOut)) {
            _gui.GUIZoom->ZoomWorld(
                Min(camera.ZoomScale * std::pow(1.025f, ToFloat(Main::ticksInFrame)), camera.MaxPixelScale()));
        }
    }

    void ReadToggles(CursorInputMode smartCursorMode) {
        // While a hook is being chosen the toggles ignore their buttons. The frame after the
        // choice counts too if there is a hook, so that the end of the choice does not flip a
        // toggle.
        const bool choosingHook =
            _controls.Pressed[Control::GrappleSelect] ||
            (_controls.WasPressed[Control::GrappleSelect] && GUIVirtualInputController::HasGrapple());
        const auto read = [&](ControllerActionButton* action, Control control, CursorInputMode mode, int text) {
            // The prompt is listed even when the button is ignored; it is disabled only by a mode
            // that cannot be toggled.
            AddWorldPrompt(action, MobileText(text), !CanBeToggled(mode));
            return CanBeToggled(mode) && !choosingHook && Read(action, control);
        };
        // Read runs before the trash test, so the control still counts as pressed while items are
        // thrown away, and only the change of the smart cursor is held back.
        if (read(_actions.SmartCursor, Control::SmartCursor, smartCursorMode, MobileLangID::ControlsSmartCursor) &&
            !ControlTrashesItems()) {
            _controls.PressSmartCursor(JustPressed(_actions.SmartCursor));
        }
        if (read(_actions.AutoFire, Control::AutoFire, _switches.ControllerAimAndUse, MobileLangID::ControlsAutoFire)) {
            _controls.PressAutoFire(JustPressed(_actions.AutoFire));
        }
    }

    /// Over the inventory the smart cursor's key throws items away.
    bool ControlTrashesItems() const {
        return _gui.GUIKeyboardMappings->KeyboardEnabled() && Main::playerInventory() &&
               Main::LocalPlayer().mouseInterface && ItemSlot::Options::DisableLeftShiftTrashCan();
    }

    std::string InventoryText() const {
        const GUIPageIcons& pages = *_gui.GUIPageIcons;
        if (pages.excludeFocus && pages.AnyPageSelected()) {
            return MobileText(pages.LastActiveLeft() ? MobileLangID::ControlsLeftPageActivate
                                                     : MobileLangID::ControlsRightPageActivate);
        }
        // Past the first test, excludeFocus can only be set with no page selected. The button then
        // stands for chat or emotes, provided that the chat is shown; otherwise it opens the
        // inventory.
        if (!pages.excludeFocus || _gui.GUIMultiplayerChat->mode != GUIMultiplayerChat::ChatMode::Shown) {
            return MobileText(MobileLangID::ControlsOpenInventory);
        }
        if (_gui.GUIEmotesWindow->DisplayingEmotes()) {
            return Language::GetTextValue("Mobile.ToggleEmotes");
        }
        return MobileText(MobileLangID::ControlsOpenChat);
    }

    void ReadInventory() {
        // Only the prompt depends on the focus; the button is read in either case, so it still
        // works while a page has the focus.
        if (WorldHasFocus()) {
            AddWorldPrompt(_actions.InventoryToggle, InventoryText());
        }
        Read(_actions.InventoryToggle, Control::InventoryToggle);
        // Set in the frame in which the button comes up, on top of what is already there. The
        // action is asked without Ask because only ReadForPlay leads here, and that is never run
        // in touch mode.
        _controls.InventoryToggle |= _actions.InventoryToggle->GetButtonUp(_device);
    }

    GUIVirtualInputController& _controls;
    const bool _touchMode;
    // Null in touch mode, where the keyboard is asked instead of a pad.
    ControllerDevice* const _device;
    // Must stay above the members below that are reached through it, since members are initialised
    // in the order of declaration.
    GUIInstance& _gui = *GUIInstance::Active;
    GUIControllerMappings& _actions = *_gui.GUIControllerMappings;
    VirtualControllerInputState& _switches = *_gui.VirtualControllerInputState;
    const VirtualInputController_Layout& _layout = Deref(VirtualInputController_Layout::Instance);
    Player& _player = Main::LocalPlayer();
};

} // namespace

// Serves keyboard play as well as the pad: the readers ask whether the keyboard mappings are
// enabled and choose their settings accordingly.
void GUIVirtualInputController::UpdateGamepad() {
    MappedControls(*this, false).ReadForPlay();
}

// Leaves aim, fire, interaction and inventory to the touch controls, and adds only movement, zoom,
// grapple, the plain buttons and the toggles.
void GUIVirtualInputController::UpdateKeyboardInTouchMode() {
    MappedControls(*this, true).ReadBesideTouch();
}

} // namespace sod
