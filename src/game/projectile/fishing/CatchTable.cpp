// What lives where, and how rarely it bites.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/projectile/fishing/FishingAttempt.h"
#include "game/state/Chance.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

using namespace ItemID;

// The mark by which a routine says that it has found nothing. FirstOf then asks the next one, so a
// routine that returns anything else ends the search.
constexpr int kNothing = ItemID::None;
constexpr int kLakeCells = 1001;
constexpr int kOceanColumns = 380;

// The same crate before and after hard mode begins. Of() picks between them at the moment of the
// catch.
struct Crate {
    int type;
    int hardType;
};

int Of(Crate crate) {
    return Main::hardMode ? crate.hardType : crate.type;
}

/// The biomes that count for a cast. In each water the first routine that finds something decides.
class Waters {
public:
    // Settles by dice which biomes count, once for the whole cast. The routines read the stored
    // flags instead of asking the angler again, so that a coin toss between two biomes cannot come
    // out differently halfway through the search.
    Waters(const FishingAttempt& fisher, const Player& angler);

    int Catch() const;

private:
    using Water = int (Waters::*)() const;

    // Asks the routines in the order given and returns the first answer that is not kNothing. The
    // order is therefore a ranking, and moving an entry changes what can be caught.
    int FirstOf(std::initializer_list<Water> waters) const;
    /// The quest fish, if it is one of these.
    int Quest(std::initializer_list<int> fish) const {
        // An attempt without a quest fish holds -1, which is no item of these lists, so it ends as
        // kNothing.
        return IsAnyOf(_fisher.questFish, fish) ? _fisher.questFish : kNothing;
    }
    // For places where the quest fish takes the slot of an ordinary one: it bites at the same
    // rarity, and the usual fish is the answer when it is not wanted here.
    int QuestOr(std::initializer_list<int> fish, int usual) const {
        const int quest = Quest(fish);
        return quest != kNothing ? quest : usual;
    }
    // Unlike QuestOr this may come back empty, so the caller has to go on to its other fish.
    int UncommonQuest(std::initializer_list<int> fish) const { return _fisher.uncommon ? Quest(fish) : kNothing; }

    int Lava() const;
    int Honey() const;
    int CrateOfBiome() const;
    int AnyCrate() const;
    int Oddity() const;
    int Dungeon() const;
    int Biome() const;
    int Truffle() const;
    int Corruption() const;
    int Crimson() const;
    int Hallow() const;
    int Mushrooms() const;
    int Snow() const;
    int Jungle() const;
    int Elsewhere() const;
    bool IsOcean() const;
    int Ocean() const;
    int Desert() const;
    int Sky() const;
    int Caves() const;
    int Plain() const;

    // Both are references, so the attempt and the player must outlive this object.
    // FishingCheck_RollItemDrop keeps it as a local for a single call.
    const FishingAttempt& _fisher;
    const Player& _angler;
    const int _height;
    bool _corrupt;
    bool _crimson;
    bool _jungle;
    bool _snow;
    bool _dungeon;
};

// The dungeon counts after downedBoss3 is set; until then its waters are treated like those of the
// biomes around them.
Waters::Waters(const FishingAttempt& fisher, const Player& angler)
    : _fisher(fisher), _angler(angler), _height(fisher.heightLevel), _corrupt(angler.ZoneCorrupt()),
      _crimson(angler.ZoneCrimson()), _jungle(angler.ZoneJungle()), _snow(angler.ZoneSnow()),
      _dungeon(angler.ZoneDungeon() && NPC::downedBoss3) {
    if (Main::fedBigOwlsWorld && !Main::remixWorld && OneIn(2)) {
        _jungle = false;
    }
    // Past this point at most one of the two evils is set. Where both zones reach the angler a
    // coin toss keeps one, and Biome() can simply test them in turn.
    if (Main::remixWorld && _height == FishingHeight::Space) {
        _corrupt = _crimson = false;
    } else if (_corrupt && _crimson) {
        _corrupt = OneIn(2);
        _crimson = !_corrupt;
    }
}

