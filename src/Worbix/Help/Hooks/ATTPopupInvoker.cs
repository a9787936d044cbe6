namespace Worbix.Help;

/// <summary>
/// A click on this object's button also asks whether advertisers may recognise the device. The question only comes if the server's settings name this
/// placement.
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
