// Getting on and off, and what a mount tells the player's movement and drawing.
#include "game/state/MountData.h"

#include "base/utils/AnyOf.h"
#include "content/ids/MessageID.h"
#include "content/ids/MountSets.h"
#include "game/entities/Player.h"
#include "game/mounts/MountDust.h"
#include "game/player/LocalOwner.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

// One minute at 60 ticks a second. CheckMountBuff takes the rider off once the buff is gone.
constexpr int kBuffTicks = 3600;

// A cart with a better engine.
constexpr float kSuperCartRunSpeed = 20;
constexpr float kSuperCartDashSpeed = 20;
constexpr float kSuperCartAcceleration = 0.1f;
constexpr int kSuperCartJumpHeight = 15;
constexpr float kSuperCartJumpSpeed = 5.15f;

// Never lowers the value, so a longer wait that is still running survives.
void RaiseAtLeastTo(int& value, int least) {
    value = Max(value, least);
}

void LeaveTrack(Player& player) {
    player.cartFlip = false;
    player.lastBoost = Vector2::Zero;
}

void StraightenUp(Player& player) {
    player.fullRotation = 0;
    player.fullRotationOrigin = Vector2::Zero;
}

/// The player's feet stay where they are. Whoever plays elsewhere has told us already where they are now.
void SetHeight(Player& player, int height) {
    // The exchange stores the new height and yields the old one. Y grows downward, so getting off
    // a horse with a boost of 34 moves the top of the player down by 34 and leaves the feet in
    // place.
    const int lift = std::exchange(player.height, height) - height;
    if (IsPlayedHere(player)) {
        player.position.Y += lift;
    }
}

/// The player's feet and shadows stay where they are.
void Grow(Player& player, int height) {
    // Has to be worked out before SetHeight overwrites the old height. Shadows are moved for every
    // player, while the position is moved just for those played here.
    const float lift = player.height - height;
    SetHeight(player, height);
    for (Vector2& shadow : player.shadowPos) {
        shadow.Y += lift;
    }
    player.ResetAdvancedShadows();
}

void StopDashing(Player& player) {
    player.velocity *= 0.2f;
    player.dashType = 0;
    player.dash = 0;
    player.dashDelay = 0;
    player.dashTime = 0;
}

// Only the player's own machine reports the change; otherwise each machine that applies it would
// send it round again.
void TellOthers(const Player& player) {
    if (player.whoAmI == Main::myPlayer()) {
        NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, player.whoAmI);
    }
}

} // namespace

// Leaves _fatigue, _abilityCooldown and _data alone. Getting off therefore doesn't rest a tired
// mount or end a cooldown, and getters that read _data still see the last mount.
void Mount::Reset() {
    _active = false;
    _flipDraw = false;
    _frame = 0;
    _frameCounter = 0;
    _frameExtra = 0;
    _frameExtraCounter = 0;
    _fatigueMax = 0;
    _abilityCharging = false;
    _abilityCharge = 0;
    _type = MountID::None;
    _frameState = FrameStanding;
    _flyTime = 0;
    _idleTime = 0;
    _idleTimeNext = -1;
    _aiming = false;
    _shouldSuperCart = false;
}

