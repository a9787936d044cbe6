using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>Any number of answers, of which the chosen one is told by its place.</summary>
public sealed class MultipleChoiceAlertViewGeneric : ChoiceAlertViewNew
{
    private readonly Label _titleText = Title();
    private readonly Label _descriptionText = Body();
    private readonly Stack _choicePrefabParent = Column(Metrics.Gap);
    private readonly Button _cancel;

    public MultipleChoiceAlertViewGeneric() => this.ShowOn(
        _titleText,
        _descriptionText,
        Answers(_choicePrefabParent),
        _cancel = QuietButton("", Cancel));

    public event Action<int>? OnConfirmChoice;

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is MultipleChoiceAlertDataGeneric question)
        {
            OnConfirmChoice += question.OnConfirmChoice;
            ShowOrHide(_titleText, question.TitleText);
            ShowOrHide(_descriptionText, question.DescriptionText);
            for (var i = 0; i < question.Choices.Length; i++)
            {
                SetChoice(question.Choices[i], i);
            }
            ShowOrHide(_cancel, question.CancelButtonText);
        }
    }

    private void SetChoice(string text, int index) => _choicePrefabParent.With(Button(text, () => Choose(index)));

    private void Choose(int index)
    {
        if (!IsClosing)
        {
            Guard.Raise(OnConfirmChoice, index);
            Confirm();
        }
    }
}
