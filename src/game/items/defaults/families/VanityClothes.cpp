// Shirts and trousers that only change the look.
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Gives body and leg clothing items their size, worn look, rarity and price, and marks them as
// vanity. Shirts and trousers each have a row struct, a constexpr table and a define function that
// copies one row into an Item. AddVanityClothes passes both tables to the catalogue, each with its
// own function. The two halves work alike and differ in the slot they fill. An outfit with both
// parts is two separate rows, one in each table, and nothing in the code links them.
struct Shirt {
    // Names the item, while bodySlot names the look it puts on. The define function does not read
    // it. Variants are separate types with a row each, such as the three graduation gowns in blue,
    // maroon and black.
    int type;
    // Only FamiliarShirt gives another size, {20, 20}. It is the size of the item and has no part
    // in choosing the worn look.
    Size size = {18, 18};
    // Has no default, so each row must name one; left out it would become 0 and still compile. The
    // constant cannot be worked out from the item name. PrincessDress uses PrincessCostume, while
    // PrincessDressNew uses PrincessDress, and WhiteLunaticRobe uses SolarCultistRobe. Both sides
    // are plain ints in the row, so a wrong but existing constant gives the wrong look without an
    // error. Check the slot when adding or renaming a row.
    int bodySlot;
    // Goes hand in hand with the price in this table. Rows with rarity 0 cost Gold(1) or the
    // default, rows with rarity 1 cost Silver(250) and rows with rarity 9 cost Gold(25).
    int rare = 0;
    // Applies to rows such as SailorShirt and NurseShirt that give neither rarity nor price. A row
    // that sets only the rarity would also get this price, so .rare = 9 without a value would give
    // Gold(3) and not the Gold(25) of the other rows with that rarity. Changing the default
    // reprices every shirt that leaves it out, but no trousers, which have their own. Gold has to
    // work at compile time, because the constexpr table uses this default.
    int value = Gold(3);
};

