#include "bake/characters/Figure.h"

#include <cmath>

namespace sod::bake::figure {
namespace {

/// Joints lie on the grid between pixels.
struct Limb {
    Spot root;
    Spot joint;
    Spot end;
};

struct ArmCell {
    Spot cell;
    Limb front;
    Limb back;
};

constexpr Limb kBackArmAtRest{{12, 16}, {13, 17}, {14, 19}};
constexpr ArmCell kArmCells[] = {
    {{2, 0}, {{7, 16}, {6, 17}, {6, 20}}, kBackArmAtRest},
    {{3, 0}, {{7, 16}, {5, 14}, {5, 11}}, kBackArmAtRest},
    {{4, 0}, {{8, 16}, {13, 15}, {14, 10}}, kBackArmAtRest},
    {{5, 0}, {{8, 16}, {10, 17}, {14, 17}}, kBackArmAtRest},
    {{6, 0}, {{7, 16}, {9, 18}, {12, 20}}, kBackArmAtRest},
    {{2, 1}, {{7, 16}, {4, 15}, {2, 12}}, {{12, 16}, {16, 15}, {18, 12}}},
    {{3, 1}, {{7, 16}, {6, 18}, {8, 19}}, kBackArmAtRest},
    {{4, 1}, {{7, 16}, {5, 17}, {5, 19}}, {{12, 16}, {13, 18}, {16, 18}}},
    {{5, 1}, {{7, 16}, {7, 18}, {9, 19}}, {{12, 16}, {12, 17}, {13, 19}}},
    {{6, 1}, {{7, 16}, {8, 18}, {11, 18}}, {{11, 16}, {11, 17}, {11, 19}}},
};

/// The arms that turn with what is aimed, as they are when it points ahead: closed on a shaft, and below a barrel. The
/// back ones begin behind the chest, so that they can be moved outwards.
constexpr int kAimingColumn = 9;
struct AimingArms {
    Limb front;
    Limb back;
};
constexpr AimingArms kAimingArms[] = {
    {{{8, 16}, {12, 17}, {16, 16}}, {{8, 16}, {13, 16}, {17, 16}}},
    {{{8, 16}, {11, 18}, {15, 18}}, {{8, 16}, {13, 18}, {17, 18}}},
};

/// One foot through the stride: how far ahead of the body it is, and how high. The other is half a stride behind.
constexpr Spot kStride[] = {{1, 1},  {2, 2},  {4, 1},  {4, 0},  {3, 0},  {2, 0},  {0, 0},
                            {-1, 0}, {-2, 0}, {-4, 1}, {-4, 2}, {-3, 2}, {-1, 2}, {0, 1}};
constexpr int kStrideLength = 14;
constexpr int kAnkleRow = 24;

struct Nearest {
    float distance = 99;
    int along = 0;
    bool lit = false;
};

Nearest NearestOnLimb(const Limb& limb, int x, int y) {
    const Spot bones[2][2] = {{limb.root, limb.joint}, {limb.joint, limb.end}};
    Nearest best;
    for (int bone = 0; bone < 2; ++bone) {
        const auto [from, to] = bones[bone];
        const float runX = to.x - from.x;
        const float runY = to.y - from.y;
        const float offX = x + 0.5f - from.x;
        const float offY = y + 0.5f - from.y;
        const float t = std::clamp((offX * runX + offY * runY) / (runX * runX + runY * runY), 0.0f, 1.0f);
        const float dx = offX - t * runX;
        const float dy = offY - t * runY;
        if (const float distance = std::sqrt(dx * dx + dy * dy); distance < best.distance) {
            best = {distance, static_cast<int>((bone + t) * 50), dx + dy < 0};
        }
    }
    return best;
}

/// A limb two pixels thick inside its outline, which fades at the root so that the limb joins the body. A fist is
/// wider, with a crease at the wrist that tells it from its sleeve.
Canvas PaintLimb(const Limb& limb, const Covering& covering, bool far, bool fist = false) {
    constexpr int kWrist = 76;
    constexpr int kFist = 87;
    const auto inside = [&](int x, int y) {
        const Nearest nearest = NearestOnLimb(limb, x, y);
        int bulge = fist && nearest.along >= kFist ? 1 : 0;
        for (const Band& band : covering) {
            bulge = nearest.along >= band.from && nearest.along <= band.to ? std::max(band.bulge, bulge) : bulge;
        }
        return nearest.distance < 1.1f + 0.5f * bulge;
    };
    return Painted(kWidth, kHeight, [&](int x, int y) {
        const Nearest nearest = NearestOnLimb(limb, x, y);
        const bool core = inside(x, y);
        const bool rim = inside(x - 1, y) || inside(x + 1, y) || inside(x, y - 1) || inside(x, y + 1);
        const int edge = nearest.along < 10 && x > 6 && x < 13 ? kShadow : kOutline;
        const bool crease = fist && nearest.along >= kWrist && nearest.along < kFist;
        const int shade = !core ? edge : crease ? kShadow : (nearest.lit ? kLight : kBase) - (far ? 1 : 0);
        Rgba color = kClear;
        for (const Band& band : covering) {
            if ((core || rim) && nearest.along >= band.from && nearest.along <= band.to) {
                color = band.ramp[shade];
            }
        }
        return color;
    });
}

/// An arm with what its hand is in, which points the way the forearm does.
Canvas PaintArm(const Limb& limb, const Covering& covering, const Canvas& glove, bool far, bool fist = false) {
    constexpr int kKnuckleRow = 3;
    constexpr int kReach = 8;
    Canvas arm = PaintLimb(limb, covering, far, fist);
    if (glove.width() == 0) {
        return arm;
    }
    Canvas hanging(2 * kReach, 2 * kReach);
    hanging.Draw(far ? glove.Tinted(kInk, 15) : glove, kReach - glove.width() / 2, kReach - kKnuckleRow);
    hanging.OutlineInOwnShades();
    const int right = limb.end.x - limb.joint.x;
    const int down = limb.end.y - limb.joint.y;
    const bool level = right >= std::abs(down);
    arm.Draw(level      ? hanging.Turned(3)
             : down < 0 ? hanging.FlippedDown()
                        : hanging,
             limb.end.x - kReach, limb.end.y - kReach);
    return arm;
}

Limb LegInPose(int pose, bool far, Stride stride = Stride::Free) {
    if (pose < kJumpPose) {
        const int x = far ? 12 : 8;
        return {{x, 21}, {x, 22}, {x, kAnkleRow}};
    }
    if (pose == kJumpPose) {
        return far ? Limb{{11, 21}, {13, 21}, {13, 23}} : Limb{{9, 21}, {8, 22}, {6, kAnkleRow}};
    }
    Spot foot = kStride[(pose - kFirstWalkPose + (far ? kStrideLength / 2 : 0)) % kStrideLength];
    foot.y = stride == Stride::Skirted ? std::min(foot.y, 1) : foot.y;
    const Spot hip{far ? 11 : 9, 20 - Lift(pose)};
    const Spot ankle{10 + foot.x, kAnkleRow - foot.y};
    return {hip, {(hip.x + ankle.x + 1 + foot.y) / 2, (hip.y + ankle.y + 1) / 2}, ankle};
}

Canvas PaintLeg(const Limb& limb, bool far, const Covering& covering, const Canvas& shoe) {
    Canvas leg = PaintLimb(limb, covering, far);
    leg.Draw(far ? shoe.Tinted(kInk, 15) : shoe, limb.end.x - 2, limb.end.y + 3 - shoe.height());
    return leg;
}

Canvas LegShape(const Limb& limb) {
    return PaintLeg(limb, false, {{Ramp::Around(kWhite)}}, Canvas(4, 3, kWhite));
}

/// The row of the ankle below a column. Between the feet it runs from one to the other.
int AnkleBelow(int x, const Spot& rear, const Spot& front) {
    constexpr int kToes = 2;
    if (front.x - rear.x <= kToes) {
        return std::max(rear.y, front.y);
    }
    const int from = rear.x + kToes;
    const int to = std::max(front.x - kToes, from + 1);
    return rear.y + (front.y - rear.y) * (std::clamp(x, from, to) - from) / (to - from);
}

/// A woman's torso is drawn in at the waist, unless it is wider than the body there.
Canvas Waisted(Canvas torso) {
    for (const int y : {18, 19}) {
        if (!torso.Filled(5, y)) {
            torso.Set(7, y, torso.At(6, y));
            torso.Set(6, y, kClear);
        }
    }
    if (!torso.Filled(14, 19)) {
        torso.Set(12, 19, torso.At(13, 19));
        torso.Set(13, 19, kClear);
    }
    return torso;
}

} // namespace

int Lift(int pose) {
    return (pose >= 7 && pose <= 9) || (pose >= 14 && pose <= 16) ? 1 : 0;
}

Canvas Placed(const ArtBook& art, const std::string& sprite, const std::vector<Ramp>& ramps) {
    const Entry& header = art.SpriteOf(sprite).header;
    Canvas pose(kWidth, kHeight);
    pose.Draw(art.Paint(sprite, ramps), header.Number("left", 0), header.Number("top", 0));
    if (header.Has("rim")) {
        pose.OutlineInOwnShades();
    }
    return pose;
}

Canvas Dimmed(const Canvas& picture, const Entry& header) {
    constexpr Rgba kMidnight{6, 16, 30, 255};
    return picture.Tinted(kMidnight, header.Number("dim", 0));
}

Canvas PoseSheet(const std::function<Canvas(int pose)>& paint, int firstPose) {
    std::vector<Canvas> poses;
    for (int pose = firstPose; pose < kPoses; ++pose) {
        poses.push_back(paint(pose));
    }
    return Stacked(poses);
}

Canvas Bobbing(const Canvas& still, int firstPose, int looseFrom) {
    // What is as tall as the pose keeps its outline when it is lifted, and loses the row below.
    const bool isTall = std::ranges::any_of(still.Cropped(0, 0, still.width(), 1).pixels(), &Rgba::visible);
    return PoseSheet(
        [&](int pose) {
            const int wind = pose == kJumpPose || Lift(pose) == 1 ? 3 : pose > kFirstWalkPose ? 2 : 0;
            return Painted(still.width(), kHeight, [&](int x, int y) {
                const int row = isTall && y == 0 ? 0 : y + Lift(pose);
                return still.At(x + std::max(row - looseFrom, 0) * wind / 8, row);
            });
        },
        firstPose);
}

Canvas CompositeSheet(const UpperBody& body) {
    Canvas sheet(10 * kWidth, 4 * kHeight);
    const auto put = [&](int column, int row, const Canvas& cell) { sheet.Draw(cell, column * kWidth, row * kHeight); };
    for (const int column : {0, 1}) {
        put(column, 0, body.torso);
        put(column, 2, Waisted(body.torso));
    }
    for (const int row : {1, 3}) {
        put(0, row, body.shoulder);
        sheet.Draw(body.shoulder.FlippedAcross().Tinted(kInk, 20), kWidth - 1, row * kHeight);
    }
    for (const auto& [cell, front, back] : kArmCells) {
        const bool isUsing = cell.y == 0 && cell.x > 2;
        put(cell.x, cell.y, PaintArm(front, body.frontArm, body.glove, false, isUsing));
        put(cell.x, cell.y + 2, PaintArm(back, body.backArm, body.glove, true));
    }
    // The arms that the game turns hang straight down, each row shorter than the last.
    for (int row = 0; row < 4; ++row) {
        put(7, row, PaintArm({{7, 14}, {7, 17 - row / 2}, {7, 21 - row}}, body.frontArm, body.glove, false));
        put(8, row, PaintArm({{13, 15}, {13, 17 - row / 2}, {13, 20 - row}}, body.backArm, body.glove, true));
    }
    for (int hold = 0; hold < 2; ++hold) {
        put(kAimingColumn, hold, PaintArm(kAimingArms[hold].front, body.frontArm, body.glove, false, true));
        put(kAimingColumn, hold + 2, PaintArm(kAimingArms[hold].back, body.backArm, body.glove, true, true));
    }
    return sheet;
}

Canvas LegSheet(const Covering& legs, const Canvas& shoe, Stride stride) {
    return PoseSheet([&](int pose) {
        const Limb nearLeg = LegInPose(pose, false, stride);
        // Skin, trousers and shoes are separate sheets, so each must leave out what the near leg hides.
        const Canvas hidden = LegShape(nearLeg);
        const Canvas far = PaintLeg(LegInPose(pose, true, stride), true, legs, shoe);
        Canvas both =
            Painted(kWidth, kHeight, [&](int x, int y) { return hidden.Filled(x, y) ? kClear : far.At(x, y); });
        both.Draw(PaintLeg(nearLeg, false, legs, shoe), 0, 0);
        return both;
    });
}

Canvas SkirtSheet(const Ramp& cloth, const Ramp& trim, int hem, bool open, Stride stride) {
    constexpr int kInstep = 24;
    constexpr int kGround = 26;
    constexpr int kBack = 6;
    constexpr int kFront = 13;
    return PoseSheet([&](int pose) {
        // A long one falls to the ground over both feet, and any other ends above each of them.
        const bool isLong = !open && hem > kInstep;
        const int top = 20 - Lift(pose);
        const int bottom = isLong ? kGround : hem - Lift(pose);
        // What is short swings out with the step alone.
        const int flare = pose < kJumpPose ? 1 : (open || isLong ? 2 : 1) + Lift(pose);
        Spot rear = LegInPose(pose, false, stride).end;
        Spot front = LegInPose(pose, true, stride).end;
        if (front.x < rear.x) {
            std::swap(rear, front);
        }
        // The bare legs below it stride freely, and nothing of them may stick out above the hem.
        Canvas legs = LegShape(LegInPose(pose, false));
        legs.Draw(LegShape(LegInPose(pose, true)), 0, 0);
        const auto spreadAt = [&](int y) { return ((y - top) * flare + 2) / 4; };
        const auto hemAt = [&](int x) { return isLong ? bottom : std::min(bottom, AnkleBelow(x, rear, front)); };
        const auto inside = [&](int x, int y) {
            int left = kBack - spreadAt(y);
            int right = open ? 10 - spreadAt(y) : kFront + spreadAt(y) * 2 / 3;
            for (const Spot& ankle : {rear, front}) {
                const int rows = ankle.y - top;
                const int beyond = isLong ? 3 : 1;
                const auto drape = [&](int from, int to) {
                    return from + (to - from) * std::min(y - top, rows) / rows;
                };
                left = open ? left : std::min(left, drape(kBack, ankle.x - beyond));
                right = open ? right : std::max(right, drape(kFront, ankle.x + beyond));
            }
            // The hem is round at its ends.
            left += y == hemAt(left) ? 1 : 0;
            right -= y == hemAt(right) && !open ? 1 : 0;
            return y >= top && y <= hemAt(x) && ((x >= left && x <= right) || (!open && legs.Filled(x, y)));
        };
        return Painted(kWidth, kHeight, [&](int x, int y) {
            if (!inside(x, y)) {
                return kClear;
            }
            const bool edge = !inside(x - 1, y) || !inside(x + 1, y) || !inside(x, y + 1);
            const int shade = edge                         ? kOutline
                              : !inside(x - 2, y)          ? kLight
                              : (x + spreadAt(y)) % 3 == 0 ? kShadow
                                                           : kBase;
            return (!edge && !inside(x, y + 2) ? trim : cloth)[shade];
        });
    });
}

} // namespace sod::bake::figure
