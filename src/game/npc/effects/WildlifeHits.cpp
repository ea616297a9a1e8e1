// The small life of land, water and air.
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/RemainsID.h"
#include "game/npc/effects/Hit.h"

namespace sod::HitEffects {
namespace {

// The blood shared by most rows here. Scorpions and gem animals repeat the amounts 20 and 10 in
// their own Spill calls, because their dust differs, so changing the numbers here leaves those
// rows as they are. To keep all the small animals alike, change both.
constexpr Splatter kCritter = Blood(20, 10);
// Anchor for the paired pieces of the macaws, the toucan and the cockatiel, given as fractions and
// not as pixels. Their offsets of 4 and -4 then set the two copies 8 apart, one on either side of
// it.
constexpr Vector2 kMiddle{0.5f, 0.5f};

// A row names its NPC types, the splatter and the pieces left behind. Types that look alike in
// death share a row, as Duck and Duck2 do. An id may be listed twice to throw two copies, as with
// SeaTurtle3. Pieces() takes bare ids; the four birds at the end write out .pieces because their
// second gore needs an offset and an anchor. BunnySlimed alone adds a callback, which sprays ten
// more motes. Each type stands in one row, so a new animal needs a row of its own or a place in an
// existing list.
constexpr Row kRows[] = {
    {{NPCID::CorruptPenguin}, kCritter, Pieces({GoreID::CorruptPenguinHead, GoreID::CorruptPenguinScrap})},
    {{NPCID::FlyingFish}, kCritter, Pieces({GoreID::FlyingFishHead, GoreID::FlyingFishScrap})},
    {{NPCID::BirdBlue}, kCritter, Pieces({GoreID::BirdBlueHead})},
    {{NPCID::BirdRed}, kCritter, Pieces({GoreID::BirdRedHead})},
    {{NPCID::Squirrel}, kCritter, Pieces({GoreID::SquirrelHead})},
    {{NPCID::Mouse}, kCritter, Pieces({GoreID::MouseHead})},
    {{NPCID::BunnySlimed},
     kCritter,
     Pieces({GoreID::BunnyHead, GoreID::BunnyBack}),
     [](const Hit& hit) { hit.Spray({DustID::GhostWisp}, {.count = 10, .push = kDeathPush}); }},
    {{NPCID::Frog}, kCritter, Pieces({GoreID::FrogHead, GoreID::FrogScrap})},
    {{NPCID::Duck, NPCID::Duck2}, kCritter, Pieces({GoreID::DuckHead, GoreID::DuckScrap, GoreID::DuckScrap2})},
    {{NPCID::DuckWhite, NPCID::DuckWhite2},
     kCritter,
     Pieces({GoreID::DuckWhiteHead, GoreID::DuckWhiteScrap, GoreID::DuckWhiteScrap2})},
    {{NPCID::ScorpionBlack},
     Spill({DustID::Scorpion}, 20, 10),
     Pieces({GoreID::ScorpionBlackHead, GoreID::ScorpionBlackScrap, GoreID::ScorpionBlackScrap2})},
    {{NPCID::Scorpion},
     Spill({DustID::Scorpion}, 20, 10),
     Pieces({GoreID::ScorpionHead, GoreID::ScorpionScrap, GoreID::ScorpionScrap2})},
    {{NPCID::CrimsonBunny}, kCritter, Pieces({GoreID::CrimsonBunnyHead, GoreID::CrimsonBunnyLeg})},
    {{NPCID::CrimsonPenguin},
     kCritter,
     Pieces({GoreID::CrimsonPenguinHead, GoreID::CrimsonPenguinBody, GoreID::CrimsonPenguinLeg})},
    {{NPCID::SquirrelRed}, kCritter, Pieces({GoreID::SquirrelRed})},
    {{NPCID::PartyBunny}, kCritter, Pieces({GoreID::BunnyHead, GoreID::BunnyBack, GoreID::PartyHatBlue})},
    {{NPCID::SeaTurtle},
     kCritter,
     Pieces({GoreID::SeaTurtle1, GoreID::SeaTurtle2, GoreID::SeaTurtle3, GoreID::SeaTurtle3})},
    {{NPCID::Seahorse}, kCritter, Pieces({GoreID::Seahorse1})},
    {{NPCID::GemSquirrelAmethyst}, Spill({DustID::GemAmethyst}, 20, 10), Pieces({GoreID::GemSquirrelAmethyst})},
    {{NPCID::GemSquirrelTopaz}, Spill({DustID::GemTopaz}, 20, 10), Pieces({GoreID::GemSquirrelTopaz})},
    {{NPCID::GemSquirrelSapphire}, Spill({DustID::GemSapphire}, 20, 10), Pieces({GoreID::GemSquirrelSapphire})},
    {{NPCID::GemSquirrelEmerald}, Spill({DustID::GemEmerald}, 20, 10), Pieces({GoreID::GemSquirrelEmerald})},
    {{NPCID::GemSquirrelRuby}, Spill({DustID::GemRuby}, 20, 10), Pieces({GoreID::GemSquirrelRuby})},
    {{NPCID::GemSquirrelDiamond}, Spill({DustID::GemDiamond}, 20, 10), Pieces({GoreID::GemSquirrelDiamond})},
    {{NPCID::GemSquirrelAmber}, Spill({DustID::GemAmber}, 20, 10), Pieces({GoreID::GemSquirrelAmber})},
    {{NPCID::GemBunnyAmethyst},
     Spill({DustID::GemAmethyst}, 20, 10),
     Pieces({GoreID::GemBunnyAmethystHead, GoreID::GemBunnyAmethystBack})},
    {{NPCID::GemBunnyTopaz},
     Spill({DustID::GemTopaz}, 20, 10),
     Pieces({GoreID::GemBunnyTopazHead, GoreID::GemBunnyTopazBack})},
    {{NPCID::GemBunnySapphire},
     Spill({DustID::GemSapphire}, 20, 10),
     Pieces({GoreID::GemBunnySapphireHead, GoreID::GemBunnySapphireBack})},
    {{NPCID::GemBunnyEmerald},
     Spill({DustID::GemEmerald}, 20, 10),
     Pieces({GoreID::GemBunnyEmeraldHead, GoreID::GemBunnyEmeraldBack})},
    {{NPCID::GemBunnyRuby},
     Spill({DustID::GemRuby}, 20, 10),
     Pieces({GoreID::GemBunnyRubyHead, GoreID::GemBunnyRubyBack})},
    {{NPCID::GemBunnyDiamond},
     Spill({DustID::GemDiamond}, 20, 10),
     Pieces({GoreID::GemBunnyDiamondHead, GoreID::GemBunnyDiamondBack})},
    {{NPCID::GemBunnyAmber},
     Spill({DustID::GemAmber}, 20, 10),
     Pieces({GoreID::GemBunnyAmberHead, GoreID::GemBunnyAmberBack})},
    {{NPCID::ScarletMacaw},
     kCritter,
     {.pieces = {{GoreID::ScarletMacaw1},
                 {.gore = GoreID::ScarletMacaw2, .offset = {4, 0}, .anchor = kMiddle},
                 {.gore = GoreID::ScarletMacaw2, .offset = {-4, 0}, .anchor = kMiddle}}}},
    {{NPCID::BlueMacaw},
     kCritter,
     {.pieces = {{GoreID::BlueMacaw1},
                 {.gore = GoreID::BlueMacaw2, .offset = {4, 0}, .anchor = kMiddle},
                 {.gore = GoreID::BlueMacaw2, .offset = {-4, 0}, .anchor = kMiddle}}}},
    {{NPCID::Toucan},
     kCritter,
     {.pieces = {{GoreID::Toucan1},
                 {.gore = GoreID::Toucan2, .offset = {4, 0}, .anchor = kMiddle},
                 {.gore = GoreID::Toucan2, .offset = {-4, 0}, .anchor = kMiddle}}}},
    {{NPCID::YellowCockatiel},
     kCritter,
     {.pieces = {{GoreID::YellowCockatiel1},
                 {.gore = GoreID::YellowCockatiel2, .offset = {4, 0}, .anchor = kMiddle},
                 {.gore = GoreID::YellowCockatiel2, .offset = {-4, 0}, .anchor = kMiddle}}}},
};

} // namespace

// Hands out a view of the table, not a copy. The array has static storage, so callers may keep the
// span, and its entries can't be changed through it. The table itself stays private to this
// namespace block, which lets other tables use the name kRows too.
std::span<const Row> WildlifeRows() {
    return kRows;
}

} // namespace sod::HitEffects
