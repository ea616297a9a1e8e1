#include "bake/terrain/BlockCell.h"

namespace sod::bake {
namespace {

constexpr Side kAllSides[] = {kUp, kLeft, kRight, kDown};
constexpr int kLast = kCell - 1;

/// A depth in pixels for each pixel along a side, in three variants. They agree at both ends, so cells join up.
using Profile = std::array<std::string_view, 3>;
constexpr Profile kStraight = {"00000000", "00000000", "00000000"};
constexpr Profile kRough = {"00011000", "00000110", "00000000"};
constexpr Profile kSoft = {"00000000", "00011100", "00000000"};
constexpr Profile kPuffy = {"21000012", "20011002", "21100012"};
constexpr Profile kSpikes = {"31023102", "31023102", "31023102"};
constexpr Profile kBlendReach = {"12343211", "11012431", "13421121"};
constexpr Profile kFreshSnow = {"44555444", "44433344", "44456654"};
constexpr Profile kCloudBank = {"44566544", "45665444", "44455664"};
constexpr Profile kTurfOnTop = {"55645545", "56545655", "54566545"};
/// As thick as on top, so that it runs down steps in one strip.
constexpr Profile kTurfOnSides = {"55455545", "54555455", "55544555"};
constexpr Profile kTurfElsewhere = {"33233433", "32334333", "33432323"};

const Profile& ProfileOf(Edge edge) {
    switch (edge) {
    case Edge::Rough:
        return kRough;
    case Edge::Soft:
    case Edge::Drifted:
        return kSoft;
    case Edge::Puffy:
        return kPuffy;
    case Edge::Spiked:
        return kSpikes;
    default:
        return kStraight;
    }
}

/// Answers where in the cell the air, the partner and the turf are.
class CellShape {
public:
    CellShape(const Look& look, const SheetCell& cell) : look_(look), cell_(cell) {}

    /// Whether nothing is drawn here. Many blocks meet without joining, and what lies behind must not show between
    /// them, so only what is puffy, spiked or turf has a ragged outline. Of the others, only corners are cut.
    bool IsOpen(int x, int y) const {
        const bool isRagged = look_.IsTurf() || look_.edge == Edge::Puffy || look_.edge == Edge::Spiked;
        const int chip = look_.IsRock() ? 1 : 0;
        return IsAir(x, y) && (isRagged || CornerDistance(x, y) <= chip);
    }

    /// Where the outline leaves off. Valid one pixel beyond the cell too.
    bool IsAir(int x, int y) const {
        const bool beyondAcross = x < 0 || x > kLast;
        const bool beyondDown = y < 0 || y > kLast;
        for (const Side side : kAllSides) {
            if (EndsAt(side) && Depth(side, x, y) < Reach(ProfileOf(look_.edge), side, x, y)) {
                return true;
            }
        }
        const int cut = look_.edge == Edge::Square ? 0 : 2;
        if (beyondAcross || beyondDown) {
            return false;
        }
        return EndsAt(NearestAcross(x)) && EndsAt(NearestDown(y)) && CornerDistance(x, y) < cut;
    }

    bool IsRim(int x, int y) const {
        return !IsAir(x, y) && (IsAir(x, y - 1) || IsAir(x - 1, y) || IsAir(x + 1, y) || IsAir(x, y + 1) ||
                                (CornerDistance(x, y) == 0 && InnerCorner(x, y) == '.'));
    }

    bool IsPartner(int x, int y) const {
        if (!Blends()) {
            return false;
        }
        for (const Side side : kAllSides) {
            // Between two of them, what is one cell thick would fall apart.
            const int share = cell_.around.At(Opposite(side)) == 'B' ? 2 : 1;
            if (cell_.around.At(side) == 'B' && Depth(side, x, y) < Reach(kBlendReach, side, x, y) / share) {
                return true;
            }
        }
        const bool bothBlend = cell_.around.At(NearestAcross(x)) == 'B' && cell_.around.At(NearestDown(y)) == 'B';
        return (bothBlend && CornerDistance(x, y) < 4) || (InnerCorner(x, y) == 'B' && CornerDistance(x, y) == 0);
    }

    /// How many pixels of turf lie from here inwards, this one included; 0 or less on bare soil.
    int TurfLeft(int x, int y) const {
        int left = InnerCorner(x, y) == '.' ? 5 - CornerDistance(x, y) : 0;
        for (const Side side : kAllSides) {
            if (EndsAt(side)) {
                left = std::max(left, Reach(TurfOn(side), side, x, y) - Depth(side, x, y));
            }
        }
        return left;
    }

    /// The same for the snow that fell last, which lies on upper sides only.
    int FreshSnowLeft(int x, int y) const { return EndsAt(kUp) ? Reach(kFreshSnow, kUp, x, y) - y : -1; }

    /// Whether the light on top of a cloud, or the shade below it, reaches here.
    bool IsWithin(Side side, int x, int y) const {
        return EndsAt(side) && Depth(side, x, y) < Reach(kCloudBank, side, x, y);
    }

private:
    /// Masonry keeps its straight outline against soil, and turf is of one body with its soil.
    bool Blends() const { return look_.edge != Edge::Square && !look_.IsTurf(); }

    bool EndsAt(Side side) const {
        return cell_.around.At(side) == '.' || (cell_.around.At(side) == 'B' && !Blends() && !look_.IsTurf());
    }

    const Profile& TurfOn(Side side) const {
        const bool isNarrow = EndsAt(kLeft) && EndsAt(kRight);
        return side == kUp ? kTurfOnTop : side == kDown || isNarrow ? kTurfElsewhere : kTurfOnSides;
    }

