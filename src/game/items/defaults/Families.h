// Each of these enters the items of one file of families/ into the catalogue.
#pragma once

namespace sod::ItemDefaults {

class Catalogue;

void AddAccessories(Catalogue& catalogue);
void AddArmor(Catalogue& catalogue);
void AddBannerItems(Catalogue& catalogue);
void AddBlocks(Catalogue& catalogue);
void AddCatches(Catalogue& catalogue);
void AddCompanions(Catalogue& catalogue);
void AddConsumables(Catalogue& catalogue);
void AddDecorations(Catalogue& catalogue);
void AddDyes(Catalogue& catalogue);
void AddFittings(Catalogue& catalogue);
void AddFood(Catalogue& catalogue);
void AddFurniture(Catalogue& catalogue);
void AddGadgets(Catalogue& catalogue);
void AddLights(Catalogue& catalogue);
void AddMagicWeapons(Catalogue& catalogue);
void AddMaterials(Catalogue& catalogue);
void AddMechanisms(Catalogue& catalogue);
void AddMeleeWeapons(Catalogue& catalogue);
void AddMinerals(Catalogue& catalogue);
void AddMissiles(Catalogue& catalogue);
void AddPlants(Catalogue& catalogue);
void AddRangedWeapons(Catalogue& catalogue);
void AddStatues(Catalogue& catalogue);
void AddStorage(Catalogue& catalogue);
void AddSwords(Catalogue& catalogue);
void AddTools(Catalogue& catalogue);
void AddVanityClothes(Catalogue& catalogue);
void AddVanityHats(Catalogue& catalogue);
void AddWallArt(Catalogue& catalogue);
void AddWalls(Catalogue& catalogue);
void AddWorkshops(Catalogue& catalogue);

inline constexpr Array kFamilies{
    &AddAccessories, &AddArmor,       &AddBannerItems,   &AddBlocks,        &AddCatches,    &AddCompanions,
    &AddConsumables, &AddDecorations, &AddDyes,          &AddFittings,      &AddFood,       &AddFurniture,
    &AddGadgets,     &AddLights,      &AddMagicWeapons,  &AddMaterials,     &AddMechanisms, &AddMeleeWeapons,
    &AddMinerals,    &AddMissiles,    &AddPlants,        &AddRangedWeapons, &AddStatues,    &AddStorage,
    &AddSwords,      &AddTools,       &AddVanityClothes, &AddVanityHats,    &AddWallArt,    &AddWalls,
    &AddWorkshops,
};

} // namespace sod::ItemDefaults
