// How furniture is put together: the outlines that planks, logs, bones or pipes give to the same part.
#pragma once

#include "bake/kit/Canvas.h"

#include <string_view>

namespace sod::bake::objects {

/// The ways of building: plank, log, masonry, grown, bone, crystal, machine, ornate, soft and rough.
bool IsBuild(std::string_view build);

// Each gives a white shape with a margin of one pixel on every side, into which knobs and bends reach.

/// An upright: a leg, a stand or a bedpost.
Canvas PostShape(std::string_view build, int width, int height);
/// A level part that things stand on: its top is flat.
Canvas BeamShape(std::string_view build, int width, int height);
/// A broad upright face.
Canvas PanelShape(std::string_view build, int width, int height);

} // namespace sod::bake::objects
