// The single entry to all screens: opens, returns, refreshes and finds panels, and controls the loading overlays.
//
//     PanelController::Show<ShopPanel>();
//     auto panel = co_await PanelController::ShowTask<ShopPanel>();
//
// Opening and returning are queued and happen one after another, behind the input guard. Toggle acts at once and leaves
// no place to return to. None stands for a panel that could not be shown.
#pragma once
#include "ui/panels/InputGuard.h"
#include "ui/panels/PanelRoot.h"

namespace Nuvo::UI {

struct ReturnOptions {
    bool isForceHide = false;  // closes a master panel too
    bool isFirst = false;      // before all that waits in the queue
    int record = 0;            // closes only the panel with this place in the return list, or nothing
};

class PanelController {
  public:
    // Builds the root. An old one stays, or goes when isReset is set. False when nothing changed.
    static bool Init(bool isReset = false);
    static void Destroy();
    // There is a root, and it is switched on; the other one switches it, with all that it shows.
    static bool IsActive();
    static void IsActive(bool value);

    // ---- opening ----
    // The callback runs once the panel has come in. What is seen from its first frame on is handed over before, and read
    // in its OnShow.
    template <class TPanel>
    static void Show(std::function<void(Ref<TPanel>)> callback = nullptr) {
        Open(&panelOf<TPanel>, nullptr, [callback = std::move(callback)](Ref<BaseViewPanel> panel) {
            if (callback) callback(As<TPanel>(panel));
        });
    }
    template <class TPanel>
    static Task<Ref<TPanel>> ShowTask() {
        return engine::FromCallback<Ref<TPanel>>([](engine::Callback<Ref<TPanel>> end) {
            Open(&panelOf<TPanel>, nullptr, [end](Ref<BaseViewPanel> panel) { end(As<TPanel>(panel)); });
        });
    }
    static Task<Ref<BaseViewPanel>> ShowTask(PanelId type);
    // A dialog frame with what its data says. It counts as shown as soon as its content begins to load.
    static void Show(std::shared_ptr<BaseParentData> data, std::function<void(Ref<ParentPanel>)> callback = nullptr);
    static Task<Ref<ParentPanel>> ShowTask(std::shared_ptr<BaseParentData> data);

    // ---- returning ----
    using ReturnOptions = Nuvo::UI::ReturnOptions;
    // The callback gets whether another screen is shown again.
    static void Return(ReturnOptions options = {}, std::function<void(bool)> callback = nullptr);
    static Task<bool> ReturnTask(ReturnOptions options = {});
    // Back to the first screen.
    static void FullReturn(std::function<void(bool)> callback = nullptr);
    // What the back key does: the top panel's own way to return, and nothing while a screen is on its way. False when
    // there is nothing to return from.
    static bool Back();
    static void UpdatePanel();

    // ---- at once, beside the queue ----
    template <class TPanel>
    static Task<Ref<TPanel>> ToggleTask(bool value) {
        return Finish<TPanel>(ToggleLayer(&panelOf<TPanel>, value));
    }
    template <class TPanel>
    static void Toggle(bool value) {
        Go(ToggleLayer(&panelOf<TPanel>, value));
    }
    template <class TPanel>
    static Ref<TPanel> Get() {
        return As<TPanel>(Find(&panelOf<TPanel>));
    }
    static Ref<BaseViewPanel> Find(PanelId type);
    template <class TPanel = LoadingPanel>
    static void HideLoading() {
        if (auto root = Root()) root->Layer(TPanel::Layer).template HideEach<TPanel>();
    }
    static void HideShortLoading() { HideLoading<ShortLoadingPanel>(); }
    static void HideLongLoading() { HideLoading<LongLoadingPanel>(); }
    // Shows or hides everything below the story's stage at once.
    static void ActiveLayer(bool value);
    static bool IsActiveLayer();
    // Destroys idle panels; with isForce all of them, and every place to return to.
    static void Clean(bool isForce = false);

    // ---- questions ----
    static bool IsLongLoading();
    static bool IsLongLoadingLeaving();  // it is still to be seen, but on its way out
    // Lets the animations of long loading panels begin again, after a scene has been loaded.
    static void ReActiveLongLoading();
    static int TransitionPanelCount();
    // It is the last screen of the return list.
    template <class TPanel>
    static bool IsOnTop() {
        return Top() == &panelOf<TPanel>;
    }
    static int StackActionCount();
    static int OpenDialogs();
    // The player is asked about a failed request, or is about to be; it stands as soon as it can be answered.
    static bool HasQuestion();
    static bool IsQuestionStanding();
    static bool IsGuard() { return InputGuard::Stands(); }
    static void UpdateGuard();
    // Requests run whose answers panels wait for.
    static bool IsSendApi();
    // Every show is followed by a clean-up of idle panels.
    static bool IsAutoClean();
    // The panels that shows and returns end on; may be none.
    static Signal<Ref<BaseViewPanel>>& CurrentPanel();

    class Hold {
      public:
        explicit Hold(int ScreenStack::*counter);
        Hold(const Hold&) = delete;
        ~Hold();

      private:
        Ref<PanelRoot> root;
        int ScreenStack::*counter;
    };
    // While it stands, no further screen action begins.
    struct Block : Hold {
        Block() : Hold(&ScreenStack::blocks) {}
    };
    // While it stands, a screen will come by itself as soon as the others have gone, and it stays dark for it.
    struct Comer : Hold {
        Comer() : Hold(&ScreenStack::comers) {}
    };

  private:
    static Ref<PanelRoot> Root();
    static PanelId Top();
    static void Open(PanelId type, std::shared_ptr<BaseParentData> data, ScreenStackInfo::Callback callback);
    static void QueueReturn(ScreenStackInfo info, bool isFirst, std::function<void(bool)> callback);
    static Task<Ref<BaseViewPanel>> ToggleLayer(PanelId type, bool value);
    template <class TPanel>
    static Ref<TPanel> As(const Ref<BaseViewPanel>& panel) {
        return dynamic_cast<TPanel*>(panel.Get());
    }
    template <class TPanel>
    static Task<Ref<TPanel>> Finish(Task<Ref<BaseViewPanel>> task) {
        Ref<BaseViewPanel> panel = co_await task;
        co_return As<TPanel>(panel);
    }
};

}  // namespace Nuvo::UI

using Nuvo::UI::PanelController;
