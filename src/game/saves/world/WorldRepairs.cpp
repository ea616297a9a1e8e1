#include "game/saves/world/WorldRepairs.h"

#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/entities/Chest.h"
#include "game/items/chests/ChestPool.h"
#include "game/state/TileSize.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/WorldStyles.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tiles/TileData.h"

namespace sod::WorldFile {
namespace {

void ForEachCellByRows(auto visit) {
    for (int y = 0; y < Main::maxTilesY; ++y) {
        for (int x = 0; x < Main::maxTilesX; ++x) {
            visit(x, y, Main::tile(x, y));
        }
    }
}

void ForEachCellByColumns(auto visit) {
    for (int x = 0; x < Main::maxTilesX; ++x) {
        for (int y = 0; y < Main::maxTilesY; ++y) {
            visit(x, y, Main::tile(x, y));
        }
    }
}

/// Whatever stands beside an odd piece, perhaps a chest, must stay.
bool IsWhole(int x, int y, int width, int height) {
    const Tile first = Main::tile(x, y);
    for (int i = 0; i < width; ++i) {
        for (int j = 0; j < height; ++j) {
            const Tile tile = Main::tile(x + i, y + j);
            if (!tile.active() || tile.type() != first.type()) {
                return false;
            }
        }
    }
    return true;
}

/// The hundreds of each row's frame X say which piece of armour it wears.
void ConvertMannequin(int x, int y) {
    if (!WorldGen::InWorld(x, y, 5)) {
        return;
    }
    const int headFrame = Main::tile(x, y).frameX();
    const int bodyFrame = Main::tile(x, y + 1).frameX();
    const int legFrame = Main::tile(x, y + 2).frameX();
    for (int i = 0; i < 2; ++i) {
        for (int j = 0; j < 3; ++j) {
            const Tile tile = Main::tile(x + i, y + j);
            tile.frameX(tile.frameX() % 100 + (tile.type() == TileID::Womannequin ? 4 * kFramePitch : 0));
            tile.type(TileID::DisplayDoll);
        }
    }
    if (const int id = TEDisplayDoll::Place(x, y); id != -1) {
        dynamic_cast<TEDisplayDoll&>(*TileEntity::ByID.at(id))
            .SetInventoryFromMannequin(headFrame, bodyFrame, legFrame);
    }
}

/// The frame X of the middle row's first two cells encodes the weapon and its prefix.
void ConvertWeaponRack(int x, int y) {
    constexpr int kItemBase = 5000;
    const bool mirrored = Main::tile(x, y).frameX() >= 3 * kFramePitch;
    const int itemCode = Main::tile(x, y + 1).frameX();
    const int prefixCode = Main::tile(x + 1, y + 1).frameX();
    for (int i = 0; i < 3; ++i) {
        for (int j = 0; j < 3; ++j) {
            const Tile tile = Main::tile(x + i, y + j);
            tile.type(TileID::WeaponsRack2);
            tile.SetFrameXY(kFramePitch * (mirrored ? i + 3 : i), kFramePitch * j);
        }
    }
    if (TEWeaponsRack::Place(x, y) != -1 && itemCode >= kItemBase) {
        const int prefixBase = prefixCode >= 25000 ? 25000 : 10000;
        TEWeaponsRack::TryPlacing(x, y, itemCode % kItemBase - 100, prefixCode - prefixBase, 1);
    }
}

void RepairChandelier(int x, int y, Tile tile) {
    constexpr int kSize = 3 * kFramePitch;
    constexpr int kLitAndUnlit = 2 * kSize;
    constexpr int kStylesPerColumn = 37;
    const int frameX = tile.frameX();
    const int frameY = tile.frameY();
    int style = frameY / kSize;
    if (frameX >= kLitAndUnlit && frameX < 2 * kLitAndUnlit && frameY < 9 * kSize) {
        style += kStylesPerColumn;
    }
    const int columnX = style / kStylesPerColumn * kLitAndUnlit;
    if (frameX % kSize != 0 || frameY % kSize != 0) {
        tile.SetFrameXY(frameX % kLitAndUnlit + columnX, frameY % kSize + style % kStylesPerColumn * kSize);
        return;
    }

    const int baseX = columnX + (frameX % kLitAndUnlit >= kSize ? kSize : 0);
    const int baseY = (style < kStylesPerColumn ? style : style - kStylesPerColumn) * kSize;
    for (int j = 0; j < 2; ++j) {
        for (int i = 0; i < 2; ++i) {
            if (const Tile piece = Main::tile(x + i, y + j); piece.type() == TileID::Chandeliers) {
                piece.SetFrameXY(baseX + kFramePitch * i, baseY + kFramePitch * j);
            }
        }
    }
}

List<int> CountTileTypesInWorld(std::span<const int> oreTypes) {
    Array<int, TileID::Room> byType{};
    for (int y = 0; y < Main::maxTilesY; ++y) {
        for (int x = 0; x < Main::maxTilesX; ++x) {
            if (const Tile tile = Main::tile(x, y); tile.active()) {
                ++byType[tile.type()];
            }
        }
    }
    List<int> counts;
    for (const int type : oreTypes) {
        counts.Add(std::exchange(byType[type], 0));
    }
    return counts;
}

} // namespace

void CheckSavedOreTiers() {
    namespace Tiers = WorldGen::SavedOreTiers;
    const Array<int*, 4> tiers{&Tiers::Copper, &Tiers::Iron, &Tiers::Silver, &Tiers::Gold};
    if (std::ranges::none_of(tiers, [](const int* tier) { return *tier == -1; })) {
        return;
    }
    constexpr Array<int, 8> kPairs{TileID::Copper, TileID::Tin,      TileID::Iron, TileID::Lead,
                                   TileID::Silver, TileID::Tungsten, TileID::Gold, TileID::Platinum};
    const List<int> counts = CountTileTypesInWorld(kPairs);
    for (int tier = 0; tier < tiers.Length(); ++tier) {
        const int first = 2 * tier;
        *tiers[tier] = kPairs[counts[first + 1] >= counts[first] ? first + 1 : first];
    }
}

void ConvertOldTileEntities() {
    ForEachCellByColumns([](int x, int y, Tile tile) {
        switch (tile.type()) {
        case TileID::WaterCandle:
            if (tile.frameX() == -1 || tile.frameY() == -1) {
                tile.SetFrameXY(0, 0);
            }
            break;
        case TileID::Mannequin:
        case TileID::Womannequin:
            if (tile.frameY() == 0 && (tile.frameX() % 100 == 0 || tile.frameX() % 100 == 2 * kFramePitch) &&
                IsWhole(x, y, 2, 3)) {
                ConvertMannequin(x, y);
            }
            break;
        case TileID::WeaponsRack:
            if (tile.frameY() == 0 && tile.frameX() % (3 * kFramePitch) == 0 && IsWhole(x, y, 3, 3)) {
                ConvertWeaponRack(x, y);
            }
            break;
        default:
            break;
        }
    });
}

void ClearTempTiles() {
    ForEachCellByRows([](int x, int y, Tile tile) {
        if (tile.type() == TileID::MysticSnakeRope || tile.type() == TileID::MagicalIceBlock) {
            WorldGen::KillTile(x, y);
        }
    });
}

void ReregisterTiles() {
    const int cells = TileData::Width() * TileData::Height();
    for (int index = 0; index < cells; ++index) {
        if (!TileData::HasBeenLoaded(index)) {
            Tile(index).ReregisterTile();
        }
    }
}

void ConvertIlluminantPaintToNewField() {
    ForEachCellByRows([](int, int, Tile tile) {
        if (tile.active() && tile.color() == PaintID::IlluminantPaint) {
            tile.color(PaintID::None);
            tile.fullbrightBlock(true);
        }
        if (tile.wallColor() == PaintID::IlluminantPaint) {
            tile.wallColor(PaintID::None);
            tile.fullbrightWall(true);
        }
    });
}

void FixAgainstExploits() {
    for (int slot = 0; slot < Main::chest.size(); ++slot) {
        if (Main::chest[slot]) {
            Main::chest[slot]->FixLoadedData();
        }
    }
    for (const auto& [id, entity] : TileEntity::ByID) {
        entity->FixLoadedData();
    }
}

void FixDresserChests() {
    ForEachCellByColumns([](int x, int y, Tile tile) {
        if (tile.active() && tile.type() == TileID::Dressers && tile.frameX() % (3 * kFramePitch) == 0 &&
            tile.frameY() % (2 * kFramePitch) == 0) {
            Chest::CreateChest(x, y);
        }
    });
}

void RepairChandelierFrames() {
    ForEachCellByRows([](int x, int y, Tile tile) {
        if (tile.type() == TileID::Chandeliers) {
            RepairChandelier(x, y, tile);
        }
    });
}

} // namespace sod::WorldFile
