/*
 * Turns a used item into a world event, a boss or a released creature. Events come from a table
 * that pairs an item with its request code, its start condition and its single player action;
 * bosses come from a switch on the item type. Apart from MechdusaSummon, the condition is tested
 * first, then Roar spends the use time and makes the noise, and then the work is done here in
 * single player or sent to the server as one number. That number is negative for an event and
 * otherwise the boss's type. Releasing a creature goes straight to NPC::ReleaseNPC.
 */
#include "game/player/actions/EventItems.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/events/Invasions.h"
#include "game/events/LunarTowers.h"
#include "game/events/SiegeEvent.h"
#include "game/items/ItemVariants.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Shot.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Events.h"
#include "game/time/Seasons.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

void Proclaim(const char* text) {
    Main::NewText(Language::GetTextValue(text), 50, 255, 130);
}

// The invasion is a template argument because kEventItems stores plain function pointers that take
// no arguments.
template <int Invasion>
bool CanInvade() {
    return Main::CanStartInvasion(Invasion, true);
}

template <int Invasion>
void Invade() {
    // An invasion already under way is left as it is, and so is its delay.
    if (Main::invasionType == InvasionID::None) {
        Main::invasionDelay = 0;
        Main::StartInvasion(Invasion);
    }
}

bool IsQuietNight() {
    return !Main::dayTime && !Main::pumpkinMoon && !Main::snowMoon && !SiegeEvent::Ongoing;
}

bool CanCallDoom() {
    return NPC::downedGolemBoss && Main::hardMode && !NPC::AnyDanger() && !NPC::AnyoneNearCultists();
}

void RaisePumpkinMoon() {
    Proclaim(MiscText::PumpkinMoon);
    Main::startPumpkinMoon();
}

void RaiseFrostMoon() {
    Proclaim(MiscText::FrostMoon);
    Main::startSnowMoon();
}

void DarkenSun() {
    Main::eclipse = true;
    Proclaim(Main::remixWorld ? MiscText::RemixEclipse : MiscText::Eclipse);
}

void RaiseBloodMoon() {
    constexpr int kNewMoon = 4;
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::BloodMoonStart);
    Main::bloodMoon = true;
    // Phase 4 is stepped on to 5, so a blood moon called at new moon does not stay in that phase.
    if (Main::moonPhase == kNewMoon) {
        ++Main::moonPhase;
    }
    Proclaim(MiscText::BloodMoon);
}

struct EventItem {
    int item;
    WorldRequest request;
    // Asked before anything is spent or sent, in multiplayer too.
    bool (*canStart)();
    // Runs in single player alone; otherwise `request` goes to the server in its place.
    void (*start)();
};

// Keep one row per item: the search in ItemCheck_UseEventItems does not stop at a match. A lambda
// used here must capture nothing, or it would not convert to a function pointer.
constexpr EventItem kEventItems[] = {
    {ItemID::GoblinBattleStandard, WorldRequest::Goblins, CanInvade<InvasionID::GoblinArmy>,
     Invade<InvasionID::GoblinArmy>},
    {ItemID::SnowGlobe, WorldRequest::SnowLegion, CanInvade<InvasionID::SnowLegion>, Invade<InvasionID::SnowLegion>},
    {ItemID::PirateMap, WorldRequest::Pirates, CanInvade<InvasionID::PirateInvasion>,
     Invade<InvasionID::PirateInvasion>},
    {ItemID::PumpkinMoonMedallion, WorldRequest::PumpkinMoon, IsQuietNight, RaisePumpkinMoon},
    {ItemID::SolarTablet, WorldRequest::Eclipse, [] { return Main::dayTime && !Main::eclipse; }, DarkenSun},
    {ItemID::BloodMoonStarter, WorldRequest::BloodMoon, Main::CanStartBloodMoon, RaiseBloodMoon},
    {ItemID::CelestialSigil, WorldRequest::ImpendingDoom, CanCallDoom, [] { WorldGen::StartImpendingDoom(720); }},
    {ItemID::NaughtyPresent, WorldRequest::FrostMoon, IsQuietNight, RaiseFrostMoon},
};

// Sets the use time as well as making the noise, so callers come here once they know that the item
// is answered.
void Roar(Player& player, const Item& item) {
    ApplyItemTime(player, item);
    if (item.type == ItemID::Abeemination) {
        SoundEngine::PlaySound(SoundID::Item173, player.position);
    } else {
        SoundEngine::PlaySound(SoundID::Roar, player.position, 0);
    }
}

