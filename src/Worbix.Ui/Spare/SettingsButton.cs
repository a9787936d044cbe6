using System.Globalization;

namespace Worbix.Ui;

/// <summary>Makes this object's button or toggle change a stored setting, which is a number.</summary>
public sealed class SettingsButton : BehaviourBase
{
    public required string settingKey { get; init; }

    public int setValue { get; init; } = 1;

    public int unsetValue { get; init; }

    /// <summary>A button selects these values in turn, or <see cref="setValue"/> and <see cref="unsetValue"/> if the list is empty.</summary>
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
        // If the stored value isn't in the list, this selects the first value of the list.
        Store(valueRotateList[(Array.IndexOf(valueRotateList, stored) + 1) % valueRotateList.Length]);
    }

    private void Store(int value)
    {
        Preferences.SetInt(settingKey, value);
        ShowValue();
    }

    private void ShowValue() => valueText?.Text = Preferences.GetInt(settingKey).ToString(CultureInfo.InvariantCulture);
}
