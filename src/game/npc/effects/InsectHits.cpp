// Insects, worms and snails, which leave little more than a few specks.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/RemainsID.h"
#include "game/entities/Gore.h"
#include "game/npc/effects/Hit.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/Chance.h"

namespace sod::HitEffects {
namespace {

/// Six specks: half of them float and are large, the others fall. Sizes are in percent of the creature's own.
template <int kDust, int kFloating, int kFalling>
void Burst(const Hit& hit) {
    for (int speck = 0; speck < 6; ++speck) {
        Dust& dust = hit.Shed({kDust}, kDeathPush);
        // Decided before the size, which depends on it. Each speck has its own roll, so the number
        // that float differs from one death to the next. For a scale of 1.2 and percentages of 150
        // and 80, a floating speck measures 1.8 and a falling one 0.96.
        dust.noGravity = OneIn(2);
        dust.scale = (dust.noGravity ? kFloating : kFalling) * 0.01f * hit.npc.scale;
    }
}

template <int kDust>
constexpr Effect kFlyer = Burst<kDust, 150, 80>;
// The same six specks as for fliers, but smaller in both kinds: 120 and 70 percent against 150 and
// 80.
template <int kDust>
constexpr Effect kCrawler = Burst<kDust, 120, 70>;

/// A snail loses its shell at any touch.
template <int... kPieces>
void Crack(const Hit& hit) {
    // Runs on wounds. On a death the row's remains throw the same pieces, so the snail rows name
    // them twice.
    hit.Scatter(Pieces({kPieces...}, kScale));
}

/// Each wing case comes off one time in two.
template <int kFirst, int kSecond>
void LoseCases(const Hit& hit) {
    kFlyer<DustID::Insect>(hit);
    // The two rolls are separate, so none, one or both may come off. These pieces do not take the
    // creature's scale.
    for (const int wingCase : {kFirst, kSecond}) {
        if (OneIn(2)) {
            hit.Scatter(Pieces({wingCase}));
        }
    }
}

void Shimmer(const Hit& hit) {
    // The particle gets the creature's middle and velocity, and the usual specks of a flier follow
    // it.
    ParticleOrchestrator::RequestParticleSpawn(
        true, ParticleOrchestraType::ShimmerArrow,
        {.PositionInWorld = hit.npc.Center(), .MovementVector = hit.npc.velocity});
    kFlyer<DustID::ShimmerTorch>(hit);
}

constexpr Remains kShell = Pieces({GoreID::SnailShell, GoreID::SnailHead}, kScale);
constexpr Remains kGlowingShell = Pieces({GoreID::GlowingSnailShell, GoreID::GlowingSnailHead}, kScale);

// The splatter stays empty throughout, so all the dust comes from the death effects. A wound shows
// something only on the three snail rows, which have a fifth column.
constexpr Row kRows[] = {
    {{NPCID::Bee, NPCID::BeeSmall}, {}, {}, kFlyer<DustID::Bee>},
    {{NPCID::Firefly, NPCID::LightningBug, NPCID::Lavafly}, {}, {}, kFlyer<DustID::Insect>},
    {{NPCID::Butterfly}, {}, {}, kFlyer<DustID::Butterfly>},
    {{NPCID::HellButterfly}, {}, {}, kFlyer<DustID::Inferno>},
    {{NPCID::Shimmerfly}, {}, {}, Shimmer},
    {{NPCID::LadyBug}, {}, {}, LoseCases<GoreID::Ladybug1, GoreID::Ladybug2>},
    {{NPCID::Stinkbug}, {}, {}, LoseCases<GoreID::Stinkbug1, GoreID::Stinkbug2>},
    {{NPCID::Worm}, {}, {}, kCrawler<DustID::Caterpillar>},
    {{NPCID::Maggot}, {}, {}, kCrawler<DustID::SandPuff>},
    {{NPCID::Grasshopper}, {}, {}, kCrawler<DustID::JunglePlants>},
    {{NPCID::EnchantedNightcrawler}, {}, {}, kCrawler<DustID::EnchantedNightcrawler>},
    {{NPCID::Grubby}, {}, {}, kCrawler<DustID::Grubby>},
    {{NPCID::Sluggy}, {}, {}, kCrawler<DustID::Sluggy>},
    {{NPCID::Buggy}, {}, {}, kCrawler<DustID::Buggy>},
    {{NPCID::Snail}, {}, kShell, kCrawler<DustID::Snail>, Crack<GoreID::SnailShell, GoreID::SnailHead>},
    {{NPCID::GlowingSnail},
     {},
     kGlowingShell,
     kCrawler<DustID::GlowingSnail>,
     Crack<GoreID::GlowingSnailShell, GoreID::GlowingSnailHead>},
    {{NPCID::MagmaSnail},
     {},
     Pieces({GoreID::MagmaSnailShell}, kScale),
     kCrawler<DustID::Inferno>,
     Crack<GoreID::MagmaSnailShell>},
};

} // namespace

// The rows are handed out as a view and not copied, so they must last as long as the index built
// from them.
std::span<const Row> InsectRows() {
    return kRows;
}

} // namespace sod::HitEffects
