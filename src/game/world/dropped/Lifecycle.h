// The steps of a dropped item's tick that have a file of their own. `slot` is the item's place in `Main::item`.
#pragma once

namespace sod {

class Item;
class NPC;

/// How the air or liquid around an item lets it fall.
struct FallingMedium {
    float gravity;
    float maxFallSpeed;
    /// The part of its velocity by which a wet item moves.
    float drag;
};

/// Applies gravity, liquids and tile collision to the velocity. A wet item then moves by `wetVelocity`.
void MoveInWorld(Item& item, const FallingMedium& medium, Vector2& wetVelocity, int slot);
void CheckLavaDeath(Item& item, int slot);
/// Shows the end of what does not last, as a fallen star by day, and says whether it has come. Takes nothing away.
bool BurstIfDue(const Item& item);
void DespawnIfMeetingConditions(Item& item, int slot);
/// A slime that touches the right piece of copper gear moves into town.
void GetPickedUpByMonsters_Special(Item& item, int slot);
/// Enemies pocket part of the coins they touch.
void GetPickedUpByMonsters_Money(Item& item, int slot);
/// One tick of soaking in shimmer.
void Shimmering(Item& item);
/// Adds this tick's light and sparkles.
void UpdateItem_VisualEffects(const Item& item);

/// Whether the creature keeps the coins that it, or a part of it, picks up.
bool HasPocket(const NPC& npc);
/// In copper; nothing is pocketed that would reach it.
constexpr std::int64_t kFullestPocket = 999'000'000;
/// The worth of one coin, in copper.
int CoinWorth(int coinType);
/// One of shimmer's pastel colours, at random.
Color RandomShimmerColor();

} // namespace sod
