// The classic panel of the open container, and the renaming of chests.

#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "content/localization/Names.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatManager.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/actions/TileUse.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/Pulses.h"
#include "game/world/tiles/Tile.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/ItemSorting.h"
#include "interface/overlays/TextInput.h"

namespace sod::ChestUI {
namespace {

constexpr float kPanelScale = 0.755f;
constexpr int kPanelLeft = 73;
constexpr int kSlotPitch = 56;
constexpr int kColumns = 10;
constexpr int kRows = 4;
constexpr int kButtonPitch = 26;
constexpr float kHoverStep = 0.05f;
// The caret changes state every 20 draws, so a full blink takes 40.
constexpr int kBlinkDraws = 20;
constexpr int kDeadMansChestStyle = 4;

// A style beyond the table gives no name instead of reading past its end.
template <int N>
std::optional<std::string> StyleName(const Array<LocalizedText, N>& names, int style) {
    return names.IndexInRange(style) ? std::optional(names[style].Value()) : std::nullopt;
}

// Gives nothing for a tile or style without a name, and the callers choose the fallback: the title
// becomes empty, while RenameChest keeps the default name it had.
std::optional<std::string> DefaultNameOfOpenChest(const Player& player) {
    const Tile tile = Main::tile(player.chestX, player.chestY);
    // Styles lie side by side in the sheet, 36 pixels each, and the integer division drops the
    // offset within a style: frameX 180 and 198 both give 5. Dressers are 54 wide, so there 108
    // gives 2.
    const int chestStyle = tile.frameX() / 36;
    switch (tile.type()) {
    case TileID::Containers:
        return StyleName(Lang::chestType, chestStyle);
    case TileID::Containers2:
        return chestStyle == kDeadMansChestStyle ? Lang::GetItemNameValue(ItemID::DeadMansChest)
                                                 : StyleName(Lang::chestType2, chestStyle);
    case TileID::Dressers:
        return StyleName(Lang::dresserType, tile.frameX() / 54);
    default:
        return std::nullopt;
    }
}

// The four banks have fixed names. For a chest its own name wins, then the default name of its
// tile, then an empty title.
std::string TitleOfOpenContainer(const Player& player) {
    switch (player.chest) {
    case ContainerID::VoidVault:
        return Lang::GetItemNameValue(ItemID::VoidVault);
    case ContainerID::DefendersForge:
        return Lang::GetItemNameValue(ItemID::DefendersForge);
    case ContainerID::Safe:
        return Language::GetTextValue(InterfaceText::Safe);
    case ContainerID::PiggyBank:
        return Language::GetTextValue(InterfaceText::PiggyBank);
    default:
        const Chest* chest = OpenContainerOf(player);
        return chest != nullptr && !chest->name.empty() ? chest->name : DefaultNameOfOpenChest(player).value_or("");
    }
}

// Each call moves the blinker on by one, so calling it more than once per draw would make the
// caret blink faster.
std::string NameBeingEdited() {
    if (++Main::textBlinkerCount >= kBlinkDraws) {
        Main::textBlinkerState = Main::textBlinkerState == 0 ? 1 : 0;
        Main::textBlinkerCount = 0;
    }
    return Main::WithCaret(Main::npcChatText(), Main::textBlinkerState == 1 ? "|" : "");
}

/// Pulses with the mouse text, at half its depth.
Color PulsingWhite(float brightness) {
    // With mouseTextColor at 255 the factor is 1, and at 0 it is 0.5. Alpha is set to full
    // afterwards, so the text pulses in brightness and not in opacity.
    Color color = Color::White * brightness * (1 - (255 - Main::mouseTextColor) / 255.0f * 0.5f);
    color.A = 255;
    return color;
}

// The comparisons are strict, so a pointer exactly on an edge counts as outside.
bool IsMouseIn(float left, float top, float width, float height) {
    const Vector2 mouse(ToFloat(Main::mouseX()), ToFloat(Main::mouseY()));
    return mouse.X > left && mouse.X < left + width && mouse.Y > top && mouse.Y < top + height;
}

// The row is counted in steps of kButtonPitch below the first button. The action is a plain
// function pointer, so a lambda used for it may not capture anything.
struct Button {
    std::string text;
    int row;
    void (*click)();
    bool isShown = true;
};

// Rename and the vacuum toggle share row 5 without colliding, because one is shown only for placed
// chests and the other only for the void vault. The default case stands for the toggle, so a new
// button ID needs a case of its own.
Button DescribeButton(int id, const Player& player) {
    switch (id) {
    case ButtonID::LootAll:
        return {Language::GetTextValue(InterfaceText::LootAll), 0, LootAll};
    case ButtonID::DepositAll:
        // The lambda adapts a function that takes a context to the plain pointer, and it looks up
        // the player when the click happens.
        return {Language::GetTextValue(InterfaceText::DepositAll), 1,
                [] { DepositAll(ContainerTransferContext::FromUnknown(Main::LocalPlayer())); }};
    case ButtonID::QuickStack:
        return {Language::GetTextValue(InterfaceText::QuickStack), 2,
                [] { QuickStack(ContainerTransferContext::FromUnknown(Main::LocalPlayer())); }};
    case ButtonID::Restock:
        return {Language::GetTextValue(InterfaceText::Restock), 3, Restock};
    case ButtonID::Sort:
        return {Language::GetTextValue(InterfaceText::Sort), 4, ItemSorting::SortChest};
    case ButtonID::RenameChest:
        // RenameChest both starts and saves an edit, so this one button only has to change its
        // label.
        return {(Main::editChest() ? Language::GetText(InterfaceText::Save) : Language::GetText(InterfaceText::Rename))
                    .Value(),
                5, RenameChest, player.chest >= 0};
    case ButtonID::RenameChestCancel:
        return {Language::GetTextValue(InterfaceText::Cancel), 6, RenameChestCancel, Main::editChest()};
    default:
        const char* key = player.IsVoidVaultEnabled() ? "UI.ToggleBank4VacuumIsOn" : "UI.ToggleBank4VacuumIsOff";
        return {Language::GetTextValue(key), 5, ToggleVacuum, player.chest == ContainerID::VoidVault};
    }
}

void DrawName(SpriteBatch& spriteBatch) {
    const std::string text = Main::editChest() ? NameBeingEdited() : TitleOfOpenContainer(Main::LocalPlayer());
    ChatManager::DrawColorCodedStringWithShadow(spriteBatch, FontAssets::MouseText.Value(), text,
                                                {504, ToFloat(Main::invBottom)}, PulsingWhite(1), 0, Vector2::Zero,
                                                Vector2::One);
}

// Places, draws and clicks one button. The hover state of the previous draw decides the size and
// the hit box of this one, and UpdateHover then stores the state for the next.
void DrawButton(SpriteBatch& spriteBatch, int ID, int X, int Y) {
    Player& player = Main::LocalPlayer();
    const Button button = DescribeButton(ID, player);
    if (!button.isShown) {
        // A hidden button must still lose its hover and shrink, or it would come back enlarged.
        UpdateHover(ID, false);
        return;
    }
    const Vector2 size = FontAssets::MouseText.Value()->MeasureString(button.text);
    const float scale = ButtonScale[ID];
    // The text is drawn about its middle, so the centre moves right with the scale to keep the
    // left edge at X. A text 80 wide at scale 0.75 has its centre at X + 30 and spans X to X + 60.
    const Vector2 center(ToFloat(X + ToInt(scale * size.X / 2)), ToFloat(Y + button.row * kButtonPitch));
    // The text moves as it grows, so a hovered button is a little harder to leave.
    const float left = center.X - size.X / 2;
    // The hit box has the unscaled width, and once hovered it reaches 10 further to the left and 6
    // further to the right.
    const bool hovered = ButtonHovered[ID] ? IsMouseIn(left - 10, center.Y - 12, size.X + 16, 24)
                                           : IsMouseIn(left, center.Y - 12, size.X, 24);
    ChatManager::DrawColorCodedStringWithShadow(spriteBatch, FontAssets::MouseText.Value(), button.text, center,
                                                hovered ? Main::OurFavoriteColor : PulsingWhite(0.97f), 0, size / 2,
                                                {scale, scale});

    // This runs before the mouse is checked for being ignored, so the button still grows and ticks
    // when it cannot be clicked.
    UpdateHover(ID, hovered);
    if (!hovered || PlayerInput::IgnoreMouseInterface()) {
        return;
    }
    player.mouseInterface = true;
    // Both flags together mark the start of a press, so holding the button down does not repeat
    // the action.
    if (Main::mouseLeft() && Main::mouseLeftRelease()) {
        button.click();
        Recipe::FindRecipes();
    }
}

void DrawButtons(SpriteBatch& spriteBatch) {
    for (int id = 0; id < ButtonID::Count; id++) {
        DrawButton(spriteBatch, id, 506, Main::invBottom + 40);
    }
}

void DrawSlots(SpriteBatch& spriteBatch) {
    Player& player = Main::LocalPlayer();
    Chest* container = OpenContainerOf(player);
    // With no container there is nothing to index, so the slots are left out while the name and
    // buttons have already been drawn.
    if (container == nullptr) {
        return;
    }
    Main::inventoryScale() = kPanelScale;
    // The context tells ItemSlot which kind of container it is dealing with: a placed chest, the
    // void vault or one of the other banks.
    const int bankContext =
        player.chest == ContainerID::VoidVault ? ItemSlot::Context::VoidItem : ItemSlot::Context::BankItem;
    const int context = player.chest >= 0 ? ItemSlot::Context::ChestItem : bankContext;
    const Vector2 slotSize = Vector2(ToFloat(TextureAssets::InventoryBack.Value()->Width),
                                     ToFloat(TextureAssets::InventoryBack.Value()->Height)) *
                             kPanelScale;
    for (int column = 0; column < kColumns; column++) {
        for (int row = 0; row < kRows; row++) {
            // Slots are numbered along the rows although the outer loop goes by column, so column
            // 3 in row 2 is slot 23.
            const int slot = column + row * kColumns;
            // Corners are cut to whole pixels: column 1 lies at 115.28 and is drawn at 115.
            const Vector2 corner(std::trunc(kPanelLeft + column * kSlotPitch * kPanelScale),
                                 std::trunc(Main::invBottom + row * kSlotPitch * kPanelScale));
            // The click is handled before the slot is drawn, so the slot shows its new content at
            // once.
            if (IsMouseIn(corner.X, corner.Y, slotSize.X, slotSize.Y) && !PlayerInput::IgnoreMouseInterface()) {
                player.mouseInterface = true;
                ItemSlot::Handle(container->item, context, slot);
            }
            ItemSlot::Draw(spriteBatch, container->item, context, slot, corner);
        }
    }
}

} // namespace

// Starts an edit or, when one is running, saves it. Starting requires an open container, whose
// name is dereferenced without a fallback.
void RenameChest() {
    Player& player = Main::LocalPlayer();
    if (Main::editChest()) {
        RenameChestSubmit(player);
        return;
    }
    const std::string& name = Deref(OpenContainerOf(player)).name;
    // The default name has to be set first, because the line below copies it into the edit text
    // when the chest has no name of its own.
    Main::defaultChestName() = DefaultNameOfOpenChest(player).value_or(Main::defaultChestName());
    Main::npcChatText() = name.empty() ? Main::defaultChestName() : name;
    Main::editChest() = true;
    // Drops input that came before the edit, so that it does not end up in the name.
    Main::clrInput();
}

void RenameChestSubmit(Player& player) {
    SoundEngine::PlaySound(SoundID::MenuTick);
    // The typed text is left in npcChatText, in contrast to RenameChestCancel, which clears it.
    Main::editChest() = false;
    StoreChestName(player);
}

void RenameChestCancel() {
    SoundEngine::PlaySound(SoundID::MenuTick);
    Main::editChest() = false;
    Main::npcChatText().clear();
    // Blocks Escape, so that a press which cancelled the edit does not go on to act as an ordinary
    // Escape.
    Main::blockKey() = "Escape";
}

void ToggleVacuum() {
    Player& player = Main::LocalPlayer();
    player.SetIsVoidVaultEnabled(!player.IsVoidVaultEnabled());
}

// Called once per draw for each button. The tick sounds only on the draw where the hover begins,
// while the scale moves by kHoverStep on each call until it reaches a limit.
void UpdateHover(int ID, bool hovering) {
    if (hovering && !ButtonHovered[ID]) {
        SoundEngine::PlaySound(SoundID::MenuTick);
    }
    ButtonHovered[ID] = hovering;
    ButtonScale[ID] =
        Clamp(ButtonScale[ID] + (hovering ? kHoverStep : -kHoverStep), buttonScaleMinimum, buttonScaleMaximum);
}

void Draw(SpriteBatch& spriteBatch) {
    Player& player = Main::LocalPlayer();
    // With no container open, or with recBigList set, the buttons are reset, so they do not
    // reappear hovered or enlarged.
    if (player.chest == ContainerID::None || Main::recBigList) {
        ButtonScale.Fill(buttonScaleMinimum);
        ButtonHovered.Fill(false);
        return;
    }
    Main::inventoryScale() = kPanelScale;
    // Covers the whole grid including the gaps between slots, which DrawSlots would leave to the
    // world behind the panel.
    if (IsMouseIn(kPanelLeft, ToFloat(Main::invBottom), kColumns * kSlotPitch * kPanelScale,
                  kRows * kSlotPitch * kPanelScale)) {
        player.mouseInterface = true;
    }
    DrawName(spriteBatch);
    DrawButtons(spriteBatch);
    DrawSlots(spriteBatch);
}

} // namespace sod::ChestUI
