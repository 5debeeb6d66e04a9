# It plays levels as `balance` does, only with the pointer.
target_sources(drive PRIVATE ${CMAKE_SOURCE_DIR}/programs/balance/Player.cpp)

# Every script of tests/drive is a test: the real game, played unseen. Its pictures land in build/pictures.
file(MAKE_DIRECTORY ${CMAKE_BINARY_DIR}/pictures)
file(GLOB scripts CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/drive/*.txt)
foreach(script ${scripts})
    get_filename_component(name ${script} NAME_WE)
    add_test(NAME drive_${name} COMMAND drive ${script} -seed 1 WORKING_DIRECTORY ${CMAKE_BINARY_DIR}/pictures)
endforeach()
