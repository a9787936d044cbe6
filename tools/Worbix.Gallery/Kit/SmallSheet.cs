/*
 * Collects small behaviours on one screen: a header, an empty cell, native input fields, buttons
 * tied to settings, and coins that fly to a counter. Most are added to the object of a plain
 * control, so the control is made first. Two effects are scheduled with Invoke, as they are meant
 * to happen after the screen has been built.
 */
namespace Worbix.Gallery;

internal static class SmallSheet
{
    [Gallery("Small behaviours")]
    public static Component Build()
    {
        LocalizationManager.Init();
        var header = new HeaderCellController();
        header.SetTitle("STATS_LABEL_BADGES", null, hasClearAllGames: true);
        var empty = new EmptyCellController();
        empty.SetText("Are you sure you want to remove all completed games?");

        var (message, name) = (Input("Say something"), Input("Your name"));
        message.Object.Add<NativeInputField>();
        // The behaviour is attached before the text is set, and kept so that the field can be
        // marked invalid later. The text has a mathematical sign in the middle of a name.
        var checkedName = name.Object.Add<NativeInputField>();
        name.Text = "J∪niper";

        var purse = CoinCounter(2450).AtRight(48, 60, 272, 72);
        // The counter must exist first, because its object is the coins' target. The coins are
        // also the last child of the screen, so they are drawn over the rest.
        var coins = new PathParticleSystem { Sprite = InlineSprites.Coin, target1 = purse.Object }.Centred(100, 100, y: -200);
        coins.Invoke(() => coins.Emit(30), 3);
        coins.Invoke(() => checkedName.SetAsValid(false), 0);

        return Screen(
            purse,
            header.AlongTop(96, 200), empty.AlongTop(110, 300),
            Field(message, Icons.Chat).AlongTop(104, 460, Metrics.Margin),
            Field(name, Icons.Person).AlongTop(104, 590, Metrics.Margin),
            ListRow(null, Name("Rounds in a game"), null, Rotating()).AlongTop(128, 740, Metrics.Margin),
            ListRow(null, Name("Sounds"), null, Switching()).AlongTop(128, 892, Metrics.Margin),
            coins);
    }

    private static Button Rotating()
    {
        // The label repeats the values in the rotate list by hand; change them together.
        var button = Button("1 · 3 · 5").Sized(220, 92);
        button.Object.Add(new SettingsButton { settingKey = "Gallery rounds", valueRotateList = [1, 3, 5] });
        return button;
    }

    private static Toggle Switching()
    {
        var toggle = Switch().Sized(124, 72);
        toggle.Object.Add(new SettingsButton { settingKey = "Gallery sounds" });
        return toggle;
    }
}
