// What every weapon does to a creature that stands still, beside what docs/items.md wants of its tier.
#include "content/ids/AmmoID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileID.h"
#include "engine/input/Input.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/ContentSamples.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/state/WorldTime.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "playtest/Gestures.h"
#include "playtest/Names.h"
#include "playtest/Verbs.h"

namespace sod::playtest {
namespace {

constexpr int kTicksPerSecond = 60;
constexpr int kVictimLife = 100'000'000;
constexpr int kAmmunitionSlot = 54;
// From the middle of the player to that of the victim, in pixels.
constexpr float kArmsLength = 40;
constexpr float kShootingDistance = 200;

/// A cannonball needs a cannon.
bool IsWeapon(const Item& item) {
    return item.type != ItemID::None && item.damage > 0 && item.useStyle != ItemUseStyleID::None &&
           item.pick + item.axe + item.hammer == 0 && item.createTile < 0 &&
           (item.ammo == AmmoID::None || item.notAmmo) && !ItemID::Sets::Deprecated[item.type] &&
           item.type != ItemID::Cannonball;
}

/// What docs/items.md says of an item's rarity: a plain sword's damage a second, and the defence of what it meets.
struct Tier {
    double damage;
    int defence;
};

constexpr Tier kWood = {20, 0};
constexpr Tier kTiers[] = {{36, 4},   {52, 8},   {84, 10},  {115, 12}, {145, 20}, {205, 24},
                           {240, 26}, {275, 30}, {320, 34}, {400, 40}, {500, 44}};

Tier TierOf(const Item& item) {
    constexpr int kWoodenValue = 500;
    switch (item.type) {
    case ItemID::AshWoodSword:
    case ItemID::AshWoodBow:
        return kTiers[0];
    case ItemID::PearlwoodSword:
    case ItemID::PearlwoodBow:
        return kTiers[2];
    default:
        return item.rare <= 0 && item.value < kWoodenValue && !item.consumable ? kWood
                                                                               : kTiers[Clamp(item.rare, 0, 10)];
    }
}

int AiStyleOf(int projectile) {
    Projectile sample;
    sample.SetDefaults(projectile);
    return sample.aiStyle;
}

struct Kind {
    std::string_view name;
    double share;
};

Kind KindOf(const Item& item) {
    if (item.summon) {
        return ProjectileID::Sets::IsAWhip[item.shoot] ? Kind{"whip", 0.5}
               : item.sentry                           ? Kind{"sentry", 0.45}
                                                       : Kind{"minion", item.rare < 8 ? 0.3 : 0.2};
    }
    if (item.magic) {
        return {"magic", 0.9};
    }
    if (item.consumable) {
        return {"thrown", 1.2};
    }
    if (item.ranged) {
        return item.useAmmo == AmmoID::Arrow ? Kind{"bow", 0.5} : Kind{"gun", 0.8};
    }
    const bool isSpear = item.shoot > 0 && AiStyleOf(item.shoot) == ProjectileStyle::Spear;
    return isSpear ? Kind{"spear", 0.6} : Kind{"melee", 1};
}

/// The weakest that fits, or nothing.
Item AmmunitionFor(const Item& weapon) {
    const Item* weakest = nullptr;
    for (const Item& item : ContentSamples::ItemsByType) {
        if (weapon.useAmmo != AmmoID::None && item.ammo == weapon.useAmmo &&
            (weakest == nullptr || item.damage < weakest->damage)) {
            weakest = &item;
        }
    }
    Item ammunition;
    if (weakest != nullptr) {
        ammunition = *weakest;
        ammunition.stack = ammunition.maxStack;
    }
    return ammunition;
}

/// A lance hits the harder the faster its bearer rides. They gallop up to the victim and past it, and start afresh once
/// they have had the time to turn.
constexpr float kGallop = 10;
constexpr int kTicksOfCharge = 60;
constexpr int kTicksToTurn = 40;

bool IsLance(const Item& item) {
    return item.shoot >= ProjectileID::JoustingLance && item.shoot <= ProjectileID::HallowJoustingLance;
}

float PlaceInCharge(int tick) {
    const int moment = tick % (kTicksOfCharge + kTicksToTurn);
    return kGallop * ToFloat(Min(moment, kTicksOfCharge) - kTicksOfCharge / 2);
}

/// Bare updates read no device, only what the controls were found to do.
void HoldUse(bool held) {
    GUIInstance::Active->GUIVirtualInputController->Pressed[GUIVirtualInputController::ControlType::UseButton] = held;
}

class Trial {
public:
    explicit Trial(Session& session) : _session(session), _player(Main::LocalPlayer()), _stand(_player.position) {}

