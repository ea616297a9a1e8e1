/*
 * Runs the chat: the open window, the box of recent lines, and the controls that switch between
 * them. DrawNotification settles the mode for the frame, draws the window or the box, and then the
 * controls. Draw shows the history first and then the typing buttons, the input line and the emote
 * button, so typing that begins at a button reaches the line in the same frame. Layout::FromPage
 * decides whether all of this uses the page's layout or the small one. Whether a line is being
 * typed is kept in Main::drawingPlayerChat, apart from the mode, so closing has to reset both.
 */
#include "interface/hud/GUIMultiplayerChat.h"

#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/Permissions.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatCommandProcessor.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/ChatManager.h"
#include "game/chat/ChatMonitor.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/WorldTime.h"
#include "game/texts/Lang.h"
#include "interface/core/ControlAnchor.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/HudContext.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/layouts/MultiplayerChat_Layout.h"
#include "interface/layouts/Progress_Layouts.h"
#include "interface/map/GUIMap.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/navigation/GUIControllerNavigationController.h"
#include "interface/navigation/GUIControllerPageRedirect.h"
#include "interface/navigation/pages/GUIControllerChat.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUINPCDialogue.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIScrollControl.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod {
namespace {

using GUITransactionButton::InputState;
using Hud::Gui;
using Layout = MultiplayerChat_Layout;

constexpr int kNoticeLines = 3;
/// Of text, which the notice's lines share. So many fit below the pages.
constexpr int kNoticeRows = 6;
constexpr int kNoticeRowsInCompany = 3;
/// Stands before what follows a message's first line, so that it never looks like somebody else's message.
constexpr std::string_view kContinued = "... ";
constexpr int kBlinkFrames = 20;
/// More characters than any field can show.
constexpr std::size_t kLongestShown = 160;
/// In characters. A whole book that is pasted would push everything else out of the history.
constexpr int kLongestLine = 500;

bool TouchOptions() {
    return Gui().GUIPageIcons->DisplayTouchOptions();
}

bool MayChat() {
    return QelPlatform::User::HasChatPermissions();
}

// Drawing and measuring must both ask here, or lines would be measured for one layout and drawn in
// another.
Layout& WindowLayout() {
    return Layout::FromPage ? Layout::Instance() : Layout::MiniChatInstance();
}

bool BesideBars() {
    return Gui().GUIHearts->ActiveSet == GUIHearts::ResourceSet::HorizontalBars;
}

const TransactionButton_Layout& Field(const Layout& layout) {
    return BesideBars() ? layout.BeginChatBarsUI : layout.BeginChat;
}

GUIControllerItem* Navigator() {
    return Gui().GUIControllerPageRedirect->Chat.get();
}

bool HasFocus() {
    return Gui().GUIControllerNavigationController->CurrentNavigationItem == Navigator();
}

bool EmotesShown() {
    return Gui().GUIEmotesWindow->DisplayingEmotes();
}

ControllerActionButton* BackAction() {
    return Gui().GUIControllerNavigationController->UIAction[1];
}

ControllerActionButton* ToggleAction() {
    return Gui().GUIControllerMappings->ChatToggle;
}

/// Lists the action in the banner; true when it was released.
bool Offer(ControllerActionButton* action, const std::string& label, const TransactionButton_Layout* style = nullptr,
           bool unlisted = false) {
    // Listing and reading go together: in a frame where the caller skips this call, the action is
    // neither shown nor is its release noticed here.
    Gui().GUIControlsBanner->AddAction(ActionSource::InterfaceRight, action, label, nullptr, style, unlisted);
    return action->GetButtonUp(Hud::ActiveController());
}

bool ShowsToggleButton() {
    GUIPageIcons& pages = *Gui().GUIPageIcons;
    // Outside the console style the button is always there. Within it, a keyboard hides it, and so
    // do touch options while the right page HUD is not drawn.
    return !pages.UseConsoleStyle || !(Hud::KeyboardEnabled() || (TouchOptions() && !pages.DrawRightPageHUD()));
}

bool ToggleClicked(TransactionButton_Layout& button, int label, float& scale, bool pressed) {
    // A hidden button is not drawn at all, and so cannot report a click.
    return ShowsToggleButton() && GUITransactionButton::DrawWithBanner(ActionSource::World, ToggleAction(), button,
                                                                       nullptr, Lang::mobile[label].Value(), false,
                                                                       scale, pressed, true) == InputState::Clicked;
}

void BeginTyping() {
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Main::drawingPlayerChat = true;
    Main::clrInput();
}

void StopTyping() {
    // The keyboard is closed only if a line was being typed, so calling this twice does no harm.
    if (std::exchange(Main::drawingPlayerChat, false)) {
        Main::CloseKeyboard();
    }
}

void Send(const std::string& text) {
    ChatMessage message = ChatManager::Commands().CreateOutgoingMessage(text);
    // A client only passes the message on to the host. Without the return it would also process
    // its own line here.
    if (!Main::LogicHost()) {
        ChatHelper::SendChatMessageFromClient(message);
        return;
    }
    ChatManager::Commands().ProcessIncomingMessage(message, Main::myPlayer());
    // A message consumed by a command is not shown over the player's head.
    if (!message.IsConsumed) {
        Main::LocalPlayer().chatOverhead.NewMessage(text, Main::PlayerOverheadChatMessageDisplayTime);
    }
}

Vector2 Measure(Layout::Variant variant, LayoutCalculator::Snippets snippets) {
    // Takes the layout of the given variant, not the one in use, so a message can be measured for
    // several layouts at once. Before the layout or the font is loaded the size is zero.
    const Layout* layout = Layout::Records[variant];
    if (layout == nullptr || !FontAssets::MouseText.IsLoaded()) {
        return Vector2::Zero;
    }
    return ChatManager::GetStringSize(layout->ItemText.GetFont(), snippets, Vector2(layout->ItemText.Scale),
                                      layout->LineWidth(), kContinued);
}

float Width(const String_Layout& style, const std::string& text) {
    return style.GetFont().MeasureString(text, style.Scale).X;
}

float OneLineHeight(const Layout& layout) {
    return layout.ItemText.GetFont().MeasureString("|", layout.ItemText.Scale).Y;
}

/// With its colon.
std::string FittedName(const Layout& layout) {
    const std::string& name = Main::LocalPlayer().name;
    // The colon counts towards the allowed width, so the text that follows cannot run into it.
    if (Width(layout.PlayerNameText, name + ": ") <= layout.PlayerNameMaxLen) {
        return name + ": ";
    }
    // Letters are cut as whole code points, not bytes, so a name in any script stays valid. The
    // cut to 160 bounds the number of measurements below. If nothing fits, "...: " is left.
    std::u32string letters = ToUtf32(name).substr(0, kLongestShown);
    while (!letters.empty() && Width(layout.PlayerNameText, ToUtf8(letters) + "...: ") > layout.PlayerNameMaxLen) {
        letters.pop_back();
    }
    return ToUtf8(letters) + "...: ";
}

/// The end of the text, leaving room for the caret.
std::string FittedEnd(const String_Layout& style, const std::string& text, float room) {
    // The caret's width is set aside whether or not it is visible at the moment, so its blinking
    // does not change where the text is cut.
    if (Width(style, text) <= room - Width(style, "|")) {
        return text;
    }
    std::u32string letters = ToUtf32(text);
    // Keeps the last 160 letters, as the caret stands at the end: of 200 letters the first 40 go.
    // The loop then drops letters from the front until the rest fits.
    letters.erase(0, letters.size() - Min(letters.size(), kLongestShown));
    room -= Width(style, "...|");
    while (!letters.empty() && Width(style, ToUtf8(letters)) > room) {
        letters.erase(0, 1);
    }
    return "..." + ToUtf8(letters);
}

float UnitScale(int) {
    return 1;
}

} // namespace

