#include "game/player/actions/FutileUse.h"

#include "content/ids/ItemUseIDs.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "content/localization/Language.h"
#include "framework/platform/users/PerUser.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/items/PopupText.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/Supports.h"
#include "game/state/TileProperties.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"

namespace sod {
namespace {

struct Patience {
    int futileTicks = 0;
    int quietTicks = 0;
    int ticksAfterStab = 0;
    bool knowsOfStabs = false;
};

PerUser<Patience> patience;

/// What the tool would work on, were it near enough. Its swing at anything else may be meant for a creature.
bool IsMadeFor(const Item& tool, Tile tile) {
    if (!tile.active()) {
        return false;
    }
    return Main::tileAxe[tile.type()] ? tool.axe > 0 : (Main::tileHammer[tile.type()] ? tool.hammer : tool.pick) > 0;
}

/// A plain block or a wall, held out where nothing is. Objects have rules of their own.
bool HangsInAir(const Item& item) {
    const auto [x, y] = TargetCell();
    const Tile target = TargetTile();
    if (target.active() || target.wall() != WallID::None) {
        return false;
    }
    if (item.createWall > 0) {
        return !TouchesTileOrWall(x, y);
    }
    const int type = item.createTile;
    return type >= 0 && Main::tileSolid[type] && !Main::tileFrameImportant[type] && !HoldsBlockAt(x, y);
}

bool IsObject(const Item& item) {
    return item.createTile >= 0 && TileObjectData::CustomPlace(item.createTile, item.placeStyle);
}

/// Where one has just been put, the next of the stack is not meant to go.
bool HasNoPlaceFor(const Player& player, const Item& item) {
    const auto [x, y] = TargetCell();
    const Tile target = TargetTile();
    TileObject object;
    return IsObject(item) && !(target.active() && target.type() == item.createTile) &&
           !TileObject::CanPlace(x, y, item.createTile, item.placeStyle, player.direction, object);
}

const char* ReasonOf(const Player& player, const Item& item) {
    const bool isBuilding = item.createTile >= 0 || item.createWall > 0;
    if (isBuilding ? !IsTargetInBuildingRange(player)
                   : IsMadeFor(item, TargetTile()) && !IsTargetTileInItemRange(player, item)) {
        return "Game.TooFarAway";
    }
    if (HangsInAir(item)) {
        return "Game.NothingToHoldOn";
    }
    const Tile target = TargetTile();
    if (item.createTile == TileID::Torches && item.noWet && target.liquid() > 0 && !target.active()) {
        return "Game.TorchUnderWater";
    }
    return HasNoPlaceFor(player, item) ? "Game.DoesNotFit" : nullptr;
}

/// The first sword stands still under a finger that stays, as other tools do not.
void ExplainSingleStabs(const Player& player, const Item& item) {
    constexpr int kPatience = 30;
    Patience& user = patience.Mine();
    const bool waits = item.useStyle == ItemUseStyleID::Rapier && !item.autoReuse && player.controlUseItem &&
                       player.itemAnimation == 0;
    user.ticksAfterStab = waits ? user.ticksAfterStab + 1 : 0;
    if (user.ticksAfterStab > kPatience && !std::exchange(user.knowsOfStabs, true)) {
        Main::NewTextForUser(Language::GetTextValue("LoadingTips_Default.25"), 255, 240, 20);
    }
}

} // namespace

void ShowNotice(const Player& player, const std::string& text) {
    constexpr int kTicksToRead = 90;
    PopupText::NewText(
        {.Text = text, .Color = Color(255, 240, 20), .DurationInFrames = kTicksToRead, .Velocity = Vector2(0, -4)},
        player.Top());
}

void ExplainFutileUse(const Player& player, const Item& item) {
    constexpr int kPatience = 40;
    // Furniture takes a single click.
    constexpr int kPatienceWithObjects = 10;
    constexpr int kTicksUntilSaidAgain = 10 * 60;
    if (!IsLocalPlayer(player)) {
        return;
    }
    ExplainSingleStabs(player, item);
    int& futileTicks = patience.Mine().futileTicks;
    int& quietTicks = patience.Mine().quietTicks;
    quietTicks = Max(quietTicks - 1, 0);
    if (player.itemAnimation <= 0) {
        return;
    }
    const char* reason = ReasonOf(player, item);
    futileTicks = reason != nullptr ? futileTicks + 1 : 0;
    if (futileTicks > (IsObject(item) ? kPatienceWithObjects : kPatience) && quietTicks == 0) {
        quietTicks = kTicksUntilSaidAgain;
        ShowNotice(player, Language::GetTextValue(reason));
    }
}

} // namespace sod
