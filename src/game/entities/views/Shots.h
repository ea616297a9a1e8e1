// What others read of spells, arrows, beams and what creatures fire.
#pragma once

#include "game/entities/Projectile.h"

namespace sod {

/// Rays that stand still between two points.
template <class Shot>
struct BeamView {
    // The view owns nothing and holds a reference, so it must not outlive the shot, and it cannot
    // be assigned anew to look at another one. Its methods are const, but that covers the view
    // alone: where a slot yields a reference, the caller can write through it unless Shot itself
    // is const.
    Shot& projectile;

    /// Which ray of its fan it is.
    decltype(auto) parameter() const { return projectile.ai[0]; }
    // A slot number names a place and not the thing in it. It keeps nothing alive, so before using
    // it check that the place still holds what is expected.
    decltype(auto) anchorSlot() const { return projectile.ai[1]; }
    // decltype(auto) hands on exactly what the subscript gives, be it a reference or a value.
    // Where it is a reference, "auto x = view.age()" still makes a copy, and later changes to the
    // shot do not reach x.
    decltype(auto) age() const { return projectile.localAI[0]; }
    decltype(auto) length() const { return projectile.localAI[1]; }
};

/// Streaks that grow behind their head.
template <class Shot>
struct LaserView {
    // Both marks below live in ai[1], so a 1 there means "passes through tiles" for one kind of
    // laser and "has hit something" for another. Know the type of the shot before choosing the
    // method, and remember that writing one overwrites the other.
    Shot& projectile;

    /// 1 while it passes through tiles.
    decltype(auto) phasesMark() const { return projectile.ai[1]; }
    /// 1 once the head has hit something.
    decltype(auto) hasStruck() const { return projectile.ai[1]; }
    decltype(auto) echoes() const { return projectile.localAI[0]; }
};

template <class Shot>
struct MountLaserView {
    // The start is in ai here, whereas MoonArrowView keeps its own startX and startY in localAI.
    // Nothing checks that a shot suits its view: the wrong one compiles and reads an unrelated
    // number.
    Shot& projectile;

    decltype(auto) startX() const { return projectile.ai[0]; }
    decltype(auto) startY() const { return projectile.ai[1]; }
    decltype(auto) brightness() const { return projectile.localAI[0]; }
    decltype(auto) fading() const { return projectile.localAI[1]; }
};

// Test growth with >= 1 and not with == 1, since a bolt at 2 has stopped as well.
template <class Shot>
struct LightningView {
    Shot& projectile;

    /// 1 and more once it has stopped.
    decltype(auto) growth() const { return projectile.localAI[1]; }
};

template <class Shot>
struct MoonArrowView {
    // All four numbers are separate from the projectile's own velocity and position, so changing
    // either side does not by itself change the other.
    Shot& projectile;

    decltype(auto) velocityX() const { return projectile.ai[0]; }
    decltype(auto) velocityY() const { return projectile.ai[1]; }
    /// Where it was shot.
    decltype(auto) startX() const { return projectile.localAI[0]; }
    decltype(auto) startY() const { return projectile.localAI[1]; }
};

template <class Shot>
struct ArrowTrailView {
    Shot& projectile;

    decltype(auto) wait() const { return projectile.ai[1]; }
};

template <class Shot>
struct SplinterArrowView {
    Shot& projectile;

    /// -1 for a shard, which breaks no further.
    decltype(auto) shardMark() const { return projectile.ai[1]; }
};

template <class Shot>
struct StarCallerView {
    Shot& projectile;

    decltype(auto) callsAnother() const { return projectile.ai[0]; }
};

// The mark is negative, so a test for above 0 never finds the blast, despite a name that sounds
// like a plain yes or no.
template <class Shot>
struct BlastingShotView {
    Shot& projectile;

    /// -1 while its blast strikes.
    decltype(auto) isBlasting() const { return projectile.localAI[1]; }
};

template <class Shot>
struct HomingBoltView {
    Shot& projectile;

    decltype(auto) isStriking() const { return projectile.localAI[1]; }
};

// Look for -1 in cursorX before using it as a place, because the mark and the coordinate share
// ai[0]. Once the mark is written, the former coordinate can no longer be read from there.
template <class Shot>
struct SteeredMissileView {
    Shot& projectile;

