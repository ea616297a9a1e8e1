/*
 * Works out what the interact button would act on for the current cursor and publishes it through
 * Main. A query first withdraws the previous result, then lets a block reason stop it, then asks
 * the providers in priority order for their best target. The nearest target wins, and winning is
 * what writes its index or flags into Main. The gate, projectile and NPC providers are their own
 * candidates, so their distance and index are scratch state that the next query overwrites.
 */
#include "game/player/smartcursor/SmartInteractSystem.h"

#include "base/utils/Geometry.h"
#include "content/ids/Limits.h"
#include "content/ids/TileID.h"
#include "content/ids/TileSets.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/smartcursor/HoverInteractionChecker.h"
#include "game/player/smartcursor/TileSmartInteractCandidateProvider.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TypeProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Gives 0 when the point lies inside the box, since the closest point is then the point itself. A
// cursor 10 pixels left of the box, at a height within it, gives 10.
float DistanceToBox(Rectangle box, Vector2 point) {
    return Vector2::Distance(Utils::ClosestPointInRect(box, point), point);
}

/// These tiles answer a click themselves, which a neighbour must not steal.
class BlockBecauseYouAreOverAnImportantTile final : public ISmartInteractBlockReasonProvider {
public:
    // Judges the player's tile target, not the cursor position in the settings.
    bool ShouldBlockSmartInteract(const SmartInteractScanSettings&) const override {
        static constexpr auto kImportant = TileID::Sets::Factory.CreateBoolSet(
            {TileID::Torches, TileID::Candles, TileID::WeaponsRack, TileID::ItemFrame, TileID::LunarMonolith,
             TileID::PartyMonolith, TileID::WeaponsRack2, TileID::BloodMoonMonolith, TileID::VoidMonolith,
             TileID::FoodPlatter, TileID::EchoMonolith, TileID::ShimmerMonolith});
        // A target within the 10-tile margin of the world's edge blocks the query too, and
        // returning here keeps the tile lookup below inside the world.
        if (!WorldGen::InWorld(Player::tileTargetX(), Player::tileTargetY(), 10)) {
            return true;
        }
        const Tile tile = Main::tile(Player::tileTargetX(), Player::tileTargetY());
        return tile.active() && kImportant[tile.type()];
    }
};

// The candidate base is private, so `this` converts to a candidate only inside the class, as
// ProvideCandidate does.
class PotionOfReturnSmartInteractCandidateProvider final : public ISmartInteractCandidateProvider,
                                                           ISmartInteractCandidate {
public:
    void ClearSelfAndPrepareForCheck() override { Main::SmartInteractPotionOfReturn() = false; }

    ISmartInteractCandidate* ProvideCandidate(const SmartInteractScanSettings& settings) override {
        Rectangle gate;
        if (!PotionOfReturnHelper::TryGetGateHitbox(Deref(settings.player), gate)) {
            return nullptr;
        }
        // Reach is tested at the point of the gate nearest the cursor, with both ends included.
        // With HX = 110, pixel 1775 is tile 110 and passes, while 1776 is tile 111 and fails, even
        // if other parts of the gate are in reach.
        const Point nearest = Utils::ClosestPointInRect(gate, settings.mousevec).ToTileCoordinates();
        if (nearest.X < settings.LX || nearest.X > settings.HX || nearest.Y < settings.LY || nearest.Y > settings.HY) {
            return nullptr;
        }
        DistanceFromCursor = DistanceToBox(gate, settings.mousevec);
        return this;
    }

private:
    void WinCandidacy() override {
        Main::SmartInteractPotionOfReturn() = true;
        Main::SmartInteractShowingGenuine() = true;
    }
};

/// Offers the nearest of the entities that a subclass considers.
class EntityCandidateProvider : public ISmartInteractCandidateProvider, ISmartInteractCandidate {
public:
    // An index of -1 stands for no entity.
    void ClearSelfAndPrepareForCheck() final { PublishedIndex() = -1; }

    ISmartInteractCandidate* ProvideCandidate(const SmartInteractScanSettings& settings) final {
        // Forgets the last query's winner; otherwise Consider would compare new entities against
        // an old distance.
        _indexToTarget = -1;
        if (settings.FullInteraction) {
            ConsiderAll(settings);
        }
        // The index is tested first because DistanceFromCursor is stale when nothing was
        // considered.
        const bool qualifies =
            _indexToTarget != -1 && (!settings.DemandOnlyZeroDistanceTargets || DistanceFromCursor == 0);
        return qualifies ? this : nullptr;
    }

protected:
    // Returned by reference, so that the base class can both reset and publish the subclass's
    // index.
    virtual int& PublishedIndex() const = 0;
    virtual void ConsiderAll(const SmartInteractScanSettings& settings) = 0;

