// What a resident has on its mind. Each topic that comes up offers some emotes, and one of all those offered is shown;
// an emote that is offered more than once is more likely.
#include "content/ids/EmoteID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCSets.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/Item.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/events/BirthdayParty.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/ai/RandomValues.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using namespace EmoteID;

/// How near the sides of the world the shore is, in pixels.
constexpr float kShore = 4000;

// Gathers everything that bears on one choice. It is built once for each choice, handed to the
// probes by reference, and thrown away after the draw. The partner may be null, the speaker and
// the player may not.
struct Thoughts {
    const NPC& speaker;
    const Player& player;
    const NPC* partner;
    List<int> emotes;

    // Appends without looking for duplicates, because the number of copies is an emote's weight in
    // the draw. An emote with three copies among twelve entries is shown one time in four.
    void Add(std::initializer_list<int> offered) { emotes.AddRange(offered); }
    // The arguments are worked out before the condition is looked at, so whatever a caller puts in
    // the list must be harmless to evaluate even when the condition is false.
    void AddIf(bool condition, std::initializer_list<int> offered) {
        if (condition) {
            Add(offered);
        }
    }
    // Sees just what has been offered up to now, so the answer depends on which probes have
    // already run.
    bool Has(int emote) const { return emotes.Contains(emote); }
    // False for every type when the speaker is alone.
    bool TalksTo(int type) const { return partner != nullptr && partner->type == type; }
    // Counts tiles from the top of the world, so a larger row is deeper. It can then be compared
    // with worldSurface and rockLayer, which are rows as well.
    int playerRow() const { return ToInt(player.position.Y / kTileSize); }
};

bool IsNight() {
    return !Main::dayTime;
}

// Casting to a reference throws std::bad_cast when the anchor holds something other than an NPC,
// so both anchors of a conversation have to sit on NPCs.
const NPC& AsNPC(const WorldUIAnchor& anchor) {
    return dynamic_cast<const NPC&>(anchor.entity());
}

// Distance plays no part: a boss at the far end of the world counts as much as one next door.
// Inactive slots are passed over, whatever their boss flag says.
bool IsBossAbout() {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (Main::npc[slot].active && Main::npc[slot].boss) {
            return true;
        }
    }
    return false;
}

// Seven entries, two of them the tombstone. As nothing else is offered during a boss fight, the
// tombstone is shown two times in seven and each of the others one time in seven.
void ProbeCombat(Thoughts& thoughts) {
    thoughts.Add({EmoteFear, EmotionAnger, EmotionCry, EmoteRun, EmoteFight, ItemTombstone, ItemTombstone});
}

void ProbeTownNPCs(Thoughts& thoughts) {
    // Marking the types first and offering afterwards gives each face a single copy, even when
    // several NPCs of that type are about.
    Array<bool, NPCID::Count> present{};
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (Main::npc[slot].active) {
            present[Main::npc[slot].type] = true;
        }
    }
    for (int type = 0; type < NPCID::Count; type++) {
        const int face = NPCID::Sets::FaceEmote[type];
        // A face of 0 or less means that the type has no emote. The speaker's own type is left
        // out, so nobody shows its own face through this topic.
        thoughts.AddIf(face > 0 && present[type] && type != thoughts.speaker.type, {face});
    }
}

void ProbeEmotions(Thoughts& thoughts) {
    thoughts.Add({EmotionLove, EmotionAnger, EmotionCry, EmotionAlert, EmoteLaugh, EmoteFear, EmoteNote, EmoteConfused,
                  EmoteRun, EmoteHappiness, EmoteSadness, EmoteAnger, EmoteWink, EmoteScowl, EmoteSilly});
    if (Main::bloodMoon && IsNight()) {
        // One mood is drawn and then offered three times. All three candidates are already among
        // the fifteen above, so the drawn one ends up with four of the eighteen entries.
        const int dread = Main::rand().NextFromList({EmoteFear, EmotionAnger, EmoteScowl});
        thoughts.Add({dread, dread, dread});
    }
}

