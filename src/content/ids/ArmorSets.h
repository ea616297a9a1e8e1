#pragma once

#include "base/core/List.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/SetFactory.h"
#include "content/ids/WingStats.h"

namespace sod::ArmorIDs::Wing::Sets {

/// Filled at start-up by the wing-stats initialiser.
extern Array<WingStats, Count> Stats;

} // namespace sod::ArmorIDs::Wing::Sets

namespace sod::ArmorIDs::Head::Sets {

inline constexpr SetFactory<Count> Factory;

/// The head id of the part drawn behind the head; -1 for none.
extern const Array<int, Count> FrontToBackID;
/// Tinted with the player's skin.
extern const Array<bool, Count> UseSkinColor;
extern const Array<bool, Count> PreventBeardDraw;
/// A skull worn with it changes to Face::Sets::AltFaceHead.
extern const Array<bool, Count> UseAltFaceHeadDraw;

} // namespace sod::ArmorIDs::Head::Sets

namespace sod::ArmorIDs::Body::Sets {

inline constexpr SetFactory<Count> Factory;

struct IncludeCapeFrontAndBackInfo {
    int frontCape = -1;
    int backCape = -1;

    constexpr bool Invalid() const { return frontCape == -1 && backCape == -1; }
};

extern const Array<bool, Count> NeedsToDrawArm;
/// The Back id that comes with the armour; -1 for none.
extern const Array<int, Count> IncludedCapeBack;
/// The same for a female character.
extern const Array<int, Count> IncludedCapeBackFemale;
/// The Front id that comes with the armour; -1 for none.
extern const Array<int, Count> IncludedCapeFront;
/// The two-part cape that comes with the armour.
extern const Array<IncludeCapeFrontAndBackInfo, Count> IncludeCapeFrontAndBack;
/// Drawn as a composite torso.
extern const Array<bool, Count> UsesNewFramingCode;
extern const Array<bool, Count> showsShouldersWhileJumping;
extern const Array<bool, Count> shouldersAreAlwaysInTheBack;
/// Hides what is worn on the hands.
extern const Array<bool, Count> DisableHandOnAndOffAccDraw;
/// Hides belts.
extern const Array<bool, Count> DisableBeltAccDraw;

} // namespace sod::ArmorIDs::Body::Sets

namespace sod::ArmorIDs::Legs::Sets {

inline constexpr SetFactory<Count> Factory;

/// Leg ids that a mannequin refuses; there are none.
extern const List<int> MannequinIncompatible;
extern const Array<bool, Count> IncompatibleWithFrogLeg;

} // namespace sod::ArmorIDs::Legs::Sets

namespace sod::ArmorIDs::HandOn::Sets {

inline constexpr SetFactory<Count> Factory;

/// Drawn with the composite arm.
extern const Array<bool, Count> UsesNewFramingCode;
extern const Array<bool, Count> UsesOldFramingTexturesForWalking;

} // namespace sod::ArmorIDs::HandOn::Sets

namespace sod::ArmorIDs::HandOff::Sets {

inline constexpr SetFactory<Count> Factory;

/// Drawn with the composite arm.
extern const Array<bool, Count> UsesNewFramingCode;

} // namespace sod::ArmorIDs::HandOff::Sets

namespace sod::ArmorIDs::Back::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> DrawInBackpackLayer;
extern const Array<bool, Count> DrawInTailLayer;

} // namespace sod::ArmorIDs::Back::Sets

namespace sod::ArmorIDs::Front::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> DrawsInNeckLayer;

} // namespace sod::ArmorIDs::Front::Sets

namespace sod::ArmorIDs::Shoe::Sets {

inline constexpr SetFactory<Count> Factory;

/// What a female character shows instead; -1 for the same.
extern const Array<int, Count> MaleToFemaleID;

} // namespace sod::ArmorIDs::Shoe::Sets

namespace sod::ArmorIDs::Waist::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> UsesTorsoFraming;
extern const Array<bool, Count> IsABelt;

} // namespace sod::ArmorIDs::Waist::Sets

namespace sod::ArmorIDs::Face::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> PreventHairDraw;
/// Hides the helmet.
extern const Array<bool, Count> OverrideHelmet;
extern const Array<bool, Count> DrawInFaceUnderHairLayer;
extern const Array<bool, Count> DrawInFaceFlowerLayer;
extern const Array<bool, Count> DrawInFaceHeadLayer;
/// The look used under a helmet of Head::Sets::UseAltFaceHeadDraw; -1 for the same.
extern const Array<int, Count> AltFaceHead;

} // namespace sod::ArmorIDs::Face::Sets

namespace sod::ArmorIDs::Balloon::Sets {

inline constexpr SetFactory<Count> Factory;

extern const Array<bool, Count> DrawInFrontOfBackArmLayer;
extern const Array<bool, Count> UsesTorsoFraming;

} // namespace sod::ArmorIDs::Balloon::Sets

namespace sod::ArmorIDs::Beard::Sets {

inline constexpr SetFactory<Count> Factory;

/// Tinted with the player's hair.
extern const Array<bool, Count> UseHairColor;

} // namespace sod::ArmorIDs::Beard::Sets
