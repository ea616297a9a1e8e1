/*
 * Turns the packed shader number of a sprite entry into a bound effect pass. ChooseShader unpacks
 * the number and handles the wig, and both forms of SetShaderForData start from its answer. One
 * form binds at once, while the other first tries to leave the entry to a deferred batch and falls
 * back on the first.
 */
#include "render/player/PlayerDrawHelper.h"

#include "content/ids/ArmorIDs.h"
#include "content/ids/WorldInteractionIDs.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Player.h"
#include "game/state/Drawing.h"
#include "render/tiles/TilePaintSystemV2.h"

namespace sod::PlayerDrawHelper {
namespace {

EffectPass* PlainPass() {
    return Deref(Main::pixelShader()).CurrentTechnique.Passes[0];
}

// A paint id must be converted to a pass number, while a tile shader index is one already.
EffectPass* TilePass(int index, ShaderConfiguration kind) {
    const bool isPaint = kind == ShaderConfiguration::TilePaintID;
    return Deref(Main::tileShader())
        .CurrentTechnique.Passes[isPaint ? Main::ConvertPaintIdToTileShaderIndex(index, false, false) : index];
}

struct Choice {
    int index = 0;
    ShaderConfiguration kind{};
};

Choice ChooseShader(const Player& player, int cHead, const DrawData& entry) {
    Choice choice;
    // For example, 1003 gives hair shader 3 and 2005 gives tile shader 5.
    UnpackShader(entry.shader, choice.index, choice.kind);
    // The familiar wig is the player's own hair, so the hair takes the wig's dye.
    if (choice.kind == ShaderConfiguration::HairShader && player.head == ArmorIDs::Head::FamiliarWig) {
        return {cHead, ShaderConfiguration::ArmorShader};
    }
    return choice;
}

} // namespace

int HairShaderOf(const Player& player) {
    // An undyed wig packs as 1001, where other undyed hair packs as 1000. When the wig is worn,
    // ChooseShader replaces the index with cHead.
    const bool undyedWig = player.head == ArmorIDs::Head::FamiliarWig && player.hairDye == 0;
    return PackShader(undyedWig ? 1 : player.hairDye, ShaderConfiguration::HairShader);
}

bool SetShaderForData(const Player& player, int cHead, const DrawData& entry) {
    const auto [index, kind] = ChooseShader(player, cHead, entry);
    switch (kind) {
    case ShaderConfiguration::ArmorShader:
        // The other dye family is set to 0 first and the chosen one is applied last, so that its
        // pass is the one left bound.
        GameShaders::Hair.Apply(0, &player, entry);
        GameShaders::Armor.Apply(index, &player, entry);
        return index == 0;
    case ShaderConfiguration::HairShader:
        GameShaders::Armor.Apply(0, &player, entry);
        GameShaders::Hair.Apply(index, &player, entry);
        return index == 0;
    case ShaderConfiguration::TileShader:
    case ShaderConfiguration::TilePaintID:
        TilePass(index, kind)->Apply();
        break;
    case ShaderConfiguration::Misc:
        // Index 0 selects QueenSlime, and any other index HallowBoss.
        GameShaders::Misc[index != 0 ? "HallowBoss" : "QueenSlime"].Apply(std::optional(entry));
        break;
    }
    return false;
}

bool SetShaderForData(const Player& player, int cHead, const DrawData& entry, EffectPass*& overloadedPass) {
    const auto [index, kind] = ChooseShader(player, cHead, entry);
    if (kind == ShaderConfiguration::TileShader || kind == ShaderConfiguration::TilePaintID) {
        // Illuminant paint is drawn with the plain pass instead of a tile pass.
        const bool illuminant = kind == ShaderConfiguration::TilePaintID && index == PaintID::IlluminantPaint;
        overloadedPass = illuminant ? PlainPass() : TilePass(index, kind);
        return true;
    }
    const bool isDye = kind == ShaderConfiguration::ArmorShader || kind == ShaderConfiguration::HairShader;
    // An undyed entry returns true with nothing bound. On this path overloadedPass is left
    // untouched, so the caller must set it beforehand.
    return (isDye && index == 0) || SetShaderForData(player, cHead, entry);
}

void BindPlainPass() {
    PlainPass()->Apply();
}

} // namespace sod::PlayerDrawHelper