// The first test that holds decides, so the order is a ranking: height and depth come before the
// zones, and the zones before the beach. A player in a jungle cave below the rock layer gives the
// cave, not the jungle.
int BiomeAround(const Thoughts& thoughts) {
    const Player& player = thoughts.player;
    const int row = thoughts.playerRow();
    const bool nearShore = player.position.X < kShore || player.position.X > Main::maxTilesX * kTileSize - kShore;
    // With the surface at row 400 the sky reaches down to about row 180, so row 150 is sky and row
    // 300 is not.
    if (Main::worldSurface * 0.45 > row) {
        return BiomeSky;
    }
    // Has to come before the plain rock layer test, which these deeper rows would pass as well. In
    // a world of 1200 rows with the rock layer at 500, it holds from row 1001 on.
    if (row > Main::rockLayer + Main::maxTilesY / 2 - 100) {
        return BiomeLavalayer;
    }
    if (row > Main::rockLayer) {
        return BiomeRocklayer;
    }
    if (player.ZoneHallow()) {
        return BiomeHallow;
    }
    if (player.ZoneCorrupt()) {
        return BiomeCorruption;
    }
    if (player.ZoneCrimson()) {
        return BiomeCrimson;
    }
    if (player.ZoneJungle()) {
        return BiomeJungle;
    }
    if (player.ZoneSnow()) {
        return BiomeSnow;
    }
    // Being near a side is not enough: below the surface the shore does not count, and a jungle or
    // snow zone by the sea has already been answered above.
    if (Main::worldSurface > row && nearShore) {
        return BiomeBeach;
    }
    return player.ZoneDesert() ? BiomeDesert : BiomeOtherworld;
}

void ProbeBiomes(Thoughts& thoughts) {
    // A single entry, taken from where the nearest player stands and not from where the speaker
    // is.
    thoughts.Add({BiomeAround(thoughts)});
}

void ProbeCritters(Thoughts& thoughts) {
    // Here the speaker's own height counts, not the player's. The rock layer is a row and the
    // centre is in pixels, hence the tile size. Everything above the rock layer passes as under
    // the sky, shallow caves included.
    const bool underTheSky = Main::rockLayer * kTileSize > ToDouble(thoughts.speaker.Center().Y);
    // The group that belongs to the speaker's depth passes every time, the other about one time in
    // five. The two calls below roll separately, so both groups can be offered together.
    const auto comesToMind = [](bool likely) { return Main::rand().NextFloat() <= (likely ? 1.0f : 0.2f); };
    if (comesToMind(underTheSky)) {
        thoughts.AddIf(Main::dayTime, {CritterSlime, CritterBee, CritterBird, CritterBunny, CritterButterfly,
                                       CritterMouse, CritterGoldfish});
        // At night zombies are offered whatever the hour. By day they come up near its two ends:
        // at a time of 3000 or 50000, but not at 20000.
        thoughts.AddIf(IsNight() || Main::time < 5400 || Main::time > 48600, {CritterZombie});
        thoughts.AddIf(NPC::downedGoblins, {CritterGoblin});
        thoughts.AddIf(NPC::downedFrost, {CritterSnowman});
        thoughts.AddIf(NPC::downedPirates, {CritterPirate});
        thoughts.AddIf(NPC::downedMartians, {CritterMartian});
        thoughts.AddIf(WorldGen::crimson, {CritterSpider});
    }
    if (comesToMind(!underTheSky)) {
        thoughts.Add({CritterSkeleton, CritterMouse});
    }
}

void ProbeItems(Thoughts& thoughts) {
    thoughts.Add({ItemRing, ItemLifePotion, ItemManaPotion, ItemSoup, ItemSword, ItemPickaxe});
    // Less than half, strictly: with a maximum of 400 the tombstone is offered at 199 and not at
    // 200.
    thoughts.AddIf(thoughts.player.statLife < thoughts.player.statLifeMax2 / 2, {ItemTombstone});
}

