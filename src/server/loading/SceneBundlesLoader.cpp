/*
 * Gathers what the map needs and brings it strictly in order: scenes, then buttons, then the land
 * of the player's place. Each step hands a callback to the assets loader and waits until that
 * callback sets the shared `stepDone`, which is why steps must not run side by side. When nothing
 * is missing, completion is reported within the call itself.
 */
#include "server/loading/SceneBundlesLoader.h"

#include "engine/Object.h"
#include "foundation/dialogs/InfoWindow.h"
#include "foundation/localization/LocalizationService.h"
#include "foundation/registries/Registries.h"
#include "playerdata/UserDataManager.h"
#include "server/client/NetworkHelper.h"
#include "server/loading/AssetBundlesLoader.h"

namespace game {

using namespace engine;

static const Register<SceneBundlesLoader> known;

void SceneBundlesLoader::Load() {
    isDone = false;
    loadingInProcess = true;
    progress = 0;
    LoadRequiredScenes([this] { Done(); }, false);
}

void SceneBundlesLoader::LoadRequiredScenes(std::function<void()> whenComplete, bool skip) {
    // The callback and flags are replaced before the old job is stopped, so a run that is cut
    // short never calls its own callback.
    onComplete = std::move(whenComplete);
    skipLoadOnFail = skip;
    showSlider = false;
    RequiredAssetsData data = RequiredAssetsManager::GetRequiredAssetsDataPaths();
    int location = MetaBackgroundsResources::Instance()
                       .GetBackGroundDataByLevel(UserDataManager::UserData().gameLevel)
                       .backgroundViewNumber;
    // Any required scene or button starts the job, even if it is loaded already; the steps then
    // finish quickly by themselves.
    bool complete = data.requiredScenes.empty() && data.requiredButtons.empty() &&
                    AssetBundlesLoader::Instance().Location(location);
    if (load) load->Stop();
    if (!complete)
        load = Run(Bring(std::move(data), location));
    else if (onComplete)
        onComplete();
}

// The data is taken by value because the coroutine goes on after the caller has returned; the
// references below point into its own frame.
Routine SceneBundlesLoader::Bring(RequiredAssetsData data, int location) {
    const auto& scenes = data.requiredScenes;
    for (size_t i = 0; i < scenes.size(); ++i) {
        Step step{i, scenes.size()};
        co_await BringScene(scenes[i].first, scenes[i].second, step);
    }
    const auto& buttons = data.requiredButtons;
    for (size_t i = 0; i < buttons.size(); ++i) {
        Step step{i, buttons.size()};
        co_await BringButton(buttons[i].first + buttons[i].second, step);
    }
    co_await BringLocation(location);
    if (onComplete) onComplete();
}

Routine SceneBundlesLoader::BringScene(std::string group, std::string scene, Step step) {
    auto& loader = AssetBundlesLoader::Instance();
    if (!loader.HasScene(group, scene)) co_return; // asking again wouldn't bring it
    auto showPart = [this, step](uint64_t, float part) { ShowPart(step, part); };
    // The assets loader may finish after this component is gone, so the callback holds a `Ref` and
    // checks it first.
    auto finish = [self = Ref(*this)](bool loaded) {
        if (!self) return;
        self->stepDone = true;
        self->stepFailed = !loaded;
    };
    while (true) {
        // Must be cleared before the call: for a scene that is loaded already `finish` runs inside
        // `LoadScene`, and clearing afterwards would wait forever.
        stepDone = false;
        loader.LoadScene(group, scene, finish, showPart);
        co_await Until([this] { return stepDone; });
        if (!stepFailed || skipLoadOnFail) break;
        // The same flag now waits for the player's answer. Closing the window counts as well as
        // asking again, and both lead to another try.
        stepDone = false;
        auto again = [self = Ref(*this)] {
            if (self) self->stepDone = true;
        };
        NetworkHelper::Instance().ShowNoInternetConnectionWindow(again);
        auto& window = InfoWindow::Instance();
        co_await Until([&] { return stepDone || !window.IsShow(); });
    }
    ShowPart(step, 1);
}

Routine SceneBundlesLoader::BringButton(std::string address, Step step) {
    stepDone = false;
    auto showPart = [this, step](uint64_t, float part) { ShowPart(step, part); };
    // A button that can't be had arrives as null and is passed over: the step ends either way,
    // without a retry.
    auto finish = [self = Ref(*this)](const Object*) {
        if (self) self->stepDone = true;
    };
    AssetBundlesLoader::Instance().LoadTemplate(address, finish, showPart);
    co_await Until([this] { return stepDone; });
    ShowPart(step, 1);
}

Routine SceneBundlesLoader::BringLocation(int location) {
    stepDone = false;
    // The land's real length is passed on, so this step can show megabytes, and it goes past
    // `ShowPart` and its `showSlider` check.
    auto showPart = [self = Ref(*this)](uint64_t length, float part) {
        if (self) self->loadingSlider->ShowProgress(length, part, Localize("Resources"));
    };
    auto finish = [self = Ref(*this)] {
        if (self) self->stepDone = true;
    };
    AssetBundlesLoader::Instance().LoadLocation(location, finish, showPart);
    co_await Until([this] { return stepDone; });
}

void SceneBundlesLoader::ShowPart(Step step, float part) {
    // Once one part was seen strictly between 0 and 1, the bar stays in use for the following
    // steps until the next `LoadRequiredScenes`.
    showSlider |= part > 0 && part < 1;
    if (!showSlider) return;
    // The second of four steps at half gives (1 + 0.5) / 4 = 0.375. Scenes and buttons are counted
    // apart, so the bar starts anew with the buttons.
    float all = (static_cast<float>(step.index) + part) / static_cast<float>(step.count);
    loadingSlider->ShowProgress(0, all, Localize("Resources"));
}

} // namespace game
