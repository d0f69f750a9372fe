namespace Tumbleway.Game;

/// <summary>The race against computer rivals.</summary>
public interface IRaceControl
{
    void InitPKRun();

    /// <summary>Stand-in: no rival has a model so far.</summary>
    SceneObject? OnGetNpc(int index, out string name)
    {
        name = "";
        return null;
    }

    /// <summary>Stand-in: puts the rival into a lane and gives the start places of all rivals.</summary>
    IReadOnlyList<SceneObject> GetNpcPos(SceneObject npc, int trackid) => [];

    void DestroyAllNpc();

    void SetPlayerPKReadyAni();
    void SetMainCameraEnable(bool isenable);
    void SetPkopeningActive(bool isactive);
    void OnStartPKRunCamera_1(bool isreverse);
    void OnCameraBackToControl();
    void CameraMoveToBehind();

    void OnPlayerEnergySpeedUp(float time);
    void PkRunShield();
    void ClearPkShield();
    void UseBufferProp();
    void UseRedPaperProp();

    /// <summary>The skateboard is ready at once.</summary>
    void PKRunSlide();

    /// <summary>Stand-in: rivals don't run so far.</summary>
    float GetNPC1RunDis() => 0;

    /// <summary>Stand-in: rivals don't run so far.</summary>
    float GetNPC2RunDis() => 0;

    /// <summary>Stand-in: rivals don't run so far.</summary>
    float GetNPCRunTime(int id) => 0;

    /// <summary>Stand-in: the runners, from the first to the last.</summary>
    IReadOnlyList<CharacterControl> getRankInfo() => [];
}
