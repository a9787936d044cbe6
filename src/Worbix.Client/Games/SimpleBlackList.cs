using Newtonsoft.Json;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>Words that aren't allowed, although they are in the dictionary. The server's settings contain them.</summary>
public sealed class SimpleBlackList : BehaviourBase, IBlackList
{
    private Settings? _settings;

    protected override void OnCreated() =>
        _settings = Backend.Settings.GetSetting(nameof(SimpleBlackList), Json.Read<Settings>, null);

    public bool HasBlackList(int language) => Words(language) is { Count: > 0 };

    /// <param name="word">The word in upper case.</param>
    public bool IsBlackListed(int language, string word) => Words(language)?.Contains(word) ?? false;

    private HashSet<string>? Words(int language) => _settings?.m_BlackLists?.ElementAtOrDefault(language);

    public sealed class Settings
    {
        /// <summary>The words for each language. They are in invariant upper case, because Turkish upper case would change "i" to "İ".</summary>
        [JsonProperty("blackLists")]
        public List<HashSet<string>?>? m_BlackLists
        {
            get;
            set => field = value?.ConvertAll(static words => words?.Select(static word => word.ToUpperInvariant()).ToHashSet());
        }
    }
}
