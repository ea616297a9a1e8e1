// Banners: the decorative ones, then one for each row of `game/items/Banners.cpp`.
#include "content/ids/BannerTypes.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Sets up the items that place banners, all sharing one tile id and told apart by placement style.
// The decorative ones come from a constant table and take the low styles; the enemy ones come from
// a counting loop and take the styles after an offset. Both paths place the same tile and use the
// same size, and differ in how the style and price are found.
struct DecorativeBanner {
    int type;
    int placeStyle = 0;
    int value = Silver(50);
};

// Styles run without gaps from 0 to 21, and RedBanner gets 0 by leaving the field out. The first
// four rows override the price with Silver(5); AnkhBanner and those after it keep Silver(50).
constexpr DecorativeBanner kDecorativeBanners[] = {
    {.type = ItemID::RedBanner, .value = Silver(5)},
    {.type = ItemID::GreenBanner, .placeStyle = 1, .value = Silver(5)},
    {.type = ItemID::BlueBanner, .placeStyle = 2, .value = Silver(5)},
    {.type = ItemID::YellowBanner, .placeStyle = 3, .value = Silver(5)},
    {.type = ItemID::AnkhBanner, .placeStyle = 4},
    {.type = ItemID::SnakeBanner, .placeStyle = 5},
    {.type = ItemID::OmegaBanner, .placeStyle = 6},
    {.type = ItemID::WorldBanner, .placeStyle = 7},
    {.type = ItemID::SunBanner, .placeStyle = 8},
    {.type = ItemID::GravityBanner, .placeStyle = 9},
    {.type = ItemID::MarchingBonesBanner, .placeStyle = 10},
    {.type = ItemID::NecromanticSign, .placeStyle = 11},
    {.type = ItemID::RustedCompanyStandard, .placeStyle = 12},
    {.type = ItemID::RaggedBrotherhoodSigil, .placeStyle = 13},
    {.type = ItemID::MoltenLegionFlag, .placeStyle = 14},
    {.type = ItemID::DiabolicSigil, .placeStyle = 15},
    {.type = ItemID::HellboundBanner, .placeStyle = 16},
    {.type = ItemID::HellHammerBanner, .placeStyle = 17},
    {.type = ItemID::HelltowerBanner, .placeStyle = 18},
    {.type = ItemID::LostHopesofManBanner, .placeStyle = 19},
    {.type = ItemID::ObsidianWatcherBanner, .placeStyle = 20},
    {.type = ItemID::LavaEruptsBanner, .placeStyle = 21},
};

void DefineDecorativeBanner(Item& item, const DecorativeBanner& row) {
    DefaultToPlaceableTile(item, TileID::Banners, row.placeStyle);
    SetSize(item, {10, 24});
    item.value = row.value;
}

void DefineEnemyBanner(Item& item, int banner) {
    // Banner numbers start at 1, so the first one lands one style past the offset: with an offset
    // of 21, banner 1 gets style 22.
    DefaultToPlaceableTile(item, TileID::Banners, banner + Main::kLastDecorativeBannerStyle);
    SetSize(item, {10, 24});
    item.SetShopValues(1, Silver(10));
}

} // namespace

void AddBannerItems(Catalogue& catalogue) {
    catalogue.Add(kDecorativeBanners, DefineDecorativeBanner);
    // Starts at 1 because 0 would yield the offset itself, a decorative style. The upper bound is
    // exclusive.
    for (int banner = 1; banner < Main::MaxBannerTypes; ++banner) {
        DefineEnemyBanner(catalogue.Add(Item::BannerToItem(banner)), banner);
    }
}

} // namespace sod::ItemDefaults
