/*
 * Builds a note at the root of the button's object tree and returns it to the caller, who must
 * destroy it, because it isn't a child of the button.
 */
using System.Numerics;

namespace Worbix.Look;

/// <summary>A note beside a button that explains why the button is busy for so long. The note lies above everything else.</summary>
internal static class LongWait
{
    private const float Width = 800;
    private const float Distance = 20;

    public static SceneObject Explain(Box button)
    {
        var layer = button.Object;
        while (layer.Parent is { } parent)
        {
            layer = parent;
        }
        var note = new Slab { Tone = Tone.Popup, Corner = Metrics.CellCorner };
        note.Object.Add(new Stack { Padding = new Insets(Metrics.CardPadding) }).With(Kit.Paragraph(Loading.Localize("WAITING_LONG"), Alignment.Centre));
        note.Object.Add<FitContent>();
        note.Object.Add(new Group { BlocksPointer = false });

        var place = layer.Box.WorldToLocal(button.WorldCentre);
        var isBelow = place.Y > layer.Box.Height / 4;
        // Keeps the note a margin away from both sides. The layer must be at least 800 units plus
        // two margins wide, or Math.Clamp throws.
        var room = (layer.Box.Width - Width) / 2 - Metrics.Margin;
        note.Centred(Width, 100, Math.Clamp(place.X, -room, room), place.Y + (button.Height / 2 + Distance) * (isBelow ? -1 : 1));
        // The edge nearest the button stays fixed, so a taller note grows away from it.
        note.Box.Pivot = new Vector2(0.5f, isBelow ? 1 : 0);
        return layer.AddChild(note).Object;
    }
}
