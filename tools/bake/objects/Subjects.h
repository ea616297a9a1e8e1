// What statues, trophies, banners, cages and paintings show.
#pragma once

#include "bake/kit/ArtBook.h"

namespace sod::bake::objects {

// Each is trimmed and fits the room. A name that does not exist is a fault of `line`.

/// A creature, or the head of one whose head is drawn by hand, if `head` is set.
Canvas CreatureIn(const ArtBook& art, const Entry& line, std::string_view name, Spot room, bool head);
/// The whole head of a creature, large; nothing if its plan has no piece of that name.
Canvas FaceIn(const ArtBook& art, const Entry& line, std::string_view name, Spot room);
Canvas ItemIn(const ArtBook& art, const Entry& line, std::string_view name, Spot room);
/// What an object is named for: what its line in [subjects] says, else the creature or item of that name. It is all in
/// one material if that is given.
Canvas SubjectOf(const ArtBook& art, const Entry& line, std::string_view object, Spot room,
                 const Ramp* material = nullptr);
/// Who sits in a cage or jar. Of a small one the picture of its own item, its feet hidden by the base.
Canvas CaughtIn(const ArtBook& art, const Entry& line, std::string_view object, Spot room);

/// The picture, made smaller where it is larger than the room.
Canvas ReducedToFit(const Canvas& picture, Spot room);
/// The picture in one material, its outline in that material's darkest shade.
Canvas Carved(const Canvas& picture, const Ramp& ramp);
/// The cloth, of a few strong colours, on which the picture stands out best.
Ramp BackingFor(const Canvas& picture);

} // namespace sod::bake::objects
