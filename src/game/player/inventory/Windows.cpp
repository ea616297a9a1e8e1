// The buttons that open and close the inventory and the journey menu.

#include "content/ids/PlayerIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/creative/CreativeUI.h"
#include "game/entities/Player.h"
#include "game/items/recipes/Recipe.h"
#include "game/player/actions/TileUse.h"
#include "game/state/CaptureManager.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/LookWindows.h"

namespace sod {
namespace {

// Shared by both buttons. It plays no sound itself, so that each caller decides when MenuClose is
// heard.
void CloseMap(Player& player) {
    Main::mapFullscreen() = false;
    player.releaseInventory = false;
}

// A `talkNPC` of -1 means nobody: both callers test for 0 or more.
void EndConversation(Player& player) {
    player.SetTalkNPC(-1);
    Main::npcChatCornerItem() = 0;
    Main::npcChatText().clear();
    if (PlayerInput::UsingGamepad()) {
        Main::npcChatRelease() = false;
    }
}

// The sign's text sits in the same chat buffer as a conversation's, so it is emptied here too.
void StopReadingSign(Player& player) {
    StopWriting();
    player.sign = -1;
    Main::npcChatText().clear();
}

/// Keeps the press that closed the inventory from also using what the player stands at.
void SwallowGamepadPress(Player& player, bool grappleIsInteract) {
    Main::GamepadCursorAlpha() = 0;
    Player::BlockInteractionWithProjectiles() = 3;
    // When one button both grapples and interacts, tile interactions need a lock of their own as
    // well.
    if (grappleIsInteract) {
        player.LockGamepadTileInteractions();
    }
    Main::npcChatRelease() = false;
    player.tileInteractionHappened = true;
    player.releaseInventory = false;
    Main::mouseRight() = true;
}

void CloseInventory(Player& player, bool grappleIsInteract) {
    Main::playerInventory() = false;
    // An item still on the cursor ends channelling; with an empty cursor `channel` keeps its
    // value.
    if (!Main::mouseItem().IsAir()) {
        player.channel = false;
    }
    player.tileEntityAnchor.Clear();
    if (PlayerInput::UsingGamepad()) {
        SwallowGamepadPress(player, grappleIsInteract);
    } else {
        // Mouse players come back to the first equipment page; on a gamepad the chosen page stays.
        Main::EquipPageSelected = 0;
    }
    SoundEngine::PlaySound(SoundID::MenuClose);
    // Closing counts as having seen everything, so the next highlights mark later arrivals.
    if (LocalUserGameState::Current().HighlightNewItems) {
        for (Item& item : player.inventory) {
            item.newAndShiny = false;
        }
    }
}

} // namespace

// One press closes one thing: the first match in the chain wins. With the map open during a
// conversation, the first press closes the map and the second ends the talk. The inventory opens
// when nothing earlier in the chain applies.
void Player::ToggleInv() {
    const bool grappleIsInteract = PlayerInput::GrappleAndInteractAreShared;
    if (Main::mapFullscreen()) {
        CloseMap(*this);
        SoundEngine::PlaySound(SoundID::MenuClose);
        if (grappleIsInteract) {
            LockGamepadTileInteractions();
        }
    } else if (PlayerInput::InBuildingMode) {
        // Building mode has a use of its own for the button.
    } else if (Main::inFancyUI()) {
        IngameFancyUI::Close();
    } else if (CaptureManager::Instance().Active()) {
        CaptureManager::Instance().SetActive(false);
    } else if (talkNPC >= 0) {
        EndConversation(*this);
        SoundEngine::PlaySound(SoundID::MenuClose);
    } else if (sign >= 0) {
        StopReadingSign(*this);
        SoundEngine::PlaySound(SoundID::MenuClose);
    } else if (Main::clothesWindow()) {
        Main::CancelClothesWindow();
    } else if (Main::playerInventory()) {
        CloseInventory(*this, grappleIsInteract);
    } else {
        OpenInventory();
    }
    // Runs whichever branch was taken, even the empty one for building mode, because the same
    // press also means grapple.
    if (grappleIsInteract) {
        _quickGrappleCooldown = 3;
    }
}

void Player::OpenInventory() {
    Recipe::FindRecipes();
    Main::playerInventory() = true;
    Main::EquipPageSelected = 0;
    SoundEngine::PlaySound(SoundID::MenuOpen);
}

// Unlike ToggleInv, this closes whatever is in the way in a single press, then makes sure the
// inventory is open before toggling the menu.
void Player::ToggleCreativeMenu() {
    if (dead || difficulty != PlayerDifficultyID::Creative) {
        return;
    }
    // Must be read before the steps below, which reset the very fields it tests. The fancy UI,
    // capture mode and the clothes window do not count towards the sound.
    const bool closesSomething = Main::mapFullscreen() || talkNPC >= 0 || sign >= 0 || tileEntityAnchor.InUse();
    if (Main::mapFullscreen()) {
        CloseMap(*this);
    }
    if (Main::inFancyUI()) {
        IngameFancyUI::Close();
    }
    if (CaptureManager::Instance().Active()) {
        CaptureManager::Instance().SetActive(false);
    }
    if (talkNPC >= 0) {
        EndConversation(*this);
    }
    if (sign >= 0) {
        StopReadingSign(*this);
    } else if (Main::clothesWindow()) {
        Main::CancelClothesWindow(true);
    }
    if (tileEntityAnchor.InUse()) {
        Recipe::FindRecipes();
        tileEntityAnchor.Clear();
    }
    // One sound, however many things were closed: a map and a sign together still play it once.
    if (closesSomething) {
        SoundEngine::PlaySound(SoundID::MenuClose);
    }
    // An inventory that is already open is left alone, which keeps its equipment page and avoids a
    // second opening sound.
    if (!Main::playerInventory()) {
        OpenInventory();
    }
    Main::CreativeMenu().ToggleMenu();
}

} // namespace sod
