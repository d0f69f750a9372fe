namespace Tumbleway.Game;

public enum TypeSubcript
{
    TypePackage,
}

/// <summary>A badge with the number of packs that are still to be had.</summary>
public sealed class UISubcriptHelper : Component
{
    /// <summary>Packs that this button doesn't offer, or that are sold under another number.</summary>
    private static readonly int[] NotOffered = [121, 122, 123, 125, 126, 127, 129, 130, 800];

    public TypeSubcript m_type;
    public Label m_textSubcript = null!;

    /// <summary>Hidden while there is nothing to count.</summary>
    public SceneObject Badge = null!;

    public void Refresh()
    {
        var open = PackageManager.instance.IData.Count(pack => !pack.isGet() && !NotOffered.Contains(pack.Iitem.itemId));
        Badge.Active = open > 0;
        m_textSubcript.SetNumber(open);
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnCountChanged);
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnCountChanged);

    private void OnCountChanged(int itemId) => Refresh();
}
