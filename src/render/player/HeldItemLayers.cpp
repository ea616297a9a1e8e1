// The item in the player's hand.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/items/ItemSize.h"
#include "game/npc/BuffColor.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/world/light/FigureLight.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"
#include "render/player/PlayerDrawSet.h"
#include "render/player/Stealth.h"
#include "render/scene/ItemFrames.h"
#include "render/scene/ItemIcon.h"

namespace sod::PlayerDrawLayers {
namespace {

/// Long-handled weapons are gripped further up the handle.
Vector2 GripShift(int type) {
    // These are for a figure that faces right and stands upright. SwungPlacement mirrors them and
    // adds them to the origin, so a positive X with a negative Y moves the hold up the diagonal
    // from the lower corner.
    switch (type) {
    case ItemID::TheBreaker:
    case ItemID::TentacleSpike:
    case ItemID::LucyTheAxe:
        return {4, -4};
    case ItemID::MeteorHamaxe:
        return {4, -6};
    case ItemID::BreakerBlade:
    case ItemID::FleshGrinder:
    case ItemID::SpectrePickaxe:
    case ItemID::HamBat:
    case ItemID::BatBat:
        return {6, -6};
    case ItemID::DyeTradersScimitar:
        return {2, -2};
    case ItemID::SiegeSquireDemonSword:
        return {7, -7};
    case ItemID::SiegeSquireZedidSword:
        return {13, -13};
    default:
        return {};
    }
}

// How AddFlames draws the copies of a flame. The count must not exceed the entries of
// player.itemFlamePos, which is indexed up to it; spread scales those offsets, and forward is in
// pixels toward where the player faces.
struct FlameStyle {
    Color color{100, 100, 100, 0};
    int count = 7;
    float spread = 1;
    int forward = 0;
};

FlameStyle FlamesOf(int type) {
    // A case names only the fields that differ, and the rest keep the defaults of FlameStyle: the
    // rainbow torch still has seven copies at full spread.
    switch (type) {
    case ItemID::RainbowTorch:
        return {.color = Color(Main::DiscoR, Main::DiscoG, Main::DiscoB, 0)};
    case ItemID::FairyQueenMagicItem:
        return {.color = Color(50, 50, 50, 0), .count = 3, .spread = 0.6f};
    case ItemID::MushroomTorch:
        return {.color = Color(50, 50, 100, 20)};
    case ItemID::ShadowCandle:
        return {.color = Color(100, 100, 100, 150), .forward = -2};
    case ItemID::ShimmerTorch:
        return {.color = Color(255, 255, 255, 200)};
    default:
        return {};
    }
}

/// Torches and campfires look like those of the biome.
int ShownType(const Player& player, int type) {
    // Only the type used for the picture and for tests by type changes. The item's own fields,
    // such as its use style and alpha, are still read from set.heldItem.
    if (!player.UsingBiomeTorches()) {
        return type;
    }
    return type == ItemID::Campfire ? player.BiomeCampfireHoldStyle(type)
           : type == ItemID::Torch  ? player.BiomeTorchHoldStyle(type)
                                    : type;
}

Color ItemLight(const PlayerDrawSet& set, int type) {
    const Player& player = *set.drawPlayer;
    const Vector2 center = set.Position + player.Size() * 0.5f;
    Color light = type == ItemID::RedPotion
                      ? Color::White
                      : Lighting::GetFigureColor(ToInt(center.X) / kTileSize, ToInt(center.Y / kTileSize));
    // The floor is applied before either veil, so both fade a ranged weapon by the same limited
    // amount. If both sets are active, the vortex veil goes over the colour that shroomite has
    // already changed.
    const float stealth = Max(player.stealth, kDeepestStealth);
    if (player.shroomiteStealth && set.heldItem->ranged) {
        light = Main::buffColor(light, stealth, stealth, ShroomiteBlue(stealth), stealth);
    }
    return player.setVortex && set.heldItem->ranged ? VortexVeiled(light, stealth) : light;
}

bool CanShowItem(const PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const Item& item = *set.heldItem;
    // A shadow other than 0 is an afterimage of the player, which shows no item. The type test
    // turns away an empty slot before anything is loaded or measured for it.
    return set.shadow == 0 && !player.frozen && !player.dead && item.type >= 1 && !item.noUseGraphic &&
           !(player.wet && item.noWet);
}

bool IsItemInHand(const Player& player, const Item& item) {
    const bool inUse = player.itemAnimation >= 1 && item.useStyle != 0;
    const bool held = item.holdStyle != 0 && !player.pulley && player.CanVisuallyHoldItem(item);
    // This hides a torch only at rest; during a swing itemAnimation is above 0 and the torch shows
    // again.
    const bool torchSnuffed =
        player.happyFunTorchTime && player.HeldItem().createTile == TileID::Torches && player.itemAnimation == 0;
    return (inUse || held) && !torchSnuffed;
}

/// The corner of a picture where the hand closes on it.
Vector2 HandleCorner(const Player& player, Vector2 size) {
    // For a picture 40 wide, X is 20 - 20 = 0 facing right and 20 + 20 = 40 facing left, as the
    // flipped picture has its handle on the other side.
    return {size.X * 0.5f - size.X * 0.5f * player.direction, player.gravDir == -1 ? 0 : size.Y};
}

void MarkHeldProjectile(PlayerDrawSet& set, bool overHand) {
    if (set.drawPlayer->heldProj >= 0 && set.shadow == 0 && set.heldProjOverHand == overHand) {
        // The index is the number of entries so far, so the projectile lies over what was added
        // before this call and under what comes after. The two layers that call this pass opposite
        // values of overHand, so at most one of them sets it in a pass.
        set.projectileDrawPosition = set.DrawDataCacheCount;
    }
}

bool IsSpellBook(int type) {
    return IsAnyOf(type, {ItemID::WaterBolt, ItemID::BookofSkulls, ItemID::DemonScythe, ItemID::CursedFlames,
                          ItemID::GoldenShower, ItemID::CrystalStorm, ItemID::MagnetSphere, ItemID::RazorbladeTyphoon,
                          ItemID::LunarFlareBook});
}

bool IsFishing(const Item& item) {
    return item.fishingPole > 0 && item.holdStyle != ItemHoldStyleID::None;
}

/// A pole at rest has its line before it, in the last columns of its picture. What is cast begins at the tip.
Rectangle WithoutLine(Rectangle pole) {
    constexpr int kLine = 10;
    return {pole.X, pole.Y, pole.Width - kLine, pole.Height};
}

// Draws the held item once. The constructor settles the picture, scale and place, and Paint picks
// the way to hold it. It keeps references to the set, the player and the item, so it must not
// outlive the layer call that makes it.
class HeldItemPainter {
public:
    HeldItemPainter(PlayerDrawSet& drawSet, int shownType)
        : set(drawSet), player(*drawSet.drawPlayer), item(*drawSet.heldItem), type(shownType),
          texture(TextureAssets::Item[shownType]),
          scale(player.GetAdjustedItemScale(item) * GetSizeOutsideSlot(shownType) *
                (IsSpellBook(shownType) ? 0.67f : 1)),
          hand(set.ItemLocation - Main::screenPosition()),
          frame(type == ItemID::FallenStar   ? Utils::Frame(texture, 1, 8)
                : ItemID::Sets::IsFood[type] ? Utils::Frame(texture, 1, 3, 0, 1)
                : IsFishing(item)            ? WithoutLine(Utils::Frame(texture))
                                             : Utils::Frame(texture)) {}

