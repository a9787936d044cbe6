namespace Worbix.Look;

internal enum TileMove
{
    None,
    Hop,
    SmallHop,
    Shake,
    Nod,

    /// <summary>Falls off the screen, and turns meanwhile.</summary>
    Fall,
}

/// <summary>A tile's change from one colour to another, and its movement.</summary>
internal struct TileMotion
{
    private TileLook _from;
    private TileState? _state;
    private double _turnStart;
    private float _turnSeconds;
    private TileMove _move;
    private double _moveStart;
    private float _tumble;

    /// <summary>Begins to change the tile to a new state. False if the tile already has this state, or is already changing to it.</summary>
    public bool Turn(TileState state, double start, float seconds)
    {
        if (_state == state)
        {
            return false;
        }
        _from = _state is null ? TileLook.Of(state) : LookAt(start);
        (_state, _turnStart, _turnSeconds) = (state, start, seconds);
        return true;
    }

    public void Move(TileMove move, double start) => (_move, _moveStart) = (move, start);

    /// <param name="tumble">How far the tile turns on its way down, in degrees.</param>
    public void Fall(double start, float tumble)
    {
        Move(TileMove.Fall, start);
        _tumble = tumble;
    }

    public void Stop() => _move = TileMove.None;

    public readonly TileLook LookAt(double now) =>
        TileLook.Between(_from, TileLook.Of(_state ?? TileState.Idle), _turnSeconds > 0 ? (float)((now - _turnStart) / _turnSeconds) : now < _turnStart ? 0 : 1);

    /// <summary>y points down.</summary>
    public readonly SKPoint ShiftAt(double now)
    {
        if (_move == TileMove.None)
        {
            return default;
        }
        var way = (float)((now - _moveStart) / Seconds(_move));
        var wave = way is > 0 and < 1 ? MathF.Sin(way * MathF.PI) : 0;
        return _move switch
        {
            TileMove.Hop => new SKPoint(0, -14 * wave),
            TileMove.SmallHop => new SKPoint(0, -6 * wave),
            TileMove.Nod => new SKPoint(0, 8 * wave),
            TileMove.Fall => new SKPoint(0, 2000 * MathF.Pow(Math.Clamp(way, 0, 1), 3)),
            _ => new SKPoint(way is > 0 and < 1 ? 10 * Motion.Shake(way) : 0, 0),
        };
    }

    /// <summary>In degrees.</summary>
    public readonly float AngleAt(double now) =>
        _move == TileMove.Fall ? _tumble * Math.Clamp((float)(now - _moveStart) / Seconds(_move), 0, 1) : 0;

    public static float Seconds(TileMove move) => move switch { TileMove.Shake => Motion.ShakeTime, TileMove.Nod => 0.2f, TileMove.Fall => 0.9f, _ => 0.22f };
}