Layout& MultiplayerChat_Layout::Instance() {
    // A page has a left and a right variant, and touch options do not matter there. The record
    // must have been loaded, as it is dereferenced at once.
    if (FromPage) {
        return Deref(Records[UsePageLeftStyle() ? kLeftPage : kRightPage]);
    }
    return Deref(Records[TouchOptions() ? kTouch : kNormal]);
}

Layout& MultiplayerChat_Layout::MiniChatInstance() {
    return Deref(Records[TouchOptions() ? kMiniTouch : kMini]);
}

Vector2 GUIMultiplayerChat::CalulatePageSnippetSize(LayoutCalculator::Snippets snippets) {
    // Measured with the left page's layout, whichever side the page is on.
    return Measure(Layout::kLeftPage, snippets);
}

Vector2 GUIMultiplayerChat::CalulateMiniSnippetSize(LayoutCalculator::Snippets snippets) {
    return Measure(Layout::kMini, snippets);
}

Vector2 GUIMultiplayerChat::CalulateMiniTouchSnippetSize(LayoutCalculator::Snippets snippets) {
    return Measure(Layout::kMiniTouch, snippets);
}

// SetChatOrder gives every loaded layout the same order, so the normal one can answer for them
// all. Before it is loaded the answer is 0.
int GUIMultiplayerChat::ChatOrder() const {
    const Layout* layout = Layout::Records[Layout::kNormal];
    return layout != nullptr ? static_cast<int>(layout->TextGrid.Reorder) : 0;
}

