using Worbix.Ads;
using Worbix.Lobby;

namespace Worbix.Help;

/// <summary>Asks players who open the game to accept the terms of service, if they haven't yet. The question about advertising follows.</summary>
public sealed class TermsOfService : BehaviourBase
{
    private ATTPlacement _attPlacement;

    public static bool HasAcceptedTerms() => TovCenter.TermsOfService.HasBeenAccepted;

    protected override void OnStarted()
    {
        if (HasAcceptedTerms())
        {
            AskAboutTracking(ViewNavigationManager.FirstTimeUser ? ATTPlacement.NewUser : ATTPlacement.LoginView);
            return;
        }
        var ads = Locator.FindReference<AdsManager>();
        ads?.Acquire(this);
        TovCenter.TermsOfService.Open(WorbixTovCenter.GameLanguage, isAccepted =>
        {
            if (isAccepted)
            {
                ads?.Release(this);
                AskAboutTracking(ATTPlacement.NewUser);
            }
        });
    }

    protected override void OnDestroyed() => FacebookIntegration.Instance?.OnFacebookInitialise -= TryOpen;

    /// <summary>Asks only after the social network has started, because the social network receives the player's answer.</summary>
    private void AskAboutTracking(ATTPlacement placement)
    {
        _attPlacement = placement;
        if (Outside.SocialNetwork.IsInitialized)
        {
            TryOpen();
        }
        else
        {
            FacebookIntegration.Instance?.OnFacebookInitialise += TryOpen;
        }
    }

    private void TryOpen()
    {
        FacebookIntegration.Instance?.OnFacebookInitialise -= TryOpen;
        TrackingRequestManager.TryOpen(_attPlacement, null);
    }
}
