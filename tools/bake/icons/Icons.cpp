// The pictures of items and buffs.
#include "bake/icons/Easel.h"
#include "bake/icons/ItemFacts.h"
#include "bake/icons/ItemIcon.h"
#include "bake/icons/Likeness.h"
#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "bake/mounts/MountFacts.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"

namespace sod::bake {
namespace {

constexpr int kBuffSide = 16;
constexpr int kBuffInner = kBuffSide - 2;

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
    Canvas plate = Painted(kBuffInner, kBuffInner, [&](int x, int y) {
        if (x % (kBuffInner - 1) == 0 && y % (kBuffInner - 1) == 0) {
            return kClear;
        }
        return x == 0 || y == 0 ? ramp[kLight] : Mix(ramp[kBase], ramp[kShadow], y * 100 / kBuffInner);
    });
    plate = Outlined(plate);
    DrawCentred(plate, ShrunkToFit(picture, kBuffInner), {kBuffSide / 2, kBuffSide / 2});
    return plate;
}

/// The item that calls each pet or minion, by its buff.
std::map<int, int> ItemsOfCompanions() {
    std::map<int, int> items;
    for (int type = 1; type < ItemID::Count; ++type) {
        items.emplace(FactsOf(type).companionBuff, type);
    }
    return items;
}

/// A sprite of its own, "buff.NAME", else what is ridden or keeps the player company, else what [icons.buffs] says.
std::optional<Canvas> PaintBuff(const ArtBook& art, const Easel& easel, int buff, int item) {
    const std::string_view name = BuffName(buff);
    const std::string sprite = "buff." + std::string(name);
    if (art.HasSprite(sprite)) {
        const Ramp plate = art.RampOf(art.SpriteOf(sprite).header.Text("plate", "blessing"));
        return OnPlate(easel.PaintDrawn(sprite, 0), plate);
    }
    if (const std::string_view mount = mounts::MountKeptBy(buff); !mount.empty()) {
        return OnPlate(PaintMount(art, mount, kBuffInner), art.RampOf("companion"));
    }
    if (item > 0 && FactsOf(item).shot > 0) {
        return OnPlate(PaintCompanion(art, FactsOf(item).shot, kBuffInner), art.RampOf("companion"));
    }
    const Entry* line = art.Find("icons.buffs", name);
    if (line == nullptr) {
        return std::nullopt;
    }
    const Canvas picture = line->Word(0) == "companion"
                               ? PaintCompanion(art, ProjectileNamed(line->Word(1)), kBuffInner)
                               : easel.Paint(*line, {name});
    return OnPlate(picture, art.RampOf(line->Text("plate", "blessing"), *line));
}

void BakeBuffs(Tray& tray) {
    const Easel easel(tray.art());
    const std::map<int, int> items = ItemsOfCompanions();
    std::string missing;
    for (int buff = 1; buff < BuffID::Count; ++buff) {
        const auto item = items.find(buff);
        if (const auto icon = PaintBuff(tray.art(), easel, buff, item == items.end() ? 0 : item->second)) {
            tray.Add(Numbered("Buff_", buff), *icon);
        } else {
            missing += " " + std::string(BuffName(buff));
        }
    }
    if (!missing.empty()) {
        throw BakeError("nothing in assets/art/icons describes the buffs" + missing);
    }
}

const FamilyRegistration kItems{{.name = "items", .bake = BakeItems, .inputs = kIconInputs}};
const FamilyRegistration kBuffs{{.name = "buffs", .bake = BakeBuffs, .inputs = kIconInputs}};

} // namespace
} // namespace sod::bake