/// From 0, a new world, to 8, the last siege.
int Progress() {
    // The place in this list is the stage number less one, and ProbeBosses relies on those
    // numbers. A stage put in or taken out shifts every range there. Night alone counts as the
    // first stage, so even a new world talks of its first bosses after dark.
    const bool reached[] = {NPC::downedBoss1 || IsNight(),
                            NPC::downedBoss2,
                            NPC::downedQueenBee || NPC::downedBoss3,
                            Main::hardMode,
                            NPC::downedMechBossAny,
                            NPC::downedPlantBoss,
                            NPC::downedGolemBoss,
                            NPC::downedAncientCultist};
    int progress = 0;
    // Runs to the end without stopping, so the furthest stage reached wins and gaps do not matter.
    // A world in hard mode stands at 4 even if the second and third stages were skipped.
    for (int stage = 0; stage < ToInt(std::size(reached)); stage++) {
        if (reached[stage]) {
            progress = stage + 1;
        }
    }
    return progress;
}

void ProbeBosses(Thoughts& thoughts) {
    const int progress = Progress();
    // Old foes come up now and then, and all of them once everything has been won.
    const auto areOnTheMind = [progress](int first, int last) {
        // Within the range the answer is always yes, before it always no. At progress 4 the range
        // 2 to 3 is over, so it passes one time in ten, or every time after the Moon Lord, since
        // one in one cannot miss.
        return progress >= first && (progress <= last || OneIn(NPC::downedMoonlord ? 1 : 10));
    };
    // The ranges overlap on purpose of the numbers: at progress 2 both this group and the next one
    // are offered.
    if (areOnTheMind(1, 2)) {
        thoughts.Add({BossEoC, WorldGen::crimson ? BossBoC : BossEoW, BossKingSlime});
    }
    if (areOnTheMind(2, 3)) {
        thoughts.Add({BossSkeletron, BossQueenBee});
    }
    if (areOnTheMind(4, 5)) {
        thoughts.Add({BossWoF, BossTwins, BossDestroyer, BossZirarozodUdore});
    }
    // At progress 5 the group above is still in range, so a mechanical boss that has not been
    // beaten gets a second copy here and is twice as likely as a beaten one.
    if (areOnTheMind(5, 6)) {
        thoughts.AddIf(!NPC::downedMechBoss1, {BossTwins});
        thoughts.AddIf(!NPC::downedMechBoss2, {BossDestroyer});
        thoughts.AddIf(!NPC::downedMechBoss3, {BossZirarozodUdore});
        thoughts.Add({BossDezazudi});
    }
    // The group above covers stage 6 too, so BossDezazudi is offered twice at that stage and the
    // other two once.
    if (areOnTheMind(6, 6)) {
        thoughts.Add({BossDezazudi, BossGolem, BossFishron});
    }
    if (areOnTheMind(7, 7)) {
        thoughts.Add({BossGolem, BossFishron, BossCultist});
    }
    // 8 is the highest value that Progress can return, so this group needs no upper end and no
    // roll for old foes.
    thoughts.AddIf(progress == 8, {BossCultist, BossMoonmoon});

    // From here on progress is not asked. Each of these depends on its own victory flag and is
    // offered every time the topic comes up.
    thoughts.AddIf(NPC::downedPirates && Main::expertMode(), {BossPirateship});
    thoughts.AddIf(NPC::downedMartians, {BossMartianship});
    thoughts.AddIf(NPC::downedChristmasIceQueen, {BossIceQueen});
    thoughts.AddIf(NPC::downedChristmasSantank, {BossSantank});
    thoughts.AddIf(NPC::downedChristmasTree, {BossEverscream});
    thoughts.AddIf(NPC::downedHalloweenKing, {BossDurezozu});
    thoughts.AddIf(NPC::downedHalloweenTree, {BossMourningWood});
    thoughts.AddIf(NPC::downedEmpressOfLight, {BossEmpressOfLight});
    thoughts.AddIf(NPC::downedQueenSlime, {BossQueenSlime});
    thoughts.AddIf(NPC::downedRuruzediv, {BossRuruzediv});
}

