namespace Worbix.Look;

/// <summary>Puts buttons beside each other. If their texts are too long for that, the buttons are one below the other.</summary>
internal sealed class ButtonRow : Component
{
    protected override void OnResized()
    {
        var row = Get<Stack>()!;
        var faces = Object.Children.Where(static child => child.IsActive).Select(static child => child.Get<ButtonFace>()).OfType<ButtonFace>().ToArray();
        var room = Box.Width - row.Padding.Horizontal;
        row.IsHorizontal = faces.Length < 2 || Array.TrueForAll(faces, face => face.LeastWidth() <= (room + row.Gap) / faces.Length - row.Gap);
        foreach (var face in faces)
        {
            // Buttons beside each other get the width 0, so that they share the row equally.
            face.Sized(width: row.IsHorizontal ? 0 : room);
        }
    }
}
