using System.Globalization;

namespace Tumbleway.Game;

/// <summary>Reads members of a parsed JSON object that may be missing or of another kind.</summary>
public static class JsonExtension
{
    extension(Dictionary<string, object?>? dict)
    {
        public int optInt(string key, int def) =>
            int.TryParse(dict.optString(key, ""), CultureInfo.InvariantCulture, out var number) ? number : def;

        public float optFloat(string key, float def) =>
            float.TryParse(dict.optString(key, ""), CultureInfo.InvariantCulture, out var number) ? number : def;

        /// <summary>A text as it is, anything else as JSON.</summary>
        public string optString(string key, string def) =>
            dict?.GetValueOrDefault(key) switch { null => def, string text => text, var value => Json.Write(value) };

        public Dictionary<string, object?>? optJson(string key) => dict?.GetValueOrDefault(key) as Dictionary<string, object?>;

        public List<object?>? optArray(string key) => dict?.GetValueOrDefault(key) as List<object?>;
    }
}

public static class JsonHelper
{
    /// <summary>Null for anything but a JSON object.</summary>
    public static Dictionary<string, object?>? ParseToJson(string? text) =>
        string.IsNullOrEmpty(text) ? null : Json.Parse(text) as Dictionary<string, object?>;
}
