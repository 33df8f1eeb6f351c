// One notice in the list of news, and the heading that it shares with its detail.
#pragma once
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "protocol/EventRecords.h"

namespace ZQ::News {

using Notice = std::shared_ptr<SysNotificationInfo>;

// Shows the picture at that address once it has come; an empty address hides it.
void ShowNoticePicture(Ref<engine::Image> image, const std::string& address);

// Category, title and date.
class NewsDetailHeader : public Component {
  public:
    void SetData(const SysNotificationInfo& info);
    DESCRIBED

  private:
    Ref<engine::Label> m_catgory, m_title, m_date;
    Ref<engine::Image> ribbon;
    std::vector<engine::Color> ribbonColors;  // one for each category
};

class NewsCell : public Component {
  public:
    void Initialize(Notice info);
    DESCRIBED

  private:
    void OnClick();
    Ref<NewsDetailHeader> heading;
    Ref<engine::Image> m_image;
    Notice m_newsInfo;
};

}  // namespace ZQ::News
