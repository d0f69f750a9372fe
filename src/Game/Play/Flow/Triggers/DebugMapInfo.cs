namespace Tumbleway.Game;

/// <summary>Writes the pieces around the hero, or the distance run, into a label. It works only with the developer tools.</summary>
public sealed class DebugMapInfo : Component
{
    public enum DebugType
    {
        地图信息, // the pieces
        奔跑距离, // the distance run
    }

    public DebugType type;
    public Label? Display;

    public static string Describe(GroundManager road, DebugType type)
    {
        if (type == DebugType.奔跑距离)
        {
            return $"当前距离: {DynamicData.RunDistance:0}米";
        }
        if (road.curGround is not { } current)
        {
            return "";
        }
        var country = road.startMapRandom.CountryAt(RunSequences.Country);
        var style = country?.sceneBuildIDsArr.ElementAtOrDefault(road.startMapRandom.buildStyleId - 1);
        return LineOf("上张地图名称: ", current.preGround) + LineOf("当前地图名称: ", current) + LineOf("下张地图名称: ", current.nextGround)
            + $"国家名称: {country?.countryName}" + (style is null ? "" : $", 装饰风格: {style.info}");
    }

    protected override void Step()
    {
        if (Device.HasDeveloperTools && GroundManager.instance is { } road)
        {
            Display?.Text = Describe(road, type);
        }
    }

    private static string LineOf(string heading, Ground? piece) =>
        piece is null
            ? ""
            : $"{heading}{piece.Owner.Name}, 障碍ID: {piece.obstacleID}, 装饰ID: {piece.buildID}, 速度: {piece.moveSpeed}\n";
}
