namespace Tumbleway.Game;

/// <summary>A prop that is on its own once it was thrown. It comes from the pools, and goes back there.</summary>
public abstract class ThrownProp : Component
{
    private float left;

    protected BuffPropInfo? Info { get; private set; }
    protected CharacterControl? Caster => Info?.buffCatser.OrNull();

    /// <summary>Seconds until it is gone, if nothing happens.</summary>
    protected abstract float Life { get; }

    public void setBuffInfo(BuffPropInfo prop)
    {
        (Info, left) = (prop, Life);
        Begin();
    }

    protected abstract void Begin();

    protected virtual void Fly() { }

    /// <summary>Any other runner has touched it.</summary>
    protected virtual void Hit(CharacterControl runner) { }

    protected virtual void End(BuffPropInfo prop) { }

    protected void PutBack()
    {
        if (Info is { } prop)
        {
            End(prop);
        }
        Info = null;
        SpawnManager.instance?.PutbackSpawnObject(Owner);
    }

    protected sealed override void ContactBegan(Shape other)
    {
        if (Info is not null && other.Owner.Tag is Tags.Player or Tags.Npc
            && other.Owner.Get<CharacterControl>() is { } runner && runner != Caster)
        {
            Hit(runner);
        }
    }

    protected sealed override void Step()
    {
        if (Info is null || Master.GameState == GameState.Pause)
        {
            return;
        }
        Fly();
        if (Info is not null && (left -= Clock.Delta) <= 0)
        {
            PutBack();
        }
    }
}
