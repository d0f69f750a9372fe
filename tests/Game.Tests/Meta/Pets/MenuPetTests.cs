namespace Tumbleway.Game.Tests;

/// <summary>The pets of the menus that have a model for each stage.</summary>
public class MenuPetTests : GameTest
{
    private const int Bobble = (int)ItemID.Pet1;

    [Fact]
    public void APetGrowsFromModelToModel()
    {
        StartServices();
        var pet = new SceneObject("Pet");
        var stages = new SceneObject("pet", new SceneObject("Model", pet));
        for (var level = 1; level <= PetModelCtrl.MaxPetLevel; level++)
        {
            _ = new SceneObject($"level{level}", stages);
        }
        var growth = pet.Add<PetModelCtrl>(made => made.petID = Bobble);
        growth.AutoFit();
        Assert.Empty(Shown());
        growth.ShowNextModel();
        Assert.Equal(["level1"], Shown());

        Assert.Equal(EvoResult.InsufficientPet, PetManager.instance.PetEvolve(Bobble, EvoMode.Normal));
        Assert.Equal(EvoResult.Success, PetManager.instance.PetEvolve(Bobble, EvoMode.Advanced));
        growth.UpdatePetModel();
        Assert.Equal(0.55f, growth.curScale, 3);
        growth.UpdateSkin(2);
        Run(0.1f);
        Assert.InRange(growth.curScale, 0.56f, 0.69f);
        Run(1);
        Assert.Equal(0.7f, growth.curScale, 3);
        Assert.Equal(["level2"], Shown());

        IEnumerable<string> Shown() => stages.Children.Where(static stage => stage.Active).Select(static stage => stage.Name);
    }

    [Fact]
    public void APetTellsWhatItDoesAndEatsOneMealAtATime()
    {
        var acts = new SceneObject("Pet").Add<PetAnimsCtrl>();
        List<PetAnimState> told = [];
        GameEventDispatcher.addListener(PetUIAnimChangeEvent.TAG, (_, change) => told.Add(((PetUIAnimChangeEvent)change).animState));
        acts.PlayFeed();
        acts.PlayFeed();
        Assert.InRange(Assert.Single(told), PetAnimState.Feed1, PetAnimState.Feed2);
        acts.PlayTap();
        acts.PlayFeed();
        acts.PlayOutBoat();
        Assert.Equal((4, AnimatorState.Boat, 1), (told.Count, acts.petAnimatorState, acts.randomAnim));
        for (var i = 0; i < 30; i++)
        {
            acts.IdleOver();
            Assert.InRange(acts.randomAnim, 1, 3);
        }
        Assert.Equal(4, told.Count);
    }
}
