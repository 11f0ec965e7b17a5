# Joined, eight of the game's sources share what they read and make of templates: building everything takes a third of the
# time. A file that somebody works on is then better compiled alone, so tools/prepare.sh lists in edited.txt
# which ones have changed since the first build.
option(JOINED_SOURCES "Compile sources in groups" OFF)
set(EDITED ${CMAKE_BINARY_DIR}/edited.txt)
if(EXISTS ${EDITED})
    file(STRINGS ${EDITED} edited_sources)
    set_property(DIRECTORY ${CMAKE_SOURCE_DIR} APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${EDITED})
endif()

function(join_sources target)
    if(NOT JOINED_SOURCES)
        return()
    endif()
    list(FILTER ARGN INCLUDE REGEX "\\.cpp$")
    set(place 0)
    foreach(source ${ARGN})
        cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR} OUTPUT_VARIABLE path)
        math(EXPR group "${place} / 8")
        math(EXPR place "${place} + 1")
        # The others of its group stay together, so nothing else is compiled anew.
        if(NOT path IN_LIST edited_sources)
            set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group})
        endif()
    endforeach()
    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
endfunction()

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
    if(house STREQUAL game)
        join_sources(${name} ${sources})
    endif()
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
