// Plain torches and campfires take the look of the biome for a player who has earned that.
#include "content/ids/ItemID.h"
#include "game/entities/Player.h"
#include "game/player/actions/Placing.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

// One look in two forms: styles for the placed tiles, and item ids for what the player holds.
struct BiomeFire {
    int torchStyle;
    int campfireStyle;
    int torch;
    int campfire;
};

// Also serves as the key: the functions below replace a value only when it equals the plain one.
constexpr BiomeFire kPlain{0, 0, ItemID::Torch, ItemID::Campfire};
constexpr BiomeFire kJungle{21, 13, ItemID::JungleTorch, ItemID::JungleCampfire};

BiomeFire FireOfBiome(const Player& player) {
    if (!player.UsingBiomeTorches()) {
        return kPlain;
    }
    // The surface is measured in tiles and the position in world units, hence the factor.
    const bool aboveGround = ToDouble(player.position.Y) < Main::worldSurface * kTileSize;
    // The order is the priority, since the first zone that applies wins: a player in both the
    // dungeon and the hallow gets bone. Glowing mushrooms inside the jungle take the mushroom
    // torch but the jungle campfire. Desert that is not underground counts only above the surface,
    // except in a remix world.
    const std::pair<bool, BiomeFire> biomes[] = {
        {player.ZoneShimmer(), {23, 15, ItemID::ShimmerTorch, ItemID::ShimmerCampfire}},
        {player.ZoneLihzhardTemple(), kJungle},
        {player.ZoneDungeon(), {13, 7, ItemID::BoneTorch, ItemID::BoneCampfire}},
        {player.position.Y > Main::UnderworldLayer() * kTileSize, {7, 2, ItemID::DemonTorch, ItemID::DemonCampfire}},
        {player.ZoneHallow(), {20, 12, ItemID::HallowedTorch, ItemID::HallowedCampfire}},
        {player.ZoneCorrupt(), {18, 10, ItemID::CorruptTorch, ItemID::CorruptCampfire}},
        {player.ZoneCrimson(), {19, 11, ItemID::CrimsonTorch, ItemID::CrimsonCampfire}},
        {player.ZoneSnow(), {9, 3, ItemID::IceTorch, ItemID::FrozenCampfire}},
        {player.ZoneGlowshroom(),
         {22, 14, ItemID::MushroomTorch, player.ZoneJungle() ? kJungle.campfire : ItemID::MushroomCampfire}},
        {player.ZoneJungle(), kJungle},
        {player.ZoneUndergroundDesert() || (player.ZoneDesert() && (aboveGround || Main::remixWorld)),
         {16, 8, ItemID::DesertTorch, ItemID::DesertCampfire}},
    };
    for (const auto& [inside, fire] : biomes) {
        if (inside) {
            return fire;
        }
    }
    return kPlain;
}

} // namespace

// Only the plain style follows the biome. Where snow decides, style 0 becomes 9, while a torch
// that already has a style of its own keeps it.
int BiomeTorchPlaceStyle(const Player& player, int style) {
    return style == kPlain.torchStyle ? FireOfBiome(player).torchStyle : style;
}

int BiomeCampfirePlaceStyle(const Player& player, int style) {
    return style == kPlain.campfireStyle ? FireOfBiome(player).campfireStyle : style;
}

// The argument is an item id here, not a placement style, so it is compared with the torch item.
int Player::BiomeTorchHoldStyle(int style) const {
    return style == kPlain.torch ? FireOfBiome(*this).torch : style;
}

int Player::BiomeCampfireHoldStyle(int itemType) const {
    return itemType == kPlain.campfire ? FireOfBiome(*this).campfire : itemType;
}

} // namespace sod
