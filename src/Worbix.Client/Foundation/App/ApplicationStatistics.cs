/*
 * Keeps launch and resume figures as one JSON text in the preferences. OnCreated registers the
 * instance for loading; StartLoad then reads the stored data, counts this launch and saves. Until
 * then, the counts are zero, the dates are default, and gaining focus isn't counted.
 */
using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Worbix.Client;

/// <summary>Counts how often the player starts the game and comes back to it.</summary>
public sealed class ApplicationStatistics : Singleton<ApplicationStatistics>, ILoadableSystem
{
    private const string prefsKey = "applicationStatistics";

    private ApplicationStatisticsData? data;
    private bool m_loaded;

    public int LaunchCount => data?.LaunchCount ?? 0;

    public int ResumeCount => data?.ResumeCount ?? 0;

    /// <summary>This and the other dates are the earliest possible one as long as there is none.</summary>
    public DateTime FirstLaunchDate => data?.FirstLaunchDate ?? default;

    public DateTime PreviousLaunchDate => data?.PreviousLaunchDate ?? default;

    public DateTime PreviousResumeDate => data?.PreviousResumeDate ?? default;

    protected override void OnCreated()
    {
        base.OnCreated();
        // The base method destroys a duplicate but still returns here, so the check keeps a
        // duplicate from being registered.
        if (Instance == this)
        {
            SystemLoader.Instance?.RegisterLoadable(this, nameof(ApplicationStatistics));
        }
    }

    public bool IsLoaded() => m_loaded;

    public IReadOnlyCollection<ILoadableSystem> GetDependencies() => [];

    public void StartLoad()
    {
        var now = DateTime.Now;
        LoadData();
        data.LaunchCount++;
        if (data.FirstLaunchDate == default)
        {
            data.FirstLaunchDate = now;
        }
        (data.PreviousLaunchDate, data.ThisLaunchDate) = (data.ThisLaunchDate, now);
        SaveData();
        m_loaded = true;
    }

    protected override void OnFocusChanged(bool hasFocus)
    {
        // Focus can arrive before StartLoad, when there is no data to count in.
        if (hasFocus && data is not null)
        {
            data.ResumeCount++;
            (data.PreviousResumeDate, data.ThisResumeDate) = (data.ThisResumeDate, DateTime.Now);
            SaveData();
        }
    }

    public void SaveData()
    {
        Preferences.SetText(prefsKey, JsonConvert.SerializeObject(data));
        Preferences.Save();
    }

    /// <summary>Begins anew when nothing readable is stored.</summary>
    [MemberNotNull(nameof(data))]
    public void LoadData()
    {
        try
        {
            // Json.NET returns null for empty text or a JSON null without throwing, so the
            // fallback is needed beside the catch.
            data = JsonConvert.DeserializeObject<ApplicationStatisticsData>(Preferences.GetText(prefsKey)) ?? new();
        }
        catch (JsonException)
        {
            data = new();
        }
    }

    /// <summary>
    /// The property names are the keys in the stored JSON, so a renamed property loses its stored
    /// value.
    /// </summary>
    private sealed class ApplicationStatisticsData
    {
        public int LaunchCount { get; set; }

        public int ResumeCount { get; set; }

        public DateTime FirstLaunchDate { get; set; }

        public DateTime PreviousLaunchDate { get; set; }

        public DateTime PreviousResumeDate { get; set; }

        /// <summary>
        /// Moves to PreviousLaunchDate at the next launch. After launches at 9:00 and 12:00, this
        /// is 12:00 and the previous date is 9:00.
        /// </summary>
        public DateTime ThisLaunchDate { get; set; }

        public DateTime ThisResumeDate { get; set; }
    }
}
