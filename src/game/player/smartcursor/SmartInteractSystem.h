#pragma once

namespace sod {

class Player;

struct SmartInteractScanSettings {
    Player* player = nullptr;
    /// Only what is under the cursor may be chosen.
    bool DemandOnlyZeroDistanceTargets = false;
    /// Residents and projectiles count too, and every usable tile is highlighted.
    bool FullInteraction = false;
    /// The cursor in world pixels.
    Vector2 mousevec;
    // The player's reach in tiles, both ends included.
    int LX = 0;
    int HX = 0;
    int LY = 0;
    int HY = 0;
};

class ISmartInteractCandidate {
public:
    virtual ~ISmartInteractCandidate() = default;
    /// Publishes this as the thing that the interact button acts on.
    virtual void WinCandidacy() = 0;

    float DistanceFromCursor = 0;
};

class ISmartInteractCandidateProvider {
public:
    virtual ~ISmartInteractCandidateProvider() = default;
    /// Withdraws what the provider's candidate has published.
    virtual void ClearSelfAndPrepareForCheck() = 0;
    /// The best target of the provider's kind, valid until the next query; null when there is none.
    virtual ISmartInteractCandidate* ProvideCandidate(const SmartInteractScanSettings& settings) = 0;
};

class ISmartInteractBlockReasonProvider {
public:
    virtual ~ISmartInteractBlockReasonProvider() = default;
    virtual bool ShouldBlockSmartInteract(const SmartInteractScanSettings& settings) const = 0;
};

/// Picks the usable thing nearest to the cursor and publishes it in `Main::SmartInteractX()` and its neighbours.
class SmartInteractSystem {
public:
    SmartInteractSystem();

    void RunQuery(const SmartInteractScanSettings& settings);
    void Clear();

private:
    std::vector<std::unique_ptr<ISmartInteractCandidateProvider>> _candidateProvidersByOrderOfPriority;
    std::vector<std::unique_ptr<ISmartInteractBlockReasonProvider>> _blockProviders;
    List<ISmartInteractCandidate*> _candidates;
};

/// The one system that all players share.
SmartInteractSystem& smartInteractSys();

} // namespace sod
