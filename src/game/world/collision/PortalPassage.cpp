// Going in at one portal and out at the other.

#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/Hsl.h"
#include "game/state/NetMessage.h"
#include "game/world/collision/LineGeometry.h"
#include "game/world/collision/PortalGate.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/collision/SpotTests.h"

namespace sod::PortalHelper {
namespace {

constexpr int kOwnerCount = 256;
constexpr int kCooldownTicks = 10;
constexpr int kPortalTeleportStyle = 4;
constexpr float kHalfLength = 22;
constexpr float kSlowestPassage = 0.1f;

/// The projectile slots of one owner's portals, by form; -1 for none.
struct Pair {
    Array<int, PORTALS_PER_PERSON> slots{-1, -1};

    bool IsComplete() const { return !slots.Contains(-1); }
};

// All are indexed by the owner of the pair.
Array<Pair, kOwnerCount> FoundPortals;
// The wait belongs to the pair, not to the traveller: once a player has passed, no player is let
// through that pair until ten countdowns have run.
Array<int, kOwnerCount> PortalCooldownForPlayers;
// Shorter than the list of owners, so TryGoingThroughPortals checks the index first and lets no
// NPC through a pair whose owner is 200 or above.
Array<int, 200> PortalCooldownForNPCs;

void CountDown(std::span<int> cooldowns) {
    for (int& ticks : cooldowns) {
        ticks = Max(ticks - 1, 0);
    }
}

struct Exit {
    Vector2 position;
    Point outwards;
    int colorIndex = 0;

    // Flipping the lowest bit swaps the form and keeps the owner: 6 is owner 3 with form 0, and 7
    // is the same owner's other portal. This needs exactly two portals per person.
    int EntryColorIndex() const { return colorIndex ^ 1; }
};

// Tests where the entity will be after its next move, so that it passes before it runs into the
// surface behind the portal.
bool IsAboutToTouch(const Entity& entity, Gate gate) {
    Vector2 start;
    Vector2 end;
    GetPortalEdges(gate.projectile.Center(), gate.angle(), start, end);
    float along = 0;
    return Collision::CheckAABBvLineCollision(entity.position + entity.velocity, entity.Size(), start, end, 2, along);
}

/// Nothing if the way out is blocked.
std::optional<Exit> FindExit(const Entity& entity, Gate entrance, Gate other, int gravity) {
    Exit exit;
    exit.colorIndex = other.projectile.owner * PORTALS_PER_PERSON + ToInt(other.form());
    exit.position =
        GetPortalOutingPoint(entity.Size(), other.projectile.Center(), other.angle(), exit.outwards.X, exit.outwards.Y);
    // Moves the exit outwards by the gap between the entity and the entrance, so that it comes out
    // as far away as it went in.
    exit.position +=
        exit.outwards.ToVector2().SafeNormalize({}) * Utils::Distance(entity.Hitbox(), entrance.projectile.Center());
    if (!Collision::IsClearSpotTest(exit.position, 16, entity.width, entity.height, true, true, gravity)) {
        return std::nullopt;
    }
    return exit;
}

// Keeps the speed and changes only the direction: a speed of 5 towards (1, 0) becomes (5, 0). An
// entity at rest gets kSlowestPassage, so that it still moves away from the exit.
void TurnOutwards(Entity& entity, Point outwards, int gravity) {
    const float speed = Max(entity.velocity.Length(), kSlowestPassage);
    entity.velocity = outwards.ToVector2().SafeNormalize({ToFloat(entity.direction), 0}) * speed;

    // With no vertical speed the entity would count as standing, in mid-air.
    const bool failsToRise = outwards.Y == -gravity && SignOf(entity.velocity.Y) != outwards.Y;
    // The small push goes against gravity. With normal gravity the (5, 0) of a wall exit becomes
    // (5, -0.1).
    if (failsToRise || Abs(entity.velocity.Y) < kSlowestPassage) {
        entity.velocity.Y = -gravity * kSlowestPassage;
    }
}

void Pass(Player& player, const Exit& exit, int owner) {
    player.lastPortalColorIndex = exit.EntryColorIndex();
    player.Teleport(exit.position, kPortalTeleportStyle, exit.colorIndex);
    if (Main::NetClient()) {
        NetMessage::SendData(MessageID::TeleportPlayerThroughPortal, -1, -1, {}, player.whoAmI, exit.position.X,
                             exit.position.Y, exit.colorIndex);
        NetMessage::SendData(MessageID::PlayerControls, -1, -1, {}, player.whoAmI);
    }
    PortalCooldownForPlayers[owner] = kCooldownTicks;
}

void Pass(NPC& npc, const Exit& exit, int owner) {
    npc.lastPortalColorIndex = exit.EntryColorIndex();
    npc.Teleport(exit.position, kPortalTeleportStyle, exit.colorIndex);
    if (Main::NetHost()) {
        NetMessage::SendData(MessageID::TeleportNPCThroughPortal, -1, -1, {}, npc.whoAmI, exit.position.X,
                             exit.position.Y, exit.colorIndex);
        NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, npc.whoAmI);
    }
    PortalCooldownForNPCs[owner] = kCooldownTicks;
    // An exit that leads up, slopes included, throws an NPC upwards at a speed of at least 3: -1
    // becomes -3, while -8 stays.
    if (exit.outwards.Y == -1) {
        npc.velocity.Y = Min(npc.velocity.Y, -3);
    }
}

} // namespace

