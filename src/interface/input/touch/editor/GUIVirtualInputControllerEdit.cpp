/*
 * Lets the player rearrange the touch controls: drag them about, add actions and styles from two
 * palettes, undo, and rename or switch profiles. Two paths change the slots. A cursor that goes
 * down on a control is bound to _inputLayer, and UpdateCursor follows it until it lifts. A palette
 * entry becomes _pick, which UpdatePick follows and DropPick turns into a new slot or a change to
 * an old one. A slot and its action share one index in the hardware's slots and the profile's
 * controls, so SelectedSlot and _dropSlot serve for both.
 */
#include "interface/input/touch/editor/GUIVirtualInputControllerEdit.h"

#include "base/core/Log.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/state/InterfaceState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/TouchSlots.h"
#include "interface/layouts/VirtualInputControllerEdit_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/LayoutHistory.h"
#include "interface/overlays/ScreenKeys.h"
#include "interface/overlays/TextInput.h"
#include "interface/widgets/GUIFadeString.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using namespace Menus;
using Language::GetTextValue;
using Editor = GUIVirtualInputControllerEdit;
using Layout = VirtualInputControllerEdit_Layout;
using Kind = VirtualControlsSlotTypeMapping_Layout::SlotType;
using State = ControlShape::State;

/// Closer than this, a press is still a tap.
constexpr float kDragThreshold = 5;
constexpr int kLongestName = 20;

// The addresses of these names also serve DrawStyles as keys to the stored scales.
constexpr std::pair<const char*, Kind> kStyles[] = {
    {"Axis_60", Kind::Axis},     {"Axis_104", Kind::Axis},    {"Axis_135", Kind::Axis},  {"Action_39", Kind::Button},
    {"Action_52", Kind::Button}, {"Action_65", Kind::Button}, {"Meta_28", Kind::Button}, {"Meta_39", Kind::Button}};

/// The palette's order, the most used first. Throwing the hook has no entry: its stick stands for both.
constexpr TouchAction kPalette[] = {TouchAction::Move,
                                    TouchAction::Aim,
                                    TouchAction::Jump,
                                    TouchAction::Interact,
                                    TouchAction::Fire,
                                    TouchAction::GrappleAxis,
                                    TouchAction::Heal,
                                    TouchAction::Mana,
                                    TouchAction::Buff,
                                    TouchAction::Mount,
                                    TouchAction::SmartCursor,
                                    TouchAction::AutoFire,
                                    TouchAction::AutoSelect,
                                    TouchAction::CombatTargetting,
                                    TouchAction::InventoryToggle,
                                    TouchAction::Settings,
                                    TouchAction::ProfileSwitch,
                                    TouchAction::ZoomIn,
                                    TouchAction::ZoomOut,
                                    TouchAction::LoadoutCycle,
                                    TouchAction::Loadout1,
                                    TouchAction::Loadout2,
                                    TouchAction::Loadout3,
                                    TouchAction::Count};

VirtualControlsStyles_Layout& Styles() {
    return Deref(VirtualControlsStyles_Layout::Instance);
}

// Fetched anew in each call, since choosing another profile changes what this returns. Don't hold
// the reference past SetActiveProfile.
VirtualControlsProfile_Layout& Profile() {
    return Deref(Styles().ActiveProfile());
}

VirtualControlsHardwareConfiguration_Layout& Hardware() {
    return Deref(Profile().HardwareConfig());
}

LayoutHistory& History() {
    return *Gui().GUIInterfaceEdit->History;
}

/// The control as the palette of styles shows it.
ControlShape SampleOf(const VirtualControlsSlotTypeMapping_Layout& style) {
    if (style.ControlType == Kind::Axis) {
        return {nullptr, &Deref(style.AxisConfiguration()).ControlLayout};
    }
    return {&Deref(style.ButtonConfiguration()).ControlLayout, nullptr};
}

Vector2 PointerPosition() {
    return {Pointer().X, Pointer().Y};
}

