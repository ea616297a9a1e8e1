// How an item is carried while it is not in use.
#include "base/utils/AnyOf.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/AmmoID.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/items/ItemSize.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/HeldItem.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Supplies.h"
#include "game/state/DrawAnimation.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using Stretch = CompositeArmStretchAmount;
using MathHelper::Pi;

/// A point ahead of the body's middle and down from the top of the head.
Vector2 Ahead(const Player& player, float ahead, float down) {
    // With a width of 20, 8 ahead lies 18 from the left edge when facing right and 2 when facing
    // left. Gravity is not considered here; callers mirror the result afterwards.
    return player.position + Vector2(player.width * 0.5f + ahead * player.direction, down);
}

void FinishRoasting(Player& player) {
    Item& held = player.HeldItem();
    // Has to come first, because the search below compares with the cooked type.
    held.SetDefaults(ItemID::CookedMarshmallow);
    for (int slot = 0; slot < kCursorSlot; ++slot) {
        Item& stack = player.inventory[slot];
        // The first other stack with room takes the marshmallow and the held slot is emptied. If
        // there is none, the cooked one stays in the hand.
        if (slot != player.selectedItem && stack.type == held.type && stack.stack < stack.maxStack) {
            SoundEngine::PlaySound(SoundID::Grab);
            ++stack.stack;
            held.SetDefaults();
            break;
        }
    }
    // The item on the cursor is kept in two places. Copying after the search passes on either the
    // cooked marshmallow or the emptied slot.
    if (player.selectedItem == kCursorSlot) {
        Main::mouseItem() = held;
    }
    PlatformAwardNotifierUtility::NoteCraftingStationUsed(player, TileID::Campfire);
}

void RoastMarshmallow(Player& player, Vector2 tip) {
    const Tile fire = Main::tile(ToInt(tip.X) / kTileSize, ToInt(tip.Y) / kTileSize);
    if (!fire.active() || fire.type() != TileID::Campfire || fire.frameY() >= 54) {
        // Roasting must not be interrupted: a single tick away from the fire starts it over.
        player.miscTimer = 0;
        return;
    }
    // Adds 1.2 per tick on average, so passing 900 takes about 750 ticks, and no fewer than 451.
    player.miscTimer += Main::rand().Next(5) == 0 ? 2 : 1;
    if (player.miscTimer > 900) {
        player.miscTimer = 0;
        FinishRoasting(player);
    }
}

void EmitFlareSparks(const Player& player) {
    static constexpr std::pair<int, int> kSparks[] = {{ItemID::Flare, DustID::Flare},
                                                      {ItemID::BlueFlare, DustID::BlueFlare},
                                                      {ItemID::SpelunkerFlare, DustID::IchorTorch},
                                                      {ItemID::CursedFlare, DustID::CursedTorch},
                                                      {ItemID::RainbowFlare, DustID::RainbowTorch},
                                                      {ItemID::ShimmerFlare, DustID::ShimmerTorch}};
    const Item* flare = FindSupply(player, [](const Item& item) { return item.ammo == AmmoID::Flare; });
    // No flare at all is looked up as None, which is not in the table, so it ends like an unlisted
    // flare, without sparks.
    const auto* spark =
        std::ranges::find(kSparks, flare != nullptr ? flare->type : ItemID::None, &std::pair<int, int>::first);
    if (spark == std::end(kSparks)) {
        return;
    }

    // Only X is taken from Ahead; the height comes from the mounted centre. The reach differs by
    // side, 28 to the right and 38 to the left.
    Vector2 muzzle(Ahead(player, player.direction == 1 ? 28 : 38, 0).X, player.MountedCenter().Y - 4);
    player.RotateRelativePoint(muzzle.X, muzzle.Y);
    Dust& dust = Dust::NewDustDirect(muzzle + Vector2(0, player.gfxOffY), 6, 6, spark->second, 0, 0, 100, {}, 1.6f);
    dust.noGravity = true;
    dust.velocity.Y -= 4 * player.gravDir;
    if (spark->second == DustID::RainbowTorch) {
        // The hue runs once through the circle whenever the clock advances by 1 / 0.6, about 1.67.
        dust.color = Main::hslToRgb(std::fmod(Main::GlobalTimeWrappedHourly * 0.6f, 1.0f), 1, 0.5f);
        dust.scale *= 0.5f;
        dust.velocity *= 0.75f;
    }
}

