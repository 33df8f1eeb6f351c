// Draws the town with 30 people walking, and a room with 7 and its furniture, in software at 1920 x 1080, with one core
// and with two. Prints the milliseconds of a whole frame: the middle one of 120 while people move, and the worst while
// the camera zooms or the light changes. With one core they are the processor's time, with two the clock's.
// `bench_world FOLDER` also writes the pictures.
#include <chrono>
#include <cstdio>
#include <ctime>

#include "engine/canvas/Renderer.h"
#include "engine/core/Crew.h"
#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "engine/scene/ComponentTypes.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/MeshBuilder.h"
#include "engine/world/MeshRenderer.h"
#include "engine/world/Parts.h"
#include "town/sky/Drifting.h"

using namespace engine;

namespace {

// A figure that walks round an oval, swinging all its limbs.
struct Walker : Component {
    // middle.y and radii.y stand for z in the world, as the figure walks on the ground.
    Vec2 middle, radii;
    float angle = 0;

    void OnUpdate() override {
        // The pace is fixed per frame, not per second. Dividing by the length of the radii makes
        // wide ovals turn more slowly: {12, 1.5} gives about 0.0015 a frame, {3, 1} about 0.0058.
        angle += 1.1f / 60 / radii.Length();
        const Vec3 next{middle.x + std::cos(angle) * radii.x, 0, middle.y + std::sin(angle) * radii.y};
        // Turning comes before the move, while `next` still lies ahead of the node.
        LookAt(*node, next);
        node->SetPosition(next);
        // Multiplying by the length again cancels the division above. The phase grows by 1.1 / 60
        // * 8, about 0.147 a frame, so one swing takes some 43 frames on any oval.
        const float swing = 40 * std::sin(angle * radii.Length() * 8);
        // The left arm goes with the right leg. What FindDeep gives is used unchecked, so a figure
        // needs all four limbs by these names.
        for (auto [limb, side] : {std::pair{"leftArm", 1}, {"rightArm", -1}, {"leftLeg", -1}, {"rightLeg", 1}})
            node->FindDeep(limb)->SetLocalRotation(Quat::Euler({swing * float(side), 0, 0}));
    }
};

// One scene with its own app and renderer. Town or Room has to fill the world before Run, whose
// steps build on each other: camera, light and components stay as the step before left them.
class Bench {
  public:
    Bench(std::string name, int cores) : name("world_" + name + (cores == 1 ? "_1_core" : "_2_cores")), cores(cores) {
        app.services.Put(std::make_unique<Crew>(cores));
        The<Reports>().sink = [](auto...) {};  // of the game's own components, which are not needed here
        AddWorldParts(The<ComponentTypes>());
        The<ComponentTypes>().Add<ZQ::Town::Drifting>();
        camera = The<World>().Root().AddChild("Camera").Add<Camera>();
        light = The<World>().Root().AddChild("Light").Add<Light>();
    }

    void Town() {
        Look({35, 0, 0}, {0, 0.6f, -1.2f}, 8, 0x8AD3D6);
        for (auto* all : {"Scenery", "Life"}) Put(std::string("Models/Town/") + all, {});
        const char* buildings[] = {"Tailor", "Bakery", "Carpenter", "Pasture", "Garden", "TimberYard"};
        for (int i = 0; i < 6; ++i)
            Put(std::string("Models/Town/") + buildings[i], {float(i % 3 - 1) * 8, 0, i < 3 ? 2.5f : -7.5f});
        for (int i = 0; i < 30; ++i) Person(i, 0.55f, {0, -2.6f}, {i % 3 ? 12.0f : 3.0f, 1 + float(i % 3) * 0.5f});
    }

    void Room() {
        Look({28, 240, 0}, {6, 1.5f, 6}, 6, 0xFCE6D2);
        MeshBuilder b;
        for (int i = 0; i < 12; ++i)
            b.NextPart().Paint(Rgb(0xEFCB9C)).At(Matrix::Move(float(i) + 0.5f, -0.1f, 6)).Box({1, 0.2f, 12});
        b.NextPart().Paint(Rgb(0xFDEBD3)).At(Matrix::Move(6, 2.5f, -0.1f)).Box({12, 5, 0.2f});
        b.NextPart().At(Matrix::Move(-0.1f, 2.5f, 6)).Box({0.2f, 5, 12});
        The<World>().Root().AddChild("Walls").Add<MeshRenderer>()->SetMesh(b.Take());
        const char* pieces[] = {"001/fnt_driftchair", "001/fnt_drifttable", "001/fnt_driftchest", "001/fnt_jarlamp",
                                "002/fnt_sunflower",  "002/fnt_mushroom",   "002/fnt_hivecloset", "001/fnt_barrel"};
        // Five to a row and 2.4 apart, so the last row holds only two: number 21 is a mushroom at
        // {3.6, 0, 10.8}.
        for (int i = 0; i < 22; ++i)
            Put(std::string("furnitures/") + pieces[i % 8],
                {float(i % 5) * 2.4f + 1.2f, 0, float(i / 5) * 2.4f + 1.2f});
        for (int i = 0; i < 7; ++i) Person(i, 1.1f, {6, 6}, {4.8f, 2.4f + float(i % 2) * 2.4f});
    }

