#include "game/projectile/FinalFractalHelper.h"

#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "game/entities/Dust.h"
#include "game/state/Chance.h"
#include "game/state/Palette.h"

namespace sod::FinalFractalHelper {
namespace {

struct Sword {
    int item;
    Color color;
    float length;
};

constexpr Sword kSwords[] = {
    {ItemID::Starfury, {236, 62, 192}, 48},       {ItemID::BeeKeeper, Main::OurFavoriteColor, 48},
    {ItemID::LightsBane, {122, 66, 191}, 48},     {ItemID::FieryGreatsword, {254, 158, 35}, 76},
    {ItemID::BladeofGrass, {107, 203, 0}, 70},    {ItemID::Excalibur, {236, 200, 19}, 70},
    {ItemID::TrueExcalibur, {236, 200, 19}, 70},  {ItemID::NightsEdge, {179, 54, 201}, 70},
    {ItemID::TrueNightsEdge, {179, 54, 201}, 70}, {ItemID::InfluxWaver, {84, 234, 245}, 70},
    {ItemID::EnchantedSword, {91, 158, 232}, 48}, {ItemID::TheHorsemansBlade, {252, 95, 4}, 76},
    {ItemID::Meowmere, {254, 194, 250}, 76},      {ItemID::StarWrath, {237, 63, 133}, 70},
    {ItemID::HavenBlade, {80, 222, 122}, 70},     {ItemID::Muramasa, {56, 78, 210}, 70},
    {ItemID::BloodButcherer, {237, 28, 36}, 70},  {ItemID::Seedler, {143, 215, 29}, 80},
    {ItemID::Didavezur, {178, 255, 180}, 45},     {ItemID::CopperShortsword, {235, 166, 135}, 45},
    {ItemID::Zenith, {178, 255, 180}, 86},
};
constexpr int kSwordCount = std::size(kSwords);
static_assert(kSwords[kSwordCount - 1].item == ItemID::Zenith);

} // namespace

void FinalFractalProfile::StripDust(Vector2 centerPosition, float rotation) const {
    if (!OneIn(9)) {
        return;
    }
    const int count = Main::rand().Next(1, 4);
    for (int i = 0; i < count; i++) {
        const Color color = Color::Lerp(trailColor, Color::White, Main::rand().NextFloat() * 0.3f);
        Dust& spark = Dust::NewDustPerfect(centerPosition, DustID::FireworksRGB, std::nullopt, 100, color);
        spark.scale = 0.4f;
        spark.fadeIn = 0.4f + Main::rand().NextFloat() * 0.3f;
        spark.noGravity = true;
        spark.velocity += Vector2::UnitX.RotatedBy(ToDouble(rotation)) * (3 + Main::rand().NextFloat() * 4);
    }
}

FinalFractalProfile GetFinalFractalProfile(int swordItem) {
    const auto* sword = std::ranges::find(kSwords, swordItem, &Sword::item);
    return sword != std::end(kSwords) ? FinalFractalProfile{sword->length / 2, sword->color}
                                      : FinalFractalProfile{25, Color::White};
}

int GetRandomProfileIndex() {
    const int first = Main::rand().Next(kSwordCount);
    // The final sword itself is last, and gets one more draw among the others.
    return kSwords[first < kSwordCount - 1 ? first : Main::rand().Next(kSwordCount - 1)].item;
}

} // namespace sod::FinalFractalHelper