    void Paint() {
        // GlowColor reads set.itemColor, so it is called before GetItemLight is handed that same
        // colour.
        const Color glow = GlowColor();
        if (type == ItemID::FairyBell || type == ItemID::Bell) {
            // The exclusive or turns the flip round instead of forcing it: a bell hangs inverted
            // on an upright player, and a player already flipped gets an unflipped one. The change
            // stays in the set for later layers.
            set.itemEffect = set.playerEffect ^ SpriteEffects::FlipVertically;
        }
        ItemSlot::GetItemLight(set.itemColor, item);

        // The order matters. The first three types have pictures of their own and are taken out
        // before the use style is asked; only items with the Shoot style get as far as the staff
        // test.
        if (type == ItemID::LawnMower) {
            PaintLawnMower();
        } else if (type == ItemID::SpiritFlame) {
            PaintSpiritFlame();
        } else if (type == ItemID::NebulaArcanum) {
            PaintNebulaArcanum();
        } else if (item.useStyle != ItemUseStyleID::Shoot) {
            PaintSwungItem(glow);
        } else if (Item::staff[type]) {
            PaintStaff();
        } else if (type == ItemID::WeatherPain) {
            PaintWeatherPain();
        } else {
            PaintAimedItem();
        }
    }

private:
    void Add(const Asset<Texture2D>& sheet, const SpritePlacement& at, Color color) {
        // Scaling comes last, so every placement is worked out with its origin in unscaled pixels
        // of the picture. The effect is read here, after Paint has had its chance to change it.
        set.AddDrawData(at.Scaled(scale).Entry(sheet, color, set.itemEffect, 0));
    }

