/*
 * Draws small scenes with an engine that has no screen and checks pixels, text sizes and counts of
 * layers or draw calls. The fixture starts an engine with one camera for each test; sprite() puts
 * a coloured square into the world, shoot() runs a frame and keeps its picture in shot_, and at()
 * looks up a point of the world there. A change to an object therefore shows in at() after the
 * next shoot(), not before. Some tests compare two whole pictures byte by byte, so nothing else
 * may move between the shots. Those about the sheet hold pictures in vectors, because the lifetime
 * of these pointers decides which room may be given back.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include <array>
#include <cstdlib>

#include "engine/draw/backdrop.h"
#include "engine/draw/camera.h"
#include "engine/draw/draw_stats.h"
#include "engine/draw/drawn_picture.h"
#include "engine/draw/font.h"
#include "engine/draw/line.h"
#include "engine/draw/particles.h"
#include "engine/draw/screen_effects.h"
#include "engine/draw/screenshot.h"
#include "engine/draw/sheet.h"
#include "engine/draw/sprite.h"
#include "engine/draw/surface.h"
#include "engine/draw/text_block.h"
#include "engine/draw/world_text.h"
#include "engine/model/model.h"
#include "engine/model/solids.h"
#include "engine/platform/log.h"
#include "engine/platform/window_events.h"
#include "engine/scene/scenes.h"
#include "engine/scene/time.h"
#include "engine/ui/build.h"
#include "tests/engine/drawing_engine.h"

namespace vt {
namespace {

// Pixels along each edge of the picture. With 10 units in view, a unit is 20 pixels.
constexpr int side = 200;

// A picture of one colour, made anew on each call: two calls with the same colour still give two
// pictures that each need room of their own.
std::shared_ptr<const Picture> plain(const Color& color, int width = 8, int height = 8) {
    // Adding a half rounds to the nearest step, so 0.5 becomes 128 and 1 stays 255. Shares must
    // lie within 0 and 1, or the result doesn't fit a byte.
    const auto byte = [](float share) { return static_cast<std::uint8_t>(share * 255 + 0.5f); };
    const std::array pixel{byte(color.r), byte(color.g), byte(color.b), byte(color.a)};
    Pixels pixels{width, height, {}};
    pixels.bytes.resize(pixel.size() * static_cast<std::size_t>(width * height));
    for (std::size_t i = 0; i < pixels.bytes.size(); i += pixel.size())
        std::copy(pixel.begin(), pixel.end(), pixels.bytes.data() + i);
    return Picture::from(pixels);
}

const Color red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};

/// A view of 10 by 10 units on 200 by 200 pixels, and what it shows.
class DrawingTest : public testing::Test {
  protected:
    // The work is in start() because one test throws its engine away and starts a second one.
    DrawingTest() { start(); }

    void start() {
        // The new engine is made before the assignment lets the old one go. Who calls this again
        // must reset engine_ first, or two engines live at once.
        engine_ = make_drawing_engine(side, side);
        Scenes::add("test scene", [] {
            Object& eye = Object::make("Camera");
            eye.transform().set_local_position({0, 0, -10});
            eye.add<Camera>();
        });
        Scenes::load("test scene");
        // A frame of no length, so that a test begins with the scene loaded and no time passed.
        engine_->frame(0);
    }

    // The size is the edge of a square in units, centred on the place. The reference lets a test
    // change the sprite after it was made; the next shoot() shows the change.
    Sprite& sprite(vec3 place, const Color& color, float size = 2) {
        Object& object = Object::make("Sprite");
        object.transform().set_local_position(place);
        return object.add<Sprite>([&](Sprite& sprite) {
            sprite.picture = plain(color);
            sprite.size = vec2(size);
        });
    }

    // The request has to come before the frame that answers it. The tests read shot_ right after
    // this returns, so they count on the callback having run by then.
    void shoot() {
        take_screenshot([this](Pixels pixels) { shot_ = std::move(pixels); });
        engine_->frame(1.0 / 60);
    }

    /// The colour at a point of the world in the last picture.
    Color at(float x, float y) const {
        // The point (0, 0) gives column 100 and row 100. Rows count downwards from the top, hence
        // 5 - y. x must be at least -5 and below 5, y above -5 and at most 5; beyond that the
        // index leaves the row or the picture.
        const int column = static_cast<int>((x + 5) / 10 * side);
        const int row = static_cast<int>((5 - y) / 10 * side);
        const std::uint8_t* pixel = shot_.bytes.data() + (row * side + column) * 4;
        return {static_cast<float>(pixel[0]) / 255, static_cast<float>(pixel[1]) / 255,
                static_cast<float>(pixel[2]) / 255};
    }
    // Adds up the differences of the three colours and leaves alpha out. The limit of 0.03 is
    // between 7 and 8 steps of 255 in total, enough for rounding but not for a wrong blend.
    static bool near(const Color& a, const Color& b) {
        return std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) < 0.03f;
    }

    std::unique_ptr<Engine> engine_;
    Pixels shot_;
};

TEST_F(DrawingTest, OrderIsLayerThenOrderThenDepthThenMaking) {
    sprite({0, 0, 0}, red);
    sprite({0, 0, 0}, green);
    shoot();
    EXPECT_TRUE(near(at(0, 0), green)) << "made later, drawn later";
    // The camera stands at z = -10, so this one is 13 units away and the others 10. It is made
    // last and still lies behind, which shows that depth counts before the order of making.
    Sprite& far = sprite({0, 0, 3}, blue);
    shoot();
    EXPECT_TRUE(near(at(0, 0), green)) << "nearer, drawn later";
    far.order_in_layer = 1;
    shoot();
    EXPECT_TRUE(near(at(0, 0), blue)) << "the order in the layer counts before depth";
    // Farthest away and with the lower order in its layer, so that nothing but the sorting layer
    // can bring it to the front.
    sprite({0, 0, 5}, red).sorting_layer = 1;
    shoot();
    EXPECT_TRUE(near(at(0, 0), red)) << "the sorting layer counts before all";
}

TEST_F(DrawingTest, SpritesAreTintedTurnedAndFilled) {
    Sprite& tinted = sprite({-3, 3, 0}, Color::white);
    // Half see-through over black: the red share 1 becomes 0.5 and the green share 0.5 becomes
    // 0.25, as expected below.
    tinted.tint = {1, 0.5f, 0, 0.5f};
    Sprite& radial = sprite({3, 3, 0}, green);
    radial.fill = Sprite::Fill::radial;
    // The square reaches from 2 to 4 both ways. Of its four quarters the upper right one is
    // filled; the points below lie half a unit from the centre in three of them.
    radial.amount = 0.25f;
    Sprite& wide = sprite({0, -3, 0}, blue);
    wide.size = {4, 1};
    // Turned, the 4 by 1 strip covers x from -0.5 to 0.5 and y from -5 to -1, so (0, -1.2) is
    // inside and (1, -3) outside. Unturned it would be the other way round.
    wide.transform().set_local_degrees({0, 0, 90});
    shoot();
    EXPECT_TRUE(near(at(-3, 3), {0.5f, 0.25f, 0}));
    EXPECT_TRUE(near(at(3.5f, 3.5f), green)) << "a quarter from the top on, clockwise";
    EXPECT_TRUE(near(at(2.5f, 3.5f), Color::black));
    EXPECT_TRUE(near(at(3.5f, 2.5f), Color::black));
    EXPECT_TRUE(near(at(0, -1.2f), blue));
    EXPECT_TRUE(near(at(1, -3), Color::black));
}

TEST_F(DrawingTest, MasksShowInsideOrOutsideOfThemselves) {
    Mask& mask = Object::make("Mask").add<Mask>();
    // The mask covers -1 to 1 and the sprites that name it -3 to 3, so x = 2 lies on the sprites
    // but outside the mask.
    mask.size = vec2(2);
    sprite({0, 0, 0}, red, 6).mask = mask;
    shoot();
    EXPECT_TRUE(near(at(0, 0), red));
    EXPECT_TRUE(near(at(2, 0), Color::black));
    Sprite& around = sprite({0, 0, 0}, green, 6);
    around.mask = mask;
    // Red and green fill the same square and share the mask. With this flag they divide the square
    // between them, so red must stay in the middle although green is drawn later.
    around.outside_mask = true;
    sprite({4, 4, 0}, blue, 1);
    shoot();
    EXPECT_TRUE(near(at(0, 0), red));
    EXPECT_TRUE(near(at(2, 0), green));
    EXPECT_TRUE(near(at(4, 4), blue)) << "what names no mask shows everywhere";
}

// Each of the 200 sprites has a picture of its own from plain(), and a line without a picture
// comes on top. One draw call is possible only if no change of texture or shader parts them.
TEST_F(DrawingTest, ManySmallPicturesAndShapesTakeOneCall) {
    for (int i = 0; i < 200; ++i)
        sprite({i % 10 - 5, i / 20 - 5, 0}, i % 2 ? red : green, 0.5f).tint.a = 0.9f;
    Line& line = Object::make("Line").add<Line>();
    line.points = {{-4, 0, 0}, {4, 0, 0}};
    shoot();
    EXPECT_EQ(DrawStats::last().draw_calls, 1);
}

// A line half see-through over black gives 0.5. Where two pieces of it overlapped at a bend, the
// second would blend over the first and give 0.75, which near() refuses.
TEST_F(DrawingTest, SeeThroughLinesDontCoverThemselves) {
    Line& line = Object::make("Line").add<Line>();
    // 41 points along a sine curve from x = -4 to 4, so that the line bends at its joints.
    for (int i = 0; i <= 40; ++i)
        line.points.push_back({-4 + 0.2f * static_cast<float>(i), std::sin(0.2f * static_cast<float>(i)), 0});
    line.width = 1;
    line.tint = Color(1, 1, 1, 0.5f);
    shoot();
    // The points near both ends are left out, so that the check looks at joints within the line.
    for (std::size_t i = 2; i < 38; ++i)
        EXPECT_TRUE(near(at(line.points[i].x, line.points[i].y), {0.5f, 0.5f, 0.5f})) << i;
}

TEST_F(DrawingTest, LinesChangeThroughManyColorsEvenlyAlongTheirLength) {
    Line& line = Object::make("Line").add<Line>();
    line.points = {{-4, 0, 0}, {4, 0, 0}};
    line.width = 1;
    // Three colours on two points: the colours are spread by length, not by point, so green
    // belongs at 4 of the 8 units.
    line.colors = {red, green, blue};
    shoot();
    EXPECT_TRUE(near(at(-4.2f, 0), red));
    EXPECT_TRUE(near(at(0, 0), green)) << "pure half-way, though no point lies there";
    EXPECT_TRUE(near(at(4.2f, 0), blue));
}

/// A picture whose left half is red and whose right half is green, and that repeats.
std::shared_ptr<const Picture> repeating_halves() {
    Pixels pixels{8, 8, {}};
    for (int i = 0; i < 64; ++i) {
        // i runs row by row, so i % 8 is the column: columns 0 to 3 get 255 red and 0 green,
        // columns 4 to 7 the reverse.
        const std::uint8_t left = i % 8 < 4 ? 255 : 0;
        pixels.bytes.insert(pixels.bytes.end(), {left, static_cast<std::uint8_t>(255 - left), 0, 255});
    }
    // The picture gets a texture of its own instead of going through Picture::from(), because
    // repeating is set for a texture as a whole.
    const Texture::Kind kind{.repeats = true, .smooth = false};
    return std::make_shared<const Picture>(std::make_shared<const Texture>(pixels, kind));
}

TEST_F(DrawingTest, APictureRepeatsAlongALine) {
    Line& line = Object::make("Line").add<Line>();
    // The middle point lies inside a tile, not on its edge, and is itself one of the places read
    // below (-2 + 0.5). The pattern has to run on over it instead of starting again.
    line.points = {{-4, 0, 0}, {-1.5f, 0, 0}, {4, 0, 0}};
    line.width = 2;
    line.round = false;
    line.picture = repeating_halves();
    shoot();
    for (const float tile : {-4.0f, -2.0f, 0.0f, 2.0f}) {
        EXPECT_TRUE(near(at(tile + 0.5f, 0), red)) << tile;
        EXPECT_TRUE(near(at(tile + 1.5f, 0), green)) << tile;
    }
}

TEST_F(DrawingTest, FinishedLinesLookTheSame) {
    Line& line = Object::make("Line").add<Line>();
    for (int i = 0; i <= 400; ++i) {
        const float x = -4 + 0.02f * static_cast<float>(i);
        line.points.push_back({x, std::sin(x), 0});
    }
    line.colors = {red, green, blue};
    line.width = 0.4f;
    Line& dot = Object::make("Dot").add<Line>();
    // Two points 0.02 apart are less than half a pixel: nearly the whole dot consists of its ends.
    dot.points = {{3, -3, 0}, {3.02f, -3, 0}};
    dot.width = 1;
    shoot();
    // Holds the picture drawn from the points, before keep() is called on either line.
    const PixelBytes before = shot_.bytes;
    line.keep();
    dot.keep();
    shoot();
    EXPECT_EQ(shot_.bytes, before);
    // A second frame, since the first one after keep() could still differ from those that follow.
    shoot();
    EXPECT_EQ(shot_.bytes, before);
    // The curve passes (0, 0) at half its length, where it is green. Moved up by 2 this place is
    // at (0, 2), which the curve didn't reach before, as its sine ends at 1.
    line.transform().set_local_position({0, 2, 0});
    shoot();
    EXPECT_TRUE(near(at(0, 2), green)) << "it follows its object";
}

TEST_F(DrawingTest, LongLinesGrowAsIfTheyWereDrawnAnewEachTime) {
    // Each point follows from its index alone, so a line grown in steps has the same points as one
    // made at once. Nothing is added when the count is reached already.
    const auto grow = [](Line& line, int count) {
        while (static_cast<int>(line.points.size()) < count) {
            const float way = static_cast<float>(line.points.size()) * 0.01f;
            line.points.push_back({std::sin(way) * 3, std::cos(way * 1.1f) * 3, 0});
        }
    };
    Line& line = Object::make("Line").add<Line>();
    line.width = 0.5f;
    line.tint = red;
    for (int count = 2100; count < 2600; count += 30) {
        grow(line, count);
        // Says that all but the last 20 points are final; with 2100 points these are the first
        // 2080. The points of later rounds come behind them, so the promise holds.
        line.settled = line.points.size() - 20;
        shoot();
        const PixelBytes grown = shot_.bytes;
        // With no settled points the whole line is built from scratch, which gives the picture to
        // compare with. Both shots show the same points.
        line.settled = 0;
        shoot();
        // Ends the test at the first count that differs, as the following ones would probably fail
        // for the same reason.
        ASSERT_EQ(shot_.bytes, grown) << count;
    }
}

TEST_F(DrawingTest, CamerasShowTheWorldInPictures) {
    const auto target = std::make_shared<DrawnPicture>(64, 64);
    Object& eye = Object::make("Second camera");
    // Far enough to the side that neither camera sees what stands before the other.
    eye.transform().set_local_position({100, 0, -10});
    eye.add<Camera>([&](Camera& camera) {
        camera.target = target;
        // Comes before the main camera, so that the target is filled in the same frame in which
        // the green sprite's place shows it.
        camera.order = -1;
    });
    // Covers y from 0 to 5, the upper half of what the second camera sees. On the screen sprite,
    // which reaches from -2 to 2, that is the part above 0; upside down, red would be at (0, -1).
    sprite({100, 2.5f, 0}, red, 5);
    Sprite& screen = sprite({0, 0, 0}, green, 4);
    screen.picture = target->picture();
    shoot();
    EXPECT_TRUE(near(at(0, 1), red)) << "upright";
    EXPECT_TRUE(near(at(0, -1), Color::black));
    EXPECT_NE(Camera::main(), eye.get<Camera>()) << "the pointer goes through one that shows on the screen";
}

TEST_F(DrawingTest, CanvasesLeaveOutCutoutsWhichVeilsCover) {
    // The first two insets are 40 and 10 pixels. The points pressed below lie a pixel to either
    // side of the 40, so they tell where the well begins, while the veil must also take presses in
    // the strip that is cut off.
    Surface::current().set_insets({40, 10, 20, 0});
    Object& canvas = ui::canvas("Canvas");
    Object& veil = ui::veil(canvas).with([](Image& image) { image.tint = red; });
    Object& corner = ui::well(veil, "Corner").size(200, 200).at(ui::Corner::bottom_left);
    shoot();
    for (const vec2 edge : {vec2(-4.9f), vec2(4.9f), vec2(-4.9f, 4.9f), vec2(4.9f, -4.9f)})
        EXPECT_TRUE(near(at(edge.x, edge.y), red));
    // The hit is used without a check, which relies on the veil lying under each point asked for.
    const auto pressed = [&](vec2 point) { return canvas.need<Canvas>().hit(point)->object; };
    EXPECT_EQ(pressed({41, 11}), &corner);
    EXPECT_EQ(pressed({39, 11}), &veil);
    EXPECT_EQ(pressed({199, 1}), &veil);
    Surface::current().set_insets({0, 0, 0, 0});
    // Runs a frame between the new insets and the next press, so that the canvas can be laid out
    // again.
    shoot();
    EXPECT_EQ(pressed({1, 1}), &corner);
}

TEST_F(DrawingTest, EffectsNeverTouchTheBackdrop) {
    // Two pixels of different strong colours, so that a change of saturation, brightness or place
    // would show in the backdrop.
    Pixels pattern{2, 1, {200, 30, 10, 255, 20, 220, 40, 255}};
    Backdrop::current() = {
        .kind = Backdrop::Kind::tiles,
        .texture = std::make_shared<Texture>(pattern, Texture::Kind{.repeats = true, .smooth = false}),
        .tile_size = {20, 20}};
    sprite({0, 0, 0}, Color(0.9f, 0.5f, 0.2f));
    shoot();
    // A copy, as the next shoot() replaces shot_.
    const Pixels before = shot_;
    Object& effects = Object::make("Effects");
    effects.add<Bloom>().intensity = 2.5f;
    effects.add<ColorCorrection>().saturation = 0;
    effects.add<NoiseAndScratches>().intensity = 1;
    effects.add<ColorFringe>().offset = 0.02f;
    shoot();
    int changed_inside = 0, changed_outside = 0;
    for (int y = 0; y < side; ++y)
        for (int x = 0; x < side; ++x) {
            const auto i = static_cast<std::size_t>((y * side + x) * 4);
            // The sprite is 2 units wide, 40 pixels from 80 to 119. The square from 79 to 121
            // holds it with a small margin for its edge.
            const bool inside = std::abs(x - side / 2) <= 21 && std::abs(y - side / 2) <= 21;
            // Compares red, green and blue and leaves alpha out.
            const bool changed = !std::equal(&shot_.bytes[i], &shot_.bytes[i] + 3, &before.bytes[i]);
            (inside ? changed_inside : changed_outside) += changed;
        }
    // The sprite has 1600 pixels. This makes sure that the effects were at work at all, or the
    // zero below would prove nothing.
    EXPECT_GT(changed_inside, 1000);
    EXPECT_EQ(changed_outside, 0);
}

TEST_F(DrawingTest, TheSheetGivesItsRoomBack) {
    const int before = Sheet::current()->layers();
    for (int run = 0; run < 6; ++run) {
        std::vector<std::shared_ptr<const Picture>> pictures;
        // Widths shrink from 300 to 215 over the runs and heights go through 280, 300 and 320, so
        // freed places seldom fit the next pictures exactly. The vector ends with each run and
        // lets its 20 pictures go.
        for (int i = 0; i < 20; ++i) pictures.push_back(plain(red, 300 - run * 17, 280 + i % 3 * 20));
        EXPECT_LE(Sheet::current()->layers(), before + 6);
    }
    // What stays keeps its pixels when the sheet grows.
    Sprite& kept = sprite({0, 0, 0}, blue);
    // Holds all 60 at once, so that none can take the place of another and the sheet has to grow
    // while the blue picture is on it.
    std::vector<std::shared_ptr<const Picture>> more;
    for (int i = 0; i < 60; ++i) more.push_back(plain(red, 320, 320));
    shoot();
    EXPECT_TRUE(near(at(0, 0), blue)) << kept.picture->source().layer;
}

TEST_F(DrawingTest, ANewSceneFindsTheSheetAsTheFirstOneDid) {
    const int before = Sheet::current()->layers();
    {
        std::vector<std::shared_ptr<const Picture>> pictures;
        for (int i = 0; i < 60; ++i) pictures.push_back(plain(red, 320, 320));
        // Nothing here holds these glyphs, so unlike the pictures they don't go at the end of the
        // block. Loading the scene has to clear them away.
        for (char32_t letter = U'A'; letter <= U'Z'; ++letter) Font::of(Weight::bold).glyph(letter, 320);
        EXPECT_GT(Sheet::current()->layers(), before);
    }
    Scenes::load("test scene");
    engine_->frame(0.02f);
    EXPECT_EQ(Sheet::current()->layers(), before);
}

TEST_F(DrawingTest, TheSheetGrowsOnlyWhenNothingSpareIsLeft) {
    const int before = Sheet::current()->layers();
    std::vector<std::shared_ptr<const Picture>> spare;
    // Gives up one spare picture per call and tells whether there was one. It may run inside
    // plain() in the loop below; that is fine, because push_back() starts only after its argument
    // is ready.
    Sheet::set_room_maker([&] {
        if (spare.empty()) return false;
        spare.erase(spare.begin());
        return true;
    });
    for (int i = 0; i < 100; ++i) spare.push_back(plain(red, 320, 320));
    EXPECT_EQ(Sheet::current()->layers(), before);

    // A spare picture whose pixels come now may have to go for its own room.
    const auto size = Sheet::largest_picture;
    // Made with a size and a function instead of pixels. They are read in the loop below, and that
    // is when it needs room.
    auto late = std::make_shared<Texture>(size, size, [=] { return Pixels::plain(size, size); });
    // Put first, because the room maker takes from the front: the picture that asks for room is
    // then the first to be given up.
    spare.insert(spare.begin(), std::make_shared<Picture>(std::move(late)));
    while (Texture::read_waiting()) continue;
    EXPECT_EQ(Sheet::current()->layers(), before);

    // The function refers to the local vector, so it must be gone before the test returns.
    Sheet::set_room_maker(nullptr);
}

TEST_F(DrawingTest, WhatAnEarlierEngineLeftDisturbsNothing) {
    // These pictures outlive the engine under which they were made; they are let go while the
    // second one is running.
    std::vector<std::shared_ptr<const Picture>> old;
    for (const int size : {8, 300, 600}) old.push_back(plain(red, size, size));
    engine_.reset();
    start();
    for (const int size : {8, 300, 600}) {
        // 8, 300 and 600 give x = -3.92, -1 and 2. The sprites are 2 wide and so don't touch.
        const float place = static_cast<float>(size) / 100 - 4;
        sprite({place, 0, 0}, green).picture = plain(green, size, size);
    }
    // If the old pictures gave back room by their old places, they would free what the green ones
    // hold now. The blue ones of equal sizes would then be written over them and show in the
    // picture.
    old.clear();
    for (const int size : {8, 300, 600}) old.push_back(plain(blue, size, size));
    shoot();
    for (const int size : {8, 300, 600})
        EXPECT_TRUE(near(at(static_cast<float>(size) / 100 - 4, 0), green)) << size;
}

TEST_F(DrawingTest, AFailureEndsOneDrawingAlone) {
    struct Broken : Drawable {
        // Never set, so that its use in draw() fails in the middle of the frame.
        Ref<Object> lost;
        void draw(Batch&, const View&) override { lost->name(); }
    };
    // Swallows the lines about the failure, which is expected here.
    set_log_sink([](LogLevel, std::string_view) {});
    Object::make("Broken").add<Broken>();
    sprite({0, 0, 0}, green);
    shoot();
    set_log_sink(nullptr);
    EXPECT_TRUE(near(at(0, 0), green));
}

TEST_F(DrawingTest, LinesAreAsHighAsTheirLargestCharacter) {
    TextBlock text;
    text.set("aaaa <size=2>bbbb</size>", {.size = 10, .line_height = 1, .max_width = 60});
    // The first line is 10 high and the second twice that, as its word has size 2: 30 in all.
    EXPECT_EQ(text.size().y, 30) << "the large word wraps as a whole";
    text.set("aaaa bbbb", {.size = 10, .line_height = 1, .max_width = 30});
    EXPECT_EQ(text.size().y, 20);
    text.set("aaaa aaaa", {.size = 10, .max_width = 30});
    const float width = text.size().x;
    text.set("aaaa", {.size = 10});
    EXPECT_EQ(width, text.size().x) << "the space where a line ends takes no room";
}

TEST_F(DrawingTest, ATextFromOutsideKeepsToItsLine) {
    // With plain set, tags are shown as they are written and line breaks don't break. Read as a
    // tag, the second text would be 90 high instead of 10.
    const TextStyle name{.size = 10, .line_height = 1, .max_width = 60, .plain = true};
    TextBlock text;
    for (const std::string& given :
         {std::string(5000, 'a'), std::string("<size=9>小</size>"), std::string("小\n宇\t😀")}) {
        text.set(given, name);
        EXPECT_LE(text.size().x, 60);
        // The text may be cut to fit but not dropped: more than one and a half times the font size
        // has to remain.
        EXPECT_GT(text.size().x, 15);
        EXPECT_EQ(text.size().y, 10);
    }
}

TEST_F(DrawingTest, CharactersThatTheTitleFontLacksAreBold) {
    const auto width = [](const std::string& words, Weight weight) {
        TextBlock text;
        text.set(words, {.size = 100, .weight = weight});
        return text.size().x;
    };
    // The widths below mean something only while the title font lacks this character.
    ASSERT_FALSE(Font::of(Weight::title).has(U'璟'));
    EXPECT_EQ(width("璟", Weight::title), width("璟", Weight::bold));
    // The two fonts must differ where both have the characters, or the equal widths above would
    // show nothing.
    EXPECT_NE(width("100", Weight::title), width("100", Weight::bold));
}

TEST_F(DrawingTest, NamesShowRareCharactersAndABoxForWhatNoFontHas) {
    // Boxes are found by width: a text with a character that no font has must be wider by exactly
    // one box.
    const auto width = [](const std::string& name) {
        TextBlock text;
        text.set(name, {.size = 10, .plain = true});
        return text.size().x;
    };
    for (const char32_t letter : std::u32string_view(U"張偉\u4DAE\U00020BB7üǚễさクㅎ한ЮяЁ"))
        EXPECT_TRUE(Font::of(Weight::regular, letter).has(letter)) << std::uint32_t(letter);
    const float box = width("□");
    ASSERT_GT(box, 0);
    EXPECT_EQ(width("明😀"), width("明") + box);
    // One box for the hand; the skin tone and the joiner behind it take no room.
    EXPECT_EQ(width("👍🏽\u200D"), box);
    EXPECT_EQ(width("明\uFE0F"), width("明"));
    // The first two bytes of a character of four. Each stray byte becomes a box, so two are
    // expected.
    EXPECT_EQ(width("李\xF0\x9F"), width("李") + 2 * box);
    EXPECT_EQ(width("ไทย"), 3 * box);
}

TEST_F(DrawingTest, ParticlesThatWereHiddenAreGone) {
    Particles& sparks = Object::make("Sparks").add<Particles>();
    sparks.burst(20);
    EXPECT_EQ(sparks.alive(), 20);
    sparks.object().set_active(false);
    // No frame runs in between: switching the object off has to clear the sparks at once.
    sparks.object().set_active(true);
    EXPECT_EQ(sparks.alive(), 0);
}

TEST_F(DrawingTest, TheSamePictureComesBackInANewContext) {
    Backdrop::current() = {
        .kind = Backdrop::Kind::tiles,
        .texture = std::make_shared<Texture>(Pixels{2, 1, {200, 30, 10, 255, 20, 220, 40, 255}},
                                             Texture::Kind{.repeats = true}),
        .tile_size = {20, 20}};
    // One pixel too large for the sheet and without a source, so its pixels can't be asked for
    // again.
    sprite({-3, 0, 0}, green).picture = plain(Color(0, 0.5f, 1), Sheet::largest_picture + 1);
    int reads = 0;
    // Makes a function that gives grey pixels and counts how often it runs. It refers to reads,
    // which has to outlive the pictures' use of it.
    const auto source = [&reads](int side) {
        return [&reads, side] {
            ++reads;
            return Pixels{side, side, PixelBytes(side * side * 4, 180)};
        };
    };
    // One small picture and one too large for the sheet. The source is called once here for the
    // first pixels and handed over for later: two reads so far, and two more after the context is
    // lost.
    for (const auto& [x, size] : {std::pair(-3, 20), {3, Sheet::largest_picture + 1}})
        sprite({x, 3, 0}, green).picture = Picture::from(source(size)(), source(size));
    Mask& mask = Object::make("Mask").add<Mask>();
    mask.size = vec2(2);
    sprite({0, 0, 0}, red, 6).mask = mask;
    DrawnPicture paper(32, 32);
    // Painted once and never again, so what it shows has to survive the change of context.
    paper.clear(Color(1, 1, 0));
    sprite({3, 0, 0}, green).picture = paper.picture();
    Object& words = Object::make("Words");
    words.transform().set_local_position({0, 3, 0});
    words.add<WorldText>().text = "视力 28";
    Model::make("Ball", solids::ball(1).mesh(), nullptr, {0, -3, 0});
    Object::make("Effects").add<Bloom>().intensity = 0.5f;
    Line& finished = Object::make("Line").add<Line>();
    for (int i = 0; i <= 100; ++i) finished.points.emplace_back(-4 + 0.08f * static_cast<float>(i), -1.5f, 0);
    finished.keep();
    // Time stands still, so that the two shots can differ through the context alone.
    Time::set_scale(0);
    shoot();
    const Pixels before = shot_;

    // Puts an event into SDL's queue and lets the engine take it at once, as if the system had
    // sent it.
    const auto tell = [&](Uint32 what) {
        SDL_Event event{.type = what};
        SDL_PushEvent(&event);
        take_window_events(*engine_);
    };
    // Must come while the old context still exists, the last moment at which the engine can use
    // it. The reset is told after the new context was made, which SDL also makes current.
    tell(SDL_APP_DIDENTERBACKGROUND);
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    SDL_GL_CreateContext(Surface::current().window());
    tell(SDL_RENDER_DEVICE_RESET);
    shoot();
    EXPECT_EQ(shot_.bytes, before.bytes);
    EXPECT_EQ(reads, 4) << "those with a source are read again";
    // Nearer than the red sprite at the same place, so it is drawn over it.
    sprite({0, 0, -1}, blue);
    shoot();
    EXPECT_TRUE(near(at(0, 0), blue)) << "new pictures find room too";
}

// Not a DrawingTest, because that fixture would already have started an engine before the driver's
// name is changed.
TEST(EngineStartTest, OneThatFailsLeavesRoomForTheNext) {
    // No driver has this name, so SDL can't start its video and the engine's constructor throws
    // halfway through.
    setenv("SDL_VIDEODRIVER", "none of them", 1);
    EXPECT_THROW(make_drawing_engine(side, side), std::runtime_error);
    unsetenv("SDL_VIDEODRIVER");
    EXPECT_TRUE(make_drawing_engine(side, side));
}

}  // namespace
}  // namespace vt
