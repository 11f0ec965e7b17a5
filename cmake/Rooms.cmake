# A room is one folder of engine/ or game/ and one object library. Object files, unlike those of an
# archive, all reach the program, so a component that only a scene file names is there too.
#
#   add_room(LIBRARIES engine_base PkgConfig::SDL2)
#
# The room's name is its path: engine/base is engine_base. LIBRARIES lists the rooms and the outside
# libraries whose headers it includes.
function(add_room)
    cmake_parse_arguments(ROOM "" "" "LIBRARIES" ${ARGN})
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    string(REPLACE "/" "_" name ${path})
    string(REGEX REPLACE "/.*" "" house ${path})

    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    add_library(${name} OBJECT ${sources})
    target_link_libraries(${name} PUBLIC ${house}_includes ${ROOM_LIBRARIES})
    use_precompiled(${name} Common)
    set_property(GLOBAL APPEND PROPERTY ${house}_rooms ${name})
endfunction()

# All rooms of a house, for a program that is to hold them.
function(link_house target house)
    get_property(rooms GLOBAL PROPERTY ${house}_rooms)
    target_link_libraries(${target} PRIVATE ${rooms})
endfunction()

# Includes start at the house: "engine/base/Signal.h". The engine sees only itself, so an include that
# runs the wrong way does not compile.
function(add_house house)
    set(view ${CMAKE_BINARY_DIR}/include/${house})
    file(MAKE_DIRECTORY ${view})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/${house} ${view}/${house} SYMBOLIC)
    add_library(${house}_includes INTERFACE)
    target_include_directories(${house}_includes INTERFACE ${view})
endfunction()
