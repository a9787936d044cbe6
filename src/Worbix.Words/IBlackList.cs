namespace Worbix.Words;

/// <summary>Words that aren't shown to players, although they are in the server's list.</summary>
public interface IBlackList
{
    bool HasBlackList(int language);

    bool IsBlackListed(int language, string word);
}
