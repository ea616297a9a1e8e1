// Which cells of a composite sheet make up each pose. docs/characters.md has a map of the sheet.
#include "content/ids/ArmorSets.h"
#include "game/entities/Player.h"
#include "render/player/DrawSetSteps.h"
#include "render/player/LayerGeometry.h"

namespace sod {
namespace {

namespace Body = ArmorIDs::Body;

// Freely turning arms have a column each, with one row per stretch.
// DrawPlayer_28_ArmOverItemComposite also compares a cell's column with 7, so the two must change
// together.
constexpr int kFrontTurningArmColumn = 7;
constexpr int kBackTurningArmColumn = 8;

/// The front arm's cell in each pose; the back arm's is two rows below.
constexpr Array<Point, 20> kArmCells{Point(2, 0), Point(3, 0), Point(4, 0), Point(5, 0), Point(6, 0),
                                     Point(2, 1), Point(3, 1), Point(4, 1), Point(4, 1), Point(4, 1),
                                     Point(4, 1), Point(3, 1), Point(3, 1), Point(3, 1), Point(5, 1),
                                     Point(6, 1), Point(6, 1), Point(5, 1), Point(3, 1), Point(3, 1)};

/// A pauldron that follows the swinging arm: its shift in each pose from the sixth on.
struct ShoulderSway {
    int body;
    Array<int, 14> shift;
};

// Pose 6 reads the first shift and pose 19 the last, so the 14 entries end exactly where kArmCells
// does.
constexpr int kFirstSwayPose = 6;
constexpr ShoulderSway kShoulderSways[] = {
    {Body::OrichalcumBreastplate, {-2, -4, -4, -4, -4, -2, -2, -2, -2, 0, 0, 0, -2, -2}},
    {Body::VaskelsBreastplate, {-2, -4, -4, -4, -4, -2, -2, -2, -2, 0, 0, 0, -2, -2}},
    {Body::TreeShirt, {0, -2, -2, -2, -2, 0, 0, 0, 2, 2, 2, 2, 0, 0}},
    {Body::BrevinsValkyrieCloak, {-2, -4, -4, -4, -4, -2, -2, -2, 0, 2, 2, 0, -2, -2}},
    {Body::SquirePlating, {0, -2, -2, -2, -2, 0, 0, 0, 0, 2, 2, 0, 0, 0}},
    {Body::ValhallaKnight, {0, -2, -2, -2, 0, 0, 0, 0, 0, 2, 2, 2, 0, 0}},
    {Body::ShinobiInfiltrator, {-2, -2, -2, -2, -2, -2, -2, -2, -2, 0, 0, 0, -2, -2}},
};

// A body that isn't in the table, or a pose outside it, keeps the zero offset set by
// CreateCompositeData. Shifts are for an unmirrored player and are mirrored by the caller.
void CreateCompositeData_DetermineShoulderOffsets(PlayerDrawSet& set, int body, int pose) {
    const auto sway = std::ranges::find(kShoulderSways, body, &ShoulderSway::body);
    if (sway != std::end(kShoulderSways) && pose >= kFirstSwayPose && pose < kArmCells.Length()) {
        set.frontShoulderOffset.X = ToFloat(sway->shift[pose - kFirstSwayPose]);
    }
}

/// The longest arm is in the first row and the shortest in the last.
int StretchRow(CompositeArmStretchAmount stretch) {
    // Indexed by the enum's value, so its order counts: value 1 gives row 3, the shortest arm.
    constexpr Array kRows{0, 3, 2, 1};
    return kRows[static_cast<int>(stretch)];
}

void PoseArm(const CompositeArmData& arm, int turningColumn, Point poseCell, Rectangle& frame, float& rotation) {
    frame = CreateCompositeFrameRect(arm.enabled ? Point(turningColumn, StretchRow(arm.stretch)) : poseCell);
    // An arm that follows its pose is set back to 0, so no angle from an earlier frame lingers.
    rotation = arm.enabled ? arm.rotation : 0;
}

template <int Count>
bool Marked(const Array<bool, Count>& set, int id) {
    // The range test comes first because an empty slot would index outside the array.
    return IsWorn(id, Count) && set[id];
}

} // namespace

Rectangle CreateCompositeFrameRect(Point cell) {
    return {cell.X * kPoseWidth, cell.Y * kPoseHeight, kPoseWidth, kPoseHeight};
}

void PlayerDrawSet::CreateCompositeData() {
    const Player& player = *drawPlayer;
    // Cleared before the early return, so offsets from an earlier pose can't survive a change of
    // armour.
    frontShoulderOffset = backShoulderOffset = {};
    usesCompositeTorso = player.body < 1 || Marked(Body::Sets::UsesNewFramingCode, player.body);
    usesCompositeFrontHandAcc = Marked(ArmorIDs::HandOn::Sets::UsesNewFramingCode, player.handon);
    usesCompositeBackHandAcc = Marked(ArmorIDs::HandOff::Sets::UsesNewFramingCode, player.handoff);
    if (!usesCompositeTorso) {
        return;
    }

    const int pose = BodyPose(player);
    const bool jumping = pose == kJumpPose;
    const bool armRaised = pose == 1 || pose == 2 || jumping;
    compShoulderOverFrontArm = !armRaised && !Marked(Body::Sets::shouldersAreAlwaysInTheBack, player.body);
    hideCompositeShoulders = jumping && player.body >= 1 && !Body::Sets::showsShouldersWhileJumping[player.body];
    // Replaces the value found above. With a composite torso the front glove uses composite cells
    // up to the jump pose regardless of its own mark, and beyond it unless it has old walking
    // textures.
    usesCompositeFrontHandAcc =
        pose <= kJumpPose || !Marked(ArmorIDs::HandOn::Sets::UsesOldFramingTexturesForWalking, player.handon);
    CreateCompositeData_DetermineShoulderOffsets(*this, player.body, pose);
    frontShoulderOffset *= player.Directions();
    backShoulderOffset *= player.Directions();

    // A pose past the table falls back to cell (0, 0).
    const Point arm = pose < kArmCells.Length() ? kArmCells[pose] : Point();
    PoseArm(player.compositeFrontArm, kFrontTurningArmColumn, arm, compFrontArmFrame, compositeFrontArmRotation);
    PoseArm(player.compositeBackArm, kBackTurningArmColumn, {arm.X, arm.Y + 2}, compBackArmFrame,
            compositeBackArmRotation);
    // Has to follow both PoseArm calls, which would overwrite any frame or rotation set earlier.
    HoldItemWithArms(*this);

    // Female torsos start two rows down, each with its shoulders in the row beneath.
    const int torsoRow = player.Male() ? 0 : 2;
    compTorsoFrame = CreateCompositeFrameRect({jumping ? 1 : 0, torsoRow});
    compFrontShoulderFrame = CreateCompositeFrameRect({0, torsoRow + 1});
    compBackShoulderFrame = CreateCompositeFrameRect({1, torsoRow + 1});
}

} // namespace sod
