using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Chooses the bundles that the player is offered now.</summary>
public static class BundleAvailabilityManager
{
    /// <param name="bundleData">The bundles to choose from. Null means the bundles in the remote settings.</param>
    public static IReadOnlyList<ProductBundle> GetAllAvailableBundles(BundleBehaviour bundleBehaviour, IEnumerable<ProductBundle>? bundleData = null) =>
        [.. (bundleData ?? GetConfiguredBundles()).Where(bundle => IsAvailable(bundleBehaviour, bundle))];

    public static bool IsAvailable(BundleBehaviour placement, ProductBundle bundle) =>
        bundle.IsAvailable(
            CoreSessionPlayerPersistedData.Instance.GetUserLevel(), placement, Backend.Player.SegmentationData)
        && (!NonPayerBundleHelper.IsNonPayer(bundle)
            || (NonPayerBundleHelper.IsAvailable(bundle.Id) && !NonPayerBundleHelper.HasBeenPurchasedToday(bundle.Id)));

    /// <summary>Returns an empty list if the setting can't be read, so that the shop still opens.</summary>
    private static List<ProductBundle> GetConfiguredBundles()
    {
        try
        {
            return Backend.Settings.GetSetting<List<ProductBundle>>("BundleConfiguration", Json.Read<List<ProductBundle>>, []);
        }
        catch (JsonException exception)
        {
            Log.Error($"The bundles can't be read: {exception.Message}");
            return [];
        }
    }
}
