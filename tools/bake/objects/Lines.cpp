// The objects that join up into lines: platforms, tracks and wires.
#include "bake/objects/Lines.h"

#include "bake/objects/Motifs.h"
#include "bake/objects/ObjectFacts.h"
#include "content/ids/TileID.h"

namespace sod::bake::objects {
namespace {

constexpr int kCell = 8;
constexpr int kPitch = 9;

/// What each platform frame shows at its left and right: `-` runs on, `|` ends, `b` is bracketed to a block.
/// A slash is a flight of stairs, and an angle is what is seen of its underside in the cell below.
constexpr std::array<std::string_view, kPlatformFrames> kPlatformEnds{
    "--", "-|", "|-", "b-", "-b", "||", "b|", "|b", "/",  "<", "\\", ">", "--", "--",
    "--", "-|", "|-", "<",  ">",  "/",  "\\", "/",  "\\", "/", "\\", "/", "\\"};

/// What hangs below the boards, by the way of building: two rows of outline pixels.
std::array<std::string_view, 2> UndersideOf(std::string_view build) {
    constexpr std::array<std::array<std::string_view, 3>, 10> kUndersides{{{"log", "00...000", "........"},
                                                                           {"masonry", "00000000", "000..000"},
                                                                           {"grown", ".00..0..", "..0....."},
                                                                           {"spiny", "0..0..0.", "........"},
                                                                           {"bone", "000..000", "0......0"},
                                                                           {"crystal", ".000.00.", "..0....."},
                                                                           {"machine", "0..00..0", "...00..."},
                                                                           {"ornate", "00....00", "0......0"},
                                                                           {"soft", "0000..00", ".00....."},
                                                                           {"rough", ".00.000.", "..0..0.."}}};
    const auto found = std::ranges::find(kUndersides, build, [](const auto& row) { return row[0]; });
    return found == kUndersides.end() ? std::array<std::string_view, 2>{"", ""} : std::array{(*found)[1], (*found)[2]};
}

Canvas RisingStairs(const Ramp& ramp) {
    Canvas cell(kCell, kCell);
    cell.Line({0, 7}, {7, 0}, ramp[kShadow]);
    cell.Line({1, 7}, {7, 1}, ramp[kShadow]);
    cell.Line({2, 7}, {7, 2}, ramp[kOutline]);
    for (const Spot tread : {Spot{0, 4}, {4, 0}}) {
        cell.Draw(Solid(Canvas(4, 3, kWhite), ramp), tread.x, tread.y);
        cell.Rect(tread.x, tread.y + 1, 4, 1, ramp[kLight]);
    }
    return cell;
}

Canvas UnderRisingStairs(const Ramp& ramp) {
    Canvas cell(kCell, kCell);
    cell.Set(0, 0, ramp[kShadow]);
    cell.Set(1, 0, ramp[kOutline]);
    cell.Set(0, 1, ramp[kOutline]);
    return cell;
}

Canvas Rail(const ArtBook& art, const TrackFacts& piece, int frame) {
    const Ramp steel = art.RampOf("steel");
    const Ramp sleeper = art.RampOf(piece.pressure ? "red" : "wood");
    const Ramp boost = art.RampOf("yellow");
    Canvas cell(kCell, kCell);
    int lastRail = -1;
    for (int x = 0; x < kCell; ++x) {
        const int y = piece.rail[static_cast<std::size_t>(x)];
        if (y < 0) {
            continue;
        }
        lastRail = x;
        const bool isLit = piece.boost != 0 && Canvas::Wrap(x - piece.boost * frame, 5) < 2;
        cell.Set(x, y, isLit ? boost[kLight] : steel[kLight]);
        cell.Set(x, y + 1, piece.boost != 0 ? boost[isLit ? kBase : kOutline] : steel[kShadow]);
        cell.Set(x, y + 2, x % 4 == 1 || x % 4 == 2 ? sleeper[kBase] : steel[kOutline]);
        cell.Set(x, y + 3, x % 4 == 1 || x % 4 == 2 ? sleeper[kOutline] : kClear);
    }

    // A piece with a long gap ends in a buffer, whose post stands where the rail stops.
    const auto gap = static_cast<int>(std::ranges::count(piece.rail, -1));
    if (gap > 2) {
        cell.Draw(Solid(Canvas(3, kCell, kWhite), sleeper), piece.rail.front() < 0 ? gap - 3 : lastRail + 1, 0);
    }
    return cell;
}

/// `ways` has the bits 1 up, 2 right, 4 down and 8 left.
Canvas Wire(const Ramp& ramp, int ways, bool inJunction) {
    Canvas cell(kCell, kCell);
    const auto run = [&](int left, int top, int width, int height) {
        cell.Rect(left, top, width, height, ramp[kShadow]);
        cell.Rect(left, top, width == 2 ? 1 : width, width == 2 ? height : 1, ramp[kLight]);
    };
    constexpr std::array<std::array<int, 4>, 4> kArms{{{3, 0, 2, 3}, {5, 3, 3, 2}, {3, 5, 2, 3}, {0, 3, 3, 2}}};
    for (std::size_t way = 0; way < kArms.size(); ++way) {
        if ((ways >> way & 1) != 0) {
            run(kArms[way][0], kArms[way][1], kArms[way][2], kArms[way][3]);
        }
    }
    if (!inJunction) {
        cell.Rect(3, 3, 2, 2, ramp[kBase]);
    }
    return cell;
}

} // namespace

Canvas PlatformCell(const Look& look, int frame) {
    const Ramp& ramp = look.ramps[0];
    const std::string_view ends = kPlatformEnds[static_cast<std::size_t>(frame)];
    if (ends.size() == 1) {
        const bool isAbove = ends == "/" || ends == "\\";
        const Canvas rising = isAbove ? RisingStairs(ramp) : UnderRisingStairs(ramp);
        return ends == "/" || ends == "<" ? rising : rising.FlippedAcross();
    }

    Canvas cell(kCell, kCell);
    cell.Rect(0, 0, kCell, 4, ramp[kOutline]);
    cell.Rect(0, 1, kCell, 1, ramp[kLight]);
    cell.Rect(0, 2, kCell, 1, ramp[kBase]);
    cell.Rect(5, 1, 1, 2, ramp[kShadow]);
    cell.Set(2, 2, look.ramps[1][kBase]);
    for (int row = 4; const std::string_view pixels : UndersideOf(look.build)) {
        for (int x = 0; const char pixel : pixels) {
            cell.Set(x++, row, pixel == '0' ? ramp[kOutline] : kClear);
        }
        ++row;
    }
    for (const char end : ends) {
        if (end == '|') {
            cell.Rect(0, 1, 1, 2, ramp[kOutline]);
        } else if (end == 'b') {
            cell.Polygon({{0, 4}, {4, 4}, {0, 8}}, ramp[kShadow]);
            cell.Line({3, 4}, {0, 7}, ramp[kOutline]);
        }
        cell = cell.FlippedAcross();
    }
    return cell;
}

void BakeTracks(Tray& tray) {
    constexpr int kBoosterFrames = 5;
    const ArtBook& art = tray.art();
    Canvas sheet(8 * kPitch, 8 * kPitch);
    for (const TrackFacts& piece : TrackPieces()) {
        for (int frame = 0; frame < (piece.boost != 0 ? kBoosterFrames : 1); ++frame) {
            sheet.Draw(Rail(art, piece, frame), piece.corner.x / 2, piece.corner.y / 2 + frame * kPitch);
        }
    }
    sheet.Draw(art.Paint("track-decorations"), 0, 6 * kPitch);
    tray.Add(Numbered("Tiles_", TileID::MinecartTrack), sheet);
}

void BakeWires(Tray& tray) {
    constexpr int kWays = 16;
    constexpr std::array<std::string_view, 4> kColors{"red", "blue", "green", "yellow"};
    Canvas sheet(kWays * kPitch, 16 * kPitch);
    for (int row = 0; row < 16; ++row) {
        const Ramp ramp = tray.art().RampOf(kColors[static_cast<std::size_t>(row % 4)]);
        for (int ways = 0; ways < kWays; ++ways) {
            sheet.Draw(Wire(ramp, ways, row >= 4), ways * kPitch, row * kPitch);
        }
    }
    tray.Add("WiresNew", sheet);

    // Items that carry wire are marked with a knot from the fourth row of these.
    constexpr std::array<const char*, 4> kMarkSheets{"Wires", "Wires2", "Wires3", "Wires4"};
    for (std::size_t wire = 0; wire < kColors.size(); ++wire) {
        Canvas mark(5 * kPitch, 4 * kPitch);
        mark.Draw(Solid(Canvas(4, 4, kWhite), tray.art().RampOf(kColors[wire])), 2, 3 * kPitch + 2);
        tray.Add(kMarkSheets[wire], mark);
    }
}

} // namespace sod::bake::objects
