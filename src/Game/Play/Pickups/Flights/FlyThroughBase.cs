namespace Tumbleway.Game;

/// <summary>A flight over a road of its own, high above the real one: what the streamer needs to know of it.</summary>
public abstract class FlyThroughBase : FlyBase
{
    private const string NightShader = "NightSky";

    public MapRandom mapRandom = null!;
    public Material? skybox;

    /// <summary>In its place, where it is night on the run's own road.</summary>
    public Material? nightSkybox;

    /// <summary>How far behind the hero the flight's road begins.</summary>
    public float roadStartOffset = 30;

    public float startPropCreateDistance;
    public float minPropCreateDistance = 10;
    public float maxPropCreateDistance = 30;
    public float curPropCreateDistance;
    public float backCameraHeight = 5;
    public float backPlayerHeight = 10;
    public float backPlayerSpeed = 10;
    public float backPlayerGravity = 10;
    public float backFallGroundWaitTime = 0.2f;

    private Material? skyBefore;

    /// <summary>A curtain as bright as day would hurt the eyes between two dark pictures.</summary>
    public bool IsByNight => IsNight(skyBefore ?? Atmosphere.Sky) || IsNight(skybox);

    public static bool IsNight(Material? sky) => sky?.Shader == NightShader;

    public void SwicthSkybox() =>
        (skyBefore, Atmosphere.Sky) = (Atmosphere.Sky, (IsByNight ? nightSkybox : null) ?? skybox ?? Atmosphere.Sky);

    public void ResetSkybox() => (Atmosphere.Sky, skyBefore) = (skyBefore ?? Atmosphere.Sky, null);

    public void ChangeCameraParameter() => cameraParam?.TriggerResult();

    public void ResetPropCreateDistance() => curPropCreateDistance = Chance.Range(minPropCreateDistance, maxPropCreateDistance);

    protected sealed override void TakeOff()
    {
        playerCtrl.SetMoveSpeed(flySpeed);
        Rise();
        GroundManager.instance?.EnterFlyScene(this, Arrive);
    }

    protected abstract void Rise();

    /// <summary>The flight's own road is there.</summary>
    protected abstract void Arrive();
}