void ProbeDebuffs(Thoughts& thoughts) {
    const Player& player = thoughts.player;
    const NPC& speaker = thoughts.speaker;
    // Measured from the bottom of the world in pixels. Only the player's depth counts, though the
    // burning and the poison below may be the speaker's as well.
    const bool inTheUnderworld = player.Center().Y > Main::maxTilesY * kTileSize - 3200;
    thoughts.AddIf(inTheUnderworld || player.onFire || speaker.onFire || player.onFire2, {DebuffBurn});
    thoughts.AddIf(OneIn(2), {DebuffCurse});
    thoughts.AddIf(player.poisoned || speaker.poisoned || player.ZoneJungle(), {DebuffPoison});
    // Looks at the slot that the player has selected. Holding the cushion makes the silence
    // certain to be offered; otherwise it comes up one time in three.
    const bool heardCushion = player.inventory[player.selectedItem].type == ItemID::WhoopieCushion;
    thoughts.AddIf(heardCushion || OneIn(3), {DebuffSilence});
}

void ProbeEvents(Thoughts& thoughts) {
    if (BirthdayParty::PartyIsUp() && OneIn(3)) {
        // One of the four is drawn first, so a party weighs as one entry and not as four.
        thoughts.Add({Main::rand().NextFromList({PartyBalloons, PartyCake, PartyHats, PartyPresent})});
    }
    // The event itself makes its emote certain. Without it, an ordinary night gives it one time in
    // four; the eclipse below works the same way, with hard mode in place of the night.
    thoughts.AddIf(Main::bloodMoon || (IsNight() && OneIn(4)), {EventBloodmoon});
    thoughts.AddIf(Main::eclipse || (Main::hardMode && OneIn(4)), {EventEclipse});
    // The second boss is required in both cases, so a meteor on its way is not enough.
    thoughts.AddIf((IsNight() || WorldGen::spawnMeteor) && NPC::downedBoss2, {EventMeteor});
    // Either boss will do. After that the moon is remembered on every night, not just while it is
    // up.
    const bool wonPumpkinMoon = NPC::downedHalloweenKing || NPC::downedHalloweenTree;
    thoughts.AddIf(Main::pumpkinMoon || (IsNight() && wonPumpkinMoon), {EventPumpkin});
    const bool wonFrostMoon = NPC::downedChristmasIceQueen || NPC::downedChristmasSantank || NPC::downedChristmasTree;
    thoughts.AddIf(Main::snowMoon || (IsNight() && wonFrostMoon), {EventSnow});
    thoughts.AddIf(SiegeEvent::Ongoing || SiegeEvent::DownedInvasionAnyDifficulty(), {EventOldOnesArmy});
}

void ProbeWeather(Thoughts& thoughts) {
    const Player& player = thoughts.player;
    thoughts.AddIf(Main::cloudBGActive > 0, {WeatherCloudy});
    // Any cloudAlpha above zero counts as rain here, and sunshine is simply its absence. The
    // cloudy emote is tested on its own, so it can stand next to either.
    if (Main::cloudAlpha > 0) {
        thoughts.AddIf(IsNight(), {WeatherLightning});
        thoughts.Add({WeatherRain});
        thoughts.AddIf(player.ZoneSnow(), {WeatherSnowstorm});
        const bool onEastShore =
            player.position.X > Main::maxTilesX * kTileSize - kShore && thoughts.playerRow() < Main::worldSurface;
        thoughts.AddIf(player.position.X < kShore || onEastShore, {WeatherStorming});
    } else {
        thoughts.Add({WeatherSunny});
    }
    thoughts.AddIf(player.ZoneHallow(), {WeatherRainbow});
}

