namespace Worbix.Help;

/// <summary>Lets the button beside it ask about advertising as well, if the server has chosen its place for that.</summary>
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
