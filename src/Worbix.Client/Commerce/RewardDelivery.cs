using System.Collections;
using Reward = Worbix.Client.Rooms.Reward;

namespace Worbix.Client;

/// <summary>
/// Hands over what the player gets together, one thing after the other: what he has won, or a bundle, for which he pays first. What the
/// program's end has interrupted goes on with the next start.
/// </summary>
public sealed class RewardDelivery : BehaviourBase
{
    private PurchaseAssistant _purchaseAssistant = null!;

    /// <summary>One bundle is bought at a time.</summary>
    public bool IsBuying { get; private set; }

    private static RewardClaimsPersistedData Claims => CommerceMethodsExtended.Instance.RewardClaims;

    /// <param name="onPaid">The rewards are on their way.</param>
    /// <returns>Whether the player has everything.</returns>
    public async Task<bool> Buy(ProductBundle bundle, Action onPaid)
    {
        IsBuying = true;
        try
        {
            if (bundle.PaymentType == PaymentType.Virtual)
            {
                var price = ClaimedProduct.New(PurchaseAssistant.SPEND_ONE_COIN, bundle.CurrencyPrice);
                return await Finish(Claim(bundle.Products, PurchaseReason.BundleShopCell, bundle.Id, price), onPaid);
            }
            if (await Order(bundle.InAppProductId, 1, PurchaseReason.BundleShopCell, requestId: null) != PurchaseResult.Success)
            {
                return false;
            }
            var claim = Claim(bundle.Products, PurchaseReason.BundleShopCell, bundle.Id);
            CountPurchase(bundle.Id);
            return await Finish(claim, onPaid);
        }
        finally
        {
            IsBuying = false;
        }
    }

    /// <param name="onAnswer">Tells of each product what has become of it.</param>
    /// <returns>Whether he has everything.</returns>
    public Task<bool> Give(IEnumerable<Reward> rewards, PurchaseReason reason, Action<string, PurchaseResult>? onAnswer = null) =>
        Finish(Claim(rewards, reason), onPaid: null, onAnswer);

    protected override void OnCreated() => Locator.LocateFirst(out _purchaseAssistant);

    protected override void OnStarted() => Resume().LogFailure(nameof(RewardDelivery));

    private static RewardClaim Claim(IEnumerable<Reward> rewards, PurchaseReason reason, string? bundle = null, ClaimedProduct? payment = null)
    {
        var claim = new RewardClaim
        {
            BundleId = bundle,
            Payment = payment,
            Rewards = [.. rewards.Select(static reward => ClaimedProduct.New(reward.Id, reward.Amount))],
            Reason = reason,
        };
        Claims.UpdateData(claims => claims.Add(claim));
        return claim;
    }

    private static void CountPurchase(string bundle)
    {
        PrivateUserStatePersistedData.Instance.PurchaseBundle(bundle);
        UserStateMethodsExtended.Instance.Send(UserStateType.PrivateClientOnlyReadWriteType);
    }

    private async Task Resume()
    {
        foreach (var claim in Claims.GetOrCreateNew().ToArray())
        {
            await Finish(claim);
        }
    }

    /// <summary>A reward that the server refuses doesn't keep back the others. It is asked for again with the next start.</summary>
    private async Task<bool> Finish(RewardClaim claim, Action? onPaid = null, Action<string, PurchaseResult>? onAnswer = null)
    {
        if (claim.Payment is { } payment)
        {
            if (await Order(payment, PurchaseReason.BuyBundle) != PurchaseResult.Success)
            {
                Claims.UpdateData(claims => claims.Remove(claim));
                return false;
            }
            Claims.UpdateData(_ => claim.Payment = null);
            CountPurchase(claim.BundleId!);
        }
        Guard.Raise(onPaid);
        foreach (var reward in claim.Rewards.ToArray())
        {
            var result = await Order(reward, claim.Reason);
            if (result == PurchaseResult.Success)
            {
                Claims.UpdateData(_ => claim.Rewards.Remove(reward));
            }
            Guard.Run((reward.Name, result), answer => onAnswer?.Invoke(answer.Name, answer.result));
        }
        if (claim.Rewards.Count > 0)
        {
            return false;
        }
        Claims.UpdateData(claims => claims.Remove(claim));
        return true;
    }

    private Task<PurchaseResult> Order(ClaimedProduct product, PurchaseReason reason) => Order(product.Name, product.Amount, reason, product.RequestId);

    private Task<PurchaseResult> Order(string product, int count, PurchaseReason reason, string? requestId)
    {
        var answer = new TaskCompletionSource<PurchaseResult>();
        Run(OrderWhenFree());
        return answer.Task;

        // Behind somebody else's order it would be dropped if that one failed.
        IEnumerator OrderWhenFree()
        {
            yield return Wait.Until(() => !_purchaseAssistant.IsPurchasing);
            _purchaseAssistant
                .AddPurchaseOrder(product, count, reason, answer.SetResult, isLocalOnly: false, requestId)
                .Purchase();
        }
    }
}
