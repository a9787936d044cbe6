namespace Worbix.Help;

/// <summary>Connects the game with the help and privacy centre. Parts of the game are hidden while the centre is open.</summary>
public sealed class WorbixTovCenter : BehaviourBase
{
    private bool[]? _enabledIndexes;

    public static Language GameLanguage => CultureName.GetLanguage(LocalizationManager.GetLanguageCulture());

    /// <summary>Parts of the game that are hidden while the help and privacy centre is open.</summary>
    public SceneObject?[] HiddenObjects { get; init; } = [];

    public static void OpenHelpCenter() => TovCenter.HelpCenter.Open(GameLanguage, null);

    protected override void OnStarted() => TovCenter.OnInteraction += OnInteractionHandler;

    protected override void OnDestroyed() => TovCenter.OnInteraction -= OnInteractionHandler;

    private void OnInteractionHandler(object sender, TovCenterEventArgs args)
    {
        switch (args.Type)
        {
            case TovCenterEventType.TovCenterOpen:
                OnTovCenterOpen();
                break;
            case TovCenterEventType.TovCenterClose:
                OnTovCenterClose();
                break;
        }
    }

    private void OnTovCenterOpen()
    {
        _enabledIndexes = [.. HiddenObjects.Select(static hidden => hidden is { IsActive: true })];
        Array.ForEach(HiddenObjects, static hidden => hidden?.SetActive(false));
    }

    private void OnTovCenterClose()
    {
        for (var i = 0; i < _enabledIndexes?.Length; i++)
        {
            HiddenObjects[i]?.SetActive(_enabledIndexes[i]);
        }
    }
}
