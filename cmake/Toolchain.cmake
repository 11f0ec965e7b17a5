# Language, warnings and build types that every room shares.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)

# Exact floats: a race must give the same result in every build type, so no contraction and no fast-math.
# A precompiled header made twice is the same to the last byte, so the compiler cache hits behind it.
set(LANGUAGE_OPTIONS -ffp-contract=off -fno-math-errno -Xclang -fno-pch-timestamp)
add_compile_options(-Wall -Wextra -Wno-unused-parameter -Wno-missing-field-initializers
                    # The system's stable_sort uses a function that the library itself calls deprecated.
                    -Wno-deprecated-declarations
                    -ffp-contract=off -fno-math-errno "SHELL:-Xclang -fno-pch-timestamp")
add_link_options(-fuse-ld=lld-19)
# Some libraries ask for this where they are used, and a precompiled header must agree with its users.
string(APPEND CMAKE_CXX_FLAGS " -pthread")

set(CMAKE_CXX_FLAGS_RELEASE "-O2 -gline-tables-only")
set(CMAKE_C_FLAGS_RELEASE "-O2")
set(sanitize "-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer")
set(CMAKE_CXX_FLAGS_CHECK "-O1 -gline-tables-only ${sanitize}")
set(CMAKE_C_FLAGS_CHECK "-O1 ${sanitize}")
set(CMAKE_EXE_LINKER_FLAGS_CHECK "${sanitize}")

# The compiler cache is shared by all worktrees: paths below the worktree count as relative, and the
# build folder does not count at all.
find_program(CCACHE ccache)
if(CCACHE)
    # With a space in its path a worktree keeps its results to itself: Debian 12's cache would name its headers to the
    # others, which then don't notice when their own change.
    if(NOT CMAKE_SOURCE_DIR MATCHES " ")
        set(shared CCACHE_BASEDIR=${CMAKE_SOURCE_DIR})
    endif()
    set(CMAKE_CXX_COMPILER_LAUNCHER
        /usr/bin/env ${shared} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
        ${CCACHE})
    set(CMAKE_C_COMPILER_LAUNCHER ${CMAKE_CXX_COMPILER_LAUNCHER})
endif()
