# Bake reads field tables and draws; it needs nothing of the game, so a change of the game doesn't bake anything anew.
pkg_check_modules(BAKE REQUIRED IMPORTED_TARGET librsvg-2.0 cairo libwebp fluidsynth sndfile)
find_file(SOUNDFONT FluidR3Mono_GM.sf3 PATH_SUFFIXES share/sounds/sf3 REQUIRED)

file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/programs/bake/*.cpp)
list(REMOVE_ITEM sources ${CMAKE_SOURCE_DIR}/programs/bake/main.cpp)
add_library(baking STATIC ${sources} ${CMAKE_SOURCE_DIR}/src/engine/Math.cpp
                          ${CMAKE_SOURCE_DIR}/src/engine/graphics/Picture.cpp)
target_include_directories(baking PUBLIC ${CMAKE_SOURCE_DIR}/programs/bake)
target_compile_definitions(baking PRIVATE SOUNDFONT="${SOUNDFONT}")
target_link_libraries(baking PUBLIC fields PkgConfig::BAKE Threads::Threads)
set_target_properties(bake PROPERTIES SOURCES ${CMAKE_SOURCE_DIR}/programs/bake/main.cpp LINK_LIBRARIES baking)

add_executable(bake_tests ${CMAKE_SOURCE_DIR}/tests/bake/BakeTest.cpp)
target_link_libraries(bake_tests PRIVATE baking GTest::gtest_main)
add_test(NAME bake COMMAND bake_tests)

# Pictures and fonts come from npm, in the versions of the lock file.
set(NODE_MODULES ${CMAKE_SOURCE_DIR}/node_modules/.package-lock.json)
add_custom_command(
    OUTPUT ${NODE_MODULES}
    COMMAND npm ci --omit=dev --prefer-offline --loglevel=error
    DEPENDS ${CMAKE_SOURCE_DIR}/package-lock.json
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
    COMMENT "Fetching art and fonts"
    VERBATIM)

file(GLOB_RECURSE content CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/content/*)
# The list itself counts as well: a file that is gone makes nothing newer.
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/content.list CONTENT "${content}")
add_custom_command(
    OUTPUT ${CMAKE_BINARY_DIR}/content.stamp
    COMMAND bake ${CMAKE_SOURCE_DIR} ${CMAKE_BINARY_DIR}
    COMMAND ${CMAKE_COMMAND} -E touch ${CMAKE_BINARY_DIR}/content.stamp
    DEPENDS bake ${NODE_MODULES} ${content} ${CMAKE_BINARY_DIR}/content.list
    COMMENT "Baking pictures and sounds"
    VERBATIM)
add_custom_target(content ALL DEPENDS ${CMAKE_BINARY_DIR}/content.stamp)
