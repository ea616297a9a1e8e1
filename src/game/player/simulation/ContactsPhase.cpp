/*
 * Runs the part of a player's tick that deals with the surroundings: picking up items, talking,
 * signs, hooks, contact damage, liquids and slopes. These are settled first, then the player is
 * moved, and item use and animation follow at the new position. Conversations, text entry and
 * contact damage are handled for the local player only.
 */
#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/items/chests/OpenContainer.h"
#include "game/items/chests/SignPool.h"
#include "game/npc/town/Speakers.h"
#include "game/player/LocalOwner.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Hazards.h"
#include "game/player/movement/Movement.h"
#include "game/player/simulation/Tick.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/PerWorld.h"
#include "game/state/TileSize.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/collision/Collision.h"

namespace sod::Motion {
namespace {

// The range in tiles times 32 is the full width, so half of it lies on each side: a range of 5
// gives a box 160 pixels wide, 80 to the left and 80 to the right.
Rectangle ReachBox(const Player& player) {
    return Utils::CenteredRectangle(player.Center(), Vector2(Player::tileRangeX(), Player::tileRangeY()) * 32);
}

void KeepConversationInReach(Player& player) {
    const NPC& npc = Main::npc[player.talkNPC];
    // An open chest ends the conversation as well. The closing sound is played only when no chest
    // is open.
    const bool chestOpen = player.chest != ContainerID::None;
    // Whoever spoke may have gone, and left the slot to another creature.
    const bool stillThere = npc.active && SpeaksToPlayers(npc) && ReachBox(player).Intersects(npc.Hitbox());
    if (!chestOpen && stillThere && !player.tileEntityAnchor.InUse()) {
        return;
    }
    if (!chestOpen) {
        SoundEngine::PlaySound(SoundID::MenuClose);
    }
    player.SetTalkNPC(-1);
    Main::npcChatCornerItem() = 0;
    Main::npcChatText().clear();
}

void KeepSignInReach(Player& player) {
    const auto& sign = Main::sign[player.sign];
    // A sign that no longer exists is treated like one out of reach, and both end in CloseSign.
    if (sign && ReachBox(player).Intersects({sign->x * kTileSize, sign->y * kTileSize, 32, 32})) {
        // While the user is editing, the text must stay as typed, so it is not refreshed from the
        // sign.
        if (!Main::editSign()) {
            // Somebody else may have written on it since.
            Main::npcChatText() = sign->text;
        }
        return;
    }
    player.CloseSign();
}

// Runs after the reach checks, because those may just have closed the sign. Editing is then
// dropped instead of taking input for a sign that is no longer open.
void ContinueTextEntry(Player& player) {
    if (Main::editSign() && player.sign == -1) {
        Main::editSign() = false;
    } else if (Main::editSign()) {
        Main::InputTextSign();
    } else if (Main::editChest() && player.chest == ContainerID::None) {
        Main::editChest() = false;
    } else if (Main::editChest()) {
        Main::InputTextChest();
    }
}

void UpdateLocalContacts(Player& player) {
    WOFTongue(player);
    if (player.controlHook && player.releaseHook) {
        QuickGrapple(player);
    }
    // Updated after the test above, so holding the button fires the hook once and it must be let
    // go before the next shot.
    player.releaseHook = !player.controlHook;

    if (player.talkNPC >= 0) {
        KeepConversationInReach(player);
    }
    if (player.sign >= 0) {
        KeepSignInReach(player);
    }
    ContinueTextEntry(player);

    RamWithMinecart(player);
    Update_NPCCollision(player);
    if (!player.shimmering) {
        // A negative type means that no harmful tile is touched.
        if (const Collision::HurtTile hurt = GetHurtTile(player); hurt.type >= 0) {
            ApplyTouchDamage(player, hurt.type, hurt.x, hurt.y);
        }
    }
    TryToShimmerUnstuck(player);
}

/// The timer of a held direction reads 0 once in every eight ticks.
void RepeatDirection(bool held, bool& release, int& timer) {
    // A tick without the key leaves the timer at 6. Holding it then counts 5, 4, 3, 2, 1, 0, so
    // the timer first reads 0 on the sixth held tick, and again on the fourteenth and the
    // twenty-second.
    constexpr int kRepeatDelay = 7;
    release = !held;
    if (!held) {
        timer = kRepeatDelay;
    }
    timer = timer > 0 ? timer - 1 : kRepeatDelay;
}

/// How far each player has sunk into a slope.
PerWorld<Array<float, Main::maxPlayers + 1>> sunk;

void SmoothStep(Player& player) {
    // Faster players catch up faster: at a speed of 6 and a stepSpeed of 1 the drawn offset may
    // change by 3 pixels.
    const float step = (Abs(player.velocity.X) / 3 + 1) * player.stepSpeed;
    if (player.gravDir == 1) {
        Collision::EaseStep(player.gfxOffY, (*sunk)[player.whoAmI], step, player.position, player.width, player.height);
    } else {
        // Moves the offset towards 0 without overshooting. With a step of 3, an offset of 5
        // becomes 2 and then 0.
        player.gfxOffY -= Clamp(player.gfxOffY, -step, step);
    }
    player.gfxOffY = Clamp(player.gfxOffY, -32, 32);
}

void ActAndAnimate(Player& player) {
    // The minions count themselves again before the next tick.
    player.numMinions = 0;
    player.slotsMinions = 0;
    if (!Main::NetHostOnly() && !Rides(player, MountID::Drill)) {
        player.ItemCheck_ManageRightClickFeatures();
    }
    player.ItemCheckWrapped(player.whoAmI);
    player.PlayerFrame();
    if (Rides(player, MountID::Drill)) {
        player.mount.UseDrill(player);
    }
}

} // namespace

void UpdateContacts(Player& player) {
    const bool local = IsLocalPlayer(player);
    player.GrabItems(player.whoAmI);
    player.LookForTileInteractions();
    if (local && Main::mouseRight() && Main::mouseRightRelease()) {
        GUI::ToggleToolMenu();
    }
    if (player.tongued) {
        PullByTongue(player);
    }
    if (local) {
        UpdateLocalContacts(player);
    }
    RepeatDirection(player.controlRight, player.releaseRight, player.rightTimer);
    RepeatDirection(player.controlLeft, player.releaseLeft, player.leftTimer);
    player.releaseDown = !player.controlDown;

    player.GrappleMovement();
    StickyMovement(player);
    CheckDrowning(player);
    UpdateLiquids(player);
    SmoothStep(player);
    if (local) {
        // Ice skates spare the ice, but cracked bricks are checked regardless.
        if (!player.iceSkate) {
            CheckIceBreak(player);
        }
        CheckCrackedBrickBreak(player);
    }
    MoveThroughWorld(player);
    ActAndAnimate(player);
}

} // namespace sod::Motion
