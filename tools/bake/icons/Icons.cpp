// The pictures of items and buffs.
#include "bake/icons/Easel.h"
#include "bake/icons/ItemFacts.h"
#include "bake/icons/ItemIcon.h"
#include "bake/kit/Chance.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"

#include <set>

namespace sod::bake {
namespace {

/// How often an icon that looks like an earlier one is tried again with other trimmings.
constexpr int kMostTakes = 24;
constexpr int kBuffSide = 16;

/// Remembers pictures, to tell whether one is new.
class Album {
public:
    bool AddIfNew(const Canvas& picture) {
        const auto bytes = std::as_bytes(picture.pixels());
        return seen_.emplace(picture.width(), std::vector(bytes.begin(), bytes.end())).second;
    }

    /// The first of `paint(0)`, `paint(1)`... that is new.
    template <typename Painter>
    Canvas FirstNew(Painter paint) {
        Canvas picture = paint(0);
        for (int take = 1; !AddIfNew(picture) && take < kMostTakes; ++take) {
            picture = paint(take);
        }
        return picture;
    }

private:
    std::set<std::pair<int, std::vector<std::byte>>> seen_;
};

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
    Album album;
    tray.Add("Item_0", Canvas(1, 1));
    for (int type = 1; type < ItemID::Count; ++type) {
        const ItemFacts facts = FactsOf(type);
        const Canvas icon = album.FirstNew([&](int take) { return PaintItem(art, easel, type, facts, take); });
        tray.Add(Numbered("Item_", type), SheetOf(icon, facts));
        if (art.Find("icons.flames", ItemName(type)) != nullptr) {
            tray.Add(Numbered("ItemFlame_", type), easel.PaintAccent(*LineOf(art, type, facts), {ItemName(type)}));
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

    Album album;
    for (int buff = 1; buff < BuffID::Count; ++buff) {
        const auto paint = [&](int take) {
            if (const Entry* line = art.Find("icons.buffs", BuffName(buff))) {
                return OnPlate(easel.Paint(*line, {BuffName(buff), 0, take}),
                               art.RampOf(line->Text("plate", "blessing"), *line));
            }
            if (!itemOfCompanion.contains(buff)) {
                throw BakeError("assets/art/icons: nothing describes the buff '" + std::string(BuffName(buff)) + "'");
            }
            const int item = itemOfCompanion.at(buff);
            return OnPlate(PaintItem(art, easel, item, FactsOf(item), take), art.RampOf("companion"));
        };
        tray.Add(Numbered("Buff_", buff), album.FirstNew(paint));
    }
}

const std::vector<std::string> kInputs = {"tools/bake/terrain", "assets/art/terrain", "src/game/items/defaults",
                                          "src/content/ids"};
const FamilyRegistration kItems{{.name = "items", .bake = BakeItems, .inputs = kInputs}};
const FamilyRegistration kBuffs{{.name = "buffs", .bake = BakeBuffs, .inputs = kInputs}};

} // namespace
} // namespace sod::bake
