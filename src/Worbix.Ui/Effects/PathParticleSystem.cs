using System.Numerics;
using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Throws out small pictures, such as coins, and pulls them to a target. The longer a picture flies, the stronger it is pulled.</summary>
public sealed class PathParticleSystem : Graphic
{
    private const float Lifetime = 0.9f;
    private const float Side = 44;
    private readonly List<Particle> _particles = [];

    public PathParticleSystem() => IsEnabled = false;

    public required Sprite Sprite { get; init; }

    public required SceneObject target1 { get; init; }

    /// <summary>Raised when the last picture has reached the target.</summary>
    public event Action? Finished;

    /// <summary>The control point is in the middle between the ends, so the curve is a straight line.</summary>
    public static Vector2 Bezier(Vector2 P0, Vector2 P2, float t)
    {
        var middle = (P0 + P2) / 2;
        return Vector2.Lerp(Vector2.Lerp(P0, middle, t), Vector2.Lerp(middle, P2, t), t);
    }

    public void Emit(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = MathF.SinCos(Random.Shared.NextSingle() * MathF.Tau);
            _particles.Add(new Particle(default, new Vector2(cos, sin) * (300 + 500 * Random.Shared.NextSingle()), -0.04f * i));
        }
        IsEnabled = true;
    }

    protected override void OnUpdate()
    {
        var seconds = Host.Current.Clock.Delta;
        var target = Box.WorldToLocal(target1.Box.WorldCentre);
        for (var i = _particles.Count - 1; i >= 0; i--)
        {
            var particle = _particles[i];
            var age = particle.Age + seconds;
            if (age >= Lifetime)
            {
                _particles.RemoveAt(i);
                continue;
            }
            if (age > 0)
            {
                var pull = Math.Clamp(age / Lifetime * 14 * seconds, 0, 1);
                particle.Place = Vector2.Lerp(particle.Place + particle.Speed * seconds, target, pull);
                particle.Speed *= MathF.Pow(0.02f, seconds);
            }
            _particles[i] = particle with { Age = age };
        }
        Invalidate();
        if (_particles.Count == 0)
        {
            IsEnabled = false;
            Guard.Raise(Finished);
        }
    }

    protected override void Paint(SKCanvas canvas, SKSize size)
    {
        foreach (var particle in _particles)
        {
            if (particle.Age > 0)
            {
                canvas.Save();
                canvas.Translate(particle.Place.X - Box.Min.X - Side / 2, Box.Max.Y - particle.Place.Y - Side / 2);
                Sprite.Draw(canvas, new SKSize(Side, Side));
                canvas.Restore();
            }
        }
    }

    /// <param name="Place">Relative to this object.</param>
    /// <param name="Age">In seconds. Negative until the particle starts.</param>
    private record struct Particle(Vector2 Place, Vector2 Speed, float Age);
}
