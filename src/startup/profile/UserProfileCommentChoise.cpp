/*
 * Creates the comment rows once and keeps them until Close; a tap emits the row's comment through
 * CommentSubject. Set takes all highlights away and ChockCurrentCmtColor only adds one, so they
 * have to be called in that order.
 */
#include "startup/profile/UserProfileCommentChoise.h"

#include "content/Res.h"
#include "frame/log/GDebug.h"
#include "ui/texts/EnumExtensions.h"

namespace ZQ::UserProfile {

DESCRIBE_LAYOUT(PickItem, Nuvo::UI::UIComponent, FIELDS(Btn, selectedImage), ACTIONS())
DESCRIBE_LAYOUT(PickLine, PickItem, FIELDS(lineImage), ACTIONS())
DESCRIBE_LAYOUT(UserProfileCmtItem, PickLine, FIELDS(), ACTIONS())
DESCRIBE_LAYOUT(UserProfileCommentChoise, Nuvo::UI::UIComponent, FIELDS(content), ACTIONS())

void UserProfileCommentChoise::Set() {
    for (auto& item : commentList) item->Highlight(false);
    if (!commentList.empty()) return;
    for (auto comment : {EPlayerComment::DEFAULT, EPlayerComment::COMMENT_01, EPlayerComment::COMMENT_02}) {
        auto item = Nuvo::Res::Instantiate<UserProfileCmtItem>(content);
        if (!item) continue;
        item->Comment = comment;
        // COMMENT_02 comes last in the loop, so it is the one without a line below.
        item->Set(EnumExtensions::Text(comment), comment != EPlayerComment::COMMENT_02, [this, comment] {
            GDebug::Trace.LogFormat("comment : {0}", engine::NameOf(comment));
            CommentSubject.Emit(comment);
        });
        commentList.push_back(item);
    }
}

void UserProfileCommentChoise::ChockCurrentCmtColor(EPlayerComment chosen) {
    for (auto& item : commentList)
        if (item->Comment == chosen) item->Highlight(true);
}

void UserProfileCommentChoise::Close() {
    // The empty list is what makes the next Set build the rows again; with old entries in it, Set
    // would return early.
    commentList.clear();
    content->DestroyChildren();
}

}  // namespace ZQ::UserProfile
