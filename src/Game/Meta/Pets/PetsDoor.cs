namespace Tumbleway.Game;

/// <summary>To the pet that runs along, or to one that could come home while that has nothing to gain.</summary>
public sealed class PetsDoor : HubDoor
{
    private static PetManager Pets => PetManager.instance;

    public override bool IsThere => Pets.IData.Count > 0;

    public override bool HasNews => ComingHome is not null;

    public override bool HasBargain => CanImprove;

    private static PetAttribute? Mine => Pets.getPetAttributeByItemID(Pets.ICurrentID);

    private static bool CanImprove => Mine is { } mine && (mine.RestTokens?.IsCovered == true || mine.ReachTokens?.IsCovered == true);

    private static PetAttribute? ComingHome =>
        Pets.IData.OfType<PetAttribute>().FirstOrDefault(static pet => pet.UnlockTokens?.IsCovered == true);

    public void OnClickPet()
    {
        var page = (CanImprove ? Mine : ComingHome ?? Mine)?.m_Config.index ?? UIPet.AnyPage;
        UIMain.Hide();
        UIPet.Show(static () => UIMain.Show(
            isShowUnlock: false, UIMain.ChosenHero, RoleAni.Select, isSkipAnim: false, isUIGameover: false, openRankUI: true), page);
    }
}
