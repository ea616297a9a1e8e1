/*
 * Turns an NPC round corners by flipping one of its direction signs and swapping which axis counts
 * as along the surface.
 */
#include "game/npc/ai/Crawling.h"

namespace sod::inline behaviour {

void Crawler::SetOff() const {
    npc.TargetClosest();
    npc.directionY = 1;
    contact() = 1;
}

void Crawler::Follow() const {
    const bool onWall = isOnWall() != 0;
    int& around = onWall ? npc.directionY : npc.direction;
    int& back = onWall ? npc.direction : npc.directionY;
    if (onWall ? npc.collideX : npc.collideY) {
        contact() = 2;
    } else if (contact() == 2) {
        // Contact was there and has just been lost: the NPC has passed the edge.
        around = -around;
        isOnWall() = onWall ? 0 : 1;
        contact() = 1;
    }
    if (onWall ? npc.collideY : npc.collideX) {
        back = -back;
        isOnWall() = onWall ? 0 : 1;
    }
}

} // namespace sod::inline behaviour
