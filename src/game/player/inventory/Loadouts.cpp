/*
 * Switches a player between stored loadouts, and copies worn and stored armour and dyes from one
 * Player to another. TrySwitchingLoadout swaps the equipment of whichever player it is called on.
 * Only the local player can be refused for being busy, and only for them does it go on to refresh
 * Main::clientPlayer, send the message and request the effects.
 */
#include "game/player/inventory/Loadouts.h"

#include "content/ids/MessageID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerItems.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/requests/SlotRequests.h"

namespace sod {

void CloneLoadouts(const Player& player, Player& clonePlayer) {
    clonePlayer.armor = player.armor;
    clonePlayer.dye = player.dye;
    // The source's count drives the loop, so the clone needs at least as many loadouts.
    for (int index = 0; index < player.Loadouts.Length(); index++) {
        clonePlayer.Loadouts[index].Armor = player.Loadouts[index].Armor;
        clonePlayer.Loadouts[index].Dye = player.Loadouts[index].Dye;
    }
}

void Player::TrySwitchingLoadout(int loadoutIndex) {
    const bool isLocal = whoAmI == Main::myPlayer();
    const bool isUsing = (itemTime > 0 || itemAnimation > 0) && !Main::gamePaused;
    const bool isBusy = isUsing || CCed() || dead;
    // Being busy does not stop a remote player's copy, which has to follow a switch already made
    // elsewhere. The range test guards the indexing below.
    if ((isLocal && isBusy) || loadoutIndex == CurrentLoadoutIndex || !Loadouts.IndexInRange(loadoutIndex)) {
        return;
    }
    // The first swap puts the worn set back in its own loadout and the second brings out the
    // wanted one. CurrentLoadoutIndex must keep its old value until both are done, or the worn set
    // would land in the wrong loadout.
    Loadouts[CurrentLoadoutIndex].Swap(*this);
    Loadouts[loadoutIndex].Swap(*this);
    CurrentLoadoutIndex = loadoutIndex;
    if (!isLocal) {
        return;
    }
    // The others swap their own copy on the message, so the slots need not be sent one by one.
    CloneLoadouts(*this, Main::clientPlayer);
    Main::mouseLeftRelease() = false;
    ItemSlot::RecordLoadoutChange();
    SoundEngine::PlaySound(SoundID::MenuTick);
    NetMessage::TrySendData(MessageID::SyncLoadout, -1, -1, {}, whoAmI, loadoutIndex);
    ParticleOrchestraSettings settings;
    settings.PositionInWorld = Center();
    settings.UniqueInfoPiece = loadoutIndex;
    ParticleOrchestrator::RequestParticleSpawn(false, ParticleOrchestraType::LoadoutChange, settings, whoAmI);
}

} // namespace sod
