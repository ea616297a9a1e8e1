// The ticks of a dead player, and of the ghost that a hardcore character becomes.

#include "content/ids/PlayerIDs.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/combat/Respawn.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Runs on each tick of death, so a flag set again in between lasts no longer than the next call. A
// new ailment that should end with death needs an entry in this list.
void ClearAilments(Player& player) {
    using P = Player;
    static constexpr bool P::* kFlags[] = {&P::suffocating,
                                           &P::moonLeech,
                                           &P::vortexDebuff,
                                           &P::trapDebuffSource,
                                           &P::poisoned,
                                           &P::venom,
                                           &P::blind,
                                           &P::blackout,
                                           &P::headcovered,
                                           &P::onFrostBurn,
                                           &P::onFrostBurn2,
                                           &P::burned,
                                           &P::shimmering,
                                           &P::onFire,
                                           &P::onFire2,
                                           &P::onFire3,
                                           &P::dripping,
                                           &P::drippingSlime,
                                           &P::drippingSparkleSlime,
                                           &P::hungry,
                                           &P::starving,
                                           &P::heartyMeal,
                                           &P::windPushed,
                                           &P::loveStruck,
                                           &P::stinky,
                                           &P::hasFloatingTube,
                                           &P::dryadWard,
                                           &P::resistCold,
                                           &P::electrified,
                                           &P::quenmarDarkness,
                                           &P::hasUnicornHorn,
                                           &P::hasAngelHalo,
                                           &P::hasRainbowCursor,
                                           &P::dabbetHair,
                                           &P::setSolar,
                                           &P::setVortex,
                                           &P::setNebula,
                                           &P::setStardust,
                                           &P::setForbidden,
                                           &P::setForbiddenCooldownLocked,
                                           &P::setHuntressT3,
                                           &P::setApprenticeT3,
                                           &P::setMonkT3,
                                           &P::setSquireT3};
    for (const auto flag : kFlags) {
        player.*flag = false;
    }
    player.quenmarEye = 0;
    player.nebulaLevelLife = player.nebulaLevelMana = player.nebulaLevelDamage = 0;

    for (int slot = 0; slot < Player::maxBuffs; slot++) {
        // The type is tested first, so an empty slot never reaches the lookup in persistentBuff.
        // Cleared slots stay where they are; the buffs that outlast death are not moved up.
        if (player.buffType[slot] < 1 || !Main::persistentBuff[player.buffType[slot]]) {
            player.buffType[slot] = 0;
            player.buffTime[slot] = 0;
        }
    }
}

// Puts back the neutral value of what equipment, mounts and shimmer leave on a player. Neutral is
// not zero throughout: gem and overrideFishingBobber use -1, and gravDir is 1, so a player who
// died upside down is turned upright.
void ClearAbilities(Player& player) {
    player.shimmerUnstuckHelper.Clear();
    player.timeShimmering = 0;
    player.forcedGravity = 0;
    player._portalPhysicsTime = 0;
    player.MountFishronSpecialCounter = 0;
    player.brainOfConfusionDodgeAnimationCounter = 0;
    player.gem = -1;
    player.ownedLargeGems = {};
    player.wings = 0;
    player.wingsLogic = 0;
    player.overrideFishingBobber = -1;
    player.gravDir = 1;
    player.npcTypeNoAggro.Fill(false);
    ResetFloorFlags(player);
    player.ResetVisibleAccessories();
}

void CutTiesToWorld(Player& player) {
    // The chat text, the sign editor and the corner item belong to this machine's screen, not to a
    // player. Without the test, the death of somebody else would close the local player's
    // conversation.
    if (IsLocalPlayer(player)) {
        Main::npcChatText().clear();
        Main::editSign() = false;
        Main::npcChatCornerItem() = 0;
    }
    player.numMinions = 0;
    player.grappling[0] = -1;
    player.grapCount = 0;
    player.sign = -1;
    player.chest = -1;
    player.SetTalkNPC(-1);
    // Repeated every tick, so life gained while dead does not last.
    player.statLife = 0;
    player.channel = false;
    player.potionDelay = 0;
    player.tileEntityAnchor.Clear();
    player.changeItem = -1;
    player.itemAnimation = 0;
}

// Moves one body piece by a tick. The position takes the old velocity before drag and gravity
// change it, so a piece thrown up at 2 pixels a tick climbs 2 + 1.9 + ... + 0.1, about 21 pixels,
// in 20 ticks. Spin follows the sideways speed and dies down with it.
void Tumble(Vector2& position, Vector2& velocity, float& rotation) {
    position += velocity;
    rotation += velocity.X * 0.1f;
    velocity.X *= 0.99f;
    velocity.Y += 0.1f;
}

// A hardcore player whose time is up turns into a ghost instead of respawning. With a timer of 1,
// others spawn in this very tick, while a hardcore player reaches 0 now and becomes a ghost on the
// next.
void CountDownToRespawn(Player& player) {
    const bool hardcore = player.difficulty == PlayerDifficultyID::Hardcore;
    if (hardcore && player.respawnTimer <= 0) {
        // The owner or the host decides this; other machines leave the flag as it is. The |= keeps
        // a ghost a ghost.
        player.ghost |= IsLocalPlayer(player) || Main::NetHostOnly();
        return;
    }
    // The clamp also pulls a timer above respawnTimerMax back into range and stops it at 0.
    player.respawnTimer = Clamp(player.respawnTimer - 1, 0, Player::respawnTimerMax);
    if (!hardcore && player.respawnTimer == 0 && IsLocalPlayer(player)) {
        if (Main::mouseItem().type > 0) {
            Main::playerInventory() = true;
        }
        player.Spawn(PlayerSpawnContext::ReviveFromDeath);
    }
}

