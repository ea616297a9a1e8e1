#pragma once

#include "bake/kit/Canvas.h"

#include <map>
#include <stdexcept>
#include <string>
#include <string_view>

namespace sod::bake {

/// Stops the bake. The message begins with the faulty source's file and line where there is one.
class BakeError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// One line of an art file: `name word word key=value`.
struct Entry {
    std::string place; ///< "file:line"
    std::string name;
    std::vector<std::string> words;
    std::map<std::string, std::string, std::less<>> options;

    [[noreturn]] void Fail(std::string_view problem) const;

    /// Fails when the line has too few words.
    const std::string& Word(int index) const;
    int WordCount() const { return static_cast<int>(words.size()); }
    bool HasWord(std::string_view word) const;
    bool Has(std::string_view key) const { return options.contains(key); }
    std::string Text(std::string_view key, std::string_view fallback = {}) const;
    int Number(std::string_view key, int fallback) const;
    /// `text` as a whole number; fails at this line when it is none.
    int ToNumber(std::string_view text) const;
};

/// A pixel template: the `sprite` line and its rows.
struct Sprite {
    Entry header;
    std::vector<std::string> rows;

    int width() const { return static_cast<int>(rows.front().size()); }
    int height() const { return static_cast<int>(rows.size()); }
};

/// The ramps, sprites and catalogues of some art files; docs/art.md describes the format.
class ArtBook {
public:
    /// Adds what `text` defines; `fileName` is for messages.
    void Parse(std::string_view text, std::string_view fileName);

    /// A ramp by name, or around a "#rrggbb" colour. `user` is blamed when it is neither.
    Ramp RampOf(std::string_view name, const Entry& user) const;
    /// A ramp that code asks for.
    Ramp RampOf(std::string_view name) const;
    /// "#rrggbb", "#rrggbbaa", "ramp" (its base shade) or "ramp.shade".
    Rgba ColorOf(std::string_view text, const Entry& user) const;

    bool HasSprite(std::string_view name) const { return sprites_.contains(name); }
    const Sprite& SpriteOf(std::string_view name) const;
    const std::map<std::string, Sprite, std::less<>>& sprites() const { return sprites_; }
    /// The sprite in colour. `ramps` replace, in order, those that its header names.
    Canvas Paint(std::string_view name, const std::vector<Ramp>& ramps = {}) const;
    /// The sprites "name.0", "name.1" and so on, as many as there are.
    std::vector<Canvas> PaintSeries(std::string_view name, const std::vector<Ramp>& ramps = {}) const;
    /// The frames of a sprite that has them side by side.
    std::vector<Canvas> PaintStrip(std::string_view name, int frameWidth, const std::vector<Ramp>& ramps = {}) const;

    /// The lines under every `[catalogue]` heading of that name, in order.
    const std::vector<Entry>& Catalogue(std::string_view catalogue) const;
    /// The line named exactly `name`, else the first whose pattern matches it, else null.
    const Entry* Find(std::string_view catalogue, std::string_view name) const;

private:
    void AddRamp(const Entry& line);
    void AddSprite(Sprite sprite);

    std::map<std::string, Ramp, std::less<>> ramps_;
    std::map<std::string, Sprite, std::less<>> sprites_;
    std::map<std::string, std::vector<Entry>, std::less<>> catalogues_;
};

/// Whether `name` fits `pattern`, in which `*` stands for any run of characters and `|` separates alternatives.
bool Matches(std::string_view pattern, std::string_view name);

/// The names that an entry's name stands for: "Gem_{0-2,5}" gives four. There may be several pairs of braces.
std::vector<std::string> ExpandBraces(const Entry& entry, std::string_view pattern);

} // namespace sod::bake