void GUIMultiplayerChat::SetChatOrder(int order) {
    using Style = ItemGrid_Layout::ReorderStyle;
    for (Layout* layout : Layout::Records) {
        if (layout != nullptr) {
            // SwapColumns is taken as the last style: larger values become it, and negative ones
            // become 0.
            layout->TextGrid.Reorder = static_cast<Style>(Clamp(order, 0, static_cast<int>(Style::SwapColumns)));
        }
    }
}

void GUIMultiplayerChat::LoadPageRegion() {
    // Makes Instance() give the page's layout for this call alone, even when no page is being
    // drawn.
    const ScopedValue fromPage(Layout::FromPage, true);
    ControlAnchor::PageContentRegion() = GUIPanel::Region(Layout::Instance().Backing);
}

bool GUIMultiplayerChat::IsOverMiniToggle(Vector2 position) {
    const Layout& layout = Layout::MiniChatInstance();
    // The open and closed toggles have regions of their own, so the mode decides which one is
    // tested.
    return GUITransactionButton::GetPickRegion(mode == ChatMode::Shown ? layout.ToggleOpen : layout.Toggle)
        .Contains(ToInt(position.X), ToInt(position.Y));
}

// Opens the window with typing already begun, and does nothing without permission to chat.
void GUIMultiplayerChat::OpenChat() {
    if (MayChat()) {
        mode = ChatMode::Shown;
        Main::drawingPlayerChat = true;
        Main::clrInput();
    }
}

void GUIMultiplayerChat::CloseChat() {
    StopTyping();
    // Not Hidden yet: DrawNotification makes it so in its next pass if no recent line is left to
    // show.
    mode = ChatMode::DisplayNotification;
    Gui().GUIEmotesWindow->SetDisplayingEmotes(false);
    // The map's setting is put back only if opening the chat had changed it, so closing twice
    // cannot overwrite the player's choice.
    if (std::exchange(_miniMapSuspended, false)) {
        Gui().GUIMap->miniMapEnabled = miniMapWasEnabled;
    }
}

int GUIMultiplayerChat::MostLines(int index) const {
    // A window that is just closing is still measured, with its whole history.
    if (mode != ChatMode::DisplayNotification || index >= notificationCount) {
        return ChatManager::kDefaultMaxLines;
    }
    // Whole rows are shared equally. Three notices get 6 / 3 = 2 lines each, or 3 / 3 = 1 on a
    // client; two on a client also get 1, as the remainder is dropped.
    return (Main::NetClient() ? kNoticeRowsInCompany : kNoticeRows) / notificationCount;
}

Vector2 GUIMultiplayerChat::ChatSize(int index) const {
    const ChatLine& line = Main::chatMonitor.chatLine[index];
    Vector2 size = Layout::FromPage ? line.calculatedSizePage
                   : TouchOptions() ? line.calculatedSizeMiniTouch
                                    : line.calculatedSizeMini;
    // The stored size covers the whole message, so its height is cut to the lines that ChatDraw
    // will show. A message of five lines with two allowed takes the height of two.
    size.Y = Min(size.Y, ToFloat(MostLines(index)) * OneLineHeight(WindowLayout()));
    return size;
}

