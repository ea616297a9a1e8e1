// What the tables about creatures take from their rows.
#include "game/state/CreatureProperties.h"

#include "content/ids/NPCSets.h"
#include "game/npc/defaults/Catalogue.h"
#include "game/state/tables/Fill.h"

namespace sod::Main {
namespace {

/// These turn into something when they are caught, but nobody carries them about alive.
constexpr Array kNeverCarried{NPCID::BunnySlimed,          NPCID::BunnyXmas,
                              NPCID::PartyBunny,           NPCID::GoldfishWalker,
                              NPCID::BoundTownSlimeYellow, NPCID::TruffleWormDigger};

} // namespace

const Array<int, NPCID::Count>& npcFrameCount() {
    static const auto counts = [] {
        Array<int, NPCID::Count> frames;
        for (int type = 0; type < NPCID::Count; type++) {
            frames[type] = NPCDefaults::Catalogue::Instance().ExtrasOf(type).frames;
        }
        // Nothing lives of these but the picture.
        frames[NPCID::None2] = 4;
        frames[NPCID::None3] = 3;
        frames[NPCID::StardustJellyfishSmall] = 4;
        frames[NPCID::TorchGod] = 6;
        return frames;
    }();
    return counts;
}

void FillCreatures() {
    for (int type = 0; type < NPCID::Count; type++) {
        npcCatchable[type] =
            NPCDefaults::Catalogue::Instance().ExtrasOf(type).catchItem != 0 && !kNeverCarried.Contains(type);
    }
    slimeRainNPC[NPCID::BlueSlime] = true;
}

} // namespace sod::Main
