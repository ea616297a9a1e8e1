// The pictures of grass and moss. In the patterns 'J' is the same grass and 'D' is its soil; sides are listed up,
// left, right, down, and corners up-left, up-right, down-left, down-right.

#include "game/world/framing/Neighbourhood.h"

namespace sod::Framing {
namespace {

constexpr FrameStrip kBuried = Row(18, 18);
constexpr FrameStrip kOpenUpLeft = Column(54, 108, 36);
constexpr FrameStrip kOpenUpRight = Column(36, 108, 36);
constexpr FrameStrip kOpenDownLeft = Column(54, 90, 36);
constexpr FrameStrip kOpenDownRight = Column(36, 90, 36);

/// A grass block and the corners at which it meets neither grass nor soil.
struct Turf {
    // Held by reference, so a Turf must not outlive the neighbourhood it was made from.
    const Neighbourhood& block;
    int soil;

    // An empty corner is open too, since its value is neither the grass nor the soil.
    bool IsOpen(Side corner) const { return !block.Joins(corner) && block.value[corner] != soil; }
    int OpenCorners() const { return IsOpen(UpLeft) + IsOpen(UpRight) + IsOpen(DownLeft) + IsOpen(DownRight); }

    // The subtraction relies on the four corners following one another in the order of this array:
    // DownLeft is 2 past UpLeft and gives kOpenDownLeft.
    static FrameStrip OpenAt(Side corner) {
        return Array{kOpenUpLeft, kOpenUpRight, kOpenDownLeft, kOpenDownRight}[corner - UpLeft];
    }

    /// For a buried block with at most one open corner.
    FrameStrip ByOpenCorner() const {
        // With several open corners the first in this order would win, so callers count them or
        // rule them out before they come here.
        for (const Side corner : {UpLeft, UpRight, DownLeft, DownRight}) {
            if (IsOpen(corner)) {
                return OpenAt(corner);
            }
        }
        return kBuried;
    }

    // The inner corner lies between the two grass sides; if it is closed, the plain frame does.
    FrameStrip Bend(Side inner, FrameStrip open) const { return IsOpen(inner) ? open : PlainFrame(block); }

    /// Grass on three sides, with two corners between them.
    FrameStrip Junction(Side first, Side second, FrameStrip both, FrameStrip onlyFirst, FrameStrip onlySecond) const {
        if (IsOpen(first)) {
            return IsOpen(second) ? both : onlyFirst;
        }
        return IsOpen(second) ? onlySecond : PlainFrame(block);
    }

    /// Grass on three sides and soil on the fourth. The corners between the grasses decide before those by the soil.
    FrameStrip JunctionOnSoil(Side first, Side second, FrameStrip both, FrameStrip bothBySoil) const {
        if (IsOpen(first)) {
            return IsOpen(second) ? both : OpenAt(first);
        }
        if (IsOpen(second)) {
            return OpenAt(second);
        }
        // Both corners between the grasses are closed here, so a count of 2 means that both by the
        // soil are open. With 0 or 1, ByOpenCorner is enough.
        return OpenCorners() == 2 ? bothBySoil : ByOpenCorner();
    }

    FrameStrip Crossing() const {
        if (OpenCorners() <= 1) {
            return ByOpenCorner();
        }
        // From here on at least two corners are open, so patterns with fewer than two dots cannot
        // occur.
        switch (PatternOf(block, {UpLeft, UpRight, DownLeft, DownRight}, soil)) {
        case Pattern("...."):
            return Row(144, 234, 54);
        case Pattern("D..."):
            return Row(108, 378);
        case Pattern("..D."):
        case Pattern("D.D."):
            return Row(108, 360);
        case Pattern(".D.."):
        case Pattern(".DD."):
        case Pattern("DD.."):
            return Row(108, 342);
        case Pattern("...D"):
        case Pattern("D..D"):
        case Pattern(".D.D"):
        case Pattern("..DD"):
            return Row(108, 324);
        case Pattern("...J"):
        case Pattern("..DJ"):
        case Pattern(".D.J"):
        case Pattern("J..."):
        case Pattern("J..J"):
        case Pattern("J..D"):
        case Pattern("J.D."):
        case Pattern("JD.."):
        case Pattern("D..J"):
            return Row(90, 306);
        case Pattern("..J."):
        case Pattern("..JD"):
        case Pattern(".J.."):
        case Pattern(".J.D"):
        case Pattern(".JJ."):
        case Pattern(".JD."):
        case Pattern(".DJ."):
        case Pattern("D.J."):
        case Pattern("DJ.."):
            return Row(36, 306);
        default:
            // What is left is two open corners along one edge and grass in the other two, such as
            // JJ.. or J.J., where the plain frame does.
            return PlainFrame(block);
        }
    }

    // Grass meets the block at one side and soil at three; a single open corner is enough for the
    // exposed picture.
    FrameStrip Tip(FrameStrip exposed) const { return OpenCorners() == 0 ? kBuried : exposed; }

