using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

/// <summary>Any number of answers, of which the chosen one is told by its place.</summary>
public sealed class MultipleChoiceAlertViewGeneric : ChoiceAlertViewNew
{
    private readonly Label m_TitleText = Title();
    private readonly Label m_DescriptionText = Body();
    private readonly Stack m_ChoicePrefabParent = Column(Metrics.Gap);
    private readonly Button _cancel;

    public MultipleChoiceAlertViewGeneric() => this.ShowOn(
        m_TitleText,
        m_DescriptionText,
        Answers(m_ChoicePrefabParent),
        _cancel = QuietButton("", Cancel));

    public event Action<int>? OnConfirmChoice;

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is MultipleChoiceAlertDataGeneric question)
        {
            OnConfirmChoice += question.OnConfirmChoice;
            ShowOrHide(m_TitleText, question.TitleText);
            ShowOrHide(m_DescriptionText, question.DescriptionText);
            for (var i = 0; i < question.Choices.Length; i++)
            {
                SetChoice(question.Choices[i], i);
            }
            ShowOrHide(_cancel, question.CancelButtonText);
        }
    }

    private void SetChoice(string text, int index) => m_ChoicePrefabParent.With(Button(text, () => Choose(index)));

    private void Choose(int index)
    {
        if (!IsClosing)
        {
            Guard.Raise(OnConfirmChoice, index);
            Confirm();
        }
    }
}
