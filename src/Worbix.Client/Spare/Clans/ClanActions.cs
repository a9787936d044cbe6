using Newtonsoft.Json;
using static Worbix.Wire.ClanRequests;

namespace Worbix.Client;

/// <summary>An action that changes a clan. A request can contain several actions, which the server executes in order.</summary>
public interface IActionInvocationConvertable
{
    ClanApiInvocation Convert();
}

/// <summary>The base class of actions that change a clan. The name of the class tells the server which action it is.</summary>
public abstract class ClanActionInvocation(string argument) : IActionInvocationConvertable
{
    protected ClanActionInvocation(object argument)
        : this(Json.Write(argument))
    {
    }

    public ClanApiInvocation Convert() => new(new ClanAction(GetType().Name), argument);
}

public sealed record MessageReaction(
    [property: JsonProperty("messageTimeStamp")] long MessageTimeStamp,
    [property: JsonProperty("senderUserId")] long SenderUserId,
    [property: JsonProperty("emojiId")] string EmojiId);

public sealed record MessageToRemove(
    [property: JsonProperty("messageTimeStamp")] long MessageTimeStamp,
    [property: JsonProperty("senderUserId")] long SenderUserId);

public sealed record MemberUserId([property: JsonProperty("id")] long Id);

public sealed class ChatMessageSend(string message) : ClanActionInvocation(message);

public sealed class ChatMessageClientControlled(string message) : ClanActionInvocation(message);

public sealed class ChatMessageRemove(long timeStampOfMessageToRemove, long sendingUserId)
    : ClanActionInvocation(new MessageToRemove(timeStampOfMessageToRemove, sendingUserId));

public sealed class ChatMessageReaction(long messageTimeStamp, long messageUserId, string emojiId)
    : ClanActionInvocation(new MessageReaction(messageTimeStamp, messageUserId, emojiId));

public sealed class ChatMessageReactionRemove(long messageTimeStamp, long messageUserId, string emojiId)
    : ClanActionInvocation(new MessageReaction(messageTimeStamp, messageUserId, emojiId));

/// <summary>Replaces all values that only the clan's members can read.</summary>
public sealed class ClanDictionaryUpdate(Dictionary<string, object?> dictionaryUpdate) : ClanActionInvocation(dictionaryUpdate);

/// <summary>Changes only the given keys.</summary>
public sealed class ClanDictionaryUpdateAdditive(Dictionary<string, object?> dictionaryUpdate) : ClanActionInvocation(dictionaryUpdate);

public sealed class PublicDictionaryUpdate(Dictionary<string, object?> publicDictionaryUpdate) : ClanActionInvocation(publicDictionaryUpdate);

/// <summary>Changes only the given keys.</summary>
public sealed class PublicDictionaryUpdateAdditive(Dictionary<string, object?> dictionaryUpdate) : ClanActionInvocation(dictionaryUpdate);

public sealed class MembershipRequest(string? optionalArgument = null) : ClanActionInvocation(optionalArgument ?? "");

public sealed class MembershipRequestApprove(NonClanMemberRequest requestToApprove) : ClanActionInvocation(requestToApprove.request);

public sealed class MembershipRequestDeny(NonClanMemberRequest requestToDeny) : ClanActionInvocation(requestToDeny.request);

public sealed class MembershipRequestCancel(NonClanMemberRequest requestToDeny) : ClanActionInvocation(requestToDeny.request);

public sealed class MembershipLeave() : ClanActionInvocation("");

/// <summary>Joins the clan without asking for approval. The name refers to the condition: the clan must not be full.</summary>
public sealed class MembershipMaxMembersLimit() : ClanActionInvocation("");

public sealed class MembershipKickout(long userIdOfMemberToKick) : ClanActionInvocation(new MemberUserId(userIdOfMemberToKick));

public sealed class ModeratorPromote(long userIdOfUserToPromoteToClanModerator)
    : ClanActionInvocation(new MemberUserId(userIdOfUserToPromoteToClanModerator));

public sealed class ModeratorDemote(long userIdOfModeratorToDemote) : ClanActionInvocation(new MemberUserId(userIdOfModeratorToDemote));

public sealed class LeadershipHandover(long userIdOfNewLeaderMember) : ClanActionInvocation(new MemberUserId(userIdOfNewLeaderMember));
