namespace Tumbleway.Game.Tests;

public class GroupBonusTests : HubTest
{
    [Fact]
    public void OnlyWhoeverComesBackFromTheGroupIsThankedAndOnce()
    {
        OpenHub();
        UIFacebookGroup.Show();
        Assert.Equal(UIMain.c_name, TopPanel);

        UIFacebookGroup.groupAddress = "https://example.com/group";
        try
        {
            UIFacebookGroup.Show();
            var before = GameHelper.s_itemDiamond.Count;
            foreach (var (hasFollowed, diamonds) in new[] { (false, 0), (true, 20), (true, 20) })
            {
                UIFacebookGroup.isclickJoin = hasFollowed;
                World.SetFocus(false);
                World.SetFocus(true);
                Assert.Equal((before + diamonds, false), (GameHelper.s_itemDiamond.Count, UIFacebookGroup.isclickJoin));
            }
        }
        finally
        {
            UIFacebookGroup.groupAddress = "";
        }
    }
}
