#pragma once

#include "engine/scenes/Templates.h"
#include "foundation/base/Singleton.h"

namespace game {

// A sheet of settings that designers fill in and the game only reads: which template shows which reward, which curve
// moves what. It is a component in the file that the first scene loads, so its fields may hold whatever a scene can.
class ConfigAsset : public engine::Component {};

// The only place where the configuration assets are registered.
class ConfigAssetsManager : public Singleton<ConfigAssetsManager> {
public:
    std::vector<engine::Ref<ConfigAsset>> configAssets;

    // The first that is a T, or null.
    template <class T> T* GetConfigAsset() const {
        for (const auto& asset : configAssets)
            if (T* found = asset ? asset->As<T>() : nullptr) return found;
        return nullptr;
    }

    template <class V> static void Fields(V& v) { v("configAssets", &ConfigAssetsManager::configAssets); }
};

// Base of each kind of configuration asset: `RewardsResources::Instance().GetRewardTemplate(...)`. One with a `sheet`,
// the address of its template, needs no entry in that list: it is read when it is first asked for.
template <class T> class ResourcesManager : public ConfigAsset {
public:
    // An empty sheet as long as none of this kind is registered; then it is searched for again.
    static T& Instance() {
        auto& one = TheOne<T>::Here();
        if (T* found = one.component ? nullptr : Find()) one.component = *found;
        return one.OrStandIn();
    }

private:
    static T* Find() {
        if (T* registered = ConfigAssetsManager::Instance().template GetConfigAsset<T>()) return registered;
        if constexpr (requires { T::sheet; }) {
            auto& world = engine::World::Current();
            engine::Object* made = world.Get<engine::Templates>().Make(T::sheet);
            if (made) world.Persist(*made);
            return made ? made->Get<T>() : nullptr;
        }
        return nullptr;
    }
};

} // namespace game
