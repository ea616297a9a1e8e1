/*
 * Keeps one table, indexed by a key's place on a US keyboard, of the key which that place stands
 * for and the character written there. Setting labels rebuilds it from the US layout and then
 * swaps keys between places. Lookups go from place to key by index and from key to label by
 * search. Keys are only ever exchanged, so each key of the table stays at exactly one place.
 */
#include "engine/input/KeyLabels.h"

#include <algorithm>
#include <array>

#include "base/core/Utf16.h"

namespace sod::engine {
namespace {

/// The keys that type something have the character that a US keyboard types as their code.
constexpr int kCharacterKeys = 128;

struct Place {
    KeyCode key = KeyCode::None;
    char32_t label = 0;
};
using Places = std::array<Place, kCharacterKeys>;

constexpr Places kUsPlaces = [] {
    Places places;
    for (int code = 0; code < kCharacterKeys; code++) {
        places[code].key = static_cast<KeyCode>(code);
    }
    return places;
}();

Places places = kUsPlaces;

constexpr bool IsDigit(int code) {
    return code >= '0' && code <= '9';
}

constexpr bool IsMovement(int code) {
    return code == 'w' || code == 'a' || code == 's' || code == 'd';
}

/// Exchanges two keys, so that each stays within reach.
void MoveToLabel(KeyCode key, char32_t label) {
    for (int code = 0; code < kCharacterKeys; code++) {
        if (places[code].label == label && !IsDigit(code) && !IsMovement(code)) {
            // With Y and Z exchanged, as on a German keyboard, the place of Z is labelled 'y', so
            // key Y goes there and key Z takes the place of Y. The later call for Z finds it
            // already there and swaps it with itself.
            std::swap(std::ranges::find(places, key, &Place::key)->key, places[code].key);
            return;
        }
    }
}

char32_t Capital(char32_t letter) {
    // In Latin-1 too, capitals lie 0x20 below: 0xE9 (é) becomes 0xC9 (É). 0xF7 is the division
    // sign and has no capital.
    const bool accented = letter >= 0xE0 && letter <= 0xFE && letter != 0xF7;
    return (letter >= U'a' && letter <= U'z') || accented ? letter - 0x20 : letter;
}

} // namespace

void KeyLabels::Set(std::span<const Label> labels) {
    places = kUsPlaces;
    const auto isLatin = [](const Label& label) { return label.character >= U'a' && label.character <= U'z'; };
    if (std::ranges::none_of(labels, isLatin)) {
        return;
    }
    for (const Label& label : labels) {
        if (const int code = static_cast<int>(label.place); code < kCharacterKeys && !IsDigit(code)) {
            places[code].label = label.character;
        }
    }
    for (int code = '!'; code < kCharacterKeys; code++) {
        if (const auto key = static_cast<KeyCode>(code);
            !KeyCodeName(key).empty() && !IsDigit(code) && !IsMovement(code)) {
            MoveToLabel(key, static_cast<char32_t>(code));
        }
    }
    // Zooming in is plus on any keyboard, and only some have it together with the equals sign.
    if (std::ranges::find(places, U'=', &Place::label) == places.end()) {
        MoveToLabel(KeyCode::Equals, U'+');
    }
}

KeyCode KeyLabels::KeyAt(KeyCode place) {
    const int code = static_cast<int>(place);
    return code < kCharacterKeys ? places[code].key : place;
}

std::string KeyLabels::LabelOf(KeyCode key) {
    const auto place = std::ranges::find(places, key, &Place::key);
    // A label of 0 means that none was reported. Where the place of W is labelled 'z', W stays
    // there and its label is "Z".
    const bool isNamedAlike = place == places.end() || place->label == 0 || place->label == static_cast<char32_t>(key);
    return isNamedAlike ? std::string() : ToUtf8(std::u32string(1, Capital(place->label)));
}

} // namespace sod::engine
