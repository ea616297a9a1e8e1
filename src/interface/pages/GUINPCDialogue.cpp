/*
 * Shows the panel in which a resident talks, a sign is read or written, or the tutorial explains,
 * and acts on its buttons. On each frame Draw gets the words from DisplayString, has UpdateText
 * wrap and measure them, sizes and publishes the panel's region from that height, and then draws
 * the parts anchored to it. The conversation itself lives in shared state of Main, the local
 * player and the tutorial, which LeaveConversation resets.
 */
#include "interface/pages/GUINPCDialogue.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/TownActivity.h"
#include "game/items/chests/SignPool.h"
#include "game/player/actions/TileUse.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/TutorialLevel.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIMultiplayerChat.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/NPCDialogue_Layout.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/MenuControls.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/ItemPicture.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;

constexpr int kSignFrameWidth = 36;
constexpr char kCaret = '|';

NPCDialogue_Layout& Layout() {
    return *NPCDialogue_Layout::Instance;
}

/// The variant of a layout field for when a gamepad is connected.
template <class Field>
Field& PadOr(Field& pad, Field& other) {
    return PadConnected() ? pad : other;
}

const NPC* Speaker() {
    const int slot = Main::LocalPlayer().talkNPC;
    return slot != -1 ? &Main::npc[slot] : nullptr;
}

bool TutorialSpeaks() {
    const TutorialLevel& tutorial = TutorialLevel::Instance();
    return tutorial.Enabled && !tutorial.TutorialPopupText.empty();
}

/// Under the text there may be a price or a picture, which a long last line must not run into.
bool HasSomethingUnderText() {
    const Player& player = Main::LocalPlayer();
    const NPC* speaker = Speaker();
    return Main::npcChatCornerItem() != ItemID::None ||
           (speaker != nullptr && ((speaker->type == NPCID::TaxCollector && player.taxMoney > 0) ||
                                   (speaker->type == NPCID::Nurse && player.statLife < player.statLifeMax2)));
}

// Relies on consecutive item ids within each family: style 3 becomes GraveMarker + 2, and style 6
// is RichGravestone1 itself. Style 0 and styles above 10 fall back to the plain Tombstone.
int TombstoneItem(int style) {
    return style >= 1 && style <= 5    ? ItemID::GraveMarker + style - 1
           : style >= 6 && style <= 10 ? ItemID::RichGravestone1 + style - 6
                                       : ItemID::Tombstone;
}

// Goes by the tile that now stands at the sign's place; a tile of another type gives ItemID::None.
// Tombstones differ by their column in frameX, so 108 / 36 is style 3.
int SignItem(const Sign& sign) {
    const Tile tile = Main::tile(sign.x, sign.y);
    switch (tile.type()) {
    case TileID::Signs:
        return ItemID::Sign;
    case TileID::Tombstones:
        return TombstoneItem(tile.frameX() / kSignFrameWidth);
    case TileID::ItemFrame:
        return ItemID::ItemFrame;
    case TileID::AnnouncementBox:
        return ItemID::AnnouncementBox;
    case TileID::TatteredWoodSign:
        return ItemID::TatteredWoodSign;
    default:
        return ItemID::None;
    }
}

bool IsWritingSign() {
    return Main::LocalPlayer().sign != -1 && Main::editSign();
}

/// What of a text is shown while its end is being written.
std::string LastLines(const std::string& text) {
    // The layout is a copy, so its line limit can be taken out to count the lines without touching
    // the shared one. The caret is measured too, since it may push the last word onto a new line.
    String_Layout layout = Layout().Text;
    const int most = std::exchange(layout.MaxLines, 0);
    int lines = 0;
    const std::string broken = GUIString::ApplyMultiLineAlignment(layout, text + kCaret, lines);
    std::size_t start = 0;
    // Each round drops the first remaining line. The index line walks the broken text and start
    // the unbroken one, where the space or newline at the break must be skipped as well. With 2
    // lines allowed, "aa bb cc" broken into aa, bb and cc| moves start by 2 and then by 1, which
    // leaves "bb cc".
    for (std::size_t line = 0; lines > most; lines--) {
        const std::size_t end = broken.find('\n', line);
        start += end - line;
        start += text[start] == ' ' || text[start] == '\n' ? 1 : 0;
        line = end + 1;
    }
    return text.substr(start);
}

