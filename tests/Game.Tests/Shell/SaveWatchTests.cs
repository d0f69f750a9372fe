namespace Tumbleway.Game.Tests;

public class SaveWatchTests : HubTest
{
    [Fact]
    public void APlayerWhoseProgressCannotBeSavedIsToldOnceAndSavingIsTriedAgain()
    {
        var store = new FullStore();
        Settings.Store = store;
        OpenHub();

        Run(6);
        Assert.Equal(UIUniversalView.c_name, TopPanel);
        Play("press OK");
        var tries = store.Tries;
        Run(20);

        Assert.Equal(UIMain.c_name, TopPanel);
        Assert.Equal(tries + 4, store.Tries);
    }

    [Fact]
    public void ADamagedSaveIsToldInTheHub()
    {
        Settings.Store = new MendedStore();
        OpenHub();
        Run(1);
        Assert.Contains("mended", UIUniversalView.instance!.m_labelInfoItem.ShownText);
        Play("press OK; wait 6");
        Assert.Equal(UIMain.c_name, TopPanel);
    }

    [Fact]
    public void ASecondCopySaysSoAndEnds()
    {
        GameSetup.TellOfOtherCopy();
        Run(0.5f);
        Assert.Contains("already open", UIUniversalView.instance!.m_labelInfoItem.ShownText);

        Play("press OK");
        Assert.True(World.IsQuitting);
    }

    private sealed class MendedStore : SettingsStore
    {
        public override SaveDamage Damage => SaveDamage.Mended;
    }

    private sealed class FullStore : SettingsStore
    {
        public int Tries { get; private set; }

        public override bool IsSaved => false;

        public override void Retry() => Tries++;
    }
}
