// Falling stars burst into star dust and small stars.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Gore.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Views.h"
#include "game/projectile/death/Blasts.h"
#include "game/projectile/death/Deaths.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileDeaths;
using namespace ProjectileID;

constexpr int kLargeStar = GoreID::YellowStar;
constexpr int kSmallStar = kLargeStar + 1;

/// Sparkles in a ring, each a little out of place.
void EmitRing(const Projectile& star, int count, float least, float spread, Color color) {
    for (int i = 0; i < count; i++) {
        const float angle = MathHelper::TwoPi * ToFloat(i) / ToFloat(count) + 0.5f * Main::rand().NextFloat();
        const float speed = least + spread * Main::rand().NextFloat();
        Dust::NewDustPerfect(star.Center(), DustID::FireworksRGB, Vector2(0, speed).RotatedBy(ToDouble(angle)), 150,
                             color)
            .noGravity = true;
    }
}

void BurstAtNight(const Projectile& star) {
    const bool celebrates = Main::tenthAnniversaryWorld && star.type != SuperStar;
    Play(star, SoundID::Item10);
    Emit(7, star, {.type = DustID::PinkMagic, .speed = star.velocity * 0.1f, .alpha = 150, .scale = 0.8f});
    EmitRing(star, 8, 4, 4, celebrates ? Color(Color::HotPink, 127) : Color::CornflowerBlue);
    EmitRing(star, 4, 2, 3, Color::Gold);
    for (int i = 0; i < 7 && IsNearScreen(star); i++) {
        const Vector2 velocity = Main::rand().NextVector2CircularEdge(0.5f, 0.5f) * star.velocity.Length();
        Gore::NewGore(star.position, velocity, OneIn(8) ? kLargeStar : kSmallStar);
    }
}

struct StarBurst {
    int dust = 10;
    int gores = 3;
    float dustPace = 1;
    float gorePace = 1;
};

void BurstPlainly(const Projectile& star, const StarBurst& burst) {
    Emit(burst.dust, star,
         {.type = DustID::PinkMagic,
          .speed = star.velocity * 0.1f,
          .alpha = 150,
          .scale = 1.2f,
          .pace = burst.dustPace});
    for (int i = 0; i < burst.gores; i++) {
        const int type = star.type == StarWrath ? kLargeStar : Main::rand().Next(kLargeStar, kSmallStar + 1);
        Gore::NewGoreDirect(star.position, star.velocity * 0.05f, type).velocity *= burst.gorePace;
    }
}

void EmitSwiftDust(const Projectile& star, int type) {
    for (int i = 0; i < 10; i++) {
        Emit(star, {.type = type, .speed = star.velocity * 0.1f, .alpha = 150, .scale = 1.2f, .noGravity = true})
            .velocity.X *= 2;
    }
}

/// It leaves a star to pick up, at most once a second.
void LeaveManaStar(const Projectile& star) {
    Player& owner = OwnerOf(star);
    if (!IsOwnedHere(star) || owner.starCloakCooldown != 0) {
        return;
    }
    owner.starCloakCooldown = 60;
    const int slot = Item::NewItem(star.GetItemSource_DropAsItem(), ToInt(star.position.X), ToInt(star.position.Y),
                                   star.width, star.height, ItemID::ManaCloakStar);
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

} // namespace

bool DieAsStar(Projectile& star) {
    switch (star.type) {
    case FallingStar:
    case StarCannonStar:
    case SuperStar:
        BurstAtNight(star);
        return true;
    case Starfury:
    case BeeCloakStar:
    case StarVeilStar:
    case StarCloakStar:
        Play(star, SoundID::Item10);
        BurstPlainly(star, {});
        return true;
    case OrnamentStar:
        Play(star, SoundID::Item27);
        BurstPlainly(star, {.dustPace = 0.75f, .gorePace = 0.5f});
        return true;
    case StarWrath:
        Play(star, SoundID::Item10);
        star.velocity /= 2;
        BurstPlainly(star, {.dust = 40, .gores = 2});
        return true;
    case ManaCloakStar:
        Play(star, SoundID::Item10);
        EmitSwiftDust(star, DustID::GemSapphire);
        for (int i = 0; i < 3; i++) {
            const int type = Main::rand().NextFromList({kLargeStar, kSmallStar, kSmallStar});
            Gore::NewGoreDirect(star.position, star.velocity * 0.05f, type).velocity *= 2;
        }
        LeaveManaStar(star);
        return true;
    case SuperStarSlash:
        Play(star, SoundID::Item10);
        EmitSwiftDust(star, DustID::SilverFlame);
        return true;
    default:
        return false;
    }
}

} // namespace sod
