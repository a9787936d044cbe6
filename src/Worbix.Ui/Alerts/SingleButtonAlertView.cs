using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>A message that can only be taken note of.</summary>
public sealed class SingleButtonAlertView : ChoiceAlertViewNew
{
    private readonly Label m_titleText = Title();
    private readonly Label m_bodyText = Body();
    private readonly Button _confirm;

    public SingleButtonAlertView() => this.ShowOn(m_titleText, m_bodyText, Buttons(_confirm = PrimaryButton("", Confirm)));

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is SingleButtonAlertData message)
        {
            ShowOrHide(m_titleText, message.m_titleText);
            ShowOrHide(m_bodyText, message.m_bodyText);
            _confirm.Face.Text = message.m_confirmButtonText;
        }
    }
}
