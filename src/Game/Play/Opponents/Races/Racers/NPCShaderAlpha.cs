namespace Tumbleway.Game;

/// <summary>Lets a racer be seen through, as its materials were made, or makes it solid.</summary>
public sealed class NPCShaderAlpha : Component
{
    private const string Alpha = "_Alpha";

    public SkinnedMeshRenderer[] maaterials = [];

    private float[] initAlpha = [];

    public void ResetAlpha(float alpha)
    {
        foreach (var (index, skin) in maaterials.Index())
        {
            skin.OwnMaterial.SetNumber(Alpha, alpha == 1 ? 1 : initAlpha[index]);
        }
    }

    protected override void Created() => initAlpha = Array.ConvertAll(maaterials, skin => skin.Material?.GetNumber(Alpha) ?? 1);
}
