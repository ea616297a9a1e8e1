// The skeleton that every picture of a player hangs on. All measures are art pixels in a pose of 20 by 28, facing
// right.
#pragma once

#include "bake/kit/Family.h"

#include <functional>

namespace sod::bake::figure {

inline constexpr int kWidth = 20;
inline constexpr int kHeight = 28;
inline constexpr int kPoses = 20;
inline constexpr int kJumpPose = 5;
inline constexpr int kFirstWalkPose = 6;

/// A sleeve or a trouser leg: it covers a stretch of the limb, in percent from the shoulder or hip.
struct Band {
    Ramp ramp;
    int from = 0;
    int to = 100;
    /// How much wider than the bare limb it is, in half pixels.
    int bulge = 0;
};
using Covering = std::vector<Band>;

/// 1 in the poses where the stride lifts the body.
int Lift(int pose);
/// A sprite in an empty pose, at its `left` and `top`. With `rim=yes` it is outlined.
Canvas Placed(const ArtBook& art, const std::string& sprite, const std::vector<Ramp>& ramps = {});
/// As dark as the header's `dim` says. The game adds the light of ghostly pieces to what is behind them, so that paler
/// ones would be white by day.
Canvas Dimmed(const Canvas& picture, const Entry& header);
/// The poses from `firstPose` on, one below the other.
Canvas PoseSheet(const std::function<Canvas(int pose)>& paint, int firstPose = 0);
/// A picture that rides on the body. What hangs below `looseFrom` trails behind in the stride.
Canvas Bobbing(const Canvas& still, int firstPose = 0, int looseFrom = kHeight);

/// The cells of a composite sheet; a torso or shoulder may be empty.
struct UpperBody {
    Canvas torso;
    Canvas shoulder;
    Covering frontArm;
    Covering backArm;
    /// What the hands are in, as it hangs; the arm ends above its fourth row.
    Canvas glove{};
};
Canvas CompositeSheet(const UpperBody& body);

/// In a skirt one lifts the feet less, so that both are seen below it.
enum class Stride { Free, Skirted };
/// `shoe` is a small picture with its ankle at (2, 0), or empty.
Canvas LegSheet(const Covering& legs, const Canvas& shoe, Stride stride = Stride::Free);
/// A skirt from the waist down to row `hem`, which widens with the stride of the legs below it. An open one is the
/// tails of a coat.
Canvas SkirtSheet(const Ramp& cloth, const Ramp& trim, int hem, bool open, Stride stride = Stride::Free);

void BakeBodies(Tray& tray);
void BakeWardrobe(Tray& tray);
void BakeAuras(Tray& tray);
/// `colors` are for the gear that is no wing.
Canvas WingSheet(const ArtBook& art, const Entry& style, const std::vector<Ramp>& colors);

} // namespace sod::bake::figure
