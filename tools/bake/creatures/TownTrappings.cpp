// What is drawn with town residents: party hats, the arms that draw a bow, the glow of a spell.
#include "bake/creatures/Sheets.h"

#include <cmath>

namespace sod::bake::creatures {
namespace {

// The sheet has this many cells, however many colours the catalogue lists.
constexpr int kHats = 20;
constexpr int kFirstArmedFrame = 21;

/// The hats of the players come first, and those that only residents wear last.
Canvas HatSheet(const ArtBook& art) {
    // Painted only for its size. Each cell is one pixel wider and higher than the hat, which
    // leaves a gap between neighbours.
    const Canvas blank = art.Paint("partyhat");
    Canvas sheet(kHats * (blank.width() + 1), blank.height() + 1);
    const std::vector<Entry>& colors = art.Catalogue("partyhats");
    for (int hat = 0; hat < kHats; ++hat) {
        const Entry& line = colors.at(static_cast<std::size_t>(hat) % colors.size());
        const Canvas picture = art.Paint("partyhat", {art.RampOf(line.name, line), art.RampOf(line.Word(0), line)});
        sheet.Draw(picture, hat * (blank.width() + 1), 0);
    }
    return sheet;
}

/// Only the part of a sheet that shows an armed resident.
Canvas ArmSheet(const ArtBook& art, const Creature& usual, std::string_view costume) {
    const Entry& look = *art.Find("creatures", usual.name);
    const Entry* line = costume.empty() ? nullptr : art.Find("costumes", costume);
    const Entry dressed = line != nullptr ? LookOf(*line, look) : look;
    Puppet puppet(art, dressed, usual.name);
    puppet.FitTo(usual.facts.width / 2.0, usual.facts.height / 2.0);
    const Canvas sheet = SheetOf(puppet, usual, "arm");
    // The frames stand one below the other at equal height, so the crop can start at a multiple of
    // it. Of 25 frames the last 4 would remain.
    const int height = sheet.height() / usual.facts.frames;
    return sheet.Cropped(0, kFirstArmedFrame * height, sheet.width(), (usual.facts.frames - kFirstArmedFrame) * height);
}

/// Rings of light that rise about a caster.
Canvas AuraSheet() {
    constexpr int kWidth = 26;
    constexpr int kHeight = 30;
    constexpr int kFrames = 4;
    std::vector<Canvas> frames;
    for (int frame = 0; frame < kFrames; ++frame) {
        frames.push_back(Painted(kWidth, kHeight, [frame](int x, int y) {
            const double across = (x + 0.5 - kWidth / 2.0) / (kWidth / 2.0);
            // The square term makes the rings hang lower at the sides. Each frame lifts them by 2,
            // so four frames lift them by 8, the distance between rings, and the loop closes
            // without a jump.
            const double height = kHeight - y + 3 * across * across - frame * 2;
            // The height can fall to about -5, and `fmod` keeps the sign; adding 32 keeps the
            // remainder positive and the rings evenly spaced.
            const bool isRing = std::fmod(height + 4 * 8, 8) < 2;
            const double fade = (1 - std::abs(across) * 0.6) * y / kHeight;
            return isRing && std::abs(across) < 0.95 ? kWhite.WithAlpha(static_cast<int>(220 * fade)) : kClear;
        }));
    }
    return Stacked(frames);
}

/// Whatever does not take the colour of the body.
Canvas FeaturesOf(const ArtBook& art, const Creature& creature) {
    // Paints the same creature with another ramp as its second word. A pixel that comes out alike
    // in red and in blue does not depend on that ramp, so it is a feature.
    const auto paintedIn = [&](const char* ramp) {
        Entry look = *art.Find("creatures", creature.name);
        look.words.at(1) = ramp;
        Puppet puppet(art, look, creature.name);
        puppet.FitTo(creature.facts.width / 2.0, creature.facts.height / 2.0);
        return SheetOf(puppet, creature);
    };
    const Canvas one = paintedIn("red");
    const Canvas other = paintedIn("blue");
    return Painted(one.width(), one.height(),
                   [&](int x, int y) { return one.At(x, y) == other.At(x, y) ? one.At(x, y) : kClear; });
}

} // namespace

void AddTownTrappings(Tray& tray, const std::vector<Creature>& creatures) {
    const ArtBook& art = tray.art();
    const auto named = [&](std::string_view name) -> const Creature& {
        // The Guide's entry is what a failed lookup is reported against, whichever name was asked
        // for.
        return CreatureNamed(creatures, name, *art.Find("creatures", "Guide"));
    };
    tray.Add("Extra_72", HatSheet(art));
    tray.Add("Extra_51", AuraSheet());
    tray.Add("Extra_52", ArmSheet(art, named("Guide"), {}));
    tray.Add("Extra_53", ArmSheet(art, named("TravellingMerchant"), {}));
    tray.Add("Extra_264", ArmSheet(art, named("Guide"), "TownNPCs/Shimmered/Guide_Default"));
    tray.Add("Extra_265", ArmSheet(art, named("TravellingMerchant"), "TownNPCs/Shimmered/TravelingMerchant_Default"));
    tray.Add("Extra_250", FeaturesOf(art, named("TownSlimeRainbow")));
}

} // namespace sod::bake::creatures
