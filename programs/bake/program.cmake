# Bake reads field tables and draws; it needs nothing of the game, so a change of the game doesn't bake anything anew.
pkg_check_modules(BAKE REQUIRED IMPORTED_TARGET librsvg-2.0 cairo libwebp fluidsynth sndfile)
find_file(SOUNDFONT FluidR3Mono_GM.sf3 PATH_SUFFIXES share/sounds/sf3 REQUIRED)
set_property(TARGET bake PROPERTY LINK_LIBRARIES fields PkgConfig::BAKE Threads::Threads)
target_include_directories(bake PRIVATE ${CMAKE_CURRENT_SOURCE_DIR}/programs/bake)
target_compile_definitions(bake PRIVATE SOUNDFONT="${SOUNDFONT}")
target_sources(bake PRIVATE ${CMAKE_SOURCE_DIR}/src/engine/Math.cpp)

# Pictures and fonts come from npm, in the versions of the lock file.
set(NODE_MODULES ${CMAKE_SOURCE_DIR}/node_modules/.package-lock.json)
add_custom_command(
    OUTPUT ${NODE_MODULES}
    COMMAND npm ci --omit=dev --prefer-offline --silent
    DEPENDS ${CMAKE_SOURCE_DIR}/package-lock.json
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Fetching art and fonts"
    VERBATIM)

file(GLOB_RECURSE content CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/*)
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/content.stamp
    COMMAND bake ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/content.stamp
    DEPENDS bake ${NODE_MODULES} ${content}
    COMMENT "Baking pictures and sounds"
    VERBATIM)
add_custom_target(content ALL DEPENDS ${CMAKE_BINARY_DIR}/content.stamp)
