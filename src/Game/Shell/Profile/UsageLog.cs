namespace Tumbleway.Game;

/// <summary>The places at which usage could be reported. Nothing is recorded and nothing is sent.</summary>
public static class UsageLog
{
    extension(DataController)
    {
        public static void SendPositionLog(int times) { }

        public static void SendGuideLog(int arrive) { }

        public static void SendGainLog(int item, int count, int page, int levelId) { }

        public static void SendUseLog(int item, int count, int page, int objectItem, int leftCount, int levelId) { }

        public static void SendLevelLog(int score, int time, int cityId, int success, int roleId) { }

        public static void SendBtnClickLog(int page, int buttonId) { }

        public static void SendTutorialLog(int tutorialId, int tutorialType) { }

        public static void SendPkLog(int score, int time, int roleId) { }
    }
}
