/*
 * Holds up to two hats on a rack tile and shows each on an invisible player. Clicks, framing and
 * the breakability test all go through the rack's top left cell to find the entity. TryFitting
 * picks a peg and passes the hat to Wear. Draw dresses the same doll player again for each peg, so
 * whatever the first hat set up has to be set anew for the second.
 */
#include "game/world/tileentities/TEHatRack.h"

#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/SlotRequests.h"
#include "game/world/tileentities/Furniture.h"

namespace sod {
namespace {

namespace Context = ItemSlot::Context;

constexpr int kPegs = 2;
/// From the middle of the base, on a rack that faces right.
constexpr Array<Point, kPegs> kPegOffsets{Point(-14, -2), Point(12, 16)};

/// The hat that makes way when both pegs are taken.
int hatTargetSlot = 0;

} // namespace

TEHatRack::TEHatRack()
    : TileEntityKind(
          Rules{kPegs, FitsHatRack, Context::HatRackHat, Context::HatRackDye, MessageID::TEHatRackItemSync}) {}

bool TEHatRack::FitsHatRack(const Item& item) {
    return item.maxStack <= 1 && item.headSlot > 0;
}

void TEHatRack::OnPlayerInteraction(Player& player, int clickX, int clickY) {
    const WorldGen::Footprint rack = Furniture::Around(kObject, clickX, clickY);
    if (const int id = Find(rack.left, rack.top); id != -1) {
        BasicOpenCloseInteraction(player, rack.left + 1, rack.top + 1, id);
    }
}

void TEHatRack::Framing_CheckTile(int callX, int callY) {
    const WorldGen::Footprint rack = Furniture::Around(kObject, callX, callY);
    if (!Furniture::HasFallen(rack)) {
        return;
    }
    // DropOutfit needs the entity, so it runs before Kill.
    if (const TEHatRack* entity = At(rack.left, rack.top)) {
        entity->DropOutfit(kObject);
    }
    Kill(rack.left, rack.top);
    Furniture::Break(rack, ItemID::HatRack);
}

bool TEHatRack::IsBreakable(int clickX, int clickY) {
    const WorldGen::Footprint rack = Furniture::Around(kObject, clickX, clickY);
    const TEHatRack* entity = At(rack.left, rack.top);
    // A rack without an entity has no hats to lose and counts as breakable.
    return entity == nullptr || !entity->ContainsItems();
}

bool TEHatRack::TryFitting(std::span<Item> inv, int, int slot, bool justCheck) {
    Item& hat = inv[slot];
    if (justCheck || !FitsHatRack(hat)) {
        return FitsHatRack(hat);
    }

    // Free pegs fill in order, 0 and then 1, which leaves the turn at 0. A third hat therefore
    // replaces the older one, and a fourth goes to peg 1.
    int target = _items[0].IsAir() ? 0 : _items[1].IsAir() ? 1 : hatTargetSlot;
    hatTargetSlot = (target + 1) % kPegs;
    for (int peg = 0; peg < kPegs; peg++) {
        // A peg that has the same type of hat overrides the choice, even while the other peg is
        // free.
        target = _items[peg].type == hat.type ? peg : target;
    }
    Wear(hat, target);
    return true;
}

void TEHatRack::Draw(int tileLeftX, int tileTopY) {
    const int facing = Furniture::Around(kObject, tileLeftX, tileTopY).StyleColumn() % 4 == 1 ? 1 : -1;
    // 24 and 64 pixels lead to the middle of the base, as the rack is three tiles wide and four
    // high.
    const Vector2 base = Point(tileLeftX, tileTopY).ToWorldCoordinates(24, 64);
    Player& doll = DollPlayer();
    doll.isHatRackDoll = true;

    // Each hat is worn by somebody invisible.
    for (int peg = 0; peg < kPegs; peg++) {
        // A rack that faces left mirrors its pegs: -14 becomes 14, and the height stays.
        const Point offset(kPegOffsets[peg].X * facing, kPegOffsets[peg].Y);
        // Both pegs share one doll, so only the first may advance its animation. Otherwise it
        // would run at double speed.
        const ScopedValue<bool> animateOnce(doll.skipAnimatingValuesInPlayerFrame, peg > 0);
        doll.armor[0] = _items[peg];
        doll.dye[0] = _dyes[peg];
        doll.ResetEffects();
        doll.ResetVisibleAccessories();
        doll.invis = true;
        doll.UpdateDyes();
        doll.DisplayDollUpdate();
        doll.PlayerFrame();
        // On a rack that faces right, the offsets -14 and 12 turn the first hat left and the
        // second right.
        doll.direction = SignOf(offset.X);
        DrawDollPlayer(base + offset.ToVector2());
    }
}

void TEHatRack::DrawInner(Player& player, SpriteBatch& spriteBatch) {
    Main::inventoryScale() = 0.72f;
    DrawSlotPairSet(player, spriteBatch, kPegs, 0, 3.5f, 0.5f, Context::HatRackHat);
}

} // namespace sod