// clang-format off
constexpr Shirt kShirts[] = {
    {.type = ItemID::TuxedoShirt, .bodySlot = ArmorIDs::Body::TuxedoShirt, .value = Gold(1)},
    {.type = ItemID::PlumbersShirt, .bodySlot = ArmorIDs::Body::PlumbersShirt, .value = Gold(1)},
    {.type = ItemID::HerosShirt, .bodySlot = ArmorIDs::Body::HerosShirt, .value = Gold(1)},
    {.type = ItemID::ArchaeologistsJacket, .bodySlot = ArmorIDs::Body::ArchaeologistsJacket, .value = Gold(1)},
    {.type = ItemID::Robe, .bodySlot = ArmorIDs::Body::Robe, .value = Gold(1)},
    {.type = ItemID::FamiliarShirt, .size = {20, 20}, .bodySlot = ArmorIDs::Body::FamiliarShirt, .value = Gold(1)},
    {.type = ItemID::TheDoctorsShirt, .bodySlot = ArmorIDs::Body::TheDoctorsShirt, .value = Gold(1)},
    {.type = ItemID::ClownShirt, .bodySlot = ArmorIDs::Body::ClownShirt, .value = Gold(1)},
    {.type = ItemID::SantaShirt, .bodySlot = ArmorIDs::Body::SantaShirt, .value = Gold(1)},
    {.type = ItemID::TolvanesBreastplate, .bodySlot = ArmorIDs::Body::TolvanesBreastplate, .rare = 9,
     .value = Gold(25)},
    {.type = ItemID::RuneRobe, .bodySlot = ArmorIDs::Body::RuneRobe, .value = Gold(1)},
    {.type = ItemID::SteampunkShirt, .bodySlot = ArmorIDs::Body::SteampunkShirt, .value = Gold(1)},
    {.type = ItemID::BeeShirt, .bodySlot = ArmorIDs::Body::BeeShirt, .value = Gold(1)},
    {.type = ItemID::PrincessDress, .bodySlot = ArmorIDs::Body::PrincessCostume, .value = Gold(1)},
    {.type = ItemID::PharaohsRobe, .bodySlot = ArmorIDs::Body::PharaohsRobe, .value = Gold(1)},
    {.type = ItemID::MummyShirt, .bodySlot = ArmorIDs::Body::MummyShirt, .value = Gold(1)},
    {.type = ItemID::CowboyJacket, .bodySlot = ArmorIDs::Body::CowboyJacket, .value = Gold(1)},
    {.type = ItemID::PirateShirt, .bodySlot = ArmorIDs::Body::PirateShirt, .value = Gold(1)},
    {.type = ItemID::SailorShirt, .bodySlot = ArmorIDs::Body::SailorShirt},
    {.type = ItemID::WhiteTuxedoShirt, .bodySlot = ArmorIDs::Body::WhiteTuxedoShirt},
    {.type = ItemID::PellamsBreastplate, .bodySlot = ArmorIDs::Body::PellamsBreastplate, .rare = 9, .value = Gold(25)},
    {.type = ItemID::TessalsBreastplate, .bodySlot = ArmorIDs::Body::TessalsBreastplate, .rare = 9, .value = Gold(25)},
    {.type = ItemID::GarricksBreastplate, .bodySlot = ArmorIDs::Body::GarricksBreastplate, .rare = 9,
     .value = Gold(25)},
    {.type = ItemID::VaskelsBreastplate, .bodySlot = ArmorIDs::Body::VaskelsBreastplate, .rare = 9, .value = Gold(25)},
    {.type = ItemID::CorvinsBreastplate, .bodySlot = ArmorIDs::Body::CorvinsBreastplate, .rare = 9, .value = Gold(25)},
    {.type = ItemID::QuillansBreastplate, .bodySlot = ArmorIDs::Body::QuillansBreastplate, .rare = 9,
     .value = Gold(25)},
    {.type = ItemID::PellamsDress, .bodySlot = ArmorIDs::Body::PellamsDress, .rare = 9, .value = Gold(25)},
    {.type = ItemID::NurseShirt, .bodySlot = ArmorIDs::Body::NurseShirt},
    {.type = ItemID::DyeTraderRobe, .bodySlot = ArmorIDs::Body::DyeTraderRobe},
    {.type = ItemID::CyborgShirt, .bodySlot = ArmorIDs::Body::CyborgShirt},
    {.type = ItemID::CreeperShirt, .bodySlot = ArmorIDs::Body::CreeperShirt},
    {.type = ItemID::CatShirt, .bodySlot = ArmorIDs::Body::CatShirt},
    {.type = ItemID::GhostShirt, .bodySlot = ArmorIDs::Body::GhostShirt},
    {.type = ItemID::PumpkinShirt, .bodySlot = ArmorIDs::Body::PumpkinShirt},
    {.type = ItemID::RobotShirt, .bodySlot = ArmorIDs::Body::RobotShirt},
    {.type = ItemID::UnicornShirt, .bodySlot = ArmorIDs::Body::UnicornShirt},
    {.type = ItemID::VampireShirt, .bodySlot = ArmorIDs::Body::VampireShirt},
    {.type = ItemID::LeprechaunShirt, .bodySlot = ArmorIDs::Body::LeprechaunShirt},
    {.type = ItemID::PixieShirt, .bodySlot = ArmorIDs::Body::PixieShirt},
    {.type = ItemID::PrincessDressNew, .bodySlot = ArmorIDs::Body::PrincessDress},
    {.type = ItemID::WitchDress, .bodySlot = ArmorIDs::Body::WitchDress},
    {.type = ItemID::BrideofFrankensteinDress, .bodySlot = ArmorIDs::Body::BrideofFrankensteinDress},
    {.type = ItemID::KarateTortoiseShirt, .bodySlot = ArmorIDs::Body::KarateTortoiseShirt},
    {.type = ItemID::ScarecrowShirt, .bodySlot = ArmorIDs::Body::ScarecrowShirt},
    {.type = ItemID::ReaperRobe, .bodySlot = ArmorIDs::Body::ReaperRobe},
    {.type = ItemID::FoxShirt, .bodySlot = ArmorIDs::Body::FoxShirt},
    {.type = ItemID::SpaceCreatureShirt, .bodySlot = ArmorIDs::Body::SpaceCreatureShirt},
    {.type = ItemID::WolfShirt, .bodySlot = ArmorIDs::Body::WolfShirt},
    {.type = ItemID::TreasureHunterShirt, .bodySlot = ArmorIDs::Body::TreasureHunterShirt},
    {.type = ItemID::DryadCoverings, .bodySlot = ArmorIDs::Body::DryadCoverings},
    {.type = ItemID::MrsClauseShirt, .bodySlot = ArmorIDs::Body::MrsClausShirt},
    {.type = ItemID::ParkaCoat, .bodySlot = ArmorIDs::Body::ParkaCoat},
    {.type = ItemID::UglySweater, .bodySlot = ArmorIDs::Body::UglySweater},
    {.type = ItemID::TreeShirt, .bodySlot = ArmorIDs::Body::TreeShirt},
    {.type = ItemID::ElfShirt, .bodySlot = ArmorIDs::Body::ElfShirt},
    {.type = ItemID::Kimono, .bodySlot = ArmorIDs::Body::Kimono},
    {.type = ItemID::MermaidAdornment, .bodySlot = ArmorIDs::Body::MermaidAdornment},
    {.type = ItemID::FishCostumeShirt, .bodySlot = ArmorIDs::Body::FishCostumeShirt},
    {.type = ItemID::MartianCostumeShirt, .bodySlot = ArmorIDs::Body::MartianCostumeShirt},
    {.type = ItemID::MartianUniformTorso, .bodySlot = ArmorIDs::Body::MartianUniformTorso},
    {.type = ItemID::WhiteLunaticRobe, .bodySlot = ArmorIDs::Body::SolarCultistRobe},
    {.type = ItemID::BlueLunaticRobe, .bodySlot = ArmorIDs::Body::LunarCultistRobe},
    {.type = ItemID::BejeweledValkyrieBody, .bodySlot = ArmorIDs::Body::BrevinsValkyrieCloak, .rare = 9,
     .value = Gold(25)},
    {.type = ItemID::TaxCollectorSuit, .bodySlot = ArmorIDs::Body::TaxCollectorsSuit},
    {.type = ItemID::ClothierJacket, .bodySlot = ArmorIDs::Body::ClothiersJacket},
    {.type = ItemID::BuccaneerShirt, .bodySlot = ArmorIDs::Body::BuccaneerTunic},
    {.type = ItemID::FallenTuxedoShirt, .bodySlot = ArmorIDs::Body::FallenTuxedoShirt},
    {.type = ItemID::TheBrideDress, .bodySlot = ArmorIDs::Body::WeddingDress},
    {.type = ItemID::QuenmarShirt, .bodySlot = ArmorIDs::Body::QuenmarsUniform, .rare = 9, .value = Gold(25)},
    {.type = ItemID::FennicksShirt, .bodySlot = ArmorIDs::Body::FennickssSkin, .rare = 9, .value = Gold(25)},
    {.type = ItemID::VarnsShirt, .bodySlot = ArmorIDs::Body::VarnsBreastplate, .rare = 9, .value = Gold(25)},
    {.type = ItemID::FlowerBoyShirt, .bodySlot = ArmorIDs::Body::SillySunflowerTops},
    {.type = ItemID::MardockShirt, .bodySlot = ArmorIDs::Body::MardocksJacket},
    {.type = ItemID::AncientArmorShirt, .bodySlot = ArmorIDs::Body::AncientArmor},
    {.type = ItemID::LamiaShirt, .bodySlot = ArmorIDs::Body::Lamia},
    {.type = ItemID::OstrelShirt, .bodySlot = ArmorIDs::Body::OstrelShirt, .rare = 9, .value = Gold(25)},
    {.type = ItemID::DabbetShirt, .bodySlot = ArmorIDs::Body::DabbetShirt, .rare = 9, .value = Gold(25)},
    {.type = ItemID::MaidShirt, .bodySlot = ArmorIDs::Body::Maid, .rare = 1, .value = Silver(250)},
    {.type = ItemID::MaidShirt2, .bodySlot = ArmorIDs::Body::MaidAlt, .rare = 1, .value = Silver(250)},
    {.type = ItemID::GolfShirt, .bodySlot = ArmorIDs::Body::Golf, .rare = 1, .value = Silver(250)},
    {.type = ItemID::GameMasterShirt, .bodySlot = ArmorIDs::Body::GameMasterShirt, .rare = 1, .value = Silver(250)},
    {.type = ItemID::StarPrincessDress, .bodySlot = ArmorIDs::Body::StarPrincessDress, .rare = 1, .value = Silver(250)},
    {.type = ItemID::ChefShirt, .bodySlot = ArmorIDs::Body::ChefOutfit, .rare = 1, .value = Silver(250)},
    {.type = ItemID::SuperHeroCostume, .bodySlot = ArmorIDs::Body::SuperHeroCostume, .rare = 1, .value = Silver(250)},
    {.type = ItemID::PrettyPinkDressSkirt, .bodySlot = ArmorIDs::Body::PrettyPinkDress, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::UndertakerCoat, .bodySlot = ArmorIDs::Body::UndertakerCoat, .rare = 1, .value = Silver(250)},
    {.type = ItemID::FuneralCoat, .bodySlot = ArmorIDs::Body::FuneralCoat, .rare = 1, .value = Silver(250)},
    {.type = ItemID::VictorianGothDress, .bodySlot = ArmorIDs::Body::VictorianGothDress, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::OrvellShirt, .bodySlot = ArmorIDs::Body::OrvellShirt, .rare = 9, .value = Gold(25)},
    {.type = ItemID::VaDuzAziLabCoat, .bodySlot = ArmorIDs::Body::VaDuzAziLabCoat, .rare = 1, .value = Silver(250)},
    {.type = ItemID::ButcherApron, .bodySlot = ArmorIDs::Body::ButcherApron, .rare = 1, .value = Silver(250)},
    {.type = ItemID::DravinSunDress, .bodySlot = ArmorIDs::Body::DravinSunDress, .rare = 9, .value = Gold(25)},
    {.type = ItemID::BrumholdArmor, .bodySlot = ArmorIDs::Body::BrumholdArmor, .rare = 9, .value = Gold(25)},
    {.type = ItemID::VoskTheGreatArmor, .bodySlot = ArmorIDs::Body::VoskTheGreatArmor, .rare = 9, .value = Gold(25)},
    {.type = ItemID::MushroomVest, .bodySlot = ArmorIDs::Body::MushroomVest, .rare = 1, .value = Silver(250)},
    {.type = ItemID::GraduationGownBlue, .bodySlot = ArmorIDs::Body::GraduationGownBlue, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::GraduationGownMaroon, .bodySlot = ArmorIDs::Body::GraduationGownMaroon, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::GraduationGownBlack, .bodySlot = ArmorIDs::Body::GraduationGownBlack, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::PlaguebringerChestplate, .bodySlot = ArmorIDs::Body::PlaguebringerChestplate, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::RoninShirt, .bodySlot = ArmorIDs::Body::RoninShirt, .rare = 1, .value = Silver(250)},
    {.type = ItemID::TimelessTravelerRobe, .bodySlot = ArmorIDs::Body::TimelessTravelerRobe, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::FloretProtectorChestplate, .bodySlot = ArmorIDs::Body::FloretProtectorChestplate, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::CapricornChestplate, .bodySlot = ArmorIDs::Body::CapricornChestplate, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::TVHeadSuit, .bodySlot = ArmorIDs::Body::TVHeadSuit, .rare = 1, .value = Silver(250)},
    {.type = ItemID::RoyalDressTop, .bodySlot = ArmorIDs::Body::RoyalDressTop, .rare = 1, .value = Silver(250)},
    {.type = ItemID::PrinceUniform, .bodySlot = ArmorIDs::Body::PrinceUniform, .rare = 1, .value = Silver(250)},
    {.type = ItemID::WilsonShirt, .bodySlot = ArmorIDs::Body::WilsonShirt, .rare = 1, .value = Silver(250)},
    {.type = ItemID::WillowShirt, .bodySlot = ArmorIDs::Body::WillowShirt, .rare = 1, .value = Silver(250)},
    {.type = ItemID::CorwellsHoodie, .bodySlot = ArmorIDs::Body::CorwellsHoodie, .rare = 1, .value = Silver(250)},
};
// clang-format on

