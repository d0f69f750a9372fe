using System.Security.Cryptography;
using System.Text;

namespace Tumbleway.Game;

/// <summary>Encrypts a text under a pass phrase with AES-GCM. The result is salt, nonce, tag and body as Base64.</summary>
internal static class TextCipher
{
    private const int SaltBytes = 16;
    private const int NonceBytes = 12;
    private const int TagBytes = 16;
    private const int KeyBytes = 32;
    private const int KeyRounds = 100_000;

    private static readonly Range Salt = ..SaltBytes;
    private static readonly Range Nonce = SaltBytes..(SaltBytes + NonceBytes);
    private static readonly Range Tag = Nonce.End..(Nonce.End.Value + TagBytes);
    private static readonly Range Body = Tag.End..;

    public static string Encrypt(string text, string phrase)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        Span<byte> message = RandomNumberGenerator.GetBytes(Body.Start.Value + plain.Length);
        using var cipher = Cipher(phrase, message[Salt]);
        cipher.Encrypt(message[Nonce], plain, message[Body], message[Tag]);
        return Convert.ToBase64String(message);
    }

    public static string? Decrypt(string text, string phrase)
    {
        Span<byte> buffer = new byte[text.Length];
        if (!Convert.TryFromBase64String(text, buffer, out var length) || length < Body.Start.Value)
        {
            return null;
        }

        var message = buffer[..length];
        var plain = new byte[message[Body].Length];
        using var cipher = Cipher(phrase, message[Salt]);
        try
        {
            cipher.Decrypt(message[Nonce], message[Body], message[Tag], plain);
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            return null;
        }
    }

    private static AesGcm Cipher(string phrase, ReadOnlySpan<byte> salt) =>
        new(Rfc2898DeriveBytes.Pbkdf2(phrase, salt, KeyRounds, HashAlgorithmName.SHA256, KeyBytes), TagBytes);
}
