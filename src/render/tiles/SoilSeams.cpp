// The ragged seam of two soils that have no blended pictures for each other.
#include "content/ids/SetFactory.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/framing/Framing.h"
#include "render/tiles/SeamLobes.h"
#include "render/tiles/TileDrawInfo.h"
#include "render/tiles/TileDrawTexture.h"
#include "render/tiles/TileLight.h"

namespace sod {
namespace {

/// How loose a soil is. The looser of two spills over the seam; what is 0 never does, and is never spilled on.
constexpr auto kLooseness = [] {
    Array<std::uint8_t, TileID::Count> looseness{};
    const auto set = [&](std::uint8_t value, std::initializer_list<int> types) {
        for (const int type : types) {
            looseness[type] = value;
        }
    };
    set(1, {TileID::Stone,           TileID::Ebonstone,        TileID::Crimstone,
            TileID::Pearlstone,      TileID::Granite,          TileID::Marble,
            TileID::Sandstone,       TileID::CorruptSandstone, TileID::CrimsonSandstone,
            TileID::HallowSandstone, TileID::GreenMoss,        TileID::BrownMoss,
            TileID::RedMoss,         TileID::BlueMoss,         TileID::PurpleMoss,
            TileID::LavaMoss,        TileID::KryptonMoss,      TileID::XenonMoss,
            TileID::ArgonMoss,       TileID::VioletMoss,       TileID::RainbowMoss});
    set(2, {TileID::IceBlock, TileID::CorruptIce, TileID::FleshIce, TileID::HallowedIce, TileID::HardenedSand,
            TileID::CorruptHardenedSand, TileID::CrimsonHardenedSand, TileID::HallowHardenedSand});
    set(3, {TileID::ClayBlock, TileID::Mud, TileID::JungleGrass, TileID::MushroomGrass, TileID::CorruptJungleGrass,
            TileID::CrimsonJungleGrass});
    set(4, {TileID::Dirt, TileID::Ash, TileID::Grass, TileID::CorruptGrass, TileID::CrimsonGrass, TileID::HallowedGrass,
            TileID::AshGrass});
    set(5, {TileID::Silt, TileID::Slush, TileID::SnowBlock});
    set(6, {TileID::Sand});
    set(7, {TileID::Ebonsand, TileID::Crimsand, TileID::Pearlsand});
    return looseness;
}();

bool IsPlainSoil(Tile tile) {
    return tile.active() && kLooseness[tile.type()] > 0 && tile.blockType() == Tile::Type_Solid && tile.color() == 0 &&
           !tile.inActive() && !tile.invisibleBlock();
}

/// Lays lobes of the looser soil over the other, along the upper or the left edge of the cell.
void DrawSeam(const TileDrawInfo& draw, Point before, bool isUpright) {
    const Tile other = Main::tile(before.X, before.Y);
    const bool spillsBack = kLooseness[draw.typeCache] > kLooseness[other.type()];
    const int spilled = spillsBack ? draw.typeCache : other.type();
    Texture2D* sheet = TileSheet(spilled);
    if (!sheet) {
        return;
    }
    const bool isFullBright = draw.tileCache.fullbrightBlock() || other.fullbrightBlock();
    const VertexColors lights = draw.light.Corners(draw.x, draw.y);
    const Color lightAtEnd = isUpright ? lights.BottomLeftColor : lights.TopRightColor;
    const Vector2 corner = draw.CellCorner();

    ForEachSeamLobe(draw.x, draw.y, isUpright, [&](int along, int length, int depth) {
        const int across = spillsBack ? -depth : 0;
        const Point offset = isUpright ? Point(across, along) : Point(along, across);
        // From the middle of the sheet's plain ground, as if it went on here.
        const Rectangle source(36 + (offset.X + 16) % 16, 18 + (offset.Y + 16) % 16, isUpright ? depth : length,
                               isUpright ? length : depth);
        Color color = isFullBright ? Color::White
                                   : Color::Lerp(lights.TopLeftColor, lightAtEnd, (along + length * 0.5f) / kTileSize);
        if (Main::tileShine2[spilled]) {
            Main::shine(color, spilled);
        }
        draw.spriteBatch2.Draw(sheet, corner + Vector2(offset.X, offset.Y), source, color);
    });
}

} // namespace

void DrawSoilSeams(const TileDrawInfo& draw) {
    if (kLooseness[draw.typeCache] == 0) {
        return;
    }
    for (const bool isUpright : {false, true}) {
        const Point before(draw.x - (isUpright ? 1 : 0), draw.y - (isUpright ? 0 : 1));
        const Tile other = TileData::Safe(before.X, before.Y);
        if (other.type() == draw.typeCache || !IsPlainSoil(other) || !IsPlainSoil(draw.tileCache) ||
            kLooseness[other.type()] == kLooseness[draw.typeCache]) {
            continue;
        }
        const int own = Framing::SeamlessSides(draw.tileCache);
        const int others = Framing::SeamlessSides(other);
        if ((own & (isUpright ? Framing::kLeftOf : Framing::kAbove)) != 0 &&
            (others & (isUpright ? Framing::kRightOf : Framing::kBelow)) != 0) {
            DrawSeam(draw, before, isUpright);
        }
    }
}

} // namespace sod
