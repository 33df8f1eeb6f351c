// What the commands do to the cast, the backdrop and the panel.
#include "Theatre.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Scenes.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/ParticleSystem.h"
#include "story/drama/character/StoryUnit.h"
#include "story/drama/panel/KyaragekiPanel.h"
#include "story/drama/stage/StorySceneManager.h"

// Plays scripts on a Theatre, stops at chosen moments and reads the scene: animation states,
// positions, things in hands, balloons and the camera. The waits within a test add up, so changing
// one moves the checks after it. Figures go by number: 1 is Marnie, 2 is the one that PUMO_FLY
// moves, 3 is Otto. The last tests build the areas and effects without a script, or call the
// stage's camera and a StoryUnit directly with a skip stream of their own.
static float Apart(Vec3 a, Vec3 b) { return (a - b).Length(); }

TEST(DramaCast, OverlappingWalksEndInIdleWithTheLastOne) {
    Theatre t;
    ASSERT_TRUE(
        t.Play("MOVE_CHARACTER Marnie 3 0 1000\n  MOVE_CHARACTER Marnie 1 1 2000\n  PUMO_FLY 0 0 5 2000\n"
               "  MOVE_CHARACTER_POINT Otto 3 2000 isRun\n  ROTATE_CHARACTER Otto 90 1000\nWAIT 9000"));
    t.Wait(1.5);
    // Marnie's first walk was over at 1 s, and its end must not put her to idle while the second
    // goes on until 2 s.
    EXPECT_EQ(t.StateOf(1) + " " + t.StateOf(2) + " " + t.StateOf(3), "walk pumo_float_move walk");
    t.Wait(1);
    EXPECT_EQ(t.StateOf(1) + " " + t.StateOf(2), "stand_idle_base float_idle");
    // Places in a script are scaled and mirrored: 1 across is -1.8 in x, 1 in depth is 2.4 in z.
    EXPECT_LT(Apart(t.Figure(1)->Position(), {-1.8f, 0, 2.4f}), 1e-4);
    EXPECT_LT(Apart(t.Figure(2)->Position(), {0, 5, 0}), 1e-4);
    // The body hangs at height 5, while its shadow stays on the floor.
    EXPECT_NEAR(t.Figure(2)->Find("pumo_shadow")->Position().y, 0, 1e-4);
    EXPECT_LT(Apart(t.Figure(3)->Rotation() * Vec3{0, 0, 1}, {1, 0, 0}), 1e-3);
}

TEST(DramaCast, SitsUntilItsIdleIsCleared) {
    Theatre t;
    ASSERT_TRUE(t.Play("SIT_CHAIR Otto 1\nMOTION Otto CHAIR_NOD\nWAIT 60000 canSkip\nMOTION Otto CLEAR_IDLE\nWAIT 9000",
                       "STORY_NELIA_DINING"));
    const auto shadow = t.Figure(3)->FindDeep("shadow")->Get<engine::MeshRenderer>();
    const float alpha = shadow->tint.a;
    t.Wait(4.5);
    EXPECT_EQ(t.StateOf(3), "chair_nod_male");
    t.Wait(2);
    // After the nod Otto returns to the sitting idle, not the standing one, because SIT_CHAIR's
    // idle has not been cleared yet.
    EXPECT_EQ(t.StateOf(3), "chair_idle_male");
    EXPECT_LT(Apart(t.Figure(3)->Position(), StoryEngine::Instance()->GetChair(1)->Position()), 1e-4);
    EXPECT_EQ(shadow->tint.a, 0);
    t.Tap(1.5);
    EXPECT_EQ(t.StateOf(3), "stand_idle_base");
    EXPECT_NEAR(t.Figure(3)->Position().y, 0, 1e-4);
    // Standing up has to restore the very alpha noted at the start, not just some visible one.
    EXPECT_EQ(shadow->tint.a, alpha);
}

