/*
 * Gathers the gamepad prompts offered during a frame and draws them as one or two lines of text
 * with glyph tags. The AddAction overloads drop what cannot be used and pass the rest to Gather,
 * which keeps one prompt for each string of tags. Draw has ComposeLines sort, merge and fit them,
 * then empties the list and both shoulder flags, so offers and calls of Tells belong before it.
 * The control mode indicators at the end take no part in this.
 */
#include "interface/hud/GUIControlsBanner.h"

#include "content/localization/LegacyTexts.h"
#include "framework/graphics/PixelGrid.h"
#include "game/controls/LockOnHelper.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/ButtonIcon.h"
#include "interface/hud/GUIControlsStatusIndicators.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/layouts/ControlsBanner_Layout.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using Controller::Buttons;
using GUIControllerInputButton::AxisControl;
using Requirement = ControllerActionButton::Requirement;

/// Puts the prompts of a held modifier first.
constexpr int kHeldModifierOffset = -1000;

// Buttons and axes have prefixes of their own, so equal enum numbers stay apart: button 3 gives
// "[cb:3]", axis control 3 gives "[ca:3]".
std::string Tag(LinkedControlType button) {
    return fmt::format("[cb:{}]", static_cast<int>(button));
}

std::string Tag(AxisControl axis) {
    return fmt::format("[ca:{}]", static_cast<int>(axis));
}

bool Needs(const Requirement& modifiers, Buttons held) {
    return modifiers != nullptr && modifiers->Requires(held);
}

// The left shoulder comes first whatever order the requirement names them in, so equal bindings
// give equal strings. Gather and Tells rely on that when they compare tags.
std::string ModifierTags(const Requirement& modifiers) {
    return (Needs(modifiers, Buttons::ShoulderLeft) ? Tag(LinkedControlType::LB) : "") +
           (Needs(modifiers, Buttons::ShoulderRight) ? Tag(LinkedControlType::RB) : "");
}

// Lower keys are listed first. With a modifier held, a priority of 40 becomes -960 and passes the
// plain prompts.
int SortKey(const GUIControlsBanner::Action& prompt) {
    return (prompt.Axis != nullptr ? prompt.Axis->DisplayPriority : prompt.Button->DisplayPriority) +
           prompt.DisplayPriorityOffset;
}

} // namespace

// The priority is the place of the id in the layout's list, or -1 without a layout or for an id
// not listed.
int ControlsBanner_Layout::GetMappingPriority(std::string_view id) {
    if (Instance == nullptr) {
        return -1;
    }
    List<std::string>& ids = Instance->MappingPriority.Ids;
    const int priority = ids.FindIndex([id](const std::string& listed) { return listed == id; });
    // An unknown id is logged once and then added to the layout's own list. With 12 ids listed,
    // the first request returns -1 and the next one 12. Keyboard ids are neither logged nor added.
    if (priority < 0 && !id.starts_with("Keyboard")) {
        Log::Message("Missing Mapping priority {}", id);
        ids.Emplace(id);
    }
    return priority;
}

LinkedControlType GUIControlsBanner::FromButton(Buttons button) {
    if (button == Buttons::Options || button == Buttons::Switch) {
        return button == Buttons::Options ? LinkedControlType::Options : LinkedControlType::View;
    }
    // Apart from the two buttons above, the number is taken over as it is, so both enums must keep
    // the same values for the rest.
    return static_cast<LinkedControlType>(button);
}

// The rows follow the numbers of Controller::Axis. The sign of the threshold picks the column, so
// axis 1 at -0.5 gives LSUp, and at 0 the whole stick, LS.
AxisControl GUIControlsBanner::FromAxis(Controller::Axis axis, float threshold) {
    using enum AxisControl;
    // By axis: towards its negative end, towards its positive end, and the whole control.
    constexpr AxisControl kGlyphs[][3] = {{LSLeft, LSRight, LS}, {LSUp, LSDown, LS},          {RSLeft, RSRight, RS},
                                          {RSUp, RSDown, RS},    {DPadLeft, DPadRight, DPad}, {DPadUp, DPadDown, DPad}};
    // A negative axis becomes a huge unsigned number, so one comparison catches both ends, and LS
    // is returned.
    const auto row = static_cast<std::size_t>(axis);
    return row < std::size(kGlyphs) ? kGlyphs[row][threshold < 0 ? 0 : threshold > 0 ? 1 : 2] : LS;
}

std::string GUIControlsBanner::GetControlTag(ControllerActionButton* action) {
    if (action == nullptr || !action->HasMapping()) {
        return {};
    }
    // Only the first binding is shown, and it may be asked for only after HasMapping has said
    // there is one.
    const ControllerActionButton::Entry& entry = action->FirstEntry();
    const bool onAxis = entry.MappingType == ControllerActionButton::Entry::Kind::Axis;
    return ModifierTags(entry.RequiredState) +
           (onAxis ? Tag(FromAxis(entry.Axis0, entry.Threshold)) : Tag(FromButton(entry.Button)));
}

