namespace Worbix.Lobby;

public delegate void BettingButtonSelected(int index);

/// <summary>A button with one of the bets. The button of the chosen bet is ivory and shows a chip.</summary>
public sealed class BettingButton : BehaviourBase
{
    private readonly Chip _chip = new Chip().Centred(64, 64, y: 30).Hidden();
    private readonly PlainLabel _bet;
    private readonly Card _face;
    private readonly Button _button;

    public BettingButton(int bet)
    {
        _face = Card(_bet = Text(Numbers.Text(bet), Styles.Title, Alignment.Centre).Fill(), _chip).Fill();
        _button = _face.Object.Add<Button>();
        _button.Clicked += OnClick;
        this.With(_face);
    }

    /// <summary>The number of the bet among all bets, counted from 0.</summary>
    public int ButtonIndex { get; set; }

    public BettingButtonSelected? bettingButtonSelected { get; set; }

    public void EnableButton() => _button.IsInteractable = true;

    public void DisableButton() => _button.IsInteractable = false;

    public void Select() => Show(isSelected: true);

    public void Deselect() => Show(isSelected: false);

    public void OnClick() => bettingButtonSelected?.Invoke(ButtonIndex);

    private void Show(bool isSelected)
    {
        _face.IsLive = isSelected;
        _chip.SetActive(isSelected);
        _bet.Fill(top: isSelected ? 66 : 0);
    }
}
