#pragma once

#include "bake/kit/ArtBook.h"

#include <optional>

namespace sod::bake {

/// A cell of the world, in art pixels.
inline constexpr int kCell = 8;

/// How a material ends where nothing adjoins it.
enum class Edge { Rough, Soft, Drifted, Puffy, Square, Spiked, Bare, Strand, Fence };

/// A block's or a wall's catalogue line, worked out.
struct Look {
    const Entry* entry = nullptr;
    Ramp ramp;
    Ramp accent;
    Edge edge = Edge::Rough;
    std::vector<Canvas> fillings;
    /// The fillings without the sprite that is laid on.
    std::vector<Canvas> grounds;
    /// Three cells square and clear between its shapes, which a wall repeats over its fillings; perhaps empty.
    Canvas motif;
    /// The face of rock whose chunks run on from cell to cell; perhaps empty.
    Canvas facets;
    int alphaPercent = 100;

    bool IsCloud() const { return entry->HasWord("billows"); }
    bool IsTurf() const { return entry->HasWord("turf"); }
    /// Whether it broke into stones.
    bool IsRock() const { return entry->Has("facets") && !IsTurf(); }
    bool IsVein() const { return entry->Has("vein"); }
    int FrameCount() const { return entry->Number("frames", 1); }
    /// The filling of one variant at one step of the animation.
    Canvas Filling(int variant, int frame) const;
    /// The loose end of a strand, or the top of a fence.
    const Canvas& End() const { return fillings.back(); }
};

/// `name` picks the ramps that the line leaves open. A wall is `recessed`: darker and flatter than a block.
Look MakeLook(const ArtBook& art, const Entry& entry, std::string_view name, bool recessed);
/// The look of a wall type. Throws when no catalogue describes it.
Look WallLook(const ArtBook& art, int type, bool recessed = true);

enum Side { kUp, kLeft, kRight, kDown };

/// What lies around a cell: 'J' the same material, '.' nothing, 'B' the material it blends into.
struct Neighbourhood {
    std::string sides;   ///< by `Side`
    std::string corners; ///< up-left, up-right, down-left, down-right

    char At(Side side) const { return sides[static_cast<std::size_t>(side)]; }
};

struct SheetCell {
    Neighbourhood around;
    int variant = 0;
    Spot place; ///< column and row
    /// For a wall that is joined on all sides: which cell of the motif the game shows it on, if always the same.
    std::optional<Spot> motifCell = std::nullopt;
};

/// The cells that one catalogue of frames.art lists.
std::vector<SheetCell> SheetCells(const ArtBook& art, std::string_view catalogue);

} // namespace sod::bake
