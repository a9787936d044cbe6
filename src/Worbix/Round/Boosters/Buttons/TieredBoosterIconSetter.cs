namespace Worbix.Round;

/// <summary>Shows the picture of a booster at one of its levels.</summary>
public abstract class ATieredBoosterIconSetter : BehaviourBase
{
    protected IReadOnlyList<BoosterMap> _boosterMaps { get; private set; } = [];

    public virtual void Init(IReadOnlyList<BoosterMap> boosterMaps) => _boosterMaps = boosterMaps;

    public virtual void SetIcon(Sprite? sprite, int index)
    {
    }
}

/// <summary>Shows a booster's icon, which is the same for all levels of the booster.</summary>
public sealed class TieredBoosterIconSetter : ATieredBoosterIconSetter
{
    private readonly Picture _icon = new() { KeepsAspect = true };

    public TieredBoosterIconSetter() => this.With(_icon.Fill());

    public override void SetIcon(Sprite? sprite, int index) => _icon.Sprite = sprite;
}

/// <summary>Shows the bonus marks that the booster of this level puts on the board.</summary>
public sealed class TieredBonusBoosterIconSetter : ATieredBoosterIconSetter
{
    private const float Gap = 8;
    private const float LargestMark = 76;

    private readonly Picture[] _icons = [new(), new(), new()];

    public TieredBonusBoosterIconSetter(Alignment alignment)
    {
        var row = Row(Gap).With(_icons).Fill();
        (row.Alignment, row.StretchesAcross) = (alignment, false);
        this.With(row);
    }

    /// <summary>The width for all icons together. Each icon shows a bonus mark: the sign on a tile that brings extra points.</summary>
    public required float Room { get; init; }

    /// <param name="boosterMaps">The pictures of the bonus marks, beginning with the mark of the lowest level.</param>
    public override void Init(IReadOnlyList<BoosterMap> boosterMaps)
    {
        base.Init(boosterMaps);
        for (var i = 0; i < _icons.Length; i++)
        {
            _icons[i].Sprite = boosterMaps.ElementAtOrDefault(i)?.Sprite;
        }
    }

    public override void SetIcon(Sprite? sprite, int index)
    {
        var side = MathF.Min(LargestMark, (Room + Gap) / (index + 1) - Gap);
        for (var i = 0; i < _icons.Length; i++)
        {
            _icons[i].Sized(side, side).SetActive(i <= index);
        }
    }
}