void Tick() {
    SoundEngine::PlaySound(SoundID::MenuTick);
}

} // namespace

Editor::GUIVirtualInputControllerEdit() : _inputLayer(100, [this](Cursor& cursor) { UpdateCursor(cursor); }) {}

// The order is built from scratch, so opening the editor again adds no entry twice. The palette of
// actions comes up first.
void Editor::Open() {
    CancelDrag();
    SlotOrder.Clear();
    for (const TouchAction action : kPalette) {
        SlotOrder.Add(action);
    }
    displayVCControls = false;
}

void Editor::CancelDrag() {
    _pick.reset();
    _pickPending = _pickDragged = DraggingSelectedSlot = false;
    SelectedSlot = _dropSlot = -1;
    // A finger that is still down keeps its input layer but loses its slot. UpdateCursor then does
    // nothing with it until it lifts, so it can't move whatever control has that index later.
    for (const auto& cursor : CursorManager::Instance->_cursors) {
        if (cursor->InputLayer == &_inputLayer) {
            cursor->InputLayerData.reset();
        }
    }
}

// Closes one thing a call, in the order profile list, page options, name, and returns whether
// there was one to close.
bool Editor::CloseInnermost() {
    if ((displayProfileOptions || _pageControls.IsOpen()) && PadBackReleased()) {
        Tick();
    }
    if (std::exchange(displayProfileOptions, false)) {
        _optionsBlocker.Unregister();
        return true;
    }
    if (_pageControls.IsOpen()) {
        _pageControls.ClosePageOptions();
        return true;
    }
    // The text typed so far isn't stored. It takes Enter in EditName to write it to the profile.
    if (std::exchange(editingName, false)) {
        Main::CloseKeyboard();
        return true;
    }
    return false;
}

/// A finger that goes down on a control takes hold of it.
void Editor::UpdateCursor(Cursor& cursor) {
    const GUIInterfaceEdit& page = *Gui().GUIInterfaceEdit;
    if (!page.Enabled || page.Mode != GUIInterfaceEdit::EditMode::EditControls) {
        return;
    }
    const Vector2 position = XNAEmberRunner::AdjustRealScreenForUI(cursor.Position);
    if (cursor.InputLayer == nullptr) {
        // A second finger can't take a control while one is held or an entry is picked, because
        // there is one SelectedSlot and one drag position for them to share.
        if (cursor.Down && !cursor.WasDown && SelectedSlot == -1 && !_pick && !displayProfileOptions &&
            !_pageControls.IsOpen() && !ScreenKeys::Cover(position)) {
            // GetSlotOver also fills in SlotStartPosition, from which MoveSelectedSlot counts.
            SelectedSlot = GetSlotOver(position, SlotStartPosition);
            if (SelectedSlot != -1) {
                cursor.InputLayer = &_inputLayer;
                cursor.InputLayerData = SelectedSlot;
                DragStartPosition = DragPosition = position;
            }
        }
        return;
    }
    if (cursor.InputLayer != &_inputLayer) {
        return;
    }

    // The cast gives null once CancelDrag has emptied the data, and the slots are then left alone.
    const int* held = std::any_cast<int>(&cursor.InputLayerData);
    if (held == nullptr || !cursor.Down) {
        if (held != nullptr && *held == SelectedSlot) {
            if (DraggingSelectedSlot) {
                // The finger may have moved since the last Draw, so the control is moved once more
                // before its place is judged. If the place is bad, the control is removed.
                MoveSelectedSlot();
                Vector2 place = LayoutCalculator::GetAnchoredPosition(Hardware().Slots[SelectedSlot]);
                const ControlShape shape =
                    ControlShape::Of(Hardware().Slots[SelectedSlot].Style, Profile().Controls[SelectedSlot].Action);
                if (IsInBadPosition(shape, place)) {
                    RemoveSlot(SelectedSlot);
                } else {
                    LoadSlotPosition(place, SelectedSlot);
                }
            }
            History().AddControlUndo();
            SelectedSlot = -1;
            DraggingSelectedSlot = false;
        }
        cursor.InputLayerData.reset();
        if (!cursor.Down) {
            cursor.InputLayer = nullptr;
        }
        return;
    }

    // Going from (100, 100) to (103, 104) is exactly 5 and still a tap, while (104, 104) is about
    // 5.7 away and starts a drag. From then on the distance doesn't matter, so the control can be
    // brought back near its start.
    if (!DraggingSelectedSlot && Vector2::Distance(DragStartPosition, position) > kDragThreshold) {
        DraggingSelectedSlot = true;
        History().ClearControlRedo();
    }
    if (DraggingSelectedSlot) {
        DragPosition = position;
    }
}

