#include "game/player/actions/FutileUse.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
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
#include "game/player/actions/Supplies.h"
#include "game/player/actions/Supports.h"
#include "game/state/FrameState.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"

namespace sod {
namespace {

struct Patience {
    int futileTicks = 0;
    std::string_view reason;
    bool isPressed = false;
    /// All of this press has been in vain, for one reason.
    bool isPressVain = false;
    /// When each notice was last shown.
    std::map<std::string_view, std::uint32_t> said;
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

bool IsObject(const Item& item) {
    return item.createTile >= 0 && TileObjectData::CustomPlace(item.createTile, item.placeStyle);
}

/// A block, a torch, a rope or a wall, held out where nothing is. Objects have rules of their own.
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
    const bool isSmall = IsAnyOf(type, {TileID::Torches, TileID::Switches});
    return type >= 0 && !IsObject(item) && !(isSmall ? HoldsTorchAt(x, y) : HoldsBlockAt(x, y));
}

/// Where the object would go, if it does not fit there. Where one has just been put, the next is not meant to go.
std::optional<TileObject> FindMisfit(const Player& player, const Item& item) {
    const auto [x, y] = TargetCell();
    const Tile target = TargetTile();
    TileObject object;
    if (!IsObject(item) || (target.active() && target.type() == item.createTile) ||
        TileObject::CanPlace(x, y, item.createTile, item.placeStyle, player.direction, object)) {
        return std::nullopt;
    }
    return object;
}

/// Such as a piggy bank on bare ground.
bool LacksTable(const TileObjectData& data) {
    const auto [x, y] = TargetCell();
    return data.AnchorBottom.Allows(AnchorType::Table) && !data.AnchorBottom.Allows(AnchorType::SolidTile) &&
           !TargetTile().active() && WorldGen::SolidTile(Main::tile(x, y + 1));
}

/// Such as a door over a slope.
bool LacksLevelGround(const TileObjectData& data, const TileObject& object) {
    for (int column = 0; column < data.AnchorBottom.tileCount; column++) {
        const Tile ground =
            Main::tile(object.xCoord + data.AnchorBottom.checkStart + column, object.yCoord + data.Height);
        if (ground.nactive() && WorldGen::IsBlockType(ground.type()) && ground.blockType() != Tile::Type_Solid) {
            return data.AnchorBottom.Allows(AnchorType::SolidTile);
        }
    }
    return false;
}

std::string_view ReasonOfMisfit(const TileObject& object) {
    const TileObjectData* data = TileObjectData::GetTileData(object.type, object.style);
    if (data == nullptr) {
        return "Game.DoesNotFit";
    }
    return LacksTable(*data)                 ? "Game.NeedsTable"
           : LacksLevelGround(*data, object) ? "Game.NeedsLevelGround"
                                             : "Game.DoesNotFit";
}

bool LacksBait(const Player& player) {
    int power = 0;
    int type = ItemID::None;
    Fishing_GetBait(player, power, type);
    return type == ItemID::None;
}

std::string_view ReasonOf(const Player& player, const Item& item) {
    const bool isBuilding = item.createTile >= 0 || item.createWall > 0;
    if (isBuilding ? !IsTargetInBuildingRange(player)
                   : IsMadeFor(item, TargetTile()) && !IsTargetTileInItemRange(player, item)) {
        return "Game.TooFarAway";
    }
    if (HangsInAir(item)) {
        return "Game.NothingToHoldOn";
    }
    const Tile target = TargetTile();
    if (item.pick > 0 && IsMadeFor(item, target) && IsTooHardFor(item.pick, TargetCell())) {
        return "Game.TooHard";
    }
    if (item.fishingPole > 0 && LacksBait(player)) {
        return "GameUI.BaitRequired";
    }
    if (item.createTile == TileID::Torches && item.noWet && target.liquid() > 0 && !target.active()) {
        return "Game.TorchUnderWater";
    }
    const std::optional<TileObject> misfit = FindMisfit(player, item);
    return misfit ? ReasonOfMisfit(*misfit) : std::string_view();
}

/// Furniture takes a single click, and so does a cast.
int PatienceWith(const Item& item) {
    return item.fishingPole > 0 ? 0 : IsObject(item) ? 10 : 40;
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

void ExplainRefusal(const Player& player, std::string_view key) {
    constexpr std::uint32_t kTicksUntilSaidAgain = 10 * 60;
    auto& said = patience.Mine().said;
    const auto last = said.find(key);
    if (last == said.end() || Main::GameUpdateCount - last->second >= kTicksUntilSaidAgain) {
        said[key] = Main::GameUpdateCount;
        ShowNotice(player, Language::GetTextValue(key));
    }
}

void ExplainFutileUse(const Player& player, const Item& item) {
    if (!IsLocalPlayer(player)) {
        return;
    }
    ExplainSingleStabs(player, item);
    Patience& user = patience.Mine();
    if (!player.controlUseItem) {
        user.isPressed = false;
        // A short click is over before anybody has lost patience.
        if (std::exchange(user.isPressVain, false)) {
            ExplainRefusal(player, user.reason);
        }
    }
    if (player.itemAnimation <= 0) {
        return;
    }
    const std::string_view reason = ReasonOf(player, item);
    const bool goesOn = !reason.empty() && std::exchange(user.reason, reason) == reason;
    user.futileTicks = goesOn ? user.futileTicks + 1 : 0;
    if (player.controlUseItem) {
        const bool hasBegun = std::exchange(user.isPressed, true);
        user.isPressVain = !reason.empty() && (!hasBegun || (goesOn && user.isPressVain));
    }
    if (user.futileTicks > PatienceWith(item)) {
        ExplainRefusal(player, reason);
    }
}

} // namespace sod
