#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake::objects {

/// One style of an object: which drawing shows it, and what it is made of.
struct Look {
    /// The name of the style's item, or of its tile. It decides what is shown and seeds any variety.
    std::string name;
    std::string drawing;
    /// Main, trim, cloth and fire: the paints `m`, `t`, `c` and `f`.
    std::array<Ramp, 4> ramps;
    /// The pattern on its broad faces.
    std::string grain;
    /// How its furniture is put together, and the sprite that all pieces of its set wear.
    std::string build = "plank";
    std::string motif;
    /// In a slot: what its material does to a piece, and the motif that it wears there instead; `-` for none.
    std::string skin;
    std::string badge;
    int style = 0;
};

struct Pose {
    int frame = 0;
    bool on = true;
};

struct Picture {
    Canvas body;
    /// The parts that shine by themselves.
    Canvas light;
};

/// Carries out the strokes of the look's drawing; assets/art/objects/furniture.art describes them.
Picture Draw(const ArtBook& art, const Look& look, Pose pose, int width, int height);

std::vector<std::string> Split(std::string_view text, char separator);
/// The numbers of "1,2,3".
std::vector<int> Numbers(const Entry& entry, std::string_view text);

} // namespace sod::bake::objects