/// The mark at the end of a text blinks without moving any letters.
std::string Blinking(std::string text) {
    // The counter advances with each call, so the rhythm depends on DrawText calling this once a
    // frame. It is compared before it is raised, so the state flips on call number
    // kCaretBlinkFrames + 1.
    if (Main::textBlinkerCount++ >= kCaretBlinkFrames) {
        Main::textBlinkerState = 1 - Main::textBlinkerState;
        Main::textBlinkerCount = 0;
    }
    if (Main::textBlinkerState == 0 && text.ends_with(kCaret)) {
        text.back() = ' ';
    }
    return text;
}

/// Draws one of the buttons, and tells a gamepad's player what pressing it does.
bool Clicked(const TransactionButton_Layout& layout, const Texture_Layout* icon, const std::string& label,
             float& scale) {
    const InputState state =
        icon != nullptr
            ? GUITransactionButton::Draw(layout, icon->Texture(), label, false, scale, std::nullopt, false, PadActive())
            : GUITransactionButton::Draw(layout, nullptr, label, false, scale, false, PadActive());
    if (PadConnected() && state != InputState::None) {
        Offer(ActionSource::NPCDialogue, Gui().GUIControllerNavigationController->UIAction[0], label);
    }
    return state == InputState::Clicked;
}

// Resets all that IsOpen looks for: chat text, sign and tutorial lesson. Were the lesson left, the
// next Draw would copy it back into the chat text and the panel would stay up.
void LeaveConversation() {
    Player& player = Main::LocalPlayer();
    if (Main::editSign()) {
        Main::CloseKeyboard();
    }
    StopWriting();
    player.SetTalkNPC(-1);
    player.sign = -1;
    Main::npcChatCornerItem() = ItemID::None;
    Main::npcChatText().clear();
    TutorialLevel::Instance().TutorialPopupText.clear();
}

} // namespace

// More than a getter: for a dryad it also moves the shared RerollDryadText on and may replace the
// chat text. A sign being written takes precedence, then a tutorial lesson.
std::string GUINPCDialogue::DisplayString() {
    const NPC* speaker = Speaker();
    std::string text = Main::npcChatText();
    if (IsWritingSign()) {
        return Main::WithCaret(text, {&kCaret, 1}, LastLines);
    }
    if (TutorialSpeaks() || speaker == nullptr || speaker->type != NPCID::Dryad) {
        return text;
    }

    // The dryad asks for the drink in the player's hand, until she has danced for it.
    constexpr int kDanceRequested = 2;
    constexpr int kDanced = 1;
    const bool offersDrink = CanDryadPlayFarrowAnimation(Main::LocalPlayer(), *speaker);
    if (ActivityOf(*speaker) == TownActivity::CastingVision && NPC::RerollDryadText == kDanceRequested) {
        NPC::RerollDryadText = kDanced;
    }
    if (!offersDrink) {
        return text;
    }
    // While no drink is offered, the mark waits. The new chat goes into the shared text, but text
    // was copied beforehand, so this call can still return the old words. The prevent flag keeps
    // the request from covering the new ones.
    if (NPC::RerollDryadText == kDanced) {
        Main::npcChatText() = Main::npc[speaker->whoAmI].GetChat();
        NPC::RerollDryadText = 0;
        NPC::PreventBriskoColaDialog = true;
    }
    return NPC::PreventBriskoColaDialog ? text : GetTextValue("FarrowTalk.PlayerHasColaAndIsHoldingIt");
}