    Color Lit() const { return item.GetAlpha(set.itemColor); }
    Color Ghostly() const { return Utils::MultiplyRGBA(Lit(), Color(Vector4(0.5f, 0.5f, 0.5f, 0.8f))); }
    Color PlainGlow() const { return {250, 250, 250, item.alpha}; }
    float Throb() const { return std::cos(player.miscCounter / 75.0f * MathHelper::TwoPi); }
    // Throb runs from -1 to 1 over 75 counts, so the colour is multiplied by 0.35 at its weakest
    // and 0.5 at its strongest.
    Color Aura(Color color) const { return color * (Throb() * 0.5f * 0.3f + 0.85f) * 0.5f; }

    Color GlowColor() const {
        if (type == ItemID::LightsBane) {
            // 1.731 is about the length of a white vector, so the light becomes a share of full
            // brightness. At 0.3 the blade glows fully, at 0.4 by half and at 0.5 not at all.
            const float darkness = Utils::Remap(set.itemColor.ToVector3().Length() / 1.731f, 0.3f, 0.5f, 1, 0);
            return Color::Lerp(Color::Transparent, Color(255, 255, 255, 127) * 0.7f, darkness);
        }
        return type == ItemID::SiegeSquireZedidSword ? Color(Color::Lerp(Lit(), Color::White, 0.6f), 66) : PlainGlow();
    }

    void AddWithOverlays(const SpritePlacement& at, Color glow) {
        // Later entries lie on top: the lit picture, then the item's own tint, then the glow. A
        // transparent colour means no tint, and a glow mask of -1 means none and must not reach
        // the index.
        Add(texture, at, Lit());
        if (item.color != Color::Transparent) {
            Add(texture, at, item.GetColor(set.itemColor));
        }
        if (item.glowMask != -1) {
            Add(TextureAssets::GlowMask[item.glowMask], at, glow);
        }
    }

    /// A picture held out with its near edge at the hand.
    SpritePlacement HeldOut(Rectangle source, Vector2 offset = {}) const {
        // The offset is mirrored together with half the width, so callers give it for a player
        // facing right and upright. The half is whole pixels: a width of 45 gives 22.
        const Vector2 middle = hand + (Vector2(source.Width / 2, 0) + offset) * player.Directions();
        return {middle.Floor(), source, player.itemRotation, source.Size() / 2};
    }

    void PaintLawnMower() {
        const auto& mower = TextureAssets::Extra[ExtrasID::LawnMower];
        Add(mower, HeldOut(Utils::Frame(mower, 1, 4, 0, player.miscCounter % 20 / 5), {-10, 8}), Lit());
    }

    void PaintSpiritFlame() {
        const SpritePlacement at = HeldOut(Utils::Frame(texture));
        // These four copies, each 2 pixels out in another direction, go in before the item itself,
        // so that only their rims show around it.
        for (int i = 0; i < 4; i++) {
            Add(TextureAssets::GlowMask[GlowMaskID::SpiritFlameItem], at.Moved(QuarterTurn(i) * 2),
                Aura(Color(120, 40, 222, 0)));
        }
        Add(texture, at, Ghostly());
    }

    void PaintNebulaArcanum() {
        const auto& orb = TextureAssets::Extra[ExtrasID::NebulaArcanumItemHold];
        // Nine rows of 6 counts each make a cycle of 54: a counter of 20 shows row 3.
        const SpritePlacement at = HeldOut(Utils::Frame(orb, 1, 9, 0, player.miscCounter % 54 / 6));
        Add(orb, at, Ghostly());
        Add(TextureAssets::GlowMask[GlowMaskID::NebulaArcanumItemHold], at, PlainGlow() * 0.5f);
    }

    Vector2 StaffShift(float angle) const {
        switch (type) {
        case ItemID::Toxikarp:
            return Vector2(-8, 2) * player.Directions();
        case ItemID::ApprenticeStaffT3:
            return (Utils::ToRotationVector2(player.itemRotation + MathHelper::PiOver4 * player.direction) *
                    Vector2(-1.5f, 1) * player.Directions() * 3)
                .Floor();
        case ItemID::SkyFracture:
            // Only this case uses the angle, which already includes the eighth of a turn. With a
            // level aim to the right it is 0.785, and 8 * 0.707 gives 5.66 before ToInt.
            return {0, ToInt(8 * player.gravDir * std::cos(angle))};
        case ItemID::CrystalSerpent:
            return Vector2(-8 * player.direction, 0).RotatedBy(ToDouble(player.itemRotation));
        default:
            return {};
        }
    }

