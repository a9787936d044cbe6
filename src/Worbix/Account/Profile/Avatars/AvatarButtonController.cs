namespace Worbix.Account;

public delegate void AvatarButtonDelegate(int avatarId);

/// <summary>One avatar to choose.</summary>
public sealed class AvatarButtonController : BehaviourBase
{
    private readonly Avatar avatarImage = new Avatar().Fill(16, 16, 16, 16);
    private readonly Group _fade;
    private readonly Button _button;
    private AvatarButtonDelegate? callback;

    public AvatarButtonController()
    {
        var card = new Card().Fill();
        _fade = avatarImage.Object.Add<Group>();
        _button = card.Object.Add<Button>();
        _button.Clicked += OnClickAvatar;
        this.With(card.With(avatarImage));
    }

    public int avatarId { get; private set; }

    /// <summary>False: to be seen, but not to be had yet.</summary>
    public bool IsAvailable
    {
        get => _button.IsInteractable;
        set => (_button.IsInteractable, _fade.Alpha) = (value, value ? 1 : 0.3f);
    }

    public void SetupButton(int id, Sprite sprite, AvatarButtonDelegate callback) =>
        (avatarId, avatarImage.Picture, this.callback) = (id, sprite, callback);

    public void OnClickAvatar()
    {
        Debug.Log($"AvatarButtonController - I selected as avatar for the user, the one with id {avatarId}");
        callback?.Invoke(avatarId);
    }
}
