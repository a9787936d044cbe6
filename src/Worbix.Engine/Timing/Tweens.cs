using System.Numerics;
using SkiaSharp;

namespace Worbix.Engine;

/// <summary>Tweens on everything that moves. The default ease is out-quad.</summary>
public static class Tweens
{
    /// <summary>Any number: from what <paramref name="get"/> gives at the start to <paramref name="to"/>.</summary>
    public static Tween Value(object target, Func<float> get, Action<float> set, float to, float seconds) => throw new NotImplementedException();

    extension(SceneObject target)
    {
        public Tween MoveLocal(Vector2 to, float seconds) => throw new NotImplementedException();

        public Tween MoveAnchored(Vector2 to, float seconds) => throw new NotImplementedException();

        public Tween MoveWorld(Vector2 to, float seconds) => throw new NotImplementedException();

        public Tween SizeTo(Vector2 to, float seconds) => throw new NotImplementedException();

        public Tween ScaleTo(float to, float seconds) => throw new NotImplementedException();

        public Tween RotateTo(float degrees, float seconds) => throw new NotImplementedException();

        /// <summary>Fades the whole subtree through its <see cref="Group"/>, which is added when missing.</summary>
        public Tween FadeTo(float alpha, float seconds) => throw new NotImplementedException();

        public void KillTweens() => Host.Current.Tweens.Kill(target);
    }

    extension(Graphic target)
    {
        public Tween ColourTo(SKColor to, float seconds) => throw new NotImplementedException();
    }
}
