namespace Tumbleway.Game;

/// <summary>What a prop of the races does: a row of the table of that name.</summary>
public sealed class BuffPropConfig
{
    /// <summary>A <see cref="BuffPropType"/>.</summary>
    [RowId] public int type;

    /// <summary>Seconds.</summary>
    [Between(0.5, 12)] public float buffKeepDuration = 1;

    /// <summary>The picture on the player's button.</summary>
    public string UI_Sprite_Name = "";
}
