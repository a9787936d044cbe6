/*
 * ChangeColor stores each graphic's colour before painting over it; ResetColor restores the stored
 * colours.
 */
using SkiaSharp;

namespace Worbix.Ui;

/// <summary>Gives the graphics of its object another colour for a while.</summary>
public sealed class ColourChanger : BehaviourBase
{
    private readonly Dictionary<Graphic, SKColor> _usual = [];

    public required SKColor _color { get; init; }

    public void ChangeColor()
    {
        foreach (var graphic in Object.Components.OfType<Graphic>())
        {
            // Keeps the first colour: on a second call the graphic already has _color, which must
            // not be stored as the usual one.
            _usual.TryAdd(graphic, graphic.Colour);
            graphic.Colour = _color;
        }
    }

    public void ResetColor()
    {
        foreach (var (graphic, colour) in _usual)
        {
            graphic.Colour = colour;
        }
        _usual.Clear();
    }
}