// Events and bosses share one field of the message, which works because WorldRequest values are
// negative and boss types positive.
void SendRequest(const Player& player, int request) {
    NetMessage::CallEvent({.player = player.whoAmI, .typeOrCode = request});
}

/// The boss that answers the item, which is none in the wrong place or hour.
int BossCalledBy(const Player& player, const Item& item) {
    const auto when = [](bool answers, int boss) { return answers ? boss : NPCID::None; };
    // The variant is compared by address, so it has to be the shared ItemVariants object and not
    // an equal copy.
    const bool machinesAnswer = !Main::IsItDay() && item.Variant != &ItemVariants::DisabledBossSummonVariant;
    switch (item.type) {
    case ItemID::SuspiciousLookingEye:
        return when(!Main::IsItDay(), NPCID::VazarUdivora);
    case ItemID::WormFood:
        return when(player.ZoneCorrupt(), NPCID::EaterofWorldsHead);
    case ItemID::MechanicalEye:
        return when(machinesAnswer, NPCID::Zazirurad);
    case ItemID::MechanicalWorm:
        return when(machinesAnswer, NPCID::TheDestroyer);
    case ItemID::MechanicalSkull:
        return when(machinesAnswer, NPCID::ZirarozodUdore);
    case ItemID::SlimeCrown:
        return NPCID::KingSlime;
    case ItemID::Abeemination:
        return NPCID::QueenBee;
    case ItemID::BloodySpine:
        return when(player.ZoneCrimson(), NPCID::ZezavorEzavovi);
    case ItemID::QueenSlimeCrystal:
        return when(player.ZoneHallow(), NPCID::QueenSlimeBoss);
    case ItemID::DeerThing:
        return when(player.ZoneSnow(), NPCID::Ruruzediv);
    default:
        return NPCID::None;
    }
}

} // namespace

bool AskServerTo(const Player& player, WorldRequest request) {
    if (Main::netMode == Main::kSinglePlayer) {
        return false;
    }
    SendRequest(player, static_cast<int>(request));
    return true;
}

// onWhichPlayer counts in single player alone; a request carries player.whoAmI and no other
// target.
void SummonBoss(const Player& player, int onWhichPlayer, int boss) {
    if (Main::netMode == Main::kSinglePlayer) {
        NPC::SpawnOnPlayer(onWhichPlayer, boss);
    } else {
        SendRequest(player, boss);
    }
}

void ItemCheck_UseEventItems(Player& player, Item& sItem) {
    for (const EventItem& event : kEventItems) {
        if (event.item != sItem.type || !IsActionDue(player) || !event.canStart()) {
            continue;
        }
        // The use time and the sound are applied here at once, without waiting for an answer from
        // the server.
        Roar(player, sItem);
        if (!AskServerTo(player, event.request)) {
            event.start();
        }
    }
}

void ItemCheck_UseBossSpawners(Player& player, int onWhichPlayer, Item& sItem) {
    if (!IsActionDue(player)) {
        return;
    }
    if (sItem.type == ItemID::MechdusaSummon) {
        // The order matters: SpawnMechQueen changes the world, so it runs after the check has
        // passed. If either fails, no use time is set and nothing is heard.
        if (player.SummonItemCheck(sItem) && NPC::SpawnMechQueen(player.whoAmI)) {
            Roar(player, sItem);
        }
        return;
    }

    const int boss = BossCalledBy(player, sItem);
    if (boss == NPCID::None || !player.SummonItemCheck(sItem)) {
        return;
    }
    Roar(player, sItem);
    SummonBoss(player, onWhichPlayer, boss);
    // One MechanicalEye calls a pair: BossCalledBy names the first, and the second follows as a
    // spawn or request of its own.
    if (boss == NPCID::Zazirurad) {
        SummonBoss(player, onWhichPlayer, NPCID::Doderevudi);
    }
}

void ItemCheck_ReleaseCritter(Player& player, Item& sItem) {
    const bool isThrown = sItem.makeNPC == NPCID::ExplosiveBunny;
    // An ExplosiveBunny starts at the player's feet and skips the tests of range and solid tile.
    // Anything else appears at the pointer, which must be within reach and outside solid tile.
    const Vector2 spot = isThrown ? player.Bottom() : UnmirroredPointer();
    if (isThrown || (IsTargetTileInItemRange(player, sItem) && !WorldGen::SolidTile(spot.ToTileCoordinates()))) {
        ApplyItemTime(player, sItem);
        NPC::ReleaseNPC(ToInt(spot.X), ToInt(spot.Y), sItem.makeNPC, sItem.placeStyle, player.whoAmI);
    }
}

} // namespace sod
