namespace Worbix.Account;

/// <summary>Shows achievements to the player when they are completed.</summary>
public static class AchievementPopups
{
    extension(AchievementHelper)
    {
        /// <summary>Shows the completed achievements that the player hasn't been told about yet, one after the other.</summary>
        public static void ShowAchievementDetailPopup(float delay)
        {
            if (Backend.Achievements.NewlyCompletedAchievements is [var levels, ..])
            {
                Locator.FindObjectOfTypeAll<AchievementDetailsController>()?.Open(levels, CloseAchievementDetailView, delay);
            }
        }

        public static void CloseAchievementDetailView()
        {
            Backend.Achievements.CountAsTold();
            ShowAchievementDetailPopup(0.1f);
        }
    }

    public static AchievementInfo GetAchievementInfoForAchievement(this AchievementMethodsExtended _, GameAchievement achievement) =>
        AchievementInfoData.Instance.achievementInfo.Find(info => info.achivement == achievement) ?? new AchievementInfo();
}
