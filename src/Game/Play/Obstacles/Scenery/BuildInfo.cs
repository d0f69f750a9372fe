namespace Tumbleway.Game;

/// <summary>A scenery plan's own record of one plain piece of scenery.</summary>
public sealed class BuildInfo : SceneryRecord
{
    public BuildComponentInfo buildCompInfo = new();
}

/// <summary>The settings that a plan hands to a <see cref="BuildComponent"/>.</summary>
public sealed class BuildComponentInfo : BuildComponentInfoData;