float GUIMultiplayerChat::ScrollRange() const {
    const DraggableItemGrid_Layout& grid = WindowLayout().TextGrid;
    float height = 0;
    // Adds up the same heights and spacing that the grid is given, so this has to change along
    // with ChatSize.
    for (int i = 0; i < Main::chatMonitor.numChatItems; i++) {
        height += ChatSize(i).Y + grid.ExtraElementSpacing.Y;
    }
    const float top =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation).Y;
    const float bottom =
        LayoutCalculator::GetAnchoredPosition(grid.DragRegionEndAnchorControl, grid.DragRegionEndItemAnchor,
                                              grid.DragRegionEndItemLocation)
            .Y;
    return Max(height - (bottom - top), 0.0f);
}

void GUIMultiplayerChat::ChatDraw(const ItemGrid_Layout&, int index, Vector2 position, float) const {
    const Layout& layout = WindowLayout();
    const Vector2 size(layout.ItemBacking.Size.X, ChatSize(index).Y + 2 * layout.ItemTextInset.Y);
    // The text below is drawn without a position of its own, so the cell's region must be set for
    // each line beforehand.
    ControlAnchor::SetGridItemRegion(TruncatedRectangle(position, size));
    GUIPanel::DrawAtPosition(layout.ItemBacking, position, size);

    const TextSnippets& snippets = Main::chatMonitor.chatLine[index].parsedText;
    // Stays at -1 unless the cursor is over a snippet; only then may it serve as an index.
    int pointedAt = -1;
    GUIString::Draw(layout.ItemText, snippets, pointedAt, layout.LineWidth(), MostLines(index), kContinued);
    if (pointedAt >= 0 && Hud::FreshPress()) {
        snippets[pointedAt]->OnClick();
    }
}

float GUIMultiplayerChat::MeasureNotification(const Layout& layout) {
    // Counts from the first line and stops at one whose time is up, or at three. The count must be
    // complete before any height is taken, as ChatSize divides the rows by it; that is why there
    // are two loops. It starts from the zero set in DrawNotification.
    while (notificationCount < kNoticeLines && Main::chatMonitor.chatLine[notificationCount].showTime >= 1) {
        notificationCount++;
    }
    float height = 0;
    for (int i = 0; i < notificationCount; i++) {
        height += ChatSize(i).Y + layout.NotificationGrid.ExtraElementSpacing.Y;
    }
    return height;
}

void GUIMultiplayerChat::DrawNotificationBox(const Layout& layout, float height) {
    // The layout says where the lines end, as they would run out of the screen from any place near its bottom.
    ItemGrid_Layout grid = layout.NotificationGrid;
    // Only the local copy of the grid moves, so the shift does not add up from frame to frame.
    grid.FirstItemLocation.Y += height;
    if (TouchOptions() && Main::invasionProgressAlpha > 0 && !Hud::SideWidgetsHidden()) {
        // On a phone the event's panel stands there.
        grid.FirstItemLocation.Y += Events_Layout::Instance(true).Backing.Size.Y;
    }
    const Vector2 corner =
        LayoutCalculator::GetAnchoredPosition(grid.FirstAnchorControl, grid.FirstItemAnchor, grid.FirstItemLocation) +
        layout.BackingNotificationTLOffset;
    // The offsets widen the box around its lines: a width of 300 with -8 at the left and 8 at the
    // right gives 316.
    const Vector2 size = Vector2(layout.ItemBacking.Size.X, height) - layout.BackingNotificationTLOffset +
                         layout.BackingNotificationBROffset;
    GUIPanel::DrawAtPosition(layout.BackingNotification, corner, size);

    // Where there is nothing to press, fingers and clicks go through to the world.
    const std::span lines(Main::chatMonitor.chatLine.begin(), notificationCount);
    const bool hasLinks = std::ranges::any_of(lines, [](const ChatLine& line) {
        return std::ranges::any_of(line.parsedText, [](const auto& snippet) { return snippet->CheckForHover; });
    });
    const ScopedValue notPickable(GUIItemGrid::disablePickingCallbacks, !hasLinks);
    GUIItemGrid::Draw(grid, UnitScale, {}, std::bind_front(&GUIMultiplayerChat::ChatDraw, this),
                      std::bind_front(&GUIMultiplayerChat::ChatSize, this), notificationCount, ToInt(height));
}

