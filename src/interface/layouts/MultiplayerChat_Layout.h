/*
 * Keeps a layout record for each of six forms of the chat and files them in a shared static table.
 * When a record wakes, Awake turns its name into a variant with VariantOf and stores the record's
 * address in Records, from which EmotesWindowInstance reads. The name must therefore be set before
 * Awake runs. VariantName goes the other way, from variant to name. The table holds plain pointers
 * and does not own the records.
 */
#pragma once

#include "interface/core/LayoutDefinition.h"
#include "interface/widgets/ItemGrid_Layout.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod {

/// The chat as a page, as a window over the world, and the emotes window.
struct MultiplayerChat_Layout : LayoutDefinition {
    // The values index both Records and the name list in VariantName, so a new one also needs
    // changes to VariantCount, kNames and VariantOf, with the same order kept.
    enum Variant { kNormal, kTouch, kMini, kMiniTouch, kLeftPage, kRightPage };

    static constexpr int VariantCount = 6;
    static int VariantOf(std::string_view recordName);
    static std::string VariantName(std::string_view stem, int variant);
    // A second record that maps to the same variant replaces the first. Names that VariantOf
    // doesn't recognise count as kNormal and land in the same slot as Chat.
    void Awake() { Records[VariantOf(name)] = this; }

    static MultiplayerChat_Layout& Instance();
    static MultiplayerChat_Layout& MiniChatInstance();
    // Uses the normal record whatever form the chat itself takes, so the emotes window is laid out
    // by the record named Chat.
    static MultiplayerChat_Layout& EmotesWindowInstance() { return Deref(Records[kNormal]); }

    /// By `Variant`; null until the layouts are loaded.
    static inline Array<MultiplayerChat_Layout*, VariantCount> Records{};
    /// The chat page is being drawn or measured.
    static inline bool FromPage = false;

    /// What a line's text is wrapped to.
    float LineWidth() const { return ItemBacking.Size.X - ItemTextInset.X; }

    Panel_Layout Backing;
    Vector2 BackingNotificationTLOffset;
    Vector2 BackingNotificationBROffset;
    Panel_Layout BackingNotification;
    TransactionButton_Layout Toggle;
    TransactionButton_Layout ToggleOpen;
    ItemGrid_Layout NotificationGrid;
    DraggableItemGrid_Layout TextGrid;
    Panel_Layout ItemIcon;
    String_Layout ItemWho;
    // Its width decides where text wraps, through LineWidth: 300 wide with an inset of 20 leaves
    // 280.
    Panel_Layout ItemBacking;
    Panel_Layout ItemSelectedBacking;
    String_Layout ItemText;
    // LineWidth takes the X part off once, so it allows for the inset on one side.
    Vector2 ItemTextInset;
    Panel_Layout BeginChatBacking;
    Panel_Layout BeginChatDivider;
    TransactionButton_Layout BeginChat;
    TransactionButton_Layout BeginChatBarsUI;
    String_Layout ChatText;
    Color ChattingTextColor = Color::White;
    /// The room for the name and the typed text.
    float TextWrapSize = 250;
    float TextWrapSizeBarsUI = 250;
    String_Layout PlayerNameText;
    float PlayerNameMaxLen = 50;
    Panel_Layout EmotesGridBacking;
    StringButton_Layout EmotesTitle;
    Panel_Layout EmotesMenuDivider, EmotesMenuDivider2;
    TransactionButton_Layout EmotesGeneral, EmotesRPS, EmotesItems, EmotesBiomesAndEvents, EmotesTownNPCs,
        EmotesCritters, EmotesBosses;
    DraggableItemGrid_Layout EmotesGrid;
    TransactionButton_Layout EmotesClose;
    float EmoteScale = 1;
    Vector2 EmoteIconOffset;
    float EmoteIconScale = 1;
    TransactionButton_Layout PrimaryChat;
    TransactionButton_Layout Emote;

    LAYOUT_FIELDS(Backing, BackingNotificationTLOffset, BackingNotificationBROffset, BackingNotification, Toggle,
                  ToggleOpen, NotificationGrid, TextGrid, ItemIcon, ItemWho, ItemBacking, ItemSelectedBacking, ItemText,
                  ItemTextInset, BeginChatBacking, BeginChatDivider, BeginChat, BeginChatBarsUI, ChatText,
                  ChattingTextColor, TextWrapSize, TextWrapSizeBarsUI, PlayerNameText, PlayerNameMaxLen,
                  EmotesGridBacking, EmotesTitle, EmotesMenuDivider, EmotesMenuDivider2, EmotesGeneral, EmotesRPS,
                  EmotesItems, EmotesBiomesAndEvents, EmotesTownNPCs, EmotesCritters, EmotesBosses, EmotesGrid,
                  EmotesClose, EmoteScale, EmoteIconOffset, EmoteIconScale, PrimaryChat, Emote)
};

// The order of the tests matters. Side pages are recognised first, so a name with Left or Right
// ends there; then Mobile splits into mini and full; after that, kMini needs the exact name
// MiniChat. MiniChatMobile gives kMiniTouch and ChatRight gives kRightPage, while a name such as
// MiniChat2 falls through to kNormal. The match is case-sensitive.
inline int MultiplayerChat_Layout::VariantOf(std::string_view recordName) {
    const auto has = [recordName](std::string_view word) { return recordName.find(word) != std::string_view::npos; };
    if (has("Left") || has("Right")) {
        return has("Left") ? kLeftPage : kRightPage;
    }
    if (has("Mobile")) {
        return has("MiniChat") ? kMiniTouch : kTouch;
    }
    return recordName == "MiniChat" ? kMini : kNormal;
}

// Ignores the stem and returns one of six fixed names, each of which VariantOf turns back into the
// same variant. The variant must be from 0 to 5, since it indexes the array directly.
inline std::string MultiplayerChat_Layout::VariantName(std::string_view, int variant) {
    constexpr const char* kNames[] = {"Chat", "ChatMobile", "MiniChat", "MiniChatMobile", "ChatLeft", "ChatRight"};
    return kNames[variant];
}

} // namespace sod
