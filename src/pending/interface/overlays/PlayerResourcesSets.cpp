/*
 * Constructors for three resource display sets, each calling Pending() and nothing more. Their
 * string and load mode parameters are unnamed, so no name is stored and no asset is requested in
 * these bodies; members keep their default initial values.
 */
#include "interface/overlays/PlayerResourcesSets.h"

namespace sod {

ClassicPlayerResourcesDisplaySet::ClassicPlayerResourcesDisplaySet(std::string_view, std::string_view) {
    Pending();
}

FancyClassicPlayerResourcesDisplaySet::FancyClassicPlayerResourcesDisplaySet(std::string_view, std::string_view,
                                                                             std::string_view, AssetRequestMode) {
    Pending();
}

HorizontalBarsPlayerResourcesDisplaySet::HorizontalBarsPlayerResourcesDisplaySet(std::string_view, std::string_view,
                                                                                 std::string_view, AssetRequestMode) {
    Pending();
}

} // namespace sod
