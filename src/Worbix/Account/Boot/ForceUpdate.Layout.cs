/*
 * Builds the update screen once, in the constructor, and keeps the view, the text and the button,
 * which ShowForceUpgrade and OnClickUpdate change later.
 */
using Worbix.Lobby;

namespace Worbix.Account;

public sealed partial class ForceUpdate
{
    private readonly Backdrop _view;
    private readonly RichLabel _body;
    private readonly Button _button;

    public ForceUpdate()
    {
        _view = StillScreen(
            LoginViewController.Logo().WideHigher(LoginViewController.WideLift),
            Heading(Localize("FORCE_UPDATE_TITLE")).AlongTop(80, 880, Metrics.Margin).WideHigher(LoginViewController.WideLift),
            _body = Paragraph(Localize("FORCE_UPDATE_BODY"), Alignment.UpperCentre).AlongTop(160, 980, 120).WideHigher(LoginViewController.WideLift),
            _button = PrimaryButton("", OnClickUpdate).At(96, 1410, 888, 160).WideHigher(LoginViewController.WideLift),
            Visits.SwitchButton().At(96, 1602, 888, 112).WideHigher(LoginViewController.WideLift));
        _view.Glow = 620;
        // The screen starts hidden and its button has no caption. ShowForceUpgrade sets the
        // caption before it shows the view.
        this.Fill().With(_view.Hidden());
    }
}
