namespace Tumbleway.Game;

/// <summary>Stand-in: the screen before a race. Without one the rivals line up at once, and the race begins.</summary>
public static class PKRunStartPanel
{
    private const int Heroes = 5;
    private const float CameraSeconds = 0.667f;

    public static void Show(Action callback)
    {
        if (LTUIInterface.instance.mInf is not { } run)
        {
            return;
        }
        run.DestroyAllNpc();
        var others = Enumerable.Range(1, Heroes).Where(hero => hero != GameDataManager.getCurrentRoleIndex() + 1);
        foreach (var (index, hero) in others.OrderBy(_ => Chance.Value).Take(2).Index())
        {
            var rival = run.OnGetNpc(hero, out _);
            rival.Position = run.GetNpcPos(rival, trackid: index == 0 ? -1 : 1)[index];
            rival.Active = true;
        }
        run.CameraMoveToBehind();
        LTUIInterface.instance.CallAfter(CameraSeconds, () =>
        {
            // A pause in the first moments must not leave the chase without its camera; a race that was left must.
            if (Master.GameState is not (GameState.None or GameState.Start))
            {
                run.SetMainCameraEnable(true);
            }
        });
        callback();
    }
}
