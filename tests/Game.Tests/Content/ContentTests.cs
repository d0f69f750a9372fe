/*
 * Checks the game's content as a whole through ContentCheck, which returns its mistakes as lines
 * of text, and makes sure that the check finds what it should. For that, tests write faulty files
 * among the content and compare the lines. The remaining tests cover names in the pools, texts
 * found in source code, and the spare for a broken scene.
 */
using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

public class ContentTests : GameTest
{
    /// <summary>
    /// Joined into one string, the mistakes themselves show up in the message when the test fails;
    /// without any, the string is empty.
    /// </summary>
    [Fact]
    public void AllTemplatesTablesAndTextsAreSoundAndNameOnlyWhatExists() =>
        Assert.Equal("", string.Join('\n', ContentCheck.Run()));

    /// <summary>The pools keep their copies by name: two of one name would be mixed up.</summary>
    [Fact]
    public void TemplatesInThePoolsHaveNamesOfTheirOwn() =>
        Assert.Empty(Regex.Matches(Content.ReadText("Road/Pools", ".xml")!, @"(?<=[>""])(\w+/)+\w+(?=[<""])")
            .Select(match => match.Value).Distinct().GroupBy(Path.GetFileName).Where(name => name.Count() > 1).Select(name => name.Key));

    /// <summary>
    /// The faulty files lie beside the real content, so the list is complete only as long as that
    /// has no mistakes of its own.
    /// </summary>
    [Fact]
    public void EachRowThatIsMissingOrTakenTwiceIsNamedWithItsPlace()
    {
        WriteContent("data/new.xml", """
            <ArrayOfRolePropAttr>
              <RolePropAttr><ItemId>6002</ItemId><RoleId>100</RoleId><UpgradePayConfigIds>1201;77001</UpgradePayConfigIds></RolePropAttr>
              <RolePropAttr>
                <ItemId>77002</ItemId><RoleId>100</RoleId><UpgradePayConfigIds>1201</UpgradePayConfigIds>
              </RolePropAttr>
              <RolePropAttr><ItemId>6002</ItemId><RoleId>100</RoleId><UpgradePayConfigIds>1201</UpgradePayConfigIds></RolePropAttr>
              <RolePropAttr><ItemId>6003</ItemId><BaseTime>1</BaseTime><UpgradePayConfigIds>1201</UpgradePayConfigIds></RolePropAttr>
            </ArrayOfRolePropAttr>
            """);
        // The cooldowns 60,50,55 rise at the last level and are reported; the durations 5,6,6 may
        // rise.
        WriteContent("data/knacks.xml", """
            <ArrayOfSkillV2>
              <SkillV2><skillID>77004</skillID><itemID>6002</itemID><cdTimeStr>60,50,55</cdTimeStr><durationStr>5,6,6</durationStr></SkillV2>
            </ArrayOfSkillV2>
            """);
        // KeyTips is already taken in another table. In the second entry only the Chinese text
        // misses the expected name; the English and the Russian one, with its case ending, pass.
        WriteContent("data/words.xml", """
            <ArrayOfLangVersionItem>
              <LangVersionItem><langKey>KeyTips</langKey></LangVersionItem>
              <LangVersionItem><langKey>HelloLuma</langKey><CHS>你好，露娜！</CHS><EN>Hello, Luma!</EN><RUSSI>Привет Люме!</RUSSI></LangVersionItem>
            </ArrayOfLangVersionItem>
            """);
        WriteContent("data/lines.xml", """
            <ArrayOfSpeakItem>
              <SpeakItem><ID>1</ID><headIcon>Heads/Nobody</headIcon><messeage>Unsaid</messeage></SpeakItem>
            </ArrayOfSpeakItem>
            """);
        WriteContent("UI/New.xml", """
            <Object>
              <Object><Label text="Hello" /><ItemListener m_itmeID="77003" /></Object>
              <Object><Label text="Pip" verbatim="true" /></Object>
              <Object><Label text="x5" /></Object>
              <Use template="UI/Kit/Button"
                   text="Good day" />
              <StarRow />
              <Button sound="clik" />
              <MusicHelper m_key="clak" />
              <EnemyManager><enemyDeadSoundData><note soundId="99" /></enemyDeadSoundData></EnemyManager>
            </Object>
            """);

        // A number in brackets is the line in the file. The duplicate has row 6, column 4 instead:
        // two spaces, the bracket at 3, the name at 4.
        string[] expected =
        [
            "data/new.xml, row 6, column 4: a second <RolePropAttr> with ItemId 6002",
            "data/new.xml(2): UpgradePayConfigIds names the PayConfigItem '77001'",
            "data/new.xml(4): ItemId names the Item '77002'",
            "data/new.xml(7): BaseTime is 1, which isn't between 3 and 30",
            "data/knacks.xml(2): cdTimeStr is 60,50,55, which gets more with a level",
            "data/words.xml(2): the text 'KeyTips' stands in data/languageConfig.xml(",
            "data/lines.xml(2): headIcon names the sprite 'Heads/Nobody'",
            "data/lines.xml(2): messeage names the LangVersionItem 'Unsaid'",
            "UI/New.xml(2): the text 'Hello'",
            "UI/New.xml(2): m_itmeID names the Item '77003'",
            "UI/New.xml(6): the text 'Good day'",
            "data/words.xml(3): '你好，露娜！' doesn't say '露玛'",
            "UI/New.xml: StarRow of 'New' needs its Star",
            "UI/New.xml(8): there is no sound 'clik'",
            "UI/New.xml(9): m_key names the sound 'clak'",
            "UI/New.xml(10): the sound 'killEnemy' has no clip 99",
        ];
        var mistakes = ContentCheck.Run();
        // Each expected line has to begin some mistake, and the equal counts then rule out
        // anything more, so a new mistake above needs its line here too.
        Assert.All(expected, words => Assert.Contains(mistakes, mistake => mistake.StartsWith(words)));
        Assert.True(expected.Length == mistakes.Count, string.Join("\n", mistakes));
    }

    [Fact]
    public void TheTextsThatCodeShowsAreFound()
    {
        // To be passed over are the comment, the log message, names handed to Find and Play, the
        // value given to Format, "coin", the empty title and the first Chinese word. To be found
        // are both branches of a condition, the key inside an interpolated string, and a key held
        // in a variable.
        const string source = """
            // GameHelper.ShowAlertTip("Never");
            Name.Text = isOpen ? "Open" : Find("Child");
            Rest.Text = $"{GameHelper.GetStrByKey("Rest")} {count} metres";
            Log.Error("KeyLogged"); GameHelper.Format("Given", "a value", other); Play("Sound");
            UIUniversalView.Show("", (isLate ? "Late" : "Early"), "coin", "Yes", null, null);
            var clip = "人变形"; var key = "KeyHidden"; var cheer = "太好了！";
            """;

        Assert.Equal(
            ["Open", "Rest", "Given", "Late", "Early", "Yes", "KeyHidden", "太好了！"],
            TextsInCode.Find(source).Select(text => text.Words));
    }

    [Fact]
    public void ASceneWithAMistakeIsNamedAndItsSpareIsPlayed()
    {
        // This scene replaces the real one and names a template that can't be found. It contains
        // no loading screen, so the one found below must come from the spare, and the error has to
        // name the file.
        WriteContent("Scene/Loading.xml", "<Scene><Use template='Shell/Servixes' /></Scene>");
        Scenes.Load(GameSetup.FirstScene);

        Assert.NotNull(World.First<LoadingGameUI>());
        ExpectError("Scene/Loading.xml");
    }
}
