namespace Tumbleway.Game;

/// <summary>The stars that a prize takes, lit one by one.</summary>
public sealed class StarRow : Component
{
    /// <summary>The template of one star, with a child for each of its looks.</summary>
    public Template Star = null!;

    /// <summary>Units from star to star.</summary>
    public float Gap = 45;

    public FivestarsDir fivestarsDir;

    private const string Lit = "YellowFiveStar";

    public int Count => Owner.Children.Count;

    public void Build(int count)
    {
        while (Count > 0)
        {
            Owner.Children[0].DestroyNow();
        }
        for (var i = 0; i < count; i++)
        {
            var along = Gap * (i + 0.5f - count / 2f);
            var star = Star.Copy(Owner);
            star.Name = $"FiveStar_{i}";
            star.LocalPosition = fivestarsDir == FivestarsDir.Horizontally ? new Vector3(along, 0, 0) : new Vector3(0, along, 0);
        }
    }

    public void Light(int level)
    {
        for (var i = 0; i < Count; i++)
        {
            LightOf(i).Active = i < level;
        }
    }

    public SceneObject LightOf(int star) => Owner.Children[star].Child(Lit)!;

    /// <summary>Lights one star, which lands with a bounce.</summary>
    public void Land(int star)
    {
        LightOf(star).Active = true;
        LightOf(star).Get<LTAnimation>()?.startIntro(force: true);
    }
}

public enum FivestarsDir
{
    Horizontally,
    Vertically,
}
