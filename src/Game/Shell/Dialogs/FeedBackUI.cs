using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>Asks two questions and then for an opinion, which stays on this device. Only <see cref="FiveStarUI"/> opens it.</summary>
public sealed class FeedBackUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "FeedbackUI";

    private const int DepthAboveTop = 500;

    private static readonly string[] Questions = ["FeedBackAdText", "FeedBackDifficultyText"];

    private int answered;

    public Label commentTip = null!;
    public InputField inputText = null!;

    /// <summary>The two answers.</summary>
    public SceneObject Answers = null!;

    public SceneObject uploadButton = null!;

    public static void Show() =>
        GameHelper.ShowPanelPoor<FeedBackUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Ask(0);

    /// <summary>Either answer leads on.</summary>
    public void OnClickAnswer() => Ask(answered + 1);

    public void OnClickUpload()
    {
        inputText.EndEditing();
        BriscoLog.Log("上传的意见为{0}", inputText.Text);
        OnClose();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Show();

    private void Ask(int question)
    {
        answered = question;
        var isAsking = question < Questions.Length;
        commentTip.Text = isAsking ? Regex.Unescape(GameHelper.GetStrByKey(Questions[question])) : "";
        inputText.Text = "";
        Answers.Active = isAsking;
        inputText.Owner.Active = uploadButton.Active = !isAsking;
    }
}
