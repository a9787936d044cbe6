using System.Globalization;

namespace Worbix.Ui;

/// <summary>Lets this object's button or toggle change one number of the preferences.</summary>
public sealed class SettingsButton : BehaviourBase
{
    public required string settingKey { get; init; }

    public int setValue { get; init; } = 1;

    public int unsetValue { get; init; }

    /// <summary>The values that a button goes through. Without them it switches between the two values above.</summary>
    public int[] valueRotateList { get; init; } = [];

    public Label? valueText { get; init; }

    protected override void OnCreated()
    {
        Get<Button>()?.Clicked += Rotate;
        if (Get<Toggle>() is { } toggle)
        {
            toggle.SetWithoutEvent(Preferences.GetInt(settingKey, setValue) == setValue);
            toggle.Changed += isOn => Store(isOn ? setValue : unsetValue);
        }
        ShowValue();
    }

    private void Rotate()
    {
        if (valueRotateList.Length == 0)
        {
            Store(Preferences.GetInt(settingKey, setValue) == setValue ? unsetValue : setValue);
            return;
        }
        var stored = Preferences.GetInt(settingKey, valueRotateList[0]);
        // If the stored value isn't in the list, the first one of the list follows.
        Store(valueRotateList[(Array.IndexOf(valueRotateList, stored) + 1) % valueRotateList.Length]);
    }

    private void Store(int value)
    {
        Preferences.SetInt(settingKey, value);
        ShowValue();
    }

    private void ShowValue() => valueText?.Text = Preferences.GetInt(settingKey).ToString(CultureInfo.InvariantCulture);
}
