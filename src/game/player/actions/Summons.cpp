// Minions and sentries. They keep their staff's base damage, so that they can follow the player's bonuses.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Companions.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Shot.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

Projectile& SpawnMinionOnCursor(const Shot& shot, int type) {
    // The starting ai1 goes by the staff and not by the projectile, so both of the OpticStaff's
    // minions get 1.
    float ai1 = shot.item.type == ItemID::PygmyStaff ? 60 : 0;
    if (IsAnyOf(shot.item.type, {ItemID::HornetStaff, ItemID::ImpStaff, ItemID::OpticStaff, ItemID::TempestStaff,
                                 ItemID::XenoStaff, ItemID::StardustCellStaff})) {
        ai1 = 1;
    }
    Projectile& minion = shot.As(type).WithDamage(shot.item.damage).FireFrom(ReachablePointer(shot.player), {}, 0, ai1);
    minion.originalDamage = shot.item.damage;
    return minion;
}

/// `leader` is the slot of the segment before it.
Projectile& AddSegment(const Shot& shot, int type, float leader) {
    // Starts from the shot's origin and velocity, and the leader's slot goes in as the first ai
    // value. A head has no leader and is given 0.
    Projectile& segment = shot.As(type).Fire(leader);
    segment.originalDamage = shot.item.damage;
    return segment;
}

// Builds a new dragon of head, two body segments and tail, or lengthens the one there is by
// putting two segments in front of its tail. Segments know each other by slot: each is created
// with the slot of the one ahead, so they must be spawned from front to back.
void SummonDragon(Shot& shot) {
    bool hasHead = false;
    Projectile* tail = nullptr;
    ForEachProjectileOf(shot.player, [&](Projectile& projectile) {
        hasHead |= projectile.type == ProjectileID::StardustDragon1;
        if (tail == nullptr && projectile.type == ProjectileID::StardustDragon4) {
            tail = &projectile;
        }
    });
    // A head without a tail, or a tail without a head, is no whole dragon to build on, so nothing
    // is summoned.
    if (hasHead != (tail != nullptr)) {
        return;
    }
    if (!hasHead) {
        shot.origin = Main::MouseWorld();
        shot.velocity = {};
    }

    // Read before the tail is linked anew below. If the tail in slot 8 followed slot 7, and the
    // new segments land in 9 and 10, then 9 follows 7, 10 follows 9 and the tail follows 10.
    const float leader =
        hasHead ? DragonSegmentView{*tail}.ahead() : ToFloat(AddSegment(shot, ProjectileID::StardustDragon1, 0).whoAmI);
    Projectile& front = AddSegment(shot, ProjectileID::StardustDragon2, leader);
    Projectile& back = AddSegment(shot, ProjectileID::StardustDragon3, ToFloat(front.whoAmI));
    if (hasHead) {
        DragonSegmentView{*tail}.ahead() = ToFloat(back.whoAmI);
        tail->originalDamage = shot.item.damage;
        // The tail's link has changed since it was spawned, so it and the new segments are marked
        // to be sent.
        for (Projectile* segment : {&front, &back, tail}) {
            DragonSegmentView{*segment}.needsSync() = 1;
            segment->netUpdate = true;
        }
    } else {
        tail = &AddSegment(shot, ProjectileID::StardustDragon4, ToFloat(back.whoAmI));
    }
    // These links can be set only now, because a segment's slot is not known until it has been
    // spawned.
    DragonSegmentView{front}.behind() = ToFloat(back.whoAmI);
    DragonSegmentView{back}.behind() = ToFloat(tail->whoAmI);
}

/// The first row at or below the cell that is solid in its column or one beside it.
int GroundRowBelow(Point cell) {
    int y = cell.Y;
    // The search gives up 10 rows above the bottom of the world, so the row returned need not be
    // solid. A start that is already solid or past that limit comes back unchanged.
    while (y < Main::maxTilesY - 10 && !WorldGen::SolidTile2(cell.X, y) && !WorldGen::SolidTile2(cell.X - 1, y) &&
           !WorldGen::SolidTile2(cell.X + 1, y)) {
        ++y;
    }
    return y;
}

