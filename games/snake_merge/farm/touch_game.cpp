/*
 * Shows the farm's game and turns touches into its moves. The game decides and answers with a list
 * of steps; show plays them in order, each by the overload for its type, and then redraws choice,
 * ground and score from the game's state. pieces, readyJew0, previewJew and stored mirror what the
 * game holds, so each overload must leave them in agreement with it. The steps are shown after the
 * game has made them, so game.held() and game.board() tell the state after the whole move. Animals
 * step later, through move_animal.
 */
#include "games/snake_merge/farm/touch_game.h"

#include "engine/draw/camera.h"
#include "engine/draw/particles.h"
#include "engine/input/input.h"
#include "engine/motion/tween.h"
#include "engine/physics/under_pointer.h"
#include "engine/storage/preferences.h"
#include "games/common/rising_word.h"
#include "games/snake_merge/farm/ground.h"
#include "hub/game.h"

namespace vt::farm {
namespace {

constexpr float move_seconds = 0.2f;
constexpr float preview_scale = 0.5f;
constexpr float kept_scale = 0.8f;

// What lies over what.
constexpr int ground_order = -5;
// The cell's y is added, so a nearer row covers the one behind it. Rows stay below held_order as
// long as y is under 10.
constexpr int first_row_order = 10;
constexpr int held_order = 20;
constexpr int flying_order = 30;
constexpr int rising_order = 1000;
constexpr int effect_order = 1001;
constexpr int word_order = 1002;

GV_GameData& data() {
    return GV_GameData::getInstance();
}

void play(const char* sound) {
    GV_GameManager::getInstance().playSfx(sound);
}

void set_order(Object& piece, int order) {
    piece.need<GV_Jew>().sp->order_in_layer = order;
}

// Moves to the anchor's world position and takes on the scale of that place, both in the same
// time, so a piece shrinks or grows on its way.
void go_to(Object& piece, const Ref<Object>& anchor, float scale) {
    move_to(piece, anchor->transform().position(), move_seconds).ease(ease::out_quad);
    scale_to(piece, {scale, scale, 1}, move_seconds);
}

void throw_sparks(vec3 place, int count) {
    throw_particles(place, count,
                    {.life = {0.3f, 0.6f},
                     .speed = {0.8f, 1.8f},
                     .size = {0.05f, 0.11f},
                     .colors = {look::spark, Color::white, Color::hex(0xbff08a)},
                     .gravity = {0, -2, 0}},
                    effect_order);
}

void explode(vec3 place) {
    Object& flash = Object::make("texplode");
    flash.transform().set_position(place);
    Sprite& sprite = add_sprite(flash, ui::icon_picture("explosion"), gridwidth * 1.3f, effect_order);
    // The flash grows from 0.4 to 1 in 0.25 seconds, fades between 0.3 and 0.6, and is destroyed
    // after 1, when it can no longer be seen.
    flash.transform().set_local_scale(0.4f);
    scale_to(flash, 1, 0.25f).ease(ease::out_back);
    fade_to(sprite, 0, 0.3f).delay(0.3f);
    destroy(flash, 1);
    throw_sparks(place, 16);
}

/// A number that changes gives a bump.
void show_number(WorldText& text, std::string number) {
    // The exchange sets the new text and returns the old one. A first filling, where the old text
    // is empty, and an unchanged number give no bump.
    const std::string before = std::exchange(text.text, std::move(number));
    if (!before.empty() && before != text.text) punch_scale(text.object(), 0.25f, 0.3f);
}

void showScore(const std::string& tscore, vec3 place) {
    raise_word(place, tscore,
               {.size = 0.25f, .way = {0, 0.1f}, .seconds = 1.3f, .order_in_layer = word_order});
}

}  // namespace

vec3 setPos(Cell cell) {
    return {layout.place(cell), 0};
}

void GV_TouchGame::on_started() {
    // The steps of begin come first and may already put up pieces. What follows fills in the rest
    // from the game's state, and the checks for existing pieces keep one from being made twice.
    show(game.begin());
    refreshCoin();
    for (const Cell cell : layout)
        if (game.board()[cell] != nothing && !pieces[layout.index(cell)]) stand(cell, game.board()[cell]);
    if (!readyJew0) hold(make_held(game.held(), ready[0]->transform().position(), 1));
    if (!previewJew) previewJew = make_held(game.preview(), preview->transform().position(), preview_scale);
    // Slots 1 and 2 are kept in stored[0] and stored[1], while ready counts the held piece's place
    // as 0.
    for (int slot = 1; slot <= 2; ++slot)
        if (game.kept(slot) != nothing)
            stored[slot - 1] = make_held(game.kept(slot), ready[slot]->transform().position(), kept_scale);
    for (std::size_t i = 0; i < std::size(items); ++i) redplus[i]->set_active(data().*items[i].owned == 0);
}

void GV_TouchGame::on_frame() {
    const Pointer& pointer = Input::pointer();
    if (!pointer.pressed) return;
    if (const auto hit = find_under_pointer(pointer.position)) touch(hit->object->name(), hit->world);
}

// The name of the object that was hit chooses the move: the ground takes a cell, a place of ready
// hands over its number, and any other name is tried as an item.
void GV_TouchGame::touch(const std::string& name, vec2 place) {
    if (name == "gridbg") show(game.On_TouchStart(layout.at(place)));
    for (int type = 0; type < 3; ++type)
        if (name == ready[type]->name()) show(game.touchReady(type));
    if (const Item* item = find_item(name)) touchItems(*item);
}

void GV_TouchGame::touchItems(const Item& item) {
    if (data().isFail) return;
    play("select");
    // With none in hand the item is offered for sale, and the touch ends there. Buying doesn't use
    // it; that takes another touch.
    if (data().*item.owned == 0) return panelBuyItem->offer(item);
    // The item is used up in memory and in the preferences before its effect, so a later start of
    // the game doesn't bring it back.
    data().*item.owned = 0;
    Preferences::set(item.key, 0);
    // The index is the distance from the start of items, so item must refer to an element of that
    // array; a copy would give a meaningless index.
    redplus[&item - items]->set_active(true);
    show(game.generateSpecial(item.code));
}

void GV_TouchGame::itemBought(const Item& item) {
    redplus[&item - items]->set_active(false);
    data().saveOthers();
    // OnClick has already lowered the coins, so this shows what is left.
    refreshCoin();
}

// The game chooses the target and records the step; this only follows with the picture. False
// means that there was no step, and the caller then plays no movement.
bool GV_TouchGame::move_animal(GV_MonsterAction& action) {
    const std::optional<Cell> to = game.detectMove(action.cell);
    if (!to) return false;
    Ref<Object>& from = pieces[layout.index(action.cell)];
    // The old cell's entry is emptied as the piece is taken out, so that the piece is known under
    // one cell. The reference into pieces must be used before action.cell changes.
    Object& piece = *std::exchange(from, nullptr);
    pieces[layout.index(*to)] = piece;
    action.cell = *to;
    // The order follows the new row at once, while the piece still needs half a second to get
    // there.
    set_order(piece, first_row_order + to->y);
    move_to(piece, setPos(*to), 0.5f);
    return true;
}

void GV_TouchGame::show(const Steps& steps) {
    // Pulses end first, because the steps may destroy or move the pieces that pulse.
    stopZooms();
    // The step's type selects the overload at compile time, so a new kind of step needs a show of
    // its own.
    for (const Step& step : steps) std::visit([this](const auto& each) { show(each); }, step);
    show_choice();
    lay_ground();
    show_number(*lb_scoreTxt, std::to_string(data().cScore));
}

void GV_TouchGame::stopZooms() {
    // The list is emptied by the exchange. A piece may have been destroyed since it was added,
    // hence the check of each one.
    for (const Ref<GV_Jew>& jew : std::exchange(zoomed, {}))
        if (jew) jew->setZoom(false);
}

void GV_TouchGame::show_choice() {
    // The piece on the chosen cell is only a display, since the game hasn't placed it yet. It is
    // removed and made anew each time, so it can't lag behind the held code.
    if (cJew) destroy_now(*cJew);
    const std::optional<Cell> cell = game.shown_at();
    selected->set_active(cell.has_value());
    if (!cell) return;
    selected->transform().set_local_position(setPos(*cell));
    cJew = make_piece(game.held(), *container, setPos(*cell));
    set_order(*cJew, held_order);
    // An animal is shown on the cell without a pulse, and no group is looked up for it.
    if (is_animal(game.held())) return;
    zoomed.emplace_back(cJew->need<GV_Jew>());
    // A cell of the group without a piece is skipped. The chosen piece is in no entry of pieces,
    // which is why cJew was added by itself.
    for (const Cell member : game.group())
        if (const Ref<Object>& piece = pieces[layout.index(member)])
            zoomed.emplace_back(piece->need<GV_Jew>());
    for (const Ref<GV_Jew>& jew : zoomed) jew->setZoom(true);
}

void GV_TouchGame::lay_ground() {
    while (grid->child_count() > 0) destroy_now(grid->child(0));
    const auto lay = [this](const std::string& name, int type, Cell cell, float angle, int order) {
        Sprite& tile = add_sprite(*grid, name, layout.place(cell), picture("g" + std::to_string(type)),
                                  gridwidth, order);
        tile.transform().set_local_rotation(glm::angleAxis(glm::radians(angle), vec3(0, 0, 1)));
    };
    for (const Cell cell : layout)
        if (is_solid(game.board()[cell]))
            lay("grid_" + std::to_string(cell.x) + "_" + std::to_string(cell.y), ground_type, cell, 0,
                ground_order);
    for (const Edge& edge : refreshEage(game.board()))
        lay("edge", edge.type, edge.cell, static_cast<float>(edge.angle), ground_order + 1);
}

void GV_TouchGame::refreshCoin() {
    show_number(*lb_coin, std::to_string(data().cCoin));
}

// The entry for the cell is simply replaced, so a piece that stood there must be cleared or taken
// out first, as the steps for merging and burying do.
Object& GV_TouchGame::stand(Cell cell, int code) {
    Object& piece = make_piece(code, *container, setPos(cell));
    piece.set_name("jew_" + std::to_string(cell.x) + "_" + std::to_string(cell.y));
    piece.set_tag(is_animal(code) ? "monster" : "jew");
    set_order(piece, first_row_order + cell.y);
    // Only animals have this component, on their child. With its cell and touchGame set, the
    // animal can begin to walk.
    if (GV_MonsterAction* action = piece.get_in_children<GV_MonsterAction>()) {
        action->cell = cell;
        action->touchGame = *this;
    }
    pieces[layout.index(cell)] = piece;
    return piece;
}

void GV_TouchGame::clear(Cell cell) {
    // Emptying the entry before the piece is destroyed leaves no reference to it. On an empty cell
    // nothing happens.
    if (Object* piece = std::exchange(pieces[layout.index(cell)], nullptr).get()) destroy_now(*piece);
}

Object& GV_TouchGame::make_held(int code, vec3 place, float scale) {
    Object& piece = make_piece(code, *container, place, scale);
    set_order(piece, held_order);
    return piece;
}

// Takes over as the held piece and destroys the one before it. A piece that is to live on must be
// taken out of readyJew0 first.
void GV_TouchGame::hold(Object& piece) {
    if (readyJew0) destroy_now(*readyJew0);
    readyJew0 = piece;
    go_to(piece, ready[0], 1);
}

void GV_TouchGame::show(const Placed& step) {
    play("select");
    punch_scale(stand(step.cell, step.code), 0.2f, 0.25f);
}

void GV_TouchGame::show(const Touched&) {
    // Each animal waits on its own and then asks the game for a step. The search covers the whole
    // container, so animals that aren't on the board are told too and ignore it.
    for (GV_MonsterAction* action : container->all_in_children<GV_MonsterAction>()) action->touched();
}

void GV_TouchGame::show(const Merged& step) {
    if (!step.tombs) play("select");
    // Results 1 and 2 play "level1", 5 to maxN play "level4"; 3, 4 and codes above maxN play
    // "level3".
    play(step.result < 3 ? "level1" : step.result >= 5 && step.result <= maxN ? "level4" : "level3");
    const vec3 place = setPos(step.into);
    // At most one cell may be without a piece, since cJew can stand in just once. Taking it out of
    // cJew also keeps show_choice from destroying it in mid-flight.
    for (const Cell cell : step.cells) {
        Ref<Object>& at = pieces[layout.index(cell)];
        // The piece that is being placed isn't among those on the board yet.
        Object& piece = at ? *at : *std::exchange(cJew, nullptr);
        at = nullptr;
        piece.set_tag("Untagged");
        // The piece on the target cell rises half transparent and is gone after 0.5 seconds,
        // halfway through its move. The others fly to that cell and vanish on arrival.
        if (cell == step.into) {
            piece.need<GV_Jew>().sp->tint = Color(1, 1, 1, 0.5f);
            set_order(piece, rising_order);
            move_to(piece, place + vec3(0, 0.5f, 0), 1);
            destroy(piece, 0.5f);
        } else {
            set_order(piece, flying_order);
            move_to(piece, place, move_seconds).ease(ease::in_back);
            destroy(piece, move_seconds);
        }
    }
    // The result is entered in pieces at once, so that a following step finds it, but its picture
    // waits until the others have arrived.
    stand(step.into, step.result).need<GV_Jew>().delayShow();
    throw_sparks(place, 14);
    const vec3 label =
        step.tombs ? place / Camera::main()->size - vec3(0.1f, 0, 0) : place + vec3(0, 0.1f, 0);
    showScore("+" + std::to_string(step.points), label);
}

void GV_TouchGame::show(const Opened& step) {
    play("getcoin");
    refreshCoin();
    // The piece leaves pieces at once, though it is seen open for another 0.2 seconds; the cell is
    // free for later steps.
    Object& piece = *std::exchange(pieces[layout.index(step.cell)], nullptr);
    Sprite& sprite = *piece.need<GV_Jew>().sp;
    sprite.picture = hub::picture("farm", "open");
    punch_scale(sprite.object(), 0.25f, 0.2f);
    destroy(piece, 0.2f);
    throw_sparks(setPos(step.cell), 20);
    // The word rises at the coin display and not at the cell, where the number would say less.
    showScore("+" + std::to_string(step.coins), moneyC->transform().position() + vec3(0, 0.27f, 0));
}

void GV_TouchGame::show(const Buried& step) {
    for (const Cell cell : step.cells) {
        // Whatever stood there has to go before the tomb is entered, or its object would stay on
        // the field without an entry.
        clear(cell);
        punch_scale(stand(cell, small_tomb), 0.3f, 0.3f);
    }
}

void GV_TouchGame::show(const Bombed& step) {
    play("elec");
    explode(setPos(step.cell));
    clear(step.cell);
}

void GV_TouchGame::show(const DugUp& step) {
    play("push");
    explode(setPos(step.cell));
    clear(step.cell);
    // What the game now holds appears at the cell it came from and flies to the held place,
    // replacing the piece held before.
    hold(make_held(game.held(), setPos(step.cell), 1));
}

void GV_TouchGame::show(const Dealt&) {
    const vec3 place = preview->transform().position();
    // Without a preview yet, the held piece is made at the preview's place, so the first one
    // arrives like all later ones.
    if (!previewJew) previewJew = make_held(game.held(), place, preview_scale);
    // The preview itself becomes the held piece and grows from 0.5 to 1 on its way. previewJew may
    // only be replaced after that.
    hold(*previewJew);
    previewJew = make_held(game.preview(), place, preview_scale);
    previewJew->need<GV_Jew>().delayShow();
}

void GV_TouchGame::show(const Kept& step) {
    go_to(*readyJew0, ready[step.slot], kept_scale);
    // The exchange leaves readyJew0 empty, so the next hold doesn't destroy the piece that was
    // just kept.
    stored[step.slot - 1] = std::exchange(readyJew0, nullptr);
}

void GV_TouchGame::show(const Exchanged& step) {
    // Only the references are swapped here; each piece then flies to the place it now belongs to.
    // Both must exist, as neither is checked.
    std::swap(readyJew0, stored[step.slot - 1]);
    go_to(*readyJew0, ready[0], 1);
    go_to(*stored[step.slot - 1], ready[step.slot], kept_scale);
}

void GV_TouchGame::show(const Taken&) {
    const vec3 place = ready[0]->transform().position();
    explode(place);
    // The new piece is made at the held place itself, so it doesn't travel; the explosion covers
    // the change.
    hold(make_held(game.held(), place, 1));
}

void GV_TouchGame::show(const Laid& step) {
    for (const Cell cell : step.cells) stand(cell, game.board()[cell]);
}

void GV_TouchGame::show(const Ended&) {
    play("gameover");
    gameover->set_active(true);
    gameover->transform().set_local_scale(0.5f);
    scale_to(*gameover, 0.75f, 2).ease(ease::out_elastic);
    // The short wait lets the last pieces be seen before the score board comes up.
    delay(0.1f, [this] { waitlastjewadded(); });
}

void GV_TouchGame::waitlastjewadded() {
    ui::pop_up(panelScoreBoard->object());
    panelScoreBoard->object().set_active(true);
    panelScoreBoard->refreshView();
    show_number(*lb_coin, Preferences::text("Harlowcoin"));  // what the next game begins with
    // Clearing comes last, because refreshView still reads the score and the counts of the ended
    // game.
    data().clearGame();
}

}  // namespace vt::farm
