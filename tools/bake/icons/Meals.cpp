#include "bake/icons/Meals.h"

#include "bake/icons/Easel.h"

#include <cmath>

namespace sod::bake {
namespace {

/// Stalks, sticks and crockery.
constexpr std::string_view kInedible = "leaf|wood|glass|silver";

char LetterAt(const Sprite& sprite, int x, int y) {
    return sprite.rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)];
}

/// The name of the ramp that a letter belongs to, or nothing for a colour by itself.
std::string_view RampOfLetter(const Entry& header, char letter) {
    constexpr std::string_view kLetters = "01234abcdeABCDEvwxyz";
    const std::size_t ramp = kLetters.find(letter) / 5;
    return ramp < header.words.size() ? std::string_view(header.words[ramp]) : "";
}

void Drink(Canvas& picture, const Sprite& sprite, const ArtBook& art) {
    const std::string drunk = sprite.header.Text("drink");
    const auto isDrink = [&](int x, int y) { return drunk.find(LetterAt(sprite, x, y)) != std::string::npos; };
    int top = picture.height();
    int bottom = 0;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            top = isDrink(x, y) ? std::min(top, y) : top;
            bottom = isDrink(x, y) ? y + 1 : bottom;
        }
    }
    const Rgba empty =
        sprite.header.Has("empty") ? art.ColorOf(sprite.header.Text("empty"), sprite.header) : kWhite.WithAlpha(110);
    const int surface = top + (bottom - top) * sprite.header.Number("level", 55) / 100;
    for (int y = top; y < surface; ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            if (isDrink(x, y)) {
                picture.Set(x, y, empty);
            }
        }
    }
}

void Bite(Canvas& picture, const Sprite& sprite) {
    const std::string plate = sprite.header.Text("plate");
    const auto isFood = [&](int x, int y) {
        const char letter = LetterAt(sprite, x, y);
        return letter != '.' && plate.find(letter) == std::string::npos &&
               !Matches(kInedible, RampOfLetter(sprite.header, letter));
    };
    Spot mouth{picture.width(), picture.height()};
    int count = 0;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            if (isFood(x, y)) {
                ++count;
                mouth = x + y < mouth.x + mouth.y ? Spot{x, y} : mouth;
            }
        }
    }
    const double reach = std::sqrt(count) * 0.62;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            const double toothMark = std::sin(std::atan2(y - mouth.y, x - mouth.x) * 7) > 0 ? 0.8 : 0;
            if (isFood(x, y) && std::hypot(x - mouth.x, y - mouth.y) < reach + toothMark) {
                picture.Set(x, y, kClear);
            }
        }
    }
}

/// Numbers the connected parts of a picture; clear pixels are in none.
std::vector<int> PartsOf(const Canvas& picture) {
    std::vector<int> parts(picture.pixels().size(), 0);
    const auto part = [&](int x, int y) -> int& { return parts[static_cast<std::size_t>(y * picture.width() + x)]; };
    int count = 0;
    for (int y = 0; y < picture.height(); ++y) {
        for (int x = 0; x < picture.width(); ++x) {
            std::vector<Spot> open;
            if (picture.Filled(x, y) && part(x, y) == 0) {
                part(x, y) = ++count;
                open.push_back({x, y});
            }
            while (!open.empty()) {
                const Spot at = open.back();
                open.pop_back();
                for (int near = 0; near < 9; ++near) {
                    const Spot next{at.x + near % 3 - 1, at.y + near / 3 - 1};
                    if (picture.Filled(next.x, next.y) && part(next.x, next.y) == 0) {
                        part(next.x, next.y) = count;
                        open.push_back(next);
                    }
                }
            }
        }
    }
    return parts;
}

/// Clears what the bite has cut off, such as a stalk; of each part of the whole, the largest piece stays.
void DropLoosePieces(Canvas& bitten, const Canvas& whole) {
    const std::vector<int> before = PartsOf(whole);
    const std::vector<int> after = PartsOf(bitten);
    std::map<std::pair<int, int>, int> sizes;
    for (std::size_t i = 0; i < after.size(); ++i) {
        ++sizes[{before[i], after[i]}];
    }
    for (std::size_t i = 0; i < after.size(); ++i) {
        const bool isLoose = std::ranges::any_of(sizes, [&](const auto& piece) {
            return piece.first.first == before[i] && piece.first.second != 0 &&
                   piece.second > sizes.at({before[i], after[i]});
        });
        if (after[i] != 0 && isLoose) {
            bitten.pixels()[i] = kClear;
        }
    }
}

} // namespace

Canvas HalfEaten(const ArtBook& art, const std::string& name) {
    const Sprite& sprite = art.SpriteOf(name);
    Canvas picture = art.Paint(name);
    if (sprite.header.Has("drink")) {
        Drink(picture, sprite, art);
    } else if (!sprite.header.Has("closed")) {
        const Canvas whole = picture;
        Bite(picture, sprite);
        DropLoosePieces(picture, whole);
    }
    return Outlined(picture);
}

} // namespace sod::bake
