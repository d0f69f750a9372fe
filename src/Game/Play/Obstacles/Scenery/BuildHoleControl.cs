namespace Tumbleway.Game;

/// <summary>
/// Scenery of which chosen parts are hidden, so that one template serves several shapes. A part is named by the child indexes on
/// the way down to it: "0_1" is the second child of the first.
/// </summary>
public sealed class BuildHoleControl : Component
{
    private const char Separator = '_';

    public SceneObject?[] hideHoles = [];

    /// <summary>An index that leads nowhere leaves its own hole and all later ones visible.</summary>
    public void SetHideHoles(string[] holesIndex)
    {
        SetHolesActive(true);
        hideHoles = new SceneObject?[holesIndex.Length];
        for (var i = 0; i < holesIndex.Length; i++)
        {
            if (!string.IsNullOrEmpty(holesIndex[i]) && (hideHoles[i] = Find(holesIndex[i])) is null)
            {
                break;
            }
        }
        SetHolesActive(false);
    }

    /// <summary>Empty for an object that is no part of this one.</summary>
    public string GetHoleIndex(SceneObject? hole) => hole switch
    {
        _ when hole?.Parent?.IsWithin(Owner) != true => "",
        _ when hole.Parent == Owner => $"{hole.SiblingIndex}",
        _ => $"{GetHoleIndex(hole.Parent)}{Separator}{hole.SiblingIndex}",
    };

    public string[] GetHideHolesIndex() => Array.ConvertAll(hideHoles, GetHoleIndex);

    public BuildHoleControlData Serialize() => Owner.Describe(new BuildHoleControlData { hideHolesIndex = GetHideHolesIndex() });

    protected override void Activated() => SetHolesActive(false);

    private void SetHolesActive(bool isActive)
    {
        foreach (var hole in hideHoles)
        {
            hole?.Active = isActive;
        }
    }

    private SceneObject? Find(ReadOnlySpan<char> holeIndex)
    {
        var found = Owner;
        foreach (var part in holeIndex.Split(Separator))
        {
            if (!uint.TryParse(holeIndex[part], out var index) || index >= found.Children.Count)
            {
                return null;
            }
            found = found.Children[(int)index];
        }
        return found;
    }
}
