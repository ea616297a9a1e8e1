/*
 * Declares the research page's single query, whether it is collapsed.
 */
#pragma once

namespace sod {

class GUIResearchPage {
public:
    bool Collapsed() const;
};

} // namespace sod
