/*
 * Averages the wind push over an area, counting just the cells with a push: 0, 2 and 4 give 3.
 */
#include "unwired/render/tiles/AverageWindGridPush.h"

#include "render/tiles/WindSway.h"

namespace sod {

float GetAverageWindGridPush(Rectangle cells, int totalPushTime, float pushForcePerFrame) {
    float sum = 0;
    int pushed = 0;
    for (int x = cells.Left(); x < cells.Right(); x++) {
        for (int y = cells.Top(); y < cells.Bottom(); y++) {
            const float push = GetWindGridPush(x, y, totalPushTime, pushForcePerFrame);
            sum += push;
            pushed += push != 0 ? 1 : 0;
        }
    }
    // With no pushed cell the answer is 0, which also avoids dividing by zero.
    return pushed == 0 ? 0 : sum / pushed;
}

} // namespace sod
