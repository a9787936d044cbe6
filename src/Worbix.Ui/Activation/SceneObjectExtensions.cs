/*
 * Shows, hides and queries scene objects, leaving the work to a CustomActivator where the object
 * has one.
 */
namespace Worbix.Ui;

public static class SceneObjectExtensions
{
    /// <summary>Shows or hides an object: with an animation if the object has an activator, otherwise at once.</summary>
    public static void CustomActivate(this SceneObject sceneObject, bool activate, float? delay = null, Action? callback = null)
    {
        if (sceneObject.Get<CustomActivator>() is not { } activator)
        {
            sceneObject.SetActive(activate);
            callback?.Invoke();
        }
        else if (activate)
        {
            sceneObject.SetActive(true);
            activator.Show(delay, callback);
        }
        else
        {
            // The object stays active until the fade has ended, because disabling it earlier would
            // stop the animation and lose the callback.
            activator.Hide(delay, () =>
            {
                sceneObject.SetActive(false);
                callback?.Invoke();
            });
        }
    }

    /// <summary>
    /// With an activator that ends in Finish, such as FadeInActivator, this is still false during
    /// the fade in and still true during the fade out.
    /// </summary>
    public static bool IsActivated(this SceneObject sceneObject) =>
        sceneObject.Get<CustomActivator>()?.isActive ?? sceneObject.IsActiveInTree;

    public static T ForceComponent<T>(this SceneObject sceneObject) where T : Component, new() => sceneObject.GetOrAdd<T>();
}