void GUIMultiplayerChat::DrawNotification() {
    Layout& layout = Layout::MiniChatInstance();
    notificationCount = 0;
    // The full-screen map and the open chat exclude each other; opening the chat turns the map off
    // for the same reason.
    if (mode == ChatMode::Shown && Main::mapFullscreen()) {
        CloseChat();
    }
    if (mode != ChatMode::Shown) {
        // An open window keeps its mode. Otherwise the mode is worked out again in each frame, so
        // the box goes away once the first line's time is up.
        mode = Main::chatMonitor.chatLine[0].showTime >= 1 ? ChatMode::DisplayNotification : ChatMode::Hidden;
    }

    // Over the settings the chat shows only as a part of the interface editor's preview, which takes no input.
    const bool preview = Hud::SettingsVisible();
    if (preview && !(XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Touch && Gui().GUIInterfaceEdit->Enabled)) {
        return;
    }
    bool& pickingOff = GUIInputRegionManager::Instance->_disableAllRegions;
    // Joined with the old value, so regions that were already disabled stay so, and the old state
    // returns at the end.
    const ScopedValue picking(pickingOff, pickingOff || preview);

    // On a phone the pages need its place, too.
    const InterfaceProfile_Layout* profile = InterfaceStyles_Layout::Active();
    const bool isCovered =
        profile != nullptr && profile->AnyOpen() && TouchOptions() && !Gui().GUIPageIcons->DrawRightPageHUD();
    // Nor may a message lie over what a haircut costs.
    const bool isDressing = TouchOptions() && (Main::hairWindow() || Main::clothesWindow());
    if (mode == ChatMode::Shown && !isCovered) {
        Draw();
    } else if (mode == ChatMode::DisplayNotification && !preview && !isDressing) {
        // Measuring also sets notificationCount, which the box relies on, and as an argument it is
        // finished before the box is drawn.
        DrawNotificationBox(layout, MeasureNotification(layout));
    }

    // The mode is tested again, as Draw may have closed the chat when a line was sent or dropped.
    // A covered window still gets its controls.
    if (mode == ChatMode::Shown) {
        DrawOpenControls(layout);
    } else {
        DrawClosedControls(layout);
    }
}

void GUIMultiplayerChat::DrawOpenControls(Layout& layout) {
    GUIPageIcons& pages = *Gui().GUIPageIcons;
    // Focus is taken back in each frame while the chat is open, unless the player has turned to
    // the world through excludeFocus.
    if (!HasFocus() && !pages.excludeFocus) {
        Gui().GUIControllerNavigationController->CurrentNavigationItem = Navigator();
        Navigator()->Activate();
    }
    const bool held = ToggleAction()->GetButtonState(Hud::ActiveController());
    ToggleAction()->Enabled = true;

    bool close = ToggleClicked(layout.ToggleOpen, MobileLangID::ControlsCloseChat, ToggleScale, held);
    // While the emotes are shown the back action belongs to DrawEmoteButton, and where it
    // conflicts with the toggle only the toggle is offered.
    if (!EmotesShown() && HasFocus() && !ToggleAction()->Conflicts(BackAction())) {
        close |= Offer(BackAction(), Lang::mobile[MobileLangID::ControlsCloseChat].Value(), &layout.BeginChat,
                       Main::drawingPlayerChat);
    }
    if (close) {
        SoundEngine::PlaySound(SoundID::MenuTick);
        CloseChat();
        Hud::ReleaseFocus(Navigator());
    }

    if (HasFocus() && Hud::ControllerConnected() && !pages.excludeFocus &&
        Offer(Gui().GUIControllerMappings->WorldFocusToggle, Lang::mobile[MobileLangID::ControlsFocusWorld].Value())) {
        // Set before closing, so that the chat does not claim the focus again if it is opened
        // while the player is busy with the world.
        pages.excludeFocus = true;
        CloseChat();
        Hud::ReleaseFocus(Navigator());
    }
}

