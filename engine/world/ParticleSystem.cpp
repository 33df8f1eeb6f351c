/*
 * Throws out particles over time, moves them and draws them as sprites. Each frame Step moves
 * those already there, lets Emit add the ones that are due, and drops those past their life. While
 * emitting is set new ones may come; alive lasts on until the last has gone, and then stopped is
 * emitted once. Simulate runs the same steps without waiting for frames.
 */
#include "engine/world/ParticleSystem.h"

#include <cmath>

#include "engine/canvas/Painter.h"
#include "engine/core/Random.h"

namespace engine {

DESCRIBE(Span, min, max)
DESCRIBE(Burst, time, count)
DESCRIBE_ENUM(EmitterShape, Point, Circle, Box)
DESCRIBE_LAYOUT(ParticleSystem, Graphic,
                FIELDS(duration, delay, looping, playOnAwake, rate, bursts, maxParticles, shape, area, angle,
                       (sprite, SetSprite), lifetime, velocity, size, spin, startRotation, gravity, drag, sizeOverLife,
                       alphaOverLife, colors, followNode, sortingOrder),
                ACTIONS())

// What a particle looks like without a picture: a bright middle that fades to the edge.
struct SoftDot {
    static constexpr int Size = 64;
    SoftDot() {
        auto picture = std::make_shared<Picture>(Size, Size);
        for (int y = 0; y < Size; ++y)
            for (int x = 0; x < Size; ++x) {
                const float far = Vec2{float(x) + 0.5f - Size / 2, float(y) + 0.5f - Size / 2}.Length() / (Size / 2);
                // Fully opaque up to about 0.545 of the way out, where (1 - far) * 2.2 falls to 1;
                // from there a smooth curve leads down to nothing at the edge.
                const float seen = std::clamp((1 - far) * 2.2f, 0.0f, 1.0f);
                picture->Row(y)[x] = Picture::ToPixel({1, 1, 1, seen * seen * (3 - 2 * seen)});
            }
        sprite = MakeSprite(std::move(picture));
    }
    SpritePtr sprite;
};

// A single number is a span without width: 3 becomes 3 to 3. If the text cannot be read, the span
// stays as it was.
bool Span::Read(std::string_view text, Span& span) {
    float both = 0;
    if (!ReadText(typeOf<float>, &both, text)) return false;
    span = {both, both};
    return true;
}

void ParticleSystem::SetSprite(std::string path) {
    sprite = std::move(path);
    shown = The<Sprites>().Find(sprite);
}

float ParticleSystem::Pick(Span span) const { return The<Random>().Range(span.min, span.max); }

// ---- its life ----

void ParticleSystem::OnEnable() {
    frames = The<Loop>().animate.Connect(*this, [this] {
        auto& clock = The<Clock>();
        Step(timeKind == TimeKind::Scaled ? clock.Delta() : clock.UnscaledDelta());
    });
    if (playOnAwake) Play(false);
}

void ParticleSystem::OnDisable() {
    frames.Disconnect();
    Stop(false, true);
}

void ParticleSystem::Play(bool withChildren) {
    if (withChildren)
        for (auto& below : node->GetAllInChildren<ParticleSystem>())
            if (below != this) below->Play(false);
    // One that is still emitting goes on undisturbed. One that was stopped starts again from 0,
    // and its particles still in flight are kept.
    if (emitting || !IsActive()) return;
    time = owed = 0;
    emitting = alive = true;
}

void ParticleSystem::Stop(bool withChildren, bool clear) {
    if (withChildren)
        for (auto& below : node->GetAllInChildren<ParticleSystem>())
            if (below != this) below->Stop(false, clear);
    // This has to come before Clear, which only ends the system when it is no longer emitting.
    emitting = false;
    if (clear) Clear(false);
}

void ParticleSystem::Clear(bool withChildren) {
    if (withChildren)
        for (auto& below : node->GetAllInChildren<ParticleSystem>())
            if (below != this) below->Clear(false);
    particles.clear();
    if (!emitting && std::exchange(alive, false)) stopped.Emit();
}

bool ParticleSystem::IsAlive(bool withChildren) const {
    if (alive || !withChildren) return alive;
    for (auto& below : node->GetAllInChildren<ParticleSystem>())
        if (below->alive) return true;
    return false;
}

double ParticleSystem::Length() const { return looping ? 0 : double(delay + duration + lifetime.max); }

Task<> ParticleSystem::Ended() {
    while (alive) co_await Frames{1};
}

void ParticleSystem::Simulate(double seconds) {
    Clear(false);
    // Play would return at once while this is set, and the time would not start again from 0.
    emitting = false;
    Play(false);
    // Long times are cut into short steps, so that gravity and drag act much as they do frame by
    // frame: 0.05 seconds make one step of 1/30 and one of 1/60.
    for (constexpr double step = 1 / 30.0; seconds > 0 && alive; seconds -= step) Step(std::min(seconds, step));
}

// ---- the particles ----

void ParticleSystem::Step(double seconds) {
    if (!alive || seconds <= 0) return;
    const double from = time;
    time += seconds;
    // Before Emit, because new particles are already put where their age has brought them and
    // would otherwise move twice.
    Move(float(seconds));
    if (emitting) Emit(from, time);
    if (!looping && time >= double(delay + duration)) emitting = false;
    std::erase_if(particles, [](auto& p) { return p.age >= p.life; });
    if (emitting || !particles.empty()) return;
    alive = false;
    stopped.Emit();
}

void ParticleSystem::Emit(double from, double to) {
    const double begin = delay, round = std::max(double(duration), 0.01);
    for (auto& burst : bursts)
        for (double k = std::max(0.0, std::floor((from - begin) / round)); begin + k * round <= to; ++k) {
            // The start of the step counts and its end does not, so a burst on the border between
            // two steps comes once. Looping every 2 seconds, a burst at 0.5 is due again at 2.5; a
            // step from 2.49 to 2.52 adds it with an age of 0.02.
            const double at = begin + k * round + double(burst.time);
            if (at >= from && at < to)
                for (int i = 0; i < burst.count; ++i) Add(float(to - at));
            if (!looping) break;
        }
    const double end = looping ? to : std::min(to, begin + round);
    const double span = end - std::max(from, begin), perSecond = double(Pick(rate));
    if (span <= 0 || perSecond <= 0) return;
    // The fraction left over is carried to the next step. At 10 a second, a step of 0.25 owes 2.5:
    // two are added, aged 0.15 and 0.05 so that they do not come in clumps, and 0.5 stays owed.
    for (owed += span * perSecond; owed >= 1; --owed) Add(float(std::min((owed - 1) / perSecond, span)));
}

void ParticleSystem::Add(float age) {
    // When full, newcomers are left out and the old ones stay.
    if (int(particles.size()) >= maxParticles) return;
    auto& random = The<Random>();
    Vec2 at;
    if (shape == EmitterShape::Circle) {
        // The root spreads them evenly over the disc: the inner half of the radius has a quarter
        // of the area, and gets a quarter of them. Without it they would crowd in the middle.
        const float turn = random.Range(0.0f, 6.2831853f), far = std::sqrt(float(random.Unit()));
        at = Vec2{std::cos(turn), std::sin(turn)} * area * far;
    } else if (shape == EmitterShape::Box) {
        at = area * Vec2{random.Range(-0.5f, 0.5f), random.Range(-0.5f, 0.5f)};
    }
    const float way = Pick(angle) / 57.2957795f;
    Vec2 speed = Vec2{std::cos(way), std::sin(way)} * Pick(velocity);
    // Turned into world units once, at birth, so that they stay behind when the node moves on. The
    // origin is taken off the speed, as a direction must not contain the node's place.
    if (!followNode) {
        const Vec3 origin = node->ToWorld({}), place = node->ToWorld({at.x, at.y, 0});
        const Vec3 step = node->ToWorld({speed.x, speed.y, 0}) - origin;
        at = {place.x, place.y};
        speed = {step.x, step.y};
    }
    const Color own = colors.empty() ? Color{} : colors[std::size_t(random.Range(0, int(colors.size())))];
    // Life is kept above zero because Paint divides by it.
    particles.push_back({at + speed * age, speed, age, std::max(Pick(lifetime), 0.01f), Pick(size), Pick(startRotation),
                         Pick(spin), own});
}

void ParticleSystem::Move(float seconds) {
    // Drag is the share of speed lost in a second, whatever the frame rate: at 0.5, half is left
    // after one second, in one step or in thirty.
    const float keep = std::pow(std::clamp(1 - drag, 0.0f, 1.0f), seconds);
    for (auto& p : particles) {
        p.age += seconds;
        p.speed = (p.speed + gravity * seconds) * keep;
        p.at += p.speed * seconds;
        p.angle += p.spin * seconds;
    }
}

void ParticleSystem::Paint(Painter& painter, Box) {
    Vec2 origin, right{1, 0}, up{0, 1};
    if (!followNode) {  // from the world into the node's own units
        // Three points give the whole change of units, so the node is not asked again for each
        // particle.
        const Vec3 o = node->ToLocal({}), x = node->ToLocal({1, 0, 0}) - o, y = node->ToLocal({0, 1, 0}) - o;
        origin = {o.x, o.y}, right = {x.x, x.y}, up = {y.x, y.y};
    }
    const Sprite& picture = shown ? *shown : *The<SoftDot>().sprite;
    // Size is the height, and the width follows the picture: one of 64 by 32 at size 10 is drawn
    // 20 by 10.
    const Vec2 proportions = picture.area.size * (1 / std::max(picture.area.size.y, 1.0f));
    for (auto& p : particles) {
        const float t = p.age / p.life;
        const Vec2 extent = proportions * (p.size * sizeOverLife(t));
        const Color c = color * tint * p.color;
        painter.Put(origin + right * p.at.x + up * p.at.y, p.angle);
        painter.Draw(*picture.picture, picture.area, {extent * -0.5f, extent},
                     c.WithAlpha(c.a * std::clamp(alphaOverLife(t), 0.0f, 1.0f)));
    }
}

}  // namespace engine
