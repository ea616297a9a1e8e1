// The great mimics of the hallow, the evils and the jungle: how a key in a chest calls one, and how it fights.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/Gore.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Fighters.h"
#include "game/items/chests/ChestPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/messages/Containers.h"
#include "game/state/messages/Events.h"
#include "game/world/collision/LineOfSight.h"

namespace sod {
namespace {

// Runs a chest-like ambusher as a state machine kept in npc.ai, whose first slot names the state.
// From its disguise it wakes into hopping, the hub from which a timer picks a crouch, a leap, a
// charge or, in one kind of world, a shower of items; these lead back to hopping, the leap by way
// of a dive. The tick first clears the flags that states set and then runs one handler, so a
// handler must set what it needs again each tick. The second half turns a chest that holds a lone
// key into such a mimic.
constexpr float kWakeTicks = 36;
constexpr float kChaseTicks = 210;
constexpr float kMoveTicks = 180;

// Wraps the NPC and adds no state of its own. ai[2] is shared: a chase timer while hopping, a flag
// while diving and a count while charging. That works because Enter clears it in between.
struct BigMimic : BigMimicView<NPC> {
    // The saved and sent value of each state; the dive has none of its own among the whole numbers.
    static constexpr float kDisguised = 0;
    static constexpr float kWaking = 1;
    static constexpr float kHopping = 2;
    static constexpr float kCrouching = 3;
    static constexpr float kLeaping = 4;
    // Stored and compared as this same float, so equality is exact. Cutting it to a whole number
    // would turn a dive into a leap.
    static constexpr float kDiving = 4.1f;
    static constexpr float kReturning = 5;
    static constexpr float kCharging = 6;
    static constexpr float kVictorious = 7;
    static constexpr float kFiring = 8;

    float& chaseTicks() const { return npc.ai[2]; }
    float& isInTheOpen() const { return npc.ai[2]; }
    float& bounds() const { return npc.ai[2]; }
    /// Every third hop is a big one.
    float& hops() const { return npc.ai[3]; }

