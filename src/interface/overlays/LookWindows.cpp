/*
 * Lets the local player try on hair and clothes directly on their own character. Opening a window
 * stores the current look in Main's old-look fields, cancelling writes it back, and buying or
 * saving keeps the new look and sends it to the others. While a window is open, SwapTriedLooks can
 * exchange the two looks, so calls to it have to come in pairs.
 */
#include "game/state/LookWindows.h"

#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/pages/GUIHairWindow.h"
#include "interface/pages/GUIPageIcons.h"

namespace sod {
namespace {

// The order fixes which slot of oldClothesColor belongs to which part, so storing, restoring and
// swapping all go through here. The pointers lead into the player itself, and writing through them
// changes its look.
std::array<Color*, 6> ColoursOf(Player& player) {
    return {&player.shirtColor, &player.underShirtColor, &player.pantsColor,
            &player.shoeColor,  &player.eyeColor,        &player.skinColor};
}

void ResetColourSliders() {
    Main::hBar() = Main::sBar() = Main::lBar() = -1;
}

void TakeInputForWindow() {
    GUIInstance::Active->GUIControllerMappings->UpdateUIInteractionOverloads(
        GUIControllerMappings::InteractionOverloadState::NPCItem);
    XNAUIInputLayer::Instance->CaptureUICrusorDrag(-1);
}

void ShowNewLooksToOthers() {
    NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, Main::myPlayer());
}

} // namespace

void Main::OpenHairWindow() {
    ResetColourSliders();
    Main::npcChatText().clear();
    const Player& player = Main::LocalPlayer();
    Main::oldHairStyle() = player.hair;
    Main::oldHairColor() = player.hairColor;
    Main::hairWindow() = true;
    Main::playerInventory() = true;
    TakeInputForWindow();
    SoundEngine::PlaySound(SoundID::MenuOpen);
}

void Main::BuyHairWindow() {
    Player& player = Main::LocalPlayer();
    // If the purchase fails, the window stays open with the tried hair still on, and the stored
    // look remains available for cancelling.
    if (!player.BuyItem(GUIHairWindow::GetPrice())) {
        return;
    }
    SoundEngine::PlaySound(SoundID::Coins);
    Main::hairWindow() = false;
    player.SetTalkNPC(-1);
    Main::npcChatCornerItem() = 0;
    ShowNewLooksToOthers();
}

void Main::CancelHairWindow() {
    if (!Main::hairWindow()) {
        return;
    }
    Player& player = Main::LocalPlayer();
    player.hair = Main::oldHairStyle();
    player.hairColor = Main::oldHairColor();
    Main::hairWindow() = false;
    // The test for -1 comes first because talkNPC is used as an index. A conversation with another
    // kind of NPC is left running.
    if (player.talkNPC != -1 && Main::npc[player.talkNPC].type == NPCID::Stylist) {
        player.SetTalkNPC(-1);
    }
    SoundEngine::PlaySound(SoundID::MenuClose);
}

void Main::OpenClothesWindow() {
    // A second call while the window is open acts as a cancel, so the tried colours are not stored
    // over the old ones.
    if (Main::clothesWindow()) {
        CancelClothesWindow();
        return;
    }
    ResetColourSliders();
    GUIInstance::Active->GUIPageIcons->Close(true);
    Main::playerInventory() = true;
    TakeInputForWindow();
    Main::npcChatText().clear();
    Main::clothesWindow() = true;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Main::selClothes() = 0;

    Player& player = Main::LocalPlayer();
    for (int part = 0; const Color* colour : ColoursOf(player)) {
        Main::oldClothesColor()[part++] = *colour;
    }
    if (!Main::dresserInterfaceDummy()) {
        Main::dresserInterfaceDummy() = std::make_shared<Player>();
    }
    Main::oldClothesStyle() = player.skinVariant;
}

void Main::CancelClothesWindow(bool quiet) {
    if (!Main::clothesWindow()) {
        return;
    }
    Main::clothesWindow() = false;
    if (!quiet) {
        SoundEngine::PlaySound(SoundID::MenuClose);
    }

    Player& player = Main::LocalPlayer();
    for (int part = 0; Color* colour : ColoursOf(player)) {
        *colour = Main::oldClothesColor()[part++];
    }
    // The stored style goes through the dummy so that it can take the player's present sex. Male()
    // has to be read before the player's own skinVariant is overwritten in the last step.
    Player& dummy = Deref(Main::dresserInterfaceDummy());
    dummy.skinVariant = Main::oldClothesStyle();
    dummy.SetMale(player.Male());
    player.skinVariant = dummy.skinVariant;
}

// With hair 5 tried and 2 stored, the first call puts 2 on the player and keeps 5, and the second
// call reverses that. Cancelling between the two would write the tried look back as if it were the
// old one.
void Main::SwapTriedLooks(Player& player) {
    if (&player != &Main::LocalPlayer()) {
        return;
    }
    if (Main::hairWindow()) {
        std::swap(player.hair, Main::oldHairStyle());
        std::swap(player.hairColor, Main::oldHairColor());
    }
    if (Main::clothesWindow()) {
        std::swap(player.skinVariant, Main::oldClothesStyle());
        for (int part = 0; Color* colour : ColoursOf(player)) {
            std::swap(*colour, Main::oldClothesColor()[part++]);
        }
    }
}

void Main::SaveClothesWindow() {
    SoundEngine::PlaySound(SoundID::Grab);
    // Nothing is copied here, since the tried look is already on the player. The stored one is
    // simply overwritten at the next opening.
    Main::clothesWindow() = false;
    ShowNewLooksToOthers();
}

} // namespace sod