void DefineShirt(Item& item, const Shirt& row) {
    // MaidShirt shows the path of a row: the size is left out and becomes {18, 18}, the slot is
    // Body::Maid, the rarity 1 and the price Silver(250). SailorShirt gives only type and slot,
    // and so ends with rarity 0 and Gold(3).
    SetSize(item, row.size);
    // The only worn slot written for a shirt. Robes and dresses that look full length go through
    // the same line, and legSlot is left as it was before the call.
    item.bodySlot = row.bodySlot;
    // Passes rarity first and price second. The struct declares them in the same order, and as
    // both are ints the compiler would not notice a swap.
    item.SetShopValues(row.rare, row.value);
    // Set for the whole table and not taken from the row, so an item that should not be vanity
    // does not belong in it. Names are no guide: rows called Breastplate, Chestplate or Armor are
    // vanity as well. Shirt has no field for defence and this function writes none.
    item.vanity = true;
}

// Row for leg wear, with the same layout and defaults as Shirt apart from the slot. Keeping it a
// type of its own means that a shirt row cannot be given to DefineTrousers, which would otherwise
// put a body slot number into legSlot. The fields are named in the rows, so they must stay in this
// order for the table to compile.
struct Trousers {
    // Rows do not line up with those of kShirts, so never pair the two tables by position. The
    // fifth shirt is Robe, which has no trousers, while the fifth row here is FamiliarPants.
    // CapricornLegs and CapricornTail are two leg items beside a single CapricornChestplate.
    int type;
    // Overridden by FamiliarPants alone, with the same {20, 20} as FamiliarShirt. The two are
    // written out separately, so a change to one has to be repeated for the other if they are to
    // match.
    Size size = {18, 18};
    // Takes constants from ArmorIDs::Legs, which are numbers of another list than ArmorIDs::Body.
    // Some names occur in both, such as Golf, Lamia and AncientArmor, so a row copied from the
    // shirts needs its namespace changed too. The row has room for one slot. Where the constant
    // carries Male in its name, as MaidMale and RoninPantsMale do, that is the one stored.
    int legSlot;
    // Matching shirts and trousers repeat the rarity in both tables. GolfShirt and GolfPants, for
    // example, each say 1, and changing one does not change the other.
    int rare = 0;
    // The price of one piece, not of an outfit. SailorShirt and SailorPants both leave it out, so
    // each of them costs Gold(3). This default is separate from the one in Shirt, and the two must
    // be changed together to keep such pairs at the same price.
    int value = Gold(3);
};

