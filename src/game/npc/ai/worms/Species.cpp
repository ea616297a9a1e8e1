// The kinds of worm, and what the splitting boss and the wall's leeches add to the common behaviour.
#include "game/npc/ai/worms/Species.h"

#include "content/ids/DustID.h"
#include "content/ids/SoundID.h"
#include "content/ids/WallID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"

namespace sod::Worms {
namespace {

constexpr unsigned kBurrows = kReportsGround;
constexpr unsigned kSoars = kFlies | kQuiet;

// Each row claims the types from its head to its tail, both included, so the body ids must lie
// between them and rows must not overlap. Worms with a single type name it twice. The pair in
// braces is top speed and acceleration; fields left out take their defaults.
constexpr Species kSpecies[] = {
    {NPCID::DevourerHead, NPCID::DevourerTail, {9, 0.1f}, kBurrows},
    {NPCID::GiantWormHead, NPCID::GiantWormTail, {6, 0.05f}, kBurrows | kShunsSurface},
    {NPCID::EaterofWorldsHead, NPCID::EaterofWorldsTail, {10, 0.07f}, kBurrows},
    {NPCID::BoneSerpentHead, NPCID::BoneSerpentTail, {9, 0.1f}, kBurrows | kShunsSurface},
    {NPCID::WyvernHead, NPCID::WyvernTail, {11, 0.25f}, kSoars, 42},
    {NPCID::DiggerHead, NPCID::DiggerTail, {5.5f, 0.045f}, kBurrows | kShunsSurface},
    {NPCID::SeekerHead, NPCID::SeekerTail, {8, 0.07f}, kBurrows},
    {NPCID::LeechHead, NPCID::LeechTail, {8, 0.07f}, kBurrows | kShunsSurface | kQuiet},
    {NPCID::TruffleWormDigger, NPCID::TruffleWormDigger, {6, 0.15f}},
    {NPCID::StardustWormHead, NPCID::StardustWormHead, {9, 0.3f}, kFlies},
    {NPCID::SolarCrawltipedeHead, NPCID::SolarCrawltipedeTail, {14, 0.5f}, kSoars, 0, 6},
    {NPCID::CultistDragonHead, NPCID::CultistDragonTail, {20, 0.55f}, kSoars, 36},
    {NPCID::DuneSplicerHead, NPCID::DuneSplicerTail, {10, 0.25f}, kBurrows | kShunsSurface},
    {NPCID::TombCrawlerHead, NPCID::TombCrawlerTail, {7, 0.1f}, kBurrows | kShunsSurface, 0, -6},
    {NPCID::BloodEelHead, NPCID::BloodEelTail, {15, 0.45f}, kSoars | kReportsGround, 24},
};

void SpitVile(NPC& npc) {
    // Picks the target first, since the line of sight and the decision to spit depend on it.
    npc.TargetClosest();
    if (Collision::CanHitLine(npc.Center(), 1, 1, npc.TargetPlayer().Center(), 1, 1)) {
        const Point mouth = (npc.Center() + npc.velocity).ToPoint();
        NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), mouth.X, mouth.Y, NPCID::VileSpitEaterOfWorlds, 0, 0, 1);
    }
}

/// A body spits only where it can see the sky.
bool IsInOpenAir(const NPC& npc) {
    const Point cell = CenterTile(npc);
    // The open is judged by depth and by the missing back wall, not by the tiles overhead. The
    // good world drops the depth limit. InWorld has to come before the tile lookup, which it
    // guards.
    return (Main::getGoodWorld || Main::worldSurface > ToDouble(npc.position.Y / kTileSize)) &&
           WorldGen::InWorld(cell.X, cell.Y) && Main::tile(cell.X, cell.Y).wall() == WallID::None;
}

void SpitNowAndThen(NPC& npc) {
    // The rolls and the new creature belong to the host; rolling elsewhere would give different
    // results on each machine.
    if (!Main::LogicHost() || !Main::expertMode()) {
        return;
    }
    // The cheap roll comes first, so the cell is looked up about once in 900 ticks per body
    // segment.
    if (npc.type == NPCID::EaterofWorldsBody && OneIn(Main::getGoodWorld ? 450 : 900) && IsInOpenAir(npc)) {
        SpitVile(npc);
    } else if (npc.type == NPCID::EaterofWorldsHead) {
        // The less life the head has, the more often it spits: one chance in 390 per tick at full
        // life, 240 at half and 90 near death. It needs no open air, and the tail does not spit at
        // all.
        if (OneIn(ToInt(npc.GetLifePercent() * 60 * 5) + 90)) {
            SpitVile(npc);
        }
    }
}

void BurstFromWall(NPC& leech) {
    // Lets the sound and blood happen in the leech's first tick and not again.
    float& hasBurst = leech.localAI[1];
    if (hasBurst != 0) {
        return;
    }
    hasBurst = 1;
    SoundEngine::PlaySound(SoundID::NPCDeath13, leech.position);
    for (int drop = 0; drop < 20; ++drop) {
        // The area reaches 20 pixels beyond the body on each side, and the drops fly the way the
        // leech is moving, or right if it has no sideways speed.
        Dust::NewDust(leech.position - Vector2(20, 20), leech.width + 40, leech.height + 40, DustID::Blood,
                      leech.velocity.X < 0 ? -8 : 8, -1);
    }
}

} // namespace

// Searches the rows in order and returns a reference into the fixed table, so it stays valid and
// costs no copy. An unknown type throws, which makes a worm missing from the table show up at
// once.
const Species& SpeciesOf(int type) {
    const Species* row =
        std::ranges::find_if(kSpecies, [&](const Species& kind) { return type >= kind.head && type <= kind.tail; });
    if (row == std::end(kSpecies)) {
        throw ArgumentException("creature type " + std::to_string(type) + " is not a worm");
    }
    return *row;
}

// Takes exactly one branch. A leech's body and tail go on to BeginCommonWorm, which does nothing
// for their kind.
void BeginSpecies(NPC& npc) {
    if (Splits(npc)) {
        SpitNowAndThen(npc);
    } else if (npc.type == NPCID::LeechHead) {
        BurstFromWall(npc);
    } else {
        BeginCommonWorm(npc);
    }
}

} // namespace sod::Worms