    static Side Opposite(Side side) {
        return side == kUp ? kDown : side == kDown ? kUp : side == kLeft ? kRight : kLeft;
    }
    static Side NearestAcross(int x) { return x < kCell / 2 ? kLeft : kRight; }
    static Side NearestDown(int y) { return y < kCell / 2 ? kUp : kDown; }
    static int CornerDistance(int x, int y) { return Depth(NearestAcross(x), x, y) + Depth(NearestDown(y), x, y); }

    static int Depth(Side side, int x, int y) {
        const int depths[] = {y, x, kLast - x, kLast - y};
        return depths[side];
    }

    int Reach(const Profile& profile, Side side, int x, int y) const {
        const int along = std::clamp(side == kUp || side == kDown ? x : y, 0, kLast);
        return profile[static_cast<std::size_t>((cell_.variant + side) % 3)][static_cast<std::size_t>(along)] - '0';
    }

    /// What lies beyond the nearest corner; 'J' when one of the sides beside it already ends there.
    char InnerCorner(int x, int y) const {
        if (EndsAt(NearestAcross(x)) || EndsAt(NearestDown(y))) {
            return 'J';
        }
        return cell_.around.corners[(y < kCell / 2 ? 0u : 2u) + (x < kCell / 2 ? 0u : 1u)];
    }

    const Look& look_;
    const SheetCell& cell_;
};

Rgba TurfPixel(const CellShape& shape, const Ramp& turf, int x, int y, int variant) {
    if (shape.IsRim(x, y)) {
        return turf[kOutline];
    }
    if (y > 0 && shape.IsRim(x, y - 1) && shape.TurfLeft(x, y) > 1) {
        return turf[(x + 3 * variant) % 7 == 2 ? kGlint : kLight];
    }
    return turf[shape.TurfLeft(x, y) == 1 ? kShadow : kBase];
}

/// Rock that broke into stones ends in a dark rim, and other rock stands out by a pale one. What is soft has a soft
/// outline, because where it meets rock both draw theirs.
Rgba RimPixel(const Look& look, bool isAir) {
    if (look.IsRock()) {
        return look.ramp[kOutline];
    }
    switch (look.edge) {
    case Edge::Rough:
        return isAir ? look.ramp[kShadow] : Mix(look.ramp[kBase], look.ramp[kLight], 70);
    case Edge::Soft:
        return Mix(look.ramp[kOutline], look.ramp[kShadow], isAir ? 40 : 65);
    case Edge::Drifted:
        return Mix(look.ramp[kOutline], look.ramp[kShadow], 35);
    default:
        return look.ramp[kOutline];
    }
}

/// The body's own pixel, lit under its top rim and shaded above its bottom rim and against its partner.
Rgba BodyPixel(const CellShape& shape, const Look& look, Rgba filling, int x, int y) {
    const bool plain = filling == look.ramp[kBase] || filling == look.ramp[kShadow] || filling == look.ramp[kLight];
    if (!plain) {
        return filling;
    }
    if (look.IsTurf()) {
        return y > 0 && shape.TurfLeft(x, y - 1) > 0 ? look.ramp[kShadow] : filling;
    }
    if (look.edge == Edge::Drifted && shape.FreshSnowLeft(x, y) >= 0) {
        // Its thickness throws a shadow on the older snow.
        return look.ramp[shape.FreshSnowLeft(x, y) > 0 ? kGlint : kShadow];
    }
    if (y > 0 && shape.IsRim(x, y - 1)) {
        return look.ramp[kLight];
    }
    if (look.IsCloud() && (shape.IsWithin(kUp, x, y) || shape.IsWithin(kDown, x, y))) {
        return look.ramp[shape.IsWithin(kUp, x, y) ? kLight : kShadow];
    }
    const bool besideRim = (y < kLast && shape.IsRim(x, y + 1)) || (x < kLast && shape.IsRim(x + 1, y));
    const bool besidePartner = shape.IsPartner(x, y + 1) || shape.IsPartner(x + 1, y);
    if (besideRim || besidePartner) {
        return look.ramp[kShadow];
    }
    return shape.IsPartner(x, y - 1) ? look.ramp[kLight] : filling;
}

} // namespace

Canvas DrawBlockCell(const Look& look, const Look& partner, const SheetCell& cell, int frame) {
    const Canvas filling = look.Filling(cell.variant, frame);
    if (look.edge == Edge::Strand) {
        return cell.around.At(kDown) == '.' ? look.End() : filling;
    }
    if (!filling.MeanColor().visible()) {
        return filling;
    }
    const CellShape shape(look, cell);
    const Canvas partnerFilling = partner.Filling(cell.variant, 0);
    return Painted(kCell, kCell, [&](int x, int y) {
        if (look.edge == Edge::Bare) {
            return filling.At(x, y);
        }
        if (shape.IsOpen(x, y)) {
            return kClear;
        }
        if (look.IsTurf() && (shape.TurfLeft(x, y) > 0 || shape.IsRim(x, y))) {
            return TurfPixel(shape, look.accent, x, y, cell.variant);
        }
        const bool isAir = shape.IsAir(x, y);
        const bool isOutline = isAir || shape.IsRim(x, y);
        if (shape.IsPartner(x, y)) {
            return isOutline ? RimPixel(partner, isAir) : partnerFilling.At(x, y);
        }
        return isOutline ? RimPixel(look, isAir) : BodyPixel(shape, look, filling.At(x, y), x, y);
    });
}

} // namespace sod::bake
