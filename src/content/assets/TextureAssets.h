// The game's textures by role. The arrays indexed by a content id are registered at start-up but mostly not loaded:
// call the group's loader (TextureLoaders.h) before drawing from one.
#pragma once

#include "content/assets/Asset.h"
#include "content/ids/Limits.h"

namespace sod {

class Texture2D;

namespace TextureAssets {

using Slot = Asset<Texture2D>;

// By content id. They are lists, so that a new id compiles anew only what speaks of its kind.
extern List<Slot> NpcHead;
extern List<Slot> Wings;
extern List<Slot> ArmorHead;
extern List<Slot> ArmorBody;
extern List<Slot> ArmorBodyComposite;
extern List<Slot> FemaleBody;
extern List<Slot> ArmorArm;
extern List<Slot> ArmorLeg;
extern List<Slot> AccHandsOn;
extern List<Slot> AccHandsOnComposite;
extern List<Slot> AccHandsOff;
extern List<Slot> AccHandsOffComposite;
extern List<Slot> AccBack;
extern List<Slot> AccFront;
extern List<Slot> AccShoes;
extern List<Slot> AccWaist;
extern List<Slot> AccShield;
extern List<Slot> AccNeck;
extern List<Slot> AccFace;
extern List<Slot> AccBalloon;
extern List<Slot> AccBeard;
extern List<Slot> Chains;
extern List<Slot> Buff;
extern List<Slot> Item;
extern List<Slot> ItemFlame;
extern List<Slot> Npc;
extern List<Slot> Projectile;
extern List<Slot> Gore;
extern List<Slot> GlowMask;
extern List<Slot> Extra;
extern List<Slot> HighlightMask;
extern List<Slot> Tile;
extern List<Slot> Wall;
inline Array<Slot, Main::maxBackgrounds> Background;
extern List<Slot> Cloud;
inline Array<Slot, Main::maxHairStyles> PlayerHair;
inline Array<Slot, Main::maxHairStyles> PlayerHairAlt;
/// By skin variant and part; sized and filled by `PlayerDataInitializer`.
inline Array2D<Slot> Players;

// Small sets.
inline Array<Slot, 14> InfoIcon;
inline Array<Slot, 13> InfoPopup;
inline Array<Slot, 12> WireUi;
inline Array<Slot, 6> Clothes;
inline Array<Slot, 9> MapIcon;
inline Array<Slot, 14> Underworld;
inline Array<Slot, 42> MapBGs;
inline Array<Slot, 2> ChestStack;
inline Array<Slot, 40> NpcHeadBoss;
inline Array<Slot, 4> CraftToggle;
inline Array<Slot, 2> InventorySort;
inline Array<Slot, 1> TextGlyph;
inline Array<Slot, 3> HotbarRadial;
inline Array<Slot, 3> Dest;
inline Array<Slot, 7> Gem;
inline Array<Slot, 3> RudolphMount;
inline Array<Slot, 2> BeeMount;
inline Array<Slot, 2> UfoMount;
inline Array<Slot, 6> DrillMount;
inline Array<Slot, 3> ZorirarMount;
inline Array<Slot, 2> MinecartMechMount;
inline Array<Slot, 2> CuteFishronMount;
inline Array<Slot, 5> XmasTree;
inline Array<Slot, 18> Flames;
inline Array<Slot, 2> Reforge;
inline Array<Slot, 8> Camera;
inline Array<Slot, 4> Golem;
inline Array<Slot, 7> GemChain;
inline Array<Slot, 11> EquipPage;
inline Array<Slot, 4> Pvp;
inline Array<Slot, 2> NpcToggle;
inline Array<Slot, 2> HbLock;
inline Array<Slot, 2> blockReplaceIcon;
inline Array<Slot, 10> BackPack;
inline Array<Slot, 4> Coin;
inline Array<Slot, 20> Cursors;
inline Array<Slot, 2> WorldCursors;
inline Array<Slot, 9> Moon;
inline Array<Slot, 4> Star;
inline Array<Slot, 15> Liquid;
inline Array<Slot, 15> LiquidSlope;
inline Array<Slot, 5> CageTop;
inline Array<Slot, 32> TreeTop;
inline Array<Slot, 32> TreeBranch;
inline Array<Slot, 7> Wood;
inline Array<Slot, 3> JellyfishBowl;

// The splash screen.
inline Slot SplashTextureBack, SplashTextureTree, SplashTextureFront, LoadingSunflower;

// Icons of the inventory.
inline Slot FlameRing, TileCrack, SmartDig, InventoryAmmoBacking, InventoryCoinBacking, IceBarrier, Frozen, HouseBanner;

// Buttons, parts of creatures, and the map.
inline Slot BuilderAcc, BuilderTools, QuicksIcon, CraftUpButton, CraftDownButton, ScrollLeftButton, ScrollRightButton,
    OneDropLogo, Pulley, Timer, EmoteMenuButton, BestiaryMenuButton, Wof, WallOutline, Fade, Ghost, EvilCactus,
    GoodCactus, CrimsonCactus, WraithEye, Firefly, FireflyJar, Lightningbug, LightningbugJar, GlowSnail, IceQueen,
    SantaTank, JackHat, TreeFace, DurezozuFace, ReaperEye, MapDeath, DukeFishron, MiniMinotaur, Map, Hue, ColorSlider,
    ColorBar, ColorBlip, ColorHighlight, LockOnCursor, Rain;

// Plain panels.
inline Slot MagicPixel, SettingsPanel, SettingsPanel2;

// Wiring and health bars.
inline Slot Actuator, Wire, Wire2, Wire3, Wire4, WireNew, FlyingCarpet, Hb1, Hb2;

// Mounts.
inline Slot MinecartMount, BunnyMount, PigronMount, SlimeMount, TurtleMount, UnicornMount, BasiliskMount,
    MinecartWoodMount, DesertMinecartMount, FishMinecartMount;

// Logos, suns and resource bars.
inline Slot BlockSwap, BiomeTorch, Grid, Trash, Cd, Logo, Logo2, Logo3, Logo4, Dust, Sun, Sun2, Sun3, BlackTile, Heart,
    Heart2, Bubble, Flame, Mana, FancyHeart, FancyHeart2, FancyHeartBackingLeft, FancyHeartBackingMid,
    FancyHeartBackingRight, FancyHeartBackingRightFancy, FancyHeartBackingSingleFancy, BarHeart, BarHeart2,
    BarHeartBackingLeft, BarHeartBackingMid, BarHeartBackingRight, FancyMana, FancyManaBackingTop, FancyManaBackingMid,
    FancyManaBackingBottom, FancyManaBackingSingle, BarMana, BarManaBackingLeft, BarManaBackingMid, BarManaBackingRight;

// Cursors and moons.
inline Slot CursorRadial, Ninja, AntLion, SpikeBase, SmileyMoon, PumpkinMoon, SnowMoon;

// Panels, and parts of bosses.
inline Slot ShroomCap, InventoryBack, InventoryBack2, InventoryBack3, InventoryBack4, InventoryBack5, InventoryBack6,
    InventoryBack7, InventoryBack8, InventoryBack9, InventoryBack10, InventoryBack11, InventoryBack12, InventoryBack13,
    InventoryBack14, InventoryBack15, InventoryBack16, InventoryBack17, InventoryBack18, InventoryBack19,
    InventoryBack20, InventoryBack21, InventoryBack22, InventoryBackHighlight, InventoryBackHighlight2,
    InventoryBackHighlight3, InventoryBackHighlight4, InventoryBackHighlight5, InventoryBackHighlight6,
    InventoryBackHighlight7, InventoryBackHighlight8, InventoryBackHighlight9, InventoryBackHighlight10,
    InventoryBackHighlight11, InventoryBackHighlight12, InventoryBackHighlight13, InventoryBackHighlight14,
    InventoryBackHighlight15, InventoryBackHighlight16, InventoryBackHighlight17, InventoryBackHighlight18,
    InventoryBackHighlight19, InventoryBackHighlight20, InventoryBackHighlight21, InventoryBackHighlight22,
    InventoryHighlight, HairStyleBack, ClothesStyleBack, InventoryTickOff, InventoryTickOn, TextBack, Chat, Chat2,
    ChatBack, Team, Chaos, EyeLaser, BoneEyes, BoneLaser, LightDisc, Confuse, Probe, SunOrb, SunAltar, XmasLight,
    Beetle;

// Chains.
inline Slot FishingLine, Chain, Chain2, Chain3, Chain4, Chain5, Chain6, Chain7, Chain8, Chain9, Chain10, Chain11,
    Chain12, Chain13, Chain14, Chain15, Chain16, Chain17, Chain18, Chain19, Chain20, Chain21, Chain22, Chain23, Chain24,
    Chain25, Chain26, Chain27, Chain28, Chain29, Chain30, Chain31, Chain32, Chain33, Chain34, Chain35, Chain36, Chain37,
    Chain38, Chain39, Chain40, Chain41, Chain42, Chain43;

// Limbs of bosses.
inline Slot EyeLaserSmall, BoneArm, DurezozuArm, DurezozuCloak, BoneArm2;

// Golf and map markers.
inline Slot GolfSwingBarFill, GolfSwingBarPanel, SpawnPoint, SpawnBed, MapPing, GolfBallArrow, GolfBallArrowShadow,
    GolfBallOutline;

} // namespace TextureAssets
} // namespace sod
