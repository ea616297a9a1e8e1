// Where the world's cursor stands when sticks do the aiming. It is kept as an offset from the player, or from the
// middle of the view for items that reach the whole screen. Everything is in world pixels.
#include "base/core/Clock.h"
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/MountID.h"
#include "framework/input/Mouse.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

using Control = GUIVirtualInputController::ControlType;

constexpr float kGridTilt = 0.256f;
constexpr float kGrappleTilt = 0.4f;
/// How far ahead of the player a cursor rests.
constexpr int kLead = 10;

// Decides whether a gamepad may aim from tile to tile. The paint tools are named one by one, and
// the rest are told by the fields of the item.
bool BuildsOrDigs(const Item& item) {
    return IsAnyOf(item.type,
                   {ItemID::Paintbrush, ItemID::PaintRoller, ItemID::SpectrePaintbrush, ItemID::SpectrePaintRoller}) ||
           item.createTile >= 0 || item.createWall >= 0 || item.hammer > 0 || item.axe > 0 || item.pick > 0;
}

Vector2 Truncated(Vector2 value) {
    return {ToInt(value.X), ToInt(value.Y)};
}

// The integer division drops what is left over within the tile. With tiles of 16 pixels, 100 / 16
// is 6, and 6 * 16 gives 96.
Vector2 TileCorner(Vector2 position) {
    return {ToInt(position.X) / kTileSize * kTileSize, ToInt(position.Y) / kTileSize * kTileSize};
}

Vector2 TileCentre(Vector2 position) {
    return TileCorner(position) + Vector2(8, 8);
}

/// Where the limits cross, the lower one holds.
Vector2 Within(Vector2 value, Vector2 low, Vector2 high) {
    return {Max(Min(value.X, high.X), low.X), Max(Min(value.Y, high.Y), low.Y)};
}

/// On the player's other side it is at once, or the first shot would still go where they aimed before. A gamepad's
/// stick that is let go also swings there, but not far.
Vector2 Smoothed(Vector2 from, Vector2 to, bool byGamepad) {
    // A negative dot product means that the two offsets lie more than 90 degrees apart. With a
    // gamepad, a swing from 100 on the left to 40 on the right is still smoothed, and one to 60 is
    // taken at once.
    if (Vector2::Dot(from, to) < 0 && (!byGamepad || to.Length() > from.Length() / 2)) {
        return to;
    }
    // The lag is the share of the old offset that stays. It falls from 0.85 for a tiny change to
    // 0.5 once the two are 0.3 or more apart. From (100, 0) to (200, 0) the result is (150, 0).
    const float lag = MathHelper::Lerp(0.85f, 0.5f, Min(Vector2::Distance(from, to) / 0.3f, 1.0f));
    return Vector2::Lerp(to, from, lag);
}

} // namespace

/// One frame's move of the cursor.
class VirtualCursor {
public:
    explicit VirtualCursor(GUIVirtualInputController& controls) : _controls(controls) {}

    // Either a finger or the mouse points and the sticks take note of it, or the sticks move the
    // cursor and the result overrides the mouse. FollowWorldCursor has to run first, for it may
    // put back the mouse position that WorldMouse reads.
    void Update() {
        const bool pointing = FollowWorldCursor();
        const bool idle = _smart && !MovementAims() && _controls.fireAxis == Vector2::Zero && !pointing &&
                          !_controls.grappleAxisActive;
        Main::GamepadCursorAlpha() = Clamp(Main::GamepadCursorAlpha() + (idle ? -0.05f : 0.05f), 0.0f, 1.0f);

        if (pointing) {
            // Whoever takes up a gamepad points at nothing yet, wherever they have left the mouse.
            const bool isMouse = GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled();
            // A finger's place is kept and counts as aimed, so the sticks go on from there.
            // Without hasAimed, Aim would put the cursor back in front of the player.
            _controls.LastOffset = isMouse ? Vector2::Zero : WorldMouse() - _centre;
            _controls.hasAimed = !isMouse;
            _controls._gridAim.active = false;
        } else {
            // Move runs even when the hook's stick then takes the cursor. It keeps LastOffset up
            // to date, and the hook's position isn't stored there, so the cursor can go back to
            // the former aim.
            Vector2 position = Move();
            if (UpdateGrappleStick()) {
                position = _player.Center() +
                           XNAEmberRunner::ScaleScreenDirectionForWorld(_controls.grappleAxisScreenOffset) * 2;
            }
            const Vector2 onScreen = XNAEmberRunner::AdjustWorldForRealScreen(position);
            Mouse::SetVirtualCursorOverride(Mouse::OverrideState::Position, ButtonState::Released, onScreen.X,
                                            onScreen.Y);
        }
        _controls.LastFrameUpdate = XNAEmberRunner::_frame;
    }

private:
    using GridAim = GUIVirtualInputController::GridAim;

