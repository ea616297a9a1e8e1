// Thrown weapons, falling blocks, coins, coils and party goods.
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Gore.h"
#include "game/entities/ItemPool.h"
#include "game/entities/views/Objects.h"
#include "game/particles/Confetti.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/NetMessage.h"
#include "game/state/TypeProperties.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

struct Row {
    std::initializer_list<int> types;
    bool thuds;
    int count;
    DustLook dust;
    /// How much of its speed the dust takes along.
    float carry = 0;
};

constexpr float kBlockPace = 0.6f;

const Row kRows[] = {
    {{Shuriken, ThrowingKnife, PoisonedKnife, BoneDagger, RockGolemRock},
     true,
     10,
     {.type = DustID::Stone, .scale = 0.75f},
     0.1f},
    {{SpikyBall}, false, 10, {.type = DustID::Stone, .scale = 0.75f}, 0.1f},
    {{Bone, SkeletonBone, BoneGloveProj}, true, 10, {.type = DustID::Bone, .scale = 0.8f}},
    {{StarAnise}, true, 10, {.type = DustID::Dirt, .scale = 0.75f}, 0.4f},
    {{DirtBall}, true, 5, {.type = DustID::Dirt}},
    {{SandBallFalling, SandBallGun}, true, 5, {.type = DustID::Sand, .pace = kBlockPace}},
    {{MudBall}, true, 5, {.type = DustID::Mud, .pace = kBlockPace}},
    {{AshBallFalling}, true, 5, {.type = DustID::Ash, .pace = kBlockPace}},
    {{SiltBall}, true, 5, {.type = DustID::Silt, .pace = kBlockPace}},
    {{SlushBall}, true, 5, {.type = DustID::Slush, .pace = kBlockPace}},
    {{SnowBallHostile}, true, 5, {.type = DustID::Pearlsand, .scale = 0.6f, .pace = kBlockPace}},
};

bool DieByTable(const Projectile& thrown) {
    for (const Row& row : kRows) {
        if (std::ranges::find(row.types, thrown.type) != row.types.end()) {
            if (row.thuds) {
                PlayDig(thrown);
            }
            DustLook look = row.dust;
            look.speed = thrown.velocity * row.carry;
            Emit(row.count, thrown, look);
            return true;
        }
    }
    return false;
}

void ClinkCoin(const Projectile& coin, int dustType) {
    PlayDig(coin);
    Emit(10, coin, {.type = dustType, .push = coin.velocity * -0.5f, .noGravity = true});
}

void ClinkCoins(const Projectile& coins, int dustType) {
    Emit(5, coins,
         {.type = dustType, .speed = {0.0f, coins.velocity.Y / 2}, .push = coins.velocity * -0.5f, .noGravity = true});
}

void ThrowConfetti(const Projectile& popper, int dusts, int gores) {
    for (int i = 0; i < dusts; i++) {
        ThrowConfettiDust(popper.position, popper.width, popper.height, popper.velocity + Jitter(50, 0.01f));
    }
    for (int i = 0; i < gores; i++) {
        ThrowConfettiGore(popper.position, popper.velocity + Jitter(50, 0.01f));
    }
}

/// Dust along the rope that still hung from the coil.
void TraceRope(const Projectile& coil, int dustType) {
    constexpr float kStep = 5.6f;
    constexpr int kRopesInCoil = 10;
    const float paidOut = RopeCoilView{coil}.paidOut();
    const float age = RopeCoilView{coil}.age();
    if (paidOut == 0) {
        PlayDig(coil);
    }
    if (paidOut >= kRopesInCoil) {
        return;
    }
    const int steps = ToInt(Min(age / 17, 1.0f) * 30);
    const float pull = Min(age / 30, 1.0f) * 0.4f;
    Vector2 point = coil.Center();
    for (int step = 0; step < steps; step++) {
        if (ToFloat(step) > paidOut) {
            Emit(4, {point - coil.Size() / 2, coil.width, coil.height},
                 {.type = dustType, .pace = 0.3f, .noGravity = true});
        }
        const Vector2 way(-coil.velocity.X, ToFloat(step + 1) * pull - coil.velocity.Y);
        point += WithLength(way, kStep * Min(ManhattanLength(way), 1.0f));
    }
}

