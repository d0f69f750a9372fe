using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

/// <summary>
/// Whoever looks for a class should find the one that works. This walks from the programs through code and templates: what no step leads
/// to stands on the shelf, and only that. Panels without a door can still be looked at alone, so they stay beside their like and say so.
/// </summary>
public sealed partial class ShelfTests
{
    private static readonly string Root = Path.GetFullPath(Path.Combine(Engine.Content.Folder, ".."));
    private static readonly string[] Programs = ["src/App", "bench", "art/road/tool"];

    private readonly Dictionary<string, string> sources =
        Read("src", "*.cs").Concat(Read("bench", "*.cs")).Concat(Read("art", "*.cs")).ToDictionary();

    private readonly Dictionary<string, string> templates = Read("content", "*.xml").ToDictionary(
        static file => Path.ChangeExtension(Path.GetRelativePath("content", file.Key), null), static file => file.Value);

    [Fact]
    public void WhatNoStepFromTheProgramLeadsToStandsOnTheShelf()
    {
        var reached = Walk(opensPanelsAlone: true);
        string[] misplaced =
        [
            .. from file in sources.Keys.Order()
               where file.StartsWith("src/Game", StringComparison.Ordinal) && reached.Contains(file) == file.Contains("/Shelf/")
               let finding = reached.Contains(file) ? "used, so it belongs beside its like" : "used by nothing, so it belongs on the shelf"
               select $"{file} is {finding}",
        ];

        Assert.True(misplaced.Length == 0, string.Join('\n', misplaced));
    }

    [Fact]
    public void APanelToWhichNoDoorLeadsSaysWhatOpensIt()
    {
        var reached = Walk(opensPanelsAlone: false);
        var silent = sources.Keys.Order().Where(file => !reached.Contains(file) && PanelsNamedIn(sources[file]).Any()
            && !File.ReadAllText(Path.Combine(Root, file)).Contains("opens it"));
        Assert.Equal("", string.Join('\n', silent));
    }

    private static Dictionary<string, string> Read(string folder, string files) =>
        Directory.EnumerateFiles(Path.Combine(Root, folder), files, SearchOption.AllDirectories)
            .Where(static file => !file.Contains($"{Path.DirectorySeparatorChar}obj{Path.DirectorySeparatorChar}"))
            .AsParallel()
            .ToDictionary(
                static file => Path.GetRelativePath(Root, file).Replace('\\', '/'),
                static file => Comment().Replace(File.ReadAllText(file), ""));

    /// <summary>The files of code and the templates that are in use.</summary>
    /// <param name="opensPanelsAlone">Goes to all panels at once, as somebody may who names one to the program.</param>
    private HashSet<string> Walk(bool opensPanelsAlone)
    {
        var homes = sources.SelectMany(static file => NamesIn(file.Value).Select(name => (name, file.Key)))
            .ToLookup(static home => home.name, static home => home.Key);
        var heirs = typeof(Master).Assembly.GetTypes().Where(static type => type.BaseType is not null)
            .ToLookup(static type => type.BaseType!.Name.Split('`')[0], static type => type.Name.Split('`')[0]);

        // A text that ends where a path goes on stands for all that lies there: "Boss/Boss", or a folder.
        var places = templates.Keys.SelectMany(static path => Enumerable.Range(0, path.Length + 1)
            .Where(end => end >= path.IndexOf('/') && end > 0).Select(end => (Begin: path[..end], path)))
            .Where(place => opensPanelsAlone || place.Begin is not ("UI" or "UI/"))
            .ToLookup(static place => place.Begin, static place => place.path);

        HashSet<string> reached = [.. sources.Keys.Where(static file => Array.Exists(Programs, file.StartsWith))];
        var open = new Stack<string>(reached);
        while (open.TryPop(out var here))
        {
            foreach (var next in LedToBy(here).Where(reached.Add))
            {
                open.Push(next);
            }
        }
        return reached;

        IEnumerable<string> LedToBy(string file)
        {
            var text = sources.GetValueOrDefault(file) ?? templates[file];
            var used = Word().Matches(text).Select(static word => word.Value).Distinct().SelectMany(name => homes[name]);
            if (templates.ContainsKey(file))
            {
                return used.Concat(PathInTemplate().Matches(text).Select(static path => path.Value).Where(templates.ContainsKey));
            }
            // Some classes are found by asking for all that derive from a base.
            var gathered = text.Contains(".GetTypes()")
                ? NamesIn(text).SelectMany(name => heirs[name]).SelectMany(heir => heirs[heir].Append(heir))
                : [];
            var named = Literal().Matches(text).SelectMany(literal => places[literal.Groups[1].Value]);
            return used.Concat(gathered.SelectMany(name => homes[name])).Concat(named).Concat(PanelsNamedIn(text));
        }
    }

    private IEnumerable<string> PanelsNamedIn(string text) =>
        Literal().Matches(text).Select(static name => $"UI/{name.Groups[1].Value}").Where(templates.ContainsKey);

    /// <summary>By which others use the file: its types, or the members that it adds to other types.</summary>
    private static IEnumerable<string> NamesIn(string text)
    {
        var types = Declaration().Matches(text).Select(static match => match.Groups["name"].Value);
        return Extension().IsMatch(text) ? types.Concat(Member().Matches(text).Select(static match => match.Groups[1].Value)) : types;
    }

    [GeneratedRegex(@"^\w[\w ]*\b(?:(?:class|struct|record|enum|interface) (?<name>\w+)|delegate [^(\n]+ (?<name>\w+)(?:<[^(\n]+>)?\()", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"\bstatic class \w+[\s\S]*(?:\(this |\bextension\b)")]
    private static partial Regex Extension();

    [GeneratedRegex(@"^ +(?:public|internal) [^=;(){]*?\b(\w+)(?:<[^>]*>)?\s*(?:\(|=>|\{|$)", RegexOptions.Multiline)]
    private static partial Regex Member();

    /// <summary>Up to its first hole.</summary>
    [GeneratedRegex(@"""([^""{\n]*)(?:\{[^""\n]*)?""")]
    private static partial Regex Literal();

    [GeneratedRegex(@"\w+(?:/\w+)+")]
    private static partial Regex PathInTemplate();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"(?<!:)//.*|<!--[\s\S]*?-->")]
    private static partial Regex Comment();
}
