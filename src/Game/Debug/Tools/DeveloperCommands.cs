namespace Tumbleway.Game;

/// <summary>What a developer can type: changes to what the player has, and looks at the game's files. "help" lists them.</summary>
public static class DeveloperCommands
{
    private static readonly Dictionary<string, (string Arguments, Func<string[], string> Run)> commands = new()
    {
        ["item"] = ("ID COUNT", words => Give(int.Parse(words[0]), int.Parse(words[1]))),
        ["show"] = ("ID", words => Describe(int.Parse(words[0]))),
        ["slot"] = ("NUMBER [VALUE]", SetSlot),
        ["levels"] = ("COUNT", words => Give((int)ItemIDCustom.GameLevel, int.Parse(words[0]) - LevelsPassed)),
        ["stars"] = ("LEVEL COUNT", words => SetStars(int.Parse(words[0]), int.Parse(words[1]))),
        ["lesson"] = ("", _ => Done(TutorialManager.SkipLessons)),
        ["tables"] = ("", _ => Done(DefaultTables.WriteAll)),
        ["read"] = ("FILE", words => LTool.DecryptFile(words[0])),
        ["write"] = ("FILE", words => $"{FileUtil.writeToFile("这是一个测试文本"u8.ToArray(), words[0])}"),
        ["watch"] = ("", _ => Done(WatchItems)),
        ["scenery"] = ("", _ => string.Join('\n', World.All<BuildGroup>().Select(CountMeshes))),
        ["enemies"] = ("", _ => string.Join('\n', EnemyCounter.PrintAllMapRandoms())),
    };

    private static int LevelsPassed => ItemManager.instance.GetItem((int)ItemIDCustom.GameLevel).Count;

    /// <returns>The answer, or what is wrong with the line.</returns>
    public static string Run(string line)
    {
        if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, .. var words] || !commands.TryGetValue(name, out var command))
        {
            return string.Join('\n', commands.Select(known => $"{known.Key} {known.Value.Arguments}"));
        }
        try
        {
            return command.Run(words);
        }
        catch (Exception mistake) when (mistake is FormatException or OverflowException or IndexOutOfRangeException)
        {
            return $"{name} {command.Arguments}";
        }
    }

    private static string Done(Action action)
    {
        action();
        return "OK";
    }

    private static string Give(int itemId, int count)
    {
        ItemManager.instance.AddItem(itemId, count);
        return Describe(itemId);
    }

    private static string Describe(int itemId)
    {
        var item = ItemManager.instance.GetItem(itemId);
        return $"{GameHelper.GetStrByKey(item.name)}__{item.Count}__{item.Level}";
    }

    /// <summary>From now on every change of an item is logged.</summary>
    private static void WatchItems()
    {
        GameHelper.addListenerCount(LogItem);
        GameHelper.addListenerLevel(LogItem);
    }

    private static void LogItem(int itemId) => Log.Info($"{itemId}: {Describe(itemId)}");

    private static string CountMeshes(BuildGroup plan) =>
        $"{plan.Owner.Parent?.Name}: {plan.Owner.GetAllInChildren<MeshRenderer>().Count}"
        + $"_{plan.Owner.GetAllInChildren<MeshRenderer>(includeInactive: true).Count}";

    private static string SetStars(int levelId, int count)
    {
        if (ModelLevelManager.instance.getModelLevelMessage(levelId) is not { } level)
        {
            return $"There is no level {levelId}";
        }
        level.star = Math.Clamp(count, 0, level.getStarCondition().Length);
        return $"{levelId}: {level.star}";
    }

    private static string SetSlot(string[] words)
    {
        var slot = (G_DataType)int.Parse(words[0]);
        if (words.Length > 1)
        {
            GameDataManager.setVal(slot, int.Parse(words[1]));
        }
        return $"value is : {GameDataManager.getVali(slot)}";
    }
}
