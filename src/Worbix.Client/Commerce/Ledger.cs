using System.Collections;
using Reward = Worbix.Client.Rooms.Reward;

namespace Worbix.Client;

/// <summary>
/// Processes everything that the player buys or gets as a reward. A ledger entry contains the payment, the rewards, and an action to run after the
/// payment. The entry is stored before the first request is sent. If the program ends before everything is done, the next start continues the entry,
/// and nothing happens twice.
/// </summary>
/// <example>
/// A feature registers an action that takes one argument. To run the action after a payment, pass its argument to <c>Buy</c>:
/// <code>
/// ledger.Register&lt;OpenChapter&gt;(Open);
/// var result = await ledger.Buy("Chapter2", PurchaseReason.Shop, new OpenChapter(campaign, week));
/// </code>
/// The action has run before <c>Buy</c> returns the result. The caller only updates its own screen.
/// </example>
public sealed class Ledger : BehaviourBase
{
    /// <summary>In seconds. After this time, the player no longer waits for the answer. A later answer still counts.</summary>
    private const float Patience = 5;

    /// <summary>
    /// The actions to run after payments. Each action gets its argument as JSON text, and its key is the name of the argument's type. If a purchase
    /// needs an action that isn't registered yet, the purchase waits.
    /// </summary>
    private readonly Dictionary<string, TaskCompletionSource<Action<string>>> _deeds = [];
    private readonly Dictionary<LedgerEntry, Task<PurchaseResult>> _running = [];

    /// <summary>
    /// Shows the player a message about a purchase. The message may be shown later, so the function in the second argument tells whether it is still
    /// true.
    /// </summary>
    public Action<PurchaseNews, Func<bool>>? Explain { get; init; }

    private static LedgerPersistedData Entries => Backend.Commerce.LedgerEntries;

    private static long Player => CoreSessionPlayerPersistedData.Instance.GetUserId();

    private static IEnumerable<LedgerEntry> OwnEntries => Entries.GetOrCreateNew().Where(static entry => entry.Player == Player);

    /// <summary>
    /// Registers an action. To run the action after a payment, pass an argument of the type <typeparamref name="T"/> to <c>Buy</c>. If the program
    /// ends during the action, the action runs again after the next start.
    /// </summary>
    public void Register<T>(Action<T> deed)
        where T : notnull =>
        FindDeed(typeof(T).Name).TrySetResult(details => deed(Json.Read<T>(details)!));

    /// <summary>Buys a product. If the player orders the same product again before the server has answered, they pay only once.</summary>
    /// <param name="product">The product's name.</param>
    /// <param name="reason">The reason that is sent to the tracking service.</param>
    /// <param name="then">
    /// The argument for the action that runs after the payment. The argument's type determines which registered action runs.
    /// </param>
    /// <param name="count">The number of units of the product.</param>
    public Task<PurchaseResult> Buy(string product, PurchaseReason reason, object? then = null, int count = 1) =>
        Buy(new LedgerEntry { Payment = OrderedProduct.New(product, count), Reason = reason, Then = Deed.Of(then) });

    /// <summary>Buys something that a player needs only once. If the player has already bought it on another device, they pay nothing.</summary>
    /// <param name="product">The product whose price is paid.</param>
    /// <param name="reason">The reason that is sent to the tracking service.</param>
    /// <param name="then">
    /// The argument for the action that runs after the payment. The argument's type determines which registered action runs. The argument's text is
    /// the id of the order, and the server takes the price only once for each id.
    /// </param>
    public Task<PurchaseResult> BuyOnce(string product, PurchaseReason reason, object then) =>
        Buy(new LedgerEntry { Payment = new OrderedProduct(product, 1, $"{then}"), Reason = reason, Then = Deed.Of(then) });

    /// <param name="bundle">
    /// If the server has a product for the whole bundle, the player buys this product. Otherwise, they pay first, and then get each reward
    /// separately.
    /// </param>
    /// <param name="onPaid">Called after the payment, before the server has given the rewards.</param>
    public Task<PurchaseResult> Buy(ProductBundle bundle, Action onPaid)
    {
        var isProduct = Backend.Commerce.HasProduct(bundle.Id);
        var payment = bundle.PaymentType == PaymentType.Virtual
            ? OrderedProduct.New(PurchaseAssistant.SPEND_ONE_COIN, bundle.CurrencyPrice)
            : OrderedProduct.New(bundle.InAppProductId, 1);
        return Buy(
            new LedgerEntry
            {
                BundleId = bundle.Id,
                Payment = isProduct ? OrderedProduct.New(bundle.Id, 1) : payment,
                Rewards = isProduct ? [] : [.. bundle.Products.Select(static reward => OrderedProduct.New(reward.Id, reward.Amount))],
                Reason = PurchaseReason.BundleShopCell,
            },
            onPaid);
    }

