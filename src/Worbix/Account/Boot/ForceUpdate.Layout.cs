using Worbix.Developer;
using static Worbix.Client.LocalizationManager;
using static Worbix.Look.Kit;

namespace Worbix.Account;

public sealed partial class ForceUpdate
{
    private readonly Backdrop _view;
    private readonly Button _button;

    public ForceUpdate()
    {
        _view = Screen(
            new Wordmark().At(53, 563, 974, 154),
            Heading(Localize("FORCE_UPDATE_TITLE")).AlongTop(80, 880, Metrics.Margin),
            Paragraph(Localize("FORCE_UPDATE_BODY"), Alignment.UpperCentre).AlongTop(160, 980, 120),
            _button = PrimaryButton("", OnClickUpdate).At(96, 1410, 888, 160));
        _view.Glow = 620;
        this.Fill().With(_view.Hidden());
    }

    [Gallery("Update needed")]
    internal static Component Sample()
    {
        LocalizationManager.Init();
        var sample = new ForceUpdate { _url = "https://example.com/" };
        sample.ShowForceUpgrade();
        return sample;
    }
}