std::string GUIControlsBanner::GetControlTag(ControllerActionVector* action) {
    if (action == nullptr || !action->HasMapping()) {
        return {};
    }
    // The horizontal axis speaks for the pair, and a threshold of 0 names the whole stick instead
    // of one direction.
    const ControllerActionAxis::Entry& entry = action->MappedX()->FirstEntry();
    return ModifierTags(entry.RequiredState) + Tag(FromAxis(entry.Axis0, 0));
}

void GUIControlsBanner::AddAction(ActionSource source, ControllerActionVector* action, const std::string& label,
                                  Texture2D* itemTexture, const TransactionButton_Layout* style, bool disabled) {
    AddAction(source, action, label, itemTexture, ButtonIcon(itemTexture).frame, style, disabled);
}

void GUIControlsBanner::AddAction(ActionSource source, ControllerActionButton* action, const std::string& label,
                                  Texture2D* itemTexture, const TransactionButton_Layout* style, bool disabled) {
    AddAction(source, action, label, itemTexture, ButtonIcon(itemTexture).frame, style, disabled);
}

void GUIControlsBanner::AddAction(ActionSource source, ControllerActionVector* action, const std::string& label,
                                  Texture2D* itemTexture, Rectangle textureRegion,
                                  const TransactionButton_Layout* style, bool disabled) {
    // Both axes must be enabled as well as the vector itself. The null test has to stay ahead of
    // the calls.
    if (!disabled && action != nullptr && action->Enabled && action->X->Enabled && action->Y->Enabled &&
        action->HasMapping()) {
        // The values follow the order of the fields in Action. Tags and the priority offset keep
        // their defaults until Gather sets them.
        Gather({source, action, nullptr, style, itemTexture, textureRegion, label}, action->RequiredState(),
               action->RequiredStateValid(Hud::ActiveController()));
    }
}

void GUIControlsBanner::AddAction(ActionSource source, ControllerActionButton* action, const std::string& label,
                                  Texture2D* itemTexture, Rectangle textureRegion,
                                  const TransactionButton_Layout* style, bool disabled) {
    if (!disabled && action != nullptr && action->Enabled && action->HasMapping()) {
        Gather({source, nullptr, action, style, itemTexture, textureRegion, label}, action->RequiredState(),
               action->RequiredStateValid(Hud::ActiveController()));
    }
}

void GUIControlsBanner::Gather(Action prompt, const Requirement& modifiers, bool modifiersHold) {
    // The flags are raised before the return below, so a prompt that is left out for want of its
    // modifier still brings up the hint to hold a shoulder button.
    MoreLeftActions |= Needs(modifiers, Buttons::ShoulderLeft);
    MoreRightActions |= Needs(modifiers, Buttons::ShoulderRight);
    if (modifiers != nullptr) {
        if (!modifiersHold) {
            return;
        }
        // Count marks an unused place in the requirement. If no named button has its state set,
        // the prompt keeps its ordinary priority.
        const bool held = (modifiers->Button != Buttons::Count && modifiers->state) ||
                          (modifiers->Button2 != Buttons::Count && modifiers->state2);
        prompt.DisplayPriorityOffset = held ? kHeldModifierOffset : 0;
    }
    // The tags must be known before the removal below, which compares by them. After "Jump" and
    // then "Open" on one button, only "Open" is left.
    prompt.Tags = prompt.Axis != nullptr ? GetControlTag(prompt.Axis) : GetControlTag(prompt.Button);
    // A button does one thing at a time, that of what lies on top, which is drawn last.
    AllActions.RemoveAll([&prompt](const Action& said) { return said.Tags == prompt.Tags; });
    AllActions.Add(std::move(prompt));
}

// Compares tags, not actions, so another action on the same button with the same modifiers counts
// too.
bool GUIControlsBanner::Tells(ControllerActionButton* action) const {
    return std::ranges::count(AllActions, GetControlTag(action), &Action::Tags) > 0;
}

std::string GUIControlsBanner::MoreHint() const {
    std::string hint;
    if (MoreLeftActions) {
        hint += Tag(LinkedControlType::LB) + (MoreRightActions ? "/" : " ");
    }
    if (MoreRightActions) {
        hint += Tag(LinkedControlType::RB) + " ";
    }
    return hint + Lang::mobile[MobileLangID::ControlsHoldMore].Value();
}

List<std::string> GUIControlsBanner::ListPrompts() const {
    // What several buttons do is said once, after all of them.
    List<std::pair<List<std::string>, std::string>> prompts;
    for (const Action& prompt : AllActions) {
        // The search keeps the order of first appearance, so a merged prompt stands where its
        // foremost button was sorted.
        int known = prompts.FindIndex([&prompt](const auto& listed) { return listed.second == prompt.Name; });
        if (known < 0) {
            known = prompts.Count();
            prompts.Emplace(List<std::string>(), prompt.Name);
        }
        if (!prompts[known].first.Contains(prompt.Tags)) {
            prompts[known].first.Add(prompt.Tags);
        }
    }

    List<std::string> pieces;
    for (const auto& [tags, name] : prompts) {
        // Two buttons for "Jump" become "[cb:0]/[cb:3]Jump".
        pieces.Add(fmt::format("{}{}", fmt::join(tags, "/"), name));
    }
    return pieces;
}

