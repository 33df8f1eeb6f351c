// One notice in full: its text, its picture, and the way to its page in the web.
#pragma once
#include "engine/canvas/ScrollView.h"
#include "frame/single/DataController.h"
#include "menu/news/NewsCell.h"
#include "ui/panels/PanelKinds.h"

namespace ZQ::News {

struct NewsDetailDC : Nuvo::DataController<NewsDetailDC> {
    Notice NewsInfo;
};

class NewsDetailPanel : public Nuvo::UI::DialogPanel {
  public:
    void OnShow() override;
    DESCRIBED

  private:
    void OnLink();
    Ref<NewsDetailHeader> m_newsDetailHeader;
    Ref<engine::Label> m_text;
    Ref<engine::Image> m_image;
    Ref<engine::ScrollView> m_scrollRect;
    Ref<Node> m_urlLinkBtn;
    std::string m_url;
};

}  // namespace ZQ::News
