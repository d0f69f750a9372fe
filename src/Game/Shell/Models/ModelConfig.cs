namespace Tumbleway.Game;

/// <summary>Gives an item a model name in place of its number: a row of the table "ModelAttr".</summary>
public sealed class ModelConfig
{
    [RowId]
    [Names<Item>] public int ItemID = 1200;
    public string modelName = "Drivers/Model/Driver_1";
    public int cachePoorNumber = 1;
    public string decription = "";
}
