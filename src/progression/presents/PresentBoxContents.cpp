/*
 * Binds the fields of four small present layouts, and fills one of them with rows that all show
 * the same placeholder image.
 */
#include "progression/presents/PresentBoxContents.h"

#include "content/Res.h"
#include "ui/widgets/ImageUtility.h"

namespace ZQ::PresentBox {

DESCRIBE_LAYOUT(PreBoxRecItem, Component, FIELDS(Icon), ACTIONS())
DESCRIBE_LAYOUT(PresentBoxAllReceiveDialog, Nuvo::UI::ChildPanel, FIELDS(Content), ACTIONS())
DESCRIBE_LAYOUT(PresentBoxSaveUpperLimitDialog, Nuvo::UI::ChildPanel, FIELDS(CheckBtn), ACTIONS())
DESCRIBE_LAYOUT(PresentInfoDialog, Nuvo::UI::ChildPanel, FIELDS(Icon, TitleText, DesText), ACTIONS())

void PresentBoxAllReceiveDialog::OnShow() {
    constexpr int Rows = 20;
    // A row that can't be instantiated is passed over, since its Icon is needed for the image.
    for (int i = 0; i < Rows; ++i)
        if (const auto row = Nuvo::Res::Instantiate<PreBoxRecItem>(Content))
            Nuvo::UI::Utility::ImageUtility::Load(row->Icon, "Images/dummy_friend_icon_120");
}

}  // namespace ZQ::PresentBox
