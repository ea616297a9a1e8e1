// Turns a line of the projectile catalogues into frames. docs/projectile-art.md describes the text.
#pragma once

#include "bake/icons/Easel.h"
#include "bake/projectiles/ProjectileFacts.h"

namespace sod::bake::projectiles {

class Studio {
public:
    explicit Studio(const ArtBook& art);

    /// Equal frames, cut so that the game draws them on the hitbox. The words of `name` choose the colours left open.
    std::vector<Canvas> Frames(const Entry& line, std::string_view name, const ProjectileFacts& facts) const;

private:
    /// The line with `shape` for its first word, and the name's material for the ramps that it leaves open.
    Entry Coloured(const Entry& line, std::string shape, std::string_view name) const;
    /// The icons of several items, each a frame of its own.
    std::vector<Canvas> ItemFrames(const Entry& line) const;
    Canvas ItemPicture(const Entry& line, std::string_view name, const ProjectileFacts& facts) const;
    Canvas SpritePicture(const Entry& look) const;
    Canvas Picture(const Entry& line, std::string_view name, const ProjectileFacts& facts) const;

    const ArtBook& art_;
    Easel easel_;
    std::map<std::string_view, int> itemsByName_;
};

} // namespace sod::bake::projectiles
