/*
 * Runs the race on an endless road made of a fixed number of tiles. At the start the tiles are
 * laid in a row, and pools of plants, cars and coins are filled. While driving, the tile that
 * falls behind the camera moves to the far end, where it is cleared and furnished anew. Plants and
 * coins hang on their tile and leave with it; cars drive by themselves and are retired one by one.
 */
#include "games/arcade_template/racing/game_manager.h"

#include "engine/draw/camera.h"
#include "engine/model/model.h"
#include "engine/platform/log.h"
#include "games/arcade_template/racing/player.h"
#include "games/arcade_template/racing/rules.h"
#include "games/arcade_template/racing/traffic.h"

namespace vt::racing {
namespace {

constexpr float behind_view = 15;  // behind the camera

/// The places of a tile's children with that tag.
std::vector<vec3> places(const Object& path, std::string_view tag) {
    // Empty if no child has the tag. Callers that take front() or back() at once rely on tiles
    // with at least one such child.
    std::vector<vec3> found;
    for (const auto& child : path.children())
        if (child->tag() == tag) found.push_back(child->transform().position());
    return found;
}

std::vector<Pool> pools(const std::vector<std::function<Object&()>>& kinds, Object& parent, int ready) {
    std::vector<Pool> made;
    // The number is shared out among the kinds and rounded down: 50 cars of four kinds make 12 of
    // each.
    for (const auto& make : kinds) made.emplace_back(make, &parent, ready / static_cast<int>(kinds.size()));
    return made;
}

}  // namespace

void BKL_GameManager::on_created() {
    BKL_SoundManager& sounds = *BKL_SoundManager::Instance;
    sounds.hitGold = {"RaceCoin"};
    sounds.hitCar = {"RaceCrash"};
    BKL_PlayerController::PlayerDied.tell(*this, [this] { GameOver(); });
    BKL_CharacterScroller::ChangeCharacter.tell(*this, [this](int) {
        ReplacePlayerMesh();
        log_info("Replace Mesh here");
    });
    // The event only tells of later changes, so the character chosen before is put on here.
    ReplacePlayerMesh();
}

void BKL_GameManager::on_started() {
    GameManager::on_started();
    // The length of a tile, needed before any other tile can be laid.
    zPathSize_ = firstPath->child(0).need<Model>().mesh->bounds().size().z;
    firstPath->set_parent(&object());
    listPath_.push_back(firstPath);
    CRStartGame();
    // Only now, as CRStartGame fills the pools it takes from. The first tile had to be in the list
    // before that, since the others are laid from its end.
    CreateTreeAndRock(*firstPath);
}

void BKL_GameManager::start_run() {
    begin_playing();
    run(CountScore());
}

void BKL_GameManager::ReplacePlayerMesh() {
    playerController->wear(BKL_CharacterManager::Instance->current()());
}

Sequence BKL_GameManager::CountScore() {
    co_await seconds(0.5f);
    while (is_playing()) {
        BKL_ScoreManager::Instance->AddScore(1);
        co_await seconds(0.5f);
    }
}

void BKL_GameManager::CRStartGame() {
    constexpr int initialCarNumber = 50, initialGoldNumber = 15;
    Object& idle = Object::make("Idle", object());
    // Up to six for each tile: three on both sides, for the laid tiles and the first one.
    treesAndRocks_ = pools(treeAndRockArray, idle, 6 * initialPathNumber + 6);
    cars_ = pools(carArray, idle, initialCarNumber);
    gold_ = Pool(goldPrefab, &idle, initialGoldNumber);
    for (int i = 0; i < initialPathNumber; ++i) {
        Object& path = pathPrefab();
        path.transform().set_position(listPath_.back()->transform().position() + vec3(0, 0, zPathSize_));
        CreateLamp(path);
        path.set_parent(&object());
        listPath_.emplace_back(path);
        CreateTreeAndRock(path);
    }
}

void BKL_GameManager::CreateLamp(Object& thePath) {
    // Every third tile gets a lamp, on changing sides: 3 is odd and goes left, 6 is even and goes
    // right.
    if (++lampCounter_ % 3 != 0) return;
    const bool left = lampCounter_ % 2 != 0;
    const vec3 barrier = places(thePath, left ? "LeftBarrier" : "RightBarrier").back();
    Object& lamp = left ? leftLampPrefab() : rightLampPrefab();
    lamp.transform().set_position({barrier.x, 0.5f, barrier.z});
    lamp.set_parent(&thePath);
}

void BKL_GameManager::CreateTreeAndRock(Object& thePath) {
    constexpr float apart = 10;
    const vec3 left = places(thePath, "LeftLand").front(), right = places(thePath, "RightLand").front();
    for (const float side : {-1.0f, 1.0f})
        for (int i = 0; i < 3; ++i) {
            if (!Random::chance(treeAndRockFrequency)) continue;
            const vec3 land = side < 0 ? left : right;
            // Places go outwards from the land's middle: 0, 10 and 20 away, each filled or left
            // empty by its own chance.
            Random::pick(treesAndRocks_)
                .take(land + vec3(side * apart * static_cast<float>(i), 0, 0))
                .set_parent(&thePath);
        }
}

Object& BKL_GameManager::TheFarestPath() const {
    Object* farest = listPath_.front().get();
    for (const Ref<Object>& path : listPath_)
        if (path->transform().position().z > farest->transform().position().z) farest = path.get();
    return *farest;
}

void BKL_GameManager::CheckAndDisableMovePath() {
    const float behind = Camera::main()->transform().position().z - behind_view;
    // Tiles lie in list order, so the one at the index is the rearmost. One look at it is enough,
    // and at most one tile moves in a call.
    Object& path = *listPath_[listPathIndex_];
    if (path.transform().position().z < behind) {
        path.transform().set_position(TheFarestPath().transform().position() + vec3(0, 0, zPathSize_));
        furnish(path);
        listPathIndex_ = (listPathIndex_ + 1) % listPath_.size();
    }
    for (const Pool& kind : cars_)
        for (Object* car : kind.taken())
            if (car->transform().position().z < behind) car->set_active(false);
}

void BKL_GameManager::furnish(Object& thePath) {
    // Switched off, not destroyed. Lamps stay, as only these two tags are cleared.
    for (const auto& child : thePath.children())
        if (child->tag() == "TreeAndRock" || child->tag() == "Gold") child->set_active(false);
    CreateTreeAndRock(thePath);
    std::vector<vec3> lanes = places(thePath, "Path");
    for (vec3& lane : lanes) lane.y += 1;
    // The car comes before the coin, which has to keep off the car's place.
    if (Random::chance(carFrequency)) place_car(lanes);
    if (Random::chance(goldFrequency)) place_gold(thePath, lanes);
}

void BKL_GameManager::place_car(const std::vector<vec3>& lanes) {
    // Not in the lane of the car before, so two in a row don't share one. Without a lane left, no
    // car comes.
    const auto lane = draw_place(lanes, [this](vec3 each) { return each.x != previousCarPos_.x; });
    if (!lane) return;
    previousCarPos_ = *lane;
    Random::pick(cars_).take(*lane, [this](Object& car) {
        auto& driver = car.need<BKL_CarController>();
        driver.speed = Random::real(minCarSpeed, maxCarSpeed);
        driver.turnTime = 2 * turnTime;
        driver.isReverseCar = Random::chance(reverseCarFrequency);
    });
}

void BKL_GameManager::place_gold(Object& thePath, const std::vector<vec3>& lanes) {
    // Compares the whole place, not just x: a car placed on this tile blocks its lane, while one
    // on an earlier tile differs in z and blocks none. Both places come from the same raised list,
    // so they can be equal.
    const auto lane = draw_place(lanes, [this](vec3 each) { return each != previousCarPos_; });
    if (!lane) return;
    Object& coin = gold_.take({lane->x, 0.7f, lane->z});
    coin.transform().set_degrees({45, 0, 0});
    coin.set_parent(&thePath);
}

}  // namespace vt::racing
