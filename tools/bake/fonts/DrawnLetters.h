#pragma once

#include "bake/kit/ArtBook.h"
#include "bake/kit/Typeface.h"

namespace sod::bake {

/// The game's own letters, drawn dot by dot in a text file; docs/art.md describes it.
class DrawnLetters {
public:
    /// `file` is for messages. The catalogues "twins" and "accents" of `art` tell which letters share a drawing.
    DrawnLetters(std::string_view text, const std::string& file, const ArtBook& art);

    /// A letter one pixel to the dot, without the gap after it. Nothing when it is not drawn.
    std::optional<Letter> Render(char16_t character) const;

private:
    /// As wide as it was drawn, but only as high as its ink.
    struct Drawing {
        Canvas dots;
        /// From the baseline up to its top edge.
        int ascent = 0;
        /// Whether the outermost column takes no room on the line.
        bool overhangsLeft = false;
        bool overhangsRight = false;
    };

    static Drawing ReadDrawing(const std::vector<const Entry*>& rows, int letter, int rowsAbove);
    void AddGroup(const std::vector<Entry>& lines);
    void AddTwins(const ArtBook& art);
    void AddAccents(const ArtBook& art);
    static Drawing WithMark(const Drawing& bare, const Drawing& mark, bool atRight);
    const Drawing& DrawingOf(std::string_view name, const Entry& user) const;

    std::map<std::string, Drawing, std::less<>> drawings_;
};

} // namespace sod::bake
