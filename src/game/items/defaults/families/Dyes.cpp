// Dyes and paints. The shader of a dye is looked up when the item is made.
#include "content/ids/ItemID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/items/defaults/Families.h"
#include "game/items/defaults/Rows.h"

namespace sod::ItemDefaults {
namespace {

// Fills the catalogue with dyes, paints and coatings from constant tables. AddDyes hands each
// table to the catalogue together with the function that fills one item, and that function writes
// size, price and stack limit, plus a paint or coating id where the table has one. Items that are
// alike in everything set here, from RedDye to BlackInk, need only an id in a plain list, while
// the other tables carry the values in which their rows differ. Tables and functions sit in an
// unnamed namespace, so AddDyes is the one way in from other units.
constexpr int kPlainDyes[] = {
    ItemID::RedDye,
    ItemID::OrangeDye,
    ItemID::YellowDye,
    ItemID::LimeDye,
    ItemID::GreenDye,
    ItemID::TealDye,
    ItemID::CyanDye,
    ItemID::SkyBlueDye,
    ItemID::BlueDye,
    ItemID::PurpleDye,
    ItemID::VioletDye,
    ItemID::PinkDye,
    ItemID::RedandBlackDye,
    ItemID::OrangeandBlackDye,
    ItemID::YellowandBlackDye,
    ItemID::LimeandBlackDye,
    ItemID::GreenandBlackDye,
    ItemID::TealandBlackDye,
    ItemID::CyanandBlackDye,
    ItemID::SkyBlueandBlackDye,
    ItemID::BlueandBlackDye,
    ItemID::PurpleandBlackDye,
    ItemID::VioletandBlackDye,
    ItemID::PinkandBlackDye,
    ItemID::FlameDye,
    ItemID::FlameAndBlackDye,
    ItemID::GreenFlameDye,
    ItemID::GreenFlameAndBlackDye,
    ItemID::BlueFlameDye,
    ItemID::BlueFlameAndBlackDye,
    ItemID::SilverDye,
    ItemID::BrightRedDye,
    ItemID::BrightOrangeDye,
    ItemID::BrightYellowDye,
    ItemID::BrightLimeDye,
    ItemID::BrightGreenDye,
    ItemID::BrightTealDye,
    ItemID::BrightCyanDye,
    ItemID::BrightSkyBlueDye,
    ItemID::BrightBlueDye,
    ItemID::BrightPurpleDye,
    ItemID::BrightVioletDye,
    ItemID::BrightPinkDye,
    ItemID::BlackDye,
    ItemID::RedandSilverDye,
    ItemID::OrangeandSilverDye,
    ItemID::YellowandSilverDye,
    ItemID::LimeandSilverDye,
    ItemID::GreenandSilverDye,
    ItemID::TealandSilverDye,
    ItemID::CyanandSilverDye,
    ItemID::SkyBlueandSilverDye,
    ItemID::BlueandSilverDye,
    ItemID::PurpleandSilverDye,
    ItemID::VioletandSilverDye,
    ItemID::PinkandSilverDye,
    ItemID::IntenseFlameDye,
    ItemID::IntenseGreenFlameDye,
    ItemID::IntenseBlueFlameDye,
    ItemID::RainbowDye,
    ItemID::IntenseRainbowDye,
    ItemID::YellowGradientDye,
    ItemID::CyanGradientDye,
    ItemID::VioletGradientDye,
    ItemID::TeamDye,
    ItemID::BrownDye,
    ItemID::BrownAndBlackDye,
    ItemID::BrightBrownDye,
    ItemID::BrownAndSilverDye,
    ItemID::FlameAndSilverDye,
    ItemID::GreenFlameAndSilverDye,
    ItemID::BlueFlameAndSilverDye,
    ItemID::BlackAndWhiteDye,
    ItemID::BrightSilverDye,
    ItemID::SilverAndBlackDye,
    ItemID::PinkPricklyPear,
    ItemID::RedHusk,
    ItemID::CyanHusk,
    ItemID::VioletHusk,
    ItemID::PurpleMucos,
    ItemID::BlackInk,
};

// Takes no row, because a plain list has nothing but ids to offer: each entry ends up with rarity
// 1 and price Gold(1). A dye that needs another rarity or price belongs in kShimmeringDyes, whose
// rows carry both.
void DefinePlainDye(Item& item) {
    SetSize(item, {20, 20});
    item.SetShopValues(1, Gold(1));
    item.maxStack = Item::CommonMaxStack;
}

// The rows name their fields, and C++ wants such names in the order of declaration, so reordering
// these members breaks the table.
struct ShimmeringDye {
    // Has no default: a row that left it out would still compile, with 0 as its id.
    int type;
    // Used by rows that name no rarity. ShadowDye gives only its type and so gets 3 and
    // Silver(750), while GelDye replaces both with 2 and Silver(375).
    int rare = 3;
    // Falls back separately from the rarity: a row that set only .rare would still cost
    // Silver(750). The present rows give both or neither.
    int value = Silver(750);
};

// The rows use four pairs of rarity and price: 4 with Silver(1250), 9 with Gold(15), 2 with
// Silver(375), and the default pair. Their order carries no meaning, since DefineShimmeringDye
// sees the row but not its position.
constexpr ShimmeringDye kShimmeringDyes[] = {
    {.type = ItemID::SolarDye, .rare = 4, .value = Silver(1250)},
    {.type = ItemID::NebulaDye, .rare = 4, .value = Silver(1250)},
    {.type = ItemID::VortexDye, .rare = 4, .value = Silver(1250)},
    {.type = ItemID::StardustDye, .rare = 4, .value = Silver(1250)},
    {.type = ItemID::VoidDye, .rare = 4, .value = Silver(1250)},
    {.type = ItemID::DevDye, .rare = 9, .value = Gold(15)},
    {.type = ItemID::VarnsDye, .rare = 9, .value = Gold(15)},
    {.type = ItemID::PurpleOozeDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::BlueAcidDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::AcidDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::MushroomDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::RedAcidDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::GelDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::PinkGelDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::ReflectiveCopperDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::ReflectiveObsidianDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::ReflectiveMetalDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::ReflectiveSilverDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::ReflectiveGoldDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::ReflectiveDye, .rare = 2, .value = Silver(375)},
    {.type = ItemID::MartianArmorDye},
    {.type = ItemID::LivingFlameDye},
    {.type = ItemID::LivingRainbowDye},
    {.type = ItemID::ShadowDye},
    {.type = ItemID::NegativeDye},
    {.type = ItemID::LivingOceanDye},
    {.type = ItemID::WispDye},
    {.type = ItemID::PixieDye},
    {.type = ItemID::ChlorophyteDye},
    {.type = ItemID::UnicornWispDye},
    {.type = ItemID::InfernalWispDye},
    {.type = ItemID::HadesDye},
    {.type = ItemID::TwilightDye},
    {.type = ItemID::PhaseDye},
    {.type = ItemID::ShiftingSandsDye},
    {.type = ItemID::MirageDye},
    {.type = ItemID::ShiftingPearlSandsDye},
    {.type = ItemID::MidnightRainbowDye},
    {.type = ItemID::BurningHadesDye},
    {.type = ItemID::GrimDye},
    {.type = ItemID::ShadowflameHadesDye},
    {.type = ItemID::ColorOnlyDye},
    {.type = ItemID::FogboundDye},
    {.type = ItemID::BloodbathDye},
    {.type = ItemID::HallowBossDye},
};

// Repeats the size and stack limit of DefinePlainDye, so a change meant for every dye has to be
// made in both functions.
void DefineShimmeringDye(Item& item, const ShimmeringDye& row) {
    SetSize(item, {20, 20});
    // Rarity goes first and price second. Both are plain ints in the row, so swapping them would
    // still compile.
    item.SetShopValues(row.rare, row.value);
    item.maxStack = Item::CommonMaxStack;
}

struct Paint {
    int type;
    // A PaintID, where type is an ItemID. Both are plain ints, so the compiler cannot catch a
    // mix-up; the table pairs them by matching names.
    int paint;
    // A bare number, not wrapped in Silver() as the price of a coating is. ShadowPaint and
    // NegativePaint raise it to 75, and the other rows keep 25.
    int value = 25;
};

constexpr Paint kPaints[] = {
    {.type = ItemID::RedPaint, .paint = PaintID::RedPaint},
    {.type = ItemID::OrangePaint, .paint = PaintID::OrangePaint},
    {.type = ItemID::YellowPaint, .paint = PaintID::YellowPaint},
    {.type = ItemID::LimePaint, .paint = PaintID::LimePaint},
    {.type = ItemID::GreenPaint, .paint = PaintID::GreenPaint},
    {.type = ItemID::TealPaint, .paint = PaintID::TealPaint},
    {.type = ItemID::CyanPaint, .paint = PaintID::CyanPaint},
    {.type = ItemID::SkyBluePaint, .paint = PaintID::SkyBluePaint},
    {.type = ItemID::BluePaint, .paint = PaintID::BluePaint},
    {.type = ItemID::PurplePaint, .paint = PaintID::PurplePaint},
    {.type = ItemID::VioletPaint, .paint = PaintID::VioletPaint},
    {.type = ItemID::PinkPaint, .paint = PaintID::PinkPaint},
    {.type = ItemID::DeepRedPaint, .paint = PaintID::DeepRedPaint},
    {.type = ItemID::DeepOrangePaint, .paint = PaintID::DeepOrangePaint},
    {.type = ItemID::DeepYellowPaint, .paint = PaintID::DeepYellowPaint},
    {.type = ItemID::DeepLimePaint, .paint = PaintID::DeepLimePaint},
    {.type = ItemID::DeepGreenPaint, .paint = PaintID::DeepGreenPaint},
    {.type = ItemID::DeepTealPaint, .paint = PaintID::DeepTealPaint},
    {.type = ItemID::DeepCyanPaint, .paint = PaintID::DeepCyanPaint},
    {.type = ItemID::DeepSkyBluePaint, .paint = PaintID::DeepSkyBluePaint},
    {.type = ItemID::DeepBluePaint, .paint = PaintID::DeepBluePaint},
    {.type = ItemID::DeepPurplePaint, .paint = PaintID::DeepPurplePaint},
    {.type = ItemID::DeepVioletPaint, .paint = PaintID::DeepVioletPaint},
    {.type = ItemID::DeepPinkPaint, .paint = PaintID::DeepPinkPaint},
    {.type = ItemID::BlackPaint, .paint = PaintID::BlackPaint},
    {.type = ItemID::WhitePaint, .paint = PaintID::WhitePaint},
    {.type = ItemID::GrayPaint, .paint = PaintID::GrayPaint},
    {.type = ItemID::BrownPaint, .paint = PaintID::BrownPaint},
    {.type = ItemID::ShadowPaint, .paint = PaintID::ShadowPaint, .value = 75},
    {.type = ItemID::NegativePaint, .paint = PaintID::NegativePaint, .value = 75},
};

// Assigns the price directly instead of calling SetShopValues, so no rarity is chosen here and the
// item keeps the one it already had.
void DefinePaint(Item& item, const Paint& row) {
    SetSize(item, {24, 24});
    item.paint = row.paint;
    item.value = row.value;
    item.maxStack = Item::CommonMaxStack;
}

struct Coating {
    int type;
    // Goes to a different item field than Paint::paint, which is why coatings have a table of
    // their own.
    int paintCoating;
};

// Rows are positional, so the item id must come before the coating id. GlowPaint belongs here
// despite its name, because it carries a PaintCoatingID and no PaintID.
constexpr Coating kCoatings[] = {
    {ItemID::GlowPaint, PaintCoatingID::Glow},
    {ItemID::EchoCoating, PaintCoatingID::Echo},
};

void DefineCoating(Item& item, const Coating& row) {
    SetSize(item, {24, 24});
    item.paintCoating = row.paintCoating;
    // Fixed here because both coatings cost the same; a coating with another price would need a
    // value field in its row.
    item.value = Silver(2);
    item.maxStack = Item::CommonMaxStack;
}

} // namespace

// The table's form decides the call: AddAlike goes with a function that takes only the item, Add
// with one that also takes the row. No id is listed in more than one table.
void AddDyes(Catalogue& catalogue) {
    catalogue.AddAlike(kPlainDyes, DefinePlainDye);
    catalogue.Add(kShimmeringDyes, DefineShimmeringDye);
    catalogue.Add(kPaints, DefinePaint);
    catalogue.Add(kCoatings, DefineCoating);
}

} // namespace sod::ItemDefaults
