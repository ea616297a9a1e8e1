#pragma once

namespace sod::DesertHive {

/// The seeds of the desert's pockets: small clumps of points, apart from each other, that fill an ellipse on a grid.
struct ClusterGroup {
    using Cluster = List<Vector2D>;

    static ClusterGroup Generate(int width, int height);

    int Width = 0;
    int Height = 0;
    List<Cluster> Clusters;
};

} // namespace sod::DesertHive