// Wraps again only if a value in TextSource has changed, so both IsOver and Draw can call it
// cheaply. A new input to the layout must join TextSource, or its changes would go unnoticed.
void GUINPCDialogue::UpdateText(const std::string& text) {
    const String_Layout& layout = Layout().Text;
    const int lastLineWidth = HasSomethingUnderText() ? Layout().MaxWidthLastLineAddition : -1;
    const TextSource source{text, layout.Scale, layout.WrapWidth, Layout().MinTextHeight, lastLineWidth};
    if (_textSource == source) {
        return;
    }

    _textSource = source;
    CachedTextMultilineValue = text;
    if (layout.MultiLineUseAlignment && layout.WrapWidth > 0) {
        // The limit is shared by GUIString's users, so it is set for this block and then put back.
        // It is -1 when nothing lies under the text.
        const ScopedValue roomBelow(GUIString::MaxLastLineWidthInsertExraLine, lastLineWidth);
        int lines = 0;
        CachedTextMultilineValue = GUIString::ApplyMultiLineAlignment(layout, text, lines);
    }
    // GetRegion and DrawText both build on this height. A text measured at 80 with a minimum of
    // 120 counts as 120.
    _textHeight =
        Max(ToInt(layout.GetFont().MeasureString(CachedTextMultilineValue, layout.Scale).Y), Layout().MinTextHeight);
}

bool GUINPCDialogue::IsOpen() {
    return (!Main::npcChatText().empty() || Main::LocalPlayer().sign != -1 || TutorialSpeaks()) && !Main::editChest();
}

Rectangle GUINPCDialogue::GetRegion() {
    // Writes the height into the shared layout, which Draw hands straight to GUIPanel, so this
    // must run after UpdateText and before the backing is drawn. A text height of 120 with a
    // padding of 40 makes a panel of 160.
    Layout().Backing.Size.Y = ToFloat(_textHeight + Layout().BackingTextPadding);
    return GUIPanel::Region(Layout().Backing);
}

void GUINPCDialogue::LoadRegion() {
    ControlAnchor::SetGridItemRegion(GetRegion());
}

bool GUINPCDialogue::IsOver(Vector2 position) {
    UpdateText(DisplayString());
    const Rectangle panel = GetRegion();
    const Point point(ToInt(position.X), ToInt(position.Y));
    if (panel.Contains(point) || PadConnected()) {
        return panel.Contains(point);
    }

    // The buttons are anchored to the grid item region, which may hold another region by now, so
    // this panel stands in while they are tested. NumberOfOptions comes from the last Draw, so an
    // option that was not shown catches nothing.
    const ScopedValue anchor(ControlAnchor::_gridItemRegion(), panel);
    const auto over = [point](const TransactionButton_Layout& button) {
        return GUITransactionButton::GetRegion(button).Contains(point);
    };
    return over(Layout().Close) || (NumberOfOptions >= 1 && over(Layout().Option1)) ||
           (NumberOfOptions >= 2 && over(Layout().Option2));
}

