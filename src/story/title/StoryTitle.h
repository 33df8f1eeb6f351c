// The title card that covers the way into a story: its series, its episode and the number of its chapter.
#pragma once
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "master/Row.h"
#include "master/StoryRows.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::Story {

class BaseStoryTitle : public Nuvo::UI::LongLoadingPanel {
  public:
    bool IsHideActiveSelf() const override { return false; }  // it has a fade of its own
    Task<> OnShowTask() override;
    Task<> OnHideTask() override;
    DESCRIBED

  protected:
    virtual std::string GetSeriesIconPath(ESeries series) const = 0;
    virtual std::string GetSeriesNameIconPath(ESeries series) const = 0;
    virtual std::string GetChapterNumIconPath(int num) const = 0;

  private:
    void LoadArt(const Row<MStory>& mStory);
    void ShowChapter(int chapter);
    engine::Tween FadeTo(float alpha);

    Ref<engine::Image> seriesIcon, seriesTitle, episodeTitle, magicCircle;
    Ref<engine::Label> seriesText, episodeText;
    std::vector<Ref<engine::Image>> chapterNumber;  // the units first
    Ref<Node> chapterRT;
    Ref<engine::CanvasGroup> canvasGroup;
};

class StoryTitle final : public BaseStoryTitle {
  public:
    DESCRIBED

  private:
    std::string GetSeriesIconPath(ESeries series) const override;
    std::string GetSeriesNameIconPath(ESeries series) const override;
    std::string GetChapterNumIconPath(int num) const override;
};

// Of an episode that tells what might have been.
class IfStoryTitle final : public BaseStoryTitle {
  public:
    DESCRIBED

  private:
    std::string GetSeriesIconPath(ESeries series) const override;
    std::string GetSeriesNameIconPath(ESeries series) const override;
    std::string GetChapterNumIconPath(int num) const override;
};

}  // namespace ZQ::Story
