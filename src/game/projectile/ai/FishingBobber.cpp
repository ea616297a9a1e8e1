// The float on a fishing line, from the cast until it is back in hand.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/PopupText.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/fishing/Bobber.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace ProjectileAI {
namespace {

// Runs a cast bobber for as long as its angler holds a fitting pole, and pays out the catch. Each
// tick it either fishes, floating while patience builds up towards a bite or struggling with a
// hooked fish, or it flies back to the angler. The sign of the load tells these apart: negative
// while a fish pulls, zero while waiting. Bites are rolled only on the owner's side and only when
// the bobber lies still on the surface. The two Projectile methods at the end use up chum in the
// pond and hand over the caught item.
constexpr float kFastest = 15.9f;

/// Bobbers of the player's own choice fit every pole.
bool FitsAnyPole(int type) {
    // Relies on these types having consecutive numbers.
    return IsBetween(type, ProjectileID::FishingBobber, ProjectileID::FishingBobberGlowingRainbow);
}

bool IsLineHeld(const Projectile& bobber, const Player& angler) {
    const Item& pole = angler.HeldItem();
    // A single failed condition ends the cast. Switching to another pole does so too, unless that
    // pole shoots the same bobber or the bobber fits any.
    return pole.fishingPole != 0 && !angler.CCed() && !angler.noItems &&
           (FitsAnyPole(bobber.type) || pole.shoot == bobber.type) && !angler.pulley && !angler.dead;
}

void Splash(const Projectile& bobber) {
    if (bobber.lavaWet || bobber.honeyWet) {
        return;
    }
    const DustArea surface(bobber.position - Vector2(6, 10), bobber.width + 12, 24);
    for (int i = 0; i < 100; i++) {
        Dust& drop = Emit(surface, {.type = Dust::dustWater(), .alpha = 0, .size = 0.8f, .noGravity = true});
        // Spreads the drops sideways and throws them upwards.
        drop.velocity = {drop.velocity.X * 2.5f, drop.velocity.Y - 4};
        drop.alpha = 100;
    }
    SoundEngine::PlaySound(SoundID::Splash, bobber.position, 0);
}

void SoakInShimmer(Projectile& bobber) {
    Player& angler = OwnerOf(bobber);
    // Float calls this on each tick spent in shimmer, so the buff is renewed for as long as the
    // bobber stays in it.
    if (IsOwnedHere(bobber)) {
        angler.AddBuff(BuffID::Shimmer, 60);
    }
    // The flag on the bobber keeps the sound from repeating every tick.
    if (FirstTime(Bobber{bobber}.hasSplashed())) {
        SoundEngine::PlaySound(SoundID::Splash, angler.position, 2);
    }
}

/// Rises or sinks to the surface; true once the bobber lies on it.
bool Float(Projectile& bobber) {
    if (bobber.shimmerWet) {
        SoakInShimmer(bobber);
    }
    bobber.rotation = 0;
    Vector2& velocity = bobber.velocity;
    velocity.X *= 0.9f;
    velocity.Y = velocity.Y > 0 ? velocity.Y / 2 : velocity.Y;

    const Vector2 centre = bobber.Center();
    // Negative while the surface is above the bobber, since Y grows downwards.
    const float toSurface =
        bobber.AI_061_FishingBobber_GetWaterLine(ToInt(centre.X / kTileSize), ToInt(centre.Y / kTileSize)) - centre.Y;
    // Below the surface the bobber speeds up by 0.1 a tick, to 8 at most, and never past the
    // surface: with 0.05 left to rise it moves just 0.05. Above the surface it drops onto it in
    // one step.
    velocity.Y = toSurface < 0 ? Max(velocity.Y - 0.1f, -8, toSurface) : toSurface;
    return Abs(velocity.Y) <= 0.01f;
}

void Fall(Projectile& bobber) {
    // No vertical speed usually means it lies on the ground, where it slides to a halt sooner.
    if (bobber.velocity.Y == 0) {
        bobber.velocity.X *= 0.95f;
    }
    bobber.velocity.X *= 0.98f;
    bobber.velocity.Y = Min(bobber.velocity.Y + 0.2f, kFastest);
}

/// Better tackle shortens the wait for the next chance.
void WaitForBite(Bobber bobber) {
    constexpr float kPatience = 660;
    // At level 60 a tick adds 2 for the level, 1 or 2 by chance, 1 or 2 more one time in five, and
    // 60 more one time in sixty. That is about 4.8 on average, so a check comes after roughly 138
    // ticks.
    const int level = OwnerOf(bobber.projectile).GetFishingConditions().FinalFishingLevel;
    if (Main::rand().Next(300) < level) {
        bobber.patience() += Main::rand().Next(1, 3);
    }
    // Whole division: levels below 30 add nothing here.
    bobber.patience() += level / 30;
    bobber.patience() += Main::rand().Next(1, 3);
    if (OneIn(60)) {
        bobber.patience() += 60;
    }
    if (bobber.patience() > kPatience) {
        bobber.patience() = 0;
        bobber.projectile.FishingCheck();
    }
}

/// The fish pulls the bobber under, and in the end gives up.
void Struggle(Bobber bobber) {
    Projectile& projectile = bobber.projectile;
    // Each time the bobber has come to rest it is yanked down again, at 1.5 to 7.5 a tick. In
    // honey a tiny leftover speed counts as rest too.
    if (projectile.velocity.Y == 0 || (projectile.honeyWet && Abs(projectile.velocity.Y) <= 0.01f)) {
        projectile.velocity.Y = Main::rand().Next(100, 500) * 0.015f;
        projectile.velocity.X = Main::rand().Next(-100, 101) * 0.015f;
        projectile.wet = false;
        projectile.lavaWet = false;
        projectile.honeyWet = false;
    }
    // The load climbs to zero by 1 to 4 a tick, so a fish hooked at -240 stays on for 60 to 240
    // ticks. At zero the catch is dropped, and waiting can start again on the next tick.
    bobber.load() += Main::rand().Next(1, 5);
    if (bobber.load() >= 0) {
        bobber.load() = 0;
        bobber.SetPendingCatch(0);
        projectile.netUpdate = true;
    }
}

void Fish(Bobber bobber) {
    constexpr float kLineLength = 900;
    Projectile& projectile = bobber.projectile;
    Player& angler = OwnerOf(projectile);
    const Vector2 line = angler.Center() - projectile.Center();
    // Holds only in the air, as Float sets the rotation back to 0.
    projectile.rotation = line.ToRotation() + kUprightSprite;
    if (line.Length() > kLineLength) {
        // The rest of this tick still fishes; the way back begins with the next one.
        bobber.state() = Bobber::kReeling;
    }

    bool floats = false;
    if (projectile.wet) {
        floats = Float(projectile);
    } else {
        Fall(projectile);
    }
    if (IsOwnedHere(projectile) && angler.GetFishingConditions().BaitItemType == ItemID::TruffleWorm) {
        angler.displayedFishingInfo = Language::GetTextValue("GameUI.FishingWarning");
    }
    if (bobber.load() < 0) {
        Struggle(bobber);
    } else if (bobber.load() == 0 && floats && IsOwnedHere(projectile)) {
        WaitForBite(bobber);
    }
}

void ReelIn(Bobber bobber) {
    constexpr float kLineBreaks = 3000;
    Projectile& projectile = bobber.projectile;
    // Moving on to the next state at once makes the sound and the splash happen a single time.
    if (bobber.state() == Bobber::kLost) {
        bobber.state() = Bobber::kLostAndSplashed;
        SoundEngine::PlaySound(SoundID::Item17, projectile.position);
        Splash(projectile);
    }
    projectile.localAI[0] = Min(projectile.localAI[0] + 1, 100);
    // The frame counter serves as a flag here, so one cast uses up chum just once, on its first
    // tick of reeling.
    if (std::exchange(projectile.frameCounter, 1) == 0) {
        projectile.ReduceRemainingChumsInPool();
    }
    // The bobber passes through terrain on its way back, so it can't get stuck.
    projectile.tileCollide = false;

    const Player& angler = OwnerOf(projectile);
    const Vector2 line = angler.Center() - projectile.Center();
    if (line.Length() > kLineBreaks) {
        projectile.Kill();
        return;
    }
    BlendVelocity(projectile, WithLength(line, kFastest), 10);
    PointAlongFlight(projectile);
    if (IsOwnedHere(projectile) && projectile.Hitbox().Intersects(angler.Hitbox())) {
        projectile.Kill();
    }
}

/// The size of a shoal, between two halves and with a bonus for each lucky draw.
struct Shoal {
    int leastShare;
    int least;
    int mostShare;
    int most;
    int bonus;
};

int StackOf(const Shoal& shoal, int level) {
    // Bomb fish at level 100: the least is (5 + 3) / 2 = 4 and the most (10 + 6) / 2 = 8. The odds
    // of 50 and 100 are then certain and the other two may hit, which lifts the most to between 10
    // and 12.
    const int least = (level / shoal.leastShare + shoal.least) / 2;
    int most = (level / shoal.mostShare + shoal.most) / 2;
    for (const int odds : {50, 100, 150, 200}) {
        most += Main::rand().Next(odds) < level ? shoal.bonus : 0;
    }
    // The upper bound of Next is exclusive, hence the + 1.
    return Main::rand().Next(least, most + 1);
}

} // namespace

