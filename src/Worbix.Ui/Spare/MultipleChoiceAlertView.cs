/*
 * Asks a question with three choices and reports the text of the chosen one. Init must receive
 * MultipleChoiceAlertData before a choice is confirmed, because only then is _choices filled.
 */
namespace Worbix.Ui;

public sealed class MultipleChoiceAlertView : MultipleChoiceAlertViewGeneric
{
    private string[] _choices = [];

    public new event Action<string>? OnConfirmChoice;

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is MultipleChoiceAlertData question)
        {
            OnConfirmChoice += question.OnConfirmChoice;
            // The order must match the indexes passed to Choose: 1 stands for choice2Text.
            _choices = [question.choice1Text, question.choice2Text, question.choice3Text];
            Ask(question.titleText, question.descriptionText, _choices, question.cancelButtonText);
        }
    }

    public void ConfirmChoice1() => Choose(0);

    public void ConfirmChoice2() => Choose(1);

    public void ConfirmChoice3() => Choose(2);

    protected override void Tell(int choice) => Guard.Raise(OnConfirmChoice, _choices[choice]);
}
