#pragma once

#include "foundation/base/Singleton.h"
#include "foundation/registries/Registries.h"
#include "foundation/screens/CloudsScreen.h"
#include "foundation/screens/NavigationModel.h"
#include "foundation/screens/ScreenArgument.h"

namespace game {

// The hub of all screens and popups; everything opens them here, by type. Its object carries them all. What is shown
// when is decided by `NavigationModel`.
//
//     Screens::Instance().ShowPopup(ScreenType::Settings);
//     Screens::Instance().ShowPopup(BuyBoosterData{BoosterType::Hammer}); // see ScreenArgument.h
//
// A screen lies in scenes/Screens/ in a file named after its type, which is read when the screen is first asked for.
// Only those that must listen before they are seen stand in a scene, or in the list of scenes to load with it.
class Screens : public engine::Component, private NavigationStage {
public:
    // Of the scenes that are loaded. Where there is no interface, nothing appears.
    static Screens& Instance() { return TheOne<Screens>::Here().OrStandIn(); }

    void AddScreen(ScreenBase& screen, bool destroyParent);
    void AddCloudsScreen(game::CloudsScreen& screen) { cloudsScreen = screen; }
    game::CloudsScreen* CloudsScreen() const { return cloudsScreen.Get(); }

    // Null where there is none of this type.
    ScreenBase* GetScreen(ScreenType screenType) const;
    template <class T> T* GetScreen(ScreenType screenType) const {
        ScreenBase* screen = GetScreen(screenType);
        return screen ? screen->As<T>() : nullptr;
    }

    ScreenType CurrentScreen() const { return navigation.CurrentScreen(); }
    int ActivePopupsCount() const { return navigation.ActivePopupsCount(); }

    void ShowScreen(ScreenType screenType, bool writeInHistory) {
        navigation.ShowScreen(screenType, {}, writeInHistory);
    }
    template <ScreenArgument Data> void ShowScreen(const Data& data, bool writeInHistory) {
        navigation.ShowScreen(Data::screen, data, writeInHistory);
    }
    void CloseCurrentScreen() { navigation.CloseCurrentScreen(); }
    void ClearHistory() { navigation.ClearHistory(); }

    // With `insert` right behind the visible popup, else after all that wait.
    void ShowPopup(ScreenType screenType, bool insert = false) { navigation.ShowPopup(screenType, {}, insert); }
    template <ScreenArgument Data> void ShowPopup(const Data& data, bool insert = false) {
        navigation.ShowPopup(Data::screen, data, insert);
    }
    // One of several screens that take the same record, such as the popups of offers.
    template <class Data> void ShowPopup(ScreenType screenType, const Data& data) {
        navigation.ShowPopup(screenType, data, false);
    }
    void ClosePopup() { navigation.ClosePopup(); }
    void HidePopup(ScreenType screenType) { navigation.HidePopup(screenType); }
    void CloseAll() { navigation.CloseAll(); }
    // Not during a level.
    void ShowEventPopup(ScreenType screenType);

    void Awake();

    template <class V> static void Fields(V& v) { v("screensToLoad", &Screens::screensToLoad); }
    template <class V> static void Operations(V& v) {
        v("ShowPopup", &Screens::OpenPopup);
        v("ClosePopup", &Screens::ClosePopup);
        v("CloseCurrentScreen", &Screens::CloseCurrentScreen);
        v("CloseAll", &Screens::CloseAll);
    }

private:
    ScreenBase* FindScreen(ScreenType screenType) const;
    void LoadUIScenes();
    void OpenPopup(ScreenType screenType) { ShowPopup(screenType); }
    engine::Routine NextPopup();

    // --- what the navigation does
    bool Has(ScreenType screen) const override { return GetScreen(screen); }
    bool IsShown(ScreenType screen) const override { return GetScreen(screen)->IsShow(); }
    void Show(ScreenType screen, const std::any& data) override { GetScreen(screen)->Show(data); }
    void Hide(ScreenType screen) override { GetScreen(screen)->Hide(); }
    void HideAllBut(ScreenType screen) override;
    void ShowClouds(bool on) override;
    ScreenType HomeScreen() const override;
    void PopupShown() override;
    void PopupHidden() override;
    void AwaitNextPopup() override { Run(NextPopup()); }

    NavigationModel navigation{*this};
    engine::Ref<ScenesLoadResources> screensToLoad;
    std::vector<engine::Ref<ScreenBase>> screens;
    engine::Ref<game::CloudsScreen> cloudsScreen;
};

} // namespace game
