namespace Tumbleway.Game;

/// <summary>The row of one achievement or daily task; a press pays the prize.</summary>
public sealed class UIAchievementItem : Component
{
    public Label textDesc = null!;
    public Label textPeogress = null!;
    public Slider slider = null!;
    public Image taskIcon = null!;
    public Button btn_Recieve = null!;
    public Image rewardIcon = null!;
    public Label rewardCount = null!;

    /// <summary>Shown when all its prizes are taken.</summary>
    public SceneObject m_Recieved = null!;

    /// <summary>Shown while a prize waits.</summary>
    public SceneObject m_CanRecieve = null!;

    public Hop Joy = null!;

    private AchievementUIData view = null!;

    public void Refresh(AchievementUIData data)
    {
        view = data;
        var progress = view.Got ? view.TargetValue : Math.Min(view.Progress, view.TargetValue);
        textDesc.Text = view.Words;
        textPeogress.Text = $"{progress}/{view.TargetValue}";
        (slider.Max, slider.Value) = (view.TargetValue, progress);
        ImageUtil.SetSprite(taskIcon, view.Icon);
        ImageUtil.SetSprite(rewardIcon, ItemManager.instance.GetItem(view.Reward.Id).spriteName);
        rewardCount.SetNumber(view.Reward.Amount, prefix: "+");
        btn_Recieve.Interactable = view.IsReady;
        btn_Recieve.Tell(view.IsReady ? Toll.Gift : Toll.Free);

        // What can be won keeps its colours; it lies in a well until its button rises.
        btn_Recieve.Owner.Require<Image>().Sprite = Sprite.Find(view.IsReady ? "button" : "well");
        btn_Recieve.Owner.Active = !view.Got;
        m_CanRecieve.Active = view.IsReady;
        m_Recieved.Active = view.Got;
    }

    /// <summary>A tap beside the prize means it, too; what is done already is only glad.</summary>
    public void OnClickRow()
    {
        if (view.Got)
        {
            Joy.Play();
        }
        else
        {
            btn_Recieve.Press();
        }
    }

    public void OnClickReceive()
    {
        var reward = view.Reward;
        if (DataController.instance.AchievementMgr!.Receive(view.Id))
        {
            GameHelper.ShowGain(reward.Id, reward.Amount, from: rewardIcon.Owner);
            MusicManager.PlayOneShotUI("goalReward");
            Joy.Play();
            Refresh(view);
            UIManager.instance?.Prizes.Refill(rewardIcon);
            UIAchievement.instance!.RefreshRedPoint();
            UIAchievement.instance.RevealNextPrize();
        }
    }
}
