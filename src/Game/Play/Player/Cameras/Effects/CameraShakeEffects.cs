namespace Tumbleway.Game;

/// <summary>The random shake that the chase camera adds to its position.</summary>
public sealed class CameraShakeEffects : Component
{
    private const float Light = 0.2f;
    private const float Medium = 0.75f;
    private const float HeavyReach = 200;
    private const float SmoothingSteps = 2;

    /// <summary>
    /// The strength by the share of the shake's time, and by the share of its reach. The second pair is the usual one.
    /// </summary>
    public Curve shakeAmplitudeCurve = Curve.Linear(0, 1, 1, 0);
    public Curve distanceAmplitudeCurve = Curve.Linear(0, 1, 1, 0);
    public Curve shakeAmplitudeCurveTurnBased = Curve.Linear(0, 1, 1, 0);
    public Curve distanceAmplitudeCurveTurnBased = Curve.Linear(0, 1, 1, 0);

    /// <summary>A source of its own, so that shaking never changes what a seed makes of a run.</summary>
    private readonly Random jitter = new(0);

    private bool usesFirstPair;
    private float timeCounter;
    private float shakeLength;
    private float shakeIntensity;
    private Vector3 target;
    private Vector3 tVel;

    public bool shaking => timeCounter < shakeLength;

    public void ShakeCamera(float intensity, float length, bool vibrate = false) =>
        (shakeIntensity, shakeLength, timeCounter) = (intensity, length, 0);

    public void LightCameraShake(float length) => ShakeCamera(Light, length);

    public void MediumCameraShake(float length) => ShakeCamera(Medium, length);

    public void HeavyCameraShake(float length) => ShakeCameraByDistance(Vector3.Zero, HeavyReach, 1, length);

    public void LightCameraShakeTurnBased(float length)
    {
        SetToTurnBased(true);
        LightCameraShake(length);
    }

    public void ShakeCameraByDistance(Vector3 source, float maxDistance, float intensity, float length)
    {
        var falloff = usesFirstPair ? distanceAmplitudeCurve : distanceAmplitudeCurveTurnBased;
        ShakeCamera(intensity * falloff.Evaluate(Maths.Clamp01(Vector3.Distance(Owner.Position, source) / maxDistance)), length);
    }

    public void SetToTurnBased(bool isTo) => usesFirstPair = isTo;

    protected override void Step()
    {
        if (shaking)
        {
            timeCounter += Clock.Delta;
            var amplitude = (usesFirstPair ? shakeAmplitudeCurve : shakeAmplitudeCurveTurnBased).Evaluate(timeCounter / shakeLength);
            var direction =
                (new Vector3(jitter.NextSingle(), jitter.NextSingle(), jitter.NextSingle()) - new Vector3(0.5f)).Normalized;
            target = Vectors.SmoothDamp(target, direction * shakeIntensity * amplitude,
                ref tVel, SmoothingSteps * Clock.Delta, Clock.Delta);
            usesFirstPair &= shaking;
        }
        else
        {
            target = tVel = Vector3.Zero;
        }
        Owner.Get<CameraFollow>()?.shakeOffset = target;
    }
}