void HandOver(const Projectile& projectile, const IEntitySource& source, int item, int stack) {
    const Rectangle box = projectile.Hitbox();
    const int slot = Item::NewItem(source, box.X, box.Y, box.Width, box.Height, item, stack);
    Main::item[slot].noGrabDelay = 0;
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

/// Two different gems.
void DropGeodeGems(const Projectile& geode) {
    std::vector<int> gems{ItemID::Amethyst, ItemID::Diamond,  ItemID::Topaz, ItemID::Ruby,
                          ItemID::Emerald,  ItemID::Sapphire, ItemID::Amber};
    for (int i = 0; i < 2; i++) {
        const auto gem = gems.begin() + Main::rand().Next(ToInt(gems.size()));
        const int stack = Main::rand().Next(3, 7);
        HandOver(geode, EntitySource_Loot(geode), *gem, stack);
        gems.erase(gem);
    }
}

void CrackGeode(const Projectile& geode) {
    constexpr int kSparkles = 27;
    PlayDig(geode);
    Emit(6, geode, {.type = DustID::Stone});
    for (int i = 0; i < kSparkles; i++) {
        Emit(geode, {.type = Main::rand().Next(DustID::GemAmethyst, DustID::GemRuby + 1),
                     .scale = 0.7f,
                     .pace = 2.9f,
                     .fadeIn = 1.1f,
                     .noGravity = true,
                     .noLight = i >= 20})
            .velocity.Y *= 0.8f;
    }
    if (IsOwnedHere(geode)) {
        DropGeodeGems(geode);
    }
}

void LandAirplane(const Projectile& airplane, int item) {
    Play(airplane, SoundID::Item10);
    if (IsOwnedHere(airplane) && !airplane.noDropItem) {
        HandOver(airplane, airplane.GetItemSource_DropAsItem(), item, 1);
    }
}

} // namespace

bool DieAsThrown(Projectile& thrown) {
    switch (thrown.type) {
    case CopperCoin:
        ClinkCoin(thrown, DustID::Copper);
        return true;
    case SilverCoin:
    case PlatinumCoin:
        ClinkCoin(thrown, DustID::Silver);
        return true;
    case GoldCoin:
        ClinkCoin(thrown, DustID::GoldSpeck);
        return true;
    case CopperCoinsFalling:
        ClinkCoins(thrown, DustID::Copper);
        return true;
    case SilverCoinsFalling:
    case PlatinumCoinsFalling:
        ClinkCoins(thrown, DustID::Silver);
        return true;
    case GoldCoinsFalling:
        ClinkCoins(thrown, DustID::GoldSpeck);
        return true;
    case SnowBallFriendly:
        Play(thrown, SoundID::Item51);
        Emit(10, thrown, {.type = DustID::Snow, .push = thrown.oldVelocity * -0.25f, .noGravity = true});
        return true;
    case RopeCoil:
        TraceRope(thrown, DustID::Rope);
        return true;
    case VineRopeCoil:
        TraceRope(thrown, DustID::GrassBlades);
        return true;
    case SilkRopeCoil:
        TraceRope(thrown, DustID::Silk);
        return true;
    case WebRopeCoil:
        TraceRope(thrown, DustID::Web);
        return true;
    case ConfettiGun:
        ThrowConfetti(thrown, 85, 40);
        return true;
    case ConfettiMelee:
        ThrowConfetti(thrown, 30, 15);
        return true;
    case Pygmy:
    case Pygmy2:
    case Pygmy3:
    case Pygmy4:
        PuffCloud(thrown.position - Vector2(thrown.width / 2, thrown.height / 2), 0.1f, {}, thrown.scale);
        return true;
    case PaperAirplaneA:
        LandAirplane(thrown, ItemID::PaperAirplaneA);
        return true;
    case PaperAirplaneB:
        LandAirplane(thrown, ItemID::PaperAirplaneB);
        return true;
    case Geode:
        CrackGeode(thrown);
        return true;
    default:
        return DieByTable(thrown) || Main::projPet[thrown.type];
    }
}

} // namespace sod
