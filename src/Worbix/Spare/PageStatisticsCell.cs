/*
 * Adds no members to BehaviourBase; only its type sets it apart.
 */
namespace Worbix.Account;

public sealed class PageStatisticsCell : BehaviourBase;
