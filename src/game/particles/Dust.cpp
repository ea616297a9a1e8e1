// The dust pool: spawning, cloning and removal.
#include "game/entities/Dust.h"

#include "content/ids/DustID.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/DustPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/world/collision/LiquidQueries.h"

namespace sod {
namespace {

/// The indices of the free entries, in slots 1 to `freeDustCount`. Slot 0 is never taken.
Array<int, Main::maxDust + 1> freeDust;

// A `dCount` of 0 gives a margin of 400. The box then runs from 400 pixels left of the screen to
// 410 beyond its right edge, because `left` has already taken one margin off and `extra` gives two
// back, plus 10.
bool Sees(const LocalUserGameState& view, Vector2 position) {
    const int margin = ToInt((1 - Dust::dCount) * 400);
    const int left = ToInt(view.screenPosition.X - margin);
    const int top = ToInt(view.screenPosition.Y - margin);
    const int extra = 2 * margin + 10;
    return position.X >= left && position.X <= left + view.screenWidth + extra && position.Y >= top &&
           position.Y <= top + view.screenHeight + extra;
}

bool AnyUserSees(Vector2 position) {
    // The current user is the likeliest to.
    return Sees(LocalUserGameState::Current(), position) ||
           std::ranges::any_of(UserManagement::LocalUsers,
                               [&](const auto& user) { return Sees(*user->GameState, position); });
}

/// The nearer the live dust comes to the limit of the graphics quality, the fewer spawns go ahead.
bool SurvivesThinning() {
    // The shares are tested from the highest down, so the first match decides. With a limit of
    // 1000 and 850 live dust, 900 is not passed but 800 is, and one spawn in three goes ahead. The
    // chances run 1/4, 1/3, 1/2, 3/4 and 4/5 as the load falls.
    const auto loadAbove = [](double share) { return Dust::activeDustCount > Main::maxDustToDraw * share; };
    if (loadAbove(0.9)) {
        return Main::rand().Next(4) == 0;
    }
    if (loadAbove(0.8)) {
        return Main::rand().Next(3) == 0;
    }
    if (loadAbove(0.7)) {
        return Main::rand().Next(2) != 0;
    }
    if (loadAbove(0.6)) {
        return Main::rand().Next(4) != 0;
    }
    if (loadAbove(0.5)) {
        return Main::rand().Next(5) != 0;
    }
    // Reached at half load or less. It gives `Sees` its 400 pixel margin from the next spawn on,
    // since the view test for this one is already over.
    Dust::dCount = 0;
    return true;
}

/// The sheet holds a hundred types to a band, each in three looks, one under the other.
Rectangle SheetCell(int type, int look) {
    // Type 156 with look 2 lies at x 560 and y 30 + 20 = 50. Cells stand 10 apart but are 8 wide,
    // which keeps a gap of 2 between neighbours.
    return {type % 100 * 10, type / 100 * 30 + look * 10, 8, 8};
}

// Runs at the end of `NewDust`, over the rolled velocity and scale, so what is set here replaces
// the caller's speed or alpha for these types.
void ApplyStartRules(Dust& dust) {
    switch (dust.type) {
    case DustID::Torch:
    case DustID::WaterCandle:
    case DustID::BlueTorch:
    case DustID::RedTorch:
    case DustID::GreenTorch:
    case DustID::PurpleTorch:
    case DustID::WhiteTorch:
    case DustID::YellowTorch:
    case DustID::DemonTorch:
    case DustID::CursedTorch:
    case DustID::IceTorch:
    case DustID::OrangeTorch:
    case DustID::IchorTorch:
    case DustID::GoldFlame:
    case DustID::PinkTorch:
    case DustID::Sandnado:
    case DustID::SilverFlame:
    case DustID::DesertTorch:
    case DustID::CoralTorch:
    case DustID::CorruptTorch:
    case DustID::CrimsonTorch:
    case DustID::HallowedTorch:
    case DustID::JungleTorch:
    case DustID::Didavezur:
    case DustID::MushroomTorch:
    case DustID::ShimmerTorch:
        // The vertical speed is rolled afresh between -1 and 0.5, so a flame mostly rises and the
        // caller's `SpeedY` is lost.
        dust.velocity.Y = Main::rand().Next(-10, 6) * 0.1f;
        dust.velocity.X *= 0.3f;
        dust.scale *= 0.7f;
        break;
    case DustID::Flare:
    case DustID::BlueFlare:
        dust.velocity *= 0.3f;
        dust.scale *= 0.7f;
        break;
    case DustID::Water:
    case DustID::PlainSplash:
    case DustID::CorruptWater:
    case DustID::JungleWater:
    case DustID::HallowedWater:
    case DustID::SnowWater:
    case DustID::DesertWater:
    case DustID::UndergroundWater:
    case DustID::CavernWater:
    case DustID::BloodMoonWater:
    case DustID::SomethingRed:
        // Replaces the alpha passed to `NewDust`. The shimmer splash joins below this line and so
        // keeps its own.
        dust.alpha = 170;
        [[fallthrough]];
    case DustID::ShimmerSplash:
        dust.velocity *= 0.5f;
        dust.velocity.Y += 1;
        break;
    case DustID::MushroomSpore:
        dust.velocity = Vector2::Zero;
        break;
    case DustID::AirBubble:
    case DustID::Lava:
    case DustID::Honey:
        dust.velocity = {dust.velocity.X * 0.1f, -0.5f};
        // An air bubble with no liquid 8 pixels above it is given back at once. `NewDust` still
        // returns its index.
        if (dust.type == DustID::AirBubble && !Collision::WetCollision(dust.position - Vector2(0, 8), 4, 4)) {
            Dust::SetNotActive(dust);
        }
        break;
    case DustID::Ice:
        dust.alpha = 50;
        break;
    }
}

} // namespace

// An attachment keeps the slot number of its entity and not a pointer. The lookup is made anew by
// the `As...` methods, so they yield whatever occupies the slot at that moment, active or not, and
// null only when another kind of content is held.
DustAttachment::DustAttachment(const Player& player) : _content(PlayerSlot{player.whoAmI}) {}

DustAttachment::DustAttachment(const NPC& npc) : _content(NPCSlot{npc.whoAmI}) {}

DustAttachment::DustAttachment(const Projectile& projectile) : _content(ProjectileSlot{projectile.whoAmI}) {}

Player* DustAttachment::AsPlayer() const {
    const auto* slot = std::get_if<PlayerSlot>(&_content);
    return slot != nullptr ? &Main::player[static_cast<int>(*slot)] : nullptr;
}

NPC* DustAttachment::AsNPC() const {
    const auto* slot = std::get_if<NPCSlot>(&_content);
    return slot != nullptr ? &Main::npc[static_cast<int>(*slot)] : nullptr;
}

Projectile* DustAttachment::AsProjectile() const {
    const auto* slot = std::get_if<ProjectileSlot>(&_content);
    return slot != nullptr ? &Main::projectile[static_cast<int>(*slot)] : nullptr;
}

void Dust::Reset() {
    for (int index = 0; index <= Refused; ++index) {
        Main::dust[index] = {.dustIndex = index};
        // Filled backwards, so that low indices lie on top of the stack and are handed out first.
        // Slot 0 receives `Refused`, which keeps that entry out of circulation.
        freeDust[Refused - index] = index;
    }
    activeDustCount = 0;
    freeDustCount = Main::maxDust;
}

int Dust::NewDust(Vector2 Position, int Width, int Height, int Type, float SpeedX, float SpeedY, int Alpha,
                  Color newColor, float Scale) {
    if (Main::gameMenu() || Main::gamePaused || WorldGen::gen || Main::NetHostOnly() || !AnyUserSees(Position) ||
        freeDustCount == 0) {
        return Refused;
    }
    // A tile whose frame is damaged can ask for dust that does not exist.
    if (Type < 0 || Type >= DustID::Count) {
        return Refused;
    }
    // Only peeks at the top of the stack. The index is taken further down, once no refusal is
    // possible, so a refused spawn leaves the stack and the counts as they were.
    const int index = freeDust[freeDustCount];
    Dust& dust = Main::dust[index];
    if (dust.active || !SurvivesThinning()) {
        return Refused;
    }
    // The counts must change before `ApplyStartRules`, which may hand the entry back through
    // `SetNotActive`.
    --freeDustCount;
    ++activeDustCount;

    UnifiedRandom& random = Main::rand();
    // Assigning the whole entry clears what the last occupant left, such as its attachment or
    // `fadeIn`.
    dust = {.dustIndex = index, .active = true, .type = Type, .firstFrame = true, .color = newColor, .alpha = Alpha};
    // A width of 20 gives an offset of 4 to 19. A width of 5 or less gives exactly 4, never a roll
    // over an empty range.
    dust.position.X = Position.X + random.Next(Max(Width, 5) - 4) + 4;
    dust.position.Y = Position.Y + random.Next(Max(Height, 5) - 4) + 4;
    dust.velocity.X = random.Next(-20, 21) * 0.1f + SpeedX;
    dust.velocity.Y = random.Next(-20, 21) * 0.1f + SpeedY;
    dust.frame = SheetCell(Type, random.Next(3));
    dust.scale = (random.Next(-20, 21) * 0.01f + 1) * Scale;
    ApplyStartRules(dust);
    return index;
}

Dust& Dust::NewDustDirect(Vector2 Position, int Width, int Height, int Type, float SpeedX, float SpeedY, int Alpha,
                          Color newColor, float Scale) {
    // A refused spawn yields the spare entry at `Refused`, so callers can write to the result
    // without a check.
    Dust& dust = Main::dust[NewDust(Position, Width, Height, Type, SpeedX, SpeedY, Alpha, newColor, Scale)];
    if (std::isnan(dust.velocity.X) || std::isnan(dust.velocity.Y)) {
        dust.velocity = Vector2::Zero;
    }
    return dust;
}

Dust& Dust::NewDustPerfect(Vector2 Position, int Type, std::optional<Vector2> Velocity, int Alpha, Color newColor,
                           float Scale) {
    Dust& dust = Main::dust[NewDust(Position, 0, 0, Type, 0, 0, Alpha, newColor, Scale)];
    // Undoes the offset of 4 that `NewDust` adds even to a box of no size. Without a velocity from
    // the caller, the one that was rolled stays.
    dust.position = Position;
    dust.velocity = Velocity.value_or(dust.velocity);
    return dust;
}

void Dust::SetNotActive(Dust& dust) {
    // The exchange makes a second call do nothing, so an index cannot be pushed twice and later be
    // given to two spawns. The spare entry is switched off but stays out of the stack.
    if (std::exchange(dust.active, false) && dust.dustIndex != Refused) {
        --activeDustCount;
        freeDust[++freeDustCount] = dust.dustIndex;
    }
}

Dust& Dust::CloneDust(int index) {
    return CloneDust(Main::dust[index]);
}

Dust& Dust::CloneDust(Dust& original) {
    if (original.dustIndex == Refused || !original.active) {
        return original;
    }
    Dust& clone = Main::dust[NewDust(original.position, 0, 0, original.type)];
    // The copy takes over everything, then gets back the fields that belong to its own entry. With
    // the original's `dustIndex` it would release the wrong slot when it ends. If the spawn was
    // refused, the copy lands in the spare entry.
    const Dust spawned = std::exchange(clone, original);
    clone.dustIndex = spawned.dustIndex;
    clone.active = spawned.active;
    clone.firstFrame = spawned.firstFrame;
    clone.noLightEmittence = spawned.noLightEmittence;
    return clone;
}

int Dust::dustWater() {
    constexpr int kFirstColoredStyle = 2;
    constexpr Array kSplashes{DustID::CorruptWater, DustID::JungleWater,    DustID::HallowedWater,
                              DustID::SnowWater,    DustID::DesertWater,    DustID::UndergroundWater,
                              DustID::CavernWater,  DustID::BloodMoonWater, DustID::CrimsonWater,
                              DustID::Water,        DustID::DesertWater2};
    // Style 5 gives index 3, which is `SnowWater`. Styles below 2 or above 12 fall outside the
    // table and get plain `Water`.
    const int index = Main::waterStyle() - kFirstColoredStyle;
    return kSplashes.IndexInRange(index) ? kSplashes[index] : DustID::Water;
}

} // namespace sod