// Also switches straight from one mount to another, without a Dismount between. Asking for the
// current mount changes nothing, so its buff and timers aren't restarted.
void Mount::SetMount(int m, Player& mountedPlayer, bool faceLeft) {
    if (m < 0 || m >= MountID::Count || m == _type || (m == MountID::Bee && mountedPlayer.wet)) {
        return;
    }
    if (_active) {
        // The old mount's buffs must go while _data still points to it; afterwards there is no way
        // to tell which they were.
        mountedPlayer.ClearBuff(_data->buff);
        if (Cart()) {
            mountedPlayer.ClearBuff(_data->extraBuff);
            LeaveTrack(mountedPlayer);
        }
        StraightenUp(mountedPlayer);
        // Every kind counts something else with these.
        _frameExtra = 0;
        _frameExtraCounter = 0;
    }

    _active = true;
    _flyTime = 0;
    _type = m;
    _data = &MountData::Of(m);
    _fatigueMax = _data->fatigueMax;
    // A fresh object for each mounting, so nothing is carried over from the mount before.
    _mountSpecificData = std::make_shared<MountSpecificData>();
    // A cart without a front is drawn flipped when it faces right, and the same flag then picks
    // the buff for that side. Carts with a front and other mounts use the first buff.
    _flipDraw = _data->Minecart && !faceLeft && !_data->MinecartDirectional;
    mountedPlayer.AddBuff(_flipDraw ? _data->extraBuff : _data->buff, kBuffTicks);

    if (m == MountID::PirateShip) {
        StopDashing(mountedPlayer);
    } else if (m == MountID::Santank || m == MountID::Zorirar) {
        // Reset keeps the cooldown, and this raises it to the full wait if it is shorter. Getting
        // off and on again can't bring the ability back sooner.
        RaiseAtLeastTo(_abilityCooldown, _data->abilityCooldown);
    }
    // Counted from the default height and not the present one, so boosts don't add up: going from
    // a horse (34) to a cart (10) lowers the player by 24.
    Grow(mountedPlayer, Player::defaultHeight + _data->heightBoost);
    if (m == MountID::UFO || m == MountID::Drill) {
        // After Grow, because the pivot is the middle of the new height, and after StraightenUp,
        // which sets it to zero.
        mountedPlayer.fullRotationOrigin = {mountedPlayer.width / 2, mountedPlayer.height / 2};
    }
    SpawnMountDust(mountedPlayer, m);
    TellOthers(mountedPlayer);
}

void Mount::Dismount(Player& mountedPlayer) {
    if (!_active) {
        return;
    }
    // Everything that reads _data or _type comes before Reset, which sets the type to None; the
    // dust below needs the old type.
    mountedPlayer.ClearBuff(_data->buff);
    if (_data->Minecart) {
        mountedPlayer.ClearBuff(_data->extraBuff);
        LeaveTrack(mountedPlayer);
    }
    _mountSpecificData.reset();
    StraightenUp(mountedPlayer);
    SpawnMountDust(mountedPlayer, _type);
    Reset();

    // Uses SetHeight and not Grow, so the shadows stay where they were.
    SetHeight(mountedPlayer, Player::defaultHeight);
    TellOthers(mountedPlayer);
}

// Checks the range first, then asks for room for the mount's extra height.
bool Mount::CanMount(int m, Player& mountingPlayer) const {
    return m >= 0 && m < MountID::Count && mountingPlayer.CanFitSpace(GetHeightBoost(m));
}

void Mount::CheckMountBuff(Player& mountedPlayer) {
    // Without a mount there may be no _data to read yet.
    if (_type == MountID::None) {
        return;
    }
    // The second buff counts for carts alone, as SetMount gives it to no other mount.
    const bool keepsBuff = mountedPlayer.FindBuffIndex(_data->buff) != -1 ||
                           (_data->Minecart && mountedPlayer.FindBuffIndex(_data->extraBuff) != -1);
    if (!keepsBuff) {
        Dismount(mountedPlayer);
    }
}

bool Mount::CheckBuff(int buffID) const {
    return buffID == _data->buff || buffID == _data->extraBuff;
}

IEntitySource Mount::GetProjectileSpawnSource(const Player& mountedPlayer) const {
    return EntitySource_Mount(mountedPlayer, _type);
}

int Mount::BuffType() const {
    return _data->buff;
}

int Mount::BodyFrame() const {
    return _data->bodyFrame;
}

int Mount::XOffset() const {
    return _data->xOffset;
}

int Mount::YOffset() const {
    return _data->yOffset;
}

int Mount::PlayerXOFfset() const {
    return 0;
}

int Mount::PlayerOffset() const {
    // A frame past the end of the table gives 0 instead of reading outside it.
    return _active && _frame < _data->totalFrames ? _data->playerYOffsets[_frame] : 0;
}

// What is left of the boost after the seat's offset: for a horse on frame 0, 34 - 28 = 6.
int Mount::PlayerOffsetHitbox() const {
    return _active ? _data->heightBoost - PlayerOffset() : 0;
}

int Mount::PlayerHeadOffset() const {
    return _active ? _data->playerHeadOffset : 0;
}

int Mount::HeightBoost() const {
    return _data->heightBoost;
}

