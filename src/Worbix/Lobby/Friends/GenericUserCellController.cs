/*
 * Lets the base class's row show a plain WorbixUser by wrapping it in a WxUserWrapper, and offers
 * "Remove" on the button for a pending invitation.
 */
namespace Worbix.Lobby;

/// <summary>Somebody who hasn't answered the player's invitation yet.</summary>
public sealed class GenericUserCellController : UserCellController
{
    public void SetCellPendingInvite(WorbixUser user)
    {
        SetGenericDataCell(user);
        Offer("Remove");
    }

    public void SetCellPreviousOpponent(WorbixUser user, bool invited) => SetCellPreviousOpponent(new WxUserWrapper(user), invited, isBlocked: false);

    public void SetGenericDataCell(WorbixUser user) => SetGenericDataCell(new WxUserWrapper(user));
}
