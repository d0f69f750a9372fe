namespace Tumbleway.Game.Tests;

/// <summary>A <see cref="RunTest"/> that plays with the pointer and the keys, on a road with nothing in the way.</summary>
public abstract class HudTest : RunTest
{
    protected static GameRunUI Overlay => GameRunUI.instance!;
    protected static int Coins => GameHelper.s_itemCoin.Count;
    protected static int Diamonds => GameHelper.s_itemDiamond.Count;

    protected static void StartEmptyRun()
    {
        StartRun();
        LayRoad(Piece(1));
        RunUntil(() => GameRunUI.instance is { IsLive: true });
        Run(0.5f);
    }

    protected static void Play(string script)
    {
        var player = new ScriptedPlayer(script);
        while (!player.IsDone)
        {
            player.Step();
            Step();
        }

        // A panel that was closed last has faded, and the run goes on.
        Run(0.2f);
    }

    protected static bool IsShown(string panel) => UIManager.instance.GetPanel(panel) is { Active: true };

    protected static void Hold(int itemId, int count) =>
        ItemManager.instance.AddItem(itemId, count - ItemManager.instance.GetItem(itemId).Count);

    protected static float MetresInASecond()
    {
        var start = DynamicData.RunDistance;
        Run(1);
        return DynamicData.RunDistance - start;
    }

    /// <summary>Takes all hearts and waits for the offer that follows, which is a relay or else a revive.</summary>
    protected static void Fall(bool intoRelay = false)
    {
        Hero.character.healthy.HealthyValue = 0;
        Hero.OnDead(DeathType.Land);
        RunUntil(() => Overlay.m_gameRunRelay.IsLive || IsShown(UIResurrection.c_name));
        if (intoRelay && !Overlay.m_gameRunRelay.IsLive)
        {
            PushUI.Hide(false);
            Overlay.setVisibleForGame(true);
            Overlay.ShowRelay(UIResurrection.Show);
        }
        else if (!intoRelay && Overlay.m_gameRunRelay.IsLive)
        {
            Overlay.m_gameRunRelay.OnClose();
            PushUI.Show(PushPageType.Resurrect, PushTypes.Random, -1, false, -1);
        }
        Step();
    }
}