// Swimming and flying speeds of particular mounts come first, and the super cart replaces just the
// ordinary run speed at the end.
float Mount::RunSpeed() const {
    const bool swims = _frameState == FrameSwimming;
    const bool flies = _frameState == FrameInAir;
    if (swims && IsAnyOf(_type, {MountID::Turtle, MountID::CuteFishron, MountID::PirateShip, MountID::LavaShark})) {
        return _data->swimSpeed;
    }
    if (flies) {
        switch (_type) {
        case MountID::Bee:
            // A fresh bee flies 4 faster than its run speed, and the bonus fades to nothing as it
            // tires.
            return _data->runSpeed + (1 - Tiredness(*this)) * 4;
        case MountID::CuteFishron:
            return _data->runSpeed + 13.5f;
        case MountID::PirateShip:
            return _data->runSpeed + 4;
        case MountID::QueenSlime:
            return _data->runSpeed + 2;
        default:
            break;
        }
    }
    return _shouldSuperCart ? kSuperCartRunSpeed : _data->runSpeed;
}

float Mount::DashSpeed() const {
    return _shouldSuperCart ? kSuperCartDashSpeed : _data->dashSpeed;
}

float Mount::Acceleration() const {
    return _shouldSuperCart ? kSuperCartAcceleration : _data->acceleration;
}

float Mount::FallDamage() const {
    return _data->fallDamage;
}

// A running start helps some mounts, and the fraction is dropped: at speed 10 Rudolph gains 2 (10
// / 4 = 2.5) and the bunny 4.
int Mount::JumpHeight(float xVelocity) const {
    if (_shouldSuperCart) {
        return kSuperCartJumpHeight;
    }
    const float pace = Abs(xVelocity);
    switch (_type) {
    case MountID::Rudolph:
        return _data->jumpHeight + ToInt(pace / 4);
    case MountID::Bunny:
        return _data->jumpHeight + ToInt(pace / 2.5f);
    case MountID::Turtle:
    case MountID::LavaShark:
        return _data->jumpHeight + (_frameState == FrameSwimming ? 5 : 0);
    default:
        return _data->jumpHeight;
    }
}

float Mount::JumpSpeed(float xVelocity) const {
    if (_shouldSuperCart) {
        return kSuperCartJumpSpeed;
    }
    switch (_type) {
    case MountID::Rudolph:
    case MountID::Bunny:
        // Every 7 of sideways speed adds 1 to the jump.
        return _data->jumpSpeed + Abs(xVelocity) / 7;
    case MountID::Turtle:
    case MountID::LavaShark:
        return _data->jumpSpeed + (_frameState == FrameSwimming ? 2.5f : 0);
    default:
        return _data->jumpSpeed;
    }
}

bool Mount::AutoJump() const {
    return _data->continuousJump;
}

bool Mount::BlockExtraJumps() const {
    return _data->blockExtraJumps;
}

bool Mount::IsConsideredASlimeMount() const {
    return _type == MountID::Slime || _type == MountID::QueenSlime;
}

// Safe to ask before the first mounting, when _data is still null.
bool Mount::Cart() const {
    return _data != nullptr && _active && _data->Minecart;
}

bool Mount::Directional() const {
    return _data == nullptr || _data->MinecartDirectional;
}

const MountDelegatesData& Mount::Delegations() const {
    // Static, because the function returns a reference, which must outlive the call.
    static const MountDelegatesData kOnFoot = MountData::DefaultHooks();
    return _data != nullptr ? _data->delegations : kOnFoot;
}

Vector2 Mount::Origin() const {
    // Frames are stacked in one column, so dividing by twice their number gives half a frame: 16
    // frames in 1600 pixels put the origin at 50.
    return {_data->textureWidth * 0.5f, ToFloat(_data->textureHeight) / (_data->totalFrames * 2)};
}

bool Mount::AllowDirectionChange() const {
    // Zorirar may turn only while less than half of the full cooldown is left.
    return _type != MountID::Zorirar || _abilityCooldown < _data->abilityCooldown / 2;
}

float Mount::AbilityCharge() const {
    // Mounts that don't charge have a maximum of 0, which must not become a divisor.
    return _data->abilityChargeMax > 0 ? ToFloat(_abilityCharge) / _data->abilityChargeMax : 0;
}

} // namespace sod
