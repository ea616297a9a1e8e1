# The GLSL passes need no baking: they are copied into the content folder as they are.
file(GLOB_RECURSE shader_sources CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR}/assets/shaders
  ${CMAKE_SOURCE_DIR}/assets/shaders/*.glsl)
set(shader_copies)
foreach(shader ${shader_sources})
  set(source ${CMAKE_SOURCE_DIR}/assets/shaders/${shader})
  set(copy ${CMAKE_BINARY_DIR}/Content/${shader})
  add_custom_command(OUTPUT ${copy} DEPENDS ${source} COMMENT "Copying ${shader}" VERBATIM
    COMMAND ${CMAKE_COMMAND} -E copy ${source} ${copy})
  list(APPEND shader_copies ${copy})
endforeach()
add_custom_target(shaders ALL DEPENDS ${shader_copies})
add_dependencies(sod_game shaders)
