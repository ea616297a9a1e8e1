// Torches that suit their biome bring luck, and too many in one place start the torch trial.

#include "game/player/surroundings/TorchLuck.h"

#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MessageID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/TorchID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/LocalOwner.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/growth/OceanDepths.h"
#include "game/world/light/TorchLight.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

constexpr int kScanRadius = 40;
constexpr int kTrialRadius = 100;
constexpr int kWorldMargin = 10;
// A torch's frame column tells whether it burns: below 66 it is lit. Adding this offset puts it
// out and keeps its variant, and subtracting it lights it again.
constexpr int kUnlitFrameOffset = 66;
constexpr int kStyleHeight = 22;
// The search goes column by column from the left, so beyond 400 lit torches those further right
// are left out of the draw.
constexpr int kMaxCandidates = 400;
constexpr int kTorchesForReward = 95;

bool IsTorch(Tile tile) {
    return tile.active() && tile.type() == TileID::Torches;
}

bool IsAboveSurface(Vector2 position) {
    return ToDouble(position.Y) < Main::worldSurface * kTileSize;
}

int ClampColumn(int x) {
    return Clamp(x, kWorldMargin, Main::maxTilesX - kWorldMargin);
}

int ClampRow(int y) {
    return Clamp(y, kWorldMargin, Main::maxTilesY - kWorldMargin);
}

/// False, with nothing counted, when part of the row has not arrived yet.
bool ScanRow(Player& player, int centerX, int y) {
    int lit = 0;
    for (int x = ClampColumn(centerX - kScanRadius); x <= ClampColumn(centerX + kScanRadius); x++) {
        const Tile tile = Main::tile(x, y);
        if (!tile.IsLoaded()) {
            // The lit count is added after the whole row, so a row that is tried again isn't
            // counted twice. Styles already noted from its earlier cells stay set, and the retry
            // sets them again.
            return false;
        }
        if (!IsTorch(tile) || tile.frameX() < 0 || tile.frameY() < 0) {
            continue;
        }
        // Unlit torches don't add to the count that can start the trial, but their style below
        // still affects luck.
        lit += tile.frameX() < kUnlitFrameOffset;
        // A frame row of 44 gives style 44 / 22 = 2. Styles beyond the known ones are skipped to
        // stay within the array.
        if (const int style = tile.frameY() / kStyleHeight; style < TorchID::Count) {
            player.nearbyTorch[style] = true;
            // One coral torch outside water is enough to set this, and it makes coral count as bad
            // away from the ocean.
            player.dryCoralTorch |=
                style == TorchID::Coral && (tile.liquid() == 0 || tile.liquidType() != LiquidID::Water);
        }
    }
    player.nearbyTorches += lit;
    return true;
}

// Scores each style once, however many torches of it stand nearby. A rule pays its good value
// where the style is at home and its bad value elsewhere. Desert and plain torches together in a
// desert score 1 - 0.5 = 0.5, while ice and plain torches in snow score 1 - 2, which is raised to
// 0.
float ScoreTorches(const Player& player) {
    struct TorchRule {
        int style;
        bool atHome;
        float good;
        float bad;
    };
    const Point center = player.Center().ToTileCoordinates();
    const bool hostileToPlain =
        player.ZoneDesert() || player.ZoneCorrupt() || player.ZoneCrimson() || player.ZoneHallow();
    const TorchRule rules[] = {
        {TorchID::Ice, player.ZoneSnow(), 1, 1},
        {TorchID::Desert, player.ZoneDesert(), 1, 1},
        {TorchID::Coral, WorldGen::oceanDepths(center.X, center.Y), 1, player.dryCoralTorch ? 1.0f : 0},
        {TorchID::Jungle, player.ZoneJungle(), 1, 1},
        {TorchID::Mushroom, player.ZoneGlowshroom(), 1, 1},
        {TorchID::Corrupt, player.ZoneCorrupt(), 1, 1},
        {TorchID::Cursed, player.ZoneCorrupt(), 1, 0},
        {TorchID::Crimson, player.ZoneCrimson(), 1, 1},
        {TorchID::Ichor, player.ZoneCrimson(), 1, 0},
        {TorchID::Hallowed, player.ZoneHallow(), 1, 1},
        {TorchID::Bone, !hostileToPlain && !player.ZoneSnow() && !player.ZoneJungle(), 0.5f, 0},
        {TorchID::Torch, !hostileToPlain && !player.ZoneSnow(), 0, player.ZoneSnow() ? 2 : 0.5f},
    };

    float good = 0;
    float bad = 0;
    for (const TorchRule& rule : rules) {
        if (player.nearbyTorch[rule.style]) {
            good += rule.atHome ? rule.good : 0;
            bad += rule.atHome ? 0 : rule.bad;
        }
    }
    // Both scores come in halves, and no amount of bad torches makes the factor negative.
    return Max(Min(good, 1.0f) - bad, 0.0f);
}

