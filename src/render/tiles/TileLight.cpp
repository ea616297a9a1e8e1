/*
 * Works out how bright and in what colour a tile is drawn, from its type, its frame, the shimmer
 * and the senses of the local player. The senses raise tileLight in the shared TileDrawInfo and
 * now and then spawn a slow mote. GetFinalLight reads that same field and adds the shine, so a
 * sense must run before it for its mark to show. DrawTiles_GetLightOverride only returns a colour
 * and leaves the draw info as it was.
 */
#include "render/tiles/TileLight.h"

#include "content/ids/DustID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldModes.h"
#include "game/world/tiles/TreasureSense.h"
#include "render/tiles/EchoTiles.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileEmitter.h"

namespace sod {
namespace {

// Holds only while the ids from Amethyst to Amber form one unbroken run of gemsparks.
bool IsGemspark(int type) {
    return type >= TileID::AmethystGemspark && type <= TileID::AmberGemspark;
}

Vector3 ShineFactors(int type) {
    // A factor that breathes with the shared text pulse. At a mouseTextColor of 240 it is 0.8 +
    // 0.3 = 1.1, so Crimtane's red is multiplied by 1.3 times 1.1 = 1.43.
    const auto pulse = [] { return Main::mouseTextColor / 300.0f + 0.3f; };
    switch (type) {
    case TileID::Ebonstone:
        return {0.95f, 0.85f, 1.1f};
    case TileID::Pearlstone:
        return {1.1f, 1.0f, 1.2f};
    case TileID::SnowBlock:
    case TileID::IceBlock:
        return {1.1f, 1.12f, 1.15f};
    case TileID::CorruptIce:
        return {1.05f, 1.1f, 1.15f};
    case TileID::HallowedIce:
        return {1.1f, 1.1f, 1.2f};
    case TileID::ExposedGems:
        return Vector3(1.5f);
    case TileID::SmallPiles:
    case TileID::LargePiles:
        return Vector3(1.3f);
    case TileID::Crimtane:
        return {1.3f * pulse(), 1.0f, 1.0f};
    case TileID::Chlorophyte:
        return {1.0f, 1.5f * pulse(), 1.1f * pulse()};
    default:
        // A type without a case of its own, gemsparks aside, is brightened only if tileShine2 is
        // set for it; 1.0 leaves the light unchanged.
        return Vector3(IsGemspark(type) ? 1.39f : Main::tileShine2[type] ? 1.6f : 1.0f);
    }
}

// Blends towards the light times shimmerShine as shimmerAlpha rises: at 0.25 the result is three
// quarters plain and one quarter tinted. The blend is linear, so it can be applied to a light or
// to bare factors with the same outcome.
Vector3 TintedByShimmer(Vector3 light) {
    const float amount = Main::shimmerAlpha;
    return amount > 0 ? (1 - amount) * light + amount * (light * Main::shimmerShine) : light;
}

// Works channel by channel and can only brighten. A grey of 100 raised to {255, 50, 50} becomes
// {255, 100, 100}; alpha is not touched.
void RaiseTo(Color& light, Color least) {
    light.R = std::max(light.R, least.R);
    light.G = std::max(light.G, least.G);
    light.B = std::max(light.B, least.B);
}

/// The slow mote that a sense draws from a tile.
SpawnedDust SenseDust(const TileEmitter& emitter, int type, int alpha, Color color = {}) {
    SpawnedDust dust = emitter.DustInCell(type, alpha, 0.3f, color);
    dust->fadeIn = 1;
    dust->velocity *= 0.1f;
    return dust;
}

void ApplyDangerSense(TileDrawInfo& draw, bool canDoDust) {
    if (!IsTileDangerous(draw._localPlayer, draw.tileCache.sTileHeader(), draw.typeCache, draw.tileCache.frameX())) {
        return;
    }
    // The light is raised even while the game is paused or dust is not allowed; only the mote
    // below depends on those.
    RaiseTo(draw.tileLight, {255, 50, 50});
    const TileEmitter emitter(draw);
    if (draw.renderer._isActiveAndNotPaused && canDoDust && emitter.OneInTicks(30)) {
        const SpawnedDust dust = SenseDust(emitter, DustID::RedTorch, 100);
        dust->noLight = true;
        dust->noGravity = true;
    }
}

void ApplyTreasureSense(TileDrawInfo& draw, bool canDoDust) {
    if (!Main::IsTileSpelunkable(draw.tileCache)) {
        return;
    }
    // The least blue is 0, so the tile keeps whatever blue it had and turns golden through red and
    // green alone.
    RaiseTo(draw.tileLight, {200, 170, 0});
    const TileEmitter emitter(draw);
    if (draw.renderer._isActiveAndNotPaused && emitter.OneInTicks(60) && canDoDust) {
        SenseDust(emitter, DustID::TreasureSparkle, 150)->noLight = true;
    }
}

// These count as dangerous whatever the tile's slope and whether or not it is actuated. A few
// depend on the frame or on the kind of world, and types without a case fall through to the
// Boulders set.
bool IsTrap(int type, int frameX) {
    switch (type) {
    case TileID::PressurePlates:
    case TileID::Traps:
    case TileID::Tombstones:
    case TileID::Explosives:
    case TileID::LandMine:
    case TileID::Detonator:
    case TileID::ProjectilePressurePad:
    case TileID::GeyserTrap:
    case TileID::BeeHive:
    case TileID::AntlionLarva:
    case TileID::TNTBarrel:
        return true;
    case TileID::MinecartTrack:
        return frameX == 20 || frameX == 21; // The pieces with a pressure plate.
    case TileID::Cactus:
        return Main::hungerwildWorld;
    case TileID::CrispyHoneyBlock:
        return Main::getGoodWorld;
    default:
        return TileID::Sets::Boulders[type];
    }
}

// The answer depends on the player: fireWalk takes the hot blocks off the list, and iceSkate the
// breakable ice.
bool IsHazardToTouch(const Player& player, int type) {
    switch (type) {
    case TileID::CorruptThorns:
    case TileID::Spikes:
    case TileID::Cobweb:
    case TileID::JungleThorns:
    case TileID::HoneyBlock:
    case TileID::WoodenSpikes:
    case TileID::CrimsonThorns:
    case TileID::CrackedBlueDungeonBrick:
    case TileID::CrackedGreenDungeonBrick:
    case TileID::CrackedPinkDungeonBrick:
        return true;
    case TileID::Meteorite:
    case TileID::Hellstone:
    case TileID::HellstoneBrick:
        return !player.fireWalk;
    case TileID::BreakableIce:
        return !player.iceSkate;
    default:
        return false;
    }
}

} // namespace

void Main::shine(Color& newColor, int type) {
    const Vector3 light(newColor.R, newColor.G, newColor.B);
    // Gemsparks get a flat 100 here but a factor of 1.39 in the other overload. At full light the
    // two agree, 255 + 100 = 355 against about 354; at a light of 50 the sum gives 150 and the
    // factor about 70.
    const Vector3 shining = IsGemspark(type) ? light + Vector3(100.0f) : light * ShineFactors(type);
    // The channels become whole numbers before the shimmer tint, not after it, and the alpha of
    // the incoming colour is carried over unchanged.
    const Vector3 whole(ToInt(shining.X), ToInt(shining.Y), ToInt(shining.Z));
    newColor = LightView::ToColor(TintedByShimmer(whole), newColor.A);
}

Vector3 Main::shine(int type) {
    return TintedByShimmer(ShineFactors(type));
}

bool ShouldTileShine(int type, int frameX, int frameY) {
    // While there is any shimmer, solid tiles and stalactites count as shining even without
    // tileShine2, since the tint is applied inside shine.
    if (Main::shimmerAlpha > 0 && (Main::tileSolid[type] || type == TileID::Stalactite)) {
        return true;
    }
    switch (type) {
    case TileID::SmallPiles:
    case TileID::LargePiles:
        return IsTreasurePile(type, frameX, frameY);
    case TileID::Containers:
    case TileID::FakeContainers:
        // Only a stretch of the sheet shines, from frameX 36 up to 177, and the type must have
        // tileShine2 as well.
        return Main::tileShine2[type] && frameX >= 36 && frameX < 178;
    case TileID::Containers2:
    case TileID::FakeContainers2:
        return Main::tileShine2[type] && frameX >= 144 && frameX < 178;
    default:
        return Main::tileShine2[type];
    }
}

Color GetFinalLight(const TileDrawInfo& draw) {
    Color light = draw.tileCache.fullbrightBlock() ? Color::White : draw.tileLight;
    // An actuated tile leaves here with its dimmed colour and so never gets a shine.
    if (draw.tileCache.inActive()) {
        return draw.tileCache.actColor(light);
    }
    if (ShouldTileShine(draw.typeCache, draw.tileFrameX, draw.tileFrameY)) {
        Main::shine(light, draw.typeCache);
    }
    return light;
}

Color DrawTiles_GetLightOverride(const TileDrawInfo& draw) {
    constexpr int kSporeFrameX = 144;
    constexpr int kFieryHerb = 5;
    const Tile tile = draw.tileCache;
    // Tested first, so a fullbright or echo tile is white even if it is also one of the glowing
    // plants below.
    if (tile.fullbrightBlock() || IsEchoTile(tile)) {
        return Color::White;
    }

    const int pulse = Main::mouseTextColor;
    if (draw.typeCache == TileID::JunglePlants && tile.frameX() == kSporeFrameX) {
        // Negative, and so bright once it has wrapped into a byte.
        const int glow = ToInt(245 - 1.5f * pulse);
        return {glow, glow, glow, glow};
    }
    if (draw.typeCache == TileID::MatureHerbs && tile.frameX() / 18 == kFieryHerb &&
        IsAlchemyPlantHarvestable(kFieryHerb)) {
        // Red still follows the tile's light, while green and blue follow the pulse whatever the
        // light is.
        return {draw.tileLight.R, pulse, pulse, pulse / 2};
    }
    return draw.tileLight;
}

// The senses can mark the same tile together. Each one only raises channels to a minimum, so their
// order does not change the resulting light.
void DrawAnimatedTile_AdjustForVisionChangers(TileDrawInfo& draw, bool canDoDust) {
    if (draw._localPlayer.dangerSense) {
        ApplyDangerSense(draw, canDoDust);
    }
    if (draw._localPlayer.findTreasure) {
        ApplyTreasureSense(draw, canDoDust);
    }
    ApplyBiomeSight(draw);
}

void ApplyBiomeSight(TileDrawInfo& draw) {
    Color sightColor = Color::White;
    // The player's flag is tested first; the second call fills sightColor, which is why it must
    // come before the colour is used.
    if (!draw._localPlayer.biomeSight || !Main::IsTileBiomeSightable(draw.typeCache, sightColor)) {
        return;
    }
    RaiseTo(draw.tileLight, sightColor);
    const TileEmitter emitter(draw);
    if (draw.renderer._isActiveAndNotPaused && emitter.OneInTicks(480)) {
        const SpawnedDust dust = SenseDust(emitter, DustID::RainbowMk2, 150, sightColor);
        dust->noGravity = true;
        dust->noLightEmittence = true;
    }
}

bool IsTileDangerous(const Player& localPlayer, int sTileHeader, int typeCache, int tileFrameX) {
    // Both the actuated bit and the slope bits must be clear for a hazard of touch to count; a
    // sloped spike is therefore not marked, while a trap still is.
    const bool canBeTouched = (sTileHeader & (Tile::kActuatedBit | Tile::kSlopeMask)) == 0;
    return IsTrap(typeCache, tileFrameX) || (canBeTouched && IsHazardToTouch(localPlayer, typeCache));
}

// Corruption is tried before crimson and crimson before hallow, so a type in several sets takes
// the first colour. When nothing matches, sightColor keeps the caller's value.
bool Main::IsTileBiomeSightable(int type, Color& sightColor) {
    if (TileID::Sets::CorruptBiomeSight[type] || (remixWorld && type == TileID::LesionBlock)) {
        sightColor = {200, 100, 240};
    } else if (TileID::Sets::CrimsonBiomeSight[type] || (remixWorld && type == TileID::FleshBlock)) {
        sightColor = {255, 100, 100};
    } else if (TileID::Sets::HallowBiomeSight[type]) {
        sightColor = {255, 160, 240};
    } else {
        return false;
    }
    return true;
}

} // namespace sod
