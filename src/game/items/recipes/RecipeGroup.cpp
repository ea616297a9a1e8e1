/*
 * Builds the registry of interchangeable items that recipes refer to by group. `SetupRecipeGroups`
 * empties the registry and then runs three functions that pass each group through `Register` to
 * `RegisterGroup`, which assigns the next index and stores the group at that position. The index
 * is written back to `RecipeGroupID`, so those ids mean something only after setup, and they
 * depend on the order of registration. Display names are kept as functions and worked out when
 * asked for. Once built, a group answers how many of its members are among a set of counted items.
 */
#include "game/items/recipes/RecipeGroup.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/RecipeGroupID.h"
#include "content/localization/JoinWords.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "content/localization/Names.h"
#include "game/items/recipes/Recipe.h"

namespace sod {
namespace {

using TextSource = std::function<std::string()>;

// Returns a function and not a string, so both texts are looked up anew at each call and follow
// the language in use then. `kind` is moved into the closure because the closure outlives this
// call.
TextSource AnyOf(TextSource kind) {
    return [kind = std::move(kind)] { return Lang::JoinWords(Language::GetTextValue(MiscText::Any), kind()); };
}

TextSource AnyCritter(int npcType) {
    return AnyOf([npcType] { return Lang::GetNPCNameValue(npcType); });
}

// The closure keeps the pointer, not a copy of the text, so the key must live as long as the
// group. String literals do.
TextSource AnyKey(const char* key) {
    return AnyOf([key] { return Language::GetTextValue(key); });
}

/// The material groups are worded by the pages, from the recipe's flags.
TextSource Placeholder(const char* text) {
    return [text] { return std::string(text); };
}

// `id` is a reference to the variable in `RecipeGroupID`, which is filled in here. `members` must
// not be empty, since the constructor takes its first entry as the icon.
void Register(int& id, const std::string& name, TextSource text, std::initializer_list<int> members) {
    id = RecipeGroup::RegisterGroup(name, RecipeGroup(std::move(text), members));
}

// After a reset `Birds` gets index 0, `Scorpions` 1 and so on to `Cockatiels` with 11. Inserting a
// group shifts the ids of those behind it, so ids should be read from `RecipeGroupID` and not
// written as numbers.
void RegisterCritterGroups() {
    Register(RecipeGroupID::Birds, "Birds", AnyCritter(NPCID::Bird), {ItemID::Bird, ItemID::BlueJay, ItemID::Cardinal});
    Register(RecipeGroupID::Scorpions, "Scorpions", AnyCritter(NPCID::Scorpion),
             {ItemID::Scorpion, ItemID::BlackScorpion});
    Register(RecipeGroupID::Squirrels, "Squirrels", AnyCritter(NPCID::Squirrel),
             {ItemID::Squirrel, ItemID::SquirrelRed});
    Register(RecipeGroupID::Bugs, "Bugs", AnyKey(MiscText::JungleBug), {ItemID::Buggy, ItemID::Grubby, ItemID::Sluggy});
    Register(RecipeGroupID::Ducks, "Ducks", AnyKey(MiscText::Duck), {ItemID::Duck, ItemID::MallardDuck});
    Register(RecipeGroupID::Butterflies, "Butterflies", AnyKey(MiscText::Butterfly),
             {ItemID::SulphurButterfly, ItemID::JuliaButterfly, ItemID::MonarchButterfly,
              ItemID::PurpleEmperorButterfly, ItemID::RedAdmiralButterfly, ItemID::TreeNymphButterfly,
              ItemID::UlyssesButterfly, ItemID::ZebraSwallowtailButterfly});
    Register(RecipeGroupID::Fireflies, "Fireflies", AnyKey(MiscText::Firefly), {ItemID::Firefly, ItemID::LightningBug});
    Register(RecipeGroupID::Snails, "Snails", AnyKey(MiscText::Snail), {ItemID::Snail, ItemID::GlowingSnail});
    Register(RecipeGroupID::Dragonflies, "Dragonflies", AnyKey(MiscText::Dragonfly),
             {ItemID::BlackDragonfly, ItemID::BlueDragonfly, ItemID::GreenDragonfly, ItemID::RedDragonfly,
              ItemID::YellowDragonfly, ItemID::OrangeDragonfly});
    Register(RecipeGroupID::Turtles, "Turtles", AnyCritter(NPCID::Turtle), {ItemID::Turtle, ItemID::TurtleJungle});
    Register(RecipeGroupID::Macaws, "Macaws", AnyKey("Misc.Macaw"), {ItemID::ScarletMacaw, ItemID::BlueMacaw});
    Register(RecipeGroupID::Cockatiels, "Cockatiels", AnyKey("Misc.Cockatiel"),
             {ItemID::YellowCockatiel, ItemID::GrayCockatiel});
}

// Continues the numbering: `CloudBalloons` gets 12 and `Balloons` 18. In each group the member
// listed first serves as the icon.
void RegisterBelongingGroups() {
    Register(RecipeGroupID::CloudBalloons, "Cloud Balloons", AnyKey("Misc.CloudBalloon"),
             {ItemID::CloudinaBalloon, ItemID::BlueHorseshoeBalloon});
    Register(RecipeGroupID::BlizzardBalloons, "Blizzard Balloons", AnyKey("Misc.BlizzardBalloon"),
             {ItemID::BlizzardinaBalloon, ItemID::WhiteHorseshoeBalloon});
    Register(RecipeGroupID::SandstormBalloons, "Sandstorm Balloons", AnyKey("Misc.SandstormBalloon"),
             {ItemID::SandstorminaBalloon, ItemID::YellowHorseshoeBalloon});
    Register(RecipeGroupID::CritterGuides, "Guide to Critter Companionship", AnyKey("Misc.CritterGuides"),
             {ItemID::DontHurtCrittersBook, ItemID::DontHurtCrittersBookInactive});
    Register(RecipeGroupID::NatureGuides, "Guide to Nature Preservation", AnyKey("Misc.NatureGuides"),
             {ItemID::DontHurtNatureBook, ItemID::DontHurtNatureBookInactive});
    Register(RecipeGroupID::Fruit, "Fruit", AnyKey("Misc.Fruit"),
             {ItemID::Apple, ItemID::Apricot, ItemID::Banana, ItemID::BlackCurrant, ItemID::BloodOrange, ItemID::Cherry,
              ItemID::Coconut, ItemID::Dragonfruit, ItemID::Elderberry, ItemID::Grapefruit, ItemID::Lemon,
              ItemID::Mango, ItemID::Peach, ItemID::Pineapple, ItemID::Plum, ItemID::Rambutan, ItemID::Starfruit,
              ItemID::SpicyPepper, ItemID::Pomegranate});
    Register(RecipeGroupID::Balloons, "Balloons", AnyKey("Misc.Balloon"),
             {ItemID::SillyBalloonGreen, ItemID::SillyBalloonPink, ItemID::SillyBalloonPurple});
}

// These five groups back the `any...` flags of a recipe: `useWood` and its siblings test
// membership here. Dropping a member therefore also stops it from standing in under the flag.
void RegisterMaterialGroups() {
    Register(RecipeGroupID::Wood, "Wood", Placeholder("replaceme wood"),
             {ItemID::Wood, ItemID::Ebonwood, ItemID::RichMahogany, ItemID::Pearlwood, ItemID::Shadewood,
              ItemID::SpookyWood, ItemID::PalmWood, ItemID::BorealWood, ItemID::AshWood});
    Register(RecipeGroupID::Sand, "Sand", Placeholder("replaceme sand"),
             {ItemID::SandBlock, ItemID::PearlsandBlock, ItemID::CrimsandBlock, ItemID::EbonsandBlock,
              ItemID::HardenedSand, ItemID::HallowHardenedSand, ItemID::CorruptHardenedSand,
              ItemID::CrimsonHardenedSand});
    Register(RecipeGroupID::IronBar, "IronBar", Placeholder("replaceme ironbar"), {ItemID::IronBar, ItemID::LeadBar});
    Register(RecipeGroupID::Fragment, "Fragment", Placeholder("replaceme fragment"),
             {ItemID::FragmentSolar, ItemID::FragmentVortex, ItemID::FragmentNebula, ItemID::FragmentStardust});
    Register(RecipeGroupID::PressurePlate, "PressurePlate", Placeholder("replaceme pressureplate"),
             {ItemID::BluePressurePlate, ItemID::BrownPressurePlate, ItemID::GrayPressurePlate,
              ItemID::GreenPressurePlate, ItemID::LihzahrdPressurePlate, ItemID::RedPressurePlate,
              ItemID::YellowPressurePlate, ItemID::OrangePressurePlate});
}

} // namespace

List<RecipeGroup> RecipeGroup::recipeGroups;

RecipeGroup::RecipeGroup(std::function<std::string()> getName, std::span<const int> validItems)
    : GetText(std::move(getName)) {
    for (const int type : validItems) {
        // Drops repeats and keeps the first occurrence. A type listed twice would otherwise be
        // added twice by `CountUsableItems`, and 4 owned items would count as 8.
        if (!ValidItems.Contains(type)) {
            ValidItems.Add(type);
        }
    }
    // Taken after the loop has filled the list, so it is the first item the caller named.
    IconicItemId = ValidItems.First();
}

int RecipeGroup::RegisterGroup(const std::string& name, RecipeGroup rec) {
    // `emplace` leaves the map as it was when the name is taken, and the index moves on only
    // further down, so a rejected duplicate changes nothing in the registry.
    if (!recipeGroupIDs.emplace(name, nextRecipeGroupIndex).second) {
        throw Exception("There is already a recipe group named " + name);
    }
    // The index equals the position that the group is about to get in `recipeGroups`, which is
    // what lets other code use an id as a subscript. Groups must therefore be appended only here
    // and not removed singly.
    rec.RegisteredId = nextRecipeGroupIndex++;
    // The id is read from the stored group, since `rec` has been moved from.
    return recipeGroups.Emplace(std::move(rec)).RegisteredId;
}

// All three are reset together: an index that didn't return to 0 would no longer match positions
// in the emptied list.
void RecipeGroup::ClearRegistry() {
    recipeGroups.Clear();
    recipeGroupIDs.clear();
    nextRecipeGroupIndex = 0;
}

int RecipeGroup::CountUsableItems(const std::unordered_map<int, int>& itemStacksAvailable) const {
    int count = 0;
    for (const int type : ValidItems) {
        // Types missing from the map add nothing. With 2 `Duck` and 3 `MallardDuck` the result is
        // 5; with neither it is 0.
        if (const auto found = itemStacksAvailable.find(type); found != itemStacksAvailable.end()) {
            count += found->second;
        }
    }
    return count;
}

void Recipe::SetupRecipeGroups() {
    // Must come first, or a second setup would throw at "Birds", whose name would still be taken.
    // Recipes that ask for a group by name have to be declared after this function, as
    // `RequireGroup` ignores unknown names.
    RecipeGroup::ClearRegistry();
    RegisterCritterGroups();
    RegisterBelongingGroups();
    RegisterMaterialGroups();
}

} // namespace sod
