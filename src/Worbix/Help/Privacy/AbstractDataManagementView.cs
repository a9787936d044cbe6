namespace Worbix.Help;

/// <summary>A screen for requests about the player's data, such as its deletion. The server tells the screen how far these requests are.</summary>
public abstract class AbstractDataManagementView : BehaviourBase
{
    protected static PrivacyManager PrivacyManager => TovCenter.Instance!.PrivacyManager;

    public virtual void Open()
    {
        SetActive(true);
        Object.MoveToFront();
    }

    public virtual void Close() => SetActive(false);

    protected void GetLatestDataRequestStatus() => PrivacyManager.GetPrivacyRequestStatus(OnDataRequestStatusResponse);

    protected abstract void OnDataRequestStatusResponse(PrivacyResponseModel response);

    /// <summary>The icon above the screen's text.</summary>
    private protected static Area Emblem(Sprite icon) => Worbix.Engine.Ui.Area(Kit.Icon(icon, Tone.Second).Centred(168, 168)).Sized(height: 232);

    private protected static FieldFace EmailField(TextField input, Action<string> changed)
    {
        input.Changed += changed;
        return Kit.Field(input, Icons.Mail);
    }
}
