/*
 * Fills the heading and the picture of a notice, for the list and its detail alike, and opens the
 * detail on a click. The notice travels through NewsDetailDC, which must be set before the panel
 * is shown because the panel reads it there.
 */
#include "menu/news/NewsCell.h"

#include "frame/time/GameTime.h"
#include "master/Localized.h"
#include "menu/news/NewsDetailPanel.h"
#include "ui/panels/PanelController.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::News {

DESCRIBE_LAYOUT(NewsDetailHeader, Component, FIELDS(m_catgory, m_title, m_date, ribbon, ribbonColors), ACTIONS())
DESCRIBE_LAYOUT(NewsCell, Component, FIELDS(heading, m_image), ACTIONS(OnClick))

static Task<> ShowWhenLoaded(Ref<engine::Image> image, std::string address) {
    const auto picture = co_await Nuvo::UI::Utility::ImageUtility::LoadTaskUrl(image, std::move(address));
    // Another picture may have been asked for while this one loaded; only the one that the image
    // now holds makes it visible.
    if (picture && picture == image->Shown()) image->node->SetActive(true);
}

void ShowNoticePicture(Ref<engine::Image> image, const std::string& address) {
    image->node->SetActive(false);
    if (address.empty()) return Nuvo::UI::Utility::ImageUtility::LoadAsync(image, {});  // drops what is on its way
    engine::InScope in(image->scope);
    Go(ShowWhenLoaded(image, address));
}

void NewsDetailHeader::SetData(const SysNotificationInfo& info) {
    // The type is padded to three digits: 3 looks up NewsCellCategory_003.
    m_catgory->text = Localized(engine::Format("NewsCellCategory_{0:D3}", info.NotificationType));
    m_title->text = Localized(info.Title);
    m_date->text = engine::Format("{0:yyyy/MM/dd HH:mm}", GameEngine::GameTime::TimestampToDateTime(info.StartAt));
    // Types count from 1 and colors from 0. A type of 0 wraps round to a huge index, fails the
    // check and leaves the ribbon's color as it was.
    if (const auto category = std::size_t(info.NotificationType - 1); category < ribbonColors.size())
        ribbon->color = ribbonColors[category];
}

void NewsCell::Initialize(Notice info) {
    m_newsInfo = std::move(info);
    heading->SetData(*m_newsInfo);
    ShowNoticePicture(m_image, m_newsInfo->Image);
}

void NewsCell::OnClick() {
    NewsDetailDC::Instance().NewsInfo = m_newsInfo;
    PanelController::Show<NewsDetailPanel>();
}

}  // namespace ZQ::News
