using System.Numerics;

namespace Worbix.Engine;

/// <summary>Methods that create tweens for everything that moves. The default ease is out-quad.</summary>
public static class Tweens
{
    /// <summary>Changes a number gradually, from what <paramref name="get"/> returns at the start to <paramref name="to"/>.</summary>
    public static Tween Value(object target, Func<float> get, Action<float> set, float to, float seconds) => new(target, seconds, () =>
    {
        var from = get();
        return way => set(float.Lerp(from, to, way));
    });

    extension(SceneObject target)
    {
        public Tween MoveLocal(Vector2 to, float seconds) => Move(target, static box => box.Local, static (box, place) => box.Local = place, to, seconds);

        public Tween MoveAnchored(Vector2 to, float seconds) => Move(target, static box => box.Anchored, static (box, place) => box.Anchored = place, to, seconds);

        public Tween ScaleTo(float to, float seconds) => Move(target, static box => box.Scale, static (box, scale) => box.Scale = scale, new Vector2(to), seconds);

        public Tween RotateTo(float degrees, float seconds) =>
            Value(target, () => target.Box.Rotation, angle => target.Box.Rotation = angle, degrees, seconds);

        /// <summary>Fades the whole subtree through its <see cref="Group"/>, which is added when missing.</summary>
        public Tween FadeTo(float alpha, float seconds)
        {
            var group = target.GetOrAdd<Group>();
            return Value(target, () => group.Alpha, value => group.Alpha = value, alpha, seconds);
        }

        public Tween FadeIn(float seconds)
        {
            target.GetOrAdd<Group>().Alpha = 0;
            return target.FadeTo(1, seconds);
        }

        public void KillTweens() => Host.Current.Tweens.Kill(target);
    }

    private static Tween Move(SceneObject target, Func<Box, Vector2> get, Action<Box, Vector2> set, Vector2 to, float seconds) => new(target, seconds, () =>
    {
        var from = get(target.Box);
        return way => set(target.Box, Vector2.Lerp(from, to, way));
    });
}
