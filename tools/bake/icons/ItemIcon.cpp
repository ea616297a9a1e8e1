#include "bake/icons/ItemIcon.h"

#include "bake/icons/Swatches.h"
#include "bake/kit/Chance.h"
#include "bake/kit/IdNames.h"

namespace sod::bake {

const Entry* LineOf(const ArtBook& art, int type, const ItemFacts& facts) {
    const std::string key = std::string(ItemName(type)) + "@" + std::string(facts.tile < 0 ? "" : TileName(facts.tile));
    const bool isBlock = facts.kind == "placed" && art.Find("blocks", TileName(facts.tile)) != nullptr;
    if (isBlock || facts.kind == "wall") {
        return art.Find("icons.block", key);
    }
    const Entry* line = art.Find("icons." + std::string(facts.kind), key);
    line = line != nullptr ? line : art.Find("icons.other", key);
    if (line == nullptr) {
        throw BakeError("assets/art/icons: nothing describes the item '" + key + "'");
    }
    return line;
}

Canvas PaintItem(const ArtBook& art, const Easel& easel, int type, const ItemFacts& facts, int take) {
    if (const Entry* line = LineOf(art, type, facts)) {
        return easel.Paint(*line, {ItemName(type), facts.growth, take});
    }
    const Canvas swatch = facts.wall > 0 ? WallSwatch(art, facts.wall) : BlockSwatch(art, facts.tile).value();
    return take == 0 ? swatch : easel.WithBadge(swatch, "dot", easel.Vivid(Scatter(take, 0, SeedOf(ItemName(type)))));
}

} // namespace sod::bake