    /// <summary>Buys a ticket for something that may begin later. A player who has an unused ticket doesn't pay again.</summary>
    /// <param name="ticket">The name of the ticket. Each thing that needs a ticket has its own name.</param>
    /// <param name="product">The product whose price is paid.</param>
    /// <param name="reason">The reason that is sent to the tracking service.</param>
    /// <param name="count">The number of units of the product.</param>
    public Task<PurchaseResult> BuyTicket(string ticket, string product, PurchaseReason reason, int count = 1) => HasTicket(ticket)
        ? Task.FromResult(PurchaseResult.Success)
        : Buy(new LedgerEntry { Payment = OrderedProduct.New(product, count), Reason = reason, Ticket = ticket });

    /// <summary>True if the player has paid for a ticket with this name, and hasn't used it yet.</summary>
    public bool HasTicket(string ticket) => OwnEntries.Any(entry => entry is { IsUsed: false, Payment: null } && entry.Ticket == ticket);

    /// <summary>Marks the ticket as used. This is also possible before the server has confirmed the payment.</summary>
    public void UseTicket(string ticket)
    {
        if (OwnEntries.FirstOrDefault(entry => !entry.IsUsed && entry.Ticket == ticket) is { } used)
        {
            Entries.UpdateData(_ => used.IsUsed = true);
            RemoveIfDone(used);
        }
    }

    /// <summary>Lets the player pay for something that they have already received. The payment runs in the background.</summary>
    public void Charge(string product, int count, PurchaseReason reason)
    {
        if (count > 0)
        {
            GoOn(Add(new LedgerEntry { Payment = OrderedProduct.New(product, count), Reason = reason }));
        }
    }

    /// <summary>Gives the player rewards.</summary>
    /// <param name="rewards">The names of the products, and how many units of each the player gets.</param>
    /// <param name="reason">The reason that is sent to the tracking service.</param>
    /// <param name="key">If this isn't null, the player gets rewards with this key only once, even if several devices request them.</param>
    /// <param name="onAnswer">Called for each product, with the result.</param>
    public async Task<PurchaseResult> Give(
        IEnumerable<Reward> rewards, PurchaseReason reason, string? key = null, Action<string, PurchaseResult>? onAnswer = null)
    {
        var entry = new LedgerEntry
        {
            Rewards = [.. rewards.Select((reward, index) => key is null
                ? OrderedProduct.New(reward.Id, reward.Amount)
                : new OrderedProduct(reward.Id, reward.Amount, $"{key}/{index}"))],
            Reason = reason,
        };
        var result = await Await(Add(entry), onPaid: null, onAnswer);
        if (result == PurchaseResult.Pending && IsLookedFor(reason))
        {
            Explain?.Invoke(PurchaseNews.RewardIsSaved, () => Entries.GetOrCreateNew().Contains(entry));
        }
        return result;
    }

    /// <inheritdoc cref="Give(IEnumerable{Reward}, PurchaseReason, string, Action{string, PurchaseResult})"/>
    public Task<PurchaseResult> Give(string product, int count, PurchaseReason reason, string? key = null) =>
        Give([new Reward(product, count)], reason, key);

    /// <summary>Must be called when the store has taken the player's money. Gives the player the product, and completes its ledger entry.</summary>
    public async Task Credit(ProductData product)
    {
        var entry = OwnEntries.LastOrDefault(entry => entry is { IsPaidInStore: false, Payment: { } payment } && payment.Name == product.Name)
            ?? Add(new LedgerEntry { Payment = OrderedProduct.New(product.Name!, 1), Reason = PurchaseReason.Shop });
        Entries.UpdateData(_ => entry.IsPaidInStore = true);

        CoreSessionPlayerPersistedData.Instance.SetPayer();
        Backend.Player.SegmentationData.Remove(NonPayerBundleHelper.GetSleepersOstrevelTags());
        if (await (_running.ContainsKey(entry) ? Redeem(entry) : GoOn(entry)) == PurchaseResult.NotEnoughCurrency)
        {
            throw new InvalidOperationException("The wallet was empty");
        }
    }

    /// <summary>Continues entries from before the restart.</summary>
    protected override void OnStarted()
    {
        foreach (var entry in OwnEntries.Where(static entry => !IsForStore(entry)).ToArray())
        {
            GoOn(entry);
        }
    }

