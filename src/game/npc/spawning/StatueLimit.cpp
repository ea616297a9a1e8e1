// How many creatures of a kind statues may make.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCSets.h"
#include "game/entities/ActiveNPCs.h"

namespace sod {
namespace {

/// Critters count together with their other colours, and with the forms they take in water or on land.
bool CountsAs(int asked, int other) {
    switch (asked) {
    case NPCID::Bunny:
    case NPCID::BunnySlimed:
    case NPCID::BunnyXmas:
    case NPCID::PartyBunny:
        return IsAnyOf(other, {NPCID::Bunny, NPCID::BunnySlimed, NPCID::BunnyXmas, NPCID::PartyBunny});
    case NPCID::Goldfish:
        return IsAnyOf(other, {NPCID::Goldfish, NPCID::GoldfishWalker});
    case NPCID::Bird:
    case NPCID::BirdBlue:
    case NPCID::BirdRed:
        return IsAnyOf(other, {NPCID::Bird, NPCID::BirdBlue, NPCID::BirdRed});
    case NPCID::Duck:
    case NPCID::DuckWhite:
        return IsBetween(other, NPCID::Duck, NPCID::DuckWhite2);
    case NPCID::Seagull:
        return IsAnyOf(other, {NPCID::Seagull, NPCID::Seagull2});
    case NPCID::Grebe:
        return IsAnyOf(other, {NPCID::Grebe, NPCID::Grebe2});
    case NPCID::Turtle:
    case NPCID::TurtleJungle:
        return IsAnyOf(other, {NPCID::Turtle, NPCID::TurtleJungle});
    default:
        // A negative type would index before the start of the table, so it can match by equality
        // alone. Dragonflies of different types count as one kind.
        return other == asked || (asked >= 0 && NPCID::Sets::IsDragonfly[asked] && NPCID::Sets::IsDragonfly[other]);
    }
}

} // namespace

// Tells whether another creature of this kind may be made at a point. Each match counts in every
// ring it falls in, and all three limits must hold. Five matches 250 pixels away give 0 close, 5
// nearby and 5 anywhere, so a sixth may come; once it stands within 600 pixels too, the answer is
// false.
bool NPC::MechSpawn(float x, float y, int Type) {
    int close = 0;
    int nearby = 0;
    int anywhere = 0;
    for (const NPC& npc : ActiveNPCs()) {
        if (CountsAs(Type, npc.type)) {
            const float distance = (npc.position - Vector2(x, y)).Length();
            close += distance < 200;
            nearby += distance < 600;
            anywhere++;
        }
    }
    return close < 3 && nearby < 6 && anywhere < 10;
}

} // namespace sod
