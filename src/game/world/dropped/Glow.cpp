// The light and the sparkles of dropped items.
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/TileID.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/state/GameRandom.h"
#include "game/state/Pulses.h"
#include "game/world/dropped/Lifecycle.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

/// A flame goes out in liquid. The tip is the item's right edge; all other light comes from its middle.
enum class Glow { Steady, Pulsing, FaintlyPulsing, Breathing, Flame, FlameAtTip, AtTip, RainbowAtTip };

// One row of the table below. A row that names no glow shines steadily, which is why the later
// rows have just two values.
struct ItemLight {
    int type;
    // Red, green and blue as fractions of full light. A channel may go a little above 1, as the
    // spelunker glowstick's red does.
    Vector3 color;
    Glow glow = Glow::Steady;
};

// The order of the rows is free, since they are looked up by type. A type with a row here takes
// the first branch of UpdateItem_VisualEffects, so adding a torch or a boss bag would cut it off
// from the branch that serves it now.
constexpr ItemLight kLights[] = {
    {ItemID::Heart, {0.25f, 0.05f, 0.05f}, Glow::Pulsing},
    {ItemID::CandyApple, {0.25f, 0.05f, 0.05f}, Glow::Pulsing},
    {ItemID::CandyCane, {0.25f, 0.05f, 0.05f}, Glow::Pulsing},
    {ItemID::Star, {0.05f, 0.05f, 0.25f}, Glow::Pulsing},
    {ItemID::SoulCake, {0.05f, 0.05f, 0.25f}, Glow::Pulsing},
    {ItemID::SugarPlum, {0.05f, 0.05f, 0.25f}, Glow::Pulsing},
    {ItemID::ManaCloakStar, {0.05f, 0.05f, 0.25f}, Glow::Pulsing},
    {ItemID::SoulofLight, {0.5f, 0.1f, 0.25f}, Glow::Pulsing},
    {ItemID::NebulaPickup2, {0.5f, 0.1f, 0.25f}, Glow::Pulsing},
    {ItemID::SoulofNight, {0.25f, 0.1f, 0.5f}, Glow::Pulsing},
    {ItemID::NebulaPickup3, {0.25f, 0.1f, 0.5f}, Glow::Pulsing},
    {ItemID::CursedFlame, {0.1f, 0.2f, 0.02f}, Glow::Pulsing},
    {ItemID::SoulofFright, {0.5f, 0.3f, 0.05f}, Glow::Pulsing},
    {ItemID::NebulaPickup1, {0.5f, 0.3f, 0.05f}, Glow::Pulsing},
    {ItemID::SoulofMight, {0.1f, 0.1f, 0.6f}, Glow::Pulsing},
    {ItemID::SoulofSight, {0.1f, 0.5f, 0.2f}, Glow::Pulsing},
    {ItemID::SoulofFlight, {0.1f, 0.3f, 0.5f}, Glow::Pulsing},
    {ItemID::Ichor, {0.2f, 0.2f, 0.02f}, Glow::Pulsing},
    {ItemID::EnchantedNightcrawler, {0.3f, 0.1f, 0.25f}, Glow::FaintlyPulsing},
    {ItemID::TorchGodsFavor, {0.25f, 0.25f, 0.25f}, Glow::FaintlyPulsing},
    {ItemID::FragmentVortex, {0.2f, 0.4f, 0.5f}, Glow::Breathing},
    {ItemID::FragmentNebula, {0.4f, 0.2f, 0.5f}, Glow::Breathing},
    {ItemID::FragmentSolar, {0.5f, 0.4f, 0.2f}, Glow::Breathing},
    {ItemID::FragmentStardust, {0.2f, 0.2f, 0.5f}, Glow::Breathing},
    {ItemID::Candle, {1, 0.95f, 0.8f}, Glow::Flame},
    {ItemID::FlamingArrow, {1, 0.75f, 0.55f}, Glow::FlameAtTip},
    {ItemID::FrostburnArrow, {0.35f, 0.65f, 1}, Glow::FlameAtTip},
    {ItemID::FallenStar, {0.8f, 0.7f, 0.1f}, Glow::AtTip},
    {ItemID::GlowingMushroom, {0.15f, 0.45f, 0.9f}, Glow::AtTip},
    {ItemID::Glowstick, {0.7f, 1, 0.8f}, Glow::AtTip},
    {ItemID::StickyGlowstick, {0.7f, 0.8f, 1}, Glow::AtTip},
    {ItemID::JungleSpores, {0.55f, 0.75f, 0.6f}, Glow::AtTip},
    {ItemID::SpelunkerGlowstick, {1.05f, 0.95f, 0.55f}, Glow::AtTip},
    {ItemID::BouncyGlowstick, {1, 0.6f, 0.85f}, Glow::AtTip},
    {ItemID::FairyGlowstick, {0.7f, 0, 1}, Glow::AtTip},
    {ItemID::FishingBobberGlowingStar, {0.9f, 0.8f, 0.1f}, Glow::AtTip},
    {ItemID::FishingBobberGlowingLava, {0.25f, 0.1f, 0}, Glow::AtTip},
    {ItemID::FishingBobberGlowingKrypton, {0, 0.25f, 0}, Glow::AtTip},
    {ItemID::FishingBobberGlowingXenon, {0, 0.16f, 0.34f}, Glow::AtTip},
    {ItemID::FishingBobberGlowingArgon, {0.3f, 0, 0.17f}, Glow::AtTip},
    {ItemID::FishingBobberGlowingViolet, {0.3f, 0, 0.35f}, Glow::AtTip},
    {ItemID::FishingBobberGlowingRainbow, {1, 1, 1}, Glow::RainbowAtTip},
    {ItemID::AmethystGemsparkBlock, {0.75f, 0, 0.75f}},
    {ItemID::TopazGemsparkBlock, {0.75f, 0.75f, 0}},
    {ItemID::SapphireGemsparkBlock, {0, 0, 0.75f}},
    {ItemID::EmeraldGemsparkBlock, {0, 0.75f, 0}},
    {ItemID::RubyGemsparkBlock, {0.75f, 0, 0}},
    {ItemID::DiamondGemsparkBlock, {0.75f, 0.75f, 0.75f}},
    {ItemID::AmberGemsparkBlock, {0.75f, 0.375f, 0}},
    {ItemID::AmberGemsparkWall, {0.6f, 0.375f, 0}},
    {ItemID::AmethystGemsparkWall, {0.6f, 0, 0.6f}},
    {ItemID::DiamondGemsparkWall, {0.6f, 0.6f, 0.6f}},
    {ItemID::EmeraldGemsparkWall, {0, 0.6f, 0}},
    {ItemID::RubyGemsparkWall, {0.6f, 0, 0}},
    {ItemID::SapphireGemsparkWall, {0, 0, 0.6f}},
    {ItemID::TopazGemsparkWall, {0.6f, 0.6f, 0}},
    {ItemID::LivingFireBlock, {0.7f, 0.65f, 0.55f}},
    {ItemID::SiegeEnergyCrystal, {0.1f, 0.3f, 0.1f}},
    {ItemID::RodofDiscord, {1, 0.1f, 0.8f}},
    {ItemID::RodOfHarmony, {0.85f, 0.1f, 0.8f}},
    {ItemID::VortexHelmet, {0, 0.36f, 0.4f}},
    {ItemID::VortexBreastplate, {0, 0.36f, 0.4f}},
    {ItemID::VortexLeggings, {0, 0.36f, 0.4f}},
    {ItemID::VortexAxe, {0, 0.36f, 0.4f}},
    {ItemID::VortexChainsaw, {0, 0.36f, 0.4f}},
    {ItemID::VortexDrill, {0, 0.36f, 0.4f}},
    {ItemID::VortexHammer, {0, 0.36f, 0.4f}},
    {ItemID::VortexPickaxe, {0, 0.36f, 0.4f}},
    {ItemID::LunarHamaxeVortex, {0, 0.36f, 0.4f}},
    {ItemID::NebulaHelmet, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaBreastplate, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaLeggings, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaAxe, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaChainsaw, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaDrill, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaHammer, {0.4f, 0.16f, 0.36f}},
    {ItemID::NebulaPickaxe, {0.4f, 0.16f, 0.36f}},
    {ItemID::LunarHamaxeNebula, {0.4f, 0.16f, 0.36f}},
    {ItemID::SolarFlareHelmet, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlareBreastplate, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlareLeggings, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlareAxe, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlareChainsaw, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlareDrill, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlareHammer, {0.5f, 0.25f, 0.05f}},
    {ItemID::SolarFlarePickaxe, {0.5f, 0.25f, 0.05f}},
    {ItemID::LunarHamaxeSolar, {0.5f, 0.25f, 0.05f}},
    {ItemID::StardustHelmet, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustBreastplate, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustLeggings, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustAxe, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustChainsaw, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustDrill, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustHammer, {0.3f, 0.3f, 0.2f}},
    {ItemID::StardustPickaxe, {0.3f, 0.3f, 0.2f}},
    {ItemID::LunarHamaxeStardust, {0.3f, 0.3f, 0.2f}},
};