    /// <summary>True if the player expects the reward in their balance at once, for example after a video.</summary>
    private static bool IsLookedFor(PurchaseReason reason) => reason is PurchaseReason.DailyRewardedVideoPopup or PurchaseReason.NonPayersReward
        or PurchaseReason.TeamChipsVideoReward or PurchaseReason.EventReward;

    /// <summary>True if the player hasn't paid in the store yet. Such an entry only continues when the player confirms the payment again.</summary>
    private static bool IsForStore(LedgerEntry entry) => entry is { IsPaidInStore: false, Payment: { } payment }
        && Backend.Commerce.GetProductWithName(payment.Name)?.GetPaymentCurrency() == CurrencyId.IAP;

    private static LedgerEntry Add(LedgerEntry entry)
    {
        (entry.Player, entry.IsNew) = (Player, true);
        Entries.UpdateData(entries => entries.Add(entry));
        return entry;
    }

    private static void RemoveIfDone(LedgerEntry entry)
    {
        if (entry.IsDone)
        {
            Remove(entry);
        }
    }

    private static void Remove(LedgerEntry entry) => Entries.UpdateData(entries => entries.Remove(entry));

    private static async Task<PurchaseResult> Redeem(LedgerEntry entry)
    {
        var bought = entry.Payment!;
        var product = Backend.Commerce.GetProductWithName(bought.Name)!;
        try
        {
            Task purchase = product.Type == ProductType.Bundle
                ? Backend.Commerce.PurchaseAndConsumeBundle(product, CurrencyId.IAP, bought.RequestId)
                : Backend.Commerce.PurchaseProduct(product, CurrencyId.IAP, 1, bought.RequestId);
            await purchase;
            return PurchaseResult.Success;
        }
        catch (SkylanceRequestException exception) when (exception.ServerMessage == ServerError.NOT_ENOUGH_CURRENCY)
        {
            // The player has spent the play money on another device, so the purchase fails. Because the entry no longer counts as paid, Settle
            // removes it. Because of IsPromised, Settle also tells the player about the failure.
            Entries.UpdateData(_ => (entry.IsPaidInStore, entry.IsPromised) = (false, true));
            Backend.Commerce.RequestGetBalance(CurrencyId.IAP).LogFailure();
            return PurchaseResult.NotEnoughCurrency;
        }
    }

    private async Task<PurchaseResult> Buy(LedgerEntry entry, Action? onPaid = null)
    {
        var bought = OwnEntries.FirstOrDefault(open => open.IsSame(entry));
        if (bought is null)
        {
            // Removes older orders for this product that weren't paid in the store. Otherwise, the new payment could be used for an old order.
            OwnEntries.Where(open => IsForStore(open) && !_running.ContainsKey(open) && open.Payment!.Name == entry.Payment!.Name).ToList().ForEach(Remove);
            bought = Add(entry);
        }
        var result = await Await(bought, onPaid);
        if (result == PurchaseResult.Pending)
        {
            Entries.UpdateData(_ => bought.IsPromised = true);
            Explain?.Invoke(PurchaseNews.IsSaved, () => bought.IsOwed && Entries.GetOrCreateNew().Contains(bought));
        }
        return result;
    }

    private Task<PurchaseResult> Await(LedgerEntry entry, Action? onPaid = null, Action<string, PurchaseResult>? onAnswer = null)
    {
        var result = new TaskCompletionSource<PurchaseResult>();
        var isPurchase = entry.Payment is not null;
        GoOn(entry, onPaid, onAnswer).Then(answer => result.TrySetResult(answer));
        Run(LosePatience());
        return result.Task;

        IEnumerator LosePatience()
        {
            // A payment in the store may take a long time. So the time limit only starts after this payment.
            yield return Wait.While(() => _running.ContainsKey(entry) && IsForStore(entry));
            yield return Wait.Seconds(Patience);
            // Only rewards and unpaid purchases are reported as pending. After a payment, the player already sees what they have bought.
            if (!isPurchase || entry.Payment is not null)
            {
                result.TrySetResult(PurchaseResult.Pending);
            }
        }
    }

