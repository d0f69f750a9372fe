/*
 * Runs TemplateCheck and expects no findings; joining them by line makes a failure list what is
 * wrong.
 */
namespace Tumbleway.Game.Tests;

public class ContentTests : GameTest
{
    [Fact]
    public void EveryTemplateAndSceneIsSound() => Assert.Equal("", string.Join('\n', TemplateCheck.Run()));
}
