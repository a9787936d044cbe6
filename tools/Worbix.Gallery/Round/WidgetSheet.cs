using Worbix.Round;
using Worbix.Spare;

namespace Worbix.Gallery;

/// <summary>A picture of the small displays that surround the board during a round.</summary>
internal static class WidgetSheet
{
    [Gallery("Widgets")]
    public static Component Build()
    {
        LocalizationManager.Init();
        SampleRound.Play().currentGameRound = SampleRound.Game().rounds![1];
        CoreSessionPlayerPersistedData.Instance.Set(new WorbixSessionUser { userId = 1, username = "Juniper" });
        var widgets = BaseWidgetController.CreateAll();
        var next = new NextButtonController();
        var ink = new InkCounter { m_inkText = { Text = "240" }, m_inkProgressSlider = { Value = 0.6f } };
        var sheet = Screen(
            widgets[0].At(48, 96, 480, 240), widgets[1].At(552, 96, 480, 240),
            widgets[2].At(48, 360, 480, 240), widgets[3].At(552, 360, 480, 240),
            ink.At(84, 660, 408, 160),
            next.At(552, 660, 480, 152));
        sheet.Invoke(() => Array.ForEach(widgets, PlayOn), 0.2f);
        return sheet;
    }

    /// <summary>Lets the widget run for twenty seconds.</summary>
    private static void PlayOn(BaseWidgetController widget)
    {
        widget.WordFound("WORD", 10);
        for (var tick = 0; tick < 600; tick++)
        {
            GameResultData.Instance!.numberOfRightWords = tick / 40;
            widget.Tick();
        }
    }
}