    /// <summary>Completes an entry. If this is already running, returns the running task.</summary>
    private Task<PurchaseResult> GoOn(LedgerEntry entry, Action? onPaid = null, Action<string, PurchaseResult>? onAnswer = null)
    {
        if (_running.TryGetValue(entry, out var running))
        {
            return running;
        }
        var result = new TaskCompletionSource<PurchaseResult>();
        _running[entry] = result.Task;
        TrySettle().Then(answer =>
        {
            _running.Remove(entry);
            result.SetResult(answer);
        });
        return result.Task;

        async Task<PurchaseResult> TrySettle()
        {
            try
            {
                return await Settle(entry, onPaid, onAnswer);
            }
            catch (Exception exception)
            {
                Log.Error($"What follows {entry.Payment ?? (object?)entry.Then} is put off to the next start: {exception}");
                return PurchaseResult.Pending;
            }
        }
    }

    private async Task<PurchaseResult> Settle(LedgerEntry entry, Action? onPaid, Action<string, PurchaseResult>? onAnswer)
    {
        if (entry.Payment is { } payment)
        {
            var paid = await Pay(entry, payment);
            if (paid != PurchaseResult.Success)
            {
                if (entry.IsPaidInStore)
                {
                    return PurchaseResult.Pending;
                }
                if (paid != PurchaseResult.Pending)
                {
                    Remove(entry);
                    if (entry.IsPromised || paid == PurchaseResult.ServerException)
                    {
                        Explain?.Invoke(PurchaseNews.IsRefused, static () => true);
                    }
                }
                return paid;
            }
            Entries.UpdateData(_ => entry.Payment = null);
            CountBundle(entry.BundleId);
        }
        await Do(entry);
        Guard.Raise(onPaid);
        if (entry.IsPromised)
        {
            // The player was told that this purchase is completed later. Now they have paid, so open screens must no longer show the price.
            Backend.RaiseChanged();
        }
        var result = await HandOver(entry, onAnswer);
        RemoveIfDone(entry);
        return result;
    }

    private async Task<PurchaseResult> Pay(LedgerEntry entry, OrderedProduct payment)
    {
        if (entry.IsPaidInStore)
        {
            return await Redeem(entry);
        }
        var isNew = entry.IsNew;
        entry.IsNew = false;
        return await Order(payment, entry.BundleId is null ? entry.Reason : PurchaseReason.BuyBundle, isNew);
    }

    private static void CountBundle(string? bundle)
    {
        if (bundle is not null)
        {
            PrivateUserStatePersistedData.Instance.PurchaseBundle(bundle);
            Backend.States.Send(UserStateType.PrivateClientOnlyReadWriteType);
        }
    }

    private async Task Do(LedgerEntry entry)
    {
        if (entry.Then is { } deed)
        {
            (await FindDeed(deed.Name).Task)(deed.Details);
            Entries.UpdateData(_ => entry.Then = null);
        }
    }

    private TaskCompletionSource<Action<string>> FindDeed(string name)
    {
        if (!_deeds.TryGetValue(name, out var deed))
        {
            _deeds[name] = deed = new TaskCompletionSource<Action<string>>();
        }
        return deed;
    }

    /// <summary>
    /// Requests the rewards of an entry. If the server refuses a reward, the others are still requested. The refused reward is requested again after
    /// the next start.
    /// </summary>
    private async Task<PurchaseResult> HandOver(LedgerEntry entry, Action<string, PurchaseResult>? onAnswer)
    {
        var worst = PurchaseResult.Success;
        foreach (var reward in entry.Rewards.ToArray())
        {
            var result = await Order(reward, entry.Reason, isNew: false);
            if (result == PurchaseResult.Success)
            {
                Entries.UpdateData(_ => entry.Rewards.Remove(reward));
            }
            else
            {
                worst = result;
            }
            Guard.Run((reward.Name, result), answer => onAnswer?.Invoke(answer.Name, answer.result));
            if (result == PurchaseResult.Pending)
            {
                // The player may have logged out. The remaining rewards must wait, because the next player would get them.
                return result;
            }
        }
        return worst;
    }

    private Task<PurchaseResult> Order(OrderedProduct product, PurchaseReason reason, bool isNew)
    {
        var answer = new TaskCompletionSource<PurchaseResult>();
        var order = new PurchaseOrder(product.Name, product.Amount, reason, isLocalOnly: false, product.RequestId, mayBePaid: !isNew);
        Locator.Get<PurchaseAssistant>().Add(order, answer.SetResult).Purchase();
        return answer.Task;
    }
}

/// <summary>The messages that the player may get about a purchase.</summary>
public enum PurchaseNews
{
    /// <summary>The purchase is stored on the device, and completed as soon as the server can be reached.</summary>
    IsSaved,

    /// <summary>The reward is stored on the device, and the player gets it as soon as the server can be reached.</summary>
    RewardIsSaved,

    /// <summary>The purchase has failed, and the player has paid nothing.</summary>
    IsRefused,
}
