/*
 * Builds a small layout from a template and calls its parts directly, without taps, to see that
 * they find their nodes by name and change them; the component types have to be registered before
 * the template that names them is read.
 */
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "friends/list/FriendParts.h"
#include "support/TestApp.h"

using namespace engine;
using namespace ZQ::Friend;

TEST(FriendParts, ALayoutCanHoldThem) {
    TestApp app;
    The<ComponentTypes>().Add<FriendDialogTab, PopUpFriendRecevieItem, Image, Label>();
    The<Templates>().Read("Prefabs/Test/Parts", R"({ "FriendDialogTab": {}, "children": [
        { "name": "UnSelectImage", "active": false }, { "name": "UnSelectText" }, { "name": "SelectImage" },
        { "name": "Line", "PopUpFriendRecevieItem": {},
          "children": [ { "name": "PresentIcon", "Image": {} }, { "name": "PresentNum", "Label": {} } ] } ] })");
    const auto root = The<Templates>().Instantiate("Prefabs/Test/Parts", The<World>().Root());
    // UnSelectImage starts inactive in the template, so finding it active shows that the call
    // reached it.
    root->Get<FriendDialogTab>()->AllUnSelectState();
    EXPECT_TRUE(root->Find("UnSelectImage")->IsActive());
    EXPECT_FALSE(root->Find("SelectImage")->IsActive());
    root->Get<FriendDialogTab>()->SetSelectActive();
    EXPECT_TRUE(root->Find("SelectImage")->IsActive());

    root->GetInChildren<PopUpFriendRecevieItem>()->OnRecevieButton();
    // The line has to be gone after one frame, and without a report.
    app.Frames();
    EXPECT_FALSE(root->Find("Line"));
    EXPECT_TRUE(app.reports.empty());
}