// The move is counted from the start of the drag and not from the last frame, so the control keeps
// its distance from the finger. With a press at 110 on a control at 100, a finger at 150 puts it
// at 140.
void Editor::MoveSelectedSlot() {
    LoadSlotPosition(DragPosition - DragStartPosition + SlotStartPosition, SelectedSlot);
}

// The held control moves before the slots are drawn, and the pick and the lists come after them so
// that they lie on top. UpdatePick sets _dropSlot after DrawSlots has read it, so the slot beneath
// a pick lights up one frame later.
void Editor::Draw() {
    try {
        ClaimWholeScreen();
        if (DraggingSelectedSlot) {
            MoveSelectedSlot();
        }
        RestartBatch();
        DrawSlots();
        RestartBatch();
        if (PadActive()) {
            AddHint(UIAction(LinkedControlType::Action2), "Mobile.Discard");
        }
        UpdatePick();
        if (displayProfileOptions) {
            DrawProfileList();
        }
        if (_pageControls.IsOpen() && _pageControls.DrawList()) {
            History().AddControlUndo();
        }
    } catch (const std::exception& failure) {
        // A standard exception ends the drawing of this frame and goes no further than the log.
        Log::Error("{}", failure.what());
    }
}

void Editor::DrawSlots() {
    DrawScales.resize(Max(DrawScales.size(), static_cast<size_t>(Hardware().Slots.Count())));
    for (int i = 0; i < Hardware().Slots.Count(); i++) {
        const auto& slot = Hardware().Slots[i];
        const TouchAction action = Profile().Controls[i].Action;
        Vector2 position = LayoutCalculator::GetAnchoredPosition(slot);
        ControlShape shape = ControlShape::Of(slot.Style, action);
        if (!shape) {
            continue;
        }
        const bool dragged = DraggingSelectedSlot && i == SelectedSlot;
        if (dragged && IsInBadPosition(shape, position)) {
            shape = ControlShape::Of(slot.Style, action, true);
        }
        shape.PlaceAt(position);
        shape.Draw(action, i == SelectedSlot || i == _dropSlot ? State::Pressed : State::Disabled, DrawScales[i]);
        if (action == TouchAction::ProfileSwitch && shape.button != nullptr) {
            DrawProfileNumber(*shape.button);
        }
    }
}

// The palettes.

void Editor::DrawPalettes() {
    const Layout& layout = *Layout::Instance;
    GUIPanel::Draw(layout.ControlsBacking);
    const auto tab = [&](const TransactionButton_Layout& button, const char* key, bool styles) {
        if (GUITransactionButton::Draw(button, nullptr, GetTextValue(key), false, _scales[&button],
                                       displayVCControls == styles) == InputState::Clicked) {
            Tick();
            // The pick is dropped along with the change, for it may come from the palette that is
            // about to be hidden.
            displayVCControls = styles;
            _pick.reset();
        }
    };
    tab(layout.Mappings, "Mobile.VCMappingsCategory", false);
    tab(layout.Controls, "Mobile.VCControlsCategory", true);
    displayVCControls ? DrawStyles() : DrawActions();
    DrawOptions();
}