// False while the keyboard serves chat, a sign or a chest's name, or input is blocked, so typed
// letters do not steer the player.
bool AcceptsInput() {
    return !Main::drawingPlayerChat && !Main::editSign() && !Main::editChest() && !Main::blockInput();
}

void ReadGhostControls(Player& player) {
    // Cleared before the test, so a ghost whose player starts typing slows down instead of
    // drifting on with the last keys held.
    player.controlJump = player.controlLeft = player.controlRight = player.controlUp = player.controlDown = false;
    if (AcceptsInput()) {
        PlayerInput::Triggers().Current.CopyInto(player);
        GUI::AddGhostControls(player);
        player.releaseInventory = !player.controlInv;
    }
    // Runs even when no input was accepted, since the cleared keys are a change that others may
    // need to hear of.
    player.TrySyncingInput();
}

/// One axis of a ghost's speed. `push` is -1, 0 or 1.
void Drift(float& speed, int push, float restSpeed) {
    if (push == 0) {
        // Coasting loses a tenth per tick and then snaps to 0, as the multiplication alone would
        // leave a tiny speed for long. With a rest speed of 0.1, 0.105 becomes 0.0945 and then 0.
        speed = Abs(speed) > restSpeed ? speed * 0.9f : 0;
        return;
    }
    // Turning round brakes harder. At speed 4 with push -1, drag gives 3.6 and the step below
    // makes it 3.4.
    if (speed * push < 0) {
        speed *= 0.9f;
    }
    // Multiplying by push measures speed along the wanted direction, so one upper limit of 7
    // serves both ways; the second multiplication restores the sign.
    speed = Min(speed * push + 0.2f, 7.0f) * push;
}

// Holds the ghost inside the part of the world that lighting can cover around the screen.
// Positions are top left corners, which is why the right and bottom limits also subtract the
// ghost's size.
void KeepGhostInWorld(Player& ghost) {
    const float margin = Lighting::OffScreenTiles * 16.0f;
    const float x =
        Min(Max(ghost.position.X, Main::leftWorld + margin + 16), Main::rightWorld - margin - 32 - ghost.width);
    if (x != ghost.position.X) {
        ghost.position.X = x;
        ghost.velocity.X = 0;
    }
    if (const float top = Main::topWorld + margin + 16; ghost.position.Y < top) {
        ghost.position.Y = top;
        // The top differs from the other edges: upward speed is cut to 0.1 rather than stopped,
        // and downward speed is left alone.
        ghost.velocity.Y = Max(ghost.velocity.Y, -0.1f);
    }
    if (const float bottom = Main::bottomWorld - margin - 32 - ghost.height; ghost.position.Y > bottom) {
        ghost.position.Y = bottom;
        ghost.velocity.Y = 0;
    }
}

} // namespace

// The resets come before the countdown because that may call Spawn; run afterwards, they would
// wipe what Spawn sets up, for example by putting statLife back to 0.
void Player::UpdateDead() {
    ResetToHellAndBackIfNotCompleted(*this);
    ClearAbilities(*this);
    ClearAilments(*this);
    CutTiesToWorld(*this);

    // KillMe starts this at 0 or 255. From 0 the body takes 128 ticks to fade out.
    immuneAlpha = Min(immuneAlpha + 2, 255);
    Tumble(headPosition, headVelocity, headRotation);
    Tumble(bodyPosition, bodyVelocity, bodyRotation);
    Tumble(legPosition, legVelocity, legRotation);

    CountDownToRespawn(*this);
    if (IsLocalPlayer(*this) && AcceptsInput()) {
        PlayerInput::Triggers().Current.CopyInto(*this);
        releaseInventory = !controlInv;
    }
}

void Player::Ghost() {
    ResetToHellAndBackIfNotCompleted(*this);
    immune = false;
    immuneAlpha = 0;
    // Ghosts of other players skip this and move by the control flags they already hold.
    if (Main::hasFocus && IsLocalPlayer(*this)) {
        ReadGhostControls(*this);
    }

    // Up or jump wins over down, whereas left and right held together cancel out. Y grows
    // downwards, hence -1 for up.
    Drift(velocity.Y, controlUp || controlJump ? -1 : ToInt(controlDown), 0.1f);
    Drift(velocity.X, ToInt(controlRight) - ToInt(controlLeft), 0.2f);
    position += velocity;
    // A ghost at rest keeps facing the way it last moved.
    if (velocity.X != 0) {
        direction = velocity.X < 0 ? -1 : 1;
    }

    // Each of the four frames lasts 8 ticks, so the cycle repeats after 32.
    if (++ghostFrameCounter >= 8) {
        ghostFrameCounter = 0;
        ghostFrame = (ghostFrame + 1) % 4;
    }
    KeepGhostInWorld(*this);
}

} // namespace sod
