namespace Worbix.Look;

/// <summary>Puts the buttons beside each other, or one below the other where their words are too long for that.</summary>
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
            // Side by side, the buttons share the width instead.
            face.Sized(width: row.IsHorizontal ? 0 : room);
        }
    }
}
