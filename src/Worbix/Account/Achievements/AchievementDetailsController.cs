using System.Collections;
using Loomwerk;
using Worbix.Look;
using Worbix.Services;
using Worbix.Ui;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Account;

/// <summary>Shows an achievement that the player has completed.</summary>
public sealed class AchievementDetailsController : BehaviourBase
{
    private static readonly string[] Numerals = ["", "I", "II", "III", "IV", "V"];

    private readonly PlainLabel m_MainDescription = Note(alignment: Alignment.Centre);
    private readonly PlainLabel m_Title = Heading();
    private readonly RichLabel m_Description = Paragraph(alignment: Alignment.Centre);
    private readonly Picture m_Icon = new() { KeepsAspect = true };
    private ViewNavigationManager m_NavigationManager = null!;
    private Action? m_OnCloseClicked;
    private bool _isOpen;

    public AchievementDetailsController() => this.With(
        Scrim(CloseAchievementsDetails),
        Popup(
            m_Icon.Sized(height: 260),
            m_MainDescription.Sized(height: 52),
            m_Title.Sized(height: 76),
            m_Description,
            Buttons(PrimaryButton(LocalizationManager.Localize("OK"), CloseAchievementsDetails))));

    /// <summary>While one achievement is shown, no other is.</summary>
    /// <param name="achievements">All levels of one kind.</param>
    /// <param name="delay">In seconds.</param>
    public void Open(List<Achievement> achievements, Action? onCloseClicked, float delay)
    {
        if (!_isOpen)
        {
            _isOpen = true;
            m_OnCloseClicked = onCloseClicked;
            Show(achievements);
            m_NavigationManager.Run(Push(delay));
        }
    }

    public void CloseAchievementsDetails() => m_NavigationManager.Pop();

    [Gallery("Achievement")]
    internal static Component Sample()
    {
        LocalizationManager.SetUpLocalizer("en");
        var stage = MainScene.Stage();
        AchievementMethodsExtended.Instance.NewlyCompletedAchievements.Add(
        [
            new Achievement { name = "DABOMB", level = 1, userAchievement = { completed = true } },
            new Achievement { name = "DABOMB", level = 2, userAchievement = { completed = true } },
            new Achievement { name = "DABOMB", level = 3 },
        ]);
        stage.Invoke(static () => AchievementHelper.ShowAchievementDetailPopup(0), 0.1f);
        return stage;
    }

    protected override void OnCreated()
    {
        Locator.LocateFirst(out m_NavigationManager);
        Get<RectViewController>()!.OnHidden += () =>
        {
            _isOpen = false;
            m_OnCloseClicked?.Invoke();
        };
    }

    /// <summary>The screen that the achievement was won on may still be on its way.</summary>
    private IEnumerator Push(float delay)
    {
        yield return Wait.Seconds(delay);
        yield return Wait.Until(() => !m_NavigationManager.IsRunningAction);
        m_NavigationManager.Push(Get<RectViewController>()!);
    }

    private void Show(List<Achievement> achievements)
    {
        var methods = AchievementMethodsExtended.Instance;
        var info = methods.GetAchievementInfoForAchievement(achievements[0].achievement);
        var unlocked = methods.AmountOfUnlockedAchievements(achievements);
        var level = achievements.FindLast(static level => level.IsCompleted) ?? achievements[0];
        var title = LocalizationManager.Localize(info.title);
        m_Icon.Sprite = info.iconBig;
        m_MainDescription.Text = LocalizationManager.Localize("ACHIEVEMENT_DONE_DETAILS_SINGLE");
        m_Title.Text = achievements.Count == 1 ? title : $"{title} {Numerals[level.level]}";
        m_Description.Text = info.Describe(level);
    }
}
