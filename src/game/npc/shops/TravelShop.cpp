// What the travelling merchant has brought this time.
#include "content/ids/ItemID.h"
#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"

namespace sod {
namespace {

using namespace ItemID;

/// From common to rare. An item of a tier is drawn once in so many times.
using Odds = Array<int, 6>;
// Indexed by an offer's tier, so tiers must stay within 0 to 5.
constexpr Odds kOdds{100, 200, 300, 400, 500, 600};
/// Past so many tries the odds shorten, one tier after another.
constexpr int kPatience = 4200;
// Leaves room for each tier to shorten: the last one, tier 5, does so from attempt 4701 on.
constexpr int kTries = 5000;

// A null isAvailable means that the offer has no condition beyond its odds.
struct Offer {
    int tier;
    int type;
    bool (*isAvailable)() = nullptr;
};

bool IsHardMode() {
    return Main::hardMode;
}

bool AreMachinesBeaten() {
    return Main::hardMode && NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3;
}

// Any one of these victories will do, whichever came first, and hard mode is proof enough by
// itself.
bool IsFirstBossBeaten() {
    return NPC::downedBoss1 || NPC::downedBoss2 || NPC::downedBoss3 || NPC::downedQueenBee || Main::hardMode;
}

bool IsSkeletonBeaten() {
    return NPC::downedBoss3;
}

bool IsEyeBeaten() {
    return NPC::downedBoss1;
}

bool IsAnyMachineBeaten() {
    return NPC::downedMechBossAny;
}

bool IsOrbSmashed() {
    return WorldGen::shadowOrbSmashed;
}

bool IsMoonBeaten() {
    return Main::hardMode && NPC::downedMoonlord;
}

bool AreMartiansBeaten() {
    return Main::hardMode && NPC::downedMartians;
}

bool IsFrostLegionBeaten() {
    return NPC::downedFrost;
}

// This and its opposite below split the four paintings that are listed twice, so that just one
// listing of each can be drawn in a given world.
bool IsDarkWorld() {
    return Main::hungerwildWorld;
}

bool IsNotDarkWorld() {
    return !Main::hungerwildWorld;
}

/// Rolled in this order, and the last one drawn is taken.
constexpr Offer kItems[] = {
    {4, BlackCounterweight},
    {3, YellowCounterweight},
    {5, AngelHalo},

    {4, Gatligator, IsHardMode},
    {4, BouncingShield, IsHardMode},
    {4, Kimono},
    {4, ArcaneRuneWall},

    {3, PulseBow, AreMachinesBeaten},
    {3, WaterGun},
    {3, DiamondRing},
    {3, CrimsonCloak},
    {3, MysteriousCape},
    {3, RedCape},
    {3, WinterCape},
    {3, HunterCloak},
    {3, SittingDucksFishingRod, IsSkeletonBeaten},
    {3, CompanionCube},
    {3, AntiPortalBlock, IsHardMode},
    {3, BirdieRattle},
    {3, ExoticEasternChewToy},
    {3, BlueEgg},
    {3, BedazzledNectar},
    {3, BambooLeaf},

    {2, Pho},
    {2, Revolver, IsOrbSmashed},
    {2, Fez},
    {2, MagicHat},
    {2, GypsyRobe},
    {2, Gi},
    {2, ChefHat},
    {2, GameMasterShirt},
    {2, StarPrincessCrown},
    {2, CorwellsHood},
    {2, DemonHorns},
    {2, DevilHorns},
    {2, PandaEars},
    {2, VulkelfEar},
    {2, GoblorcEar},
    {2, Fedora},
    {2, StarHairpin},
    {2, HeartHairpin},
    {2, UnicornHornHat},
    {2, PrettyPinkRibbon},
    {2, ZapinatorGray, IsFirstBossBeaten},
    {2, Code1, IsEyeBeaten},
    {2, Code2, IsAnyMachineBeaten},

    {1, PadThai},
    {1, BrickLayer},
    {1, ExtendoGrip},
    {1, PaintSprayer},
    {1, PortableCementMixer},
    {1, ActuationAccessory},
    {1, Katana},
    {1, UltrabrightTorch},

    {0, Sake},
    {0, TigerSkin},
    {0, SteampunkCup},
    {0, FancyDishes},
    {0, DynastyWood},
    {0, TeamBlockWhite},
    {0, LawnFlamingo},
    {0, DPSMeter},
    {0, LifeformAnalyzer},
    {0, Stopwatch},
};

// Drawn from separately, after the items. The four paintings in tier 3 return in tier 1 under the
// opposite condition, which moves their odds from one in 400 to one in 200. As with the items, a
// later entry replaces an earlier one drawn in the same pass.
constexpr Offer kPaintings[] = {
    {3, PaintingWilson, IsNotDarkWorld},
    {3, PaintingWillow, IsNotDarkWorld},
    {3, PaintingWolfgang, IsNotDarkWorld},
    {3, PaintingWendy, IsNotDarkWorld},

    {2, MoonLordPainting, IsMoonBeaten},
    {2, PaintingCastleMarsberg, AreMartiansBeaten},
    {2, PaintingMartiaLisa, AreMartiansBeaten},
    {2, PaintingTheTruthIsUpThere, AreMartiansBeaten},
    {2, PaintingAcorns, IsFrostLegionBeaten},
    {2, PaintingColdSnap, IsFrostLegionBeaten},
    {2, PaintingCursedSaint, IsFrostLegionBeaten},
    {2, PaintingSnowfellas, IsFrostLegionBeaten},
    {2, PaintingTheSeason, IsFrostLegionBeaten},
    {2, MoonmanandCompany, IsMoonBeaten},

    {1, PaintingWilson, IsDarkWorld},
    {1, PaintingWillow, IsDarkWorld},
    {1, PaintingWolfgang, IsDarkWorld},
    {1, PaintingWendy, IsDarkWorld},
    {1, ZembritsSummon},
    {1, BennyQuibbard},
    {1, Duality},
    {1, HoplitePizza},
    {1, ParsecPals},
    {1, DoNotEattheVileMushroom},
    {1, SunshineofOndrelle},
    {1, KestruneTheBlueTiger},
};

/// What some offers stand for in this world.
int Specify(int type) {
    // Runs once an offer has passed its roll, so the stock holds the type returned here, and
    // duplicates are checked against that type too. Offers without a case pass through unchanged.
    switch (type) {
    case ZapinatorGray:
        return Main::hardMode ? ZapinatorOrange : ZapinatorGray;
    case Katana:
        return Main::remixWorld ? Keybrand : Katana;
    // Chosen anew at each draw, so one kind of skin in the stock doesn't keep another from joining
    // it later.
    case TigerSkin:
        return Main::rand().NextFromList({TigerSkin, LeopardSkin, ZebraSkin});
    default:
        return type;
    }
}

// The first active player is taken whatever their luck, even if it is below that of the
// placeholder; after that only greater luck wins, so ties go to the lower slot. The placeholder is
// static because the returned reference must outlive the call.
const Player& LuckiestPlayer() {
    static const Player nobody;
    const Player* luckiest = &nobody;
    for (int slot = 0; slot < 255; slot++) {
        const Player& player = Main::player[slot];
        if (player.active && (luckiest == &nobody || player.luck > luckiest->luck)) {
            luckiest = &player;
        }
    }
    return *luckiest;
}

// Fills the shared travel shop for one visit. Each visit needs a new object, since the counters
// and odds carry the state of a single roll.
class TravellingStock {
public:
    // Emptying comes first, as the duplicate checks read the same list that is being filled. The
    // painting is added after the count is met and isn't part of it, so the merchant may show one
    // pick more than wanted.
    void Roll() {
        Main::travelShop.Fill(None);
        const int wanted = CountWanted();
        // Tier 2 or above only. Success counts towards the wanted number, and failure adds
        // nothing.
        if (Main::hardMode) {
            // Something rare to begin with.
            _picks += AddFirst(kItems, 2);
        }
        // A pass that draws nothing, or something already listed, adds zero and is simply
        // repeated.
        while (_picks < wanted) {
            _picks += Add(Draw(kItems, 0, None));
        }
        AddFirst(kPaintings, 0);
    }

private:
    // Both the bonus picks and the odds of the offers go through here, so the luck of one player
    // governs the whole visit.
    bool Lucky(int range) const { return _player.RollLuck(range) == 0; }

