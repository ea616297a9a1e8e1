// The pictures of items and buffs.
#include "bake/icons/Easel.h"
#include "bake/icons/ItemFacts.h"
#include "bake/icons/ItemIcon.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"

namespace sod::bake {
namespace {

constexpr int kBuffSide = 16;

/// A food's frames are the icon, the morsel in the hand and the dish on a plate. Other sheets pulse.
Canvas SheetOf(const Canvas& icon, const ItemFacts& facts) {
    if (facts.frames == 1) {
        return icon;
    }
    std::vector<Canvas> frames;
    for (int frame = 0; frame < facts.frames; ++frame) {
        frames.push_back(facts.food ? icon : icon.Tinted(kWhite, 10 * std::min(frame, facts.frames - frame)));
    }
    return Stacked(frames, 1);
}

void AddSpinningCoins(Tray& tray) {
    const char* const metals[] = {"copper", "silver", "gold", "platinum"};
    for (int coin = 0; coin < std::ssize(metals); ++coin) {
        std::vector<Canvas> frames = tray.art().PaintStrip("icon.spinningCoin", 5, {tray.art().RampOf(metals[coin])});
        std::ranges::transform(frames, frames.begin(), Outlined);
        tray.Add(Numbered("Coin_", coin), Stacked(frames, 1));
    }
}

void BakeItems(Tray& tray) {
    const ArtBook& art = tray.art();
    const Easel easel(art);
    tray.Add("Item_0", Canvas(1, 1));
    for (int type = 1; type < ItemID::Count; ++type) {
        const ItemFacts facts = FactsOf(type);
        tray.Add(Numbered("Item_", type), SheetOf(PaintItem(art, easel, type, facts), facts));
        const std::optional<Canvas> glow = PaintGlow(art, type);
        if (glow && facts.glowMask >= 0) {
            tray.Add(Numbered("Glow_", facts.glowMask), *glow);
        }
        if (art.Find("icons.flames", ItemName(type)) != nullptr) {
            tray.Add(Numbered("ItemFlame_", type),
                     glow ? *glow : easel.PaintAccent(*LineOf(art, type, facts), {ItemName(type)}));
        }
    }
    AddSpinningCoins(tray);
}

/// A picture on a plate, whose colour tells a blessing from a curse and a companion.
Canvas OnPlate(const Canvas& picture, const Ramp& ramp) {
    constexpr int kInner = kBuffSide - 2;
    Canvas plate = Painted(kInner, kInner, [&](int x, int y) {
        if (x % (kInner - 1) == 0 && y % (kInner - 1) == 0) {
            return kClear;
        }
        return x == 0 || y == 0 ? ramp[kLight] : Mix(ramp[kBase], ramp[kShadow], y * 100 / kInner);
    });
    plate = Outlined(plate);
    DrawCentred(plate, ShrunkToFit(picture, kInner), {kBuffSide / 2, kBuffSide / 2});
    return plate;
}

void BakeBuffs(Tray& tray) {
    const ArtBook& art = tray.art();
    const Easel easel(art);
    std::map<int, int> itemOfCompanion;
    for (int type = 1; type < ItemID::Count; ++type) {
        itemOfCompanion.emplace(FactsOf(type).companionBuff, type);
    }

    for (int buff = 1; buff < BuffID::Count; ++buff) {
        const Entry* line = art.Find("icons.buffs", BuffName(buff));
        if (line == nullptr && !itemOfCompanion.contains(buff)) {
            throw BakeError("assets/art/icons: nothing describes the buff '" + std::string(BuffName(buff)) + "'");
        }
        const int item = line == nullptr ? itemOfCompanion.at(buff) : 0;
        const Canvas picture =
            line != nullptr ? easel.Paint(*line, {BuffName(buff)}) : PaintItem(art, easel, item, FactsOf(item));
        const Ramp plate =
            line != nullptr ? art.RampOf(line->Text("plate", "blessing"), *line) : art.RampOf("companion");
        tray.Add(Numbered("Buff_", buff), OnPlate(picture, plate));
    }
}

const std::vector<std::string> kInputs = {"tools/bake/terrain", "assets/art/terrain", "src/game/items/defaults",
                                          "src/content/ids"};
const FamilyRegistration kItems{{.name = "items", .bake = BakeItems, .inputs = kInputs}};
const FamilyRegistration kBuffs{{.name = "buffs", .bake = BakeBuffs, .inputs = kInputs}};

} // namespace
} // namespace sod::bake
