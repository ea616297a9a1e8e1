#pragma once

namespace sod::Main {

/// By night, the light that snow catches along its top under the open sky; in a storm, the powder that has just fallen.
void DrawSnowRims();

} // namespace sod::Main
