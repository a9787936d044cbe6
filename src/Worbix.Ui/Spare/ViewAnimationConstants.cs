namespace Worbix.Ui;

/// <summary>The length of the animations that show and hide views, in seconds.</summary>
public static class ViewAnimationConstants
{
    public const float PushAnimationDuration = 0.25f;
    public const float PopAnimationDuration = 0.25f;
    public const float PresentModalDuaration = 0.25f;
    public const float CloseModalDuaration = 0.25f;
    public const float HeaderTitleDuration = 0.25f;
    public const float HeaderFadeDuration = 0.25f;
    public const float ShowPopupDuration = 0.25f;
    public const float HidePopupDuration = 0.25f;
}
