# All libraries are the system's own, whatever else stands in PATH or was once built by hand.
list(APPEND CMAKE_PREFIX_PATH /usr)

# The compiler looks for headers in /usr/local before it does so in /usr. These are its folders without that one.
set(folders ${CMAKE_CXX_IMPLICIT_INCLUDE_DIRECTORIES})
list(REMOVE_ITEM folders /usr/local/include)
if(EXISTS ${CMAKE_SOURCE_DIR}/build/boost) # where an older one is installed, tools/build.sh has put ours there
    list(PREPEND folders ../boost/usr/include)
endif()
list(JOIN folders " -isystem " folders)
string(APPEND CMAKE_CXX_FLAGS " -nostdinc -nostdinc++ -isystem ${folders}")
