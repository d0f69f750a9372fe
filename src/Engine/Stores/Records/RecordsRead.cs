namespace Tumbleway.Engine;

/// <summary>What could be read from a document, and its mistakes with file, row and column.</summary>
/// <param name="IsBroken">The document is cut or of the wrong kind; the value then holds the rows before the break.</param>
public sealed record RecordsRead<T>(T? Value, IReadOnlyList<string> Problems, bool IsBroken);
