#include "content/assets/FontAssets.h"

#include "framework/graphics/SpriteFont.h"

namespace sod {
namespace {

/// The fonts refer to these copies of one another, which outlast any font that is loaded anew.
std::array<SpriteFont, 7> lettersForReading;
std::array<SpriteFont, 2> lettersForCombat;

} // namespace

void FontAssets::ShareLetters() {
    const std::array fonts{ItemStack.Value(),       BodyText.Value(),  MouseText.Value(),       LargerBodyText.Value(),
                           LargerMouseText.Value(), DeathText.Value(), SmallerItemStack.Value()};
    if (std::ranges::count(fonts, nullptr) > 0) {
        return;
    }
    std::vector<const SpriteFont*> sizes;
    for (int i = 0; i < std::ssize(fonts); i++) {
        sizes.push_back(&(lettersForReading[i] = *fonts[i]));
    }
    for (SpriteFont* font : fonts) {
        font->UseDots(sizes);
    }
    for (int i = 0; i < std::ssize(lettersForCombat); i++) {
        if (SpriteFont* font = CombatText[i].Value()) {
            font->UseDots({&(lettersForCombat[i] = *font)});
        }
    }
}

} // namespace sod
