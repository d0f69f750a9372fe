namespace Tumbleway.Game;

/// <summary>Three steps in a panel, from the first place to the third, with something on each.</summary>
public sealed class Podium : Component
{
    public ModelView View = null!;

    /// <summary>One for each step; they place what stands there.</summary>
    public List<UIModelHelper> Slots = [];

    /// <param name="place">From 0.</param>
    /// <param name="itemId">Null for an empty step.</param>
    /// <param name="act">The state that a hero keeps to; without one they greet.</param>
    public void Stand(int place, int? itemId, string act = "")
    {
        var slot = Slots[place];
        slot.m_modelParent ??= View.Stage.Descendant($"Step{place + 1}");
        slot.init(itemId is { } id ? ItemManager.instance.GetItem(id) : null, isTouch: act.Length > 0);
        slot.RefreshNow();
        if (act.Length > 0)
        {
            slot.getModel()?.Get<PlayerModelController>()?.aniControl?.Play(act, 0);
        }
    }
}
