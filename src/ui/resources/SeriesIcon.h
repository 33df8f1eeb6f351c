// The badge of a series of stories, with a book on it where there is something to read.
#pragma once
#include "master/Enums.h"
#include "ui/resources/IconBase.h"

namespace ZQ {

class SeriesIcon final : public IconBase {
  public:
    static Ref<SeriesIcon> Create(Ref<Node> parent);
    // Both leave the badge switched off: whoever uses it switches it on where there is a series.
    // `position`: where the picture is moved to when it has come.
    void Set(ESeries newSeries, bool isBookIconPath, bool bookEnable,
             std::optional<engine::Vec3> position = std::nullopt);
    void Set(int mStoryId, bool bookEnable);
    void SetSeriesIconZero();
    bool Interactable() const override;
    void SetInteractable(bool on) override;

    ESeries series{};
    DESCRIBED

  private:
    Task<> Load(std::string path, std::optional<engine::Vec3> position);
    Ref<engine::Image> m_BookImg, m_SeriesIcon;
    Ref<UIMaskDisableGroup> uiMaskDisableGroup;
};

}  // namespace ZQ
