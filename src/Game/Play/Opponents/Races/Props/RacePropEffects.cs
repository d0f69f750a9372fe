namespace Tumbleway.Game;

/// <summary>What props do to a runner for a while. Each effect ends as it should, also when the race is over before.</summary>
internal sealed class RacePropEffects
{
    private readonly List<Effect> running = [];

    /// <param name="sign">Hangs on the runner as long as the effect lasts.</param>
    public void Begin(CharacterControl runner, Template? sign, float seconds, Action? begin = null, Action? end = null)
    {
        var shown = SpawnManager.instance?.GetSpawnObjectByPrefab(sign);
        shown?.SetParent(runner.Owner, keepWorldPose: false);
        shown?.ResetLocalPose();
        shown?.Active = true;
        begin?.Invoke();
        running.Add(new(runner, sign, shown, end) { Left = seconds });
    }

    /// <summary>Whether another effect with that sign lasts. One that is ending doesn't count.</summary>
    public bool Has(CharacterControl runner, Template? sign)
    {
        foreach (var effect in running)
        {
            if (effect.Runner == runner && effect.Kind == sign)
            {
                return true;
            }
        }
        return false;
    }

    public void Step(float seconds)
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if ((running[i].Left -= seconds) <= 0)
            {
                End(i);
            }
        }
    }

    public void EndAll()
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            End(i);
        }
    }

    private void End(int index)
    {
        var effect = running[index];
        running.RemoveAt(index);
        SpawnManager.instance?.PutbackSpawnObject(effect.Sign.OrNull());
        if (effect.Runner.Exists)
        {
            effect.OnEnd?.Invoke();
        }
    }

    private sealed record Effect(CharacterControl Runner, Template? Kind, SceneObject? Sign, Action? OnEnd)
    {
        public float Left { get; set; }
    }
}