    void Enter(float state) const {
        npc.ai = {state, 0, 0, 0};
        npc.netUpdate = true;
    }
    /// Drifts through walls, untouched by blows.
    void Float() const {
        npc.noGravity = npc.noTileCollide = true;
        npc.knockBackResist = 0;
    }
};

void HopAfterTarget(BigMimic mimic) {
    NPC& npc = mimic.npc;
    npc.TargetClosest();
    npc.velocity.X *= 0.85f;
    // This share sets both pace and speed. At full health it waits out 45 ticks and hops at 3;
    // near death it waits about 15 and hops at nearly 7.
    const float health = npc.life / ToFloat(npc.lifeMax);
    // Hops come faster the more it is hurt.
    if (++mimic.ticks() <= health * 30 + 15) {
        return;
    }
    float lift = SeesTargetCenter(npc) ? 4 : 6;
    float speed = (1 - health) * 4 + 3;
    if (++mimic.hops() >= 3) {
        mimic.hops() = 0;
        lift *= 2;
        speed *= 0.5f;
    }
    mimic.ticks() = 0;
    npc.velocity = {speed * npc.direction, npc.velocity.Y - lift};
    npc.netUpdate = true;
}

// Holds at least `least` pixels a tick in the faced direction, even if it was moving the other
// way: facing right at -2 with a `least` of 8, it is set to 8 at once.
void KeepAhead(NPC& npc, float drag, float least) {
    npc.knockBackResist = 0;
    npc.velocity.X *= drag;
    // With no direction the line below would multiply the speed by 0 and stop it.
    if (npc.direction != 0) {
        npc.velocity.X = Max(npc.velocity.X * npc.direction, least) * npc.direction;
    }
}

void ChooseMove(BigMimic mimic) {
    NPC& npc = mimic.npc;
    float move = BigMimic::kCrouching;
    switch (Main::rand().Next(3)) {
    // A jungle mimic in such a world fires in half of these cases, 1 in 6 of its choices overall;
    // otherwise this case is a crouch.
    case 0:
        if (Main::tenthAnniversaryWorld && npc.type == NPCID::BigMimicJungle && OneIn(2)) {
            move = BigMimic::kFiring;
        }
        break;
    case 1:
        move = BigMimic::kLeaping;
        npc.noTileCollide = true;
        npc.velocity.Y = -8;
        break;
    default:
        move = BigMimic::kCharging;
        break;
    }
    mimic.Enter(move);
}

void Hop(BigMimic mimic) {
    NPC& npc = mimic.npc;
    // It leaves beyond 600 pixels, and Return hands back within 200, a gap that keeps it from
    // flickering between the two. Enter has also cleared the chase timer, so ChooseMove cannot
    // replace the new state further down.
    if (TargetDistance(npc) > 600) {
        mimic.Enter(BigMimic::kReturning);
    }
    if (IsOnGround(npc)) {
        HopAfterTarget(mimic);
    } else {
        KeepAhead(npc, 0.99f, 1);
    }
    if (++mimic.chaseTicks() > kChaseTicks && IsOnGround(npc) && Main::LogicHost()) {
        ChooseMove(mimic);
    }
}

/// It cannot be hurt, and in expert worlds it turns projectiles back.
void Crouch(BigMimic mimic) {
    NPC& npc = mimic.npc;
    npc.dontTakeDamage = true;
    npc.velocity.X *= 0.85f;
    if (++mimic.ticks() >= kMoveTicks && Main::LogicHost()) {
        npc.ai[0] = BigMimic::kHopping;
        mimic.ticks() = 0;
        npc.netUpdate = true;
    }
    if (Main::expertMode()) {
        npc.ReflectProjectiles(npc.Hitbox());
        npc.reflectsProjectiles = true;
    }
}

void Leap(BigMimic mimic) {
    NPC& npc = mimic.npc;
    mimic.Float();
    npc.direction = npc.spriteDirection = npc.velocity.X < 0 ? -1 : 1;
    npc.TargetClosest();
    const Vector2 way = ToTarget(npc);
    // First it makes for a point 350 pixels above the target. Being over 300 above and within 40
    // sideways is enough, so it need not hit that point exactly. Then it swoops at 8 for 7 ticks
    // before Dive takes over.
    if (mimic.isAbove() == 1) {
        const Vector2 dive = WithLength(way, 8);
        Blend(npc, dive, 4);
        if (++mimic.ticks() > 6 && Main::LogicHost()) {
            const float hops = mimic.hops();
            mimic.Enter(BigMimic::kDiving);
            mimic.hops() = hops;
            npc.velocity = dive;
        }
    } else if (Abs(way.X) < 40 && way.Y > 300) {
        if (Main::LogicHost()) {
            mimic.ticks() = 0;
            mimic.isAbove() = 1;
            npc.netUpdate = true;
        }
    } else {
        Blend(npc, WithLength(way - Vector2(0, 350), 12), 5);
    }
}

/// It falls through the ground until it has seen its target in the open.
void Dive(BigMimic mimic) {
    NPC& npc = mimic.npc;
    npc.knockBackResist = 0;
    // Once set, it stays set for the rest of the dive: from then on tiles stop the fall, even if
    // the target is hidden again.
    if (mimic.isInTheOpen() == 0 && SeesTargetCenter(npc) && !IsInsideTiles(npc)) {
        mimic.isInTheOpen() = 1;
    }
    // It counts as down when its feet have reached the height of the target's head or its fall has
    // stopped. After more than 10 such ticks it goes on hopping, or floats out by way of Return if
    // it is stuck in tiles.
    const bool hasLanded = npc.TargetPlayer().position.Y <= npc.position.Y + npc.height || npc.velocity.Y <= 0;
    if (!hasLanded) {
        if (mimic.isInTheOpen() == 0) {
            mimic.Float();
        }
    } else if (++mimic.ticks() > 10 && Main::LogicHost()) {
        mimic.Enter(IsInsideTiles(npc) ? BigMimic::kReturning : BigMimic::kHopping);
    }
    npc.velocity.Y = Min(npc.velocity.Y + 0.2f, 16);
}

void Return(BigMimic mimic) {
    NPC& npc = mimic.npc;
    mimic.Float();
    npc.direction = npc.spriteDirection = npc.velocity.X > 0 ? 1 : -1;
    const Vector2 way = ToTarget(npc) - Vector2(0, 4);
    if (way.Length() < 200 && !IsInsideTiles(npc) && Main::LogicHost()) {
        mimic.Enter(BigMimic::kHopping);
    }
    // Within 10 pixels it takes the rest of the way as its speed, so it does not swing past the
    // target.
    Blend(npc, way.Length() > 10 ? WithLength(way, 10) : way, 4);
}

/// The higher its target, the higher it bounds.
float BoundLift(const NPC& npc) {
    // Positive when the target's feet are above its centre. At 100 the steps 0, 1 and 2 apply and
    // add 1.25, 1.5 and 1.75, which gives 8.5. Beyond 200 the lift ends at 15.25, or 17.25 with
    // the target out of sight.
    const float height = npc.Center().Y - npc.TargetPlayer().Bottom().Y;
    float lift = 4;
    for (int step = 0; step <= 5 && height > 40 * step; ++step) {
        lift += 1.25f + 0.25f * step;
    }
    return lift + (SeesTargetCenter(npc) ? 0 : 2);
}

void Charge(BigMimic mimic) {
    NPC& npc = mimic.npc;
    npc.knockBackResist = 0;
    if (IsOnGround(npc)) {
        npc.TargetClosest();
        npc.velocity.X *= 0.8f;
        if (++mimic.ticks() > 5) {
            mimic.ticks() = 0;
            npc.velocity = {12 * npc.direction, npc.velocity.Y - BoundLift(npc)};
            ++mimic.bounds();
            npc.netUpdate = true;
        }
    } else {
        KeepAhead(npc, 0.98f, 8);
    }
    // Bounds are counted at take-off, so the ground test lets the third one finish before it
    // returns to hopping.
    if (mimic.bounds() >= 3 && IsOnGround(npc) && Main::LogicHost()) {
        mimic.Enter(BigMimic::kHopping);
    }
}

// Life and defence are set again each tick, so that blows do not cut the fade short. From opaque
// to unseen takes 37 ticks, and no branch of the tick leaves this state.
void FadeOut(NPC& npc) {
    npc.life = npc.lifeMax;
    npc.damage = 0;
    npc.defense = 9999;
    npc.noTileCollide = true;
    npc.alpha = Min(npc.alpha + 7, 255);
    npc.velocity.X *= 0.98f;
}

void ThrowItem(const NPC& npc, int type) {
    const int slot =
        Item::NewItem(npc.GetItemSource_Loot(), npc.position, npc.width, npc.height, type, 1, false, -1, true);
    if (slot >= Main::maxItems) {
        return;
    }
    const float speed = ToFloat(RandomBetween(10, 25));
    const Vector2 aim = ToTarget(npc) - Vector2(0, 120) + RandomOffset(50) * 0.1f;
    Item& item = Main::item[slot];
    item.velocity = WithLength(aim, speed) + RandomOffset(50) * 0.1f;
    item.noGrabDelay = 100;
    NetMessage::SendItem(slot);
}

void FireStuff(BigMimic mimic) {
    constexpr int kItemsPerShot = 10;
    NPC& npc = mimic.npc;
    npc.velocity.X *= 0.85f;
    ++mimic.ticks();
    if (!Main::LogicHost()) {
        return;
    }
    // The end is tested first, so the shots fall on ticks 20 to 160: 8 of them, or 80 items in
    // all.
    if (!Main::tenthAnniversaryWorld || mimic.ticks() >= kMoveTicks) {
        npc.ai[0] = BigMimic::kHopping;
        mimic.ticks() = 0;
        npc.netUpdate = true;
    } else if (ToInt(mimic.ticks()) % 20 == 0) {
        for (int i = 0; i < kItemsPerShot; ++i) {
            ThrowItem(npc, Main::rand().NextFromList(ItemID::Sets::ItemsForStuffCannon));
        }
    }
}

// Looks for another target before it answers, so true means that the new choice is dead too. That
// choice stays set for the caller.
bool IsTargetDead(NPC& npc) {
    if (!npc.TargetPlayer().dead) {
        return false;
    }
    npc.TargetClosest();
    return npc.TargetPlayer().dead;
}

/// The one key that is all the chest holds, or nothing.
int FindLoneKey(const Chest& chest) {
    const Tile tile = Main::tile(chest.x, chest.y);
    const bool isShadowy = tile.type() == TileID::Containers && IsBetween(tile.frameX(), 180, 251);
    if (!TileID::Sets::BasicChest[tile.type()] || isShadowy) {
        return ItemID::None;
    }
    int key = ItemID::None;
    for (const Item& item : chest.item) {
        if (item.type <= 0 || item.stack <= 0) {
            continue;
        }
        const bool isKey = IsAnyOf(item.type, {ItemID::LightKey, ItemID::NightKey});
        // A stray item, a stack of two keys or a second key spoils the chest; empty slots do not
        // count.
        if (!isKey || item.stack > 1 || key != ItemID::None) {
            return ItemID::None;
        }
        key = item.type;
    }
    return key;
}

/// Takes the chest out of the world, with what it holds, and tells the clients.
void RemoveChest(int index, Point corner) {
    // Read before the tiles go, because the message sent at the end needs their type. The contents
    // are blanked and not dropped, so the key is spent.
    const NetMessage::ContainerEdit edit = NetMessage::BreakingOf(Main::tile(corner.X, corner.Y).type());
    for (Item& item : Main::chest[index]->item) {
        item = Item();
    }
    Chest::DestroyChest(corner.X, corner.Y);
    for (int x = corner.X; x <= corner.X + 1; ++x) {
        for (int y = corner.Y; y <= corner.Y + 1; ++y) {
            if (TileID::Sets::BasicChest[Main::tile(x, y).type()]) {
                Main::tile(x, y).ClearTile();
            }
        }
    }
    Send(NetMessage::ContainerChange{.edit = edit, .cell = corner, .chest = index});
    NetMessage::SendTileSquare(-1, corner.X, corner.Y, 3);
}

// Treats whatever is not the light key as the night key, which holds because FindLoneKey returns
// just these two or nothing. The jungle kind is not summoned this way.
int MimicFor(int key) {
    return key == ItemID::LightKey ? NPCID::BigMimicHallow
           : WorldGen::crimson     ? NPCID::BigMimicCrimson
                                   : NPCID::BigMimicCorruption;
}

} // namespace

void AI_087_BigMimics(NPC& npc) {
    const BigMimic mimic{npc};
    npc.dontTakeDamage = npc.noGravity = npc.noTileCollide = npc.reflectsProjectiles = false;
    // Comes before the handlers, since several of them then put the resistance to 0 for their own
    // tick.
    Fighters::SetKnockBackShare(npc, 0.2f);
    if (npc.ai[0] != BigMimic::kVictorious && IsTargetDead(npc)) {
        mimic.Enter(BigMimic::kVictorious);
    }

    const float state = npc.ai[0];
    if (state == BigMimic::kDisguised) {
        npc.TargetClosest();
        if (npc.velocity.X != 0 || npc.velocity.Y > 100 || npc.justHit || TargetDistance(npc) < 80) {
            npc.ai[0] = BigMimic::kWaking;
            mimic.ticks() = 0;
            npc.netUpdate = true;
        }
    } else if (state == BigMimic::kWaking) {
        if (++mimic.ticks() > kWakeTicks) {
            npc.ai[0] = BigMimic::kHopping;
            mimic.ticks() = 0;
            npc.netUpdate = true;
        }
    } else if (state == BigMimic::kHopping) {
        Hop(mimic);
    } else if (state == BigMimic::kCrouching) {
        Crouch(mimic);
    } else if (state == BigMimic::kLeaping) {
        Leap(mimic);
    } else if (state == BigMimic::kDiving) {
        Dive(mimic);
    } else if (state == BigMimic::kReturning) {
        Return(mimic);
    } else if (state == BigMimic::kCharging) {
        Charge(mimic);
    } else if (state == BigMimic::kVictorious) {
        FadeOut(npc);
    } else if (state == BigMimic::kFiring) {
        FireStuff(mimic);
    }
}

bool NPC::BigMimicSummonCheck(int x, int y, Player& user) {
    const int index = Main::LogicHost() && Main::hardMode ? Chest::FindChest(x, y) : -1;
    const int key = index >= 0 ? FindLoneKey(*Main::chest[index]) : ItemID::None;
    if (key == ItemID::None) {
        return false;
    }

    const Tile tile = Main::tile(x, y);
    // Worked out before the chest goes, as it reads the frames. With 36 to a chest, a frameX of 54
    // leaves 18, so the tile is in the right column and x drops by one.
    const Point corner{x - (tile.frameX() % 36 != 0), y - (tile.frameY() % 36 != 0)};
    RemoveChest(index, corner);
    // One tile right of the corner and two down is the middle of the chest's bottom edge.
    const int slot = NewNPC(user.GetNPCSource_TileInteraction(corner.X, corner.Y), corner.X * kTileSize + 16,
                            corner.Y * kTileSize + 32, MimicFor(key));
    if (slot < Main::maxNPCs) {
        NPC& mimic = Main::npc[slot];
        SendToClients(mimic);
        mimic.BigMimicSpawnSmoke();
    }
    return false;
}

void NPC::BigMimicSpawnSmoke() {
    if (Main::NetHost()) {
        Send(NetMessage::DeedDone{.doer = whoAmI, .deed = NetMessage::WorldDeed::MimicSmoke});
        return;
    }
    for (int i = 0; i < 20; ++i) {
        Dust& puff = Dust::NewDustDirect(position, width, height, DustID::Shadow, 0, 0, 50, {}, 1.5f);
        puff.velocity *= 2;
        puff.noGravity = true;
    }
    for (int column = 0; column < 3; ++column) {
        for (int row = 0; row < 2; ++row) {
            const Vector2 place{column * width * 0.45f - 20, row * height * 0.5f + 10};
            Gore::NewGoreDirect(position + place, {}, GoreID::DarkSmoke, 1.1f).velocity *= 0.3f;
        }
    }
}

} // namespace sod