    /// Where it was told to go; -1 once it has been let go.
    decltype(auto) cursorX() const { return projectile.ai[0]; }
    decltype(auto) prey() const { return projectile.ai[1]; }
    decltype(auto) stepsSpent() const { return projectile.localAI[0]; }
};

template <class Shot>
struct FlameJetView {
    Shot& projectile;

    // This gives the number in the slot and not a bool. Used directly as a condition it holds for
    // whatever is not 0, negative numbers included.
    decltype(auto) isFrost() const { return projectile.ai[0]; }
    decltype(auto) age() const { return projectile.localAI[0]; }
};

template <class Shot>
struct InfluxWaveView {
    Shot& projectile;

    decltype(auto) cuts() const { return projectile.ai[0]; }
    decltype(auto) slashTicks() const { return projectile.ai[1]; }
};

template <class Shot>
struct ToxicCloudView {
    Shot& projectile;

    decltype(auto) hits() const { return projectile.ai[1]; }
};

template <class Shot>
struct LunarFlareView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
    /// -1 once it bursts.
    decltype(auto) state() const { return projectile.ai[1]; }
};

template <class Shot>
struct SolarFlareRayView {
    Shot& projectile;

    decltype(auto) hasHit() const { return projectile.ai[0]; }
};

template <class Shot>
struct SandnadoView {
    Shot& projectile;

    decltype(auto) hits() const { return projectile.localAI[0]; }
};

template <class Shot>
struct FallingStarView {
    Shot& projectile;

    decltype(auto) spin() const { return projectile.localAI[0]; }
    decltype(auto) tilt() const { return projectile.localAI[1]; }
};

template <class Shot>
struct SwordBeamView {
    Shot& projectile;

    // Ages do not share one slot across the views: this one is in localAI[1], that of
    // SonicBoomView in localAI[0] and that of LunarFlareView in ai[0].
    decltype(auto) age() const { return projectile.localAI[1]; }
};

template <class Shot>
struct SonicBoomView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.localAI[0]; }
};

template <class Shot>
struct FlareView {
    Shot& projectile;

    /// Whoever comes later has to hear of it.
    decltype(auto) isStuck() const { return projectile.ai[2]; }
};

template <class Shot>
struct SporeView {
    Shot& projectile;

    decltype(auto) isSmoke() const { return projectile.ai[2]; }
};

// Not interchangeable with SporeView, whose mark is in ai[2] and not in ai[1].
template <class Shot>
struct EquipmentSporeView {
    Shot& projectile;

    decltype(auto) isSpent() const { return projectile.ai[1]; }
};

template <class Shot>
struct XenopopperView {
    Shot& projectile;

    decltype(auto) aim() const { return projectile.ai[0]; }
    /// The type of the shot inside.
    decltype(auto) cargo() const { return projectile.localAI[0]; }
    decltype(auto) cargoSpeed() const { return projectile.localAI[1]; }
};

template <class Shot>
struct WaterBoltView {
    Shot& projectile;

    /// Whether the greater spout rises from it.
    decltype(auto) isMighty() const { return projectile.ai[1]; }
};

// The same ai[1] is a yes or no in WaterBoltView and a size here, so the two water shots need
// their own views.
template <class Shot>
struct WaterBubbleView {
    Shot& projectile;

    decltype(auto) size() const { return projectile.ai[1]; }
};

template <class Shot>
struct PaintBallView {
    Shot& projectile;

    decltype(auto) hue() const { return projectile.ai[1]; }
};

template <class Shot>
struct OrnamentView {
    Shot& projectile;

    decltype(auto) look() const { return projectile.ai[1]; }
};

template <class Shot>
struct PrincessOrbView {
    Shot& projectile;

    decltype(auto) isShimmered() const { return projectile.ai[2]; }
    decltype(auto) innerScale() const { return projectile.localAI[0]; }
};

template <class Shot>
struct ElectrosphereView {
    Shot& projectile;

    decltype(auto) pulse() const { return projectile.ai[0]; }
    decltype(auto) isDispelled() const { return projectile.ai[1]; }
    decltype(auto) sound() const { return projectile.localAI[0]; }
};

template <class Shot>
struct SpiritFlameView {
    Shot& projectile;

    /// Below 0 until it is lit.
    decltype(auto) prey() const { return projectile.ai[0]; }
};

template <class Shot>
struct NebulaShotView {
    Shot& projectile;

    decltype(auto) dustType() const { return projectile.ai[0]; }
};

template <class Shot>
struct NebulaOrbiterView {
    Shot& projectile;

