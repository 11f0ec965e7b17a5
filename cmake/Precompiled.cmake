# What nearly every file includes is read once for all rooms. These are never headers of our own, or a
# change to one would build everything anew. Each file still includes what it uses; a build with
# -DPRECOMPILED_HEADERS=OFF, now and then, tells where one doesn't.
#
# CMake's own target_precompile_headers writes the worktree's path into the result, and then the compiler
# cache misses every file of every other worktree. Here all paths are the system's or relative.
option(PRECOMPILED_HEADERS "Read the common outside headers once" ON)
set(COMMON_HEADERS algorithm chrono cmath filesystem functional map memory optional string unordered_map vector
                   boost/describe.hpp boost/mp11.hpp fmt/chrono.h)

# precompile(Common algorithm vector) makes Common.pch of these headers.
function(precompile name)
    if(NOT PRECOMPILED_HEADERS)
        return()
    endif()
    list(TRANSFORM ARGN PREPEND "-include;" OUTPUT_VARIABLE headers)
    string(TOUPPER "${CMAKE_BUILD_TYPE}" type)
    separate_arguments(flags UNIX_COMMAND "${CMAKE_CXX_FLAGS} ${CMAKE_CXX_FLAGS_${type}}")
    # An update may bring headers that are dated before this file, and then the compiler refuses it. So it is made
    # again after any change to the installed packages. The compiler cache may hold one for other revisions.
    add_custom_command(
        OUTPUT ${CMAKE_BINARY_DIR}/${name}.pch
        DEPENDS /var/lib/dpkg/status
        COMMAND ${CMAKE_CXX_COMPILER} -std=c++${CMAKE_CXX_STANDARD} ${flags}
                ${LANGUAGE_OPTIONS} ${headers} -x c++-header /usr/include/fmt/format.h -o ${name}.pch
        WORKING_DIRECTORY ${CMAKE_BINARY_DIR}
        COMMENT "Reading the common headers: ${name}.pch"
        VERBATIM)
    add_custom_target(${name}_headers DEPENDS ${CMAKE_BINARY_DIR}/${name}.pch)
endfunction()

function(use_precompiled target name)
    if(PRECOMPILED_HEADERS)
        target_compile_options(${target} PRIVATE "SHELL:-include-pch ${name}.pch")
        add_dependencies(${target} ${name}_headers)
    endif()
endfunction()

precompile(Common ${COMMON_HEADERS})
