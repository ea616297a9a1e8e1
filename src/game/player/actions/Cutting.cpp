// Blades and the lawn mower against plants.
#include "base/utils/AnyOf.h"
#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/state/Coordinates.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/CanCutTile.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileCuttingContext.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

int RollHay(int plant) {
    if (IsAnyOf(plant, {TileID::Plants, TileID::CorruptPlants, TileID::JunglePlants, TileID::HallowedPlants,
                        TileID::CrimsonPlants, TileID::SeaOats, TileID::AshPlants})) {
        return Main::rand().Next(1, 3);
    }
    return IsAnyOf(plant, {TileID::Plants2, TileID::JunglePlants2, TileID::HallowedPlants2}) ? Main::rand().Next(2, 5)
                                                                                             : 0;
}

void CutTile(const Player& player, const Item& item, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int plant = tile.type();
    WorldGen::KillTile(x, y);
    if (const int hay = item.type == ItemID::Sickle && !tile.active() ? RollHay(plant) : 0; hay > 0) {
        const int drop = Item::NewItem(player.GetProjectileSource_Item(item), x * kTileSize, y * kTileSize, 16, 16,
                                       ItemID::Hay, hay);
        if (Main::NetClient()) {
            NetMessage::SendItem(drop, NetMessage::GrabDelay::None);
        }
    }
    // After the hay, so that the server can take it back if somebody else has cut this first.
    ReportTileEdit(TileEdit::KillTile, x, y);
}

void EmitClippings(const Player& player, Vector2 blades) {
    const float sweep = Abs(2 * (1 - ToFloat(player.itemAnimation) / player.itemAnimationMax) - 1);
    const Vector2 spot = blades + Vector2(MathHelper::Lerp(-16, -6, sweep), -4) * player.Directions();
    Dust& dust = Dust::NewDustDirect(spot, 0, 0, DustID::Smoke, 0, -0.25f * player.gravDir, 127);
    dust.scale = 0.9f;
    dust.position -= Vector2(4);
    dust.velocity.Y = -Abs(dust.velocity.Y);
    dust.velocity *= 0.25f;
}

} // namespace

std::span<const bool> Player::GetTileCutIgnorance(bool allowRegrowth, bool fromTrap) const {
    if (dontHurtNature && !fromTrap) {
        return TileID::Sets::TileCutIgnore::IgnoreDontHurtNature;
    }
    return allowRegrowth ? TileID::Sets::TileCutIgnore::Regrowth : TileID::Sets::TileCutIgnore::None;
}

std::span<const bool> ItemCheck_GetTileCutIgnoreList(const Player& player, const Item& sItem) {
    return player.GetTileCutIgnorance(IsAnyOf(sItem.type, {ItemID::StaffofRegrowth, ItemID::AcornAxe}), false);
}

void ItemCheck_CutTiles(Player& player, const Item& sItem, Rectangle itemRectangle,
                        std::span<const bool> shouldIgnore) {
    int minX = itemRectangle.X / kTileSize;
    int minY = itemRectangle.Y / kTileSize;
    int maxX = itemRectangle.Right() / kTileSize + 1;
    int maxY = itemRectangle.Bottom() / kTileSize + 1;
    Utils::ClampWithinWorld(minX, minY, maxX, maxY);
    for (int x = minX; x < maxX; ++x) {
        for (int y = minY; y < maxY; ++y) {
            const Tile tile = Main::tile(x, y);
            if (tile.active() && Main::tileCut[tile.type()] && !shouldIgnore[tile.type()] &&
                WorldGen::CanCutTile(x, y, TileCuttingContext::AttackMelee)) {
                CutTile(player, sItem, x, y);
            }
        }
    }
}

void Player::MowTheLawn() {
    if (miscCounter % 2 != 0 || velocity.Y != 0 || grappling[0] != -1 || itemAnimation <= 0) {
        return;
    }
    const Vector2 blades = Center() + Vector2(38, height / 2 + 4) * Directions();
    EmitClippings(*this, blades);

    Rectangle box = Utils::CenteredRectangle(blades, {8, 20});
    if (velocity.X * direction > 0) {
        CollideWithNPCs({box.X, box.Y + 2, box.Width, box.Height - 4}, 8, 2, 12, 6);
    }
    box.X -= 10 * direction;
    ItemCheck_CutTiles(*this, HeldItem(), box, ItemCheck_GetTileCutIgnoreList(*this, HeldItem()));

    MowGrassTile(blades);
    if (!WorldGen::SolidTile(blades.ToTileCoordinates())) {
        MowGrassTile(blades + Vector2(0, 16 * gravDir));
    }
}

void Player::MowGrassTile(Vector2 thePos) {
    const auto [x, y] = thePos.ToTileCoordinates();
    const Tile tile = Main::tile(x, y);
    if (!tile.IsLoaded() || !WorldGen::CanKillTile(x, y, WorldGen::SpecialKillTileContext::MowingTheGrass) ||
        !IsAnyOf(tile.type(), {TileID::Grass, TileID::HallowedGrass})) {
        return;
    }
    for (int dust = WorldGen::KillTile_GetTileDustAmount(true, tile); dust > 0; --dust) {
        WorldGen::KillTile_MakeTileDust(x, y, tile);
    }
    tile.type(tile.type() == TileID::Grass ? TileID::GolfGrass : TileID::GolfGrassHallowed);
    ReportCell(x, y);
}

} // namespace sod
