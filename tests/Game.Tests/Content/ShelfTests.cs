using System.Text.RegularExpressions;

namespace Tumbleway.Game.Tests;

/// <summary>Whoever looks for a component should find the one that works. What nothing uses stands on the shelf, and only that.</summary>
public sealed partial class ShelfTests
{
    private static readonly string Root = Path.GetFullPath(Path.Combine(Engine.Content.Folder, ".."));

    [Fact]
    public void EveryComponentIsUsedOrOnTheShelf()
    {
        var sources = Words("src", "*.cs");
        var templates = Words("content", "*.xml").Values.SelectMany(words => words).ToHashSet();
        var users = sources.SelectMany(file => file.Value.Select(word => (word, file.Key))).ToLookup(use => use.word, use => use.Key);
        var components = typeof(Master).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsNested);
        List<string> misplaced = [];
        foreach (var file in components.Select(type => type.Name.Split('`')[0]).GroupBy(HomeOf))
        {
            var names = Declaration().Matches(File.ReadAllText(file.Key)).Select(match => match.Groups[1].Value);
            var isUsed = names.Any(name => templates.Contains(name) || users[name].Any(user => user != file.Key && !IsShelf(user)));
            if (isUsed == IsShelf(file.Key))
            {
                var place = isUsed ? "is used, so it belongs beside its like" : "is used by nothing, so it belongs on the shelf";
                misplaced.Add($"{Path.GetRelativePath(Root, file.Key)} {place}");
            }
        }

        Assert.True(misplaced.Count == 0, string.Join("\n", misplaced));

        string HomeOf(string name) => users[name].FirstOrDefault(file => Path.GetFileNameWithoutExtension(file) == name)
            ?? users[name].First(file => Regex.IsMatch(File.ReadAllText(file), $@"\bclass {name}\b"));
    }

    private static bool IsShelf(string file) => file.Contains($"{Path.DirectorySeparatorChar}Shelf{Path.DirectorySeparatorChar}");

    private static Dictionary<string, HashSet<string>> Words(string folder, string files) =>
        Directory.EnumerateFiles(Path.Combine(Root, folder), files, SearchOption.AllDirectories)
            .AsParallel()
            .ToDictionary(file => file, file => Word().Matches(Comment().Replace(File.ReadAllText(file), "")).Select(word => word.Value).ToHashSet());

    [GeneratedRegex(@"^\w[\w ]*\b(?:class|struct|record|enum|interface) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    [GeneratedRegex(@"(?<!:)//.*")]
    private static partial Regex Comment();
}
