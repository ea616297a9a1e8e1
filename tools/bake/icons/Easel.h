#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake {

/// What an icon is to show.
struct Subject {
    /// The id's name. Its words choose the materials.
    std::string_view name;
    /// How many pixels longer than drawn a shape with a `cut` comes out.
    int growth = 0;
};

/// Paints the lines of the icon catalogues: `pattern shape ramp...`.
/// docs/art.md describes them.
class Easel {
public:
    explicit Easel(const ArtBook& art);

    /// The line's picture with its outline.
    Canvas Paint(const Entry& line, const Subject& subject) const;
    /// An item's own sprite with its outline, `longer` pixels longer than drawn at its `cut`.
    Canvas PaintDrawn(std::string_view sprite, int longer) const;
    /// Only what the line's second ramp paints, at the same size: the flame of a torch.
    Canvas PaintAccent(const Entry& line, const Subject& subject) const;

    /// The lines of [icons.materials] whose keywords the name holds, in the name's order.
    std::vector<const Entry*> MaterialsIn(std::string_view name) const;

private:
    std::string SpriteFor(const Entry& line) const;
    std::vector<Ramp> RampsFor(const Entry& line, const Entry& header, const Subject& subject) const;

    const ArtBook& art_;
    std::map<std::string, const Entry*, std::less<>> materialByKeyword_;
};

/// The picture with a rim of one pixel in its own dark shades.
Canvas Outlined(const Canvas& picture);
/// The picture, thinned out where it is larger than `side` either way.
Canvas ShrunkToFit(const Canvas& picture, int side);
void DrawCentred(Canvas& target, const Canvas& picture, Spot centre);

} // namespace sod::bake
