#pragma once

/// The title, which sways over the front end and changes with the time of day.

namespace sod {

class GUILogo {
public:
    void Draw();

private:
    // The opacities of the day and the night picture.
    int LogoA = 255;
    int LogoB = 0;
};

} // namespace sod
