/*
 * Holds the fixed table of which biomes and neighbours each resident likes or dislikes, and
 * answers queries by NPC type. Both preference functions find the type's row through `Find` and
 * return a view into it, without copying. The biome constants pair a name key with a test on the
 * player, and the table rows and the list of dangerous biomes are built from them. Everything is
 * constant, so no setup call is needed.
 */
#include "game/npc/shops/Personalities.h"

#include "content/ids/NPCID.h"
#include "game/entities/Player.h"

namespace sod {
namespace {

using enum AffectionLevel;

// The lambdas capture nothing, which lets them convert to the plain function pointer that
// `IsInBiome` is, and lets these be compile-time constants. Each test stands alone: if several
// hold for one player, nothing here chooses between them.
constexpr AShoppingBiome kCorruption{"Corruption", [](const Player& player) { return player.ZoneCorrupt(); }};
constexpr AShoppingBiome kCrimson{"Crimson", [](const Player& player) { return player.ZoneCrimson(); }};
constexpr AShoppingBiome kDungeon{"Dungeon", [](const Player& player) { return player.ZoneDungeon(); }};
constexpr AShoppingBiome kDesert{"Desert", [](const Player& player) { return player.ZoneDesert(); }};
// Forest and underground use the player's `ShoppingZone_` tests, where the other biomes use a
// plain `Zone` one.
constexpr AShoppingBiome kForest{"Forest", [](const Player& player) { return player.ShoppingZone_Forest(); }};
constexpr AShoppingBiome kHallow{"Hallow", [](const Player& player) { return player.ZoneHallow(); }};
constexpr AShoppingBiome kJungle{"Jungle", [](const Player& player) { return player.ZoneJungle(); }};
constexpr AShoppingBiome kMushroom{"Mushroom", [](const Player& player) { return player.ZoneGlowshroom(); }};
constexpr AShoppingBiome kOcean{"Ocean", [](const Player& player) { return player.ZoneBeach(); }};
constexpr AShoppingBiome kSnow{"Snow", [](const Player& player) { return player.ZoneSnow(); }};
constexpr AShoppingBiome kUnderground{"NormalUnderground",
                                      [](const Player& player) { return player.ShoppingZone_BelowSurface(); }};

// These are copies of the constants above, and still compare equal to them because both pointers
// are copied. The defaulted comparison looks at the address of `NameKey`, not its text, so a biome
// should be taken from the constants and not written out a second time.
constexpr AShoppingBiome kDangerousBiomes[] = {kCorruption, kCrimson, kDungeon};

// An `initializer_list` only refers to its elements and does not own them. The rows below have
// static storage, and so do the arrays behind their lists, which is what keeps the returned spans
// valid. A row built as a local variable would lose its elements when it went out of scope.
struct Personality {
    int type;
    std::initializer_list<BiomePreference> biomes;
    std::initializer_list<NPCPreference> neighbours;
};

// Feelings run one way, and each row states only its own side: the merchant likes the golfer,
// while the golfer hates the merchant. A change to one row therefore leaves the other resident's
// opinion as it was. The order inside a list is visible to callers, since the spans expose it
// unchanged, so moving an entry is not just a matter of layout. Lists may differ in length: the
// truffle has one biome and Santa Claus one neighbour.
constexpr Personality kPersonalities[] = {
    {NPCID::Merchant,
     {{Like, kForest}, {Dislike, kDesert}},
     {{Like, NPCID::Golfer}, {Like, NPCID::Nurse}, {Dislike, NPCID::TaxCollector}, {Hate, NPCID::Angler}}},
    {NPCID::Nurse,
     {{Like, kHallow}, {Dislike, kSnow}},
     {{Love, NPCID::ArmsDealer},
      {Like, NPCID::Wizard},
      {Dislike, NPCID::PartyGirl},
      {Dislike, NPCID::Dryad},
      {Hate, NPCID::BestiaryGirl}}},
    {NPCID::ArmsDealer,
     {{Like, kDesert}, {Dislike, kSnow}},
     {{Love, NPCID::Nurse}, {Like, NPCID::Steampunker}, {Dislike, NPCID::Golfer}, {Hate, NPCID::Demolitionist}}},
    {NPCID::Dryad,
     {{Like, kJungle}, {Dislike, kDesert}},
     {{Like, NPCID::WitchDoctor}, {Like, NPCID::Truffle}, {Dislike, NPCID::Angler}, {Hate, NPCID::Golfer}}},
    {NPCID::Guide,
     {{Like, kForest}, {Dislike, kOcean}},
     {{Like, NPCID::Clothier}, {Dislike, NPCID::Steampunker}, {Hate, NPCID::Painter}, {Like, NPCID::BestiaryGirl}}},
    {NPCID::Demolitionist,
     {{Like, kUnderground}, {Dislike, kOcean}},
     {{Love, NPCID::SiegeBartender},
      {Like, NPCID::Mechanic},
      {Dislike, NPCID::GoblinTinkerer},
      {Dislike, NPCID::ArmsDealer}}},
    {NPCID::Clothier,
     {{Like, kUnderground}, {Dislike, kHallow}},
     {{Love, NPCID::Truffle}, {Like, NPCID::TaxCollector}, {Dislike, NPCID::Nurse}, {Hate, NPCID::Mechanic}}},
    {NPCID::GoblinTinkerer,
     {{Like, kUnderground}, {Dislike, kJungle}},
     {{Love, NPCID::Mechanic}, {Like, NPCID::DyeTrader}, {Dislike, NPCID::Clothier}, {Hate, NPCID::Stylist}}},
    {NPCID::Wizard,
     {{Like, kHallow}, {Dislike, kOcean}},
     {{Love, NPCID::Golfer}, {Like, NPCID::Merchant}, {Dislike, NPCID::WitchDoctor}, {Hate, NPCID::Cyborg}}},
    {NPCID::Mechanic,
     {{Like, kSnow}, {Dislike, kUnderground}},
     {{Love, NPCID::GoblinTinkerer}, {Like, NPCID::Cyborg}, {Dislike, NPCID::ArmsDealer}, {Hate, NPCID::Clothier}}},
    {NPCID::SantaClaus, {{Love, kSnow}, {Hate, kDesert}}, {{Hate, NPCID::TaxCollector}}},
    {NPCID::Truffle,
     {{Like, kMushroom}},
     {{Love, NPCID::Guide}, {Like, NPCID::Dryad}, {Dislike, NPCID::Clothier}, {Hate, NPCID::WitchDoctor}}},
    {NPCID::Steampunker,
     {{Like, kDesert}, {Dislike, kJungle}},
     {{Love, NPCID::Cyborg},
      {Like, NPCID::Painter},
      {Dislike, NPCID::PartyGirl},
      {Dislike, NPCID::Wizard},
      {Dislike, NPCID::Dryad}}},
    {NPCID::DyeTrader,
     {{Like, kDesert}, {Dislike, kForest}},
     {{Like, NPCID::ArmsDealer}, {Like, NPCID::Painter}, {Dislike, NPCID::Steampunker}, {Hate, NPCID::Pirate}}},
    {NPCID::PartyGirl,
     {{Like, kHallow}, {Dislike, kUnderground}},
     {{Love, NPCID::Wizard},
      {Like, NPCID::Stylist},
      {Dislike, NPCID::Merchant},
      {Hate, NPCID::TaxCollector},
      {Love, NPCID::BestiaryGirl}}},
    {NPCID::Cyborg,
     {{Like, kSnow}, {Dislike, kJungle}},
     {{Like, NPCID::Stylist},
      {Like, NPCID::Pirate},
      {Like, NPCID::Steampunker},
      {Hate, NPCID::Wizard},
      {Dislike, NPCID::BestiaryGirl}}},
    {NPCID::Painter,
     {{Like, kJungle}, {Dislike, kForest}},
     {{Love, NPCID::Dryad}, {Like, NPCID::PartyGirl}, {Dislike, NPCID::Cyborg}, {Dislike, NPCID::Truffle}}},
    {NPCID::WitchDoctor,
     {{Like, kJungle}, {Dislike, kHallow}},
     {{Like, NPCID::Dryad}, {Like, NPCID::Guide}, {Dislike, NPCID::Nurse}, {Hate, NPCID::Truffle}}},
    {NPCID::Pirate,
     {{Like, kOcean}, {Dislike, kUnderground}},
     {{Love, NPCID::Angler}, {Like, NPCID::SiegeBartender}, {Dislike, NPCID::Stylist}, {Hate, NPCID::Guide}}},
    {NPCID::Stylist,
     {{Like, kOcean}, {Dislike, kSnow}},
     {{Love, NPCID::DyeTrader},
      {Like, NPCID::Pirate},
      {Dislike, NPCID::SiegeBartender},
      {Hate, NPCID::GoblinTinkerer}}},
    {NPCID::Angler,
     {{Like, kOcean}, {Dislike, kDesert}},
     {{Like, NPCID::PartyGirl},
      {Like, NPCID::Demolitionist},
      {Like, NPCID::TaxCollector},
      {Hate, NPCID::SiegeBartender}}},
    {NPCID::TaxCollector,
     {{Like, kSnow}, {Dislike, kHallow}},
     {{Love, NPCID::Merchant},
      {Like, NPCID::PartyGirl},
      {Dislike, NPCID::Demolitionist},
      {Dislike, NPCID::Mechanic},
      {Hate, NPCID::SantaClaus}}},
    {NPCID::SiegeBartender,
     {{Like, kHallow}, {Dislike, kSnow}},
     {{Love, NPCID::Demolitionist}, {Like, NPCID::GoblinTinkerer}, {Dislike, NPCID::Guide}, {Hate, NPCID::DyeTrader}}},
    {NPCID::Golfer,
     {{Like, kForest}, {Dislike, kUnderground}},
     {{Like, NPCID::Painter},
      {Love, NPCID::Angler},
      {Hate, NPCID::Merchant},
      {Dislike, NPCID::Pirate},
      {Like, NPCID::BestiaryGirl}}},
    {NPCID::BestiaryGirl,
     {{Like, kForest}, {Dislike, kDesert}},
     {{Dislike, NPCID::Angler}, {Hate, NPCID::ArmsDealer}, {Love, NPCID::WitchDoctor}, {Like, NPCID::Golfer}}},
};

// Searches row by row and stops at the first match, so a second row for the same type would never
// be reached. The result points into the static table and is null for a type that has no row.
const Personality* Find(int npcType) {
    const auto* row = std::ranges::find(kPersonalities, npcType, &Personality::type);
    return row != std::end(kPersonalities) ? row : nullptr;
}

} // namespace

// The span views a static array, so a caller may hold on to it.
std::span<const AShoppingBiome> DangerousBiomes() {
    return kDangerousBiomes;
}

// An unknown type gives an empty span, so callers can loop over the result without testing for a
// missing row.
std::span<const BiomePreference> BiomePreferencesOf(int npcType) {
    const Personality* personality = Find(npcType);
    return personality != nullptr ? std::span(personality->biomes.begin(), personality->biomes.size())
                                  : std::span<const BiomePreference>();
}

// Uses the same row as `BiomePreferencesOf`, so a type has either both of its lists here or
// neither.
std::span<const NPCPreference> NeighbourPreferencesOf(int npcType) {
    const Personality* personality = Find(npcType);
    return personality != nullptr ? std::span(personality->neighbours.begin(), personality->neighbours.size())
                                  : std::span<const NPCPreference>();
}

} // namespace sod
