// What is worn on the back, round the waist and neck, and carried on the arm.
#include "base/core/DateTime.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/FrameState.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

using namespace ArmorIDs;

/// The slots of `TextureAssets::BackPack`.
enum Pack {
    // The values index the textures directly, so their order is tied to the assets. Slot 0 must
    // exist too, because `AddCarriedPack` looks up its texture before it tests for `NoPack`.
    NoPack,
    LeafBlowerTank,
    ClentaminatorTank,
    HeatRayTank,
    TurtleShell,
    ElfMelterTank,
    BeetleShell,
    SpiderAbdomen,
    CombatWrench,
    Clentaminator2Tank,
};

// Measured up from the player's feet by half a body frame: a height of 42 and a frame of 56 give
// 42 - 28 = 14 below the corner. The sum is floored once, at the end, so the sprite lands on whole
// pixels.
Vector2 BackPoint(const PlayerDrawSet& set, Vector2 offset) {
    const Player& player = *set.drawPlayer;
    return (ScreenCorner(set) + Vector2(player.width / 2, player.height - player.bodyFrame.Height / 2) + offset)
        .Floor();
}

// The offset is in screen axes and is not mirrored here, so callers that need it to follow the
// facing or gravity multiply it themselves.
SpritePlacement OnBack(const PlayerDrawSet& set, Vector2 offset = {0, 4}) {
    const Player& player = *set.drawPlayer;
    return {BackPoint(set, player.bodyPosition + offset), player.bodyFrame, player.bodyRotation, set.bodyVect};
}

bool DrawPlayer_08_PlayerVisuallyHasFullArmorSet(const Player& player, int head, int body, int legs) {
    return player.head == head && player.body == body && player.legs == legs;
}

void AddSetFlame(PlayerDrawSet& set, int extra, Vector2 offset) {
    const Player& player = *set.drawPlayer;
    const auto& texture = TextureAssets::Extra[extra];
    // Five frames of five counts each: a `miscCounter` of 37 gives 37 % 25 / 5 = 2. The flame is
    // dyed with the body armour and fades with stealth.
    set.Add(texture, OnBack(set, offset).Showing(Utils::Frame(texture, 1, 5, 0, player.miscCounter % 25 / 5)),
            player.GetImmuneAlphaPure(Color(250, 250, 250, 200), set.shadow) * player.stealth, set.cBody);
}

// Armour is tested before the held item, so a player in turtle, spider or beetle armour shows no
// weapon tank.
Pack CarriedPack(const Player& player, int heldType) {
    if (player.turtleArmor) {
        return TurtleShell;
    }
    if (player.body == Body::SpiderBreastplate) {
        return SpiderAbdomen;
    }
    if (player.body == Body::BeetleShell) {
        return BeetleShell;
    }
    switch (heldType) {
    case ItemID::Clentaminator:
        return ClentaminatorTank;
    case ItemID::HeatRay:
        return HeatRayTank;
    case ItemID::ElfMelter:
        return ElfMelterTank;
    case ItemID::Clentaminator2:
        return Clentaminator2Tank;
    case ItemID::LeafBlower:
        return LeafBlowerTank;
    default:
        return NoPack;
    }
}

void AddCarriedPack(PlayerDrawSet& set, Pack pack) {
    const Player& player = *set.drawPlayer;
    const auto& texture = TextureAssets::BackPack[pack];
    if (pack == TurtleShell || pack == BeetleShell) {
        set.Add(texture, OnBack(set), set.colorArmorBody, set.cBody);
    } else if (pack == SpiderAbdomen) {
        // The source spans the texture's full width instead of the body frame's, and the origin
        // moves to the middle of that width to keep it centred. The row and the vertical origin
        // still follow the pose.
        SpritePlacement wide =
            OnBack(set).Showing({0, player.bodyFrame.Y, Utils::Width(texture), player.bodyFrame.Height});
        wide.origin.X = wide.source.Width * 0.5f;
        set.Add(texture, wide, set.colorArmorBody, set.cBody);
    } else if (pack != NoPack) {
        // Only the first offset is mirrored; the 8 down applies either way up. Directions of (1,
        // 1) give (-13, 2), and (-1, -1) give (13, 14). Unlike the armour packs, the tank is added
        // without the body's dye.
        const Vector2 position = BackPoint(set, Vector2(-13, -6) * player.Directions() + Vector2(0, 8));
        set.Add(texture, CenteredAt(position, Utils::Frame(texture), player.bodyRotation), set.colorArmorBody);
    }
}