void AI_061_FishingBobber(Projectile& projectile) {
    const Bobber bobber{projectile};
    // Renewed each tick, so the bobber never times out while the line is held.
    projectile.timeLeft = 60;
    if (!IsLineHeld(projectile, OwnerOf(projectile))) {
        projectile.Kill();
        return;
    }
    // Clearing the catch makes this false on the next tick, so there is one splash per catch.
    if (bobber.load() > 0 && bobber.pendingCatch() != 0) {
        bobber.SetPendingCatch(0);
        Splash(projectile);
    }
    // The order of the state values matters: the lost states must not rank below kReeling, or
    // ReelIn would never see them.
    if (bobber.state() >= Bobber::kReeling) {
        ReelIn(bobber);
    } else {
        Fish(bobber);
    }
}

} // namespace ProjectileAI

void Projectile::ReduceRemainingChumsInPool() {
    // Looks one tile below the chum's centre, which fits the loop below: it moves y down before
    // comparing.
    const auto cellUnder = [](const Projectile& chum) { return (chum.Center() + Vector2(0, 16)).ToTileCoordinates(); };
    std::vector<Projectile*> floating;
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        Projectile& chum = Main::projectile[slot];
        // Only the local player's own chum counts, and only with more than 60 ticks left.
        if (chum.active && chum.owner == Main::myPlayer() && chum.timeLeft > 60 &&
            chum.type == ProjectileID::ChumBucket) {
            floating.push_back(&chum);
        }
    }

    const Point cell = Center().ToTileCoordinates();
    int left = 0;
    int right = 0;
    GetFishingPondWidth(cell.X, cell.Y, left, right);
    for (int x = left; x <= right && !floating.empty(); x++) {
        // Goes down each column from the bobber's row until the liquid ends, a solid tile comes or
        // the world's lower margin is near.
        for (int y = cell.Y;
             y < Main::maxTilesY - 10 && Main::tile(x, y).liquid() != 0 && !WorldGen::SolidTile(x, y);) {
            y++;
            // A chum that is found leaves the list, so it is counted once, and the search ends
            // early when none are left.
            std::erase_if(floating, [&](Projectile* chum) {
                if (cellUnder(*chum) != Point(x, y)) {
                    return false;
                }
                chum->ai[0]++;
                chum->netUpdate = true;
                return true;
            });
        }
    }
}

