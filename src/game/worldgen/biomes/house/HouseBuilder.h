#pragma once

namespace sod {

class StructureMap;

enum class HouseType { Wood, Ice, Desert, Jungle, Mushroom, Granite, Marble };

/// What the houses of one world have been given so far.
struct HouseBuilderContext {
    int SharpenerCount = 0;
    int ExtractinatorCount = 0;
};

struct HouseMaterials {
    int TileType = 0;
    int WallType = 0;
    int BeamType = 0;
    int PlatformStyle = 0;
    int DoorStyle = 0;
    int TableStyle = 0;
    bool UsesTables2 = false;
    int WorkbenchStyle = 0;
    int PianoStyle = 0;
    int BookcaseStyle = 0;
    int ChairStyle = 0;
    int ChestStyle = 0;
    bool UsesContainers2 = false;
};

/// Builds one cave house. Each kind of house derives from it to choose its materials and to weather them.
class HouseBuilder : public HouseMaterials {
public:
    HouseBuilder(HouseType type, List<Rectangle> rooms, const HouseMaterials& materials);
    virtual ~HouseBuilder() = default;

    static std::unique_ptr<HouseBuilder> Create(HouseType type, const List<Rectangle>& rooms);

    virtual void Place(HouseBuilderContext& context, StructureMap& structures);

    Rectangle TopRoom() const { return Rooms.First(); }
    Rectangle BottomRoom() const { return Rooms.Last(); }

    HouseType Type;
    /// From the top down. A room includes its shell, and shares a row with the room below.
    List<Rectangle> Rooms;
    double ChestChance = 0;

protected:
    virtual void AgeRoom(Rectangle room) const = 0;

private:
    // The fabric of the house.
    void PlaceEmptyRooms() const;
    void PlaceStairs() const;
    void PlaceDoors() const;
    void PlacePlatforms() const;
    void PlaceSupportBeams() const;

    // What stands in it.
    void PlaceBiomeSpecificPriorityTool() const;
    void FillRooms() const;
    void PlaceChests() const;
    void PlaceBiomeSpecificTool(HouseBuilderContext& context) const;
};

} // namespace sod