int Waters::FirstOf(std::initializer_list<Water> waters) const {
    for (const Water water : waters) {
        if (const int fish = (this->*water)(); fish != kNothing) {
            return fish;
        }
    }
    return kNothing;
}

// Goes from the rarest down, and a lost die falls through to the next rarity that came up. A
// legendary roll that misses its one in three still gives FlarefinKoi if veryrare came up too, but
// nothing if no other flag is set.
int Waters::Lava() const {
    if (!_fisher.CanFishInLava) {
        return kNothing;
    }
    if (_fisher.crate && OneIn(6)) {
        return Of({LavaCrate, LavaCrateHard});
    }
    if (_fisher.legendary && OneIn(3)) {
        return Main::hardMode ? Main::rand().NextFromList(
                                    {DemonConch, BottomlessLavaBucket, LavaAbsorbantSponge, ObsidianSwordfish})
                              : Main::rand().NextFromList({DemonConch, BottomlessLavaBucket, LavaAbsorbantSponge});
    }
    if (_fisher.veryrare) {
        return FlarefinKoi;
    }
    return _fisher.rare ? Obsidifish : kNothing;
}

// A rare roll is certain to give Honeyfin and an uncommon one does so half the time. The quest
// fish gets the other half of the uncommon rolls.
int Waters::Honey() const {
    if (_fisher.rare || (_fisher.uncommon && OneIn(2))) {
        return Honeyfin;
    }
    return UncommonQuest({BumblebeeTuna});
}

// Needs a rare roll on top of the crate itself; without it AnyCrate falls back on the plain metal
// and wooden ones.
int Waters::CrateOfBiome() const {
    if (!_fisher.rare) {
        return kNothing;
    }
    if (_dungeon) {
        return Of({DungeonFishingCrate, DungeonFishingCrateHard});
    }
    // In the remix world HeightOf can report Surface for a cell below the rock layer. Such water
    // counts as sea for half of these crates.
    const bool inBuriedSea = Main::remixWorld && _height == FishingHeight::Surface && _fisher.Y >= Main::rockLayer;
    if (_angler.ZoneBeach() || (inBuriedSea && OneIn(2))) {
        return Of({OceanCrate, OceanCrateHard});
    }
    // The first entry that applies wins, so the order matters where biomes overlap: a corrupt
    // desert gives the corrupt crate and not the oasis one.
    const struct {
        bool applies;
        Crate crate;
    } biomes[] = {
        {_corrupt, {CorruptFishingCrate, CorruptFishingCrateHard}},
        {_crimson, {CrimsonFishingCrate, CrimsonFishingCrateHard}},
        {_angler.ZoneHallow(), {HallowedFishingCrate, HallowedFishingCrateHard}},
        {_jungle, {JungleFishingCrate, JungleFishingCrateHard}},
        {_angler.ZoneSnow(), {FrozenCrate, FrozenCrateHard}},
        {_angler.ZoneDesert(), {OasisCrate, OasisCrateHard}},
        {_height == FishingHeight::Space, {FloatingIslandFishingCrate, FloatingIslandFishingCrateHard}},
    };
    for (const auto& biome : biomes) {
        if (biome.applies) {
            return Of(biome.crate);
        }
    }
    return kNothing;
}

// Does not come back empty: a crate of the biome, else golden for the two highest rarities, else
// iron for uncommon, else wooden.
int Waters::AnyCrate() const {
    if (const int crate = CrateOfBiome(); crate != kNothing) {
        return crate;
    }
    if (_fisher.veryrare || _fisher.legendary) {
        return Of({GoldenCrate, GoldenCrateHard});
    }
    return _fisher.uncommon ? Of({IronCrate, IronCrateHard}) : Of({WoodenCrate, WoodenCrateHard});
}

