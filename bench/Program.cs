using Tumbleway.Bench;

Log.Written += (level, text) =>
{
    if (level == LogLevel.Error)
    {
        Console.Error.WriteLine(text);
        Environment.ExitCode = 1;
    }
};
GameSetup.Install();

switch (args)
{
    case ["balance", .. var rest]:
        new Afternoons(Console.Out).Play(days: rest is [var days] ? int.Parse(days) : 7);
        break;
    default:
        Console.Error.WriteLine("Usage: dotnet run --project bench -- balance [DAYS]");
        Environment.ExitCode = 2;
        break;
}
