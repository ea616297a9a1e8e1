// The light, sparks and crumbs that come from the held item.
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TorchID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/HeldItem.h"
#include "game/player/actions/TileUse.h"
#include "game/state/GameRandom.h"
#include "game/state/ProjectileTrackers.h"
#include "game/state/Pulses.h"
#include "game/world/editing/CellActions.h"
#include "game/world/light/Lighting.h"
#include "game/world/light/TorchLight.h"

namespace sod {
namespace {

/// A small light in the hand. One with `idleSparkOdds` sparks from a wick `wickX` to the right of the item's anchor.
struct HandLight {
    int item;
    Vector3 color;
    // Such a light goes out while the player is wet; the glowsticks leave this false and shine
    // under water.
    bool needsAir = false;
    // One chance in this many per call while the item is idle. Zero means no sparks at all, even
    // during a swing.
    int idleSparkOdds = 0;
    int dust = 0;
    // Facing left, Shine subtracts 16 from it, so 4 becomes -12 and 6 becomes -10.
    int wickX = 4;
};

// The search in ItemCheck_EmitHeldItemLight does not stop at a match, so an item listed twice
// would shine and spark twice.
constexpr HandLight kHandLights[] = {
    {ItemID::Candle, {1, 0.95f, 0.8f}, true, 20, DustID::Torch},
    {ItemID::PlatinumCandle, {1, 0.95f, 0.8f}, true, 20, DustID::Torch},
    {ItemID::WaterCandle, {0, 0.5f, 1}, true, 10, DustID::WaterMagic},
    {ItemID::PeaceCandle, {0.9f, 0.1f, 0.75f}, true, 10, DustID::PinkTorch, 6},
    {ItemID::ShadowCandle, {0.2f, 0.3f, 0.32f}, true},
    {ItemID::Glowstick, {0.7f, 1, 0.8f}},
    {ItemID::SpelunkerGlowstick, {1.05f, 0.95f, 0.55f}},
    {ItemID::StickyGlowstick, {0.7f, 0.8f, 1}},
    {ItemID::BouncyGlowstick, {1, 0.6f, 0.85f}},
    {ItemID::FairyGlowstick, {0.9f, 0.35f, 1}},
};

int TorchStyleOf(int itemType) {
    // Relies on item ids that follow one another: BlueTorch is 1, the next id is 2. Types outside
    // that row need an entry in TorchStyleOfItem, which overrides the sum.
    int style = itemType < ItemID::BlueTorch ? 0 : itemType - ItemID::BlueTorch + 1;
    if (const auto listed = TorchStyleOfItem(itemType)) {
        style = *listed;
    }
    // BurnTorch uses the result as an index into TorchID::Dust, so it must stay in range whatever
    // the item type is.
    return Clamp(style, 0, TorchID::Count - 1);
}

void TrySparking(const Player& player, int idleOdds, int type, float left, float right, float lift) {
    // An item in use sparks with a chance of 1 in 7, whatever its idle odds are.
    if (Main::rand().Next(player.itemAnimation > 0 ? 7 : idleOdds) != 0) {
        return;
    }
    Dust& spark = Dust::NewDustDirect(player.itemLocation +
                                          Vector2(player.direction == -1 ? left : right, -lift * player.gravDir),
                                      4, 4, type, 0, 0, 100);
    // Two sparks in three float; the rest fall.
    if (Main::rand().Next(3) != 0) {
        spark.noGravity = true;
    }
    // Left behind a door that falls shut, it would bathe the whole room in its own red.
    spark.noLightEmittence = true;
    spark.velocity *= 0.3f;
    spark.velocity.Y -= 1.5f;
    // Turned only after creation, so that the random place within the 4 by 4 area turns along with
    // the body.
    spark.position = player.RotatedRelativePoint(spark.position);
    if (type == DustID::RainbowTorch) {
        spark.color = Color(Main::DiscoR, Main::DiscoG, Main::DiscoB);
        spark.noGravity = true;
    }
}

void BurnTorch(const Player& player, const Item& item) {
    // The held type goes through BiomeTorchHoldStyle first, so sparks and light both follow the
    // torch that it returns and not necessarily the item's own type.
    const int style = TorchStyleOf(player.BiomeTorchHoldStyle(item.type));
    Vector3 color;
    TorchID::TorchColor(style, color.X, color.Y, color.Z);
    TrySparking(player, 30, TorchID::Dust[style], -16, 6, 14);
    Lighting::AddLight(
        player.RotatedRelativePoint(player.itemLocation + Vector2(12 * player.direction, -14) + player.velocity),
        color.X, color.Y, color.Z);
}

void Shine(Player& player, const HandLight& light) {
    // This moves the item itself, and must come before the sparks and the light, which are both
    // measured from itemLocation. Each call shifts it again, so the location has to be set anew
    // before the next one.
    if (light.item == ItemID::PeaceCandle) {
        player.itemLocation.X -= 4 * player.direction;
    }
    if (light.idleSparkOdds > 0) {
        TrySparking(player, light.idleSparkOdds, light.dust, light.wickX - 16.0f, ToFloat(light.wickX), 20);
    }
    const Vector2 spot = player.RotatedRelativePoint(
        player.itemLocation + Vector2((player.direction == -1 ? -16 : 6) + player.velocity.X, -14));
    Lighting::AddLight(spot, light.color.X, light.color.Y, light.color.Z);

    // The timer advances only while this glowstick shines. Calls 1 to 9 just count; the tenth
    // resets it and hands over the player's centre.
    if (light.item == ItemID::SpelunkerGlowstick && ++player.spelunkerTimer > 9) {
        player.spelunkerTimer = 0;
        Main::SpelunkerProjectileHelper.AddSpotToCheck(player.Center());
    } else if (light.item == ItemID::FairyGlowstick) {
        LightRoundCorners(spot, light.color);
    }
}

void EmitNebulaFlames(const Player& player) {
    const std::optional<Vector2> hand = player.HandPosition();
    // Without a hand position the loop does not start; otherwise there are four flames per call.
    for (int count = 0; hand && count < 4; ++count) {
        Dust& flame = Dust::NewDustDirect(*hand, 0, 0, DustID::PinkTorch, 2.0f * player.direction, 0, 150, {}, 1.3f);
        // Replaces the place chosen at creation. One step behind the hand and moving at the
        // player's speed, the flame meets the hand after its first move.
        flame.position = *hand - player.velocity;
        flame.velocity = player.velocity;
        flame.noGravity = true;
        flame.fadeIn = 1;
        if (Main::rand().Next(2) == 0) {
            flame.position += Main::rand().NextVector2Square(-4, 4);
            flame.scale += Main::rand().NextFloat();
            // Half of the scattered half, so one flame in four on average, is tied to the player.
            if (Main::rand().Next(2) == 0) {
                flame.customData = player;
            }
        }
    }
}

void ShineFairyLantern(const Player& player) {
    const Vector2 spot = player.RotatedRelativePoint(player.itemLocation + Vector2(8, -10) * player.Directions());
    Lighting::AddLight(spot, 1.3f, 0.7f * 1.3f, 0.8f * 1.3f);
    if (Main::rand().Next(40) == 0) {
        // The offset serves twice: as the place around the lantern and, normalised, as the
        // direction, so motes drift outwards at 0.2. A zero offset gives a mote that stands still.
        const Vector2 offset = Main::rand().NextVector2Circular(4, 4);
        Dust& mote =
            Dust::NewDustPerfect(spot + offset, DustID::TintableDustLighted, offset.SafeNormalize(Vector2::Zero) * 0.2f,
                                 254, Color(255, 255, 0, 255), 0.3f);
        mote.fadeIn = 0.3f;
        mote.noLightEmittence = true;
        mote.customData = player;
    }
}

// `colors` must not be empty, since one is drawn from it; both callers check the count first. The
// push is written for a player facing right and upright, is mirrored for the others, and then
// strays by up to 36 degrees to either side.
void SpillFromMouth(const Player& player, const List<Color>& colors, Vector2 push, float opacity) {
    const std::optional<Vector2> mouth = player.MouthPosition();
    if (!mouth) {
        return;
    }
    UnifiedRandom& rand = Main::rand();
    const Vector2 spot = *mouth + rand.NextVector2Square(-4, 4);
    const Vector2 velocity =
        (push * player.Directions()).RotatedBy(ToDouble(MathHelper::Pi / 5 * rand.NextFloatDirection())) * 1.3f;
    const Color color = rand.NextFromList(colors) * opacity;
    Dust::NewDustPerfect(spot, DustID::FoodPiece, velocity, 0, color, 0.8f + 0.2f * rand.NextFloat()).fadeIn = 0;
}

} // namespace

void ItemCheck_EmitHeldItemLight(Player& player, const Item& sItem) {
    if (sItem.type == ItemID::NebulaBlaze) {
        // Comes before the test for the pulley, so these flames also appear on a rope, where the
        // lights below do not.
        EmitNebulaFlames(player);
    }
    if (player.pulley) {
        return;
    }
    // Ordinary torches need a dry player, water torches do not, and happyFunTorchTime stops both.
    if (((ItemID::Sets::Torches[sItem.type] && !player.wet) || ItemID::Sets::WaterTorches[sItem.type]) &&
        !player.happyFunTorchTime) {
        BurnTorch(player, sItem);
    }
    for (const HandLight& light : kHandLights) {
        if (light.item == sItem.type && !(light.needsAir && player.wet)) {
            Shine(player, light);
        }
    }
    if (sItem.type == ItemID::FairyQueenMagicItem && !player.isPettingAnimal) {
        ShineFairyLantern(player);
    }
}

void ItemCheck_EmitFoodParticles(const Player& player, const Item& sItem) {
    const List<Color>& colors = ItemID::Sets::FoodParticleColors[sItem.type];
    // Food drops a crumb in about half of the calls. Drinks spill in each call, but slower and at
    // 0.7 opacity.
    if (player.itemAnimation > 0 && colors.Count() > 0 && Main::rand().Next(2) == 0) {
        SpillFromMouth(player, colors, {1, -0.8f}, 1);
    }
}

void ItemCheck_EmitDrinkParticles(const Player& player, const Item& sItem) {
    const List<Color>& colors = ItemID::Sets::DrinkParticleColors[sItem.type];
    if (player.itemAnimation > 0 && colors.Count() > 0) {
        SpillFromMouth(player, colors, {0.1f, -0.1f}, 0.7f);
    }
}

void EmitManaSparkles(Vector2 corner, Point size, int count, Color color, int minTenths, int maxTenths) {
    for (; count > 0; --count) {
        Dust& sparkle = Dust::NewDustDirect(corner, size.X, size.Y, DustID::Mana, 0, 0, 255, color,
                                            Main::rand().Next(minTenths, maxTenths + 1) * 0.1f);
        sparkle.noLight = true;
        sparkle.noGravity = true;
        sparkle.velocity *= 0.5f;
    }
}

void EmitMaxManaEffect(const Player& player) {
    SoundEngine::PlaySound(SoundID::MaxMana);
    EmitManaSparkles(player.position, {player.width, player.height}, 5, {}, 20, 25);
}

} // namespace sod
