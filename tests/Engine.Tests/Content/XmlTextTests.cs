/*
 * Checks that 100,000 nested elements end in a catchable InvalidDataException; a stack overflow
 * would take down the whole test process instead.
 */
namespace Tumbleway.Engine.Tests;

public class XmlTextTests : EngineTest
{
    [Fact]
    public void AFileOfElementsInsideEachOtherIsDamagedAndHoldsNobodyUp()
    {
        WriteContent(
            "UI/Abyss.xml", string.Concat(Enumerable.Repeat("<Object>", 100_000)) + string.Concat(Enumerable.Repeat("</Object>", 100_000)));
        Assert.Contains("inside each other", Assert.Throws<InvalidDataException>(() => XmlText.Read("UI/Abyss")).Message);
    }
}
