#pragma once

#include "game/entities/NPC.h"

namespace sod {

/// While it lives, a creature stands where a client draws it, so that its effects appear there.
class [[nodiscard]] AtDrawnPosition {
public:
    explicit AtDrawnPosition(NPC& npc) : _npc(npc) { _npc.position += _npc.netOffset; }
    ~AtDrawnPosition() { _npc.position -= _npc.netOffset; }
    AtDrawnPosition(const AtDrawnPosition&) = delete;
    AtDrawnPosition& operator=(const AtDrawnPosition&) = delete;

private:
    NPC& _npc;
};

} // namespace sod
