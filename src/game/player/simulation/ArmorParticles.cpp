/*
 * Gives a player's visible outfit its cosmetic dust, gore and light. EmitArmorSetParticles walks a
 * table that pairs each armor set with an emitter and runs the emitter of every set the player
 * shows. The emitters decide for themselves whether to act, by a random roll, the player's
 * velocity or miscCounter, so how dense an effect looks depends on how often they are called.
 * UpdateHairDyeDust is a separate entry that looks at the hair dye and not at the armor.
 */
#include "content/ids/ArmorIDs.h"
#include "content/ids/DustID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/items/ContentSamples.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/MovementDust.h"
#include "game/player/simulation/Appearance.h"
#include "game/player/simulation/Outfits.h"
#include "game/state/FrameState.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace Outfit {
namespace {

using Motion::Spot;

// Adds the two axis speeds instead of taking the true length, so a velocity of (0.6, 0.6) counts
// as moving: 1.2 is above 1, though its length is only about 0.85.
bool IsMoving(const Player& player) {
    return Abs(player.velocity.X) + Abs(player.velocity.Y) > 1;
}

bool IsWalking(const Player& player) {
    return player.velocity.X != 0 && Motion::OnGround(player);
}

// Dyes the dust with the dye of the whole set and returns it by reference, so that an emitter can
// still change its motion and fading afterwards.
Dust& Shed(const Player& player, Spot spot, int type, int alpha, float scale, Color color = {}) {
    Dust& dust = Motion::Emit(spot, type, alpha, scale, {}, color);
    return Motion::Dyed(dust, player.ArmorSetDye(), player);
}

// The player's own box, moved back by two steps of velocity and up by 2 pixels, so dust appears in
// the wake. At a velocity of (5, 0) the box starts 10 pixels further left.
Spot Behind(const Player& player) {
    return {player.position - player.velocity * 2 - Vector2(0, 2), player.width, player.height};
}

void Fireflies(Player& player) {
    // Both conditions must hold, so if the counter advances by one per call, a firefly appears
    // about once in 45 calls.
    if (player.miscCounter % 15 != 0 || !OneIn(3)) {
        return;
    }
    // The size lies between 1 and 1.5 and the sign picks the side. Spawn offset and drift use it
    // with opposite signs, so the firefly floats back towards the player: a reach of 1.2 spawns it
    // 30 pixels to the left and moves it right at 0.24.
    float reach = 1 + 0.5f * Main::rand().NextFloat();
    reach *= OneIn(2) ? 1 : -1;
    Dust& dust = Motion::Emit({player.Center() + Vector2(-25 * reach, -8), 2, 2}, DustID::Firefly, 100);
    // Takes the body's dye and not the set's, which is why this emitter doesn't go through Shed.
    Motion::Dyed(dust, player.cBody, player);
    dust.alpha = 254;
    dust.noGravity = true;
    dust.rotation = Main::rand().NextFloat() * MathHelper::TwoPi;
    dust.velocity.X = 0.2f * reach;
    dust.customData = player;
}

void PinkGlitter(Player& player) {
    if (OneIn(10)) {
        Dust& dust = Shed(player, Behind(player), DustID::TintableDustLighted, 100, 0.3f, {255, 0, 255});
        dust.fadeIn = 0.8f;
        dust.noGravity = true;
        dust.velocity *= 2;
    }
}

void DarkenRockets(Player& player) {
    player.socialShadowRocketBoots = true;
}

void Shadows(Player& player) {
    DarkenRockets(player);
    if (OneIn(10)) {
        Shed(player, Motion::BodySpot(player), DustID::Corruption, 200, 1.2f);
    }
}

void CrimsonMist(Player& player) {
    // Five times as likely while moving as while standing still.
    if (OneIn(IsMoving(player) ? 2 : 10)) {
        Dust& dust = Shed(player, Motion::BodySpot(player), DustID::Crimson, 140, 0.75f);
        dust.noGravity = true;
        dust.fadeIn = 1.5f;
        // Keeps a little of the random scatter and adds a fifth of the player's velocity, so the
        // mist drifts along without keeping pace.
        dust.velocity = dust.velocity * 0.3f + player.velocity * 0.2f;
    }
}

void Flames(Player& player) {
    if (!IsMoving(player) || player.rocketFrame) {
        return;
    }
    for (int i = 0; i < 2; i++) {
        Dust& dust = Shed(player, Behind(player), DustID::Torch, 100, 2);
        dust.noGravity = true;
        dust.noLight = true;
        // Pushes the sparks against the direction of travel while keeping their random spread.
        dust.velocity -= player.velocity * 0.5f;
    }
}

void Leaves(Player& player) {
    if (IsMoving(player)) {
        Dust& dust = Shed(player, Behind(player), DustID::JunglePlants, 50, 1.4f);
        dust.noGravity = true;
        // Replaces the random velocity altogether, so the leaves follow the player at a quarter of
        // the speed.
        dust.velocity = player.velocity / 4;
    }
}

void Glints(Player& player) {
    if (OneIn(10)) {
        Dust& dust = Shed(player, Behind(player), DustID::TintableDustLighted, 100, 0.3f);
        dust.fadeIn = 0.8f;
        dust.velocity = Vector2::Zero;
    }
}

void RuneSteps(Player& player) {
    if (!IsWalking(player)) {
        return;
    }
    // A strip 6 pixels high across the soles. With reversed gravity the feet are at the top of the
    // box, so it starts 4 pixels above that edge; otherwise it starts 2 pixels above the bottom
    // one.
    const Spot soles{player.position + Vector2(0, player.gravDir == -1 ? -4 : player.height - 2), player.width, 6};
    for (int i = 0; i < 2; i++) {
        Dust& dust = Shed(player, soles, DustID::Rune, 100, 0.1f);
        dust.fadeIn = 1;
        dust.noGravity = true;
        dust.velocity *= 0.2f;
    }
}

void FrostSteps(Player& player) {
    if (IsWalking(player) && player.miscCounter % 2 == 0) {
        Motion::KickUpSnow(player, [](const Player& walker) { return walker.ArmorSetDye(); });
    }
}

constexpr Set kRonin{Head::RoninHat, Body::RoninShirt, {Legs::RoninPantsMale, Legs::RoninPantsFemale}};

// The loop that reads this doesn't stop at a match, so a new entry that overlaps an old one would
// run both emitters. An emitter may serve several sets.
constexpr struct {
    Set set;
    void (*shed)(Player&);
} kSheddingSets[] = {
    {{Head::PellamsTiara, Body::PellamsDress, Legs::PellamsDressPants}, PinkGlitter},
    {{Head::PellamsTiara, Body::PellamsBreastplate, Legs::PellamsLeggings}, PinkGlitter},
    {kShadow, Shadows},
    {kAncientShadow, Shadows},
    {kAncientCobalt, DarkenRockets},
    {{Head::CrimsonHelmet, Body::CrimsonScalemail, Legs::CrimsonGreaves}, CrimsonMist},
    {{Head::MeteorHelmet, Body::MeteorSuit, Legs::MeteorLeggings}, Flames},
    {{Head::MoltenHelmet, Body::MoltenBreastplate, Legs::MoltenGreaves}, Flames},
    {{Head::JungleHat, Body::JungleShirt, Legs::JunglePants}, Leaves},
    {{{Head::MythrilHood, Head::MythrilHat}, Body::MythrilChainmail, Legs::MythrilGreaves}, Glints},
    {kRune, RuneSteps},
    {{Head::FrostHelmet, Body::FrostBreastplate, Legs::FrostLeggings}, FrostSteps},
};

Vector2 Wobble() {
    return {Motion::Jitter(-50, 51, 0.01f), Motion::Jitter(-50, 51, 0.01f)};
}

// Scales the velocity before adding to it, so even a piece at rest gets the upward push and its
// share of the player's motion.
void TossConfetti(const Player& player, Vector2& velocity) {
    velocity *= Vector2::One + Wobble();
    velocity += Wobble() - Vector2::UnitY + player.velocity * 0.2f;
}

} // namespace
} // namespace Outfit