void PlaceSentry(const Shot& shot, bool hovers, float firstShotDelay) {
    const Vector2 pointer = Main::MouseWorld();
    const Point cell = pointer.ToTileCoordinates();
    // On the ground the sentry takes the row above the solid one: ground at row 100 gives 99 *
    // kTileSize - 24. A hovering sentry keeps the cursor's own row. Either way it starts out
    // moving down at 15.
    const int row = hovers ? cell.Y : GroundRowBelow(cell) - 1;
    shot.FireFrom({pointer.X, row * kTileSize - 24}, {0, 15}, firstShotDelay).originalDamage = shot.item.damage;
    // Called after the spawn, so that the new sentry counts toward the limit.
    shot.player.UpdateMaxTurrets();
}

/// The tier, from 0, of the item within the family that starts at `first`; negative for another family.
int TierIn(const Item& item, int first) {
    // Needs the three tiers to have consecutive ids. An id of first + 1 gives 1, first + 3 gives
    // -1, and first - 4 gives -4, which is negative as well.
    return item.type < first + 3 ? item.type - first : -1;
}

bool TryPlacingSiegeSentry(const Shot& shot) {
    Player& player = shot.player;
    const int flameburstTier = TierIn(shot.item, ItemID::SiegeFlameburstTowerT1Popper);
    const bool isBallista = TierIn(shot.item, ItemID::SiegeBallistraTowerT1Popper) >= 0;
    const bool isTrap = TierIn(shot.item, ItemID::SiegeExplosiveTrapT1Popper) >= 0;
    if (flameburstTier < 0 && !isBallista && !isTrap && TierIn(shot.item, ItemID::SiegeLightningAuraT1Popper) < 0) {
        return false;
    }
    // Comes after the family test, so a staff of another kind costs no crystals.
    for (int crystal = 0; crystal < 10; ++crystal) {
        player.ConsumeItem(ItemID::SiegeEnergyCrystal, true);
    }

    Point ground;
    int lift = 0;
    player.FindSentryRestingSpot(shot.item.shoot, ground.X, ground.Y, lift);
    const bool isTower = flameburstTier >= 0 || isBallista;
    // Flameburst tiers 0, 1 and 2 give 80, 70 and 60. For traps and auras the tier is negative and
    // the result means nothing, but isTower keeps it from being used below.
    const int reload = isBallista ? Projectile::GetBallistraShotDelay(player) : 80 - 10 * flameburstTier;
    Projectile& sentry = shot.FireFrom({ground.X, ground.Y - lift}, {}, isTower ? 1 : 0, isTower ? ToFloat(reload) : 0);
    sentry.originalDamage = shot.item.damage;
    SiegeSentryView{sentry}.cycle() = isTrap ? ToFloat(Projectile::GetExplosiveTrapCooldown(player)) : 0;
    player.UpdateMaxTurrets();
    return true;
}

void SummonSpider(Shot& shot) {
    // A reference into the player, so the cycle of 0, 1, 2 carries on from one use to the next.
    // The three spiders need consecutive projectile ids.
    int& variety = shot.player.nextCycledSpiderMinionType;
    SpawnMinionOnCursor(shot, shot.projToShoot + variety);
    variety = (variety + 1) % 3;
}

void SummonTwins(Shot& shot) {
    SpawnMinionOnCursor(shot, shot.projToShoot);
    SpawnMinionOnCursor(shot, shot.projToShoot + 1);
}

void SummonPygmy(Shot& shot) {
    // The kind is drawn from Pygmy to Pygmy4, both included, and projToShoot is ignored.
    WalkingMinionView{SpawnMinionOnCursor(shot, Main::rand().Next(ProjectileID::Pygmy, ProjectileID::Pygmy4 + 1))}
        .attackTimer() = 30;
}

