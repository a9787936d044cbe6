namespace Worbix.Help;

/// <summary>Shows the terms of service whenever the server says that the player hasn't accepted them.</summary>
public sealed class PrivacyPopUp : BehaviourBase
{
    public void ShowTermsOfService() => ViewNavigationManager.InTurn(static () => TovCenter.TermsOfService.Open(WorbixTovCenter.GameLanguage, null));

    protected override void OnEnabled() => TovCenter.TermsOfService.OnNeedsAccepting += ShowTermsOfService;

    protected override void OnDisabled()
    {
        if (TovCenter.Instance is not null)
        {
            TovCenter.TermsOfService.OnNeedsAccepting -= ShowTermsOfService;
        }
    }
}