// An entry is picked at the press but not yet dragged. _pickPending lasts until the pointer lifts
// or goes past the threshold, and by it UpdatePick tells a tap from a drag.
void Editor::BeginPick(Pick pick) {
    _pick = std::move(pick);
    _pickPending = true;
    _pickDragged = false;
    _pickStart = PointerPosition();
    TimeSinceControlChange = 0;
}

void Editor::DrawActions() {
    const Layout& layout = *Layout::Instance;
    GUIItemGrid::Draw(
        layout.ControlsGrid, [&](int) { return layout.ControlsItemScale; }, [this](int entry) { ActionOver(entry); },
        [this](const ItemGrid_Layout&, int entry, Vector2 position, float) { ActionDraw(entry, position); },
        SlotOrder.Count());
    if (_pick && _pick->action) {
        // The inventory and the settings have no name key, so they get no label.
        if (const char* key = TouchActionTraits::Of(*_pick->action).nameKey) {
            GUIFadeString::Draw(layout.FadeLabel, GetTextValue(key), TimeSinceControlChange);
        }
        TimeSinceControlChange += FrameSeconds();
    }
}

void Editor::ActionOver(int entry) {
    if (!SlotOrder.IndexInRange(entry) || !PointerPressed()) {
        return;
    }
    const TouchActionTraits& traits = TouchActionTraits::Of(SlotOrder[entry]);
    Style style{traits.style, traits.kind};
    if (SelectedSlot >= 0) {
        // Another finger holds a control: that is the one meant.
        ReplaceControl(SelectedSlot, SlotOrder[entry]);
        // Read after the replacement, so the pick carries the style that the held control has now.
        style = Hardware().Slots[SelectedSlot].Style;
    }
    BeginPick({SlotOrder[entry], style});
}

void Editor::ActionDraw(int entry, Vector2 position) {
    const TouchAction action = SlotOrder[entry];
    DrawEntry(action, position + Layout::Instance->ControlsGridOffset, _pick && _pick->action == action);
}

void Editor::DrawEntry(TouchAction action, Vector2 position, bool selected) {
    // Over a button, the hook's stick is shown as the button that throws the hook. The entry in
    // the palette changes as well while the pick is there, for it is drawn by this method too.
    if (action == TouchAction::GrappleAxis && _dropSlot != -1 &&
        Hardware().Slots[_dropSlot].Style.ControlType == Kind::Button) {
        action = TouchAction::GrappleFire;
    }
    const TouchActionTraits& traits = TouchActionTraits::Of(action);
    const char* style = traits.kind == Kind::Axis                              ? "Axis_UIGridEntry"
                        : std::string_view(traits.style).starts_with("Action") ? "Action_UIGridEntry"
                                                                               : "Meta_UIGridEntry";
    if (const ControlShape shape = ControlShape::Of({style, traits.kind}, action)) {
        shape.PlaceAt(position);
        shape.Draw(action, selected ? State::Pressed : State::Normal, _scales[&traits]);
    }
}

void Editor::DrawStyles() {
    for (const auto& [id, kind] : kStyles) {
        const Style style{id, kind};
        const ControlShape shape = SampleOf(style);
        if (PointerPressed() && shape.IsOver(PointerPosition())) {
            BeginPick({std::nullopt, style});
        }
        shape.Draw(TouchAction::Count, _pick && _pick->style == style ? State::Pressed : State::Normal, _scales[id]);
    }
}

/// What was picked follows the pointer once it has left its place, or at the next press elsewhere.
void Editor::UpdatePick() {
    _dropSlot = -1;
    if (!_pick) {
        return;
    }
    const Vector2 pointer = PointerPosition();
    const bool overPalette = GUIPanel::Region(Layout::Instance->ControlsBacking).Contains(pointer.ToPoint());
    if (Main::mouseLeft()) {
        // A tap leaves the entry picked: the pointer lifts with _pickDragged still off, and the
        // next press outside the palette starts the drag there. Tapping an entry and then the
        // screen thus places it. The flag stays on until the release, even if the pointer comes
        // back.
        _pickDragged |=
            _pickPending ? Vector2::Distance(_pickStart, pointer) > kDragThreshold : PointerPressed() && !overPalette;
        if (_pickDragged) {
            // A button that lies beneath must not take the release for a click.
            XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
            _pickPending = false;
            DrawPick(pointer);
        }
        return;
    }
    _pickPending = false;
    // A release without a drag keeps the pick for the next press. After a drag, _pick is emptied
    // last, since DropPick reads it.
    if (std::exchange(_pickDragged, false)) {
        DropPick(pointer);
        _pick.reset();
        History().AddControlUndo();
    }
}

