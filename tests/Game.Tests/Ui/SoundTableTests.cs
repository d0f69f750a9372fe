using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

public class SoundTableTests : GameTest
{
    private static readonly Regex SoundCall = new(@"\b(?:PlayOneShot\w*|PlayAudioNew|PlayVoice|PlayVaried|PlayFor|PlayNote|tunes\.Play|PlayEnding|FadeTo|Announce(?=\("")|SayAt)\((.*)");
    private static readonly Regex Literal = new(@"""(\w+)""(?! \+)");
    private static readonly Regex KeyInTemplate = new(@"(?:\b(?:taken)?[sS]ound|<(?:SoundCue|ToyCall) key|<MusicHelper m_key)=""(\w+)""");
    private static readonly Regex ClipInTemplate = new(@"""(Audios/[\w/]+)""");

    private readonly SoundTable table = new();

    [Fact]
    public void EveryListedClipExists() => Assert.Equal("", string.Join('\n', table.Missing));

    [Fact]
    public void EveryKeyThatCodeOrTemplatesAskForIsListed()
    {
        var inCode = Matches(Path.Combine(Content.Folder, "..", "src", "Game"), "*.cs", SoundCall)
            .SelectMany(arguments => Literal.Matches(arguments).Select(literal => literal.Groups[1].Value));
        var keys = inCode.Concat(Matches(Content.Folder, "*.xml", KeyInTemplate)).Concat(Enum.GetNames<RunType>()).ToHashSet();

        Assert.Superset(new HashSet<string> { "coin", "wade", "shieldBreak", "tramBell", "diamond" }, keys);
        Assert.Equal("", string.Join(' ', keys.Where(key => table.CountOf(key) == 0)));
    }

    [Fact]
    public void EveryClipHasAKeyOrATemplateThatPlaysIt() =>
        Assert.Equal("", string.Join(' ', table.Unused.Except(Matches(Content.Folder, "*.xml", ClipInTemplate))));

    private static IEnumerable<string> Matches(string folder, string files, Regex pattern) =>
        from file in Directory.EnumerateFiles(folder, files, SearchOption.AllDirectories)
        from Match match in pattern.Matches(File.ReadAllText(file))
        select match.Groups[1].Value;
}
