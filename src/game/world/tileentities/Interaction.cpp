// Players taking hold of a doll or a rack, and letting go of it.
#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/creative/CreativeUI.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/messages/Furniture.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/tileentities/TEDisplayDoll.h"

namespace sod {
namespace {

// An id of -1 tells that the local player holds no stand.
void SendInteraction(int id) {
    Send(NetMessage::StandUse{.stand = id, .player = Main::myPlayer()});
}

// The cast gives null for a null entity as well as for another kind, and both pass false.
void OpenPage(const TileEntity* entity) {
    GUI::OpenOutfitPage(dynamic_cast<const TEDisplayDoll*>(entity) != nullptr);
}

void Close(Player& player) {
    Recipe::FindRecipes();
    SoundEngine::PlaySound(SoundID::MenuClose);
    player.tileEntityAnchor.Clear();
    SendInteraction(-1);
}

} // namespace

// A dead or inactive player does not keep a stand, even with the anchor still set. The lowest
// matching slot wins, and interactingPlayer is -1 when the stand is free.
bool TileEntity::IsOccupied(int id, int& interactingPlayer) {
    interactingPlayer = -1;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && player.tileEntityAnchor.interactEntityID == id) {
            interactingPlayer = slot;
            return true;
        }
    }
    return false;
}

void TileEntity::SetInteractionAnchor(Player& player, int x, int y, int id) {
    player.chest = -1;
    player.SetTalkNPC(-1);
    if (player.whoAmI == Main::myPlayer()) {
        Main::playerInventory() = true;
        Main::recBigList = false;
        Main::CreativeMenu().CloseMenu();
        // Where one button serves both, the press is used up here so that it does not also fire
        // the grapple.
        if (PlayerInput::GrappleAndInteractAreShared) {
            PlayerInput::Triggers().JustPressed.Grapple() = false;
        }
        // Has to come before Set, while InUse still tells of the former stand: moving from one
        // stand to another ticks, and a first one gives the opening sound.
        SoundEngine::PlaySound(player.tileEntityAnchor.InUse() ? SoundID::MenuTick : SoundID::MenuOpen);
    }
    player.tileEntityAnchor.Set(id, x, y);
}

// A stand the player already holds is closed, and one held by somebody else is left alone. A free
// one is taken at once, except on a client, which has to ask the server.
void TileEntity::BasicOpenCloseInteraction(Player& player, int x, int y, int id) {
    player.CloseSign();
    Main::stackSplit() = 600;
    player.GamepadEnableGrappleCooldown();

    if (int user = -1; IsOccupied(id, user)) {
        if (user == player.whoAmI) {
            Close(player);
        }
    } else if (Main::NetClientOnly()) {
        // The server gives the stand in use to others as soon as it is asked for the next.
        if (player.tileEntityAnchor.InUse() || Main::clientPlayer.tileEntityAnchor.InUse()) {
            player.tileEntityAnchor.Clear();
            SendInteraction(-1);
            // With both copies cleared, another click before the answer does not send the release
            // again.
            Main::clientPlayer.tileEntityAnchor = player.tileEntityAnchor;
        }
        SendInteraction(id);
    } else {
        SetInteractionAnchor(player, x, y, id);
        if (player.whoAmI == Main::myPlayer()) {
            OpenPage(player.tileEntityAnchor.GetTileEntity());
            SendInteraction(-1);
        }
    }
}

} // namespace sod
