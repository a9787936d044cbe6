/*
 * Shows a button for each bet and reports the chosen amount through bettingAmountSelected. A press
 * goes to OnBettingPressed, which either offers more chips or lets Choose move the selection and
 * call the listener. The owner sets the listener before OnWillShow, because that may already
 * choose a bet.
 */
using Worbix.Shop;

namespace Worbix.Lobby;

public delegate void BettingAmountSelected(int amount);

/// <summary>The bets to choose from. If the player doesn't have enough chips for a bet, they are offered more chips.</summary>
public sealed class BettingGroup : BehaviourBase
{
    public const int SmallestBet = 10;

    private const int None = -1;

    private readonly int[] _arrayOfBettingValues = [SmallestBet, 25, 50, 100];
    private readonly BettingButton[] _arrayOfButtons;
    /// <summary>
    /// The index of the chosen button, or None while no bet is chosen.
    /// </summary>
    private int _lastIndex = None;

    public BettingGroup()
    {
        _arrayOfButtons = Array.ConvertAll(_arrayOfBettingValues, static bet => new BettingButton(bet));
        var row = Row(Metrics.Gap).Fill();
        for (var i = 0; i < _arrayOfButtons.Length; i++)
        {
            (_arrayOfButtons[i].ButtonIndex, _arrayOfButtons[i].bettingButtonSelected) = (i, OnBettingPressed);
            row.With(_arrayOfButtons[i].Sized(0).Grow());
        }
        this.With(row);
    }

    public BettingAmountSelected? bettingAmountSelected { get; set; }

    private static long Chips => Backend.Commerce.AvailableChips;

    public void EnableButtons() => Array.ForEach(_arrayOfButtons, static button => button.EnableButton());

    public void DisableButtons() => Array.ForEach(_arrayOfButtons, static button => button.DisableButton());

    /// <summary>Chooses the smallest bet if the player can pay it.</summary>
    public void OnWillShow()
    {
        // Clears the previous choice first, so that no bet stays selected if the player has fewer
        // than 10 chips.
        OnWillHide();
        if (Chips >= SmallestBet)
        {
            Choose(0);
        }
    }

    public void OnWillHide()
    {
        Array.ForEach(_arrayOfButtons, static button => button.Deselect());
        _lastIndex = None;
    }

    public void OnBettingPressed(int index)
    {
        // With 30 chips, the bet of 25 can be chosen, but 50 opens the offer and leaves the
        // current choice as it is.
        if (Chips < _arrayOfBettingValues[index])
        {
            ModalNavigationController.OfferMore(CurrencyId.Chips);
        }
        else if (index != _lastIndex)
        {
            Choose(index);
        }
    }

    private void Choose(int index)
    {
        // With None, which is -1, ElementAtOrDefault gives null, so the first choice deselects
        // nothing.
        _arrayOfButtons.ElementAtOrDefault(_lastIndex)?.Deselect();
        _lastIndex = index;
        _arrayOfButtons[index].Select();
        bettingAmountSelected?.Invoke(_arrayOfBettingValues[index]);
    }
}
