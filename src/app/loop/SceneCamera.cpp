/*
 * Works out, once per drawn frame, which part of the world is seen, and lights the tiles there.
 * The view starts from the player, moves aside for open panels, and is panned towards a drone, a
 * golf ball or the point aimed at. ChoosePanTarget says where the pan should go and MovePan takes
 * one limited step there, both repeated for each tick in the frame so that speed does not depend
 * on the frame rate. The pan outlasts the frame in CurrentPan; jumps too long to be shown are
 * hidden behind black.
 */
#include "render/scene/SceneCamera.h"

#include "content/ids/ItemID.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/input/Mouse.h"
#include "framework/platform/users/PerUser.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "framework/services/NetMode.h"
#include "game/camera/Camera.h"
#include "game/camera/CameraModifiers.h"
#include "game/camera/DroneCameraTracker.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/GolfState.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/light/AreaToLight.h"
#include "game/world/light/Lighting.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIEmotesWindow.h"
#include "interface/pages/GUIAmmo.h"
#include "interface/pages/GUICoins.h"
#include "interface/pages/GUIPageIcons.h"
#include "render/scene/SceneState.h"

namespace sod::Main {
namespace {

constexpr float kSlowPan = 36;
constexpr float kAimingPan = 48;
constexpr float kFastPan = 72;

/// Where the view wants to be, relative to the player.
struct PanTarget {
    Vector2 pan;
    /// The whole way to a remote point that is being followed.
    Vector2 remoteOffset;
    // Tells a pan that is being steered, even to zero, from having nothing to look at; only the
    // latter lets MovePan take its quick way home.
    bool isHeld = false;
    float maxStep = kSlowPan;
};

/// Set while the pan follows a remote point, so that a long jump is hidden behind a fade.
PerUser<bool> _cameraPanHasBlackTransition;

Vector2 ScreenExtent() {
    return ScreenSize().ToVector2();
}

void DecayPulleyOffset(const Player& user) {
    if (!user.pulley) {
        cameraX = 0;
    }
    cameraX = cameraX > 0 ? Max(cameraX - ticksInFrame, 0) : Min(cameraX + ticksInFrame, 0);
}

/// How far down the interface the open pages reach, if the view is to make way for them.
int PanelBottom(GUIInstance& gui, const CameraSettings& uiCamera) {
    if (!gui.GUIPageIcons->UseConsoleStyle || CameraMovementMode() == CameraMovement::Disabled) {
        return 0;
    }
    // Measuring the group also anchors the layouts to it, which the pouches need.
    const Rectangle group = gui.GUIPageIcons->GetFirstLeftGroupingRegion();
    const Rectangle pouches = Rectangle::Union(gui.GUIAmmo->GetRegion(), gui.GUICoins->GetRegion());
    const Rectangle region = Rectangle::Union(group, pouches);
    const bool coversPlayer = region.Right() >= uiCamera._cameraWidth / 2;
    return CameraMovementMode() == CameraMovement::Always || coversPlayer ? region.Bottom() : 0;
}

/// The height at which the player should stand, as a fraction of the screen.
float WantedPlayerHeight(const Player& user, XNAEmberRunner& runner) {
    GUIInstance& gui = Deref(GUIInstance::Active);
    const bool panelOpen = playerInventory() || ingameOptionsWindow() || hairWindow() || clothesWindow() ||
                           !npcChatText().empty() || user.sign != -1 || gui.GUIEmotesWindow->DisplayingEmotes();
    if (!panelOpen) {
        return 0.5f;
    }

    const CameraSettings& uiCamera = Deref(runner.UICameraSettings);
    CameraSettings& worldCamera = Deref(runner.WorldCameraSettings);
    const float nativeHeight = worldCamera.NativeHeight();
    const float safeHeight = worldCamera.GetViewportSafeRegion().height;
    const float covered = PanelBottom(gui, uiCamera) * nativeHeight / uiCamera._cameraHeight;
    // Puts the player in the middle of what the panels leave free. With native and safe height
    // both 1000 and 400 covered, that is 0.4 + 0.6 * 0.5 = 0.7 of the way down.
    return covered / nativeHeight + (safeHeight - covered) / safeHeight * 0.5f;
}

void SlideViewPastPanels(const Player& user) {
    XNAEmberRunner& runner = Deref(XNAEmberRunner::_instance);
    const engine::Curve& curve = Deref(runner.WorldCameraSettings).UIScreenWorldOffset;
    const float duration = curve.keys.back().time;
    float& start = startScreenYOffset();
    float& target = targetScreenYOffset();
    float& elapsed = cameraOffset();

    if (const float wanted = WantedPlayerHeight(user, runner); wanted != target) {
        // A slide begins wherever the view is now, so a panel that closes midway causes no jump.
        // The stored offset is negated under reversed gravity, which is undone here to compare it
        // as a height.
        start = (user.gravDir == -1 ? -screenYOffset() : screenYOffset()) + 0.5f;
        target = wanted;
        elapsed = target > start ? 0 : duration;
    }

    // The curve rises to a quarter, and is run backward for the way up.
    const float goal = target > start ? duration : 0;
    const float seconds = ToFloat(Game::RunGameTime.ElapsedGameTime.TotalSeconds()) * ticksInFrame;
    float height = target;
    if (elapsed < goal) {
        elapsed = Min(elapsed + seconds, goal);
        height = MathHelper::Lerp(start, target, 4 * curve.Evaluate(elapsed));
    } else if (elapsed > goal) {
        elapsed = Max(elapsed - seconds, goal);
        height = MathHelper::Lerp(target, start, 4 * curve.Evaluate(elapsed));
    }

    screenYOffset() = user.gravDir == -1 ? 0.5f - height : height - 0.5f;
    Mouse::SetWorldScreenOffset(screenYOffset());
}

// Asks for 13 percent of the remaining way per tick, within maxStep: from 0 towards 1000 the
// wanted pan is 130, of which the default limit lets 36 through.
PanTarget Follow(Vector2 offset, float maxStep = kSlowPan) {
    _cameraPanHasBlackTransition.Mine() = true;
    return {.pan = CurrentPan() * 0.87f + offset * 0.13f, .remoteOffset = offset, .isHeld = true, .maxStep = maxStep};
}

PanTarget AimWithGamepad(const Player& user) {
    if (PlayerInput::GamepadThumbstickRight == Vector2::Zero && SmartCursorIsUsed()) {
        return {};
    }

    constexpr float kTwoThirds = 0.6666667f;
    float reach = user.scope ? 0.5f : 0;
    if (user.HeldItem().type == ItemID::Binoculars) {
        reach = kTwoThirds;
    } else if (user.HeldItem().type == ItemID::SniperRifle) {
        reach = user.scope ? 0.8f : kTwoThirds;
    }

    const Vector2 half = ScreenExtent() / 2;
    // Runs from -1 to 1 across the screen. A pointer at 1440 of 1920 gives 0.5, which Binoculars
    // turn into a pan of 960 * 0.5 * 2/3 = 320.
    const Vector2 aim = (MouseScreen() - half) / half;
    return {.pan = half * aim * reach, .isHeld = reach > 0 && aim != Vector2::Zero, .maxStep = kAimingPan};
}

PanTarget AimWithPointer(const Player& user) {
    constexpr int kCarriedItemSlot = 58;
    const int held = user.HeldItem().type;
    const bool sniping = held == ItemID::SniperRifle && mouseRight();
    float divisor = 0;
    if (sniping && user.scope) {
        divisor = 1.25f;
    } else if (sniping || (held == ItemID::Binoculars && user.selectedItem != kCarriedItemSlot)) {
        divisor = 1.5f;
    } else if (user.scope && mouseRight()) {
        divisor = 2;
    } else {
        return {};
    }

    // A small screen first makes up what the largest would show, so that everyone can see equally far.
    const auto along = [divisor](int pointer, int size, int largest) {
        const float fromCentre = Clamp(pointer, 0, size) - size / 2;
        return fromCentre / (size / 2) * (largest / 2 - size / 2) + fromCentre / divisor * Div(largest, size);
    };
    return {.pan = {along(mouseX(), screenWidth(), maxScreenW), along(mouseY(), screenHeight(), maxScreenH)},
            .isHeld = true};
}

// The first match wins: a dead player's view goes home, then come the drone, the tracked ball and
// its last known place, and only then aiming.
PanTarget ChoosePanTarget(const Player& user) {
    if (user.dead) {
        return {};
    }
    if (Vector2 drone; droneCameraTracker().TryTracking(drone)) {
        // The pan is later multiplied by gravDir, so the height is turned over here beforehand and
        // comes out right.
        return Follow((drone - user.Center()) * Vector2(1, user.gravDir == -1 ? -1 : 1));
    }

    GolfState& golf = LocalGolfState();
    if (golf.IsTrackingBall()) {
        const Projectile& ball = Deref(golf.GetLastHitBall());
        return Follow(ball.Center() - user.Center(), ball.velocity.Length() > 20 ? kFastPan : kSlowPan);
    }
    if (golf.ShouldCameraTrackBallLastKnownLocation()) {
        const std::optional<Vector2> location = golf.GetLastBallLocation();
        return location ? Follow(*location - user.Center()) : PanTarget{};
    }

    // Using the interface starts no new aim, but a pan already under way can still be steered.
    if ((user.noThrow > 0 || user.lastMouseInterface) && CurrentPan() == Vector2::Zero) {
        return {};
    }
    return PlayerInput::UsingGamepad() ? AimWithGamepad(user) : AimWithPointer(user);
}

bool ReachesOffScreen(Vector2 offset) {
    return Abs(offset.X) >= screenWidth() / 2 || Abs(offset.Y) >= screenHeight() / 2;
}

// On a 1600 by 1200 screen the diagonal is 2000, so a jump counts as far from 1100 on.
bool IsFarJump(Vector2 offset) {
    return _cameraPanHasBlackTransition.Mine() && offset.Length() >= ScreenExtent().Length() / 2 + 100;
}

// Moves the pan at once under a full black veil and renews what belonged to the old place, such as
// lighting, biomes and background. The cleared flag allows no second cut until Follow sets it
// again; maxQ has AdaptQuality grant full quality at its next turn.
void CutThroughBlack(Player& user, Vector2 pan) {
    CurrentPan() = pan;
    _cameraPanHasBlackTransition.Mine() = false;
    NPC::ResetNetOffsets();
    BlackFadeIn() = 255;
    mapTime() = Max(mapTime(), 5);
    maxQ = true;
    Lighting::Clear();
    instantBGTransitionCounter() = 10;
    user.ForceUpdateBiomes();
}

void MovePan(Player& user, const PanTarget& target) {
    Vector2& pan = CurrentPan();
    // NaN would survive every later sum, so it is replaced before anything is measured.
    pan = {std::isnan(pan.X) ? 0 : pan.X, std::isnan(pan.Y) ? 0 : pan.Y};
    const Vector2 way = target.pan - pan;
    const float step = Min(way.Length(), target.maxStep);

    // Following starts with a cut only from a resting pan. Afterwards the pan is no longer zero,
    // so the cut does not repeat.
    if (pan == Vector2::Zero && ReachesOffScreen(target.remoteOffset) && IsFarJump(target.remoteOffset)) {
        renderNow() = true;
        CutThroughBlack(user, target.remoteOffset);
    }

    // The way home from beyond half a screen shrinks by a tenth per tick, or is cut if far. On a
    // 1200 high screen, 650 becomes 585, which is under 600, and from then on steps of at most 36
    // follow.
    if (target.pan == Vector2::Zero && !target.isHeld && ReachesOffScreen(way)) {
        renderNow() = true;
        pan *= 0.9f;
        if (IsFarJump(way)) {
            CutThroughBlack(user, Vector2::Zero);
        }
    } else if (step > 0.0001f) {
        // The least step required above also keeps a vector of length 0 away from Normalize.
        pan += Vector2::Normalize(way) * step;
    }
}

void GlideFrom(Vector2 previous, const Player& user) {
    if (cameraLerp <= 0) {
        return;
    }
    // The player's own motion is taken off the distance, since a running player keeps the view
    // moving even when the glide is done.
    const bool caughtUp = previous.Distance(screenPosition()) - user.velocity.Length() * ticksInFrame < 0.25f;
    if (caughtUp || (cameraGamePadLerp && !PlayerInput::UsingGamepad())) {
        cameraLerp = 0;
        cameraGamePadLerp = false;
    } else {
        // Goes back to the last frame's view and nears the new one once per tick: with cameraLerp
        // 0.1, a gap of 100 is 81 after two ticks.
        const Vector2 target = std::exchange(screenPosition(), previous);
        for (int tick = 0; tick < ticksInFrame; tick++) {
            screenPosition() = Vector2::Lerp(screenPosition(), target, cameraLerp);
        }
    }
}

} // namespace

// The order counts. The panel offset must be known before the base position, and the pan is added
// before the glide, so that the glide smooths both. Rounding to whole pixels and the world's
// bounds come last, after the modifiers, which could otherwise push the view past the edge.
void DoDraw_UpdateCameraPosition() {
    if (gameMenu() || !LogicClient()) {
        return;
    }
    Player& user = LocalPlayer();
    DecayPulleyOffset(user);
    SlideViewPastPanels(user);

    const Vector2 previous = screenPosition();
    screenPosition() = {user.position.X + user.width * 0.5f - 0.5f * screenWidth() + cameraX,
                        user.position.Y + user.height - 21 - (0.5f + screenYOffset()) * screenHeight() + user.gfxOffY};

    for (int tick = 0; tick < ticksInFrame; tick++) {
        // The target is chosen anew for each tick because Follow builds on the pan that the last
        // step left.
        MovePan(user, ChoosePanTarget(user));
    }
    screenPosition() += CurrentPan() * Vector2(1, user.gravDir);
    GlideFrom(previous, user);

    CameraModifiers.ApplyTo(screenPosition(), ticksInFrame);
    screenPosition() = screenPosition().Floor();
    ClampScreenPositionToWorld();
}

void ClampScreenPositionToWorld() {
    constexpr Vector2 kNearMargin(656);
    constexpr Vector2 kFarMargin(672);
    const auto rounded = [](Vector2 v) { return Vector2(Round(v.X), Round(v.Y)); };

    const Vector2 translation = GameViewMatrix.Translation();
    const Vector2 view = ScreenExtent() / GameViewMatrix.Zoom();
    // The visible part starts at screenPosition plus translation, so the translation comes off
    // both bounds. With leftWorld at 0 and a translation of 100, the least x is 656 - 100 = 556.
    screenPosition() =
        Vector2::Clamp(screenPosition(), rounded(Vector2(leftWorld, topWorld) + kNearMargin - translation),
                       rounded(Vector2(rightWorld, bottomWorld) - view - kFarMargin - translation));
}

void DoLightTiles() {
    GetAreaToLight(firstTileX(), lastTileX(), firstTileY(), lastTileY());

    constexpr int kStepsOfAFullPass = 5;
    int steps = drawSkip ? 0 : 1;
    // A requested flush runs all five steps even under drawSkip, and the request is used up.
    if (std::exchange(flushLighting(), false)) {
        GeometryBufferInstance::InvalidateBuffers();
        renderCount() = 0;
        steps = kStepsOfAFullPass;
    }
    for (int i = 0; i < steps; i++) {
        Lighting::LightTiles(firstTileX(), lastTileX(), firstTileY(), lastTileY());
    }
}

} // namespace sod::Main