/// Balloons sway by the wall clock, so that they keep moving while the game waits.
int BalloonFrame() {
    const bool halted =
        !Main::hasFocus || (Main::ingameOptionsWindow() && Main::autoPause() == Main::AutoPauseMode::Inventory);
    // The remainder by 1000 is taken before `ToInt`, which keeps the huge tick count within range.
    // Frames last 200 ms, but 800 to 999 wraps to frame 0 again: 850 gives 50 / 200 = 0. So frame
    // 0 holds for 400 ms across each turn of the second.
    return halted ? 0 : ToInt(DateTime::Now().Ticks / TimeSpan::TicksPerMillisecond % 1000) % 800 / 200;
}

void AddBalloon(PlayerDrawSet& set, int balloon, int shader) {
    if (!IsWorn(balloon, Balloon::Count)) {
        return;
    }
    const Player& player = *set.drawPlayer;
    const auto& texture = TextureAssets::AccBalloon[balloon];
    // These balloons are drawn on the body's own frames, so they need neither the hand position
    // nor the swaying frame below.
    if (Balloon::Sets::UsesTorsoFraming[balloon]) {
        set.Add(texture, OnBody(set), set.colorArmorBody, shader);
        return;
    }

    // The table has one offset per pose, for a player facing right. Facing left mirrors it across
    // the player's width: 5 in a width of 20 becomes 15.
    Vector2 hand = Main::OffsetsPlayerOffhand[player.bodyFrame.Y / kPoseHeight];
    if (player.direction != 1) {
        hand.X = player.width - hand.X;
    }
    // Together with the multiplication by `gravDir` below, this mirrors the hand vertically. With
    // a height of 42 and a frame of 56, a hand at 10 stays at 10 upright and becomes -(10 - 42) =
    // 32 upside down.
    if (player.gravDir != 1) {
        hand.Y -= player.height;
    }
    const Vector2 knot =
        ScreenCorner(set) + Vector2(hand.X, hand.Y * player.gravDir + player.height - player.bodyFrame.Height + 14);
    set.Add(texture,
            {knot.Floor(), Utils::Frame(texture, 1, 4, 0, BalloonFrame()), player.bodyRotation,
             Vector2(26, 28) + Vector2(4, 6) * player.Directions()},
            set.colorArmorBody, shader);
}

/// `outer` is the half that covers the front arm.
void AddFrontAccHalf(PlayerDrawSet& set, bool outer) {
    const int front = set.drawPlayer->front;
    if (!IsWorn(front, Front::Count)) {
        return;
    }
    SpritePlacement half = OnBody(set);
    // The outer half takes the left columns of the source and the inner half the right. An odd
    // width leaves no gap: 41 gives a cut of 20 and two halves of 21, which share the middle
    // column.
    const int cut = half.source.Width / 2;
    half.source.Width -= cut;
    half.source.X += outer ? 0 : cut;
    // The half that lands on the right of the screen must have its origin shifted by the cut, or
    // it would be drawn over the other one. That is the inner half normally and the outer half
    // when flipped.
    half.origin.X -= outer == set.FlippedAcross() ? cut : 0;
    set.Add(TextureAssets::AccFront[front], half, set.colorArmorBody, set.cFront);
    if (front == Front::ShimmerCloak) {
        AddShimmerStrips(set, GlowMaskID::ShimmerCloakFront, half, set.cFront);
    }
}

void AddRaisedShieldRing(PlayerDrawSet& set, const Asset<Texture2D>& texture, const SpritePlacement& shield) {
    const float pulse = std::sin(Main::GlobalTimeWrappedHourly * MathHelper::TwoPi);
    // As the four copies move out from 1 to 4 pixels, their strength falls from 0.6 to 0.3. Zero
    // alpha makes them add light.
    const Color color = Color(set.colorArmorBody, 0) * (0.45f - 0.15f * pulse);
    for (int i = 0; i < 4; i++) {
        set.Add(texture, shield.Moved(QuarterTurn(i) * (1.5f * pulse + 2.5f)), color, set.cShield);
    }
}

