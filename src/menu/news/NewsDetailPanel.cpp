/*
 * Fills the dialog from the notice left in NewsDetailDC, with the heading and picture code of the
 * list's cells.
 */
#include "menu/news/NewsDetailPanel.h"

#include "frame/texts/StringUtility.h"
#include "ui/Hooks.h"
#include "ui/application/ImageShare.h"

namespace ZQ::News {

DESCRIBE_LAYOUT(NewsDetailPanel, Nuvo::UI::DialogPanel,
                FIELDS(m_newsDetailHeader, m_text, m_image, m_scrollRect, m_urlLinkBtn), ACTIONS(OnLink))

static std::string WithPlainLineBreaks(std::string text) {
    // A pair of \r\n and a lone \r each become one \n, so "a\r\nb\rc" turns into "a\nb\nc".
    for (std::size_t at = 0; (at = text.find('\r', at)) != text.npos; ++at)
        text.replace(at, text.compare(at, 2, "\r\n") == 0 ? 2 : 1, "\n");
    return text;
}

void NewsDetailPanel::OnShow() {
    const Notice notice = NewsDetailDC::Instance().NewsInfo;
    // Coming back from another panel keeps the text and the place to which the player had
    // scrolled.
    if (!notice || isReturn()) return;
    m_newsDetailHeader->SetData(*notice);
    m_text->text = WithPlainLineBreaks(notice->Content);
    m_scrollRect->StopMovement();
    m_scrollRect->content->SetAnchoredPosition({});
    ShowNoticePicture(m_image, notice->Image);
    m_url = notice->LinkUrl;
    m_urlLinkBtn->SetActive(!Nuvo::StringUtility::IsBlank(m_url));
}

void NewsDetailPanel::OnLink() {
    engine::The<UiHooks>().playSound("se_common_positive");
    UrlUtility::OpenUrl(m_url);
}

}  // namespace ZQ::News
