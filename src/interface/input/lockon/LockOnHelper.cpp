/*
 * Chooses an NPC to lock on to and puts the mouse where a shot should be aimed at it. Update looks
 * for candidates, reads the button, drops locks that no longer hold and decides whether aiming is
 * possible. SetUP then replaces the mouse position with the predicted one and SetDOWN puts the old
 * one back, both acting on that decision. The shared state lives in the current user's game state;
 * the lock itself is a list of NPC slots and an index into it.
 */
#include "game/controls/LockOnHelper.h"

#include "content/ids/ItemSets.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Fighters.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/Lighting.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/GUIVirtualInputController.h"

namespace sod {

LockOnHelperStaticData& LockOnHelperStaticData::Instance() {
    return *LocalUserGameState::Current().LockOnHelperStaticData;
}

namespace LockOnHelper {
namespace {

constexpr int kArrowTicks = 30;
constexpr int kMimicAiStyle = 25;
// Compared with a squared length, which saves a root: the limit is a light vector 0.09 long. Grey
// light of 0.05 in each channel gives 0.0075 and counts as dark.
constexpr float kLeastLightSquared = 0.0081f;

LockOnHelperStaticData& State() {
    return LockOnHelperStaticData::Instance();
}

// With reversed gravity the picture is upside down, so the height is counted from the other edge:
// on a screen 1080 high, a mouse at 100 becomes 980.
Vector2 MouseWorld() {
    const int fromTop = Main::LocalPlayer().gravDir == -1 ? Main::screenHeight() - Main::mouseY() : Main::mouseY();
    return Main::screenPosition() + Vector2(Main::mouseX(), fromTop);
}

/// Blended between the four nearest cells.
Vector3 LightAt(Vector2 position) {
    Rectangle region;
    const LightMap* map = Lighting::GetLightMap(region);
    // Light belongs to the middle of a cell, hence the half. A position 3.75 tiles across becomes
    // 3.25, which takes three quarters of cell 3 and one quarter of cell 4.
    const Vector2 cell = position / kTileSize - Vector2(0.5f, 0.5f);
    const auto light = [&](int right, int down) {
        const int x = ToInt(cell.X) + right - region.X;
        const int y = ToInt(cell.Y) + down - region.Y;
        // Cells outside the map, or all of them when there is no map, count as black, so an aim
        // out there finds no candidates.
        const bool inside = map != nullptr && x >= 0 && y >= 0 && x < Min(region.Width, map->Width) &&
                            y < Min(region.Height, map->Height);
        return inside ? (*map)(x, y) : Vector3();
    };
    const float across = std::fmod(cell.X, 1.0f);
    return Vector3::Lerp(Vector3::Lerp(light(0, 0), light(1, 0), across),
                         Vector3::Lerp(light(0, 1), light(1, 1), across), std::fmod(cell.Y, 1.0f));
}

/// The NPC slots that could be locked, none while the aim lies in the dark.
List<int> FindCandidates() {
    List<int> candidates;
    const Vector2 aim = MouseWorld();
    const Vector2 player = Main::LocalPlayer().Center();
    const bool isLit = LightAt(aim).LengthSquared() >= kLeastLightSquared;
    // Slots are added in rising order, and CycleTargetFocus relies on that to find the next one.
    for (int slot = 0; isLit && slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        const Vector2 away = npc.Center() - player;
        // The NPC must be near the aim and also within a box around the player. Half its own size
        // is allowed on top, so one 40 wide may have its centre 980 away.
        if (ValidTarget(&npc) && Vector2::Distance(npc.Center(), aim) <= LOCKON_RANGE &&
            Abs(away.X) <= ToFloat(npc.width / 2 + 960) && Abs(away.Y) <= ToFloat(npc.height / 2 + 600)) {
            candidates.Add(slot);
        }
    }
    return candidates;
}

/// The place in the list of the best candidate for the mode, or -1.
int GetClosestTarget(const List<int>& candidates, Vector2 aim) {
    const Vector2 player = Main::LocalPlayer().Center();
    // ThreeDS compares directions only: the value is 1 for a candidate exactly in line with the
    // aim and 0 at a right angle, however far off it is. The other modes negate the distance so
    // that the largest merit is the nearest: -50 beats -80.
    const auto merit = [&](int slot) {
        const Vector2 place = Main::npc[slot].Center();
        return UseMode() == LockOnMode::ThreeDS ? Vector2::Dot((aim - player).SafeNormalize(Vector2::Zero),
                                                               (place - player).SafeNormalize(Vector2::Zero))
                                                : -Vector2::Distance(place, aim);
    };
    return candidates.empty() ? -1 : ToInt(std::ranges::max_element(candidates, {}, merit) - candidates.begin());
}

/// The slot that a press would lock, if `mode` is the one in use; otherwise -1.
int FindMostViableTarget(LockOnMode mode) {
    // Update asks for both ThreeDS and TargetClosest, so at most one of the two answers is a slot.
    if (UseMode() != mode) {
        return -1;
    }
    const List<int> candidates = FindCandidates();
    return candidates.empty() ? -1 : candidates[GetClosestTarget(candidates, MouseWorld())];
}

// The index means nothing without its list, so both are replaced together. An empty list gives -1,
// which AimedTarget turns into null.
void RefreshTargets() {
    State()._targets = FindCandidates();
    State()._pickedTarget = GetClosestTarget(State()._targets, MouseWorld());
}

void CycleTargetThreeDS() {
    // Taken before the refresh so that old and new can be compared. If the aim still favours the
    // same NPC, or none, the press releases the lock.
    const NPC* locked = AimedTarget();
    RefreshTargets();
    if (AimedTarget() == nullptr || AimedTarget() == locked) {
        SetActive(false);
    }
}

void CycleTargetFocus() {
    LockOnHelperStaticData& state = State();
    // Needs a valid pick, as the index is not checked here. The slot is remembered because the
    // index loses its meaning once the list is replaced.
    const int locked = state._targets[state._pickedTarget];
    state._targets = FindCandidates();
    if (state._targets.empty() || state._targets == List<int>{locked}) {
        SetActive(false);
        return;
    }
    // Moves to the next higher slot and wraps round. With 3, 7 and 12 in the list, 7 leads to 12;
    // after 12 nothing is higher, and the maximum turns -1 into the first place, slot 3.
    state._pickedTarget = Max(state._targets.FindIndex([locked](int slot) { return slot > locked; }), 0);
}

void HandlePressing() {
    State()._lifeTimeCounter = LOCKON_HOLD_LIFETIME;
    State()._lifeTimeArrowDisplay = kArrowTicks;
    // Without a lock, any mode's press tries to get one. With a lock, TargetClosest releases it,
    // while the other modes try to move it to another NPC.
    if (!Enabled() || UseMode() == LockOnMode::TargetClosest) {
        SetActive(!Enabled());
    } else if (UseMode() == LockOnMode::ThreeDS) {
        CycleTargetThreeDS();
    } else {
        CycleTargetFocus();
    }
}

bool HasClearLine(Vector2 from, Vector2 to) {
    return Collision::CanHit(from, 0, 0, to, 0, 0) || Collision::CanHitLine(from, 0, 0, to, 0, 0);
}

/// Nobody aims at a target behind a wall.
bool CanAimAt(const NPC& target) {
    // A clear line to either the predicted point or the body is enough, so a target whose
    // predicted point falls behind a corner can still be aimed at.
    const Player& player = Main::LocalPlayer();
    return ShouldLockOn(player) &&
           (ItemID::Sets::LockOnIgnoresCollision[player.HeldItem().type] ||
            HasClearLine(player.Center(), PredictedPosition()) || HasClearLine(player.Center(), target.Center()));
}

/// For weapons that rain down: up to that many tiles higher, while there is headroom.
void RaiseAim(Vector2& aim, int tiles) {
    for (; tiles > 0 && aim.Y > 100; tiles--) {
        const Point cell = aim.ToTileCoordinates();
        // Looks four tiles above the aim, so the climb stops while there is still room below a
        // ceiling or the world's edge.
        if (!WorldGen::InWorld(cell.X, cell.Y - 4, 10) || WorldGen::SolidTile(cell.X, cell.Y - 4)) {
            return;
        }
        aim.Y -= 16;
    }
}

} // namespace

LockOnMode& UseMode() {
    return State().UseMode;
}

void CycleUseModes() {
    UseMode() = UseMode() == LockOnMode::TargetClosest ? LockOnMode::ThreeDS : LockOnMode::TargetClosest;
}

bool Enabled() {
    return State()._enabled;
}

bool LockOnAvailable() {
    return State().LockOnAvailable;
}

bool& ForceUsability() {
    return State().ForceUsability;
}

// Null covers both an empty search and a released lock, as SetActive clears the list but leaves
// the index. The result points into the NPC pool, so callers may compare addresses.
NPC* AimedTarget() {
    const LockOnHelperStaticData& state = State();
    return state._targets.IndexInRange(state._pickedTarget) ? &Main::npc[state._targets[state._pickedTarget]] : nullptr;
}

bool ValidTarget(const NPC* npc) {
    return npc != nullptr && npc->active && !npc->dontTakeDamage && !npc->friendly && !npc->isLikeATownNPC() &&
           npc->life >= 1 && !npc->immortal && !(npc->aiStyle == kMimicAiStyle && MimicView{*npc}.isAwake() == 0);
}

bool CanEnable() {
    return !Main::LocalPlayer().dead;
}

bool ShouldLockOn(const Player& player) {
    return player.HeldItem().type != ItemID::IceRod;
}

Vector2 PredictedPosition() {
    const NPC* target = AimedTarget();
    if (target == nullptr) {
        return Vector2::Zero;
    }
    const Player& player = Main::LocalPlayer();
    Vector2 aim = target->Center();
    int segment = 0;
    if (Vector2 location;
        NPC::GetNPCLocation(State()._targets[State()._pickedTarget], true, false, segment, location)) {
        const NPC& moving = Main::npc[segment];
        // The lead grows with distance, up to 45 updates of movement at full range. At half the
        // range, a speed of 4 moves the aim by 0.5 * 45 * 4 = 90.
        aim = location + moving.velocity * (Vector2::Distance(moving.Center(), player.Center()) / LOCKON_RANGE) * 45;
    }

    const int item = player.HeldItem().type;
    RaiseAim(aim, ItemID::Sets::LockOnAimAbove[item]);
    if (const std::optional<float> compensation = ItemID::Sets::LockOnAimCompensation[item]) {
        // A lobbed shot drops with the square of the distance.
        aim.Y -= ToFloat(target->height / 2);
        const Vector2 way = aim - player.Center();
        const Vector2 direction = way.SafeNormalize(Vector2::Zero);
        // For a target 350 to the right and a compensation of 1, the drop is 350 * 350 / 700 =
        // 175, and the aim moves 175 up and 175 back towards the player. Straight down, the offset
        // is zero.
        const float drop = way.LengthSquared() / 700 * *compensation;
        aim += Vector2(-direction.X, direction.Y - 1) * drop;
    }
    return aim;
}

void SetActive(bool on) {
    LockOnHelperStaticData& state = State();
    if (!on) {
        state._enabled = false;
        state._targets.Clear();
        state._lifeTimeCounter = 0;
        state._threeDSTarget = state._targetClosestTarget = -1;
    } else if (CanEnable()) {
        RefreshTargets();
        if (state._pickedTarget >= 0) {
            // A failed search leaves an existing lock flag alone; only a failed attempt to start
            // one marks locking as unavailable.
            state._enabled = state.LockOnAvailable = true;
        } else if (!state._enabled) {
            state.LockOnAvailable = false;
        }
    }
}

void Toggle(bool forceOff) {
    HandlePressing();
    if (forceOff) {
        State()._enabled = false;
    }
}

void Update() {
    if (GUIInstance::Active == nullptr) {
        return;
    }
    constexpr auto kButton = GUIVirtualInputController::ControlType::TargetLockOn;
    const GUIVirtualInputController& controls = *GUIInstance::Active->GUIVirtualInputController;
    LockOnHelperStaticData& state = State();
    // Cleared before the early return below, so that SetUP and SetDOWN do nothing while there is
    // no lock.
    state._canLockOn = false;
    // A frame may hold several updates, and the button is read only once in it.
    const bool newFrame = std::exchange(state._lastFrame, XNAEmberRunner::_frame) != XNAEmberRunner::_frame;
    state._lifeTimeArrowDisplay = Max(state._lifeTimeArrowDisplay - 1, 0);
    state._threeDSTarget = FindMostViableTarget(LockOnMode::ThreeDS);
    state._targetClosestTarget = FindMostViableTarget(LockOnMode::TargetClosest);

    if (newFrame && controls.JustPressed(kButton)) {
        HandlePressing();
    }
    if (!state._enabled) {
        return;
    }

    // The order of the tests matters: the counter falls only on a new frame with the button held
    // in FocusTarget. A counter of 3 is read as 3, 2, 1 and 0, so the fourth such frame releases
    // the lock.
    const bool heldTooLong =
        newFrame && UseMode() == LockOnMode::FocusTarget && controls.Pressed[kButton] && state._lifeTimeCounter-- < 1;
    if (heldTooLong || !ValidTarget(AimedTarget())) {
        SetActive(false);
    }
    // Releasing first makes the choice fresh on every update, and leaves the lock off if nothing
    // is found, since a failed SetActive(true) would not clear it.
    if (UseMode() == LockOnMode::TargetClosest) {
        SetActive(false);
        SetActive(true);
    }
    // The enabled flag guards the dereference: a null target has already released the lock above.
    state._canLockOn = state._enabled && CanAimAt(*AimedTarget());
}

void SetUP() {
    if (!State()._canLockOn) {
        return;
    }
    const Vector2 aim = Main::ReverseGravitySupport(PredictedPosition() - Main::screenPosition());
    // The position must be cached before the next lines overwrite it, because SetDOWN restores it
    // from there. An Update between the two calls could change _canLockOn and leave the mouse on
    // the target.
    PlayerInput::LockOnCachePosition();
    Main::mouseX() = PlayerInput::MouseX() = ToInt(aim.X);
    Main::mouseY() = PlayerInput::MouseY() = ToInt(aim.Y);
}

void SetDOWN() {
    if (!State()._canLockOn) {
        return;
    }
    PlayerInput::LockOnUnCachePosition();
    Main::mouseX() = PlayerInput::MouseX();
    Main::mouseY() = PlayerInput::MouseY();
}

} // namespace LockOnHelper
} // namespace sod
