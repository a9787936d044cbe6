/*
 * Shows a notice with a single button, using the default texts or the keys passed to Initialize.
 * The button and the back key both run Submit, so either way out refunds the activated boosters
 * before returning through EventListView.
 */
namespace Worbix.Events;

/// <summary>Tells the player that an event ends too soon for another round, or has ended during their last round. The boosters are refunded.</summary>
public sealed class EventEntranceInfo : ViewBase, IInitializeView, IInitializeView<string, string>
{
    private static readonly GameFeature[] Boosters =
        [GameFeature.TournamentBoostExtraTime, GameFeature.TournamentBoostExtraBonus, GameFeature.TeamPlayBoostTeamHelp];

    private readonly PlainLabel _title = Heading();
    private readonly RichLabel _info = Paragraph(alignment: Alignment.Centre);
    private readonly Button _button;

    public EventEntranceInfo() => this.Fill().With(Screen(
        ScatteredTiles().Fill(),
        Popup(Crest(Icons.Time, Tone.Gold), _title.Sized(height: 84), _info, Buttons(_button = PrimaryButton("", Submit)))));

    public void Initialize() => Initialize("EVENT_ENDING_SOON", "EVENT_ENDING_SOON_INFO");

    /// <param name="title">A translation key, like <paramref name="info"/>.</param>
    public void Initialize(string title, string info) =>
        (_title.Text, _info.Text, _button.Face.Text) = (Localize(title), Localize(info), Localize("NAVIGATION_BACK_BUTTON"));

    public void Submit()
    {
        foreach (var booster in Boosters)
        {
            // Only boosters that are still activated are marked as used and refunded; the others
            // are passed over.
            if (FilePersistantManager.IsBoosterActivated($"{booster}"))
            {
                FilePersistantManager.SetBoosterUsed($"{booster}");
                Refund($"{booster}");
            }
        }
        EventListView.Return(Navigation);
    }

    protected override void OnCreated() => Controller.OnBackPressed += Submit;

    private static void Refund(string booster)
    {
        // The refund is the product's first price in whole coins. Without a product or a price,
        // nothing is given.
        if (Backend.Commerce.GetProductWithName(booster)?.Prices is [var price, ..])
        {
            Locator.FindReference<Ledger>()?.Give(PurchaseAssistant.ADD_ONE_COIN, (int)price.Amount, PurchaseReason.EventBoosterRefund);
        }
    }
}
