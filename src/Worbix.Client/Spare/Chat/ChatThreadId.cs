/*
 * Wraps the number of a chat thread in a type with value equality.
 */
namespace Worbix.Client;

public sealed record ChatThreadId(long LongId)
{
    public static ChatThreadId Create(long id) => new(id);
}