/// What is on nobody else's mind.
void ProbeExceptions(Thoughts& thoughts) {
    // The cases read and change what the topics have offered, so this has to run after them. A
    // type without a case leaves the list as it is.
    switch (thoughts.speaker.type) {
    case NPCID::Merchant:
        thoughts.Add({ItemBugNet, ItemGoldpile, ItemGoldpile, ItemGoldpile, ItemGoldpile});
        break;
    case NPCID::Nurse:
        thoughts.Add({ItemLifePotion, ItemLifePotion, ItemTombstone, ItemSoup});
        break;
    case NPCID::ArmsDealer:
        // The Guide's case has the same four entries for the Arms Dealer, so the quarrel shows
        // from both sides. A change to one belongs in the other.
        if (thoughts.TalksTo(NPCID::Guide)) {
            thoughts.Add({EmotionAnger, EmotionAnger, EmoteFight, EmoteKick});
        } else {
            thoughts.Add({ItemMinishark, ItemMinishark, ItemGoldpile, ItemGoldpile, ItemAle, EmoteFight});
        }
        break;
    case NPCID::Dryad:
        // Strengthens a thought that is already there and never starts one: a Stylist offered once
        // now has three copies, one who was not offered stays out.
        thoughts.AddIf(thoughts.Has(TownStylist), {TownStylist, TownStylist});
        thoughts.Add({MiscTree, MiscTree});
        break;
    case NPCID::Guide:
        // On a blood moon neither the quarrel nor the fishing rod is offered, so at night nothing
        // but the three fears below is added.
        if (!Main::bloodMoon) {
            if (thoughts.TalksTo(NPCID::ArmsDealer)) {
                thoughts.Add({EmotionAnger, EmotionAnger, EmoteFight, EmoteKick});
            } else {
                thoughts.Add({ItemFishingRod});
            }
        }
        thoughts.AddIf(IsNight(), {EmoteFear, EmoteFear, EmoteFear});
        break;
    case NPCID::OldMan:
        thoughts.Add({BossSkeletron, BossSkeletron, BossSkeletron, CritterSkeleton, CritterSkeleton});
        break;
    case NPCID::Demolitionist:
        thoughts.Add({ItemAle, ItemAle});
        // Together with the two above, a blood moon gives three ales to one dynamite. Otherwise it
        // is two ales, three dynamites and two pickaxes.
        if (Main::bloodMoon) {
            thoughts.Add({ItemAle, ItemDynamite});
        } else {
            thoughts.Add({ItemDynamite, ItemDynamite, ItemDynamite, ItemPickaxe, ItemPickaxe});
        }
        break;
    case NPCID::Clothier:
        if (Main::bloodMoon) {
            thoughts.Add({BossSkeletron, CritterSkeleton, EmotionAnger});
        } else {
            thoughts.AddIf(thoughts.Has(TownMechanic), {TownMechanic});
            thoughts.Add({EmoteNote});
        }
        break;
    case NPCID::GoblinTinkerer:
        if (thoughts.TalksTo(NPCID::Mechanic)) {
            // He would not speak of her to her face.
            thoughts.emotes.Remove(TownMechanic);
            thoughts.Add(
                {EmotionLove, EmotionLove, EmotionLove, EmoteNote, EmoteNote, ItemDiamondRing, EmoteKiss, EmoteKiss});
        } else {
            // With the copy that the town topic has offered this makes four. If that topic did not
            // come up, she is not mentioned.
            thoughts.AddIf(thoughts.Has(TownMechanic), {TownMechanic, TownMechanic, TownMechanic});
            thoughts.Add({EmoteRun, EmoteKick, EmoteRun, EmoteKick});
        }
        break;
    case NPCID::Wizard:
        thoughts.Add({MiscFire, EmoteSleep, DebuffCurse});
        break;
    case NPCID::Mechanic:
        // Leaves the case early, so neither the captor nor Skeletron comes up between these two.
        if (thoughts.TalksTo(NPCID::GoblinTinkerer)) {
            thoughts.Add({EmotionLove, EmotionLove, EmotionLove, EmoteNote, EmoteNote, EmoteKiss, EmoteKiss});
            break;
        }
        thoughts.AddIf(thoughts.Has(TownGoblinTinkerer), {TownGoblinTinkerer, TownGoblinTinkerer, TownGoblinTinkerer});
        // Remove also tells whether the emote was there. The Clothier's one copy is swapped for
        // two of whoever fits the state of the world: the Old Man before hard mode, the Clothier
        // himself after it.
        if (thoughts.emotes.Remove(TownClothier)) {
            const int captor = Main::hardMode ? TownClothier : TownOldman;
            thoughts.Add({captor, captor});
        }
        thoughts.Add({BossSkeletron, EmotionCry});
        break;
    case NPCID::SantaClaus:
        thoughts.Add({BiomeSnow, CritterSnowman, EmoteNote, EmoteLaugh, EmoteLaugh});
        break;
    case NPCID::Truffle:
        thoughts.Add({DebuffSilence, EmoteSleep, EmoteEating, DebuffPoison});
        break;
    case NPCID::Steampunker:
        thoughts.Add({ItemCog, ItemCog});
        break;
    case NPCID::DyeTrader:
        thoughts.Add({BiomeDesert, WeatherSunny, EmoteFight});
        break;
    case NPCID::PartyGirl:
        thoughts.Add({EmoteEating, EmoteNote, EmotionAlert, ItemAle});
        break;
    case NPCID::Cyborg:
        thoughts.Add({BossDezazudi, ItemCog, WeatherLightning, WeatherLightning});
        break;
    case NPCID::Painter:
        thoughts.Add({CritterButterfly, CritterBird});
        break;
    case NPCID::WitchDoctor:
        thoughts.Add({BiomeJungle, BiomeJungle, WeatherSunny, DebuffPoison});
        break;
    case NPCID::Pirate:
        thoughts.Add({EmoteFight, DebuffBurn, CritterPirate, TownPirate, BossPirateship});
        break;
    case NPCID::Stylist:
        thoughts.AddIf(thoughts.Has(TownDryad), {TownDryad, TownDryad});
        thoughts.AddIf(thoughts.Has(TownMechanic), {TownMechanic, TownMechanic});
        thoughts.Add({CritterSpider});
        break;
    case NPCID::TravellingMerchant:
        thoughts.Add({ItemGoldpile, ItemRing, ItemFishingRod});
        break;
    case NPCID::Angler:
        // Nothing is added on a blood moon, so then the general topics alone decide.
        if (!Main::bloodMoon) {
            thoughts.Add(
                {CritterGoldfish, CritterGoldfish, ItemCookedFish, ItemCookedFish, ItemFishingRod, ItemFishingRod});
            // The Angler's own row is compared here, not the player's.
            thoughts.AddIf(ToInt(thoughts.speaker.position.Y / kTileSize) < Main::worldSurface, {BiomeBeach});
        }
        break;
    case NPCID::TaxCollector:
        thoughts.Add({MiscFire, MiscFire, EmotionAnger, EmotionAnger, EmotionAnger, EmoteConfused});
        break;
    case NPCID::SkeletonMerchant:
        thoughts.Add({CritterSkeleton, CritterMouse, EmoteConfused, EmotionAlert});
        break;
    }
}

