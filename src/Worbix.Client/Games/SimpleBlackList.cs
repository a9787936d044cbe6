using Newtonsoft.Json;
using Worbix.Words;

namespace Worbix.Client;

/// <summary>Words that the server withholds from the players by its settings, without a new dictionary.</summary>
public sealed class SimpleBlackList : BehaviourBase, IBlackList
{
    private Settings? _settings;

    protected override void OnCreated() =>
        _settings = Backend.Settings.GetSetting(nameof(SimpleBlackList), JsonConvert.DeserializeObject<Settings>, null);

    public bool HasBlackList(int language) => Words(language) is { Count: > 0 };

    /// <param name="word">In upper case, as the boards spell their words.</param>
    public bool IsBlackListed(int language, string word) => Words(language)?.Contains(word) ?? false;

    private HashSet<string>? Words(int language) => _settings?.m_BlackLists?.ElementAtOrDefault(language);

    public sealed class Settings
    {
        /// <summary>One list for each language. The words are in invariant upper case, because a Turkish machine would write "i" as "İ".</summary>
        [JsonProperty("blackLists")]
        public List<HashSet<string>?>? m_BlackLists
        {
            get;
            set => field = value?.ConvertAll(static words => words?.Select(static word => word.ToUpperInvariant()).ToHashSet());
        }
    }
}
