/*
 * Keeps one specimen per item type, along with the lookups between types and persistent names.
 * Start-up builds the specimens and copies in the material flags once those are known. A world
 * load or a change of tooltips then runs the defaults of each specimen again, in place.
 */
#include "game/items/ContentSamples.h"

#include "content/ids/IdNames.h"
#include "content/ids/ItemSets.h"
#include "game/dyes/GameShaders.h"
#include "game/items/samples/BestiaryOrder.h"
#include "game/items/samples/ItemNames.h"
#include "game/items/samples/NPCSamples.h"

namespace sod::ContentSamples {

List<Item> ItemsByType(ItemID::Count);

namespace {

// Uses the name of the resulting netID. If type 5 turned into 9, both would carry the name of 9,
// while that name would lead back to 9 alone.
void SampleItem(int type) {
    Item& sample = ItemsByType[type] = Item();
    sample.SetDefaults(type);
    const std::string& name = ItemID::Search().GetName(sample.netID);
    ItemPersistentIdsByNetIds[type] = name;
    // A retired type is known by the name of what it becomes, but must not take that name over.
    if (sample.netID == type) {
        ItemNetIdsByPersistentIds[name] = type;
    }
}

// Leads the alternate forms of an item to one representative, as with the four Shellphone forms
// and ShellphoneDummy.
void FillResearchItemOverrides() {
    CreativeResearchItemPersistentIdOverride = {
        {ItemID::ClosedVoidBag, ItemID::VoidLens},
        {ItemID::RubblemakerMedium, ItemID::RubblemakerSmall},
        {ItemID::RubblemakerLarge, ItemID::RubblemakerSmall},
        {ItemID::Shellphone, ItemID::ShellphoneDummy},
        {ItemID::ShellphoneSpawn, ItemID::ShellphoneDummy},
        {ItemID::ShellphoneOcean, ItemID::ShellphoneDummy},
        {ItemID::ShellphoneHell, ItemID::ShellphoneDummy},
        {ItemID::UncumberingStone, ItemID::EncumberingStone},
        {ItemID::DontHurtCrittersBookInactive, ItemID::DontHurtCrittersBook},
        {ItemID::DontHurtNatureBookInactive, ItemID::DontHurtNatureBook},
        {ItemID::DontHurtComboBookInactive, ItemID::DontHurtComboBook},
    };
}

} // namespace

void Initialize() {
    InitializeNPCs();
    for (int type = 0; type < ItemID::Count; ++type) {
        SampleItem(type);
    }
    // The first pass has sampled these too. They are built again now that a specimen of every
    // other type exists.
    for (const int type : ItemID::Sets::ItemsThatAreProcessedAfterNormalContentSample) {
        SampleItem(type);
    }
    FillResearchItemOverrides();
    FillNpcRarities();
}

void FixItemsAfterRecipesAreAdded() {
    for (int type = 0; type < ItemID::Count; ++type) {
        ItemsByType[type].material = ItemID::Sets::IsAMaterial[type];
    }
}

void CommonlyUsedContentSamples::PrepareAfterEverythingElseLoaded() {
    TeamDyeShaderIndex = GameShaders::Hair.GetShaderIdFromItemId(ItemID::PartyHairDye);
    ColorOnlyShaderIndex = GameShaders::Armor.GetShaderIdFromItemId(ItemID::ColorOnlyDye);
}

void RefreshItemsOnWorldLoad() {
    for (int type = 0; type < ItemID::Count; ++type) {
        ItemsByType[type].SetDefaults(type);
    }
}

void ResetItemTooltips() {
    RefreshItemsOnWorldLoad();
}

} // namespace sod::ContentSamples
