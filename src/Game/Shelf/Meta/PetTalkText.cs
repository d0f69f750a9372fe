/*
 * Holds the lines in one list for each mood; all but hungry start empty, so check the count before
 * picking one.
 */
namespace Tumbleway.Game;

/// <summary>What a pet says in each mood.</summary>
public sealed class PetTalkText
{
    public List<string> hungry = ["1", "2"];
    public List<string> idle = [];
    public List<string> feed = [];
    public List<string> levelup = [];
    public List<string> growup = [];
    public List<string> getOnBoat = [];
    public List<string> getOutBoat = [];
    public List<string> feed2 = [];
    public List<string> tap2 = [];
    public List<string> hungry2 = [];
    public List<string> idle2 = [];
}
