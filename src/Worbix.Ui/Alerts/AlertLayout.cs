/*
 * Builds the parts that alerts have in common. ShowOn and ShowOver fill the alert with a scrim and
 * a popup panel, then add the AlertActivator that fades them. The other methods make the panel's
 * labels and scrolling list of answers, and hide those labels and buttons that have no text.
 */
using System.Numerics;
using SkiaSharp;
using static Worbix.Engine.Ui;
using static Worbix.Look.Kit;

namespace Worbix.Ui;

internal static class AlertLayout
{
    private const float LongestList = 1000;
    private const float SoftEdge = 36;

    /// <summary>The space around a choice, for the ring that marks the keyboard's focus.</summary>
    private const float FocusRing = 12;

    extension<T>(T alert) where T : AlertViewNew
    {
        // The scrim gets the alert's own Dismiss as its action. ShowOver takes a scrim that the
        // caller has made.
        public void ShowOn(params ReadOnlySpan<Component?> panel) => alert.ShowOver(Scrim(alert.Dismiss), panel);

        public void ShowOver(Scrim scrim, params ReadOnlySpan<Component?> panel)
        {
            alert.Fill().With(scrim, Popup(panel));
            alert.Object.Add<AlertActivator>();
        }
    }

    public static Label Title()
    {
        var title = Heading();
        title.Wraps = true;
        title.Style = title.Style with { LineHeight = 1.2f };
        return title;
    }

    /// <summary>A label without markup, because the text may contain names of players and teams.</summary>
    public static Label Body() => new PlainLabel { Style = Styles.Body, Colour = Palette.Text2, Alignment = Alignment.UpperCentre, Wraps = true };

    public static ScrollView Answers(LayoutGroup list)
    {
        // The bottom padding equals the height of the ListEnd strip, 36, so that the last answer
        // can be scrolled clear of the fade.
        list.Padding = new Insets(FocusRing, Metrics.CardPadding, FocusRing, SoftEdge);
        var view = Scroll(list);
        view.MaxHeight = LongestList;
        return view.With(new ListEnd().AlongBottom(SoftEdge));
    }

    public static void ShowOrHide(Label label, string? text)
    {
        label.Text = text ?? "";
        label.SetActive(label.Text.Length > 0);
    }

    public static void ShowOrHide(Button button, string? text)
    {
        button.Face.Text = text ?? "";
        button.SetActive(button.Face.Text.Length > 0);
    }

    /// <summary>Fades the end of a list that is too long for the panel.</summary>
    private sealed class ListEnd : Graphic
    {
        protected override void OnEnabled() => Invalidate();

        protected override void Paint(SKCanvas canvas, SKSize size)
        {
            // Once the list can't scroll further this way, nothing is painted, and the last answer
            // isn't veiled.
            if (GetInParents<ScrollView>()!.CanTurn(Vector2.UnitY))
            {
                // The gradient runs from the transparent panel colour to the opaque one, so the
                // answers seem to sink into the panel.
                canvas.Fill(new SKRect(0, 0, size.Width, size.Height), 0, Tone.Popup.Face.WithAlpha(0), Tone.Popup.Face);
            }
        }
    }
}