    FrameStrip SoilAsGrass() const {
        // The change is made to a copy, so the caller's block still tells soil from grass
        // afterwards.
        Neighbourhood overgrown = block;
        overgrown.Join(soil);
        return PlainFrame(overgrown);
    }
};

} // namespace

// An empty result means that there is no picture here for the arrangement, and leaves the choice
// to the caller. The four sides decide first; corners are looked at only where a case calls for
// them.
std::optional<FrameStrip> GrassFrame(const Neighbourhood& block, int soil) {
    const Turf turf{block, soil};
    switch (PatternOf(block, {Up, Left, Right, Down}, soil)) {
    // Grass lies to the right and below, so the corner between them is down-right. The next three
    // cases turn this round.
    case Pattern("..JJ"):
        return turf.Bend(DownRight, Row(90, 270));
    case Pattern(".J.J"):
        return turf.Bend(DownLeft, Row(144, 270));
    case Pattern("J.J."):
        return turf.Bend(UpRight, Row(90, 288));
    case Pattern("JJ.."):
        return turf.Bend(UpLeft, Row(144, 288));
    case Pattern(".JJJ"):
        return turf.Junction(DownLeft, DownRight, Row(144, 216, 54), Row(54, 324), Row(0, 324));
    case Pattern("JJJ."):
        return turf.Junction(UpLeft, UpRight, Row(144, 252, 54), Row(54, 342), Row(0, 342));
    case Pattern("JJ.J"):
        return turf.Junction(UpLeft, DownLeft, Row(162, 234, 54), Row(54, 378), Row(0, 378));
    case Pattern("J.JJ"):
        return turf.Junction(UpRight, DownRight, Row(126, 234, 54), Row(0, 360), Row(54, 360));
    case Pattern("JJJJ"):
        return turf.Crossing();

    // One side is open and soil lies on at least one other. Each pair from here to the single
    // grass sides differs only in what is opposite the open side, which does not change the
    // picture, and corners are not looked at.
    case Pattern(".JDD"):
    case Pattern(".JDJ"):
        return Row(54, 198);
    case Pattern(".DJD"):
    case Pattern(".DJJ"):
        return Row(0, 198);
    case Pattern(".DDJ"):
    case Pattern(".DDD"):
        return Row(36, 270);
    case Pattern("JDD."):
    case Pattern("DDD."):
        return Row(36, 288);
    case Pattern("D.JD"):
    case Pattern("D.DD"):
        return Column(0, 270);
    case Pattern("DJ.D"):
    case Pattern("DD.D"):
        return Column(18, 270);
    case Pattern("JJD."):
    case Pattern("DJD."):
        return Row(54, 216);
    case Pattern("JDJ."):
    case Pattern("DDJ."):
        return Row(0, 216);
    case Pattern("DJ.J"):
    case Pattern("DD.J"):
        return Column(90, 144);
    case Pattern("D.JJ"):
    case Pattern("D.DJ"):
        return Column(72, 144);

    case Pattern("JDDD"):
        return turf.Tip(Row(198, 288));
    case Pattern("DJDD"):
        return turf.Tip(Row(198, 306));
    case Pattern("DDJD"):
        return turf.Tip(Row(144, 306));
    case Pattern("DDDJ"):
        return turf.Tip(Row(198, 270));
    case Pattern("JJDD"):
    case Pattern("JDJD"):
    case Pattern("JDDJ"):
    case Pattern("DJJD"):
    case Pattern("DJDJ"):
    case Pattern("DDJJ"):
    case Pattern("DDDD"):
        // These arrangements have a picture for one open corner at most; with two or more the
        // result is empty.
        return turf.OpenCorners() <= 1 ? std::optional(turf.ByOpenCorner()) : std::nullopt;
    case Pattern("JJJD"):
        // Soil is below, so up-left and up-right are the corners between the grasses. The next
        // three cases do the same for soil at the right, at the left and above.
        return turf.JunctionOnSoil(UpLeft, UpRight, Row(108, 18), kOpenUpLeft);
    case Pattern("JJDJ"):
        return turf.JunctionOnSoil(UpLeft, DownLeft, Column(180, 0), kOpenDownLeft);
    case Pattern("JDJJ"):
        return turf.JunctionOnSoil(UpRight, DownRight, Column(198, 0), kOpenDownRight);
    case Pattern("DJJJ"):
        return turf.JunctionOnSoil(DownLeft, DownRight, Row(108, 36), kOpenDownLeft);

    case Pattern("...D"):
    case Pattern("..D."):
    case Pattern(".D.."):
    case Pattern(".DD."):
    case Pattern(".DJ."):
    case Pattern(".JD."):
    case Pattern("D..."):
    case Pattern("D..D"):
    case Pattern("D..J"):
    case Pattern("J..D"):
    case Pattern("J.JD"):
    case Pattern("JJ.D"):
        return std::nullopt;
    default:
        // Reached without soil at the sides, as in J..., or with a mix such as J.DD, which then
        // gets the plain frame of J.JJ.
        return turf.SoilAsGrass();
    }
}

} // namespace sod::Framing
