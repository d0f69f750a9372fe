namespace Tumbleway.Game;

/// <summary>The prize for a new best score, over the show in which the hero flies in. The result of the run follows.</summary>
public sealed class UIHighScore : Panel<UIHighScore>, IPreviewed
{
    public const string c_name = "UIHighScore";

    private const int Depth = 500;
    private const int WithVideo = 3;

    private AchievementRewardData reward;
    private bool isNewRecord;

    public Image rewardSP = null!;
    public UITextAdd m_textCoin = null!;
    public UITextAdd TxtHighScore = null!;
    public SceneObject LaterShowObj = null!;
    public SceneObject commVideoBtn = null!;

    /// <summary>There until the prize is taken.</summary>
    public SceneObject Answers = null!;

    /// <summary>The run is over, though no veil lies over the show.</summary>
    public static bool IsShown => instance is { Exists: true, Owner.IsActiveInWorld: true };

    /// <param name="isNew">A record that is only looked at again brings no prize, and leads back to the hub.</param>
    public static void Show(int score, bool isNew = true) => GameHelper.ShowPanelPoor<UIHighScore>(c_name, Depth).Init(score, isNew);

    /// <summary>The hero has arrived.</summary>
    public void waitShowObj()
    {
        LaterShowObj.Active = isNewRecord;
        if (!isNewRecord)
        {
            return;
        }
        m_textCoin.init(reward.Amount);
        this.RestartRoutine(MusicManager.instance.playCoinDingDingDing());
    }

    public void OnclickgetReward()
    {
        if (getReward())
        {
            Answers.Active = false;
            this.CallAfter(UIManager.instance.Prizes.SecondsLeft, Leave);
        }
    }

    public void OnclickVideogetReward()
    {
        if (RecordPrize.Promised is null)
        {
            // The prize has been taken and is flying to the purse: a video would be watched for nothing.
            return;
        }

        UniversalVideoManager.PlayVideo(0, 0, 0, watched =>
        {
            if (watched && RecordPrize.Promised is not null)
            {
                RecordPrize.Promised = reward with { Amount = WithVideo * reward.Amount };
                commVideoBtn.Active = false;
                m_textCoin.init(WithVideo * reward.Amount);
                this.RestartRoutine(MusicManager.instance.playCoinDingDingDing());
            }
        });
    }

    /// <summary>The back key: the prize is paid all the same.</summary>
    public void OnClose()
    {
        getReward();
        Leave();
    }

    void IPreviewed.Preview()
    {
        RecordPrize.Promise(24680);
        Init(24680, isNew: true);
        waitShowObj();
    }

    private void Init(int score, bool isNew)
    {
        isNewRecord = isNew;
        TxtHighScore.init(score, ResultType.Score);
        (LaterShowObj.Active, Answers.Active) = (false, true);
        if (!isNew)
        {
            return;
        }
        reward = RecordPrize.Promised ?? default;
        ImageUtil.SetSprite(rewardSP, reward.Id == (int)ItemID.Coin ? "shop_coin_3" : "shop_diamond_3");
        commVideoBtn.Active = ResultGuides.MayOfferVideo && UniversalVideoManager.isAdsOpen(0);
    }

    private bool getReward()
    {
        if (RecordPrize.Pay() is not var (id, count))
        {
            return false;
        }

        GameHelper.ShowGain(id, count, from: rewardSP.Owner);
        return true;
    }

    private void Leave()
    {
        this.CancelCall(nameof(Leave));
        GameHelper.HidePanelPoor(c_name);
        HighScoreScene.instance?.DestroyPlayer();
        if (!isNewRecord)
        {
            UIMain.ShowAgain();
        }
        else if (LevelModelManager.Instance is not null)
        {
            UIGameResult.Show();
        }
        else
        {
            UIGameOver.Show();
        }
    }
}