    static Vector2 WorldMouse() { return Main::screenPosition() + Vector2(Main::worldMouseX(), Main::worldMouseY()); }

    static Vector2 ViewSize() {
        const XNAWorldCameraSettings& camera = *XNAEmberRunner::_instance->WorldCameraSettings;
        return {camera._cameraWidth, camera._cameraHeight};
    }

    // The view's corners, from its centre.
    static Vector2 ViewLow() { return Truncated(-ViewSize() * Vector2(0.5f, Main::screenYOffset() + 0.5f)); }
    // Added to the middle that Centre finds, the two corners give the edges of the view. With a
    // height of 1080 and a vertical offset of 0.25, the middle is 810 below the top, and the
    // limits are -810 and 270.
    static Vector2 ViewHigh() { return Truncated(ViewSize() * Vector2(0.5f, 0.5f - Main::screenYOffset())); }

    bool ReachesWholeScreen() const {
        // Auto-select may throw a light far away, but its tools reach no farther than others.
        const bool isTool = _item.pick > 0 || _item.axe > 0 || _item.hammer > 0;
        return (!isTool && (_controls.Pressed[Control::AutoSelect] || _controls.WasPressed[Control::AutoSelect])) ||
               Main::mouseNPCType() != -1 || ItemID::Sets::GamepadWholeScreenUseRange[_item.type] || _player.scope ||
               GolfHelper::IsPlayerHoldingClub(_player);
    }

    Vector2 Centre() const {
        if (_wholeScreen || Main::mapFullscreen() || _player.gravDir == -1) {
            return Main::screenPosition() + ViewSize() * Vector2(0.5f, 0.5f + Main::screenYOffset());
        }
        return _player.Center();
    }

    /// In tiles.
    int RangeBoost() const {
        // The drill mount has a fixed reach, to which neither the held item nor the whole screen
        // adds.
        if (_player.mount.Active() && _player.mount.Type() == MountID::Drill) {
            return 10;
        }
        int boost = _item.tileBoost + ItemID::Sets::GamepadExtraRange[_item.type];
        if (_player.yoyoString && ItemID::Sets::Yoyo[_item.type]) {
            boost += 5;
        } else if (_item.createTile < 0 && _item.createWall <= 0 && _item.shoot >= 1) {
            boost += 10;
        }
        return _wholeScreen ? boost + 30 : boost;
    }

    Vector2 TileReach() const {
        return Vector2(Player::tileRangeX() + _boost, Player::tileRangeY() + _boost) * kTileSize;
    }
    // With the whole screen, both axes get half of the longer side: 960 for a view of 1920 by
    // 1080. That goes past the top and bottom, and Limited cuts it back.
    Vector2 StickReach() const {
        return _wholeScreen ? Vector2::One * Max(ViewSize().X, ViewSize().Y) / 2 : TileReach();
    }
    bool MovementAims() const { return _controls.LeftStickAiming && _controls.movementAxis != Vector2::Zero; }