TEST(DramaCast, HoldsThingsAndLoopsUntilTheNodeEnds) {
    Theatre t;
    ASSERT_TRUE(
        t.Play("HOLD_ITEM Marnie WAND_CLEAR\n  HOLD_ITEM Marnie WAND_NELIA\n  MOTION Marnie EAT untilNextNode\n"
               "  HOLD_ITEM Otto SWORD_KESTIN LEFT_HAND removeAfter=2000\n  WAIT 1000\n"
               "HOLD_ITEM Marnie NONE delay=500\nWAIT 9000"));
    const auto held = [&] {
        // The !! turns each reference into a plain bool, true while the thing exists.
        return std::tuple(!!t.Named("telescope"), !!t.Named("wooden_spoon"), !!t.Named("baguette"));
    };
    t.Wait(0.9);
    EXPECT_EQ(held(), std::tuple(true, true, true));
    EXPECT_EQ(t.Named("baguette")->Parent()->name, "L_Hand_Attach");
    EXPECT_EQ(t.StateOf(), "eat");
    t.Wait(0.9);
    // 1.8 s in, the second step has run since 1 s, and its NONE with a delay of 0.5 s has emptied
    // Marnie's hands of both things. Otto's baguette is due to go at 2 s.
    EXPECT_EQ(held(), std::tuple(false, false, true));
    EXPECT_EQ(t.StateOf(), "stand_idle_base");
    t.Wait(0.4);
    EXPECT_EQ(held(), std::tuple(false, false, false));
}

TEST(DramaCast, SleepsAndWakes) {
    Theatre t;
    ASSERT_TRUE(t.Play("NELIA_SLEEP\n  EFFECT Marnie SLEEP\nNELIA_SLEEP wakeUp\nWAIT 9000", "NELIA_ROOM"));
    const auto seen = [&] {
        return std::tuple(t.Figure()->IsActive(), !!t.Named("zq_fnt_00003A1N"), !!t.Named("SleepingNeliaBed"));
    };
    t.Wait(1);
    // The bed stands in for the hidden figure, and the effect asked for meanwhile is not there;
    // waking turns all three around. An ASSERT, because the next line reaches through the bed.
    ASSERT_EQ(seen(), std::tuple(false, false, true));
    EXPECT_TRUE(t.Named("SleepingNeliaBed")->GetInChildren<engine::ParticleSystem>()->IsAlive());
    t.Wait(1);
    EXPECT_EQ(seen(), std::tuple(true, true, false));
}

TEST(DramaCast, ScriptedMotionsKeepTheirTimes) {
    Theatre t;
    ASSERT_TRUE(t.Play("MOTION Marnie CHANGE\nMOTION Marnie RELEASE_VESSIC\nWAIT 9000"));
    const auto inHand = [&](const char* hand) { return t.Figure()->FindDeep(hand)->Children().size(); };
    t.Wait(4.4);
    EXPECT_TRUE(t.Named("postcard_sea"));
    EXPECT_EQ(t.StateOf(), "010941_change1");
    t.Wait(3.6);
    // At 8 s there is one thing in each hand and a line on screen; 0.35 s later the left hand must
    // be empty.
    EXPECT_EQ(std::tuple(inHand("L_Hand_Attach"), inHand("R_Hand_Attach"), t.Said().empty()), std::tuple(1, 1, false));
    t.Wait(0.35);
    EXPECT_EQ(std::tuple(inHand("L_Hand_Attach"), inHand("R_Hand_Attach")), std::tuple(0, 1));
    t.Wait(2);
    EXPECT_EQ(t.StateOf(), "010981_nelia_release8");
    t.Wait(5);
    EXPECT_EQ(t.StateOf(), "010983_nelia_release10");
    t.Wait(4.5);
    // Joined into one string, two checks become one: a line still on screen would show up behind
    // the state's name.
    EXPECT_EQ(t.StateOf() + t.Said(), "stand_idle_base");
    EXPECT_EQ(t.reports, std::vector<std::string>{});
}

TEST(DramaPanel, ABalloonFollowsItsSpeakerAsFarAsTheScreenGoes) {
    Theatre t;
    ASSERT_TRUE(
        t.Play("SAY Marnie Hello\n  MOVE_CHARACTER Marnie -9 0 1000 1000\n  MOVE_CHARACTER Marnie 1 0 1000 3000"));
    const auto rect = t.Named("Fukidashi")->GetRect();
    const float start = rect->AnchoredPosition().x, width = rect->Size().x;
    // Places count from the middle of the canvas. A centre at half the width less 60 puts the
    // balloon's left edge 60 to the left of the middle.
    EXPECT_NEAR(start, width / 2 - 60, 0.01);
    EXPECT_EQ(rect->Size().y, 146);
    t.Wait(2.5);
    // -960 is the left edge of a canvas 1920 wide; the speaker has walked on beyond it, and the
    // balloon stops there.
    EXPECT_NEAR(rect->AnchoredPosition().x - width / 2 - 14, -960, 0.5) << "with the border around the text";
    t.Wait(2);
    // The camera shows 8 units over a height of 1080, so 1.8 to the side is 1.8 * 1080 / 8 = 243
    // on the canvas.
    EXPECT_NEAR(rect->AnchoredPosition().x - start, 1.8 * 1080 / 8, 0.5);
}

