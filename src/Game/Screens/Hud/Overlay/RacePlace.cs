namespace Tumbleway.Game;

/// <summary>The hero's place in a race, large enough for a glance. It flips whenever somebody is overtaken.</summary>
public sealed class RacePlace : Component
{
    /// <summary>For so long a new place must last, or it would flicker while two run side by side. At the line it is settled.</summary>
    private const float Patience = 0.12f;

    public Label Number = null!;

    /// <summary>A disc for each place, of which one shows.</summary>
    public SceneObject[] Medals = [];

    private int shown;
    private float since;

    public void Hide() => (Owner.Active, shown) = (false, 0);

    public void Show(int place)
    {
        since = place == shown ? 0 : since + Clock.Delta;
        if (shown != 0 && since < Patience && Master.IsGameRun)
        {
            return;
        }
        (shown, since) = (place, 0);
        Number.Text = $"{place}";
        for (var i = 0; i < Medals.Length; i++)
        {
            Medals[i].Active = i == place - 1;
        }

        // Its entrance plays anew.
        Owner.Active = false;
        Owner.Active = true;
    }
}
