/*
 * Asks a question with one button for each answer and a quieter button to cancel. Init passes the
 * data to Ask, which builds the buttons; a press goes through Choose, which reports the answer's
 * index and then confirms the alert as a whole.
 */
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

public class MultipleChoiceAlertViewGeneric : ChoiceAlertViewNew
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
            Ask(question.TitleText, question.DescriptionText, question.Choices, question.CancelButtonText);
        }
    }

    protected void Ask(string title, string description, string[] choices, string cancel)
    {
        ShowOrHide(_titleText, title);
        ShowOrHide(_descriptionText, description);
        for (var i = 0; i < choices.Length; i++)
        {
            SetChoice(choices[i], i);
        }
        ShowOrHide(_cancel, cancel);
    }

    /// <summary>
    /// The index is a parameter, so each button captures its own number. A lambda over the loop
    /// variable in Ask would see its final value.
    /// </summary>
    private void SetChoice(string text, int index) => _choicePrefabParent.With(Button(text, () => Choose(index)));

    protected void Choose(int index)
    {
        // The index is told first, so OnConfirmChoice handlers have run before OnConfirm is raised
        // and the alert closes.
        Tell(index);
        Confirm();
    }

    protected virtual void Tell(int choice) => Guard.Raise(OnConfirmChoice, choice);
}
