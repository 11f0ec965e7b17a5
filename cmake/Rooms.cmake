# Joined, sources share what they read and make of templates: building everything takes a third of the time.
# A file that somebody works on is then better compiled alone, so tools/build.sh lists in edited.txt
# which ones have changed since the first build, or don't get on with those they are joined to.
option(JOINED_SOURCES "Compile sources in groups" OFF)
if(JOINED_SOURCES)
    set(EDITED ${CMAKE_BINARY_DIR}/edited.txt)
    if(NOT EXISTS ${EDITED})
        file(TOUCH ${EDITED}) # so that the first edit already configures again
    endif()
    file(STRINGS ${EDITED} edited_sources)
    set_property(DIRECTORY ${CMAKE_SOURCE_DIR} APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${EDITED})
endif()

# Writes files that include the sources of a room, and gives back what is to be compiled. They say the same
# in every clone, so the compiler cache knows them; CMake's own hold the clone's path. A source's name
# chooses its group, so a new one moves no other.
function(join_sources result room groups)
    if(NOT JOINED_SOURCES)
        return()
    endif()
    set(alone ${ARGN})
    foreach(group RANGE 1 ${groups})
        set(text_${group} "")
    endforeach()
    foreach(source ${ARGN})
        cmake_path(RELATIVE_PATH source BASE_DIRECTORY ${CMAKE_SOURCE_DIR} OUTPUT_VARIABLE path)
        if(path MATCHES "\\.cpp$" AND NOT path IN_LIST edited_sources)
            string(MD5 hash ${path})
            string(SUBSTRING ${hash} 0 7 hash)
            math(EXPR group "0x${hash} % ${groups} + 1")
            string(APPEND text_${group} "#include \"${path}\"\n")
            list(REMOVE_ITEM alone ${source})
        endif()
    endforeach()
    foreach(group RANGE 1 ${groups})
        set(joined ${CMAKE_BINARY_DIR}/joined/${room}/${group}.cpp)
        file(CONFIGURE OUTPUT ${joined} CONTENT "${text_${group}}" @ONLY) # only if its text is new
        list(APPEND alone ${joined})
    endforeach()
    set(${result} ${alone} PARENT_SCOPE)
endfunction()

# A room is one folder of engine/ or game/ and one object library. Object files, unlike those of an
# archive, all reach the program, so a component that only a scene file names is there too.
#
#   add_room(GROUPS 4 LIBRARIES engine_base PkgConfig::SDL2)
#
# GROUPS says into how many files the first build joins the room's sources; best are about sixteen each.
# The room's name is its path: engine/base is engine_base. LIBRARIES lists the rooms and the outside
# libraries whose headers it includes.
#
# Includes start at the house: "engine/base/Signal.h". A room sees itself, the rooms that it lists and those
# that they see, so an include that runs against their order doesn't compile, and a circle can't be configured.
function(add_room)
    cmake_parse_arguments(ROOM "" "GROUPS" "LIBRARIES" ${ARGN})
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${CMAKE_CURRENT_SOURCE_DIR})
    string(REPLACE "/" "_" name ${path})
    string(REGEX REPLACE "/.*" "" house ${path})

    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    if(ROOM_GROUPS)
        join_sources(sources ${name} ${ROOM_GROUPS} ${sources})
    endif()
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
