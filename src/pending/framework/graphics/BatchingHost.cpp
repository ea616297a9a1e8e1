/*
 * Supplies fixed view and batching values, so repeated calls agree: batching is on, incremental
 * batching is off and zoom is 1.
 */
#include "framework/graphics/BatchingHost.h"

namespace sod::BatchingHost {

bool EnableBatching() {
    Pending();
    return true;
}

bool LogMaterialCreation() {
    Pending();
    return false;
}

bool IncrementalBatching() {
    Pending();
    return false;
}

Vector2 IncrementalBatchingOffset() {
    Pending();
    return {100, 100};
}

float WorldZoom() {
    Pending();
    return 1;
}

Point LargestWorldView() {
    Pending();
    return {1920, 1080};
}

bool IsGravityReversed() {
    Pending();
    return false;
}

// Gives 0, unlike the 1080 in LargestWorldView, so it cannot serve as a divisor.
int ScreenHeight() {
    Pending();
    return 0;
}

} // namespace sod::BatchingHost
