namespace Tumbleway.Game;

/// <summary>A delivery to a city.</summary>
public sealed class TaskConfig
{
    private static readonly string[] UsualPics = ["Temp_Scene_Pic01", "Temp_Scene_Pic02", "Temp_Scene_Pic03"];

    public int type;
    public int taskId;
    [Names<LangVersionItem>] public string city = "";
    public bool flag;

    /// <summary>An item id and a count: "2_500".</summary>
    public string reward = "";

    /// <summary>1 when it is done.</summary>
    public int state;

    /// <summary>Where the city lies: "0,0,1200".</summary>
    public string vectors = "";

    /// <summary>Sprites, parted by "#".</summary>
    public string images = "";

    /// <summary>The reward, with its count.</summary>
    public Item s_Item => field ??=
        NumberList.Parse<int>(reward, separator: '_') is [var id, var count, ..] ? ItemManager.instance.CloneItem(id, count) : new Item();

    public Vector3 targetPos => NumberList.Parse<float>(vectors) is [var x, var y, var z, ..] ? new Vector3(x, y, z) : Vector3.Zero;

    public string[] GetPics() => images.Length == 0 ? UsualPics : images.Split('#');
}
