// What the level-pack puzzles are made of, in both of its generations: screens, a popup, a long list, and
// things that are kept.
#include "engine/draw/camera.h"
#include "engine/scene/scenes.h"
#include "engine/ui/build.h"
#include "games/level_packs/framework/currencies.h"
#include "games/level_packs/framework/popups.h"
#include "games/level_packs/framework/recyclable_list.h"
#include "games/level_packs/framework/screens.h"
#include "games/level_packs/framework/sounds.h"
#include "hub/moving_pattern.h"

namespace vt::level_packs {
namespace {

// Level numbers run from 1 to this value.
constexpr int row_count = 500;

/// The stars of the older generation, which has no currencies.
class Purse : public LinePuzzleGame_SingletonComponent<Purse>, public LinePuzzleGame_ISaveable {
  public:
    static constexpr int run_order = -100;
    Ref<Label> label;

    int amount() const { return amount_; }
    // Writes the label even when nothing is added, which on_created uses to show the loaded
    // amount. The label must therefore be set before.
    void give(int more) {
        amount_ += more;
        label->set_text(std::to_string(amount_));
    }

    std::string SaveId() const override { return "purse"; }
    Json Save() override { return {{"amount", amount_}}; }
    // Needs a save manager that already exists. With no save, or a save without an amount, the
    // purse starts at 0.
    void on_created() override {
        auto& manager = *LinePuzzleGame_SaveManager::Instance();
        manager.Register(*this);
        amount_ = saved(manager.LoadSave(*this).value_or(Json()), "amount", 0);
        give(0);
    }

  private:
    int amount_ = 0;
};

// One of two sets of names that the templates below take as Kit. Both must offer the same types
// and the same two functions, since the choice is made when compiling and a name lacking in one
// set breaks only that build.
struct Newer {
    using Screens = ShuntboxScreenManager;
    using Screen = ShuntboxScreen;
    using Popups = ShuntboxPopupManager;
    using Panel = ShuntboxPopup;
    using Sounds = ShuntboxSoundManager;
    using Saves = ShuntboxSaveManager;

    static void add_purse(Object& managers, Label& label) {
        managers.add<ShuntboxCurrencyManager>([&label](ShuntboxCurrencyManager& manager) {
            manager.currencyInfos = {{"coins", 20, {.currencyText = label}}};
        });
    }
    static void give(int coins) { ShuntboxCurrencyManager::Instance()->Give("coins", coins); }
};

struct Older {
    using Screens = LinePuzzleGame_ScreenManager;
    using Screen = LinePuzzleGame_Screen;
    using Popups = LinePuzzleGame_PopupManager;
    using Panel = LinePuzzleGame_Popup;
    using Sounds = LinePuzzleGame_SoundManager;
    using Saves = LinePuzzleGame_SaveManager;

    static void add_purse(Object& managers, Label& label) {
        // The label is handed over in the callback because the purse writes to it as soon as it is
        // created.
        managers.add<Purse>([&label](Purse& purse) { purse.label = label; });
    }
    static void give(int coins) { Purse::Instance()->give(coins); }
};

// A row is used again for other numbers as the list scrolls, so Setup replaces the whole text each
// time and nothing of the former number is kept.
class Row : public RecyclableListItem<int> {
  public:
    void Initialize(const int&) override {}
    void Setup(const int& number) override {
        object().at("Number").need<Label>().set_text(std::to_string(number));
    }
    void Removed() override {}
};

Object& make_row(Object& parent) {
    Object& row = ui::button(parent, "Row", "", ui::Style::plain).size(180, 180);
    // Stays empty until Setup finds it by this name; renaming it here means renaming it there.
    ui::text(row, "Number", "", 72).fill();
    row.add<Row>();
    return row;
}

template <class Kit>
class ListScreen : public Kit::Screen {
  public:
    Ref<ScrollView> scroll;
    Ref<Rect> fields;

    // Reads scroll and fields, which fill_list sets after the screen is made, so it must not run
    // before that.
    void Initialize() override {
        std::vector<int> numbers;
        for (int i = 1; i <= row_count; ++i) numbers.push_back(i);
        // The screen owns the handler, while the rows are built by make_row under the fields.
        list_ = std::make_unique<RecyclableListHandler<int>>(numbers, make_row, *fields, *scroll);
        // Opens the level screen, then writes its title: number 12 becomes 第12关. "level" is the id
        // of the screen, "Level" the name of the title inside it.
        list_->OnListItemClicked = [](int, int number) {
            Kit::Screens::Instance()->Show("level");
            find_object("Level")->need<Label>().set_text("第" + std::to_string(number) + "关");
        };
        // Comes last, when the click handler is already in place.
        list_->Setup();
    }