// Asked before any biome, so these come up in all open water. On a legendary roll the dice are
// thrown one after another. Without a blood moon FrogLeg has 1/5, BalloonPufferfish 4/5 of 1/5 or
// 16%, and ZephyrFish 64% of 1/10 or 6.4%; the remaining 57.6% go on to the next routine.
int Waters::Oddity() const {
    if (!_fisher.legendary) {
        return !_fisher.veryrare && _fisher.uncommon && OneIn(5) ? BombFish : kNothing;
    }
    if (Main::bloodMoon && !NPC::combatBookWasUsed && OneIn(3)) {
        return CombatBook;
    }
    if (Main::bloodMoon && OneIn(2)) {
        return DreadoftheRedSea;
    }
    if (OneIn(5)) {
        return FrogLeg;
    }
    if (OneIn(5)) {
        return BalloonPufferfish;
    }
    return OneIn(10) ? ZephyrFish : kNothing;
}

int Waters::Dungeon() const {
    return _fisher.veryrare && OneIn(7) ? AlchemyTable : kNothing;
}

// An evil biome hides the hallow: if Corruption() or Crimson() finds nothing, Hallow() is not
// tried, and the search goes on with Mushrooms().
int Waters::Biome() const {
    if (_corrupt) {
        return Corruption();
    }
    if (_crimson) {
        return Crimson();
    }
    return _angler.ZoneHallow() ? Hallow() : kNothing;
}

/// Where a tainted or hallowed cave is frozen.
int Waters::Truffle() const {
    return Main::hardMode && _snow && _height == FishingHeight::Caverns && !OneIn(3) ? ScalyTruffle : kNothing;
}

// The rarity flags are rolled apart from each other, so a legendary roll that yields nothing here
// reaches the lower fish only through its own rare or uncommon flag.
int Waters::Corruption() const {
    if (_fisher.legendary) {
        if (const int truffle = Truffle(); truffle != kNothing) {
            return truffle;
        }
        if (Main::hardMode && OneIn(2)) {
            return Toxikarp;
        }
    }
    if (_fisher.rare) {
        return PurpleClubberfish;
    }
    return _fisher.uncommon ? QuestOr({Cursedfish, EaterofPlankton, InfectedScabbardfish}, Ebonkoi) : kNothing;
}

int Waters::Crimson() const {
    if (_fisher.legendary) {
        if (const int truffle = Truffle(); truffle != kNothing) {
            return truffle;
        }
        if (Main::hardMode && OneIn(2)) {
            return Bladetongue;
        }
    }
    if (_fisher.uncommon) {
        return QuestOr({BloodyManowar, Ichorfish}, Hemopiranha);
    }
    return _fisher.common ? CrimsonTigerfish : kNothing;
}

// A hallowed desert leaves half of its casts to Desert(), which has a fish for every roll, so
// those casts end there.
int Waters::Hallow() const {
    if (_angler.ZoneDesert() && OneIn(2)) {
        return Desert();
    }
    if (_fisher.legendary) {
        if (const int truffle = Truffle(); truffle != kNothing) {
            return truffle;
        }
        if (Main::hardMode && OneIn(2)) {
            return CrystalSerpent;
        }
        // In hard mode this takes two thirds of what CrystalSerpent has left over. Where no
        // ScalyTruffle is to be had, that makes 1/2 for CrystalSerpent, 1/3 for LadyOfTheLake and
        // 1/6 for the rarities below.
        if (Main::hardMode && !OneIn(3)) {
            return LadyOfTheLake;
        }
    }
    const bool isDeep = _height >= FishingHeight::Underground;
    if (isDeep && _fisher.veryrare) {
        return ChaosFish;
    }
    // The quest fish is tried before Prismite, since a roll that is both rare and uncommon would
    // otherwise hide it.
    if (const int local = UncommonQuest({isDeep ? MirageFish : Pixiefish}); local != kNothing) {
        return local;
    }
    if (_fisher.rare) {
        return Prismite;
    }
    return _fisher.uncommon ? QuestOr({UnicornFish}, PrincessFish) : kNothing;
}

int Waters::Mushrooms() const {
    return _angler.ZoneGlowshroom() ? UncommonQuest({AmanitaFungifin}) : kNothing;
}

