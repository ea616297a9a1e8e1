// The flames, motes and sparkles that visible tiles give off.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "game/state/FrameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/world/light/TorchLight.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileEmitter.h"

namespace sod {
namespace {

/// No sparkle shows on a tile whose every channel is this dark.
constexpr int kTooDarkToSparkle = 20;

SpawnedDust EmitFlame(const TileEmitter& tile, Rectangle box, int dustType) {
    SpawnedDust flame = tile.DustIn(box, dustType, 100);
    // The light itself shines in its own colour, and takes it along when it goes.
    flame->noLightEmittence = true;
    // Two flames in three float free; the third is pulled down by gravity.
    if (!tile.OneIn(3)) {
        flame->noGravity = true;
    }
    flame->velocity *= 0.3f;
    // Applied after the slowing above, so the upward push keeps its full strength.
    flame->velocity.Y -= 1.5f;
    return flame;
}

/// The styles of a light that burn with an open flame: some with a plain one, and one with a blue one.
void EmitFurnitureFlame(const TileEmitter& tile, Rectangle box, int style, std::initializer_list<int> plainStyles,
                        int blueStyle) {
    // A style that is neither the blue one nor in the list gives no flame at all.
    if (style == blueStyle) {
        EmitFlame(tile, box, DustID::BlueTorch);
    } else if (std::ranges::find(plainStyles, style) != plainStyles.end()) {
        EmitFlame(tile, box, DustID::Torch);
    }
}

void EmitTorchFlame(const TileEmitter& tile) {
    // Each torch style is a row 22 high, so frameY 66 is style 3. The clamp keeps a frame outside
    // the table on its nearest entry.
    const int dustType = TorchID::Dust[Clamp(tile.frameY / 22, 0, TorchID::Count - 1)];
    // Moves the box with the picture: 6 for the frame at 22, 2 for the one at 44, and 4 for the
    // others.
    const int offsetX = tile.frameX == 22 ? 6 : tile.frameX == 44 ? 2 : 4;
    const SpawnedDust flame = EmitFlame(tile, {offsetX, 0, 4, 4}, dustType);
    if (dustType == DustID::RainbowTorch) {
        // Overrides the dust's own colour with the current rainbow colour, and also lifts the
        // third of flames that EmitFlame left under gravity.
        flame->color = Main::DiscoColor();
        flame->noGravity = true;
    }
}

void EmitLanternParticles(const TileEmitter& tile) {
    constexpr int kStarInABottle = 7;
    constexpr int kBlueFlameLantern = 29;
    // A lantern is two rows of 18 high, so 36 is one style: frameY 270 lies in style 7.
    const int style = tile.frameY / 36;
    if (style == kStarInABottle && tile.OneIn(50)) {
        tile.DustIn({4, 4, 8, 8}, DustID::PinkMagic, 150)->velocity *= 0.5f;
        if (tile.OneIn(100)) {
            // Picks one of two neighbouring star gores, so their ids must stay next to each other.
            const SpawnedGore star = tile.LooseGore(tile.At(-2, -4), {}, GoreID::YellowStar + tile.random.Next(2));
            star->scale *= 0.7f;
            star->velocity *= 0.25f;
        }
    } else if (style == kBlueFlameLantern && tile.OneIn(40)) {
        EmitFlame(tile, {4, 0, 8, 8}, DustID::BlueTorch);
    }
}

void EmitMagicCandleFlame(const TileEmitter& tile) {
    const int dustType = tile.type == TileID::WaterCandle ? DustID::WaterMagic : DustID::PinkTorch;
    const SpawnedDust flame = tile.DustIn({4, -4, 4, 4}, dustType, 100);
    // One roll decides both weight and size: two in three are larger and float, and the third is
    // smaller and falls.
    flame->noGravity = !tile.OneIn(3);
    flame->scale = flame->noGravity ? 0.9f : 0.5f;
    flame->velocity *= 0.3f;
    flame->velocity.Y -= 1.5f;
}

// The chance is mostly tested together with the frame, so that a flame comes from just one part of
// a larger light. The style is then read from the row, as each light's styles are stacked in its
// sheet.
void EmitLightFlames(const TileEmitter& tile) {
    const int frameX = tile.frameX;
    const int row = tile.frameY / 18;
    switch (tile.type) {
    case TileID::Torches:
        if (tile.OneIn(40) && frameX < 66) {
            EmitTorchFlame(tile);
        }
        break;
    case TileID::Chandeliers:
        // Rows come in threes: frameY 72 is row 4, which is the middle row of style 1. The middle
        // column is left out, so the flames rise from the two sides.
        if (tile.OneIn(40) && frameX < 54 && frameX / 18 != 1 && row % 3 == 1) {
            EmitFurnitureFlame(tile, {0, 2, 14, 6}, row / 3, {0, 1, 2, 3, 4, 5, 12, 13, 16, 19, 21}, 25);
        }
        break;
    case TileID::HangingLanterns:
        if (frameX == 0 && row % 2 == 1) {
            EmitLanternParticles(tile);
        }
        break;
    case TileID::WaterCandle:
    case TileID::PeaceCandle:
        if (frameX == 0 && tile.OneIn(2)) {
            EmitMagicCandleFlame(tile);
        }
        break;
    case TileID::Lamps:
        // Only the top one of a lamp's three rows burns. frameY 324 is row 18, the top row of
        // style 6, which is in the list.
        if (tile.OneIn(40) && frameX == 0 && row % 3 == 0) {
            EmitFurnitureFlame(tile, {4, 2, 4, 4}, row / 3, {0, 6, 7, 8, 10, 14, 15, 16}, 20);
        }
        break;
    case TileID::SkullLanterns:
        if (tile.OneIn(40) && tile.IsFrame(0, 0)) {
            EmitFlame(tile, {12, 2, 4, 4}, DustID::Torch);
        }
        break;
    case TileID::Candelabras:
        if (tile.OneIn(40) && frameX < 36 && row % 2 == 0) {
            const bool outerCandle = tile.OneIn(3);
            // The middle candle straddles the two tiles, at 14 in the left and 0 in the right, and
            // each tile picks it two times in three. The outer candles sit at 4 and 6. Over both
            // tiles the middle one gets two thirds of the flames and each outer one a sixth.
            const int offsetX = frameX == 0 ? (outerCandle ? 4 : 14) : (outerCandle ? 6 : 0);
            EmitFurnitureFlame(tile, {offsetX, 2, 4, 4}, row / 2, {0, 5, 7, 8, 10, 12, 14, 15, 16}, 20);
        }
        break;
    default:
        break;
    }
}

// The caller has already checked that the herb can be harvested. Styles without a branch, such as
// 2, give off nothing.
void EmitAlchemyHerbParticles(const TileEmitter& tile, int style) {
    if (style == 0 && tile.OneIn(100)) {
        const SpawnedDust pollen = tile.DustIn({0, -4, 16, 16}, DustID::GoldSpeck, 160, 0.1f);
        pollen->velocity *= 0.5f;
        pollen->noGravity = true;
        pollen->fadeIn = 1;
    } else if (style == 1 && tile.OneIn(100)) {
        tile.DustInCell(DustID::MushroomSpore, 250, 0.8f);
    } else if (style == 3) {
        // The two rolls are independent, so this herb can give off both kinds in one tick.
        if (tile.OneIn(200)) {
            tile.DustInCell(DustID::Corruption, 100, 0.2f)->fadeIn = 1.2f;
        }
        if (tile.OneIn(75)) {
            tile.DustInCell(DustID::Shadowflame, 100)->velocity *= 0.5f;
        }
    } else if (style == 4 && tile.OneIn(150)) {
        const SpawnedDust mist = tile.DustIn({0, 0, 16, 8}, DustID::Cloud);
        mist->velocity /= 3;
        // The push upwards comes after the division, so the mist rises steadily at about 0.7
        // whatever its random speed was.
        mist->velocity.Y -= 0.7f;
        mist->alpha = 50;
        mist->scale *= 0.1f;
        mist->fadeIn = 0.9f;
        mist->noGravity = true;
    } else if (style == 5 && tile.OneIn(40)) {
        const SpawnedDust spark = tile.DustIn({0, -6, 16, 16}, DustID::Torch, 0, 1.5f);
        spark->velocity.Y -= 2;
        spark->noGravity = true;
    }
}

void EmitMusicNote(const TileEmitter& tile) {
    const int note = tile.random.Next(3);
    // Notes drift with the wind, at twice its speed, and rise at 0.5; each part is then varied
    // separately by a factor from 0.5 to 1.5.
    Vector2 velocity(2 * Main::windSpeedCurrent, -0.5f);
    velocity.X *= 1 + tile.random.Next(-50, 51) / 100.0f;
    velocity.Y *= 1 + tile.random.Next(-50, 51) / 100.0f;
    // The later the note, the further left it starts: 8, 4 or 0 pixels into the tile. The three
    // note gores must have consecutive ids.
    tile.LooseGore(tile.At(8 - 4 * note, -8), velocity, GoreID::Note1 + note, 0.8f);
}

void EmitForgeStorm(const TileEmitter& tile) {
    if (tile.IsFrame(0, 54)) {
        // Four tries at even odds, so two clouds a tick on average, spread over a box wider than
        // this one tile.
        for (int attempt = 0; attempt < 4; attempt++) {
            if (!tile.OneIn(2)) {
                const SpawnedDust cloud = tile.DustIn({4, 0, 36, 8}, DustID::Cloud);
                cloud->noGravity = true;
                cloud->alpha = 140;
                cloud->fadeIn = 1.2f;
                cloud->velocity = {};
            }
        }
    } else if ((tile.IsFrame(0, 18) || tile.IsFrame(36, 18)) && tile.OneIn(13)) {
        const SpawnedDust spark = tile.DustIn({0, 0, 8, 8}, DustID::ApprenticeStorm);
        // Replaces the random place from the box with a fixed one, 4 pixels left or right of the
        // tile's middle (8 - 4 or 8 + 4).
        spark->position = tile.At(tile.frameX == 36 ? 12 : 4, 8);
        spark->noGravity = true;
        spark->alpha = 128;
        spark->fadeIn = 1.2f;
        spark->noLight = true;
        // Moves only up or down, by at most 1.2, with no sideways drift.
        spark->velocity = {0.0f, 1.2f * tile.random.NextFloatDirection()};
    }
}

void EmitObjectParticles(const TileEmitter& tile) {
    constexpr int kSparklingToiletFrameY = 1240;
    switch (tile.type) {
    case TileID::MatureHerbs:
        // The column is both the herb's style and what is tested for harvest; frameX 90 is style
        // 5.
        if (IsAlchemyPlantHarvestable(tile.frameX / 18)) {
            EmitAlchemyHerbParticles(tile, tile.frameX / 18);
        }
        break;
    case TileID::MusicBoxes:
        // Only the top left tile of a box in the right half of the sheet sings. The counter lets a
        // note through on every seventh step, and then just one time in three.
        if (tile.frameX == 36 && tile.frameY % 36 == 0 && ToInt(Main::timeForVisualEffects) % 7 == 0 && tile.OneIn(3)) {
            EmitMusicNote(tile);
        }
        break;
    case TileID::Stalactite:
        if (tile.frameX >= 162 && tile.frameX <= 214 && tile.frameY == 72 && tile.OneIn(60)) {
            const SpawnedDust drop = tile.DustIn({2, 6, 8, 4}, DustID::HoneyDrop);
            drop->scale -= 0.1f * tile.random.Next(3);
            // Keeps a twentieth of the sideways speed and starts with no vertical speed, so the
            // drop falls almost straight.
            drop->velocity = {drop->velocity.X * 0.05f, 0.0f};
            drop->alpha = 100;
        }
        break;
    case TileID::DezazudiBulb:
        if (tile.OneIn(10)) {
            const SpawnedDust spore = tile.DustInCell(DustID::BulbSpore);
            spore->noGravity = true;
            spore->alpha = 200;
        }
        break;
    case TileID::DefendersForge:
        EmitForgeStorm(tile);
        break;
    case TileID::Toilets:
        if (tile.frameY == kSparklingToiletFrameY && tile.OneIn(10)) {
            const SpawnedDust glint = tile.DustIn({0, 8, 16, 12}, DustID::TintableDustLighted, 254, 0.7f, Color::White);
            glint->noGravity = true;
            glint->noLight = true;
            glint->velocity = {};
        }
        break;
    default:
        // The lights are tried last, so a type with a case above never reaches them.
        EmitLightFlames(tile);
        break;
    }
}

void EmitHearthSpark(const TileEmitter& tile, Point size, int heavyOneIn) {
    // Only the tile at frame (18, 18) gives sparks, so a hearth of several tiles has one source.
    // Of heavyOneIn sparks, one on average falls with gravity.
    if (tile.IsFrame(18, 18)) {
        const SpawnedDust spark = tile.DustIn({-4, -6, size.X, size.Y}, DustID::Torch, 100);
        spark->noGravity = !tile.OneIn(heavyOneIn);
    }
}

void EmitAltarMote(const TileEmitter& tile) {
    const bool isOrb = tile.type == TileID::ShadowOrbs;
    // The sheet holds the corrupt kind first and the crimson kind after it. An orb is two columns
    // wide and an altar three, hence 36 and 54.
    if (tile.frameX < (isOrb ? 36 : 54)) {
        tile.DustInCell(DustID::Corruption, 100);
        return;
    }
    const SpawnedDust blood = tile.DustInCell(DustID::Blood, 100);
    blood->scale = 1.5f;
    blood->noGravity = true;
    blood->velocity *= 0.75f;
    if (isOrb) {
        // Comes after the slowing by 0.75, so an orb's mote keeps 0.75 times 0.3 = 0.225 of its
        // sideways speed and none of its vertical speed.
        blood->velocity = {blood->velocity.X * 0.3f, 0.0f};
    }
}

void EmitEmber(const TileEmitter& tile) {
    // Asks for a scale of 0, 1 or 2. The next line tests the scale the dust actually has, and the
    // larger embers float.
    const SpawnedDust ember = tile.DustInCell(DustID::Torch, 0, ToFloat(tile.random.Next(3)));
    ember->noGravity = ember->scale > 1;
    ember->noLight = tile.type != TileID::Meteorite;
}

void EmitCorruptMote(const TileEmitter& tile) {
    tile.DustInCell(DustID::Corruption);
}

/// Returns whether the tile has had its turn, and so does not sparkle in this one.
bool EmitInPlaceOfSparkle(const TileEmitter& tile) {
    // Rolls the chance and emits on a hit. A miss returns false, so the tile goes on to its other
    // particles and may still sparkle. It takes a plain function pointer, so the lambdas passed in
    // must not capture anything.
    const auto onceIn = [&tile](int chances, void (*emit)(const TileEmitter&)) {
        const bool hit = tile.OneIn(chances);
        if (hit) {
            emit(tile);
        }
        return hit;
    };

    switch (tile.type) {
    case TileID::Furnaces:
    case TileID::Hellforge:
    case TileID::AdamantiteForge:
        return onceIn(40, [](const TileEmitter& furnace) { EmitHearthSpark(furnace, {8, 6}, 3); });
    case TileID::Fireplace:
        return onceIn(20, [](const TileEmitter& fireplace) { EmitHearthSpark(fireplace, {24, 10}, 5); });
    case TileID::Demonite:
        return onceIn(400, EmitCorruptMote);
    case TileID::CorruptGrass:
    case TileID::CorruptPlants:
    case TileID::CorruptThorns:
        return onceIn(500, EmitCorruptMote);
    case TileID::Ebonstone:
    case TileID::Ebonsand:
        return onceIn(700, EmitCorruptMote);
    case TileID::DemonAltar:
    case TileID::ShadowOrbs:
        return onceIn(20, EmitAltarMote);
    case TileID::Meteorite:
    case TileID::Hellstone:
    case TileID::HellstoneBrick:
    case TileID::AncientHellstoneBrick:
        return onceIn(250, EmitEmber);
    case TileID::JunglePlants:
        if (tile.frameX == 144 && tile.OneIn(60)) {
            tile.DustInCell(DustID::JungleSpore, 250, 0.4f)->fadeIn = 0.7f;
        }
        // True even when no spore was emitted, unlike the other cases, so jungle plants never go
        // on to sparkle.
        return true;
    case TileID::MushroomPlants:
    case TileID::MushroomTrees:
        return onceIn(500, [](const TileEmitter& mushroom) { mushroom.DustInCell(DustID::MushroomSpore, 250, 0.8f); });
    default:
        return false;
    }
}

/// Of the chests, only a few precious styles sparkle.
bool StyleSparkles(int type, int frameX) {
    switch (type) {
    case TileID::Containers:
    case TileID::FakeContainers:
        // Two stretches of the sheet qualify: frameX 36 to 179 and 396 to 409.
        return (frameX >= 36 && frameX < 180) || (frameX >= 396 && frameX <= 409);
    case TileID::Containers2:
    case TileID::FakeContainers2:
        return frameX >= 144 && frameX < 180;
    default:
        return true;
    }
}

Color SparkleColor(int type, int frameX) {
    constexpr Array<int, 7> kExposedGems{TileID::Amethyst, TileID::Topaz,   TileID::Sapphire, TileID::Emerald,
                                         TileID::Ruby,     TileID::Diamond, TileID::Topaz};
    if (type == TileID::ExposedGems && kExposedGems.IndexInRange(frameX / 18)) {
        // An exposed gem is looked up as the matching ore, so that one list of colours serves
        // both. A frameX of 72 is column 4, a ruby, and sparkles red.
        type = kExposedGems[frameX / 18];
    }
    switch (type) {
    case TileID::Heart:
    case TileID::LifeCrystalBoulder:
    case TileID::Ruby:
    case TileID::Crimtane:
        return {255, 0, 0};
    case TileID::Sapphire:
    case TileID::ManaCrystal:
        return {0, 0, 255};
    case TileID::Emerald:
        return {0, 255, 0};
    case TileID::Topaz:
        return {255, 255, 0};
    case TileID::Amethyst:
        return {255, 0, 255};
    case TileID::Chlorophyte:
        return {50, 255, 100};
    default:
        return Color::White;
    }
}

void EmitSparkle(const TileEmitter& tile, int brightness) {
    const auto sparkle = [&tile](Color color, float scale) {
        // The velocity is cleared so that a sparkle stays where it appeared.
        tile.DustInCell(DustID::TintableDustLighted, 254, scale, color)->velocity = {};
    };

    // A larger tileShine makes the sparkle rarer. Types that have one never reach the shimmer
    // branch, even if their style does not sparkle.
    if (const int rarity = Main::tileShine[tile.type]; rarity > 0) {
        // Brighter tiles sparkle more often: 255 / 30 is 8, so a rarity of 1000 gives 8 chances in
        // 1000, while a brightness of 60 gives 2. Below 30 the division yields 0 and nothing
        // sparkles.
        if (tile.random.Next(rarity) < brightness / 30 && StyleSparkles(tile.type, tile.frameX)) {
            sparkle(SparkleColor(tile.type, tile.frameX), 0.5f);
        }
    } else if (Main::shimmerAlpha > 0 && Main::tileSolid[tile.type] && 2 * Main::shimmerAlpha > tile.random.Next(500)) {
        // Up to half shimmer only a roll of 0 passes, one in 500; above half a 1 passes too, two
        // in 500. The size grows with the light, from just over 0.5 to 1.0 at full brightness.
        sparkle(Color::White, (brightness / 255.0f + 1) * 0.5f);
    }
}

void EmitInTick(const TileEmitter& tile, const TileDrawInfo& draw) {
    // Comes before the visibility test, so ambient particles are offered even for a tile that is
    // not drawn.
    EmitAmbientParticles(tile, draw.renderer._leafFrequency);
    // A type's own particles have the first turn. A hit there ends the tick for this tile, which
    // skips both the object particles and the sparkle.
    if (!TileDrawing::IsVisible(draw.tileCache) || EmitInPlaceOfSparkle(tile)) {
        return;
    }
    EmitObjectParticles(tile);
    // Uses the brightest channel, so a tile lit in one pure colour sparkles as readily as one lit
    // in white.
    if (const int brightness = BrightestChannel(draw.tileLight); brightness > kTooDarkToSparkle) {
        EmitSparkle(tile, brightness);
    }
}

} // namespace

void DrawTiles_EmitParticles(const TileDrawInfo& draw) {
    const TileEmitter tile(draw);
    // A tile already covered by an earlier view is skipped, as it would otherwise give off
    // particles once for each view that shows it.
    if (IsInEarlierView(Vector2(tile.x, tile.y) * kTileSize)) {
        return;
    }
    // The chances above are per tick, so they are rolled once for each tick in the frame. That
    // keeps the rate independent of the frame rate, and a frame without a tick emits nothing.
    for (int tick = 0; tick < Main::ticksInFrame; tick++) {
        EmitInTick(tile, draw);
    }
}

} // namespace sod
