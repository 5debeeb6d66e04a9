# It has the hands of `drive`, and plays levels as `balance` does.
set(programs ${CMAKE_SOURCE_DIR}/programs)
target_sources(life PRIVATE ${programs}/balance/Player.cpp ${programs}/drive/Driver.cpp ${programs}/drive/Buttons.cpp
                            ${programs}/drive/LevelHands.cpp)

# The first days; a whole life is lived by hand.
add_test(NAME life COMMAND life 3 -seed 1 WORKING_DIRECTORY ${CMAKE_BINARY_DIR}/pictures)
