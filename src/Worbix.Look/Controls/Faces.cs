namespace Worbix.Look;

/// <summary>Finds the graphic that draws a widget.</summary>
public static class Faces
{
    extension(Button button)
    {
        /// <summary>The graphic that draws the button, with its text, icon and kind.</summary>
        public ButtonFace Face => Found(button.Get<ButtonFace>(), button);
    }

    extension(Toggle toggle)
    {
        public ToggleFace Face => Found(toggle.Get<ToggleFace>(), toggle);
    }

    private static T Found<T>(T? face, Component widget) where T : Component =>
        face ?? throw new InvalidOperationException($"{widget} was not built with a face.");
}
