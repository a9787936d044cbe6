/*
 * Keeps the player that was last passed to Open; User is null before the first call.
 */
using Worbix.Services;

namespace Worbix.Account;

/// <summary>Everything about one player.</summary>
public sealed class PlayerDetailControllerV2 : BehaviourBase
{
    public IWxUser? User { get; private set; }

    public void Open(IWxUser newUser) => User = newUser;

    public void SetBlockState(bool isBlocked)
    {
    }
}
