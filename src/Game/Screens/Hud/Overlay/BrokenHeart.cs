namespace Tumbleway.Game;

/// <summary>Shows above the hero that a heart is lost: whole for a moment, then in two halves that fall apart.</summary>
public sealed class BrokenHeart : Component
{
    private const float WholeSeconds = 0.34f;
    private const float FallSeconds = 0.7f;

    /// <summary>The last one is gone before the eye has come round to the fallen hero, whose friends stand behind it by then.</summary>
    private const float LastHaste = 2.6f;
    private const float Apart = 120;
    private const float Turn = 50;
    private const float Hop = 60;
    private const float Fall = 130;

    private static readonly Vector3 OverHead = new(0.9f, 2.9f, 0);

    public SceneObject Left = null!;
    public SceneObject Right = null!;

    private float age;

    public void Show()
    {
        Owner.Active = false;
        age = 0;
        Place();
        Owner.Active = true;
    }

    protected override void Step()
    {
        Place();
        age += Clock.Delta * (PlayerControl.Instance is { IfDie: true } ? LastHaste : 1);
        if (age >= WholeSeconds + FallSeconds)
        {
            Owner.Active = false;
        }
    }

    private void Place()
    {
        if (Camera.Main is { } camera && PlayerControl.Instance is { } hero)
        {
            Owner.LocalPosition = new Vector3(Canvas.FromScreen(camera.WorldToScreen(hero.Owner.Position + OverHead).XY), 0);
        }
        var fallen = Maths.Clamp01((age - WholeSeconds) / FallSeconds);
        var drop = Hop * MathF.Sin(fallen * MathF.PI) - Fall * fallen * fallen;
        Left.SetLocalPose(new Vector3(-Apart * fallen, drop, 0), Rotations.FromEuler(0, 0, Turn * fallen), Vector3.One);
        Right.SetLocalPose(new Vector3(Apart * fallen, drop, 0), Rotations.FromEuler(0, 0, -Turn * fallen), Vector3.One);
        Owner.Get<Group>()?.Alpha = 1 - Ease.InCubic.At(fallen);
    }
}