void GUIMultiplayerChat::DrawClosedControls(Layout& layout) {
    const bool clicked = ToggleClicked(layout.Toggle, MobileLangID::ControlsOpenChat, ToggleScale, false);
    // Read apart from the toggle, which may not be drawn at all, so the button opens the chat even
    // then.
    const bool byButton = ToggleAction()->GetButtonUp(Hud::ActiveController());
    if (!clicked && !byButton) {
        return;
    }
    SoundEngine::PlaySound(SoundID::MenuTick);
    Gui().GUINPCDialogue->Close();
    mode = ChatMode::Shown;
    ScrollOffset = 0;
    // Otherwise DrawNotification would close the window again in the next frame.
    Main::mapFullscreen() = false;
    // Opening by button also starts a line, which DrawTypingButtons picks up from this flag; a
    // click on the toggle only opens the window.
    beginChatClicked = byButton && MayChat();
    // The map's setting is saved only if the map is not already suspended. A second saving would
    // record the false set here, and the map would stay off.
    if (TouchOptions() && !std::exchange(_miniMapSuspended, true)) {
        miniMapWasEnabled = std::exchange(Gui().GUIMap->miniMapEnabled, false);
    }
}

void GUIMultiplayerChat::Draw() {
    Layout& layout = WindowLayout();
    notificationCount = 0;
    // The window may also be drawn without having been opened through the toggle, and then starts
    // unscrolled all the same.
    if (std::exchange(mode, ChatMode::Shown) != ChatMode::Shown) {
        ScrollOffset = 0;
    }
    DrawHistory(layout);
    GUIPanel::Draw(layout.BeginChatBacking);
    GUIPanel::Draw(layout.BeginChatDivider);
    DrawTypingButtons(layout);
    DrawInputLine(layout);
    DrawEmoteButton(layout);
}

void GUIMultiplayerChat::DrawHistory(const Layout& layout) {
    GUIPanel::Draw(layout.Backing);
    // The region is registered first, so the window catches the pointer even when there is no UI
    // cursor; only the wheel needs both.
    const bool wheel =
        GUIPanel::RegisterPickingRegion(layout.Backing) && XNAUIInputLayer::Instance->GetUICursor() != nullptr;
    if (wheel) {
        Gui().GUIScrollControl->SetScrollWindow(layout.TextGrid);
    }
    GUIDraggableItemGrid::Draw(layout.TextGrid, UnitScale, {}, std::bind_front(&GUIMultiplayerChat::ChatDraw, this),
                               Main::chatMonitor.numChatItems, ScrollOffset, ScrollMomentum, ScrollDragging, DragOffset,
                               std::bind_front(&GUIMultiplayerChat::ChatSize, this), false, wheel);
}

void GUIMultiplayerChat::DrawTypingButtons(const Layout& layout) {
    const bool typing = Main::drawingPlayerChat;
    const std::string label = Language::GetTextValue("Mobile.ControlsChat");
    // The exchange uses the request up, so it starts typing just once.
    bool begin = std::exchange(beginChatClicked, false) || ToggleAction()->GetButtonUp(Hud::ActiveController());
    if (Hud::ControllerConnected()) {
        // With a controller the action is offered in the banner, and otherwise a page shows its
        // own button. The field itself can be pressed in either case.
        begin |=
            HasFocus() && !EmotesShown() &&
            Offer(Gui().GUIControllerNavigationController->UIAction[0], label, &layout.BeginChat, typing || !MayChat());
    } else if (Layout::FromPage) {
        begin |= GUITransactionButton::Draw(layout.PrimaryChat, nullptr, label, !MayChat(), PrimaryChatScale, typing) ==
                 InputState::Clicked;
    }
    begin |= GUITransactionButton::Draw(Field(layout), nullptr, "", !MayChat(), BeginChatScale, typing) ==
             InputState::Clicked;
    // Beginning again would clear the input, so a line that is being typed must not be started
    // anew.
    if (begin && !typing && MayChat()) {
        BeginTyping();
    }
}

