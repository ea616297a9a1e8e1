#include "bake/icons/Easel.h"

#include <ranges>

namespace sod::bake {
namespace {

/// A keyword of this length counts even where the word goes on, as "Frost" in "Frostbrand".
constexpr std::size_t kShortestStem = 4;

bool StartsWord(std::string_view name, std::size_t position) {
    return position == name.size() || name[position] < 'a' || name[position] > 'z';
}

/// Lengthens a diagonal shape by repeating the slice just below the line x - y = cut.
Canvas Lengthened(const Canvas& shape, int cut, int growth) {
    Canvas longer(shape.width() + growth, shape.height() + growth);
    for (int y = 0; y < shape.height(); ++y) {
        for (int x = 0; x < shape.width(); ++x) {
            const int firstShift = x - y >= cut ? growth : 0;
            const int lastShift = x - y >= cut - 2 ? growth : 0;
            for (int shift = firstShift; shift <= lastShift; ++shift) {
                longer.Blend(x + shift, y + growth - shift, shape.At(x, y));
            }
        }
    }
    return longer;
}

} // namespace

Canvas Outlined(const Canvas& picture) {
    Canvas framed(picture.width() + 2, picture.height() + 2);
    framed.Paste(picture, 1, 1);
    framed.OutlineInOwnShades();
    return framed;
}

Canvas ShrunkToFit(const Canvas& picture, int side) {
    const int longest = std::max({picture.width(), picture.height(), side});
    const auto source = [&](int place) { return (2 * place + 1) * longest / (2 * side); };
    return Painted(picture.width() * side / longest, picture.height() * side / longest,
                   [&](int x, int y) { return picture.At(source(x), source(y)); });
}

void DrawCentred(Canvas& target, const Canvas& picture, Spot centre) {
    target.Draw(picture, centre.x - picture.width() / 2, centre.y - picture.height() / 2);
}

Easel::Easel(const ArtBook& art) : art_(art) {
    for (const Entry& material : art.Catalogue("icons.materials")) {
        for (const auto keyword : std::views::split(material.name, '|')) {
            materialByKeyword_.emplace(std::string(keyword.begin(), keyword.end()), &material);
        }
    }
}

std::vector<const Entry*> Easel::MaterialsIn(std::string_view name) const {
    std::vector<const Entry*> materials;
    for (std::size_t start = 0; start < name.size(); ++start) {
        for (std::size_t length = name.size() - start; length > 0 && StartsWord(name, start); --length) {
            const auto found = materialByKeyword_.find(name.substr(start, length));
            if (found != materialByKeyword_.end() && (length >= kShortestStem || StartsWord(name, start + length))) {
                materials.push_back(found->second);
                start += length - 1;
                break;
            }
        }
    }
    return materials;
}

std::string Easel::SpriteFor(const Entry& line) const {
    const std::string shape = "icon." + line.Word(0);
    if (!art_.HasSprite(shape)) {
        line.Fail("there is no shape '" + line.Word(0) + "'");
    }
    return shape;
}

std::vector<Ramp> Easel::RampsFor(const Entry& line, const Entry& header, const Subject& subject) const {
    const std::vector<const Entry*> materials = MaterialsIn(subject.name);
    const auto named = [&](int slot) -> const std::string* {
        if (materials.empty() || slot > 1) {
            return nullptr;
        }
        if (slot == 1 && materials.size() > 1) {
            return &materials[1]->Word(0);
        }
        return slot < materials[0]->WordCount() ? &materials[0]->Word(slot) : nullptr;
    };

    std::vector<Ramp> ramps;
    for (int slot = 0; slot < header.WordCount(); ++slot) {
        const std::string word = slot + 1 < line.WordCount() ? line.Word(slot + 1) : "-";
        const std::string* material = word == "!" ? named(0) : word == "-" ? named(slot) : nullptr;
        if (material != nullptr) {
            ramps.push_back(art_.RampOf(*material, line));
        } else {
            ramps.push_back(art_.RampOf(Matches("-|.|!", word) ? header.Word(slot) : word, line));
        }
    }
    return ramps;
}

Canvas Easel::Paint(const Entry& line, const Subject& subject) const {
    const std::string sprite = SpriteFor(line);
    const Entry& header = art_.SpriteOf(sprite).header;
    const std::vector<Ramp> ramps = RampsFor(line, header, subject);
    Canvas picture = art_.Paint(sprite, ramps);

    if (header.Has("cut")) {
        picture = Lengthened(picture, header.Number("cut", 0), subject.growth);
    }
    return Outlined(picture);
}

Canvas Easel::PaintDrawn(std::string_view sprite, int longer) const {
    const Entry& header = art_.SpriteOf(sprite).header;
    const Canvas picture = art_.Paint(sprite);
    return Outlined(header.Has("cut") ? Lengthened(picture, header.Number("cut", 0), longer) : picture);
}

Canvas Easel::PaintAccent(const Entry& line, const Subject& subject) const {
    const std::string sprite = SpriteFor(line);
    std::vector<Ramp> ramps(4);
    ramps[1] = RampsFor(line, art_.SpriteOf(sprite).header, subject).at(1);
    const Canvas accent = art_.Paint(sprite, ramps);
    return accent.Cropped(-1, -1, accent.width() + 2, accent.height() + 2);
}

} // namespace sod::bake