// clang-format off
constexpr Trousers kTrousers[] = {
    {.type = ItemID::TuxedoPants, .legSlot = ArmorIDs::Legs::TuxedoPants, .value = Gold(1)},
    {.type = ItemID::PlumbersPants, .legSlot = ArmorIDs::Legs::PlumbersPants, .value = Gold(1)},
    {.type = ItemID::HerosPants, .legSlot = ArmorIDs::Legs::HerosPants, .value = Gold(1)},
    {.type = ItemID::ArchaeologistsPants, .legSlot = ArmorIDs::Legs::ArchaeologistsPants, .value = Gold(1)},
    {.type = ItemID::FamiliarPants, .size = {20, 20}, .legSlot = ArmorIDs::Legs::FamiliarPants, .value = Gold(1)},
    {.type = ItemID::TheDoctorsPants, .legSlot = ArmorIDs::Legs::TheDoctorsPants, .value = Gold(1)},
    {.type = ItemID::ClownPants, .legSlot = ArmorIDs::Legs::ClownPants, .value = Gold(1)},
    {.type = ItemID::SantaPants, .legSlot = ArmorIDs::Legs::SantaPants, .value = Gold(1)},
    {.type = ItemID::TolvanesLeggings, .legSlot = ArmorIDs::Legs::TolvanesLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::SteampunkPants, .legSlot = ArmorIDs::Legs::SteampunkPants, .value = Gold(1)},
    {.type = ItemID::BeePants, .legSlot = ArmorIDs::Legs::BeePants, .value = Gold(1)},
    {.type = ItemID::MummyPants, .legSlot = ArmorIDs::Legs::MummyPants, .value = Gold(1)},
    {.type = ItemID::CowboyPants, .legSlot = ArmorIDs::Legs::CowboyPants, .value = Gold(1)},
    {.type = ItemID::PiratePants, .legSlot = ArmorIDs::Legs::PiratePants, .value = Gold(1)},
    {.type = ItemID::SailorPants, .legSlot = ArmorIDs::Legs::SailorPants},
    {.type = ItemID::WhiteTuxedoPants, .legSlot = ArmorIDs::Legs::WhiteTuxedoPants},
    {.type = ItemID::PellamsLeggings, .legSlot = ArmorIDs::Legs::PellamsLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::TessalsLeggings, .legSlot = ArmorIDs::Legs::TessalsLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::GarricksLeggings, .legSlot = ArmorIDs::Legs::GarricksLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::VaskelsLeggings, .legSlot = ArmorIDs::Legs::VaskelsLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::CorvinsLeggings, .legSlot = ArmorIDs::Legs::CorvinsLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::QuillansLeggings, .legSlot = ArmorIDs::Legs::QuillansLeggings, .rare = 9, .value = Gold(25)},
    {.type = ItemID::PellamsDressPants, .legSlot = ArmorIDs::Legs::PellamsDressPants, .rare = 9, .value = Gold(25)},
    {.type = ItemID::NursePants, .legSlot = ArmorIDs::Legs::NursePants},
    {.type = ItemID::CyborgPants, .legSlot = ArmorIDs::Legs::CyborgPants},
    {.type = ItemID::CreeperPants, .legSlot = ArmorIDs::Legs::CreeperPants},
    {.type = ItemID::CatPants, .legSlot = ArmorIDs::Legs::CatPants},
    {.type = ItemID::PumpkinPants, .legSlot = ArmorIDs::Legs::PumpkinPants},
    {.type = ItemID::RobotPants, .legSlot = ArmorIDs::Legs::RobotPants},
    {.type = ItemID::UnicornPants, .legSlot = ArmorIDs::Legs::UnicornPants},
    {.type = ItemID::VampirePants, .legSlot = ArmorIDs::Legs::VampirePants},
    {.type = ItemID::LeprechaunPants, .legSlot = ArmorIDs::Legs::LeprechaunPants},
    {.type = ItemID::PixiePants, .legSlot = ArmorIDs::Legs::PixiePants},
    {.type = ItemID::WitchBoots, .legSlot = ArmorIDs::Legs::WitchBoots},
    {.type = ItemID::KarateTortoisePants, .legSlot = ArmorIDs::Legs::KarateTortoisePants},
    {.type = ItemID::ScarecrowPants, .legSlot = ArmorIDs::Legs::ScarecrowPants},
    {.type = ItemID::FoxPants, .legSlot = ArmorIDs::Legs::FoxPants},
    {.type = ItemID::SpaceCreaturePants, .legSlot = ArmorIDs::Legs::SpaceCreaturePants},
    {.type = ItemID::WolfPants, .legSlot = ArmorIDs::Legs::WolfPants},
    {.type = ItemID::TreasureHunterPants, .legSlot = ArmorIDs::Legs::TreasureHunterPants},
    {.type = ItemID::DryadLoincloth, .legSlot = ArmorIDs::Legs::DryadLoincloth},
    {.type = ItemID::MrsClauseHeels, .legSlot = ArmorIDs::Legs::MrsClausHeels},
    {.type = ItemID::ParkaPants, .legSlot = ArmorIDs::Legs::ParkaPants},
    {.type = ItemID::TreeTrunks, .legSlot = ArmorIDs::Legs::TreeTrunks},
    {.type = ItemID::ElfPants, .legSlot = ArmorIDs::Legs::ElfPants},
    {.type = ItemID::MermaidTail, .legSlot = ArmorIDs::Legs::MermaidTail},
    {.type = ItemID::FishCostumeFinskirt, .legSlot = ArmorIDs::Legs::FishCostumeFinskirt},
    {.type = ItemID::MartianCostumePants, .legSlot = ArmorIDs::Legs::MartianCostumePants},
    {.type = ItemID::MartianUniformPants, .legSlot = ArmorIDs::Legs::MartianUniformPants},
    {.type = ItemID::TaxCollectorPants, .legSlot = ArmorIDs::Legs::TaxCollectorsPants},
    {.type = ItemID::ClothierPants, .legSlot = ArmorIDs::Legs::ClothiersPants},
    {.type = ItemID::BuccaneerPants, .legSlot = ArmorIDs::Legs::BuccaneerPantaloons},
    {.type = ItemID::FallenTuxedoPants, .legSlot = ArmorIDs::Legs::FallenTuxedoPants},
    {.type = ItemID::QuenmarPants, .legSlot = ArmorIDs::Legs::QuenmarsSkirt, .rare = 9, .value = Gold(25)},
    {.type = ItemID::FennicksPants, .legSlot = ArmorIDs::Legs::FennickssBearButt, .rare = 9, .value = Gold(25)},
    {.type = ItemID::VarnsPants, .legSlot = ArmorIDs::Legs::VarnsGreaves, .rare = 9, .value = Gold(25)},
    {.type = ItemID::FlowerBoyPants, .legSlot = ArmorIDs::Legs::SillySunflowerBottoms},
    {.type = ItemID::MardockPants, .legSlot = ArmorIDs::Legs::MardocksTrousers},
    {.type = ItemID::AncientArmorPants, .legSlot = ArmorIDs::Legs::AncientArmor},
    {.type = ItemID::LamiaPants, .legSlot = ArmorIDs::Legs::Lamia},
    {.type = ItemID::OstrelPants, .legSlot = ArmorIDs::Legs::OstrelPants_Male, .rare = 9, .value = Gold(25)},
    {.type = ItemID::DabbetPants, .legSlot = ArmorIDs::Legs::DabbetPants, .rare = 9, .value = Gold(25)},
    {.type = ItemID::MaidPants, .legSlot = ArmorIDs::Legs::MaidMale, .rare = 1, .value = Silver(250)},
    {.type = ItemID::MaidPants2, .legSlot = ArmorIDs::Legs::MaidAltMale, .rare = 1, .value = Silver(250)},
    {.type = ItemID::GolfPants, .legSlot = ArmorIDs::Legs::Golf, .rare = 1, .value = Silver(250)},
    {.type = ItemID::GameMasterPants, .legSlot = ArmorIDs::Legs::GameMasterPants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::ChefPants, .legSlot = ArmorIDs::Legs::ChefPants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::SuperHeroTights, .legSlot = ArmorIDs::Legs::SuperHeroTightsMale, .rare = 1, .value = Silver(250)},
    {.type = ItemID::PrettyPinkDressPants, .legSlot = ArmorIDs::Legs::PrettyPinkDressPantsMale, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::FuneralPants, .legSlot = ArmorIDs::Legs::FuneralPantsMale, .rare = 1, .value = Silver(250)},
    {.type = ItemID::OrvellPants, .legSlot = ArmorIDs::Legs::OrvellLegsMale, .rare = 9, .value = Gold(25)},
    {.type = ItemID::ButcherPants, .legSlot = ArmorIDs::Legs::ButcherPants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::DravinDressLeggings, .legSlot = ArmorIDs::Legs::DravinDressLeggingsMale, .rare = 9,
     .value = Gold(25)},
    {.type = ItemID::BrumholdGreaves, .legSlot = ArmorIDs::Legs::BrumholdGreaves, .rare = 9, .value = Gold(25)},
    {.type = ItemID::VoskTheGreatGreaves, .legSlot = ArmorIDs::Legs::VoskTheGreatGreaves, .rare = 9, .value = Gold(25)},
    {.type = ItemID::MushroomPants, .legSlot = ArmorIDs::Legs::MushroomPants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::PlaguebringerGreaves, .legSlot = ArmorIDs::Legs::PlaguebringerGreaves, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::RoninPants, .legSlot = ArmorIDs::Legs::RoninPantsMale, .rare = 1, .value = Silver(250)},
    {.type = ItemID::TimelessTravelerBottom, .legSlot = ArmorIDs::Legs::TimelessTravelerBottom, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::FloretProtectorLegs, .legSlot = ArmorIDs::Legs::FloretProtectorLegs, .rare = 1,
     .value = Silver(250)},
    {.type = ItemID::CapricornLegs, .legSlot = ArmorIDs::Legs::CapricornLegs, .rare = 1, .value = Silver(250)},
    {.type = ItemID::CapricornTail, .legSlot = ArmorIDs::Legs::CapricornTail, .rare = 1, .value = Silver(250)},
    {.type = ItemID::TVHeadPants, .legSlot = ArmorIDs::Legs::TVHeadPants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::RoyalDressBottom, .legSlot = ArmorIDs::Legs::RoyalDressBottom, .rare = 1, .value = Silver(250)},
    {.type = ItemID::PrincePants, .legSlot = ArmorIDs::Legs::PrincePants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::WilsonPants, .legSlot = ArmorIDs::Legs::WilsonPants, .rare = 1, .value = Silver(250)},
    {.type = ItemID::WillowSkirt, .legSlot = ArmorIDs::Legs::WillowSkirtMale, .rare = 1, .value = Silver(250)},
    {.type = ItemID::CorwellsPants, .legSlot = ArmorIDs::Legs::CorwellsPants, .rare = 1, .value = Silver(250)},
};
// clang-format on