// Closes a scan: turns what the rows gathered into luck, decides on the trial, and clears the
// counters for the next round.
void UpdateTorchLuck_ConsumeCountersAndCalculate(Player& player) {
    player.luckyTorchCounter = 0;
    // The next scan keeps to this centre even if the player walks on, so its rows fit together
    // into one square.
    player._nextTorchLuckCheckCenter = player.Center();
    if (const Item& held = player.HeldItem(); held.createTile == TileID::Torches && held.placeStyle < TorchID::Count) {
        // A torch in the hand counts like one placed nearby.
        player.nearbyTorch[held.placeStyle] = true;
    }
    player.torchLuck = player.ZoneDungeon() || player.ZoneLihzhardTemple() ? 0 : ScoreTorches(player);
    player.dryCoralTorch = false;
    // Has to follow the scoring, which reads these flags. Left set, they would carry styles into
    // the next scan.
    player.nearbyTorch.Fill(false);

    const bool underground = ToDouble(player.position.Y) > Main::worldSurface * kTileSize;
    // The trial needs at least 101 lit torches from the scan, a player below the surface, no
    // cooldown, and neither the reward item in the inventory nor its unlock.
    if (player.torchGodCooldown < 1 && !player.unlockedBiomeTorches && player.nearbyTorches > 100 && underground &&
        !player.HasItem(ItemID::TorchGodsFavor, player.inventory)) {
        player.happyFunTorchTime = true;
        player.numberOfTorchAttacksMade = 0;
    }
    player.nearbyTorches = 0;
}

void RelightTorches(Player& player) {
    // TryRecalculatingTorchLuck takes one off per call outside the trial, so this many calls must
    // pass before another can start.
    player.torchGodCooldown = 3600;
    for (int index = 0; index < player.numberOfTorchAttacksMade; index++) {
        const int x = player.unlitTorchX[index];
        const int y = player.unlitTorchY[index];
        // The cell may have changed since its flame was thrown, so only a torch that is still
        // there and still unlit is shifted back.
        if (const Tile tile = Main::tile(x, y); tile.type() == TileID::Torches && tile.frameX() >= kUnlitFrameOffset) {
            tile.OffsetFrameX(-kUnlitFrameOffset);
            NetMessage::SendTileSquare(-1, x, y);
        }
    }
}

List<Point> FindLitTorches(Point center) {
    List<Point> torches;
    for (int x = ClampColumn(center.X - kTrialRadius); x <= ClampColumn(center.X + kTrialRadius); x++) {
        for (int y = ClampRow(center.Y - kTrialRadius); y <= ClampRow(center.Y + kTrialRadius); y++) {
            const Tile tile = Main::tile(x, y);
            if (IsTorch(tile) && tile.frameX() < kUnlitFrameOffset && torches.Count() < kMaxCandidates) {
                torches.Add({x, y});
            }
        }
    }
    return torches;
}

