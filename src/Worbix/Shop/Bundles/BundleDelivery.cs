using System.Collections;
using SkylanceApi;
using Worbix.Services;

namespace Worbix.Shop;

/// <summary>
/// Buys bundles: the player pays first, and then gets one reward after the other. What the program's end has interrupted goes on with
/// the next start.
/// </summary>
public sealed class BundleDelivery : BehaviourBase
{
    private PurchaseAssistant m_PurchaseAssistant = null!;

    /// <summary>One bundle is bought at a time.</summary>
    public bool IsBuying { get; private set; }

    private static BundleClaimsPersistedData Claims => CommerceMethodsExtended.Instance.BundleClaims;

    /// <param name="onPaid">The rewards are on their way.</param>
    /// <returns>Whether the player has everything.</returns>
    public async Task<bool> Buy(ProductBundle bundle, Action onPaid)
    {
        IsBuying = true;
        try
        {
            return (bundle.PaymentType == PaymentType.Virtual || await PayInStore(bundle)) && await Finish(Claim(bundle), onPaid);
        }
        finally
        {
            IsBuying = false;
        }
    }

    protected override void OnCreated() => Locator.LocateFirst(out m_PurchaseAssistant);

    protected override void OnStarted() => Resume().LogFailure(nameof(BundleDelivery));

    private static BundleClaim Claim(ProductBundle bundle)
    {
        var claim = new BundleClaim
        {
            BundleId = bundle.Id,
            Payment = bundle.PaymentType == PaymentType.Virtual ? ClaimedProduct.New(PurchaseAssistant.SPEND_ONE_COIN, bundle.CurrencyPrice) : null,
            Rewards = [.. bundle.Products.Select(static reward => ClaimedProduct.New(reward.Id, reward.Amount))],
        };
        Claims.UpdateData(claims => claims.Add(claim));
        if (claim.Payment is null)
        {
            CountPurchase(claim);
        }
        return claim;
    }

    private static void CountPurchase(BundleClaim claim)
    {
        PrivateUserStatePersistedData.Instance.PurchaseBundle(claim.BundleId);
        UserStateMethodsExtended.Instance.RequestWriteUserState(UserStateType.PrivateClientOnlyReadWriteType).LogFailure(nameof(BundleDelivery));
    }

    private async Task Resume()
    {
        foreach (var claim in Claims.GetOrCreateNew().ToArray())
        {
            await Finish(claim, static () => { });
        }
    }

    /// <summary>A reward that the server refuses doesn't keep back the others. It is asked for again with the next start.</summary>
    private async Task<bool> Finish(BundleClaim claim, Action onPaid)
    {
        if (claim.Payment is { } payment)
        {
            if (!await Order(payment, PurchaseReason.BuyBundle))
            {
                Claims.UpdateData(claims => claims.Remove(claim));
                return false;
            }
            Claims.UpdateData(_ => claim.Payment = null);
            CountPurchase(claim);
        }
        Guard.Raise(onPaid);
        foreach (var reward in claim.Rewards.ToArray())
        {
            if (await Order(reward, PurchaseReason.BundleShopCell))
            {
                Claims.UpdateData(_ => claim.Rewards.Remove(reward));
            }
        }
        if (claim.Rewards.Count > 0)
        {
            return false;
        }
        Claims.UpdateData(claims => claims.Remove(claim));
        return true;
    }

    private Task<bool> PayInStore(ProductBundle bundle) => Order(bundle.InAppProductId, 1, PurchaseReason.BundleShopCell, requestId: null);

    private Task<bool> Order(ClaimedProduct product, PurchaseReason reason) => Order(product.Name, product.Amount, reason, product.RequestId);

    private Task<bool> Order(string product, int count, PurchaseReason reason, string? requestId)
    {
        var answer = new TaskCompletionSource<bool>();
        Run(OrderWhenFree());
        return answer.Task;

        // Behind somebody else's order it would be dropped if that one failed.
        IEnumerator OrderWhenFree()
        {
            yield return Wait.Until(() => !m_PurchaseAssistant.IsPurchasing);
            m_PurchaseAssistant
                .AddPurchaseOrder(product, count, reason, result => answer.SetResult(result == PurchaseResult.Success), isLocalOnly: false, requestId)
                .Purchase();
        }
    }
}
