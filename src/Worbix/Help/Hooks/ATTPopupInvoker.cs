namespace Worbix.Help;

/// <summary>Makes a button also ask whether advertisers may recognise the device. The server's settings choose which button asks.</summary>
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