// Built at compile time, so that finding an item's light each tick is one array read instead of a
// search through the rows. Types without a row keep a null pointer, which the caller must test.
// The pointers stay valid because the table they point into lives as long as the program.
constexpr auto kLightByType = [] {
    Array<const ItemLight*, ItemID::Count> lights{};
    for (const ItemLight& light : kLights) {
        // If a type had two rows, the later one would replace the earlier without notice.
        lights[light.type] = &light;
    }
    return lights;
}();

// In ticks of the item's age: a spark is due at 0, 12, 24 and so on.
constexpr int kSparkleInterval = 12;

// A random factor from 0.90 to 1.10, as the upper bound of Next is not included.
float Flicker() {
    return ToFloat(Main::rand().Next(90, 111)) * 0.01f;
}

// Adds at most one light per call, placed and scaled by the kind of glow. The caller has already
// found the row for this item's type.
void Shine(const Item& item, const ItemLight& light) {
    const Vector2 middle = item.Center();
    const Vector2 tip = item.Right();
    // Wet flames are dealt with before the switch, so that below a flame can share the case of the
    // plain light in the same place.
    if (item.wet && (light.glow == Glow::Flame || light.glow == Glow::FlameAtTip)) {
        return;
    }
    switch (light.glow) {
    case Glow::Steady:
    case Glow::Flame:
        Lighting::AddLight(middle, light.color);
        break;
    case Glow::Pulsing:
        // The flicker is drawn anew for each item and tick, while essScale is shared. Two hearts
        // therefore swell together but tremble apart.
        Lighting::AddLight(middle, light.color * (Flicker() * Main::essScale));
        break;
    case Glow::FaintlyPulsing:
        // Halves the swing of the pulse: an essScale of 1 gives 0.75 and one of 0.5 gives 0.5,
        // each before the flicker.
        Lighting::AddLight(middle, light.color * (Flicker() * (Main::essScale + 0.5f) * 0.5f));
        break;
    case Glow::Breathing:
        // With no random part, all fragments brighten and dim in step.
        Lighting::AddLight(middle, light.color * Main::essScale);
        break;
    case Glow::FlameAtTip:
    case Glow::AtTip:
        Lighting::AddLight(tip, light.color);
        break;
    case Glow::RainbowAtTip:
        // The colour comes from the shared disco cycle; the one in the item's row is not used.
        Lighting::AddLight(tip, Main::DiscoColor().ToVector3());
        break;
    }
}

