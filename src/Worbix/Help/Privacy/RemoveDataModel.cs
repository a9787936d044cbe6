/*
 * Passes deletion requests and cancellations to the privacy manager, and stores the end of the
 * grace period so that the remaining days can be counted without asking the server.
 */
using Worbix.Wire;

namespace Worbix.Help;

/// <summary>Asks the server to delete the player's data. Stores the date of the deletion on this device.</summary>
public sealed class RemoveDataModel(IPrivacyManager privacyManager, IPersistence filePersistence, IDateTime dateTime)
{
    public const string DataRemovalProcessingTimeLabel = "DataRemovalProcessingTime";
    public const byte DataRemovalGracePeriodInDays = 14;

    public RemoveDataModel(IPrivacyManager privacyManager) : this(
        privacyManager,
        new FilePersistence(Path.Combine(App.DataPath, TovCenter.Tag), Encryption.StringToByteArray(DeploymentSettings.Current.SharedKey)),
        new ServerDateTime())
    {
    }

    public void RequestDataRemoval(string emailToSend)
    {
        privacyManager.RequestDataRemoval(null, emailToSend);
        // DateTimeOffset takes a DateTime of unspecified kind as local time, so UtcNow must be
        // marked as UTC.
        UpdateDataRemovalProcessingTime(new DateTimeOffset(dateTime.UtcNow).ToUnixTimeMilliseconds());
    }

    public void CancelDataRemoval()
    {
        privacyManager.CancelDataRemoval(null);
        filePersistence.Remove(DataRemovalProcessingTimeLabel);
    }

    /// <param name="creationTime">When the player asked for the deletion, in milliseconds since 1970.</param>
    public void UpdateDataRemovalProcessingTime(long creationTime) => filePersistence.Put(
        DataRemovalProcessingTimeLabel, DateTimeOffset.FromUnixTimeMilliseconds(creationTime).UtcDateTime.AddDays(DataRemovalGracePeriodInDays));

    /// <summary>
    /// With nothing stored, the full grace period counts from now, which gives 14 remaining days.
    /// </summary>
    public DateTime GetDataRemovalProcessingTime() =>
        filePersistence.Get(DataRemovalProcessingTimeLabel, dateTime.UtcNow.AddDays(DataRemovalGracePeriodInDays));

    /// <summary>
    /// Rounds part days up: 13.2 days left give 14, 0.3 gives 1, and a date in the past gives 0.
    /// The clamp also keeps the number within a byte.
    /// </summary>
    public byte GetNumberOfDaysRemaining()
    {
        var days = Math.Ceiling((GetDataRemovalProcessingTime() - dateTime.UtcNow).TotalDays);
        return (byte)Math.Clamp(days, 0, DataRemovalGracePeriodInDays);
    }
}