    void Consider(int index, const Entity& entity, const SmartInteractScanSettings& settings) {
        const float distance = DistanceToBox(entity.Hitbox(), settings.mousevec);
        // The first entity is taken whatever the old distance says. Afterwards only a strictly
        // smaller one replaces it, so distances 40, 12, 12 keep the second.
        if (_indexToTarget == -1 || distance < DistanceFromCursor) {
            _indexToTarget = index;
            DistanceFromCursor = distance;
        }
    }

private:
    void WinCandidacy() final {
        PublishedIndex() = _indexToTarget;
        Main::SmartInteractShowingGenuine() = true;
    }

    int _indexToTarget = -1;
};

class ProjectileSmartInteractCandidateProvider final : public EntityCandidateProvider {
    int& PublishedIndex() const override { return Main::SmartInteractProj(); }

    void ConsiderAll(const SmartInteractScanSettings& settings) override {
        const Player& player = Deref(settings.player);
        for (const int index : player._projectilesToInteractWith) {
            const Projectile& holder = Main::projectile[index];
            // A pet is always near, and would keep all else back for good.
            const bool isMeant = !Main::projPet[holder.type] || DistanceToBox(holder.Hitbox(), settings.mousevec) == 0;
            // A pet 5 pixels from the cursor is passed over, while one under it counts.
            if (holder.active && isMeant) {
                Consider(index, holder, settings);
            }
        }
    }
};

class NPCSmartInteractCandidateProvider final : public EntityCandidateProvider {
    int& PublishedIndex() const override { return Main::SmartInteractNPC(); }

    void ConsiderAll(const SmartInteractScanSettings& settings) override {
        const Player& player = Deref(settings.player);
        // The factor 32 is two tiles of 16 pixels, because the box is centred: a range of 5 gives
        // a width of 160, or 5 tiles to either side. An NPC that merely overlaps the box is in
        // reach.
        const Rectangle reach =
            Utils::CenteredRectangle(player.Center(), Vector2(Player::tileRangeX(), Player::tileRangeY()) * 32);
        for (int index = 0; index < Main::maxNPCs; index++) {
            const NPC& npc = Main::npc[index];
            if (npc.active && npc.townNPC && npc.Hitbox().Intersects(reach)) {
                Consider(index, npc, settings);
            }
        }
    }
};

} // namespace

// The order is behaviour: RunQuery stops at the first target under the cursor, and equal distances
// go to the earlier provider.
SmartInteractSystem::SmartInteractSystem() {
    _candidateProvidersByOrderOfPriority.push_back(std::make_unique<PotionOfReturnSmartInteractCandidateProvider>());
    _candidateProvidersByOrderOfPriority.push_back(std::make_unique<ProjectileSmartInteractCandidateProvider>());
    _candidateProvidersByOrderOfPriority.push_back(std::make_unique<NPCSmartInteractCandidateProvider>());
    _candidateProvidersByOrderOfPriority.push_back(std::make_unique<TileSmartInteractCandidateProvider>());
    _blockProviders.push_back(std::make_unique<BlockBecauseYouAreOverAnImportantTile>());
}

void SmartInteractSystem::Clear() {
    _candidates.Clear();
    for (const auto& provider : _candidateProvidersByOrderOfPriority) {
        provider->ClearSelfAndPrepareForCheck();
    }
}

// Clearing comes before the block reasons, so a blocked query leaves nothing of the old target
// published.
void SmartInteractSystem::RunQuery(const SmartInteractScanSettings& settings) {
    Clear();
    for (const auto& reason : _blockProviders) {
        if (reason->ShouldBlockSmartInteract(settings)) {
            return;
        }
    }

    for (const auto& provider : _candidateProvidersByOrderOfPriority) {
        if (ISmartInteractCandidate* candidate = provider->ProvideCandidate(settings)) {
            _candidates.Add(candidate);
            // Nothing can be nearer than 0. The providers after this one are not asked, so a gate
            // or NPC under the cursor also leaves the tile highlights empty.
            if (candidate->DistanceFromCursor == 0) {
                break;
            }
        }
    }
    // Taking the minimum of an empty range is undefined. On a tie the first candidate wins: with a
    // projectile at 30 and an NPC and a tile both at 12, the NPC does.
    if (!_candidates.empty()) {
        std::ranges::min(_candidates, {}, &ISmartInteractCandidate::DistanceFromCursor)->WinCandidacy();
    }
}

// Built on the first call and kept until the program ends.
SmartInteractSystem& smartInteractSys() {
    static SmartInteractSystem system;
    return system;
}

} // namespace sod
