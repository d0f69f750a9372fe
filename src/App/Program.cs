using Tumbleway.App;

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException mistake)
{
    Terminal.Complain($"{mistake.Message}\n{Options.Usage}");
    return 2;
}

if (options.Help)
{
    Terminal.Tell(Options.Usage);
    return 0;
}

GameSetup.Install();
if (options.Check)
{
    var mistakes = ContentCheck.Run();
    mistakes.ForEach(Terminal.Tell);
    Terminal.Tell($"{mistakes.Count} mistakes");
    return mistakes.Count == 0 ? 0 : 1;
}

try
{
    return new Session(options).Run();
}
catch (Exception lack) when (lack is PlatformNotSupportedException or InvalidDataException or IOException)
{
    Terminal.Refuse(lack.Message);
    return 1;
}