    void Run(const char* folder) {
        // These times are dropped, so that what only the first frames cost doesn't show in the
        // next measurement.
        Measure([](float) {});
        Print("walking", Measure([](float) {})[60]);
        if (folder) WriteFile(folder + ("/" + name + ".png"), renderer.Read()->EncodePng());
        // Turned with the camera, so that the glide runs along the picture and not into it. The
        // sine ends near 0, which brings the camera back for the zoom.
        const Vec3 start = camera->node->Position(), aside = camera->node->Rotation() * Vec3{3, 1, 0};
        Print("gliding", Measure([&](float t) { camera->node->SetPosition(start + aside * std::sin(t * 3.14f)); })[60]);
        // Half of the time it zooms, and then the picture becomes sharp again.
        const float size = camera->orthographicSize;
        // The town's size of 8 grows to 11.2 at t = 0.125, shrinks to 4.8 at 0.375, and from 0.5
        // on stays about 0.01 below 8.
        Print("worst_zoom", Measure([&](float t) {
                                camera->orthographicSize = size * (1 + 0.4f * std::sin(std::min(t, 0.5f) * 12.56f));
                            }).back());
        // The lamps stay at 1 afterwards, so the frames at rest are measured in this light too.
        Print("worst_light",
              Measure([&](float t) { light->color = Mix(Color{}, Rgb(0x7C88C8), light->lamps = t); }).back());
        // Nothing enables them again, so this has to come after all that measures movement.
        for (auto& moving : The<World>().Root().GetAllInChildren<Component>())
            if (moving->Class().update) moving->SetEnabled(false);
        Measure([](float) {});  // hair comes to rest a little later
        Print("at_rest", Measure([](float) {})[60]);
    }

  private:
    void Look(Vec3 turn, Vec3 at, float size, int background) {
        camera->node->SetRotation(Quat::Euler(turn));
        camera->node->SetPosition(at);
        camera->orthographicSize = size;
        camera->background = Rgb(background);
        light->node->SetRotation(Quat::Euler({50, turn.y + 42, 0}));
    }
    static Node& Put(const std::string& path, Vec3 at) {
        Node& node = *The<Templates>().Instantiate(path, The<World>().Root());
        node.SetLocalPosition(at);
        return node;
    }
    static void Person(int number, float scale, Vec2 middle, Vec2 radii) {
        // The fifteen models go round: numbers 1 and 16 both give Character3D/02/model_02.
        Node& node = Put(Format("Character3D/{0:D2}/model_{0:D2}", number % 15 + 1), {});
        node.SetLocalScale({scale, scale, scale});
        Walker& walker = *node.Add<Walker>();
        walker.middle = middle, walker.radii = radii, walker.angle = float(number) * 2.4f;
    }

    double Now() const {
        timespec now{};
        // The process clock adds up the time of all threads, so with two cores it would hide what
        // sharing the work saves. With one, it leaves out the time that other programs take.
        clock_gettime(cores == 1 ? CLOCK_PROCESS_CPUTIME_ID : CLOCK_MONOTONIC, &now);
        return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
    }
    // The times of 120 frames, the shortest first. `change` gets how far they have come.
    std::vector<double> Measure(const std::function<void(float)>& change) {
        std::vector<double> times;
        for (int frame = 0; frame < 120; ++frame) {
            // Called before the clock is read, so only its effect on the frame is counted.
            // Dividing by 119 lets the last frame reach exactly 1.
            change(float(frame) / 119);
            const double start = Now();
            The<Loop>().Frame(1.0 / 60);
            painter.Start(Screen::Design);
            The<Screen>().Draw(painter);
            renderer.Draw(painter);
            times.push_back(Now() - start);
        }
        std::sort(times.begin(), times.end());
        return times;
    }
    void Print(const char* what, double milliseconds) const {
        std::printf("%s_%s_ms %.2f\n", name.c_str(), what, milliseconds);
    }

    // Stays the first member: it is made before the others and destroyed after them, so the
    // references, painter and renderer don't outlive it.
    App app;
    const std::string name;
    const int cores;
    Ref<Camera> camera;
    Ref<Light> light;
    Painter painter{Screen::Design};
    Renderer renderer{1920, 1080};
};

}  // namespace

int main(int count, char** words) {
    for (auto [name, build] : {std::pair{"town", &Bench::Town}, {"room", &Bench::Room}})
        for (int cores : {1, 2}) {
            // Made anew for each number of cores, so both start from the same untouched scene.
            Bench bench(name, cores);
            (bench.*build)();
            bench.Run(count > 1 ? words[1] : nullptr);
        }
}
