namespace Tumbleway.Game;

/// <summary>The race against computer rivals.</summary>
public interface IRaceControl
{
    /// <summary>Begins to fetch what the next race needs, behind the menus.</summary>
    void PrepareRace();

    void InitPKRun();

    /// <summary>Makes a rival who looks like that hero, counted from 1. It stays hidden.</summary>
    SceneObject OnGetNpc(int index, out string name);

    /// <summary>Gives the rival that lane, and answers where all rivals stand at the start.</summary>
    IReadOnlyList<Vector3> GetNpcPos(SceneObject npc, int trackid);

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

    /// <summary>The metres that the rivals have run, in the order in which they were made.</summary>
    float GetNPC1RunDis();
    float GetNPC2RunDis();

    /// <summary>How many metres that rival is ahead of the hero.</summary>
    float GetNPCLead(int id);

    /// <summary>The hero's place, from 1.</summary>
    int GetRacePlace();

    /// <summary>In a race for red envelopes: each racer's place by money, from 0, the money, and the hero whom it looks like.</summary>
    int[][] getRankInfo();
}
