#pragma once

namespace sod::Main {

/// By night, the light that snow catches along its top under the open sky.
void DrawSnowRims();

} // namespace sod::Main
