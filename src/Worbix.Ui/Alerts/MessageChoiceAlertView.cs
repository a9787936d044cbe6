/*
 * Asks the player to confirm or cancel, and can hold the alert open while a task started by the
 * confirm button runs. Init fills the texts and keeps that task's function in _waitsFor. Without
 * one, Confirm is just the inherited method; with one, ConfirmSlowly awaits the task first, and
 * only then lets the inherited method raise OnConfirm.
 */
using static Worbix.Look.Kit;
using static Worbix.Ui.AlertLayout;

namespace Worbix.Ui;

public sealed class MessageChoiceAlertView : ChoiceAlertViewNew
{
    private readonly Label _titleText = Title();
    private readonly Label _bodyText = Body();
    private readonly Button _cancel;
    private readonly Button _confirm;
    private Func<Task>? _waitsFor;

    public MessageChoiceAlertView()
    {
        this.ShowOn(_titleText, _bodyText, Buttons(_cancel = Button("", Cancel), _confirm = PrimaryButton("", Confirm)));
        _cancel.Takes = _confirm.Takes = TakenClicks.Careful;
    }

    public override void Init(AlertViewData data)
    {
        base.Init(data);
        if (data is MessageChoiceAlertData message)
        {
            ShowOrHide(_titleText, message.titleText);
            ShowOrHide(_bodyText, message.bodyText);
            ShowOrHide(_cancel, message.cancelButtonText);
            ShowOrHide(_confirm, message.confirmButtonText);
            _confirm.Face.Icon = message.ConfirmIcon;
            // For a warning, cancelling becomes the primary button and confirming the secondary
            // one.
            var (wanted, other) = message.IsWarning ? (_cancel, _confirm) : (_confirm, _cancel);
            (wanted.Face.Kind, other.Face.Kind) = (ButtonKind.Primary, ButtonKind.Secondary);
            wanted.Object.MoveToFront();
            _waitsFor = message.WaitsFor;
        }
    }

    public override void Confirm()
    {
        if (_waitsFor is null)
        {
            base.Confirm();
        }
        else if (!IsClosing)
        {
            ConfirmSlowly(_waitsFor).LogFailure();
        }
    }

    /// <summary>If the player has already confirmed, this only closes the alert. The confirmed task goes on.</summary>
    public override void Cancel()
    {
        if (_confirm.IsWaiting)
        {
            // Skips base.Cancel, so OnCancel isn't raised after the player has confirmed.
            Close();
        }
        else
        {
            base.Cancel();
        }
    }

    private async Task ConfirmSlowly(Func<Task> waitsFor)
    {
        try
        {
            await _confirm.WaitFor(waitsFor());
        }
        finally
        {
            // This also runs when the task fails, and the failure then reaches LogFailure. If
            // Cancel closed the alert meanwhile, IsClosing makes base.Confirm do nothing.
            if (this.IsAlive())
            {
                base.Confirm();
            }
        }
    }
}
