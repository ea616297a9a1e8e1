// The scores as they are written; docs/music.md describes the notation.
#pragma once

#include "bake/kit/ArtBook.h"

#include <optional>
#include <span>
#include <vector>

namespace sod::bake {

/// A heading, such as `track 1 ...` or `mood stroll ...`, and any indented lines below it.
struct Block {
    /// Its lines of that name.
    std::vector<const Entry*> Lines(std::string_view name) const;

    Entry heading;
    std::vector<Entry> lines;
};

class Songbook {
public:
    void Parse(std::string_view text, std::string_view fileName);

    /// The block with that heading and first word. `user` is blamed if there is none.
    const Block& Get(std::string_view kind, std::string_view name, const Entry& user) const;
    const std::vector<Block>& blocks() const { return blocks_; }

private:
    std::vector<Block> blocks_;
};

/// A mark in a bar, with the dashes that hold it. Times are in bars.
struct Stroke {
    double start = 0;
    double length = 0;
    std::string mark;
};

struct Bars {
    int count = 0;
    std::vector<Stroke> strokes;
};

/// The bars that a line's words spell from `firstWord` on. Each bar is shared evenly among its steps.
Bars ReadBars(const Entry& line, int firstWord, int beatsPerBar);

/// The MIDI key of a name such as "F#3"; without an octave, the lowest one.
int KeyNumber(std::string_view name, const Entry& user);

} // namespace sod::bake
