namespace Tumbleway.Game;

/// <summary>A power-up's own model, which flies before the lens from over the hero to its button, as if it dropped into it.</summary>
public sealed class LootFlight : Component
{
    private const float Seconds = 0.75f;

    /// <summary>Metres from the lens to the end of the flight.</summary>
    private const float EndDistance = 4;

    // The model's scale for each metre from the lens, so that its picture only shrinks, however near it comes.
    private const float FirstSize = 0.08f;
    private const float LastSize = 0.04f;

    private const float Turns = 360;

    private static readonly Vector3 OverHead = new(0, 4.4f, 0);

    private SceneObject? goal;
    private Vector3 start;
    private float age;

    public void FlyTo(SceneObject button)
    {
        if (Camera.Main is { } camera && PlayerControl.Instance is { } hero)
        {
            (goal, age) = (button, 0);
            Owner.SetParent(camera.Owner);
            start = camera.Owner.PointToLocal(hero.Owner.Position + OverHead);
            Owner.Active = true;
            Move(camera);
        }
    }

    protected override void Step()
    {
        age += Clock.Delta;
        if (Camera.Main is not { } camera || age >= Seconds || goal is not { IsActiveInWorld: true })
        {
            Owner.Active = false;
            goal.OrNull()?.Get<Hop>()?.Play();
            return;
        }
        Move(camera);
    }

    private void Move(Camera camera)
    {
        var place = Canvas.ToScreen(goal!.Layout().CanvasBounds.Centre);
        var end = camera.Owner.PointToLocal(camera.ScreenToWorld(new(place, EndDistance)));
        var way = Ease.InOutQuad.At(age / Seconds);
        Owner.LocalPosition = Vector3.Lerp(start, end, way);
        Owner.LocalRotation = Rotations.FromEuler(0, Turns * way, 0);
        Owner.LocalScale = new(float.Lerp(FirstSize, LastSize, way) * Owner.LocalPosition.Length());
    }
}
