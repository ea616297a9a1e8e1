// What is left of creatures, cut from their own pictures, and the other debris that flies as gore.
#include "bake/creatures/Sheets.h"
#include "bake/kit/Chance.h"
#include "bake/kit/IdNames.h"

namespace sod::bake::creatures {
namespace {

constexpr int kLargestScrap = 18;

Canvas Outlined(const Canvas& piece) {
    Canvas framed(piece.width() + 2, piece.height() + 2);
    framed.Draw(piece, 1, 1);
    framed.OutlineInOwnShades();
    return framed.Trimmed();
}

/// How much there is to see in a square of a picture: what is filled, and more so what differs from its neighbour.
int DetailIn(const Canvas& whole, Spot corner, int size) {
    int detail = 0;
    for (int y = corner.y; y < corner.y + size; ++y) {
        for (int x = corner.x; x < corner.x + size; ++x) {
            detail += whole.Filled(x, y) ? 1 : 0;
            detail += whole.Filled(x, y) && whole.Filled(x + 1, y) && whole.At(x, y) != whole.At(x + 1, y) ? 2 : 0;
        }
    }
    return detail;
}

/// A ragged lump from where a picture shows something, with a light and a dark side of its own.
Canvas Scrap(const Canvas& whole, int seed) {
    constexpr int kTries = 6;
    constexpr std::array<Spot, 8> kDirections = {
        {{10, 0}, {7, 7}, {0, 10}, {-7, 7}, {-10, 0}, {-7, -7}, {0, -10}, {7, -7}}};
    const int size = std::clamp(std::min(whole.width(), whole.height()) / 2, 3, kLargestScrap);
    Dice dice(static_cast<std::uint32_t>(seed));
    Spot corner{};
    int most = -1;
    for (int tries = 0; tries < kTries; ++tries) {
        const int left = dice.Roll(0, whole.width() - size);
        const int top = dice.Roll(0, whole.height() - size);
        if (const int detail = DetailIn(whole, {left, top}, size); detail > most) {
            most = detail;
            corner = {left, top};
        }
    }

    std::vector<Spot> rim;
    for (const Spot direction : kDirections) {
        const int reach = dice.Roll(75, 110) * (size - 1) / 2;
        rim.push_back({(size - 1) / 2 + direction.x * reach / 1000, (size - 1) / 2 + direction.y * reach / 1000});
    }
    Canvas shape(size, size);
    shape.Polygon(rim, whole.MeanColor());
    return Outlined(Painted(size, size, [&](int x, int y) {
        if (!shape.Filled(x, y)) {
            return kClear;
        }
        const Rgba color = Over(whole.At(corner.x + x, corner.y + y), shape.At(x, y));
        return !shape.Filled(x + 1, y + 2)   ? Mix(color, kInk, 35)
               : !shape.Filled(x - 1, y - 1) ? Mix(color, kWhite, 25)
                                             : color;
    }));
}

/// What a ragged tear leaves of a box of a drawn creature.
Canvas Torn(const Canvas& box, int seed) {
    constexpr std::array<Spot, 12> kCorners = {{{25, 0},
                                                {55, 4},
                                                {80, 0},
                                                {100, 25},
                                                {95, 55},
                                                {100, 78},
                                                {75, 100},
                                                {45, 95},
                                                {20, 100},
                                                {0, 75},
                                                {5, 45},
                                                {0, 22}}};
    Dice dice(static_cast<std::uint32_t>(seed));
    std::vector<Spot> rim;
    for (const Spot corner : kCorners) {
        const auto near = [&](int share, int size) { return (share * 9 / 10 + dice.Roll(0, 10)) * (size - 1) / 100; };
        rim.push_back({near(corner.x, box.width()), near(corner.y, box.height())});
    }
    Canvas shape(box.width(), box.height());
    shape.Polygon(rim, kInk);
    return Outlined(Painted(box.width(), box.height(), [&](int x, int y) {
                        return shape.Filled(x, y) ? box.At(x, y) : kClear;
                    }).Trimmed());
}

/// Pieces of drawn creatures: the sprite, and the left, top, width and height of a box in it.
void AddTornPieces(Tray& tray) {
    const ArtBook& art = tray.art();
    for (int gore = 0; gore < GoreCount(); ++gore) {
        if (const Entry* line = art.Find("torn", GoreName(gore))) {
            const auto number = [&](int word) { return line->ToNumber(line->Word(word)); };
            tray.Add(Numbered("Gore_", gore),
                     Torn(art.Paint(line->Word(0)).Cropped(number(1), number(2), number(3), number(4)), gore));
        }
    }
}

/// One side of a zigzag tear across the longer way of a picture.
Canvas Half(const Canvas& whole, bool isFront) {
    const bool isWide = whole.width() >= whole.height();
    const int middle = (isWide ? whole.width() : whole.height()) / 2;
    return Painted(whole.width(), whole.height(),
                   [&](int x, int y) {
                       const int beyond = (isWide ? x : y) - middle - std::abs((isWide ? y : x) % 4 - 2) + 1;
                       if ((beyond <= 0) != isFront || !whole.Filled(x, y)) {
                           return kClear;
                       }
                       return beyond == 0 || beyond == 1 ? Mix(whole.At(x, y), kInk, 60) : whole.At(x, y);
                   })
        .Trimmed();
}

/// The parts that the plan names so; failing those, a half or a scrap.
Canvas PieceOf(const Creature& creature, std::string_view piece, int seed) {
    if (Canvas named = creature.Still(piece); named.width() > 0) {
        return named;
    }
    const Canvas whole = creature.Still();
    if (piece == "whole") {
        return whole;
    }
    const bool isSmall = std::max(whole.width(), whole.height()) <= 2 * kLargestScrap;
    return isSmall && (piece == "head" || piece == "back") ? Half(whole, piece == "head") : Scrap(whole, seed);
}

/// A line gives the first number, a creature and the pieces that follow on from there.
void AddNumberedPieces(Tray& tray, const std::vector<Creature>& creatures) {
    for (const Entry& line : tray.art().Catalogue("remains")) {
        const Creature& creature = CreatureNamed(creatures, line.Word(0), line);
        for (int word = 1; word < line.WordCount(); ++word) {
            const int gore = line.ToNumber(line.name) + word - 1;
            if (const std::string image = Numbered("Gore_", gore); !tray.Has(image)) {
                tray.Add(image, PieceOf(creature, line.Word(word), gore));
            }
        }
    }
}

/// The creature that `[owners]` names, else the one with the longest name that the gore's begins with.
const Creature* OwnerOf(std::string_view gore, const ArtBook& art, const std::vector<Creature>& creatures) {
    const Creature* owner = nullptr;
    if (const Entry* line = art.Find("owners", gore)) {
        return &CreatureNamed(creatures, line->Word(0), *line);
    }
    for (const Creature& creature : creatures) {
        if (gore.starts_with(creature.name) && (owner == nullptr || creature.name.size() > owner->name.size())) {
            owner = &creature;
        }
    }
    return owner;
}

void BakeGore(Tray& tray) {
    const ArtBook& art = tray.art();
    const std::vector<Creature> creatures = AllCreatures(art);
    AddDrawnSprites(tray, [](std::string_view image) { return image.starts_with("Gore_"); });
    AddPictures(tray, "debris");
    AddTornPieces(tray);
    AddNumberedPieces(tray, creatures);

    const Canvas flesh(10, 10, art.RampOf("flesh")[kBase]);
    for (int gore = 0; gore < GoreCount(); ++gore) {
        const std::string image = Numbered("Gore_", gore);
        if (tray.Has(image)) {
            continue;
        }
        const std::string_view name = GoreName(gore);
        const Creature* owner = OwnerOf(name, art, creatures);
        const Entry* piece = art.Find("pieces", name);
        tray.Add(image, owner ? PieceOf(*owner, piece ? piece->Word(0) : "scrap", gore) : Scrap(flesh, gore % 8));
    }
}

const FamilyRegistration kGore{{.name = "gore", .bake = BakeGore, .inputs = kCreatureInputs}};

} // namespace
} // namespace sod::bake::creatures