void Editor::DropPick(Vector2 pointer) {
    const TouchAction action = _pick->action.value_or(TouchAction::Count);
    Vector2 slotPosition;
    int slot = GetSlotOver(pointer, slotPosition);
    // On empty ground a new slot is made, unless the place is bad, in which case nothing changes.
    // Over a slot, a picked action goes to AssignAction and a bare style to AssignStyle.
    if (slot == -1) {
        if (IsInBadPosition(ControlShape::Of(_pick->style, action), pointer)) {
            return;
        }
        // The slot has to be made before its action can be set, for its index comes from
        // CreateNewSlot.
        slot = CreateNewSlot(_pick->style, pointer);
        Profile().Controls[slot].Action = action;
    } else if (_pick->action) {
        AssignAction(slot, action);
    } else {
        AssignStyle(slot, _pick->style);
    }
}

void Editor::DrawPick(Vector2 pointer) {
    Vector2 slotPosition;
    _dropSlot = GetSlotOver(pointer, slotPosition);
    if (_dropSlot != -1) {
        _pick->action ? DrawEntry(*_pick->action, pointer, false) : DrawSample(pointer);
        return;
    }
    const TouchAction action = _pick->action.value_or(TouchAction::Count);
    // A Meta style without an action borrows the colours of Settings, teal instead of the blue for
    // no action. Draw still gets the action itself, so the icon doesn't change.
    const bool bareMeta = !_pick->action && _pick->style.ControlTypeId.starts_with("Meta");
    ControlShape shape = ControlShape::Of(_pick->style, bareMeta ? TouchAction::Settings : action);
    if (IsInBadPosition(shape, pointer)) {
        shape = ControlShape::Of(_pick->style, action, true);
    }
    shape.PlaceAt(pointer);
    shape.Draw(action, State::Pressed, _scales[this]);
}

void Editor::DrawSample(Vector2 pointer) {
    // A copy, for the palette's own stays where it is.
    const auto drawCopy = [&](auto layout, auto ControlShape::* member) {
        ControlShape shape;
        shape.*member = &layout;
        shape.PlaceAt(pointer);
        shape.Draw(TouchAction::Count, State::Pressed, _scales[this]);
    };
    const ControlShape sample = SampleOf(_pick->style);
    sample.stick != nullptr ? drawCopy(*sample.stick, &ControlShape::stick)
                            : drawCopy(*sample.button, &ControlShape::button);
}

// The options.

void Editor::DrawOptions() {
    const Layout::ControlsWidgets& widgets = Layout::Instance->EditControlWidgets;
    if (DrawButton(widgets.Undo, GetTextValue("Mobile.VCEditUndo"), _scales[&widgets.Undo], !History().HasUndo())) {
        Tick();
        // An undo may change which control has which index, so the held slot and the pick are let
        // go before it.
        CancelDrag();
        History().ControlUndo();
    }
    if (DrawButton(widgets.Redo, GetTextValue("Mobile.VCEditRedo"), _scales[&widgets.Redo], !History().HasRedo())) {
        Tick();
        CancelDrag();
        History().ControlRedo();
    }
    _pageControls.Draw();
    DrawProfile();
}

