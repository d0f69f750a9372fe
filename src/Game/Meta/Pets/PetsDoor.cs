namespace Tumbleway.Game;

/// <summary>To the pet that runs along, or else to one that the player doesn't have yet.</summary>
public sealed class PetsDoor : HubDoor
{
    private static PetManager Pets => PetManager.instance;

    public override bool IsThere => Pets.IData.Count > 0;

    /// <summary>A pet could come home, or the one that runs along could improve.</summary>
    public override bool HasNews =>
        Pets.IData.OfType<PetAttribute>().Any(static pet => pet.UnlockTokens?.IsCovered == true)
        || Pets.getPetAttributeByItemID(Pets.ICurrentID) is { } mine
        && (mine.RestTokens?.IsCovered == true || mine.ReachTokens?.IsCovered == true);

    public void OnClickPet()
    {
        var page = Pets.getPetAttributeByItemID(Pets.ICurrentID)?.m_Config.index ?? UIPet.AnyPage;
        UIMain.Hide();
        UIPet.Show(static () => UIMain.Show(
            isShowUnlock: false, UIMain.ChosenHero, RoleAni.Select, isSkipAnim: false, isUIGameover: false, openRankUI: false), page);
    }
}
