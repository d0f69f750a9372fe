namespace Tumbleway.Game;

/// <summary>The shine behind the prize, in which now and then a spark flashes on either side.</summary>
public sealed class UIBigWheelRewardEffect : Component
{
    public SceneObject bg_guang = null!;
    public LTAnimation flashlight1 = null!;
    public LTAnimation flashlight2 = null!;

    // Where the left one flashes; the right one does so in the mirror.
    public float minx = -120;
    public float maxx = -40;
    public float miny = -100;
    public float maxy = 100;

    private bool isFlash;

    public void Play() => bg_guang.Active = isFlash = true;

    public void Stop()
    {
        bg_guang.Active = isFlash = false;
        flashlight1.Owner.Active = flashlight2.Owner.Active = false;
    }

    protected override void Step()
    {
        if (isFlash)
        {
            Flash(flashlight1, side: 1);
            Flash(flashlight2, side: -1);
        }
    }

    private static float Between(float least, float most) => float.Lerp(least, most, Random.Shared.NextSingle());

    private void Flash(LTAnimation light, int side)
    {
        if (light.mStatus == AnimaStatus.HIDE)
        {
            light.Owner.LocalPosition = new Vector3(side * Between(minx, maxx), Between(miny, maxy), 1);
            light.reset();
            light.startIntro();
        }
    }
}
