#pragma once

#include "game/world/tiles/Tile.h"

namespace sod {

class Entity;
class Projectile;

/// The portal gun's portals. A portal is a PortalGunGate projectile: a segment across its centre, at an
/// angle. Its form says which of its owner's two it is. Main thread only.
namespace PortalHelper {

inline constexpr int PORTALS_PER_PERSON = 2;

/// Some player has both portals open.
inline bool anyPortalAtAll = false;

/// Finds the pairs of portals and counts their cooldowns down. Called once a tick.
void UpdatePortalPoints();
/// Moves a player or an NPC that is about to touch a portal out of the linked one, keeping its speed.
void TryGoingThroughPortals(Entity& ent);
/// Where the top-left corner of an object goes when it leaves a portal, and which way is out.
Vector2 GetPortalOutingPoint(Vector2 objectSize, Vector2 portalPosition, float portalAngle, int& bonusX, int& bonusY);
void GetPortalEdges(Vector2 position, float angle, Vector2& start, Vector2& end);

/// Opens a portal where a bolt hits a surface that has room for one. Gives its projectile slot, or -1.
int TryPlacingPortal(const Projectile& theBolt, Vector2 velocity, Vector2 theCrashVelocity);
/// Replaces the local player's portal of that form, and any that it crosses. Gives its slot, or -1.
int AddPortal(const Projectile& sourceProjectile, Vector2 position, float angle, int form, int direction);
/// Whether the blocks behind a portal still hold it.
bool SupportedTilesAreFine(Vector2 portalCenter, float portalAngle);
bool CanPlacePortalOn(Tile t);
bool DoesTileTypeSupportPortals(int tileType);

Color GetPortalColor(int player, int portal);
/// The index is twice the owner plus the form.
Color GetPortalColor(int colorIndex);

/// Lists the world sections within `fluff` sections of a portal or a bolt that a joining player still lacks.
void SyncPortalsOnPlayerJoin(int plr, int fluff, const List<Point>& dontInclude, List<Point>& portalSections);
/// Sends every player the sections around a portal.
void SyncPortalSections(Vector2 portalPosition, int fluff);

} // namespace PortalHelper
} // namespace sod
