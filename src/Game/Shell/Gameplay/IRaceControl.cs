namespace Tumbleway.Game;

/// <summary>The race against computer rivals.</summary>
public interface IRaceControl
{
    void InitPKRun() { }

    SceneObject? OnGetNpc(int index, out string name)
    {
        name = "";
        return null;
    }

    /// <summary>Puts the rival into a lane and gives the start places of all rivals.</summary>
    IReadOnlyList<SceneObject> GetNpcPos(SceneObject npc, int trackid) => [];

    void DestroyAllNpc() { }

    void SetPlayerPKReadyAni() { }
    void SetMainCameraEnable(bool isenable) { }
    void SetPkopeningActive(bool isactive) { }
    void OnStartPKRunCamera_1(bool isreverse) { }
    void OnCameraBackToControl() { }
    void CameraMoveToBehind() { }

    void OnPlayerEnergySpeedUp(float time) { }
    void PkRunShield() { }
    void ClearPkShield() { }
    void PKRunSlide() { }
    void UseBufferProp() { }
    void UseRedPaperProp() { }

    float GetNPC1RunDis() => 0;
    float GetNPC2RunDis() => 0;
    float GetNPCRunTime(int id) => 0;

    /// <summary>The runners, from the first to the last.</summary>
    IReadOnlyList<CharacterControl> getRankInfo() => [];
}
