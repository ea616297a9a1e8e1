// The machines, giants and oddities among the events' creatures, whose ends take more than dust and pieces.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/RemainsID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Events.h"
#include "game/entities/views/Wildlife.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/effects/Hit.h"
#include "game/npc/effects/Wreckage.h"
#include "game/state/LocalUserGameState.h"

namespace sod::HitEffects {
namespace {

// Used as an anchor, where both halves stand for the centre; the rows also use {0.5, 0}, which
// keeps the middle in x but not in y.
constexpr Vector2 kMiddle{0.5f, 0.5f};
constexpr Splatter kSoldier = Blood(20, 20, kWoundPush);

// How many rounds of each effect BlowUp makes. A zero leaves that effect out.
struct Blast {
    int smokes;
    int flames;
    // At most 4, because BlowUp uses the cloud's number as an index into its four outward
    // directions.
    int clouds;
};

// Smoke goes first as one spray, then the flames, then the clouds of gore. No step depends on
// another, and the counts come from the caller.
void BlowUp(const Hit& hit, const Blast& blast) {
    constexpr Vector2 kOutward[] = {{1, 1}, {-1, -1}, {-1, 1}, {1, -1}};
    hit.Spray({.type = DustID::Smoke, .alpha = 100, .scale = 1.5f}, {.count = blast.smokes, .boost = 1.4f});
    for (int flame = 0; flame < blast.flames; ++flame) {
        // Each round sheds two motes: a large one that floats and is sped up five times, and a
        // smaller one with gravity, sped up three times. Four flames therefore mean eight motes of
        // torch dust.
        hit.Shed({.type = DustID::Torch, .alpha = 100, .scale = 2.5f, .noGravity = true}).velocity *= 5;
        hit.Shed({.type = DustID::Torch, .alpha = 100, .scale = 1.5f}).velocity *= 3;
    }
    for (int index = 0; index < blast.clouds; ++index) {
        Gore& cloud = Gore::NewGoreDirect(hit.npc.position, {}, RandomBetween(GoreID::Smoke1, GoreID::Smoke3));
        // The cloud's own velocity is cut to 0.4 and a diagonal step is added, so (1, 2) with
        // index 0 becomes (1.4, 1.8). The order of kOutward matters: the first two entries are
        // opposites, so a pair of clouds parts evenly.
        cloud.velocity = cloud.velocity * 0.4f + kOutward[index];
    }
}

void BlowUpCopter(const Hit& hit) {
    // Seven smokes, four flames and two clouds, on top of the pieces in the copter's row.
    BlowUp(hit, {7, 4, 2});
}

void BlowUpSphere(const Hit& hit) {
    BlowUp(hit, {7, 3, 0});
}

void BurnOut(const Hit& hit) {
    hit.Spray({.type = DustID::Torch, .alpha = 100, .scale = 2}, {.count = 2, .push = kHardPush});
}

void LoseHead(const Hit& hit) {
    // For a rider 40 high the puffs are placed at -10, 5 and 20.
    for (const int drop : {-10, hit.npc.height / 2 - 15, hit.npc.height - 20}) {
        hit.Puff(GoreID::DarkSmoke, drop, 0.3f);
    }
    hit.Puff(GoreID::HeadlessHorsemanScrap, 0, 0.1f);
}

// The ship.

void SinkShip(const Hit& hit) {
    // The wreck is made before the host check, so it is not held back on a machine that is not the
    // logic host. The projectiles after it are made by the host alone.
    WreckShip(hit);
    if (!Main::LogicHost()) {
        return;
    }
    for (int shot = 0; shot < 4; ++shot) {
        // NextFloat stays below 1, so the angle runs from Pi/8 up to 3 Pi/8, about 22 to 67
        // degrees. Two shots turn one way and two the other, which leaves a gap straight above the
        // ship.
        const float turn = (Main::rand().NextFloat() * MathHelper::PiOver4 + MathHelper::Pi / 8) * (shot < 2 ? 1 : -1);
        // Starts from a vector pointing up with a length between 0.5 and 1. After the turn and the
        // factor of 6, the speed lies between 3 and 6.
        const Vector2 way = Vector2(0, -0.5f * Main::rand().NextFloat() - 0.5f).RotatedBy(ToDouble(turn)) * 6;
        Projectile::NewProjectile(hit.npc.GetSpawnSource_ForProjectile(), hit.npc.Center(), way,
                                  ProjectileID::BlowupSmoke, 0, 0, Main::myPlayer());
    }
}

void BurstCannon(const Hit& hit) {
    hit.Spray({.type = DustID::Smoke, .alpha = 100, .scale = 1.5f}, {.count = 7, .boost = 1.4f});
    for (int puff = 0; puff < 10; ++puff) {
        Gore& smoke = Gore::NewGoreDirect(hit.npc.position, {}, RandomBetween(GoreID::Smoke1, GoreID::Smoke3));
        smoke.alpha = 100;
        // Replaces whatever velocity the gore was made with, so all ten puffs leave at speed 1 and
        // differ only in direction.
        smoke.velocity = Main::rand().NextVector2Unit();
    }
}

// Martians.

/// The two halves of a drone fly on the way it was going, or the way it pointed when it dived.
template <int kFirst, int kSecond>
void SplitDrone(const Hit& hit) {
    // The two gore ids are template arguments, so that each drone's row can hold a plain function
    // taking a Hit.
    const NPC& npc = hit.npc;
    Vector2 way = npc.velocity;
    if (DivingFlyerView{npc}.state() == 3) {
        // State 3 is the dive. The heading is multiplied part by part: a heading of (0.6, 0.8)
        // with spriteDirection 1 becomes (-3, 4). The drone's velocity is not used at all in this
        // case.
        way = Utils::ToRotationVector2(npc.rotation) * Vector2(npc.spriteDirection == 1 ? -5 : 5, 5);
    }
    // Both halves get the same place and the same velocity; nothing here drives them apart.
    for (const int half : {kFirst, kSecond}) {
        Gore::NewGore(npc.Center() - Vector2(10), way, half, npc.scale);
    }
}

// The empty fourth slot must stay, or the last mote would land in it instead of the fifth. The two
// motes differ in that the first also sets inward.
constexpr Splatter kSparks{{.type = DustID::Electric, .size = 0.5f, .inward = 0.25f},
                           {1, {-1, -1}, 1, true},
                           {10, {-2.5f, -2.5f}},
                           {},
                           Mote{.type = DustID::Electric, .size = 0.5f}};

// The brood of the vortex.

void BurstVortex(const Hit& hit, int count, float boost, const List<int>& dusts) {
    // Shared by the hornet and its queen, with the count, speed and dust kinds passed in.
    for (int left = count; left > 0; --left) {
        Dust& dust =
            hit.Shed({.type = Main::rand().NextFromList(dusts), .noGravity = true, .noLight = true, .fadeIn = 0.25f});
        // Set after the dust is made, so it overrides the mote's scale with a value from 1.25 up
        // to 2.25.
        dust.scale = 1.25f + Main::rand().NextFloat();
        dust.velocity *= boost;
    }
}

void BurstHornet(const Hit& hit) {
    // Vortex is listed twice on purpose of weight: a draw from three entries gives it two times in
    // three, and granite once.
    BurstVortex(hit, 20, 3, {DustID::Vortex, DustID::Vortex, DustID::Granite});
}

void BurstLarva(const Hit& hit) {
    for (int left = 10; left > 0; --left) {
        hit.Shed({OneIn(2) ? DustID::Granite : DustID::Vortex});
    }
}

void HatchLarvae(const Hit& hit) {
    BurstVortex(hit, 30, 2, {DustID::Vortex, DustID::Granite, DustID::Acid});
    // A queen counts as three. With 5 larvae, 6 hornets and 3 queens the brood is 5 + 6 + 9 = 20,
    // and no more larvae hatch.
    const int brood = NPC::CountNPCS(NPCID::VortexLarva) + NPC::CountNPCS(NPCID::VortexHornet) +
                      3 * NPC::CountNPCS(NPCID::VortexHornetQueen);
    // The dust above is shown regardless; only the hatching stops here. The brood is counted once,
    // so a brood of 19 still lets three larvae out and may end at 22.
    if (!Main::LogicHost() || brood > 19) {
        return;
    }
    for (int index = 0; index < 3; ++index) {
        // A null larva is skipped and the loop goes on to the next, unlike Split in the monsters'
        // table, which gives up at the first failure.
        if (NPC* larva = hit.Release(NPCID::VortexLarva, hit.npc.Center(), hit.npc.whoAmI)) {
            const Vector2 way = Main::rand().NextVector2Unit();
            // A random direction with an upward lean: way (1, 0) and a draw of 4 give (4, -2).
            larva->velocity = way * ToFloat(Main::rand().Next(3, 6)) - Vector2(0, 2);
            // The velocity was changed after the release, so the larva is marked to be sent again.
            larva->netUpdate = true;
        }
    }
}

void CallLightning(const Hit& hit) {
    if (Main::LogicHost()) {
        OpenVortexPortal(hit.npc);
    }
}

// The wound burst is the same for the hornet and the soldier. What varies is the dust on death and
// the number of sparks for each kind of hit, in that order.
constexpr Splatter VortexArmor(int onDeath, int sparkOnWound, int sparkOnDeath) {
    return {.mote = {DustID::MarblePot},
            .wound = {20, kWoundPush},
            .death = {onDeath, kWoundPush},
            .spark = Flash(DustID::Vortex, sparkOnWound, sparkOnDeath)};
}

// Stardust.

void FlashAlongTrail(const Hit& hit) {
    // Fills both hook slots of the worm's row, so it serves wounds and the death and asks once
    // which it is.
    const bool isFatal = hit.IsFatal();
    const auto flash = [&](Vector2 corner) {
        if (OneIn(3)) {
            Dust::NewDust(corner, hit.npc.width, hit.npc.height, DustID::CorruptPlants, ToFloat(hit.direction), -1, 0,
                          {}, isFatal ? 1 : 0.75f);
        }
        // A fatal hit always sparks, at three times the speed. A wound sparks half the time at the
        // spark's own speed.
        if (isFatal || OneIn(2)) {
            Dust& spark = Dust::NewDustDirect(corner, hit.npc.width, hit.npc.height, DustID::Vortex);
            spark.noGravity = true;
            spark.velocity *= isFatal ? 3 : 1;
        }
    };
    // Walks the places the worm has been, so the flash runs back along its path instead of staying
    // at the head.
    const auto flashBehind = [&](int flashes) {
        for (const Vector2 place : hit.npc.oldPos) {
            if (!OneIn(4)) {
                continue;
            }
            // A zero place is taken as the end of the trail and stops the walk. The test stands
            // after the one-in-four draw, so a zero entry that loses the draw is passed over
            // first, which makes no flash either way.
            if (place == Vector2::Zero) {
                return;
            }
            for (int left = flashes; left > 0; --left) {
                flash(place);
            }
        }
    };
    // A wound makes a share of 3 rounds and walks the trail in each. The death makes 5 rounds at
    // the body and walks the trail once afterwards, with two flashes at each chosen place.
    for (int step = isFatal ? 5 : hit.Share(3); step > 0; --step) {
        flash(hit.npc.position);
        if (!isFatal) {
            flashBehind(1);
        }
    }
    if (isFatal) {
        flashBehind(2);
    }
}

/// Motes spring from the cell's rim.
void BurstCell(const Hit& hit) {
    // Serves the small cell for both kinds of hit and the big cell's wounds; on the big cell's
    // death DivideCell calls it.
    const NPC& npc = hit.npc;
    // Integer division: a cell 40 wide gets a radius of 10, and the dust is first made in a box of
    // 20 by 20 around the centre.
    const int radius = npc.width / 4;
    // A wound of 40 damage gives 4 + 10 = 14 motes. The death always gives 60.
    const int motes = hit.IsFatal() ? 60 : ToInt(std::ceil(hit.damage / 10)) + 10;
    for (int index = 0; index < motes; ++index) {
        Dust& dust = Dust::NewDustDirect(npc.Center() - Vector2(radius), radius * 2, radius * 2, DustID::Vortex);
        // The dust's random place in the box serves only to choose a direction. SafeNormalize
        // falls back to UnitY for a mote lying exactly on the centre, where no direction exists.
        const Vector2 outward = (dust.position - npc.Center()).SafeNormalize(Vector2::UnitY);
        dust.position = npc.Center() + outward * ToFloat(radius) * npc.scale - Vector2(4);
        // The first 30 motes keep the speed they were made with, doubled. Later ones get 4.5 to 9,
        // doubled to between 9 and 18. The death has both kinds, 30 of each, but a wound reaches
        // the fast ones only when the hit is heavy: 200 damage gives exactly 30 motes.
        dust.velocity = outward * 2 * (index < 30 ? dust.velocity.Length() : RandomBetween(45, 90) / 10.0f);
        dust.noGravity = true;
        dust.scale = hit.IsFatal() ? 0.7f : Main::rand().NextFloat() + 0.7f;
    }
}

/// A big cell falls apart into small ones: fewer the more cells there are already.
void DivideCell(const Hit& hit) {
    BurstCell(hit);
    if (!Main::LogicHost()) {
        return;
    }
    // Big and small cells count alike. Up to 3 cells give four new ones, 4 to 6 give three, 7 to 9
    // give two, and from 10 on there is always one, so the number thins out but never reaches
    // zero.
    const int cells = NPC::CountNPCS(NPCID::StardustCellSmall) + NPC::CountNPCS(NPCID::StardustCellBig);
    for (int left = cells < 4 ? 4 : cells < 7 ? 3 : cells < 10 ? 2 : 1; left > 0; --left) {
        if (NPC* cell =
                hit.Release(NPCID::StardustCellSmall, {hit.npc.Center().X, hit.npc.Bottom().Y}, hit.npc.whoAmI)) {
            const Vector2 way = Main::rand().NextVector2Unit();
            // A random direction at a speed from 3 up to 7.
            cell->velocity = way * (Main::rand().NextFloat() * 4 + 3);
            cell->netUpdate = true;
        }
    }
}

void BurstJellyfish(const Hit& hit) {
    for (int left = 20; left > 0; --left) {
        // The vortex mote below is shed in every round. This one joins it about two times in
        // three.
        if (!OneIn(3)) {
            hit.Shed({DustID::CorruptPlants}, kWoundPush);
        }
        hit.Shed({.type = DustID::Vortex, .noGravity = true}).velocity *= 3;
    }
}

void BurstFlare(const Hit& hit) {
    for (int left = 20; left > 0; --left) {
        Dust& flame = hit.Shed({DustID::Torch}, kHardPush);
        flame.velocity *= 3;
        // Adds up to 1 to the scale, so the flames differ in size.
        flame.scale += Main::rand().NextFloat();
        if (OneIn(2)) {
            hit.Shed({.type = DustID::SolarFlare, .noGravity = true}, kHardPush);
        }
    }
}

// The siege.

/// Its bar follows every hundredth of its life.
void WoundDragon(const Hit& hit) {
    // Held as a double so that the divisions below keep their fraction; with whole numbers life /
    // lifeMax would be 0 for any wounded dragon.
    const double lifeMax = hit.npc.lifeMax;
    const int now = ToInt(hit.npc.life / lifeMax * 100);
    // The hit has already been taken from life, so adding the damage back gives the state before
    // it. With a maximum of 1000, a hit of 10 that leaves 492 goes from 50 to 49 and reports; a
    // hit of 3 that leaves 491 stays at 49 and does not.
    const int before = ToInt((hit.npc.life + hit.damage) / lifeMax * 100);
    if (now != before && Main::LogicHost()) {
        SiegeEvent::CheckProgress(NPCID::SiegeZedid);
    }
}

// One piece of a large creature, with a place for each way it may face. Both offsets are measured
// from the creature's position, so they hold for its sprite at the size they were written for.
struct Limb {
    int gore;
    Vector2 leftward;
    Vector2 rightward;
    /// Upside down when the creature looks to the left.
    bool turns = false;
};

// Each limb takes the creature's velocity and scale, so the pieces move on together from where
// they sat.
void FallApart(const NPC& npc, std::span<const Limb> limbs) {
    // Exactly -1 is left. Any other spriteDirection uses the rightward offsets.
    const bool looksLeft = npc.spriteDirection == -1;
    for (const Limb& limb : limbs) {
        Gore& gore = Gore::NewGoreDirect(npc.position + (looksLeft ? limb.leftward : limb.rightward), npc.velocity,
                                         limb.gore, npc.scale);
        if (looksLeft && limb.turns) {
            gore.rotation = MathHelper::Pi;
        }
    }
}

void FellDragon(const Hit& hit) {
    // The two offsets mirror the sprite: the head lies at x = 0 when it looks left and at 178 when
    // it looks right, while the tail goes from 176 to 0. Feet and hands are listed twice with
    // different places.
    constexpr Limb kLimbs[] = {
        {GoreID::SiegeZedidTail, {176, 54}, {0, 54}},   {GoreID::SiegeZedidFoot, {158, 90}, {72, 90}},
        {GoreID::SiegeZedidFoot, {128, 94}, {102, 94}}, {GoreID::SiegeZedidHead, {0, 0}, {178, 0}},
        {GoreID::SiegeZedidBody, {60, 12}, {136, 12}},  {GoreID::SiegeZedidWing1, {88, 18}, {82, 18}},
        {GoreID::SiegeZedidWing2, {86, 26}, {100, 26}}, {GoreID::SiegeZedidHand, {40, 16}, {170, 16}},
        {GoreID::SiegeZedidHand, {20, 10}, {190, 10}},  {GoreID::SiegeZedidButt, {142, 36}, {100, 36}},
    };
    FallApart(hit.npc, kLimbs);
}

void FellOgre(const Hit& hit) {
    // Built anew for each ogre and not constexpr, because one time in five the SiegeOgre6 piece is
    // swapped for its other form.
    const Limb limbs[] = {
        {OneIn(5) ? GoreID::SiegeOgre6Alt : GoreID::SiegeOgre6, {0, 0}, {48, 0}},
        {GoreID::SiegeOgre1, {18, 28}, {22, 28}},
        {GoreID::SiegeOgre2, {-40, 70}, {48, 70}, true},
        {GoreID::SiegeOgre3, {4, 28}, {4, 28}, true},
        {GoreID::SiegeOgre4, {36, 90}, {36, 90}},
        {GoreID::SiegeOgre5, {32, 90}, {32, 90}},
    };
    FallApart(hit.npc, limbs);
}

/// A raised skeleton is not always whole.
void CollapseSkeleton(const Hit& hit) {
    constexpr Piece kBones[] = {{GoreID::SiegeSkeleton3, kAtArms}, {GoreID::SiegeSkeleton3, kAtArms},
                                {GoreID::SiegeSkeleton4, kAtArms}, {GoreID::SiegeSkeleton4, kAtArms},
                                {GoreID::SiegeSkeleton2, kAtLegs}, {GoreID::SiegeSkeleton2, kAtLegs}};
    // Each bone is tossed for by itself, so anything from none to six may fall, three on average.
    // They are scattered one by one because a single list would drop them all. SiegeSkeleton1 is
    // in the row and is not left to chance here.
    for (const Piece& bone : kBones) {
        if (OneIn(2)) {
            hit.Scatter({{bone}, kScale});
        }
    }
}

// Others.

void DropMoreChunks(const Hit& hit) {
    // Two chunks beyond the three in the row. The kind is drawn afresh each time, so the same one
    // may come twice.
    for (int chunk = 0; chunk < 2; ++chunk) {
        hit.Scatter(
            Pieces({Main::rand().NextFromList({GoreID::DripplerChunk, GoreID::DripplerChunk2, GoreID::DripplerChunk3})},
                   kScale));
    }
}

void BreakEgg(const Hit& hit) {
    for (int left = 50; left > 0; --left) {
        hit.Shed({OneIn(2) ? DustID::Vuvazaz : DustID::VuvazazEgg}, kHardPush);
    }
    // One further shell piece of a random kind, added to the three that the row already leaves.
    hit.Scatter(
        Pieces({Main::rand().NextFromList({GoreID::VuvazazEgg1, GoreID::VuvazazEgg2, GoreID::VuvazazEgg3})}, kScale));
}

void GlitterGold(const Hit& hit) {
    // Twice as many motes for the death as for a wound, each with an even chance of either golden
    // dust.
    for (int left = hit.IsFatal() ? 20 : 10; left > 0; --left) {
        hit.Shed({OneIn(2) ? DustID::GoldenCritter1 : DustID::GoldenCritter2}, hit.IsFatal() ? kDeathPush : kWoundPush);
    }
}

void SpillCoins(const Hit& hit) {
    const NPC& npc = hit.npc;
    const bool isFatal = hit.IsFatal();
    for (int left = isFatal ? 8 : 3; left > 0; --left) {
        Gore& coins = Gore::NewGoreDirect({npc.position.X, npc.Center().Y - 10}, {}, GoreID::ShadowMimicCoins);
        // On death a reach draw of 4 gives 3 and a lift draw of 2 gives 0.6 + 3 = 3.6. With the
        // hit going left, the coin leaves at (-3, -3.6): along the blow and upward.
        const float reach = ToFloat(Main::rand().Next(1, 10)) * (isFatal ? 0.75f : 0.6f);
        const float lift = ToFloat(Main::rand().Next(4)) * 0.3f + (isFatal ? 3 : 2.5f);
        coins.velocity = {reach * ToFloat(hit.direction), -lift};
    }
}

/// The training dummy sways with the blow.
void Sway(const Hit& hit) {
    // The sway stays between 20 and 120, so a hit of 5 still shows and one of 500 does not throw
    // the dummy about. Both values are written through the view into the dummy itself.
    TargetDummyView{hit.npc}.wobble() = ToFloat(Clamp(ToInt(hit.damage), 20, 120));
    TargetDummyView{hit.npc}.side() = ToFloat(hit.direction);
}

constexpr Mote Glitter(int dust, float scale) {
    return {.type = dust, .alpha = 80, .scale = scale, .noGravity = true, .fallOdds = 3};
}

// The mote grows from 1.1 to 1.5, the same two scales that Shimmer picks between by asking
// IsFatal(). The empty slot keeps the second mote in fifth place.
constexpr Splatter kCoinGlitter{
    Glitter(DustID::Gold, 1.1f), {7, {2, -1}, 1, true}, {40, {2, -1}}, {}, Glitter(DustID::Gold, 1.5f)};

void Shimmer(const Hit& hit) {
    const Mote mote = Glitter(DustID::ShimmerTorch, hit.IsFatal() ? 1.5f : 1.1f);
    for (int left = hit.IsFatal() ? 40 : 8; left > 0; --left) {
        Dust& dust = hit.Shed(mote, {2, -1});
        // Adds a tenth of the slime's own velocity, which is why this is a function and not a
        // Splatter like the gold one: dust at (2, -1) from a slime moving at (10, 0) leaves at (4,
        // -1.5).
        dust.velocity = dust.velocity * 1.5f + hit.npc.velocity * 0.1f;
    }
}

// Slots run types, splatter, remains, death hook, wound hook. The big stardust cell shows why the
// last two are apart: it divides on death but only bursts when wounded. Likewise the dragon falls
// apart through one and reports its life through the other. The hooks are called in addition to
// the pieces in the row, so a piece listed in both places falls twice.
constexpr Row kRows[] = {
    {{NPCID::HeadlessHorseman},
     {{.type = DustID::Shadow, .alpha = 50, .scale = 1.5f, .noGravity = true}, {50, {}, 2}, {20, {}, 2}},
     {},
     LoseHead},
    {{NPCID::SantaNK1},
     {},
     Pieces({GoreID::SantaNK1Arm, GoreID::SantaNK1Scrap1, GoreID::SantaNK1Scrap2, GoreID::SantaNK1Scrap3,
             GoreID::SantaNK1Scrap4, GoreID::SantaNK1Scrap5}),
     WreckMachine},
    {{NPCID::ElfCopter},
     {},
     Pieces({GoreID::ElfCopterHead, GoreID::ElfCopterScrap1, GoreID::ElfCopterScrap2, GoreID::ElfCopterTail}),
     BlowUpCopter},
    {{NPCID::DeadlySphere}, {}, Pieces({GoreID::DeadlySphere1, GoreID::DeadlySphere1}), BlowUpSphere},
    {{NPCID::PirateShip}, {}, {}, SinkShip},
    {{NPCID::PirateShipCannon}, {}, {}, BurstCannon},
    {{NPCID::Drippler},
     kFlesh,
     Pieces({GoreID::DripplerChunk, GoreID::DripplerChunk2, GoreID::DripplerChunk3}, kScale),
     DropMoreChunks},
    {{NPCID::VuvazazEgg},
     {{.type = DustID::VuvazazEgg, .noGravity = true}, {10, kWoundPush, 1, true}},
     Pieces({GoreID::VuvazazEgg1, GoreID::VuvazazEgg2, GoreID::VuvazazEgg3}, kScale),
     BreakEgg},

    {{NPCID::MartianDrone}, kSparks, {}, SplitDrone<GoreID::MartianDroneHead, GoreID::MartianDroneScrap>},
    {{NPCID::MartianProbe}, kSparks, {}, SplitDrone<GoreID::MartianProbe1, GoreID::MartianProbe2>},
    {{NPCID::Zorirar},
     {{DustID::AlienBlood}, {1, kWoundPush, 1, true}, {30, kHardPush}},
     {{{.gore = GoreID::ZorirarHead, .anchor = {0.5f, 0}},
       {.gore = GoreID::ZorirarBack, .anchor = {0.5f, 0}},
       {GoreID::ZorirarLeg, kAtArms}},
      kScale}},

    {{NPCID::StardustWormHead}, {}, {}, FlashAlongTrail, FlashAlongTrail},
    {{NPCID::StardustCellBig}, {}, {}, DivideCell, BurstCell},
    {{NPCID::StardustCellSmall}, {}, {}, BurstCell, BurstCell},
    {{NPCID::StardustJellyfishBig},
     {.mote = {.type = DustID::CorruptPlants, .scale = 0.75f},
      .wound = {50, kWoundPush},
      .spark = {{.type = DustID::Vortex, .noGravity = true}, 1, 2}},
     {{{.gore = GoreID::StardustJellyfish1, .anchor = {0.5f, 0}, .carry = 0.8f},
       {.gore = GoreID::StardustJellyfish2, .anchor = {0.5f, 0}, .carry = 0.8f},
       {.gore = GoreID::StardustJellyfish3, .anchor = kMiddle, .carry = 0.9f},
       {.gore = GoreID::StardustJellyfish4, .anchor = kMiddle, .carry = 0.9f},
       {.gore = GoreID::StardustJellyfish3, .anchor = kMiddle, .carry = 0.9f},
       {.gore = GoreID::StardustJellyfish4, .anchor = kMiddle, .carry = 0.9f}}},
     BurstJellyfish},
    {{NPCID::SolarCrawltipedeHead},
     Spill({DustID::MarblePot}, 50, 6, kHardPush),
     Pieces({GoreID::SolarWormHead}),
     BurnOut},
    {{NPCID::SolarCrawltipedeBody},
     Spill({DustID::MarblePot}, 50, 6, kHardPush),
     Pieces({GoreID::SolarWormBody}),
     BurnOut},
    {{NPCID::SolarCrawltipedeTail},
     Spill({DustID::MarblePot}, 50, 6, kHardPush),
     Pieces({GoreID::SolarWormTail}),
     BurnOut},
    {{NPCID::SolarFlare}, {}, {}, BurstFlare, BurstFlare},
    {{NPCID::VortexHornetQueen},
     {.mote = {DustID::MarblePot},
      .wound = {50, kWoundPush},
      .death = {20, kWoundPush},
      .spark = Flash(DustID::Vortex, 4, 0)},
     {{{.gore = GoreID::VortexHornetQueen1, .anchor = {0.5f, 0}, .carry = 0.7f},
       {.gore = GoreID::VortexHornetQueen2, .anchor = kMiddle, .carry = 0.8f},
       {.gore = GoreID::VortexHornetQueen3, .anchor = kMiddle, .carry = 0.9f}}},
     HatchLarvae},
    {{NPCID::VortexHornet},
     VortexArmor(10, 2, 0),
     {{{.gore = GoreID::VortexHornet1, .anchor = kMiddle, .carry = 0.8f},
       {.gore = GoreID::VortexHornet2, .anchor = kMiddle, .carry = 0.9f},
       {.gore = GoreID::VortexHornet3, .anchor = kMiddle, .carry = 0.9f},
       {.gore = GoreID::VortexHornet4, .anchor = kMiddle, .carry = 0.8f}}},
     BurstHornet},
    {{NPCID::VortexLarva},
     Spill({DustID::MarblePot}, 20, 10, kWoundPush),
     {.pieces = {{GoreID::VortexLarva1}, {GoreID::VortexLarve2}}, .carry = 0.8f},
     BurstLarva},
    {{NPCID::VortexSoldier},
     VortexArmor(20, 4, 3),
     {{{GoreID::VortexSoldier1},
       {GoreID::VortexSoldier2, kAtArms},
       {GoreID::VortexSoldier2, kAtArms},
       {GoreID::VortexSoldier3, kAtLegs},
       {GoreID::VortexSoldier3, kAtLegs}},
      kScale},
     CallLightning},

    {{NPCID::SiegeZedid}, kSoldier, {}, FellDragon, WoundDragon},
    {{NPCID::SiegeOgreT2, NPCID::SiegeOgreT3}, Spill({DustID::GreenBlood}, 20, 20, kWoundPush), {}, FellOgre},
    {{NPCID::SiegeSkeletonT1, NPCID::SiegeSkeletonT3},
     Spill({DustID::Marble}, 20, 20, kWoundPush),
     Pieces({GoreID::SiegeSkeleton1}, kScale),
     CollapseSkeleton},

    {{NPCID::BloodNautilus},
     {{.type = DustID::Blood, .size = 2},
      {200, kWoundPush, 2.5f},
      {200, kWoundPush, 2.5f},
      {},
      Mote{.type = DustID::Blood, .size = 2.5f}},
     {{{GoreID::BloodNautilus1, {58, 0}},
       {GoreID::BloodNautilus1},
       {GoreID::BloodNautilus2, {58, 0}},
       {GoreID::BloodNautilus2},
       {GoreID::BloodNautilus3},
       {GoreID::BloodNautilus4},
       {GoreID::BloodNautilus5},
       {GoreID::BloodNautilus5},
       {GoreID::BloodNautilus6},
       {GoreID::BloodNautilus6},
       {GoreID::BloodNautilus7},
       {GoreID::BloodNautilus7}},
      kScale}},
    {{NPCID::GoldBird, NPCID::GoldBunny, NPCID::GoldButterfly, NPCID::GoldFrog, NPCID::GoldGrasshopper,
      NPCID::GoldMouse, NPCID::GoldWorm, NPCID::SquirrelGold, NPCID::GoldGoldfish, NPCID::GoldGoldfishWalker,
      NPCID::GoldDragonfly, NPCID::GoldLadyBug},
     {},
     {},
     GlitterGold,
     GlitterGold},
    {{NPCID::GoldSeahorse}, Blood(20, 10), {}, GlitterGold, GlitterGold},
    {{NPCID::GoldenSlime}, kCoinGlitter, {}, SpillCoins, SpillCoins},
    {{NPCID::ShimmerSlime}, {}, {}, Shimmer, Shimmer},
    {{NPCID::TargetDummy}, {}, {}, Sway, Sway},
};

} // namespace

// Hands out a view of the static table; the rows are constant and outlive any caller.
std::span<const Row> SpecialRaiderRows() {
    return kRows;
}

} // namespace sod::HitEffects