TEST(DramaPanel, TheShadeStaysBetweenTwoStills) {
    Theatre t;
    ASSERT_TRUE(
        t.Play("auto BAMENSHA Cards/card_0009\nWAIT 100\nBAMENSHA Cards/card_0009\nBAMENSHA missing\nWAIT 9000"));
    const auto shade = t.Named("bamenshaBgFade")->Get<engine::Image>();
    t.Wait(9);
    t.Tap(0.1);
    // Watches for 5 s instead of looking once, since a shade that faded out and in again between
    // the stills could pass a single look.
    EXPECT_FALSE(t.Until([&] { return shade->color.a != 0.5f; }, 5));
    t.Tap(0.15);
    t.Tap(0.1);  // completes the slide
    EXPECT_EQ(shade->color.a, 0);
    EXPECT_FALSE(t.Named("Bamensha"));
}

TEST(DramaPanel, ATabletsCanvasIsPutBackAlsoByAnEarlyHide) {
    Theatre t;
    The<engine::Screen>().Set({2048, 1536}, 260);
    // At 0.5 s the canvas has not been refitted yet, at 2 s it has. The second 2.0 shows that the
    // next refit starts from the values put back.
    for (const double shown : {0.5, 2.0, 2.0}) {
        ASSERT_TRUE(t.Play("ZOOM_CAMERA 1.75\nWAIT 60000"));
        const auto canvas = engine::Canvas::Of(*StoryEngine::Instance()->UIPanel()->node);
        t.Wait(shown);
        EXPECT_NEAR(engine::Camera::Main()->orthographicSize, 1.75 + 0.99, 1e-4);
        EXPECT_NEAR(canvas->Scale(), shown > 1.5 ? 1536 / 1080. : 2048 / 1920., 1e-4);
        // The refit changes the scale from 2048 / 1920 = 1.067 to 1536 / 1080 = 1.422. Their ratio
        // is 0.75, so the smaller offset keeps the caption at the same distance in pixels.
        EXPECT_NEAR(t.Named("locationDisplay")->GetRect()->AnchoredPosition().y, shown > 1.5 ? 70 * 0.75 : 70, 0.01);
        StoryEngine::HideUI();
        t.Wait(3);
        EXPECT_NEAR(canvas->Scale(), 2048 / 1920., 1e-4);
    }
}

TEST(DramaPanel, StageAndBalloonFollowTheWindowsShape) {
    Theatre t;
    ASSERT_TRUE(t.Play("parallel ZOOM_CAMERA 3 2500\nSAY Marnie Hello\n  MOVE_CHARACTER Marnie 1 0"));
    // The zoom takes 2.5 s, so the first change of the window comes while it is under way, and it
    // has to arrive at the size for the new shape.
    t.Wait(2);
    const auto camera = engine::Camera::Main();
    const Ref<Node> balloon = t.Named("Fukidashi");
    const auto canvas = engine::Canvas::Of(*balloon);
    const struct {
        engine::Vec2 window;
        float size, scale;
    } cases[] = {{{675, 1350}, 3 + 4.99f * 2.5f - 4, 0.5f},
                 {{2048, 1536}, 3.99f, 1536 / 1080.f},
                 {{800, 600}, 3.99f, 600 / 1080.f},
                 {{1280, 540}, 3, 0.5f}};
    for (auto& [window, size, scale] : cases) {
        The<engine::Screen>().Set(window, 160);
        t.Wait(1);
        EXPECT_NEAR(camera->orthographicSize, size, 0.01) << window.x;
        EXPECT_NEAR(canvas->Scale(), scale, 1e-4) << window.x;
        const float left = engine::Canvas::Where(*balloon)(balloon->GetRect()->Local().min).x;
        // PADDING_WIDTH is in canvas units; times the scale it is in pixels, like the two places
        // it is compared with.
        EXPECT_NEAR(left + Fukidashi::PADDING_WIDTH * scale, camera->ToScreen(t.Figure()->Position()).x, 1) << window.x;
    }
}

