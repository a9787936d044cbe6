using Worbix.Shop;
using static Worbix.Engine.Ui;
using CurrencyId = Worbix.Client.SkylanceConfig.CurrencyId;

namespace Worbix.Lobby;

public delegate void BettingAmountSelected(int amount);

/// <summary>The bets to choose from. Whoever lacks the chips for one is shown how to get more.</summary>
public sealed class BettingGroup : BehaviourBase
{
    public const int SmallestBet = 10;

    private const int None = -1;

    private readonly int[] m_arrayOfBettingValues = [SmallestBet, 25, 50, 100];
    private readonly BettingButton[] m_arrayOfButtons;
    private ModalNavigationController m_ModalNavigationController = null!;
    private int m_lastIndex = None;

    public BettingGroup()
    {
        m_arrayOfButtons = Array.ConvertAll(m_arrayOfBettingValues, static bet => new BettingButton(bet));
        var row = Row(Metrics.Gap).Fill();
        for (var i = 0; i < m_arrayOfButtons.Length; i++)
        {
            (m_arrayOfButtons[i].ButtonIndex, m_arrayOfButtons[i].bettingButtonSelected) = (i, OnBettingPressed);
            row.With(m_arrayOfButtons[i].Sized(0).Grow());
        }
        this.With(row);
    }

    public BettingAmountSelected? bettingAmountSelected { get; set; }

    private static long Chips => CommerceMethodsExtended.Instance.AvailableChips;

    public void EnableButtons() => Array.ForEach(m_arrayOfButtons, static button => button.EnableButton());

    public void DisableButtons() => Array.ForEach(m_arrayOfButtons, static button => button.DisableButton());

    /// <summary>The smallest bet is made for those who can pay it.</summary>
    public void OnWillShow()
    {
        OnWillHide();
        if (Chips >= SmallestBet)
        {
            Choose(0);
        }
    }

    public void OnWillHide()
    {
        Array.ForEach(m_arrayOfButtons, static button => button.Deselect());
        m_lastIndex = None;
    }

    public void OnBettingPressed(int index)
    {
        if (Chips < m_arrayOfBettingValues[index])
        {
            if (FetchCellConfigHelper.FetchListProduct(CurrencyId.Chips) is { } offers)
            {
                m_ModalNavigationController.CreateCellView(offers);
            }
        }
        else if (index != m_lastIndex)
        {
            Choose(index);
        }
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_ModalNavigationController);

    private void Choose(int index)
    {
        m_arrayOfButtons.ElementAtOrDefault(m_lastIndex)?.Deselect();
        m_lastIndex = index;
        m_arrayOfButtons[index].Select();
        bettingAmountSelected?.Invoke(m_arrayOfBettingValues[index]);
    }
}
