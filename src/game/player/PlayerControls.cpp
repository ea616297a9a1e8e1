#include "content/ids/MessageID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerPool.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/UserSettings.h"
#include "game/state/requests/PlayerRequests.h"

namespace sod {
namespace {

constexpr int kDown = 0;
constexpr int kUp = 1;

int SetBonusDirection() {
    return Main::ReversedUpDownArmorSetBonuses() ? kUp : kDown;
}

int JumpDirection() {
    return Main::ReversedUpDownArmorSetBonuses() ? kDown : kUp;
}

auto SyncedControls(const Player& player) {
    return std::tie(player.controlUp, player.controlDown, player.controlLeft, player.controlRight, player.controlJump,
                    player.controlUseItem, player.selectedItem, player.autoReuseAllWeapons, player.controlDownHold,
                    player.isOperatingAnotherEntity);
}

} // namespace

void Player::ResetControls() {
    for (bool* control :
         {&controlSmart, &controlMount,   &controlQuickMana, &controlQuickHeal, &controlCreativeMenu, &controlTorch,
          &controlInv,   &controlHook,    &controlLeft,      &controlRight,     &controlUp,           &controlDown,
          &controlJump,  &controlUseItem, &controlUseTile,   &controlThrow,     &mapFullScreen,       &mapStyle,
          &mapZoomIn,    &mapZoomOut,     &mapAlphaUp,       &mapAlphaDown}) {
        *control = false;
    }
}

int Player::GetMouseScrollDelta() {
    constexpr int kUnitsPerNotch = 120;
    return PlayerInput::ScrollWheelDelta() / kUnitsPerNotch;
}

void Player::UpdateControlHolds() {
    if (whoAmI == Main::myPlayer()) {
        if (controlUp && releaseUp) {
            --FlexibleWandCycleOffset;
        }
        if (controlDown && releaseDown) {
            ++FlexibleWandCycleOffset;
        }
    }
    releaseUp = !controlUp;
}

void Player::KeyDoubleTap(int keyDir) {
    if (keyDir == SetBonusDirection()) {
        if (setVortex && !mount.Active()) {
            vortexStealthActive = !vortexStealthActive;
        }
        if (setStardust || setForbidden) {
            MinionRestTargetAim();
        }
        if (setForbidden && !setForbiddenCooldownLocked) {
            CommandForbiddenStorm();
        }
    } else if (keyDir == JumpDirection()) {
        holdUpJump = true;
        controlJump = !GUI::IsTouchJumpStillHeld();
    }
}

void Player::KeyHoldDown(int keyDir, int holdTime) {
    if (keyDir == SetBonusDirection() && holdTime >= 60 && (setStardust || setForbidden)) {
        MinionRestTargetPoint = Vector2::Zero;
    }
}

void Player::TryOpeningFullscreenMap() {
    if (!Main::mapEnabled()) {
        return;
    }
    Main::playerInventory() = false;
    GUI::CloseAllPages();
    Main::LocalPlayer().talkNPC = -1;
    Main::npcChatCornerItem() = 0;
    SoundEngine::PlaySound(SoundID::MenuOpen);
    Main::mapFullscreenScale() = 2.5f;
    Main::mapFullscreen() = true;
    GUI::UseMapControllerMappings();
    Main::resetMapFull() = true;
    Main::buffString.clear();
    releaseInventory = false;
}

void Player::TryOpeningInGameOptionsBasedOnInput() {
    releaseInventory = !controlInv;
}

void Player::TrySyncingInput() const {
    if (Main::NetClient() && SyncedControls(*this) != SyncedControls(Main::clientPlayer)) {
        NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, Main::myPlayer());
    }
}

void Player::UpdateMiscCounter() {
    miscCounter = miscCounter >= 299 ? 0 : miscCounter + 1;
}

void Player::UpdatePortableStoolUsage() {
    const bool standsFreely =
        !gravControl && !mount.Active() && velocity == Vector2::Zero && !pulley && grappling[0] == -1;
    if (portableStoolInfo.HasAStool && controlUp && standsFreely && CanFitSpace(portableStoolInfo.HeightBoost)) {
        portableStoolInfo.IsInUse = true;
        ResizeHitbox();
    }
}

void Player::Settings::CycleHoverControl() {
    if (HoverControl == HoverControlMode::Hold) {
        HoverControl = HoverControlMode::Click;
    } else if (HoverControl == HoverControlMode::Click) {
        HoverControl = HoverControlMode::Hold;
    }
}

} // namespace sod