TEST(DramaBackdrop, EveryAreaAndEffectCanBeBuilt) {
    Theatre t;
    for (auto& area : NamesOf(EStoryArea{})) {
        const auto name = SceneName::GetSceneName(Story::EnumExtensions::SceneName(EStoryArea(area.value)));
        const auto load = The<engine::Scenes>().Load(name);
        ASSERT_TRUE(t.Until([&] { return load.Done(); }));
        const auto manager = The<engine::World>().Find<StorySceneManager>();
        ASSERT_TRUE(manager) << name;
        manager->SetStoryTime(EStoryTime::NIGHT);
        // The lamps must share their last material with the first one. In an area without lamps
        // the loop does not run, so [0] is not asked of an empty list.
        for (auto& lamp : manager->StreetLights)
            EXPECT_EQ(lamp->model.materials.back(), manager->StreetLights[0]->model.materials.back());
    }
    for (auto& effect : NamesOf(EStoryCharacterEffect{}))
        EXPECT_TRUE(StoryEngine::CreateEffectParticles(EStoryCharacterEffect(effect.value)));
    EXPECT_EQ(t.reports, std::vector<std::string>{});
}

TEST(DramaBackdrop, ASkippedCameraMoveStillArrives) {
    Theatre t;
    ASSERT_TRUE(t.Play("RELEASE_AREA\nWAIT 60000"));
    const auto scene = StoryEngine::Instance()->Scene();
    EXPECT_FALSE(scene->Stage->IsActive());
    const Ref<Node> camera = scene->sceneCamera->node;
    const Vec3 from = camera->Position(), to{1, 2, 3};
    const engine::InScope in(scene->scope);
    const Story::SkipStream skip;
    Go(scene->MoveCameraTo(to, 1, 1.5, skip));
    skip.Send();
    t.Wait(1.4);
    // The skip cuts the 1 s of movement but not the delay of 1.5 s: at 1.4 s the camera has not
    // stirred, at 1.7 s it is there, where the full course would take 2.5 s.
    EXPECT_EQ(camera->Position(), from);
    t.Wait(0.3);
    EXPECT_LT(Apart(camera->Position(), to), 1e-4);
}

TEST(StoryUnit, MovesInWholeSecondsAndWaitsTheRest) {
    Theatre t;
    // At size 5.4 the view is 10.8 units high, so over a height of 1080 an offset of 100 is one
    // unit. The effect's place below rests on this.
    ASSERT_TRUE(t.Play("ZOOM_CAMERA 5.4\nWAIT 60000"));
    const auto unit = The<engine::Scenes>().Active().AddChild("unit").Add<Graywick::AI::StoryUnit>();
    EXPECT_TRUE(t.WasReported("StoryUnit is deprecated"));
    const engine::InScope in(unit->scope);
    const auto move = unit->MoveTo({2, 0, 0}, MoveStyle::Walk, 0, 1.5, {});
    t.Wait(1.2);
    // The walk itself takes one whole second, and the other 0.5 s is spent at the goal: the unit
    // has arrived, but the move is not done.
    EXPECT_EQ(std::pair(unit->node->Position().x, move.Done()), std::pair(2.f, false));

    const Story::SkipStream skip;
    const auto dropped = unit->MoveTo({9, 0, 0}, MoveStyle::Run, 1, 1, skip);
    skip.Send();
    const auto effect = StoryEngine::CreateEffectParticles(EStoryCharacterEffect::WOW);
    const auto shown = unit->PlayEffect(effect, {100, 0}, 0, {});
    t.Wait(0.4);
    EXPECT_TRUE(move.Done() && dropped.Done());
    // The skipped run to 9 left the unit at x 2, and 100 to the right is one unit against x: 2 - 1
    // = 1.
    EXPECT_LT(Apart(effect->node->Position(), {1, 0, 0}), 1e-3) << "the camera's right is against x";
    t.Wait(2);
    // Once played out, the effect is gone from the scene and its reference is empty.
    EXPECT_TRUE(shown.Done() && !effect);
}
