# The libraries, all from the distribution. scripts/setup lists their packages.
find_package(PkgConfig REQUIRED)
pkg_check_modules(GAME_LIBS REQUIRED sdl2 glesv2 openal fluidsynth zlib libzip nettle hogweed fmt re2 libpng)
pkg_check_modules(FREETYPE REQUIRED IMPORTED_TARGET freetype2)

# Only include paths and libraries: a package's extra definitions would not match the precompiled header.
add_library(sod_libraries INTERFACE)
target_include_directories(sod_libraries SYSTEM INTERFACE ${GAME_LIBS_INCLUDE_DIRS})
target_link_libraries(sod_libraries INTERFACE ${GAME_LIBS_LINK_LIBRARIES})