    /// A staff's picture is diagonal, so it takes an eighth of a turn to point along the aim.
    void PaintStaff() {
        const float angle = player.itemRotation + 0.785f * player.direction;
        // Upside down the handle is at the upper corner and the diagonal runs the other way, so a
        // quarter turn is taken off: 0.785 becomes -0.785 when facing right with no rotation.
        const SpritePlacement at{(hand + StaffShift(angle)).Floor(), frame,
                                 player.gravDir == -1 ? angle - 1.57f * player.direction : angle,
                                 HandleCorner(player, frame.Size())};
        Add(texture, at, Lit());
        if (type == ItemID::ApprenticeStaffT3) {
            Add(TextureAssets::GlowMask[GlowMaskID::BetsysWrath], at, Color(255, 255, 255, 127));
        }
    }

    void PaintWeatherPain() {
        // The reach is mirrored first and turned afterwards, so it stays fixed relative to the
        // aim. The quarter turn below lays an upright picture, held at the middle of its lower
        // edge, along that aim.
        const Vector2 reach = (Vector2(10, 4) * player.Directions()).RotatedBy(ToDouble(player.itemRotation));
        Add(texture,
            {(hand + frame.Size() * 0.5f + reach).Floor(), frame, player.itemRotation + 1.57f * player.direction,
             frame.Size() * Vector2(0.5f, 1)},
            Lit());
    }

    /// Guns, bows and books turn about a point behind them, at the shoulder.
    void PaintAimedItem() {
        const Vector2 grip = Main::DrawPlayerItemPos(player.gravDir, type);
        const float angle = AimAngle(player, type);
        if (IsSpellBook(type)) {
            // The hand is under the spine.
            constexpr float kHand = 16;
            // Add scales the origin along with the picture, so the 16 is divided by the scale to
            // remain 16 pixels on screen. A book 28 wide at 0.67 gives 7 - 23.9, or about -16.9.
            const float spine = frame.Width * 0.25f - kHand / scale;
            const SpritePlacement at{(hand + Vector2(frame.Width / 2, frame.Height / 2)).Floor(), frame, angle,
                                     Vector2(player.direction == -1 ? frame.Width - spine : spine,
                                             frame.Height * (player.gravDir == -1 ? 0.1f : 0.9f))};
            AddWithOverlays(at, PlainGlow());
            return;
        }
        const bool isUpright = frame.Height > frame.Width;
        const Vector2 way = Utils::ToRotationVector2(angle) * player.Directions();
        const int reach = ToInt(grip.X + (isUpright ? Main::BowLift(way) : 0));
        // An origin outside the picture puts the turning point behind it. With a reach of 10 and a
        // width of 40, X is -10 facing right and 50 facing left, which leaves the same gap on both
        // sides.
        const SpritePlacement at{(hand + Vector2(frame.Width / 2, grip.Y)).Floor(), frame, angle,
                                 Vector2(player.direction == -1 ? frame.Width + reach : -reach, frame.Height / 2)};
        AddWithOverlays(at, PlainGlow());
        if (type != ItemID::OnyxBlaster) {
            return;
        }
        const auto& eye = TextureAssets::GlowMask[GlowMaskID::BlackBoltEye];
        for (int i = 0; i < 4; i++) {
            // The copies turn with the gun and move in and out by at most one pixel as Throb
            // changes, crossing over when it goes negative.
            const Vector2 offset = Utils::ToRotationVector2(i * MathHelper::PiOver2 + player.itemRotation) * Throb();
            Add(eye, at.Moved(offset).Showing(Utils::Frame(eye)), Aura(Color(80, 40, 252, 0)));
        }
    }

