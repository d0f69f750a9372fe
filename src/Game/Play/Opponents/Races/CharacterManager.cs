namespace Tumbleway.Game;

/// <summary>Stand-in: fires the props of a race. There are no races yet.</summary>
public sealed class CharacterManager : Component
{
    public static CharacterManager? Instance;

    public Template? buffPropHitMarkPrefab;

    public string getPropSpriteName(BuffPropType type) => "";

    public float DurationOf(BuffPropType type) => 0;

    public void Fire(BuffPropInfo prop) { }
}
