#pragma once

#include "engine/scene/Component.h"
#include "game/records/LocalData.h"

namespace Orvane {

/// Shows something of what this device remembers. Each kind follows the part of it that it shows.
class LocalDataDisplayer : public Engine::Component {
public:
    void OnCreated() override;

protected:
    virtual void Display() = 0;

    /// None before the records are there.
    Engine::Share<const LocalSave::LocalData> _localData;

private:
    BOOST_DESCRIBE_CLASS(LocalDataDisplayer, (Component), (), (), ())
};

}  // namespace Orvane
