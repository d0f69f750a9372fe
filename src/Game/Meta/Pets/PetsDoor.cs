namespace Tumbleway.Game;

/// <summary>To the pet that runs along, or to one that could come home while that has nothing to gain.</summary>
public sealed class PetsDoor : HubDoor
{
    private static PetManager Pets => PetManager.instance;

    public override bool IsThere => Pets.IData.Count > 0;

    public override bool HasNews => ComingHome is not null;

    public override bool HasBargain => Pets.Chosen?.CanImprove == true;

    private static PetAttribute? ComingHome =>
        Pets.IData.OfType<PetAttribute>().FirstOrDefault(static pet => pet.UnlockTokens?.IsCovered == true);

    public void OnClickPet()
    {
        var page = (HasBargain ? Pets.Chosen : ComingHome ?? Pets.Chosen ?? Pets.Candidate)?.m_Config.index ?? UIPet.AnyPage;
        UIMain.Hide();
        UIPet.Show(UIMain.ShowAgain, page);
    }
}
