// Accessories whose effect depends on the moment, and what accessories do from the social slots.

#include "content/ids/AmmoID.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/player/LocalOwner.h"
#include "game/player/equipment/Benefits.h"
#include "game/player/equipment/MusicBoxes.h"
#include "game/player/equipment/SideEffects.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/DelegateSlots.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr int kStoolHeight = 26;
constexpr int kIgnoringSlimes[] = {NPCID::BlueSlime,         NPCID::MotherSlime,      NPCID::LavaSlime,
                                   NPCID::DungeonSlime,      NPCID::CorruptSlime,     NPCID::Slimer,
                                   NPCID::Gastropod,         NPCID::IlluminantSlime,  NPCID::ToxicSludge,
                                   NPCID::IceSlime,          NPCID::Crimslime,        NPCID::SpikedIceSlime,
                                   NPCID::SpikedJungleSlime, NPCID::UmbrellaSlime,    NPCID::RainbowSlime,
                                   NPCID::SlimeMasked,       NPCID::SlimeRibbonWhite, NPCID::SlimeRibbonYellow,
                                   NPCID::SlimeRibbonGreen,  NPCID::SlimeRibbonRed,   NPCID::SandSlime,
                                   NPCID::GoldenSlime,       NPCID::ShimmerSlime};

bool Rides(const Player& player, int mountType) {
    return player.mount.Active() && player.mount.Type() == mountType;
}

void TrailFlames(Player& player, int type) {
    if ((type == ItemID::HellfireTreads || type == ItemID::FlameWakerBoots) &&
        !Rides(player, MountID::WallOfFleshGoat)) {
        LeaveFlameTrail(player);
    }
}

bool MakesWerewolf(int type) {
    return type == ItemID::MoonCharm || type == ItemID::MoonShell || type == ItemID::CelestialShell;
}

bool MakesMerfolk(int type) {
    return type == ItemID::NeptunesShell || type == ItemID::MoonShell || type == ItemID::CelestialShell;
}

/// These work from a social slot as well.
void ApplyScreenEffect(Player& player, int type) {
    switch (type) {
    case ItemID::VortexMonolith:
        player.vortexMonolithShader = true;
        break;
    case ItemID::NebulaMonolith:
        player.nebulaMonolithShader = true;
        break;
    case ItemID::StardustMonolith:
        player.stardustMonolithShader = true;
        break;
    case ItemID::SolarMonolith:
        player.solarMonolithShader = true;
        break;
    case ItemID::BloodMoonMonolith:
        player.bloodMoonMonolithShader = true;
        break;
    case ItemID::VoidMonolith:
        player.moonLordMonolithShader = true;
        break;
    case ItemID::ShimmerMonolith:
        player.shimmerMonolithShader = true;
        break;
    case ItemID::EchoMonolith:
        player.CanSeeInvisibleBlocks = true;
        break;
    case ItemID::VaskelsDroneVisor:
        player.remoteVisionForDrone = true;
        break;
    case ItemID::HungerwildShaderItem:
        player.hungerwildShader = !player.hungerwildShader;
        break;
    }
}

void GlowInWater(const Player& player, Vector3 wetLight) {
    const Vector3 light = player.wet ? wetLight : wetLight / 8;
    Lighting::AddLight(player.Center(), light.X, light.Y, light.Z);
}

void LightTheWay(const Player& player) {
    DelegateMethods::v3_1 = {0.9f, 0.8f, 0.5f};
    Utils::PlotTileLine(player.Center(), player.Center() + player.velocity * 6, 20, DelegateMethods::CastLightOpen);
    Utils::PlotTileLine(player.Left(), player.Right(), 20, DelegateMethods::CastLightOpen);
}

void RaiseIceBarrier(Player& player) {
    if (player.statLife * 2 <= player.statLifeMax2) {
        player.AddBuff(BuffID::IceBarrier, 5);
    }
}

/// Each machine gives the paladin's protection to its own players.
void GuardTeam(Player& paladin) {
    if (paladin.statLife * 4 <= paladin.statLifeMax2) {
        return;
    }
    paladin.hasPaladinShield = true;
    if (paladin.miscCounter % 10 != 0 || paladin.team == 0) {
        return;
    }
    ForEachOwnPlayer([&paladin](Player& mate) {
        if (mate.whoAmI != paladin.whoAmI && mate.team == paladin.team &&
            Vector2::Distance(paladin.position, mate.position) < 800) {
            mate.AddBuff(BuffID::PaladinsShield, 20);
        }
    });
}

bool HoldsGun(const Player& player) {
    const int ammo = player.HeldItem().useAmmo;
    return ammo == AmmoID::Bullet || ammo == AmmoID::CandyCorn || ammo == AmmoID::Stake || ammo == ItemID::Gel ||
           ammo == AmmoID::Solution;
}

