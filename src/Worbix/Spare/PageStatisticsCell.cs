namespace Worbix.Account;

/// <summary>Marks a page of statistics.</summary>
public sealed class PageStatisticsCell : BehaviourBase;
