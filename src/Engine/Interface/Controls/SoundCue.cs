namespace Tumbleway.Engine;

/// <summary>Plays a sound key each time its object appears. What is shown and hidden again within a step stays silent.</summary>
public class SoundCue : Component
{
    public string Key = "";

    private bool isDue;

    protected override void Activated() => isDue = true;

    protected internal override void Step()
    {
        if (isDue)
        {
            isDue = false;
            Button.PlaySound?.Invoke(Key);
        }
    }
}