    // The bonuses stack on the base number: four lucky rolls, one more in expert mode, one for the
    // satchel and up to two in an anniversary world make eight at most.
    int CountWanted() const {
        int wanted = Main::rand().Next(4, 7);
        for (const int range : {4, 8, 16, 32}) {
            wanted += Lucky(range);
        }
        wanted += Main::expertMode() && Lucky(2);
        wanted += NPC::peddlersSatchelWasUsed;
        if (Main::tenthAnniversaryWorld) {
            wanted += Main::getGoodWorld ? 1 : 2;
        }
        return wanted;
    }

    /// The last offer that comes up, or `current` when none does.
    int Draw(std::span<const Offer> offers, int lowestTier, int current) const {
        // Goes through the whole table even after a hit, and later hits overwrite earlier ones. If
        // Kimono and Sake both come up in one pass, Sake is the result, so moving an entry changes
        // its chances.
        for (const Offer& offer : offers) {
            // The roll comes before the availability check, so a locked offer still uses up a
            // roll.
            if (offer.tier >= lowestTier && Lucky(_odds[offer.tier]) &&
                (offer.isAvailable == nullptr || offer.isAvailable())) {
                current = Specify(offer.type);
            }
        }
        return current;
    }

    /// Tries until something can be added, with shorter and shorter odds.
    bool AddFirst(std::span<const Offer> offers, int lowestTier) {
        // Kept from one attempt to the next: when a pass draws nothing, the previous draw is
        // offered again. It starts as None, which Add refuses.
        int type = None;
        for (int attempt = 1; attempt <= kTries; attempt++) {
            for (int tier = 0; tier < _odds.Length(); tier++) {
                // Tier 0 becomes certain from attempt 4201, tier 1 from 4301, tier 3 from 4501. An
                // offer must still be available and reach the lowest tier asked for.
                if (attempt > kPatience + 100 * tier) {
                    _odds[tier] = 1;
                }
            }
            type = Draw(offers, lowestTier, type);
            if (Add(type)) {
                return true;
            }
        }
        return false;
    }

