/*
 * Paints the land of a backdrop as a stack of ridges, from the farthest down to the nearest, and
 * separately the sky's gradient. DrawLandscape reads the scenery's first word as the shape of the
 * land, its second as the land's colors and the rest as what grows there, while the depth entry
 * gives size, spacing and haze. For each row it fills a Ridge and passes it to the function for
 * that shape. Later rows paint over earlier ones, and the same holds inside a row, so the order of
 * drawing decides what hides what. All rows share one Dice, so each roll affects what follows.
 */
#include "bake/scenery/Landscape.h"

#include "bake/kit/Puff.h"
#include "bake/scenery/Props.h"

#include <cmath>
#include <numbers>

namespace sod::bake {
namespace {

/// Enough land below the ground line for a tall screen over a deep valley.
constexpr int kDepthBelowGround = 380;
constexpr Rgba kClearAir = Hex(0xa6d0f0);

/// One ridge of a layer, with everything that is drawn on it.
struct Ridge {
    // References only, so a Ridge must not outlive the call that made it. The canvas and the dice
    // can be changed through it even where it is const.
    const ArtBook& art;
    const Entry& scenery;
    const Entry& depth;
    Canvas& canvas;
    Dice& dice;
    int level;
    int swell;
    int haze;

    Rgba Air() const { return scenery.Has("air") ? art.ColorOf(scenery.Text("air"), scenery) : kClearAir; }
    Ramp Hazed(std::string_view ramp) const { return art.RampOf(ramp, scenery).Tinted(Air(), haze); }
    Ramp Land() const { return Hazed(scenery.Word(1)); }
    void FillDown(int x, int top, Rgba color) const { canvas.Rect(x, top, 1, canvas.height() - top, color); }
};

/// A height from -1 to 1 for each column, which meets itself at the picture's sides.
std::vector<double> Waves(int width, int wavelength, Dice& dice) {
    std::vector<double> heights(static_cast<std::size_t>(width));
    const int slowest = std::max(1, width / wavelength);
    // Whole numbers of cycles are what make the sides meet. A width of 512 and a wavelength of 230
    // give 2, 3 and 7 cycles. The weights add up to 1, which keeps the sum between -1 and 1.
    for (const auto& [cycles, weight] : {std::pair{slowest, 0.55}, {slowest + 1, 0.3}, {3 * slowest + 1, 0.15}}) {
        const double phase = dice.Roll(0, 628) / 100.0;
        for (int x = 0; x < width; ++x) {
            heights[static_cast<std::size_t>(x)] +=
                weight * std::sin(phase + 2 * std::numbers::pi * cycles * x / width);
        }
    }
    return heights;
}

std::vector<int> Skyline(const Ridge& ridge) {
    std::vector<int> tops;
    for (const double wave : Waves(ridge.canvas.width(), 230, ridge.dice)) {
        // Rows count downward, so a positive wave is subtracted to lift the land.
        tops.push_back(ridge.level - static_cast<int>(std::lround(wave * ridge.swell)));
    }
    return tops;
}

/// Mist lies about the feet of what stands on a ridge. Where fog hides the land itself, nothing ends in a straight cut.
void SinkIntoMist(Canvas& prop, Rgba land) {
    const int top = prop.height() * 55 / 100;
    for (int y = top; y < prop.height(); ++y) {
        // Rounded down to steps of 12, so the mist lies in visible bands. In a prop 100 high it
        // starts at row 55, reaches 48 at row 77 and ends at 96, just short of the land's own
        // color.
        const int share = 100 * (y - top) / (prop.height() - top) / 12 * 12;
        for (int x = 0; x < prop.width(); ++x) {
            if (prop.Filled(x, y)) {
                prop.Set(x, y, Mix(prop.At(x, y), land, share));
            }
        }
    }
}

/// One of what grows here, drawn by lot.
Canvas PropOf(const Ridge& ridge) {
    const Entry& scenery = ridge.scenery;
    // There have to be at least three words here, which callers check before they ask for a prop.
    const std::string& word = scenery.Word(ridge.dice.Roll(2, scenery.WordCount() - 1));
    const std::size_t colon = word.find(':');
    // A word reads shape, colon, ramp. Without a colon the search gives npos, and adding 1 wraps
    // it to 0, so the whole word serves as both shape and ramp.
    PropColors colors{ridge.Hazed(word.substr(colon + 1)), ridge.Hazed("bark"), std::nullopt};
    if (scenery.Has("cap")) {
        colors.snow = ridge.Hazed(scenery.Text("cap"));
    }
    const int height = ridge.depth.Number("size", 0) * ridge.dice.Roll(65, 115) / 100;
    std::optional<Canvas> prop = DrawProp(word.substr(0, colon), height, colors, ridge.dice);
    if (!prop) {
        // The line after this relies on Fail not returning, since it takes the prop out of the
        // optional.
        scenery.Fail("there is no shape for '" + word + "'");
    }
    return *std::move(prop);
}

void PlantProp(const Ridge& ridge, const Canvas& prop, int x, int ground) {
    // Sets the foot a few rows below the ground, 5 for a size of 42, so that land painted
    // afterwards covers it.
    const int depth = 2 + ridge.depth.Number("size", 0) / 14;
    ridge.canvas.DrawWrappedAcross(prop, x - prop.width() / 2, ground + depth - prop.height());
}

/// Soil heaped against both sides of a foot, so that what is broad rises out of the land and does not end in a cut.
void HeapAround(std::vector<int>& tops, const Canvas& prop, int middle) {
    int foot = 0;
    for (int x = 0; x < prop.width(); ++x) {
        // Only the lowest row counts: a thin trunk gets a small heap and a broad boulder a large
        // one.
        foot += prop.Filled(x, prop.height() - 1) ? 1 : 0;
    }
    const int columns = static_cast<int>(tops.size());
    for (int x = -foot; x <= foot; ++x) {
        // One side is heaped to a third of the foot's width and the other to a fifth. Whether the
        // middle is even or odd decides which, so the heaps don't all look alike.
        const int height = foot / ((x < 0) == (middle % 2 == 0) ? 3 : 5);
        // Zero at the edge of the foot, where the heap is highest, and equal to `foot` both in the
        // middle and a whole width away, where it is flat. With a foot of 12 the higher side rises
        // 4 rows at column 6, 3 at column 3 and none at 0 or 12.
        const int fromCorner = std::abs(2 * std::abs(x) - foot);
        tops[static_cast<std::size_t>((middle + x + columns) % columns)] -=
            foot == 0 ? 0 : height * (foot * foot - fromCorner * fromCorner) / (foot * foot);
    }
}

void PlantProps(const Ridge& ridge, std::vector<int>& tops) {
    const Entry& scenery = ridge.scenery;
    const int size = ridge.depth.Number("size", 0);
    if (scenery.WordCount() < 3 || size == 0) {
        return;
    }
    // A size of 44 at the default of 100 gives 20, and steps from 11 to 30. The minimum of 3 keeps
    // each step above zero, without which the loop would not end.
    const int spacing = std::max(3, size * scenery.Number("sparse", 100) / 220);
    for (int x = 0; x < ridge.canvas.width(); x += ridge.dice.Roll(spacing / 2 + 1, spacing * 3 / 2)) {
        // A clearing now and then lets the next layer show through.
        x += ridge.dice.OneIn(6) ? size : 0;
        Canvas prop = PropOf(ridge);
        SinkIntoMist(prop, ridge.Land()[kLight]);
        // A clearing can push `x` past the right side, so the column is wrapped. The prop goes in
        // before its own heap is raised, which leaves its foot buried deeper.
        PlantProp(ridge, prop, x, tops[static_cast<std::size_t>(x) % tops.size()]);
        HeapAround(tops, prop, x);
    }
}

void DrawHills(const Ridge& ridge) {
    const Ramp land = ridge.Land();
    std::vector<int> tops = Skyline(ridge);
    const std::vector<double> sunlit = Waves(ridge.canvas.width(), 70, ridge.dice);
    // Has to come before the land is filled in: it raises `tops`, and the fill then covers the
    // feet of the props.
    PlantProps(ridge, tops);
    for (int x = 0; x < ridge.canvas.width(); ++x) {
        const int top = tops[static_cast<std::size_t>(x)];
        // From 2 to 8 rows of sunlight. With 5, the top 5 rows are light, base follows, and from
        // row 26 on it is darker.
        const auto band = static_cast<int>(5 + 3 * sunlit[static_cast<std::size_t>(x)]);
        ridge.FillDown(x, top, land[kBase]);
        ridge.canvas.Rect(x, top, 1, band, land[kLight]);
        ridge.FillDown(x, top + 16 + 2 * band, Mix(land[kBase], land[kShadow], 50));
    }
    const int size = ridge.depth.Number("size", 0);
    // Draw, unlike the calls above for props, does not wrap, so shrubs stop one `size` short of
    // the right side. They are less than half that wide.
    for (int x = 0; size > 20 && x < ridge.canvas.width() - size; x += ridge.dice.Roll(size / 2, 2 * size)) {
        Canvas shrub(size * ridge.dice.Roll(25, 45) / 100, size / 6);
        // The puff is half as high again as its canvas, so its lower part is cut off and the shrub
        // sits flat on the land.
        DrawPuff(shrub, {0, 0, shrub.width(), shrub.height() * 3 / 2}, 4, land.Tinted(land[kShadow], 35), ridge.dice);
        ridge.canvas.Draw(shrub, x, tops[static_cast<std::size_t>(x)] + ridge.dice.Roll(2, 14) - shrub.height() / 2);
    }
}

/// One peak: a lit face and a shaded one, parted by a wandering crest.
void DrawPeak(const Ridge& ridge, Spot summit, double slope) {
    const Ramp land = ridge.Land();
    const bool capped = ridge.scenery.Has("cap");
    const Ramp cap = capped ? ridge.art.RampOf(ridge.scenery.Text("cap"), ridge.scenery).Tinted(ridge.Air(), 25) : land;
    const std::uint32_t seed = ridge.dice.NewSeed();
    const int snowLine = ridge.level - ridge.swell / 2;
    int left = 0;
    int right = 0;
    for (int y = summit.y; y < ridge.level + 30; ++y) {
        const int drop = y - summit.y;
        // The shift grows with the distance from the summit and stays within 12 columns from 24
        // rows down, so the top remains a point. The strands lie 64 apart in the noise, which lets
        // the crest and both sides wander on their own.
        const auto wander = [&](int strand, int cell) {
            return (Billow(y, strand * 64, cell, 1024, seed) - 128) * std::min(drop, 24) / 256;
        };
        const int reach = static_cast<int>(drop * slope + 1);
        const int crest = wander(0, 8) + drop / 5;
        // A cliff would look like a cut where nearer land hides the slope below it.
        const int least = drop % 2;
        // The sides never draw in again, whatever the noise does, and each gains at least one
        // column every second row.
        left = std::min(left - least, -reach + wander(1, 8) / 2);
        right = std::max(right + least, reach + wander(2, 8) / 2);
        for (int x = left; x <= right; ++x) {
            // Sampling the noise along a slant makes the gullies run down and away from the crest,
            // in opposite directions on the two faces.
            const bool gully = drop > 12 && Billow(x + (x < crest ? drop : -drop) * 3 / 4, y / 4, 8, 1024, seed) > 185;
            // Moves one place along the ramp at a gully, so `kLight - 1` and `kShadow + 1` both
            // have to be valid places in it.
            const int shade = (x < crest ? kLight : kShadow) + (gully ? (x < crest ? -1 : 1) : 0);
            // Snow reaches 15 rows farther down in gullies than beside them, and the noise frays
            // its edge by up to 12 more.
            const bool snowy = capped && y < snowLine + Billow(x, 0, 4, 1024, seed) / 20 + (gully ? 9 : -6);
            const Rgba color = snowy ? cap[x < crest ? kLight : kShadow] : Mix(land[shade], land[kBase], 15);
            // The foot fades into the valley's mist, a band at a time.
            ridge.canvas.SetWrapped(summit.x + x, y,
                                    Mix(color, land[kBase], std::clamp((y - ridge.level + 10) / 10 * 25, 0, 100)));
        }
    }
}

/// From the back to the front.
std::vector<Spot> Summits(const Ridge& ridge, int nearest, int farthest) {
    std::vector<Spot> summits;
    // The first summit stands at column 0 and the picture repeats, so stopping 50 short keeps the
    // last from crowding it across the seam.
    for (int x = 0; x < ridge.canvas.width() - 50; x += ridge.dice.Roll(nearest, farthest)) {
        // Never above row 1, because pixels written with wrapping would come back at the bottom of
        // the picture.
        summits.push_back({x, std::max(1, ridge.level - ridge.swell * ridge.dice.Roll(35, 100) / 100)});
    }
    // Higher summits count as farther and come first. Comparing the column as well gives equal
    // heights a fixed order, which the sort alone does not promise.
    std::ranges::sort(summits, {}, [](Spot summit) { return std::pair(summit.y, summit.x); });
    return summits;
}

void DrawPeaks(const Ridge& ridge) {
    const std::vector<Spot> summits = Summits(ridge, 60, 150);
    std::vector<int> feet(static_cast<std::size_t>(ridge.canvas.width()), ridge.level + 6);
    // The plain goes in first, so that the feet of the peaks, which reach below its edge, are
    // painted over it.
    ridge.canvas.Rect(0, ridge.level + 8, ridge.canvas.width(), ridge.canvas.height(), ridge.Land()[kBase]);
    for (const Spot summit : summits) {
        DrawPeak(ridge, summit, ridge.dice.Roll(95, 140) / 100.0);
    }
    PlantProps(ridge, feet);
}

/// How far a dune reaches to one side, so far below its summit.
int ReachOfDune(int drop, double slope) {
    // The square root widens the dune quickly near the top, which rounds the summit: 4 rows down,
    // the sunny side reaches 12.8 + 6, cut to 18. Above the summit, -1 stands for no width at all.
    return drop < 0 ? -1 : static_cast<int>(drop * slope + 3 * std::sqrt(drop));
}

constexpr double kSunnySlope = 3.2;
constexpr double kShadySlope = 2.2;

/// A long face in the sun and a short one in shade, parted by a winding crest. Both sink into `valley`.
void DrawDune(const Ridge& ridge, Spot summit, Rgba valley) {
    constexpr int kFoot = 26;
    const Ramp land = ridge.Land();
    const std::uint32_t seed = ridge.dice.NewSeed();
    const double winding = ridge.dice.Roll(70, 110) / 10.0;
    for (int y = summit.y; y < ridge.level + kFoot; ++y) {
        const int drop = y - summit.y;
        const int crest = static_cast<int>(drop * 0.7 + std::min(drop, 12) * std::sin(drop / winding));
        for (int x = -ReachOfDune(drop, kSunnySlope); x <= ReachOfDune(drop, kShadySlope); ++x) {
            // Marks what the dune did not yet cover two rows higher, which gives a bright edge
            // along the sunny side, and also the two pixels just left of the crest.
            const bool rim = x < -ReachOfDune(drop - 2, kSunnySlope) || (x < crest && x > crest - 3);
            const Rgba color = rim ? land[kGlint] : x < crest ? land[kLight] : land[kShadow];
            // The noise makes the fade uneven from column to column. By the last row the depth is
            // at least 38, which is past full strength, so the dune ends in pure `valley` without
            // an edge.
            const int depth = y - ridge.level + kFoot / 2 + Billow(summit.x + x, 0, 32, 1024, seed) / 24;
            ridge.canvas.SetWrapped(summit.x + x, y, Mix(color, valley, std::clamp(depth / 4 * 14, 0, 100)));
        }
    }
}

/// One ridge, with a few plants along it. Below it lies plain sand in shade.
void DrawDunes(const Ridge& ridge) {
    const Ramp land = ridge.Land();
    const Rgba valley = Mix(land[kBase], land[kShadow], 50);
    // Between dunes, the valley's own edge is seen against what lies behind it.
    constexpr int kWaves = 8;
    const int width = ridge.canvas.width();
    const std::uint32_t seed = ridge.dice.NewSeed();
    for (int x = 0; x < width; ++x) {
        // The noise repeats after `width`, so the edge meets itself at the sides. It lies between
        // 13 rows above the level and 8 below.
        const int top = ridge.level + 8 - Billow(x, 0, width / kWaves, width, seed) / 12;
        ridge.canvas.Rect(x, top, 1, ridge.canvas.height(), valley);
        ridge.canvas.Rect(x, top, 1, 2, Mix(valley, land[kGlint], 40));
    }
    const std::vector<Spot> summits = Summits(ridge, 110, 230);
    for (const Spot summit : summits) {
        // What grows there stands behind the crest, which hides its foot.
        if (ridge.scenery.WordCount() > 2 && !ridge.dice.OneIn(3)) {
            const int beside = ridge.dice.Roll(0, 30);
            int drop = 0;
            // Looks for the row where the shaded side is wide enough to pass under the plant. For
            // 20 columns that is 6 rows down, as 5 rows reach only 17.
            while (ReachOfDune(drop, kShadySlope) < beside) {
                ++drop;
            }
            // Planted before its own dune is drawn, which then covers the foot.
            PlantProp(ridge, PropOf(ridge), summit.x + beside, summit.y + drop);
        }
        DrawDune(ridge, summit, valley);
    }
}

void DrawMesas(const Ridge& ridge) {
    const Ramp land = ridge.Land();
    ridge.canvas.Rect(0, ridge.level, ridge.canvas.width(), ridge.canvas.height(), land[kBase]);
    for (int x = 0; x < ridge.canvas.width() - 80; x += ridge.dice.Roll(110, 230)) {
        const int height = ridge.swell * ridge.dice.Roll(35, 70) / 100;
        const int half = ridge.dice.Roll(10, 46);
        const std::uint32_t seed = ridge.dice.NewSeed();
        for (int drop = 0; drop < height; ++drop) {
            // A steep wall above and a widening slope from halfway down. With a height of 40 and a
            // `half` of 20, the reach is 20 at the top, 24 at row 20 and 55 at the last row.
            const int reach = half + std::min(drop, 2) + drop / 7 + std::max(0, drop - height / 2) * 3 / 2;
            for (int across = -reach; across <= reach; ++across) {
                // Light comes from the left and passes the middle by a third of the reach. Its
                // border jumps by up to 4 columns every four rows, which makes the wall look
                // broken.
                const bool lit = across < reach / 3 + Pick(drop / 4, 0, seed, 5);
                const bool seam = Pick(drop / 2, 1, seed, 4) == 0;
                ridge.canvas.SetWrapped(x + across, ridge.level - height + drop,
                                        land[seam  ? kBase
                                             : lit ? kLight
                                                   : kShadow]);
            }
        }
    }
}

void DrawSea(const Ridge& ridge, int horizon) {
    const Ramp water = ridge.art.RampOf(ridge.scenery.Word(1), ridge.scenery);
    const int width = ridge.canvas.width();
    // Far land is drawn before the water, which then covers its lower half. It is at most 80 wide
    // and starts more than 80 short of the side, so it is not cut there.
    for (int x = ridge.dice.Roll(40, 200); x < width - 80; x += ridge.dice.Roll(220, 420)) {
        const Spot size{ridge.dice.Roll(30, 80), ridge.dice.Roll(10, 26)};
        DrawPuff(ridge.canvas, {x, horizon - size.y / 2, size.x, size.y}, 5, ridge.Hazed("leaf"), ridge.dice);
    }
    for (int y = horizon; y < ridge.canvas.height(); ++y) {
        const int nearness = y - horizon;
        // Haze thins toward the viewer: 55 at the horizon, 35 after 25 rows, and from 144 rows on
        // it stays at 10.
        const int haze = std::max(10, 55 - static_cast<int>(std::sqrt(nearness)) * 4);
        ridge.canvas.Rect(0, y, width, 1, Mix(water[kBase], ridge.Air(), haze));
        // Glints lie on every second row and grow longer toward the viewer. The longest is 26, so
        // ending 30 short keeps them inside the picture.
        for (int x = ridge.dice.Roll(0, 150); y % 2 == 0 && x < width - 30; x += ridge.dice.Roll(60, 260)) {
            ridge.canvas.Rect(x, y, ridge.dice.Roll(3, 6 + std::min(nearness, 100) / 5), 1,
                              Mix(water[kGlint], water[kLight], 55));
        }
    }
}

const Entry& Line(const ArtBook& art, const Entry& user, std::string_view catalogue, std::string_view name) {
    const Entry* line = art.Find(catalogue, name);
    if (line == nullptr) {
        user.Fail("[" + std::string(catalogue) + "] has no '" + std::string(name) + "'");
    }
    return *line;
}

} // namespace

Canvas DrawLandscape(const ArtBook& art, const Entry& user, std::string_view sceneryName, std::string_view depthName,
                     int ground, std::uint32_t seed) {
    const Entry& scenery = Line(art, user, "scenery", sceneryName);
    const Entry& depth = Line(art, user, "depths", depthName);
    const std::string& shape = scenery.Word(0);
    Canvas canvas(depth.Number("width", 512), ground + kDepthBelowGround);
    Dice dice(seed);
    // Ridge follows ridge down to the valley, ever farther apart.
    int spacing = 22 + depth.Number("size", 20) * 4 / 5;
    int level = ground - depth.Number("rise", 0);
    // The 32 rows kept free at the bottom leave room for the feet of peaks and dunes, which go up
    // to 30 rows below the level and would otherwise wrap to the top.
    for (int row = 0; row < depth.Number("rows", 20) && level < canvas.height() - 32; ++row, level += spacing) {
        // Takes effect on the step to the next row. A size of 20 gives 38, 38, 50 and then 66 rows
        // between ridges.
        spacing += row > 1 ? spacing / 3 : 0;
        const int swell = depth.Number("swell", 10) * (row == 0 ? 100 : 75) / 100;
        // Each nearer row has 4 less haze, down to 20 less from the sixth on.
        const Ridge ridge{art,  scenery, depth, canvas,
                          dice, level,   swell, depth.Number("haze", 0) - 4 * std::min(row, 5)};
        if (shape == "hills") {
            DrawHills(ridge);
        } else if (shape == "peaks") {
            DrawPeaks(ridge);
        } else if (shape == "dunes") {
            DrawDunes(ridge);
            // One row is enough for dunes, as their valley already fills everything below, and for
            // the sea, which starts at the ground line whatever the row.
            break;
        } else if (shape == "mesas") {
            DrawMesas(ridge);
        } else if (shape == "sea") {
            DrawSea(ridge, ground);
            break;
        } else {
            scenery.Fail("there is no land shaped '" + shape + "'");
        }
    }
    return canvas;
}

Canvas DrawSkyGradient(int width, int height, int horizon) {
    return Painted(width, height, [horizon](int, int y) {
        // The horizon has to be above zero, as it divides here. For a horizon of 200, row 70 is at
        // 35 percent and halfway through the first blend, and row 170 is halfway through the
        // second. Below the horizon the last color goes on.
        const int percent = std::min(100, y * 100 / horizon);
        return percent < 70 ? Mix(Hex(0x3f7fe0), Hex(0x94c8f4), percent * 100 / 70)
                            : Mix(Hex(0x94c8f4), Hex(0xd2ecf6), (percent - 70) * 100 / 30);
    });
}

} // namespace sod::bake
