/*
 * Fills the Players table, which holds a texture slot for each pair of body variant and piece. The
 * male starter comes first because the other variants are built by copying a finished or
 * half-finished row and then requesting the pieces that differ. A later request replaces the
 * copied slot, so each copy must come before the loads for the same variant.
 */
#include "render/player/PlayerDataInitializer.h"

#include "content/assets/AssetRepository.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/PlayerIDs.h"
#include "framework/graphics/Texture2D.h"

namespace sod::PlayerDataInitializer {
namespace {

using namespace PlayerTextureID;
namespace Variant = PlayerVariantID;
using TextureAssets::Players;

void LoadVariant(int variant, std::initializer_list<int> pieces) {
    for (const int piece : pieces) {
        const std::string name = "Images/Player_" + std::to_string(variant) + "_" + std::to_string(piece);
        // Variant 2 and piece 5 give "Images/Player_2_5". The request is asynchronous, so the slot
        // is filled before its pixels need be ready.
        Players(variant, piece) = Main::Assets->Request<Texture2D>(name, AssetRequestMode::AsyncLoad);
    }
}

void CopyVariant(int to, int from) {
    for (int piece = 0; piece < PlayerTextureID::Count; piece++) {
        Players(to, piece) = Players(from, piece);
    }
}

void LoadBody(int variant) {
    LoadVariant(variant, {TorsoSkin, Hands, ArmSkin, ArmHand, LegSkin});
}

void LoadOutfit(int variant) {
    LoadVariant(variant, {Undershirt, Shirt, ArmUndershirt, Pants, Shoes, ArmShirt});
}

void LoadDisplayDolls() {
    CopyVariant(Variant::MaleDisplayDoll, Variant::MaleStarter);
    // Eyes has to be requested before the loop below, which spreads that slot over the missing
    // pieces.
    LoadVariant(Variant::MaleDisplayDoll, {Head, Eyes});
    LoadBody(Variant::MaleDisplayDoll);
    // A doll's eyes are a blank sheet, which also stands in for all else that it lacks.
    for (const int piece : {EyeWhites, Undershirt, Shirt, ArmUndershirt, Pants, Shoes, ArmShirt, EyeBlink}) {
        Players(Variant::MaleDisplayDoll, piece) = Players(Variant::MaleDisplayDoll, Eyes);
    }
    // Taken only once the male doll is complete, so head, eyes and blank clothes carry over and
    // just the body differs.
    CopyVariant(Variant::FemaleDisplayDoll, Variant::MaleDisplayDoll);
    LoadBody(Variant::FemaleDisplayDoll);
}

} // namespace

void Load() {
    // A new table drops whatever slots were there before.
    Players = Array2D<TextureAssets::Slot>(Variant::Count, PlayerTextureID::Count);
    LoadVariant(Variant::MaleStarter, {Head, EyeWhites, Eyes, EyeBlink});
    // At this point the male row has only its four head pieces, which both starters share; body
    // and outfit follow for each.
    CopyVariant(Variant::FemaleStarter, Variant::MaleStarter);
    for (const int starter : {Variant::MaleStarter, Variant::FemaleStarter}) {
        LoadBody(starter);
        LoadOutfit(starter);
    }

    for (const int variant : {Variant::MaleSticker, Variant::MaleGangster, Variant::MaleCoat, Variant::MaleDress}) {
        CopyVariant(variant, Variant::MaleStarter);
        LoadOutfit(variant);
    }
    for (const int variant :
         {Variant::FemaleSticker, Variant::FemaleGangster, Variant::FemaleCoat, Variant::FemaleDress}) {
        CopyVariant(variant, Variant::FemaleStarter);
        LoadOutfit(variant);
    }
    // Only these three request an Extra piece; the other variants keep what they copied.
    for (const int variant : {Variant::MaleCoat, Variant::MaleDress, Variant::FemaleCoat}) {
        LoadVariant(variant, {Extra});
    }
    LoadDisplayDolls();
}

} // namespace sod::PlayerDataInitializer
