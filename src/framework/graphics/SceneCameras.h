#pragma once

#include <string_view>

#include "engine/graphics/Camera.h"

/// The engine cameras of the game, made on first use and kept for the run. Each user's picture is put together in
/// this order: the world camera, its image effects and its finish, the magnifier, the interface camera.
namespace sod::SceneCameras {

/// The first user has "MainCamera", "UICamera", "MagnifyCamera", "WaterRenderTargetCamera" and
/// "DistortionRenderTargetCamera"; the others, whose cameras start inactive, have the same names with "_2" to "_4".
/// All share the "OffscreenCamera". Null for any other name.
engine::Camera* Find(std::string_view name);

/// The cameras of local user 0 to 3.
engine::Camera& World(int user);
engine::Camera& Interface(int user);
engine::Camera& Magnifier(int user);
engine::Camera& WaterTarget(int user);
engine::Camera& DistortionTarget(int user);

/// What a picture of the world is finished with, so that an unlit night can be seen. The interface does without.
engine::MaterialPtr LiftedShadows();

/// Puts a camera at a point and lets it see `width` by `height` virtual pixels around it, y growing downward. The
/// extra pixel of an odd size goes to the right or the bottom, which keeps whole coordinates on pixel edges.
void Aim(engine::Camera& camera, Vector2 centre, int width, int height);

} // namespace sod::SceneCameras
