#pragma once

#include <vector>

#include "engine/model/model.h"
#include "games/snake_merge/snake/view.h"

namespace vt::snake {

/// A skin in the shop's row: black until it is bought.
class K_V_CharacterInfor : public Component {
  public:
    static constexpr Color lockedColor = Color::black, unlockedColor = Color::white;
    int SequenceNumber = 0;  // in the shop
    std::vector<Ref<Model>> renders;

    bool IsUnlocked() const;
    void Unlock();

    void RotateThisObject(float speed) { rotating_ = speed; }
    void StopRotateAndResetObject(float scaledownTime);
    void MoveThisObject(vec3 dir, float distance, float movingTime);
    void ScaleThisObject(float endScale, float scaleTime);

    void on_created() override;
    void on_frame() override;

  private:
    void paint();

    float rotating_ = 0;  // degrees a second
};

class K_V_CharacterViewController;

/// The row of skins, one behind the other. The one in front is larger and turns.
class K_V_CharacterController : public Component {
  public:
    float characterSpace = 10;
    float maxCharacterScale = 2;
    float movingTime = 1;
    float rotatingSpeed = 50;
    Ref<K_V_CharacterViewController> view;

    /// Brings the one before to the front (1), or the next one (-1).
    void MoveAllSkins(float dir);

    void on_started() override;

  private:
    K_V_CharacterInfor& front() {
        return *listCharacterInfor.at(static_cast<std::size_t>(currentCharacterIndex));
    }
    Sequence settle();

    std::vector<Ref<K_V_CharacterInfor>> listCharacterInfor;
    int currentCharacterIndex = 0;
    bool isMoving = true;
};

/// Sells and chooses the skin in front.
class K_V_CharacterViewController : public View {
  public:
    Ref<Object> topBarTrans, bottomBarTrans, scrollLeftBtnTrans, scrollRightBtnTrans;
    Ref<Label> totalCoinsTxt, skinPriceTxt;
    Ref<Object> selectBtnView, unlockBtnView;
    Ref<Button> unlockBtn;

    void OnShow() override;
    void UpdateUI(K_V_CharacterInfor& skinInfor);
    void UnlockBtn();
    void SelectBtn();
    void BackBtn();

    void on_created() override;
    void on_frame() override;

  private:
    Ref<K_V_CharacterInfor> currentSkinInfor;
};

K_V_CharacterViewController& add_character_view(K_V_CharacterController& skins);

}  // namespace vt::snake
