using System.Runtime.InteropServices;

namespace Tumbleway.App;

/// <summary>
/// Turns the system's wish to end the program (log-off, shutdown, Ctrl+C, a closed terminal) into an end like any other, so that what
/// was won is still paid.
/// </summary>
public sealed class OrderlyEnd : IDisposable
{
    private static readonly PosixSignal[] Signals = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];

    /// <summary>Windows ends the program as soon as it has answered, or after five seconds.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(4.5);

    private readonly ManualResetEventSlim isOver = new();
    private readonly PosixSignalRegistration[] registrations;

    public OrderlyEnd() => registrations = [.. Signals.Select(signal => PosixSignalRegistration.Create(signal, Answer))];

    public void Dispose()
    {
        isOver.Set();
        Array.ForEach(registrations, registration => registration.Dispose());
    }

    private void Answer(PosixSignalContext signal)
    {
        // Whoever asks twice doesn't want to wait.
        signal.Cancel = !World.IsQuitting;
        World.Quit();
        if (OperatingSystem.IsWindows())
        {
            isOver.Wait(Patience);
        }
    }
}
