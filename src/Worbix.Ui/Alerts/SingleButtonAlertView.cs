using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>A message that the player can only close.</summary>
public sealed class SingleButtonAlertView : ChoiceAlertViewNew
{
    private readonly Label _titleText = Title();
    private readonly Label _bodyText = Body();
    private readonly Button _confirm;

    public SingleButtonAlertView() => this.ShowOn(_titleText, _bodyText, Buttons(_confirm = PrimaryButton("", Confirm)));

    /// <summary>True if the alert already shows this message, so that it needn't be shown again.</summary>
    internal bool Says(string title, string body) => !IsClosing && (_titleText.Text, _bodyText.Text) == (title, body);

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is SingleButtonAlertData message)
        {
            ShowOrHide(_titleText, message.m_titleText);
            ShowOrHide(_bodyText, message.m_bodyText);
            _confirm.Face.Text = message.m_confirmButtonText;
        }
    }
}
