#pragma once

#include "engine/physics/body3.h"

namespace vt::flying {

/// The plane's flight: once a fixed step it takes the pilot's inputs and pushes the body beside it. Angles
/// are in radians.
class AeroplaneController : public Component {
  public:
    float m_MaxEnginePower = 40;
    float m_Lift = 0.002f;
    float m_ZeroLiftSpeed = 300;
    float m_RollEffect = 1;
    float m_PitchEffect = 1;
    float m_YawEffect = 0.2f;
    float m_BankedTurnEffect = 0.5f;
    float m_AerodynamicEffect = 0.02f;  // pulls the motion towards the nose, and the nose towards the motion
    float m_AutoTurnPitch = 0.5f;
    float m_AutoRollLevel = 0.2f;
    float m_AutoPitchLevel = 0.2f;
    float m_AirBrakesEffect = 3;
    float m_ThrottleChangeSpeed = 0.3f;
    float m_DragIncreaseFactor = 0.001f;
    float m_MaxSpeed = 10;

    float Altitude() const { return altitude_; }
    float Throttle() const { return throttle_; }
    bool AirBrakes() const { return air_brakes_; }
    float ForwardSpeed() const { return forward_speed_; }
    float EnginePower() const { return engine_power_; }
    float MaxEnginePower() const { return m_MaxEnginePower; }
    float MaxSpeed() const { return m_MaxSpeed; }
    float RollAngle() const { return roll_angle_; }
    float PitchAngle() const { return pitch_angle_; }
    float RollInput() const { return roll_input_; }
    float PitchInput() const { return pitch_input_; }
    float YawInput() const { return yaw_input_; }
    float ThrottleInput() const { return throttle_input_; }
    float AerodynamicEffect() const { return m_AerodynamicEffect; }
    void SetAerodynamicEffect(float effect) { m_AerodynamicEffect = effect; }

    /// One fixed step. Inputs from -1 to 1: positive ones roll to the right and put the nose down.
    void Move(float rollInput, float pitchInput, float yawInput, float throttleInput, bool airBrakes);

    void on_started() override;

  private:
    void find_angles();
    void level_by_itself();
    void run_engine();
    void drag();
    void align();
    void push();
    void turn();
    void find_altitude();
    void keep_to_top_speed();

    Ref<Body3> body_;
    float original_drag_ = 0, original_turn_drag_ = 0;
    float altitude_ = 0, throttle_ = 0, forward_speed_ = 0, engine_power_ = 0;
    float roll_angle_ = 0, pitch_angle_ = 0;
    float roll_input_ = 0, pitch_input_ = 0, yaw_input_ = 0, throttle_input_ = 0;
    bool air_brakes_ = false;
    float aero_factor_ = 0;  // how well the nose points where the plane goes, to 1
    float banked_turn_ = 0;
};

}  // namespace vt::flying