    /// The damage dealt in a second, with the button held down or clicked away. Clouds are aimed above the victim.
    double Run(const Item& weapon, float distance, bool held, int seconds, float lift = 0) {
        Prepare(weapon);
        const Vector2 spot = _player.Center() + Vector2(distance, 0);
        const int slot = NPC::NewNPC({}, ToInt(spot.X), ToInt(_player.Bottom().Y), NPCID::Zombie);
        NPC& victim = Main::npc[slot];
        // Some blades hit harder while the victim is hardly hurt.
        victim.lifeMax = 2 * kVictimLife;
        victim.life = kVictimLife;
        victim.damage = victim.defDamage = 0;
        // The aims are for the weapon alone, so its ammunition only makes up for some of the defence.
        const int pierced = 2 * std::exchange(_player.inventory[kAmmunitionSlot].damage, 0);
        victim.defense = victim.defDefense = Max(0, TierOf(weapon).defence - Max(0, pierced));
        victim.knockBackResist = 0;
        const Vector2 place = victim.position;
        // A tower stands before whatever it shoots at.
        const float advance = ProjectileID::Sets::IsASiegeTurret[weapon.shoot] ? distance / 2 : 0;
        FeedMouse(WorldOnScreen(victim.Center() - Vector2(advance, lift)));
        _session.Step(2);

        const bool calls = weapon.summon && !ProjectileID::Sets::IsAWhip[weapon.shoot];
        for (int tick = 0; tick < (seconds + calls) * kTicksPerSecond; tick++) {
            if (calls && tick == kTicksPerSecond) {
                victim.life = kVictimLife;
            }
            victim.position = place;
            victim.velocity = {};
            victim.timeLeft = 1000;
            Nurse();
            if (IsLance(weapon)) {
                _player.position.X = _stand.X + distance + PlaceInCharge(tick);
                _player.velocity.X = kGallop;
            }
            HoldUse(calls ? tick < 3 : held || tick % 4 < 2);
            _session.Update();
        }
        HoldUse(false);
        const double damage = kVictimLife - victim.life;
        victim.active = false;
        return damage / seconds;
    }

private:
    /// Some weapons dig, and some leave sand behind.
    void LevelTheGround() const {
        constexpr Point kReach(60, 45);
        constexpr int kDepth = 10;
        const Point feet(ToInt(_stand.X) / 16, ToInt(_stand.Y + _player.height) / 16);
        for (int x = feet.X - kReach.X; x < feet.X + kReach.X; x++) {
            for (int y = feet.Y - kReach.Y; y < feet.Y + kDepth; y++) {
                const Tile tile = Main::tile(x, y);
                tile.ClearEverything();
                tile.active(y >= feet.Y);
                tile.type(TileID::Stone);
            }
        }
    }

    void Prepare(const Item& weapon) {
        LevelTheGround();
        for (Projectile& shot : Main::projectile) {
            shot.active = false;
        }
        for (NPC& npc : ActiveNPCs()) {
            npc.active = false;
        }
        for (Item& item : Main::item) {
            item.active = false;
        }
        for (Item& item : _player.inventory) {
            item.TurnToAir();
        }
        std::ranges::fill(_player.buffType, 0);
        std::ranges::fill(_player.buffTime, 0);
        _player.selectedItem = 0;
        _player.inventory[0] = weapon;
        _player.inventory[0].stack = weapon.maxStack;
        _player.inventory[kAmmunitionSlot] = AmmunitionFor(weapon);
        _player.itemAnimation = _player.itemTime = _player.reuseDelay = 0;
        _player.position = _stand;
        _player.velocity = {};
        _player.direction = 1;
    }

    void Nurse() {
        _player.statLifeMax = 500;
        _player.statLife = _player.statLifeMax2;
        _player.statManaMax = 200;
        _player.statMana = _player.statManaMax2;
        // Or the towers of the siege could only be raised during one.
        _player.downedSiegeEventAnyDifficulty = true;
        _player.position.X = _stand.X;
        Main::dayTime = true;
        Main::time = Main::dayLength / 4;
    }

    Session& _session;
    Player& _player;
    const Vector2 _stand;
};

/// What holding the button or clicking away deals, whichever is better. What hits both at arm's length and from afar
/// counts with the mean of the two.
double Weigh(Trial& trial, const Item& weapon, int seconds) {
    const auto tryAt = [&](float distance) {
        const double held = trial.Run(weapon, distance, weapon.autoReuse || weapon.channel, seconds);
        return weapon.channel ? Max(held, trial.Run(weapon, distance, false, seconds)) : held;
    };
    if (IsLance(weapon)) {
        return tryAt(kShootingDistance);
    }
    const double near = tryAt(kArmsLength);
    const double far = weapon.shoot > ProjectileID::None ? tryAt(kShootingDistance) : 0;
    if (near + far == 0) {
        constexpr float kCloudHeight = 160;
        return trial.Run(weapon, kShootingDistance, true, seconds, kCloudHeight);
    }
    return near == 0 || far == 0 ? near + far : (near + far) / 2;
}

void WeighWeapons(Session& session, const Command& command) {
    const int seconds = command.IntOr(0, 8);
    const int only = command.arguments.Count() > 1 ? IdNamed(ItemID::Names(), command.Word(1)) : ItemID::None;
    Trial trial(session);
    fmt::print("{:<32}{:>8}{:>6}{:>8}{:>8}{:>8}{:>7}\n", "weapon", "kind", "tier", "damage", "dealt", "aim", "ratio");
    for (const Item& item : ContentSamples::ItemsByType) {
        if (!IsWeapon(item) || (only != ItemID::None && item.type != only)) {
            continue;
        }
        constexpr double kSwingsPerSecond = 3;
        const Kind kind = KindOf(item);
        const Tier tier = TierOf(item);
        const double aim = (tier.damage - kSwingsPerSecond * tier.defence / 2) * kind.share;
        const double dealt = Weigh(trial, item, seconds);
        fmt::print("{:<32}{:>8}{:>6}{:>8}{:>8.0f}{:>8.0f}{:>7.2f}\n", NameOfId(ItemID::Names(), item.type), kind.name,
                   item.rare, item.damage, dealt, aim, dealt / aim);
        std::fflush(stdout);
    }
}

constexpr Verb kVerbs[] = {
    {"weigh-weapons", "[SECONDS] [ITEM]", WeighWeapons},
};

} // namespace

std::span<const Verb> WeaponVerbs() {
    return kVerbs;
}

} // namespace sod::playtest
