// A resident who has fallen into shimmer comes out of it changed.
#include "base/utils/Interpolation.h"
#include "content/ids/DustID.h"
#include "content/ids/MessageID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/npc/ai/town/Resident.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/NetMessage.h"
#include "game/world/collision/LiquidQueries.h"
#include "game/world/dropped/ShimmerHelper.h"
#include "game/world/light/Lighting.h"

namespace sod::Town {
namespace {

/// In tiles, the farthest that it is moved to find firm ground.
constexpr int kFarthest = 58;
// Both the resident's own place and its home are searched this far out before anything farther is
// tried, so a close spot at home wins over a distant one here.
constexpr int kNear = 30;

// Names for slots of npc.ai while it is Shimmering. They are the same ai[1] and ai[2] that
// Resident calls ticksLeft and partner, but here ai[1] counts up.
struct Rise {
    NPC& npc;

    /// 0 until it starts to rise.
    float& ticks() const { return npc.ai[1]; }
    /// After a long way to firm ground.
    float& delay() const { return npc.ai[2]; }
};

// Widens the reach two tiles at a time, so the first spot found comes from the smallest reach that
// has one. From 1 to 30 the reaches are 1, 3 and so on up to 29; 30 itself is not tried.
std::optional<Vector2> SearchAround(const NPC& npc, Point center, int nearest, int farthest, bool allowSolidTop) {
    for (int reach = nearest; reach <= farthest; reach += 2) {
        if (const auto spot = ShimmerHelper::FindSpotWithoutShimmer(npc, center.X, center.Y, reach, allowSolidTop)) {
            return spot;
        }
    }
    return {};
}

std::optional<Vector2> ScanForBestSpotToLandOn(const NPC& npc) {
    const Point here = npc.Top().ToTileCoordinates();
    const Point home(npc.homeTileX, npc.homeTileY);
    const bool hasHome = home.X != -1 && home.Y != -1;
    // One without any home accepts platforms from the first search on. The others look for a
    // better floor near both places before they settle for one.
    const bool takesPlatforms = npc.homeless && !hasHome;
    std::optional<Vector2> spot = SearchAround(npc, here, 1, kNear, takesPlatforms);
    if (!spot && hasHome) {
        spot = SearchAround(npc, home, 1, kNear, takesPlatforms);
    }
    if (!spot) {
        // A homeless one has already tried platforms in the near range and goes on from there. The
        // rest start again at 0, because platforms are allowed to them only from here on.
        spot = SearchAround(npc, here, takesPlatforms ? kNear : 0, kFarthest, true);
    }
    if (!spot && hasHome) {
        spot = SearchAround(npc, home, kNear, kFarthest, true);
    }
    return spot;
}

// Without a spot, or after a short move, the delay stays at 0 and the rise starts in the same
// tick.
void TeleportToLandingSpot(Rise rise) {
    constexpr float kLongWay = 560;
    NPC& npc = rise.npc;
    const std::optional<Vector2> spot = ScanForBestSpotToLandOn(npc);
    if (!spot) {
        return;
    }
    const Vector2 move = *spot - npc.position;
    if (move.Length() >= kLongWay) {
        // Holds the count at 0 for a while after a long move, which is 560 pixels or 35 tiles. The
        // delay drops to 29 in this same tick, and the tick that brings it to 0 sets the count to
        // 1.
        rise.delay() = 30;
        // Has to come before the position changes, since the effect starts from the old place.
        ParticleOrchestrator::BroadcastParticleSpawn(
            ParticleOrchestraType::ShimmerTownNPCSend,
            {.PositionInWorld = npc.position + npc.Size() / 2, .MovementVector = move});
    }
    npc.position = *spot;
    npc.netUpdate = true;
}

void ShedSparks(const NPC& npc, float ticks) {
    UnifiedRandom& random = Main::rand();
    // The threshold is 1 at 30 ticks, 0.75 at 45 and 0.5 at 60, so sparks begin rarely and end up
    // in about every other tick.
    if (random.NextFloat() > Utils::Remap(ticks, 30, 60, 1, 0.5f)) {
        Rectangle body = npc.Hitbox();
        body.Y += 20;
        body.Height -= 20;
        const float drift = random.NextFloatDirection();
        const Vector2 origin = random.NextVector2FromRectangle(body) + Vector2(random.NextFloatDirection() * 8, 4);
        // One drift sets both lean and size: at 0 the spark goes straight up at scale 1.7, at 1 it
        // leans about 40 degrees and shrinks to 0.4.
        const Vector2 velocity = Vector2(0, -2).RotatedBy(ToDouble(drift * MathHelper::TwoPi * 0.11f));
        Dust::NewDustPerfect(origin, DustID::ShimmerSpark, velocity).scale = 1.7f - Abs(drift) * 1.3f;
    }
    if (ticks > 60 && OneIn(15)) {
        for (int count = 0; count < 3; count++) {
            const Vector2 origin = random.NextVector2FromRectangle(npc.Hitbox());
            // About 81 degrees to either side, so the particles slide round the body rather than
            // fly away from it.
            const double turn = random.Next(2) == 0 ? 1.4137167 : -1.4137167;
            const Vector2 outward = (origin - npc.Center()).SafeNormalize({}).RotatedBy(turn);
            ParticleOrchestrator::RequestParticleSpawn(
                true, ParticleOrchestraType::ShimmerBlock,
                {.PositionInWorld = origin, .MovementVector = outward * random.NextFloat()});
        }
    }
}

void Emerge(NPC& npc) {
    // Clearing the activity in ai[0] ends Shimmering, so the next tick takes the ordinary path.
    npc.ai = {};
    npc.localAI = {};
    npc.velocity = {0, -4};
    npc.netUpdate = true;
    // A second bath turns it back: 1 becomes 0, and any other value becomes 1.
    npc.townNpcVariationIndex = npc.townNpcVariationIndex == 1 ? 0 : 1;
    NetMessage::SendData(MessageID::UniqueTownNPCInfoSyncRequest, -1, -1, {}, npc.whoAmI);
    npc.Teleport(npc.position, TeleportationStyleID::ShimmerTownNPCTransform);
    ParticleOrchestrator::BroadcastParticleSpawn(ParticleOrchestraType::ShimmerTownNPC,
                                                 {.PositionInWorld = npc.Center()});
}

} // namespace

void RiseFromShimmer(const Resident& resident) {
    NPC& npc = resident.npc;
    const Rise rise{npc};
    // Set again in each tick of the rise. The ordinary path of the tick clears it once this
    // activity is over.
    npc.dontTakeDamage = true;
    npc.wet = npc.shimmerWet = npc.lavaWet = npc.honeyWet = false;
    if (rise.ticks() == 0) {
        npc.velocity.X = 0;
        // A client does not choose the spot or start the count. It waits at 0 until the host's
        // values arrive.
        if (Main::NetClientOnly()) {
            return;
        }
        if (rise.delay() < 1) {
            TeleportToLandingSpot(rise);
        }
    }
    if (rise.delay() > 0) {
        rise.delay() -= 1;
        rise.ticks() = rise.delay() == 0 ? 1 : rise.ticks();
        return;
    }

    rise.ticks() += 1;
    if (rise.ticks() >= 30) {
        if (Collision::WetCollision(npc.position, npc.width, npc.height)) {
            // While it still touches liquid the count is held at 30 and it stays as transparent as
            // it was, so the fade begins only once it is out.
            rise.ticks() = 30;
        } else {
            npc.shimmerTransparency = Clamp(npc.shimmerTransparency - 1.0f / 60, 0, 1);
        }
    }
    // The speed follows the transparency: 4 pixels a tick at 1, 2 at a half, and a standstill when
    // it is solid again.
    npc.velocity = {0, -4 * npc.shimmerTransparency};

    const Color glow = Main::hslToRgb(ToFloat(Mod(Main::timeForVisualEffects / 360, 1)), 0.6f, 0.65f);
    Lighting::AddLight(npc.Center(),
                       Vector3(glow.R, glow.G, glow.B) / 255 * Utils::Remap(rise.ticks(), 30, 90, 0, 0.7f));
    ShedSparks(npc, rise.ticks());
    npc.TargetClosest();
    // From full transparency the fade takes 60 ticks and ends after the count has passed 75. The
    // count matters for one that was less transparent at the start.
    if (rise.ticks() >= 75 && npc.shimmerTransparency <= 0 && Main::LogicHost()) {
        Emerge(npc);
    }
}

} // namespace sod::Town
