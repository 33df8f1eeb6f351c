// The one screen between the title and the game: brings the downloadable content up to date. The townspeople introduce
// themselves meanwhile, and the first time the opening movie plays. With nothing to fetch the game is entered at once.
#pragma once
#include "content/assets/AssetBundleManager.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/Row.h"
#include "master/SystemRows.h"
#include "ui/loading/LoadingBar.h"
#include "ui/movies/ZQCueMoviePlayer.h"
#include "ui/panels/PanelKinds.h"
#include "ui/sound/SoundVariants.h"

namespace ZQ::Downloading {

class DownloadingPanel : public Nuvo::UI::ViewPanel {
  public:
    static constexpr bool IsMasterPanel = true;

    void OnInit() override;
    void OnLateUpdate() override;

    // Asks how much there is to fetch, and goes on from there.
    void OnCheckFileHash();
    void OnDownload();
    void OnDownload(std::function<void(bool isSuccess)> callback);
    static std::string ToSizeFormat(std::int64_t size);
    DESCRIBED

  private:
    // ---- the download ----
    Task<> CheckFileHash();
    Task<> StartAutoDownload();
    void IDonwloadProgress(const Nuvo::AssetBundleDownloadProgress& progress);
    void mCallback(bool isSuccess);
    Task<> toInGame();

    // ---- questions ----
    void OnUpdateDialog(std::int64_t size);
    void OnDownloadErrorDialog();
    void OnDownloadConfigErrorDialog();

    // ---- the opening movie ----
    bool IsMovieDue() const;
    void PlayMovie();
    Task<> FinishMovie();

    // ---- who introduces themselves ----
    void DownloadSelect(bool isRight);
    void SetDownloadUGUI(int index, bool isForce);
    void SetDownloadAnimation(bool isForce);
    void SetPicture();
    void SetTexts();
    engine::Tween TweenColors();
    engine::Tween TweenContent(float from, float to);

    Ref<Loading::LoadingBar> loadingBar;
    Ref<Node> movieParent, arrow;
    Ref<ZQCueMoviePlayer> moviePlayer;  // the template
    Ref<engine::Label> characterName, characterRubi, characterCv, characterDescription;
    Ref<engine::Image> characterImage, introBaseImage, introImage, frameImage;
    Ref<engine::CanvasGroup> textGroup;
    Ref<Sound::SoundVoice> voice;

    std::function<void(bool)> m_OnCallback;
    bool m_IsDLFlg = false;     // a download runs
    bool m_IsDataOnly = false;  // it is so small that nobody was asked

    Ref<ZQCueMoviePlayer> videoPlayer;
    bool isPlayingVideo = false, isStartVoice = false;

    std::vector<Row<MDownloading>> mDownloadingList;
    int DownloadingIndex = 0;
    float fadeDuration = 0.5f, autoDelay = 10;
    double moveTime = 0;
    bool canMove = false;
    engine::Tween fadeTween;
};

}  // namespace ZQ::Downloading
