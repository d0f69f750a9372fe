namespace Tumbleway.Game;

/// <summary>A bonus that could grow with a pet's form. No pet has one.</summary>
public sealed class PetBuff
{
    [RowId] public int m_Id;
    public string m_Description = "金币获取增加";
    public float m_InitBonus = 0.05f;
    public float m_BonusIncrement = 0.005f;
}
