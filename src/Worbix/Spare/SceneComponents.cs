using Worbix.Lobby;

namespace Worbix.Spare;

/// <summary>Keeps its object when another scene is loaded.</summary>
public sealed class DontDestroy : BehaviourBase
{
    protected override void OnCreated() => Object.SurvivesSceneLoads = true;
}

/// <summary>The background of all scenes. If a later scene has another background, the first one stays.</summary>
public sealed class BackgroundController : Singleton<BackgroundController>;

/// <summary>Removes parts of a scene on some platforms.</summary>
public sealed class SelectiveSceneObjectDestroyer : BehaviourBase
{
    /// <summary>The seconds until <see cref="componentsToDestroy"/> are removed from the scene.</summary>
    public float delay { get; init; }

    public IReadOnlyList<RuntimePlatform> platforms { get; init; } = [RuntimePlatform.Web];

    public bool destroyThisObject { get; init; } = true;

    public IReadOnlyList<Component> componentsToDestroy { get; init; } = [];

    protected override void OnCreated()
    {
        if (!platforms.Contains(AppUtils.Platform))
        {
            return;
        }
        if (delay > 0)
        {
            Invoke(DestroyParts, delay);
        }
        else
        {
            DestroyParts();
        }
    }

    private void DestroyParts()
    {
        foreach (var component in componentsToDestroy)
        {
            component.Remove();
        }
        if (destroyThisObject)
        {
            Object.Destroy();
        }
    }
}

public sealed class TwitterActivator : BehaviourBase
{
    protected override void OnEnabled() => SetActive(SocialManager.Instance!.IsTwitterAvailable());
}
