#include "render/npc/DrawOffsets.h"

#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "game/entities/NPC.h"
#include "game/entities/views/TownActivity.h"
#include "game/npc/defaults/Catalogue.h"

namespace sod {

float Main::NPCAddHeight(const NPC& npc) {
    int offset = NPCDefaults::Catalogue::Instance().ExtrasOf(npc.type).overhang;
    if (npc.townNPC && ActivityOf(npc) == TownActivity::Sitting) {
        const bool sitsOnTheSeat =
            IsAnyOf(npc.type, {NPCID::TownCat, NPCID::TownBunny}) || NPCID::Sets::IsTownSlime[npc.type];
        offset -= sitsOnTheSeat ? 14 : 4;
    }
    return offset * npc.scale;
}

} // namespace sod
