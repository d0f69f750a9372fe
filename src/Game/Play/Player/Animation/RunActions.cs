namespace Tumbleway.Game;

/// <summary>What a character does on the road, as the parameters and states that its machine is told.</summary>
public static class RunActions
{
    private const int RollStyles = 3;

    private static readonly string[] BiteStates = ["Attack_Left", "Attack_Center", "Attack_Right"];

    extension(AnimatorControl control)
    {
        public void playRun(int type = 0) => control.SetTrigger("IsRunning");

        public void SetRun() => control.SetInteger(AnimatorControl.RunType, 1);

        public void SetPlayRunState()
        {
            control.playRun();
            control.SetRun();
        }

        public void PlayStand() => control.SetTrigger("IsStandTrigger");

        public void onSpeedChange(int speed) => control.SetInteger("Player_Speed", speed);

        public void changePlayerRunAni(int aniId) => control.SetInteger("Run_Ani_Id", aniId);

        public void changeRunAni(int aniId) => control.Pulse("Run_Ani_Id", aniId);

        public void playTurnLeft(int isTurnBack = 0) => control.Pulse("Turn_Track_Id", -1);

        public void playTurnRight(int isTurnBack = 0) => control.Pulse("Turn_Track_Id", 1);

        public void playKonockLeft() => control.Pulse("Knock_Track_Id", -1);

        public void playKonockRight() => control.Pulse("Knock_Track_Id", 1);

        public void playFlyLeft() => control.Pulse("Fly_Track_Id", -1);

        public void playFlyRight() => control.Pulse("Fly_Track_Id", 1);

        public void playRoll()
        {
            control.SetInteger("Roll_Ani_Id", Chance.Range(0, RollStyles));
            control.Pulse("IsRoll");
        }

        public void playJumpWithJumpId(int jumpId)
        {
            control.SetInteger("Jump_Ani_Id", jumpId);
            control.LeaveGround("IsJump");
            control.UpdateAnimator(0);
        }

        public void playHighJump(int id)
        {
            control.SetInteger("Jump_Ani_Id", id);
            control.SetBool("isHighJumpFall", false);
            control.LeaveGround("IsHighJump");
        }

        public void playHighJumpFall() => control.SetBool("isHighJumpFall", true);

        public void playRiseToAir() => control.LeaveGround("IsRiseToAir");

        public void playFallToGround()
        {
            control.SetBool("IsRiseToAir", false);
            control.SetBool("IsFallToGround", true);
        }

        public void SetFall(bool isFall) => control.SetBool("isFall", isFall);

        public void playFall(bool isFall)
        {
            control.SetFall(isFall);
            if (isFall)
            {
                control.SetTrigger("isFallTrigger");
            }
        }

        public void playHurt()
        {
            control.SetInteger("Player_Life", 1);
            control.Pulse("IsHurt");
        }

        public void playDead(int deadAniId)
        {
            Log.d($"{control.Owner.Name}__playDead");
            control.SetInteger("Player_Life", 0);
            control.SetInteger("Dead_Ani_Id", deadAniId);
            control.Pulse("IsHurt");
        }

        public void playResurrection(int playerLife) => control.Pulse("isReurrect");

        public void playClimpUp(bool isLeft)
        {
            control.SetTrigger("IsPlayClimp");
            control.SetBool("isClimpUp", true);
            control.SetBool("isClimpLeft", isLeft);
        }

        public void playClimpDown() => control.SetBool("isClimpUp", false);

        public void playBalance(bool isBalance) => control.Loop("isBalance", isBalance);

        public void playDriverTiger(bool isDriver) => control.Loop("isDriverTiger", isDriver);

        public void playSwiming(bool startSwiming) => control.Loop("isSwiming", startSwiming);

        public void playRowing(bool startRowing) => control.Loop("isRowing", startRowing);

        /// <summary>The same trigger mounts and dismounts.</summary>
        public void playRide(int riderId)
        {
            if (riderId != -1)
            {
                control.SetInteger("RideId", riderId);
            }
            control.SetTrigger("IsRide");
        }

        public void stopPlayRide() => control.playRide(-1);

        /// <param name="ind">1 left, 2 ahead, 3 right.</param>
        public void SetShipEatDir(int ind)
        {
            if (!control.HasTag("Attack_Road") && ind >= 1 && ind <= BiteStates.Length)
            {
                control.Play(BiteStates[ind - 1]);
            }
        }

        public void playElevatorStand()
        {
            control.SetTrigger("IsElevatorTrigger");
            control.SetBool("isElevator", true);
        }

        public void playElevatorRun() => control.SetBool("isElevator", false);

        public void PlayUpSlider()
        {
            control.Play("上滑板");
            control.SetPlayRunState();
        }

        public void PlayDownSlider() => control.Play("下滑板");

        public void PlayPlane() => control.PlayNow("飞行");

        public void PlayPersionTranslate() => control.PlayNow("人变形");

        public void PlayFly()
        {
            control.SetTrigger("FlyReward");
            control.UpdateAnimator(0);
        }

        public void playThrowObj() => control.SetTrigger("isThrowObj");

        public void playHitedByProp(int aniId)
        {
            control.SetInteger("Skill_Ani_Id", aniId);
            control.SetTrigger("isPropHited");
        }

        public void playBuffOver() => control.SetTrigger("isPropBuffOver");

        public void PlayAttack(int id)
        {
            control.SetTrigger("IsAttackTrigger");
            control.SetInteger("attackId", id);
        }

        public void PlayTurnSkill(int id)
        {
            control.SetTrigger("isTurnTrigger");
            control.SetInteger("turnId", id);
            control.UpdateAnimator(0);
        }

        public void playSkill() => control.SetTrigger("isSkill");

        public void stopSkill() => control.Pulse("IsSkillOver");

        public void PlaySkillAni(int aniId) => control.Play($"SkillAni_{aniId}");

        public void PlayMechSkill() => control.PlayNow("SkillAni_Mech");

        public void PlayMechSkillFinal() => control.PlayNow("SkillAni_Mech_Final");

        public void PlaySkillEnd()
        {
            control.ClearAllTrigger();
            control.Pulse("isSkillEnd");
        }

        public void StopYiJiBiSha() => control.PlaySkillEnd();

        private void PlayNow(string state)
        {
            control.Play(state);
            control.UpdateAnimator(0);
        }

        private void LeaveGround(string how)
        {
            control.SetBool("IsFallToGround", false);
            control.Pulse(how);
        }

        private void Loop(string trigger, bool isOn)
        {
            control.SetBool("isInLooping", isOn);
            control.SetTrigger(trigger);
        }
    }
}
