namespace Tumbleway.Game;

/// <summary>While it is shown, a pet that gains a level becomes the player's choice, and the panel hears of whatever grows.</summary>
public sealed class UIItemUpgrade : Component
{
    public Signal onEvent = new();

    public void onLevel(int itemID)
    {
        var tag = ItemManager.instance.GetItem(itemID).tag;
        if (tag == "pet" && DataController.HasModel(ItemIDCustom.Pet, itemID))
        {
            PetManager.SharedPetManager.m_OnBoatPetId = itemID;
        }
        if (tag is "role" or "pet" or "equipment" or "Wing")
        {
            change();
        }
    }

    public void change()
    {
        DataController.instance.SaveGameData();
        onEvent.Raise(Owner);
    }

    protected override void Activated() => GameHelper.addListenerLevel(onLevel);

    protected override void Deactivated() => GameHelper.removeListenerLevel(onLevel);
}