    /// Whether a finger or the mouse is doing the aiming.
    bool FollowWorldCursor() {
        const Cursor* cursor = XNAUIInputLayer::Instance->GetWorldCursor();
        if ((cursor != nullptr && cursor->Down) || GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
            _controls.lastWorldCursorPoint = {Main::worldMouseX(), Main::worldMouseY()};
            return _controls.wasWorldCursorActive = true;
        }

        // A spray keeps its aim when the finger lifts in the middle of it.
        _controls.wasWorldCursorActive &=
            _player.itemAnimation > 0 && IsAnyOf(_item.type, {ItemID::Flamethrower, ItemID::Clentaminator,
                                                              ItemID::ElfMelter, ItemID::Clentaminator2});
        // The flag can't come on by the &= above, which keeps or clears it. While it stays, the
        // last point overwrites the mouse position, so whoever reads it next still finds the
        // finger's place.
        if (_controls.wasWorldCursorActive) {
            Main::worldMouseX() = _controls.lastWorldCursorPoint.X;
            Main::worldMouseY() = _controls.lastWorldCursorPoint.Y;
        }
        return _controls.wasWorldCursorActive;
    }

    Vector2 Move() {
        // A player at rest has the smart cursor just ahead.
        const bool resting = _smart && _player.velocity == Vector2::Zero && _controls.movementAxis == Vector2::Zero &&
                             _controls.fireAxis == Vector2::Zero;
        // The centre moves ahead and the offset gives way by as much, so nothing jumps. With a
        // stored offset of 30 and a lead of 10, the offset is 20 from the moved centre, and the
        // lead is added again before it is stored.
        const Vector2 lead(resting ? _player.direction * kLead : 0, 0);
        _centre += lead;
        // A stored frame number above the present one means that the count has started over. The
        // stored offset is then stale, and the mouse position is used instead.
        Vector2 offset =
            _controls.LastFrameUpdate > XNAEmberRunner::_frame ? WorldMouse() - _centre : _controls.LastOffset - lead;

        const bool stepping = _controls.gridSnapStep != Point::Zero;
        if (!_smart && _controls.AimModeFreeMovement && BuildsOrDigs(_item) && _controls.EnableBuildGridSnap) {
            offset =
                (stepping ? HandleCursorGridSnap(_centre + offset) : HandleGridSnapCursorMovement(_centre + offset)) -
                _centre;
        } else {
            offset = Aim(offset, stepping);
        }

        offset = Limited(offset);
        _controls.LastOffset = offset + lead;
        _controls.hasAimed = !_smart && (_controls.hasAimed || stepping || _controls.fireAxis != Vector2::Zero);
        return _centre + offset;
    }

    // The first that applies wins: a step over the grid, the aiming stick, the movement stick with
    // the smart cursor, then the way the player faces. If none does, the offset stays as it was.
    Vector2 Aim(Vector2 offset, bool stepping) {
        _controls._gridAim.active = false;
        _controls.AimModeFreeMovement = ControllerActionManager::AnyControllerConnected();
        if (!_smart && _controls.AimModeFreeMovement && stepping) {
            offset = HandleCursorGridSnap(_centre + offset) - _centre;
            _controls.anyActive = true;
        } else if (_controls.fireAxis != Vector2::Zero) {
            offset = AimWithStick(offset);
            _controls.anyActive = true;
        } else if (_smart && MovementAims()) {
            offset = Smoothed(offset, _controls.movementAxis * StickReach(), _controls.AimModeFreeMovement);
        } else if (!_smart && !_controls.hasAimed) {
            // They throw the way they look.
            offset = Vector2(_player.direction * kLead, 0);
        }
        _controls.anyActive |= MovementAims();
        return offset;
    }

    Vector2 AimWithStick(Vector2 offset) const {
        if (_smart) {
            return Smoothed(offset, _controls.fireAxis * StickReach(), _controls.AimModeFreeMovement);
        }
        if (_controls.AimModeFreeMovement) {
            // On a gamepad the tilt is a speed and not a place. With a boost of 10, a view 1080
            // high and a sensitivity of 1, full tilt gives 8 + 2.5 = 10.5 pixels per tick, unless
            // the item is a mech.
            const float speed =
                (8 + (_item.mech ? 0 : ToFloat(_boost) / 4)) * ViewSize().Y / 1080 * _controls.ControllerAimSensitivity;
            return offset + _controls.FilterFireAxis(_controls.fireAxis) * (speed * ToFloat(Main::ticksInFrame));
        }
        const float gain = 3 * _controls.TouchAimSensitivity * Max(_controls.fireAxis.Length(), 1.0f);
        const Vector2 target = XNAEmberRunner::ScaleScreenDirectionForWorld(_controls.fireAxisScreenOffset) * gain;
        return Smoothed(offset, Within(target, -StickReach(), StickReach()), false);
    }

