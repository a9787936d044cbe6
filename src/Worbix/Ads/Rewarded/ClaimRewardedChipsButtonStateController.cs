namespace Worbix.Ads;

/// <summary>The button for free chips, with an icon and an action for each state.</summary>
public sealed class ClaimRewardedChipsButtonStateController(Button button, Action claim) : BehaviourBase
{
    private readonly Dictionary<State, ButtonSetting> _settings = new()
    {
        [State.Blocked] = new(Icons.Chips, null),
        [State.Waiting] = new(Icons.Waiting, null),
        [State.Available] = new(Icons.Words, claim),
    };

    public enum State
    {
        /// <summary>The player has plenty of chips.</summary>
        Blocked,

        /// <summary>The player has to wait for the next chips.</summary>
        Waiting,

        Available,
    }

    public State? CurrentState { get; private set; }

    public ButtonSetting SettingLookup(State state) => _settings[state];

    public void SetState(State state, string text)
    {
        var setting = SettingLookup(state);
        (button.Face.Icon, button.Face.Text) = (setting.Icon, text);
        button.IsInteractable = setting.OnClick is not null;
        CurrentState = state;
    }

    public void DisableIfExists() => CurrentState = null;

    protected override void OnCreated() => button.Clicked += () => SettingLookup(CurrentState!.Value).OnClick!();

    protected override void OnDisabled() => DisableIfExists();
}

/// <param name="OnClick">Null if the button can't be pressed.</param>
public readonly record struct ButtonSetting(Sprite Icon, Action? OnClick);
