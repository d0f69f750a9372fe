/*
 * Chooses how TextBlock shares out the spare width beside a row.
 */
namespace Tumbleway.Engine;

public enum TextAlign
{
    Centre,
    Left,
    Right,
}
