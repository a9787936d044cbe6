using Worbix.Services;

namespace Worbix.Account;

/// <summary>Everything about one player.</summary>
public sealed class PlayerDetailControllerV2 : BehaviourBase
{
    public void Open(IWxUser newUser)
    {
    }
}
