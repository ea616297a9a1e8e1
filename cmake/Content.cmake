# The baker, and the step that runs it. docs/art.md explains both.
set(SOD_FONT_FOLDER /usr/share/fonts/truetype CACHE PATH "Where the fonts that scripts/setup names are installed")

# The baker's cache is keyed on its object files, so they are built alike in every preset and carry no line numbers.
# They do without the game's precompiled header, so that an edit there does not rebuild them.
function(sod_bake_objects name)
  add_library(${name} OBJECT ${ARGN})
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR}/tools)
  get_target_property(options ${name} COMPILE_OPTIONS)
  list(FILTER options EXCLUDE REGEX "sanitize|frame-pointer|lto")
  set_property(TARGET ${name} PROPERTY COMPILE_OPTIONS ${options} -O2 -g0)
  target_link_libraries(${name} PUBLIC sod_libraries PkgConfig::FREETYPE)
endfunction()

sod_glob(kit_sources tools/bake/kit)
sod_glob(bake_sources tools/bake)
list(REMOVE_ITEM bake_sources ${kit_sources})
sod_bake_objects(sod_bake_kit ${kit_sources})
sod_bake_objects(sod_bake ${bake_sources})
target_compile_definitions(sod_bake_kit PRIVATE SOD_FONT_FOLDER="${SOD_FONT_FOLDER}")

add_executable(sodhaven-bake)
target_link_libraries(sodhaven-bake PRIVATE sod_bake sod_bake_kit sod_game_archive)
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/bake-inputs.txt
  CONTENT "${CMAKE_SOURCE_DIR}\n$<JOIN:$<TARGET_OBJECTS:sod_bake_kit>;$<TARGET_OBJECTS:sod_bake>,\n>\n")

# Runs in every build: the baker finds out for itself, in a fraction of a second, that nothing has changed.
# The thread sanitizer cannot see how objects built without it lock, so it stays silent here.
add_custom_target(content ALL COMMAND ${CMAKE_COMMAND} -E env TSAN_OPTIONS=report_bugs=0 $<TARGET_FILE:sodhaven-bake>
  COMMENT "Baking content" VERBATIM)
add_dependencies(content sodhaven-bake)