// Where snow and jungle overlap, half of the casts are passed on to Jungle(), which comes next in
// the list.
int Waters::Snow() const {
    if (!_snow || (_jungle && OneIn(2))) {
        return kNothing;
    }
    int quest = kNothing;
    if (_height >= FishingHeight::Underground) {
        quest = UncommonQuest({Fishron, MutantFlinxfin});
    } else {
        quest = _height == FishingHeight::Surface ? UncommonQuest({Pengfish, TundraTrout}) : UncommonQuest({Pengfish});
    }
    if (quest != kNothing) {
        return quest;
    }
    // Each flag has a die of its own. With both set the chance is 1 - 11/12 * 5/6, about 24%.
    if ((_fisher.common && OneIn(12)) || (_fisher.uncommon && OneIn(6))) {
        return FrostDaggerfish;
    }
    if (_fisher.uncommon) {
        return FrostMinnow;
    }
    if (_fisher.common) {
        return AtlanticCod;
    }
    return _height > FishingHeight::Surface && OneIn(3) ? SpecularFish : kNothing;
}

int Waters::Jungle() const {
    if (!_jungle) {
        return kNothing;
    }
    if (!_fisher.uncommon) {
        return _fisher.common ? NeonTetra : kNothing;
    }
    switch (_height) {
    case FishingHeight::Space:
        return DoubleCod;
    case FishingHeight::Surface:
        return QuestOr({Catfish, Derpfish, TropicalBarracuda, Mudfish}, DoubleCod);
    // Everything from Underground down to Underworld.
    default:
        return QuestOr({Mudfish}, VariegatedLardfish);
    }
}

// May throw a die, so two calls can disagree. Elsewhere() asks once and acts on that answer. Apart
// from the remix case the sea needs all three: no deeper than the surface, within 380 columns of a
// side, and a pond of lake size.
bool Waters::IsOcean() const {
    if (Main::remixWorld && _height == FishingHeight::Surface && _fisher.Y >= Main::rockLayer && OneIn(3)) {
        return true;
    }
    const bool atCoast = _fisher.X < kOceanColumns || _fisher.X > Main::maxTilesX - kOceanColumns;
    return _height <= FishingHeight::Surface && atCoast && _fisher.waterTilesCount >= kLakeCells;
}

// Trout closes the list, so the sea does not come back empty. On a rare roll that is not very
// rare, PinkJellyfish has 1/5 and Swordfish 1/3 of the rest, about 27%.
int Waters::Ocean() const {
    if (_fisher.veryrare) {
        return OneIn(2) ? ReaverShark : SawtoothShark;
    }
    if (_fisher.rare && OneIn(5)) {
        return PinkJellyfish;
    }
    if (_fisher.rare && OneIn(3)) {
        return Swordfish;
    }
    if (_fisher.uncommon) {
        return QuestOr({Clownfish, CapnTunabeard}, Shrimp);
    }
    if (_fisher.common) {
        return OneIn(2) ? RedSnapper : Tuna;
    }
    return Trout;
}

int Waters::Desert() const {
    if (_fisher.uncommon) {
        return QuestOr({ScorpioFish, ScarabFish}, Oyster);
    }
    return OneIn(3) ? RockLobster : Flounder;
}

// Without a wanted quest fish the surface gives nothing here and leaves the cast to Plain(). Only
// Space has a usual fish of its own. The uncommon test at the top covers every Quest() below it.
int Waters::Sky() const {
    if (!_fisher.uncommon) {
        return kNothing;
    }
    if (const int harpyfish = Quest({Harpyfish}); harpyfish != kNothing) {
        return harpyfish;
    }
    if (_height == FishingHeight::Space) {
        return QuestOr({Cloudfish, Wyverntail, Angelfish, FallenStarfish, TheFishofCthulu}, Damselfish);
    }
    return Quest({FallenStarfish, TheFishofCthulu, Dirtfish, Bunnyfish, DynamiteFish, ZombieFish});
}

