/*
 * Turns the platform's text messages into typed static events. __InternalHelper.init puts the
 * receiver into the scene and tells the platform its name; LoaderManager and __InternalHelper
 * listen. Load results are passed on as parsed, while the other messages are first given a
 * position.
 */
namespace Tumbleway.Game;

/// <summary>What the platform tells of an advert.</summary>
public readonly record struct EventData(
    string channel, string unit, AdType type, AdType poolType, int code, string message, float price)
{
    /// <summary>Reads the platform's text. "revert" is what the request had sent along.</summary>
    public static EventData Parse(string text)
    {
        if (JsonHelper.ParseToJson(text) is not { } json)
        {
            // A text that is no JSON object names no unit but counts for the AD pool, so a load or
            // close message still lets LoaderManager refill that pool.
            return new EventData("", "", AdType.AD, AdType.AD, 0, "", 0);
        }

        var echo = json.optJson("revert");
        // Without "revert" both types become AD. If it is there but lacks a type, that type
        // becomes Null: with only "pool": 1 inside, the pool is 1 and the unit type Null.
        var missing = echo is null ? AdType.AD : AdType.Null;
        return new EventData(
            echo.optString("channel", ""), echo.optString("unit", ""), (AdType)echo.optInt("unitType", (int)missing),
            (AdType)echo.optInt("pool", (int)missing), json.optInt("code", 0), json.optString("msg", ""), json.optFloat("ecpm", 0));
    }
}

/// <summary>Receives the platform's messages, by their names, and passes them on.</summary>
public sealed class LoadEvents : Component
{
    public const string ObjectName = "__dynamic_event__";

    public static event Action<bool, EventData>? LoadResultEvent;
    public static event Action<int, EventData>? ShowEvent;
    public static event Action<int, EventData>? CloseEvent;
    public static event Action<bool, int, EventData>? PlayResultEvent;

    public void onLoadSuccess(string data) => LoadResultEvent?.Invoke(true, EventData.Parse(data));

    public void onLoadFail(string data) => LoadResultEvent?.Invoke(false, EventData.Parse(data));

    public void onStartShow(string data) => Tell(ShowEvent, data);

    public void onClose(string data) => Tell(CloseEvent, data);

    public void onPlaySuccess(string data) => TellResult(true, data);

    public void onPlayFail(string data) => TellResult(false, data);

    protected override void Created() => Owner.SurvivesSceneLoads = true;

    private static void Tell(Action<int, EventData>? listeners, string data)
    {
        var answer = EventData.Parse(data);
        // The message holds no position, so it is looked up by channel and unit as the last showAd
        // noted it; a unit that was never shown gives 0.
        listeners?.Invoke(__InternalHelper.getPos(answer.channel, answer.unit), answer);
    }

    private static void TellResult(bool success, string data)
    {
        var answer = EventData.Parse(data);
        PlayResultEvent?.Invoke(success, __InternalHelper.getPos(answer.channel, answer.unit), answer);
    }
}
