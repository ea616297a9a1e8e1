// The tiles that always shine the same.
#include "game/world/light/TileLights.h"

#include "content/ids/TileID.h"

namespace sod::TileLights {
namespace {

// Built at compile time and indexed by tile type. The braces zero the whole array first, so a type
// that no row names stays black.
constexpr Array<Vector3, TileID::Room> kSteadyLights = [] {
    Array<Vector3, TileID::Room> lights{};
    const auto give = [&lights](std::initializer_list<int> types, Vector3 light) {
        for (const int type : types) {
            // Plain assignment: if two rows named the same type, the later one would win.
            lights[type] = light;
        }
    };

    // Forges, and ores with an inner glow.
    give({TileID::Furnaces, TileID::AdamantiteForge, TileID::GlassKiln}, {0.83f, 0.6f, 0.5f});
    give({TileID::Hellforge}, {0.85f, 0.48f, 0.22f});
    give({TileID::Demonite, TileID::DemoniteBrick}, {0.14f, 0.08f, 0.3f});
    give({TileID::Crimtane, TileID::CrimtaneBrick}, {0.32f, 0.04f, 0.05f});
    give({TileID::Meteorite}, {0.5f, 0.33f, 0.2f});
    // Dimmer than the raw meteorite above, hence a row of its own; demonite and crimtane share one
    // light between ore and brick.
    give({TileID::MeteoriteBrick}, {0.3f, 0.15f, 0.11f});

    // Stations and shrines.
    give({TileID::LihzahrdAltar}, {0.22f, 0.16f, 0.03f});
    give({TileID::BewitchingTable}, {0.6f, 0.38f, 0.2f});
    give({TileID::DefendersForge}, {0.25f, 0.45f, 0.7f});
    give({TileID::VoidVault}, {0.45f, 0.3f, 0.75f});

    // Plants.
    give({TileID::AshGrass, TileID::AshPlants, TileID::AshVines}, {0.325f, 0.15f, 0.05f});
    give({TileID::TreeAsh}, {0.55f, 0.27f, 0.09f});
    give({TileID::DezazudiBulb}, {0.55f, 0.25f, 0.45f});
    give({TileID::GlowTulip}, {0.25f, 0.5f, 0.6f});
    give({TileID::PottedLavaPlants, TileID::PottedLavaPlantTendrils}, {0.7f, 0.3f, 0.2f});
    // The five moss lights come from TileLights.h because the tufts and the moss walls use the
    // same constants. Numbers written here instead would let the blocks drift from them.
    give({TileID::LavaMoss, TileID::LavaMossBrick, TileID::LavaMossBlock}, kLavaMoss);
    give({TileID::KryptonMoss, TileID::KryptonMossBrick, TileID::KryptonMossBlock}, kKryptonMoss);
    give({TileID::XenonMoss, TileID::XenonMossBrick, TileID::XenonMossBlock}, kXenonMoss);
    give({TileID::ArgonMoss, TileID::ArgonMossBrick, TileID::ArgonMossBlock}, kArgonMoss);
    give({TileID::VioletMoss, TileID::VioletMossBrick, TileID::VioletMossBlock}, kVioletMoss);

    // Gemspark blocks.
    give({TileID::AmethystGemspark}, {0.75f, 0.0f, 0.75f});
    give({TileID::TopazGemspark}, {0.75f, 0.75f, 0.0f});
    give({TileID::SapphireGemspark}, {0.0f, 0.0f, 0.75f});
    give({TileID::EmeraldGemspark}, {0.0f, 0.75f, 0.0f});
    give({TileID::RubyGemspark}, {0.75f, 0.0f, 0.0f});
    give({TileID::DiamondGemspark}, {0.75f, 0.75f, 0.75f});
    // The gemspark walls in TileLightScanner.cpp keep these hues at 0.8 of the strength: 0.75 *
    // 0.8 = 0.6, and amber's green 0.375 * 0.8 = 0.3.
    give({TileID::AmberGemspark}, {0.75f, 0.375f, 0.0f});

    // Living fire.
    give({TileID::LivingFire}, {1.0f, 0.55f, 0.2f});
    // Channels may exceed 1, as the green does here; nothing in this table clamps them.
    give({TileID::LivingCursedFire}, {0.55f, 1.05f, 0.25f});
    give({TileID::LivingFrostFire}, {0.5f, 0.5f, 1.1f});
    give({TileID::LivingIchor}, {1.0f, 0.9f, 0.35f});
    give({TileID::LivingUltrabrightFire}, {0.6f, 1.026f, 0.96000004f});

    // Creatures and lava behind glass.
    give({TileID::FireflyinaBottle}, {0.7f, 0.9f, 0.3f});
    give({TileID::LightningBuginaBottle}, {0.4f, 0.85f, 0.95f});
    give({TileID::LavaflyinaBottle}, {0.95f, 0.6f, 0.25f});
    give({TileID::GlowingSnailCage, TileID::TruffleWormCage}, {0.12f, 0.25f, 0.65f});
    give({TileID::CageEnchantedNightcrawler}, {0.35f, 0.2f, 0.5f});
    give({TileID::LavaLamp}, {0.5f, 0.22f, 0.08f});
    give({TileID::HellButterflyJar, TileID::MagmaSnailCage, TileID::LavafishBowl}, {0.75f, 0.35f, 0.15f});
    give({TileID::PinkFairyJar}, {1.0f, 0.61f, 0.65f});
    give({TileID::GreenFairyJar}, {0.6f, 1.0f, 0.62f});
    give({TileID::BlueFairyJar}, {0.58f, 0.7f, 1.0f});

    // Celestial blocks.
    give({TileID::LunarBlockSolar}, {0.7f, 0.5f, 0.1f});
    give({TileID::LunarBlockVortex}, {0.1f, 0.65f, 0.5f});
    give({TileID::LunarBlockNebula}, {0.65f, 0.2f, 0.65f});
    give({TileID::LunarBlockStardust}, {0.25f, 0.55f, 0.8f});
    // The four bricks have about 0.7 of the light of their blocks above: solar red goes from 0.7
    // to 0.5, its green from 0.5 to 0.35.
    give({TileID::SolarBrick}, {0.5f, 0.35f, 0.07f});
    give({TileID::VortexBrick}, {0.07f, 0.45f, 0.35f});
    give({TileID::NebulaBrick}, {0.45f, 0.14f, 0.45f});
    give({TileID::StardustBrick}, {0.18f, 0.4f, 0.55f});
    return lights;
}();

} // namespace

// Reached from FurnitureLight for types without a case in the switches before it, and from
// PlantLight for some sapling frames. The type is used as the index as it stands, so it must lie
// from 0 to TileID::Room - 1.
Vector3 SteadyLight(int type) {
    return kSteadyLights[type];
}

} // namespace sod::TileLights
