// The colour and the part of its image with which a dropped item is drawn.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Item.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"

namespace sod {
namespace {

constexpr Color kWhite{255, 255, 255, 255};

/// The colour of an item that looks the same in any light.
std::optional<Color> OwnColor(int type) {
    // The choice rests on the type alone, so neither the light nor the item's own alpha changes
    // these colours.
    switch (type) {
    case ItemID::JestersArrow:
        return Color(255, 255, 255, 0);
    case ItemID::Heart:
    case ItemID::Star:
    case ItemID::CandyApple:
    case ItemID::SoulCake:
    case ItemID::CandyCane:
    case ItemID::SugarPlum:
        return Color(200, 200, 200, 200);
    case ItemID::FallenStar:
    case ItemID::Flamarang:
    case ItemID::MoltenFury:
    case ItemID::FieryGreatsword:
    case ItemID::MoltenPickaxe:
    case ItemID::MoltenHamaxe:
    case ItemID::Flamelash:
    case ItemID::PhoenixBlaster:
    case ItemID::Sunfury:
    case ItemID::MonkStaffT3:
    case ItemID::BluePhaseblade:
    case ItemID::RedPhaseblade:
    case ItemID::GreenPhaseblade:
    case ItemID::PurplePhaseblade:
    case ItemID::WhitePhaseblade:
    case ItemID::YellowPhaseblade:
    case ItemID::BluePhasesaber:
    case ItemID::RedPhasesaber:
    case ItemID::GreenPhasesaber:
    case ItemID::PurplePhasesaber:
    case ItemID::WhitePhasesaber:
    case ItemID::YellowPhasesaber:
    case ItemID::OrangePhaseblade:
    case ItemID::OrangePhasesaber:
        return kWhite;
    case ItemID::PixieDust:
        return Color(200, 200, 200, 50);
    case ItemID::CrystalShard:
        return Color(255, 255, 255, 150);
    case ItemID::SoulofLight:
    case ItemID::SoulofNight:
    case ItemID::CursedFlame:
    case ItemID::SoulofFright:
    case ItemID::SoulofMight:
    case ItemID::SoulofSight:
    case ItemID::SoulofFlight:
    case ItemID::Ichor:
    case ItemID::NebulaPickup1:
    case ItemID::NebulaPickup2:
    case ItemID::NebulaPickup3:
    case ItemID::QuenmarWings:
        return Color(255, 255, 255, 50);
    case ItemID::HavenBlade:
    case ItemID::IceSickle:
    case ItemID::TheHorsemansBlade:
    case ItemID::FragmentVortex:
    case ItemID::FragmentNebula:
    case ItemID::FragmentSolar:
    case ItemID::FragmentStardust:
        return Color(255, 255, 255, 200);
    case ItemID::Hammush:
    case ItemID::RainbowGun:
        return Color(255, 255, 255, 175);
    case ItemID::Ectoplasm:
        return Color(200, 200, 200, 0);
    case ItemID::StaffoftheFrostHydra:
        return Color(200, 200, 255, 125);
    case ItemID::EnchantedNightcrawler:
        return Color(250, 250, 250, 200);
    default:
        return std::nullopt;
    }
}

/// The darkest that a glowing moss gets.
std::optional<Color> MossGlow(int type) {
    // These are floors and not final colours. GetAlpha raises each channel of the light to at
    // least the value given here.
    switch (type) {
    case ItemID::LavaMoss:
        return Color(255, 150, 150, 200);
    case ItemID::KryptonMoss:
        return Color(50, 255, 50, 200);
    case ItemID::XenonMoss:
        return Color(50, 200, 255, 255);
    case ItemID::ArgonMoss:
        return Color(255, 50, 125, 200);
    case ItemID::VioletMoss:
        return Color(150, 50, 250, 200);
    case ItemID::RainbowMoss:
        // The disco channels are read afresh at each call, so this floor shifts with them while
        // the other mosses keep fixed ones.
        return Color(Main::DiscoR, Main::DiscoG, Main::DiscoB, 200);
    default:
        return std::nullopt;
    }
}

// Turns the item's alpha, where 0 is solid and 255 invisible, into a factor from 1 down to 0. An
// alpha of 51 gives 204 / 255 = 0.8.
float OpacityOf(const Item& item) {
    return ToFloat(255 - item.alpha) / 255;
}

// The last resort of GetAlpha, for types that are neither boss bags nor in OwnColor or MossGlow. A
// type listed there as well would never reach its case here.
Color LitColor(const Item& item, Color light) {
    switch (item.type) {
    case ItemID::RodofDiscord:
    case ItemID::RodOfHarmony:
        // Three quarters of the way to white, so that a channel of 0 still comes out at about 191.
        return Color::Lerp(light, kWhite, 0.75f);
    case ItemID::SpectreStaff:
    case ItemID::SpectrePickaxe:
    case ItemID::SpectreHamaxe:
    case ItemID::SpectrePaintbrush:
    case ItemID::SpectrePaintRoller:
    case ItemID::SpectrePaintScraper:
        // The light's colour stays as it is, but its alpha is replaced by the shared fade. The
        // item's own alpha plays no part.
        return Color(light.R, light.G, light.B, Main::gFade());
    case ItemID::SolarFlareHelmet:
    case ItemID::SolarFlareBreastplate:
    case ItemID::SolarFlareLeggings:
    case ItemID::SolarFlareAxe:
    case ItemID::SolarFlareChainsaw:
    case ItemID::SolarFlareDrill:
    case ItemID::SolarFlareHammer:
    case ItemID::SolarFlarePickaxe:
    case ItemID::LunarHamaxeSolar:
        // The light is ignored; just the item's alpha makes the piece more transparent.
        return Color(250, 250, 250, 255 - item.alpha);
    case ItemID::StarWrath:
    case ItemID::Zenith:
    case ItemID::TorchGodsFavor:
        return Color(255, 255, 255, light.A - item.alpha);
    case ItemID::SiegeEnergyCrystal:
        // Half the light and half white, so total darkness still leaves a channel at about 127
        // before the opacity scales it down.
        return Color::Lerp(kWhite, light, 0.5f) * OpacityOf(item);
    case ItemID::ManaCloakStar:
        return kWhite * OpacityOf(item);
    default:
        return item.GetAlphaFaded(light);
    }
}

// The number of animation frames stacked in the item's image. It must agree with the sheet,
// because GetDrawHitbox divides the height by it; a type that is not listed is drawn as one whole
// image.
int FrameCount(int type) {
    switch (type) {
    case ItemID::SoulofLight:
    case ItemID::SoulofNight:
    case ItemID::SoulofFright:
    case ItemID::SoulofMight:
    case ItemID::SoulofSight:
    case ItemID::SoulofFlight:
    case ItemID::NebulaPickup1:
    case ItemID::NebulaPickup2:
    case ItemID::NebulaPickup3:
    case ItemID::QuenmarWings:
    case ItemID::QuenmarDarkness:
    case ItemID::FairyCritterPink:
    case ItemID::FairyCritterGreen:
    case ItemID::FairyCritterBlue:
        return 4;
    case ItemID::FallenStar:
        return 8;
    default:
        return 1;
    }
}

} // namespace

// The first rule that matches wins: boss bag, own colour, moss, then LitColor. Moving a step
// changes the look of any type that two of them cover.
Color Item::GetAlpha(Color newColor) const {
    if (ItemID::Sets::BossBag[type]) {
        // Four tenths of the way to white: a channel of 0 becomes 102, and one of 255 stays.
        return Color::Lerp(newColor, kWhite, 0.4f);
    }
    if (const std::optional<Color> own = OwnColor(type)) {
        return *own;
    }
    if (const std::optional<Color> glow = MossGlow(type)) {
        // Taken channel by channel. Lava moss, with its floor of (255, 150, 150, 200), in a light
        // of (40, 200, 90, 255) gives (255, 200, 150, 255).
        return Color(Max(glow->R, newColor.R), Max(glow->G, newColor.G), Max(glow->B, newColor.B),
                     Max(glow->A, newColor.A));
    }
    return LitColor(*this, newColor);
}

// Red, green and blue are multiplied by the opacity, while the alpha is reduced by subtraction and
// kept within 0 to 255. With an item alpha of 51, a light of (200, 100, 50, 255) becomes (160, 80,
// 40, 204).
Color Item::GetAlphaFaded(Color newColor) const {
    const auto faded = [opacity = OpacityOf(*this)](int channel) { return ToInt(opacity * ToFloat(channel)); };
    return Color(faded(newColor.R), faded(newColor.G), faded(newColor.B), Clamp(newColor.A - alpha, 0, 255));
}

// Takes what the light lacks of full brightness away from the item's tint. A tint channel of 100
// under a light of 200 loses 55 and gives 45; one of 40 would fall below zero and stops at 0. Full
// light leaves the tint unchanged.
Color Item::GetColor(Color newColor) const {
    const auto darkened = [](int own, int light) { return Max(0, own - (255 - light)); };
    return Color(darkened(color.R, newColor.R), darkened(color.G, newColor.G), darkened(color.B, newColor.B),
                 darkened(color.A, newColor.A));
}

Rectangle Item::GetDrawHitbox(int Type, const Player*) {
    // A dedicated server draws nothing, so it gets an empty rectangle before any image is asked
    // for.
    if (Main::dedServ) {
        return {};
    }
    // The frames are measured on the image itself, so it has to be requested before either cut
    // below.
    Main::LoadItem(Type);
    // A food's image shows it in the slot, in the hand and on a plate.
    if (ItemID::Sets::IsFood[Type]) {
        return Utils::Frame(TextureAssets::Item[Type], 1, 3, 0, 1);
    }
    return Utils::Frame(TextureAssets::Item[Type], 1, FrameCount(Type));
}

} // namespace sod