    decltype(auto) orbSlot() const { return projectile.ai[1]; }
};

/// What a rainbow crystal drops.
template <class Shot>
struct CrystalLightView {
    Shot& projectile;

    // The hue is in ai[0] here but in ai[1] for PaintBallView and EmpressShotView; here ai[1]
    // holds a slot number instead.
    decltype(auto) hue() const { return projectile.ai[0]; }
    decltype(auto) crystalSlot() const { return projectile.ai[1]; }
    decltype(auto) age() const { return projectile.localAI[1]; }
};

template <class Shot>
struct CelebrationRocketView {
    Shot& projectile;

    decltype(auto) number() const { return projectile.ai[0]; }
};

template <class Shot>
struct MusicNoteView {
    Shot& projectile;

    decltype(auto) pitch() const { return projectile.ai[0]; }
};

template <class Shot>
struct HornShotView {
    Shot& projectile;

    /// Which odd thing it is.
    decltype(auto) thing() const { return projectile.ai[1]; }
};

template <class Shot>
struct TorchFireView {
    Shot& projectile;

    decltype(auto) dustType() const { return projectile.ai[0]; }
};

template <class Shot>
struct PillarBoltView {
    Shot& projectile;

    decltype(auto) pillarSlot() const { return projectile.ai[0]; }
};

template <class Shot>
struct IceMistView {
    Shot& projectile;

    // The mist and its volley both keep their age here, so read isVolley as well to know whose age
    // it is.
    decltype(auto) age() const { return projectile.ai[0]; }
    /// 0 for the mist itself and 1 for a volley of its shards.
    decltype(auto) isVolley() const { return projectile.ai[1]; }
};

template <class Shot>
struct StormView {
    Shot& projectile;

    // ElectrosphereView has its sound in localAI[0], not in localAI[1].
    decltype(auto) sound() const { return projectile.localAI[1]; }
};

template <class Shot>
struct MoonLeechView {
    // A head in slot 0 gives 1 and one in slot 7 gives 8, so take 1 off before using the number as
    // a slot. Look at the sign first, because a negative number marks the return and is no slot.
    Shot& projectile;

    /// The slot of the head plus one, below 0 as it returns.
    decltype(auto) headMark() const { return projectile.ai[0]; }
};

template <class Shot>
struct EmpressShotView {
    Shot& projectile;

    // Shares ai[0] with angle, so a shot can hold one or the other but not both. Reading an angle
    // as a target gives a number that names nobody in particular.
    decltype(auto) target() const { return projectile.ai[0]; }
    decltype(auto) angle() const { return projectile.ai[0]; }
    decltype(auto) hue() const { return projectile.ai[1]; }
    decltype(auto) age() const { return projectile.localAI[0]; }
};

template <class Shot>
struct CrystalVictoryView {
    Shot& projectile;

    decltype(auto) tick() const { return projectile.localAI[0]; }
    decltype(auto) scene() const { return projectile.localAI[1]; }
};

template <class Shot>
struct DryadsWardView {
    Shot& projectile;

    decltype(auto) age() const { return projectile.ai[0]; }
    decltype(auto) hasCrystals() const { return projectile.ai[2]; }
};

template <class Shot>
struct TrapSpearView {
    Shot& projectile;

    // The mark has a slot of its own, so no value of rootX or rootY has to stand for a missing
    // root.
    decltype(auto) hasRoot() const { return projectile.ai[1]; }
    /// Where its chain begins.
    decltype(auto) rootX() const { return projectile.localAI[0]; }
    decltype(auto) rootY() const { return projectile.localAI[1]; }
};

template <class Shot>
struct TitaniumShardView {
    // The sign of depth decides, and a shard at exactly 0 does not count as in front.
    Shot& projectile;

    /// Above 0 in front of its owner.
    decltype(auto) depth() const { return projectile.localAI[0]; }
};

/// Leaves that drift along.
template <class Shot>
struct LeafView {
    Shot& projectile;

    decltype(auto) driftX() const { return projectile.ai[0]; }
    decltype(auto) driftY() const { return projectile.ai[1]; }
};

/// What a toy gun squirts.
template <class Shot>
struct SquirtView {
    // The number below is a rate and not an age, so it does not tell how old the squirt already
    // is.
    Shot& projectile;

    /// How fast it grows old.
    decltype(auto) ageing() const { return projectile.ai[1]; }
};

} // namespace sod