void GUINPCDialogue::Draw() {
    if (Gui().GUISettings->Visible()) {
        return;
    }
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    NumberOfOptions = 0;
    if (Gui().GUIMultiplayerChat->mode == GUIMultiplayerChat::ChatMode::Shown) {
        Gui().GUIMultiplayerChat->CloseChat();
    }
    // Leftover words with nobody to say them would keep IsOpen true.
    if (Speaker() == nullptr && Main::LocalPlayer().sign == -1 && !TutorialSpeaks()) {
        Main::npcChatText().clear();
        return;
    }
    if (TutorialSpeaks()) {
        Main::npcChatText() = TutorialLevel::Instance().TutorialPopupText;
    }

    // The order matters: the text gives the height, the height gives the region, and the parts
    // below are anchored to that region.
    UpdateText(DisplayString());
    LoadRegion();
    if (Focus() != &_controller) {
        _controller.Activate();
        MoveFocus(&_controller);
    }
    GUIPanel::RegisterPickingRegion(Layout().Backing);
    GUIPanel::Draw(Layout().Backing);
    DrawSign();
    DrawPortrait();
    DrawText();
    DrawCornerItem();
    GUIPanel::Draw(Layout().MenuDivider);

    const Options options = SetupButtonText();
    ShowHappiness = options.happiness;
    NumberOfOptions = !options.text2.empty() ? 2 : !options.text1.empty() ? 1 : 0;
    // Clicked also draws its button, so the shown buttons are all drawn before a click is acted
    // on, and the short circuits keep hidden ones off the screen.
    const bool close = Clicked(Layout().Close, nullptr, GetTextValue(InterfaceText::Close), _closeScale);
    const bool happiness =
        ShowHappiness && Clicked(Layout().Happiness, nullptr, GetTextValue("UI.NPCCheckHappiness"), _happinessScale);
    const bool option1 = NumberOfOptions >= 1 && Clicked(Layout().Option1, options.icon1, options.text1, _option1Scale);
    const bool option2 = NumberOfOptions >= 2 && Clicked(Layout().Option2, options.icon2, options.text2, _option2Scale);
    if (options.price >= 1) {
        DrawPrice(options.price);
    }

    if (PadConnected()) {
        Offer(ActionSource::NPCDialogue, Gui().GUIControllerNavigationController->UIAction[1],
              GetTextValue(InterfaceText::Close));
    }

    // At most one action is taken a frame, and closing wins over the rest.
    if (close || Menus::PadBackReleased()) {
        CloseClicked();
    } else if (option1) {
        Option1Clicked(options.price);
    } else if (option2) {
        Option2Clicked();
    } else if (happiness) {
        HappinessClicked();
    }
}

void GUINPCDialogue::DrawText() {
    const NPCDialogue_Layout& layout = Layout();
    const float margin = ToFloat(layout.TextBackingOffset);
    // The margin is taken off the top left corner and so added twice to the height: 120 of text
    // with a margin of 10 needs 140.
    GUIPanel::DrawAtPosition(layout.TextBacking,
                             LayoutCalculator::GetAnchoredPosition(layout.Text) - Vector2(margin, margin),
                             {layout.TextBacking.Size.X, _textHeight + 2 * margin});
    // The caret blinks on a copy of the wrapped text, so a blink does not force a new layout.
    GUIString::Draw(layout.Text, IsWritingSign() ? Blinking(CachedTextMultilineValue) : CachedTextMultilineValue,
                    layout.Text.Color, true);
}

void GUINPCDialogue::DrawCornerItem() const {
    if (Main::npcChatCornerItem() == ItemID::None) {
        return;
    }
    Item item;
    item.netDefaults(Main::npcChatCornerItem());
    float scale = 0;
    GUITransactionButton::Draw(PadOr(Layout().CornerImageController, Layout().CornerImage), &item, item.Name(), false,
                               scale);
    GUIString::Draw(PadOr(Layout().CornerTextController, Layout().CornerText), item.Name());
}

void GUINPCDialogue::DrawPrice(int price) const {
    const Vector2 place =
        LayoutCalculator::GetAnchoredPosition(PadOr(Layout().Option1CostController, Layout().Option1Cost));
    DrawWithTextOnTop(
        [&] { ItemSlot::DrawCost(*Main::spriteBatch, place.X, place.Y, price, Main::spriteBatch2.get()); });
}

void GUINPCDialogue::DrawSign() {
    const int index = Main::LocalPlayer().sign;
    if (index == -1) {
        return;
    }
    // The sign can vanish while it is being read. Close then ends the reading, and the rest of
    // this frame still draws the text kept by UpdateText.
    if (!Main::sign[index]) {
        Close();
        return;
    }
    Item item;
    item.SetDefaults(SignItem(*Main::sign[index]));
    GUIPanel::Draw(Layout().DialogueItem);
    GUIPanel::Draw(Layout().DialogueItemNameDivider);
    GUIString::Draw(Layout().DialogueItemName, item.Name());
    ItemPicture::Draw(item, Layout().DialogueItem, {0, 8});
}

void GUINPCDialogue::CloseClicked() {
    LeaveConversation();
    SoundEngine::PlaySound(SoundID::MenuClose);
}

// Unlike CloseClicked, this also calls clrInput.
void GUINPCDialogue::Close() {
    LeaveConversation();
    Main::clrInput();
}

} // namespace sod
