using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>
/// Reads the game's source, where there is one, for texts that a player could meet untranslated: keys, Chinese sentences, and
/// literals given to a label, to a parameter that <see cref="NamesAttribute">names</see> a text, or to a member that does. Also
/// for sounds that a parameter names.
/// </summary>
public static class TextsInCode
{
    private const string Folder = "../src/Game";

    private static readonly Regex Quoted = new(
        """"
        //[^\n]*
        | """[\s\S]*?"""
        | \$"(?:[^"\\{] | \\. | \{\{ | \{[^{}]*\})*"
        | "(?:[^"\\\n] | \\.)*"
        | '(?:[^'\\\n] | \\.)+'
        """",
        RegexOptions.IgnorePatternWhitespace);

    private static readonly Regex Hole = new(@"(?<!\{)\{[^{}]+\}");
    private static readonly Regex Key = new(@"^(Key[A-Z0-9]\w*|KEY\w+)$");

    /// <summary>The initial values of public fields are looked at in the tables and templates that use them.</summary>
    private static readonly Regex Operation = new(@"\b(?:(\w+)\.)?(\w+)\(|\bText = |\[Names<LangVersionItem>\](?! public (string|List))");
    private static readonly Regex Logging = new(@"\w*Log\w*(\.\w+)?\(");

    private const BindingFlags Declared =
        BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// The methods that take texts, with the positions of those parameters. Static ones have the name of their class before them.
    /// </summary>
    private static readonly ILookup<string, int> Operations = Taking<LangVersionItem>(
        method => method is { IsStatic: true, IsPrivate: false } ? $"{method.DeclaringType!.Name}.{method.Name}" : method.Name);

    /// <summary>Those that take sounds are called without their class, too.</summary>
    private static readonly ILookup<string, int> SoundOperations = Taking<SoundTable>(method => method.Name);

    private static ILookup<string, int> Taking<TRow>(Func<MethodInfo, string> nameOf) => (
        from type in typeof(TextsInCode).Assembly.GetTypes()
        from method in type.GetMethods(Declared)
        from parameter in method.GetParameters()
        where parameter.GetCustomAttribute<NamesAttribute>()?.Row == typeof(TRow)
        select (Name: nameOf(method), parameter.Position)).ToLookup(taken => taken.Name, taken => taken.Position);

    public static IEnumerable<string> Missing(RowNames names)
    {
        var folder = Path.GetFullPath(Path.Combine(Content.Folder, Folder));
        return
            from file in Directory.Exists(folder) ? Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories) : []
            let source = File.ReadAllText(file)
            from text in Find(source)
            where !names.Has(text.Row, text.Words)
            let line = source.AsSpan(0, text.Start).Count('\n') + 1
            let place = $"src/Game/{Path.GetRelativePath(folder, file)}({line})"
            select text.Row == typeof(SoundTable)
                ? $"{place}: there is no sound '{text.Words}' in Audios/MusicData"
                : $"{place}: the text '{text.Words}' has no row in {languageManager.TableName}";
    }

    /// <summary>The texts and sounds of a source file that need a row, with their places.</summary>
    internal static IEnumerable<(int Start, string Words, Type Row)> Find(string source)
    {
        var code = new StringBuilder(source);
        SortedDictionary<int, string> literals = [];
        Split(source, 0, code, literals);

        var bare = code.ToString();
        var operations = Operation.Matches(bare);
        var shown = operations.SelectMany(operation => Given(bare, operation, Operations)).ToHashSet();
        var heard = operations.Where(operation => operation.Groups[2].Success)
            .SelectMany(operation => Given(bare, operation, SoundOperations)).ToHashSet();
        List<(int Start, int End)> logged =
            [.. Logging.Matches(bare).Select(call => (call.Index, EndOfCall(bare, call.Index + call.Length - 1)))];
        return
            from literal in literals
            where literal.Value.Any(char.IsLetter)
            let isSound = heard.Contains(literal.Key) && !literal.Value.Contains('{')
            where isSound || shown.Contains(literal.Key) || Key.IsMatch(literal.Value) || IsChineseSentence(literal.Value)
            where !logged.Exists(call => call.Start < literal.Key && literal.Key < call.End)
            select (literal.Key, literal.Value, isSound ? typeof(SoundTable) : typeof(LangVersionItem));
    }

    /// <summary>Other Chinese texts name objects, clips and fields; those never end like a sentence.</summary>
    private static bool IsChineseSentence(string text) =>
        languageManager.HasChinese(text) && text[^1] is '！' or '!' or '？' or '?' or '。';

    /// <summary>Collects the literals and leaves only their opening quotes in the code, but also what stands in their holes.</summary>
    private static void Split(string source, int offset, StringBuilder code, SortedDictionary<int, string> literals)
    {
        foreach (Match quoted in Quoted.Matches(source))
        {
            var start = offset + quoted.Index;
            for (var i = 0; i < quoted.Length; i++)
            {
                code[start + i] = ' ';
            }
            if (quoted.Value[0] == '"')
            {
                code[start] = '"';
                literals[start] = quoted.Value.Trim('"');
            }
            foreach (var hole in Hole.Matches(quoted.Value).Where(_ => quoted.Value[0] == '$'))
            {
                code.Remove(start + hole.Index, hole.Length).Insert(start + hole.Index, hole.Value);
                Split(hole.Value, start + hole.Index, code, literals);
            }
        }
    }

    /// <summary>The places of the literals that an operation gets directly, not through a call of its own.</summary>
    private static IEnumerable<int> Given(string code, Match operation, ILookup<string, int> operations)
    {
        var (owner, name) = (operation.Groups[1].Value, operation.Groups[2].Value);
        List<int> positions = [.. operations[$"{owner}.{name}"], .. operations[name]];
        if (name != "" && positions.Count == 0)
        {
            yield break;
        }

        var (argument, depth) = (0, 0);
        for (var i = operation.Index + operation.Length; i < code.Length && depth >= 0; i++)
        {
            switch (code[i])
            {
                case '"' when name == "" || positions.Contains(argument):
                    yield return i;
                    break;
                case '(' when char.IsLetterOrDigit(code[i - 1]):
                    i = EndOfCall(code, i);
                    break;
                case '(' or '[' or '{':
                    depth++;
                    break;
                case ')' or ']' or '}':
                    depth--;
                    break;
                case ',' when depth == 0:
                    argument++;
                    break;
                case ';':
                    yield break;
            }
        }
    }

    private static int EndOfCall(string code, int opening)
    {
        var (place, depth) = (opening, 0);
        do
        {
            depth += code[place] switch { '(' => 1, ')' => -1, _ => 0 };
            place++;
        }
        while (depth > 0 && place < code.Length);
        return place - 1;
    }
}