List<std::string> GUIControlsBanner::ComposeLines(const String_Layout& style, float width) {
    // Reorders AllActions itself. Prompts of equal priority stay in the order they were offered.
    std::ranges::stable_sort(AllActions, {}, SortKey);
    List<std::string> pieces = ListPrompts();
    if (MoreLeftActions || MoreRightActions) {
        // The hint goes last, so it is the first to be lost when room runs out.
        pieces.Add(MoreHint());
    }

    List<std::string> lines;
    int next = 0;
    // Runs at least once, so there is a line even without prompts, and DrawLines can take the last
    // one. Whatever does not fit into two lines is dropped.
    do {
        std::string& line = lines.Emplace();
        for (; next < pieces.Count(); next++) {
            std::string longer = line + (line.empty() ? "" : " ") + pieces[next];
            // The joining space is measured too. At a width of 600, pieces of 250, 250 and 200
            // with spaces of 10 give lines of 510 and 200.
            if (style.GetFont().MeasureString(longer, style.Scale).X > width) {
                break;
            }
            line = std::move(longer);
        }
    } while (next < pieces.Count() && lines.Count() < 2);
    return lines;
}

void GUIControlsBanner::DrawLines() {
    ControlsBanner_Layout& layout = *ControlsBanner_Layout::Instance;
    int width = LayoutCalculator::ScreenSize().X - 2 * layout.ScreenEdgeAmount;
    // A MaxWidth of 0 or less sets no limit of its own.
    width = layout.MaxWidth > 0 ? Min(width, layout.MaxWidth) : width;
    // Letters have a least size in pixels of the screen, and buttons stand as high as they.
    constexpr float kLeastLine = 18;
    // Dividing by the density turns screen pixels into interface units: 18 pixels are 9 units at a
    // density of 2.
    const float lineAbove = layout.ActionDisplay.Location.Y + kLeastLine / PixelGrid::OfInterface().density.Y;
    const Vector2 place(layout.ActionDisplay2.Location.X, Max(layout.ActionDisplay2.Location.Y, lineAbove));
    // The layout is shared, so its location is changed only until this function returns.
    const ScopedValue upper(layout.ActionDisplay2.Location, place);
    const List<std::string> lines = ComposeLines(layout.ActionDisplay, ToFloat(width));
    DisplayingSecondLine = lines.Count() > 1;
    if (DisplayingSecondLine) {
        GUIString::DrawUnwrapped(layout.ActionDisplay2, lines[0]);
    }
    // The last line has the same place whether there are one or two.
    GUIString::DrawUnwrapped(layout.ActionDisplay, lines.Last());
}

void GUIControlsBanner::Draw() {
    if (Hud::ControllerConnected() && ShowBanner && !Main::IsWriting()) {
        Main::spriteBatch->Begin();
        Main::spriteBatch2->Begin();
        DrawLines();
        Main::spriteBatch2->End();
        Main::FlushBatches();
        Main::spriteBatch->End();
    }
    // Done even when nothing was drawn, or old prompts would turn up once the banner is shown
    // again.
    MoreLeftActions = false;
    MoreRightActions = false;
    AllActions.Clear();
}

void GUIControlsStatusIndicators::Draw() {
    GUIInstance& gui = Hud::Gui();
    if (!Hud::ControllerConnected() || !gui.GUIPageIcons->DrawRightPageHUD() || gui.GUIPageIcons->AnyPageSelected() ||
        Main::mapFullscreen() || Hud::SettingsVisible()) {
        return;
    }
    const ControlsStatusIndicators_Layout& layout = *ControlsStatusIndicators_Layout::Instance;
    const VirtualControllerInputState& modes = *gui.VirtualControllerInputState;
    const GUIQuickActionButton::Textures& icons = GUIQuickActionButton::Icons;
    const bool lockedOn = !Main::LocalPlayer().ghost && LockOnHelper::Enabled();
    // Starts at 0 on each call and serves all four buttons, so no animation carries over between
    // frames. The results of the draws are dropped, as these buttons only show state.
    float scale = 0;
    const auto show = [&scale](const TransactionButton_Layout& place, Texture2D* icon) {
        GUITransactionButton::Draw(place, icon, "", false, scale);
    };

    GUIPanel::Draw(layout.Backing);
    show(layout.SmartCursor, modes.SmartDigEnabled() ? icons._smartCursorOn : icons._smartCursorOff);
    show(layout.AimMode, modes.AimAndUseEnabled() ? icons._autoFireOn : icons._autoFireOff);
    show(layout.TargetMode, lockedOn ? icons._combatTargetLockOn : icons._combatTargetIndicator);
    GUITransactionButton::Draw(layout.ControlsProfile, nullptr, "1", false, scale);
}

} // namespace sod
