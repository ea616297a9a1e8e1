#include "bake/objects/Carpentry.h"

#include <algorithm>
#include <array>

namespace sod::bake::objects {
namespace {

constexpr std::array<std::string_view, 11> kBuilds{"plank",   "log",     "masonry", "grown", "spiny", "bone",
                                                   "crystal", "machine", "ornate",  "soft",  "rough"};

/// How far the two long sides of a part stand out from its plain width, at `at` of `length` pixels.
struct Bulge {
    int before = 0;
    int after = 0;
};

Bulge BulgeOf(std::string_view build, int at, int length) {
    const int fromEnd = std::min(at, length - 1 - at);
    if (build == "log") {
        return {at == length / 2 ? 1 : 0, at == length / 3 || at == length / 3 + 1 ? 1 : 0};
    }
    if (build == "masonry") {
        return fromEnd < 2 ? Bulge{1, 1} : Bulge{};
    }
    if (build == "grown") {
        const int bend = at / 3 % 4;
        return {bend == 1 ? 1 : bend == 3 ? -1 : 0, bend == 3 ? 1 : bend == 1 ? -1 : 0};
    }
    if (build == "spiny") {
        return {at % 3 == 1 ? 1 : 0, at % 3 == 2 ? 1 : 0};
    }
    if (build == "bone") {
        return fromEnd == 1 || fromEnd == 0 ? Bulge{1, 1} : Bulge{};
    }
    if (build == "crystal") {
        return at == length / 2 || at == length / 2 - 1 ? Bulge{1, 0} : Bulge{};
    }
    if (build == "machine") {
        return at % 5 == 2 ? Bulge{1, 1} : Bulge{};
    }
    if (build == "ornate") {
        return at == length - 1 || at == length - 2 || at % 6 == 1 ? Bulge{1, 1} : Bulge{};
    }
    if (build == "soft") {
        return at >= length * 2 / 3 && fromEnd > 0 ? Bulge{1, 1} : Bulge{};
    }
    if (build == "rough") {
        return {at % 5 == 1 || at % 5 == 2 ? 1 : 0, at % 4 == 3 ? 1 : 0};
    }
    return {};
}

/// How many pixels a face's edge lies in from its corner, `at` pixels from that corner.
int CornerOf(std::string_view build, int at) {
    constexpr std::array<int, 4> kRound{3, 1, 1, 0};
    constexpr std::array<int, 4> kCurl{2, 3, 1, 0};
    const auto step = static_cast<std::size_t>(std::min(at, 3));
    if (build == "soft") {
        return kRound[step];
    }
    if (build == "crystal") {
        return std::max(0, 3 - at);
    }
    if (build == "ornate") {
        return kCurl[step];
    }
    if (build == "log" || build == "bone" || build == "grown") {
        return at == 0 ? 1 : 0;
    }
    if (build == "machine") {
        return std::max(0, 2 - at);
    }
    if (build == "masonry") {
        return at < 2 ? 2 : 0;
    }
    return build == "rough" ? std::max(0, 2 - at) : build == "spiny" ? (at == 0 ? 2 : 0) : 0;
}

/// What is missing from the top of a face in one column.
int NotchOf(std::string_view build, int x, int width) {
    if (build == "log") {
        return x % 4 == 3 ? 1 : 0;
    }
    if (build == "bone") {
        return x % 5 == 2 && x > 1 && x < width - 2 ? 1 : 0;
    }
    if (build == "grown") {
        return x / 3 % 2;
    }
    if (build == "spiny") {
        return x % 3 == 0 ? 0 : 1;
    }
    if (build == "rough") {
        return x * 3 / 4 % 3 == 1 ? 1 : 0;
    }
    return 0;
}

} // namespace

bool IsBuild(std::string_view build) {
    return std::ranges::find(kBuilds, build) != kBuilds.end();
}

Canvas PostShape(std::string_view build, int width, int height) {
    Canvas shape(width + 2, height + 2);
    for (int y = 0; y < height; ++y) {
        const Bulge bulge = BulgeOf(build, y, height);
        shape.Rect(1 - bulge.before, 1 + y, width + bulge.before + bulge.after, 1, kWhite);
    }
    if (build == "crystal" && height > 6) {
        shape.Rect(0, 1, 2, 2, kClear);
        shape.Rect(width, 1, 2, 1, kClear);
    }
    return shape;
}

Canvas BeamShape(std::string_view build, int width, int height) {
    Canvas shape(width + 2, height + 2);
    for (int x = 0; x < width; ++x) {
        const Bulge bulge = BulgeOf(build, x, width);
        shape.Rect(1 + x, 1, 1, height + std::max(0, bulge.after), kWhite);
    }
    if (build == "soft" || build == "log" || build == "ornate") {
        shape.Set(1, 1, kClear);
        shape.Set(width, 1, kClear);
    }
    if (build == "crystal" || build == "ornate") {
        shape.Rect(1, height, 2, 2, kClear);
        shape.Rect(width - 1, height, 2, 2, kClear);
    }
    return shape;
}

Canvas PanelShape(std::string_view build, int width, int height) {
    Canvas shape(width + 2, height + 2);
    for (int x = 0; x < width; ++x) {
        const int side = std::min(x, width - 1 - x);
        const int top = std::max(CornerOf(build, side), NotchOf(build, x, width));
        const int bottom = build == "soft" || build == "crystal" ? CornerOf(build, side) / 2 : 0;
        shape.Rect(1 + x, 1 + top, 1, height - top - bottom, kWhite);
    }
    return shape;
}

} // namespace sod::bake::objects