/// A large, faint copy that closes in on the shield as the moment to parry runs out.
void AddParryFlash(PlayerDrawSet& set, const Asset<Texture2D>& texture, const SpritePlacement& shield) {
    // Expects at most 20 left, where the copy is 2.5 times the size and invisible. At 10 it is
    // 1.75 times the size, with half the colour and a quarter of the alpha, which is scaled twice.
    const float timeLeft = set.drawPlayer->shieldParryTimeLeft / 20.0f;
    const float growth = 1.5f * timeLeft;
    // Moving by `outward * growth` while scaling by `1 + growth` enlarges the copy about the
    // player's centre and not about the shield itself.
    const Vector2 outward = shield.position - (ScreenCorner(set) + set.drawPlayer->Size() / 2);
    const Color color = Color(set.colorArmorBody, ToInt(set.colorArmorBody.A * (1 - timeLeft))) * (1 - timeLeft);
    set.Add(texture, shield.Moved(outward * growth).Scaled(1 + growth), color, set.cShield);
}

} // namespace

void DrawPlayer_08_Backpacks(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (DrawPlayer_08_PlayerVisuallyHasFullArmorSet(player, Head::PlaguebringerHelmet, Body::PlaguebringerChestplate,
                                                    Legs::PlaguebringerGreaves)) {
        AddSetFlame(set, ExtrasID::PlaguebringerFlame, {-2 - 2 * player.direction, 0});
    }
    if (DrawPlayer_08_PlayerVisuallyHasFullArmorSet(player, Head::TimelessTravelerHood, Body::TimelessTravelerRobe,
                                                    Legs::TimelessTravelerBottom)) {
        AddSetFlame(set, ExtrasID::TimelessTravelerFlame, {player.direction - 9, -4 * player.gravDir});
    }
    // The wrench is on the back only while none of the player's wrench projectiles exist. It is
    // added apart from `CarriedPack`, so it can appear together with a worn backpack.
    if (set.heldItem->type == ItemID::CombatWrench && player.ownedProjectileCounts[ProjectileID::CombatWrench] == 0) {
        set.Add(TextureAssets::BackPack[CombatWrench], OnBack(set), set.colorArmorBody);
    }
    // A worn backpack replaces the carried pack. On a mount the backpack is hidden, and the
    // carried pack is considered instead.
    if (IsWorn(player.backpack, Back::Count) && !player.mount.Active()) {
        set.Add(TextureAssets::AccBack[player.backpack], OnBack(set), set.colorArmorBody, set.cBackpack);
    } else {
        AddCarriedPack(set, CarriedPack(player, set.heldItem->type));
    }
}

void DrawPlayer_08_1_Tails(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (IsWorn(player.tail, Back::Count) && !player.mount.Active()) {
        set.Add(TextureAssets::AccBack[player.tail], OnBack(set, {0, set.isSitting ? 2 : 4}), set.colorArmorBody,
                set.cTail);
    }
}

void DrawPlayer_10_BackAcc(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!IsWorn(player.back, Back::Count)) {
        return;
    }
    // Relies on the cloak IDs between these two being contiguous. `armorAdjust` stays in `set`
    // after this layer, and is left alone when nothing is worn on the back.
    if (player.front >= Front::CrimsonCloak && player.front <= Front::WinterCape) {
        const bool armBusy = player.bodyFrame.Y >= kPoseHeight && player.bodyFrame.Y < 6 * kPoseHeight;
        const bool thrownBack = player.front == Front::CrimsonCloak || player.front == Front::RedCape;
        set.armorAdjust = !armBusy ? 10 : thrownBack ? 0 : 8;
    }
    set.Add(TextureAssets::AccBack[player.back], OnBack(set), set.colorArmorBody, set.cBack);
    if (player.back == Back::ShimmerCloak) {
        AddShimmerStrips(set, GlowMaskID::ShimmerCloakBack, OnBack(set), set.cBack);
    }
}

void DrawPlayer_11_Balloons(PlayerDrawSet& set) {
    AddBalloon(set, set.drawPlayer->balloon, set.cBalloon);
}

void DrawPlayer_12_1_BalloonFronts(PlayerDrawSet& set) {
    AddBalloon(set, set.drawPlayer->balloonFront, set.cBalloonFront);
}

void DrawPlayer_18_OffhandAcc(PlayerDrawSet& set) {
    const int handoff = set.drawPlayer->handoff;
    if (IsWorn(handoff, HandOff::Count) && !set.usesCompositeBackHandAcc) {
        set.Add(TextureAssets::AccHandsOff[handoff], OnBody(set), set.colorArmorBody, set.cHandOff);
    }
}

void DrawPlayer_19_WaistAcc(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (IsWorn(player.waist, Waist::Count)) {
        // The item is placed by the legs in both cases; only the frame it shows can follow the
        // torso.
        const Rectangle frame = Waist::Sets::UsesTorsoFraming[player.waist] ? player.bodyFrame : player.legFrame;
        set.Add(TextureAssets::AccWaist[player.waist], OnLegs(set).Showing(frame), set.colorArmorLegs, set.cWaist);
    }
}

