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

/// <summary>The same picture on all levels.</summary>
public sealed class TieredBoosterIconSetter : ATieredBoosterIconSetter
{
    private readonly Picture _icon = new() { KeepsAspect = true };

    public TieredBoosterIconSetter() => this.With(_icon.Fill());

    public override void SetIcon(Sprite? sprite, int index) => _icon.Sprite = sprite;
}

/// <summary>As many marks as the booster of this level puts on the board.</summary>
public sealed class TieredBonusBoosterIconSetter : ATieredBoosterIconSetter
{
    private readonly Picture[] _icons = [new(), new(), new()];

    public TieredBonusBoosterIconSetter()
    {
        var row = Row(8).With(Array.ConvertAll(_icons, static icon => icon.Sized(76, 76))).Fill();
        (row.Alignment, row.StretchesAcross) = (Alignment.Centre, false);
        this.With(row);
    }

    /// <param name="boosterMaps">In the order of the levels that add them.</param>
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
        for (var i = 0; i < _icons.Length; i++)
        {
            _icons[i].SetActive(i <= index);
        }
    }
}
