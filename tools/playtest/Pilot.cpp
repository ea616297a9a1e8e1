/*
 * Carries out a script's jobs by reading the game's state and working the controls through
 * `_hands`, frame by frame. Jobs such as walking, digging and building hand a test and an action
 * to `Work`, which repeats them and also deals with death and with enemies that come close.
 * Fights, slot changes and the inventory step the session directly instead, so a fight begun
 * inside `Work` does not enter `Work` again. Steering and swinging keep their counters in the
 * object from one frame to the next. A job that cannot be finished throws `ScriptFailure`.
 */
#include "playtest/Pilot.h"
#include "content/ids/AmmoID.h"
#include "content/ids/TileID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "content/localization/TextNumbers.h"

#include <ranges>

#include "content/localization/Language.h"
#include "content/localization/Names.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/world/collision/Collision.h"
#include "game/world/collision/LineGeometry.h"
#include "game/world/growth/TreeFoliage.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIHotbar.h"
#include "interface/pages/GUICrafting.h"
#include "playtest/Fighter.h"
#include "playtest/Gestures.h"
#include "playtest/Names.h"
#include "playtest/Places.h"
#include "playtest/Travel.h"

namespace sod::playtest {
namespace {

// In pixels.
constexpr float kOnTheSpot = 3;
constexpr float kArmsLength = 56;
constexpr float kSwordsLength = 36;
constexpr float kHandsDepth = 32;
// Shorter than the two ranges below: a job is interrupted only for an enemy within four tiles, but
// the fight then goes on until the enemy leaves the wider range.
constexpr float kThreatRange = 64;
constexpr float kHuntingRange = 320;
constexpr float kShootingRange = 700;
constexpr float kGatheringRange = 400;

constexpr int kLongestFightFrames = 600;
constexpr int kPageSlideFrames = 40;

const Player& Me() {
    return Main::LocalPlayer();
}

std::string ItemName(int type) {
    return NameOfId(ItemID::Names(), type);
}

// Asks for a clear line to the player besides the distance, so an enemy behind a wall does not
// interrupt a job, and one that slips behind a wall ends the fight.
bool IsEnemyWithin(const NPC& npc, float range) {
    return npc.active && !npc.friendly && !npc.dontTakeDamage && npc.damage > 0 &&
           Vector2::Distance(npc.Center(), Me().Center()) < range &&
           Collision::CanHit(Me().position, Me().width, Me().height, npc.position, npc.width, npc.height);
}

// The first in the order of the pool, not the nearest. The pointer leads to the game's own NPC, so
// a caller sees it move and die.
const NPC* EnemyWithin(float range) {
    for (const NPC& npc : ActiveNPCs()) {
        if (IsEnemyWithin(npc, range)) {
            return &npc;
        }
    }
    return nullptr;
}

// Compares whole boxes in pixels: cell 10,5 covers X 160 to 176 and Y 80 to 96, and a creature
// that overlaps part of it counts as within.
bool IsWithin(const Entity& creature, Point cell) {
    constexpr int kTileSize = 16;
    return Collision::CheckAABBvAABBCollision(creature.position, creature.Size(), Vector2(cell.X, cell.Y) * kTileSize,
                                              Vector2(kTileSize, kTileSize));
}

/// Nothing solid can be built where a small animal sits.
const NPC* OccupantOf(Point cell) {
    return NearestWhere([cell](const NPC& npc) { return IsWithin(npc, cell); });
}

/// A block needs a wall behind it or another beside it.
bool HangsInAir(Point cell) {
    constexpr Point kSides[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};
    // A wall is enough whatever the neighbours are. Without one, a solid tile on any of the four
    // sides will do, above and below included.
    return Main::tile(cell.X, cell.Y).wall() == WallID::None && std::ranges::none_of(kSides, [cell](Point side) {
               const Tile beside = Main::tile(cell.X + side.X, cell.Y + side.Y);
               return beside.active() && Main::tileSolid[beside.type()];
           });
}

/// Where to strike for that cell to go: a tree's trunk right above the ground, as its boughs may be out of reach.
Point WeakSpotOf(Point cell) {
    const int type = Main::tile(cell.X, cell.Y).type();
    if (!TileID::Sets::IsATreeTrunk[type] && type != TileID::PalmTree) {
        return cell;
    }
    Point ground;
    WorldGen::GetTreeBottom(cell.X, cell.Y, ground.X, ground.Y);
    // Rows grow downward, so ground at row 200 gives 199, the lowest piece of the trunk.
    return {ground.X, ground.Y - 1};
}

// The first stack in the order of the inventory, so the hotbar is searched before the rest. It
// throws when there is none, so callers need not check the index.
int SlotOf(int itemType) {
    const auto found = std::ranges::find(Me().inventory, itemType, &Item::type);
    if (found == Me().inventory.end()) {
        throw ScriptFailure(fmt::format("there is no {} in the pack", ItemName(itemType)));
    }
    return ToInt(found - Me().inventory.begin());
}

// `noMelee` tells a bow or a gun from a sword that also sends out a projectile. Such a sword has
// `shoot` set too, but is still swung at close quarters.
bool IsShooter(const Item& weapon) {
    return weapon.shoot > 0 && weapon.noMelee;
}

} // namespace

void Pilot::Work(const std::function<bool()>& isDone, const std::function<void()>& act, std::string_view awaited) {
    // The test comes before the check for death, so a job whose `isDone` accepts death, as that of
    // `WalkTo` does, ends without a failure. A whole fight or a return from death fits into one
    // tick, so counters kept in `isDone` or `act` leave those frames out.
    const auto tick = [&] {
        if (isDone()) {
            return true;
        }
        if (Me().dead && !_session.sustained) {
            throw ScriptFailure(fmt::format("the player died waiting for {}", awaited));
        }
        if (Me().dead) {
            ComeBack();
        }
        if (const NPC* enemy = EnemyWithin(kThreatRange)) {
            // `Fight` takes a weapon in hand. Unless the former slot were chosen again, a dig
            // would go on with a sword.
            const int slot = Me().selectedItem;
            Fight(*enemy);
            ChooseSlot(slot);
        } else {
            act();
        }
        return false;
    };
    _session.StepUntil(tick, Session::kDefaultPatience, awaited);
    Rest();
}

void Pilot::ComeBack() {
    constexpr int kMostDeaths = 10;
    // Noted before the wait, while the player's position is still that of the death.
    const Point place = Me().Bottom().ToTileCoordinates();
    // The count is kept in the session, so it adds up over several jobs. A count of 10 still
    // passes, and 11 throws.
    if (++_session.aid.deaths > kMostDeaths) {
        throw ScriptFailure("the player dies again and again");
    }
    _session.StepUntil([] { return !Me().dead; }, Session::kDefaultPatience, "the player to come back");
    TravelTo(_session, place);
}

void Pilot::Rest() {
    _hands->LetGo();
    // Makes the next `Swing` start with its released phase, so that it begins with a fresh press.
    _swingFrames = 0;
    _session.Step(kReactionFrames);
}

bool Pilot::Steer(float goal, float slack) {
    constexpr float kBrakingFrames = 8;
    constexpr int kJumpFrames = 20;
    constexpr int kRetreatFrames = 20;
    // Judges by where the player will be eight frames on: running right at 3 pixels a frame counts
    // as 24 pixels further along, so the run is let go early and the player slides to a stop
    // instead of overshooting.
    const float way = goal - Me().Center().X - Me().velocity.X * kBrakingFrames;
    const bool near = Abs(way) <= slack;
    const bool still = Me().velocity == Vector2();
    // Being stuck means an exactly unchanged position since the last call, away from the goal. As
    // each call moves these counters on, `Steer` must be called once per frame.
    const bool stays = std::exchange(_lastPosition, Me().position) == Me().position;
    _stuckFrames = !near && stays ? _stuckFrames + 1 : 0;
    const bool stuck = _stuckFrames > 3 * kReactionFrames;
    // A jump is held for 20 frames and starts anew only after it has run out. If it moves the
    // player at all, `_stuckFrames` falls back to 0, so the retreat below follows only a jump that
    // changed nothing.
    _jumpFramesLeft = stuck && _jumpFramesLeft == 0 ? kJumpFrames : Max(_jumpFramesLeft - 1, 0);

    // Whoever is wedged under an overhang has to step back from it before a jump gets anywhere.
    if (_stuckFrames > 3 * kReactionFrames + kJumpFrames) {
        _retreatFramesLeft = kRetreatFrames;
        _stuckFrames = 0;
    }
    const bool retreats = _retreatFramesLeft > 0;
    // The last frame of the retreat prepares a jump. It starts with the next call, when the player
    // runs toward the goal again.
    if (retreats && --_retreatFramesLeft == 0) {
        _jumpFramesLeft = kJumpFrames;
    }
    const int direction = way < 0 ? -1 : 1;
    _hands->Run(near ? 0 : retreats ? -direction : direction);
    _hands->Jump(_jumpFramesLeft > 0 && !retreats);
    // `near` looks ahead and may hold in mid-run. With no velocity left there is nothing to look
    // ahead to, so the true distance is then within `slack`.
    return near && still;
}

void Pilot::Swing(Vector2 target) {
    constexpr int kPressFrames = 16;
    // One cycle is `kReactionFrames` with the button released, then 16 frames with it pressed. The
    // aim is passed on in both phases.
    const int phase = _swingFrames++ % (kReactionFrames + kPressFrames);
    _hands->Use(target, phase >= kReactionFrames);
}

void Pilot::WalkTo(float goal) {
    bool arrived = false;
    Work([&] { return arrived || Me().dead; }, [&] { arrived = Steer(goal, kOnTheSpot); }, "the player to arrive");
}

void Pilot::ChooseSlot(int slot) {
    if (Me().selectedItem == slot || Me().dead) {
        return;
    }
    // Lets go of the button first, since holding it could begin another swing and keep
    // `itemAnimation` from reaching 0.
    Rest();
    _session.StepUntil([] { return Me().itemAnimation == 0; }, Session::kDefaultPatience, "the swing to end");
    _hands->ChooseSlot(slot);
    _session.StepUntil([slot] { return Me().selectedItem == slot; }, kPageSlideFrames, "the slot to be chosen");
}

void Pilot::HoldFirst(const std::function<bool(const Item&)>& fits, std::string_view wanted) {
    for (int slot = 0; slot < GUIHotbar::kSlots; slot++) {
        if (!Me().inventory[slot].IsAir() && fits(Me().inventory[slot])) {
            return ChooseSlot(slot);
        }
    }
    // Slots from here up to 49 are searched only if nothing on the hotbar fits. What is found
    // there has to move to the hotbar before it can be chosen.
    constexpr int kMainSlots = 50;
    for (int slot = GUIHotbar::kSlots; slot < kMainSlots; slot++) {
        if (!Me().inventory[slot].IsAir() && fits(Me().inventory[slot])) {
            return ChooseSlot(BringToHand(slot));
        }
    }
    throw ScriptFailure(fmt::format("there is no {} in the pack", wanted));
}

void Pilot::HoldStrongest(int Item::* power, std::string_view wanted) {
    // Finds the highest value of that one power in the pack, and then the first item that has it.
    // Without such a tool `best` is 0, nothing fits, and `HoldFirst` throws with the name in
    // `wanted`.
    const int best = std::ranges::max(Me().inventory, {}, power).*power;
    HoldFirst([=](const Item& item) { return best > 0 && item.*power == best; }, wanted);
}

int Pilot::BringToHand(int slot) {
    Rest();
    _session.StepUntil([] { return Me().itemAnimation == 0; }, Session::kDefaultPatience, "the swing to end");
    // Looks for an empty slot from the right end of the hotbar. Slot 0 is never tested: getting
    // there means that all the others are taken, and the last slot is used then.
    int free = GUIHotbar::kSlots - 1;
    while (free > 0 && !Me().inventory[free].IsAir()) {
        free--;
    }
    free = free == 0 ? GUIHotbar::kSlots - 1 : free;
    ShowInventory(true);
    _hands->MoveItem(slot, free);
    ShowInventory(false);
    return free;
}

void Pilot::Hold(int itemType) {
    HoldFirst([itemType](const Item& item) { return item.type == itemType; }, ItemName(itemType));
}

void Pilot::LeaveConversation() {
    constexpr int kFramesToMoveOn = 120;
    Rest();
    // If the label is not on the screen there is nothing to tap, and only the wait remains.
    if (const auto close = _session.Texts().Find(Language::GetTextValue(InterfaceText::Close))) {
        TapAt(_session, *close);
    }
    _session.Step(kFramesToMoveOn);
}

void Pilot::WorkOn(Point cell, const std::function<bool()>& isDone, std::string_view awaited) {
    const Vector2 target = MiddleOf(cell);
    const auto act = [&] {
        // What lies deep in a hole is only in reach from above it.
        const bool isDeep = target.Y > Me().Bottom().Y + kHandsDepth;
        if (Me().talkNPC >= 0) {
            LeaveConversation();
        } else if (Steer(target.X, isDeep ? kOnTheSpot : kArmsLength)) {
            Swing(target);
        } else {
            // Keeps the aim on the cell with the button released until the player has arrived.
            _hands->Use(target, false);
        }
    };
    Work(isDone, act, fmt::format("{} at {},{}", awaited, cell.X, cell.Y));
}

void Pilot::Dig(Point cell) {
    if (!TryDig(cell, Session::kDefaultPatience)) {
        throw ScriptFailure(fmt::format("the tile at {},{} does not break", cell.X, cell.Y));
    }
}

bool Pilot::TryDig(Point cell, int frames) {
    const auto isGone = [cell] { return !Main::tile(cell.X, cell.Y).active(); };
    if (isGone()) {
        return true;
    }
    // The tool follows from the tile in `cell`, even if the strokes land elsewhere. For a tree
    // they go to the foot of the trunk, and the job is done once the cell that was asked for is
    // empty.
    const int type = Main::tile(cell.X, cell.Y).type();
    if (Main::tileAxe[type]) {
        HoldStrongest(&Item::axe, "axe");
    } else if (Main::tileHammer[type]) {
        HoldStrongest(&Item::hammer, "hammer");
    } else {
        HoldStrongest(&Item::pick, "pickaxe");
    }
    // `frames` goes down once per tick in which the tile still stands: with 2, the action runs
    // twice and the third test ends the work. Fights are not counted, as each takes up a single
    // tick.
    WorkOn(WeakSpotOf(cell), [&] { return isGone() || frames-- == 0; }, "the tile to break");
    return isGone();
}

void Pilot::Build(int itemType, Point cell) {
    Item sample;
    sample.SetDefaults(itemType);
    const auto isBlock = [](int tile) { return Main::tileSolid[tile] && !Main::tileFrameImportant[tile]; };
    const auto isBuilt = [&] {
        const Tile tile = Main::tile(cell.X, cell.Y);
        return sample.createWall > 0 ? tile.wall() == sample.createWall
                                     : tile.active() && (tile.type() == sample.createTile ||
                                                         (isBlock(tile.type()) && isBlock(sample.createTile)));
    };
    // Nothing stands on a slope.
    const Tile tile = Main::tile(cell.X, cell.Y);
    // A sloped or half block would already pass `isBuilt`, so it is dug out here and then built
    // anew as a whole one.
    if (sample.createTile >= 0 && isBlock(sample.createTile) && tile.active() &&
        (tile.halfBrick() || tile.slope() != 0)) {
        Dig(cell);
    }
    const bool isSolid = sample.createTile >= 0 && isBlock(sample.createTile);
    // Calls itself downward until a cell has support, then builds on the way back up. With open
    // air above ground at row 103, a block at row 100 leads to 101 and 102. Row 102 touches the
    // ground and is placed first, then 101, then 100.
    if (isSolid && !isBuilt() && HangsInAir(cell)) {
        Build(itemType, {cell.X, cell.Y + 1});
    }
    constexpr int kMostTries = 12;
    for (int tries = 0; !isBuilt(); tries++) {
        if (tries == kMostTries) {
            throw ScriptFailure(fmt::format("{} can't be placed at {},{}", ItemName(itemType), cell.X, cell.Y));
        }
        if (isSolid && IsWithin(Me(), cell)) {
            StepAside(cell, tries);
        }
        constexpr int kPatience = 300;
        int frames = 0;
        // A fight may have led the player there, or away.
        const auto isOutOfReach = [&] {
            return !Me().IsInTileInteractionRange(cell.X, cell.Y, TileReachCheckSettings::Simple());
        };
        const auto isThwarted = [&] {
            // Up to 300 ticks are left for the placing to succeed by itself. After that the try
            // ends only if something explains the delay: a creature in the cell, too great a
            // distance, or the player's own body in the way of a block.
            return frames++ > kPatience && (OccupantOf(cell) || isOutOfReach() || (isSolid && IsWithin(Me(), cell)));
        };
        // Taken in hand again for each try, because `DriveAway` leaves the player holding a
        // weapon.
        Hold(itemType);
        WorkOn(cell, [&] { return isBuilt() || isThwarted(); }, ItemName(itemType));
        if (!isBuilt() && OccupantOf(cell)) {
            DriveAway(cell);
        }
        if (!isBuilt() && isOutOfReach()) {
            // If there is nowhere to stand beside the cell, the destination is the tile at the
            // player's own feet, and the next try starts from there.
            TravelTo(_session, StandBeside(cell).value_or(Me().Bottom().ToTileCoordinates()));
        }
    }
}

void Pilot::StepAside(Point cell, int tries) {
    constexpr int kStride = 3;
    const Tile before = Main::tile(cell.X - 1, cell.Y);
    const bool isBuiltUp = before.active() && Main::tileSolid[before.type()];
    // From the foot of a slope, the way back may lead onto the wall again.
    const int side = isBuiltUp == (tries % 2 == 0) ? -1 : 1;
    WalkTo(MiddleOf({cell.X + side * kStride, cell.Y}).X);
}

void Pilot::DriveAway(Point cell) {
    // The chase may lead away from the building site, so the way back is noted first.
    const float place = Me().Center().X;
    const Vector2 target = MiddleOf(cell);
    const auto strike = [&] {
        // Looked up on every tick, as the creature may leave and another may take its place.
        const NPC* occupant = OccupantOf(cell);
        if (Me().talkNPC >= 0) {
            LeaveConversation();
        } else if (occupant && occupant->isLikeATownNPC()) {
            // Nothing drives residents away, and a tap on them starts a conversation, which keeps them there.
            _hands->Use(target, false);
        } else {
            Steer(target.X, kOnTheSpot);
            Swing(target);
        }
    };
    HoldWeapon();
    Work([cell] { return !OccupantOf(cell); }, strike, "room to build");
    WalkTo(place);
}

void Pilot::SwingDoor(Point cell, bool open) {
    constexpr int kFramesBetweenTries = 30;
    int frames = 0;
    const auto tryNowAndThen = [&] {
        // Taps on counts 0, 30, 60 and so on, which gives each tap time to show in the tile's type
        // before the next one.
        if (frames++ % kFramesBetweenTries == 0) {
            _hands->Interact(MiddleOf(cell));
        }
    };
    Work([&] { return Main::tile(cell.X, cell.Y).type() == (open ? TileID::OpenDoor : TileID::ClosedDoor); },
         tryNowAndThen, "the door to swing");
}

void Pilot::TalkTo(int npcType) {
    constexpr int kFramesBetweenTries = 30;
    // Goes up only on ticks when `Steer` reports arrival, since `&&` skips it otherwise. The first
    // tap therefore comes at once on arrival, and further ones after every 30 such ticks.
    int frames = 0;
    const auto approach = [&] {
        // Found anew on each tick, as residents walk about. While there is none of that type the
        // player stands still, and the patience of `Work` sets the limit.
        const int slot = NPC::FindFirstNPC(npcType);
        if (slot < 0) {
            _hands->Run(0);
        } else if (Steer(Main::npc[slot].Center().X, kArmsLength) && frames++ % kFramesBetweenTries == 0) {
            _hands->Interact(Main::npc[slot].Center());
        }
    };
    Work([&] { return Me().talkNPC >= 0 && Main::npc[Me().talkNPC].type == npcType; }, approach, "the conversation");
}

void Pilot::Gather(int itemType) {
    constexpr int kLongestErrandFrames = 400;
    for (const Item& item : Main::item) {
        const auto liesNear = [&] {
            // `item` refers to the game's own entry, so this follows it live: the walk ends when
            // the item is picked up or gets 400 pixels away.
            return item.active && item.type == itemType &&
                   Vector2::Distance(item.Center(), Me().Center()) < kGatheringRange;
        };
        // What has landed out of reach is left there.
        int frames = 0;
        const auto isOutOfReach = [&] {
            return frames++ > kLongestErrandFrames || IsBrink(SignOf(item.Center().X - Me().Center().X));
        };
        if (liesNear()) {
            Work([&] { return !liesNear() || isOutOfReach(); }, [&] { Steer(item.Center().X, kOnTheSpot); },
                 "the item to be picked up");
        }
    }
}

void Pilot::HoldWeapon() {
    const auto isWeapon = [](const Item& item) {
        // Tools and ammunition can carry damage too, so damage alone would let a pickaxe or a
        // stack of arrows pass for a weapon.
        return item.damage > 0 && item.pick + item.axe + item.hammer == 0 && item.ammo == AmmoID::None;
    };
    HoldFirst(isWeapon, "weapon");
}

bool Pilot::Watch(int frames, const std::function<bool()>& isThere) {
    bool found = false;
    // Looks before it counts, so even with `frames` at 0 there is one look, and a find on the last
    // tick still counts.
    Work([&] { return (found = isThere()) || frames-- == 0; }, [this] { _hands->LetGo(); }, "something to turn up");
    return found;
}

bool Pilot::Fight(const NPC& enemy) {
    HoldWeapon();
    const bool shoots = IsShooter(Me().HeldItem());
    Fighter fighter(*_hands);
    const float range = shoots ? kShootingRange : kHuntingRange;
    int frame = 0;
    // Ends after 600 frames, at the player's death, or once the enemy is dead, hidden or out of
    // range, so a return does not prove a kill. If the first test fails, `frame` stays 0 and the
    // result is false.
    for (; frame < kLongestFightFrames && !Me().dead && IsEnemyWithin(enemy, range); frame++) {
        if (shoots) {
            fighter.Fight(enemy);
            _session.Step();
            continue;
        }
        Steer(enemy.Center().X, kSwordsLength);
        // Only the direction counts, and a finger far from the player might land on a control.
        Swing(Me().Center() + (enemy.Center() - Me().Center()).SafeNormalize(Vector2::UnitX) * kSwordsLength);
        _session.Step();
    }
    Rest();
    return frame > 0;
}

bool Pilot::Hunt(int frames) {
    HoldWeapon();
    const NPC* quarry = nullptr;
    for (int frame = 0; frame < frames && quarry == nullptr; frame++) {
        // Uses the same two ranges as `Fight`, so that a quarry found here is not turned down
        // there for its distance alone.
        quarry = EnemyWithin(IsShooter(Me().HeldItem()) ? kShootingRange : kHuntingRange);
        _session.Step();
    }
    if (quarry != nullptr) {
        Fight(*quarry);
    }
    // True means that an enemy came, not that it was killed.
    return quarry != nullptr;
}

void Pilot::ShowInventory(bool open) {
    // The control is a toggle, so using it on an inventory that is already as wanted would undo
    // that.
    if (Main::playerInventory() != open) {
        _session.StepUntil([] { return Me().itemAnimation == 0; }, Session::kDefaultPatience, "the swing to end");
        _hands->ToggleInventory();
        _session.Step(kPageSlideFrames);
    }
    if (Main::playerInventory() != open) {
        throw ScriptFailure("the inventory did not answer");
    }
}

void Pilot::TidyPack(const std::function<bool(const Item&)>& isWanted) {
    constexpr int kCursorSlot = 58;
    ShowInventory(true);
    for (int slot = GUIHotbar::kSlots; slot < kCursorSlot; slot++) {
        const Item& item = Me().inventory[slot];
        // The type is copied before the click, because `item` refers to the slot itself, whose
        // content the click changes.
        if (const int type = item.type; !item.IsAir() && !isWanted(item)) {
            _hands->TrashItem(slot);
            if (Me().trashItem.type != type) {
                throw ScriptFailure(fmt::format("{} did not get into the trash can", ItemName(type)));
            }
        }
    }
    ShowInventory(false);
}

void Pilot::Throw(int itemType, Vector2 target) {
    const int slot = SlotOf(itemType);
    ShowInventory(true);
    // Converted only after the inventory has opened, since the view may have moved during those
    // frames.
    _hands->ThrowItem(slot, WorldOnScreen(target));
    ShowInventory(false);
}

void Pilot::Craft(int itemType) {
    // What the narrow page shows without scrolling.
    constexpr int kCellsInSight = 20;
    const List<int>& cells = GUIInstance::Active->GUICrafting->FilteredItems;
    // A cell holds a position in `availableRecipe`, which in turn holds an index into `recipe`.
    // The position must be checked before that double lookup, as the cell may be used up or lie
    // past the end of a list that has shrunk.
    const bool isInSight = std::ranges::any_of(cells | std::views::take(kCellsInSight), [itemType](int position) {
        return position != GUICrafting::kUsedUp && position < Main::numAvailableRecipes() &&
               Main::recipe[Main::availableRecipe()[position]].createItem.type == itemType;
    });
    if (!CraftAny({itemType}, !isInSight)) {
        throw ScriptFailure(
            fmt::format("{} is not on the crafting page, which must be open and its station near", ItemName(itemType)));
    }
}

bool Pilot::CraftAny(const List<int>& itemTypes, bool search) {
    const auto typeOf = [](int position) { return Main::recipe[Main::availableRecipe()[position]].createItem.type; };
    GUICrafting& page = *GUIInstance::Active->GUICrafting;
    if (search) {
        const auto positions = std::views::iota(0, Main::numAvailableRecipes());
        // Follows the order of the available recipes, not that of `itemTypes`. If several of the
        // items can be made, the earliest recipe decides which name is typed.
        const auto found = std::ranges::find_if(positions, [&](int at) { return itemTypes.Contains(typeOf(at)); });
        if (found == positions.end()) {
            return false;
        }
        if (const std::string& name = Lang::GetItemNameValue(typeOf(*found)); page.Filter.SearchTerm != name) {
            _hands->SearchRecipes(name);
        }
    }
    // During the search a blow may have driven the player out of the workshop.
    for (int cell = 0; cell < page.FilteredItems.Count(); cell++) {
        const int position = page.FilteredItems[cell];
        if (position != GUICrafting::kUsedUp && position < Main::numAvailableRecipes() &&
            itemTypes.Contains(typeOf(position))) {
            _hands->Craft(cell);
            // Reports that a matching cell was found and worked, not that the product has reached
            // the pack.
            return true;
        }
    }
    return false;
}

void Pilot::ShowAllRecipes() {
    if (!GUIInstance::Active->GUICrafting->Filter.SearchTerm.empty()) {
        _hands->SearchRecipes("");
    }
}

void Pilot::Wear(int itemType) {
    const int slot = SlotOf(itemType);
    ShowInventory(true);
    _hands->Wear(slot);
    ShowInventory(false);
    // Checks the armor slots themselves, as the click reports nothing about whether the item was
    // accepted.
    if (std::ranges::find(Me().armor, itemType, &Item::type) == Me().armor.end()) {
        throw ScriptFailure(fmt::format("{} did not go on", ItemName(itemType)));
    }
}

void Pilot::PutOnHotbar(int itemType, int slot) {
    const int from = SlotOf(itemType);
    if (from == slot) {
        return;
    }
    ShowInventory(true);
    _hands->MoveItem(from, slot);
    ShowInventory(false);
    if (Me().inventory[slot].type != itemType) {
        // Slots count from 0 in the code but from 1 in the message, so slot 0 is reported as slot
        // 1.
        throw ScriptFailure(fmt::format("{} did not get into slot {}", ItemName(itemType), slot + 1));
    }
}

} // namespace sod::playtest