  private:
    std::unique_ptr<RecyclableListHandler<int>> list_;
};

// The id serves twice, as the object's name and as the key for Show. The object is returned empty
// for the caller to fill.
template <class Kind>
Object& make_screen(Object& canvas, ScreenManager& screens, const std::string& id) {
    Object& object = ui::box(canvas, id).fill();
    auto& screen = object.add<Kind>();
    screen.id = id;
    screens.screens.emplace_back(screen);
    return object;
}

template <class Kit>
void fill_home(Object& screen) {
    Object& card = ui::card(screen, "Card").size(760, 0).stacked(look::gap, vec4(60));
    ui::banner(card, "Title", "关卡");
    ui::button(card, "Levels", "选择关卡").click([] { Kit::Screens::Instance()->Show("levels"); });
    ui::button(card, "Gift", "礼物", ui::Style::warm).click([] {
        Kit::Popups::Instance()->Show("gift", {5}, [](bool cancelled, const Data&) {
            // A cancelled popup leaves both coins and save untouched. Otherwise the coins are
            // given first, so that the save that is then asked for includes them.
            if (cancelled) return;
            Kit::give(5);
            Kit::Saves::Instance()->save_soon();
        });
    });
    ui::button(card, "Music", "音乐", ui::Style::good).click([] {
        auto& sounds = *Kit::Sounds::Instance();
        // Passes the opposite of the present state, then reads the state again for the label
        // instead of assuming that the switch took effect.
        sounds.SetSoundTypeOnOff(SoundPlayer::SoundType::Music, !sounds.IsMusicOn);
        find_object("MusicOn")->need<Label>().set_text(sounds.IsMusicOn ? "开" : "关");
        Kit::Saves::Instance()->save_soon();
    });
}

template <class Kit>
void fill_list(Object& screen) {
    Object& card = ui::card(screen, "Card").fill({200, 60, 200, 180});
    auto scroll = ui::scroll(card, "List").fill(vec4(20));
    Object& fields =
        ui::grid(scroll, "Fields", vec2(180), vec2(24)).with([](Grid& grid) { grid.hug = true; });
    scroll->set_content(fields.need<Rect>());
    // Works only on a screen made with ListScreen<Kit>, and gives it the two parts that Initialize
    // depends on.
    auto& list = screen.need<ListScreen<Kit>>();
    list.scroll = scroll.part();
    list.fields = fields.need<Rect>();
}

template <class Kit>
Popup& make_gift(Object& parent) {
    Object& object = ui::box(parent, "Gift").fill();
    ui::veil(object);
    Object& card = ui::card(object, "Panel").size(700, 0).stacked(look::gap, vec4(60));
    auto& popup = object.add<typename Kit::Panel>();
    // Only the card is named here, not the veil behind it.
    popup.animContainer = card.need<Rect>();
    ui::text(card, "Words", "送你5枚金币").size(560, 90);
    // The button is a child of the popup's own object, so the reference it keeps is to something
    // that contains it.
    ui::button(card, "Take", "收下", ui::Style::good).click([&popup] { popup.HideWithAction("take"); });
    return popup;
}

/// Shows what was kept, once everybody has read it.
template <class Kit>
class Switches : public Component {
  public:
    // get finds the label on the same object, which is why build adds this component to the text
    // itself.
    void on_started() override { get<Label>()->set_text(Kit::Sounds::Instance()->IsMusicOn ? "开" : "关"); }
};

template <class Kit>
void build() {
    Object::make("Camera").add<Camera>();
    Object::make("Pattern").add<BackgroundRunning>();
    Object& root = Object::make("Demo");
    Object& canvas = ui::canvas("Canvas", 0, &root);
    Object& room = ui::box(canvas, "Screens").fill();
    Object& bar = ui::plate(canvas, "Bar").size(900, 120).at(ui::Corner::top, {0, -24});
    Label& coins = ui::text(bar, "Coins", "", 64, look::gold).size(300, 100).at(ui::Corner::centre);
    ui::text(bar, "MusicOn", "", 64, Color::white)
        .size(120, 100)
        .at(ui::Corner::right, {-40, 0})
        .object()
        .add<Switches<Kit>>();
    ui::icon_button(bar, "Back", "back", ui::Style::plain).at(ui::Corner::left, {10, 0}).click([] {
        Kit::Screens::Instance()->Back();
    });
    Object& popups = ui::box(canvas, "Popups").fill();

    Object& managers = Object::make("Managers", root);
    // The save manager goes first: the older purse asks for its instance while being created. The
    // label for the coins has to exist by then too, so the bar is built before the managers.
    managers.add<typename Kit::Saves>();
    managers.add<typename Kit::Sounds>();
    Kit::add_purse(managers, coins);
    auto& screens = managers.add<typename Kit::Screens>();
    fill_home<Kit>(make_screen<typename Kit::Screen>(room, screens, "main"));
    fill_list<Kit>(make_screen<ListScreen<Kit>>(room, screens, "levels"));
    ui::title(ui::card(make_screen<typename Kit::Screen>(room, screens, "level"), "Card").size(900, 500),
              "Level", "")
        .fill();
    // The popup is built here with its card and put under the key that the gift button on the home
    // screen shows.
    managers.add<typename Kit::Popups>().popupInfos = {{"gift", make_gift<Kit>(popups)}};
}

// The same build makes both scenes, so a difference between them comes from the kit alone.
const SceneEntry demo_newer{"DemoScreens", build<Newer>};
const SceneEntry demo_older{"DemoOlderScreens", build<Older>};

}  // namespace
}  // namespace vt::level_packs
