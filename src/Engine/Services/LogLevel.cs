namespace Tumbleway.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}
