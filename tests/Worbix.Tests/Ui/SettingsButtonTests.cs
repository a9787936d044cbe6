/*
 * Drives a SettingsButton by clicks on a button and on a toggle, and compares the stored
 * preference with what the control shows.
 */
namespace Worbix.Tests.Ui;

public sealed class SettingsButtonTests : GameTest
{
    private const string Key = "a setting";

    /// <summary>
    /// With nothing stored, a press on 1, 2, 3 gives 2, as if the first value had been there. From
    /// 3 it wraps round to 1, and 7, which isn't listed, leads to 1 too. An empty list knows 0 and
    /// 1.
    /// </summary>
    [Theory]
    [InlineData(new[] { 1, 2, 3 }, null, 2)]
    [InlineData(new[] { 1, 2, 3 }, 3, 1)]
    [InlineData(new[] { 1, 2, 3 }, 7, 1)]
    [InlineData(new int[0], null, 0)]
    [InlineData(new int[0], 0, 1)]
    public void A_press_goes_to_the_next_value(int[] values, int? stored, int next)
    {
        if (stored is { } value)
        {
            Preferences.SetInt(Key, value);
        }
        var text = new PlainLabel();
        var button = new Button().Centred(100, 100);
        button.Object.Add(new SettingsButton { settingKey = Key, valueRotateList = values, valueText = text });
        Open(button);
        Host.Click(button);
        // The fallback -1 is no expected value, so a press that stored nothing fails here.
        Assert.Equal(next, Preferences.GetInt(Key, -1));
        Assert.Equal($"{next}", text.Text);
    }

    [Fact]
    public void A_toggle_shows_what_is_stored_and_stores_what_it_shows()
    {
        Preferences.SetInt(Key, 0);
        var toggle = new Toggle().Centred(100, 100);
        toggle.Object.Add(new SettingsButton { settingKey = Key });
        Open(toggle);
        Assert.False(toggle.IsOn);
        Host.Click(toggle);
        Assert.Equal(1, Preferences.GetInt(Key));
    }
}