void DrawPlayer_20_NeckAcc(PlayerDrawSet& set) {
    if (const int neck = set.drawPlayer->neck; IsWorn(neck, Neck::Count)) {
        set.Add(TextureAssets::AccNeck[neck], OnBody(set), set.colorArmorBody, set.cNeck);
    }
}

void DrawPlayer_21_1_Magiluminescence(PlayerDrawSet& set) {
    // Afterimages have a nonzero `shadow`, so only the player proper glows.
    if (set.shadow != 0 || set.drawPlayer->neck != Neck::Magiluminescence || set.hideEntirePlayer) {
        return;
    }
    const Color light = set.colorArmorBody;
    // The glow weakens as the surroundings brighten: light of (51, 51, 51) is 0.2 of full, which
    // leaves 0.8 of the glow, or about (112, 112, 28). In full white nothing is left, and no entry
    // is added.
    const Color glow =
        Color::Lerp(Color(140, 140, 35, 12), Color::Transparent, (light.R + light.G + light.B) / 3.0f / 255);
    if (glow != Color::Transparent) {
        set.Add(TextureAssets::GlowMask[GlowMaskID::Magiluminescence], OnBody(set), glow, set.cNeck);
    }
}

void DrawPlayer_VaskelsDroneRadio(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // Shown only while the held item is not being used. Position and frame come from the body, but
    // rotation and origin from the legs, so it turns with them.
    if (player.HeldItem().type == ItemID::VaskelsDrone && player.itemAnimation == 0) {
        set.Add(TextureAssets::Extra[ExtrasID::VaskelsDroneRadio],
                {OnBody(set).position + Vector2(2 * player.direction, 14), player.bodyFrame, player.legRotation,
                 set.legVect},
                set.colorArmorLegs, set.cWaist);
    }
}

void DrawPlayer_25_Shield(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!IsWorn(player.shield, Shield::Count)) {
        return;
    }
    const auto& texture = TextureAssets::AccShield[player.shield];
    // A raised shield moves 4 pixels away from the ground, whichever way gravity points.
    SpritePlacement shield = OnBody(set).Moved({0, player.shieldRaised ? -4 * player.gravDir : 0});
    // Shield art may be wider than a body frame, so the whole texture width is shown. When
    // flipped, the origin is mirrored in that new width: 20 in 50 becomes 30. The width must
    // therefore be set first.
    shield.source.Width = Utils::Width(texture);
    if (set.FlippedAcross()) {
        shield.origin.X = shield.source.Width - shield.origin.X;
    }

    // Entries added earlier lie further back, so the ring goes in before the shield and the parry
    // flash after it.
    if (player.shieldRaised) {
        AddRaisedShieldRing(set, texture, shield);
    }
    set.Add(texture, shield, set.colorArmorBody, set.cShield);
    if (player.shieldRaised && player.shieldParryTimeLeft > 0) {
        AddParryFlash(set, texture, shield);
    }
    // The shield goes inside the cart.
    if (player.mount.Cart() && set.DrawDataCacheCount >= 2) {
        // With a lowered shield, this swaps it with the entry added just before it. The count test
        // keeps `last(2)` within the list.
        std::ranges::reverse(set.Entries().last(2));
    }
}

void DrawPlayer_29_OnhandAcc(PlayerDrawSet& set) {
    const int handon = set.drawPlayer->handon;
    if (IsWorn(handon, HandOn::Count) && !set.usesCompositeFrontHandAcc) {
        set.Add(TextureAssets::AccHandsOn[handon], OnBody(set), set.colorArmorBody, set.cHandOn);
    }
}

// Adds the whole piece as one entry, and only off a mount. The two layers below add it in halves
// instead, and do not look at the mount.
void DrawPlayer_32_FrontAcc(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (IsWorn(player.front, Front::Count) && !player.mount.Active()) {
        set.Add(TextureAssets::AccFront[player.front], OnBody(set), set.colorArmorBody, set.cFront);
    }
}

void DrawPlayer_32_FrontAcc_FrontPart(PlayerDrawSet& set) {
    AddFrontAccHalf(set, true);
}

void DrawPlayer_32_FrontAcc_BackPart(PlayerDrawSet& set) {
    AddFrontAccHalf(set, false);
}

} // namespace sod::PlayerDrawLayers
