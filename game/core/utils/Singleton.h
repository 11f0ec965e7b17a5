#pragma once

#include "engine/scene/Object.h"

namespace Orvane::Utils {

/// A component of which only one lives at a time, where everybody finds it:
///
///     class RaceManager : public Singleton<RaceManager> { ... };
///     if (RaceManager* race = RaceManager::Instance()) race->Stop();
template <class T>
class Singleton : public Engine::Component {
public:
    /// None before it is created and once it is destroyed.
    static T* Instance() { return _instance.Get(); }

    /// A later one takes itself away, without a call of AwakeSingleton.
    void OnCreated() final {
        if (_instance) return Destroy();
        _instance = static_cast<T*>(this);
        if (DontDestroyOnLoad) GetObject().SurviveSceneLoads();
        AwakeSingleton();
    }

    bool DontDestroyOnLoad = false;

protected:
    /// Takes the place of OnCreated.
    virtual void AwakeSingleton() {}

private:
    static inline Engine::Ref<T> _instance;

    BOOST_DESCRIBE_CLASS(Singleton, (Component), (DontDestroyOnLoad), (), ())
};

}  // namespace Orvane::Utils
