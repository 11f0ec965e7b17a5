// Boost.JSON comes without a library to link: its code is compiled here, once.
#include <boost/json/src.hpp>
