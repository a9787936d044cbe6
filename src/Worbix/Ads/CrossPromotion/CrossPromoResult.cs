namespace Worbix.Ads.CrossPromo;

/// <param name="OpenedApp">True if the player already had the advertised game, so that it was opened.</param>
public readonly record struct CrossPromoResult(CrossPromoResultStatus ResultStatus, bool OpenedApp);

public enum CrossPromoResultStatus
{
    Converted,
    Dismissed,
    Failed,
    Error,
}

/// <summary>The reason why no other game is advertised.</summary>
public sealed class CrossPromoException(string message, CrossPromoResultStatus resultStatus = CrossPromoResultStatus.Error) : Exception(message)
{
    public CrossPromoResultStatus ResultStatus { get; } = resultStatus;
}