    Vector2 Limited(Vector2 offset) const {
        offset = !_wholeScreen || Main::mapFullscreen() ? Within(offset, -TileReach(), TileReach())
                                                        : Within(offset, ViewLow(), ViewHigh());
        // Move stores the result, so a smart cursor that nobody steers shrinks again in each
        // frame: 100, 81, 65 and on towards the centre. With the whole screen it shrinks more
        // slowly, and while aiming too.
        if (_smart && (_wholeScreen || !_controls.anyActive)) {
            offset = Truncated(offset) * (_wholeScreen ? 0.95f : 0.81f);
        }
        return Within(Truncated(offset), ViewLow(), ViewHigh());
    }

    /// To the middles of the tiles that are in reach and in view.
    Vector2 WithinTiles(Vector2 position) const {
        // The lower limit is the middle of the tile it falls in, the upper one the middle of the
        // tile before. Limits of 100 and 200 become 104 and 192 - 8 = 184, so a tile cut off at
        // the far edge isn't aimed at.
        const auto limit = [this](Vector2 value, Vector2 low, Vector2 high) {
            return Within(value, TileCentre(_centre + low), TileCorner(_centre + high) - Vector2(8, 8));
        };
        return limit(_wholeScreen ? position : limit(position, -TileReach(), TileReach()), ViewLow(), ViewHigh());
    }

    Vector2 HandleCursorGridSnap(Vector2 position) {
        _controls._gridAim.active = false;
        const Vector2 step(_controls.gridSnapStep.X, _controls.gridSnapStep.Y);
        return WithinTiles(TileCentre(position) + step * kTileSize);
    }

    /// Carries the aimed tile along with the player.
    void ScrollGrid(GridAim& grid) const {
        const Vector2 before(grid.lastCentre.X, grid.lastCentre.Y);
        const Vector2 pixels = Truncated(_centre) - before;
        const Vector2 tiles = TileCorner(_centre) - TileCorner(before);
        // Tiles jump by 16 while the centre moves by pixels, and the blend carries the difference.
        // When the centre goes from 111 to 113, its tile jumps by 16 and the blend changes by 2 -
        // 16 = -14, so the cursor moves by 2. On an axis that stands still, the blend returns to 0
        // by at most 2 a call.
        const auto blend = [](float& offset, float moved, float jumped) {
            offset += moved != 0 ? moved - jumped : -Clamp(offset, -2.0f, 2.0f);
        };
        blend(grid.worldBlendOffset.X, pixels.X, tiles.X);
        blend(grid.worldBlendOffset.Y, pixels.Y, tiles.Y);
        grid.lastCentre = _centre.ToPoint();
        grid.stepStart += tiles;
        grid.stepTarget += tiles;
    }