// The order of the tests sets the odds. A jellyfish is tried before GoldenCarp, so a roll that is
// both rare and legendary loses a fifth of its chances to it.
int Waters::Caves() const {
    if (_height == FishingHeight::Underground && UncommonQuest({Dirtfish}) != kNothing) {
        return Dirtfish;
    }
    if (_fisher.rare && OneIn(5)) {
        return Main::hardMode && OneIn(2) ? GreenJellyfish : BlueJellyfish;
    }
    if (_fisher.legendary && !OneIn(3)) {
        return GoldenCarp;
    }
    if (_fisher.veryrare && OneIn(2)) {
        return Rockfish;
    }
    if (_fisher.rare) {
        return Stinkfish;
    }
    if (const int quest = UncommonQuest({Bonefish, Batfish, Jewelfish, Spiderfish}); quest != kNothing) {
        return quest;
    }
    if (_height >= FishingHeight::Caverns) {
        const int quest = UncommonQuest({Hungerfish, DemonicHellfish, GuideVoodooFish, Fishotron});
        if (quest != kNothing) {
            return quest;
        }
    }
    if (_fisher.uncommon && !OneIn(4)) {
        return ArmoredCavefish;
    }
    // An uncommon roll arrives here with a quarter of its chances, after ArmoredCavefish took
    // three quarters. A roll with no rarity at all passes one time in four, and otherwise falls to
    // Plain().
    if (_fisher.uncommon || _fisher.common || OneIn(4)) {
        return OneIn(4) ? ArmoredCavefish : SpecularFish;
    }
    return kNothing;
}

// The last resort, which has a fish for every roll. Because of it Elsewhere(), and with it any
// search in open water, ends with a catch.
int Waters::Plain() const {
    if (const int slimefish = UncommonQuest({Slimefish}); slimefish != kNothing) {
        return slimefish;
    }
    return _fisher.waterTilesCount >= kLakeCells && _fisher.common ? Salmon : Bass;
}

// Sea and desert replace the general fish altogether, as neither of them comes back empty. In the
// dungeon the desert is left out.
int Waters::Elsewhere() const {
    if (IsOcean()) {
        return Ocean();
    }
    if (_angler.ZoneDesert() && !_dungeon) {
        return Desert();
    }
    return FirstOf({_height <= FishingHeight::Surface ? &Waters::Sky : &Waters::Caves, &Waters::Plain});
}

// Lava and honey have closed lists of their own: no junk, and no crate but the one that Lava()
// rolls itself.
int Waters::Catch() const {
    if (_fisher.inLava) {
        return Lava();
    }
    if (_fisher.inHoney) {
        return Honey();
    }
    const int level = _fisher.fishingLevel;
    // Junk takes two failed rolls and a pond below the needed size. At level 20 a roll fails for
    // 21 to 49, 29 in 50, so both fail about 34% of the time. From level 49 upwards neither can
    // fail.
    if (Main::rand().Next(50) > level && Main::rand().Next(50) > level &&
        _fisher.waterTilesCount < _fisher.waterNeededToFish) {
        const int junk = Main::rand().Next(OldShoe, TinCan + 1);
        return OneIn(8) ? BriskoCola : junk;
    }
    if (_fisher.crate) {
        return AnyCrate();
    }
    // In the dungeon the surrounding biomes are skipped. Elsewhere() stands last in both lists,
    // because nothing behind it would be reached.
    return _dungeon ? FirstOf({&Waters::Oddity, &Waters::Dungeon, &Waters::Elsewhere})
                    : FirstOf({&Waters::Oddity, &Waters::Biome, &Waters::Mushrooms, &Waters::Snow, &Waters::Jungle,
                               &Waters::Elsewhere});
}

} // namespace

int FishingCheck_RollItemDrop(const FishingAttempt& fisher, const Player& angler) {
    // Built before the creature is looked at, so its dice are thrown either way. A rolled creature
    // then takes the place of any item.
    const Waters waters(fisher, angler);
    return fisher.rolledEnemySpawn > 0 ? kNothing : waters.Catch();
}

} // namespace sod