// For sentries, the flag tells whether they hover and the number is passed on as the first ai
// value.
constexpr WeaponLaunch kStaves[] = {
    {ItemID::PirateStaff, [](Shot& shot) { SpawnMinionOnCursor(shot, shot.projToShoot + Main::rand().Next(3)); }},
    {ItemID::OpticStaff, SummonTwins},
    {ItemID::SpiderStaff, SummonSpider},
    {ItemID::PygmyStaff, SummonPygmy},
    {ItemID::StardustDragonStaff, SummonDragon},
    {ItemID::StaffoftheFrostHydra, [](Shot& shot) { PlaceSentry(shot, false, 60); }},
    {ItemID::QueenSpiderStaff, [](Shot& shot) { PlaceSentry(shot, false, 0); }},
    {ItemID::HoundiusShootius, [](Shot& shot) { PlaceSentry(shot, false, 90); }},
    {ItemID::MoonlordTurretStaff, [](Shot& shot) { PlaceSentry(shot, true, 0); }},
    {ItemID::RainbowCrystalStaff, [](Shot& shot) { PlaceSentry(shot, true, 0); }},
};

} // namespace

bool TrySummoning(Shot& shot) {
    // These staves need nothing beyond one minion at the cursor. The rest go to their own
    // launcher, and then to the siege families, whose test is by range of ids.
    if (IsAnyOf(shot.item.type,
                {ItemID::SlimeStaff, ItemID::RavenStaff, ItemID::HornetStaff, ItemID::ImpStaff, ItemID::TempestStaff,
                 ItemID::XenoStaff, ItemID::DeadlySphereStaff, ItemID::StardustCellStaff, ItemID::SanguineStaff,
                 ItemID::VampireFrogStaff, ItemID::BabyBirdStaff, ItemID::StormTigerStaff, ItemID::Smolstar,
                 ItemID::EmpressBlade, ItemID::FlinxStaff, ItemID::ZavuzezsFlower})) {
        SpawnMinionOnCursor(shot, shot.projToShoot);
        return true;
    }
    return TryLaunch(kStaves, shot) || TryPlacingSiegeSentry(shot);
}

// Gives the middle of the cursor's column, the top edge of the ground row, and how far above that
// edge the sentry's position must be. Some kinds also move one pixel the way the player faces.
void Player::FindSentryRestingSpot(int checkProj, int& worldX, int& worldY, int& pushYUp) {
    const Point cell = ReachablePointer(*this).ToTileCoordinates();
    const bool isTrap =
        checkProj >= ProjectileID::SiegeExplosiveTrapT1 && checkProj <= ProjectileID::SiegeExplosiveTrapT3;
    const bool isOffCentre =
        isTrap || IsAnyOf(checkProj, {ProjectileID::SiegeFlameBurstTowerT1, ProjectileID::SiegeBallistraTowerT1,
                                      ProjectileID::SiegeBallistraTowerT2});
    worldX = cell.X * kTileSize + 8 + (isOffCentre ? direction : 0);
    // Min matters when the cursor is already below the limit, since GroundRowBelow then returns
    // that row as it is.
    worldY = Min(GroundRowBelow(cell), Main::maxTilesY - 10) * kTileSize;
    pushYUp = isTrap ? 8 : 27;
    if (checkProj == ProjectileID::SiegeFlameBurstTowerT2) {
        pushYUp = 29;
    } else if (checkProj == ProjectileID::SiegeFlameBurstTowerT3) {
        pushYUp = 30;
    }
}

// Tests three points 8 pixels above the spot, 16 apart, against each active sentry, whoever owns
// it. Unless lightningAura is set, a box wider than 30 shrinks to its middle 30. For a spot at X
// 800 the last point is 816: a box 60 wide centred on 832 reaches it from 802, but shrunk it
// starts at 817 and does not.
bool Player::WouldSpotOverlapWithSentry(int worldX, int worldY, bool lightningAura) {
    return std::ranges::any_of(Main::projectile, [&](const Projectile& sentry) {
        Rectangle box = sentry.Hitbox();
        if (!lightningAura && box.Width > 30) {
            box = {box.Center().X - 15, box.Y, 30, box.Height};
        }
        const int y = worldY - 8;
        return sentry.active && sentry.sentry &&
               (box.Contains(worldX, y) || box.Contains(worldX + 16, y) || box.Contains(worldX - 16, y));
    });
}

} // namespace sod