    // While the stick is tilted, the first step comes at once, the second after 0.15 seconds and
    // later ones after 0.05, at a sensitivity of 1 and without firing.
    Vector2 HandleGridSnapCursorMovement(Vector2 position) {
        GridAim& grid = _controls._gridAim;
        // After another way of aiming, both ends of the glide start on the tile under the cursor.
        // lastCentre is set too, or ScrollGrid would count the way the player has gone since.
        if (!std::exchange(grid.active, true)) {
            grid.stepStart = grid.stepTarget = TileCentre(position);
            grid.lastCentre = _centre.ToPoint();
        }
        ScrollGrid(grid);

        float stepTime = (grid.stage == GridAim::Stage::Repeating ? 0.05f : 0.15f) / _controls.ControllerAimSensitivity;
        if (_controls.fireButtonFiring) {
            // No tile is to be skipped between two uses.
            stepTime = Max(stepTime, ToFloat(_item.useTime) / 60);
        }
        const auto progress = [&] { return ToFloat((Clock::Now() - grid.lastStepTime).TotalSeconds()) / stepTime; };
        const auto step = [](float tilt) {
            return Abs(tilt) < kGridTilt ? 0 : std::copysign(ToFloat(kTileSize), tilt);
        };

        const Vector2 move(step(_controls.fireAxis.X), step(_controls.fireAxis.Y));
        const bool idle = grid.stage == GridAim::Stage::Idle;
        if (move != Vector2::Zero && (idle || progress() >= 1)) {
            grid.stage = idle ? GridAim::Stage::FirstStep : GridAim::Stage::Repeating;
            grid.lastStepTime = Clock::Now();
            grid.stepStart = std::exchange(grid.stepTarget, grid.stepTarget + move);
        } else if (progress() >= 1) {
            // The glide runs out before the stage goes back to idle, so a short push still moves a
            // whole tile.
            grid.stage = GridAim::Stage::Idle;
        }

        grid.stepTarget = WithinTiles(grid.stepTarget);
        const float along = grid.stage == GridAim::Stage::Idle ? 1 : Clamp(progress(), 0.0f, 1.0f);
        return Vector2::Lerp(grid.stepStart, grid.stepTarget, along) + grid.worldBlendOffset;
    }

    /// A pad throws the hook as the stick tilts, a finger as it lifts. True while the stick has the cursor.
    bool UpdateGrappleStick() {
        GUIVirtualInputController& c = _controls;
        bool throwNow = false;
        if (ControllerActionManager::AnyControllerConnected()) {
            c.grappleFired &= c.grappleAxisActive;
            throwNow = !c.grappleFired && c.grappleAxis.Length() >= kGrappleTilt;
        } else if (c.grappleAxisActive && !c.wasGrappleAxisActive) {
            c.grappleFired = false;
            throwNow = c.grappleAxis != Vector2::Zero;
        } else if (!c.grappleAxisActive && c.wasGrappleAxisActive && !c.grappleFired) {
            // The lifted stick has lost its direction, so last frame's is put back. Update needs
            // the screen offset to place the cursor for the throw.
            c.grappleAxis = c.previousGrappleAxis;
            c.grappleAxisScreenOffset = c.previousGrappleAxisScreenOffset;
            c.grappleAxisActive = throwNow = c.grappleAxis != Vector2::Zero;
        }

        if (throwNow) {
            c.grappleFired = true;
            c.Press(Control::Grapple);
        }
        // While the hook waits to be thrown, its stick shows where it will go, unless the aiming
        // stick is in use. After the throw, the cursor goes back to the aim.
        return throwNow || (c.grappleAxisActive && !c.grappleFired && c.fireAxis == Vector2::Zero);
    }

    // Fields are set in the order in which they stand here, and the later ones call methods that
    // read the earlier. ReachesWholeScreen needs _player and _item, and RangeBoost and Centre need
    // _wholeScreen as well.
    GUIVirtualInputController& _controls;
    const Player& _player = Main::LocalPlayer();
    const Item& _item = _player.HeldItem();
    const bool _smart = GUIInstance::Active->VirtualControllerInputState->SmartDigEnabled();
    const bool _wholeScreen = ReachesWholeScreen();
    const int _boost = RangeBoost();
    Vector2 _centre = Centre();
};

void GUIVirtualInputController::UpdateCursorMovement() {
    VirtualCursor(*this).Update();
}

Vector2 GUIVirtualInputController::FilterFireAxis(Vector2 stick) const {
    // Cuts the dead zone out of both axes and stretches the rest to the full range. With a dead
    // zone of 0.2, a tilt of 0.1 gives 0, 0.6 gives 0.5 and 1 gives 1. The dead zone must stay
    // below 1.
    return (stick - Within(stick, Vector2::One * -deadZone, Vector2::One * deadZone)) / (1 - deadZone);
}

} // namespace sod