void DefineTrousers(Item& item, const Trousers& row) {
    // Works like DefineShirt with the other slot. TuxedoPants gets size {18, 18}, slot
    // Legs::TuxedoPants, rarity 0 and Gold(1), while CapricornTail gets rarity 1 and Silver(250).
    SetSize(item, row.size);
    // Copies the number as it stands. There is no choice by wearer at this point, and bodySlot is
    // not touched, so trousers never change the upper half through this function.
    item.legSlot = row.legSlot;
    // Every row passes both values, whether written out or defaulted, so no trousers keep a rarity
    // or price from before the call.
    item.SetShopValues(row.rare, row.value);
    // Covers tails, skirts and boots as well, such as MermaidTail, FishCostumeFinskirt and
    // WitchBoots. What puts an item in this table is that it fills the leg slot, not that it is a
    // pair of trousers.
    item.vanity = true;
}

} // namespace

// The one function that other source files can link to, as the structs, tables and define
// functions sit in the unnamed namespace. That also lets plain names such as Shirt be used without
// clashing with a type in another source file. A new garment needs only a row in the right table,
// and no change here.
void AddVanityClothes(Catalogue& catalogue) {
    // Passes the whole array, so its length follows from the rows and no count has to be kept up
    // to date.
    catalogue.Add(kShirts, DefineShirt);
    // Needs its own call, since the two tables have different row types. Without it the trousers
    // would not be passed on, while the shirts still would.
    catalogue.Add(kTrousers, DefineTrousers);
}

} // namespace sod::ItemDefaults
