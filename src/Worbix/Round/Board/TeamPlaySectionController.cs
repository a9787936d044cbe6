using System.Numerics;

namespace Worbix.Round;

/// <summary>Shows the two players of a team game, and the team member who finds extra words for the player after the end of the round.</summary>
public sealed class TeamPlaySectionController : BehaviourBase
{
    private readonly Avatar _player1Avatar = new();
    private readonly Avatar _player2Avatar = new();
    private readonly Avatar _boosterTeamMember = new();
    private readonly PlainLabel _player1Username = Name();
    private readonly PlainLabel _player2Username = Name(alignment: Alignment.Right);

    public TeamPlaySectionController() => this.With(_player1Avatar, _player1Username, _boosterTeamMember.Hidden(), _player2Username, _player2Avatar);

    /// <summary>Places the two players side by side below the board or, in a wide window, one above the other beside the board.</summary>
    public void Place(bool isLandscape)
    {
        var isBeside = isLandscape && !OrientationHelper.IsTablet;
        _player1Avatar.At(0, 0, 72, 72);
        _player1Username.At(92, 0, isBeside ? 304 : 340, 72);
        _player2Username.Alignment = isBeside ? Alignment.Left : Alignment.Right;
        if (isBeside)
        {
            this.OnItsSide(1476, 864, 396, 168);
            _player2Avatar.At(0, 96, 72, 72);
            _player2Username.At(92, 96, 304, 72);
        }
        else
        {
            _ = isLandscape ? this.OnItsSide(468, 1050, 984, 72) : this.At(48, 1828, 984, 72);
            _player2Avatar.AtRight(0, 0, 72, 72);
            _player2Username.AtRight(92, 0, 340, 72);
        }
        _boosterTeamMember.Centred(72, 72);
        // When the team member begins to help, their picture grows. The pivot lets it grow upwards, because there is no room below it.
        (_boosterTeamMember.Box.Pivot, _boosterTeamMember.Box.Anchored) = (new Vector2(0.5f, 0), new Vector2(0, isBeside ? 108 : -36));
    }

    /// <summary>Shows nothing in games without teams.</summary>
    public void SetupWithGame(Game game)
    {
        SetActive(AbstractGameController.isTeamPlayMode);
        _boosterTeamMember.SetActive(false);
        Show(game.player1User, _player1Avatar, _player1Username);
        Show(game.player2User, _player2Avatar, _player2Username);
    }

    public void SetupBoosterWithTeamMember(TeamMember selectedTeamMember)
    {
        if (selectedTeamMember.user is { } user)
        {
            _boosterTeamMember.Picture = SpriteManager.GetAvatarFromId(user.avatarId);
            _boosterTeamMember.Box.Scale = Vector2.One;
            _boosterTeamMember.SetActive(true);
        }
    }

    public void AnimateBoosterActivated() => _boosterTeamMember.Object.ScaleTo(2, 0.5f);

    private static void Show(WorbixUser? user, Avatar avatar, PlainLabel name)
    {
        avatar.Picture = user is null ? null : SpriteManager.GetAvatarFromId(user.avatarId);
        name.Text = user?.userId == Backend.Player.GetUserId() && !PlayerDataController.HasOwnName
            ? Localize("STATS_YOU")
            : user?.usernameStripped ?? "";
    }
}
