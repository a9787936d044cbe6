/*
 * Draws one avatar as a card that can be locked or marked as worn, and reports a click with the
 * avatar's id. SetupButton supplies the id, picture and callback; the owner then sets IsAvailable
 * and IsWorn.
 */
namespace Worbix.Account;

public delegate void AvatarButtonDelegate(int avatarId);

public sealed class AvatarButtonController : BehaviourBase
{
    private readonly Avatar _avatarImage = new Avatar().Fill(16, 16, 16, 16);
    private readonly Group _fade;
    private readonly Icon _lock = new Icon { Shape = Icons.Locked, Plate = Tone.Second, IsRound = true }.AtRight(6, 6, 60, 60).Hidden();
    private readonly Icon _check = new Icon { Shape = Icons.Check, Plate = Tone.Good, IsRound = true }.AtRight(6, 6, 60, 60).Hidden();
    private readonly Card _card = new Card().Fill();
    private readonly Button _button;
    private AvatarButtonDelegate? _callback;

    public AvatarButtonController()
    {
        // The group sits on the picture, so a locked avatar is dimmed while its lock and check
        // mark keep their full strength.
        _fade = _avatarImage.Object.Add<Group>();
        _button = _card.Object.Add<Button>();
        _button.Clicked += OnClickAvatar;
        this.With(_card.With(_avatarImage, _lock, _check));
    }

    public int avatarId { get; private set; }

    /// <summary>If false, the avatar is shown with a lock, and can't be chosen.</summary>
    public bool IsAvailable
    {
        // The button itself holds this state, so there is no second flag to keep in step.
        get => _button.IsInteractable;
        set
        {
            (_button.IsInteractable, _fade.Alpha) = (value, value ? 1 : 0.65f);
            _lock.SetActive(!value);
        }
    }

    /// <summary>Marks the avatar that is worn now.</summary>
    public bool IsWorn
    {
        get => _card.IsLive;
        set
        {
            _card.IsLive = value;
            _check.SetActive(value);
        }
    }

    public void SetupButton(int id, Sprite sprite, AvatarButtonDelegate callback) =>
        (avatarId, _avatarImage.Picture, _callback) = (id, sprite, callback);

    public void OnClickAvatar()
    {
        Debug.Log($"AvatarButtonController - I selected as avatar for the user, the one with id {avatarId}");
        // Before SetupButton there is no callback, and a click is just logged.
        _callback?.Invoke(avatarId);
    }
}
