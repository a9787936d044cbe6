namespace Worbix.Look;

/// <summary>How long movements take, in seconds, and the three ways in which they speed up and slow down.</summary>
public static class Motion
{
    public static readonly Ease Out = Eases.OutCubic;
    public static readonly Ease Both = Eases.InOutCubic;

    /// <summary>For a movement that goes a little past its end, and comes back.</summary>
    public static readonly Ease Spring = Eases.OutBack;

    public const float PressDown = 0.06f;
    public const float PressUp = 0.14f;
    public const float Screen = 0.26f;
    public const float Scrim = 0.16f;
    public const float PopupOpen = 0.26f;
    public const float Count = 0.4f;

    /// <summary>How many seconds a big result, such as the number of found words, takes to appear.</summary>
    public const float BigCount = 0.6f;

    /// <summary>The delay between meters that fill one after another.</summary>
    public const float MeterDelay = 0.08f;
    public const float Stamp = 0.2f;

    // ---- on the board
    public const float Trace = 0.08f;

    /// <summary>A tile changes its colour as if this many seconds of the change were already over. So the player sees a difference at once.</summary>
    public const float HeadStart = 0.03f;

    /// <summary>The time in which the path's line reaches the next tile.</summary>
    public const float Step = 0.07f;

    /// <summary>The tiles of a found word hop one after another, with this delay between them.</summary>
    public const float TileDelay = 0.03f;
    public const float TileBack = 0.24f;

    /// <summary>For how many seconds a wrong word shakes, on the board and above it.</summary>
    public const float ShakeTime = 0.45f;

    /// <summary>The delay between rows of tiles when a round ends.</summary>
    public const float SinkDelay = 0.04f;

    /// <summary>The time at the end of a round before the tiles fall.</summary>
    public const float FallDelay = 1.4f;

    /// <summary>The delay between list rows that rise one after another.</summary>
    public const float RowDelay = 0.03f;

    /// <summary>Where a wrong word is after a part of the <see cref="ShakeTime"/>, from −1 (left) to 1 (right).</summary>
    public static float Shake(float way) => MathF.Sin(way * 6 * MathF.PI);
}
