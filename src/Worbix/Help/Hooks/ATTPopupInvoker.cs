namespace Worbix.Help;

/// <summary>
/// A press on this object's button also asks whether advertisers may recognise the device, if the server has chosen this place for the question.
/// </summary>
public sealed class ATTPopupInvoker : BehaviourBase
{
    private ATTPlacement _attOstrevelPlacement;

    public required ATTPlacement m_AttPlacement { get; init; }

    public void InvokeATTPopup()
    {
        if (m_AttPlacement == _attOstrevelPlacement)
        {
            TrackingRequestManager.TryOpen(m_AttPlacement, null);
        }
    }

    protected override void OnStarted()
    {
        _attOstrevelPlacement = TrackingRequestManager.ActivePlacement;
        Get<Button>()?.Clicked += InvokeATTPopup;
    }
}
