// Slimes, spirits, spells and whatever else is not made of flesh.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPC.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/SlimeVariants.h"
#include "game/npc/effects/Hit.h"
#include "game/npc/effects/Wreckage.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"

namespace sod::HitEffects {
namespace {

// A push of one along x and none along y. The splatters below pair it with a boost to set how
// strongly the death burst is thrown.
constexpr Vector2 kAlongTheHit{1, 0};

// The gel takes its alpha and colour from the slime, which lets one splatter serve slimes of many
// colours. ToxicSludge names its own colour in kRows and so inherits alpha alone.
constexpr Splatter kGel = Spill({.type = DustID::TintableDust, .inherits = kAlpha | kColor}, 100, 50);
constexpr Splatter kCorruptGel{{.type = DustID::Corruption, .inherits = kAlpha | kColor}, {100}, {50, kAlongTheHit, 2}};
// The braces run mote, wound burst, death burst, second mote. Here snow that ignores gravity is
// paired with a tinted gel mote that keeps its gravity.
constexpr Splatter kFrozenGel{{.type = DustID::Snow, .noGravity = true},
                              {50, kWoundPush},
                              {30, {1, -2}},
                              Mote{.type = DustID::TintableDust, .alpha = 100, .color = {97, 200, 255, 100}}};
constexpr Splatter kEmbers{{.type = DustID::Torch, .scale = 1.5f, .inherits = kAlpha, .noGravity = true, .fallOdds = 8},
                           {80, {2, -1}},
                           {40, {2, -1}}};
// Two motes with a slightly negative carry, so the dust drifts against the motion it would
// otherwise take over. The magic one floats, while the bone has no noGravity flag.
constexpr Splatter kCursedBone{
    {.type = DustID::BlueMagic, .alpha = 100, .scale = 1.8f, .carry = -0.2f, .noGravity = true, .noLight = true},
    {30, {}, 1.3f},
    {15, {}, 1.3f},
    Mote{.type = DustID::Bone, .scale = 0.9f, .carry = -0.2f, .noLight = true}};

constexpr Mote kSmoke{.type = DustID::Smoke, .scale = 1.5f, .noGravity = true};
constexpr Mote kShadow{.type = DustID::Shadow, .alpha = 50, .scale = 1.5f, .noGravity = true};
constexpr Mote kSnow{.type = DustID::Snow, .noGravity = true};

// Both bursts count 50 and are boosted by 1.5. They differ in that the death burst is also pushed
// along x.
constexpr Splatter Glow(int dust) {
    return {{.type = dust, .alpha = 200}, {50, {}, 1.5f}, {50, kAlongTheHit, 1.5f}};
}

/// Two or three small slimes, each flung farther than the last.
template <class Prepare>
void Split(const Hit& hit, int variant, float carry, int spread, Prepare prepare) {
    // Callers must already have checked LogicHost(), since this function releases NPCs without
    // asking.
    const NPC& npc = hit.npc;
    const int children = RandomBetween(2, 3);
    for (int index = 0; index < children; ++index) {
        // The child is released as a plain BlueSlime at the parent's feet and becomes its variant
        // a few lines down. A null result ends the whole split, so fewer than two children can
        // appear.
        NPC* child = hit.Release(NPCID::BlueSlime, npc.Bottom());
        if (child == nullptr) {
            return;
        }
        // SetDefaults comes before the velocity and before prepare, so that the values written
        // afterwards are the ones that last.
        child->SetDefaults(variant);
        // With a parent speed of 1, carry 2, a draw of 5, direction 1 and index 2, the child gets
        // 2 + 0.5 + 0.6 = 3.1. Only the last term grows with the index.
        child->velocity.X =
            npc.velocity.X * carry + Main::rand().Next(-spread, spread) * 0.1f + npc.direction * index * 0.3f;
        // Negative y is up. For a parent at rest, a draw of 4 and index 2 give -0.4 - 2 = -2.4, so
        // later children are thrown higher.
        child->velocity.Y = npc.velocity.Y - Main::rand().Next(10) * 0.1f - index;
        prepare(Slime{*child}, index);
        // Sending comes last, after velocity and prepare, so the clients are told of the finished
        // child.
        SendToClients(*child);
    }
}

void SplitMother(const Hit& hit) {
    if (Main::LogicHost()) {
        // A draw of 2 starts the timer at -2000 and a draw of 0 starts it at zero, so siblings may
        // begin to jump at different moments.
        Split(hit, NPCID::BabySlime, 2, 20, [](Slime baby, int) { baby.jumpTimer() = -1000 * Main::rand().Next(3); });
    }
}

void SplitCorruptSlime(const Hit& hit) {
    // A slime scaled below 1 does not split; exactly 1 still does.
    if (Main::LogicHost() && hit.npc.scale >= 1) {
        Split(hit, NPCID::Slimeling, 3, 10, [](Slime slimeling, int index) { slimeling.carriedItem() = index; });
    }
}

void LoseWings(const Hit& hit) {
    if (!Main::LogicHost()) {
        return;
    }
    if (NPC* grounded = hit.Release(NPCID::CorruptSlime, hit.npc.Bottom())) {
        grounded->SetDefaults(NPCID::Slimer2);
        grounded->velocity = hit.npc.velocity;
        SendToClients(*grounded);
    }
    hit.Scatter(Pieces({GoreID::DemonWing}, kScale));
}

void SpillLava(const Hit& hit) {
    // The row is shared by the lava slime and two bats. The slime spills in expert worlds that are
    // not remixed. The bats spill only when remixWorld and getGoodWorld are both set, so in any
    // one world either the slime or the bats do it, never both.
    const bool spills = hit.npc.type == NPCID::LavaSlime ? Main::expertMode() && !Main::remixWorld
                                                         : Main::remixWorld && Main::getGoodWorld;
    if (spills && Main::LogicHost()) {
        DropLava(hit.npc);
    }
}

// Placed in both hook slots of its row, so it runs for wounds and for the death and tells them
// apart by IsFatal(). The row's splatter is empty, which leaves all the dust to this function.
void ChipMeteor(const Hit& hit) {
    const auto chip = [&](Vector2 push) { hit.Shed({OneIn(2) ? DustID::Hellstone : DustID::Torch}, push); };
    // Not const, because the death below reuses the same flame with its scale raised from 2 to
    // 2.5.
    Mote flame{.type = DustID::Torch, .alpha = 100, .scale = 2, .carry = 0.2f, .noGravity = true};
    if (!hit.IsFatal()) {
        for (int left = hit.Share(100); left > 0; --left) {
            chip(kWoundPush);
            hit.Shed(flame);
        }
        return;
    }

    for (int left = 50; left > 0; --left) {
        chip(kDeathPush);
    }
    flame.scale = 2.5f;
    hit.Spray(flame, {.count = 50, .boost = 6});
}

/// A spell bursts at any touch.
constexpr Splatter SpellBurst(int dust, float glowScale, float sparkScale) {
    // One burst is used for wound and death alike, and its isFixed flag is set, so a spell looks
    // the same whichever it is. The glow floats while the spark, of the same dust type, does not.
    const Burst burst{.count = 20, .boost = 2, .isFixed = true};
    return {{.type = dust, .alpha = 100, .scale = glowScale, .carry = -0.2f, .noGravity = true},
            burst,
            burst,
            Mote{.type = dust, .alpha = 100, .scale = sparkScale, .carry = -0.2f}};
}

void Pop(const Hit& hit) {
    SoundEngine::PlaySound(SoundID::Item10, hit.npc.position);
}

void SplashSpit(const Hit& hit) {
    const NPC& npc = hit.npc;
    for (int drop = 0; drop < 20; ++drop) {
        Dust& dust = Dust::NewDustDirect(npc.position + Vector2(0, 2), npc.width, npc.height, DustID::CorruptGibs, 0, 0,
                                         100, {}, 2);
        // About half the drops shrink to 0.6 of their size and keep their gravity. The rest fly
        // 1.4 times as fast and float.
        if (OneIn(2)) {
            dust.scale *= 0.6f;
        } else {
            dust.velocity *= 1.4f;
            dust.noGravity = true;
        }
    }
}

void GoUpInSmoke(const Hit& hit) {
    // The puffs are spaced over the body by its height: for an NPC 40 high the drops are -10, 10
    // and 30.
    hit.Puff(GoreID::Smoke1, -10, 0.3f);
    hit.Puff(GoreID::Smoke2, hit.npc.height / 2 - 10, 0.3f);
    hit.Puff(GoreID::Smoke3, hit.npc.height - 10, 0.3f);
}

void FadeToShadow(const Hit& hit) {
    for (const int drop : {-10, hit.npc.height / 2 - 15, hit.npc.height - 20}) {
        hit.Puff(GoreID::DarkSmoke, drop, 0.3f);
    }
}

void BreakHauntedWeapon(const Hit& hit) {
    const NPC& npc = hit.npc;
    for (int puff = 0; puff < 3; ++puff) {
        // All three puffs start at the same height, unlike those of GoUpInSmoke, and are told
        // apart by their random velocity, which is then halved.
        Gore::NewGoreDirect(npc.position + Vector2(0, npc.height / 2 - 10), RandomOffset(2), GoreID::Smoke1, npc.scale)
            .velocity *= 0.5f;
    }
}

void SplinterMimic(const Hit& hit) {
    // A look of 3 gives obsidian and 2 gives gold. Everything else falls back to wood, the ice
    // mimic included if its look is neither.
    const float chestKind = MimicView{hit.npc}.look();
    hit.Splash({{chestKind == 3 ? DustID::Obsidian : chestKind == 2 ? DustID::Gold : DustID::Wood}, {50}, {20}});
    // The function also serves wounds, so the smoke has to be kept for the death.
    if (hit.IsFatal()) {
        GoUpInSmoke(hit);
    }
}

void DissolveIntoClouds(const Hit& hit) {
    for (int left = RandomBetween(1, 3); left > 0; --left) {
        // Adds 0, 1 or 2 to Puff1, which relies on the three puff ids standing next to each other.
        hit.Puff(GoreID::Puff1 + Main::rand().Next(3), hit.npc.height / 2 - 10, 0.8f);
    }
}

void Crumble(const Hit& hit) {
    for (int flake = 0; flake < 50; ++flake) {
        // Shed hands back the dust it made, so each flake can be enlarged by a fifth after the
        // mote's own values were applied.
        hit.Shed(kSnow, kWoundPush).scale *= 1.2f;
    }
}

// The slots are types, splatter, remains, death hook and wound hook. A function listed twice
// handles both kinds of hit, either by asking IsFatal(), as ChipMeteor does, or by doing the same
// each time, as Pop does. Empty braces hold a slot open so that the hooks after it land in the
// right place.
constexpr Row kRows[] = {
    // Slimes.
    {{NPCID::BlueSlime, NPCID::DungeonSlime, NPCID::RainbowSlime, NPCID::SlimeSpiked}, kGel},
    {{NPCID::MotherSlime}, kGel, {}, SplitMother},
    {{NPCID::CorruptSlime}, kCorruptGel, {}, SplitCorruptSlime},
    {{NPCID::Slimer}, kCorruptGel, {}, LoseWings},
    {{NPCID::ToxicSludge},
     Spill({.type = DustID::TintableDust, .color = {210, 230, 140}, .inherits = kAlpha}, 100, 50)},
    {{NPCID::IceSlime, NPCID::SpikedIceSlime}, kFrozenGel},

    // Fire and ice.
    {{NPCID::LavaSlime, NPCID::Hellbat, NPCID::Lavabat}, kEmbers, {}, SpillLava},
    {{NPCID::MeteorHead}, {}, {}, ChipMeteor, ChipMeteor},
    {{NPCID::FireImp},
     {{.type = DustID::Torch, .alpha = 100, .scale = 2.5f, .carry = 1, .noGravity = true}, {100}, {50, {}, 2}},
     Body(GoreID::FireImpHead, GoreID::FireImpArm, GoreID::FireImpLeg, 0)},
    {{NPCID::SnowmanGangsta, NPCID::MisterStabby, NPCID::SnowBalla}, {kSnow, {100, kWoundPush}}, {}, Crumble},
    {{NPCID::IceTortoise},
     {{.type = DustID::MagicIce, .alpha = 90, .scale = 1.5f, .carry = 1, .noGravity = true},
      {50, {}, 0.2f},
      {50, {}, 0.2f}},
     Pieces({GoreID::IceTortoiseBack}, kScale)},

    // Spells.
    {{NPCID::BurningSphere}, SpellBurst(DustID::Torch, 2, 1), {}, Pop, Pop},
    {{NPCID::ChaosBall, NPCID::ChaosBallTim}, SpellBurst(DustID::Shadowflame, 2, 1), {}, Pop, Pop},
    {{NPCID::WaterSphere}, SpellBurst(DustID::WaterMagic, 1.2f, 0.6f), {}, Pop, Pop},
    {{NPCID::VileSpit, NPCID::VileSpitEaterOfWorlds}, {}, {}, SplashSpit, SplashSpit},

    // Spirits.
    {{NPCID::CursedSkull}, kCursedBone},
    {{NPCID::Pixie}, {{.type = DustID::PixieDust, .alpha = 200, .inherits = kColor}, {50}, {50, kAlongTheHit, 2}}},
    {{NPCID::Mummy, NPCID::DarkMummy, NPCID::LightMummy, NPCID::BloodMummy},
     {kSmoke, {50, {}, 2}, {20, {}, 2}},
     {},
     GoUpInSmoke},
    {{NPCID::Wraith, NPCID::VampireBat, NPCID::Vampire, NPCID::AngryNimbus, NPCID::Reaper},
     {kShadow, {50, {}, 2}, {20, {}, 2}},
     {},
     FadeToShadow},
    {{NPCID::PossessedArmor}, {kShadow, {}, {20, {}, 2}}, {}, FadeToShadow},
    {{NPCID::CursedHammer, NPCID::EnchantedSword}, {kSmoke, {50}, {20, {}, 2}}, {}, BreakHauntedWeapon},
    {{NPCID::Mimic, NPCID::IceMimic}, {}, {}, SplinterMimic, SplinterMimic},
    {{NPCID::WyvernHead, NPCID::WyvernLegs, NPCID::WyvernBody, NPCID::WyvernBody2, NPCID::WyvernBody3,
      NPCID::WyvernTail},
     {{.type = DustID::Cloud, .scale = 1.5f, .noGravity = true}, {50, {}, 1.5f}, {10, {}, 2}},
     {},
     DissolveIntoClouds},
    {{NPCID::ChaosElemental, NPCID::IlluminantBat, NPCID::IlluminantSlime}, Glow(DustID::Chaos)},
    {{NPCID::Gastropod}, Glow(DustID::Gastropod)},
};

} // namespace

// A view of the static table above, valid for the whole run.
std::span<const Row> MonsterRows() {
    return kRows;
}

} // namespace sod::HitEffects
