namespace Tov.Core.CrossPromo;

/// <param name="OpenedApp">The promoted game was installed, and was opened.</param>
public readonly record struct CrossPromoResult(CrossPromoResultStatus ResultStatus, bool OpenedApp);

public enum CrossPromoResultStatus
{
    Converted,
    Dismissed,
    Failed,
    Error,
}
