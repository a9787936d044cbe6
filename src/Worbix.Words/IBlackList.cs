namespace Worbix.Words;

/// <summary>Words withheld from the players although the server lists them.</summary>
public interface IBlackList
{
    bool HasBlackList(int language);

    bool IsBlackListed(int language, string word);
}