/// Remembers the accessory for the code that carries out its effect when the player is hit or attacks.
void NoteTriggeredAccessory(Player& player, Item& item) {
    switch (item.type) {
    case ItemID::StarCloak:
        player.starCloakItem = &item;
        break;
    case ItemID::StarVeil:
        player.starCloakItem = player.starCloakItem_starVeilOverrideItem = &item;
        break;
    case ItemID::ManaCloak:
        player.starCloakItem = player.starCloakItem_manaCloakOverrideItem = &item;
        break;
    case ItemID::BeeCloak:
        player.starCloakItem = player.starCloakItem_beeCloakOverrideItem = player.honeyCombItem = &item;
        break;
    case ItemID::HoneyComb:
    case ItemID::HoneyBalloon:
    case ItemID::SweetheartNecklace:
    case ItemID::BalloonHorseshoeHoney:
    case ItemID::StingerNecklace:
        player.honeyCombItem = &item;
        break;
    case ItemID::BrainOfConfusion:
        player.brainOfConfusionItem = &item;
        break;
    case ItemID::BoneGlove:
        player.boneGloveItem = &item;
        break;
    }
}

void ApplyOwnRule(Player& player, const Item& item) {
    switch (item.type) {
    case ItemID::SunStone:
        player.skyStoneEffects |= Main::dayTime;
        break;
    case ItemID::MoonStone:
        player.skyStoneEffects |= !Main::dayTime || Main::eclipse;
        break;
    case ItemID::PaladinsShield:
    case ItemID::HeroShield:
        GuardTeam(player);
        break;
    case ItemID::FrozenShield:
        RaiseIceBarrier(player);
        GuardTeam(player);
        break;
    case ItemID::FrozenTurtleShell:
        RaiseIceBarrier(player);
        break;
    case ItemID::MasterNinjaGear:
        player.spikedBoots = 2;
        break;
    case ItemID::RifleScope:
    case ItemID::SniperScope:
    case ItemID::ReconScope:
        player.scope |= HoldsGun(player);
        break;
    case ItemID::JellyfishNecklace:
    case ItemID::JellyfishDivingGear:
        GlowInWater(player, {1.8f, 0.4f, 1.2f});
        break;
    case ItemID::ArcticDivingGear:
        GlowInWater(player, {0.4f, 1.2f, 1.8f});
        break;
    case ItemID::Magiluminescence:
        LightTheWay(player);
        break;
    case ItemID::Toolbox:
        if (IsLocalPlayer(player)) {
            Player::tileRangeX()++;
            Player::tileRangeY()++;
        }
        break;
    case ItemID::RoyalGel:
        for (const int slime : kIgnoringSlimes) {
            player.npcTypeNoAggro[slime] = true;
        }
        break;
    case ItemID::SporeSac:
        SporeSac(player, item);
        break;
    case ItemID::VolatileGelatin:
        VolatileGelatin(player, item);
        break;
    case ItemID::YoyoBag:
        player.counterWeight = ProjectileID::BlackCounterweight + Main::rand().Next(6);
        break;
    case ItemID::PortableStool:
    case ItemID::HandOfCreation:
        player.portableStoolInfo.SetStats(kStoolHeight, kStoolHeight, kStoolHeight);
        break;
    case ItemID::ShimmerCloak:
        player.shimmerImmune |= !player.controlDownHold;
        break;
    }
}

} // namespace

void Player::ApplyEquipFunctional(int itemSlot, Item& item) {
    if (item.expertOnly && !Main::expertMode()) {
        return;
    }
    const bool hidden = hideVisibleAccessory[itemSlot];
    if (!hidden) {
        UpdateBootVisualEffects(*this, item);
        UpdateFishingBobber(*this, item);
        TrailFlames(*this, item.type);
    }

    GrantPlainAccessoryEffects(*this, item.type);
    NoteTriggeredAccessory(*this, item);
    ApplyOwnRule(*this, item);
    ApplyScreenEffect(*this, item.type);
    hideWolf |= hidden && MakesWerewolf(item.type);
    hideMerman |= hidden && MakesMerfolk(item.type);
    yoyoString |= item.stringColor > 0;
    if (item.wingSlot != -1) {
        wingTimeMax = GetWingStats(item.wingSlot).FlyTime;
        ignoreWater |= item.wingSlot == ArmorIDs::Wing::FishronWings;
    }

    if (IsLocalPlayer(*this)) {
        if (item.type == ItemID::WilsonBeardShort || item.type == ItemID::WilsonBeardLong) {
            ApplyWilsonBeard(*this, item);
        } else if (item.type == ItemID::MusicBox) {
            TryRecordingMusic(*this, item);
        }
        ApplyMusicBox(item);
    }
}

void Player::ApplyEquipVanity(int, Item& item) {
    if (item.wingSlot > 0) {
        wings = item.wingSlot;
    }
    if (MakesWerewolf(item.type)) {
        hideWolf = false;
        forceWerewolf = true;
    }
    ApplyScreenEffect(*this, item.type);
    const bool swimming = wet && !lavaWet && !(mount.Active() && mount.IsConsideredASlimeMount());
    if (MakesMerfolk(item.type) && (swimming || !forceWerewolf)) {
        hideMerman = false;
        forceMerman = true;
    }

    TrailFlames(*this, item.type);
    if (IsLocalPlayer(*this)) {
        ApplyMusicBox(item);
    }
    UpdateBootVisualEffects(*this, item);
    UpdateFishingBobber(*this, item);
}

} // namespace sod
