#pragma once

#include "bake/creatures/Sheets.h"
#include "bake/icons/Easel.h"

namespace sod::bake {

/// Finds items and creatures by name, for pictures of them in other places.
class Portraits {
public:
    explicit Portraits(const ArtBook& art) : art_(art), easel_(art), creatures_(creatures::AllCreatures(art)) {}

    // A name that does not exist is a fault of `line`.
    Canvas Item(const Entry& line, std::string_view name) const;
    /// Its head, if it has one of its own and `whole` is not set, made small enough for the room.
    Canvas Creature(const Entry& line, std::string_view name, Spot room) const;

private:
    const ArtBook& art_;
    Easel easel_;
    std::vector<creatures::Creature> creatures_;
};

} // namespace sod::bake