Vector2 FrontLocation(const Player& player, const Item& item, Rectangle frame, float mountOffset) {
    const auto fromChest = [&](int ahead, int down) {
        return Vector2(player.Center().X + ahead * player.direction, player.MountedCenter().Y + down);
    };
    const auto atWaist = [&](float ahead, float lower = 0) {
        // A dedicated server gets an empty frame from GetItemDrawFrame, so distances taken from
        // its width would mean nothing there; a fixed 20 stands in for them.
        return Ahead(player, Main::dedServ ? 20 : ahead, 24 + lower + mountOffset);
    };
    // Half the drawn width plus a gap of 2: a frame 20 wide at size 1 gives 12. The plain
    // glowsticks take the gap off again and end at 10.
    const float clear = frame.Width * GetSizeOutsideSlot(item.type) * 0.5f + 2;
    if (item.fishingPole > 0) {
        return atWaist(0.18f * frame.Width, 4);
    }
    switch (item.type) {
    case ItemID::Ale:
        return fromChest(6, 11);
    case ItemID::NebulaArcanum:
        return fromChest(14, 0);
    case ItemID::SpiritFlame:
        return fromChest(6, 6);
    case ItemID::FairyQueenMagicItem:
        return fromChest(2, 26);
    case ItemID::UnicornonaStick:
        return atWaist(4, 10);
    case ItemID::MarshmallowonaStick:
        return atWaist(8);
    case ItemID::FlareGun:
        // The server's height agrees with the other branch, as 24 - 15 = 9. The other branch
        // measures from the left edge of the body, so facing shifts the gun by only 2 to either
        // side.
        return Main::dedServ
                   ? atWaist(0, -15)
                   : player.position + Vector2(player.width / 2 * 0.5f - 12 - 2 * player.direction, 9 + mountOffset);
    case ItemID::Glowstick:
    case ItemID::StickyGlowstick:
    case ItemID::BouncyGlowstick:
    case ItemID::FairyGlowstick:
        return atWaist(clear - 2);
    case ItemID::SpelunkerGlowstick:
        return atWaist(clear - 4);
    default:
        return ItemID::Sets::IsFood[item.type] ? fromChest(4, frame.Height / 2) : atWaist(clear);
    }
}

void HoldFront(Player& player, const Item& item, Rectangle frame, float mountOffset) {
    const int type = item.type;
    // Read before the location is replaced, because the tip of the marshmallow is measured from
    // the height the item had on entry.
    const float previousY = player.itemLocation.Y;
    player.itemLocation = FrontLocation(player, item, frame, mountOffset);
    player.itemRotation = 0;
    player.FlipItemLocationAndRotationForGravity();
    if (player.gravDir == -1) {
        // The flip has reversed the mountOffset that atWaist put in, so adding it once more
        // cancels it for those items.
        player.itemLocation.Y += mountOffset - (type == ItemID::FlareGun ? 24 : 0);
    }

    // Roasting changes the inventory and the cursor item, so it runs only for the player who is
    // local here.
    if (type == ItemID::MarshmallowonaStick && IsLocalPlayer(player)) {
        RoastMarshmallow(player, {player.itemLocation.X + 0.8f * frame.Width * player.direction,
                                  previousY + mountOffset + frame.Height / 2});
    } else if (type == ItemID::FlareGun && !Main::dedServ) {
        EmitFlareSparks(player);
    } else if (type == ItemID::LawnMower && Main::rand().Next(4) == 0) {
        Dust::NewDustPerfect(player.Center() + Vector2(23, 6) * player.Directions(), DustID::Smoke,
                             Main::rand().NextVector2Circular(1, 1) - Vector2::UnitY, 127, {}, 0.7f)
            .noGravity = true;
    }
}