void UpdatePortalPoints() {
    // The pairs are collected afresh on each call and only the cooldowns carry over, so a portal
    // that has closed drops out without further notice.
    anyPortalAtAll = false;
    FoundPortals.Clear();
    CountDown(PortalCooldownForPlayers);
    CountDown(PortalCooldownForNPCs);

    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Gate gate{Main::projectile[slot]};
        // What nothing holds closes only later in the tick.
        if (gate.IsOpen() && gate.form() >= 0 && gate.form() <= 1 && FoundPortals.IndexInRange(gate.projectile.owner) &&
            SupportedTilesAreFine(gate.projectile.Center(), gate.angle())) {
            Pair& pair = FoundPortals[gate.projectile.owner];
            // If two open gates share an owner and a form, the one in the higher slot is kept.
            pair.slots[ToInt(gate.form())] = slot;
            anyPortalAtAll = anyPortalAtAll || pair.IsComplete();
        }
    }
}

void TryGoingThroughPortals(Entity& ent) {
    if (!anyPortalAtAll) {
        return;
    }
    auto* player = dynamic_cast<Player*>(&ent);
    auto* npc = dynamic_cast<NPC*>(&ent);
    const int gravity = player != nullptr ? ToInt(player->gravDir) : 1;

    for (int owner = 0; owner < kOwnerCount; ++owner) {
        const Pair& pair = FoundPortals[owner];
        if (!pair.IsComplete() || (player != nullptr && PortalCooldownForPlayers[owner] > 0) ||
            (npc != nullptr && (!PortalCooldownForNPCs.IndexInRange(owner) || PortalCooldownForNPCs[owner] > 0))) {
            continue;
        }
        // Either portal can be the entrance. If the way out of one is blocked, the other is still
        // tried, then the next owner's pair; the first passage found ends the search.
        for (int form = 0; form < PORTALS_PER_PERSON; ++form) {
            const Gate entrance{Main::projectile[pair.slots[form]]};
            const Gate other{Main::projectile[pair.slots[1 - form]]};
            const std::optional<Exit> exit =
                IsAboutToTouch(ent, entrance) ? FindExit(ent, entrance, other, gravity) : std::nullopt;
            if (!exit) {
                continue;
            }
            // Has to come before Pass. It takes the speed from the velocity on entry, and Pass may
            // then raise an NPC's upward speed, which this would overwrite.
            TurnOutwards(ent, exit->outwards, gravity);
            if (player != nullptr) {
                Pass(*player, *exit, owner);
            } else if (npc != nullptr) {
                Pass(*npc, *exit, owner);
            }
            return;
        }
    }
}

Vector2 GetPortalOutingPoint(Vector2 objectSize, Vector2 portalPosition, float portalAngle, int& bonusX, int& bonusY) {
    // By eighths of a turn, from -3.
    constexpr Array<Point, 8> kOutwards{Point(1, -1), Point(1, 0),  Point(1, 1),   Point(0, 1),
                                        Point(-1, 1), Point(-1, 0), Point(-1, -1), Point(0, -1)};
    // Shifts -3 to 4 onto 0 to 7. A ceiling portal at angle 0 gives index 3 and leads down, (0,
    // 1); a floor portal gives 7 and leads up, (0, -1).
    const int index = EighthsOfTurn(portalAngle) + 3;
    if (!kOutwards.IndexInRange(index)) {
        bonusX = 0;
        bonusY = 0;
        return portalPosition;
    }
    // The offset is the whole size for -1, half of it for 0 and nothing for 1. An object of 20 by
    // 42 leaving a floor portal goes to (-10, -42) from the centre, with the middle of its
    // underside on the portal.
    bonusX = kOutwards[index].X;
    bonusY = kOutwards[index].Y;
    // The side or corner of the object that faces the portal sits on its centre.
    return portalPosition + Vector2(objectSize.X * (bonusX - 1) / 2, objectSize.Y * (bonusY - 1) / 2);
}

void GetPortalEdges(Vector2 position, float angle, Vector2& start, Vector2& end) {
    // The angle runs along the portal, not out of it: at angle 0 the ends lie 22 pixels to the
    // left and right of the centre.
    const Vector2 half = Vector2(ToFloat(std::cos(ToDouble(angle))), ToFloat(std::sin(ToDouble(angle)))) * kHalfLength;
    start = position - half;
    end = position + half;
}

Color GetPortalColor(int player, int portal) {
    constexpr int kAlpha = 66;
    if (Main::netMode != Main::kSinglePlayer) {
        // Each player gets a hue of their own and the second portal one close to it. Player 3 has
        // 0.98 for portal 0, and for portal 1 the sum 1.06 wraps round to 0.06.
        return {Main::hslToRgb(Mod(player * 0.16f + 0.5f + portal * 0.08f, 1.0f), 1, 0.5f), kAlpha};
    }
    return {portal == 0 ? Main::hslToRgb(0.12f, 1, 0.5f) : Main::hslToRgb(0.52f, 1, 0.6f), kAlpha};
}

Color GetPortalColor(int colorIndex) {
    return GetPortalColor(colorIndex / PORTALS_PER_PERSON, colorIndex % PORTALS_PER_PERSON);
}

} // namespace sod::PortalHelper
