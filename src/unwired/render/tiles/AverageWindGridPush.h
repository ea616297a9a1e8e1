#pragma once

namespace sod {

/// The mean of the pushes on those cells of an area that are being pushed.
float GetAverageWindGridPush(Rectangle cells, int totalPushTime, float pushForcePerFrame);

} // namespace sod
