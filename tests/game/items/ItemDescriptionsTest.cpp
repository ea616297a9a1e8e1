#include "content/ids/ArmorSets.h"
#include "content/ids/IdNames.h"
#include "content/ids/ItemSets.h"
#include "content/localization/Language.h"
#include "game/entities/Item.h"
#include "game/items/ContentSamples.h"
#include "game/state/TypeProperties.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

std::string DescriptionOf(std::string_view item) {
    const std::string key = fmt::format("ItemTooltip.{}", item);
    return Language::Exists(key) ? Language::GetTextValue(key) : std::string();
}

/// What these do cannot be seen from the numbers that every tooltip lists.
bool NeedsDescription(const Item& item) {
    const bool companion = item.buffType > 0 && (Main::lightPet[item.buffType] || Main::vanityPet[item.buffType]);
    const bool hook = item.shoot > 0 && Main::projHook[item.shoot];
    const bool worn = item.accessory && !item.vanity && item.defense == 0;
    return worn || companion || hook || item.wingSlot > 0 || item.mountType >= 0 || item.summon ||
           ItemID::Sets::OpenableBag[item.type];
}

TEST(ItemDescriptions, SayWhatTheNumbersDoNot) {
    const SmallWorld world(40, 40);
    InitializeGameData();
    for (const auto& [name, type] : ItemID::Names()) {
        if (type > 0 && !ItemID::Sets::Deprecated[type] && NeedsDescription(ContentSamples::ItemsByType[type])) {
            EXPECT_FALSE(DescriptionOf(name).empty()) << name;
        }
    }
}

TEST(ItemDescriptions, TellHowLongWingsCarry) {
    const SmallWorld world(40, 40);
    InitializeGameData();
    for (const auto& [name, type] : ItemID::Names()) {
        if (const int wings = type > 0 ? ContentSamples::ItemsByType[type].wingSlot : -1; wings > 0) {
            const int tenths = ToInt(Round(ArmorIDs::Wing::Sets::Stats[wings].FlyTime / 6.0));
            const std::string seconds = fmt::format(" {} seconds", tenths / 10.0);
            EXPECT_NE(DescriptionOf(name).find(seconds), std::string::npos) << name << " carry for" << seconds;
        }
    }
}

} // namespace
} // namespace sod
