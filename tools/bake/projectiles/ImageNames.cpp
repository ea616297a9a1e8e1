#include "bake/projectiles/ImageNames.h"

#include "bake/kit/Family.h"
#include "bake/kit/IdNames.h"
#include "content/ids/TextureIDs.h"

namespace sod::bake::projectiles {

std::string ImageNamed(const std::string& name, const Entry& user) {
    const std::size_t dot = name.find('.');
    if (dot == std::string::npos) {
        return name;
    }
    const bool isGlow = name.starts_with("Glow");
    for (int id = 0; id < (isGlow ? int{GlowMaskID::Count} : int{ExtrasID::Count}); ++id) {
        if ((isGlow ? GlowMaskName(id) : ExtraName(id)) == name.substr(dot + 1)) {
            return Numbered(name.substr(0, dot) + "_", id);
        }
    }
    user.Fail("no image is named " + name);
}

} // namespace sod::bake::projectiles