/// A spark that rises from within an ellipse around the item. `drop` and `spread` are parts of its size.
Dust& RisingSpark(const Item& item, int dustType, float drop, float spread) {
    UnifiedRandom& random = Main::rand();
    // The ellipse reaches `spread` times the width to each side and 0.6 of the height up and down.
    const Vector2 onEllipse = random.NextVector2CircularEdge(ToFloat(item.width) * spread, ToFloat(item.height) * 0.6f);
    // The random factor runs from 0.3 to 0.8, so a spark starts neither at the centre of the
    // ellipse nor on its rim. Y grows downwards: a `drop` of 0.2 lowers the ellipse by a fifth of
    // the item's height, and -0.1 raises it by a tenth.
    const Vector2 offset = onEllipse * (random.NextFloat() * 0.5f + 0.3f) + Vector2(0, ToFloat(item.height) * drop);
    // Upwards, at a speed between 1.5 and 1.8.
    const Vector2 velocity(0, -1.5f - 0.3f * random.NextFloat());
    Dust& spark = Dust::NewDustPerfect(item.Center() + offset, dustType, velocity, 127);
    spark.scale = 0.5f;
    spark.fadeIn = 1.1f;
    spark.noGravity = true;
    spark.noLight = true;
    // Handed back so that the caller can still adjust it, as the boss bags do with the alpha.
    return spark;
}

} // namespace

// One branch at most runs for an item, and a row in the light table comes before all the others.
// That is why the fallen star's sparks are handled inside the first branch. The type is used as an
// index unchecked, so it must be a valid item id.
void UpdateItem_VisualEffects(const Item& item) {
    const bool sparkles = item.timeSinceItemSpawned % kSparkleInterval == 0;
    if (const ItemLight* light = kLightByType[item.type]) {
        Shine(item, *light);
        if (item.type == ItemID::FallenStar && sparkles) {
            RisingSpark(item, DustID::GoldFlame, 0.2f, 1);
        }
    } else if (item.type == ItemID::PixieDust) {
        // Left to chance, one tick in six on average, and not tied to the sparkle interval.
        if (Main::rand().Next(6) == 0) {
            Dust& mote =
                Dust::NewDustDirect(item.position, item.width, item.height, DustID::PixieDust, 0, 0, 200, item.color);
            // The mote is slowed and shrunk after it is made, which keeps whatever variation it
            // was created with.
            mote.velocity *= 0.3f;
            mote.scale *= 0.5f;
        }
    } else if (item.createTile == TileID::Torches) {
        // Water torches shine wet or dry, other torches only while dry. An item that places
        // torches but belongs to neither set gives no light.
        if (ItemID::Sets::WaterTorches[item.type] || (ItemID::Sets::Torches[item.type] && !item.wet)) {
            // The place style says which torch this is, and so selects the light instead of a
            // colour.
            Lighting::AddLight(item.Center(), item.placeStyle);
        }
    } else if (ItemID::Sets::BossBag[item.type]) {
        Lighting::AddLight(item.Right(), 0.4f, 0.4f, 0.4f);
        if (sparkles) {
            // Replaces the alpha of 127 that RisingSpark gave, so these sparks start fully opaque.
            RisingSpark(item, DustID::SilverFlame, -0.1f, 0.6f).alpha = 0;
        }
    }
}

} // namespace sod
