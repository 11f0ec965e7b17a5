# All libraries are the system's own, whatever else stands in PATH or was once built by hand.
list(APPEND CMAKE_PREFIX_PATH /usr)

# The compiler looks for headers in /usr/local first. So those that lie there too are also here, which comes before.
set(OWN_HEADERS include/system) # below the build folder
set(view ${CMAKE_BINARY_DIR}/${OWN_HEADERS})
file(REMOVE_RECURSE ${view})
file(MAKE_DIRECTORY ${view})
file(GLOB shadowed CONFIGURE_DEPENDS RELATIVE /usr/local/include /usr/local/include/*)
foreach(name boost ${shadowed})
    if(EXISTS /usr/include/${name})
        file(CREATE_LINK /usr/include/${name} ${view}/${name} SYMBOLIC)
    endif()
endforeach()
# Where an older Boost is installed, tools/build.sh has put ours there.
if(EXISTS ${CMAKE_SOURCE_DIR}/build/boost)
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/build/boost/usr/include/boost ${view}/boost SYMBOLIC)
endif()
