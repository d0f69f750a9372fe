namespace Tumbleway.Game.Tests;

public class ContentTests : GameTest
{
    [Fact]
    public void EveryTemplateAndSceneIsSound() => Assert.Equal("", string.Join('\n', TemplateCheck.Run()));

    [Fact]
    public void ASceneWithAMistakeIsNamedAndItsSpareIsPlayed()
    {
        WriteContent("Scene/Loading.xml", "<Scene><Use template='Shell/Servixes' /></Scene>");
        Scenes.Load(GameSetup.FirstScene);

        Assert.NotNull(World.First<LoadingGameUI>());
        ExpectError("Scene/Loading.xml");
    }
}
