// What the character creator offers: bodies, outfits and hair, all in the greys that the game tints.
#include "bake/characters/Figure.h"

namespace sod::bake::figure {
namespace {

/// The sheets of a body variant, numbered as `PlayerTextureID` has them.
enum Piece {
    kHead,
    kEyeWhites,
    kEyes,
    kTorsoSkin,
    kUndershirt,
    kHands,
    kShirt,
    kArmSkin,
    kArmUndershirt,
    kArmHand,
    kLegSkin,
    kPants,
    kShoes,
    kArmShirt,
    kCoatTails,
    kEyeBlink,
};

/// The variant of the man of wood. The woman follows.
constexpr int kMannequin = 10;
constexpr int kHairStyles = 165;
/// A hat covers the rows above this one.
constexpr int kHatLine = 8;

/// The styles that the game also draws behind the body.
constexpr std::pair<int, int> kLongHair[] = {{6, 6},     {51, 55},   {64, 73},   {78, 87},   {90, 99},  {101, 103},
                                             {105, 111}, {113, 115}, {133, 134}, {146, 146}, {162, 162}};

void AddPiece(Tray& tray, int variant, Piece piece, const Canvas& sheet) {
    tray.Add(Numbered(Numbered("Player_", variant) + "_", piece), sheet);
}

Canvas Arms(const Covering& covering) {
    return CompositeSheet({{}, {}, covering, covering});
}

void BakeSkin(Tray& tray, int variant, std::string_view ramp) {
    const ArtBook& art = tray.art();
    const Ramp skin = art.RampOf(ramp);
    AddPiece(tray, variant, kTorsoSkin, CompositeSheet({Placed(art, "torso.plain", {skin, skin, skin}), {}, {}, {}}));
    AddPiece(tray, variant, kArmSkin, Arms({{skin}}));
    AddPiece(tray, variant, kHands, Arms({{skin, 80}}));
    AddPiece(tray, variant, kArmHand, Arms({{skin, 80}}));
    AddPiece(tray, variant, kLegSkin, LegSheet({{skin}}, art.Paint("shoe.low", {skin, skin})));
}

void BakeFaces(Tray& tray) {
    const ArtBook& art = tray.art();
    AddPiece(tray, 0, kHead, Bobbing(Placed(art, "face")));
    AddPiece(tray, 0, kEyeWhites, Bobbing(Placed(art, "eye.whites")));
    AddPiece(tray, 0, kEyes, Bobbing(Placed(art, "eye.irises")));
    AddPiece(tray, 0, kEyeBlink, Stacked({Canvas(kWidth, kHeight), Placed(art, "eye.half"), Placed(art, "eye.shut")}));
    AddPiece(tray, kMannequin, kHead, Bobbing(Placed(art, "face.mannequin")));
    AddPiece(tray, kMannequin, kEyes, Canvas(10 * kWidth, kPoses * kHeight));
}

void BakeOutfit(Tray& tray, const Entry& outfit) {
    const ArtBook& art = tray.art();
    const Ramp cloth = art.RampOf("tint");
    const Ramp none{};
    const int variant = outfit.ToNumber(outfit.name);
    const std::string torso = "torso." + outfit.Word(0);
    const auto covering = [&](std::string_view key) {
        return outfit.Has(key) ? Covering{{cloth, 0, outfit.Number(key, 0)}} : Covering{};
    };
    AddPiece(tray, variant, kShirt, CompositeSheet({Placed(art, torso, {cloth, none, none}), {}, {}, {}}));
    AddPiece(tray, variant, kUndershirt, CompositeSheet({Placed(art, torso, {none, cloth, cloth}), {}, {}, {}}));
    AddPiece(tray, variant, kArmShirt, Arms(covering("sleeve")));
    AddPiece(tray, variant, kArmUndershirt, Arms(covering("under")));
    const bool hasSkirt = outfit.Has("skirt");
    const bool hasTails = outfit.Has("tails");
    const bool isOpen = outfit.HasWord("open");
    const Stride stride = hasSkirt || (hasTails && !isOpen) ? Stride::Skirted : Stride::Free;
    const Canvas legs = hasSkirt ? SkirtSheet(cloth, art.RampOf("tintdark"), outfit.Number("skirt", 0), false, stride)
                                 : LegSheet(covering("pants"), {}, stride);
    const Canvas shoes = LegSheet({}, art.Paint("shoe." + outfit.Word(1), {cloth, art.RampOf("tintdark")}), stride);
    AddPiece(tray, variant, kPants, legs);
    // The game draws shoes over what the legs wear, but a skirt hangs over them.
    AddPiece(tray, variant, kShoes, Painted(shoes.width(), shoes.height(), [&](int x, int y) {
                 return hasSkirt && legs.Filled(x, y) ? kClear : shoes.At(x, y);
             }));
    if (hasTails) {
        AddPiece(tray, variant, kCoatTails, SkirtSheet(cloth, cloth, outfit.Number("tails", 0), isOpen, stride));
    }
}

/// Every style is a crown with something at the back; short and long ones are counted apart so that none repeats.
void BakeHair(Tray& tray) {
    const ArtBook& art = tray.art();
    const int crowns = static_cast<int>(art.PaintSeries("crown").size());
    int made[2] = {};
    for (int style = 0; style < kHairStyles; ++style) {
        const bool isLong =
            std::ranges::any_of(kLongHair, [&](auto run) { return style >= run.first && style <= run.second; });
        const std::string backs = isLong ? "mane" : "nape";
        const int serial = made[isLong]++;
        const int back = (serial + serial / crowns) % static_cast<int>(art.PaintSeries(backs).size());

        Canvas hair = Placed(art, Numbered(backs + ".", back));
        hair.Draw(Placed(art, Numbered("crown.", serial % crowns)), 0, 0);
        Canvas underHat = hair;
        underHat.Rect(0, 0, kWidth, kHatLine, kClear);
        for (const auto& [prefix, cut] : {std::pair{"Player_Hair_", &hair}, std::pair{"Player_HairAlt_", &underHat}}) {
            const Canvas bare = *cut;
            cut->Outline(art.RampOf("tint")[kOutline]);
            // No outline over the face, where it would run into the eyes.
            cut->Paste(bare.Cropped(8, 9, 6, 5), 8, 9);
            tray.Add(Numbered(prefix, style + 1), Bobbing(*cut, kFirstWalkPose, 13));
        }
    }
}

void BakeCharacters(Tray& tray) {
    BakeBodies(tray);
    BakeWardrobe(tray);
    BakeAuras(tray);
}

const FamilyRegistration kCharacters{{.name = "characters",
                                      .bake = BakeCharacters,
                                      .inputs = {"src/content/ids/ArmorIDs.h", "src/content/ids/lists",
                                                 "assets/art/icons/wings.art", "assets/art/icons/materials.art"}}};

} // namespace

void BakeBodies(Tray& tray) {
    BakeFaces(tray);
    for (const int variant : {0, 4}) {
        BakeSkin(tray, variant, "tintskin");
    }
    // The game leaves their colour as it is.
    for (const int variant : {kMannequin, kMannequin + 1}) {
        BakeSkin(tray, variant, "wood");
    }
    for (const Entry& outfit : tray.art().Catalogue("outfits")) {
        BakeOutfit(tray, outfit);
    }
    BakeHair(tray);
}

} // namespace sod::bake::figure
