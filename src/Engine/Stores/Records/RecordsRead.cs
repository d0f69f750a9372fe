namespace Tumbleway.Engine;

/// <summary>What could be read from a document, and its mistakes with file, row and column.</summary>
/// <param name="IsBroken">The document is cut or of the wrong kind; the value then holds the rows before the break.</param>
/// <param name="HasBadValues">Some values could not be read; their fields keep what they start with.</param>
public sealed record RecordsRead<T>(T? Value, IReadOnlyList<string> Problems, bool IsBroken, bool HasBadValues);