void ThrowFlame(Player& player, Point torch) {
    const Tile tile = Main::tile(torch.X, torch.Y);
    // The clamp keeps the index inside the dust table for unusual frames.
    const int dustType = TorchID::Dust[Clamp(tile.frameY() / kStyleHeight, 0, TorchID::Count - 1)];
    tile.OffsetFrameX(kUnlitFrameOffset);
    // Remembers the cell for RelightTorches. The index stays in bounds because TorchAttack stops
    // at maxTorchAttacks before it calls this.
    player.unlitTorchX[player.numberOfTorchAttacksMade] = torch.X;
    player.unlitTorchY[player.numberOfTorchAttacksMade] = torch.Y;
    player.numberOfTorchAttacksMade++;
    NetMessage::SendTileSquare(-1, torch.X, torch.Y);

    const Vector2 start(torch.X * kTileSize + 8, torch.Y * kTileSize);
    const Vector2 toPlayer = player.Center() - start;
    // The flame flies at speed 8 towards where the player is now. If the two points coincide,
    // SafeNormalize falls back to the given unit vector.
    const int slot = Projectile::NewProjectile(player.GetProjectileSource_Misc(ProjectileSourceID::TorchGod), start,
                                               toPlayer.SafeNormalize(Vector2::UnitY) * 8, ProjectileID::TorchGod, 20,
                                               1, player.whoAmI, ToFloat(dustType), toPlayer.Length());
    Main::projectile[slot].netUpdate = true;
}

void GrantFavor(const Player& player) {
    const int slot =
        Item::NewItem(EntitySource_ByItemSourceId(player, ItemSourceID::TorchGod), ToInt(player.position.X),
                      ToInt(player.position.Y), player.width, player.height, ItemID::TorchGodsFavor);
    // A client made this item locally, so it has to send it on.
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

} // namespace

// Spreads one scan over 81 calls, a row each, to keep the cost per update small. While the trial
// runs, the scan stands still and restarts from its first row afterwards.
void TryRecalculatingTorchLuck(Player& player) {
    if (player.happyFunTorchTime) {
        player.luckyTorchCounter = 0;
        player.TorchAttack();
        return;
    }
    player.torchGodCooldown -= player.torchGodCooldown > 0;

    // With the scan centre above the surface, or a dead player, no more rows are read and the
    // result is settled at once from what has been gathered.
    if (!IsAboveSurface(player._nextTorchLuckCheckCenter) && !player.dead) {
        const Point center = player._nextTorchLuckCheckCenter.ToTileCoordinates();
        // The counter runs from 0 to 80, which gives the rows from 40 above the centre to 40 below
        // it.
        const int y = center.Y - kScanRadius + player.luckyTorchCounter;
        // A row outside the world margin is skipped but still counted. A row that hasn't loaded
        // returns before the counter moves, so the next call tries it again.
        if (y == ClampRow(y) && !ScanRow(player, center.X, y)) {
            return;
        }
        if (player.luckyTorchCounter++ < 2 * kScanRadius) {
            return;
        }
    }
    UpdateTorchLuck_ConsumeCountersAndCalculate(player);
}

void EndOngoingTorchGodEvent(Player& player) {
    // Clears the flag and tests its old value together, so a second call does nothing.
    if (!std::exchange(player.happyFunTorchTime, false)) {
        return;
    }
    RelightTorches(player);
    if (Main::NetClientOnly()) {
        NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, player.whoAmI);
    }
}

void Player::TorchAttack() {
    if (!IsLocalPlayer(*this)) {
        return;
    }
    // Going above the surface ends the trial without a reward, whatever the number of flames so
    // far.
    if (IsAboveSurface(position)) {
        EndOngoingTorchGodEvent(*this);
        return;
    }
    // The buff lasts just 2 ticks and is renewed on each call, so the darkness ends soon after the
    // trial does.
    AddBuff(BuffID::Blackout, 2);
    // The timer lets one call in 21 through, which sets the pace of the flames.
    if (++torchFunTimer <= 20) {
        return;
    }
    torchFunTimer = 0;

    const List<Point> torches = FindLitTorches(Center().ToTileCoordinates());
    if (torches.empty() || numberOfTorchAttacksMade >= maxTorchAttacks) {
        EndOngoingTorchGodEvent(*this);
        // Ending the trial leaves the attack count as it was, so it can still be read here.
        // Running out of torches after fewer than 95 flames earns nothing.
        if (numberOfTorchAttacksMade >= kTorchesForReward) {
            GrantFavor(*this);
        }
        return;
    }

    ThrowFlame(*this, Main::rand().NextFromList(torches));
    // The last flame is given time to arrive before the trial is won.
    if ((torches.Count() == 1 && numberOfTorchAttacksMade >= kTorchesForReward) ||
        numberOfTorchAttacksMade >= maxTorchAttacks) {
        // From -180 the timer needs 201 calls to pass 20, instead of the usual 21.
        torchFunTimer = -180;
    }
}

} // namespace sod
