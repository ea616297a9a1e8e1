/*
 * Runs the journey mode menu: its toggle button, its open state and the item slot that research
 * works on. The first Draw builds the textures and the element tree, so the methods that reach
 * into them check _windows first. Draw also handles the click on the button, while Update passes
 * time to the elements. Slot 0 holds an item that still belongs to the player, and ToggleMenu and
 * CloseMenu both hand it back when the menu closes.
 */
#include "game/creative/CreativeUI.h"

#include "content/assets/SpriteSheets.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/creative/LocalResearch.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/FrameTimers.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/creative/UICreativePowersMenu.h"
#include "interface/elements/UIPanel.h"
#include "interface/elements/UIVerticalSlider.h"
#include "interface/elements/UserInterface.h"
#include "interface/overlays/MouseText.h"

namespace sod {

// What the menu needs for drawing, kept behind one pointer so that nothing is requested before the
// first Draw.
struct CreativeUI::Windows {
    Windows() { powersUI.SetState(menu); }

    Asset<Texture2D> button = RequestInterfaceTexture("UI/Creative/Journey_Toggle");
    Asset<Texture2D> buttonBorder = RequestInterfaceTexture("UI/Creative/Journey_Toggle_MouseOver");
    std::shared_ptr<UICreativePowersMenu> menu = std::make_shared<UICreativePowersMenu>();
    UserInterface powersUI;
};

CreativeUI& Main::CreativeMenu() {
    static CreativeUI menu;
    return menu;
}

// Unlike CloseMenu, this empties the slot without handing the item back. Dropping _windows makes
// the next Draw build a new menu.
void CreativeUI::Reset() {
    for (Item& item : _itemSlotsForUI) {
        item.TurnToAir();
    }
    Enabled = false;
    _windows.reset();
}

void CreativeUI::GiveSlotBack() {
    if (Item& item = _itemSlotsForUI[0]; item.stack >= 1) {
        // Whatever GetItem returns goes into the slot in place of the old item.
        item = Main::LocalPlayer().GetItem(Main::myPlayer(), item, GetItemSettings::InventoryUIToInventorySettings);
    }
}

void CreativeUI::ToggleMenu() {
    Enabled = !Enabled;
    if (_windows) {
        _windows->powersUI.EscapeElements();
    }
    UISliderBase::EscapeElements();
    SoundEngine::PlaySound(SoundID::MenuTick);
    // Enabled has already been flipped, so this branch is the opening and the next one the
    // closing.
    if (Enabled) {
        Recipe::FindRecipes();
        Main::LocalPlayer().tileEntityAnchor.Clear();
    } else if (_itemSlotsForUI[0].stack >= 1) {
        GiveSlotBack();
        StopPlayingSacrificeAnimations();
    }
}

void CreativeUI::CloseMenu() {
    Enabled = false;
    GiveSlotBack();
    StopPlayingSacrificeAnimations();
}

void CreativeUI::StopPlayingSacrificeAnimations() {
    if (_windows) {
        _windows->menu->StopPlayingResearchAnimations();
    }
}

bool CreativeUI::IsShowingResearchMenu() const {
    return Enabled && _windows && _windows->menu->IsShowingResearchMenu();
}

// The slot's former item goes out to the caller, so neither item is lost.
void CreativeUI::SwapItem(Item& item) {
    std::swap(item, _itemSlotsForUI[0]);
}

void CreativeUI::SacrificeItemInSacrificeSlot() {
    if (_windows) {
        _windows->menu->SacrificeWhatsInResearchMenu();
    }
}

ResearchStep CreativeUI::SacrificeItem() {
    Item& item = _itemSlotsForUI[0];
    const ResearchStep step = ResearchItem(item);
    if (step && !item.IsAir()) {
        // Centres what is left of the stack on the player before it is handed back: an item 20
        // wide and 30 high gets its corner 10 to the left of the player's centre and 15 above it.
        item.position = Main::LocalPlayer().Center() - Vector2(item.width / 2, item.height / 2);
        GiveSlotBack();
    }
    return step;
}

void CreativeUI::Update() {
    if (Enabled && Main::playerInventory() && _windows) {
        _windows->powersUI.Update(Main::gameTimeCache);
    }
}

void CreativeUI::Draw(SpriteBatch& spriteBatch) {
    constexpr int kLowScreen = 649;
    constexpr float kSlotSize = 52;
    if (!_windows) {
        _windows = std::make_shared<Windows>();
    }
    const Player& player = Main::LocalPlayer();
    if (player.difficulty != PlayerDifficultyID::Creative) {
        Enabled = false;
        return;
    }
    // A conversation or an open chest only hides the menu. Enabled stays as it is, so the menu
    // comes back afterwards.
    if (player.talkNPC != -1 || player.chest != -1) {
        return;
    }
    // On a screen up to 649 high, the open menu moves the button right by one scaled slot: at an
    // inventory scale of 0.5, x is 28 + 26 = 54.
    const bool movesAside = Main::screenHeight() <= kLowScreen && Enabled;
    DrawToggleButton(spriteBatch, {28 + (movesAside ? Main::inventoryScale() * kSlotSize : 0), 267});
    if (Enabled) {
        _windows->powersUI.Draw(spriteBatch);
    }
}

void CreativeUI::DrawToggleButton(SpriteBatch& spriteBatch, Vector2 position) {
    spriteBatch.Draw(_windows->button.Value(), position, Color::White);
    Player& player = Main::LocalPlayer();
    const Vector2 size = Utils::Size(_windows->button);
    const Rectangle area(ToInt(position.X), ToInt(position.Y), ToInt(size.X), ToInt(size.Y));
    const Vector2 mouse = Main::MouseScreen();
    // Written on every draw of the button, so the flag falls back to false once the mouse leaves.
    player.creativeInterface = area.Contains(Point(ToInt(mouse.X), ToInt(mouse.Y)));
    if (!player.creativeInterface) {
        return;
    }
    player.mouseInterface = true;
    Main::MouseText(
        Language::GetTextValue(Enabled ? "CreativePowers.PowersMenuOpen" : "CreativePowers.PowersMenuClosed"));
    spriteBatch.Draw(_windows->buttonBorder.Value(), position, Color::White);
    if (Main::mouseLeft() && Main::mouseLeftRelease()) {
        ToggleMenu();
    }
}

} // namespace sod