void HoldOverhead(Player& player, const Item& item, float mountOffset) {
    if (IsAnyOf(item.type, {ItemID::TragicUmbrella, ItemID::Umbrella})) {
        constexpr float kGlideSpeed = 2;
        player.itemRotation = 0;
        player.itemLocation = Ahead(player, -16, 22 + mountOffset);
        // Moving the start of the fall along each tick keeps the measured fall at nothing for as
        // long as the umbrella is held.
        player.fallStart = ToInt(player.position.Y / kTileSize);
        // Multiplying by gravDir makes falling positive in both gravities: a velocity of -6 upside
        // down counts as 6 and is cut to -2. Holding down lets the player drop at full speed.
        if (!player.controlDown && player.velocity.Y * player.gravDir > kGlideSpeed) {
            player.velocity.Y = kGlideSpeed * player.gravDir;
        }
    } else {
        player.itemRotation = -0.79f * player.direction;
        player.itemLocation = Ahead(player, 6, 16 + mountOffset);
    }
    player.FlipItemLocationAndRotationForGravity();
}

void CarryBobbing(Player& player, float ahead, float down) {
    player.itemRotation = 0;
    // The bob is added before the flip, so it is mirrored along with the rest of the position.
    player.itemLocation = Ahead(player, ahead, down) + BodyBob(player);
    player.FlipItemLocationAndRotationForGravity();
}

} // namespace

// Writes the style into the item itself, so it has to run before ItemCheck_ApplyHoldStyle, which
// reads it there.
void ItemCheck_HackHoldStyles(Player& player, Item& sItem) {
    // A swing's last tick ends with the item held again, though it may not act for a little longer.
    const bool idle = player.itemAnimation <= 1;
    if (sItem.fishingPole > 0) {
        sItem.holdStyle = idle && HasBobberOut(player) ? ItemHoldStyleID::HoldFront : ItemHoldStyleID::None;
    }
    if (!ItemID::Sets::IsAKite[sItem.type]) {
        return;
    }
    // Cleared first and set again only when a matching projectile is found, so the kite leaves the
    // hand as soon as it is no longer out.
    sItem.holdStyle = ItemHoldStyleID::None;
    ForEachProjectileOf(player, [&](const Projectile& kite) {
        if (idle && kite.type == sItem.shoot) {
            sItem.holdStyle = ItemHoldStyleID::HoldFront;
            // The player turns to the kite, to the right when it is straight above. With several
            // out, the last one visited decides.
            player.ChangeDir(kite.Center().X < player.Center().X ? -1 : 1);
        }
    });
}

