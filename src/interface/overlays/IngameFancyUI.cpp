/*
 * Opens, draws and closes the pages that take over the screen during play, and starts text entry
 * for signs and chests. Opening a page first closes the inventory, the chat and any dialogue, then
 * hands over to the achievements menu or to the state held by Main::InGameUI. The inFancyUI flag
 * decides whether that state survives the next Draw, and a separate flag, used up by CanCover,
 * marks one frame to be covered.
 */
#include "game/state/IngameFancyUI.h"

#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/items/chests/ChestUI.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/UIElement.h"
#include "interface/elements/UserInterface.h"
#include "interface/menus/GUIAchievementsMenu.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/overlays/Cursors.h"
#include "interface/overlays/InterfaceLayers.h"
#include "interface/overlays/TextInput.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

// Raised whenever a page or the keyboard opens, and lowered by the first call of CanCover.
bool CoverForOneUIFrame = false;

// Empties the dialogue text too, so a sign's text that is still wanted has to be saved by
// CacheCanceledInput beforehand.
void MakeWayForPage() {
    CoverForOneUIFrame = true;
    Main::playerInventory() = false;
    Main::editChest() = false;
    Main::npcChatText().clear();
    IngameFancyUI::ClearChat();
}

} // namespace

// Only the sign keyboard depends on the screen: it needs a height above 700.
bool UIVirtualKeyboard::CanDisplay(int keyboardContext) {
    return keyboardContext != kSign || Main::screenHeight() > 700;
}

void UIVirtualKeyboard::CacheCanceledInput(int cacheMode) {
    if (cacheMode == kSign) {
        _cancelCacheSign = Main::npcChatText();
    }
}

void IngameFancyUI::OpenAchievements() {
    GUIInstance& gui = *GUIInstance::Active;
    gui.GUISettingsOverlay->Shutdown();
    MakeWayForPage();
    gui.GUIPageIcons->Close(true);
    Main::mapFullscreen() = false;
    gui.GUIAchievementsMenu->Open(GUIAchievementsMenu::BackTo::Notice, -1);
}

void IngameFancyUI::OpenAchievementsAndGoto(Achievement* achievement) {
    // The menu must be open before it can be sent to an achievement.
    OpenAchievements();
    GUIInstance::Active->GUIAchievementsMenu->GotoAchievement(achievement);
}

void IngameFancyUI::OpenUIState(std::shared_ptr<UIState> uiState) {
    MakeWayForPage();
    // Without this flag, Draw would drop the new state again on its next run.
    Main::inFancyUI() = true;
    Main::InGameUI.SetState(std::move(uiState));
}

void IngameFancyUI::OpenVirtualKeyboard(int keyboardContext) {
    // Does less than MakeWayForPage: the inventory and the dialogue text stay, as the sign or
    // chest is still being edited.
    CoverNextFrame();
    ClearChat();
    SoundEngine::PlaySound(SoundID::MenuTick);
    if (keyboardContext == UIVirtualKeyboard::kSign) {
        Main::editSign() = true;
    } else if (keyboardContext == UIVirtualKeyboard::kChest) {
        ChestUI::RenameChest();
    }
    Main::clrInput();
}

void IngameFancyUI::Close() {
    Main::inFancyUI() = false;
    SoundEngine::PlaySound(SoundID::MenuClose);
    // Returns the player to the inventory, except in the main menu, where its state is left as it
    // was.
    Main::playerInventory() |= !Main::gameMenu();
    Main::LocalPlayer().releaseInventory = false;
    Main::InGameUI.SetState(nullptr);
}

void IngameFancyUI::ClearChat() {
    Main::ClosePlayerChat();
    Main::chatText.clear();
}

void IngameFancyUI::CoverNextFrame() {
    CoverForOneUIFrame = true;
}

bool IngameFancyUI::CanCover() {
    // Reads and lowers the flag in one step, so one request covers one frame and a second caller
    // in that frame gets false.
    return std::exchange(CoverForOneUIFrame, false);
}

bool IngameFancyUI::CanShowVirtualKeyboard(int context) {
    return UIVirtualKeyboard::CanDisplay(context);
}

void IngameFancyUI::Draw() {
    if (Main::gameMenu()) {
        return;
    }

    Main::mouseText = false;
    Main::LocalPlayer().mouseInterface |= Main::InGameUI.IsElementUnderMouse();
    Main::GUIBarsDraw();
    // Lets go of a page whose flag was cleared elsewhere, without going through Close.
    if (!Main::inFancyUI()) {
        Main::InGameUI.SetState(nullptr);
    }
    Main::DrawMouseOver();
    Main::DrawCursor(Main::DrawThickCursor());
}

void IngameFancyUI::MouseOver() {
    // Can only turn the flag on, so a hover found earlier in the frame is kept.
    Main::mouseText |= Main::inFancyUI() && Main::InGameUI.IsElementUnderMouse();
}

} // namespace sod
