using System.Numerics;

namespace Worbix.Ui;

/// <summary>The controller of every screen and popup. It controls the header, the transitions and the back key, and shows the usual alerts.</summary>
public sealed class RectViewController : ViewController
{
    /// <summary>Null for screens that open before the login, because there is no navigation yet.</summary>
    private ViewNavigationManager? _navigationManager;
    private bool _isLeaving;

    /// <summary>True if the header's title is a player's name. A name isn't translated, even if it is the same as a translation key.</summary>
    public bool IsTitleName { get; set; }

    /// <summary>The header's title while this screen is on top: a translation key or a name. Without a title, the header shows the logo.</summary>
    public string HeaderTitle
    {
        get;
        set
        {
            field = value;
            if (_navigationManager?.IsActiveView(this) == true)
            {
                _navigationManager.m_headerController?.SetLocalizedTitle(value, IsTitleName);
            }
        }
    } = "";

    public HeaderButtonOption[] HeaderButtons { get; set; } = [];

    /// <summary>True if the screen needs the place of the header. The header is then hidden.</summary>
    public bool CoversHeader { get; init; }

    private bool IsInStack => _navigationManager?.HasViewControllerInStack(this) == true;

    protected override void OnCreated()
    {
        _navigationManager = Locator.FindReference<ViewNavigationManager>();
        OnShown += () => FormKeys.Begin(Object);
    }

    public override void Push(bool animated) => Push(animated, isReturning: IsInStack);

    /// <summary>Shows a screen that isn't part of the navigation, such as the login screen. The screen slides in like a new screen.</summary>
    public void PushNoNavigation(bool animated) => Push(animated, isReturning: false);

    private void Push(bool animated, bool isReturning)
    {
        Object.EnsureCreated();
        if (isModal)
        {
            Box.Local = Vector2.Zero;
            Object.MoveToFront();
            base.Push(animated);
            return;
        }
        TriggerOnWillShow();
        if (Object.IsActive && !_isLeaving)
        {
            TriggerOnShown();
            return;
        }
        _isLeaving = false;
        SetActive(true);
        if (!animated || Get<WorbixCustomActivator>() is not { } activator)
        {
            TriggerOnShown();
        }
        else if (isReturning)
        {
            activator.ShowRight(TriggerOnShown);
        }
        else
        {
            activator.ShowLeft(TriggerOnShown);
        }
    }

    public override void Pop(bool animated)
    {
        if (isModal)
        {
            base.Pop(animated);
            return;
        }
        TriggerOnWillHide();
        _isLeaving = true;
        if (!animated || Get<WorbixCustomActivator>() is not { } activator)
        {
            TriggerHiddenCallback();
        }
        else if (IsInStack)
        {
            activator.HideLeft(TriggerHiddenCallback);
        }
        else
        {
            activator.HideRight(TriggerHiddenCallback);
        }
    }

    public void TriggerHiddenCallback()
    {
        _isLeaving = false;
        SetActive(false);
        TriggerOnHidden();
    }

    public override void OnBackButtonPressed()
    {
        if (closeWithAndroidBackButton)
        {
            _navigationManager?.Pop();
        }
        else if (Moment == Moment.Celebration)
        {
            // In a view with a reward, the back key acts like the main button, so that the player still gets the reward.
            FormKeys.PressMainButton();
        }
        base.OnBackButtonPressed();
    }

    /// <summary>Shows how a game has ended, unless the alert on the screen already shows this result.</summary>
    public static void ShowPopup(GameResultAlertData alertData)
    {
        var alerts = AlertViewManager.Instance!;
        if (!(alerts.IsShowingAlert && alerts.CurrentAlert is GameResultAlertView shown && shown.Result == alertData.GameResult))
        {
            ViewNavigationManager.InTurn(() => alerts.Show(alerts.GameResultPopupTemplate, alertData));
        }
    }

    public static void ShowPopup(MessageChoiceAlertData alertData) =>
        AlertViewManager.Instance!.Show(AlertViewManager.Instance.ConfirmationPopupTemplate, alertData);

    public static void ShowPopup(SingleButtonAlertData alertData) =>
        AlertViewManager.Instance!.Show(AlertViewManager.Instance.NoChoicePopupTemplate, alertData);

    public static void ShowConnectionErrorPopup() => ShowConnectionErrorPopupWithCallBack(null);

    public static void ShowConnectionErrorPopupWithCallBack(Action? confirmCallback) => ShowMessage(
        ServerState.Trouble is null ? Localize("Connection error") : App.ProductName,
        Localize(ServerState.Trouble ?? "Could not connect to Clavor servers. Please try again later."), confirmCallback);

    /// <summary>Shows a message with an OK button. A message that is already shown only appears again if its button must run a callback.</summary>
    public static void ShowMessage(string title, string body, Action? confirmed = null)
    {
        if (confirmed is null && AlertViewManager.Instance!.IsSaying(title, body))
        {
            return;
        }
        ShowPopup(new SingleButtonAlertData
        {
            m_titleText = title,
            m_bodyText = body,
            m_confirmButtonText = Localize("OK"),
            OnConfirm = confirmed,
        });
    }
}
