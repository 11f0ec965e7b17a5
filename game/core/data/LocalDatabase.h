#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"

namespace Orvane {

/// A catalogue that is authored with the game rather than published.
template <class T>
class LocalDatabase : public Engine::DataAsset {
public:
    std::vector<T> Items;

private:
    BOOST_DESCRIBE_CLASS(LocalDatabase, (Engine::DataAsset), (Items), (), ())
};

}  // namespace Orvane