// The probes share one signature and keep no state, so a plain function pointer is enough and the
// table can be constexpr.
struct Topic {
    void (*probe)(Thoughts&);
    /// It comes up once in so many times.
    int rarity;
};

// Each topic rolls for itself, so several can come up together: three at a third, five at a half
// and one at a fifth make 3.7 on average. None of these probes reads the list, so their order is
// free.
constexpr Topic kTopics[] = {{ProbeTownNPCs, 3}, {ProbeEmotions, 3}, {ProbeBiomes, 3},
                             {ProbeCritters, 2}, {ProbeItems, 2},    {ProbeBosses, 5},
                             {ProbeDebuffs, 2},  {ProbeEvents, 2},   {ProbeWeather, 2}};

} // namespace

// Collects the weighted offers first and draws once at the end. The partner is optional and
// matters just to the special cases of a few types.
void EmoteBubble::PickNPCEmote(const WorldUIAnchor* other) {
    const NPC& speaker = AsNPC(anchor);
    Thoughts thoughts{speaker,
                      Main::player[Player::FindClosest(speaker.Center(), 0, 0)],
                      other != nullptr ? &AsNPC(*other) : nullptr,
                      {}};
    // A boss replaces everything else, the special cases included.
    if (IsBossAbout()) {
        ProbeCombat(thoughts);
    } else {
        for (const Topic& topic : kTopics) {
            if (OneIn(topic.rarity)) {
                topic.probe(thoughts);
            }
        }
        ProbeExceptions(thoughts);
    }
    // The list can be empty: all nine topics miss about once in 135 times, and a type without a
    // special case adds nothing. The bubble then keeps the emote it had.
    if (!thoughts.emotes.empty()) {
        emote = Main::rand().NextFromList(thoughts.emotes);
    }
}

} // namespace sod