void ItemCheck_ApplyHoldStyle(Player& player, float mountOffset, const Item& sItem, Rectangle heldItemFrame) {
    const float facing = ToFloat(player.direction);
    // Stands before the early return, so the petting arm moves even when the held item is not
    // shown. It changes its stretch every 7 ticks and is raised by 72 degrees for a small animal,
    // 108 for others.
    if (player.isPettingAnimal) {
        PoseBackArm(player, player.miscCounter % 14 < 7 ? Stretch::ThreeQuarters : Stretch::Full,
                    (player.isTheAnimalBeingPetSmall ? -2 : -3) * Pi / 5 * facing);
    }
    const int style = sItem.holdStyle;
    // Only these two styles matter on a dedicated server. HoldUp, for one, limits the fall with an
    // umbrella, which is more than drawing.
    const bool matters = !Main::dedServ || style == ItemHoldStyleID::HoldFront || style == ItemHoldStyleID::HoldUp;
    if (!matters || !player.CanVisuallyHoldItem(sItem) || (player.pulley && style != ItemHoldStyleID::HoldGolfClub)) {
        return;
    }

    switch (style) {
    case ItemHoldStyleID::HoldFront:
        HoldFront(player, sItem, heldItemFrame, mountOffset);
        break;
    case ItemHoldStyleID::HoldUp:
        HoldOverhead(player, sItem, mountOffset);
        break;
    case ItemHoldStyleID::HoldHeavy:
        // Subtracting half the frame centres the picture on a point 2 behind the body's middle.
        // This style is not flipped for gravity.
        player.itemLocation = Vector2(Ahead(player, -2, 0).X, player.MountedCenter().Y) - heldItemFrame.Size() * 0.5f;
        player.itemRotation = 0;
        break;
    case ItemHoldStyleID::HoldGolfClub:
        // PoseGolfAddress also sets the arms, so this call is needed for more than the location.
        player.itemLocation = player.MountedCenter().Floor() + PoseGolfAddress(player) * 2;
        player.FlipItemLocationAndRotationForGravity();
        break;
    case ItemHoldStyleID::HoldGuitar:
        PoseBackArm(player, Stretch::Quarter, -Pi / 4 * facing);
        PoseFrontArm(player, Stretch::Full, -Pi / 8 * facing);
        CarryBobbing(player, -8, 40 + mountOffset);
        break;
    case ItemHoldStyleID::HoldLamp:
        PoseBackArm(player, Stretch::ThreeQuarters, -3 * Pi / 5 * facing);
        CarryBobbing(player, 8, 38 + mountOffset);
        break;
    default:
        break;
    }
}

// Mirrors the location about the middle of the body. With position.Y 100, height 42 and the item
// at 124, the result is 200 + 42 - 124 = 118: 24 from the top becomes 24 from the bottom. A second
// call would undo the first, so each placement is flipped once.
void Player::FlipItemLocationAndRotationForGravity() {
    if (gravDir == -1) {
        itemRotation = -itemRotation;
        itemLocation.Y = 2 * position.Y + height - itemLocation.Y;
    }
}

Rectangle Player::GetItemDrawFrame(int type) const {
    if (Main::dedServ) {
        return {};
    }
    // Asks for the picture before it is looked up, since the frame is cut from its size.
    Main::LoadItem(type);
    const Asset<Texture2D>& picture = TextureAssets::Item[type];
    if (ItemID::Sets::IsFood[type]) {
        // Food pictures hold three frames one above the other, and the middle one is the one held.
        return Utils::Frame(picture, 1, 3, 0, 1);
    }
    const auto& animation = Main::itemAnimations[type];
    // An animation can pick its frame only from a loaded picture; until then the frame covers the
    // whole picture.
    return animation != nullptr && picture.IsLoaded() ? animation->GetFrame(*picture.Value()) : Utils::Frame(picture);
}

void ApplyMeleeScale(const Player& player, float& scale) {
    if (player.meleeScaleGlove) {
        scale *= 1.1f;
    }
}

// The glove counts for melee items alone: a scale of 1.2 becomes 1.32, while other items keep
// theirs.
float Player::GetAdjustedItemScale(const Item& item) const {
    float scale = item.scale;
    if (item.melee) {
        ApplyMeleeScale(*this, scale);
    }
    return scale;
}

// Moves the aim by an amount that grows with the square of the distance. With a compensation of
// 0.1 and a target 350 to the right, the share is 0.5 and the factor 0.1 * 700 * 0.25 = 17.5, so
// the aim shifts 17.5 back and 17.5 up. Straight up it shifts 35 up, straight down not at all.
// When start and target are the same, the target is returned unchanged.
Vector2 Player::ApplyRangeCompensation(float rangeCompensation, Vector2 startPos, Vector2 targetPos) const {
    constexpr float kReferenceRange = 700;
    const Vector2 toTarget = targetPos - startPos;
    const Vector2 heading = toTarget.SafeNormalize(Vector2::Zero);
    const float share = toTarget.Length() / kReferenceRange;
    return targetPos + Vector2(-heading.X, heading.Y - 1) * (rangeCompensation * kReferenceRange * share * share);
}

} // namespace sod