    bool IsListed(int type) const { return std::ranges::count(Main::travelShop, type) > 0; }

    // The white block stands for all team colours here. Another colour may have been listed in its
    // place, so looking for white alone would miss it; any colour, block or platform, rules out a
    // second set.
    bool CanAdd(int type) const {
        if (type == TeamBlockWhite) {
            const auto isTeamBlock = [](int listed) {
                // The range relies on the ids from the green block to the white platform lying
                // together; red has ids outside it and is named separately.
                return listed == TeamBlockRed || listed == TeamBlockRedPlatform ||
                       (listed >= TeamBlockGreen && listed <= TeamBlockWhitePlatform);
            };
            return std::ranges::none_of(Main::travelShop, isTeamBlock);
        }
        return type != None && !IsListed(type);
    }

    /// Some items come as a set, which counts as one.
    bool Add(int type) {
        // True means one pick, however many slots it fills: StarPrincessCrown takes three slots
        // and raises the count by one.
        if (!CanAdd(type)) {
            return false;
        }
        // Only the leading item of a set appears in the offers, so the check on it covers its
        // companions as well.
        switch (type) {
        case DynastyWood:
            Append({DynastyWood, RedDynastyShingles, BlueDynastyShingles});
            break;
        case TeamBlockWhite:
            AppendTeamBlocks();
            break;
        case GameMasterShirt:
            Append({GameMasterShirt, GameMasterPants});
            break;
        case StarPrincessCrown:
            Append({StarPrincessCrown, StarPrincessDress, CelestialWand});
            break;
        case ChefHat:
            Append({ChefHat, ChefShirt, ChefPants});
            break;
        case PrettyPinkRibbon:
            Append({PrettyPinkRibbon, PrettyPinkDressSkirt, PrettyPinkDressPants});
            break;
        case CorwellsHood:
            Append({CorwellsHood, CorwellsHoodie, CorwellsPants});
            break;
        default:
            Append({type});
        }
        return true;
    }

    // Block and platform are drawn as a pair, so their colours match.
    void AppendTeamBlocks() {
        constexpr Array<std::pair<int, int>, 6> kTeams{{{TeamBlockWhite, TeamBlockWhitePlatform},
                                                        {TeamBlockRed, TeamBlockRedPlatform},
                                                        {TeamBlockBlue, TeamBlockBluePlatform},
                                                        {TeamBlockGreen, TeamBlockGreenPlatform},
                                                        {TeamBlockYellow, TeamBlockYellowPlatform},
                                                        {TeamBlockPink, TeamBlockPinkPlatform}}};
        const auto [block, platform] = Main::rand().NextFromList(kTeams);
        Append({block, platform});
    }

    // The one place that writes wares, always at the next free slot, so the list has no gaps and
    // sets stay together.
    void Append(std::initializer_list<int> types) {
        for (const int type : types) {
            Main::travelShop[_listed++] = type;
        }
    }

    // Looked up once, when the object is made, so that every roll of a visit uses the same player.
    const Player& _player = LuckiestPlayer();
    // A copy, because AddFirst overwrites entries; the shared table stays whole for the next
    // visit.
    Odds _odds = kOdds;
    // Picks are compared with the wanted number, while the slot counter below says where to write.
    // The two drift apart as soon as a set is added.
    int _picks = 0;
    int _listed = 0;
};

} // namespace

// The temporary object goes at once; its result stays behind in Main::travelShop.
void Chest::SetupTravelShop() {
    TravellingStock().Roll();
}

} // namespace sod
