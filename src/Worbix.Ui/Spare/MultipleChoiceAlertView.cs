using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>Three answers, of which the chosen one is told by its text.</summary>
public sealed class MultipleChoiceAlertView : ChoiceAlertViewNew
{
    private readonly Label _titleText = Title();
    private readonly Label _descriptionText = Body();
    private readonly Button[] _choices;
    private readonly Button _cancel;

    public MultipleChoiceAlertView()
    {
        _choices = [Button("", ConfirmChoice1), Button("", ConfirmChoice2), Button("", ConfirmChoice3)];
        this.ShowOn(_titleText, _descriptionText, Answers(Column(Metrics.Gap, _choices)), _cancel = QuietButton("", Cancel));
    }

    public event Action<string>? OnConfirmChoice;

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is MultipleChoiceAlertData question)
        {
            OnConfirmChoice += question.OnConfirmChoice;
            ShowOrHide(_titleText, question.titleText);
            ShowOrHide(_descriptionText, question.descriptionText);
            (_choices[0].Face.Text, _choices[1].Face.Text, _choices[2].Face.Text) = (question.choice1Text, question.choice2Text, question.choice3Text);
            _cancel.Face.Text = question.cancelButtonText;
        }
    }

    public void ConfirmChoice1() => Choose(0);

    public void ConfirmChoice2() => Choose(1);

    public void ConfirmChoice3() => Choose(2);

    private void Choose(int choice)
    {
        if (!IsClosing)
        {
            Guard.Raise(OnConfirmChoice, _choices[choice].Face.Text);
            Confirm();
        }
    }
}