void Editor::DrawProfile() {
    const Layout::ControlsWidgets& widgets = Layout::Instance->EditControlWidgets;
    // A press away from the on-screen keys ends the naming without storing the text. This is
    // tested before the rename button is drawn, so a click on that in the same frame can still
    // start the naming again.
    if (editingName && PointerPressed() && !ScreenKeys::Cover(PointerPosition())) {
        CloseInnermost();
        History().AddControlUndo();
    }
    if (DrawButton(widgets.ProfileRename, GetTextValue("Mobile.ProfileRename"), _scales[&widgets.ProfileRename])) {
        editingName = true;
        Main::clrInput();
        editNameValue = Profile().EditedName;
    }

    constexpr float kInset = 16;
    const float room = widgets.ProfileValue.overloadedSize.X - kInset;
    std::string shown = Profile().GetDisplayName(room);
    if (editingName) {
        EditName(shown, room);
    }
    if (GUITransactionButton::Draw(widgets.ProfileValue, nullptr, shown, false, _scales[&widgets.ProfileValue],
                                   displayProfileOptions) == InputState::Clicked) {
        Tick();
        displayProfileOptions = true;
        _optionsBlocker.Register([this](Vector2) {
            // The settings may have been closed from under the list.
            return Gui().GUIInterfaceEdit->Enabled || !CloseInnermost();
        });
    }
}

void Editor::EditName(std::string& shown, float room) {
    const Layout::ControlsWidgets& widgets = Layout::Instance->EditControlWidgets;
    editNameValue = ReadLine(editNameValue, GUITransactionButton::GetPickRegion(widgets.ProfileRename), kLongestName);
    if (Main::inputTextEnter || Main::inputTextEscape) {
        if (Main::inputTextEnter) {
            Profile().EditedName = editNameValue;
        }
        editingName = false;
        SoundEngine::PlaySound(SoundID::MenuClose);
        History().AddControlUndo();
    }
    // The text is shortened at its start, so that the end with the caret stays in view. The room
    // is divided by the label's scale, for 200 pixels at a scale of 0.5 hold 400 units of text.
    shown = Main::WithCaret(editNameValue, BlinkCaret(), [&](const std::string& name) {
        return ShortenStart(widgets.Profile1.Label, name, room / widgets.Profile1.Label.Scale);
    });
}

void Editor::DrawProfileList() {
    const Layout::ControlsWidgets& widgets = Layout::Instance->EditControlWidgets;
    // The blocker is off while the list draws its own buttons, so that it doesn't stand between
    // them and the pointer.
    const bool wasOpen = _optionsBlocker.SetActive(false);
    AddBackHint();
    GUIPanel::Draw(widgets.OptionsGreyout);
    GUIPanel::Draw(widgets.ProfileOptionsBacking);
    const std::pair<const char*, const TransactionButton_Layout*> entries[] = {{"Profile1", &widgets.Profile1},
                                                                               {"Profile2", &widgets.Profile2},
                                                                               {"Profile3", &widgets.Profile3},
                                                                               {"Profile4", &widgets.Profile4}};
    bool chosen = false;
    for (const auto& [id, button] : entries) {
        VirtualControlsProfile_Layout& profile = Deref(Styles().GetProfile(id));
        const std::string name = profile.GetDisplayName(button->overloadedSize.X - 8);
        if (GUITransactionButton::Draw(*button, nullptr, name, false, _scales[button], &profile == &Profile()) ==
            InputState::Clicked) {
            chosen = true;
            // Choosing the active profile again just closes the list. For another one, the drag is
            // dropped first, as its index belongs to the old profile's slots, and the history is
            // emptied, as its steps were made there.
            if (&profile != &Profile()) {
                CancelDrag();
                Styles().SetActiveProfile(&profile);
                History().ClearControlUndoRedo();
            }
        }
    }
    _optionsBlocker.SetActive(true);

    // wasOpen keeps a mere release from closing the list in a frame that found the blocker off.
    // CloseInnermost unregisters the blocker, so it comes after the blocker has been turned on
    // again.
    if (chosen || (wasOpen && PointerReleased())) {
        Tick();
        CloseInnermost();
    }
}

} // namespace sod
