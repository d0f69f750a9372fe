namespace Tumbleway.Game;

/// <summary>The even moves and turns that the parts of one obstacle are making.</summary>
public sealed class PartMovers
{
    private readonly List<Mover> running = [];

    public void Clear() => running.Clear();

    public void Move(SceneObject part, Vector3 end, float seconds) =>
        Begin(new Mover(part, IsTurn: false, part.LocalPosition, end, seconds));

    /// <summary>Blends the Euler angles one by one, so a turn can be larger than half a circle.</summary>
    public void Turn(SceneObject part, Vector3 end, float seconds) =>
        Begin(new Mover(part, IsTurn: true, part.LocalEuler, end, seconds));

    public void Update(float seconds)
    {
        for (var i = 0; i < running.Count; i++)
        {
            running[i] = running[i] with { Elapsed = running[i].Elapsed + seconds };
            running[i].Apply();
        }
        running.RemoveAll(static mover => mover.IsComplete);
    }

    private void Begin(Mover mover)
    {
        if (mover.IsComplete)
        {
            mover.Apply();
        }
        else
        {
            running.Add(mover);
        }
    }

    private readonly record struct Mover(SceneObject Part, bool IsTurn, Vector3 Start, Vector3 End, float Seconds, float Elapsed = 0)
    {
        public bool IsComplete => Elapsed >= Seconds;

        public void Apply()
        {
            var value = IsComplete ? End : Vector3.Lerp(Start, End, Elapsed / Seconds);
            if (IsTurn)
            {
                Part.LocalEuler = value;
            }
            else
            {
                Part.LocalPosition = value;
            }
        }
    }
}
