/*
 * Follows the ball that the local player struck last, and scores its way to the cup. Each stroke
 * goes through RecordSwing, which stores the ball, its stroke count and its position; Update then
 * ends the wait once the ball stops. At the cup, LandBall must add the final point before
 * GetGolfBallScore reads the track. The other methods reach the ball through GetLastHitBall, which
 * gives null once the stored pointer no longer fits.
 */
#include "game/entities/GolfState.h"

#include "content/ids/ItemID.h"
#include "content/ids/ProjectileSets.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/golf/BallCollision.h"
#include "game/state/FrameTimers.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

int StrokesOf(const Projectile& ball) {
    return ToInt(GolfBallView{ball}.strokes());
}

double Now() {
    return Main::gameTimeCache.TotalGameTime.TotalSeconds();
}

bool IsPlayingGolf(const Player& player) {
    const Item& held = player.HeldItem();
    return held.type == ItemID::WireKite || Item::IsAGolfingItem(held);
}

} // namespace

int GolfBallTrackRecord::GetAccumulatedScore() const {
    float distance = 0;
    for (int i = 1; i < _hitLocations.Count(); i++) {
        distance += _hitLocations[i].Distance(_hitLocations[i - 1]);
    }
    // One point per stroke plus the landing, so strokes are one fewer than points. With 16-pixel
    // tiles, 3200 pixels make 200 tiles: 66 points in one stroke, 50 in two. A track without
    // points gives 0.
    const int strokes = Max(_hitLocations.Count() - 1, 0);
    return ToInt(distance / kTileSize) / (strokes + 2);
}

void GolfState::WorldClear() {
    _lastHitGolfBall = nullptr;
    _lastRecordedSwingCount = 0;
    _lastRecordedBallTime = 0;
    _lastRecordedBallLocation.reset();
    _waitingForBallToSettle = false;
}

void GolfState::Update() {
    _golfScoreTime = Min(_golfScoreTime + 1, golfScoreTimeMax);
    const Projectile* ball = GetLastHitBall();
    const bool rolls =
        ball != nullptr && ToInt(GolfBallView{*ball}.state()) == static_cast<int>(Physics::BallState::Moving);
    // The wait can only end here, never begin again; that takes another swing.
    _waitingForBallToSettle &= rolls && IsPlayingGolf(Main::LocalPlayer());
}

void GolfState::RecordSwing(Projectile& golfBall) {
    _lastSwingPosition = golfBall.position;
    _lastHitGolfBall = &golfBall;
    _lastRecordedSwingCount = StrokesOf(golfBall);
    _waitingForBallToSettle = true;
    std::optional<GolfBallTrackRecord>& record = _hitRecords[golfBall.whoAmI];
    // Records belong to projectile slots, which get reused, so a first stroke drops the track of
    // an earlier ball.
    if (_lastRecordedSwingCount == 1 || !record) {
        record.emplace();
    }
    record->RecordHit(golfBall.position);
}

void GolfState::RecordBallInfo(const Projectile& golfBall) {
    if (_waitingForBallToSettle && &golfBall == GetLastHitBall()) {
        _lastRecordedBallLocation = golfBall.Center();
        _lastRecordedBallTime = Now();
    }
}

void GolfState::LandBall(const Projectile& golfBall) {
    if (std::optional<GolfBallTrackRecord>& record = _hitRecords[golfBall.whoAmI]) {
        record->RecordHit(golfBall.position);
    }
}

int GolfState::GetGolfBallScore(const Projectile& golfBall) const {
    const std::optional<GolfBallTrackRecord>& record = _hitRecords[golfBall.whoAmI];
    return record ? ToInt(ScoreAdjustment() * record->GetAccumulatedScore()) : 0;
}

void GolfState::ResetGolfBall() {
    Projectile* ball = GetLastHitBall();
    // A ball that has hardly left its place is not moved and costs no penalty.
    if (ball == nullptr || ball->position.Distance(_lastSwingPosition) < 1) {
        return;
    }
    ball->position = _lastSwingPosition;
    ball->velocity = Vector2::Zero;
    GolfBallView{*ball}.strokes() += BALL_RETURN_PENALTY;
    ball->netUpdate2 = true;
    // Without this the penalty would make the counts differ, and GetLastHitBall would lose the
    // ball.
    _lastRecordedSwingCount = StrokesOf(*ball);
}

bool GolfState::ShouldCameraTrackBallLastKnownLocation() const {
    constexpr double kSeconds = 2;
    // Holds for two seconds after the recorded time, and only while there is no ball left to
    // follow.
    return Now() <= _lastRecordedBallTime + kSeconds && GetLastHitBall() == nullptr;
}

Projectile* GolfState::GetLastHitBall() const {
    Projectile* ball = _lastHitGolfBall;
    // The slot may hold another projectile by now. The type, owner and stroke count tell them
    // apart: a fresh ball with no strokes doesn't match.
    const bool isStillIt = ball != nullptr && ball->active && ProjectileID::Sets::IsAGolfBall[ball->type] &&
                           ball->owner == Main::myPlayer() && StrokesOf(*ball) == _lastRecordedSwingCount;
    return isStillIt ? ball : nullptr;
}

} // namespace sod