void EmitArmorSetParticles(Player& player) {
    // Comes before the return for display dolls, so a doll wearing this set has fireflies too,
    // while the sets in the table stay still on it.
    if (Outfit::kRonin.IsShownBy(player)) {
        Outfit::Fireflies(player);
    }
    if (player.isDisplayDollOrInanimate) {
        return;
    }

    for (const auto& [set, shed] : Outfit::kSheddingSets) {
        if (set.IsShownBy(player)) {
            shed(player);
        }
    }
    // Needs speed on both axes: running on level ground gives no glints, while a jump with
    // sideways motion does. That extra condition keeps this set out of the table.
    if (Outfit::ShowsHallowed(player) && player.velocity.X != 0 && player.velocity.Y != 0) {
        Outfit::Glints(player);
    }
    // Lights up only when the wings shown are also the ones that work. The light is scaled by
    // stealth, so a stealth of 0.5 halves it.
    if (player.wings == ArmorIDs::Wing::VuvazazWings && player.wingsLogic == player.wings) {
        Lighting::AddLight(player.Center(), Vector3(0.4f, 0.36f, 0.08f) * player.stealth);
    }
}

void UpdateHairDyeDust(const Player& player) {
    if (player.hairDye != ContentSamples::CommonlyUsedContentSamples::TeamDyeShaderIndex || Main::NetHostOnly() ||
        Main::gamePaused || player.DeadOrGhost() || player.stoned || player.frozen) {
        return;
    }
    if (OneIn(45)) {
        // Starts within the top 8 pixels of the player's box and picks one of four consecutive
        // dust types.
        Dust& dust = Motion::Emit({player.position, player.width, 8}, DustID::Confetti + Main::rand().Next(4), 0, 1.2f);
        Outfit::TossConfetti(player, dust.velocity);
        dust.scale *= 0.7f + Motion::Jitter(-30, 31, 0.01f);
    }
    // Streamers are gore, not dust, and five times rarer than the confetti above.
    if (OneIn(225)) {
        constexpr int kFirstStreamer = 276;
        const int type = kFirstStreamer + Main::rand().Next(7);
        const Vector2 offset{Main::rand().Next(player.width), Main::rand().Next(8)};
        Gore& gore = Gore::NewGoreDirect(player.position + offset, player.velocity, type);
        Outfit::TossConfetti(player, gore.velocity);
        gore.scale *= 1 + Motion::Jitter(-20, 21, 0.01f);
    }
}

} // namespace sod
