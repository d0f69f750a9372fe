namespace Tumbleway.Game;

/// <summary>A scenery plan's own record of one plain piece of scenery.</summary>
public sealed class BuildInfo : SceneryRecord
{
    /// <summary>Most scenery stands still, and shares this one.</summary>
    private static readonly BuildComponentInfo Still = new();

    public BuildComponentInfo buildCompInfo = Still;

    public bool IsStill => buildCompInfo == Still;
}

/// <summary>The settings that a plan hands to a <see cref="BuildComponent"/>.</summary>
public sealed class BuildComponentInfo : BuildComponentInfoData;
