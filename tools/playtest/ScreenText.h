#pragma once

#include <optional>
#include <string>

namespace sod {
struct DrawnText;
}

namespace sod::playtest {

/// The texts of one frame, in drawing order.
class ScreenText {
public:
    struct Piece {
        std::string text;
        /// In screen pixels from the top-left corner.
        Vector2 center;
    };

    void Clear() { _pieces.Clear(); }
    /// To be called while the user who draws it is current.
    void Add(const DrawnText& drawn);

    /// Where a text is: the topmost piece that equals it, or else that contains it, or else the start of a run of
    /// pieces that spells it, as text that is wrapped or coloured is drawn word by word.
    std::optional<Vector2> Find(std::string_view text) const;

    const List<Piece>& Pieces() const { return _pieces; }

private:
    std::optional<Vector2> FindAcrossPieces(std::string_view text) const;

    List<Piece> _pieces;
};

} // namespace sod::playtest