/// Sends or drops the line when its entry ends, and is then empty.
std::string GUIMultiplayerChat::ReadTypedText(Rectangle field) {
    // The caret changes between visible and hidden after every 20 calls.
    if (++Main::textBlinkerCount >= kBlinkFrames) {
        Main::textBlinkerCount = 0;
        Main::textBlinkerState = 1 - Main::textBlinkerState;
    }
    // The call starts from an empty text and gives back the whole line so far, so nothing of it is
    // stored in this class.
    std::string text = Main::GetInputText({}, field, kLongestLine, false, false, true, true);
    if (!Main::inputTextEscape && !Main::inputTextEnter) {
        return text;
    }

    SoundEngine::PlaySound(SoundID::MenuTick);
    // Escape drops the line, and Enter on an empty one ends the typing without sending.
    if (!Main::inputTextEscape && !text.empty()) {
        Send(text);
    }
    StopTyping();
    beginChatClicked = false;
    // The key that sent the line may be the one that opens the chat.
    ToggleAction()->DisableUnitlClear = true;
    // With the touch UI the window stays open after a line; otherwise sending or dropping it
    // closes the chat and gives up the focus.
    if (!Gui().GUIPageIcons->UsingTouchUI()) {
        CloseChat();
        Hud::ReleaseFocus(Navigator());
    }
    return {};
}

void GUIMultiplayerChat::DrawInputLine(Layout& layout) {
    const std::string name = FittedName(layout);
    const float nameWidth = Width(layout.PlayerNameText, name);
    const bool typing = Main::drawingPlayerChat;
    std::string text;
    if (typing) {
        // The name and the text share one line, so a longer name leaves less room for typing.
        const float room = (BesideBars() ? layout.TextWrapSizeBarsUI : layout.TextWrapSize) - nameWidth;
        const std::string typed = ReadTypedText(GUITransactionButton::GetPickRegion(Field(layout)));
        // The fitting is handed over as a function, so the line can be shortened to its end, where
        // the caret stands.
        text = Main::WithCaret(typed, Main::textBlinkerState == 1 ? "|" : "",
                               [&](const std::string& line) { return FittedEnd(layout.BeginChat.Label, line, room); });
    } else {
        text = MayChat() ? Lang::mobile[MobileLangID::WriteMessagePrompt].Value()
                         : Language::GetTextValue("Mobile.ChatDisabled");
    }

    GUIString::DrawUnwrapped(layout.PlayerNameText, name);
    // From a right anchor, offsets run to the left.
    const float shift = HasFlag(layout.ChatText.Anchor, AnchorFlags::Right) ? -nameWidth : nameWidth;
    // The layout is shared, so the shift lasts only for this drawing. With a name 80 wide, an X of
    // 10 becomes 90, or -70 from a right anchor.
    const ScopedValue afterName(layout.ChatText.Location.X, layout.ChatText.Location.X + shift);
    GUIString::DrawUnwrapped(layout.ChatText, text, typing ? layout.ChattingTextColor : layout.ChatText.Color);
}

void GUIMultiplayerChat::DrawEmoteButton(Layout& layout) {
    // Here the back action closes the whole chat and not just the emotes, and the return keeps the
    // button from being drawn for a closed window.
    if (EmotesShown() && HasFocus() &&
        Offer(BackAction(), Lang::mobile[MobileLangID::ControlsFocusUI].Value(), &layout.Emote)) {
        CloseChat();
        Hud::ReleaseFocus(Navigator());
        BackAction()->DisableUnitlClear = true;
        return;
    }

    bool open = false;
    // The small layout without touch options has no emote button.
    if (Layout::FromPage || TouchOptions()) {
        Texture2D* faces = TextureAssets::EmoteMenuButton.Value();
        const auto face = [faces](int column) {
            const Rectangle frame = Utils::Frame(*faces, 2, 1, column);
            // Two pixels are cut off at the right and the bottom: a frame of 34 by 34 gives a face
            // of 32 by 32.
            return Rectangle(frame.X, frame.Y, frame.Width - 2, frame.Height - 2);
        };
        open |= GUITransactionButton::Draw(layout.Emote, faces, face(0), faces, face(Layout::FromPage ? 0 : 1),
                                           Language::GetTextValue("Mobile.ToggleEmotes"), false,
                                           EmotesScale) == InputState::Clicked;
    }
    if (open) {
        // Other dialogues are closed first, so that showing the emotes comes last and stands.
        Gui().CloseDialoguesAndPopups();
        Gui().GUIEmotesWindow->SetDisplayingEmotes(true);
    }
}

} // namespace sod
