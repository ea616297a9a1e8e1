#include "game/player/actions/FutileUse.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/TileID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "framework/platform/users/PerUser.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/items/PopupText.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Misfits.h"
#include "game/player/actions/Placing.h"
#include "game/player/actions/SpecialTools.h"
#include "game/player/actions/Supplies.h"
#include "game/player/actions/Supports.h"
#include "game/state/FlexibleTileWand.h"
#include "game/state/FrameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/editing/Breakability.h"
#include "game/world/editing/PlacementRules.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/TileObjectData.h"
#include "game/world/tiles/Soil.h"
#include "game/world/wiring/WiresUI.h"

namespace sod {
namespace {

struct Patience {
    int futileTicks = 0;
    std::string_view reason;
    bool isPressed = false;
    /// All of this press has been in vain, for one reason.
    bool isPressVain = false;
    /// When there was last nothing to say against the use of an item.
    std::uint32_t lastUse = 0;
    /// What this press has been told last, and of which cell.
    std::pair<std::string_view, Point> told;
    int ticksReleased = 0;
    /// The use has had an effect.
    bool hasActed = false;
    /// When each notice was last shown.
    std::map<std::string, std::uint32_t> said;
    int ticksAfterStab = 0;
    bool knowsOfStabs = false;
};

PerUser<Patience> patience;

constexpr int kTicksToRead = 90;

/// Shows the notice unless that has happened within so many ticks.
bool ShowUnlessSaid(const Player& player, std::string_view key, std::uint32_t ticks, std::string_view thing = {}) {
    if (key.empty()) {
        return true;
    }
    const std::string text = Language::GetTextValue(key, thing);
    auto& said = patience.Mine().said;
    if (const auto last = said.find(text); last != said.end() && Main::GameUpdateCount - last->second < ticks) {
        return false;
    }
    said[text] = Main::GameUpdateCount;
    ShowNotice(player, text);
    return true;
}

/// Whoever holds the button down reads a reason once, but again if they have tried another place.
void TellInPress(const Player& player, std::string_view reason, Point place = {}) {
    const std::pair news(reason, place);
    if (auto& told = patience.Mine().told; told != news && AnswerVainClick(player, reason)) {
        told = news;
    }
}

/// What the tool would work on, were it near enough. Its swing at anything else may be meant for a creature.
bool IsMadeFor(const Item& tool, Tile tile) {
    if (MovesLiquid(tool.type)) {
        return true;
    }
    return tile.active() && PowerOver(tile.type(), tool) > 0;
}

/// Near enough for a swing at a tile to be meant for them.
bool IsFoeNear(const Player& player) {
    constexpr float kNear = 10 * kTileSize;
    for (const NPC& npc : ActiveNPCs()) {
        if (npc.CanBeChasedBy() && player.Distance(npc.Center()) < kNear) {
            return true;
        }
    }
    return false;
}

/// Something beside the tile would fall. Of a chest only its host knows whether it is empty.
bool IsHeldInPlace(int x, int y) {
    return !WorldGen::IsAContainer(Main::tile(x, y)) &&
           (!WorldGen::CanKillTile(x, y) || WorldGen::CheckTileBreakability(x, y) == WorldGen::kTileUnbreakable);
}

/// Why a pickaxe or an axe does nothing to what it reaches. A hammer has its own ways with blocks.
std::string_view ReasonOfWrongTool(const Player& player, const Item& tool) {
    const Tile target = TargetTile();
    const int type = target.type();
    if ((tool.pick <= 0 && tool.axe <= 0) || tool.hammer > 0 || tool.createTile >= 0 || !target.active() ||
        !IsTargetTileInItemRange(player, tool) || IsFoeNear(player)) {
        return {};
    }
    const auto [x, y] = TargetCell();
    if (Main::tileHammer[type]) {
        return "Game.NeedsHammer";
    }
    if (Main::tileAxe[type]) {
        return tool.axe > 0 ? "" : "Game.NeedsAxe";
    }
    if (WorldGen::HoldsItems(x, y)) {
        return "Game.HoldsSomething";
    }
    if (IsHeldInPlace(x, y)) {
        const bool byDoor =
            WorldGen::IsLockedDoor(x, y - 1) || WorldGen::IsLockedDoor(x, y) || WorldGen::IsLockedDoor(x, y + 1);
        return byDoor ? "Game.LockedDoorHoldsIt" : "Game.SomethingStandsOnIt";
    }
    return tool.pick > 0 || Main::tileCut[type] ? "" : "Game.NeedsPickaxe";
}

bool IsObject(const Item& item) {
    return item.createTile >= 0 && TileObjectData::CustomPlace(item.createTile, item.placeStyle);
}

/// A block, a torch, a rope or a wall, held out where nothing is.
bool HangsInAir(const Item& item) {
    const auto [x, y] = TargetCell();
    const Tile target = TargetTile();
    if (target.active() || target.wall() != WallID::None) {
        return false;
    }
    if (item.createWall > 0) {
        return !TouchesTileOrWall(x, y);
    }
    const bool isSmall = IsAnyOf(item.createTile, {TileID::Torches, TileID::Switches});
    return !(isSmall ? HoldsTorchAt(x, y) : HoldsBlockAt(x, y));
}

/// Seeds of grass go onto the ground itself. The staff that makes it grow has other uses.
std::string_view ReasonOfBarrenness(const Item& seeds, int soil) {
    const Tile target = TargetTile();
    const int ground = WorldGen::BareGround(target.type());
    const bool growsOnMud = IsAnyOf(seeds.createTile, {TileID::CorruptGrass, TileID::CrimsonGrass});
    const bool suits = target.active() && (ground == soil || (growsOnMud && ground == TileID::Mud));
    return suits || !seeds.consumable ? "" : target.active() ? "Game.WrongGround" : "Game.SowOnGround";
}

/// Two whole blocks may be about to change places.
bool IsTakenByObject(const Item& item) {
    const Tile target = TargetTile();
    const int present = target.type();
    return target.active() && present != item.createTile && !WorldGen::MakesRoomFor(present, item.createTile) &&
           !TileID::Sets::Platforms[item.createTile] && !Main::tileRope[present] &&
           (Main::tileFrameImportant[present] || Main::tileFrameImportant[item.createTile]);
}

/// Why one thing is not placed on another of its kind, unless the player has only just put that there.
std::string_view ReasonOfTwin(const Player& player, int type) {
    constexpr std::uint32_t kDoubleClick = 20;
    const Patience& user = patience.Mine();
    const bool isNewPress = player.controlUseItem && !user.isPressed;
    const bool isMeant = user.isPressVain || (isNewPress && Main::GameUpdateCount - user.lastUse > kDoubleClick);
    const bool growsInRows = TileID::Sets::Platforms[type] || IsAnyOf(type, {TileID::Torches, TileID::MinecartTrack});
    return isMeant && !growsInRows ? "Game.DoesNotFit" : "";
}

/// What stops rope on its way down, often far below the screen. That it has come to the ground needs no word.
std::string_view ReasonOfRopesEnd(const Item& rope) {
    const std::optional<Point> end = FindEndOfRope(rope);
    if (!end || !Main::tile(end->X, end->Y).active() || WorldGen::IsBlock(Main::tile(end->X, end->Y))) {
        return {};
    }
    const Tile below = Main::tile(end->X, end->Y + 1);
    return below.liquid() > 0 && below.lava() ? "Game.LavaInTheWay" : "Game.SomethingBelowInTheWay";
}

/// Why a tile that is no object is not placed.
std::string_view ReasonOfPlainTile(const Player& player, const Item& item) {
    if (const std::optional<int> soil = WorldGen::SoilOfGrass(item.createTile)) {
        return ReasonOfBarrenness(item, *soil);
    }
    if (LengthensRope(item) && !IsAboutToSwap(player)) {
        return ReasonOfRopesEnd(item);
    }
    if (HangsInAir(item)) {
        return "Game.NothingToHoldOn";
    }
    const Tile target = TargetTile();
    if (IsTakenByObject(item)) {
        return IsAboutToSwap(player) ? "" : "Game.DoesNotFit";
    }
    if (target.active()) {
        return IsSwappable(player) && !IsAboutToSwap(player) ? "Game.DoesNotFit" : "";
    }
    const bool isSolid = Main::tileSolid[item.createTile];
    if (target.liquid() > 0 && target.lava() &&
        (isSolid || !TileObjectData::CheckLiquidPlacement(item.createTile, item.placeStyle, target))) {
        return "Game.LavaInTheWay";
    }
    if (item.createTile == TileID::Torches && item.noWet && target.liquid() > 0) {
        return "Game.TorchUnderWater";
    }
    const auto [x, y] = TargetCell();
    return isSolid ? ReasonOfBodyIn(player, {x, y, 1, 1}).value_or("") : "";
}

bool IsWrench(const Item& tool) {
    return IsAnyOf(tool.type, {ItemID::Wrench, ItemID::BlueWrench, ItemID::GreenWrench, ItemID::YellowWrench,
                               ItemID::MulticolorWrench});
}

/// Whoever cuts needs none.
bool LacksWire(const Player& player, const Item& tool) {
    const bool cuts =
        tool.type == ItemID::MulticolorWrench && HasFlag(WiresUI::Settings::ToolMode(), MultiToolMode::Cutter);
    return IsWrench(tool) && !cuts && player.CountItem(ItemID::Wire, 1) == 0;
}

bool Paints(const Item& tool) {
    return IsAnyOf(tool.type,
                   {ItemID::Paintbrush, ItemID::PaintRoller, ItemID::SpectrePaintbrush, ItemID::SpectrePaintRoller});
}

/// Only changes what is there already.
bool NeedsSomethingThere(const Item& item) {
    const bool isOrnament = IsBetween(item.type, ItemID::StarTopper1, ItemID::BlueAndYellowLights);
    return isOrnament || Paints(item) ||
           IsAnyOf(item.type, {ItemID::WireCutter, ItemID::Actuator, ItemID::ActuationRod, ItemID::PaintScraper,
                               ItemID::SpectrePaintScraper, ItemID::LawnMower, ItemID::ChestLock});
}

/// It is used on this cell, and not on whoever stands before it.
bool IsMeantForCell(const Player& player, const Item& item, Tile target) {
    if (item.makeNPC > 0) {
        return item.type != ItemID::ExplosiveBunny;
    }
    const bool digs = item.type == ItemID::GravediggerShovel && target.active();
    const bool hammers =
        item.hammer > 0 && (target.active() ? Main::tileSolid[target.type()] : target.wall() != WallID::None);
    return IsMadeFor(item, target) || ((digs || hammers) && !IsFoeNear(player));
}

/// Whatever changes a cell: the player reaches as far to paint or to wire one as to build there.
bool IsOutOfReach(const Player& player, const Item& item) {
    if (item.createTile >= 0 || item.createWall > 0 || NeedsSomethingThere(item) || IsWrench(item)) {
        return !IsTargetInBuildingRange(player);
    }
    return IsMeantForCell(player, item, TargetTile()) && !IsTargetTileInItemRange(player, item);
}

bool LacksBait(const Player& player) {
    int power = 0;
    int type = ItemID::None;
    Fishing_GetBait(player, power, type);
    return type == ItemID::None;
}

std::string_view ReasonOf(Player& player, const Item& item) {
    // The last one of a stack has just been used up.
    if (item.IsAir()) {
        return {};
    }
    if (IsOutOfReach(player, item)) {
        return "Game.TooFarAway";
    }
    const bool isBuilding = item.createTile >= 0 || item.createWall > 0;
    const Tile target = TargetTile();
    if (player.noBuilding && (isBuilding || IsMadeFor(item, target))) {
        return "BuffDescription.NoBuilding";
    }
    if (item.pick > 0 && IsMadeFor(item, target) && IsTooHardFor(item.pick, TargetCell())) {
        return "Game.TooHard";
    }
    if (const std::string_view reason = ReasonOfWrongTool(player, item); !reason.empty()) {
        return reason;
    }
    if (item.fishingPole > 0 && LacksBait(player)) {
        return "GameUI.BaitRequired";
    }
    if (LacksWire(player, item)) {
        return "Game.NoWire";
    }
    if (Paints(item) && player.FindPaintOrCoating() == nullptr) {
        return "Game.NoPaint";
    }
    if (item.type == ItemID::WormholePotion) {
        return "Mobile.TooltipTeleportConsole";
    }
    if (NeedsSomethingThere(item)) {
        return patience.Mine().hasActed ? "" : "Game.NoEffectHere";
    }
    if (item.createWall > 0) {
        return HangsInAir(item) ? "Game.NothingToHoldOn" : "";
    }
    if (item.GetFlexibleTileWand() != nullptr) {
        FlexibleTileWand::PlacementOption rubble;
        Item* material = nullptr;
        return FlexibleTileWand::TryGetPlacementOption(player, rubble, material)
                   ? ReasonOfMisfit(player, rubble.TileIdToPlace, rubble.TileStyleToPlace)
                   : "Game.NoMaterial";
    }
    if (item.createTile < 0) {
        return {};
    }
    if (!IsObject(item)) {
        return ReasonOfPlainTile(player, item);
    }
    if (IsAboutToSwap(player)) {
        return {};
    }
    return target.active() && target.type() == item.createTile
               ? ReasonOfTwin(player, item.createTile)
               : ReasonOfMisfit(player, item.createTile, item.placeStyle);
}

/// Furniture takes a single click, and so does a cast.
int PatienceWith(const Item& item) {
    return item.fishingPole > 0 ? 0 : IsObject(item) ? 10 : 40;
}

/// The first sword and bow stand still under a finger that stays, as other tools do not.
void ExplainSingleStabs(const Player& player, const Item& item) {
    constexpr int kPatience = 30;
    Patience& user = patience.Mine();
    const bool isOne = item.useStyle == ItemUseStyleID::Rapier || (item.useAmmo > 0 && player.HasAmmo(item, true));
    const bool waits = isOne && !item.autoReuse && player.controlUseItem && player.itemAnimation == 0;
    user.ticksAfterStab = waits ? user.ticksAfterStab + 1 : 0;
    if (user.ticksAfterStab > kPatience && !std::exchange(user.knowsOfStabs, true)) {
        Main::NewTextForUser(Language::GetTextValue("LoadingTips_Default.25"), 255, 240, 20);
    }
}

} // namespace

void ShowNotice(const Player& player, const std::string& text) {
    PopupText::NewText(
        {.Text = text, .Color = Color(255, 240, 20), .DurationInFrames = kTicksToRead, .Velocity = Vector2(0, -4)},
        player.Top());
}

bool AnswerVainClick(const Player& player, std::string_view key, std::string_view thing) {
    return ShowUnlessSaid(player, key, kTicksToRead, thing);
}

void AskForItem(const Player& player, int itemType) {
    AnswerVainClick(player, "Game.NeedsOffering", Lang::GetItemNameValue(itemType));
}

void RemindOf(const Player& player, std::string_view key) {
    constexpr std::uint32_t kTicksUntilSaidAgain = 10 * 60;
    ShowUnlessSaid(player, key, kTicksUntilSaidAgain);
}

void ExplainVainUse(const Player& player, std::string_view key) {
    if (IsLocalPlayer(player)) {
        TellInPress(player, key);
    }
}

void ExplainFutileUse(Player& player, const Item& item) {
    if (!IsLocalPlayer(player)) {
        return;
    }
    ExplainSingleStabs(player, item);
    Patience& user = patience.Mine();
    if (!player.controlUseItem) {
        user.isPressed = false;
        // A short click is over before anybody has lost patience.
        if (std::exchange(user.isPressVain, false) && user.told.first != user.reason) {
            TellInPress(player, user.reason, TargetCell());
        }
    }
    // A button that is held down lets go of the control for a tick between two uses.
    user.ticksReleased = player.controlUseItem ? 0 : user.ticksReleased + 1;
    if (user.ticksReleased > 1) {
        user.told = {};
    }
    if (player.itemAnimation <= 0) {
        return;
    }
    user.hasActed = player.itemTime > 0 || (user.hasActed && !ItemAnimationJustStarted(player));
    const std::string_view reason = ReasonOf(player, item);
    user.lastUse = reason.empty() ? Main::GameUpdateCount : user.lastUse;
    const bool goesOn = !reason.empty() && std::exchange(user.reason, reason) == reason;
    user.futileTicks = goesOn ? user.futileTicks + 1 : 0;
    if (player.controlUseItem) {
        const bool hasBegun = std::exchange(user.isPressed, true);
        user.isPressVain = !reason.empty() && (!hasBegun || (goesOn && user.isPressVain));
    }
    if (player.controlUseItem && user.futileTicks > PatienceWith(item)) {
        TellInPress(player, reason, TargetCell());
    }
}

} // namespace sod
