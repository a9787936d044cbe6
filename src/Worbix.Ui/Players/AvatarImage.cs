using System.Numerics;
using SkiaSharp;
using Worbix.Wire.Games;

namespace Worbix.Ui;

/// <summary>A player's picture. It can also show their badge, level, chips, language and team shirt. It is square, and can have any size.</summary>
public sealed class AvatarImage : BehaviourBase
{
    private readonly Avatar _avatar = new Avatar().Fill();
    private readonly Picture _badgeImage = Decoration(0.7f, 0.7f, 1.14f);
    private readonly Picture _flagImage = Decoration(-0.1f, -0.08f, 0.34f);
    private readonly Picture _teamShirtImage = Decoration(-0.14f, 0.66f, 0.34f);
    private readonly Plate _chips = new() { Colour = Palette.Well };
    private readonly RichLabel _chipCountText = new() { Style = Styles.Note, Alignment = Alignment.Centre, Colour = Palette.Text, SmallestSize = 12 };

    /// <summary>The player in the picture. Null for a picture that isn't a player's.</summary>
    private IWxUser? _user;

    public AvatarImage()
    {
        (_chips.Box.AnchorMin, _chips.Box.AnchorMax, _chips.Box.ExtraSize) = (new Vector2(0.02f, -0.16f), new Vector2(0.98f, 0.16f), Vector2.Zero);
        this.With(_avatar, _badgeImage.Hidden(), _flagImage.Hidden(), _teamShirtImage.Hidden(), _chips.With(_chipCountText.Fill(8, 0, 8, 0)).Hidden());
    }

    /// <summary>Loads a player's picture from the social network. The text is the player's id in that network.</summary>
    public static Action<string, Action<Sprite?>> PictureSource { get; set; } = static (_, _) => { };

    public bool ShowsLevel { get; init; }

    public bool ShowsBadge { get; init; }

    public bool ShowsChips { get; init; }

    public bool ShowsFlag { get; init; }

    public bool ShowsTeamShirt { get; init; }

    /// <summary>True for an avatar that overlaps another picture. The rim separates the two.</summary>
    public bool HasRim { init => _avatar.HasRim = value; }

    public Sprite? NoBadgeSprite { get; init; }

    public SKColor NoBadgeColour { get; init; } = Palette.Text3;

    public Sprite? Sprite => _avatar.Picture;

    public void SetAvatar(IWxUser user, int chips, int language)
    {
        _user = user;
        var isRandomUser = user.GetUserId() == -1;
        SetAvatarImage(isRandomUser ? -1 : user.GetAvatarId());
        if (user.UseFacebookImage() && !SpriteManager.IsBot(user.GetUserId()))
        {
            ShowProfilePicture(user);
        }

        ShowBadgeOf(user);
        _avatar.Level = ShowsLevel && !isRandomUser ? user.GetLevel() : 0;
        ToggleChips(ShowsChips);
        SetChips(chips);
        ToggleFlag(ShowsFlag);
        SetFlag(language);
        ToggleTeamShirt(ShowsTeamShirt);
        SetTeamShirt();
    }

    public void SetAvatarImage(int avatarId) => _avatar.Picture = SpriteManager.GetAvatarFromId(avatarId);

    public void SetAvatarImage(WorbixUser user) => SetAvatarImage(user.avatarId);

    /// <summary>Shows the player's own picture from the social network, even if they have chosen an avatar.</summary>
    public void ForceFacebookAvatar(IWxUser user)
    {
        HideDecorations();
        _user = user;
        SetAvatarImage(user.GetAvatarId());
        ShowProfilePicture(user);
    }

    /// <summary>Shows a picture that isn't a player's, for example the picture of an invitation, or of an opponent who isn't known yet.</summary>
    public void SetSimpleSprite(Sprite sprite)
    {
        HideDecorations();
        _user = null;
        _avatar.Picture = sprite;
    }

    public void SetAvatarAlpha(float alpha) => _avatar.Object.GetOrAdd<Group>().Alpha = alpha;

    public void SetBadgeImage(string badgeId)
    {
        _badgeImage.Colour = SKColors.White;
        _badgeImage.Sprite = BadgeUtils.GetBadgeDataById(badgeId).icon;
    }

    public void SetNoBadgeImage() => (_badgeImage.Colour, _badgeImage.Sprite) = (NoBadgeColour, NoBadgeSprite);

    /// <summary>Shows a badge as a preview. The player hasn't saved this choice yet.</summary>
    public void SetTemporaryBadgeImage(string badgeId)
    {
        SetBadgeImage(badgeId);
        ToggleBadge(true);
    }

    public void SetLevelText(int level) => _avatar.Level = level;

    public void SetChips(int chipCount) => _chipCountText.Text = $"{Numbers.Text(chipCount)} <sprite=6>";

    public void SetFlag(int language) => _flagImage.Sprite = SpriteManager.GetFlagFromLanguage(language);

    public void SetTeamShirt() => _teamShirtImage.Sprite =
        _user?.IsOnATeam() == true ? SpriteManager.GetTeamShirtFromId(_user.GetTeamIcon()) : SpriteManager.GetDefaultTeamShirt();

    public void ToggleLevelStar(bool isShown) => _avatar.Level = isShown ? _user?.GetLevel() ?? 0 : 0;

    public void ToggleBadge(bool isShown) => _badgeImage.SetActive(isShown);

    public void ToggleChips(bool isShown) => _chips.SetActive(isShown);

    public void ToggleFlag(bool isShown) => _flagImage.SetActive(isShown);

    public void ToggleTeamShirt(bool isShown) => _teamShirtImage.SetActive(isShown);

    private void ShowBadgeOf(IWxUser user)
    {
        if (user.GetBadgeId() is { Length: > 0 } badge)
        {
            SetBadgeImage(badge);
        }
        else
        {
            SetNoBadgeImage();
        }
        ToggleBadge(ShowsBadge && _badgeImage.Sprite is not null);
    }

    private void HideDecorations()
    {
        ToggleLevelStar(false);
        ToggleBadge(false);
        ToggleFlag(false);
        ToggleTeamShirt(false);
    }

    /// <summary>Shows the player's picture from the social network. The present picture stays until the new picture has been loaded.</summary>
    private void ShowProfilePicture(IWxUser user)
    {
        if (user.GetFacebookId() is { Length: > 0 } id)
        {
            PictureSource(id, Show);
        }

        // While the picture was loading, this avatar may have changed to another player.
        void Show(Sprite? picture)
        {
            if (picture is not null && _user == user && this.IsAlive())
            {
                _avatar.Picture = picture;
            }
        }
    }

    /// <param name="left">The picture's left edge. All three values are fractions of the avatar's width.</param>
    private static Picture Decoration(float left, float bottom, float end)
    {
        var picture = new Picture { KeepsAspect = true };
        (picture.Box.AnchorMin, picture.Box.AnchorMax, picture.Box.ExtraSize) =
            (new Vector2(left, bottom), new Vector2(end, bottom + end - left), Vector2.Zero);
        return picture;
    }
}
