/*
 * Keeps launch and resume counts with their dates as one JSON text in Preferences. The component
 * registers itself with SystemLoader, which later calls StartLoad to read the text, count this
 * launch and save. From then on, each return of the focus counts as a resume and is saved at once.
 * Until the data is loaded, _data is null and the counts read as 0.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Counts how often the player starts the game, and how often they return to its window.</summary>
public sealed class ApplicationStatistics : Singleton<ApplicationStatistics>, ILoadableSystem
{
    private const string PrefsKey = "applicationStatistics";

    private ApplicationStatisticsData? _data;
    private bool _loaded;

    public int LaunchCount => _data?.LaunchCount ?? 0;

    public int ResumeCount => _data?.ResumeCount ?? 0;

    /// <summary>The date of the first start. This and the other dates are <c>default</c> until the data has been loaded.</summary>
    public DateTime FirstLaunchDate => _data?.FirstLaunchDate ?? default;

    public DateTime PreviousLaunchDate => _data?.PreviousLaunchDate ?? default;

    public DateTime PreviousResumeDate => _data?.PreviousResumeDate ?? default;

    protected override void OnCreated()
    {
        base.OnCreated();
        // The base call destroys a duplicate but still returns here, so only the object that
        // became the instance may register.
        if (Instance == this)
        {
            SystemLoader.Instance?.RegisterLoadable(this, nameof(ApplicationStatistics));
        }
    }

    public bool IsLoaded() => _loaded;

    public IReadOnlyCollection<ILoadableSystem> GetDependencies() => [];

    /// <summary>
    /// Moves the date of the last launch to PreviousLaunchDate before storing the new one. After
    /// starts on Monday and Tuesday, the previous date is Monday. On the first start it stays
    /// default.
    /// </summary>
    public void StartLoad()
    {
        var now = WallClock.Now;
        LoadData();
        _data.LaunchCount++;
        if (_data.FirstLaunchDate == default)
        {
            _data.FirstLaunchDate = now;
        }
        (_data.PreviousLaunchDate, _data.ThisLaunchDate) = (_data.ThisLaunchDate, now);
        SaveData();
        // Everything above runs synchronously, so SystemLoader finds the system loaded on its
        // first check.
        _loaded = true;
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        // Focus that arrives before StartLoad isn't counted, because there is no data to change
        // yet.
        if (hasFocus && _data is not null)
        {
            _data.ResumeCount++;
            (_data.PreviousResumeDate, _data.ThisResumeDate) = (_data.ThisResumeDate, WallClock.Now);
            SaveData();
        }
    }

    /// <summary>
    /// Needs loaded data. With _data still null, the JSON text "null" would replace the stored
    /// counts.
    /// </summary>
    public void SaveData()
    {
        Preferences.SetText(PrefsKey, JsonConvert.SerializeObject(_data));
        Preferences.Save();
    }

    /// <summary>Reads the stored statistics. If there are none, starts with empty statistics.</summary>
    [MemberNotNull(nameof(_data))]
    public void LoadData()
    {
        try
        {
            _data = JsonConvert.DeserializeObject<ApplicationStatisticsData>(Preferences.GetText(PrefsKey)) ?? new();
        }
        catch (JsonException)
        {
            // Text that can't be parsed is treated like missing statistics, so the counts begin
            // again at zero.
            _data = new();
        }
    }

    /// <summary>
    /// The property names are the keys in the stored JSON. Renaming one loses its saved value.
    /// </summary>
    private sealed class ApplicationStatisticsData
    {
        public int LaunchCount { get; set; }

        public int ResumeCount { get; set; }

        public DateTime FirstLaunchDate { get; set; }

        public DateTime PreviousLaunchDate { get; set; }

        public DateTime PreviousResumeDate { get; set; }

        public DateTime ThisLaunchDate { get; set; }

        public DateTime ThisResumeDate { get; set; }
    }
}
