/*
 * Works out hair colours from the state of the player and the world. `GetColor` gives the chosen
 * function the player's own hair colour, then multiplies the result by the light unless the
 * function cleared the flag. The functions store nothing themselves: `Biome` reads its starting
 * point from the player, so it moves on only as that field changes.
 */
#include "game/dyes/LegacyHairDyes.h"

#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TorchID.h"
#include "game/entities/Player.h"
#include "game/entities/Slots.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"
#include "game/world/light/TorchLight.h"

namespace sod {
namespace {

constexpr int kPurseSlots = 54;

/// Truncates each channel, unlike `Color::Lerp`.
Color Between(Color from, Color to, double amount, int alpha) {
    // Halfway between 75 and 128 is 101.5, which becomes 101.
    const auto blend = [amount](int start, int end) { return ToInt(start * (1 - amount) + end * amount); };
    return {blend(from.R, to.R), blend(from.G, to.G), blend(from.B, to.B), alpha};
}

/// How full a bar is. A player who can hold nothing has nothing.
float Share(int amount, int maximum) {
    // Dividing as floats keeps the fraction: 50 of 200 gives 0.25, where whole numbers would give
    // 0.
    return maximum > 0 ? ToFloat(amount) / ToFloat(maximum) : 0;
}

// Adds up in 64 bits, so that large stacks do not overflow the sum before the cap cuts it.
int64_t MoneyOf(const Player& player) {
    int64_t sum = 0;
    for (int slot = 0; slot < kPurseSlots; slot++) {
        const Item& item = player.inventory[slot];
        if (IsBetween(item.type, ItemID::CopperCoin, ItemID::PlatinumCoin)) {
            sum += int64_t{item.stack} * CoinValue(item.type);
        }
    }
    return Min(sum, int64_t{999'999'999});
}

Color BiomeColor(const Player& player) {
    // Tested first, so shimmer wins over whatever the water style is.
    if (player.ZoneShimmer()) {
        Vector3 light;
        TorchID::TorchColor(TorchID::Shimmer, light.X, light.Y, light.Z);
        return Color(light);
    }
    switch (Main::waterStyle()) {
    case 2:
        return {124, 118, 242};
    case 3:
        return {143, 215, 29};
    case 4:
        return {78, 193, 227};
    case 5:
        return {189, 231, 255};
    case 6:
    case 12:
        return {230, 219, 100};
    case 7:
        return {151, 107, 75};
    case 8:
        return {128, 128, 128};
    case 9:
        return {200, 0, 0};
    case 10:
        return {208, 80, 80};
    default:
        return {28, 216, 94};
    }
}

// 100 towards 103 gives 101, and a channel that has arrived stays put, so the colour does not
// swing around its target.
int StepTowards(int from, int to) {
    return from + (to > from ? 1 : 0) - (to < from ? 1 : 0);
}

} // namespace

Color LegacyHairShaderData::GetColor(const Player& player, Color lightColor) {
    bool lighting = true;
    // The method starts out null and is called unchecked, so `UseLegacyMethod` must come before
    // the first call.
    const Color color = _colorProcessor(player, player.hairColor, lighting);
    return lighting ? Color(color.ToVector4() * lightColor.ToVector4()) : color;
}

namespace LegacyHairDyes {

// Red runs from 20 without life to 255 at full life; half gives 137.
Color Life(const Player& player, Color newColor, bool&) {
    return {ToInt(Share(player.statLife, player.statLifeMax2) * 235 + 20), 20, 20, newColor.A};
}

Color Mana(const Player& player, Color newColor, bool&) {
    // Counts what is gone: full mana gives 50, 75, 255 and none gives 250, 255, 255.
    const float missing = 1 - Share(player.statMana, player.statManaMax2);
    return {ToInt(200 * missing + 50), ToInt(180 * missing + 75), 255, newColor.A};
}

Color Depth(const Player& player, Color newColor, bool&) {
    struct Band {
        double bottom;
        Color from;
        Color to;
    };
    // Ordered from the sky down, with bottoms in pixels. Each band starts at the colour the one
    // before ends with, so there is no jump between them. Adding two tile rows and multiplying by
    // 8 gives the pixel height midway between them, at 16 pixels a tile.
    const Band bands[] = {
        {Main::worldSurface * 0.45 * kTileSize, {116, 160, 249}, {28, 216, 94}},
        {(Main::worldSurface + Main::rockLayer) * 8, {28, 216, 94}, {151, 107, 75}},
        {(Main::rockLayer + Main::maxTilesY) * 8, {151, 107, 75}, {128, 128, 128}},
        {(Main::maxTilesY - 150) * 16.0, {128, 128, 128}, {255, 50, 15}},
    };
    const double depth = ToDouble(player.Center().Y);
    double top = 0;
    // The first band whose bottom lies below the player wins, and `top` is then the bottom of the
    // band before it, or 0 for the first.
    for (const Band& band : bands) {
        if (depth < band.bottom) {
            return Between(band.from, band.to, (depth - top) / (band.bottom - top), newColor.A);
        }
        top = band.bottom;
    }
    return {255, 50, 10, newColor.A};
}

Color Money(const Player& player, Color newColor, bool&) {
    constexpr Color kCopper(226, 118, 76);
    constexpr Color kSilver(174, 194, 196);
    constexpr Color kGold(204, 181, 72);
    constexpr Color kPlatinum(161, 172, 173);
    const auto money = static_cast<double>(MoneyOf(player));
    if (money < 50'000) {
        return Between(kCopper, kSilver, money / 50'000, newColor.A);
    }
    // Each range subtracts its own start, so the share runs from 0 to 1. With 275,000 it is
    // 225,000 / 450,000, halfway from silver to gold: 189, 187, 134.
    if (money < 500'000) {
        return Between(kSilver, kGold, (money - 50'000) / 450'000, newColor.A);
    }
    if (money < 2'000'000) {
        return Between(kGold, kPlatinum, (money - 500'000) / 1'500'000, newColor.A);
    }
    return kPlatinum;
}

Color TimeOfDay(const Player&, Color newColor, bool&) {
    constexpr Color kDawn(1, 142, 255);
    constexpr Color kNoon(255, 255, 0);
    constexpr Color kDusk(211, 45, 127);
    constexpr Color kMidnight(67, 44, 118);
    const double half = (Main::dayTime ? Main::dayLength : Main::nightLength) / 2;
    // Runs from 0 to 2 over a day or a night, with 1 at its middle. Three quarters through the day
    // is 1.5, halfway from noon to dusk. The night starts with the colour the day ends on, and the
    // other way round.
    const double passed = Main::time / half;
    if (Main::dayTime) {
        return passed < 1 ? Between(kDawn, kNoon, passed, newColor.A) : Between(kNoon, kDusk, passed - 1, newColor.A);
    }
    return passed < 1 ? Between(kDusk, kMidnight, passed, newColor.A)
                      : Between(kMidnight, kDawn, passed - 1, newColor.A);
}

Color Team(const Player& player, Color newColor, bool&) {
    // A team outside the table keeps the hair's own colour; team 0 takes the table's first entry.
    return player.team >= 0 && player.team < Main::teamColor.Length() ? Main::teamColor[player.team] : newColor;
}

Color Biome(const Player& player, Color, bool&) {
    const Color target = BiomeColor(player);
    // An alpha of 0 means that no colour is stored yet. The target then serves as the start, so
    // the hair has the biome's colour at once instead of fading in from black.
    const Color start = player.hairDyeColor.A == 0 ? target : player.hairDyeColor;
    return {StepTowards(start.R, target.R), StepTowards(start.G, target.G), StepTowards(start.B, target.B), start.A};
}

Color Party(const Player&, Color, bool&) {
    return {244, 22, 175};
}

Color Rainbow(const Player&, Color, bool&) {
    return Main::DiscoColor();
}

Color Speed(const Player& player, Color newColor, bool&) {
    // Adds the two axes rather than taking the length, and stops at 10: a velocity of 3 and -2
    // gives 0.5.
    const float speed = Min(Abs(player.velocity.X) + Abs(player.velocity.Y), 10) / 10;
    return Between(player.hairColor, {75, 255, 200}, ToDouble(speed), newColor.A);
}

Color Martian(const Player& player, Color newColor, bool& lighting) {
    // The light is averaged into the result below, so `GetColor` must not multiply by it again.
    lighting = false;
    const int x = ToInt(player.position.X + player.width * 0.5f) / kTileSize;
    const int y = ToInt((player.position.Y + player.height * 0.25f) / kTileSize);
    const Color light = Lighting::GetColor(x, y);
    return {(light.R + newColor.R) / 2, (light.G + newColor.G) / 2, (light.B + newColor.B) / 2, newColor.A};
}

} // namespace LegacyHairDyes
} // namespace sod
