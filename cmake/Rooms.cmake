# A room is one folder of engine/ or game/ and one object library. Object files, unlike those of an
# archive, all reach the program, so a component that only a scene file names is there too.
#
#   add_room(LIBRARIES engine_base PkgConfig::SDL2)
#
# The room's name is its path: engine/base is engine_base. LIBRARIES lists the rooms and the outside
# libraries whose headers it includes.
#
# Includes start at the house: "engine/base/Signal.h". A room sees itself, the rooms that it lists and those
# that they see, so an include that runs against their order doesn't compile, and a circle can't be configured.
function(add_room)
    cmake_parse_arguments(ROOM "" "" "LIBRARIES" ${ARGN})
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    string(REPLACE "/" "_" name ${path})
    string(REGEX REPLACE "/.*" "" house ${path})

    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    add_library(${name} OBJECT ${sources})
    set_target_properties(${name} PROPERTIES LINKER_LANGUAGE CXX) # also of a room that has only headers
    set(view ${CMAKE_BINARY_DIR}/include/${name})
    file(MAKE_DIRECTORY ${view}/${house})
    file(CREATE_LINK ${CMAKE_CURRENT_SOURCE_DIR} ${view}/${path} SYMBOLIC)
    target_include_directories(${name} PUBLIC ${view})
    target_link_libraries(${name} PUBLIC ${ROOM_LIBRARIES})
    use_precompiled(${name} Common)
    set_property(GLOBAL APPEND PROPERTY ${house}_rooms ${name})
endfunction()

# All rooms of a house, for a program that is to hold them.
function(link_house target house)
    get_property(rooms GLOBAL PROPERTY ${house}_rooms)
    target_link_libraries(${target} PRIVATE ${rooms})
endfunction()