void Projectile::AI_061_FishingBobber_GiveItemToPlayer(Player& thePlayer, int itemType) {
    Item item;
    item.SetDefaults(itemType);
    const int level = thePlayer.GetFishingConditions().FinalFishingLevel;
    if (itemType == ItemID::BombFish) {
        item.stack = ProjectileAI::StackOf({20, 3, 10, 6, 1}, level);
    } else if (itemType == ItemID::FrostDaggerfish) {
        item.stack = ProjectileAI::StackOf({4, 15, 2, 40, 6}, level);
    }
    item.newAndShiny = true;

    // What comes back is the part that didn't fit in the inventory.
    Item left = thePlayer.GetItem(owner, item, {});
    if (left.stack < 1) {
        // The item now lies in the inventory; this copy only gives the pickup text a place at the
        // bobber.
        item.SetCenter(Center());
        item.active = true;
        PopupText::NewText(PopupTextContext::RegularItemPickup, item, 0);
        return;
    }
    // Only the remainder is dropped into the world, at the bobber.
    const int slot = Item::NewItem(EntitySource_FishedOut(thePlayer), ToInt(position.X), ToInt(position.Y), width,
                                   height, itemType, left.stack, false, 0, true);
    // On a client the new item exists only locally until it is sent.
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

} // namespace sod
