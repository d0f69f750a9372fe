using System.Runtime.CompilerServices;

namespace Tumbleway.Game.Tests;

/// <summary>
/// What happened in a fight, line by line. It must be as in the text that is kept in "Recorded". A change that is meant is written
/// there when the tests run with TUMBLEWAY_RECORD=1; look at the difference before you keep it.
/// </summary>
internal sealed class FightRecord
{
    private static readonly bool IsRecording = Environment.GetEnvironmentVariable("TUMBLEWAY_RECORD") == "1";

    private readonly List<string> lines = [];
    private readonly Dictionary<object, string> known = [];
    private long begin;

    /// <summary>Now and then, counted from the first meeting.</summary>
    public bool IsTime(int everySteps) => (Clock.StepCount - begin) % everySteps == 0;

    public void Note(string line) => lines.Add(line);

    public bool Knows(object who) => known.ContainsKey(who);

    /// <summary>
    /// Writes a line whenever something else is to be said about somebody. The dice of the fight begin with the first one, whatever lay
    /// on the way there.
    /// </summary>
    public void Watch(object who, string now)
    {
        if (known.Count == 0)
        {
            begin = Clock.StepCount;
            Chance.Seed(1);
        }
        if (known.GetValueOrDefault(who) != now)
        {
            known[who] = now;
            Note(now);
        }
    }

    public void Compare(string fight, [CallerFilePath] string source = "")
    {
        var file = Path.Combine(Path.GetDirectoryName(source)!, "Recorded", fight + ".txt");
        var told = string.Join('\n', lines) + "\n";
        if (IsRecording)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, told);
        }
        Assert.Equal(File.ReadAllText(file).ReplaceLineEndings("\n"), told);
    }
}
