namespace Worbix.Ads.CrossPromo;

/// <param name="OpenedApp">The promoted game was installed, and was opened.</param>
public readonly record struct CrossPromoResult(CrossPromoResultStatus ResultStatus, bool OpenedApp);

public enum CrossPromoResultStatus
{
    Converted,
    Dismissed,
    Failed,
    Error,
}

/// <summary>The reason why no game is shown.</summary>
public sealed class CrossPromoException(string message, CrossPromoResultStatus resultStatus = CrossPromoResultStatus.Error) : Exception(message)
{
    public CrossPromoResultStatus ResultStatus { get; } = resultStatus;
}
