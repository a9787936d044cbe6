namespace Worbix.Help;

/// <summary>A screen over the one that manages the player's data. It is told how his requests stand.</summary>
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

    /// <summary>What the screen is about, above its text.</summary>
    private protected static Area Emblem(Sprite icon) => Worbix.Engine.Ui.Area(Kit.Icon(icon, Tone.Second).Centred(168, 168)).Sized(height: 232);

    /// <summary>A field and its input for an email address.</summary>
    private protected static FieldFace EmailField(TextField input, Action<string> changed)
    {
        input.Changed += changed;
        return Kit.Field(input, Icons.Mail);
    }
}