    SpritePlacement SwungPlacement() const {
        // The steps below build on each other: drinking replaces the whole origin, so it must come
        // before the shifts that add to it, and golf keeps the X reached so far but replaces Y.
        SpritePlacement at{hand.Floor(), frame, player.itemRotation, HandleCorner(player, frame.Size())};
        if (item.useStyle == ItemUseStyleID::DrinkLiquid && player.itemAnimation > 0) {
            const bool hasHandle = item.type == ItemID::Teacup || item.type == ItemID::CoffeeCup;
            const Vector2 grip =
                hasHandle ? Vector2(player.direction == -1 ? 0.74f : 0.26f, 0.5f) : Vector2(0.5f, 0.4f);
            // The hold is a share of the picture's size, mirrored upside down: 0.4 from the top
            // becomes 0.6. For a cup with a handle it moves to the side, 0.26 of the width facing
            // right and 0.74 facing left.
            at.origin = frame.Size() * Vector2(grip.X, player.gravDir == -1 ? 1 - grip.Y : grip.Y);
        }
        at.origin += GripShift(type) * player.Directions();
        // Of the items at rest, only those shown smaller than their picture are moved to the palm;
        // others keep the handle corner.
        const bool isHeldUp = player.itemAnimation == 0 && GetSizeOutsideSlot(type) < 1;
        if (isHeldUp) {
            // A torch or a candle stands in the palm; the hand is on the side of a dish or a cup.
            const Vector2 palm = ItemID::Sets::IsFood[type] ? Vector2(0, frame.Height * 0.2f) : Vector2(6, -12);
            at.origin += palm * player.Directions();
        }

        if (item.useStyle == ItemUseStyleID::GolfPlay) {
            at.origin = {at.origin.X + 2 * player.direction, 2};
            at.rotation -= player.direction * MathHelper::PiOver2;
        }
        // An umbrella with no rotation is left as it is. Any other angle is replaced, not added
        // to: it is lifted 22 pixels against gravity and set to a fixed quarter turn, so it
        // doesn't follow the swing.
        if ((type == ItemID::Umbrella || type == ItemID::TragicUmbrella) && at.rotation != 0) {
            at.position.Y -= 22 * player.gravDir;
            at.rotation = 1.57f * player.direction * player.gravDir;
        }
        return at;
    }

    void PaintSwungItem(Color glow) {
        const SpritePlacement at = SwungPlacement();
        const bool upright = player.gravDir != -1;
        // Upside down, the special glows from GlowColor give way to the plain one, and no flames
        // are added.
        AddWithOverlays(at, upright ? glow : PlainGlow());
        if (upright && item.flame) {
            AddFlames(at);
        }
    }

    void AddFlames(const SpritePlacement& at) {
        Main::LoadItemFlames(type);
        const auto& flames = TextureAssets::ItemFlame[type];
        const FlameStyle style = FlamesOf(type);
        // The loop tests that the sheet is loaded, so a flame that hasn't arrived yet is left out
        // and the item still shows.
        for (int i = 0; flames.IsLoaded() && i < style.count; i++) {
            SpritePlacement flame = at.Moved(player.itemFlamePos[i] * (style.spread * scale) +
                                             Vector2(style.forward * player.direction, 0));
            // Rounding comes after the shift and the scaling, which leave fractions, so that each
            // copy sits on a whole pixel.
            flame.position = flame.position.Floor();
            Add(flames, flame, style.color);
        }
    }

    // Members are initialised in the order they are declared, not the order the constructor lists
    // them. Scale, hand and frame read the ones above them, so these must stay first.
    PlayerDrawSet& set;
    const Player& player;
    const Item& item;
    const int type;
    const Asset<Texture2D>& texture;
    const float scale;
    const Vector2 hand;
    const Rectangle frame;
};

} // namespace

void DrawPlayer_27_HeldItem(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (player.JustDroppedAnItem) {
        return;
    }
    // This comes before the item is added, so a projectile that isn't over the hand lies beneath
    // the item. It also runs when the item itself is not shown.
    MarkHeldProjectile(set, false);
    const int type = ShownType(player, set.heldItem->type);
    // The picture has to be requested before HeldItemPainter is made, because its constructor
    // measures the texture to cut the frame.
    Main::LoadItem(type);
    // Set even if nothing is painted here, since the glove layer reads set.itemColor later.
    set.itemColor = ItemLight(set, type);
    if (CanShowItem(set) && IsItemInHand(player, *set.heldItem)) {
        HeldItemPainter(set, type).Paint();
    }
}

void DrawPlayer_30_BladedGlove(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const Item& item = *set.heldItem;
    const bool worn = player.itemAnimation >= 1 || (item.holdStyle != 0 && !player.pulley);
    // Claws are drawn again here, in a later layer. The colour and the effect come from the set,
    // so DrawPlayer_27_HeldItem has to run first for them to be current.
    if (!CanShowItem(set) || !Item::claw[item.type] || !worn) {
        return;
    }
    Main::LoadItem(item.type);
    const auto& texture = TextureAssets::Item[item.type];
    const SpritePlacement at{(set.ItemLocation - Main::screenPosition()).Floor(), Utils::Frame(texture),
                             player.itemRotation, HandleCorner(player, Utils::Size(texture)),
                             Vector2(player.GetAdjustedItemScale(item))};
    set.AddDrawData(at.Entry(texture, item.GetAlpha(set.itemColor), set.itemEffect, 0));
}

void DrawPlayer_31_ProjectileOverArm(PlayerDrawSet& set) {
    // Adds no entry of its own. Its place among the layers decides what the projectile covers.
    MarkHeldProjectile(set, true);
}

} // namespace sod::PlayerDrawLayers
